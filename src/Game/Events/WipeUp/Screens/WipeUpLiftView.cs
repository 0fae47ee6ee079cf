/*
 * Moves the cradle up and down, lets it sway while idle, and keeps the hoist's rope and hook in
 * line with it. LiftY is the height in the caller's terms; SetLiftY turns it into a position and
 * stretches the rope to suit. MoveLiftAsync and DropLiftAsync get there through TweenLiftY, which
 * reports each step to the caller. A fall sets hoistDetached, so rope and hook keep their height
 * until RestoreRopesAsync or SetRopeCount joins them again. OnUpdate handles only the sideways
 * part and leaves the height alone.
 */
using static Orbolo.WipeUpMotion;

namespace Orbolo;

/// <summary>The cradle with the window cleaner, on three ropes below the hook of the hoist.</summary>
public partial class WipeUpLiftView : Component
{
    const string LiftFallSound = "Lift_fall", LiftLandSound = "Falldown", LiftUpLoopSound = "Lift_up_loop";
    const float LiftUpLoopFadeOut = .15f, SwayFollowRate = 6, LeastSwayStep = .01f;

    /// <summary>The hook stays behind in a fall.</summary>
    [Bound] internal RectTransform lift = null!, pulley = null!, hoistRope = null!, ropeAnchor = null!;

    Tween liftTween;
    bool hoistDetached, swayAllowed = true;
    int busyCount;
    /// <summary>
    /// NaN makes the first update apply the sway even if it is 0.
    /// </summary>
    float swayTime, swayOffset, appliedSway = float.NaN;

    /// <summary>From the end of the hoist's rope down to the lift and to the hook, as the template has them.</summary>
    [Bound] internal float ropeEndOffset, anchorDrop;

    /// <summary>How much higher the cradle hangs than the height that it stands for, and what comes to that on the ground.</summary>
    [Bound(Optional = true)] internal float lineOffset, groundDrop;

    float groundY, firstGoalY;

    /// <summary>The height that the cradle stands for.</summary>
    public float LiftY { get; private set; }

    /// <summary>
    /// With the pulley at 1000, the lift at 300 and an offset of 182 the rope is 518 long; a lift
    /// too near the pulley gives 0.
    /// </summary>
    float TargetHoistLength => Math.Max(0, pulley.AnchoredPosition.Y - lift.AnchoredPosition.Y - ropeEndOffset);

    /// <summary>Between these two heights the ground counts less and less.</summary>
    public void SetGroundRange(float ground, float firstGoal) => (groundY, firstGoalY) = (ground, firstGoal);

    /// <summary>All of it on the ground, nothing from the first goal on.</summary>
    public float GroundDrop(float y) =>
        groundY < firstGoalY && y < firstGoalY ? groundDrop * (1 - WipeUpViewCalculator.GetRatio(groundY, firstGoalY, y)) : 0;

    public void SetLiftY(float y)
    {
        LiftY = y;
        // The position comes first, because the rope's length is worked out from it.
        lift.AnchoredPosition = lift.AnchoredPosition with { Y = lineOffset + y + GroundDrop(y) };
        UpdateHoistRopeLength();
    }

    public void SetSwayEnabled(bool enabled) => swayAllowed = enabled;

    public void SpeedUpMove(float scale)
    {
        // Each phase of a move is a tween of its own, so this hurries only the one running now.
        if (scale > 1 && liftTween.IsActive)
            liftTween.Speed(scale);
    }

    public float MoveDuration(float targetY) =>
        Math.Min(Math.Max(Math.Abs(targetY - LiftY) / LiftMoveSpeed, LiftMoveMinDuration), LiftMoveMaxDuration);

    /// <summary>It gives way a little first, and swings beyond its goal.</summary>
    [NonTryCatchable]
    public async Task MoveLiftAsync(float y, Action<float> onStep, CancellationToken token)
    {
        // Taken before the dip, which changes LiftY; the settling needs the direction of the whole
        // move.
        var delta = y - LiftY;
        // A count and not a flag, so that the sway stays off when one move ends while another
        // still runs.
        busyCount++;
        try
        {
            await DipAsync(delta, onStep, token);
            if (delta > 0)
                SoundWrapper.PlayLooping(LiftUpLoopSound);
            await TweenLiftY(y, MoveDuration(y), Ease.InOutSine, onStep, token);
            await SettleAsync(y, delta, onStep, token);
        }
        finally
        {
            busyCount--;
            StopLiftUpLoop();
        }
    }

    [NonTryCatchable]
    public async Task DropLiftAsync(float y, Action<float> onStep, CancellationToken token)
    {
        // Set before the tween, or its first step would already drag the hook along.
        hoistDetached = true;
        SoundWrapper.Play(LiftFallSound);
        await TweenLiftY(y, LiftFallDuration, LiftFallEase, onStep, token);
        SoundWrapper.Play(LiftLandSound);
        HapticHelper.TryPlayHaptic(HapticType.Heavy);
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        var sways = swayAllowed && busyCount <= 0 && !hoistDetached && LiftSwayPeriod > 0;
        // Starting over at 0 makes the next sway begin from the middle.
        swayTime = sways ? swayTime + Time.Delta : 0;
        var target = sways ? LiftSwayDistance * MathF.Sin(MathF.Tau * swayTime / LiftSwayPeriod) : 0;
        // At 60 frames a second a tenth of the gap closes each frame; the limit of 1 keeps a long
        // frame from overshooting.
        swayOffset = float.Lerp(swayOffset, target, Math.Min(SwayFollowRate * Time.Delta, 1));
        if (float.IsNaN(appliedSway) || Math.Abs(swayOffset - appliedSway) >= LeastSwayStep)
            ApplySway(swayOffset);
    }

    static void StopLiftUpLoop() => SoundWrapper.StopLooping(LiftUpLoopSound, LiftUpLoopFadeOut);

    [NonTryCatchable]
    void ApplySway(float offset)
    {
        appliedSway = offset;
        lift.AnchoredPosition = lift.AnchoredPosition with { X = offset };
        ropeAnchor.AnchoredPosition = ropeAnchor.AnchoredPosition with { X = offset };
        var length = hoistRope.Size.Y;
        // An offset of 10 on a rope of 100 turns it by about 5.7 degrees. A rope of 1 or less
        // isn't turned, which also avoids dividing by 0.
        hoistRope.LocalAngle = length > 1 ? float.RadiansToDegrees(MathF.Asin(Math.Clamp(offset / length, -1, 1))) : 0;
    }

    void UpdateHoistRopeLength()
    {
        if (!hoistDetached)
            SetHoistLength(TargetHoistLength);
    }

    void SetHoistLength(float length)
    {
        hoistRope.SetHeight(length);
        FollowHoistEnd();
    }

    void FollowHoistEnd() =>
        ropeAnchor.AnchoredPosition = ropeAnchor.AnchoredPosition with { Y = pulley.AnchoredPosition.Y - hoistRope.Size.Y - anchorDrop };

    [NonTryCatchable]
    async Task DipAsync(float delta, Action<float> onStep, CancellationToken token)
    {
        // The dip goes against the move: a rise from 100 with a dip of 10 first sinks to 90.
        if (LiftStartDipDistance > 0 && delta != 0)
            await TweenLiftY(LiftY - Math.Sign(delta) * LiftStartDipDistance, LiftStartDipDuration, Ease.OutQuad, onStep, token);
    }

    [NonTryCatchable]
    async Task SettleAsync(float y, float delta, Action<float> onStep, CancellationToken token)
    {
        if (LiftSettleDistance <= 0 || delta == 0)
            return;
        // Goes past the goal in the first 40% of the time, then back to exactly y in the rest.
        await TweenLiftY(y + Math.Sign(delta) * LiftSettleDistance, LiftSettleDuration * .4f, Ease.OutQuad, onStep, token);
        await TweenLiftY(y, LiftSettleDuration * .6f, Ease.OutBack, onStep, token);
    }

    [NonTryCatchable]
    async Task LowerHoistAsync(CancellationToken token)
    {
        await Tween.Value(hoistRope.Size.Y, TargetHoistLength, HoistLowerDuration, SetHoistLength)
            .Ease(Ease.OutQuad)
            .LinkTo(this)
            .Await(token);
        // Only once the hook is back does the rope follow the cradle's height again.
        hoistDetached = false;
    }

    [NonTryCatchable]
    Task TweenLiftY(float y, float duration, Ease ease, Action<float> onStep, CancellationToken token)
    {
        liftTween = Tween.Value(LiftY, y, duration, value =>
        {
            SetLiftY(value);
            onStep(value);
        }).Ease(ease).LinkTo(this);
        return liftTween.Await(token);
    }
}
