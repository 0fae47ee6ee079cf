namespace Orbolo;

public partial class BaseStatusBarHandler
{
    const int MostIcons = 5;
    const float FlightSeconds = 1, BetweenIcons = .1f, SoundInterval = .04f;

    /// <summary>How far a flight swings out to the left, in world units.</summary>
    const float Swing = 2;

    int flights;

    /// <summary>Something is on its way to the bar or from it, and the number follows.</summary>
    public bool IsInFlight => flights > 0;

    /// <summary>Icons fly from a reward to the bar, which counts up to what the wallet holds.</summary>
    /// <param name="afterDelay">Milliseconds after the flight until the call ends.</param>
    [SkipExecTimeCheck]
    public async Task AnimateGain(Transform startTf, CancellationToken cancellation = default, int afterDelay = 0)
    {
        if (string.IsNullOrEmpty(ItemId))
        {
            DebugWrapper.LogError($"{GetType().Name}.AnimateGain::ItemId == null!!");
            return;
        }
        await AnimateGain(startTf, Wallet.GetItemCount(ItemId), cancellation, afterDelay);
    }

    [SkipExecTimeCheck]
    public Task<ZelqResult> AnimateGain(Transform startTf, int endValue, CancellationToken cancellation = default, int afterDelay = 0) =>
        Fly(startTf, iconTf, Math.Clamp(endValue - ShownCount, 1, MostIcons), endValue, countAt: FlightSeconds, cancellation, afterDelay);

    /// <summary>Coins fly from the bar to what they are spent on, while it counts down.</summary>
    [SkipExecTimeCheck]
    public Task<ZelqResult> AnimateCoinUse(Transform endTf, int endValue, CancellationToken cancellation = default, int afterDelay = 0) =>
        Fly(iconTf, endTf, MostIcons, endValue, countAt: 0, cancellation, afterDelay);

    [SkipExecTimeCheck]
    async Task<ZelqResult> Fly(Transform from, Transform to, int number, int endValue, float countAt,
        CancellationToken cancellation, int afterDelay)
    {
        var icons = new List<GameObject>();
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellation, Alive);
        flights++;
        try
        {
            var flight = Tween.Sequence().Insert(countAt, CountTo(endValue));
            for (var i = 0; i < number; i++)
                _ = flight.Insert(i * BetweenIcons, FlyOne(from.Position, to.Position, isFirst: i == 0, icons));
            await flight.Await(either.Token);
            await Wait.Seconds(afterDelay / 1000f, either.Token);
        }
        catch (OperationCanceledException)
        {
            EngineLog.Info("AnimateGain() Canceled");
        }
        finally
        {
            flights--;
            foreach (var icon in icons)
                Destroy(icon);
        }
        return ZelqResult.Success;
    }

    Tween FlyOne(Vector3 from, Vector3 to, bool isFirst, List<GameObject> icons)
    {
        var icon = iconTf.gameObject.Copy(transform);
        icons.Add(icon);
        icon.transform.Position = from;
        var scale = iconTf.LocalScale;
        Vector3[] way = [from, new((from.X + to.X) / 2 - Swing, (from.Y + to.Y) / 2, 0), to];
        return Tween.Sequence()
            .Append(Tween.Path(icon, way, FlightSeconds))
            .Join(Tween.Scale(icon, scale, FlightSeconds))
            .OnComplete(() =>
            {
                // Coins clink one by one.
                if (isFirst || SoundName == CoinSoundName)
                    SoundWrapper.Play(SoundName, SoundInterval);
                icon.Live()?.SetActive(false);
            });
    }
}
