/*
 * Keeps the tuning numbers of the merge screens in one place, grouped by the screen they belong
 * to. Nearly everything is a constant read directly by name; nothing here runs an animation or
 * keeps track of one. The one piece of logic is the coin count for a used object, which reads a
 * table by tier and falls back on the amount.
 */
namespace Orbolo.Merge;

/// <summary>Times in seconds, scales and eases of the merge screens.</summary>
public static class MergeMotion
{
    public static class Main
    {
        public const float MaxBoardScale = 1.15f, BoardFitMargin = 16, HintIdleDelay = 3, ReturnDuration = .2f;
        public const float GenerateFlyDuration = .45f, SpawnFlyDuration = .5f, FlyStartScale = .5f;
        public const float FlyJumpHeight = 10, FlyJumpStartScale = 1, FlyJumpPeakScale = 1.1f;
        public const Ease FlyMoveEase = Ease.OutQuad, FlyScaleEase = Ease.OutBack;
        public const float BreakSoundStagger = .08f;
        public const float MergeAppearPeakScale = 1.2f, MergeAppearUpDuration = .18f, MergeAppearSettleDuration = .12f;
        public const float CollectionFlyDuration = .5f, CollectionEndScale = .4f;
        public const float CollectionCheckEffectScale = 1, GenerateCheckEffectScale = 1, MergeCheckEffectScale = 1, CrackEffectScale = 1;
        public const float QueueFlyDuration = .45f, QueueStagger = .06f, QueueEndScale = .5f;
        public const Ease CollectionEase = Ease.InQuad, QueueEase = Ease.InQuad, ConsumeCoinFlyEase = Ease.InQuad;
        public const float ArrivePunchScale = .15f, ArrivePunchDuration = .25f, TooltipDelay = .2f, TooltipDuration = 3;
        public const float ConsumeShrinkDuration = .2f, ConsumeFloatScale = 1.1f, ConsumeFloatDuration = 1, ConsumeFloatHeight = 60;
        public const float ConsumeCoinScale = .8f, ConsumeCoinAppearDuration = .25f, ConsumeCoinFlyDuration = .7f, ConsumeCoinStagger = .1f;
        public const float CoinBarSlideDuration = .3f, CoinBarCountDuration = .5f, BundleBannerSlideDuration = .4f;
        public const float BundleCenterScale = 1.5f, BundleCurtainFadeIn = .3f, BundleCurtainFadeOut = .7f, BundleAppearDuration = .3f;
        public const float BundleStay = .75f, BundleFlyDuration = .7f, BundleCountDuration = .5f, BundleParticleWait = 1;

        /// <summary>How many coins fly from a used object, by its tier.</summary>
        public static readonly int[] ConsumeCoinFlyCounts = [0, 0, 1, 3, 5, 5];

        /// <summary>
        /// The table wins where it holds a number above 0, and the amount is then ignored: tier 3
        /// gives 3 coins. Tiers 0 and 1 hold 0, and tiers outside the table read as 0 too; for
        /// these the amount decides, kept between 1 and 5. So tier 1 with an amount of 8 gives 5
        /// coins, and tier 7 with an amount of 0 still gives 1.
        /// </summary>
        public static int ConsumeCoinFlyCount(int tier, int amount) =>
            ConsumeCoinFlyCounts.ElementAtOrDefault(tier) is > 0 and var count ? count : Math.Clamp(amount, 1, 5);
    }

    public static class Pass
    {
        public const float GaugeFillDuration = .3f, PopDuration = .3f, ToastY = -87.5f;
    }

    public static class Collection
    {
        public const float ProgressDuration = .3f, CoinFlyScale = 1, CoinFlyDuration = .56f, CoinTapVolume = .5f, CoinBarShowSeconds = 3;
        public const Ease CoinFlyEase = Ease.InCubic;
        public const float FinalRewardDelay = .4f, FinalRewardPackHandoff = .55f, FinalRewardPopDuration = .3f;
        public const float FinalRewardCheckEffectScale = 1, FinalRewardFloatStartOffsetY = 40;
    }

    public static class NewItem
    {
        public const float ObjectAppearDuration = .35f, ContinueDelay = .6f, RewardDelay = .4f, RewardAppearDuration = .3f,
            ClaimDelay = .4f;
    }
}
