/*
 * Turns the distance between a date and the clock into English text, in two independent wordings,
 * and finds the start of a week. GetFriendlyRelativeTime measures against UTC and names the
 * direction both ways; ToRelativeDate measures against local time and marks only the future. Both
 * pick the first matching upper bound, so the order of the cases matters. Nothing is stored, and
 * the text is the same in every device language.
 */
namespace Quennick;

/// <summary>How far a date is from now, in English words.</summary>
public static class DateTimeHelper
{
    const int SECOND = 1;
    const int MINUTE = 60 * SECOND;
    const int HOUR = 60 * MINUTE;
    const int DAY = 24 * HOUR;
    const int MONTH = 30 * DAY;

    /// <param name="dateTime">In UTC.</param>
    public static string? GetFriendlyRelativeTime(DateTime dateTime)
    {
        // Read once, so that direction and distance come from the same moment.
        var now = Time.UtcNow;
        if (now.Ticks == dateTime.Ticks)
            return "Right Now!";

        var future = dateTime > now;
        var span = (dateTime - now).Duration();
        // Bounds compare total seconds, while the texts take whole parts of the span, cut off
        // rather than rounded: 44 min 50 s gives 44 Minutes.
        return span.TotalSeconds switch
        {
            < MINUTE => FormatSeconds(span.Seconds, future),
            < 2 * MINUTE => SelectByDirection(future, "In A Minute", "A Minute Ago"),
            < 45 * MINUTE => FormatUnits(span.Minutes, "Minutes", future),
            < 90 * MINUTE => SelectByDirection(future, "In An Hour", "An Hour Ago"),
            < DAY => FormatUnits(span.Hours, "Hours", future),
            < 2 * DAY => SelectByDirection(future, "Tomorrow", "Yesterday"),
            < MONTH => FormatUnits(span.Days, "Days", future),
            < 12 * MONTH => FormatCountOrOne(span.Days / 30, "Month", future),
            _ => FormatCountOrOne(span.Days / 365, "Year", future),
        };
    }

    static string FormatSeconds(int count, bool future) => count == 1
        ? SelectByDirection(future, "in one second", "One Second Ago")
        : SelectByDirection(future, $"in {count} seconds", $"{count} Seconds Ago");

    static string FormatUnits(int count, string units, bool future) =>
        SelectByDirection(future, $"In {count} {units}", $"{count} {units} Ago");

    static string FormatCountOrOne(int count, string unit, bool future)
    {
        // A count of 0 occurs too: 362 days are past the 360 of twelve months, yet 362 / 365 is 0,
        // which reads One Year.
        var text = count <= 1 ? $"One {unit}" : $"{count} {unit}s";
        return SelectByDirection(future, $"In {text}", $"{text} Ago");
    }

    static string SelectByDirection(bool future, string ahead, string ago) => future ? ahead : ago;

    /// <param name="input">In local time.</param>
    public static string? ToRelativeDate(DateTime input) => ToRelativeDate(Time.LocalNow - input);

    /// <summary>
    /// Positive spans lie in the past, the reverse of the subtraction in GetFriendlyRelativeTime.
    /// </summary>
    public static string? ToRelativeDate(TimeSpan oSpan)
    {
        var minutes = oSpan.TotalMinutes;
        var suffix = minutes < 0 ? " from Now" : "";
        minutes = Math.Abs(minutes);
        var hours = Math.Abs(oSpan.TotalHours);
        var days = Math.Floor(Math.Abs(oSpan.TotalDays));
        // Minutes and hours are rounded, days and longer units cut off. For -100 minutes, 1.67
        // hours round to 2 and the suffix follows: 2 Hrs from Now.
        return minutes switch
        {
            < 0.75 => "Seconds",
            < 1.5 => "1 Min",
            < 45 => $"{Math.Round(minutes)} Min",
            < 90 => "1 Hr",
            < 1440 => $"{Math.Round(hours)} Hrs",
            < 2880 => "1 Day",
            < 43200 => $"{days} Days",
            < 86400 => "a Month",
            < 525600 => $"{Math.Floor(days / 30)} Months",
            < 1051200 => "a Year",
            _ => $"{Math.Floor(days / 365)} Years",
        } + suffix;
    }

    /// <summary>Midnight of the first day of its week.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek) => dt.Date.AddDays(-((dt.DayOfWeek - startOfWeek + 7) % 7));
}
