/*
 * Brings a spark dot to the launcher bubble chosen for it. CoAnimateSingleDot waits, then
 * DispatchDotAfterDelay checks that the flight still makes sense and starts the tween, and
 * OnSparkArrived settles the slot when the tween completes. With applyChange the slot was already
 * counted in _inFlightSlotCounts before the wait, so an arrival and a slot that has gone both take
 * that count back. _pendingDotsBySlot holds the dots in the air with their tweens until they
 * arrive.
 */
namespace Orbolo;

// Sparks on their way from the nest to the launcher.
partial class PuzzleCtrl
{
    const float SparkFlight = 0.3f;

    /// <param name="applyChange">The slot's bubble changes; a full one doesn't.</param>
    /// <param name="dispatchToken">One from before a continue no longer counts.</param>
    public IEnumerator CoAnimateSingleDot(GameObject dot, BubbleHandler slot, bool applyChange, int dispatchToken)
    {
        yield return Wait.Seconds(sparkBallApplyDelay);
        DispatchDotAfterDelay(dot, slot, applyChange, dispatchToken);
    }

    public ZelqResult DispatchDotAfterDelay(GameObject dot, BubbleHandler slot, bool applyChange, int dispatchToken)
    {
        // An outdated token leaves before calledSparks or a counter is touched, so a late call
        // can't disturb the sparks of the current token.
        if (dispatchToken != _csbDispatchToken)
            return ZelqResult.Success;
        calledSparks.Remove(dot);
        if (dot == null || !dot.ActiveSelf)
            return ZelqResult.Success;

        // During the wait the slot may have left the launcher or become an item ball. The dot then
        // goes back to the nest and the spark is given up.
        if (!IsSlotStillValid(slot))
        {
            nestParticles.Live()?.ReturnDot(dot);
            if (applyChange)
                CleanupInFlightCount(slot);
            ForgetSpark();
            return ZelqResult.Success;
        }
        SoundWrapper.Play("bubble_spark");
        nestParticles.Live()?.DispatchDot(dot);
        var flight = Tween.Move(dot, slot.transform.Position, SparkFlight).Ease(Ease.InQuint).LinkTo(dot, endsWhenOff: true)
            .OnComplete(() => OnSparkArrived(dot, slot, applyChange));
        return AddPendingDot(slot, dot, flight);
    }

    ZelqResult OnSparkArrived(GameObject dot, BubbleHandler slot, bool applyChange)
    {
        nestParticles.Live()?.ReturnDot(dot);
        if (applyChange)
        {
            ApplySparkVisualToSlot(slot);
            CleanupInFlightCount(slot);
        }
        else if (slot.fairyHandler.Live() is ColorSparkBallHandler ball)
            ball.PlayAssignParticle();
        RemovePendingDot(slot, dot);
        ForgetSpark();
        onSparkDotArrivedAtSlot?.Invoke(slot);
        return ZelqResult.Success;
    }

    /// <summary>Shows a slot as the colour spark ball that it has become.</summary>
    public ZelqResult ApplySparkVisualToSlot(BubbleHandler slot)
    {
        if (slot.fairyHandler.Live() is not ColorSparkBallHandler)
            slot.SetData(slot.bubbleInfo, BubbleState.Stay, isSuper: true, isShooter: false);
        return slot.ChangeColorSparkBallCount(GetExistingCsbCount(slot));
    }

    public ZelqResult CleanupInFlightCount(BubbleHandler slot)
    {
        // Two in flight become one, and the last one takes the key away, so no zero stays behind.
        // A slot without a count is left as it is.
        if (_inFlightSlotCounts.GetValueOrDefault(slot) > 1)
            _inFlightSlotCounts[slot]--;
        else
            _inFlightSlotCounts.Remove(slot);
        return ZelqResult.Success;
    }

    public ZelqResult AddPendingDot(BubbleHandler slot, GameObject dot, Tween tween)
    {
        if (!_pendingDotsBySlot.TryGetValue(slot, out var dots))
            _pendingDotsBySlot[slot] = dots = [];
        dots.Add((dot, tween));
        return ZelqResult.Success;
    }

    public ZelqResult RemovePendingDot(BubbleHandler slot, GameObject dot)
    {
        if (!_pendingDotsBySlot.TryGetValue(slot, out var dots))
            return ZelqResult.Success;
        dots.RemoveAll(pending => pending.Dot == dot);
        if (dots.Count == 0)
            _pendingDotsBySlot.Remove(slot);
        return ZelqResult.Success;
    }
}
