/*
 * Builds the popup's objects in code and stores them in the fields that the other methods animate
 * and switch. Build sets up the frame and calls one method each for the offer, the free button,
 * the video offer and the video window. Much of it starts switched off and is shown later
 * according to the tier, the price and the videos. Several places and array orders are relied on
 * by the animations, so they have to change together.
 */
namespace Orbolo;

partial class ContinuePopupHandler
{
    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<ContinuePopupHandler>("", new(600, 700), (popup, body) =>
    {
        // The window is the frame around the body, so switching it off hides the offer and its
        // buttons in one go.
        var panel = body.Parent!.At(0, 150);
        body.FollowDifficulty();
        popup.window = panel.gameObject;
        popup.titleHolder = body.FrameTitle();
        popup.BuildOffer(body);
        popup.failInfoHandler = FailInfoHandler.Build(body).At(0, 65).Off();
        popup.failInfoHandler.Add<CanvasGroup>();
        popup.description = body.Label("", new(38, Pal.Ink), 510, lines: 2).At(0, -120);
        popup.playOn = body.Button("", width: 440, height: 112).Named("Play on").At(0, -256).OnClick(popup.OnClickPlayOn);
        popup.BuildFreeButton(body);
        // Both video parts hang beside the window, not in it, so the window of videos can stay
        // when the offer's window is switched off.
        popup.BuildVideoOffer(panel.Parent!);
        popup.BuildVideoWindow(panel.Parent!);
        popup.coinStatusBar = body.CornerCoins();
        popup.highLightUIHandler = new GameObject("Highlight", popup.transform).transform.Off().Add<HighLightUIHandler>();
        popup.highLightUIHandler.maskSprite = popup.highLightUIHandler.Curtain();
    });

    void BuildOffer(RectTransform body)
    {
        var offer = body.Rect("Offer", 0, 0).At(0, 124);
        continueInfoRoot = offer.gameObject;
        var arch = offer.SkyWindow(552, 372).Rect("Arch", 0, 0).At(0, -62);
        orbArch = arch.gameObject;
        // The bubbles stand 36 degrees apart on an ellipse, from -72 to 72. The first lies at
        // about (-167, 51) and the middle one at (0, 164). Each pops in .06 seconds after the one
        // before.
        foreach (var (place, colour) in ((string[])["red", "orange", "yellow", "green", "pink"]).Index())
        {
            var (sin, cos) = MathF.SinCos((place - 2) * MathF.PI / 5);
            arch.Icon("bbl_" + colour, 62).At(176 * sin, 164 * cos).Bobbing(4, 2 + place * .23f).PopsIn(.15f + place * .06f);
        }

        var group = offer.Rect("Group", 0, 0).At(0, -38);
        continueGroup = group.gameObject;
        // MovesOrb returns the label. Its parent is the orb, which gets scaled, and the parent of
        // that is the place that PlayMovesAsync moves.
        moveCountText = group.Rect("Orb place", 0, 0).MovesOrb(300, "");
        moveAnimTr = moveCountText.transform.Parent!;
        continuePlus = group.Mark("plus", Tone.Blue, 72).At(26, 0).Off();
        var both = group.Rect("Bomb and beam").At(158, 0);
        both.Icon("icon_bomb_l", 210).At(-40, 76);
        both.Icon("icon_beam_l", 210).At(40, -76).With<BeamIconChanger>(beam => beam.needLarge = true);
        // The order is that of the tiers: SetIconWithDelay takes entry 0 for the second tier and
        // entry 1 for the third.
        continueItems = [group.Icon("icon_bomb_l", 260).At(158, 0).Scaled(ItemScale).Off().transform, both.Scaled(ItemScale).Off()];

        // Has the same offset as the group, so OrbPlace means the same point for the orb, the
        // bonus and the sparks. It stays outside the group because the highlight takes the two
        // separately.
        var above = offer.Rect("Bonus place", 0, 0).At(0, -38);
        additionalMoves = above.Icon("obj_tag_red", 150).At(150, 110).Off().gameObject;
        additionalMovesText = additionalMoves.transform.Label("", new(50, Pal.White, Outline: Tone.Red), 124);
        additionalMovesEffect = above.Rect("Sparks").Off().Add<Particles>().Sparks(130, 18).gameObject;
    }

    /// <summary>The price that isn't asked is struck out on a tag.</summary>
    void BuildFreeButton(RectTransform body)
    {
        // Same place and size as the paid button, so the two are not meant to be shown together.
        playOnFree = body.Button("Play on for free", width: 440, height: 112).At(0, -256).Off().OnClick(OnClickPlayOnFree);
        var tag = body.Card(150, 66).At(196, -196).Scaled(.8f).Off();
        // The tag is a child of the body, not of the button, and so has to be linked to it.
        playOnFree.Add<LinkedObjectActivator>().linkedObjects = [tag.gameObject];
        // The tag overlaps the button's corner and must not take its taps.
        tag.IsRaycastTarget = false;
        tag.transform.LocalAngle = -8;
        freeContinuePriceText = tag.Label("", new(34, Pal.Ink), 140).At(0, 3);
        freeContinuePriceText.AutoSizes = false;
        var stroke = tag.Rect("Stroke", 124, 5).At(0, 3).Add<RoundBox>().Tinted(Tint.Hex(0xF9594F));
        stroke.IsRaycastTarget = false;
        stroke.transform.LocalAngle = 14;
    }

    void BuildVideoOffer(Transform root)
    {
        var strip = root.Box("slab_teal", 536, 190).At(0, -235).Named("Watch and play").Off();
        // First among its siblings, so that the window is drawn over it.
        strip.transform.SetAsFirstSibling();
        watchAndPlay = strip.gameObject;
        // The orbs lie at -212, -126 and -40, and each arrow halfway between two of them: -255 +
        // 86 = -169 for the first.
        foreach (var (place, moves) in AdAddMoveCounts.Index())
        {
            strip.MovesOrb(66, $"+{moves}").transform.Parent!.At(-212 + place * 86, -32);
            if (place > 0)
                strip.Icon("mark_next", 22).Tinted(Pal.Mint).At(-255 + place * 86, -32);
        }
        // Both buttons share one place; CheckWatchBtn shows one or the other, depending on the
        // connection.
        playOnVideo = strip.VideoButton(226, 80).At(132, -34).OnClick(OnClickWatch);
        playOnVideo_disable = strip.NoVideoButton(226, 80).At(132, -34).OnClick(OnClickRetryWatch);
    }

    void BuildVideoWindow(Transform root)
    {
        var panel = root.Panel(600, 700).At(0, 40).Named("Videos").Off();
        windowContinue = panel.gameObject;
        var sky = panel.SkyWindow(552, 300).At(0, 160);
        // Centred for three videos, at -184, 0 and 184.
        var slots = AdAddMoveCounts.Select((moves, place) => sky.Rect("Video", 0, 0).At((place - 1) * 184, -22)).ToArray();
        // Made before the orbs, so that the rays lie behind them.
        addBundles = Array.ConvertAll(slots, slot => slot.Rays(250, Tint.Hex(0xFFD75A)).Off().gameObject);
        addBundleCGs = [.. slots.Select(
            (slot, place) => slot.MovesOrb(136, $"+{AdAddMoveCounts[place]}").transform.Parent!.Add<CanvasGroup>())];
        // Later rewards are dimmed until WatchContinueAnim lights them. The fixed indexes need
        // three entries in AdAddMoveCounts.
        addBundleCGs[1].Alpha = addBundleCGs[2].Alpha = .5f;
        addBundleChecks = Array.ConvertAll(slots, slot => slot.Icon("seal_chosen", 62).At(44, -50).Off().gameObject);
        // Arrow i stands halfway between rewards i and i + 1, so there is one fewer than there are
        // videos.
        arrows = Array.ConvertAll((float[])[-92, 92], x => sky.Icon("mark_next", 40).Tinted(Pal.InkSoft).At(x, -22));
        panel.Ribbon("More Bubbles").At(0, -4, ChildAlign.UpperCentre);

        descContinue = panel.Label("Watch another video for more moves!", TextLook.Heading, 520).At(0, -36);
        var buttons = panel.Column(14, 440, 230).At(0, -196);
        btnWatch = buttons.VideoButton(400, 96).OnClick(OnClickWatch);
        btnWatch_disable = buttons.NoVideoButton(400, 96).OnClick(OnClickRetryWatch);
        buttons.MainButton("Play on").OnClick(OnClickPlayInContinue);
    }
}
