/*
 * Animates claimed rewards with pooled cells placed under the holder. SimplifyAnimGain floats one
 * copy off the drawn cell, and hands over to SimplifyMultiAnimGain when no visible cell matches a
 * reward. TakeCell notes each borrowed cell in flying, and ReturnFlights kills the tween and gives
 * them all back, at the end of a flight or when Abandon cuts it short.
 */
namespace Orbolo;

// Claimed rewards float off the cell. They are granted already.
public partial class SeasonPassRewardHolder
{
    /// <summary>
    /// Seconds between two starts, seconds from the last ordinary start to the opening of packs,
    /// and units between neighbours. For five rewards GetDirections gives -80, 0, 80 and then -40,
    /// 40, since each row is centred by its own count.
    /// </summary>
    const float ORDINARY_REWARD_INTERVAL = .1f, PACK_HANDOFF_AFTER_LAST_REWARD = .55f, FlightSpacing = 80;

    readonly List<RewardDrawer> flying = [];
    Tween flight;

    /// <summary>Side by side, in rows of three.</summary>
    public static float[] GetDirections(int count) =>
        [.. Enumerable.Range(0, count).Select(i => (i % 3 - (Math.Min(i % 3 + count - i, 3) - 1) / 2f) * FlightSpacing)];

    /// <summary>The one reward that the cell shows, or the coins beside a frame.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> SimplifyAnimGain(CancellationToken cancellationToken = default)
    {
        var source = rewardDrawer.FloatSourceTf.Get<RewardDrawer>()!;
        var rewards = CollectionRewardGate.Resolve(Rewards) ?? [];
        // A lone pack takes no cell from the pool; its presentation starts from the source cell
        // and is not awaited.
        if (rewards is [var only] && CollectionPackItem.IsPack(only.ItemId))
        {
            CollectionPackInbox.PresentFloatingRewardAsync(only.ItemId, source).Forget();
            return ZelqResult.Success;
        }
        // Matched by the item on show. A chest leaves the source cell inactive, so its rewards
        // take the other path.
        if (rewards.FirstOrDefault(reward => reward.ItemId == source.ItemId) is not { } shown || !source.gameObject.ActiveInHierarchy)
            return await SimplifyMultiAnimGain(cancellationToken);

        var copy = TakeCell(shown, glow: false);
        copy.transform.Position = source.transform.Position;
        // The copy hangs under the holder and not under the source's parent, so the source's world
        // scale is converted to keep the size.
        copy.transform.LocalScale = IconFlyAnimator.LocalScaleFor(transform, source.transform.WorldScale);
        flight = copy.transform.DoFloatAndFadeOut().LinkTo(this).OnComplete(ReturnFlights);
        await flight.Await(cancellationToken);
        return ZelqResult.Success;
    }

    /// <summary>One after another; packs come last, and are opened.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> SimplifyMultiAnimGain(CancellationToken cancellationToken = default)
    {
        using var working = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, Alive);
        var (ordinary, packs) = PackHandoff.Split(CollectionRewardGate.Resolve(Rewards));
        // Packs fly only in the wake of ordinary rewards. With none of those, packIcons stays
        // empty and the packs are opened without a wait.
        List<RewardInfo> shown = ordinary.Count > 0 ? [.. ordinary, .. packs] : [];
        List<RewardDrawer?> packIcons = [];
        var sequence = flight = Tween.Sequence().LinkTo(this);
        foreach (var (k, offset) in GetDirections(shown.Count).Index())
        {
            var isPack = k >= ordinary.Count;
            var cell = TakeCell(shown[k], glow: isPack).At(0, 20).Scaled(1.15f);
            var motion = isPack
                ? cell.transform.DoRewardPop(new(offset, 60, 0))
                : cell.transform.DoFloatAndFadeOut(popOffset: new(offset, 0, 0));
            // Hidden until its turn, or all cells would stand at the start point together. The
            // third one, k = 2, appears and moves at .2 s.
            cell.gameObject.SetActive(false);
            _ = sequence.Insert(k * ORDINARY_REWARD_INTERVAL, Tween.Call(0, () => cell.gameObject.SetActive(true)));
            _ = sequence.Insert(k * ORDINARY_REWARD_INTERVAL, motion);
            if (isPack)
                packIcons.Add(cell);
        }
        // Three ordinary rewards and a pack wait .2 + .55 = .75 s. The pack, started at .3 s, has
        // then been out for .45 s.
        if (packIcons.Count > 0)
            await Wait.Seconds((ordinary.Count - 1) * ORDINARY_REWARD_INTERVAL + PACK_HANDOFF_AFTER_LAST_REWARD, working.Token);
        await PackHandoff.OpenAsync(packs, packIcons, nameof(SeasonPassPopup), working.Token);
        await sequence.Await(working.Token);
        this.Live()?.ReturnFlights();
        return ZelqResult.Success;
    }

    RewardDrawer TakeCell(RewardInfo reward, bool glow)
    {
        var cell = PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, transform).Data;
        cell.DrawNewReward(reward, glow);
        flying.Add(cell);
        return cell;
    }

    void ReturnFlights()
    {
        flight.Kill();
        foreach (var cell in flying)
        {
            if (cell == null)
                continue;
            // Flights change scale and alpha, so both are put back before another borrower gets
            // the cell.
            cell.Scaled(1).Get<CanvasGroup>().Live()?.Alpha = 1;
            PoolWrapper.Abandon(cell.gameObject);
        }
        flying.Clear();
    }
}
