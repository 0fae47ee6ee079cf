/*
 * Gives static access to the values of the current AncientPulseVfxTuning. Nothing is kept here, so
 * a value changed there shows at the next read. Most properties pass the value on unchanged; the
 * rest multiply, floor at 0, or turn a name into a sprite or template. The methods near the end
 * work from an argument: the fill of a gem, the sprite of a slot, the box of a tutorial step.
 */
namespace Orbolo.AncientPulse;

// What the screens read of the presentation's tuning, at the moment of use.
public static partial class AncientPulseConfig
{
    /// <summary>
    /// Asked for at each read and not stored in a field, which would go on serving an instance that
    /// has since been replaced. Two reads within one animation can therefore differ; where both
    /// must agree, keep the first in a local.
    /// </summary>
    public static AncientPulseVfxTuning Vfx => AncientPulseVfxTuning.Instance;

    /// <summary>
    /// Relative to the normal zoom and not a scale of its own: with zoomInScale 2 and a factor of
    /// 1.5 it is 3. Tuning zoomInScale therefore moves this one along with ZoomInScale.
    /// </summary>
    public static float CompleteZoomScale => Vfx.zoomInScale * Vfx.completeZoomScaleFactor;

    // Between the two views
    public static float ZoomInDuration => Vfx.zoomInDuration;
    /// <summary>
    /// Nothing here derives the way out from the way in: duration, scale and ease each have a value
    /// for both directions, so a change that should be symmetrical takes two edits.
    /// </summary>
    public static float ZoomOutDuration => Vfx.zoomOutDuration;
    public static float ZoomInScale => Vfx.zoomInScale;
    public static float ZoomOutScale => Vfx.zoomOutScale;
    public static Ease TransitionEase => Vfx.transitionEase;
    public static Ease TransitionOutEase => Vfx.transitionOutEase;
    public static float ZoomInUiExitDurationRatio => Vfx.zoomInUiExitDurationRatio;
    public static float BgmFadeOutDuration => Vfx.bgmFadeOutDuration;
    public static float BgmFadeInDuration => Vfx.bgmFadeInDuration;

    // Partners come
    public static float SummonScaleDuration => Vfx.summonScaleDuration;
    public static Ease SummonScaleEase => Vfx.summonScaleEase;
    public static float OthersJoinOffsetX => Vfx.othersJoinOffsetX;
    public static float OthersJoinDuration => Vfx.othersJoinDuration;
    public static Ease OthersJoinEase => Vfx.othersJoinEase;
    public static float OthersJoinOvershoot => Vfx.othersJoinOvershoot;
    public static float InviteRejectScaleDuration => Vfx.inviteRejectScaleDuration;
    public static float InviteRejectCollapseDelay => Vfx.inviteRejectCollapseDelay;
    public static float InviteRejectCollapseDuration => Vfx.inviteRejectCollapseDuration;
    public static Ease InviteRejectEase => Vfx.inviteRejectEase;
    /// <summary>
    /// Not the arrow of GuideArrowDistance, which reads tutorialGuideArrowDistance. The two are
    /// tuned apart.
    /// </summary>
    public static float InviteTutorialArrowDistance => Vfx.inviteTutorialArrowDistance;
    public static Vector2 InviteTutorialArrowOffset => Vfx.inviteTutorialArrowOffset;

    // The gauge
    public static float GaugeArcRadius => Vfx.gaugeArcRadius;
    public static float GaugeHalfAngle => Vfx.gaugeHalfAngle;
    public static float GaugeCycleDuration => Vfx.gaugeCycleDuration;
    /// <summary>
    /// Can be null, which the reader has to handle. The array is handed on without a copy made
    /// here, so it is for reading only: writing to an element could change what later readers get.
    /// </summary>
    public static float[]? GaugeSegmentBounds => Vfx.gaugeSegmentBounds;
    /// <summary>
    /// Fetched separately from the bounds, so one can be null while the other is set; check both
    /// before using them together.
    /// </summary>
    public static int[]? GaugeSegmentScores => Vfx.gaugeSegmentScores;
    public static float GaugeBonusCenterAngle => Vfx.gaugeBonusCenterAngle;
    public static float GaugeBonusHalfAngle => Vfx.gaugeBonusHalfAngle;
    public static float GaugeValueChangePunch => Vfx.gaugeValueChangePunch;
    public static float GaugeValueChangeDuration => Vfx.gaugeValueChangeDuration;
    public static Ease GaugeValueChangeUpEase => Vfx.gaugeValueChangeUpEase;
    public static Ease GaugeValueChangeDownEase => Vfx.gaugeValueChangeDownEase;
    /// <summary>
    /// Only the rising part has a ratio. There is one duration for the whole change and no value
    /// here for the falling part, though each part has its own ease.
    /// </summary>
    public static float GaugeValueChangeUpRatio => Vfx.gaugeValueChangeUpRatio;

    // A shot
    public static float ShotSegmentBounceScale => Vfx.shotSegmentBounceScale;
    public static float ShotSegmentBounceUp => Vfx.shotSegmentBounceUp;
    /// <summary>
    /// Several names in this group differ only by a suffix, such as SettleScale and Settle,
    /// PopRatio and Pop, FireScale and Fire. All are floats, so the compiler won't notice when one
    /// is used for the other.
    /// </summary>
    public static float ShotSegmentBounceSettleScale => Vfx.shotSegmentBounceSettleScale;
    public static float ShotSegmentBounceSettle => Vfx.shotSegmentBounceSettle;
    public static float ShotSegmentBounceHold => Vfx.shotSegmentBounceHold;
    public static float ShotSegmentBouncePopRatio => Vfx.shotSegmentBouncePopRatio;
    public static float ShotSegmentBouncePop => Vfx.shotSegmentBouncePop;
    public static float ShotSegmentBounceFireScale => Vfx.shotSegmentBounceFireScale;
    public static float ShotSegmentBounceFire => Vfx.shotSegmentBounceFire;
    public static float ShotSegmentBounceDown => Vfx.shotSegmentBounceDown;
    public static float ShotEnergyFlyDuration => Vfx.shotEnergyFlyDuration;
    public static float ShotGainedTextPopDuration => Vfx.shotGainedTextPopDuration;
    public static float ShotGainedTextHoldDuration => Vfx.shotGainedTextHoldDuration;
    public static float ShotGainedTextPullBack => Vfx.shotGainedTextPullBack;
    public static float ShotGainedTextPullDuration => Vfx.shotGainedTextPullDuration;
    public static float ShotGainedTextDashDuration => Vfx.shotGainedTextDashDuration;
    public static Ease ShotGainedTextDashEase => Vfx.shotGainedTextDashEase;
    /// <summary>
    /// Handed on without a clamp, like the other ratios that are passed straight through, so the
    /// range has to be kept in the tuning or by the reader.
    /// </summary>
    public static float ShotGainedTextFadeStartRatio => Vfx.shotGainedTextFadeStartRatio;
    public static Ease ShotGainedTextFadeEase => Vfx.shotGainedTextFadeEase;
    public static float ContributionCountUpDuration => Vfx.contributionCountUpDuration;
    public static Ease ContributionCountUpEase => Vfx.contributionCountUpEase;
    /// <summary>
    /// The eases here and in the next three lines belong to the bounce and the gained text above,
    /// whose dash, fade and count-up eases stand beside their durations.
    /// </summary>
    public static Ease ShotSegmentBounceEase => Vfx.shotSegmentBounceEase;
    public static Ease ShotSegmentBounceReturnEase => Vfx.shotSegmentBounceReturnEase;
    public static Ease ShotGainedTextPopEase => Vfx.shotGainedTextPopEase;
    public static Ease ShotGainedTextPullEase => Vfx.shotGainedTextPullEase;

    // The bonus round
    public static float MegaBonusHoldDuration => Vfx.megaBonusHoldDuration;
    public static float MegaBonusPopOvershoot => Vfx.megaBonusPopOvershoot;
    public static float MegaBonusPopDuration => Vfx.megaBonusPopDuration;
    /// <summary>
    /// The pop and its settling have separate durations, and no total is offered. Whoever waits for
    /// both has to add them: .2 and .1 make .3.
    /// </summary>
    public static float MegaBonusPopSettleDuration => Vfx.megaBonusPopSettleDuration;
    public static float MegaBonusAbsorbDuration => Vfx.megaBonusAbsorbDuration;
    public static Ease MegaBonusAbsorbEase => Vfx.megaBonusAbsorbEase;
    public static float MegaBonusAbsorbEndScale => Vfx.megaBonusAbsorbEndScale;
    public static float MegaBonusButtonPunchStrength => Vfx.megaBonusButtonPunchStrength;
    public static float MegaBonusButtonPunchDuration => Vfx.megaBonusButtonPunchDuration;
    public static float GaugeReturnStartScale => Vfx.gaugeReturnStartScale;
    public static float GaugeReturnOvershoot => Vfx.gaugeReturnOvershoot;
    /// <summary>
    /// Shrink, pop and settle are three durations of their own, so lengthening one lengthens their
    /// sum; nothing here scales the others to make up for it.
    /// </summary>
    public static float GaugeReturnShrinkDuration => Vfx.gaugeReturnShrinkDuration;
    public static float GaugeReturnPopDuration => Vfx.gaugeReturnPopDuration;
    public static float GaugeReturnSettleDuration => Vfx.gaugeReturnSettleDuration;

    // Progress and its rewards
    public static float StepFillDuration => Vfx.stepFillDuration;
    public static float ProgressGlowPeak => Vfx.progressGlowPeak;
    public static Tint ProgressGlowColor => Vfx.progressGlowColor;
    /// <summary>
    /// Up, hold and down are separate, so the hold can be changed without altering either slope.
    /// </summary>
    public static float ProgressGlowUp => Vfx.progressGlowUp;
    public static float ProgressGlowHold => Vfx.progressGlowHold;
    public static float ProgressGlowDown => Vfx.progressGlowDown;
    public static float StepRewardFloatDuration => Vfx.stepRewardFloatDuration;
    public static float StepRewardFloatHeight => Vfx.stepRewardFloatHeight;
    public static float StepRewardFlyRiseDuration => Vfx.stepRewardFlyRiseDuration;
    public static float StepRewardFlyHoldDuration => Vfx.stepRewardFlyHoldDuration;
    public static float StepRewardFlyDuration => Vfx.stepRewardFlyDuration;
    /// <summary>
    /// Offset and size delta are both Vector2, so swapping them compiles without complaint.
    /// </summary>
    public static Vector2 SlotStageRewardBarOffset => Vfx.slotStageRewardBarOffset;
    public static Vector2 SlotStageRewardBarSizeDelta => Vfx.slotStageRewardBarSizeDelta;

    // A guardian changes
    public static float StageUpOvershootScale => Vfx.stageUpOvershootScale;
    public static float StageUpRestoreDuration => Vfx.stageUpRestoreDuration;
    public static Ease StageUpRestoreEase => Vfx.stageUpRestoreEase;
    public static float StageUpReboundScale => Vfx.stageUpReboundScale;
    public static float StageUpReboundDuration => Vfx.stageUpReboundDuration;
    public static float StageUpSettleDuration => Vfx.stageUpSettleDuration;
    public static Ease StageUpSettleEase => Vfx.stageUpSettleEase;
    public static float StageUpWhiteInDuration => Vfx.stageUpWhiteInDuration;
    public static float StageUpWhiteOutDuration => Vfx.stageUpWhiteOutDuration;
    /// <summary>
    /// The end of the cover and the start and end of the reveal are three independent values.
    /// Nothing here puts them in order, so when one is moved, compare it with the other two.
    /// </summary>
    public static float StageUpRuneCoverEnd => Vfx.stageUpRuneCoverEnd;
    public static float StageUpRuneRevealStart => Vfx.stageUpRuneRevealStart;
    public static float StageUpRuneRevealEnd => Vfx.stageUpRuneRevealEnd;
    public static float RuneSparkleAreaWidthRatio => Vfx.runeSparkleAreaWidthRatio;

    // A rune goes to the chest
    public static float CompleteZoomOffsetY => Vfx.completeZoomOffsetY;
    public static float CompleteRestDelay => Vfx.completeRestDelay;
    public static float RuneThrowDuration => Vfx.runeThrowDuration;
    public static Ease RuneDashEase => Vfx.runeDashEase;
    /// <summary>
    /// Two overshoots belong to the rune: this one reads runeDashOvershoot, while
    /// RuneSpawnOvershoot reads its own value.
    /// </summary>
    public static float RuneDashOvershoot => Vfx.runeDashOvershoot;
    public static Ease RuneDashShrinkEase => Vfx.runeDashShrinkEase;
    public static float RuneDashShrinkRatio => Vfx.runeDashShrinkRatio;
    public static float RuneSpawnSizeRatio => Vfx.runeSpawnSizeRatio;
    public static float RuneLandHoldBeforeResonanceRatio => Vfx.runeLandHoldBeforeResonanceRatio;
    public static float RuneSpawnOvershoot => Vfx.runeSpawnOvershoot;
    public static float RuneSpawnPopDuration => Vfx.runeSpawnPopDuration;
    public static float RuneSpawnSettleDuration => Vfx.runeSpawnSettleDuration;
    public static float RuneSpawnHoldDuration => Vfx.runeSpawnHoldDuration;
    public static float RuneGlowInterval => Vfx.runeGlowInterval;
    public static float RuneResonanceDuration => Vfx.runeResonanceDuration;

    // The grand prize
    public static float GrandFrameCenterScale => Vfx.grandFrameCenterScale;
    public static float GrandFrameCenterDuration => Vfx.grandFrameCenterDuration;
    /// <summary>
    /// The names in this group end in Seconds, Duration, Delay or Timeout, yet all of them are
    /// plain floats passed on without conversion.
    /// </summary>
    public static float GrandChestOpenStartSeconds => Vfx.grandChestOpenStartSeconds;
    public static float GrandFrameAutoClaimDelay => Vfx.grandFrameAutoClaimDelay;
    public static float GrandChestAnimatorWaitTimeout => Vfx.grandChestAnimatorWaitTimeout;
    public static float GrandChestLightSeconds => Vfx.grandChestLightSeconds;
    public static float GrandCurtainSeconds => Vfx.grandCurtainSeconds;
    public static float GrandChestMoveStartSeconds => Vfx.grandChestMoveStartSeconds;
    public static float GrandChestCenterArriveRatio => Vfx.grandChestCenterArriveRatio;
    public static Vector2 GrandChestCenterPosition => Vfx.grandChestCenterPosition;

    // Pictures and templates
    public static Sprite? GrandChestCapOpen => SpriteOrNone(Vfx.grandChestCapOpen);
    /// <summary>
    /// Null when the tuning names no picture, so the reader must cope with a missing sprite. The
    /// name is looked up again at each read; a loop does better to keep the result.
    /// </summary>
    public static Sprite? GrandChestCapClose => SpriteOrNone(Vfx.grandChestCapClose);
    public static Sprite? GrandChestBody => SpriteOrNone(Vfx.grandChestBody);
    /// <summary>
    /// Does for a template what SpriteOrNone does for a sprite: without a name, Templates.Get isn't
    /// called and the result is null.
    /// </summary>
    public static Template? GrandChestLightTemplate => Vfx.grandChestLightTemplate is { } name ? Templates.Get(name) : null;
    /// <summary>
    /// The step chest has three names of its own and doesn't fall back on the grand chest's
    /// pictures when one is null.
    /// </summary>
    public static Sprite? StepChestCapOpen => SpriteOrNone(Vfx.stepChestCapOpen);
    public static Sprite? StepChestCapClose => SpriteOrNone(Vfx.stepChestCapClose);
    public static Sprite? StepChestBody => SpriteOrNone(Vfx.stepChestBody);

    // Reward popups
    public static float ChestHandoffDuration => Vfx.chestHandoffDuration;
    public static Ease RewardPopEase => Vfx.rewardPopEase;
    public static float SlotRewardChestFlyDelay => Vfx.slotRewardChestFlyDelay;
    public static float SlotRewardTitlePopOvershoot => Vfx.slotRewardTitlePopOvershoot;
    public static float SlotRewardTitlePopDuration => Vfx.slotRewardTitlePopDuration;
    public static float SlotRewardTitlePopSettleDuration => Vfx.slotRewardTitlePopSettleDuration;
    /// <summary>
    /// Separate from GrandFrameCenterScale, so resizing the frame in one place leaves the other as
    /// it is.
    /// </summary>
    public static float UnclaimedFrameCenterScale => Vfx.unclaimedFrameCenterScale;

    // The banner
    public static float BannerIdleShowDuration => Vfx.bannerIdleShowDuration;
    public static Ease BannerIdleShowEase => Vfx.bannerIdleShowEase;
    public static float BannerIdleHoldDuration => Vfx.bannerIdleHoldDuration;
    public static float BannerIdleHideDuration => Vfx.bannerIdleHideDuration;
    public static Ease BannerIdleHideEase => Vfx.bannerIdleHideEase;
    /// <summary>
    /// The only switch among these values; the rest are numbers, eases, colours, layouts or assets.
    /// </summary>
    public static bool MatchGuideAfterCharacterGrows => Vfx.matchGuideAfterCharacterGrows;
    public static float MatchGuideCharacterGap => Vfx.matchGuideCharacterGap;

    // What a slot points out
    public static float SlotChangedArrowBounceY => Vfx.slotChangedArrowBounceY;
    public static float SlotChangedArrowBounceDuration => Vfx.slotChangedArrowBounceDuration;
    public static Ease SlotChangedArrowBounceEase => Vfx.slotChangedArrowBounceEase;
    public static float SlotClaimPulseScale => Vfx.slotClaimPulseScale;
    public static float SlotClaimPulseDuration => Vfx.slotClaimPulseDuration;
    /// <summary>
    /// Floored here, so a reader can wait for it without a check of its own: -0.5 becomes 0, while
    /// 0.5 stays.
    /// </summary>
    public static float SlotClaimPulseStartDelay => Math.Max(0, Vfx.slotClaimPulseStartDelay);
    /// <summary>
    /// A negative count becomes 0, so a loop that counts up to it runs no rounds.
    /// </summary>
    public static int SlotClaimPulseCount => Math.Max(0, Vfx.slotClaimPulseCount);
    public static float SlotClaimPulseRestSeconds => Math.Max(0, Vfx.slotClaimPulseRestSeconds);

    // The tutorial
    public static float GuideArrowDistance => Vfx.tutorialGuideArrowDistance;
    public static float GuideArrowBounceDistance => Vfx.tutorialGuideArrowBounceDistance;
    public static float GuideArrowBounceDuration => Vfx.tutorialGuideArrowBounceDuration;
    public static float TutorialAutoStepDelay => Vfx.tutorialAutoStepDelay;
    public static float TutorialDimFadeDuration => Vfx.tutorialDimFadeDuration;
    public static float TutorialDimTargetAlpha => Vfx.tutorialDimTargetAlpha;
    /// <summary>
    /// An int, unlike the floats around it, and handed on as it is.
    /// </summary>
    public static int TutorialElevatedSortingOrder => Vfx.tutorialElevatedSortingOrder;

    // Speech bubbles
    public static float BubbleHideDelay => Vfx.bubbleHideDelay;
    public static float BubbleSideThreshold => Vfx.bubbleSideThreshold;
    public static float BubbleVerticalThreshold => Vfx.bubbleVerticalThreshold;
    public static BubblePlacement TopRewardBubble => Vfx.topRewardBubble;
    public static BubblePlacement SeasonFrameBubble => Vfx.seasonFrameBubble;
    /// <summary>
    /// Width and font size stand beside SeasonFrameBubble as values of their own, so replacing that
    /// placement doesn't change them.
    /// </summary>
    public static float SeasonFrameBubbleMaxWidth => Vfx.seasonFrameBubbleMaxWidth;
    public static float SeasonFrameBubbleFontSizeMax => Vfx.seasonFrameBubbleFontSizeMax;
    public static BubblePlacement SeasonFinishedTimerBubble => Vfx.seasonFinishedTimerBubble;
    public static BubblePlacement ChestBubble => Vfx.chestBubble;
    public static BubblePlacement SlotProgressBubble => Vfx.slotProgressBubble;
    public static BubblePlacement StepRewardBubble => Vfx.stepRewardBubble;
    public static BubblePlacement ChestStepBubble => Vfx.chestStepBubble;
    /// <summary>
    /// A TextRewardBubbleLayout and not a BubblePlacement: the chest step's bubble takes two
    /// values, this one and ChestStepBubble.
    /// </summary>
    public static TextRewardBubbleLayout ChestStepBubbleLayout => Vfx.chestStepBubbleLayout;
    public static BubblePlacement TokenCountBubble => Vfx.tokenCountBubble;
    public static BubblePlacement MultiplierBubble => Vfx.multiplierBubble;

    /// <summary>How full a gem is shown: any progress at all can be seen.</summary>
    public static float GetRuneFill(float ratio) => ratio <= 0 ? 0 : float.Lerp(Vfx.runeFillMinRatio, 1, Math.Min(ratio, 1));

    /// <summary>
    /// A missing list and an index outside it, negative ones included, both end in null instead of
    /// an exception.
    /// </summary>
    public static Sprite? GetSlotRuneSprite(int slotIndex) => SpriteOrNone(Vfx.slotRuneSprites?.ElementAtOrDefault(slotIndex));

    /// <summary>
    /// Steps 3, 5 and 8, like numbers outside 1 to 10, have no box and get the default layout. A
    /// step that is given a box needs a case here as well as a value in the tuning.
    /// </summary>
    public static TutorialBoxLayout GetTutorialBox(int step) => step switch
    {
        1 => Vfx.tutorialBoxStep1,
        2 => Vfx.tutorialBoxStep2,
        4 => Vfx.tutorialBoxStep4,
        6 => Vfx.tutorialBoxStep6,
        7 => Vfx.tutorialBoxStep7,
        9 => Vfx.tutorialBoxStep9,
        10 => Vfx.tutorialBoxStep10,
        _ => default,
    };

    /// <summary>
    /// Null means that no picture was chosen, and is answered without asking Sprites. Any other
    /// name goes to Sprites.Get, whose answer is returned as it comes.
    /// </summary>
    static Sprite? SpriteOrNone(string? name) => name is null ? null : Sprites.Get(name);
}
