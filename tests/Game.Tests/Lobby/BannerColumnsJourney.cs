/*
 * Checks which banners the lobby's columns show when there isn't room for all. The first test
 * fills a column by hand; the others play events, let days pass with ComeBack and collect the
 * results that take up room. Collect returns to the lobby each time, so the next banner can be
 * tapped.
 */
using Orbolo.AncientPulse.UI;

namespace Orbolo.Tests;

public class BannerColumnsJourney : TeamPlayerJourney
{
    static LevelSceneOverlayHandler Overlay => ((LevelSceneHandler)Scene.CurrentScene()!).overlayHandler;

    [Fact]
    public void A_banner_that_found_no_room_comes_when_another_leaves()
    {
        Begin(new() { Level = 345, Date = "2027-03-16 12:00" });
        var sale = Overlay.seasonWeekendGroup.gameObject;
        Assert.True(sale.ActiveSelf);
        foreach (var banner in Overlay.rightBannerList) // as with the results of all earlier rounds
            banner.SetActive(true);
        // Counts the banners again: the column is over-full now, and the sale has to give way.
        Overlay.CheckShowBannersCount();
        Seconds(1);
        Assert.False(sale.ActiveSelf);
        Overlay.gemDigBanner.gameObject.SetActive(false);
        // No recount is asked for here. The sale must come back by itself within two frames of the
        // place becoming free.
        Frame(2);
        Assert.True(sale.ActiveSelf);
    }

    [Fact]
    public void All_events_that_old_results_have_kept_out_come_once_these_are_collected()
    {
        BeginInTeam("2027-03-16 12:00");
        // Sets the progress directly, which spares playing 344 levels; the next one is 345.
        PlayerInfo.HighestClearedLevelNumber = 344;
        ComeBack();
        WinLevel();
        Dismiss();
        BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true);
        WipeUpManager.Instance.ConfirmJoin(fromForcedPopup: false);
        WipeUpManager.Instance.CheatJumpToStep(3);
        // After three days the two events joined above wait with results, and their banners keep
        // the other one out.
        ComeBack(days: 3);
        Picture("columns-results");
        Assert.Empty(Active<AncientPulseBanner>());
        Collect<BlastMineBanner>();
        Collect<WipeUpBanner>();
        Picture("columns-collected");
        Assert.NotEmpty(Active<AncientPulseBanner>());
    }

    /// <summary>From 2027 on: every day of two weeks comes, and the seasons change.</summary>
    [Fact]
    public void Once_the_results_are_collected_no_running_event_lacks_a_banner()
    {
        const int Dates = 10, LobbyEntriesForAllResults = 5;
        FrameSeconds = 1 / 20f;
        BeginInTeam("2027-01-04 12:00");
        PlayerInfo.HighestClearedLevelNumber = 344;
        for (var date = 0; date < Dates; date++)
        {
            // 33 days are four weeks and five days, so the weekday shifts with each date.
            ComeBack(days: 33);
            // Starts at 2 because the return above was the first entry. Five entries per date give
            // the results time to be dealt with.
            for (var entry = 2; entry <= LobbyEntriesForAllResults; entry++)
                ComeBack();
            Seconds(3);
            Picture($"columns{date}");
            Assert.Empty(Overlay.crowdedOut);
        }
    }

    /// <summary>
    /// Opens the event by its banner, closes what it shows and gives the columns a second to fill
    /// the free place.
    /// </summary>
    void Collect<T>() where T : Component
    {
        Tap<T>();
        Settle();
        Dismiss();
        Seconds(1);
    }
}
