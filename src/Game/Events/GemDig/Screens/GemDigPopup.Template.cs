/*
 * Builds the page and its effects in code, as templates registered under the names that show them.
 * Build lays out the frame and fills the popup's fields, leaving the suitcase and the board to
 * BuildSuitcase and BuildBoard; the field values must be there before OnWillEnter reads their
 * positions. The mining and crash effects are separate templates, which the digging code places by
 * name. The sizes here are tied to those in GemDigTileView and to StrikeSeconds.
 */
namespace Orbolo;

public partial class GemDigPopup
{
    internal const string PickaxeIcon = "icon_pickaxe";

    internal static readonly EventLook Look = new("Radur Ozuvodavar", KeyColour.Sky, "dig_scene", "dig_hero", HasWordmark: true);

    [Template(nameof(GemDigPopup))]
    static GameObject Build() => EventFrame.Page<GemDigPopup>(Look, (popup, page) =>
    {
        page.Foreground("dig_snow");
        page.Title.FromTop(0, 60);
        popup.timer = page.Timer().FromTop(0, 131);
        page.Info().OnClick(popup.OnClickInfo);
        page.TakeClose().OnClick(popup.OnClickClose);
        // Starts switched off and clear; ShowBlackoutCurtain switches it on and fades it in.
        popup.blackoutCurtain = page.Body.Rect("Blackout").Upright(ScreenContentArea.MaximumWidth).Off().Add<Image>().Tinted(Tint.Clear);
        popup.BuildSuitcase(page.Body);
        popup.BuildStrip<GemDigCaseItem>(page.Body, "dig", y: 220);
        popup.BuildBoard(page.Body);
        popup.BuildCounter(page.Body, "dig", PickaxeIcon, y: 54).OnClick(popup.OnClickPickaxeArea);

        popup.effectRoot = page.Root.Rect("Effects").Fill();
        popup.tutorialArea = BoardLessonArea.Build<BoardLessonArea>(page.Root, Look.Key, messageY: 130);
        popup.tutorialArea.AddTapListener(popup.OnTutorialScreenTap);
    });

    [Template(FinalTitleBannerName)]
    static GameObject BuildTitle() => EventTitles.Build(FinalTitleBannerName, Look);

    /// <summary>A pickaxe swings about the end of its handle.</summary>
    [Template(MiningEffect)]
    static GameObject BuildMining()
    {
        // The icon sits off the centre of Swing, which has no size, so turning Swing carries the
        // icon round that point.
        var root = GameObject.Rect(MiningEffect).rect;
        root.Rect("Swing", 0, 0).At(96, -30).Icon(PickaxeIcon, 130).At(-40, 48);
        var effect = root.Add<EffectHandler>();
        effect.effectSecond = .4f;
        // Turns from -40 to 30 degrees by the strike, then eases back to 10. It keeps full size
        // until .28 and shrinks to nothing at .4, when effectSecond ends too.
        effect.animator = root.Add<Animator>().State("play", new Clip(.4f).Part("Swing")
            .Angle((0, -40), (StrikeSeconds, 30, Ease.InCubic), (.4f, 10)).Scale((0, 1), (.28f, 1), (.4f, 0)));
        return root.gameObject;
    }

    [Template(CrashEffect)]
    static GameObject BuildCrash()
    {
        var root = GameObject.Rect(CrashEffect).rect;
        root.Add<EffectHandler>().particle = root.Rect("Shards").Add<Particles>().Burst(9).Local().From(Emitter.Circle(26))
            .Speed(120, 340).Gravity(900).Life(.4f, .7f).Size(18, 36).Tumble(400).Shrink().Look(Sprites.Get("dig_shard"));
        return root.gameObject;
    }

    void BuildSuitcase(RectTransform body)
    {
        suitcaseMask = body.Rect("Suitcase window", EventPage.Width, 384).FromTop(0, 482).Add<ClipBox>();
        suitcaseRt = suitcaseMask.Picture("dig_suitcase").Named("Suitcase").Rect;
        mineralSlotRoot = suitcaseRt.Rect("Lining", 0, 0).At(0, -14).Scaled(1.5f).Rect("Slots", 0, 0);
        // Hinged at its top edge. The small negative height shows the lid folded back, and is the
        // value where the close clip starts and the open clip ends, so neither jumps.
        suitcaseRt.Picture("dig_lid").Named("Lid").Pivot(.5f, 1).At(0, 160).Rect.LocalScale = new(1, -.08f, 1);
        suitcaseAnimator = suitcaseRt.Add<Animator>().State("idle")
            .TriggerState("close", new Clip(.45f).Part("Lid").ScaleY((0, -.08f), (.3f, 1, Ease.InQuad), (.37f, .95f), (.45f, 1)))
            .TriggerState("open", new Clip(.35f).Part("Lid").ScaleY((0, 1), (.35f, -.08f)));
    }

    /// <summary>
    /// The board takes what a window leaves between the suitcase and the counter, a quarter larger than its own measures.
    /// </summary>
    void BuildBoard(RectTransform body)
    {
        // Scaling up would overflow the room, so the anchors shrink the board first: an inset of
        // .1 on both sides leaves .8 of the room, and .8 times 1.25 fills it again.
        const float zoom = 1.25f, inset = (1 - 1 / zoom) / 2, edge = BoardRim + GemDigTileView.Overlap / 2;
        var room = body.Rect("Board room").Fill(left: 14, right: 14, top: 672, bottom: 106);
        boardArea = room.Rect("Board").Fill().Scaled(zoom);
        boardArea.AnchorMin = new(inset);
        boardArea.AnchorMax = new(1 - inset);
        tileGrid = boardArea.Rect("Tiles", 400, 400).Add<GridLayout>();
        tileGrid.CellSize = new(GemDigTileView.Size);
        // Negative spacing makes neighbours overlap: 81 less 6 puts a tile at every 75.
        tileGrid.Spacing = new(-GemDigTileView.Overlap);
        tileGrid.Padding = Padding.All(BoardRim);
        tileGrid.Limit = GridLimit.Columns;
        // The grid would otherwise give the backdrop a cell and push the tiles along; the beds and
        // the gem layer opt out for the same reason.
        tileGrid.Box("dig_board", 0, 0).Fill().Add<LayoutElement>().IgnoresLayout = true;
        // Half an overlap is cut from the outer tiles, which leaves whole pitches. Five columns
        // measure 5 × 81 - 4 × 6 = 381, and less 3 on both sides 375, or 5 × 75, so the tiled
        // picture has a whole number of pitches to fill.
        var beds = tileGrid.Picture("dig_bed").Fill(edge, edge, edge, edge);
        beds.Mode = ImageMode.Tiled;
        beds.Add<LayoutElement>().IgnoresLayout = true;
        // Has the same inset as the beds, so gems line up with them, and clips what reaches past
        // the edge.
        mineralLayer = tileGrid.Rect("Gems").Fill(edge, edge, edge, edge);
        mineralLayer.Add<ClipBox>();
        mineralLayer.Add<LayoutElement>().IgnoresLayout = true;
        tileTemplate = GemDigTileView.Build(room);
        mineralViewTemplate = GemDigMineralView.Build(room);

        // Hangs from the room and not from the board, so the zoom doesn't enlarge it.
        var congrats = room.Rect("Congratulation").Off();
        congrats.Icon(Look.Hero, 200).At(0, 80);
        congrats.Words("Congratulations!", 50, KeyColour.Honey, 460).At(0, -64);
        congrats.Words("You completed all the cases!", 28, Look.Key, 420, lines: 2).At(0, -128);
        congratsRoot = congrats.gameObject;
    }
}
