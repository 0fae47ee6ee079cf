/*
 * Writes and reads dates in one fixed pattern under the invariant culture, so the device's
 * language and calendar don't change the text.
 */
using System.Globalization;

namespace ZelqPlatform.Core;

/// <summary>Dates as text, the same on every device.</summary>
public static class SafeConvertUtil
{
    /// <summary>
    /// Holds whole seconds and no time zone: 07:08:09.75 is read back as 07:08:09, with an
    /// unspecified Kind.
    /// </summary>
    const string DATETIME_FORMAT = "yyyy-MM-dd HH:mm:ss";

    public static string? DateTimeToString(DateTime dateTime, string format = DATETIME_FORMAT) =>
        dateTime.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>The earliest date when the text isn't one.</summary>
    public static DateTime StringToDateTime(string dateTimeStr, string format = DATETIME_FORMAT) =>
        DateTime.ParseExact(dateTimeStr, format, CultureInfo.InvariantCulture);

    public static bool TryStringToDateTime(string? dateTimeStr, out DateTime result, string format = DATETIME_FORMAT)
    {
        // Null or text in another pattern gives false, a warning and DateTime.MinValue.
        if (DateTime.TryParseExact(dateTimeStr, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out result))
            return true;
        ZelqLogger.LogWarning($"SafeConvertUtil.TryStringToDateTime parse Error : {dateTimeStr}");
        return false;
    }
}
