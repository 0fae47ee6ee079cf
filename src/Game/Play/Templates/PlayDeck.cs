/*
 * Builds the lower bar on the overlay canvas: the deck, four booster buttons, the swap controls
 * and the cancel button. Build needs page.overlayCanvas and page.puzzleCtrl, with the launcher
 * already made, because the swap sign hangs on the launcher board; PlayPage therefore builds the
 * board first. The areas that take taps lie in the canvas, while the arrows stand among the
 * bubbles at the matching place.
 */
namespace Orbolo;

/// <summary>The launcher's deck with the boosters.</summary>
static class PlayDeck
{
    /// <summary>Below the middle of the page; on tall screens the deck stays with the launcher instead of the edge.</summary>
    const float Foot = -640, FootOnTallScreens = -656;

    /// <summary>From the foot up to the launcher's second slot.</summary>
    const float NextSlot = 187;

    internal static void Build(PlaySceneHandler page, PlaySceneOverlayHandler bars)
    {
        var canvas = page.overlayCanvas;
        var deck = bars.bottomRoot = canvas.Rect("Bottom", 720, 340).Pivot(.5f, 0).At(0, 0, ChildAlign.LowerCentre);
        // The markers have no size and are measured from the middle of the canvas, while the deck
        // itself starts at the lower edge.
        bars.bottomUIMinYMarker = canvas.Rect("LowestFoot", 0, 0).At(0, FootOnTallScreens);
        bars.bottomUIMaxYMarker = canvas.Rect("HighestFoot", 0, 0).At(0, Foot);

        // Hangs from the deck's lower edge, one unit up so that no gap opens, and is wider than
        // the deck to cover wide pages.
        deck.Box("white", 1186, 600).InLevelTone(page, Pal.Lagoon, 0xA13133, 0x502194).Pivot(.5f, 1).At(0, 1, ChildAlign.LowerCentre)
            .Named("BelowDeck");
        deck.Picture("hud_deck").InLevelTone(page).At(0, 0, ChildAlign.LowerCentre);
        BuildBoosters(deck, page.puzzleCtrl, bars);
        BuildSwap(deck, page);
        // The swap area spans x from -49 to 101, so this button at 92 overlaps it. It is added
        // later and so gets the tap there.
        bars.btnItemCancel = deck.RoundButton("close", Tone.Red).At(92, NextSlot, ChildAlign.LowerCentre).Named("CancelItem");
        page.puzzleCtrl.btnCancel = bars.btnItemCancel.gameObject;
    }

    static void BuildBoosters(RectTransform deck, PuzzleCtrl puzzle, PlaySceneOverlayHandler bars)
    {
        var row = deck.Rect("Boosters", 720, 130).At(0, 74, ChildAlign.LowerCentre);
        // One group for the row, so the four buttons can be faded or blocked together.
        bars.bottomCanvasGroup = row.Add<CanvasGroup>();
        var holder = bars.itemButtonsHolder = row.Add<ItemButtonsHolder>();
        holder.btnItemFire = BoosterButton.Build(row, "Fire", -246);
        holder.btnItemBeam = BoosterButton.Build(row, "Beam", -82);
        holder.btnItemRainbow = BoosterButton.Build(row, "Rainbow", 82);
        holder.btnItemLightning = BoosterButton.Build(row, "Lightning", 246);
        // Only Fire and Beam have a gauge. The beam's must exist before the combo text is added to
        // it.
        puzzle.fireComboProgress = BoosterButton.AddGauge(holder.btnItemFire, "Drop bubbles to charge the bomb!");
        puzzle.beamComboProgress = BoosterButton.AddGauge(holder.btnItemBeam, "Pop in a row to charge the beam!");
        BoosterButton.AddComboText(puzzle.beamComboProgress);
    }

    /// <summary>A tap on the third bubble swaps as well.</summary>
    static Image BuildThirdSeat(RectTransform deck, PlaySceneHandler page)
    {
        // At 64 units a cell, -83 is the third slot's x of -1.3.
        var seat = deck.Picture("hud_seat").InLevelTone(page).At(-83, 144, ChildAlign.LowerCentre);
        var button = seat.AsButton().OnClick(page.OnClickBallChange);
        button.playSound = button.playHaptic = false;
        return seat;
    }

    /// <summary>The waiting bubble and the arrows beside it are one button.</summary>
    static void BuildSwap(RectTransform deck, PlaySceneHandler page)
    {
        // Fully transparent, yet an image still catches taps, which is what makes the bubble and
        // the arrows a button.
        var area = deck.Box("white", 150, 84).Tinted(Pal.White with { A = 0 }).At(26, NextSlot, ChildAlign.LowerCentre).Named("Swap");
        var button = area.AsButton().OnClick(page.OnClickBallChange);
        button.playSound = button.playHaptic = false;
        // Starts off together with its button, so the third bubble takes no taps until the seat is
        // switched on.
        page.puzzleCtrl.thirdSeat = BuildThirdSeat(deck, page).Off().gameObject;

        // -1.668 is the height of the launcher's second and third slots, so the arrows stand level
        // with the waiting bubbles.
        var form = page.puzzleCtrl.shooterBoard.transform.Group("SwapSign", 0.9f, -1.668f);
        form.LocalPosition = form.LocalPosition with { Z = PlayPage.LauncherDepth };
        page.puzzleCtrl.itemForm = form.gameObject;
        var sign = form.Picture("mark_swap", scale: .62f, name: "Arrows");
        sign.Color = Pal.Mint;
        var shine = page.puzzleCtrl.changeShine = sign.Add<ChangeShine>();
        shine.arrow1 = sign.transform.Picture("mark_swap", name: "Shine1");
        shine.arrow2 = sign.transform.Picture("mark_swap", name: "Shine2");
    }
}
