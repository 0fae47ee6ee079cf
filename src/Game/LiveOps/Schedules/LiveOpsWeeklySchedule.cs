/*
 * Turns the configured weekdays, time and optional first date into a weekly schedule's anchor and
 * start offsets. TryResolveStart checks the input with the strict parsers below it, then moves
 * forward from the date to the earliest listed weekday. Failure leaves the anchor at default, the
 * offsets null and one shared error text.
 */
using System.Globalization;

namespace ZelqModule.LiveOps;

/// <summary>Finds the first start of a weekly schedule.</summary>
[NonTryCatchable]
public static class LiveOpsWeeklySchedule
{
    /// <summary>Where weeks are counted from.</summary>
    public static readonly DateTime ReferenceMonday = new(2000, 1, 3);

    /// <param name="offsets">Days from the first start to each start of the week; null when there is only one.</param>
    public static bool TryResolveStart(LiveOpsScheduleDto? dto, out DateTime anchor, out int[]? offsets, out string? error)
    {
        anchor = default;
        offsets = null;
        error = "invalid startDays/startTime/from";
        var from = ReferenceMonday;
        if (dto?.startDays is not { Length: >= 1 and <= 7 } names || !TryParseTime(dto.startTime, out var time))
            return false;
        if (dto.from is not null && !TryParseDate(dto.from, out from))
            return false;

        // The set rejects a repeated day through Add, and its ascending order carries over to the
        // offsets, which GetCycleIndex searches backwards.
        var days = new SortedSet<int>();
        foreach (var name in names)
            if (!TryParseDay(name, out var day) || !days.Add(DaysSinceMonday(day)))
                return false;
        // With several starts, a date in midweek could skip some: from a Wednesday, Monday and
        // Friday would anchor on the next Monday and lose the Friday before it.
        if (days.Count > 1 && from.DayOfWeek != DayOfWeek.Monday)
            return false;

        // From a Thursday (3) to a Tuesday (1) is (1 - 3 + 7) % 7 = 5 days. The same weekday gives
        // 0, so the date itself can be the first start.
        var wait = TimeSpan.FromDays((days.Min - DaysSinceMonday(from.DayOfWeek) + 7) % 7) + time;
        if (wait > DateTime.MaxValue - from)
            return false;
        anchor = from + wait;
        offsets = days.Count > 1 ? [.. days.Select(day => day - days.Min)] : null;
        error = null;
        return true;
    }

    /// <summary>
    /// DayOfWeek counts Sunday as 0, which becomes 6 here, while Monday becomes 0.
    /// </summary>
    internal static int DaysSinceMonday(DayOfWeek day) => ((int)day + 6) % 7;

    /// <summary>
    /// Enum.TryParse also takes numbers such as "1", so the result's name is compared with the text
    /// to let only real day names through.
    /// </summary>
    internal static bool TryParseDay(string? text, out DayOfWeek day) =>
        Enum.TryParse(text, ignoreCase: true, out day) && string.Equals(Enum.GetName(day), text, StringComparison.OrdinalIgnoreCase);

    internal static bool TryParseTime(string? text, out TimeSpan time) =>
        TimeSpan.TryParseExact(text, @"hh\:mm\:ss", CultureInfo.InvariantCulture, out time);

    internal static bool TryParseDate(string? text, out DateTime date) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out date);
}
