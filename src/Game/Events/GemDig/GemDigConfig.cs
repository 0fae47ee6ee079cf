/*
 * Supplies the Gem Dig settings: unlock level, schedule and rewards per case. A new GemDigSettings
 * starts from GemDigLegacyDefaults, and Resolve lays the live-ops document over it. Other code
 * reads the outcome through Current and Schedule.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

public class GemDigSettings() : TokenRoundSettings(GemDigLegacyDefaults.UnlockLevel, GemDigLegacyDefaults.CreateSchedule())
{
    public RewardInfo[][] CaseRewards = GemDigLegacyDefaults.CreateCaseRewards();
}

/// <summary>The event's params in the live-ops document.</summary>
public class GemDigLiveOpsParams
{
    public List<StageRewardParams?>? cases;
}

/// <summary>What holds when the document says nothing: every second week from Monday to Friday, 08:00 UTC.</summary>
public static class GemDigLegacyDefaults
{
    public const int UnlockLevel = GemDigCaseConfig.UnlockLevelNumber, CycleDays = 14, ActiveDays = 4;

    /// <summary>
    /// The start of one window, from which the others are counted in steps of CycleDays. Its
    /// weekday and hour carry over to them, so four active days from Monday 08:00 end on Friday
    /// 08:00.
    /// </summary>
    public static readonly DateTime AnchorDate = new(2026, 11, 2, 8, 0, 0);

    public static LiveOpsSchedule CreateSchedule() => LiveOpsSchedule.InCycles(AnchorDate, CycleDays, ActiveDays);

    /// <summary>
    /// The row at index n belongs to case n + 1, so number and order must match
    /// GemDigCaseConfig.Cases. Each call builds new arrays, so settings objects do not share them.
    /// </summary>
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

    public static readonly LiveOpsEvent<GemDigLiveOpsParams, GemDigSettings> Event =
        new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static GemDigSettings Current => Event.Value;

    public static LiveOpsScheduleView Schedule => Event.Schedule;

    public static GemDigSettings CreateDefault() => new();

    public static GemDigSettings Resolve(LiveOpsSnapshot<GemDigLiveOpsParams> snapshot, GemDigSettings settings)
    {
        settings.TakeGateAndSchedule(snapshot);
        // Rewards change only if the params were both deserialized and converted; otherwise those
        // already in settings stay. The gate and schedule above are taken in either case.
        if (snapshot.ParamsStatus == LiveOpsParamsStatus.Deserialized && TryConvertCases(snapshot.Params, out var caseRewards))
            settings.CaseRewards = caseRewards;
        return settings;
    }

    /// <summary>
    /// Missing params or cases are passed on as null, and the shared converter decides. The out
    /// value may be used only when the result is true.
    /// </summary>
    public static bool TryConvertCases(GemDigLiveOpsParams? eventParams, [NotNullWhen(true)] out RewardInfo[][]? caseRewards) =>
        TokenRoundSettings.TryConvert(eventParams?.cases, out caseRewards);
}
