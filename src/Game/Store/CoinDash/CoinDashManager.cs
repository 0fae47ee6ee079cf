namespace Orbolo;

/// <summary>
/// The Coin Fountain: on some days of each week every cleared level counts towards a ladder of coins, which can be claimed once
/// the cycle's product is bought. Who buys it gets a longer ladder next time. All of it lives in the preferences.
/// </summary>
public static partial class CoinDashManager
{
    public const string RootBadgePath = "EventTab/CoinDash", RewardBadgePath = "EventTab/CoinDash/Reward";

    /// <summary>The popup opens by itself after the first step, and after every so many.</summary>
    public const int TriggerStepInterval = 5;

    const string KEY_SEASON = "COINDASH_SEASON";
    const string KEY_MAX_TIER_PURCHASED = "COINDASH_MAX_TIER";
    const string KEY_CLEARED = "COINDASH_CLEARED";
    const string KEY_CLAIMED = "COINDASH_CLAIMED";
    const string KEY_PURCHASED = "COINDASH_PURCHASED";
    const string KEY_PURCHASED_SEASON = "COINDASH_PURCHASED_SEASON";
    const string KEY_POPUP_SHOWN = "COINDASH_POPUP_SHOWN";
    const string KEY_PENDING_RESET = "COINDASH_PENDING_RESET";
    const string KEY_TIER_EPOCH = "COINDASH_TIER_EPOCH";
    const string KEY_LAST_SEASON_TIER = "COINDASH_LAST_SEASON_TIER";
    const string KEY_EVENTINFO_SEASON = "COINDASH_EVENTINFO_SEASON";
    const string KEY_EVENTINFO_ROUND_VERSION = "COINDASH_EVENTINFO_ROUND_VERSION";
    const string KEY_KEPT_UNCLAIMED = "COINDASH_KEPT_UNCLAIMED";

    /// <summary>Claims are the bits of one positive number.</summary>
    const int LastTrackedStep = 30;

    /// <summary>A step that was just reached and asks the lobby for the popup; -1 for none.</summary>
    public static int PendingAchievedStep { get; set; } = -1;

    /// <summary>Wins that the banner hasn't shown yet.</summary>
    public static int AddedClearCount { get; set; }

    public static bool SkipIntroPopupOnce { get; set; }

    /// <summary>A cycle has ended with coins that weren't claimed. It is held until it is settled, and no other runs meanwhile.</summary>
    public static bool HasPendingReset => PlayerPrefsHelper.GetBool(KEY_PENDING_RESET);

    public static int ClearedCount => HasPendingReset ? 0 : StoredCleared;

    public static bool HasPurchased => !HasPendingReset && StoredPurchased;

    /// <summary>The highest tier that was bought in a cycle that has ended.</summary>
    public static int MaxTierPurchased
    {
        get => Preferences.GetInt(KEY_MAX_TIER_PURCHASED);
        set
        {
            Preferences.SetInt(KEY_MAX_TIER_PURCHASED, value);
            Preferences.Save();
        }
    }

    // These three belong to the running cycle, or to the held one.
    static int StoredCleared => Preferences.GetInt(KEY_CLEARED);
    static int StoredClaims => Preferences.GetInt(KEY_CLAIMED);
    static bool StoredPurchased => Preferences.GetInt(KEY_PURCHASED) == 1;

    public static int GetCurrentTier() => Math.Min(MaxTierPurchased + 1, CoinDashData.Tiers.Length);

    public static CoinDashTierConfig? GetTierConfig(int tier) => CoinDashData.Tiers.ElementAtOrDefault(tier - 1);

    /// <returns>Null outside the active period.</returns>
    public static CoinDashTierConfig? GetCurrentTierConfig() =>
        CoinDashData.IsActivePeriod(DateTimeWrapper.Now) ? GetTierConfig(GetCurrentTier()) : null;

    public static bool IsAvailable() =>
        CoinDashData.StateAllowsActive
        && !Controllers.IsRestricted(Restrictions.DynamicMerchandising)
        && !HasPendingReset
        && !IsClockBehind
        && PlayerInfo.HighestClearedLevelNumber >= CoinDashData.UnlockLevel
        && GetCurrentTierConfig() is not null;

    /// <summary>The number of the step that is being worked on, from 1.</summary>
    public static int CalcProgressStep(CoinDashTierConfig? config, int clearedCount) => 1 + Achieved(config, clearedCount).Count();

    [FailureValue(0)]
    public static int GetProgressStep() => CalcProgressStep(GetCurrentTierConfig(), ClearedCount);

    public static bool IsStepAchieved(int stepIndex) => Achieved(GetCurrentTierConfig(), ClearedCount).Contains(stepIndex);

    public static bool IsStepClaimed(int stepIndex) => !HasPendingReset && IsLastSeasonStepClaimed(stepIndex);

    /// <summary>A step is reached and not claimed, whether the product is bought or not.</summary>
    public static bool HasAnyAchievedStep() => Achieved(GetCurrentTierConfig(), ClearedCount).Any(static index => !IsStepClaimed(index));

    public static bool HasClaimableStep() => HasPurchased && HasAnyAchievedStep();

    public static bool IsAllStepsClaimed() =>
        HasPurchased && GetCurrentTierConfig() is { } config && Enumerable.Range(0, config.steps.Length).All(IsStepClaimed);

    /// <summary>The coins of all tiers that were bought, and of the steps reached in this one.</summary>
    [FailureValue(0)]
    public static int GetCumulativeEarnableCoins() => GetCurrentTierConfig() is { } config
        ? CoinDashData.Tiers.Take(MaxTierPurchased).Sum(static tier => tier.TotalCoins) + CoinsOf(config, Achieved(config, ClearedCount))
        : 0;

    /// <returns>The step that this win has reached, or -1.</returns>
    public static int OnLevelCleared()
    {
        if (!IsAvailable() || !LocalTimerManager.IsRunning(TimerKeys.CoinDash) || GetCurrentTierConfig() is not { } config)
            return -1;

        var cleared = ClearedCount + 1;
        Preferences.SetInt(KEY_CLEARED, cleared);
        Preferences.Save();
        AddedClearCount++;
        Upload();

        var index = Array.FindIndex(config.steps, step => step.requiredWins == cleared);
        if (index < 0)
            return -1;
        LogQuestComplete(config.tier, index + 2);
        if (IsTriggerStep(index))
            PendingAchievedStep = index;
        return index;
    }

    public static ZelqResult ClaimStep(int stepIndex) =>
        HasPurchased ? Claim(GetCurrentTierConfig(), stepIndex, RunningCycle) : ZelqResult.Failure;

    public static ZelqResult OnPurchaseSuccess()
    {
        if (HasPendingReset || GetCurrentTierConfig() is not { } config)
            return ZelqResult.Failure;
        MarkPurchased();
        Upload();
        LogPurchase(config.tier, GetProgressStep(), RunningCycle);
        return ZelqResult.Success;
    }

    public static bool ShouldForceShowPopup() => IsAvailable() && Preferences.GetInt(KEY_POPUP_SHOWN) == 0;

    public static ZelqResult MarkPopupShown()
    {
        Preferences.SetInt(KEY_POPUP_SHOWN, 1);
        Preferences.Save();
        return ZelqResult.Success;
    }

    public static void ClearPendingTrigger() => PendingAchievedStep = -1;

    public static bool HasPendingPopupTrigger() => PendingAchievedStep >= 0 || ShouldForceShowPopup();

    public static bool IsTriggerStep(int stepIndex) => stepIndex == 0 || (stepIndex + 1) % TriggerStepInterval == 0;

    public static void CheatReset()
    {
        ForgetAll();
        Preferences.SetInt(KEY_POPUP_SHOWN, 0);
        AddedClearCount = 0;
        LocalTimerManager.RemoveTimer(TimerKeys.CoinDash);
    }

    public static void CheatAddCleared(int count)
    {
        Preferences.SetInt(KEY_CLEARED, ClearedCount + count);
        Preferences.Save();
    }

    public static void CheatPurchase()
    {
        Preferences.SetInt(KEY_PURCHASED, 1);
        Preferences.Save();
    }

    /// <summary>The indices of the steps that so many wins reach.</summary>
    [NonTryCatchable]
    static IEnumerable<int> Achieved(CoinDashTierConfig? config, int cleared) =>
        Enumerable.Range(0, config?.steps?.Length ?? 0).Where(index => cleared >= config!.steps[index].requiredWins);

    [NonTryCatchable]
    static int CoinsOf(CoinDashTierConfig? config, IEnumerable<int> steps) => steps.Sum(index => config!.steps[index].coinReward);

    /// <summary>The mark and the coins are saved as one.</summary>
    [NonTryCatchable]
    static ZelqResult Claim(CoinDashTierConfig? config, int stepIndex, int cycleKind)
    {
        // A step whose claim can't be marked would pay again and again.
        if (stepIndex > LastTrackedStep || !Achieved(config, StoredCleared).Contains(stepIndex))
            return ZelqResult.Failure;
        if (IsLastSeasonStepClaimed(stepIndex))
            return ZelqResult.Success;

        var coins = config!.steps[stepIndex].coinReward;
        using (Preferences.Together())
        {
            Preferences.SetInt(KEY_CLAIMED, StoredClaims | 1 << stepIndex);
            Wallet.Gain(Common.ITEM_COIN, coins);
            Wallet.Save();
        }
        Upload();
        LogClaim(config.tier, stepIndex + 1, cycleKind, coins);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void MarkPurchased()
    {
        Preferences.SetInt(KEY_PURCHASED, 1);
        Preferences.SetText(KEY_PURCHASED_SEASON, CurrentSeasonNumber);
        Preferences.Save();
    }

    static void Upload() => SorvanicWrapper.UploadClientData(SorvanicWrapper.CoinDashKey);
}
