/*
 * Assembles a booster's button from pictures, texts and two animation clips and hands the parts to
 * its Item. Build comes first; AddGauge then reuses the fill picture and the full icon for a
 * button that also charges, and AddComboText adds a counter to the gauge that AddGauge returned.
 * What belongs to the face sinks with it on a press, while the mask, the bubbles and the arrow
 * hang on the button itself.
 */
namespace Orbolo;

/// <summary>A booster's button on the deck, with its count, its lock and its gauge.</summary>
static class BoosterButton
{
    /// <summary>The game shows the pictures much smaller than they are; here they fill the face again.</summary>
    const float IconsScale = 1.4f;

    /// <summary>
    /// Its one key at time 0 puts angle and scale back when a swing is broken off. The clip sets
    /// the scale outright, so it has to repeat IconsScale; with 1 the icons would shrink from 1.4.
    /// </summary>
    static readonly Clip idle = new Clip().Part("Icons").Angle((0, 0)).Scale((0, IconsScale));

    /// <summary>
    /// The icons swing during the first .5 of each 1.6 seconds and rest for the other 1.1. The
    /// scale peaks at 1.4 × 1.06 = 1.484. The part name must match the rect called Icons in Build.
    /// </summary>
    static readonly Clip move = Clip.Loop(1.6f).Part("Icons")
        .Angle((0, 0), (0.1f, 6), (0.25f, -6), (0.4f, 4), (0.5f, 0), (1.6f, 0))
        .Scale((0, IconsScale), (0.25f, IconsScale * 1.06f), (0.5f, IconsScale), (1.6f, IconsScale));

    internal static Item Build(RectTransform row, string name, float x)
    {
        var back = row.Picture("button_booster").Pivot(.5f, .5f).At(x, 0).Named(name);
        back.IsRaycastTarget = true;
        var item = back.Add<Item>();
        var button = back.Add<CustomButtonNoTransition>();
        button.TargetGraphic = back;
        button.Look = ControlLook.Sprites;
        button.PressedSprite = Sprites.Get("button_booster_pressed");
        item.btn = button;
        item.itemBg = back;

        var face = button.face = back.Rect("Face", 104, 94).At(0, 5);
        button.faceSinks = 7;
        item.fillImage = face.Picture("btn_booster_bomb").Pivot(.5f, .5f).Named("Fill");
        item.fillImage.Mode = ImageMode.Filled;
        item.fillImage.FillMode = FillMode.Vertical;
        item.fillImage.FillFrom = FillFrom.Bottom;
        // Starts empty; the picture appears from the bottom as the amount grows, so .5 shows its
        // lower half.
        item.fillImage.FillAmount = 0;

        var icons = face.Rect("Icons", 72, 72).Scaled(IconsScale);
        item.item = icons.Picture("icon_bomb_ingame").Pivot(.5f, .5f).Named("Icon");
        item.gaugeFullImage = icons.Picture("icon_bomb_ingame").Pivot(.5f, .5f).Named("FullIcon").Off();
        item.itemLock = face.Icon("icon_lock_l", 56).Named("Lock").gameObject;

        item.itemCountBg = Badge(face, "badge_sky", "Count");
        item.itemCount = item.itemCountBg.Label("3", new(24, Pal.White, Outline: Tone.Blue), 36);
        item.itemCountBg.HugText(item.itemCount, 8, 40);
        item.itemPlus = Badge(face, "badge_leaf", "Plus");
        item.itemPlus.Icon("mark_plus", 28);
        item.itemUnlimit = Badge(face, "badge_honey", "Unlimited");
        item.itemUnlimit.Label("∞", new(28, Pal.White, Outline: Tone.Yellow), 36);
        // The three badges lie on the same spot, and this one, built last, would cover the others
        // if it stayed on.
        item.itemUnlimit.Off();

        item.tutorialCircleMask = back.Rect("TutorialMask").Off().gameObject;
        item.showLockedMessage = BoosterHoverBubble.Build(back).At(0, 54);
        item.showLockedMessage.OverBubbles();
        item.showLockedMessage.Add<UiRaycaster>(); // a press on it doesn't hide it
        var lively = back.Add<PlayBoosterAnimation>();
        lively.itemUnlimit = item.itemUnlimit.gameObject;
        back.Add<Animator>().State("idle", idle).State("move", move);
        return item;
    }

    static Image Badge(RectTransform face, string picture, string name) => face.Box(picture, 40, 40).At(44, -43).Named(name);

    /// <summary>Makes it one that also charges during a level.</summary>
    internal static ComboProgress AddGauge(Item item, string hint)
    {
        var button = item.itemBg;
        var gauge = button.Add<ComboProgress>();
        gauge.root = item.btn.face!;
        gauge.gaugeLine = item.fillImage!;
        gauge.icon = item.item;
        gauge.gaugeFullObj = item.gaugeFullImage.gameObject;
        gauge.gaugeFull = gauge.root.Icon("fx_glow", 150).Tinted(Tint.Hex(0xFFD75A) with { A = .8f }).Named("Full").Off().gameObject;
        // The glow is created after the icons, so it is moved to the first place to be drawn
        // behind them.
        gauge.gaugeFull.transform.SiblingIndex = 0;
        gauge.arrow = button.Icon("mark_down", 56).Tinted(Pal.White).At(0, 84).Named("Arrow").Off().gameObject;
        gauge.hintBubble = Hint(button, hint);
        button.Get<PlayBoosterAnimation>()!.gaugeFullObj = gauge.gaugeFullObj;
        return gauge;
    }

    /// <summary>Counts the pops in a row. It comes up from behind the button and stands above it.</summary>
    internal static void AddComboText(ComboProgress gauge)
    {
        var button = (RectTransform)gauge.transform;
        // Hangs on the button's parent, since a child would be drawn over the button. The x is
        // copied once: a button at x 120 gets its text at (120, 95), so it must have its parent
        // and its place beforehand.
        var place = ((RectTransform)button.Parent!).Rect("Combo", 0, 0).At(button.AnchoredPosition.X, 95);
        place.SiblingIndex = 0;
        gauge.comboText = place.Label("", new(24, Pal.White, Outline: Tone.Green), 130, lines: 2);
        gauge.comboText.gameObject.SetActive(false);
    }

    /// <summary>Left of the launcher, where the hints of two buttons have room side by side, or above its third bubble.</summary>
    internal static Vector2 HintPlace(bool isAboveThirdSeat) => isAboveThirdSeat ? new(-48, 168) : new(-32, 70);

    static BoosterHintBubble Hint(Image button, string text)
    {
        // The pivot at the bottom middle keeps the foot in place, so the box extends upwards from
        // HintPlace by its height of 110.
        var hint = button.Rect("Hint", 146, 110).Pivot(.5f, 0).Add<BoosterHintBubble>();
        hint.anchorRoot = (RectTransform)hint.transform;
        hint.anchorRoot.AnchoredPosition = HintPlace(isAboveThirdSeat: false);
        hint.canvasGroup = hint.Add<CanvasGroup>();
        var box = hint.Box("tip", 146, 110);
        box.IsRaycastTarget = false;
        hint.scaleRoot = box.transform;
        hint.bgLower = box.gameObject;
        hint.messageText = box.Label(text, TextLook.Small, 128, lines: 3);
        hint.gameObject.SetActive(false);
        return hint;
    }
}
