/*
 * Walks through the developer's pad and the debug windows, taking many pictures within one screen.
 * The methods begin as the same developer, some with another date, and then open tabs, panels or
 * windows through the helpers of DeveloperJourney. Each picture is taken after a short wait or a
 * few frames, so that what was just opened has been drawn.
 */
using ZelqModule.CheatPad;

namespace Orbolo.Screens;

/// <summary>The developer's pad, its panels and the debug windows.</summary>
sealed class CheatPadScreens : DeveloperJourney
{
    static readonly MadePlayer Developer = new() { IsDeveloper = true, Level = 120, Date = "2027-03-12 12:00" };

    [Screen("cheat-tabs", InAllShapes = true)]
    internal void Tabs()
    {
        Begin(Developer);
        Key(KeyCode.F1);
        Seconds(.3f);
        Picture("cheat-keys");
        Key(KeyCode.Escape);
        Seconds(.3f);
        Key(KeyCode.F2);
        foreach (var index in Enumerable.Range(0, CheatPad.CheatViewInfos.Count))
        {
            OpenTab(index);
            Picture($"cheat-tab-{index + 1}");
        }
        // Logged before the log tab opens so that there is a row to tap; First throws when no row
        // has index 0.
        EngineLog.Warning("A warning to look at");
        OpenTab(LogTab);
        Tap(Active<ZelqModule.CheatPadConsoleLogExtension.ConsoleLogDrawer>().First(static row => row.Index == 0));
        Picture("cheat-log-detail");
        Tap("Back");
        Tap("Options");
        Picture("cheat-log-options");
        foreach (var name in (string[])["아이템", "Common"])
        {
            OpenPanel(name);
            Tap("Float");
        }
        Tap("Groups");
        Picture("cheat-groups");
        TapAt(new(4, 4));
        Key(KeyCode.Escape);
    }

    [Screen("cheat-panels")]
    internal void Panels()
    {
        Begin(Developer);
        OpenTab(PanelTab);
        var view = Find<EasyCheatView>();
        foreach (var panel in view.cheatElementBases)
        {
            // Looks the panel up by the start of its caption, since its place in the dropdown need
            // not be its place in the list. FindIndex takes the first match and gives -1 when none
            // fits.
            view.dropdown.Value = view.dropdown.Options.ToList()
                .FindIndex(option => option.StartsWith(Flat.Captioned(panel.Title, panel.NameInCode)));
            Frame(2);
            Picture("cheat-panel-" + panel.NameInCode);
        }
    }

    [Screen("cheat-windows")]
    internal void Windows()
    {
        Begin(Developer);
        Window<CarnivalMidwayDebugGUI>();
        Window<CoinDashDebugGUI>();
        Window<LuckyBoxDebugGUI>();
        Window<TidyMartDebugGUI>();
        Window<CollectionDebugGUI>();
        WithAlt(KeyCode.T);
        Picture("cheat-window-battle");
        // The same keys again close the window, so it does not stand in the next picture.
        WithAlt(KeyCode.T);
        Window<ToTheMoonDebugGUI>();
        Window<InterstitialDebugGUI>();
        StartLevel();
        DynamicDifficultyDebugGUI.Initialize();
        DynamicDifficultyDebugGUI.Instance!.ToggleVisibility();
        Frame(2);
    }

    [Screen("cheat-window-gems")]
    internal void Gems()
    {
        // Copies the shared developer with another date and leaves the original as it is.
        Begin(Developer with { Date = "2027-03-10 12:00" });
        GemDigManager.Instance.CheatJumpToStage(6, grantRewards: false);
        // The pickaxe is added before the tile is tapped, and the popup opens last, so it shows
        // the board after that tap.
        GemDigManager.Instance.CheatAddPickaxes(1);
        GemDigManager.Instance.OnTileTap(0, 0);
        Scene.ShowPopup(nameof(GemDigPopup), true);
        GemDigDebugGUI.Switch(true);
        Seconds(2);
    }

    [Screen("cheat-window-merge")]
    internal void Waiting()
    {
        Begin(Developer with { Date = "2027-03-16 12:00" });
        Merge.MergeManager.Instance.CheatSetupScenario(8);
        Scene.ShowPopup(nameof(Merge.MergePopup));
        MergeDebugGUI.Switch(true);
        Seconds(2);
    }

    /// <summary>
    /// Destroys the window at once after its picture, so that windows do not pile up. The type name
    /// goes into the picture's name, as in cheat-window-CoinDashDebugGUI.
    /// </summary>
    void Window<T>() where T : SwitchedDebugWindow<T>, new()
    {
        SwitchedDebugWindow<T>.Switch(true);
        Frame(2);
        Picture("cheat-window-" + typeof(T).Name);
        EngineObject.DestroyNow(DebugWindow<T>.Instance!.gameObject);
    }
}
