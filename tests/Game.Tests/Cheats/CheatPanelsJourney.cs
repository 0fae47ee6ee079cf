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
        Assert.Equal(CheatPanels.Names.Length, panels.Count);
        foreach (var panel in panels)
            UseAll(panel, PanelTab);
        foreach (var window in Active<DebugGui>())
            Assert.DoesNotContain(window.AllInChildren<Label>(), static label => label.Text.Contains("오류"));

        OpenTab(GameTab);
        UseAll(Find<CheatView>(), GameTab);
        Forgive("TextReporter"); // SOLVER
        Assert.All(Announcements, ExpectFailure);
    }

    [Fact]
    public void Every_sign_in_the_tools_has_a_glyph_or_a_picture()
    {
        Begin(new() { IsDeveloper = true });
        var sources = Directory.GetFiles(Path.Combine(ContentSources.Folder, "../src/Game/Tools"), "*.cs", SearchOption.AllDirectories);
        var label = GameObject.Rect("Sample").transform.FlatText("");
        var lacking = sources.SelectMany(static file => DebugGui.Drawable(File.ReadAllText(file)).EnumerateRunes()).Distinct()
            .Where(sign => sign.Value is > 127 and not 0xFE0F)
            .Where(sign => Sprites.Find($"emoji_{sign.Value:x}") is null && !label.ShownFont.HasGlyph(sign.Value));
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
        foreach (var (typed, expected) in ((string, int?)[])[("9", 5), ("x", 5), ("", null)])
        {
            Enter(Row("FixedDifficulty"), typed);
            Assert.Equal(expected, DynamicDifficultyManager.FixedDifficultyCoefficientForTest);
        }

        OpenPanel("버블 UFO");
        foreach (var (typed, expected) in ((string, float)[])[("12,5", 12.5f), ("0", 12.5f), ("100.5", 12.5f), ("100", 100)])
        {
            Enter(Row("NewRecyclerInsertPercent"), typed);
            Assert.Equal(expected, BubbleRecyclerNewMode.InsertPercent);
        }

        OpenPanel("시즌패스");
        Tap("마지막 레벨 이동");
        var pass = SeasonPassManager.Instance;
        Assert.Equal(pass.MaxTierAccumulatedGoal - 1, pass.UserData.progress);
        Assert.NotEqual(0, pass.GetUnclaimedRewardCount());
        Tap("리워드 모두 획득");
        Assert.Equal(0, pass.GetUnclaimedRewardCount());

        OpenTab(GameTab);
        var collect = CollectEvent.CollectEventManager.Instance;
        collect.AddCollectPointWithDataSync(3);
        Tap("Collect this step");
        Assert.Equal((2, 0), (collect.CurrentStep, collect.GetDisplayProgress(collect.CollectPoint)));
        Assert.False(CheatPadManager.IsActive());
    }

    void UseAll(Component owner, int tab)
    {
        foreach (var control in owner.AllInChildren<Selectable>().Where(static control => !Ending.Contains(control.gameObject.Name)))
        {
            if (!CheatPadManager.IsActive())
                OpenTab(tab);
            Use(control);
            Frame(3);
            if (Scene.CurrentPopup == null && !IsLocked)
                continue;
            CheatPad.OnClickClose();
            Dismiss();
        }
    }

    static void Use(Selectable control)
    {
        switch (control)
        {
            case TextField field:
                field.Ended.Raise("nonsense");
                field.Ended.Raise("2");
                break;
            case Slider slider:
                slider.Value = 2;
                slider.Value = 1;
                break;
            case Dropdown dropdown:
                var chosen = dropdown.Value;
                dropdown.Value = chosen + 1;
                dropdown.Value = chosen;
                break;
            default:
                ((ISubmit)control).OnSubmit();
                break;
        }
    }
}
