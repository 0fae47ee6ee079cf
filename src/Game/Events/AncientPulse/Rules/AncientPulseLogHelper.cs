/*
 * Turns what happens in a season into analytics records. Each public sender packs its numbers into
 * a rank and a score and passes them to Send, or to SendText when the score holds several numbers;
 * both add SeasonInfo and the current stage name. The season's end is the exception: it may be
 * reported more than once, so SendSeasonEndLogs keeps a key in Preferences to send its records a
 * single time.
 */
using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

/// <summary>One analytics record for each step of a season. Slots and steps are counted from 1.</summary>
[NonTryCatchable]
public static class AncientPulseLogHelper
{
    public const string EventCategory = "Event", LogName = "ancientpulse";
    public const string EndLogSeasonKey = "AncientPulseEndLogSeason";
    /// <summary>
    /// The complete reward shares the action Claim with the slot rewards. Slots count from 1, so a
    /// rank starting with 0 can't be mistaken for one of them.
    /// </summary>
    const string EditorLogPrefix = "[AncientPulseLog]", CompleteRewardRank = "0_4";

    public static void SendJoinSeasonLog(DateTime seasonStart, int tier, bool viaForcePopup, int tokens) =>
        Send(seasonStart, tier, "Join", viaForcePopup ? "1" : "0", tokens);

    public static void SendCollectTokenLog(DateTime seasonStart, int tier, int gained, int total) =>
        Send(seasonStart, tier, "Collect", $"{gained}", total);

    public static void SendMatchPartnerLog(DateTime seasonStart, int tier, int slotNumber, DummySpeedType speedType, int matchedCount) =>
        Send(seasonStart, tier, "Match", $"{slotNumber}_{speedType}", matchedCount);

    /// <summary>
    /// The slot travels as the score here. Result 5 with 10 spent in slot 2 gives rank 5_10 and
    /// score 2.
    /// </summary>
    public static void SendUseTokenLog(DateTime seasonStart, int tier, int slotNumber, int result, int spend) =>
        Send(seasonStart, tier, "Shoot", $"{result}_{spend}", slotNumber);

    public static void SendGetBonusRewardLog(DateTime seasonStart, int tier, int result, int spend, int bonusEP) =>
        Send(seasonStart, tier, "Bonus", $"{result}_{spend}", bonusEP);

    /// <summary>
    /// Both points go into one text score, so 120 and 95 become 120_95.
    /// </summary>
    public static void SendReachSlotStepLog(DateTime seasonStart, int tier, int slotNumber, int stepNumber, int myEP, int partnerEP) =>
        SendText(seasonStart, tier, "Progress", $"{slotNumber}_{stepNumber}", $"{myEP}_{partnerEP}");

    public static void SendGetSlotRewardLog(DateTime seasonStart, int tier, int slotNumber, int stepNumber, int totalEP) =>
        Send(seasonStart, tier, "Claim", $"{slotNumber}_{stepNumber}", totalEP);

    public static void SendGetCompleteRewardLog(DateTime seasonStart, int tier, int totalEP) =>
        Send(seasonStart, tier, "Claim", CompleteRewardRank, totalEP);

    /// <summary>Once for a season, however often it is closed.</summary>
    public static void SendSeasonEndLogs(
        DateTime seasonStart, int tier, int completedSlotCount, SeasonEndReason reason, (int Mine, int Follow, int Passive)[]? slots)
    {
        var key = EndDedupeKey(seasonStart, tier);
        // Only the latest key is kept, so this stops repeats of the season logged last, not of
        // earlier ones.
        if (Preferences.GetText(EndLogSeasonKey) == key)
            return;
        // Stored before sending, so a failure halfway leads to missing records and not to doubled
        // ones.
        Preferences.SetText(EndLogSeasonKey, key);
        Send(seasonStart, tier, "End", $"{completedSlotCount}", (int)reason);
        // Null slots send just the End record. Otherwise each slot adds one, with its index raised
        // by 1.
        foreach (var (index, (mine, follow, passive)) in (slots ?? []).Index())
            SendText(seasonStart, tier, "SlotEnd", $"{index + 1}", $"{mine}_{follow}_{passive}");
    }

    /// <summary>
    /// After this the next close sends its records again, even for the same season.
    /// </summary>
    public static void ClearEndLogDedupe() => Preferences.Delete(EndLogSeasonKey);

    /// <summary>Such as 20261014_D3_T2: the start, the day of the season and the tier.</summary>
    public static string SeasonInfo(DateTime seasonStartUtc, int tier)
    {
        var schedule = LiveOpsContentSchedule.Get(AncientPulseLiveOps.EventId);
        var start = LiveOpsContentSchedule.InScheduleTime(schedule, seasonStartUtc);
        // The start and the present must be on the same clock, or the day could be off by one near
        // midnight.
        var day = AncientPulseManager.GetSeasonDay(start, LiveOpsContentSchedule.InScheduleTime(schedule, DateTimeWrapper.NowUtc));
        // Invariant formatting keeps the date in the same calendar and digits on every device.
        return FormattableString.Invariant($"{start:yyyyMMdd}_D{day}_T{AncientPulseConfig.ClampTier(tier)}");
    }

    /// <summary>Shows a developer what a record would hold.</summary>
    public static void LogToEditor(string season, string action, string rank, string score, string stage) =>
        ZelqLogger.Log(
            $"{EditorLogPrefix} {EventCategory} | v1={LogName} | v2={season} | v3={action} | v4={rank} | v5={score} | v6={stage}");

    /// <summary>
    /// Uses the UTC start and leaves out the day, so the key stays the same when the season is
    /// closed on a later day or the schedule's clock changes.
    /// </summary>
    static string EndDedupeKey(DateTime seasonStartUtc, int tier) =>
        FormattableString.Invariant($"{seasonStartUtc:yyyyMMdd}_T{AncientPulseConfig.ClampTier(tier)}");

    static void Send(DateTime seasonStart, int tier, string action, string rank, int score) =>
        EventInfoLogHelper.SendLog(LogName, SeasonInfo(seasonStart, tier), action, rank, score, TillowStage.StageName);

    static void SendText(DateTime seasonStart, int tier, string action, string rank, string score) =>
        LogHelper.AnalyticsLog(EventCategory, LogName, SeasonInfo(seasonStart, tier), action, rank, score, TillowStage.StageName);
}
