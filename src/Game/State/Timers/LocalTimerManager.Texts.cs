using System.Globalization;

namespace Orbolo;

public static partial class LocalTimerManager
{
    public static string? ToString(TimeSpan span, TimerFormat format) => format switch
    {
        TimerFormat.Event or TimerFormat.Bundle when span.Days > 0 => DaysAndHours(span),
        TimerFormat.Reward when GetRewardTimeFormat(span) is { Length: > 0 } pattern => span.ToString(pattern, CultureInfo.InvariantCulture),
        TimerFormat.ReadyBooster when span.TotalHours >= 24 => $"{(int)span.TotalHours}:{span.Minutes:00}:{span.Seconds:00}",
        _ => span.ToString(span.Days > 0 ? @"d'd 'hh\:mm\:ss" : @"hh\:mm\:ss", CultureInfo.InvariantCulture),
    };

    static string? DaysAndHours(TimeSpan span) => span switch
    {
        { Hours: not 0 } => LocalizedStringFormatter.Format("{0}d {1}h", span.Days, span.Hours),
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
