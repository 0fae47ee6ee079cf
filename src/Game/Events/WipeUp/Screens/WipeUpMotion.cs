/*
 * Holds the timings and distances of the screens in two layers. WipeUpMotionData carries tunable
 * fields with their defaults; WipeUpMotion loads them once and hands them out through properties,
 * some of which limit or combine the raw values. Code that needs a value goes through
 * WipeUpMotion, so that the rope scale and the limits apply. The fixed distances are constants
 * there and can't be tuned by data.
 */
namespace Orbolo;

/// <summary>The times, in seconds, and the distances of Wipe Up's screens that a designer may tune.</summary>
public sealed class WipeUpMotionData
{
    public float liftMoveSpeed = 655, liftMoveMinDuration = 1, liftMoveMaxDuration = 6, liftFallDuration = .45f;
    public float liftSettleDistance = 4, liftSettleDuration = .35f, liftStartDipDistance = 6, liftStartDipDuration = .12f;
    public float liftSwayDistance = 3, liftSwayPeriod = 2.4f;
    /// <summary>
    /// The delays here and in the next line are divided by ropeSpeedScale before use, so a larger
    /// scale makes the rope scenes faster.
    /// </summary>
    public float ropeSpeedScale = 1.2f, ropeBreakStartDelay = .5f, ropeBreakInterval = .15f, ropeBreakHoldDelay = .6f;
    public float fallStartDelay = .3f, fallSettleDelay = .45f, hoistLowerDuration = .5f, ropeAttachDelay = .3f;
    public float introSweepDuration = 3.5f, introSpeedUpScale = 3, bottomAreaMoveDuration = .35f, bottomAreaShowDelay = .45f;
    public float topUIMoveDuration = .25f, topUIShowDelay = .3f, claimFocusDuration = .3f, windowWipeDuration = 1.6f,
        rewardPopDuration = .315f;
    public float boxShrinkDuration = .162f, checkPopDuration = .225f, checkEffectScale = 1.3f, claimRevealRepeatInterval = 2;
    public float claimNudgeIdleDelay = 2, claimNudgeDuration = .5f, claimNudgeInterval = 2, claimNudgeScale = 1.15f;
    public float bannerGaugeDrainDuration = .6f, gaugeFillDuration = .3f;
    public int claimNudgePulseCount = 2;
    public Ease liftFallEase = Ease.InCubic;
}

/// <summary>The tuned values as the screens use them, and the fixed ones.</summary>
static class WipeUpMotion
{
    /// <summary>
    /// The anchors are shares of the view's height from its lower edge, at which ScrollToY and
    /// FocusFloorAsync place their goal.
    /// </summary>
    internal const float LiftViewAnchor = .2f, ClaimFocusAnchor = .4f, BottomAreaShownY = 0, BottomAreaHiddenY = -200;
    /// <summary>
    /// TopUIHideScrollGap serves twice in OnScroll: as the distance within which a move counts as
    /// scripted, and as the least single move that hides the top controls.
    /// </summary>
    internal const float TopUIHideOffset = 360, TopUIHideScrollGap = 10, BubbleOffsetX = 5, BubbleOffsetY = 80;
    internal const float RewardSpacing = 70, BannerGaugeDrainDelay = .15f;

    const string MotionDataName = "WipeUpMotionData";

    static WipeUpMotionData? data;

    /// <summary>
    /// Read on first use and kept from then on. If the read gives null, the defaults of
    /// WipeUpMotionData apply.
    /// </summary>
    internal static WipeUpMotionData Data => data ??= WipeUpSeasonSchedule.Read<WipeUpMotionData>(MotionDataName) ?? new();

    internal static float LiftMoveSpeed => Data.liftMoveSpeed;
    internal static float LiftMoveMinDuration => Data.liftMoveMinDuration;
    internal static float LiftMoveMaxDuration => Data.liftMoveMaxDuration;
    internal static float LiftFallDuration => Data.liftFallDuration;
    internal static float LiftSettleDistance => Data.liftSettleDistance;
    internal static float LiftSettleDuration => Data.liftSettleDuration;
    internal static float LiftStartDipDistance => Data.liftStartDipDistance;
    internal static float LiftStartDipDuration => Data.liftStartDipDuration;
    internal static float LiftSwayDistance => Data.liftSwayDistance;
    internal static float LiftSwayPeriod => Data.liftSwayPeriod;
    /// <summary>
    /// Zero and negative scales count as 1, which keeps the divisions below from giving endless or
    /// negative times. At 1.2 the break interval of .15 becomes .125.
    /// </summary>
    internal static float RopeSpeedScale => Data.ropeSpeedScale > 0 ? Data.ropeSpeedScale : 1;
    internal static float RopeBreakStartDelay => Data.ropeBreakStartDelay / RopeSpeedScale;
    internal static float RopeBreakInterval => Data.ropeBreakInterval / RopeSpeedScale;
    internal static float RopeBreakHoldDelay => Data.ropeBreakHoldDelay / RopeSpeedScale;
    internal static float FallStartDelay => Data.fallStartDelay / RopeSpeedScale;
    internal static float FallSettleDelay => Data.fallSettleDelay / RopeSpeedScale;
    internal static float HoistLowerDuration => Data.hoistLowerDuration / RopeSpeedScale;
    internal static float RopeAttachDelay => Data.ropeAttachDelay / RopeSpeedScale;
    internal static float IntroSweepDuration => Data.introSweepDuration;
    internal static float IntroSpeedUpScale => Data.introSpeedUpScale;
    internal static float BottomAreaMoveDuration => Data.bottomAreaMoveDuration;
    internal static float BottomAreaShowDelay => Data.bottomAreaShowDelay;
    internal static float TopUIMoveDuration => Data.topUIMoveDuration;
    /// <summary>
    /// Needs to be above 0: HideTopUI uses it as a countdown, where 0 means that nothing is waited
    /// for, so the controls would stay away.
    /// </summary>
    internal static float TopUIShowDelay => Data.topUIShowDelay;
    internal static float ClaimFocusDuration => Data.claimFocusDuration;
    /// <summary>
    /// The clean clip of WipeUpWindowEffect has its own length, CleanSeconds, so tuning this leaves
    /// the clip as it is.
    /// </summary>
    internal static float WindowWipeDuration => Data.windowWipeDuration;
    internal static float RewardPopDuration => Data.rewardPopDuration;
    internal static float BoxShrinkDuration => Data.boxShrinkDuration;
    internal static float CheckPopDuration => Data.checkPopDuration;
    internal static float CheckEffectScale => Data.checkEffectScale;
    internal static float ClaimRevealRepeatInterval => Data.claimRevealRepeatInterval;
    /// <summary>
    /// Needs to be above 0, as TopUIShowDelay does: with 0 the nudge would not begin.
    /// </summary>
    internal static float ClaimNudgeIdleDelay => Data.claimNudgeIdleDelay;
    internal static float ClaimNudgeDuration => Data.claimNudgeDuration;
    internal static float ClaimNudgeInterval => Data.claimNudgeInterval;
    internal static float ClaimNudgeScale => Data.claimNudgeScale;
    internal static float BannerGaugeDrainDuration => Data.bannerGaugeDrainDuration;
    internal static float GaugeFillDuration => Data.gaugeFillDuration;
    internal static int ClaimNudgePulseCount => Math.Max(Data.claimNudgePulseCount, 1);
    internal static Ease LiftFallEase => Data.liftFallEase;
    /// <summary>
    /// By default .162 + .225 = .387 seconds.
    /// </summary>
    internal static float BoxSwapDuration => BoxShrinkDuration + CheckPopDuration;
}
