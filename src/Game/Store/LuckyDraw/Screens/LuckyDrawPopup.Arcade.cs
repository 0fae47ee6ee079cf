/*
 * Builds the popup's objects for the Arcade theme and fills the fields that the rest of
 * LuckyDrawPopup works with. BuildArcade sets up the room and the cabinet, hands the cabinet to
 * the builders of marquee, tube and deck, and adds the progress layer and the round buttons last.
 * Parts that effects have to raise or lower get a layer of their own through OwnLayer. No season
 * is read here, so texts that depend on it start empty.
 */
namespace Orbolo;

// The theme "Arcade": the whole screen is a machine.
public partial class LuckyDrawPopup
{
    static readonly KeyColour[] ballColours = [KeyColour.Coral, KeyColour.Orange, KeyColour.Leaf, KeyColour.Sky, KeyColour.Grape];

    [Template("LuckyDrawPopup_Arcade")]
    static GameObject BuildArcade() => PopupFrame.BuildBare<LuckyDrawPopup>((popup, root) =>
    {
        EventFrame.FadeIn(root);
        root.EventScene("luckydraw_room");
        var machine = root.Box("luckydraw_cabinet", 0, 0).Upright(720);
        popup.BuildMarquee(machine);
        popup.BuildTube(machine);
        popup.BuildDeck(machine);

        var progress = machine.Rect("Progress").Fill();
        popup.progressRoot = progress.gameObject;
        popup.progressBannerCanvas = OwnLayer(progress);
        // The layer is a canvas of its own, so the badge and the claim buttons in it need their
        // own raycaster to get presses.
        progress.Add<UiRaycaster>();
        popup.badge = LuckyDrawProgressBadge.Build(progress).FromTop(-238, 354);
        popup.badge.Get<Image>()!.AsButton().OnClick(popup.OnClickBadge);
        // Needs the finished badge, which becomes the area whose press toggles the bubble.
        popup.bonusProgress = LuckyDrawBonusProgress.Build(progress, (RectTransform)popup.badge.transform).FromTop(-160, 360);
        popup.infoButton = machine.RoundButton("info", Tone.Blue, 60).FromTop(-312, 46).OnClick(popup.OnClickInfo);
        popup.closeButton = machine.RoundButton("close").FromTop(312, 46).Named("Close").OnClick(popup.OnClickClose);
    });

    void BuildMarquee(Image machine)
    {
        // The halves run in opposite phase: half 0 starts dark while half 1 is lit, they swap
        // between .3 and .4 seconds and swap back by .8, where the loop joins without a jump.
        for (var half = 0; half < 2; half++)
            machine.Picture($"luckydraw_bulbs_{half}").FromTop(0, 130).Add<Animator>()
                .State("chase", Clip.Loop(.8f).Alpha((0, half), (.3f, half), (.4f, 1 - half), (.7f, 1 - half), (.8f, half)));
        // The square of the distance from the middle bends the word into an arch: the N sits at
        // 156 and the outer letters at 156 + 4 * 2.5 = 166, which is lower. There must be no more
        // colours than letters.
        foreach (var (i, colour) in ballColours.Index())
            machine.Label("", new(44, colour.Line), 60).FromTop((i - 2) * 96, 156 + (i - 2) * (i - 2) * 2.5f).Text = "BINGO"[i].ToString();

        var ribbon = machine.OfferRibbon("", KeyColour.Honey, 340).FromTop(0, 56).Scaled(.68f);
        titleSeasonText = ribbon.titleText;
        timer = machine.TimerPill().FromTop(0, 242);

        // They fill the cabinet while the bubble of the bonuses is shut.
        var mascots = machine.Rect("Mascots").FromTop(0, 362);
        mascots.Halo(300, KeyColour.Pink.Light with { A = .45f });
        foreach (var (i, colour) in ((KeyColour[])[KeyColour.Sky, KeyColour.Honey, KeyColour.Leaf]).Index())
            mascots.Rect("Mascot").At((i - 1) * 118, 0).Icon($"luckydraw_figure_{i}", i == 1 ? 108 : 80)
                .Tinted(colour.Light).Bobbing(4 + i);
        mascots.Twinkles(340, 140);
    }

    void BuildTube(Image machine)
    {
        KeyColour[] colours = [KeyColour.Pink, KeyColour.Honey, KeyColour.Sky, KeyColour.Leaf];
        boardRoot = machine.Rect("Board", 548, 524).FromTop(0, 734);
        effectCanvas = OwnLayer(boardRoot.Rect("Effects").Fill());
        var parade = effectCanvas.Rect("Parade", 520, 48).At(0, -230).Add<LuckyDrawPixelParade>();
        parade.Add<ClipBox>();
        // Nine walkers 61.7 apart take up about 555, more than the 520 of the clip box. Three
        // figures against four colours repeat only after twelve, so no two walkers look alike.
        parade.walkers =
        [
            .. Enumerable.Range(0, 9)
                .Select(i => parade.Picture($"luckydraw_figure_{i % 3}").Tinted(colours[i % 4].Light).At((i - 4) * 61.7f, 0).Rect),
        ];
        slots = LuckyDrawSlot.Board<LuckyDrawSlot>(boardRoot.Rect("Tiles").At(0, 22));

        // Tile, rewards and check mark are layered apart, so that an effect can be put between
        // them.
        foreach (var tile in slots)
        {
            tile.rootCanvas = OwnLayer(tile);
            tile.slotRewardCanvas = OwnLayer(tile.RewardRoot);
            tile.slotCurtainCanvas = OwnLayer(tile.CheckMark.Parent!);
        }

        // Off until lines are complete. The group lets the curtain and the text fade as one.
        bingoScreen = boardRoot.Rect("Bingo").Fill().Off().Add<CanvasGroup>();
        bingoScreenCanvas = OwnLayer(bingoScreen);
        var curtain = bingoScreen.Rect("Curtain").Fill().Add<RoundBox>().Tinted(KeyColour.Navy.Line with { A = .8f });
        curtain.Radius = 38;
        bingoCurtain = curtain.gameObject;
        bingoText = bingoScreen.Words("", 104, KeyColour.Pink, 500);
    }

    void BuildDeck(Image machine)
    {
        var idle = machine.Add<LuckyDrawMachineIdle>();
        idle.joystick = machine.Picture("luckydraw_stick").FromTop(-244, 1130).transform;
        idle.buttons =
        [
            machine.Picture("luckydraw_knob_honey").FromTop(230, 1080).transform,
            machine.Picture("luckydraw_knob_sky").FromTop(282, 1134).transform,
        ];
        playButton = machine.Button(LuckyDrawTexts.Play, Tone.Green, 320, 116).FromTop(0, 1106).Named("Draw").OnClick(OnClickPlay);
        // The button's own label moves up to make room for the price beneath it.
        playText = playButton.GetInChildren<Label>(includeInactive: true)!.At(0, 20).Sized(260, 60);
        playText.FontSizeMax = 42;
        priceText = playButton.face!.Label("", new(32, Pal.White, Outline: Tone.Green), 260).At(0, -24);
        footerText = machine.Words("", 28, KeyColour.Grape, 590).FromTop(0, 1246);
    }
}
