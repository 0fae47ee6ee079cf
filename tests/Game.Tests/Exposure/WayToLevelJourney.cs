using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class WayToLevelJourney : PlanJourney
{
    /// <summary>The first popup of a lane waits unseen for a moment, in which Play takes clicks.</summary>
    static bool IsPopupInSight => Scene.CurrentPopup.Live()?.gameObject.ActiveSelf == true;

    [Fact]
    public void A_click_on_play_opens_one_level_whenever_it_comes_and_nothing_opens_over_it()
    {
        Begin(new() { Level = 120, Date = "2027-03-15 12:00" });
        Pass(days: 7);
        Restart();
        Restart();
        MakeNextEntry(ExposurePolicy.StartOrdinal);
        Quit();
        var saved = Folder;
        Player = Player with { KeepsPopups = true };
        var popupsBefore = new List<int>();
        foreach (var frames in new[] { 0, 1, 5, 20, 90 })
        {
            Folder = CopyOf(saved);
            Start();
            WaitUntil(static () => Lobby.HasExposureSession, "no plan begins");
            popupsBefore.Add(ClickOnPlayEvery(frames));
            AssertOnlyTheLevelFollows();
            Quit();
        }
        Console.WriteLine(string.Join(' ', popupsBefore)); //TMP
        Assert.True(popupsBefore[0] < popupsBefore[^1], "a quick click skips no popup");
    }

    /// <summary>Answers how many popups he had to leave until the ready popup came.</summary>
    int ClickOnPlayEvery(int frames)
    {
        var (play, left) = (PlaceOf(Lobby.PlayButtonTransform), 0);
        for (var round = 0; round < 500; round++)
        {
            Frame(frames);
            for (var click = 0; click < 2 && !IsPopupInSight; click++)
                TapAt(play);
            if (PopupUtility.GetPopupStack().Any(popup => popup is ReadyPopup))
                return left;
            if (!IsPopupInSight)
                continue;
            Leave();
            left++;
        }
        throw GiveUp("Play takes no click");
    }

    void AssertOnlyTheLevelFollows()
    {
        Seconds(2);
        Assert.IsType<ReadyPopup>(Assert.Single(PopupUtility.GetPopupStack()));
        Tap("Play");
        WaitUntil(static () => MayShoot, "the level doesn't begin");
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
        Seconds(5);
        Assert.True(Scene.CurrentPopup == null && Lobby.HasExposureSession);

        Tap(Lobby.bottomMenu.Home);
        WaitUntil(static () => Scene.CurrentPopup != null, "the popups stay held");
        DismissUntil(static () => !Lobby.HasExposureSession || Scene.CurrentPopup.Live() is ReadyPopup, "the plan doesn't end");
        Seconds(2);
        Assert.True(Scene.CurrentPopup == null);
        Assert.Contains(Shown(Plans[^1]), step => step.Key == "ShowPiggyBankPopupUnLockLevel");
    }
}
