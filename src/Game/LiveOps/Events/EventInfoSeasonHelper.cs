using System.Globalization;

namespace Orbolo.Event;

/// <summary>Checks a season id before it goes into an analytics record.</summary>
public static class EventInfoSeasonHelper
{
    const string Format = "yyyyMMdd";

    public static bool ShouldSend(string? season, bool isLegacyRound) => !isLegacyRound || !string.IsNullOrEmpty(season);

    /// <summary>The id when it is a date of the western calendar on which the season can have begun, else null.</summary>
    public static string? GetGregorianSeason(string? season, DayOfWeek? expectedDay, DateTime earliestDate, DateTime latestDate)
    {
        var isSound = DateTime.TryParseExact(season, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            && date.DayOfWeek == (expectedDay ?? date.DayOfWeek)
            && date >= earliestDate.Date
            && (date - latestDate.Date).Days <= 1;
        return isSound ? date.ToString(Format, CultureInfo.InvariantCulture) : null;
    }
}
