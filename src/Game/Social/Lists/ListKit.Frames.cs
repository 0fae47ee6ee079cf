namespace Orbolo;

/// <summary>A list with the places of the player's pinned row.</summary>
/// <param name="Top">A point on the list's upper edge; see <see cref="ListEdges.PinTo"/>.</param>
/// <param name="Shade">The band behind a row that is pinned to the lower edge; switched off.</param>
public sealed record RankListParts(RectTransform Root, TableView Table, RectTransform Top, RectTransform Bottom, GameObject Shade);

public static partial class ListKit
{
    /// <summary>How much of a lobby page the top bar and <see cref="PageTabs"/> cover together.</summary>
    public const float PageTabsFoot = 172;

    /// <summary>Between a pinned row and the end of its list, which is often the end of the window.</summary>
    public const float PinnedFoot = 14;

    const float BubbleTail = 18, BubbleEdge = 12, BubbleButtonHeight = 62, BubbleGap = 8;

    /// <summary>A list that fills its parent. Its cells bring their gap along.</summary>
    /// <param name="foot">How far below its end the list still shows its rows.</param>
    public static RankListParts RankList(this Component parent, float foot = 0)
    {
        var root = parent.Rect("Ranks").Fill();
        var table = root.Table(0, 0, spacing: 0).Fill(bottom: -foot);
        table.Viewport = table.Rect("View").Fill(bottom: foot);
        // Where nothing shows below the list, the pinned row keeps clear of its end.
        var lowest = foot > 0 ? 0 : PinnedFoot;
        var shade = root.PinnedShade(lowest);
        var top = root.Rect("Upper edge", 0, 0).At(0, 0, ChildAlign.UpperCentre);
        var bottom = root.Rect("Lower edge", 0, 0).At(0, lowest, ChildAlign.LowerCentre);
        return new(root, table, top, bottom, shade);
    }

    /// <summary>Stands where a list has no rows; switched off.</summary>
    public static RectTransform EmptyNote(this Component parent, string text)
    {
        var note = parent.Rect("Empty", 600, 260).Off();
        note.Icon("icon_tent", 120).At(0, 60);
        note.Label(text, TextLook.Message, 560, lines: 3).At(0, -60);
        return note;
    }

    /// <summary>The band behind a row that is pinned so far above this edge; switched off.</summary>
    public static GameObject PinnedShade(this Component edge, float above = 0) =>
        edge.Box("list_shade", ScreenContentArea.MaximumWidth, 240).Pivot(.5f, 1).At(0, RowHeight + above + 10, ChildAlign.LowerCentre)
            .Named("Shade").Off().gameObject;

    /// <summary>A bubble with one button. Add it after the list, so that it lies above the rows.</summary>
    public static T Bubble<T>(this Component parent, string text) where T : RowBubble, new()
    {
        var (bubble, buttons) = parent.MenuBubble<T>(228, (text, Tone.Blue));
        bubble.btn = buttons[0];
        bubble.btn_Text = buttons[0].GetInChildren<Label>(includeInactive: true);
        return bubble;
    }

    /// <summary>A bubble that is as high as those of its buttons that are on. Its ground is "Ground" below its body.</summary>
    public static (T Bubble, CustomButton[] Buttons) MenuBubble<T>(
        this Component parent, float width, params (string Text, Tone Look)[] choices)
        where T : RowBubble, new()
    {
        var bubble = parent.Rect("Hover bubble", 0, 0).Off().Add<T>();
        bubble.canvasGroup = bubble.Add<CanvasGroup>();
        bubble.scaleRoot = bubble.Rect("Scale", 0, 0);
        var body = bubble.anchorRoot = bubble.scaleRoot.Rect("Body", width, BubbleButtonHeight + (BubbleTail + BubbleEdge) * 2);
        var column = body.Add<ColumnLayout>();
        column.Padding = new(Top: BubbleTail + BubbleEdge, Bottom: BubbleTail + BubbleEdge);
        column.Align = ChildAlign.Middle;
        column.Spacing = BubbleGap;
        body.Add<SizeFitter>().Height = Fit.Preferred;

        var ground = body.Box("list_bubble", 0, 0).Fill(0, BubbleTail, 0, BubbleTail).Named("Ground");
        ground.Add<LayoutElement>().IgnoresLayout = true;
        bubble.bgUpper = ground.Picture("list_bubble_tail").At(0, 4, ChildAlign.LowerCentre).gameObject;
        bubble.bgLower = ground.Picture("list_bubble_tail").At(0, -4, ChildAlign.UpperCentre).Off().gameObject;
        bubble.bgLower.transform.LocalScale = new(1, -1, 1);
        return (bubble, [.. choices.Select(choice => body.Button(choice.Text, choice.Look, width - BubbleEdge * 2, BubbleButtonHeight))]);
    }

    /// <summary>The dark strip of tabs under the top bar of a lobby page.</summary>
    public static ToggleGroupButton[] PageTabs(this Component parent, params string[] names)
    {
        var strip = parent.Box("list_tabs", ScreenContentArea.MaximumWidth, PageTabsFoot).Pivot(.5f, 1).FromTop(0, 0).Named("Tabs");
        var row = strip.Rect("Names", 688, 58).At(0, 37, ChildAlign.LowerCentre);
        return row.Tabs(names, "list_tab_chosen", new(28, Pal.Ink), new(28, Pal.Mint));
    }

    /// <summary>Tabs in a hollow, on a sheet or a panel. The hollow is the parent of each.</summary>
    public static ToggleGroupButton[] Segments(this Component parent, float width, float x, float y, params string[] names)
    {
        var well = parent.Box("tabs", width, 60).FromTop(x, y).Named("Segments");
        return well.Rect.Tabs(names, "tab_chosen", new(24, Pal.White), new(24, Pal.InkSoft), edge: 4);
    }

    /// <summary>Stands where a list will be: three hopping orbs while it loads, a picture and a sentence when it can't.</summary>
    public static LoadingStateIndicator LoadingState(this Component parent)
    {
        var indicator = parent.Rect("State", 600, 260).Add<LoadingStateIndicator>();
        var loading = indicator.Rect("Loading", 240, 80).Off();
        var hopping = Clip.Loop(1);
        foreach (var (i, orb) in ((string[])["bbl_red", "bbl_yellow", "bbl_blue"]).Index())
        {
            loading.Icon(orb, 48).At((i - 1) * 60, 0);
            hopping.Part(orb).MoveY((i * .14f, 0), (i * .14f + .25f, 30, Ease.OutQuad), (i * .14f + .5f, 0, Ease.InQuad));
        }
        loading.Add<Animator>().State("idle", hopping);
        indicator.loading = loading.gameObject;

        indicator.disconnected = indicator.OfflineNotice("Can't connect right now. Please try again later.").Root.Off().gameObject;
        return indicator;
    }

    /// <summary>A picture and a sentence where a list would be, had the service answered.</summary>
    public static (RectTransform Root, Label Text) OfflineNotice(
        this Component parent, string text = "Please check your internet connection.")
    {
        var notice = parent.Rect("Offline", 600, 260);
        notice.Icon("img_disconnection", 140).At(0, 62);
        return (notice, notice.Label(text, TextLook.Message, 560, lines: 3).At(0, -66));
    }

    static ToggleGroupButton[] Tabs(this RectTransform row, string[] names, string chosen, TextLook on, TextLook off, float edge = 0)
    {
        var size = new Vector2((row.SizeDelta.X - edge * 2) / names.Length, row.SizeDelta.Y - edge * 2);
        return [.. names.Select((name, i) =>
        {
            var area = row.Rect(name, size.X, size.Y).At(edge + size.X * (i + .5f), 0, ChildAlign.MiddleLeft);
            area.AsTapArea().downScale = .97f;
            var tab = area.Add<ToggleGroupButton>();
            var key = area.Box(chosen, size.X, size.Y).Named("Chosen");
            key.Label(name, on, size.X - 20).At(0, edge == 0 ? 2 : 0);
            tab.on = key.gameObject;
            tab.off = area.Label(name, off, size.X - 20).At(0, edge == 0 ? 2 : 0).gameObject;
            tab.SetData(i == 0);
            return tab;
        })];
    }
}
