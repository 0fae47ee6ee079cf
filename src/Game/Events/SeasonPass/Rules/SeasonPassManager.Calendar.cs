/*
 * Works out the season from the clock: its number, period, break, table name and event id.
 * SeasonAt goes from a time to a number and StartOf from a number to a start, and the other sums
 * build on these two. TableNameAt looks through the special windows and falls back to the normal
 * table. SeasonPassGiftRequestCache compares its stored request with GetSeasonEventId, so a change
 * to the format of that id makes it drop what is pending.
 */
using System.Globalization;

namespace Orbolo;

// Seasons of a fortnight, back to back, in local time. The last hour of each is a break.
public partial class SeasonPassManager
{
    public const int EventDays = 14, BreakHours = 1;
    public const string EventIdPrefix = "seasonpass", NormalSeasonTableName = "SeasonPassTable";

    /// <summary>Later seasons take the theme of the one a year before them.</summary>
    const int LastDatedSeason = 124, SeasonsOfYear = 26;

    public static readonly DateTime EventBeginDateTime = new(2022, 3, 5);

    /// <summary>
    /// The search takes the first window that holds the time, so where two overlap the earlier
    /// entry wins.
    /// </summary>
    static readonly ((DateTime start, DateTime end) Window, string TableName)[] SpecialSeasons =
    [
        (SeasonHelper.ValentineSkinStartEnd, "SeasonPassTable_Valentine"),
        (SeasonHelper.SaintPatrickSkinStartEnd, "SeasonPassTable_SaintPatrick"),
        (SeasonHelper.SpringSkinStartEnd, "SeasonPassTable_Spring"),
        (SeasonHelper.EasterSkinStartEnd, "SeasonPassTable_Easter"),
        (SeasonHelper.WesternSkinStartEnd, "SeasonPassTable_Western"),
        (SeasonHelper.SummerSkinStartEnd, "SeasonPassTable_Summer"),
        (SeasonHelper.ChristmasSkinStartEnd, "SeasonPassTable_Christmas"),
        (SeasonHelper.Christmas2SkinStartEnd, "SeasonPassTable_Christmas2"),
        (SeasonHelper.IndependencedaySkinStartEnd, "SeasonPassTable_Independenceday"),
        (SeasonHelper.MusicSkinStartEnd, "SeasonPassTable_Music"),
        (SeasonHelper.ArcadeSkinStartEnd, "SeasonPassTable_Arcade"),
        (SeasonHelper.StarlightSkinStartEnd, "SeasonPassTable_Starlight"),
        (SeasonHelper.HalloweenSkinStartEnd, "SeasonPassTable_Halloween"),
        (SeasonHelper.Halloween2SkinStartEnd, "SeasonPassTable_Halloween2"),
        (SeasonHelper.ThanksgivingSkinStartEnd, "SeasonPassTable_ThanksGiving"),
        (SeasonHelper.Thanksgiving2SkinStartEnd, "SeasonPassTable_ThanksGiving2"),
        (SeasonHelper.NewYearSkinStartEnd, "SeasonPassTable_NewYear"),
        (SeasonHelper.Valentine1SkinStartEnd, "SeasonPassTable_Valentine1"),
        (SeasonHelper.SaintPatrick1SkinStartEnd, "SeasonPassTable_SaintPatrick1"),
        (SeasonHelper.Easter1SkinStartEnd, "SeasonPassTable_Easter1"),
        (SeasonHelper.Spring1SkinStartEnd, "SeasonPassTable_Spring1"),
        (SeasonHelper.Western1SkinStartEnd, "SeasonPassTable_Western1"),
        (SeasonHelper.Independenceday1SkinStartEnd, "SeasonPassTable_Independenceday1"),
        (SeasonHelper.Summer1SkinStartEnd, "SeasonPassTable_Summer1"),
        (SeasonHelper.Music1SkinStartEnd, "SeasonPassTable_Music1"),
        (SeasonHelper.FootballSkinStartEnd, "SeasonPassTable_Football"),
        (SeasonHelper.Halloween2026_1SkinStartEnd, "SeasonPassTable_Halloween2026_1"),
        (SeasonHelper.Halloween2026_2SkinStartEnd, "SeasonPassTable_Halloween2026_2"),
        (SeasonHelper.Thanksgiving2026_1SkinStartEnd, "SeasonPassTable_Thanksgiving2026_1"),
        (SeasonHelper.Thanksgiving2026_2SkinStartEnd, "SeasonPassTable_Thanksgiving2026_2"),
    ];

    public static bool IsBreakTime
    {
        get
        {
            var now = DateTimeWrapper.Now;
            // The season ends where the next one starts. With 14 days and a break of 1 hour, the
            // break begins 13 days and 23 hours after the season's start.
            var end = StartOf(GetCurrentSeasonNumber() + 1);
            return end.AddHours(-BreakHours) <= now && now <= end;
        }
    }

    public bool IsAvailableDay => Gate.IsEnabled && !IsBreakTime && DateTimeWrapper.Now >= EventBeginDateTime;

    /// <summary>
    /// If DateTimeWrapper gives a time before the first season, the number is taken from
    /// Time.LocalNow instead.
    /// </summary>
    [FailureValue(-1)]
    public static int GetCurrentSeasonNumber() => SeasonAt(DateTimeWrapper.Now >= EventBeginDateTime ? DateTimeWrapper.Now : Time.LocalNow);

    public static (DateTime start, DateTime end) GetCurrentSeasonPeriod()
    {
        var start = StartOf(GetCurrentSeasonNumber());
        return (start, start.AddDays(EventDays).AddHours(-BreakHours));
    }

    public static string GetCurrentSeasonTableName() => TableNameAt(DateTimeWrapper.Now);

    public static string GetSeasonEventId() => $"{EventIdPrefix}-{GetCurrentSeasonNumber()}";

    /// <summary>
    /// Null for a number of 0 or less and for one past the last season that DateTime can hold, so
    /// StartOf can't overflow. The invariant culture keeps digits and calendar the same whatever
    /// the device's language.
    /// </summary>
    public static string? EventInfoSeason(int seasonNumber) => seasonNumber > 0 && seasonNumber <= SeasonAt(DateTime.MaxValue.Date)
        ? StartOf(seasonNumber).ToString("yyyyMMdd", CultureInfo.InvariantCulture)
        : null;

    /// <summary>
    /// The added second makes 23:59:59 count as the next day, so the number goes up one second
    /// before midnight. Whole days are divided: 13 days after the begin give 13 / 14 + 1 = 1, and
    /// 14 days give 2.
    /// </summary>
    internal static int SeasonAt(DateTime time) => (time.AddSeconds(1).Date - EventBeginDateTime).Days / EventDays + 1;

    internal static string TableNameAt(DateTime time)
    {
        // Goes back 26 seasons, or 364 days, at a time until season 124 or earlier: 125 becomes
        // 99, and 151 becomes 125 and then 99. Only whole seasons are taken off, so the day within
        // the season stays the same.
        while (time >= StartOf(LastDatedSeason + 1))
            time = time.AddDays(-SeasonsOfYear * EventDays);
        // The last second of a window still belongs to it. Without a match Find returns a default
        // tuple, whose TableName is null, and that leads to the normal table.
        return Array.Find(SpecialSeasons, season => season.Window.start <= time && time < season.Window.end.AddSeconds(1)).TableName
            ?? NormalSeasonTableName;
    }

    static DateTime StartOf(int season) => EventBeginDateTime.AddDays(EventDays * (season - 1));
}
