/*
 * Handles the cycle held by KEY_PENDING_RESET, whose wins, claims and purchase mark sit in the
 * same preferences as a running cycle's. While held it can still be bought and claimed step by
 * step. SettleLastSeason closes it: it moves the unclaimed coins of a bought cycle to
 * KEY_KEPT_UNCLAIMED, then clears the progress so that Initialize can go on with the next.
 * TryGrantKeptUnclaimedReward pays out the kept coins.
 */
namespace Orbolo;

// The cycle that has ended with coins that weren't claimed. If it was bought they are kept for the player; if not, they are lost.
public static partial class CoinDashManager
{
    public const string LogWhere = "coinDash", UnclaimedWalletWhere = "coinDashUnclaimedReward";

    /// <summary>The end of the held cycle; the zero date when there is none.</summary>
    public static DateTime PendingCycleEndUtc =>
        HasPendingReset && TryParseSeason(SavedEventInfoSeason ?? Preferences.GetText(KEY_PURCHASED_SEASON), out var start)
            ? DateTimeWrapper.ToUtc(start.AddDays(CoinDashLegacyDefaults.ActiveDays), latest: false)
            : default;

    /// <summary>
    /// Without a stored tier it is worked out from MaxTierPurchased, which EndCycle has already
    /// raised for a bought cycle. With 2 before the end, an unbought cycle gives 2 + 1 = 3, and a
    /// bought one has 3 stored and gives 3.
    /// </summary>
    public static CoinDashTierConfig? GetLastSeasonTierConfig() => GetTierConfig(
        Preferences.GetInt(KEY_LAST_SEASON_TIER) is >= 1 and var tier
            ? tier
            : CalculateLastSeasonTier(MaxTierPurchased, WasPurchasedLastSeason()));

    public static int GetLastSeasonClearedCount() => StoredCleared;

    public static bool IsLastSeasonStepAchieved(int stepIndex) => Achieved(GetLastSeasonTierConfig(), StoredCleared).Contains(stepIndex);

    /// <summary>
    /// Bit n stands for step n: claims of 5 mean steps 0 and 2. The range check is needed because
    /// C# wraps the shift count at 32, so step 32 would read bit 0.
    /// </summary>
    public static bool IsLastSeasonStepClaimed(int stepIndex) =>
        stepIndex is >= 0 and <= LastTrackedStep && (StoredClaims & 1 << stepIndex) != 0;

    public static bool WasPurchasedLastSeason() => HasPendingReset && StoredPurchased;

    public static bool HasUnclaimedRewardsFromLastSeason() => HasPendingReset && HasUnclaimedAchievedSteps(GetLastSeasonTierConfig());

    [FailureValue(0)]
    public static int GetLastSeasonProgressStep() => CalcProgressStep(GetLastSeasonTierConfig(), StoredCleared);

    /// <summary>Of all steps that were reached, claimed or not.</summary>
    [FailureValue(0)]
    public static int GetLastSeasonEarnableCoins() =>
        GetLastSeasonTierConfig() is { } config ? CoinsOf(config, Achieved(config, StoredCleared)) : 0;

    public static RewardInfo? GetUnclaimedReward() =>
        HasPendingReset && GetLastSeasonTierConfig() is { } config ? CoinsOrNone(CoinsOf(config, Unclaimed(config))) : null;

    public static RewardInfo? GetKeptUnclaimedReward() => CoinsOrNone(Preferences.GetInt(KEY_KEPT_UNCLAIMED));

    public static ZelqResult ClaimLastSeasonStep(int stepIndex) =>
        StoredPurchased ? Claim(GetLastSeasonTierConfig(), stepIndex, HeldCycle) : ZelqResult.Failure;

    public static ZelqResult OnLastSeasonPurchaseSuccess()
    {
        // Read before MarkPurchased: the mark makes CalculateLastSeasonTier drop its + 1, so with
        // a highest tier of 1 this would give tier 1 instead of 2.
        var config = GetLastSeasonTierConfig();
        MarkPurchased();
        if (config is not null)
        {
            // A cycle of older ladders doesn't lift the player on the new ones.
            if (Preferences.GetInt(KEY_LAST_SEASON_TIER) < 1 && MaxTierPurchased < config.tier)
                MaxTierPurchased = config.tier;
            LogPurchase(config.tier, GetLastSeasonProgressStep(), HeldCycle);
        }
        Upload();
        return ZelqResult.Success;
    }

    public static ZelqResult ClearLastSeasonData()
    {
        // Lifts the hold first; with unclaimed steps still held, Initialize would keep the cycle
        // and start no timer.
        BeginAnew();
        Preferences.Save();
        Initialize();
        return ZelqResult.Success;
    }

    /// <returns>Whether there was a cycle to settle.</returns>
    public static bool SettleLastSeason()
    {
        if (!HasPendingReset)
            return false;

        using (Preferences.Together())
        {
            if (WasPurchasedLastSeason() && GetUnclaimedReward() is { } reward)
            {
                // Logged before the claims are marked, since it sums what is still unclaimed.
                LogUnclaimedRewardClaim();
                Preferences.SetInt(KEY_KEPT_UNCLAIMED, Preferences.GetInt(KEY_KEPT_UNCLAIMED) + reward.Count);
                // Marks the moved steps so that they aren't paid twice: BeginAnew saves these
                // claims with the ended cycle, which RestoreEnded may bring back. With step 0
                // claimed and steps 1 and 2 open, 1 becomes 7.
                var claims = Unclaimed(GetLastSeasonTierConfig()).Aggregate(StoredClaims, static (all, step) => all | 1 << step);
                Preferences.SetInt(KEY_CLAIMED, claims);
            }
            if (ClearLastSeasonData().HasError())
                return false;
        }
        Upload();
        return true;
    }

    public static void LogUnclaimedRewardClaim()
    {
        if (GetLastSeasonTierConfig() is { } config)
            LogUnclaimedReward(config.tier, CalcProgressStep(config, StoredCleared), CoinsOf(config, Unclaimed(config)));
    }

    /// <returns>False when they couldn't be paid; they are kept then.</returns>
    public static bool TryGrantKeptUnclaimedReward()
    {
        if (GetKeptUnclaimedReward() is not { } reward)
            return true;

        using (Preferences.Together())
        {
            // Taken out before the payment and put back if that fails, so the coins are either
            // paid or still kept.
            Preferences.Delete(KEY_KEPT_UNCLAIMED);
            if (!RewardManager.TryGiveRewards(TillowStatus.EARN, LogWhere, UnclaimedWalletWhere, reward))
            {
                Preferences.SetInt(KEY_KEPT_UNCLAIMED, reward.Count);
                return false;
            }
        }
        Upload();
        return true;
    }

    [NonTryCatchable]
    static IEnumerable<int> Unclaimed(CoinDashTierConfig? config) =>
        Achieved(config, StoredCleared).Where(static index => !IsLastSeasonStepClaimed(index));

    static RewardInfo? CoinsOrNone(int coins) => coins >= 1 ? RewardInfo.Coin(coins) : null;
}
