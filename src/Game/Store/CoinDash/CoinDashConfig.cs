/*
 * Turns the live event's parameters and schedule into the settings that CoinDashData and
 * CoinDashManager read through Current. CreateDefault gives the built-in values, and Resolve
 * writes over them what the snapshot brings, judging the schedule and the ladders separately.
 * Ladders pass through TryConvertTiers and Convert, where one faulty tier rejects the whole list.
 */
namespace Orbolo;

/// <summary>The "params" of the live event.</summary>
public sealed class CoinDashLiveOpsParams
{
    public sealed class TierParams
    {
        public int tier;
        public string? productId;
        public int discountRate;
        public List<StepParams?>? steps;
    }

    public sealed class StepParams
    {
        public int requiredWins;
        public List<LiveOpsRewardItem>? rewards;
    }

    /// <summary>
    /// Taken over only together with valid tiers. When it differs from the stored KEY_TIER_EPOCH,
    /// the manager's Initialize puts the highest bought tier back to 0.
    /// </summary>
    public int tierEpoch;
    public List<TierParams?>? tiers;
}

/// <summary>The settings of the Coin Fountain: the live event over the built-in ones. A change holds from the next cycle on.</summary>
public static class CoinDashConfig
{
    public const string EventId = "coin_dash";
    const int Week = 7;

    public static readonly LiveOpsEvent<CoinDashLiveOpsParams, CoinDashSettings> Event =
        new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    /// <summary>
    /// Don't hold on to this object across a change of cycle: Initialize compares the reference
    /// before and after to see whether new settings came in.
    /// </summary>
    public static CoinDashSettings Current => Event.Value;

    public static CoinDashSettings CreateDefault() => new()
    {
        AnchorDate = CoinDashLegacyDefaults.AnchorDate,
        CycleDays = CoinDashLegacyDefaults.CycleDays,
        ActiveDays = CoinDashLegacyDefaults.ActiveDays,
        TierEpoch = CoinDashLegacyDefaults.TierEpoch,
        Tiers = CoinDashLegacyDefaults.Tiers,
    };

    /// <summary>A schedule that isn't plainly weekly, or ladders with any fault, leave what is there.</summary>
    public static CoinDashSettings Resolve(LiveOpsSnapshot<CoinDashLiveOpsParams>? snapshot, CoinDashSettings settings)
    {
        if (snapshot is null || settings is null)
            return settings!;

        settings.TakeGate(snapshot);
        if (snapshot.Schedule is { } all
            && LiveOpsCalendar.Select(all, LiveOpsContentSchedule.InScheduleTime(all.TimeMode, DateTimeWrapper.NowUtc))
                is { Type: LiveOpsScheduleType.Weekly, CycleDays: Week } schedule
            && schedule.StartDayOffsets?.Any() != true)
        {
            settings.AnchorDate = schedule.Anchor;
            settings.TimeMode = schedule.TimeMode;
            settings.CycleDays = schedule.CycleDays;
            settings.ActiveDays = schedule.ActiveDays;
            settings.ActiveMinutes = schedule.ActiveMinutes;
            // GetSeasonEnd takes one second off End, so a pinned end gets one added here and stays
            // the last active second itself: 23:59:59 becomes 00:00:00 and comes back as 23:59:59.
            settings.End = schedule.PinnedEnd?.AddSeconds(1) ?? schedule.End;
        }

        if (snapshot.ParamsStatus == LiveOpsParamsStatus.Deserialized && TryConvertTiers(snapshot.Params, out var tiers))
        {
            settings.Tiers = tiers!;
            settings.TierEpoch = snapshot.Params!.tierEpoch;
        }
        return settings;
    }

    /// <summary>All of them, or none.</summary>
    public static bool TryConvertTiers(CoinDashLiveOpsParams? eventParams, out CoinDashTierConfig[]? tiers)
    {
        // ConvertAll leaves a null for a rejected tier, and one null fails the list, as does a
        // missing or empty one. The sorting matters because GetTierConfig picks by position, tier
        // - 1.
        var converted = eventParams?.tiers?.ConvertAll(Convert) ?? [];
        tiers = converted.Count == 0 || converted.Contains(null)
            ? null
            : [.. converted.OfType<CoinDashTierConfig>().OrderBy(static tier => tier.tier)];
        return tiers is not null;
    }

    /// <summary>A step pays coins, or nothing.</summary>
    public static bool TryGetCoinAmount(IReadOnlyList<LiveOpsRewardItem> rewards, out int amount)
    {
        // No reward at all is a valid step of 0 coins. Two rewards, or one that isn't coins, give
        // false and 0.
        amount = rewards is [{ Item: Common.ITEM_COIN } coins] ? coins.Count : 0;
        return rewards is [] or [{ Item: Common.ITEM_COIN }];
    }

    static CoinDashTierConfig? Convert(CoinDashLiveOpsParams.TierParams? tier)
    {
        if (tier is not { discountRate: >= 0 and <= 100, steps.Count: > 0 } || !CoinDashLegacyDefaults.IsKnownProductId(tier.productId))
            return null;

        List<CoinDashStep> steps = [];
        foreach (var step in tier.steps)
        {
            // Wins must rise strictly, from at least 1: 3, 5, 5 is refused at the second 5.
            // OnLevelCleared looks for the step whose requiredWins equals the win count, and would
            // find only the first of two equal ones.
            if (step is null
                || step.requiredWins <= (steps.LastOrDefault()?.requiredWins ?? 0)
                || !LiveOpsRewardValidator.TryGetSupported(step.rewards, out var supported, out _)
                || !TryGetCoinAmount(supported!, out var coins))
                return null;
            steps.Add(new(step.requiredWins, coins));
        }
        return new() { tier = tier.tier, productId = tier.productId!, discountRate = tier.discountRate, steps = [.. steps] };
    }
}
