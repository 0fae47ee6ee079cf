/*
 * Draws the pictures of the settings page: an on and an off key for every switch, some plain
 * icons, three gears and the sign-in card. A switch is a name and a callback that draws its symbol
 * round the origin; On and Off place that same symbol on a raised or a sunken key. The remaining
 * pictures are listed in Others. UploadCloud is public because NoticeScenes draws it as well.
 */
namespace Orbolo.Content.Art;

/// <summary>The switches of the settings, their gears, and the card of the sign-in.</summary>
static class SettingsArt
{
    const float KeyWidth = 108, KeyHeight = 114, KeyRadius = 34, Middle = KeyWidth / 2;

    [Found]
    public static Atlas Make(Icons icons) => new("Settings", Switches(icons), Others(icons));

    /// <summary>
    /// The symbols are centred on 0, 0 at a size of about 70, since On and Off move them to
    /// different heights. A new row yields both of its states, named as in settings_music_on and
    /// settings_music_off.
    /// </summary>
    static IEnumerable<Picture> Switches(Icons icons)
    {
        (string Name, Action<SKCanvas> Draw)[] switches =
        [
            ("music", canvas => icons.Draw(canvas, "1f3b5", 0, 0, 70)),
            ("sound", canvas => icons.Draw(canvas, "1f50a", 0, 0, 70)),
            ("vibration", canvas => icons.Draw(canvas, "1f3ae", 0, 0, 70)),
            ("reminders", canvas => icons.Draw(canvas, "1f514", 0, 0, 70)),
            ("hints", canvas => icons.Draw(canvas, "1f4a1", 0, 0, 70)),
            ("symbols", canvas => canvas.In(() => GlassArt.MarkedOrb(canvas, Palette.Red), scale: 34)),
            ("guide", canvas => icons.Draw(canvas, "1f3af", 0, 0, 70)),
        ];
        foreach (var (name, draw) in switches)
        {
            yield return new($"settings_{name}_on", KeyWidth, KeyHeight, canvas => On(canvas, draw));
            yield return new($"settings_{name}_off", KeyWidth, KeyHeight, canvas => Off(canvas, draw));
        }
    }

    static IEnumerable<Picture> Others(Icons icons) =>
    [
        new("settings_dictionary", KeyWidth, KeyHeight, canvas =>
        {
            Keys.Draw(canvas, KeyWidth, KeyHeight, KeyRadius, Palette.Sky, pressed: false);
            icons.Draw(canvas, "1f4d6", Middle, 50, 76);
        }),
        new("settings_contact", 50, 50, canvas => icons.Draw(canvas, "1f44b", 25, 25, 50)),
        new("settings_rate", 50, 50, canvas => icons.Draw(canvas, "2b50", 25, 25, 50)),
        new("settings_community", 50, 50, canvas => icons.Draw(canvas, "1f91d", 25, 25, 50)),
        new("settings_privacy", 50, 50, canvas => icons.Draw(canvas, "1f6e1", 25, 25, 50)),
        new("settings_sky", 592, 160, SkyCard),
        Gear(Palette.Sky, 56, 9),
        Gear(Palette.Coral, 50, 8),
        Gear(Palette.Honey, 78, 10),
    ];

    /// <summary>A raised key with a tick.</summary>
    static void On(SKCanvas canvas, Action<SKCanvas> icon)
    {
        Keys.Draw(canvas, KeyWidth, KeyHeight, KeyRadius, Palette.Plain, pressed: false);
        // Three above the middle of the key's 114, and 6 higher than in Off, so the symbol sinks
        // when the switch goes off.
        canvas.In(() => icon(canvas), Middle, 51);
        // The white disc is 3 wider than the green one and parts the tick's badge from the key and
        // the symbol.
        canvas.Disc(98, 100, 17, Palette.White);
        canvas.Disc(98, 100, 14, Palette.Leaf.Base);
        canvas.Line(Shape.Svg("M 91 100 L 96 105 L 105 95"), Palette.White, 4);
    }

    /// <summary>Sunk, grey and struck through, so that colour alone never tells.</summary>
    static void Off(SKCanvas canvas, Action<SKCanvas> icon)
    {
        // Begins 4 down and is as high as it is wide, so it ends at 112.
        var hollow = Shape.Round(0, 4, KeyWidth, KeyWidth, KeyRadius);
        canvas.Fill(hollow, Palette.SandDeep);
        canvas.InnerShadow(hollow, 3, 6, .3f);
        // The three colour rows share their weights, so whatever comes in turns grey, with red a
        // trace higher. Black becomes about .2 and white about .9, which keeps the contrast low.
        // The last row brings the opacity to 85%.
        using var grey = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateColorMatrix(
                [.2f, .4f, .1f, 0, .2f, .2f, .4f, .1f, 0, .19f, .2f, .4f, .1f, 0, .19f, 0, 0, 0, .85f, 0]),
        };
        canvas.SaveLayer(grey);
        canvas.In(() => icon(canvas), Middle, 57);
        canvas.Restore();
        // Drawn after Restore, so the filter doesn't grey the stroke. The white line of 14 under
        // the coral one of 8 leaves a border of 3 on each side.
        canvas.Line(22, 90, 86, 26, Palette.White, 14);
        canvas.Line(22, 90, 86, 26, Palette.Coral.Base, 8);
    }

    /// <summary>
    /// The teeth end at 1.06 of the radius and the picture's half width is 1.1, so a narrow margin
    /// remains. The name comes from the tone, so two gears of one tone would share a name.
    /// </summary>
    static Picture Gear(Tone tone, float radius, int teeth) =>
        new($"settings_gear_{tone.Name}", radius * 2.2f, radius * 2.2f, canvas => canvas.In(() =>
    {
        // The tooth stands at the top and reaches inwards to .56 of the radius, well inside the
        // disc of .82, so the union leaves no gap. Nine teeth are turned by 40 degrees each.
        var tooth = Shape.Round(-radius * .16f, -radius * 1.06f, radius * .32f, radius * .5f, radius * .1f);
        var wheel = Shape.United(
            [Shape.Circle(0, 0, radius * .82f), .. Enumerable.Range(0, teeth).Select(i => tooth.Turned(i * 360f / teeth))]);
        canvas.Shadow(wheel, 0, 12, .4f);
        canvas.Fill(wheel, Ink.Out(0, 0, radius * 1.06f, (.4f, tone.Base), (1, tone.Light)));
        canvas.Ring(0, 0, radius * .52f, tone.Deep.Fade(.6f), radius * .14f);
    }, radius * 1.1f, radius * 1.1f));

    static void SkyCard(SKCanvas canvas)
    {
        var card = Shape.Round(0, 0, 592, 160, 32);
        canvas.Fill(card, Ink.Down(0, 160, Palette.Sky.Base, Palette.Sky.Light));
        // Both clouds are centred on or below the lower edge at 160, and the clip leaves just
        // their tops rising from it.
        canvas.Clipped(card, () =>
        {
            Paper.Cloud(canvas, 526, 160, 70, .45f);
            Paper.Cloud(canvas, 266, 172, 50, .45f);
        });
        canvas.InnerShadow(card, 3, 6, .2f);
        UploadCloud(canvas, 86, 96, 56);
    }

    /// <summary>A cloud with an arrow up into it.</summary>
    public static void UploadCloud(SKCanvas canvas, float x, float y, float size)
    {
        // The arrow is drawn for a cloud of size 56 and scaled from there. The line's width scales
        // with it: at size 96, 9 becomes about 15.
        Paper.Cloud(canvas, x, y, size);
        canvas.In(() => canvas.Line(Shape.Svg("M -6 10 V -24 M -20 -11 L -6 -26 L 8 -11"), Palette.Sky.Base, 9), x, y, size / 56);
    }
}
