/*
 * Builds the popup's object tree in code and fills the fields that its other methods use. Build
 * lays down the scenery, the board with its four slots and four full-size bands, two for the board
 * view and two for the slot view, then the effects, bubbles and tutorial layer. The order of
 * creation matters, because later siblings are drawn over earlier ones. The slot bands start
 * switched off, so the board is what a new popup shows. Purse, Beam and Band are the pieces used
 * more than once.
 */
namespace Orbolo.AncientPulse.UI;

public sealed partial class AncientPulsePopup
{
    /// <summary>Where the guardians stand, from the middle and from the top.</summary>
    static readonly Vector2[] SlotPlaces = [new(-194, 532), new(194, 532), new(-194, 922), new(194, 922)];

    /// <summary>
    /// EventFrame.Page hands the callback the popup and its page; each part made there is stored in
    /// a field of the popup.
    /// </summary>
    [Template(nameof(AncientPulsePopup))]
    static GameObject Build() => EventFrame.Page<AncientPulsePopup>(AncientPulseLook.Look, (popup, page) =>
    {
        // The scene grows from near its top, so that the sun comes to stand behind the guardian. It ends with the column.
        var scenery = page.Stage.Parent!;
        popup.background = scenery.Rect("Background").Pivot(.5f, .94f).Fill();
        // The first sibling is drawn first, so the scenery stays behind the rest of the stage.
        popup.background.SetAsFirstSibling();
        // As a child of the background the scene scales along with it. With keepWorld false it
        // keeps its local placement under the new parent.
        page.Scene.transform.SetParent(popup.background, keepWorld: false);

        var board = page.Stage.Rect("Board", EventPage.Width, 1280);
        // The position in SlotPlaces becomes the slot's index: 0 and 1 are the left and right of
        // the upper row, 2 and 3 those of the lower row.
        popup.slotItems = [.. SlotPlaces.Select((place, index) => AncientPulseSlotItem.Build(board, index).FromTop(place.X, place.Y))];
        // A point without size on the centre line, between the rows at 532 and 922.
        popup.guardianZoomAnchor = board.Rect("Zoom anchor", 0, 0).FromTop(0, 766);

        popup.BuildBoardTop(popup.zoomOutTopRoot = Band(page, "Board top"), page.Title);
        popup.BuildBoardBottom(popup.zoomOutBottomRoot = Band(page, "Board bottom"));
        popup.BuildSlotTop(popup.zoomInTopRoot = Band(page, "Slot top").Off());
        popup.BuildSlotBottom(popup.zoomInBottomRoot = Band(page, "Slot bottom").Off());
        // Made after the bands, so beams and bursts pass over both views.
        popup.BuildShotEffects(page.Body.Rect("Effects").Fill());

        popup.btnInfo = page.Info();
        popup.btnClose = page.TakeClose();
        popup.bubblePresenter = AncientPulseBubblePresenter.Build(page.Head);
        popup.tutorialArea = AncientPulseTutorialArea.Build(page.Head);
    });

    /// <summary>
    /// Fills the whole body, so the contents can be placed from its top or bottom edge and a view
    /// can be switched by its band.
    /// </summary>
    static RectTransform Band(EventPage page, string name) => page.Body.Rect(name).Fill();

    /// <summary>
    /// Both views have a token counter of this shape; only the height differs, 68 on the board and
    /// 96 in the slot. The caller stores the tap area and the label, whose text starts empty.
    /// </summary>
    static (CustomButton Button, Label Count) Purse(Component parent, float y)
    {
        var purse = parent.Rect("Balls", 170, 84).At(100, y, ChildAlign.LowerLeft);
        // The card sits 16 to the right and the ball 48 to the left, so the ball overlaps the
        // card's left edge.
        purse.Card(134, 74).At(16, -2).Tinted(Pal.Cream);
        purse.Halo(120, AncientPulseLook.RuneLights[^1] with { A = .55f }).At(-48, 0);
        purse.Icon(AncientPulseLook.Ball, 76).At(-48, 0);
        return (purse.AsTapArea(), purse.Label("", TextLook.Heading, 86).At(33, 1));
    }

    /// <summary>It points up and is a hundred long; its light takes a quarter of its life to reach the tip.</summary>
    static Transform Beam(Component parent, string name, Tint colour, float width)
    {
        // Starts switched off; whoever plays the beam has to turn it on.
        var root = parent.Rect(name, 0, 0).Off().Add<Particles>().Sparks(60, 10).Colors(colour).Life(.4f).Local();
        var body = root.Rect(BeamBodyName, 0, 0);
        // Only x is scaled, so the width changes and the length stays: 2.6 makes a picture of 100
        // about 260 wide.
        body.LocalScale = new(width, 1, 1);
        Ray(body, "pulse_beam", colour);
        // A child of the body, so the white core takes on the same widening.
        Ray(body.Rect("Core", 0, 0), "pulse_beam_core", Pal.White);
        root.Duration = .05f;
        return root.transform;

        // With a life of .85 the ray reaches full size after .25 * .85, about .21 seconds. The
        // assignment of Duration comes last because it ends the chain.
        static void Ray(Component holder, string picture, Tint tint) => holder.Add<Particles>()
            .Burst(1).Local().Speed(0).Life(.85f).Size(100).SizeBy((0, 0), (.25f, 1), (1, 1)).Fade(0, .6f)
            .Colors(tint).Look(Sprites.Get(picture)).Duration = .05f;
    }

    void BuildBoardTop(RectTransform band, TitleHolder title)
    {
        // The title moves into the band, so it is shown and hidden together with the board.
        title.transform.SetParent(band, keepWorld: false);
        // Each view has a countdown of its own on the same timer key.
        zoomOutTimer = band.Countdown(nameof(TimerKeys.AncientPulse)).FromTop(0, 142);
        var strip = band.Rect("Description", 510, 46).FromTop(0, 200).Add<RoundBox>().Tinted(Pal.LagoonDark with { A = .5f });
        descriptionText = strip.Label("", new(22, Pal.White, IsHeavy: false), 480);

        btnGrandPrizePreview = band.Box("button_plain_72", 78, 80).FromTop(-306, 152).Named("Grand prize").AsButton();
        btnGrandPrizePreview.Icon("pulse_chest", 62).At(0, 5);
        btnSeasonFrame = band.TapArea("Season prize", 96, 96).FromTop(304, 152);
        btnSeasonFrame.Halo(150, AncientPulseLook.Sunlight with { A = .6f });
        seasonFrameProfile = btnSeasonFrame.PlayerPicture(76);
        seasonNameView = btnSeasonFrame.PlayerName(new(19, Pal.White), 100).At(0, -50);
        // Leaves a long name room to shrink from 19 to 14 within its width of 100.
        seasonNameView.nameText.FontSizeMin = 14;
    }

    void BuildBoardBottom(RectTransform band)
    {
        var controls = band.Rect("Controls").Fill();
        // One object holds all the controls of this band, so they can be switched together without
        // touching the band.
        zoomOutBottomUI = controls.gameObject;
        controls.Picture("pulse_ferns").At(0, 0, ChildAlign.LowerCentre);
        controls.Halo(480, AncientPulseLook.Sunlight with { A = .5f }).At(0, 110, ChildAlign.LowerCentre);
        controls.Picture("pulse_altar").At(0, 0, ChildAlign.LowerCentre);
        runeChest = AncientPulseRuneChest.Build(controls).At(0, 126, ChildAlign.LowerCentre);
        // Comes after the chest and the altar, so this area lies over them and takes the tap.
        btnChest = controls.TapArea("Treasure", 250, 200).At(0, 116, ChildAlign.LowerCentre);
        (btnZoomOutTokenCount, zoomOutTokenCountText) = Purse(controls, 68);
    }

    void BuildSlotTop(RectTransform band)
    {
        zoomInTimer = band.Countdown(nameof(TimerKeys.AncientPulse)).FromTop(0, 52);
        var panel = band.Panel(688, 208).FromTop(0, 206);
        (myProfile, myNameText, myEPText) = Side(-1);
        (partnerProfile, partnerNameText, partnerEPText) = Side(1);
        zoomInRune = panel.Icon(AncientPulseLook.RuneOf(0), 70).At(0, 46);
        zoomInProgress = AncientPulseProgressBar.BuildWhole(panel, 580).At(-24, -46);

        (ProfileCard, Label, Label) Side(int side)
        {
            // The sign of side mirrors the layout: -1 puts the picture at -280 and 1 at 280. Each
            // text is aligned towards its own picture, so names of any length start beside it.
            var align = side < 0 ? TextAlign.Left : TextAlign.Right;
            return (
                panel.PlayerPicture(82).At(side * 280, 44),
                panel.Label("", TextLook.Label, 170).At(side * 140, 62).Aligned(align),
                panel.Label("", TextLook.Heading, 120).At(side * 165, 29).Aligned(align));
        }
    }

    void BuildSlotBottom(RectTransform band)
    {
        // Shared heights: the gauges and their swap effect use one, the row of purse, shoot button
        // and multiplier the other.
        const float buttonsY = 96, gaugeY = 332;
        band.Picture("pulse_deck").At(0, 0, ChildAlign.LowerCentre);
        gaugeNormal = AncientPulseGaugeArrow.Build(band, isBonus: false).At(0, gaugeY, ChildAlign.LowerCentre);
        // Starts off; RefreshShootButton swaps it with the normal gauge when a bonus is pending.
        gaugeBonus = AncientPulseGaugeArrow.Build(band, isBonus: true).At(0, gaugeY, ChildAlign.LowerCentre).Off();
        gaugeSwapEffect = band.Burst("Swap", 300, KeyColour.Grape.Light).At(0, gaugeY, ChildAlign.LowerCentre).gameObject;
        (btnZoomInTokenCount, zoomInTokenCountText) = Purse(band, buttonsY);

        // GetShootFace chooses among these four by state; all have to be set before the first
        // refresh.
        shootStartSprite = Sprites.Get("button_leaf_112");
        shootFireSprite = Sprites.Get("button_coral_112");
        shootBonusSprite = Sprites.Get("button_grape_112");
        shootBonusFireSprite = Sprites.Get("button_honey_112");
        // Holds the button, its grey cover and the absorb effect, so that the tutorial can raise
        // them as one.
        shooterElevateRoot = band.Rect("Shooter", 292, 128).At(0, buttonsY, ChildAlign.LowerCentre);
        // The cream plate is 12 larger than the button each way, which leaves a rim of 6 on every
        // side.
        shooterElevateRoot.Add<RoundBox>().Tinted(Pal.Cream).Radius = 42;
        imgShoot = shooterElevateRoot.Box("button_leaf_112", 280, 116).Named("Shoot");
        txtShoot = imgShoot.Label("", new(48, Pal.White), 240).At(0, 5);
        btnShoot = imgShoot.Add<Button>();
        btnShoot.TargetGraphic = imgShoot;
        btnShoot.Look = ControlLook.Tint;
        btnShoot.PressedTint = new(.85f, .85f, .85f);
        // Same size and place as the shoot picture and made after it, so it hides the button
        // completely when on.
        btnShootGray = shooterElevateRoot.Box("button_off_112", 280, 116).Named("Wait").Off();
        txtShootGray = btnShootGray.Label("", new(48, Pal.White), 240).At(0, 5);
        // Set once here, since the cover stays grey in each state; RefreshShootButton changes only
        // its words.
        txtShootGray.Material = Assets.Load<Material>(LettersOf("Gray"));
        bonusAbsorbEffect = shooterElevateRoot.Burst("Absorb", 160, AncientPulseLook.BonusLight).gameObject;

        spendEnabledSprite = Sprites.Get("button_sky_88");
        spendDisabledSprite = Sprites.Get("button_off_88");
        imgSpend = band.Box("button_sky_88", 136, 88).At(260, buttonsY, ChildAlign.LowerCentre).Named("Multiplier");
        txtSpend = imgSpend.Label("", new(37, Pal.White), 116).At(0, 4);
        btnSpend = imgSpend.AsButton();
    }

    void BuildShotEffects(RectTransform layer)
    {
        // One beam for each rune light, in the same order, so an index into the lights also finds
        // the beam.
        beamTrails = [.. AncientPulseLook.RuneLights.Select((colour, index) => Beam(layer, $"Beam {index + 1}", colour, 2.6f))];
        megaBonusBeamTrail = Beam(layer, "Bonus beam", AncientPulseLook.BonusLight, 4.2f);
        energyShot = layer.Burst("Energy shot", 80, Pal.White).gameObject;
        energyShotBodyEffect = layer.Burst("Energy body", 130, Pal.White).gameObject;
        gainedEPFloatText = layer.Words("", 44, KeyColour.Honey, 200).Named("Gained").Off();

        // A root without size, so rays, picture and words move and scale about one centre.
        // InitMinigame records its position and scale as the home pose, so both must be final by
        // then.
        megaBonusText = layer.Rect("Mega bonus", 0, 0).At(0, 20).Off();
        megaBonusText.Rays(760, AncientPulseLook.Sunlight);
        megaBonusText.Picture("pulse_bonus_burst");
        megaBonusText.Wordmark("MEGA BONUS!", KeyColour.Grape, 72, 500);
    }
}
