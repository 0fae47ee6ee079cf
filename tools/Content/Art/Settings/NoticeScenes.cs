/*
 * Composes the notice pictures from one shared landscape and a hero that varies. Make lists them,
 * giving Scene a name, a Weather and a callback that draws the hero. Scene paints sky, clouds,
 * hills and plants in the weather's colours, and then calls the hero within the same rounded
 * window. Heroes therefore use the coordinates of the whole picture, 520 by 240, and are cut off
 * at its edge.
 */
namespace Orbolo.Content.Art;

/// <summary>The small paper scenes at the top of the application's notices, each with one hero.</summary>
static class NoticeScenes
{
    const float Width = 520, Height = 240, Middle = Width / 2;

    /// <summary>
    /// Clouds is an opacity. It governs the two paper clouds and also dims the pale discs behind
    /// the hero.
    /// </summary>
    sealed record Weather(SKColor SkyTop, SKColor SkyLow, SKColor Far, SKColor Near, float Clouds = .95f);

    static readonly Weather
        day = new(Palette.Hex(0xA9E4F5), Palette.Hex(0xF2FBEF), Palette.Hex(0xCBE8A4), Palette.Hex(0x8FD493)),
        morning = new(Palette.Hex(0xFFD98F), Palette.Hex(0xFFF6DC), Palette.Hex(0xEDEDBC), Palette.Hex(0xB7E09A)),
        storm = new(Palette.Hex(0x6C87A8), Palette.Hex(0xB9CBD9), Palette.Hex(0x8FB3A5), Palette.Hex(0x63988A), .4f),
        night = new(Palette.Hex(0x26356E), Palette.Hex(0x7B6AB5), Palette.Hex(0x44608F), Palette.Hex(0x2C4B73), .15f);

    [Found]
    public static Atlas Make(Icons icons) => new("Notices",
    [
        Scene("meadow", day, _ => { }),
        Scene("cloud", day, canvas => Cloud(canvas)),
        Scene("storm", storm, canvas =>
        {
            // A light disc sets the icon off from the dark storm sky.
            canvas.Disc(Middle, 116, 98, Palette.Cream);
            icons.Draw(canvas, "1f4e1", Middle, 116, 140);
        }),
        Scene("question", day, canvas => icons.Draw(canvas, "2753", Middle, 118, 164, turn: 8)),
        Scene("message", morning, canvas => icons.Draw(canvas, "26a0", Middle, 116, 160)),
        Scene("shield", day, canvas => icons.Draw(canvas, "1f6e1", Middle, 120, 170)),
        Scene("letter", day, canvas => icons.Draw(canvas, "1f48c", Middle, 118, 170, turn: -8)),
        Scene("gift", morning, canvas => icons.Draw(canvas, "1f381", Middle, 120, 170)),
        Scene("party", morning, canvas => icons.Draw(canvas, "1f389", Middle, 118, 170)),
        Scene("bell", morning, canvas => icons.Draw(canvas, "1f514", Middle, 118, 160, turn: 12)),
        Scene("survey", day, canvas => icons.Draw(canvas, "1f4cb", Middle, 112, 164, turn: -6)),
        Scene("night", night, canvas =>
        {
            icons.Draw(canvas, "1f319", Middle + 130, 60, 84);
            icons.Draw(canvas, "1f634", Middle, 142, 140);
        }),
        Scene("friends", day, canvas =>
        {
            // The outer two come first so that the middle one overlaps them. Before turning, the
            // left one spans 88 to 200 and the middle one starts at 190.
            icons.Draw(canvas, "1f430", Middle - 116, 150, 112, turn: -10);
            icons.Draw(canvas, "1f43b", Middle + 116, 150, 112, turn: 10);
            icons.Draw(canvas, "1f98a", Middle, 140, 140);
            icons.Draw(canvas, "1f4ac", Middle + 78, 52, 72);
        }),
    ]);

    static Picture Scene(string name, Weather weather, Action<SKCanvas> hero) => new("notice_" + name, Width, Height, canvas =>
    {
        var window = Shape.Round(0, 0, Width, Height, 28);
        // The leaves are the near hill's colour mixed with lagoon, so tree and bush follow the
        // weather without colours of their own.
        var crown = (weather.Near.To(Palette.Lagoon, .45f), weather.Near.To(Palette.Lagoon, .2f));
        canvas.Clipped(window, () =>
        {
            canvas.Fill(window, Ink.Down(0, Height * .8f, weather.SkyTop, weather.SkyLow));
            // Inside the smaller disc both whites add up, which makes a soft halo. By day each has
            // an opacity of .3 * .95 = .285, at night only .045.
            canvas.Disc(Middle, 124, 128, Palette.White.Fade(.3f * weather.Clouds));
            canvas.Disc(Middle, 124, 94, Palette.White.Fade(.3f * weather.Clouds));
            Paper.Cloud(canvas, 76, 54, 34, weather.Clouds);
            Paper.Cloud(canvas, 452, 78, 28, weather.Clouds);
            // Far hill, tree, near hill, bush: the order gives the depth, as the near hill can
            // cover the foot of the tree.
            Paper.Hill(canvas, Width, Height, 176, 10, 380, 1.2f, weather.Far, .08f);
            Paper.Tree(canvas, 48, 200, 62, crown);
            Paper.Hill(canvas, Width, Height, 208, 8, 440, 3.9f, weather.Near, .12f);
            Paper.Bush(canvas, 474, 222, 40, crown);
            hero(canvas);
        });
        // Drawn after the clip has ended, so the shaded edge lies over the hero too.
        canvas.InnerShadow(window, 3, 6, .2f);
    })
    { Density = 1.5f };

    /// <summary>Bubbles on their way up into the cloud.</summary>
    static void Cloud(SKCanvas canvas)
    {
        canvas.Disc(Middle, 112, 104, Palette.Sky.Base.Fade(.45f));
        // The arrow's tip lies left of the cloud's origin, by 6 * 96 / 56 = 10.3 at this size. The
        // shift of 8 brings it back to nearly the middle.
        SettingsArt.UploadCloud(canvas, Middle + 8, 104, 96);
        (float X, float Y, float Radius, Glass Glass)[] orbs = [(-62, 196, 24, Palette.Red), (0, 180, 28, Palette.Yellow),
            (62, 198, 22, Palette.Blue)];
        // Only x is an offset from the middle; y counts from the top of the picture. The orbs come
        // after the cloud and so lie over it.
        foreach (var (x, y, radius, glass) in orbs)
            canvas.In(() => GlassArt.Orb(canvas, glass), Middle + x, y, radius);
    }
}
