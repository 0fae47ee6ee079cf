using System.Globalization;

namespace Orbolo;

/// <summary>When the rounds of a race run, in UTC, and how they are named.</summary>
/// <param name="session">Reads today's schedule instead of the one that the running cycle began with.</param>
[NonTryCatchable]
public abstract class RivalRaceSchedule(string eventId, string keyPrefix, DayOfWeek firstDay, bool session)
{
    public const int JoinCutoffMinutes = 60;
    public const string DateFormat = "yyyyMMdd";

    /// <summary>Rounds began a minute after midnight before they followed the live-ops hour.</summary>
    protected const int StartMinuteOfDay = 1, UtcStartHour = 8;

    public string KeyPrefix => keyPrefix;

    public DayOfWeek FirstDay => firstDay;

    public static string DateText(DateTime date) => date.ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>From 0; -1 while none runs.</summary>
    public int GetActiveRound(DateTime nowUtc) => LiveOpsContentSchedule.GetActiveRound(eventId, nowUtc, session);

    public bool IsRunning(DateTime nowUtc) => GetActiveRound(nowUtc) >= 0;

    public DateTime RoundStartUtc(DateTime nowUtc, int round) =>
        LiveOpsContentSchedule.TryGetRoundWindow(eventId, nowUtc, round, out var start, out _, session) ? start : default;

    public DateTime RoundEndUtc(DateTime nowUtc, int round) =>
        LiveOpsContentSchedule.TryGetRoundWindow(eventId, nowUtc, round, out _, out var end, session) ? end : default;

    public string RoundKey(DateTime nowUtc, int round) => $"{KeyPrefix}_{DateText(RoundStartUtc(nowUtc, round))}";

    public bool CanJoin(DateTime nowUtc, int round) =>
        nowUtc >= RoundStartUtc(nowUtc, round) && (RoundEndUtc(nowUtc, round) - nowUtc).TotalMinutes > JoinCutoffMinutes;

    public DateTime WeekAnchorUtc(DateTime nowUtc) => nowUtc.StartOfWeek(FirstDay);

    /// <summary>The round that a key names, for a record that has no window of its own.</summary>
    public bool TryParseWindow(string? eventKey, out DateTime startUtc, out DateTime endUtc)
    {
        var isRead = TryParseStartDay(eventKey, out var day);
        (startUtc, endUtc) = isRead ? WindowOf(day) : default;
        return isRead;
    }

    public static bool TryParseStartDay(string? eventKey, out DateTime day)
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        var digits = eventKey?[(eventKey.LastIndexOf('_') + 1)..];

        // Neither the first year nor the last has room for a week around its days.
        if (DateTime.TryParseExact(digits, DateFormat, CultureInfo.InvariantCulture, utc, out day) && day.Year is > 1 and < 9999)
            return true;
        day = default;
        return false;
    }

    /// <summary>How the logs name the round that starts then: by its week, and its number in that week.</summary>
    public abstract (DateTime Week, int Number) PlaceOf(DateTime startUtc);

    protected abstract (DateTime Start, DateTime End) WindowOf(DateTime day);
}
