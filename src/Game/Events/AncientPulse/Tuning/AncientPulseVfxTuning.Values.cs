/*
 * Holds the starting numbers, easings and layouts of the event's screens as plain fields. Load
 * fills such an object from the table, while Defaults creates one with new() and so keeps the
 * initial values below. The object is then shared through Instance, so writing to a field changes
 * it for all its readers. Equal numbers in different groups are separate fields and do not follow
 * one another. Names ending in Ratio carry shares, not seconds.
 */
using static Orbolo.AncientPulse.Define.ResultZone;

namespace Orbolo.AncientPulse;

// The values and their defaults. Times are seconds, distances units of the layout.
public sealed partial class AncientPulseVfxTuning
{
    // Between the two views
    public float zoomInDuration = .4f;
    public float zoomOutDuration = .5f;
    public float zoomInScale = 1.6f;
    public float zoomOutScale = 1;
    public Ease transitionEase = Ease.OutCubic;
    public Ease transitionOutEase = Ease.InCubic;
    /// <summary>
    /// A share, so the time moves with the duration it is applied to: half of a zoomInDuration of
    /// .4 is .2 seconds.
    /// </summary>
    public float zoomInUiExitDurationRatio = .5f;
    public float bgmFadeOutDuration = .5f;
    public float bgmFadeInDuration = .5f;

    // Partners come
    public float summonScaleDuration = .35f;
    public Ease summonScaleEase = Ease.OutBack;
    public float othersJoinOffsetX = 60;
    public float othersJoinDuration = .35f;
    public Ease othersJoinEase = Ease.OutBack;
    /// <summary>
    /// 1.70158 is the customary strength of a back ease and carries the motion about 10 percent
    /// past its end before it returns. A larger number swings further.
    /// </summary>
    public float othersJoinOvershoot = 1.70158f;
    public float inviteRejectScaleDuration = .18f;
    public float inviteRejectCollapseDelay = .1f;
    public float inviteRejectCollapseDuration = .2f;
    public Ease inviteRejectEase = Ease.InBack;
    public float inviteTutorialArrowDistance = 100;
    public Vector2 inviteTutorialArrowOffset = new(25, -50);

    // The gauge; angles are degrees
    public float gaugeArcRadius = 344;
    /// <summary>
    /// Half of the arc: from -32 to 32 it spans 64 degrees. The outer entries of gaugeSegmentBounds
    /// must lie within it, or the end segments have no room.
    /// </summary>
    public float gaugeHalfAngle = 32;
    public float gaugeCycleDuration = 1.2f;
    /// <summary>
    /// Only the inner borders, in rising order, so four borders cut five segments. The middle one
    /// covers 11 degrees, from -5.5 to 5.5, its neighbours 13.2 each, and the outer ones 13.3 each
    /// up to gaugeHalfAngle.
    /// </summary>
    public float[]? gaugeSegmentBounds = [-18.7f, -5.5f, 5.5f, 18.7f];
    /// <summary>
    /// One score for each segment, from the lowest angle to the highest, hence one entry more than
    /// there are borders; Load warns when the counts disagree. Add or remove a border and its score
    /// together.
    /// </summary>
    public int[]? gaugeSegmentScores = [(int)X15, (int)X20, (int)X25, (int)X20, (int)X15];
    /// <summary>
    /// With the half angle below, the bonus covers -.9 to .8 degrees, well inside the middle
    /// segment. Moving the centre by more than about 4.6 degrees would push it across a border.
    /// </summary>
    public float gaugeBonusCenterAngle = -.05f;
    public float gaugeBonusHalfAngle = .85f;
    public float gaugeValueChangePunch = 1.25f;
    public float gaugeValueChangeDuration = .22f;
    public Ease gaugeValueChangeUpEase = Ease.OutQuad;
    public Ease gaugeValueChangeDownEase = Ease.InQuad;
    /// <summary>
    /// At .4 of gaugeValueChangeDuration the way up takes .088 seconds and leaves .132 for the way
    /// down.
    /// </summary>
    public float gaugeValueChangeUpRatio = .4f;

    // A shot
    public float shotSegmentBounceScale = 1.35f;
    public float shotSegmentBounceUp = .14f;
    public float shotSegmentBounceSettleScale = 1.2f;
    public float shotSegmentBounceSettle = .1f;
    public float shotSegmentBounceHold = .225f;
    public float shotSegmentBouncePopRatio = .06f;
    public float shotSegmentBouncePop = .08f;
    public float shotSegmentBounceFireScale = 1.1f;
    public float shotSegmentBounceFire = .08f;
    public float shotSegmentBounceDown = .12f;
    public float shotEnergyFlyDuration = .3f;
    /// <summary>
    /// Pop, hold, pull and dash add up to .18 + .25 + .14 + .3 = .87 seconds when played in a row.
    /// </summary>
    public float shotGainedTextPopDuration = .18f;
    public float shotGainedTextHoldDuration = .25f;
    public float shotGainedTextPullBack = .1f;
    public float shotGainedTextPullDuration = .14f;
    public float shotGainedTextDashDuration = .3f;
    public Ease shotGainedTextDashEase = Ease.InBack;
    /// <summary>
    /// Taken over the dash of .3 seconds, this starts the fade after .18 and leaves .12 for it.
    /// </summary>
    public float shotGainedTextFadeStartRatio = .6f;
    public Ease shotGainedTextFadeEase = Ease.InQuad;
    public float contributionCountUpDuration = .4f;
    public Ease contributionCountUpEase = Ease.OutQuad;
    public Ease shotEnergyFlyEase = Ease.InQuad;
    public Ease shotSegmentBounceEase = Ease.OutQuad;
    public Ease shotSegmentBounceReturnEase = Ease.InQuad;
    public Ease shotGainedTextPopEase = Ease.OutBack;
    public Ease shotGainedTextPullEase = Ease.OutQuad;

    // The bonus round
    public float megaBonusHoldDuration = .5f;
    /// <summary>
    /// Above 1, so the pop passes full size and needs the settle time to come back: .18 + .1 = .28
    /// seconds together.
    /// </summary>
    public float megaBonusPopOvershoot = 1.2f;
    public float megaBonusPopDuration = .18f;
    public float megaBonusPopSettleDuration = .1f;
    public float megaBonusAbsorbDuration = .7f;
    public Ease megaBonusAbsorbEase = Ease.InBack;
    public float megaBonusAbsorbEndScale = .5f;
    /// <summary>
    /// The minus sign makes the punch press the button smaller instead of larger.
    /// </summary>
    public float megaBonusButtonPunchStrength = -.1f;
    public float megaBonusButtonPunchDuration = .3f;
    public float gaugeReturnStartScale = .82f;
    public float gaugeReturnOvershoot = 1.06f;
    /// <summary>
    /// Shrink, pop and settle add up to .12 + .16 + .1 = .38 seconds, through the scales .82 and
    /// 1.06.
    /// </summary>
    public float gaugeReturnShrinkDuration = .12f;
    public float gaugeReturnPopDuration = .16f;
    public float gaugeReturnSettleDuration = .1f;

    // Progress and its rewards
    public float stepFillDuration = .5f;
    public float progressGlowPeak = .5f;
    public Tint progressGlowColor = new(1, 1, .4f, 1);
    /// <summary>
    /// Up, hold and down add up to .85 seconds, which is .35 longer than stepFillDuration. Lengthen
    /// the fill and the glow needs a longer hold to outlast it.
    /// </summary>
    public float progressGlowUp = .1f;
    public float progressGlowHold = .45f;
    public float progressGlowDown = .3f;
    public float runeFillMinRatio = .2f;
    public float stepRewardFloatDuration = 2.5f;
    public float stepRewardFloatHeight = 50;
    /// <summary>
    /// Rise, hold and flight add up to .3 + .1 + .65 = 1.05 seconds.
    /// </summary>
    public float stepRewardFlyRiseDuration = .3f;
    public float stepRewardFlyHoldDuration = .1f;
    public float stepRewardFlyDuration = .65f;
    public Vector2 slotStageRewardBarOffset = new(5, 0);
    public Vector2 slotStageRewardBarSizeDelta = new(10, 0);

    // A guardian changes
    public float stageUpShrinkScale = .65f;
    /// <summary>
    /// Shrink, restore, rebound and settle add up to .55 + .14 + .12 + .1 = .91 seconds. The white
    /// needs .35 + .6 = .95, so a change to one set calls for a look at the other.
    /// </summary>
    public float stageUpShrinkDuration = .55f;
    public Ease stageUpShrinkEase = Ease.InQuad;
    public float stageUpOvershootScale = 1.2f;
    public float stageUpRestoreDuration = .14f;
    public Ease stageUpRestoreEase = Ease.OutQuad;
    public float stageUpReboundScale = .92f;
    public float stageUpReboundDuration = .12f;
    public float stageUpSettleDuration = .1f;
    public Ease stageUpSettleEase = Ease.OutBack;
    public float stageUpWhiteInDuration = .35f;
    public float stageUpWhiteOutDuration = .6f;
    public float stageUpRuneCoverEnd = .4f;
    public float stageUpRuneRevealStart = 1;
    public float stageUpRuneRevealEnd = .5f;
    public float runeSparkleAreaWidthRatio = .62f;

    // A rune goes to the chest
    public float completeZoomScaleFactor = 1.18f;
    public float completeZoomOffsetY = -150;
    public float completeRestDelay = .7f;
    public float runeThrowDuration = .6f;
    public Ease runeDashEase = Ease.InBack;
    public float runeDashOvershoot = 1.70158f;
    public Ease runeDashShrinkEase = Ease.Linear;
    /// <summary>
    /// Over a runeThrowDuration of .6 this share comes to .54 seconds.
    /// </summary>
    public float runeDashShrinkRatio = .9f;
    public float runeSpawnSizeRatio = 1.4f;
    public float runeLandHoldBeforeResonanceRatio = .4f;
    public float runeSpawnOvershoot = 1.2f;
    /// <summary>
    /// Pop, settle and hold add up to .18 + .1 + .25 = .53 seconds.
    /// </summary>
    public float runeSpawnPopDuration = .18f;
    public float runeSpawnSettleDuration = .1f;
    public float runeSpawnHoldDuration = .25f;
    public float runeGlowInterval = .2f;
    public float runeResonanceDuration = .8f;

    // The grand prize; times of the chest count from the start of its clip
    public float grandFrameCenterScale = 2.2f;
    public float grandFrameCenterDuration = .45f;
    public float grandChestOpenStartSeconds = 0;
    public float grandFrameAutoClaimDelay = .5f;
    public float grandChestAnimatorWaitTimeout = 3;
    /// <summary>
    /// Negative, so this moment lies .13 seconds before the start of the clip.
    /// </summary>
    public float grandChestLightSeconds = -.13f;
    public float grandCurtainSeconds = .667f;
    /// <summary>
    /// Lies .033 seconds after grandCurtainSeconds; moving only one of the two can reverse their
    /// order.
    /// </summary>
    public float grandChestMoveStartSeconds = .7f;
    public float grandChestCenterArriveRatio = .35f;
    public Vector2 grandChestCenterPosition = new(0, 0);

    // Pictures and templates, by name
    public string? grandChestCapOpen;
    /// <summary>
    /// The single names have no default and stay null unless the table sets them. The rune list
    /// starts empty instead, but a table can make it null too, so readers must allow for both.
    /// </summary>
    public string? grandChestCapClose;
    public string? grandChestBody;
    public string? grandChestLightTemplate;
    public string? stepChestCapOpen;
    public string? stepChestCapClose;
    public string? stepChestBody;
    public string[]? slotRuneSprites = [];

    // Reward popups
    public float chestHandoffDuration = .45f;
    public Ease rewardPopEase = Ease.OutBack;
    public float slotRewardChestFlyDelay = .05f;
    public float slotRewardTitlePopOvershoot = 1.2f;
    public float slotRewardTitlePopDuration = .18f;
    public float slotRewardTitlePopSettleDuration = .1f;
    public float unclaimedFrameCenterScale = 2.2f;

    // The banner
    public float bannerIdleShowDuration = .35f;
    public Ease bannerIdleShowEase = Ease.OutBack;
    /// <summary>
    /// Show, hold and hide add up to .35 + 2 + .25 = 2.6 seconds.
    /// </summary>
    public float bannerIdleHoldDuration = 2;
    public float bannerIdleHideDuration = .25f;
    public Ease bannerIdleHideEase = Ease.InBack;
    public bool matchGuideAfterCharacterGrows = true;
    public float matchGuideCharacterGap = .25f;

    // What a slot points out
    public float slotChangedArrowBounceY = 12;
    public float slotChangedArrowBounceDuration = .45f;
    public Ease slotChangedArrowBounceEase = Ease.InOutSine;
    public float slotClaimPulseScale = 1.15f;
    public float slotClaimPulseDuration = .25f;
    public float slotClaimPulseStartDelay = .2f;
    public int slotClaimPulseCount = 2;
    public float slotClaimPulseRestSeconds = 2;

    // The tutorial
    public float tutorialGuideArrowDistance = 100;
    public float tutorialGuideArrowBounceDistance = 18;
    public float tutorialGuideArrowBounceDuration = .5f;
    public float tutorialAutoStepDelay = .5f;
    public float tutorialDimFadeDuration = .3f;
    public float tutorialDimTargetAlpha = .8f;
    public int tutorialElevatedSortingOrder = 30000;
    /// <summary>
    /// The arguments are width, height, x and y. Both sizes must be above 0 for HasSize to be true;
    /// x and y may be negative.
    /// </summary>
    public TutorialBoxLayout tutorialBoxStep1 = new(419.5f, 150.2f, 0, 150);
    public TutorialBoxLayout tutorialBoxStep2 = new(419.5f, 150.2f, 0, -400);
    public TutorialBoxLayout tutorialBoxStep4 = new(419.5f, 150.2f, 0, 150);
    public TutorialBoxLayout tutorialBoxStep6 = new(419.5f, 150.2f, 0, 30);
    public TutorialBoxLayout tutorialBoxStep7 = new(419.5f, 150.2f, 0, 30);
    public TutorialBoxLayout tutorialBoxStep9 = new(419.5f, 150.2f, 0, -200);
    public TutorialBoxLayout tutorialBoxStep10 = new(419.5f, 150.2f, 0, 30);

    // Speech bubbles
    public float bubbleHideDelay = 2;
    /// <summary>
    /// The float operand matters: 1 / 3 between integers would be 0.
    /// </summary>
    public float bubbleSideThreshold = 1f / 3;
    public float bubbleVerticalThreshold = .5f;
    /// <summary>
    /// A placement is an offset from the target followed by a scale. SafeScale replaces scales up
    /// to .01 by 1, so a bubble cannot be hidden by giving it scale 0.
    /// </summary>
    public BubblePlacement topRewardBubble = new(new(0, -100), 1);
    public BubblePlacement seasonFrameBubble = new(new(0, -25), 1);
    /// <summary>
    /// Zero here and for the font size below equals what ShowText takes when its caller names no
    /// limit.
    /// </summary>
    public float seasonFrameBubbleMaxWidth = 0;
    public float seasonFrameBubbleFontSizeMax = 0;
    public BubblePlacement seasonFinishedTimerBubble = new(new(92, 24), 1.2f);
    public BubblePlacement chestBubble = new(new(0, 0), 1);
    public BubblePlacement slotProgressBubble = new(new(0, 20), .7f);
    public BubblePlacement stepRewardBubble = new(new(0, -25), 1);
    public BubblePlacement chestStepBubble = new(new(0, -100), 1);
    /// <summary>
    /// The order is message width, minimum width and reward scale. ShowTextWithRewards applies a
    /// message width only above 0, but hands over the other two as they are.
    /// </summary>
    public TextRewardBubbleLayout chestStepBubbleLayout = new(350, 0, 1);
    public BubblePlacement tokenCountBubble = new(new(0, 50), 1);
    public BubblePlacement multiplierBubble = new(new(0, 50), 1);
}
