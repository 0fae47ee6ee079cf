/*
 * Plays through the cheat pad as a developer does: ways to open it, its tabs, floating panels, hot
 * keys and debug windows, and checks that a player's build offers none of them. Each test starts
 * with Begin, drives the game by keys, touches and taps on captions, and then reads the screen or
 * the game's state. Several call Restart to tell what was stored from what only lived in memory.
 */
using ZelqModule.CheatPad;
using ZelqModule.CheatPadConsoleLogExtension;
using ZelqModule.HotKeyView;

namespace Orbolo.Tests;

public class CheatPadJourney : DeveloperJourney
{
    static readonly MadePlayer Developer = new() { IsDeveloper = true, Level = 60, Coins = 100 };

    [Fact]
    public void The_pad_opens_by_key_button_and_fingers_and_escape_closes_only_the_pad()
    {
        Begin(Developer);
        foreach (var open in WaysIn())
        {
            open();
            Assert.True(CheatPadManager.IsActive());
            Key(KeyCode.Escape);
            Seconds(.5f);
            Assert.False(CheatPadManager.IsActive());
            // Escape must be spent on the pad alone. If it also reached the scene, a popup would
            // be open here.
            Assert.Null(Scene.CurrentPopup.Live());
        }
        // Too short a press: .4 seconds must not open the pad, while the .6 seconds in WaysIn do.
        HoldRightButton(.4f);
        Assert.False(CheatPadManager.IsActive());

        Key(KeyCode.F2);
        // The order matters as well as the names, since tabs are opened by index. Two of them
        // share the title "Cheat", so a title alone doesn't identify a tab.
        string[] titles = ["Time Utility", "503 Maintenance", "Log", "Cheat", "Cheat", "Solver", "PlayRecord"];
        Assert.Equal(titles, CheatPad.CheatViewInfos.Select(static info => info.tab.titleText.Text));
        foreach (var (index, info) in CheatPad.CheatViewInfos.Index())
        {
            OpenTab(index);
            Assert.Equal([info], CheatPad.CheatViewInfos.Where(static other => other.view.ActiveSelf));
        }
    }

    [Fact]
    public void A_players_build_has_no_tools_whatever_it_is_told()
    {
        // Without IsDeveloper, everything that could switch the tools on is tried at once: start
        // arguments, a deep link and preferences saved by an earlier run.
        Begin(new()
        {
            Level = 60,
            Arguments =
            [
                "--dev", "LevelEditor", "RunGroup=x", "Levels=1-2", "AutoSolver",
                "RepoId=orbolo", "Branch=main", "LevelIndicator=1-2", "--upload-results",
            ],
            Link = $"orbolo-deeplink://ControlCenter?UserLv={int.MaxValue}",
            Saved = static () =>
            {
                Preferences.SetInt("ClientTime_JumpSec", 7 * 24 * 3600);
                Preferences.SetInt("Profile.userLv", int.MaxValue);
                Preferences.SetInt("CommonCheat_PlaySceneCheatUI", 1);
                Preferences.SetInt("LevelCheat_LevelButtonCheat", 1);
            },
        });
        foreach (var open in WaysIn())
            open();
        Key(KeyCode.F1);
        WithAlt(KeyCode.RightBracket);
        WithAlt(KeyCode.T);
        // Called directly, past the buttons and keys, so the switch itself has to refuse.
        LuckyBoxDebugGUI.Switch(true);

        Assert.True(Scene.IsInLevelScene);
        Assert.False(Profile.IsEnableCheat);
        Assert.Empty(Active<CheatPadObject>());
        Assert.Empty(Active<HotKeyView>());
        Assert.Empty(Active<DebugGui>());
        Assert.False(SolverManager.Instance.IsActive);
        Assert.Equal(1, Time.Scale);
        // The saved jump is seven days, so a tolerance of one minute is enough to show that it was
        // ignored while allowing for the time between the two readings.
        Assert.Equal(Time.UtcNow, DateTimeWrapper.NowUtc, TimeSpan.FromMinutes(1));
        Preferences.SetInt("IGNOREWELCOMEBACKCHEAT", 1);
        WelcomeBackHelper.NotConnectedDay = 3;
        Find<LevelSceneHandler>().CheckWelcomeback();
        // The preference set above must have no effect: the check leaves the 3 days as they are.
        Assert.Equal(3, WelcomeBackHelper.NotConnectedDay);
        StartLevel();
        // Hidden objects are searched too, so the cheat UI must be absent from the play page and
        // not merely switched off.
        Assert.Null(PlayPage.GetInChildren<PlaySceneCheatUI>(includeInactive: true).Live());
    }

    [Fact]
    public void A_jump_in_time_changes_the_events_and_stays_until_it_is_reset()
    {
        Begin(Developer);
        // Taken before the jump, so that the season after the restart can be compared with it
        // instead of with a fixed number.
        var season = CoinDashData.GetSeasonIndex(DateTimeWrapper.Now);
        Assert.False(CoinDashManager.IsAvailable());
        OpenTab(TimeTab);
        Tap("+7 days");
        See("2027-03-17 Wed");
        // The field takes minutes: 2 * 24 * 60 = 2880 is two days, which leads from the 17th to
        // the 19th.
        Enter(Find<TimeUtilityCheatView>().jumpMinutesInput, $"{2 * 24 * 60}");
        Tap("Jump");
        See("2027-03-19 Fri");

        Restart();
        // Both jumps add up to nine days, which is two seasons further, and they still hold after
        // the restart.
        Assert.Equal(season + 2, CoinDashData.GetSeasonIndex(DateTimeWrapper.Now));
        Assert.True(CoinDashManager.IsAvailable());
        OpenTab(TimeTab);
        Tap("Reset");
        See("2027-03-10 Wed");
    }

    [Fact]
    public void A_floating_panel_works_while_the_game_goes_on_and_the_chosen_group_is_remembered()
    {
        Begin(Developer);
        StartLevel();
        Assert.Empty(Active<PlaySceneCheatUI>());
        OpenPanel("Common");
        Tap("PlayCheats");
        Assert.Single(Active<PlaySceneCheatUI>());
        // The item panel is floated twice on purpose. The window must then hold two panels, not
        // three, and show the one chosen last.
        foreach (var name in (string[])["아이템", "럭키박스", "아이템"])
        {
            OpenPanel(name);
            Tap("Float");
        }
        Key(KeyCode.Escape);
        var window = Find<FloatingCheatPopup>();
        // Counts hidden panels as well; the next line counts only the visible one.
        Assert.Equal(2, window.AllInChildren<CheatElementBase>(includeInactive: true).Count);
        Assert.IsType<ItemCheatElement>(Assert.Single(window.AllInChildren<CheatElementBase>()));

        var grip = window.transform.FindDeep("mark_menu")!;
        var before = PlaceOf(grip);
        Drag(grip, new Vector2(10, 500));
        // The grip has to follow the pointer by the same distance, with less than one unit of
        // error.
        Assert.True(Vector2.Distance(before + new Vector2(10, 500), PlaceOf(grip)) < 1);

        Tap("코인 +10000");
        // The player began with 100 coins.
        Assert.Equal(10_100, Wallet.GetItemCount(Common.ITEM_COIN));
        Seconds(1);
        // Neither the drag nor the taps on the window may reach the board behind it and shoot a
        // bubble.
        Assert.Equal(0, PuzzleCtrl.Instance!.MoveCount);
        Tap("Remove");
        Assert.Empty(window.AllInChildren<CheatElementBase>());
        Tap("Close window");
        Assert.Empty(Active<FloatingCheatPopup>());

        Restart();
        OpenTab(PanelTab);
        Assert.IsType<ItemCheatElement>(Assert.Single(Active<CheatElementBase>()));
    }

    [Fact]
    public void The_log_is_paged_filtered_and_searched_and_an_error_is_copied()
    {
        Begin(Developer);
        OpenTab(LogTab);
        // The counts below depend on an exact log: one error and 249 infos make 250 entries. It is
        // emptied first and stopped afterwards, so that the steps of the test add none of their
        // own.
        ConsoleLogger.ClearAll();
        EngineLog.Error("The Needle");
        ExpectFailure("The Needle");
        for (var i = 0; i < 249; i++)
            EngineLog.Info($"hay {i}");
        ConsoleLogger.Stop();
        Tap("All");
        // A page holds 100 entries, so the third has 50. The second "next" on the last page must
        // stay there.
        foreach (var (button, range) in ((string, string)[])
        [
            ("next", "101~200 (2/3)"), ("next", "201~250 (3/3)"), ("next", "201~250 (3/3)"), ("back", "101~200 (2/3)"),
        ])
        {
            Tap(button);
            See(range);
        }
        Enter(Row("Search"), "HAY 24");
        // Case is ignored. "hay 24" and "hay 240" to "hay 248" match, which makes ten.
        See("1~10 (1/1)");
        Tap("Errors only");
        // The search still applies along with the filter, and the only error doesn't contain "hay
        // 24".
        See("검색결과 없음");
        Tap("Clear search");
        Tap<ConsoleLogDrawer>();
        Tap("Copy");
        Assert.Contains("Log Level: Error\n\nThe Needle\n\nStack Trace... \n", Clipboard.Text);
        Assert.Contains(nameof(The_log_is_paged_filtered_and_searched_and_an_error_is_copied), Clipboard.Text);
    }

    [Fact]
    public void The_maintenance_tab_follows_an_outage()
    {
        Begin(Developer);
        OpenTab(1);
        See("점검중 아님 (정상)");
        Server.Operate("maintenance", "1");
        // The outage is noticed through a request, so one is sent before the tab is read.
        Await(ZelqPlatform.VantrelWeekly.VantrelWeeklyHelper.GetRankingAndUserGroupAsync(isLastSeason: false));
        See(" 까지");
        Pass(minutes: 2);
        See("점검중 아님 (정상)");
        TakeFailures();
    }

    [Theory]
    [InlineData("abc", "확률값 입력에 오류", 100)]
    [InlineData("5", "작거나 같을 수 없습니다", 100)]
    [InlineData("60", "확률 : ", 60)]
    public void Only_sound_rates_of_random_bubbles_are_applied(string typed, string logged, int expected)
    {
        Begin(Developer);
        OpenTab(GameTab);
        Enter(Find<RandomBubbleCheatHandler>().inputField_startRate[0], typed);
        Tap("Set these rates");
        // All three cases are logged as errors, the accepted rate included; the text tells them
        // apart.
        ExpectFailure(logged);
        // Only the first rate was typed, so the other two must stay at 100. A refused entry leaves
        // the first at 100 too.
        Assert.Equal([expected, 100, 100], BubbleConstants.RandomBubbleStartRates);
    }

    [Fact]
    public void Deleting_the_account_quits_and_wipes_even_without_a_server()
    {
        Begin(Developer);
        Server.IsDown = true;
        OpenPanel("Common");
        Tap("개인 데이터 삭제");
        // With the server down, the game must still get as far as quitting and not wait for an
        // answer.
        WaitUntil(static () => GameLoop.QuitRequested, "the game doesn't quit");
        TakeFailures();
        Server.IsDown = false;
        Restart();
        // The player began at level 60, so 0 after the restart shows that the saved progress is
        // gone.
        Assert.Equal(0, PlayerInfo.HighestClearedLevelNumber);
    }

    [Fact]
    public void A_declared_cheat_has_a_button_while_its_owner_is_registered()
    {
        Begin(Developer);
        var owner = new Declaring();
        CheatManager.Instance.AddCheatButtons(owner);
        // Registered twice on purpose: one tap per visit must still count once, giving 2 after two
        // visits.
        CheatManager.Instance.AddCheatButtons(owner);
        for (var visit = 0; visit < 2; visit++)
        {
            OpenTab(TimeTab);
            OpenTab(GameTab);
            Tap("Count it");
        }
        Assert.Equal(2, owner.Count);
        CheatManager.Instance.RemoveCheatButtons(owner);
        // The tab is left and opened again so that its buttons are looked up anew after the
        // removal.
        OpenTab(TimeTab);
        OpenTab(GameTab);
        Assert.False(Sees("Count it"));
    }

    [Fact]
    public void Hot_keys_change_the_speed_and_are_listed()
    {
        Begin(Developer);
        WithAlt(KeyCode.RightBracket);
        Assert.Equal(10, Time.Scale);
        WithAlt(KeyCode.LeftBracket);
        Assert.Equal(1, Time.Scale);
        Key(KeyCode.F1);
        See("<color=#FAD656>LeftAlt + RightBracket</color>: 게임속도 증가");
        See("<color=#FAD656>U</color>: ShowUpdatePopup");
        Key(KeyCode.Escape);
        Seconds(.5f);
        Assert.False(Sees("Global Hotkeys"));
        Assert.Null(Scene.CurrentPopup.Live());
    }

    [Fact]
    public void A_debug_window_follows_the_game_and_its_own_button_shows_it_again()
    {
        Begin(Developer);
        OpenPanel("럭키박스");
        Tap("ToggleDebugUI");
        Tap("기회 1회 소진");
        // One of four chances has been used, and the open window must show it without being
        // reopened.
        See("<b>1/4</b></color> (남은 기회: 3)");
        Tap("ToggleDebugUI");
        Key(KeyCode.Escape);
        Assert.False(Sees("럭키박스 상태"));
        Tap("🎁 보이기");
        See("럭키박스 상태");
    }

    /// <summary>
    /// Gives actions, not results: nothing is pressed until the caller runs each one.
    /// </summary>
    IEnumerable<Action> WaysIn() => [() => Key(KeyCode.F2), () => HoldRightButton(.6f), HoldTwoFingers];

    void HoldRightButton(float seconds)
    {
        InputQueue.Press(new(360, 640), 1);
        Seconds(seconds);
        InputQueue.Release(new(360, 640), 1);
        // The release is only queued, so frames have to pass for the game to take it in.
        Frame(2);
    }

    void HoldTwoFingers()
    {
        // Both fingers go down before any time passes, so they are held together for .6 seconds,
        // and both are lifted before the next wait.
        foreach (var phase in (FingerPhase[])[FingerPhase.Began, FingerPhase.Ended])
        {
            InputQueue.Touch(1, new(130, 640), phase);
            InputQueue.Touch(2, new(590, 640), phase);
            Seconds(.6f);
        }
    }

    sealed class Declaring
    {
        public int Count;

        [Cheat("Count it")]
        public void Add() => Count++;
    }
}
