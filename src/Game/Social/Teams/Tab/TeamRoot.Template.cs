/*
 * Builds the page of the team tab and hands its parts to TeamRoot. Build makes two sides: a locked
 * page, and an open one with a loading state, a node for players without a team and a node for
 * those in one. BuildSolo and BuildGroup create their views switched off and wire the tabs to
 * their handlers. Camp and Strip paint the scenery behind the views, and both end in WithSheet,
 * which adds the sheet and the titled ribbon.
 */
namespace Orbolo;

public partial class TeamRoot
{
    /// <summary>Where the sheet begins under the whole camp, and under the strip that forms and searches leave of it.</summary>
    internal const float CampFoot = 478, StripFoot = 262;

    [Template("TeamTab")]
    static GameObject Build()
    {
        var page = GameObject.Rect(nameof(TeamRoot)).rect.Sized(TeamKit.PageWidth, 1280);
        var root = page.Add<TeamRoot>();
        // The locked side starts off and the open side below starts on.
        root.lockUI = BuildLocked(page, root).Off().gameObject;

        var open = page.Rect("Open").Fill();
        root.unLockUI = open.gameObject;
        open.Rect("Paper").Fill().Add<Image>().Tinted(Pal.CreamDim);
        root.loadingStateIndicator = open.LoadingState();
        root.soloTopNode = BuildSolo(open).Off();
        root.groupTopNode = BuildGroup(open).Off();
        // The chat belongs to the group node, so that must be built first. The cast throws if the
        // node's chatUI is of another type.
        root.teamChatUI = (TeamChatUI)root.groupTopNode.chatUI;
        return page.gameObject;
    }

    /// <summary>
    /// The lock is a button that leads to OnClickTutorial. The bar's text stays empty here, since
    /// BandLockedUI writes it when it is enabled.
    /// </summary>
    static BandLockedUI BuildLocked(Component page, TeamRoot root)
    {
        var locked = Camp(page, "Teams").Named("Locked").Add<BandLockedUI>();
        locked.Halo(330, Pal.SandDeep).FromTop(0, 680);
        locked.Icon("icon_lock_l", 170).FromTop(0, 680).AsButton().OnClick(root.OnClickTutorial);
        locked
            .Label("Chat with friends, share gifts and win rewards together!", TextLook.Body with { Size = 30 }, 580, lines: 3)
            .FromTop(0, 846);
        var bar = locked.Box("toast", 560, 96).FromTop(0, 976);
        locked.unLockText = bar.Label("", new(32, Pal.White), 520);
        return locked;
    }

    /// <summary>
    /// Each tab has a top view for the scenery and a UI for its content, which are separate objects
    /// and must be switched together.
    /// </summary>
    static SoloTeamTopNodeHandler BuildSolo(Component parent)
    {
        var node = parent.Rect("Solo").Fill().Add<SoloTeamTopNodeHandler>();
        node.joinTopView = Camp(node, "Join a team!").Off().gameObject;
        node.createTopView = Strip(node, "Create a team!").Off().gameObject;
        node.searchTopView = Strip(node, "Find a team!").Off().gameObject;
        node.joinUI = TeamListUI.Build(node).Off();
        node.createUI = TeamCreateUI.Build(node).Off();
        node.searchUI = TeamSearchUI.Build(node).Off();

        // The tabs come back in the order of their names, so the indexes below have to follow a
        // change here.
        var tabs = node.PageTabs("Join", "Create", "Search");
        node.joinButton = tabs[0];
        node.createButton = tabs[1];
        node.searchButton = tabs[2];
        node.joinButton.Button.OnClick(node.OnClickJoinTab);
        node.createButton.Button.OnClick(node.OnClickCreateTab);
        node.searchButton.Button.OnClick(node.OnClickSearchTab);
        return node;
    }

    /// <summary>
    /// The views sit under viewRoot and the tabs beside it, so hiding viewRoot leaves the tabs in
    /// place.
    /// </summary>
    static GroupTeamTopNodeHandler BuildGroup(Component parent)
    {
        var node = parent.Rect("Group").Fill().Add<GroupTeamTopNodeHandler>();
        var views = node.Rect("Views").Fill();
        node.viewRoot = views.gameObject;
        node.chatTopView = views.EventScene("team_chat_scene").Off().gameObject;
        node.searchTopView = Strip(views, "Find a team!").Off().gameObject;
        node.chatUI = TeamChatUI.Build(views).Off();
        node.searchUI = TeamSearchUI.Build(views).Off();

        var tabs = node.PageTabs("Chat", "Search");
        node.chatButton = tabs[0];
        node.searchButton = tabs[1];
        node.chatButton.Button.OnClick(node.OnClickChatTab);
        node.searchButton.Button.OnClick(node.OnClickSearchTab);
        return node;
    }

    /// <summary>
    /// The order of the calls is the order of the layers: the sky comes first, and the hero stands
    /// in front of the camp and the rays.
    /// </summary>
    static RectTransform Camp(Component parent, string title)
    {
        var camp = parent.Rect("Camp").Fill();
        camp.EventScene("team_sky");
        camp.Rays(900, Pal.White with { A = .5f }).FromTop(0, 320);
        camp.EventScene("team_camp");
        camp.Picture("team_bunting").Pivot(.5f, 1).FromTop(0, ListKit.PageTabsFoot - 8).Bobbing(2, 3);
        camp.Picture("team_hero").FromTop(0, 316).Bobbing(4);
        camp.Twinkles(480, 150).FromTop(0, 300);
        return WithSheet(camp, title, CampFoot);
    }

    /// <summary>
    /// A lower scene than Camp, which leaves the sheet 216 units more: it starts at 262 instead of
    /// 478.
    /// </summary>
    static RectTransform Strip(Component parent, string title)
    {
        var strip = parent.Rect("Strip").Fill();
        strip.EventScene("team_strip");
        return WithSheet(strip, title, StripFoot);
    }

    /// <summary>
    /// Called after the scenery, so the sheet covers its lower part. The ribbon sits 6 units above
    /// the sheet's edge, at 472 for the camp and 256 for the strip.
    /// </summary>
    static RectTransform WithSheet(RectTransform scene, string title, float top)
    {
        scene.Box("event_sheet", 0, 0).Fill(top: top).Named("Sheet");
        scene.Ribbon(title, Tone.Blue, 400).FromTop(0, top - 6);
        return scene;
    }
}
