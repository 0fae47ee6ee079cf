namespace Orbolo;

/// <summary>The times, in seconds, and the distances of Wipe Up's screens.</summary>
static class WipeUpMotion
{
    internal const float LiftMoveSpeed = 655, LiftMoveMinDuration = 1, LiftMoveMaxDuration = 6, LiftFallDuration = .45f;
    internal const float LiftSettleDistance = 4, LiftSettleDuration = .35f, LiftStartDipDistance = 6, LiftStartDipDuration = .12f;
    internal const float LiftSwayDistance = 3, LiftSwayPeriod = 2.4f;
    internal const Ease LiftFallEase = Ease.InCubic;

    internal const float RopeSpeedScale = 1.2f;
    internal const float RopeBreakStartDelay = .5f / RopeSpeedScale, RopeBreakInterval = .15f / RopeSpeedScale;
    internal const float RopeBreakHoldDelay = .6f / RopeSpeedScale, FallStartDelay = .3f / RopeSpeedScale, FallSettleDelay = .45f / RopeSpeedScale;
    internal const float HoistLowerDuration = .5f / RopeSpeedScale, RopeAttachDelay = .3f / RopeSpeedScale;

    internal const float IntroSweepDuration = 3.5f, IntroSpeedUpScale = 3, LiftViewAnchor = .2f, ClaimFocusAnchor = .4f;
    internal const float BottomAreaMoveDuration = .35f, BottomAreaShowDelay = .45f, BottomAreaShownY = 0, BottomAreaHiddenY = -200;
    internal const float TopUIMoveDuration = .25f, TopUIShowDelay = .3f, TopUIHideOffset = 360, TopUIHideScrollGap = 10;

    internal const float ClaimFocusDuration = .3f, WindowWipeDuration = 1.6f, RewardPopDuration = .315f, RewardSpacing = 70;
    internal const float BoxShrinkDuration = .162f, CheckPopDuration = .225f, BoxSwapDuration = BoxShrinkDuration + CheckPopDuration;
    internal const float CheckEffectScale = 1.3f, BubbleOffsetX = 5, BubbleOffsetY = 80;
    internal const float ClaimNudgeIdleDelay = 2, ClaimNudgeDuration = .5f, ClaimNudgeInterval = 2, ClaimNudgeScale = 1.15f;
    internal const int ClaimNudgePulseCount = 2;

    internal const float BannerGaugeDrainDuration = .6f, BannerGaugeDrainDelay = .15f, GaugeFillDuration = .3f, GaugeFillMin = .1f, GaugeFillMax = .9f;
}
