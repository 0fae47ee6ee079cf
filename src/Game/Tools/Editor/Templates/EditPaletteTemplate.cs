/*
 * Builds the palette, from which the user picks what to paint: the brush with its two previews and
 * erasers, the numbered quick slots, and two shelves of buttons for pieces and covers. Build
 * creates the EditPalette and gives it the board's controller, then lets each builder fill in the
 * fields of the page, the palette or the layout. The shelves come from lists of entries, in which
 * type and colour decide only the face of a button, while the click handler does the choosing.
 * EditLayout later places the brush, the slots and the column of shelves.
 */
using LevelEditor;
using static Orbolo.BubbleType;

namespace Orbolo;

/// <summary>Builds the brush, the quick slots and a button for every kind of bubble.</summary>
static class EditPaletteTemplate
{
    /// <summary>
    /// Side lengths of a shelf button and of a box for a preview or quick slot.
    /// </summary>
    const float Cell = 43, Slot = 48;
    const int AnyColor = BubbleHandler.RandomColor;

    /// <summary>What a button shows, and what it calls.</summary>
    /// <param name="Mark">Tells it from its neighbours of the same kind.</param>
    sealed record Entry(BubbleType Type, int Color, Action Click, string Mark = "");

    internal static void Build(EditSceneHandler page, EditLayout layout, Component panels)
    {
        layout.palette = panels.FlatBackground(Pal.Sand).Named("Palette").Rect;
        var palette = page.editPalette = layout.palette.Add<EditPalette>();
        // Copied once, so the board must have been built before.
        palette.editCtrl = page.editCtrl;
        layout.brush = BuildBrush(page, palette);
        layout.slots = BuildSlots(page, palette);

        var shelves = palette.FlatColumn(spacing: 5);
        // One rect in two roles: the palette knows it as its container, and EditLayout stretches
        // it below the brush and slots.
        palette.moldContainer = layout.buttons = shelves.gameObject.rect;
        BuildShelf(shelves, Pieces(palette));
        BuildShelf(shelves, Covers(palette));
    }

    static RectTransform BuildBrush(EditSceneHandler page, EditPalette palette)
    {
        var group = palette.Rect("Brush", 246, Slot);
        // Page and palette share the same preview object, so a change made through one is seen by
        // the other. The centres 24 and 77 leave 5 units between the two boxes of 48.
        page.currentBubble = palette.currentBubble = Preview(24);
        page.currentBubbleCover = palette.currentBubbleCover = Preview(77);
        palette.deletePiece = Eraser("Erase piece", 0);
        palette.deleteOthers = Eraser("Erase cover", 1);
        return group;

        BubbleHandler Preview(float x) =>
            group.FlatBox(Pal.White, Slot, Slot, Pal.Clay).At(x, 0, ChildAlign.MiddleLeft).PanelBubble(38).Off();

        Toggle Eraser(string text, int index)
        {
            // Index 0 stands 13 above the middle and index 1 stands 13 below it, so the two
            // toggles lie over each other beside the previews.
            var toggle = group.FlatToggle(text, width: 160, height: 30).Scaled(.85f).At(178, 13 - 26 * index, ChildAlign.MiddleLeft);
            // The new state of the toggle is dropped; the handler only learns which of the two
            // changed, 0 for pieces and 1 for covers.
            toggle.Changed.Add(_ => palette.OnClickDeleteGridType(index));
            return toggle;
        }
    }

    static RectTransform BuildSlots(EditSceneHandler page, EditPalette palette)
    {
        var group = palette.Rect("Slots", 264, Slot);
        var quick = page.quickSlot = group.Add<EditQuickSlotPage>();
        quick.palette = palette;
        group.FlatText("Slots", Flat.SmallSize, Pal.InkSoft, 52).Aligned(TextAlign.Centre).At(26, 11, ChildAlign.MiddleLeft);
        quick.pageNumber = group.FlatText("", Flat.SmallSize, width: 52).Aligned(TextAlign.Centre).At(26, -11, ChildAlign.MiddleLeft);
        quick.slots = [.. Enumerable.Range(0, EditQuickSlotPage.Page.COUNT).Select(index =>
        {
            // Centres lie 52 apart, a box of 48 and a gap of 4, after the 52 units of text at the
            // left. The fourth is at 84 + 52 * 3 = 240 and ends at 264, the width of the group, so
            // more slots need a wider group.
            var box = group.FlatBox(Pal.White, Slot, Slot, Pal.Clay).Named($"Slot {index + 1}")
                .At(84 + 52 * index, 0, ChildAlign.MiddleLeft);
            // Each slot's lambda keeps its own index, counted from 0, while the mark on the box
            // counts from 1. The previews are read from the page at the click.
            box.Add<Button>().OnClick(() => quick.SetSlot(index, page.currentBubble, page.currentBubbleCover, page.editCtrl));
            Mark(box, $"{index + 1}");
            var slot = box.Add<EditQuickSlotUI>();
            // Starts hidden, since a new slot has nothing to show yet.
            slot.piece = box.PanelBubble(36).Off();
            return slot;
        })];
        return group;
    }

    static void BuildShelf(Component column, IEnumerable<Entry> entries)
    {
        // Lays the buttons out in the order of the entries, so moving an entry in its list moves
        // its button.
        var shelf = column.FlatBox(Pal.Cream).Named("Shelf").Add<GridLayout>();
        shelf.CellSize = new(Cell);
        shelf.Spacing = new(.5f);
        shelf.Padding = new(4, 4, 3, 3);
        foreach (var entry in entries)
        {
            var face = shelf.FlatBox(Pal.Cream).Named($"{entry.Type} {entry.Color}");
            var button = face.Add<Button>().OnClick(entry.Click);
            // The tints for hovering and pressing act on the target graphic, so it has to be the
            // face itself.
            button.TargetGraphic = face;
            button.Look = ControlLook.Tint;
            button.HighlightedTint = Pal.Mint;
            button.PressedTint = Flat.Sky;
            // A wing is drawn at 24 units instead of 36, in a cell of 43.
            face.Sample(entry.Type == Wing ? 24 : 36, entry.Type, entry.Color);
            if (entry.Mark != "")
                Mark(face, entry.Mark);
        }
    }

    /// <summary>In the corner, over the bubble.</summary>
    static void Mark(Component box, string text)
    {
        // Bubbles on panels are drawn at SampleOrder, above the panel's own graphics. The mark
        // therefore needs its own canvas one step higher, at 102, or the bubble would cover it.
        var layer = box.Rect("Mark", 16, 16).At(-8, 8, ChildAlign.LowerRight).Add<Canvas>();
        layer.OverridesSorting = true;
        layer.Order = EditPage.SampleOrder + 1;
        layer.FlatBox(Pal.LagoonDark, 16, 16).FlatText(text, 14, Pal.White, 16).Aligned(TextAlign.Centre);
    }

    /// <summary>Each colour's button shows the colour that it really sets, whatever its handler is called.</summary>
    static Entry[] Pieces(EditPalette p) =>
    [
        new(Normal, AnyColor, p.OnClickRamdomColor), new(Normal, 0, p.OnClickRed), new(Normal, 1, p.OnClickGreen),
        new(Normal, 2, p.OnClickBlue),
        new(Normal, 3, p.OnClickYellow), new(Normal, 4, p.OnClickPurple), new(Normal, 5, p.OnClickOrange),
        new(Normal, 6, () => p.OnClickNormalBubble(6)), new(Normal, 7, () => p.OnClickNormalBubble(7)),
        new(Duo, AnyColor, p.OnClickRandomDuo), new(Butterfly, 4, p.OnClickGem),
        new(GhostEnable, 2, p.OnClickGhostEnable), new(GhostDisable, 2, p.OnClickGhostDisable),
        new(Morph, 1, p.OnClickMorph), new(Paint, 0, p.OnClickPaint), new(Chain, 0, p.OnClickChain),

        new(MiniBomb, 0, p.OnClickMinibomb), new(Lightning, 0, p.OnClickLightning),
        new(ArrowLeftRight, 0, p.OnClickArrowLeft), new(ArrowLeftUp, 0, p.OnClickArrowLeftUp), new(ArrowRightUp, 0, p.OnClickArrowRightUp),
        new(Rainbow, 0, p.OnClickRainbow), new(Orb, 0, p.OnClickFirefliesBubble), new(Fireball, 0, p.OnClickFireball),
        new(SparkBall, 0, p.OnClickSparkBall), new(Capsule, 0, p.OnClickCapsule), new(ColorPinWheel, 0, p.OnClickColorBomb),
        new(BonusMove, 0, p.OnClickBonusMoveBubble), new(Plus, 1, p.OnClickPlus), new(Minus, 0, p.OnClickMinus),
        new(Key, 0, p.OnClickKey), new(Lava, 0, p.OnClickLava),

        new(LuckyPouch, 0, p.OnClickLuckPouch1, "1"), new(LuckyPouch, 1, p.OnClickLuckPouch2, "2"),
        new(LuckyPouch, 2, p.OnClickLuckPouch3, "3"),
        new(Fire, 0, p.OnClickFire), new(MagicBomb, 0, p.OnClickMagic), new(WaterBalloon, 0, p.OnClickWaterballoon),
        new(Metal, 0, p.OnClickMetal), new(Ice, 0, p.OnClickIce),
        new(BlackHole, 0, p.OnClickSpike), new(BlackHoleEnable, 0, p.OnClickSpikeEnable), new(BlackHoleDisable, 0, p.OnClickSpikeDisable),
        new(Wood, 0, p.OnClickWood1, "1"), new(Wood, 1, p.OnClickWood2, "2"), new(Wood, 2, p.OnClickWood3, "3"),
        new(BubbleType.Cloud, 0, p.OnClickCloud), new(Balloon, 0, p.OnClickBalloon),

        new(Bulb, 0, p.OnClickBulb1, "1"), new(Bulb, 1, p.OnClickBulb2, "2"), new(Mirror, 0, p.OnClickMirror),
        new(Fog, 0, p.OnClickFoggyBubble),
        new(RubberDuck, 1, p.OnClickRubberDuckOn, "1"), new(RubberDuck, 0, p.OnClickRubberDuckOff, "0"),
        new(Jar, AnyColor, p.OnClickRamdomColorJar),
        .. Enumerable.Range(0, (int)BubbleColor.Count).Select(color => new Entry(Jar, color, () => p.OnClickJar(color))),
    ];

    /// <summary>
    /// Entries for the second shelf. Both hats have the same face, and only the "?" tells the
    /// random one from the fixed one. The number after the type picks the look of the face and is
    /// not handed to the click handler.
    /// </summary>
    static Entry[] Covers(EditPalette p) =>
    [
        new(Spark, 0, p.OnClickFairy), new(Wing, 0, p.OnClickWing), new(Leaves, 0, p.OnClickLeaves),
        new(ShutterOpen, 0, p.OnClickMetalOpen), new(ShutterClose, 0, p.OnClickMetalClose), new(SpiderWeb, 0, p.OnClickSpiderWeb),
        new(Mud, 1, p.OnClickMud), new(ColorSplash, 0, p.OnClickColorSplash),
        new(BubbleType.Lock, 0, p.OnClickLock), new(LockPlate, 0, p.OnClickLockChain),
        new(MysteryHat, 0, p.OnClickMysteryHatFixed), new(MysteryHat, 0, p.OnClickMysteryHatRandom, "?"),
    ];
}
