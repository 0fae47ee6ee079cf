/*
 * Runs two repeating hints on a slot: a bouncing arrow and a pulsing claim button. RefreshCueTween
 * compares what is shown with the two cue flags and starts or stops the tweens to match. Alone,
 * the button pulses in a loop of its own; beside the arrow, OnArrowRise starts single bursts in
 * time with the bounces. Position and scale at rest are noted before the first motion and put back
 * whenever a cue stops.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// The arrow that tells of the partner's progress bounces, and the claim button pulses. While both show, the pulses follow the arrow.
public sealed partial class AncientPulseSlotItem
{
    [Bound] internal RectTransform changedArrow = null!, claimButtonRoot = null!;

    Tween arrowTween, claimTween;
    Vector2? arrowHomePosition;
    Vector3? claimHomeScale;
    bool isArrowCueOn, isClaimCueOn;
    /// <summary>
    /// Negative infinity makes any round count as over, so the next burst need not wait.
    /// </summary>
    double lastClaimBurstTime = double.NegativeInfinity;

    /// <summary>
    /// Each pulse grows and shrinks, hence the 2: three pulses of .2 seconds take 1.2.
    /// </summary>
    static float ClaimBurstSeconds => Math.Max(0, SlotClaimPulseDuration) * 2 * SlotClaimPulseCount;

    public void SetChangedArrow(bool visible)
    {
        changedArrow.gameObject.SetActive(visible);
        RefreshCueTween();
    }

    public void HideChangedArrow() => SetChangedArrow(false);

    public void CheatShowChangedArrow() => SetChangedArrow(true);

    public void StopClaimCue()
    {
        KillClaimPulse();
        isClaimCueOn = false;
    }

    void RefreshCueTween()
    {
        var isArrowShown = changedArrow.gameObject.ActiveSelf;
        var isClaimShown = claimButtonRoot.gameObject.ActiveSelf;
        // Must be read before StopArrowCue clears the flag.
        var isArrowEnding = !isArrowShown && isArrowCueOn;
        if (!isClaimShown)
            StopClaimCue();
        if (!isArrowShown)
            StopArrowCue();

        // When the arrow goes, a cue that is already on must start again, because its bursts came
        // from the bounces and would now cease.
        if (isClaimShown && (!isClaimCueOn || isArrowEnding))
        {
            isClaimCueOn = true;
            claimHomeScale ??= claimButtonRoot.LocalScale;
            if (!isArrowShown)
                StartClaimLoop();
        }
        if (isArrowShown && !isArrowCueOn)
            StartArrowCue();
    }

    void KillClaimPulse()
    {
        claimTween.Kill();
        // A killed tween leaves the button at some scale between, so the one at rest is set by
        // hand.
        if (claimHomeScale is { } home)
            claimButtonRoot.LocalScale = home;
    }

    Tween? BuildClaimBurst()
    {
        // Gives null if the pulses take no time or the scale at rest is not yet known; the callers
        // then play nothing.
        if (ClaimBurstSeconds <= 0 || claimHomeScale is not { } home)
            return null;
        claimButtonRoot.LocalScale = home;
        var burst = Tween.Sequence().LinkTo(claimButtonRoot);
        for (var i = 0; i < SlotClaimPulseCount; i++)
        {
            burst.Append(Tween.Scale(claimButtonRoot, home * SlotClaimPulseScale, SlotClaimPulseDuration).Ease(Ease.OutQuad));
            burst.Append(Tween.Scale(claimButtonRoot, home, SlotClaimPulseDuration).Ease(Ease.OutQuad));
        }
        return burst;
    }

    void StartClaimLoop()
    {
        KillClaimPulse();
        claimTween = BuildClaimBurst()?.Wait(SlotClaimPulseRestSeconds).Loops(-1) ?? default;
    }

    void StartArrowCue()
    {
        StopArrowCue();
        isArrowCueOn = true;
        if (isClaimCueOn)
        {
            // Ends the button's own loop, so that OnArrowRise finds no active tween and can start
            // the first burst at once.
            KillClaimPulse();
            lastClaimBurstTime = double.NegativeInfinity;
        }
        var seconds = SlotChangedArrowBounceDuration;
        if (seconds <= 0)
        {
            // Without a bounce nothing calls OnArrowRise, so the button needs its own loop.
            if (isClaimCueOn)
                StartClaimLoop();
            return;
        }

        var home = arrowHomePosition ??= changedArrow.AnchoredPosition;
        arrowTween = Tween.Sequence().LinkTo(changedArrow)
            .Append(Tween.MoveAnchoredY(changedArrow, home.Y + SlotChangedArrowBounceY, seconds).Ease(SlotChangedArrowBounceEase))
            .Append(Tween.MoveAnchoredY(changedArrow, home.Y, seconds).Ease(SlotChangedArrowBounceEase))
            .Call(OnArrowRise)
            .Loops(-1);
        // The sequence calls this only at the end of each bounce, so the first rise needs a call
        // of its own.
        OnArrowRise();
    }

    void StopArrowCue()
    {
        arrowTween.Kill();
        if (arrowHomePosition is { } home)
            changedArrow.AnchoredPosition = home;
        isArrowCueOn = false;
    }

    void OnArrowRise()
    {
        // The .01 keeps a bounce that ends just as the round does from missing it. A delay of .1,
        // a burst of 1.2 and a rest of .5 make 1.79, so with bounces of .6 seconds every third one
        // starts a burst.
        var round = SlotClaimPulseStartDelay + ClaimBurstSeconds + SlotClaimPulseRestSeconds - .01f;
        if (!isClaimCueOn || claimTween.IsActive || Time.Now - lastClaimBurstTime < round || BuildClaimBurst() is not { } burst)
            return;
        claimTween = burst.PrependWait(SlotClaimPulseStartDelay);
        lastClaimBurstTime = Time.Now;
    }
}
