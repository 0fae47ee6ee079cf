/*
 * Checks the ways from the lobby into a level while a popup plan is still running: clicks on Play
 * at various moments, Play inside an event's popup, a change of tab, and a level that starts
 * before a planned view opens. The tests set the ordinal of the next entry where a lane depends on
 * it, and PlanJourney fails them if popups of two rows are open together.
 */
using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class WayToLevelJourney : PlanJourney
{
    [Fact]
    public void A_click_on_play_opens_one_level_whenever_it_comes_and_nothing_opens_over_it()
    {
        Begin(new() { Level = 120, Date = "2027-03-15 12:00" });
        Pass(days: 7);
        Restart();
        Restart();
        MakeNextEntry(ExposurePolicy.StartOrdinal);
        Quit();
        // Each round starts from its own copy of this folder, so what one round saves can't change
        // the next.
        var saved = Folder;
        Player = Player with { KeepsPopups = true };
        // Answers take a second, so the clicks also fall in the time when the plan is still
        // waiting for the server.
        Server.DelaySeconds = 1;
        foreach (var frames in new[] { 0, 1, 5, 20 })
        {
            Folder = CopyOf(saved);
            Start();
            WaitUntil(static () => Lobby.HasExposureSession, "no plan begins");
            ClickOnPlayEvery(frames);
            AssertOnlyTheLevelFollows();
            Quit();
        }
    }

    void ClickOnPlayEvery(int frames)
    {
        // The place is read once, and the taps go to that spot on the screen whatever lies there.
        var play = PlaceOf(Lobby.PlayButtonTransform);
        for (var round = 0; round < 500; round++)
        {
            Frame(frames);
            // The second click tests a double tap; it is left out if the first has already opened
            // a popup.
            for (var click = 0; click < 2 && Scene.CurrentPopup == null; click++)
                TapAt(play);
            if (PopupUtility.GetPopupStack().Any(popup => popup is ReadyPopup))
                return;
            if (Scene.CurrentPopup != null)
                Leave();
        }
        throw GiveUp("Play takes no click");
    }

    void AssertOnlyTheLevelFollows()
    {
        // Gives a late popup two seconds to open over the ready popup before the stack is checked.
        Seconds(2);
        Assert.IsType<ReadyPopup>(Assert.Single(PopupUtility.GetPopupStack()));
        Tap("Play");
        WaitUntil(static () => MayShoot, "the level doesn't begin");
        // The same page after two more seconds shows that no second level was started.
        var page = PlayPage;
        Seconds(2);
        Assert.True(MayShoot && PlayPage == page);
    }

    [Fact]
    public void Play_in_an_events_popup_opens_the_ready_popup()
    {
        Begin(new() { Level = 25 });
        WinLevel();
        DismissUntil<CollectEvent.CollectEventEnterPopup>();
        Tap(Scene.CurrentPopup!.AllInChildren<CustomButton>().Last(button => button.gameObject.Name != "Close"));
        DismissUntil<ReadyPopup>();
        Assert.Contains(Plans[^1].Steps, step => step.Key == LevelSceneHandler.CollectEventUnlockKey && step.Result.EndsWith("Play"));
    }

    [Fact]
    public void Another_tab_holds_the_popups_and_gives_up_the_next_levels()
    {
        Begin(new() { Level = 15 });
        ClearLevel().OnClickNext();
        WaitUntil(static () => Scene.CurrentScene().Live() is LevelSceneHandler { HasExposureSession: true }, "the lobby doesn't come");
        Lobby.OnClickMenuItem(LevelSceneMenu.TYPE.STORE);
        // In the store tab the session goes on, yet no popup may open.
        Seconds(5);
        Assert.True(Scene.CurrentPopup == null && Lobby.HasExposureSession);

        Tap(Lobby.bottomMenu.Home);
        WaitUntil(static () => Scene.CurrentPopup != null, "the popups stay held");
        DismissUntil(static () => !Lobby.HasExposureSession || Scene.CurrentPopup.Live() is ReadyPopup, "the plan doesn't end");
        Seconds(2);
        // A ready popup also ends the wait above, but it would still be open here and fail the
        // test.
        Assert.True(Scene.CurrentPopup == null);
        Assert.Contains(Shown(Plans[^1]), step => step.Key == "ShowPiggyBankPopupUnLockLevel");
    }

    [Fact]
    public void A_floors_view_that_a_level_cuts_short_comes_on_the_next_visit()
    {
        Begin(new() { Level = 55, Date = "2027-03-16 12:00" });
        var climb = WipeUpManager.Instance;
        climb.ConfirmJoin(fromForcedPopup: false);
        climb.CheatAddScore(4);
        StartLevel();
        climb.OnLevelCleared(false, false, 1);
        // Set before leaving the level, because the return to the lobby is the entry that takes
        // this number.
        MakeNextEntry(ExposurePolicy.ProgressMinOrdinal);
        QuitLevel();
        // What slides out of a banner is read first.
        Find<WipeUpBanner>().failBubble.bubble.Show(hideDelay: 60);
        // The ledger already notes step 1 although no popup is open. The level starts in this gap,
        // and the view must still come on the next visit.
        WaitUntil(
            () => ExposureLedgerStore.Load().GetProgress(LevelSceneHandler.WipeUpStepKey, climb.UserData.eventInfoSeasonId) == 1,
            "the view isn't planned");
        Assert.Null(Scene.CurrentPopup);
        Lobby.OnClickLevelButton(Player.Level, GameMode.Normal, isForceForCheat: true);
        WaitFor<ReadyPopup>();
        Tap("Play");
        WaitUntil(static () => MayShoot, "the level doesn't begin");

        QuitLevel();
        DismissUntil<WipeUpMainPopup>();
        Dismiss();
        Assert.Equal(0, climb.GetPendingForcedViewStep());
    }

    void QuitLevel()
    {
        PlayPage.ShowPausePopup();
        WaitFor<PausePopupHandler>().OnClickQuit();
        WaitUntil(static () => Scene.CurrentScene().Live() is LevelSceneHandler { HasExposureSession: true }, "the lobby doesn't come");
    }
}
