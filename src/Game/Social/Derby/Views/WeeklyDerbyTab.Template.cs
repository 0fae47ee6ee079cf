/*
 * Builds the tab's objects in code and stores them in the fields that the tab's logic works with.
 * Build lays down the scene and the hero, calls AddBoard for podium, list and result bar and
 * AddPanels for the other states, then adds the header. Board, panels and countdown start switched
 * off; Render and the ribbon's Apply bring up what the state needs. The row builders at the end
 * are templates for the pool from which GetCell draws.
 */
namespace Orbolo.VantrelWeekly;

partial class WeeklyDerbyTab
{
    /// <summary>
    /// Where the sheet begins, from the top. The podium, the list and the panels are measured from
    /// it and move along: the list starts at 798, the panels at 964.
    /// </summary>
    const float SheetTop = 784;

    /// <summary>The lobby's tab bar, and the chosen tab that rises from it.</summary>
    const float ListFoot = 134;

    /// <summary>So far the rows still show below the list's end, beside the chosen tab.</summary>
    const float RowsBelow = ListFoot - LevelSceneTemplate.TabBarHeight;

    internal static WeeklyDerbyTab Build(Component parent)
    {
        var look = WeeklyDerbyLook.Look;
        var tab = parent.Rect("Weekly derby").Fill().Add<WeeklyDerbyTab>();
        tab.EventScene(look.Scene);
        // Render shows this whenever the board is hidden, which is why the board has a sheet of
        // its own.
        var waiting = tab.Rect("Hero and sheet").Fill();
        waiting.Rect("Hero").FromTop(0, 560).Hero(look.Hero, 260, Pal.White);
        waiting.Box("event_sheet", 0, 0).Fill(top: SheetTop);
        tab.hero = waiting.gameObject;
        // Must run before the header is built, which hangs the glints on the transition made in
        // here.
        tab.AddBoard();
        tab.AddPanels();

        var header = tab.Rect("Header").Upright(EventPage.Width);
        tab.header = header.gameObject;
        header.EventTitle(look, 400).FromTop(0, 226);
        var ribbon = tab.ribbon = header.Add<WeeklyDerbyRibbon>();
        ribbon.timer = header.Countdown().FromTop(0, 296).Off();
        tab.transition.timerParticle = ribbon.timer.Rect("Glints").Add<Particles>().Sparks(120).Manual();
        ribbon.descText = header.Rect("Lines", 640, 92).FromTop(0, 319).Words("", 25, look.Key).At(0, -23);
        header.RoundButton("info").FromTop(-312, 222).Named("Info").OnClick(ribbon.OnClickInfo);
        tab.hoverBubble = tab.Bubble<Rankings.HoverBubble>("View Profile");
        return tab;
    }

    void AddBoard()
    {
        var board = this.Rect("Board").Fill().Off();
        panelBoard = board.gameObject;
        var podium = board.Rect("Steps").Upright(EventPage.Width);
        rankerHolder = podium.Add<WeeklyDerbyLeaderboardRankerItemHolder>();
        var steps = podium.Podium(SheetTop, KeyColour.Coral, WeeklyDerbyLook.Token, hasTeams: true);
        // The frame is for the first place: the steps have to come in the order in which the
        // holder gives out the ranks.
        steps[0].Avatar.Picture("derby_frame").At(0, -10);
        rankerHolder.items = [.. steps.Select(WeeklyDerbyLeaderboardRankerItem.AddTo)];
        board.Box("event_sheet", 0, 0).Fill(top: SheetTop);

        var column = board.Rect("Rows").Upright(EventPage.Width);
        var list = column.Rect("Room").Fill(bottom: ListFoot, top: SheetTop + 14).RankList(RowsBelow);
        (tableView, myStickyMask) = (list.Table, list.Shade);
        // Made directly and not taken from the pool, so GetCell and the table don't touch it;
        // RebuildBoard fills it.
        _myStickyItem = BuildRow(isMine: true);
        _myStickyItem.transform.SetParent(list.Bottom, keepWorld: false);
        // Placed after SetParent, since the offset counts from the new parent.
        _myStickyItem.At(0, ListLayout.ItemHeight / 2);
        transition = this.With<WeeklyDerbyTransition>(slide => slide.board = board);
        rewardFx = this.Add<WeeklyDerbyRewardFx>();

        // The list ends so much higher that its last row doesn't reach behind the button.
        var bar = board.Rect("Result", EventPage.Width, 116 + RowsBelow)
            .At(0, ListFoot + (116 + RowsBelow) / 2, ChildAlign.LowerCentre).Off();
        resultBottom = bar.Add<WeeklyDerbyResultBottom>();
        // Lift moves the lower edge of this rect, which is how the list makes room for the bar.
        resultBottom.bottomTarget = list.Root;
        // Neither button is given an offset: they can share a place, as Apply shows at most one.
        resultBottom.claimButton = bar.Button("Claim", Tone.Green, 340);
        resultBottom.continueButton = bar.Button("Continue", Tone.Green, 340);
    }

    void AddPanels()
    {
        var key = WeeklyDerbyLook.Look.Key;
        var locked = Panel("Locked", out panelLocked);
        locked.Icon("icon_lock_l", 120).At(0, 70);
        var plate = locked.Rect("Plate", 560, 120).At(0, -70).Add<RoundBox>().Tinted(Pal.LagoonDeep);
        plate.Radius = 32;
        // Empty until Render writes the unlock level into it.
        lockedText = plate.Label("", new(32, Pal.White), 510, lines: 2);

        var invitation = Panel("Invitation", out panelNotJoined);
        invitation.Label("Win levels and race your group to the top!", TextLook.Message, 620, lines: 2).At(0, 80);
        // Wired straight to the tab's handler, whereas claim and continue go through the actions
        // of the result bar.
        invitation.Rect("Foot").At(0, -50).PlayButton("Join").OnClick(OnClickJoin);

        _offlineMessageTMP = Panel("Offline", out panelOffline).OfflineNotice().Text;

        var pause = Panel("No schedule", out panelException);
        pause.Words(WeeklyDerbyConstants.NoScheduleTitle, 36, key).At(0, 60);
        pause.Label(WeeklyDerbyConstants.NoScheduleMessage, TextLook.Body, 640, lines: 3).At(0, -40);

        // The panels share one place and start switched off; Render turns on at most one of them.
        RectTransform Panel(string name, out GameObject root)
        {
            var panel = this.Rect(name, 640, 300).FromTop(0, SheetTop + 180).Off();
            root = panel.gameObject;
            return panel;
        }
    }

    /// <summary>
    /// The player's row and the others' have separate templates, because isMine is settled when a
    /// row is built and a pooled row can't change it later.
    /// </summary>
    [Template(PoolItem)]
    static GameObject BuildOtherRow() => BuildRow(isMine: false).gameObject;

    [Template(PoolItemMe)]
    static GameObject BuildMyRow() => BuildRow(isMine: true).gameObject;

    /// <summary>
    /// Serves both templates and the copy at the foot, so a change here reaches all three.
    /// </summary>
    static LeaderboardPlayerItem BuildRow(bool isMine)
    {
        var row = LeaderboardPlayerItem.BuildRow<LeaderboardPlayerItem>(isMine);
        row.levelCount = row.TokenCount(WeeklyDerbyLook.Token, -78, ListKit.FaceY, ChildAlign.MiddleRight);
        return row;
    }
}
