/*
 * Assembles the level editor's object tree in code and hands its parts to EditSceneHandler and
 * EditLayout through their fields. Build creates the page, its conditions and the canvas first,
 * then the board, and then the panels, whose builders read what the earlier steps stored. Sizes
 * and places of the main areas are left to EditLayout, which sets them when it starts and on each
 * resize. PanelBubble and Sample put real game bubbles on the panels; the palette and the
 * conditions view use them too.
 */
namespace Orbolo;

/// <summary>Builds the page of the level editor. <see cref="EditLayout"/> places its areas.</summary>
static class EditPage
{
    /// <summary>From the back: the cream ground, the board, the panels, and the bubbles on the panels.</summary>
    internal const int GroundOrder = -100, PanelOrder = 100, SampleOrder = 101;

    /// <summary>
    /// Text for the bottom bar alone; changing a pair here does not change what a key does.
    /// </summary>
    static readonly (string Key, string Use)[] keyHints =
        [("Q", "line"), ("W", "ring"), ("E R", "slant"), ("F", "linked"), ("`", "same"), ("B", "pick"), ("X", "2 lines"), ("F1", "keys")];

    [Template("Scenes/EditScene")]
    static GameObject Build()
    {
        var page = new GameObject("EditScene").Add<EditSceneHandler>();
        page.conditions = page.transform.Group("Conditions").Add<EditLevelConditions>();
        page.canvas = page.CanvasBelow();
        page.canvas.Order = GroundOrder;
        var layout = page.canvas.FlatBackground(Pal.Cream).Add<EditLayout>();
        // Has to come before the palette and the mascots: it sets page.editCtrl, which the palette
        // copies, and layout.window, on which the mascots stand.
        BuildBoard(page, layout);

        var panels = layout.CanvasBelow("Panels").Fill();
        // Without its own sorting this canvas would be drawn with the ground at -100, behind the
        // board at 0.
        panels.OverridesSorting = true;
        panels.Order = PanelOrder;
        var sidePanels = panels.Rect("PanelRoot").Fill();
        // Holds the conditions, the palette and the counts. The phase buttons, the top bar and the
        // key hints hang on the canvas above it, so they do not depend on whether this object is
        // active.
        page.panelRoot = sidePanels.gameObject;
        layout.conditions = sidePanels.FlatBackground(Pal.CreamDim).Named("Conditions").Rect;
        page.conditionsView = EditConditionsView.Build(layout.conditions, page);
        EditPaletteTemplate.Build(page, layout, sidePanels);
        BuildCounts(page, layout, sidePanels);
        BuildPhases(page, layout, panels);
        BuildTopBar(page, panels);
        BuildKeyHints(panels);
        page.duck = Mascot(layout.window, "editor_duck", ChildAlign.UpperLeft, 90);
        page.horse = Mascot(layout.window, "editor_horse", ChildAlign.UpperRight, -90);
        return page.gameObject;
    }

    static void BuildBoard(EditSceneHandler page, EditLayout layout)
    {
        layout.window = layout.FlatBackground(Tint.Clear).Named("Board window").Rect;
        layout.form = layout.window.Rect("Form", 0, 0);
        // The board is made of world objects, so it follows the form through a WorldAnchor.
        // EditLayout scales the form to the size of a cell, which makes one board unit one cell.
        page.editCtrl = WorldAnchor.On(layout.form, order: 0).Group("Board").Add<EditCtrl>();
        page.editCtrl.board = page.editCtrl.transform;
        page.editCtrl.window = layout.window.gameObject;

        // Patterns for the pools of EditCtrl, switched off so that they are not seen themselves.
        // They carry the pool names from its constants.
        var molds = page.transform.Group("Molds").Off();
        page.guide = molds.Picture("editor_guide", name: EditCtrl.GuidePool).gameObject;
        page.guide.Get<SpriteView>()!.Order = 1;
        var ring = molds.Picture("editor_cell", name: EditCtrl.DefaultBoardPool);
        ring.Order = PartKit.ShadowOrder - 1;
        var number = ring.FlatText("", 30, Pal.InkSoft, 56).Aligned(TextAlign.Centre);
        ring.Add<DefaultBoard>().text = number;
        page.defaultBoard = ring.gameObject;
    }

    static void BuildTopBar(EditSceneHandler page, Component panels)
    {
        var bar = panels.FlatBackground(Pal.LagoonDark).AlongTop(EditLayout.TopBar).FlatRow(40, 8).Fill(10, 12, 10, 12);
        bar.FlatSign("close", FlatLook.Dark, 40).OnClick(page.OnEscape);
        bar.FlatSign("back", FlatLook.Dark, 40).Named("Previous").OnClick(page.OnClickLeft);
        page.levelIndex = bar.FlatText("1", 30, Pal.White, 66).Aligned(TextAlign.Centre);
        var next = bar.FlatSign("back", FlatLook.Dark, 40).Named("Next").OnClick(page.OnClickRight);
        // The same "back" picture serves both directions; half a turn makes it point onwards.
        next.GetInChildren<Image>(includeInactive: true)!.transform.LocalAngle = 180;
        page.dataSet = Button("DataSet", 196, page.OnClickDataSet).title;
        bar.Rect("Room").Taking(0, 40);
        page.btnClear = Button("Clear", 76, page.OnClickClear).gameObject;
        // Reads page.conditions at the click, not while the bar is built.
        Button("Save", 76, () => page.conditions.SaveLevel());
        page.btnPlay = Button("Play", 78, page.OnClickPlay, FlatLook.Go).gameObject;

        FlatButton Button(string text, float width, Action click, FlatLook look = FlatLook.Dark) =>
            bar.FlatButton(text, look: look, width: width, height: 40).OnClick(click);
    }

    static void BuildCounts(EditSceneHandler page, EditLayout layout, Component panels)
    {
        layout.counts = panels.FlatBackground(Pal.CreamDim).Named("Counts").Rect;
        var row = layout.counts.FlatRow().Fill(left: 12, right: 12);
        page.countOfColorTypeBubbles = row.FlatText("", Flat.SmallSize, width: 110);
        page.countOfBubbles = row.FlatText("", Flat.SmallSize).Aligned(TextAlign.Right);
    }

    static void BuildPhases(EditSceneHandler page, EditLayout layout, Component panels)
    {
        // Its size of 164 by 48 counts: EditLayout moves the box but keeps its SizeDelta.
        layout.phases = panels.FlatBox(Pal.White, 164, 48, Pal.Clay).Named("Phases").Rect;
        page.phaseSwitch = layout.phases.gameObject;
        var row = layout.phases.FlatRow(spacing: 4).Fill(4, 4, 4, 4);
        page.btnPaint = row.FlatButton("Paint", look: FlatLook.Dark, height: 40)
            .OnClick(() => page.EnterPhase(EditSceneHandler.Phase.IDLE));
        page.btnSelect = row.FlatButton("Select", height: 40).OnClick(() => page.EnterPhase(EditSceneHandler.Phase.EDIT));
    }

    static void BuildKeyHints(Component panels)
    {
        var bar = panels.FlatBackground(Pal.LagoonDark).Named("Keys");
        // The upper anchors drop to the bottom edge and the offset lifts the top by KeyBar, which
        // gives a strip 34 high. EditLayout leaves the same height free at the foot.
        bar.Rect.AnchorMax = new(1, 0);
        bar.Rect.OffsetMax = new(0, EditLayout.KeyBar);
        var hints = string.Join("      ", keyHints.Select(static hint => $"<color=#FFD75A>{hint.Key}</color> {hint.Use}"));
        bar.FlatText(hints, Flat.SmallSize, Pal.Mint).Aligned(TextAlign.Centre).Fill(left: 10, right: 10);
    }

    static GameObject Mascot(Component window, string picture, ChildAlign corner, float x)
    {
        // A canvas of its own lifts the picture over the board, though it is a child of the
        // board's window. It takes no raycasts, so clicks go through it, and it starts switched
        // off.
        var layer = window.Rect(picture).At(x, -90, corner).Add<Canvas>();
        layer.OverridesSorting = true;
        layer.Order = PanelOrder;
        layer.Picture(picture).IsRaycastTarget = false;
        return layer.Off().gameObject;
    }

    /// <summary>A bubble of the game on a panel, so many units across.</summary>
    internal static BubbleHandler PanelBubble(this Component parent, float size)
    {
        // The empty rect is scaled by the size and WorldAnchor copies that scale to the holder, so
        // a bubble one unit wide comes out 36 canvas units wide for a size of 36. keepWorld: false
        // lets the bubble take on the holder's place and scale.
        var holder = WorldAnchor.On(parent.Rect("Sample", 0, 0).Scaled(size), SampleOrder);
        var bubble = RizuziTemplate.Build();
        bubble.transform.SetParent(holder, keepWorld: false);
        return bubble.Get<BubbleHandler>()!;
    }

    /// <summary>One that always shows the same.</summary>
    internal static void Sample(this Component parent, float size, BubbleType type, int color) =>
        parent.PanelBubble(size).Add<EditSample>().bubble = new((int)type, 0, 0, color);
}

/// <summary>Binds the bubble view beside it once the page is shown.</summary>
sealed class EditSample : Component
{
    [Bound] internal Data.Rizuzi bubble = null!;

    /// <summary>
    /// Needs a BubbleHandler on the same object and the bubble already set; Sample sees to both.
    /// </summary>
    protected override void OnStart() => Get<BubbleHandler>()!.ShowResting(bubble);
}
