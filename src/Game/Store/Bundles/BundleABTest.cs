namespace Orbolo;

/// <summary>
/// A test of how bundles are offered. Players with the B set of levels find the hard level's bundle as an icon before the level
/// and after a loss; for all others every rule here says no.
/// </summary>
public static partial class BundleABTest
{
    public const string ReadyPopupWhere = "readypopup", RetryPopupWhere = "retrypopup";

    /// <summary>Where the bundle was last opened from its icon, and where it was last bought.</summary>
    static (int Level, int FailStreak) opened = (-1, -1), purchased = (-1, -1);

    public static bool IsB => DataSetHelper.IsBSet;

    public static bool ShowsContinueBannerWithAd => IsB;

    /// <summary>Levels lost in a row.</summary>
    public static int FailStreak => OfferService.Instance.PlayerProfile?.FailStreak ?? 0;

    /// <summary>The video comes only when the bundle opens by itself.</summary>
    public static bool HidesHardLevelAdOffer => IsB && Offer?.Template.Trigger is { } trigger
        && !IsForcedFailStreak(FailStreak, trigger.FailStreakInterval, trigger.TriggerOnZeroFail, trigger.TriggerOnFirstFail);

    static FinalOffer? Offer => OfferService.Instance.GetOfferByProductId(ModuleContextHelper.hardLevelBundleId);

    public static bool ShowsDontGiveUpBanner(bool lacksCoins, int continueCount) => IsB && (continueCount > 0 || lacksCoins);

    public static bool IsForcedFailStreak(int failStreak, int interval, bool triggerOnZeroFail, bool triggerOnFirstFail) =>
        TriggerCondition.FitsFailStreak(failStreak, interval, triggerOnZeroFail, triggerOnFirstFail);

    public static int NextForcedFailStreak(int failStreak, int interval, bool triggerOnFirstFail)
    {
        if (failStreak < 1 && triggerOnFirstFail)
            return 1;

        return interval < 1 ? int.MaxValue : interval * (failStreak / interval) + interval;
    }

    public static bool SkipsHardLevelBundleForce(int levelNumber) => IsB && SkipsHardLevelBundleForce(levelNumber, FailStreak);

    /// <summary>Who has just looked at the bundle isn't shown it again.</summary>
    public static bool SkipsHardLevelBundleForce(int levelNumber, int failStreak) =>
        levelNumber == opened.Level && (failStreak == opened.FailStreak || (failStreak, opened.FailStreak) == (1, 0));

    public static void MarkHardLevelBundleOpened(int levelNumber, int failStreak) => opened = (levelNumber, failStreak);

    public static void MarkHardLevelBundlePurchased(int levelNumber) => MarkHardLevelBundlePurchased(levelNumber, FailStreak);

    public static void MarkHardLevelBundlePurchased(int levelNumber, int failStreak) => purchased = (levelNumber, failStreak);

    /// <summary>After a purchase the icon stays away until the bundle would open by itself again.</summary>
    public static bool HidesHardLevelBundleIcon(int levelNumber, int failStreak, int failStreakInterval, bool triggerOnFirstFail) =>
        levelNumber == purchased.Level && failStreak < NextForcedFailStreak(purchased.FailStreak, failStreakInterval, triggerOnFirstFail);

    public static bool ShowsHardLevelBundleIcon(Data.Level? level) => OfferFor(level) is { } offer
        && (offer.Template.Trigger is not { } trigger
            || !HidesHardLevelBundleIcon(level!.levelNumber, FailStreak, trigger.FailStreakInterval, trigger.TriggerOnFirstFail));

    static FinalOffer? OfferFor(Data.Level? level) => IsB && level?.difficultyType > Common.DifficultyType.Normal ? Offer : null;
}

/// <summary>The bomb for a video that stands beside the hard level's bundle: one for each try at a new hard level.</summary>
public static class HardLevelBundleAdState
{
    const string LogWhere = "hardlevelbundle";

    static readonly IntPlayerPrefs claimed = new("HARD_LEVEL_BUNDLE_AD_CLAIMED");

    public static bool IsClaimed => claimed.Get(0) == 1;

    public static ZelqResult Claim() => claimed.Set(1);

    public static ZelqResult OnFirstShot(Common.DifficultyType difficulty, bool isUncleared) =>
        difficulty > Common.DifficultyType.Normal && isUncleared ? claimed.Set(0) : ZelqResult.Success;

    public static ZelqResult GiveRewards(IReadOnlyList<RewardInfo>? rewards)
    {
        if (rewards is not { Count: > 0 })
            return ZelqResult.Success;

        RewardManager.GiveRewards(TillowStatus.EARN_AD, LogWhere, LogWhere, [.. rewards]);
        var log = new TillowTransactionLogger();
        foreach (var reward in rewards)
        {
            var unitPrice = (float)OfferValue.ItemValue(reward.ItemId, 1);
            log.SendLog(TillowStatus.EARN_AD, LogWhere, reward.ItemId, reward.Count, unitPrice, totalCount: 0);
            if (Scene.IsInPlayScene)
                WinStreakLogger.RecordItemGain(reward.ItemId, reward.Count);
        }
        return ZelqResult.Success;
    }
}
