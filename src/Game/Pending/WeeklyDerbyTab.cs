namespace Orbolo;

/// <summary>The derby's page in the leaderboard tab, as a player sees it who hasn't reached its level.</summary>
public class WeeklyDerbyTab : CustomUIBehaviour
{
    /// <summary>The leaderboard hides it when another group is chosen.</summary>
    [Bound] internal GameObject header = null!;

    public void Show() => header.SetActive(true);

    public void Hide()
    {
    }

    internal static WeeklyDerbyTab Build(Component parent)
    {
        var tab = parent.Rect("Weekly derby").Fill().Add<WeeklyDerbyTab>();
        tab.EventScene("scene_meadow");
        tab.Rect("Hero").FromTop(0, 490).Hero("event_cup", 280, Pal.White);
        tab.header = tab.Ribbon("Weekly Derby", width: 400).FromTop(0, 236).gameObject;
        tab.Box("event_sheet", 0, 0).Fill(top: 740);
        tab.Icon("icon_lock_l", 128).FromTop(0, 880);
        tab.Label("Weekly Derby opens at level 42!", TextLook.Heading, 620).FromTop(0, 1000);
        return tab;
    }
}
