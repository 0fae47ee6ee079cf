/*
 * Names rounds by keys of the form BlastMine_yyyyMMddHHmm_S2_A1, reads them back, and asks the
 * live-ops schedule when a round may start and when the event's day turns. RoundKey and
 * TryParseKey are a pair: a change to one needs the same change in the other, because saved keys
 * are parsed to recover a round's end.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>When rounds of Blast Mine may start, how they are named, and where its days begin. All times are UTC.</summary>
[NonTryCatchable]
public static class BlastMineSchedule
{
    public const int RoundDurationMinutes = 20;
    public const string KeyPrefix = "BlastMine", StartTimeFormat = "yyyyMMddHHmm", DateFormat = "yyyyMMdd";

    public static LiveOpsSchedule Current => LiveOpsContentSchedule.Get(BlastMineManager.LiveOpsEventId);

    public static bool IsWeekday(DateTime utc) => utc.DayOfWeek is not (DayOfWeek.Saturday or DayOfWeek.Sunday);

    /// <summary>
    /// A negative index means that no window is active at that moment.
    /// </summary>
    public static bool CanStartRound(DateTime nowUtc) =>
        LiveOpsContentSchedule.GetActiveRound(BlastMineManager.LiveOpsEventId, nowUtc) >= 0;

    public static string RoundKey(DateTime startUtc, int stage, int attempt) =>
        $"{KeyPrefix}_{startUtc.ToString(StartTimeFormat, CultureInfo.InvariantCulture)}_S{stage}_A{attempt}";

    public static bool TryParseKey(string? eventKey, out DateTime startUtc, out DateTime endUtc, out int stage, out int attempt)
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        // The key must have exactly four parts. The limits on the year keep AddMinutes within what
        // DateTime can hold; on failure all four results are set to their defaults.
        if (eventKey?.Split('_') is [KeyPrefix, var time, ['S', .. var stageText], ['A', .. var attemptText]]
            && DateTime.TryParseExact(time, StartTimeFormat, CultureInfo.InvariantCulture, utc, out startUtc)
            && startUtc.Year is > 1 and < 9999
            && int.TryParse(stageText, out stage) && int.TryParse(attemptText, out attempt))
        {
            endUtc = startUtc.AddMinutes(RoundDurationMinutes);
            return true;
        }
        startUtc = endUtc = default;
        stage = attempt = 0;
        return false;
    }

    public static DateTime NextDayStartUtc(DateTime nowUtc) => LiveOpsContentSchedule.NextDailyResetUtc(Current, Current, nowUtc);

    /// <summary>
    /// Counts back 24 hours from the next reset. With a reset at 08:00, a moment at 03:00 belongs
    /// to the day that began at 08:00 on the date before, and DayKey carries that earlier date.
    /// </summary>
    public static DateTime DayStartUtc(DateTime nowUtc) => NextDayStartUtc(nowUtc).AddDays(-1);

    public static string DayKey(DateTime nowUtc) => DateText(DayStartUtc(nowUtc));

    public static string DateText(DateTime date) => date.ToString(DateFormat, CultureInfo.InvariantCulture);

    public static bool IsSameUtcDate(DateTime a, DateTime b) => a.Date == b.Date;

    /// <summary>
    /// The end itself counts as expired: a start at 10:00 is over at 10:20:00.
    /// </summary>
    public static bool IsRoundExpired(DateTime startUtc, DateTime nowUtc) => nowUtc >= startUtc.AddMinutes(RoundDurationMinutes);
}
