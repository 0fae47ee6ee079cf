/*
 * Builds the LobbyMap atlas: first the level balls with their feet, marks and signs, then the
 * road, hills, skies and clouds. Levels lists small pictures, most of them drawn round their
 * middle, while Land yields wide backgrounds and the road in picture coordinates. The road is one
 * piece that must meet the next at its top and bottom edges, so its curve, clip and stones all
 * depend on RowHeight. Helpers for centring, icons and the padlock come from LobbyArt.
 */
using static Orbolo.Content.Art.LobbyArt;

namespace Orbolo.Content.Art;

/// <summary>The road of the map, what stands on it and where it ends.</summary>
static class MapArt
{
    /// <summary>
    /// RowHeight is both the height of the road picture and the length of one bend. Sway is how far
    /// the bend swings out: the middle of the road goes from x = 28 to 140 and back.
    /// </summary>
    const float RowHeight = 212, Sway = 112;

    [Found]
    public static Atlas Make(Icons icons) => new("LobbyMap", [.. Levels(icons), .. Land()]) { Sources = icons.Files };

    static IEnumerable<Picture> Levels(Icons icons) =>
    [
        Centred("obj_levelball_lock", 72, 72, canvas =>
        {
            Ball(canvas, 33, Palette.Plain);
            canvas.In(() => Padlock(canvas, Palette.Clay), down: -2);
        }),
        Centred("obj_levelball_green", 100, 100, canvas => Ball(canvas, 46, Palette.Leaf)),
        Centred("obj_levelball_sky", 84, 84, canvas => Ball(canvas, 38, Palette.Sky)),
        Centred("obj_levelball_gold", 84, 84, canvas => Ball(canvas, 38, Palette.Honey)),
        Centred("obj_levelball_bottom_normal", 96, 96, canvas => Foot(canvas, 37, Palette.Plain)),
        Centred("obj_levelball_bottom_hard", 104, 104, canvas => Foot(canvas, 50, Palette.Coral)),
        Centred("obj_levelball_bottom_superhard", 104, 104, canvas => Foot(canvas, 50, Palette.Grape)),
        Centred("obj_levelball_bottom_gold", 104, 104, canvas => canvas.In(() => Foot(canvas, 47, Palette.Honey), down: -14)),
        Icon(icons, "img_skull_s_hard", "1f525", 44),
        Icon(icons, "img_skull_s_superhard", "1f451", 44),
        Centred("map_glow", 140, 140, canvas => canvas.Disc(0, 0, 70, Palette.White.Fade(.4f))),
        new("map_fire", 130, 112, Fire) { Pivot = new(.5f, 0) },
        new("map_pin", 80, 88, Pin) { Pivot = new(.5f, 0) },
        Centred("map_chest_plate", 120, 48, canvas => Stage.Clay(canvas, Shape.Oval(0, 0, 58, 20), Palette.Plain)),
        Centred("map_flag", 124, 40, canvas =>
            Stage.Clay(canvas, Shape.Corners(-62, -18, 62, -18, 52, 0, 62, 18, -62, 18, -52, 0).Softened(4), Palette.Coral, 4)),
    ];

    /// <summary>
    /// The layers need this order: white rim, dark disc, then a lighter oval that leaves part of
    /// the disc in view. With a radius of 46 the oval runs from -46 to 40, so a dark crescent 6
    /// high remains at the bottom and gives the ball its thickness. The rim adds 3.5 all round,
    /// which the frame must hold.
    /// </summary>
    public static void Ball(SKCanvas canvas, float radius, Tone tone)
    {
        var rim = Shape.Circle(0, 0, radius + 3.5f);
        canvas.Shadow(rim, 4, 8, .24f);
        canvas.Fill(rim, Palette.White);
        canvas.Disc(0, 0, radius, tone.Deep);
        canvas.Fill(Shape.Oval(0, -3, radius - .6f, radius - 3), Ink.Down(-radius, radius * .6f, tone.Light, tone.Base));
        canvas.Glint(0, -2, radius * .78f, radius * .09f);
    }

    static void Foot(SKCanvas canvas, float radius, Tone tone)
    {
        var foot = Shape.Circle(0, 0, radius);
        canvas.Shadow(foot, 5, 9, .24f);
        canvas.Outlined(foot, Ink.Down(-radius, radius, tone.Base, tone.Deep), Palette.White, 2);
    }

    static void Fire(SKCanvas canvas)
    {
        var flames = Shape.Svg(
            "M20 112Q-6 76 10 40Q18 54 26 50Q24 26 42 8Q46 26 56 24Q60 10 70 0"
                + "Q78 24 90 26Q98 20 98 12Q114 34 106 54Q116 52 120 42Q136 78 110 112Z");
        // The last colour is fully clear at y = 112, so the flames dissolve at their foot and show
        // no hard lower edge.
        canvas.Fill(flames.Softened(4), Ink.Down(0, 112, Palette.Pink.Base, Palette.Grape.Light, Palette.Grape.Base.Fade(0)));
    }

    static void Pin(SKCanvas canvas)
    {
        // Circle and tip are joined before drawing, so they throw one shadow without a seam. The
        // tip points to the bottom middle of the picture, where the pivot lies.
        var pin = Shape.Circle(40, 40, 36).And(Shape.Corners(26, 68, 54, 68, 40, 88).Softened(3));
        canvas.Shadow(pin, 3, 8, .3f);
        canvas.Fill(pin, Palette.White);
        canvas.Disc(40, 40, 32, Palette.Coral.Base);
    }

    static IEnumerable<Picture> Land()
    {
        yield return new Picture("map_road", 200, RowHeight, Road);
        for (var i = 0; i < 4; i++)
        {
            // Declared inside the loop so that each callback keeps its own value: 1, 2.9, 4.8 and
            // 6.7. A callback that read i itself would share one variable with the others and
            // could see its final value.
            var phase = 1 + 1.9f * i;
            // Tints only darken, so the crest is white and the foot a little grey.
            yield return new Picture($"map_hill_{i}", Stage.Width, 380, canvas =>
            {
                Paper.Hill(canvas, Stage.Width, 380, 60, 17, 640, phase, Palette.Hex(0xF0F0F0), .12f, light: 1);
                Paper.Hill(canvas, Stage.Width, 380, 158, 15, 520, phase + 2.6f, Palette.Hex(0xEAEAEA), .07f, light: .55f);
            })
            {
                // The pivot counts from the bottom, so this is the level 60 below the top, where
                // the rear hill is set: about .84. The f matters, since 60 / 380 in whole numbers
                // is 0. Change it together with the 60 given to that hill.
                Pivot = new(.5f, 1 - 60 / 380f),
                Density = .75f,
                Overhang = 0,
            };
        }
        yield return Sky("map_sky", 520, canvas => Wash(canvas, 520, Palette.Hex(0x9ADDF2), Palette.Hex(0xE4F7FC)));
        yield return Sky("map_league_sky", 1100,
            canvas => Wash(canvas, 1100, Palette.Grape.Line, Palette.Grape.Base, Palette.Hex(0xFFC2D8)));
        yield return new Picture("map_cloud_bank", Stage.Width, 200, CloudBank) { Density = 1 };
        yield return Centred("map_league_stage", 460, 200, canvas =>
        {
            // The wide lower step comes first, so that the upper one stands on it.
            Stage.Clay(canvas, Shape.Oval(0, 30, 220, 52), Palette.Grape, 22);
            Stage.Clay(canvas, Shape.Oval(0, 0, 160, 38), Palette.Honey, 18);
        });

        static Picture Sky(string name, float height, Action<SKCanvas> draw) =>
            new(name, Stage.Width, height, draw) { Density = .25f, Overhang = 0 };
    }

    /// <summary>
    /// The box reaches 8 beyond the picture on each side, which keeps its edges fully covered,
    /// while the gradient itself runs only from 0 to height.
    /// </summary>
    static void Wash(SKCanvas canvas, float height, params SKColor[] colors) =>
        canvas.Fill(Shape.Box(new SKRect(-8, -8, Stage.Width + 8, height + 8)), Ink.Down(0, height, colors));

    /// <summary>Out to the bend and back, without a corner. It is cut off level, where the next piece begins.</summary>
    static void Road(SKCanvas canvas)
    {
        const float Middle = 28, Width = 38;
        // The steps run from -4 to 28, so the line starts a sixth of a row above the picture and
        // ends a sixth below it. The clip cuts both ends off level, and no line end shows at a
        // joint.
        var road = Shape.Through([.. Enumerable.Range(-4, 33).Select(step => Way(step / 24f))]);
        canvas.Clipped(Shape.Box(new SKRect(-24, 0, 224, RowHeight)), () =>
        {
            // Four lines lie over each other: a soft shadow, a dark side 4 lower, a white road and
            // a cream top. The top is 7 narrower, which leaves a white kerb of 3.5 on both sides.
            canvas.Line(road.Moved(0, 7), Palette.Shadow.Fade(.1f), Width + 4);
            canvas.Line(road.Moved(0, 4), Palette.SandDeep, Width);
            canvas.Line(road, Palette.White, Width);
            canvas.Line(road, Palette.CreamDim, Width - 7);
            for (var stone = 0; stone < 16; stone++)
            {
                // Each stone sits in the middle of its sixteenth, 13.25 apart in height. The first
                // and last are half a step from the edges, so the spacing carries on over a joint
                // and the clip cuts no stone.
                var at = Way((stone + .5f) / 16);
                var side = stone % 2 == 0 ? 5.5f : -5.5f;
                canvas.Fill(Shape.Oval(at.X + side, at.Y + side * .4f, 4.4f, 3.2f), Palette.SandDeep.Fade(.75f));
            }
        });

        // x is 28 at part 0 and 1, and 140 at .5. Beyond the ends the sine swings to the other
        // side of 28, as a mirrored next piece would, so the direction carries on as well.
        static SKPoint Way(float part) => new(Middle + Sway * MathF.Sin(part * MathF.PI), part * RowHeight);
    }

    static void CloudBank(SKCanvas canvas)
    {
        // The first and last puffs are centred on the picture's side edges, so the bank fills the
        // full width. The sines only vary the puffs: centres lie between 86 and 114, radii between
        // 52 and 80.
        var puffs = Enumerable.Range(0, 14)
            .Select(i => Shape.Circle(i * Stage.Width / 13f, 100 + 14 * MathF.Sin(i * 2.4f), 66 + 14 * MathF.Cos(i * 1.7f)));
        // Joined first, so that the puffs throw one shadow together and none on each other.
        var bank = Shape.United(puffs);
        canvas.Shadow(bank, 6, 18, .14f);
        canvas.Fill(bank, Ink.Down(60, 190, Palette.White, Palette.Hex(0xE6F1FA)));
    }
}
