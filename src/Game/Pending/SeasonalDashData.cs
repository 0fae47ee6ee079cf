/*
 * Describes seasons as plain data. A dash or bundle counts as active only when its switch is on
 * and its look is present, so a reader who checks the property first can use the data without a
 * null test.
 */
namespace Orbolo;

/// <summary>One season: when it is, and how its dash and its bundle look.</summary>
public sealed class SeasonalDashData
{
    public SeasonType seasonType;
    public bool isSeasonDashActive;
    public SeasonalThemeData? themeData;
    public bool isSeasonBundleActive;
    public SeasonalBundleData? bundleData;
    public int startYear, startMonth, startDay;
    public int durationInDays = 10;

    /// <summary>
    /// Computed on each read from the fields, so year, month and day must be set first; zeros name
    /// no calendar date.
    /// </summary>
    public (DateTime start, DateTime end) StartEndDate => new SeasonHelper.EventPeriod(new(startYear, startMonth, startDay), durationInDays);
    public bool IsSeasonalDashActive => isSeasonDashActive && themeData is not null;
    public bool IsSeasonalBundleActive => isSeasonBundleActive && bundleData is not null;

    public bool isCountBased;
}

public sealed class SeasonalDashDataList
{
    public List<SeasonalDashData> allSeasons = [];
}
