/*
 * Supplies the event's settings. A new TidyMartSettings starts from the built-in defaults, and
 * Resolve lays the live-ops document over it: first the gate and schedule, then the token grant
 * and stage rewards if they convert. Event ties these steps together, and Current and Schedule
 * read their values from it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo.TidyMart;

/// <summary>
/// The base takes the unlock level and schedule; the fields below add what this event needs
/// besides.
/// </summary>
public class TidyMartSettings() : TokenRoundSettings(TidyMartLegacyDefaults.UnlockLevel, TidyMartLegacyDefaults.CreateSchedule())
{
    public int SeasonStartTokenGrant = TidyMartLegacyDefaults.SeasonStartTokenGrant;
    public RewardInfo[][] StageRewards = TidyMartLegacyDefaults.CreateStageRewards();
}

/// <summary>The event's params in the live-ops document.</summary>
public class TidyMartLiveOpsParams
{
    public int seasonStartTokenGrant;
    public List<StageRewardParams?>? stages;
}

/// <summary>What holds when the document says nothing: every second week from Friday to Monday, 08:00 UTC.</summary>
public static class TidyMartLegacyDefaults
{
    /// <summary>
    /// A cycle of 14 days with 3 active ones gives 72 open hours and then 11 days of rest.
    /// </summary>
    public const int UnlockLevel = TidyMartStageConfig.UnlockLevelNumber, SeasonStartTokenGrant = 2, CycleDays = 14, ActiveDays = 3;

    /// <summary>
    /// Cycles are counted from this moment, so it sets both the weekday and the hour at which
    /// rounds open.
    /// </summary>
    public static readonly DateTime AnchorDate = new(2026, 11, 6, 8, 0, 0);

    public static LiveOpsSchedule CreateSchedule() => LiveOpsSchedule.InCycles(AnchorDate, CycleDays, ActiveDays);

    /// <summary>
    /// Ten entries, one for each stage in order. Each call builds new arrays, so settings objects
    /// do not share them.
    /// </summary>
    public static RewardInfo[][] CreateStageRewards() =>
    [
        [RewardInfo.InfTripleSwap(10)],
        [RewardInfo.Fire()],
        [CollectionPackItem.Reward(CollectionPackGrade.Standard, RewardInfo.Coin(10)), RewardInfo.Glove(3)],
        [RewardInfo.Rainbow()],
        [RewardInfo.InfWaterBalloon(10)],
        [CollectionPackItem.Reward(CollectionPackGrade.Special, RewardInfo.Coin(20)), RewardInfo.Glove(5)],
        [RewardInfo.InfMagicBomb(10)],
        [CollectionPackItem.Reward(CollectionPackGrade.Premium, RewardInfo.Coin(30)), RewardInfo.Glove(7)],
        [RewardInfo.Lightning()],
        [CollectionPackItem.Reward(CollectionPackGrade.Ultimate), RewardInfo.Coin(300)],
    ];
}

/// <summary>The settings of Tidy Mart, which the live-ops document may override from its next cycle on.</summary>
public static class TidyMartConfig
{
    public const string EventId = "tidy_mart";

    /// <summary>
    /// CreateDefault and Resolve are handed over as callbacks: one makes the settings, the other
    /// lays a snapshot over them.
    /// </summary>
    public static readonly LiveOpsEvent<TidyMartLiveOpsParams, TidyMartSettings> Event =
        new(EventId, LiveOpsAdoptionPolicy.NextCycle, CreateDefault, Resolve);

    public static TidyMartSettings Current => Event.Value;

    public static LiveOpsScheduleView Schedule => Event.Schedule;

    public static TidyMartSettings CreateDefault() => new();

    public static TidyMartSettings Resolve(LiveOpsSnapshot<TidyMartLiveOpsParams> snapshot, TidyMartSettings settings)
    {
        // Done whatever the state of the params, so a document with unusable stages can still set
        // the gate and schedule.
        settings.TakeGateAndSchedule(snapshot);
        if (snapshot.ParamsStatus == LiveOpsParamsStatus.Deserialized && TryConvertStages(snapshot.Params, out var grant, out var rewards))
        {
            // Grant and rewards are replaced together or not at all, so a document's grant is
            // never mixed with the default rewards.
            settings.SeasonStartTokenGrant = grant;
            settings.StageRewards = rewards;
        }
        return settings;
    }

    /// <summary>
    /// Use the out values only when this returns true; the grant stays 0 on failure.
    /// </summary>
    public static bool TryConvertStages(
        TidyMartLiveOpsParams? eventParams, out int tokenGrant, [NotNullWhen(true)] out RewardInfo[][]? stageRewards)
    {
        tokenGrant = 0;
        stageRewards = null;
        // The pattern turns down null params as well as a negative grant. A grant of 0 is allowed
        // and simply gives no tokens at the start.
        if (eventParams is not { seasonStartTokenGrant: >= 0 } || !TokenRoundSettings.TryConvert(eventParams.stages, out stageRewards))
            return false;
        tokenGrant = eventParams.seasonStartTokenGrant;
        return true;
    }
}
