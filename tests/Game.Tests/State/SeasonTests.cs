/*
 * Checks how the date picks the running seasons and what hangs on them: dash data, bundle timer,
 * profile frames, decorations and font names. The constructor writes its own season list and atlas
 * into the test folder, and each test then sets the clock. SeasonHelper answers some questions
 * straight from the date, while CurrentSeason and the data beside it are checked after
 * InitOrRefresh, so a test that moves the clock has to refresh before it reads them.
 */
namespace Orbolo.Tests.State;

public class SeasonTests : ClockTest
{
    /// <summary>
    /// Content is read from the test's folder, so the seasons below replace those of the game.
    /// </summary>
    protected override string Content => Folder;

    public SeasonTests()
    {
        ZelqModule.ResourceCacheSystem.SpriteCacheHelper.InitializeManually([new()]);
        Directory.CreateDirectory(Path.Combine(Folder, "atlases"));
        File.WriteAllText(Path.Combine(Folder, "atlases", "Autumn.atlas.json"), """{"name":"Autumn","pages":[],"pictures":[]}""");
        Directory.CreateDirectory(Path.Combine(Folder, "data"));
        // The two seasons overlap on purpose. A duration counts the first day: Halloween runs from
        // 11 October for 14 days, to the end of the 24th, and ThanksGiving from the 20th to the
        // end of 2 November. Both are therefore running from the 20th to the 24th.
        File.WriteAllText(Path.Combine(Folder, "data", "SeasonalDashDataList.json"), """
            { "allSeasons": [
                { "seasonType": "Halloween", "startYear": 2026, "startMonth": 10, "startDay": 11, "durationInDays": 14,
                  "isSeasonBundleActive": true, "bundleData": { "titleFontColor": " Red " } },
                { "seasonType": "ThanksGiving", "startYear": 2026, "startMonth": 10, "startDay": 20, "durationInDays": 14,
                  "isSeasonDashActive": true, "themeData": { "atlasName": "Autumn", "titleRibbonColor": "#FF8000" },
                  "isSeasonBundleActive": true, "bundleData": {} }
            ] }
            """);
    }

    [Fact]
    public void Of_two_seasons_the_order_decides()
    {
        Now("2026-10-22 12:00");
        Assert.Equal(SeasonType.ThanksGiving, SeasonHelper.GetSeasonTypeByDate(DateTimeWrapper.Now));
        Assert.True(SeasonHelper.TryGetCurrentHolidayPeriod(out var period));
        // The period is Halloween's although the season type is ThanksGiving, so the two queries
        // choose differently when seasons overlap.
        Assert.Equal((Date("2026-10-11"), Date("2026-10-24 23:59:59")), period);

        SeasonHelper.InitOrRefresh();
        // The second refresh must change nothing: flags and dash data are the same however often
        // it runs.
        SeasonHelper.InitOrRefresh();
        Assert.Equal(SeasonType.Normal | SeasonType.Halloween | SeasonType.ThanksGiving, SeasonHelper.CurrentSeason);
        // The colour is parsed from "#FF8000": FF is 255/255 = 1, 80 is 128/255 and 00 is 0.
        Assert.Equal((SeasonType.ThanksGiving, new Tint(1, 128 / 255f, 0)),
            (SeasonHelper.CurrentSeasonalDashData!.seasonType, SeasonHelper.CurrentSeasonalDashData.themeData!.titleRibbonColor));
        Assert.True(SeasonHelper.IsValidateCurSeason(SeasonType.ThanksGiving | SeasonType.Normal));
        Assert.False(SeasonHelper.IsSeasonRunning(SeasonType.Christmas) || SeasonHelper.IsCurSeasonalDashDataActive());
    }

    /// <summary>
    /// ThanksGiving starts on 20 October and lasts 14 days, so 2 November 23:59:59 is inside and
    /// the next midnight is outside. The start year is a lower bound: 2019 has no season, while
    /// 2035 repeats the one of 2026.
    /// </summary>
    [Theory]
    [InlineData("2026-11-02 23:59:59", true)]
    [InlineData("2026-11-03", false)]
    [InlineData("2019-10-22", false)]
    [InlineData("2035-10-22", true)]
    public void A_season_ends_with_its_last_second_and_comes_back_with_the_right_date(string date, bool isRunning)
    {
        Clock.Zone = Berlin;
        // The dates are local times in Berlin, so they are converted before they go into the UTC
        // clock.
        Clock.UtcNow = DateTimeWrapper.ToUtc(Date(date), latest: true);
        Assert.Equal(isRunning, SeasonHelper.IsSeasonRunning(SeasonType.ThanksGiving));
        SeasonHelper.InitOrRefresh();
        Assert.Equal(isRunning, SeasonHelper.CurrentSeason != SeasonType.Normal);
        Now("2026-10-12");
        SeasonHelper.InitOrRefresh();
        // A refresh replaces the earlier flags: ThanksGiving must not linger from the first date.
        Assert.Equal(SeasonType.Normal | SeasonType.Halloween, SeasonHelper.CurrentSeason);
    }

    [Theory]
    [InlineData(109, false)]
    [InlineData(110, true)]
    public void The_holidays_bundle_is_for_players_who_have_come_far(int level, bool isOffered)
    {
        // The same key names the timer and its stored preference, so the end of the season can be
        // checked by the preference being gone.
        const string bundle = "BUNDLE_TIMER_KEY_holidaybundle_dummy_id";
        Now("2026-10-12");
        PlayerInfo.HighestClearedLevelNumber = level;
        SeasonHelper.InitOrRefresh();
        Assert.Equal(isOffered, LocalTimerManager.IsRunning(bundle));
        Now("2026-12-01");
        SeasonHelper.InitOrRefresh();
        Assert.False(Preferences.Has(bundle));
    }

    [Fact]
    public void Frames_come_with_their_skin()
    {
        // Frame 18 appears at midnight on 6 December 2025; one second earlier it is missing.
        Now("2025-12-05 23:59:59");
        Assert.DoesNotContain(18, SeasonHelper.GetAvailableFrameIndices());
        Now("2025-12-06");
        // The indices have a gap at 8, so the count of frames can't be used as the highest index.
        Assert.Equal(
            [1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24], SeasonHelper.GetAvailableFrameIndices());
        Assert.Equal([.. Enumerable.Range(1, 14)], SeasonHelper.GetAvailableAvatarsIndices());
        // Frame 27 counts as released though the list above stops at 24: released and available
        // are separate questions.
        Assert.True(SeasonProfileReleaseDates.IsFrameReleased(27) && SeasonProfileReleaseDates.IsAvatarReleased(14));
        Assert.False(SeasonProfileReleaseDates.IsFrameReleased(26) || SeasonProfileReleaseDates.IsNameDecoReleased(4));
    }

    [Fact]
    public void Screens_follow_the_season()
    {
        Now("2026-10-12");
        SeasonHelper.InitOrRefresh();
        var halloween = new GameObject("H").Add<HalloweenDecorationChanger>();
        var christmas = new GameObject("C").Add<ChristmasDecorationChanger>();
        // Without a skin name the date decides, so Halloween's decoration shows in October and
        // that of Christmas hides.
        halloween.Change(Common.DifficultyType.Hard, null);
        christmas.Change(Common.DifficultyType.Hard, null);
        Assert.Equal((true, false), (halloween.gameObject.ActiveSelf, christmas.gameObject.ActiveSelf));
        // A given skin name outranks the season: "plain" hides Halloween in the middle of it, and
        // "christmas_test" shows Christmas in October.
        halloween.Change(Common.DifficultyType.Hard, "plain");
        christmas.Change(Common.DifficultyType.Hard, "christmas_test");
        Assert.Equal((false, true), (halloween.gameObject.ActiveSelf, christmas.gameObject.ActiveSelf));

        // The colour is stored as " Red " and must be trimmed to fit the material's name. A blank
        // colour falls back to Blue.
        Assert.Equal("MikadoBold_Normal_Red_Outline_Shadow_Thin",
            SeasonFontMaterial.Name(SeasonHelper.GetCurrentSeasonalBundleData()!.titleFontColor, isThick: false));
        Assert.Equal("MikadoBold_Normal_Blue_Outline_Shadow_Thick", SeasonFontMaterial.Name(" ", isThick: true));
    }

    [Fact]
    public void A_decoration_is_one_image_however_often_it_changes()
    {
        var picture = new Sprite("deco", new Texture("deco", 128, 64));
        Assets.AddMade<Sprite>(path => path == "deco" ? picture : null);
        var ribbon = GameObject.Rect("Ribbon").transform;
        // With no decoration yet, Apply makes one under the ribbon. Its size is half the
        // texture's, 128 by 64 becoming 64 by 32.
        var deco = SeasonDecoOverlay.Apply(null, ribbon, "deco", new(3, 4))!;
        Assert.Equal((new Vector2(64, 32), new Vector2(3, 4)), (deco.Rect.Size, deco.Rect.AnchoredPosition));
        Assert.Same(deco, SeasonDecoOverlay.Apply(deco, ribbon, "", default));
        Assert.False(deco.gameObject.ActiveSelf);
        Assert.Same(deco, SeasonDecoOverlay.Apply(deco, ribbon, "deco", default));
        // Hiding and showing again reuse the image, so the ribbon still has one child.
        Assert.Equal((true, 1), (deco.gameObject.ActiveSelf, ribbon.ChildCount));
        // Release returns null so that the caller can clear its field in the same statement.
        Assert.Null(SeasonDecoOverlay.Release(deco));
    }
}
