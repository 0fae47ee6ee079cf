/*
 * Builds the leaderboard page in code and binds its parts to the fields of LeaderboardRoot. Build
 * makes the root and the button handler first, since BuildHeader binds the scope buttons to that
 * handler and the page tabs are bound to it at the end. BuildList makes the table with the
 * player's own row, the jump buttons and the bubble. Wired connects each tab's click to the
 * handler.
 */
namespace Orbolo.Leaderboard;

public partial class LeaderboardRoot
{
    const float PageWidth = 720;
    /// <summary>
    /// Distances from the page's top: the scope buttons' line at 452 lies 44 below the sheet's edge
    /// and 38 above the list.
    /// </summary>
    const float SheetTop = 408, ScopeY = 452, ListTop = 490;

    /// <summary>The lobby's tab bar, and the chosen tab that rises from it.</summary>
    const float ListFoot = 134;

    /// <summary>
    /// Cup, rays and twinkles are placed from this point and move together; cloud and title have
    /// places of their own.
    /// </summary>
    const float CupX = 196, CupY = 272;

    [Template("LeaderboardTab")]
    static GameObject Build()
    {
        var page = GameObject.Rect(nameof(LeaderboardRoot)).rect.Sized(PageWidth, 1280);
        var root = page.Add<LeaderboardRoot>();
        var buttons = root.groupBtnHandler = page.Rect("Buttons").Add<LeaderboardGroupButtonHandler>();
        var normal = page.Rect("Rankings").Fill();
        root.normalRoot = normal.gameObject;
        // Header and list start switched off, so a new page shows neither until it is switched on.
        root.leaderboardTopUi = BuildHeader(normal, buttons).Off().gameObject;
        root.leaderboard = BuildList(normal).Off();
        // The middle of the list's space, measured from the page's centre: (134 - 490) / 2 = -178.
        // On a page 1280 high the space runs from 490 to 1146; its middle, 818, is 178 below 640.
        root.emptyNote = root.leaderboard.EmptyNote("Nobody is here yet.").At(0, (ListFoot - ListTop) / 2).gameObject;
        root.stateIndicator = normal.LoadingState().At(0, (ListFoot - ListTop) / 2);

        var notice = normal.Box("toast", 665, 104).FromTop(0, 344).Named("Maintenance").Off();
        root.serviceUnavailableNotice = notice.gameObject;
        root.serviceUnavailableMessageTMP = notice.Label("", TextLook.Small with { Size = 22, Colour = Pal.White }, 610, lines: 3);

        root.weeklyTab = WeeklyDerbyTab.Build(page);
        root.weeklyDerbyTopUi = root.weeklyTab.header;

        var tabs = page.PageTabs("Weekly", "Players", "Teams");
        // The index follows the order of the names above, not the Group values: Weekly is 0 here
        // but 3 in Group.
        buttons.btnWeekly = Wired(tabs[0], buttons.OnClickWeekly);
        tabs[0].RedDotFor<WeeklyDerbyBadgeInitializer>().Fill(right: 18, top: 16).Scaled(.75f);
        buttons.btnPlayers = Wired(tabs[1], buttons.OnClickPlayers);
        buttons.btnTeams = Wired(tabs[2], buttons.OnClickTeams);
        return page.gameObject;
    }

    /// <summary>The cup on its summit, the sheet, and the choice between world and home.</summary>
    static RectTransform BuildHeader(Component parent, LeaderboardGroupButtonHandler buttons)
    {
        var header = parent.Rect("Header").Fill();
        header.EventScene("leaderboard_sky");
        header.Rays(900, Pal.White with { A = .55f }).FromTop(CupX, CupY);
        header.DriftingCloud(.8f).FromTop(326, 312);
        header.EventScene("leaderboard_peaks");
        header.Icon("event_cup", 190).FromTop(CupX, CupY);
        header.Twinkles(260, 150).FromTop(CupX, CupY - 10);
        header.Wordmark("Leaderboard", KeyColour.Sky, size: 62, width: 400).FromTop(-140, 234);
        header.Box("event_sheet", 0, 0).Fill(top: SheetTop).Named("Sheet");

        var scopes = header.Segments(524, -70, ScopeY, "Global", "Local");
        buttons.btnGlobal = Wired(scopes[0], buttons.OnClickGlobal);
        buttons.btnLocal = Wired(scopes[1], buttons.OnClickLocal);
        return header;
    }

    static LeaderboardTableView BuildList(Component parent)
    {
        var view = parent.Rect("List").Upright(PageWidth).Add<LeaderboardTableView>();
        // Without the bar's height, what is left is how far the chosen tab rises above the bar.
        var list = view.RankList(ListFoot - LevelSceneTemplate.TabBarHeight);
        list.Root.Fill(bottom: ListFoot, top: ListTop);
        view.tableView = list.Table;
        view.myRankItemMask = list.Shade;
        // Half a row up from the lower edge, so that the row stands on it.
        view.myRankItemRoot = list.Bottom.At(0, ListLayout.ItemHeight / 2, ChildAlign.LowerCentre);

        var hollows = view.Rect("Hollows").Fill();
        // The group holds the buttons but not the hollows, so it can fade both buttons together
        // while the hollows stay.
        view.focusButtonsRoot = view.Rect("Jump buttons").Fill().Add<CanvasGroup>();
        view.btnGoTop = JumpButton("up", 236);
        // Stands 66 to the right of the first: with buttons 58 wide, that leaves a gap of 8.
        view.btnGoBottom = JumpButton("down", 302);
        view.showTeamBubble = view.Bubble<HoverBubble>("View Profile");
        return view;

        // While it is away, its hollow holds its place.
        Button JumpButton(string sign, float x)
        {
            var hollow = hollows.Well(52, 52).FromTop(x, ScopeY);
            hollow.Icon("mark_" + sign, 38).Tinted(Pal.SandDeep);
            return view.focusButtonsRoot.RoundButton(sign, size: 58).FromTop(x, ScopeY);
        }
    }

    static ToggleGroupButton Wired(ToggleGroupButton tab, Action listener)
    {
        tab.Button.OnClick(listener);
        return tab;
    }
}
