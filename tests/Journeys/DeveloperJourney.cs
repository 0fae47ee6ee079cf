using ZelqModule.CheatPad;

namespace Orbolo.Journeys;

/// <summary>A journey with the cheat pad.</summary>
public abstract class DeveloperJourney : Journey
{
    protected const int TimeTab = 0, LogTab = 2, GameTab = 3, PanelTab = 4;

    protected static CheatPadObject CheatPad => CheatPadManager.Instance.CheatPadObject!;

    protected void OpenTab(int index)
    {
        if (!CheatPadManager.IsActive())
            Key(KeyCode.F2);
        Tap(CheatPad.CheatViewInfos[index].tab);
    }

    /// <summary>Opens the pad and picks the panel from its list.</summary>
    protected void OpenPanel(string name)
    {
        OpenTab(PanelTab);
        Tap("Groups");
        Tap(Find<EasyCheatView>().dropdown.Options.First(option => option.StartsWith(name, StringComparison.Ordinal)));
    }

    /// <summary>Replaces the text of a field, and leaves it.</summary>
    protected void Enter(Component row, string text)
    {
        Tap(row);
        row.GetInChildren<TextField>()!.Text = "";
        Type(text);
        Key(KeyCode.Enter);
    }

    protected void WithAlt(KeyCode key)
    {
        InputQueue.KeyDown(KeyCode.Alt);
        Key(key);
        InputQueue.KeyUp(KeyCode.Alt);
        Frame(2);
    }

    protected static Transform Row(string name) => Active<Transform>().First(part => part.gameObject.Name == name);
}
