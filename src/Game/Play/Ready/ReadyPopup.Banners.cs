/*
 * Fills the strip of event banners and the tag of the rush. LoadEventBanners decides by race state
 * and level which races get a banner. RaceBanner creates a banner or hands back the living one, so
 * the forced popups later reach the same one. LoadBanner makes them from named templates under
 * bottomBannerParent; a missing template is reported and gives null, and the callers go on without
 * that banner.
 */
namespace Orbolo;

// The banners of the events that the level feeds. They end with the popup.
partial class ReadyPopup
{
    BaseRacePopupBanner? vantrelRaceBanner, starRaceBanner;

    void LoadEventBanners()
    {
        var ranked = VantrelRaceHelper.VantrelRaceData;
        var stars = StarRaceHelper.VantrelRaceData;
        if (IsOnOffer(VantrelRaceHelper.IsActiveRace(), VantrelRaceHelper.UNLOCK_LEVEL, ranked))
            ShowRace(Common.EventType.WeekendRace);
        if (IsOnOffer(StarRaceHelper.IsActiveRace(), StarRaceHelper.UNLOCK_LEVEL, stars))
            ShowRace(Common.EventType.StarRace);
        // Has to come after the two checks above, since it looks at the banners they made. None
        // leads to no banner, so nothing is shown.
        ShowRace(PickResultOnlyRace(vantrelRaceBanner != null || starRaceBanner != null, ranked, stars));
        LoadBanner<BlastMinePopupBanner>(nameof(BlastMinePopupBanner), "TryLoadBlastMineBanner").Live()?.Redraw();

        // An active race passes at any level. One that isn't active needs a level above the unlock
        // level, not equal to it, and a ranking that can be joined.
        bool IsOnOffer(bool isActive, int unlockLevel, VantrelRaceData? race) =>
            isActive || level.levelNumber > unlockLevel && VantrelRaceDataHelper.IsJoinAble(race?.RankingDocument);

        void ShowRace(Common.EventType race) => RaceBanner(race).Live()?.InitializeAsync().Forget();
    }

    /// <summary>A race that is over shows its result only where no other race has a banner.</summary>
    public static Common.EventType PickResultOnlyRace(bool isRaceBannerLoaded, VantrelRaceData? vantrel, VantrelRaceData? star)
    {
        if (isRaceBannerLoaded)
            return Common.EventType.None;
        // If both races are over, the result of WeekendRace wins and the other isn't shown.
        return IsOver(vantrel) ? Common.EventType.WeekendRace : IsOver(star) ? Common.EventType.StarRace : Common.EventType.None;

        static bool IsOver(VantrelRaceData? race) =>
            VantrelRaceDataHelper.GetLeaderBoardState(race?.LeaderboardData) == LeaderBoardState.Finished;
    }

    /// <summary>Made when it is first asked for.</summary>
    BaseRacePopupBanner? RaceBanner(Common.EventType race) => race switch
    {
        Common.EventType.WeekendRace => vantrelRaceBanner =
            vantrelRaceBanner.Live() ?? LoadBanner<BaseRacePopupBanner>(nameof(VantrelRacePopupBanner), "TryLoadVantrelRaceBanner"),
        Common.EventType.StarRace => starRaceBanner =
            starRaceBanner.Live() ?? LoadBanner<BaseRacePopupBanner>(nameof(StarRacePopupBanner), "TryLoadStarRaceBanner"),
        _ => null,
    };

    T? LoadBanner<T>(string name, string step) where T : class
    {
        var template = Templates.Get(name);
        DebugWrapper.CheckAssert(template is not null, () => $"ReadyPopup.{step}::{name} not found");
        return template?.Create<T>(bottomBannerParent);
    }

    ZelqResult TryShowTopBannerUI()
    {
        // Unlocked isn't enough: the state must be Stable, the player must have data, and the
        // ranking in it must be alive.
        var isRunning = VantrelRushHelper.IsUnlock && VantrelRushHelper.curState == VantrelRushHelper.State.Stable
            && VantrelRushHelper.GetMyData() is { } mine && VantrelRushHelper.IsRankingAliveIn(mine);
        // Without the template the tag is left out, and the answer is still Success.
        if (isRunning && Templates.Get(nameof(TopTagSeasonalRushBanner)) is { } tag)
            tag.Create<TopTagSeasonalRushBanner>(rushBannerParentTr).Scaled(1).Off().Refresh().Forget();
        return ZelqResult.Success;
    }
}
