namespace Orbolo;

/// <summary>One season: when it is, and how its dash and its bundle look. From its first date on it comes back every year.</summary>
public sealed partial class SeasonalDashData
{
    public SeasonType seasonType;

    /// <summary>The goals count clears since joining, not levels of the map.</summary>
    public bool isCountBased;
    public bool isSeasonDashActive;
    public SeasonalThemeData? themeData;
    public bool isSeasonBundleActive;
    public SeasonalBundleData? bundleData;
    public int startYear, startMonth, startDay;
    public int durationInDays = 10;
    public string titleName = "", bannerSpriteName = "";

    public DateTime StartDate => StartEndDate.start;
    public DateTime EndDate => StartEndDate.end;
    public (DateTime start, DateTime end) StartEndDate => PeriodAt(DateTimeWrapper.Now);
    public bool IsSeasonalDashActive => isSeasonDashActive && themeData is not null;
    public bool IsSeasonalBundleActive => isSeasonBundleActive && bundleData is not null;

    public string SeasonalTitle => titleName;
    public string SeasonalBannerSprite => bannerSpriteName;
    public string? SeasonalTitlePrefix => themeData?.titlePrefix;
    public string? SeasonalAtlas => themeData?.atlasName;
    public string? SeasonalEventTabDesc => themeData?.eventTabDesc;
    public string? SeasonalEventCompleteTabDesc => themeData?.eventTabCompleteDesc;
    public Tint SeasonalTitleRibbonColor => themeData!.titleRibbonColor;
    public string? StartPopupDesc => themeData?.startDescName;
    public string? DescFontMaterialKey => themeData?.descFontMaterialKey;
    public Tint ProgressDescColor => themeData!.progressDescColor;
    public string? SeasonalBgSprite => themeData?.bgSpriteName;
    public string? SeasonalLevelDecoSprite => themeData?.levelDecoSpriteName;
    public string? SeasonalRewardBoxSprite => themeData?.rewardBoxSpriteName;
    public string? SeasonalProgressTemplate => themeData?.progressTemplateName;
    public string? SeasonalTutorialDesc => themeData?.tutorialDesc;
    public string? SeasonalNextRewardPopupDesc => themeData?.nextRewardPopupDesc;
    public string? CompleteObjectDesc => themeData?.completeObjectDesc;
    public (bool useTemplate, string iconName) SeasonalDashBannerInfo => (themeData!.isUsingTemplate, themeData.eventTabIcon);
    public (Vector2 position, float scale) SeasonalDashBannerLegacyInfo => (themeData!.legacyIconPos, themeData.legacyIconScale);

    /// <summary>The latest period that has begun by that date; before the first one, the first.</summary>
    public (DateTime start, DateTime end) PeriodAt(DateTime date)
    {
        var first = new DateTime(startYear, startMonth, startDay);
        var years = date.Year - startYear;
        if (years > 0 && first.AddYears(years) > date)
            years--;
        return new SeasonHelper.EventPeriod(first.AddYears(Math.Max(0, years)), durationInDays);
    }
}

public sealed class SeasonalDashDataList
{
    public List<SeasonalDashData> allSeasons = [];
}

/// <summary>One stage of a dash: the sizes of its steps, and the total up to its end.</summary>
public sealed class SeasonalDashStageInfo(IReadOnlyList<int> stageNums, int previoustotalStage)
{
    public readonly IReadOnlyList<int> stageNums = stageNums;
    public readonly int totalLevels = previoustotalStage + stageNums.Sum();
}
