/*
 * Uses the controls of the cheat panels one after another to find those that throw, log an error
 * or get stuck, and checks the effect of chosen ones. UseAll and Use do the sweeping: they work
 * each kind of control and bring the pad back when a control has closed it. Join puts the player
 * into an event first where its panel needs that. Failures logged on purpose are declared to the
 * test base, as with Announcements.
 */
using Orbolo.AncientPulse;
using Orbolo.AncientPulse.UI;
using Orbolo.LuckyBox;
using Orbolo.Merge;
using Orbolo.TidyMart;
using ZelqModule.CheatPad;

namespace Orbolo.Tests;

public class CheatPanelsJourney : DeveloperJourney
{
    /// <summary>They end the game, hang it or leave the lobby, and have tests of their own or none.</summary>
    static readonly string[] Ending = ["DeleteAccount", "ANRTest", "LevelEditor"];

    /// <summary>What the "Cheat" tab writes as errors on purpose.</summary>
    static readonly string[] Announcements = ["Cheat: ", "확률 : ", "비정상종료Test"];

    [Theory]
    [InlineData(5, "2027-03-10 12:00", true)] // every event is locked
    [InlineData(400, "2027-03-10 12:00", true)] // those of the weekdays run
    [InlineData(400, "2027-03-20 12:00", true)] // those of the weekend
    [InlineData(400, "2027-03-16 12:00", false)]
    public void Every_item_of_every_panel_can_be_used(int level, string date, bool hasServer)
    {
        Begin(new() { IsDeveloper = true, Level = level, Date = date, HasServer = hasServer });
        OpenPanel("Show All");
        var panels = Active<CheatElementBase>();
        // Each name in CheatPanels must stand for one panel that is really shown, otherwise the
        // sweep below would miss some without notice.
        Assert.Equal(CheatPanels.Names.Length, panels.Count);
        foreach (var panel in panels)
            UseAll(panel, PanelTab);
        foreach (var window in Active<DebugGui>())
            Assert.DoesNotContain(window.AllInChildren<Label>(), static label => label.Text.Contains("오류"));

        OpenTab(GameTab);
        UseAll(Find<CheatView>(), GameTab);
        // Checked after the sweep, because these errors are logged by the controls used in it.
        Assert.All(Announcements, ExpectFailure);
    }

    /// <summary>Each item is used while the event runs, the player has joined it, and its banner has been tapped.</summary>
    [Theory]
    [InlineData(typeof(GemDigCheatElement), typeof(GemDigBanner), "2027-03-10 12:00")]
    [InlineData(typeof(TidyMartCheatElement), typeof(TidyMartBanner), "2027-03-13 12:00")]
    [InlineData(typeof(MergeCheatElement), typeof(MergeBanner), "2027-03-16 12:00")]
    [InlineData(typeof(ShowdownLiveCheatElement), typeof(ShowdownLiveBanner), "2027-03-12 09:00")]
    [InlineData(typeof(MoonlitHarvestCheatElement), typeof(MoonlitHarvestBanner), "2027-03-19 09:00")]
    [InlineData(typeof(BlastMineCheatElement), typeof(BlastMineBanner), "2027-03-09 12:00")]
    [InlineData(typeof(WipeUpCheatElement), typeof(WipeUpBanner), "2027-03-16 12:00")]
    [InlineData(typeof(ToTheMoonCheatElement), typeof(ToTheMoonBanner), "2027-03-13 12:00")]
    [InlineData(typeof(CarnivalMidwayCheatElement), typeof(CarnivalMidway.CarnivalMidwayBanner), "2027-03-10 12:00")]
    [InlineData(typeof(QuestCheatElement), typeof(DailyQuestBanner), "2027-03-10 12:00")]
    [InlineData(typeof(SeasonpassCheatElement), typeof(SeasonPassBanner), "2027-03-10 12:00")]
    [InlineData(typeof(LuckyBoxCheatElement), typeof(LuckyBoxBanner), "2027-03-10 12:00")]
    public void Every_item_can_be_used_over_the_screen_of_its_event(Type panelType, Type bannerType, string date)
    {
        Begin(new() { IsDeveloper = true, Level = 400, Date = date });
        // Joined before the banner is tapped, so that the tap finds the player already in the
        // event.
        Join(panelType);
        // The banner's type is known only at run time, so all active components are searched for
        // an instance of it.
        Tap(Active<Component>().First(bannerType.IsInstanceOfType));
        Seconds(3);
        Assert.NotNull(Scene.CurrentPopup.Live());
        OpenPanel("Show All");
        // The pad isn't reopened between these controls, unlike in UseAll; they are used one after
        // another over the event's popup.
        foreach (var control in Active<CheatElementBase>().First(panelType.IsInstanceOfType).AllInChildren<Selectable>())
        {
            Use(control);
            Seconds(1);
        }
        Assert.DoesNotContain(
            Active<DebugGui>().SelectMany(static window => window.AllInChildren<Label>()), static label => label.Text.Contains("오류"));
    }

    [Fact]
    public void The_temple_plays_every_preview_and_takes_every_cheat()
    {
        Begin(new() { IsDeveloper = true, Level = 400, Date = "2027-03-15 12:00" });
        var pulse = AncientPulseManager.Instance;
        pulse.CheatAddTokens(50);
        pulse.AcceptInvite(11, 0);
        Tap<AncientPulseBanner>();
        WaitFor<AncientPulsePopup>();
        Seconds(3);
        OpenPanel("Show All");
        var previews = Find<AncientPulseVfxCheatElement>();
        var buttons = previews.AllInChildren<Button>();
        var exit = buttons.Single(static button => button.gameObject.Name == "CheatExitSlot");
        // The exit button is taken out of its place and used last, after all the previews.
        foreach (var button in buttons.Where(button => button != exit).Append(exit))
            UseOverTheTemple(button);
        // Previews warn when they are started away from their screen. Such a warning would mean
        // that the temple wasn't in front; only those that also speak of returning are let
        // through.
        Assert.DoesNotContain(Warnings, static warning => warning.Contains("화면에서만 재생된다") && !warning.Contains("복귀"));

        previews.ButtonColumns = 4;
        Assert.Equal(4, previews.GetInChildren<GridLayout>()!.LimitCount);
        Enter(Row("SeasonTier"), "99");
        Tap("티어 적용");
        // The tier typed was 99, so the entry is held to 6.
        Assert.Equal(6, pulse.UserData.SeasonTier);
        // Goes from the last button to the first, over a copy of the list.
        Find<AncientPulseCheatElement>().AllInChildren<Button>().AsEnumerable().Reverse().ToList().ForEach(Use);
        Seconds(10);

        // The pad is closed so that the preview plays over the temple, whatever came up on top is
        // dismissed, and the pad is opened again for the next button.
        void UseOverTheTemple(Button button)
        {
            Use(button);
            CheatPad.OnClickClose();
            Seconds(4);
            DismissUntil<AncientPulsePopup>();
            CheatPad.OnGestureAccepted();
        }
    }

    [Fact]
    public void The_dig_is_cleared_by_one_stage_with_and_without_its_page()
    {
        Begin(new() { IsDeveloper = true, Level = 60 });
        OpenPanel("극지탐험");
        Tap("현재 스테이지 클리어");
        Assert.Equal(2, GemDigManager.Instance.UserData.currentStageCase);
        // Floating keeps the panel in reach after Escape has closed the pad, so the same button
        // can be tapped over the dig's page.
        Tap("Float");
        Key(KeyCode.Escape);
        Tap<GemDigBanner>();
        WaitFor<GemDigPopup>();
        Tap("ToggleDebugUI");
        See("⛏ 가리기");
        Tap("현재 스테이지 클리어");
        Assert.Equal(3, GemDigManager.Instance.UserData.currentStageCase);
        // Clearing the stage also folds the debug window: its button changes from hide to show.
        See("⛏ 보이기");
    }

    [Fact]
    public void The_merge_strip_names_what_waits()
    {
        Begin(new() { IsDeveloper = true, Level = 90, Date = "2027-03-16 12:00" });
        OpenPanel("머지");
        Tap("ToggleDebugUI");
        Tap("Scenario4");
        Enter(Row("GiveObject"), "a3");
        See("빈 칸이 없습니다");
        Key(KeyCode.Escape);
        // Marks the start popup as already shown before the banner is tapped.
        Join(typeof(MergeCheatElement));
        Tap<MergeBanner>();
        // Two objects wait, B1 and C1, both for the cell (0,5).
        See("규칙 V2 · 대기: B1←(0,5) C1←(0,5)");
    }

    [Fact]
    public void Every_sign_in_the_tools_has_a_glyph_or_a_picture()
    {
        Begin(new() { IsDeveloper = true });
        // Reads the source files of the tools themselves, so a sign newly written there is covered
        // without a change here.
        var sources = Directory.GetFiles(Path.Combine(ContentSources.Folder, "../src/Game/Tools"), "*.cs", SearchOption.AllDirectories);
        var label = GameObject.Rect("Sample").transform.FlatText("");
        // Runes are taken instead of chars, because a sign beyond the basic plane is two chars in
        // a string and neither half could be looked up.
        var lacking = sources.SelectMany(static file => DebugGui.Drawable(File.ReadAllText(file)).EnumerateRunes()).Distinct()
            .Where(sign => sign.Value is > 127 and not 0xFE0F)
            .Where(sign => Sprites.Find($"emoji_{sign.Value:x}") is null && !label.ShownFont.HasGlyph(sign.Value));
        // Compared as text, so a failure prints the very signs that are lacking.
        Assert.Equal("", string.Concat(lacking));
    }

    [Fact]
    public void The_panels_change_what_they_name()
    {
        Begin(new() { IsDeveloper = true, Level = 120, Items = { ["doubleTicket"] = 4 } });
        OpenPanel("아이템");
        Tap("2배 티켓 1개만 남기기");
        Assert.Equal(1, Wallet.GetItemCount("doubleTicket"));

        OpenPanel("레벨");
        // The order counts: 9 ends as 5, "x" is no number and leaves that 5, and an empty entry
        // removes the fixed value.
        foreach (var (typed, expected) in ((string, int?)[])[("9", 5), ("x", 5), ("", null)])
        {
            Enter(Row("FixedDifficulty"), typed);
            Assert.Equal(expected, DynamicDifficultyManager.FixedDifficultyCoefficientForTest);
        }

        OpenPanel("버블 UFO");
        // A comma works as a decimal point. 0 and 100.5 are refused, which shows by the 12.5 that
        // stays, while 100 itself is accepted.
        foreach (var (typed, expected) in ((string, float)[])[("12,5", 12.5f), ("0", 12.5f), ("100.5", 12.5f), ("100", 100)])
        {
            Enter(Row("NewRecyclerInsertPercent"), typed);
            Assert.Equal(expected, BubbleRecyclerNewMode.InsertPercent);
        }

        OpenPanel("시즌패스");
        Tap("마지막 레벨 이동");
        var pass = SeasonPassManager.Instance;
        // The jump stops one point short of the total for the last tier, and leaves rewards to
        // claim for the next step.
        Assert.Equal(pass.MaxTierAccumulatedGoal - 1, pass.UserData.progress);
        Assert.NotEqual(0, pass.GetUnclaimedRewardCount());
        Tap("리워드 모두 획득");
        Assert.Equal(0, pass.GetUnclaimedRewardCount());
        // The second reset finds nothing to clear and must work as well.
        for (var reset = 0; reset < 2; reset++)
        {
            Tap("시즌패스 리셋");
            Assert.Equal(0, pass.UserData.progress);
        }

        OpenTab(GameTab);
        var collect = CollectEvent.CollectEventManager.Instance;
        collect.AddCollectPointWithDataSync(3);
        Tap("Collect this step");
        // The step was completed, so the second one begins with no progress, and the pad has
        // closed by itself.
        Assert.Equal((2, 0), (collect.CurrentStep, collect.GetDisplayProgress(collect.CollectPoint)));
        Assert.False(CheatPadManager.IsActive());
    }

    /// <summary>
    /// Does for each event what the player would do to enter it, and asserts that it worked where
    /// the call gives an answer. A panel not named here needs no joining and passes through without
    /// effect.
    /// </summary>
    static void Join(Type panel)
    {
        if (panel == typeof(ShowdownLiveCheatElement))
            Assert.Equal(RivalRaceEnterState.Active, ShowdownLiveManager.Instance.ResolveEntry());
        else if (panel == typeof(MoonlitHarvestCheatElement))
            Assert.Equal(RivalRaceEnterState.Active, MoonlitHarvestManager.Instance.ResolveEntry());
        else if (panel == typeof(BlastMineCheatElement))
            Assert.True(BlastMineManager.Instance.StartRound(isFromForcePopup: false, isNewJoin: true));
        else if (panel == typeof(WipeUpCheatElement))
            Assert.True(WipeUpManager.Instance.ConfirmJoin(fromForcedPopup: false));
        else if (panel == typeof(MergeCheatElement))
            MergeManager.Instance.UserData.startPopupShown = true;
        else if (panel == typeof(ToTheMoonCheatElement))
            ToTheMoonManager.Instance.CheckTimer();
        else if (panel == typeof(CarnivalMidwayCheatElement))
            CarnivalMidway.CarnivalMidwayManager.Instance.StartEvent();
    }

    void UseAll(Component owner, int tab)
    {
        // The controls in Ending are left out by object name, since they would stop the sweep.
        foreach (var control in owner.AllInChildren<Selectable>().Where(static control => !Ending.Contains(control.gameObject.Name)))
        {
            // The control before may have closed the pad, or it was closed below to dismiss a
            // popup.
            if (!CheatPadManager.IsActive())
                OpenTab(tab);
            Use(control);
            Frame(3);
            // With no popup and no lock the pad can stay open. Otherwise it is closed first, so
            // that what lies beneath can be dismissed.
            if (Scene.CurrentPopup == null && !IsLocked)
                continue;
            CheatPad.OnClickClose();
            Dismiss();
        }
    }

    /// <summary>
    /// Works a control by its kind, without a tap on the screen, so a control that is covered or
    /// scrolled away is used too.
    /// </summary>
    static void Use(Selectable control)
    {
        switch (control)
        {
            case TextField field:
                // First an entry that is no number, which the receiver must survive, then one that
                // is.
                field.Ended.Raise("nonsense");
                field.Ended.Raise("2");
                break;
            case Slider slider:
                // Two different values, so at least one of them is a change whatever the slider
                // showed before.
                slider.Value = 2;
                slider.Value = 1;
                break;
            case Dropdown dropdown:
                var chosen = dropdown.Value;
                // Moves to the next choice and back, so both changes are raised and the first
                // choice is in force again.
                dropdown.Value = chosen + 1;
                dropdown.Value = chosen;
                break;
            default:
                ((ISubmit)control).OnSubmit();
                break;
        }
    }
}
