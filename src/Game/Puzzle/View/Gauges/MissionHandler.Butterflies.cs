/*
 * Takes each freed butterfly through one routine: an icon from the pool, a loop to a gathering
 * place, a ball of light for the nest, then a second flight to the panel, where it is counted.
 * PlayButterflyFlyToMissionAnimation starts the routine, and FlyToPanel ends it through
 * AddButterflyMissionCount. Icons in flight stand in _flyingIcons, which StopFlights empties when
 * the panel is disabled or set up anew.
 */
namespace Orbolo;

// Freed butterflies gather over the launcher, send a ball of light to the nest, and fly on to the panel.
partial class MissionHandler
{
    /// <summary>Seconds between butterflies that were freed together.</summary>
    const float Spacing = 1 / 30f;

    /// <summary>
    /// The earliest moment at which the next butterfly may leave, kept separately for the loop and
    /// for the flight to the panel. Three butterflies that ask at 10 s get 10, 10.033 and 10.067.
    /// </summary>
    double _nextArcFlightTime;
    double _nextMissionFlightTime;
    readonly List<ButterflyMissionIconHandler> _flyingIcons = [];

    protected override void OnDisable() => StopFlights();

    /// <summary>Butterflies of an earlier try don't count in the next.</summary>
    void StopFlights()
    {
        // This also ends the routines that SetMission started, since they run on the same
        // component.
        StopAllRoutines();
        for (var i = _flyingIcons.Count - 1; i >= 0; i--)
        {
            if (_flyingIcons[i] == null)
                continue;
            Tweens.Kill(_flyingIcons[i].transform);
            Destroy(_flyingIcons[i].gameObject);
        }
        _flyingIcons.Clear();
    }

    /// <param name="fromPos">All places are in the world.</param>
    /// <param name="onComplete">The ball has reached the nest.</param>
    /// <param name="onIconComplete">The butterfly has been counted.</param>
    public ZelqResult PlayButterflyFlyToMissionAnimation(BubbleColor color, Vector3 fromPos, Vector3 shooterAbovePos,
        Vector3 nestPos, Transform effectContainer, Action? onComplete, Action? onIconComplete)
    {
        StartRoutine(CoButterflyFlyToMission(color, fromPos, shooterAbovePos, nestPos, effectContainer, onComplete, onIconComplete));
        return ZelqResult.Success;
    }

    IEnumerator CoButterflyFlyToMission(BubbleColor color, Vector3 fromPos, Vector3 shooterAbovePos,
        Vector3 nestPos, Transform effectContainer, Action? onComplete, Action? onIconComplete)
    {
        if (TakeIcon(color, fromPos).Live() is not { } icon)
        {
            // Both callbacks still run when no icon can be had, so a caller that waits for them
            // isn't left hanging.
            onComplete?.Invoke();
            onIconComplete?.Invoke();
            yield break;
        }
        yield return Wait.Seconds(0.2f);

        // Takes the later of now and the next free slot, then moves that slot on before waiting,
        // so that a routine which comes here in the same frame queues behind this one.
        var start = Math.Max(Time.Now, _nextArcFlightTime);
        _nextArcFlightTime = start + Spacing;
        while (Time.Now < start)
            yield return null;

        var (arc, gather, lastTurn) = ButterflyPaths.ToGather(fromPos, shooterAbovePos);
        icon.FlyAlong(arc, 0.8f, Ease.InOutSine, before: fromPos);
        // Slightly longer than the flight's 0.8 s, so the butterfly has reached the gathering
        // place before the ball leaves from it.
        yield return Wait.Seconds(0.87f);

        var ball = PoolWrapper.GetItem<ButterFlyBallHandler>("ButterFlyBall", effectContainer);
        if (ball.HasError())
            onComplete?.Invoke();
        else
        {
            ball.Data.transform.Position = icon.transform.Position;
            ball.Data.FlyToNest(nestPos, onComplete);
        }
        yield return Wait.Seconds(0.15f);

        // Waits end on whole frames, so butterflies that left apart can get here together; a
        // second queue spaces them again.
        start = Math.Max(Time.Now, _nextMissionFlightTime);
        _nextMissionFlightTime = start + Spacing;
        while (Time.Now < start)
            yield return null;

        if (missionSprite != null)
        {
            FlyToPanel(icon, gather, lastTurn, onIconComplete);
            yield break;
        }
        _flyingIcons.Remove(icon);
        Destroy(icon.gameObject);
    }

    ButterflyMissionIconHandler? TakeIcon(BubbleColor color, Vector3 position)
    {
        var taken = PoolWrapper.GetItem<ButterflyMissionIconHandler>(butterflyMissionObj);
        if (taken.HasError())
            return null;
        var icon = taken.Data;
        _flyingIcons.Add(icon);
        // The panel's parent is used so that the punch on the panel's own scale doesn't distort
        // icons in flight. The position is set after this, in the world, so the change of parent
        // can't shift it.
        icon.transform.SetParent(transform.Parent);
        icon.transform.Position = position;
        icon.transform.LocalScale = new(1.25f);
        Tween.PunchScale(icon, 0.5f, 0.3f, vibrato: 1, elasticity: 1);
        icon.SetMissionIcon(BubbleType.Butterfly, color);
        return icon;
    }

    void FlyToPanel(ButterflyMissionIconHandler icon, Vector3 gather, Vector3 lastTurn, Action? onIconComplete)
    {
        var (way, incoming) = ButterflyPaths.ToPanel(gather, lastTurn, missionSprite.transform.Position);
        Tweens.Kill(icon.transform);
        // Setting the earlier place one unit back along the arrival direction makes the butterfly
        // face on from its loop in the first update, rather than turn abruptly.
        icon.FlyAlong(way, 0.6f, Ease.InCubic, before: icon.transform.Position - incoming).OnComplete(() =>
        {
            // From here the icon is out of StopFlights' reach; the shrinking tween below destroys
            // it.
            _flyingIcons.Remove(icon);
            AddButterflyMissionCount();
            onIconComplete?.Invoke();
            Tweens.Kill(icon.transform);
            Tween.Scale(icon, 0, 0.2f).Ease(Ease.InBack).OnComplete(() => Destroy(icon.gameObject));
        });
    }

    ZelqResult AddButterflyMissionCount()
    {
        SoundWrapper.Play("butterfly_collect");
        CountArrival();
        starParticle.Restart();
        // Arrivals can be 1/30 s apart while a punch lasts 0.3 s. Ending the old punch and
        // restoring the scale keeps overlapping punches from adding up.
        Tweens.Kill(missionSprite.transform);
        Tweens.Kill(transform);
        transform.LocalScale = Vector3.One;
        Tween.PunchScale(this, 0.1f, 0.3f, vibrato: 1, elasticity: 1);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        return ZelqResult.Success;
    }
}
