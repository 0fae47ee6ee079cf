/*
 * Paints the title screen of each season as an atlas of five pictures: a full landscape, a centre
 * piece, a left and a right branch, and a border for the foot. One public method per season fills
 * a Season with colours and two drawing callbacks, and Make wraps these in pictures. The same
 * ornament callback serves both branches and the border. They place, turn and scale it, so an
 * ornament must draw round the origin in units of its own radius.
 */
namespace Orbolo.Content.Art;

/// <summary>
/// The title in the four seasons: a landscape, a centre piece, two branches and a border at the foot. Each has its own atlas.
/// </summary>
static class LoadingSeasons
{
    /// <summary>
    /// Landscape places its clouds, trees and glow by their distance from Middle, which is 593.
    /// </summary>
    const float Width = 1186, Height = 1280, Middle = Width / 2;

    /// <param name="Ornament">Hangs on the branches and lies at the foot; drawn round the origin, one unit in radius.</param>
    /// <param name="Centre">Drawn in 440 x 400.</param>
    sealed record Season(string Name, SKColor Zenith, Chapter Land, int Fruit, Action<SKCanvas, int> Ornament, Action<SKCanvas> Centre);

    /// <summary>
    /// Ornament indexes start at 0 again for each picture, so of the eight flowers on a branch
    /// numbers 0, 3 and 6 are white and the other five pink.
    /// </summary>
    [Found]
    public static Atlas Spring(Icons icons) => Make(new("spring", Palette.Hex(0xFBD5E6),
        Land(0xFFF0F4, 0xFFF6DE, [0xE9F2C4, 0xCDEBA6, 0xA4DD94, 0x74C78F], 0xF596BC, 0xFFC2D8), 0,
        (canvas, i) => Paper.Flower(canvas, 0, 0, 1.15f, i % 3 == 0 ? Palette.White : Palette.Pink.Light),
        canvas =>
        {
            icons.Draw(canvas, "1f337", 62, 290, 130, turn: -14);
            icons.Draw(canvas, "1f337", 380, 296, 116, turn: 12);
            // Later drawing covers earlier drawing: the orbs stand in front of the first two
            // icons, and the last icon lies on top of the orbs.
            Heap(canvas, Palette.Pink, Palette.Yellow, Palette.Green);
            icons.Draw(canvas, "1f98b", 276, 116, 110, turn: 18);
        }));

    /// <summary>
    /// The 3 before the ornament is Season.Fruit, which Landscape hands to its trees; the other
    /// seasons pass 0.
    /// </summary>
    [Found]
    public static Atlas Summer(Icons icons) => Make(new("summer", Palette.Hex(0x7FD6F7),
        Land(0xC9F0FA, 0xFFF7D6, [0x7FDAE6, 0xFFF0C4, 0xFCE2A6, 0x5CC4CF], 0x2FA36B, 0x5CC583), 3,
        (canvas, i) => Paper.Fruit(canvas, default, i % 2 == 0 ? Palette.Orange.Base : Palette.Yellow.Base, .8f),
        canvas =>
        {
            icons.Draw(canvas, "1f349", 58, 330, 112, turn: -10);
            Heap(canvas, Palette.SkyBlue, Palette.Orange, Palette.Yellow);
            icons.Draw(canvas, "1f576", 220, 204, 132);
            icons.Draw(canvas, "1f980", 392, 346, 92);
        }));

    [Found]
    public static Atlas Autumn(Icons icons) => Make(new("autumn", Palette.Hex(0xF9C58D),
        Land(0xFFE6BF, 0xFFF3DC, [0xF6DDA0, 0xEFC277, 0xDE9C5A, 0xB9714B], 0xE2602F, 0xF7973F), 0,
        (canvas, i) => Leaf(canvas, i),
        canvas =>
        {
            icons.Draw(canvas, "1f344", 56, 318, 116, turn: -8);
            Heap(canvas, Palette.Orange, Palette.Red, Palette.Yellow);
            icons.Draw(canvas, "1f994", 376, 326, 124);
            icons.Draw(canvas, "1f341", 250, 128, 104, turn: 22);
        }));

    [Found]
    public static Atlas Winter(Icons icons) => Make(new("winter", Palette.Hex(0x9CC3F0),
        Land(0xD7E9FB, 0xF6F3FF, [0xF4F9FF, 0xE2EEFB, 0xC9DFF5, 0x8FB8E0], 0x5F9DB0, 0xF4FAFF), 0,
        (canvas, _) => Flake(canvas),
        canvas =>
        {
            // This season has no Heap: one icon of 350 fills the middle, and the two orbs drawn
            // after it lie in front of its lower corners.
            icons.Draw(canvas, "26c4", 220, 216, 350);
            Orb(canvas, Palette.Red, 62, 340, 46);
            Orb(canvas, Palette.Blue, 380, 344, 42);
        }));

    /// <summary>
    /// The copy keeps the orchard's value for whatever is not set here. Pass at least four hill
    /// colours, farthest first, because Landscape reads Land[0] to Land[3] and would fail on a
    /// shorter list.
    /// </summary>
    static Chapter Land(uint skyTop, uint skyLow, uint[] hills, uint crown, uint light) => Chapter.Orchard with
    {
        SkyTop = Palette.Hex(skyTop),
        SkyLow = Palette.Hex(skyLow),
        Land = [.. hills.Select(Palette.Hex)],
        Crown = Palette.Hex(crown),
        CrownLight = Palette.Hex(light),
    };

    /// <summary>
    /// The season's name goes into the atlas name and all five picture names, so changing it
    /// renames them all. The right branch measures 240 x 192, which is .8 of the left one's 300 x
    /// 240 and must match the scale given with it.
    /// </summary>
    static Atlas Make(Season season) => new($"Loading_{season.Name}",
    [
        new Picture($"loading_{season.Name}", Width, Height, canvas => Landscape(canvas, season)) { Density = 1, Overhang = 0 },
        new Picture($"loading_{season.Name}_centre", 440, 400, season.Centre) { Density = 1.5f },
        new Picture($"loading_{season.Name}_left", 300, 240, canvas => Branch(canvas, season)) { Density = 1.5f },
        new Picture($"loading_{season.Name}_right", 240, 192,
            canvas => canvas.In(() => Mirrored(canvas, season), 240, scale: .8f)) { Density = 1.5f },
        new Picture($"loading_{season.Name}_foot", Width, 56, canvas => Border(canvas, season)) { Density = 1.5f },
    ]);

    /// <summary>
    /// Paints from back to front, so the order of the calls is the depth: sky, glow, clouds, two
    /// far hills, trees, two near hills. Trees drawn after the third hill would stand in front of
    /// it.
    /// </summary>
    static void Landscape(SKCanvas canvas, Season season)
    {
        var land = season.Land;
        var near = (land.Crown, land.CrownLight);
        canvas.Fill(Shape.Box(new SKRect(0, 0, Width, Height)), Ink.Down(0, Height * .7f, season.Zenith, land.SkyTop, land.SkyLow));
        Stage.Rays(canvas, Middle, 470, 760, Palette.White, .5f, 20);
        // The two discs add up: the ring between 240 and 330 gets .3 white, the inside 1 - .7 * .7
        // = .51.
        canvas.Disc(Middle, 470, 330, Palette.White.Fade(.3f));
        canvas.Disc(Middle, 470, 240, Palette.White.Fade(.3f));
        foreach (var (x, y, size) in ((float, float, float)[])[(-270, 660, 46), (284, 610, 40), (-500, 380, 60),
            (490, 420, 66), (30, 170, 44)])
            Paper.Cloud(canvas, Middle + x, y, size);
        Paper.Hill(canvas, Width, Height, 790, 26, 620, -1.16f, land.Land[0], .08f);
        Paper.Hill(canvas, Width, Height, 872, 26, 560, .59f, land.Land[1], .11f);
        foreach (var (x, y, size) in ((float, float, float)[])[(292, 936, 180), (-300, 950, 160), (500, 930, 150), (-510, 940, 170)])
            Paper.Tree(canvas, Middle + x, y, size, near, season.Fruit, 1);
        Paper.Hill(canvas, Width, Height, 968, 22, 640, 2.71f, land.Land[2], .13f);
        Paper.Hill(canvas, Width, Height, 1098, 14, 600, -1.44f, land.Land[3], .14f);
    }

    /// <summary>
    /// The flip sends the branch to negative x, so the caller must first move the origin to the
    /// right edge. With 240 and a scale of .8, the branch's x = 0 lands on 240 and its x = 300 on
    /// 0.
    /// </summary>
    static void Mirrored(SKCanvas canvas, Season season)
    {
        canvas.Scale(-1, 1);
        Branch(canvas, season);
    }

    static void Branch(SKCanvas canvas, Season season)
    {
        var bark = Palette.Hex(0x9A5F5A);
        canvas.Line(Shape.Svg("M -10 40 Q 120 50 262 112"), bark, 12);
        canvas.Line(Shape.Svg("M 60 52 Q 90 120 86 188 M 150 72 Q 196 50 236 30"), bark, 8);
        (float X, float Y, float Size)[] places =
        [
            (28, 78, 30), (112, 38, 27), (128, 108, 32), (82, 190, 30), (198, 102, 25), (236, 34, 28), (266, 124, 27), (52, 140, 21),
        ];
        // The ornaments come after the bark to cover it. Steps of 47 degrees give the eight of
        // them different angles, from 0 to 329.
        foreach (var (index, (x, y, size)) in places.Index())
            canvas.In(() => season.Ornament(canvas, index), x, y, size, index * 47);
    }

    static void Border(SKCanvas canvas, Season season)
    {
        // x runs from 24 to 1164, inside the width of 1186. Remainders vary the rest: y goes
        // through 30, 38 and 46, and the size stays between 13 and 20. For i = 2, 14 % 8 = 6 makes
        // a size of 19.
        for (var i = 0; i < 20; i++)
            canvas.In(() => season.Ornament(canvas, i), 24 + i * 60, 30 + i % 3 * 8, 13 + i * 7 % 8, i * 67);
    }

    static void Leaf(SKCanvas canvas, int index)
    {
        SKColor[] colours = [Palette.Coral.Deep, Palette.Honey.Base, Palette.Orange.Base];
        // The overlap of two circles makes a pointed leaf, about .65 to each side and 1.15 up and
        // down. The vein runs on to 1.35 and so sticks out below as a stalk.
        var leaf = Shape.Circle(-.7f, 0, 1.35f).Within(Shape.Circle(.7f, 0, 1.35f));
        canvas.Fill(leaf, colours[index % colours.Length]);
        canvas.Line(0, -.7f, 0, 1.35f, Palette.Honey.Line, .1f);
    }

    static void Flake(SKCanvas canvas)
    {
        // One arm with its two barbs points up, and six turns of 60 degrees close the star. The
        // line width is in ornament units too, so it grows with the flake.
        var arm = Shape.Svg("M 0 0 V -1 M -0.26 -0.82 L 0 -0.56 L 0.26 -0.82");
        for (var i = 0; i < 6; i++)
            canvas.Line(arm.Turned(i * 60), Palette.White, .17f);
    }

    /// <summary>
    /// The lower centres lie 128 apart, twice the radius, so those orbs just touch. The top one is
    /// 64 across and 111 up from each, again about 128 away, so it rests on both. A new radius
    /// needs new centres.
    /// </summary>
    static void Heap(SKCanvas canvas, Glass top, Glass left, Glass right)
    {
        Orb(canvas, left, 156, 320, 64);
        Orb(canvas, right, 284, 320, 64);
        Orb(canvas, top, 220, 209, 64);
    }

    /// <summary>
    /// The shadow is drawn in the picture's own units, before the canvas is moved and scaled;
    /// inside, the glass is drawn with a radius of one.
    /// </summary>
    static void Orb(SKCanvas canvas, Glass glass, float x, float y, float radius)
    {
        canvas.Shadow(Shape.Circle(x, y, radius * .94f), 8, 13, .3f);
        canvas.In(() => GlassArt.Orb(canvas, glass), x, y, radius);
    }
}
