using System.Globalization;

namespace ZelqModule.Utility;

/// <summary>The date text "yyyy-MM-dd HH:mm:ss" in which recorders keep dates, whatever the device's language.</summary>
public static class DateTimeExtension
{
    public const string Form = "yyyy-MM-dd HH:mm:ss";

    [NonTryCatchable]
    public static string ToExactString(this DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);

    [NonTryCatchable]
    public static DateTime ToExactDateTime(this string text) => DateTime.ParseExact(text, Form, CultureInfo.InvariantCulture);

    /// <summary>The minimum date for a text of another form.</summary>
    public static DateTime ToExactDateTimeOrDefault(this string text) =>
        DateTime.TryParseExact(text, Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
}
