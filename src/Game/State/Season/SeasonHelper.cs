/*
 * Works out which seasons run, from records that are read once into a dictionary shared by the
 * whole class. InitOrRefresh goes through ManagedSeasons and leaves its result in CurrentSeason
 * and CurrentSeasonalDashData, which stay as they are until it is called again.
 * GetSeasonTypeByDate and IsSeasonRunning work out their answers anew and don't touch that result.
 * GetSeasonalData and what rests on it alone don't read the table, so they find nothing until a
 * method that calls LoadRecords has run.
 */
namespace Orbolo;

/// <summary>
/// The calendar of the seasons, by local dates. Their records lie in the table "SeasonalDashDataList"; the current season is
/// found anew at the start and whenever the lobby is drawn.
/// </summary>
public static partial class SeasonHelper
{
    public const int UnlockLevel_WeekendSale = 90;
    public const int UnlockLevel_HolidaySale = 110;
    public const int Year = 2025;
    public const int EventDays = 10;
    /// <summary>
    /// The skins are laid out for this length: Easter starts on 12 April and Spring on 26 April,
    /// exactly 14 days later. A larger number would make such neighbours overlap.
    /// </summary>
    public const int SeasonPassEventDays = 14;

    static readonly Dictionary<SeasonType, SeasonalDashData> seasonalDataDic = [];
    static SeasonalDashDataList? seasonalDashDataList;
    /// <summary>
    /// Set only after a successful load, so a failed one is tried again at the next call of
    /// LoadRecords.
    /// </summary>
    static bool isInitScriptable;

    /// <summary>Where two overlap, this order decides.</summary>
    public static IEnumerable<SeasonType> ManagedSeasons { get; } =
    [
        SeasonType.Halloween, SeasonType.Valentine, SeasonType.SaintPatrick, SeasonType.Easter, SeasonType.Spring,
        SeasonType.Western, SeasonType.Independence, SeasonType.Summer, SeasonType.Music, SeasonType.Arcade,
        SeasonType.Starlight, SeasonType.ThanksGiving, SeasonType.Christmas, SeasonType.NewYear, SeasonType.Football,
    ];

    /// <summary><see cref="SeasonType.Normal"/> with every season that runs.</summary>
    public static SeasonType CurrentSeason { get; private set; }

    /// <summary>The record of the last season that runs.</summary>
    public static SeasonalDashData? CurrentSeasonalDashData { get; private set; }

    [FailureText("SeasonHelper.InitOrRefresh::Exception occured/{0}")]
    public static ZelqResult InitOrRefresh()
    {
        ZelqLogger.Log("SeasonHelper.InitOrRefresh");
        LoadRecords();
        // Both are reset before the loop, which only adds flags and replaces the record; otherwise
        // a season that has ended would stay current.
        CurrentSeason = SeasonType.Normal;
        CurrentSeasonalDashData = null;
        foreach (var season in ManagedSeasons)
        {
            if (!IsSeasonRunning(season) || GetSeasonalData(season) is not { } data)
                continue;
            // Each running season replaces the record but adds its flag. With Halloween (4) and
            // Arcade (4096) both running, CurrentSeason becomes 1 + 4 + 4096 = 4101, while the
            // record is Arcade's, which comes later in ManagedSeasons.
            CurrentSeasonalDashData = data;
            CurrentSeason |= season;
            if (data.IsSeasonalDashActive)
                TryLoadSeasonAtlas(season);
        }
        // Still exactly Normal only if the loop has added no season.
        if (CurrentSeason == SeasonType.Normal)
            TryUnloadPrevSeasonAtlas();
        CheckSeasonBundleTimers();
        return ZelqResult.Success;
    }

    static void LoadRecords()
    {
        if (!isInitScriptable)
            InitSeasonalDashData();
    }

    static ZelqResult InitSeasonalDashData()
    {
        if (seasonalDashDataList is not null)
            return ZelqResult.Success;
        if (!new JsonTextAssetLoader<SeasonalDashDataList>(nameof(SeasonalDashDataList), new()).TryLoad(out var list))
        {
            DebugWrapper.LogError("SeasonHelper.InitSeasonalDashData::there is no table \"SeasonalDashDataList\"");
            return ZelqResult.Failure;
        }
        // Of two records with the same season type the later one wins, where Add would throw. This
        // also lets a load that broke off halfway be repeated.
        foreach (var season in list!.allSeasons)
            seasonalDataDic[season.seasonType] = season;
        seasonalDashDataList = list;
        isInitScriptable = true;
        return ZelqResult.Success;
    }

    /// <summary>The last of the seasons at a date.</summary>
    [FailureValue(SeasonType.Normal)]
    public static SeasonType GetSeasonTypeByDate(DateTime date)
    {
        LoadRecords();
        var result = SeasonType.Normal;
        // Takes PeriodAt for the given date, not StartEndDate as IsSeasonRunning does. The result
        // is replaced, not combined, so it is one season even where several overlap.
        foreach (var season in ManagedSeasons)
            if (GetSeasonalData(season) is { } data && Contains(data.PeriodAt(date), date))
                result = season;
        return result;
    }

    public static bool IsSeasonRunning(SeasonType seasonType)
    {
        LoadRecords();
        return IsInPeriod(GetBeginEndDateTime(seasonType));
    }

    /// <summary>Both ends belong to it.</summary>
    public static bool IsInPeriod((DateTime start, DateTime end) period) => Contains(period, DateTimeWrapper.Now);

    /// <summary>
    /// The empty period of a season without a record has both ends at DateTime.MinValue, so no date
    /// of real play falls into it.
    /// </summary>
    static bool Contains((DateTime start, DateTime end) period, DateTime date) => period.start <= date && date <= period.end;

    /// <summary>The period of the first season that runs.</summary>
    public static bool TryGetCurrentHolidayPeriod(out (DateTime start, DateTime end) period)
    {
        foreach (var season in ManagedSeasons)
            if (IsInPeriod(period = GetBeginEndDateTime(season)))
                return true;
        // The loop assigns the period before testing it, so without this reset a caller would get
        // the dates of the last season tried.
        period = default;
        return false;
    }

    /// <summary>Two empty dates for a season without a record.</summary>
    public static (DateTime start, DateTime end) GetBeginEndDateTime(SeasonType seasonType) =>
        GetSeasonalData(seasonType)?.StartEndDate ?? default;

    /// <summary>
    /// Finds only the exact key. Normal must be taken off a value such as CurrentSeason first: 5 is
    /// Normal with Halloween, and 5 &amp; ~1 = 4 finds the record of Halloween.
    /// </summary>
    public static SeasonalDashData? GetSeasonalData(SeasonType season) => seasonalDataDic.GetValueOrDefault(season);

    /// <summary>The season still is the one of today.</summary>
    public static bool IsValidateCurSeason(SeasonType season) =>
        season is not (SeasonType.None or SeasonType.Normal)
        && CurrentSeasonalDashData is not null
        && (season & ~SeasonType.Normal) == GetSeasonTypeByDate(DateTimeWrapper.Now);

    public static bool IsCurSeasonalDashDataActive() => GetSeasonalData(CurrentSeason & ~SeasonType.Normal)?.IsSeasonalDashActive == true;
}
