using System.Globalization;

namespace Orbolo;

public static partial class LocalTimerManager
{
    /// <summary>Longer than any clock.</summary>
    const int LongestClock = 40;

    const string DaysAndHoursKey = "{0}d {1}h";

    public static string? ToString(TimeSpan span, TimerFormat format)
    {
        if (ShowsDays(span, format))
            return DaysAndHours(span);
        Span<char> clock = stackalloc char[LongestClock];
        return clock[..WriteClock(span, format, clock)].ToString();
    }

    /// <summary>Shows what is left of a time. A clock changes every second, so it gets there without a text being made of it.</summary>
    public static ZelqResult Show(Label? label, TimeSpan left, TimerFormat format)
    {
        if (ShowsDays(left, format))
        {
            RtlTextHelper.SetText(label, DaysAndHours(left));
            return ZelqResult.Success;
        }
        Span<char> clock = stackalloc char[LongestClock];
        RtlTextHelper.SetText(label, clock[..WriteClock(left, format, clock)]);
        return ZelqResult.Success;
    }

    /// <summary>In words, which change once an hour; a clock otherwise.</summary>
    [NonTryCatchable]
    internal static bool ShowsDays(TimeSpan span, TimerFormat format) => format is TimerFormat.Event or TimerFormat.Bundle && span.Days > 0;

    [NonTryCatchable]
    static int WriteClock(TimeSpan span, TimerFormat format, Span<char> into)
    {
        int length;
        if (format == TimerFormat.ReadyBooster && span.TotalHours >= 24)
            into.TryWrite(CultureInfo.InvariantCulture, $"{(int)span.TotalHours}:{span.Minutes:00}:{span.Seconds:00}", out length);
        else if (format == TimerFormat.Reward && GetRewardTimeFormat(span) is { Length: > 0 } pattern)
            span.TryFormat(into, out length, pattern, CultureInfo.InvariantCulture);
        else if (span.Days > 0)
        {
            // Its letter stands between the two numbers.
            var day = LocalizationHelper.GetString(DaysAndHoursKey).AsSpan();
            day = day[(day.IndexOf('}') + 1)..day.LastIndexOf('{')].TrimEnd();
            into.TryWrite(CultureInfo.InvariantCulture, $"{span.Days}{day} {span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}",
                out length);
        }
        else
            span.TryFormat(into, out length, @"hh\:mm\:ss", CultureInfo.InvariantCulture);
        return length;
    }

    static string? DaysAndHours(TimeSpan span) => span switch
    {
        { Hours: not 0 } => LocalizedStringFormatter.Format(DaysAndHoursKey, span.Days, span.Hours),
        { Days: 1 } => LocalizationHelper.GetString("1 Day"),
        _ => LocalizedStringFormatter.Format("{0} Days", span.Days),
    };

    /// <summary>The pattern of a time in a reward, whose parts that are zero are left out; empty for less than a minute.</summary>
    public static string? GetRewardTimeFormat(TimeSpan span)
    {
        var days = span.Days < 1 ? "" : span is { Hours: 0, Minutes: 0 } ? "d' Days'" : "d'd '";
        var hours = span.Hours >= 1 ? "h'h '" : "";
        var minutes = span is { Minutes: >= 1, Days: 0 } ? "mm'm'" : "";
        return days + hours + minutes;
    }
}
