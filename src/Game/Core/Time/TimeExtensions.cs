namespace ZelqModule.TimeUtility;

/// <summary>Dates as milliseconds since 1970, as servers write them.</summary>
public static class DateTimeExtension
{
    static readonly DateTime epoch = new(1970, 1, 1);

    public static DateTime ToDateTime(this long timestamp, DateTimeKind dateTimeKind = DateTimeKind.Unspecified) =>
        DateTime.SpecifyKind(epoch, dateTimeKind).AddMilliseconds(timestamp);

    /// <summary>Takes the date as it stands, whatever zone it is in.</summary>
    public static long ToTimestamp(this DateTime time) => (long)(time - epoch).TotalMilliseconds;
}

public static class TimeSpanExtension
{
    /// <summary>Whole days begun, or hours, minutes and seconds on the last day.</summary>
    public static string? ToRemainTimeText(this TimeSpan remainTime, string localizedDayFormat = "{0:D} Days left",
        string? localizedEndTimeText = "Finished")
    {
        if (remainTime.Days > 0)
            return string.Format(localizedDayFormat, remainTime.Days + 1);
        if (!string.IsNullOrWhiteSpace(localizedEndTimeText) && remainTime <= TimeSpan.Zero)
            return localizedEndTimeText;
        return $"{remainTime.Hours:00}:{remainTime.Minutes:00}:{remainTime.Seconds:00}";
    }
}
