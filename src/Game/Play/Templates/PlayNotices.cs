namespace Orbolo;

/// <summary>What shows on the page now and then: notices of charged boosters, the clear animation, offers.</summary>
static class PlayNotices
{
    internal static void Build(PlaySceneHandler page, PlaySceneOverlayHandler bars)
    {
        var canvas = page.overlayCanvas;
        page.bombAnimator = Notice(canvas, "Bomb ready!", "BombNotice", "icon_bomb_l");
        page.clearAnimator = Clear(canvas);
        page.firework = Firework(page.transform);
        page.boxTutorialPosition = page.transform.Group("BoxTutorialPosition", 0, -3).gameObject;

        bars.btnTapToSkip = canvas.Box("white", 720, 1280).Tinted(Pal.White with { A = 0 }).Named("TapToSkip").AsButton();
        bars.btnTapToSkip.Label("Tap to skip", TextLook.Heading with { Colour = Pal.White, Outline = Tone.Blue }, 400);
        bars.btnTapToSkip.gameObject.SetActive(false);

        bars.btnRewardAd = canvas.Button("+3", Tone.Yellow, 150, 72, "icon_video").At(-90, 0, ChildAlign.MiddleRight).Named("MoreMoves").Off();
        bars.rewardAdGroup = bars.btnRewardAd.Add<CanvasGroup>();
    }

    /// <summary>A banner that slides by; with hints on it also points to the booster.</summary>
    internal static Animator Notice(Component parent, string text, string name, string icon)
    {
        var notice = parent.Rect(name, 720, 120).At(0, -120);
        var banner = notice.Rect("Banner", 420, 100);
        banner.Box("pill_lagoon", 420, 84);
        banner.Icon(icon, 110).At(-160, 4);
        banner.Label(text, TextLook.Heading with { Colour = Pal.White, Outline = Tone.Blue }, 290).At(40, 2);
        var pass = new Clip(1.4f).Part("Banner").MoveX((0, -620), (0.3f, 0, Ease.OutBack), (1.1f, 0), (1.4f, 620, Ease.InQuad));
        return notice.Add<Animator>().State("side_on", pass).State("side_off", pass).Off();
    }

    static Animator Clear(Component parent)
    {
        var clear = parent.Rect("Clear", 720, 300).At(0, 80);
        var text = clear.Label("Well done!", TextLook.Hero with { Outline = Tone.Green }, 680).Named("Text");
        text.Add<CanvasGroup>();
        return clear.Add<Animator>().State("play", new Clip(1.6f).Part("Text")
            .Scale((0, 0), (0.3f, 1.15f, Ease.OutQuad), (0.45f, 1), (1.3f, 1), (1.6f, 1.1f)).Alpha((0, 0), (0.15f, 1), (1.3f, 1), (1.6f, 0))).Off();
    }

    static GameObject Firework(Transform parent)
    {
        var firework = parent.Group("Firework");
        (float X, float Y, float Wait, uint Colour)[] bursts = [(-3, 4, 0, 0xFFB020), (3, 5.5f, .35f, 0x2DAAEB), (0, 2, .7f, 0xF9594F), (-2.5f, 6, 1.05f, 0x43B649), (2.6f, 2.6f, 1.4f, 0x8D50DC)];
        foreach (var (x, y, wait, colour) in bursts)
        {
            var burst = firework.Group("Burst", x, y).Add<Particles>()
                .Burst(26).Delay(wait).Life(.6f, 1).Speed(3, 6).Slow(2.5f).Gravity(.35f).Size(.18f, .34f).Look(Sprites.Get("fx_star"), Sprites.Get("fx_dot")).Colors(Tint.Hex(colour), Tint.White).Shrink();
            burst.Order = 10;
        }
        firework.gameObject.SetActive(false);
        return firework.gameObject;
    }
}
