using static Orbolo.WipeUpMotion;

namespace Orbolo;

public enum CharacterFace { Idle = 0, Surprised = 1, Smile = 2, Sad = 3, Clean = 4 }

/// <summary>The cradle with the window cleaner, on three ropes below the hoist's bar.</summary>
public class WipeUpLiftView : Component
{
    const string RopeBreakSound = "Rope_break", RopeNewSound = "Rope_new", LiftFallSound = "Lift_fall", LiftLandSound = "Falldown";
    const string LiftUpLoopSound = "Lift_up_loop";
    const float LiftUpLoopFadeOut = .15f, RopeSnapDuration = .25f, TornLength = .3f, RailHeight = 46;

    /// <summary>The hook is the bar; it stays behind in a fall.</summary>
    [Bound] internal RectTransform lift = null!, ropeAnchor = null!, arm = null!;

    /// <summary>In the order in which they snap.</summary>
    [Bound] internal Image[] ropes = null!;
    [Bound] internal Image face = null!, characterHat = null!;

    Tween liftTween, rubbing;
    int brokenRopeCount;
    bool hoistDetached, swayAllowed = true;
    float swayTime, swayOffset;

    public float LiftY { get; private set; }

    /// <summary>A rope hangs from the bar to the cradle's rail.</summary>
    float BarHeight => ropes[0].Rect.Size.Y + RailHeight;

    public void ApplyHat(WipeUpSeasonSkin? skin)
    {
        if (WipeUpSeasonSchedule.Load(skin?.characterHat) is not { } hat)
            return;
        characterHat.Sprite = hat;
        characterHat.Scaled(skin!.characterHatScale).Rect.AnchoredPosition += skin.characterHatOffset;
    }

    public void SetLiftY(float y)
    {
        LiftY = y;
        lift.AnchoredPosition = new(swayOffset, y);
        if (!hoistDetached)
            ropeAnchor.AnchoredPosition = new(swayOffset, y + BarHeight);
    }

    public void SetSwayEnabled(bool enabled) => swayAllowed = enabled;

    public void SetFace(CharacterFace shown)
    {
        face.Sprite = Sprites.Get("wipeup_face_" + shown.ToString().ToLowerInvariant());
        rubbing.Kill();
        arm.LocalAngle = 0;
        if (shown == CharacterFace.Clean)
            rubbing = Tween.Rotate(arm, 28, .18f).Ease(Ease.InOutSine).Loops(-1, LoopMode.Yoyo);
    }

    public void SetRopeCount(int count)
    {
        hoistDetached = false;
        SetLiftY(LiftY);
        brokenRopeCount = Math.Clamp(ropes.Length - count, 0, ropes.Length);
        foreach (var (i, rope) in ropes.Index())
        {
            Tweens.Kill(rope);
            rope.FillAmount = i < brokenRopeCount ? TornLength : 1;
        }
    }

    public void SpeedUpMove(float scale)
    {
        if (liftTween.IsActive)
            liftTween.Speed(scale);
    }

    [NonTryCatchable]
    public async Task BreakRopesAsync(int breakCount, CancellationToken token)
    {
        for (var left = Math.Min(breakCount, ropes.Length - brokenRopeCount); left > 0; left--)
        {
            HapticHelper.TryPlayHaptic(HapticType.Medium);
            SoundWrapper.Play(RopeBreakSound);
            _ = Tween.Fill(ropes[brokenRopeCount++], TornLength, RopeSnapDuration).Ease(Ease.OutBack);
            _ = Tween.PunchRotation(lift, new(0, 0, 5), RopeSnapDuration);
            await Wait.Seconds(Math.Max(left > 1 ? RopeBreakInterval : RopeBreakHoldDelay, RopeSnapDuration + .05f), token);
        }
    }

    /// <summary>It gives way a little first, and swings beyond its goal.</summary>
    [NonTryCatchable]
    public async Task MoveLiftAsync(float y, Action<float> onStep, CancellationToken token)
    {
        var way = Math.Sign(y - LiftY);
        try
        {
            await TweenLiftY(LiftY - way * LiftStartDipDistance, LiftStartDipDuration, Ease.OutQuad, onStep, token);
            if (way > 0)
                SoundWrapper.PlayLooping(LiftUpLoopSound);
            var seconds = Math.Min(Math.Max(Math.Abs(y - LiftY) / LiftMoveSpeed, LiftMoveMinDuration), LiftMoveMaxDuration);
            await TweenLiftY(y, seconds, Ease.InOutSine, onStep, token);
            await TweenLiftY(y + way * LiftSettleDistance, LiftSettleDuration * .4f, Ease.OutQuad, onStep, token);
            await TweenLiftY(y, LiftSettleDuration * .6f, Ease.OutBack, onStep, token);
        }
        finally
        {
            SoundWrapper.StopLooping(LiftUpLoopSound, LiftUpLoopFadeOut);
        }
    }

    [NonTryCatchable]
    public async Task DropLiftAsync(float y, Action<float> onStep, CancellationToken token)
    {
        hoistDetached = true;
        SoundWrapper.Play(LiftFallSound);
        await TweenLiftY(y, LiftFallDuration, LiftFallEase, onStep, token);
        SoundWrapper.Play(LiftLandSound);
        HapticHelper.TryPlayHaptic(HapticType.Heavy);
    }

    [NonTryCatchable]
    public async Task RestoreRopesAsync(CancellationToken token)
    {
        await Tween.MoveAnchoredY(ropeAnchor, LiftY + BarHeight, HoistLowerDuration).Await(token);
        await Wait.Seconds(RopeAttachDelay, token);
        hoistDetached = false;
        brokenRopeCount = 0;
        SoundWrapper.Play(RopeNewSound);
        foreach (var rope in ropes)
            _ = Tween.Fill(rope, 1, RopeSnapDuration);
        await Wait.Seconds(RopeSnapDuration, token);
    }

    /// <param name="height">Of the building, over whose roof the hoist's rope runs.</param>
    internal static WipeUpLiftView Build(RectTransform building, float x, float height)
    {
        var view = building.Rect("Lift", 0, 0).At(x, 0, ChildAlign.LowerCentre).Add<WipeUpLiftView>();
        var bar = view.ropeAnchor = view.Rect("Hook", 0, 0);
        bar.Picture("wipeup_hoist").Rect.Sized(12, height).Pivot(.5f, 0).At(0, 36);
        view.ropes = [Rope(-144), Rope(144), Rope(0)];
        bar.Picture("wipeup_bar").At(0, 14);

        view.lift = view.Rect("Cradle", 0, 0);
        var cleaner = view.lift.Rect("Cleaner", 0, 0).At(-18, 4);
        view.arm = cleaner.Rect("Arm", 0, 0).At(36, 98);
        view.arm.Picture("wipeup_arm").At(60, 60);
        cleaner.Picture("wipeup_body").At(0, 70);
        view.face = cleaner.Picture("wipeup_face_idle").At(0, 176);
        view.characterHat = cleaner.Picture("wipeup_hat").At(0, 232);
        view.lift.Picture("wipeup_cradle").At(0, 46);
        return view;

        Image Rope(float across)
        {
            var rope = bar.Picture("wipeup_rope").At(across, -122);
            rope.Mode = ImageMode.Filled;
            rope.FillMode = FillMode.Vertical;
            rope.FillFrom = FillFrom.Top;
            return rope;
        }
    }

    protected override void OnUpdate()
    {
        var sways = swayAllowed && !hoistDetached && !liftTween.IsActive;
        swayTime = sways ? swayTime + Time.Delta : 0;
        var target = LiftSwayDistance * MathF.Sin(MathF.Tau * swayTime / LiftSwayPeriod);
        swayOffset = float.Lerp(swayOffset, target, Math.Min(6 * Time.Delta, 1));
        SetLiftY(LiftY);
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
