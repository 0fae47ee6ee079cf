namespace Orbolo;

/// <summary>What shows on the page now and then: notices of charged boosters, the clear animation, offers.</summary>
static class PlayNotices
{
    const int NoticeOrder = 20;

    /// <summary>
    /// The offer of more moves is put at the height of their count; so many of its own heights below, it shows beside the launcher.
    /// </summary>
    const float OfferBelowCount = 11.8f;

    internal static void Build(PlaySceneHandler page, PlaySceneOverlayHandler bars)
    {
        var canvas = page.overlayCanvas;
        page.bombAnimator = Notice("Bomb ready!", "icon_bomb_l");
        page.bombAnimator.transform.SetParent(page.form, keepWorld: false);
        page.bombAnimator.Get<HideAnimator>()!.puzzleCtrl = page.puzzleCtrl;
        page.clearAnimator = Clear(canvas);
        page.firework = Firework(page.transform);
        page.boxTutorialPosition = page.transform.Group("BoxTutorialPosition", 0, -6.2f).gameObject;

        bars.btnTapToSkip = canvas.Box("white", 720, 1280).Tinted(Pal.White with { A = 0 }).Named("TapToSkip").AsButton();
        // below the launcher, where the boosters were
        bars.btnTapToSkip.Label("Tap to skip", TextLook.Heading with { Colour = Pal.White, Outline = Tone.Blue }, 400).Pivot(.5f, 5.5f);
        bars.btnTapToSkip.downScale = 1; // its text would move, so far from the middle
        bars.btnTapToSkip.gameObject.SetActive(false);

        bars.btnRewardAd = canvas.VideoButton(150, 72, "+3").Pivot(.5f, .5f + OfferBelowCount)
            .At(-90, 0, ChildAlign.MiddleRight).Named("MoreMoves").Off();
        bars.btnRewardAd.downScale = 1; // it would move, so far from its pivot
        bars.rewardAdGroup = bars.btnRewardAd.Add<CanvasGroup>();
    }

    /// <summary>Also over those in the launcher.</summary>
    internal static void OverBubbles(this Component part) =>
        part.With<Canvas>(static canvas => (canvas.OverridesSorting, canvas.Order) = (true, NoticeOrder));

    [Template("NotifyTextBeam")]
    static GameObject Beam() => Notice("Beam ready!", "icon_beam_l").gameObject;

    [Template("NotifyTextSuperBeam")]
    static GameObject SuperBeam() => Notice("Super beam ready!", "icon_beam_l").gameObject;

    /// <summary>A banner that slides over the board. One unit of its parent is a cell.</summary>
    static Animator Notice(string text, string icon)
    {
        var notice = GameObject.Rect("Notice").rect.Sized(0, 0);
        notice.OverBubbles();
        var banner = notice.Rect("Banner", 420, 100).Scaled(1 / Sprite.LayoutUnitsPerWorldUnit).At(0, -2.4f);
        banner.Box("pill_lagoon", 420, 84);
        banner.Icon(icon, 110).At(-160, 4);
        banner.Label(text, TextLook.Heading with { Colour = Pal.White, Outline = Tone.Blue }, 290).At(40, 2);
        notice.With<HideAnimator>(hide => hide.canvasGroup = banner.Add<CanvasGroup>()); // the aim is seen through it
        var pass = new Clip(1.4f).Part("Banner").MoveX((0, -10), (0.3f, 0, Ease.OutBack), (1.1f, 0), (1.4f, 10, Ease.InQuad));
        return notice.Add<Animator>().State("side_on", pass).State("side_off", pass).Off();
    }

    static Animator Clear(Component parent)
    {
        var clear = parent.Rect("Clear", 720, 300).At(0, 80);
        clear.OverBubbles(); // the last shots fly behind it
        var text = clear.Label("Well done!", TextLook.Hero with { Outline = Tone.Green }, 680).Named("Text");
        text.Add<CanvasGroup>();
        // It waits a little: when no move is left the popup follows at once, and the text would only flash.
        return clear.Add<Animator>().State("play", new Clip(1.9f).Part("Text")
            .Scale((0.3f, 0), (0.6f, 1.15f, Ease.OutQuad), (0.75f, 1), (1.6f, 1), (1.9f, 1.1f))
            .Alpha((0.3f, 0), (0.45f, 1), (1.6f, 1), (1.9f, 0))).Off();
    }

    static GameObject Firework(Transform parent)
    {
        var firework = parent.Group("Firework");
        (float X, float Y, float Wait, uint Colour)[] bursts =
        [
            (-3, 4, 0, 0xFFB020), (3, 5.5f, .35f, 0x2DAAEB), (0, 2, .7f, 0xF9594F), (-2.5f, 6, 1.05f, 0x43B649),
            (2.6f, 2.6f, 1.4f, 0x8D50DC),
        ];
        foreach (var (x, y, wait, colour) in bursts)
        {
            var burst = firework.Group("Burst", x, y).Add<Particles>()
                .Burst(26).Delay(wait).Life(.6f, 1).Speed(3, 6).Slow(2.5f).Gravity(.35f).Size(.18f, .34f)
                .Look(Sprites.Get("fx_star"), Sprites.Get("fx_dot")).Colors(Tint.Hex(colour), Tint.White).Shrink();
            burst.Order = 10;
        }
        firework.gameObject.SetActive(false);
        return firework.gameObject;
    }
}
