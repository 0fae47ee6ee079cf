/*
 * Puts the kit's visual effects together on one page, each on a picture, label or box of its own.
 * The page comes from UiScreens.Begin, which must run first because it resets the game's state and
 * registers the assets. The effects are then added and tuned from top to bottom, and the 1.6
 * seconds let the moving ones get under way.
 */
namespace Orbolo.Screens;

/// <summary>What makes pictures and texts livelier.</summary>
static class EffectScreens
{
    [Screen("effects", Seconds = 1.6f)]
    internal static void Effects()
    {
        var page = (RectTransform)UiScreens.Begin();
        page.Panel(700, 980).At(0, 80);
        // Lays pictures out in three columns, 210 apart, and rows 215 apart, counted from 0. Place
        // 5 is column 2 of row 1, so it lies at x = -210 + 2 * 210 = 210 and y = 440 - 215 = 225.
        Image Show(string picture, int place, float size = 180) =>
            page.Icon(picture, size).At(-210 + place % 3 * 210, 440 - place / 3 * 215);

        Show("icon_gift", 0).With<HueSaturationController>(hue => hue.SetValues(120, 0, 0));
        Show("icon_trophy", 1).With<ButtonAlphaStreamController_Atlas>(band =>
            (band.effectRotation, band.effectAdditive, band.scrollSpeed) = (30, true, .35f));
        Show("icon_crown", 2).With<JiggleOutlineDissolveController_Atlas_Universal>(dissolve =>
            (dissolve.cut, dissolve.outLineColor) = (.45f, Tint.Hex(0xFF7A1A)));
        Show("icon_honey", 3).With<UIPotionFillController>();
        Show("icon_sailboat", 4).With<ShaderController>();
        Show("ribbon_coral", 5).Sized(200, 80).With<FlagWaveImageEffect>();

        var wave = page.Label("Congratulations!", TextLook.Heading, 300).At(-160, 10);
        wave.With<FlagWaveTextEffect>(flag => flag.wave.amplitude = 25);
        page.Label("Congratulations!", TextLook.Heading, 300).At(160, 10).With<UITextGlitch>(glitch => glitch.cleanChance = 0);
        var colourful = page.Label("Congratulations!", TextLook.Heading with { Colour = Pal.White }, 300).At(-160, -70);
        colourful.With<TextVertexColorChanger>(colours =>
            (colours.colors, colours.startDelay) = ([Tint.Hex(0xF9594F), Tint.Hex(0x2DAAEB), Tint.Hex(0x43B649), Tint.Hex(0xFFB020)], .8f));
        page.Label("Congratulations!", TextLook.Heading, 300).At(160, -70).With<ArchText>();

        var name = page.Label("Congratulations!", TextLook.Heading, 220).At(-200, -310);
        // The styler sits on its own template below the label and has to be given that label
        // before SetDisplay can turn it golden.
        var golden = Templates.Create(nameof(GoldenTextStyler), name.transform)!.Get<GoldenTextStyler>()!;
        golden.Initialize(name);
        golden.SetDisplay(isGoldenName: true);

        var pill = page.Box("pill_lagoon", 420, 90).At(0, -190);
        var lights = pill.With<CapsuleBorderLightEffect>();
        // The target, clone count and glows are set before RefreshGlows, which works from them,
        // and Play comes last.
        lights._targetRect = pill.Rect;
        lights._cloneCount = 8;
        lights._useTrainMode = true;
        lights._trainSpacing = .015f;
        lights._glowTransforms = [pill.Icon("fx_glow", 46)];
        lights.RefreshGlows();
        lights.Play();

        // Place 8 would be at (210, 10), but the second At moves the bell to the foot of the
        // panel.
        var badge = Show("icon_bell", 8, 100).At(0, -320);
        // The badge is added at bell/1 and shown at its parent path, bell.
        BadgeManager.Instance.AddBadge(BadgeTypeImpl.RedDot, "bell/1");
        badge.Add<Badge>().SetBadgePath(BadgeTypeImpl.RedDot, BadgeSizeImpl.Medium, isShownCount: true, ["bell"]);
    }
}
