/*
 * Turns written schedules into checked LiveOpsSchedule objects, or into one reason for refusing
 * them. A single schedule passes through four steps, for kind, start, end and length, which fill
 * the same object in turn; the later ones rely on the type, anchor and end that the earlier ones
 * stored. A list parses its entries the same way, applies stricter rules to each, sorts them by
 * start and wraps them in one schedule of type List. Faults travel as strings, with null for
 * success, until the public methods add the event id.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace ZelqModule.LiveOps;

public static partial class LiveOpsConfigParser
{
    public const string ScheduleTypeWeekly = "weekly", ScheduleTypeMonthly = "monthly";
    public const string ScheduleTypeAbsolute = "absolute", ScheduleTypeAlways = "always";
    public const string TimeModeLocal = "local", TimeModeUtc = "utc";
    public const string DateTimeFormat = "yyyy-MM-dd'T'HH:mm:ss";

    /// <summary>
    /// MostWeeks keeps everyWeeks * 7 within an int: 306783378 * 7 is 2147483646, one below the
    /// limit. ShortestMonth is the smallest distance between the same weekday occurrence in two
    /// successive months, which is either 28 or 35 days.
    /// </summary>
    const int MinutesPerDay = 1440, ShortestMonth = 28, MostWeeks = int.MaxValue / 7;

    /// <summary>
    /// The text must fit the format exactly, so a zone suffix or fractions of a second are refused;
    /// which clock is meant comes from timeMode alone.
    /// </summary>
    public static bool TryParseDateTime(string? text, out DateTime value) =>
        DateTime.TryParseExact(text, DateTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out value);

    public static bool TryParseSchedule(LiveOpsScheduleDto? dto, string eventId,
        [NotNullWhen(true)] out LiveOpsSchedule? schedule, [NotNullWhen(false)] out string? error)
    {
        var made = new LiveOpsSchedule();
        // The chain stops at the first fault, so a step runs only when those before it succeeded.
        // The half-filled object is then discarded.
        var fault = dto is null
            ? "schedule is null"
            : ReadKind(dto, made) ?? ReadStart(dto, made) ?? ReadEnd(dto, made) ?? ReadLength(dto, made);
        schedule = fault is null ? made : null;
        error = fault is null ? null : $"[{eventId}] {fault}";
        return fault is null;
    }

    // Each of these steps fills its part of the schedule, or answers what is wrong.

    static string? ReadKind(LiveOpsScheduleDto dto, LiveOpsSchedule schedule)
    {
        if (Is(dto.type, ScheduleTypeWeekly))
            schedule.Type = LiveOpsScheduleType.Weekly;
        else if (Is(dto.type, ScheduleTypeMonthly))
            schedule.Type = LiveOpsScheduleType.Monthly;
        else if (Is(dto.type, ScheduleTypeAbsolute) || Is(dto.type, ScheduleTypeAlways))
            schedule.Type = LiveOpsScheduleType.Absolute;
        else
            return $"unsupported schedule.type: {dto.type}";

        schedule.TimeMode = Is(dto.timeMode, TimeModeUtc) ? LiveOpsTimeMode.Utc : LiveOpsTimeMode.Local;
        // A missing timeMode is refused as well; the Local set above is no default.
        return Is(dto.timeMode, TimeModeUtc) || Is(dto.timeMode, TimeModeLocal) ? null : $"unsupported schedule.timeMode: {dto.timeMode}";
    }

    static string? ReadStart(LiveOpsScheduleDto dto, LiveOpsSchedule schedule)
    {
        if (schedule.Type == LiveOpsScheduleType.Monthly)
            return TryReadMonthly(dto, schedule) ? null : "invalid monthly schedule";
        if (schedule.Type == LiveOpsScheduleType.Weekly)
        {
            // A weekly start comes from startDays and startTime. An occurrence belongs to monthly
            // schedules, and an anchor would be a second start.
            var isWeekly = dto.startOccurrence is null && !HasForeignKeys(dto)
                && LiveOpsWeeklySchedule.TryResolveStart(dto, out schedule.Anchor, out schedule.StartDayOffsets, out _);
            return isWeekly ? null : "weekly requires startDays/startTime; anchor is not supported";
        }

        if (dto.startDays is not null || dto.startTime is not null || dto.from is not null || dto.startOccurrence is not null)
            return "startDays/startTime/from require weekly";
        // Both "absolute" and "always" have become Absolute by now, so the written type is asked
        // again. "always" may leave the anchor out, but once the key is there, even with null, it
        // must hold a valid date.
        var needsAnchor = dto.HasAnchor || Is(dto.type, ScheduleTypeAbsolute);
        return !needsAnchor || TryParseDateTime(dto.anchor, out schedule.Anchor) ? null : $"invalid schedule.anchor: {dto.anchor}";
    }

    /// <summary>Keys that would give a recurring schedule a second start.</summary>
    static bool HasForeignKeys(LiveOpsScheduleDto dto) =>
        dto.HasAnchor || dto.Extra is { } extra && (extra.ContainsKey("cycleDays") || extra.ContainsKey("firstStartDate"));

    static bool TryReadMonthly(LiveOpsScheduleDto dto, LiveOpsSchedule schedule)
    {
        schedule.StartOccurrence = dto.startOccurrence ?? 0;
        // Monthly takes exactly one weekday, an occurrence from 1 to 5 and a from date. everyWeeks
        // is refused by its presence, even when it is written as 1, since its value alone could
        // not be told from the default.
        return !HasForeignKeys(dto) && !dto.HasEveryWeeks && dto is { startDays: [var day], startOccurrence: >= 1 and <= 5 }
            && LiveOpsWeeklySchedule.TryParseDate(dto.from, out schedule.Anchor)
            && LiveOpsWeeklySchedule.TryParseTime(dto.startTime, out schedule.StartTime)
            && LiveOpsWeeklySchedule.TryParseDay(day, out schedule.MonthlyDay);
    }

    static string? ReadEnd(LiveOpsScheduleDto dto, LiveOpsSchedule schedule) =>
        string.IsNullOrEmpty(dto.end) || TryParseDateTime(dto.end, out schedule.End) ? null : $"invalid schedule.end: {dto.end}";

    static string? ReadLength(LiveOpsScheduleDto dto, LiveOpsSchedule schedule)
    {
        schedule.ActiveDays = dto.activeDays;
        schedule.ActiveMinutes = dto.activeMinutes;
        if (schedule.Type == LiveOpsScheduleType.Absolute)
        {
            // An absolute window is the span from anchor to end, so minutes are refused and an end
            // equal to the anchor is too short.
            var isRange = dto.activeMinutes == 0 && schedule.End > schedule.Anchor;
            return isRange ? null : $"invalid absolute schedule range: anchor {dto.anchor} ~ end {dto.end}";
        }

        if (dto.everyWeeks is < 1 or > MostWeeks)
            return $"invalid schedule.everyWeeks: {dto.everyWeeks}";
        if (schedule.Type == LiveOpsScheduleType.Weekly)
            schedule.CycleDays = dto.everyWeeks * 7;
        long cycleDays = schedule.Type == LiveOpsScheduleType.Weekly ? schedule.CycleDays : ShortestMonth;
        // Exactly one of the two lengths must be set: 2 days give 2880 minutes and 90 minutes give
        // 90, while both, neither or a negative one give 0 and are refused below. The cast to long
        // keeps a huge activeDays from overflowing.
        var minutes = (dto.activeDays, dto.activeMinutes) switch
        {
            ( >= 1, 0) => (long)dto.activeDays * MinutesPerDay,
            (0, >= 1) => dto.activeMinutes,
            _ => 0,
        };
        if (minutes == 0 || minutes > cycleDays * MinutesPerDay)
            return $"invalid schedule.activeDays: {dto.activeDays} (cycleDays: {cycleDays})";

        var offsets = schedule.StartDayOffsets ?? [];
        for (var i = 0; i < offsets.Length; i++)
        {
            // Each window must close by the next start, and the last one by the end of the cycle.
            // With offsets 0 and 3 in a 7-day cycle, 3 active days just fit, as the gap is 4320
            // minutes; 4 days need 5760 and overlap.
            var next = i + 1 < offsets.Length ? offsets[i + 1] : cycleDays;
            if ((next - offsets[i]) * MinutesPerDay < minutes)
                return "overlapping weekly windows";
        }
        return null;
    }

    /// <summary>Schedules that follow one another; only the last may be without an end.</summary>
    public static bool TryParseList(IReadOnlyList<LiveOpsScheduleDto?>? dtos, string eventId,
        [NotNullWhen(true)] out LiveOpsSchedule? schedule, [NotNullWhen(false)] out string? error)
    {
        schedule = null;
        if (dtos is not { Count: > 0 })
            return Refuse($"[{eventId}] invalid schedules", out error);

        var entries = new List<LiveOpsSchedule>();
        foreach (var dto in dtos)
        {
            if (!TryParseSchedule(dto, eventId, out var entry, out error))
                return false;
            entries.Add(entry);
            // The entry is already in the list, so the first one is compared with its own timeMode
            // and sets it for the rest.
            if (FaultOfEntry(dto!, entry, entries[0].TimeMode) is { } fault)
                return Refuse($"[{eventId}] {fault}", out error);
        }

        var sorted = entries.OrderBy(entry => entry.Anchor).ToArray();
        // After sorting, comparing neighbours is enough. An end equal to the next start is
        // allowed. An entry without an end has DateTime.MaxValue here, so it fails unless it comes
        // last.
        if (sorted.Zip(sorted.Skip(1)).Any(pair => pair.First.End > pair.Second.Anchor))
            return Refuse($"[{eventId}] overlapping schedule envelopes", out error);
        schedule = new()
        {
            Type = LiveOpsScheduleType.List,
            Entries = sorted,
            Anchor = sorted[0].Anchor,
            End = sorted[^1].End,
            TimeMode = sorted[0].TimeMode,
        };
        error = null;
        return true;
    }

    static string? FaultOfEntry(LiveOpsScheduleDto dto, LiveOpsSchedule entry, LiveOpsTimeMode mode)
    {
        var isAbsolute = entry.Type == LiveOpsScheduleType.Absolute;
        var hasEnd = entry.End != DateTime.MaxValue;
        // An absolute entry needs an end and can't be "always"; a recurring one may be endless but
        // must say from when it runs.
        if (isAbsolute ? !hasEnd || Is(dto.type, ScheduleTypeAlways) : dto.from is null)
            return "schedules require finite absolute or recurrence with from";
        if (entry.TimeMode != mode)
            return "schedules require one timeMode";
        if (isAbsolute || !hasEnd)
            return null;
        if (entry.End <= entry.Anchor)
            return "invalid recurrence envelope";

        try
        {
            // Finds the cycle that holds the last second before the end and refuses an end that
            // falls inside its active window. A window whose active end is 23:59:59 fits an end at
            // the following midnight, but not one at noon. A negative index means that no cycle
            // has begun, so nothing is cut.
            var last = LiveOpsScheduleMath.GetCycleIndex(entry, entry.End.AddSeconds(-1));
            return last >= 0 && LiveOpsScheduleMath.GetActiveEnd(entry, last).AddSeconds(1) > entry.End
                ? "schedules end cuts a cycle"
                : null;
        }
        catch (ArgumentOutOfRangeException)
        {
            // Dates near the limits of DateTime can overflow in this arithmetic; the catch turns
            // that into a fault of the entry, so that callers of TryParseList get a reason instead
            // of an exception.
            return "schedules date overflow";
        }
    }
}
