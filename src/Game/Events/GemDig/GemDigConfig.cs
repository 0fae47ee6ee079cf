using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

public class GemDigSettings
{
    public int UnlockLevel = GemDigLegacyDefaults.UnlockLevel;
    public LiveOpsSchedule Schedule = GemDigLegacyDefaults.CreateSchedule();
    public bool StateAllowsActive = true;
    public RewardInfo[][] CaseRewards = GemDigLegacyDefaults.CreateCaseRewards();
}

/// <summary>The event's params in the live-ops document.</summary>
public class GemDigLiveOpsParams
{
    public class CaseParams
    {
        public List<LiveOpsRewardItem?>? rewards;
    }

    public List<CaseParams?>? cases;
}

/// <summary>What holds when the document says nothing: every second week from Monday to Friday, 08:00 UTC.</summary>
public static class GemDigLegacyDefaults
{
    public const int UnlockLevel = GemDigCaseConfig.UnlockLevelNumber, CycleDays = 14, ActiveDays = 4;

    public static readonly DateTime AnchorDate = new(2026, 11, 2, 8, 0, 0);

    public static LiveOpsSchedule CreateSchedule() =>
        new() { Type = LiveOpsScheduleType.Weekly, TimeMode = LiveOpsTimeMode.Utc, Anchor = AnchorDate, CycleDays = CycleDays, ActiveDays = ActiveDays };

    public static RewardInfo[][] CreateCaseRewards() =>
    [
        [RewardInfo.InfTripleSwap(10)],
        [RewardInfo.InfMagicBomb(10), RewardInfo.Pickaxe(3)],
        [RewardInfo.Rainbow()],
        [CollectionPackItem.Reward(CollectionPackGrade.Standard, RewardInfo.Coin(10)), RewardInfo.Pickaxe(5)],
        [RewardInfo.Lightning()],
        [CollectionPackItem.Reward(CollectionPackGrade.Special, RewardInfo.Coin(20)), RewardInfo.Pickaxe(7)],
        [RewardInfo.Rainbow()],
        [CollectionPackItem.Reward(CollectionPackGrade.Premium, RewardInfo.Coin(30)), RewardInfo.Pickaxe(10)],
        [RewardInfo.Beam()],
        [CollectionPackItem.Reward(CollectionPackGrade.Ultimate), RewardInfo.Coin(300)],
    ];
}

/// <summary>The settings of Gem Dig, which the live-ops document may override from its next cycle on.</summary>
public static class GemDigConfig
{
    public const string EventId = "gem_dig";

    public static readonly LiveOpsEvent<GemDigLiveOpsParams, GemDigSettings> Event = new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static GemDigSettings Current => Event.Value;

    public static LiveOpsScheduleView Schedule => Event.Schedule;

    public static GemDigSettings CreateDefault() => new();

    public static GemDigSettings Resolve(LiveOpsSnapshot<GemDigLiveOpsParams> snapshot, GemDigSettings settings)
    {
        settings.StateAllowsActive = snapshot.StateAllowsActive;
        settings.UnlockLevel = snapshot.UnlockLevelOr(settings.UnlockLevel);
        settings.Schedule = snapshot.Schedule ?? settings.Schedule;
        if (snapshot.ParamsStatus == LiveOpsParamsStatus.Deserialized && TryConvertCases(snapshot.Params, out var caseRewards))
            settings.CaseRewards = caseRewards;
        return settings;
    }

    /// <summary>One bad case rejects them all.</summary>
    public static bool TryConvertCases(GemDigLiveOpsParams? eventParams, [NotNullWhen(true)] out RewardInfo[][]? caseRewards)
    {
        caseRewards = null;
        if (eventParams?.cases is not { Count: GemDigCaseConfig.MaxCaseNumber } cases)
            return false;
        List<RewardInfo[]> converted = [];
        foreach (var entry in cases)
        {
            if (entry == null || !LiveOpsRewardValidator.TryGetSupported(entry.rewards, out var rewards, out _)
                || rewards.Any(reward => CollectionPackItem.IsPack(reward.FallbackItem)))
                return false;
            converted.Add([.. rewards.Select(LiveOpsRewardConfig.ToRewardInfo)]);
        }
        caseRewards = [.. converted];
        return true;
    }
}
