/*
 * Draws the single objects of the merge board and names their pictures. Thing is the common entry:
 * it takes a name from one of the lists, draws the seed and the pumpkin by hand and fetches the
 * rest from the icons. Square moves such a drawing, made round (0, 0) on a square of 100, into a
 * picture of the wanted size. ChainA and Others put these together into the numbered pictures of
 * the chains, while the merge scenes call Thing, Sack, Crate and Silhouette directly.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The things on the merge board. Each is drawn round its middle, in a square of 100.</summary>
static class MergeObjectArt
{
    internal const string Seed = "seed", Pumpkin = "pumpkin";

    const string Ticket = "1f39f";

    /// <summary>
    /// The position in a list is the tier less one and ends up in the picture's name: the first
    /// crop becomes merge_a1, the first fowl merge_b1. Inserting an entry renumbers those after it.
    /// Sack also relies on index 1 of the crops for its emblem.
    /// </summary>
    internal static readonly string[]
        Crops = [Seed, "1f331", "1fab4", "1fad0", "1f353", "1f954", "1f345", "1f955", "1f33d", "1f966", "1f96c", Pumpkin],
        Spooks = [Seed, "1f344", "1f36c", "1f36d", "1f56f", "1f577", "1f987", "1f989", "1f52e", "1f408-200d-2b1b", "1f47b", "1f383"],
        Feast = [Seed, "1f341", "1f330", "1f33e", "1f34e", "1f347", "1f33d", "1f360", "1f35e", "1f36f", "1f967", "1f983"],
        Fowl = ["1f95a", "1faba", "1f423", "1f425", "1f414", "1f413"];

    static readonly Tone Cloth = Glazes.Of("cloth", 0xFFF6DF, 0xF3D5A0, 0xD9AE80, 0x96552E);
    static readonly Tone Pine = Glazes.Of("pine", 0xFAD296, 0xE2A462, 0xAE7038, 0x70421E);

    /// <summary>
    /// One to six coins for tiers 1 to 4, listed from back to front. Radii shrink as the heap
    /// grows, so that every coin stays within 50 of the middle: in the last heap the outermost
    /// reaches 28 + 20 = 48.
    /// </summary>
    static readonly (float X, float Y, float Radius)[][] Heaps =
    [
        [(0, 0, 25)],
        [(-15, -10, 29), (15, 12, 29)],
        [(0, -19, 25), (-21, 16, 25), (21, 16, 25)],
        [(0, -27, 20), (-17, -3, 20), (17, -3, 20), (-28, 23, 20), (28, 23, 20), (0, 24, 20)],
    ];

    /// <summary>Chain A of a look, with the shadows of what isn't found yet.</summary>
    internal static IEnumerable<Picture> ChainA(Icons icons, string[] things, string suffix) => things.SelectMany((thing, i) => (Picture[])
    [
        Square($"merge_a{i + 1}{suffix}", canvas => Thing(canvas, icons, thing)),
        Square($"merge_a{i + 1}_lock{suffix}",
            canvas => Silhouette(canvas, Clay, () => Thing(canvas, icons, thing))) with { Density = 1.25f },
    ]);

    internal static IEnumerable<Picture> Others(Icons icons) =>
    [
        .. Fowl.Select((bird, i) => Square($"merge_b{i + 1}", canvas => Thing(canvas, icons, bird))),
        .. Heaps.Select((heap, i) => Square($"merge_c{i + 1}", canvas => Coins(canvas, heap))),
        Square("merge_c5", canvas => Thing(canvas, icons, "1f4b0")),
        .. Enumerable.Range(1, 5).Select(tier => Square($"merge_d{tier}", canvas => Tickets(canvas, icons, tier))),
        Square("ticket", canvas => Tickets(canvas, icons, 3)) with { Density = 1 },
        new("merge_crate", 98, 98, canvas => canvas.In(() => Crate(canvas, isHalf: false), 49, 49, .98f)),
        new("merge_crate_half", 98, 40, canvas => canvas.In(() => Crate(canvas, isHalf: true), 49, -9, .98f)),
    ];

    /// <summary>
    /// Moves the origin to the middle and scales by size/100, so a drawing reaching from -50 to 50
    /// fills the picture at whatever size. The density falls to 1.5 only above 100, so 100 itself
    /// still gets 2.5; callers override it using a with expression.
    /// </summary>
    internal static Picture Square(string name, Action<SKCanvas> draw, float size = 100) =>
        new(name, size, size, canvas =>
            canvas.In(() => draw(canvas), size / 2, size / 2, size / 100)) { Density = size > 100 ? 1.5f : 2.5f };

    internal static void Thing(SKCanvas canvas, Icons icons, string thing)
    {
        if (thing == Seed)
            DrawSeed(canvas);
        else if (thing == Pumpkin)
            DrawPumpkin(canvas);
        else
            icons.Draw(canvas, thing, 0, 0, 100);
    }

    /// <summary>
    /// Draws into a layer of its own and recolours that layer as a whole when it is put back. The
    /// drawing's colours are lost but its opacity stays, so a soft shadow at 30% becomes the given
    /// colour at 30%.
    /// </summary>
    internal static void Silhouette(SKCanvas canvas, SKColor colour, Action draw)
    {
        // SrcIn takes the colour from the filter and the coverage from the layer. The filter acts
        // at Restore, so the drawing has to happen between SaveLayer and Restore.
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn) };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    internal static void Sack(SKCanvas canvas, Icons icons)
    {
        var sack = Shape.Svg("M-30 -18 Q-48 24 -34 40 Q0 50 34 40 Q48 24 30 -18Z");
        canvas.Shadow(sack, 3, 6, .35f);
        // The seeds go on before the sack's front, which hides their lower ends so that they seem
        // to stick out of it. The rolled rim follows the front and covers its upper edge.
        foreach (var (x, y) in ((float, float)[])[(-18, -30), (18, -30), (0, -34)])
            canvas.In(() => DrawSeed(canvas), x, y, .4f);
        canvas.Outlined(sack, Ink.Down(-18, 46, Cloth.Light, Cloth.Base), Cloth.Line, 1.8f);
        canvas.Outlined(Shape.Round(-38, -26, 76, 17, 8), Ink.Down(-26, -9, Cloth.Light, Cloth.Base), Cloth.Line, 1.8f);
        icons.Draw(canvas, Crops[1], 0, 16, 42, shadow: 0);
    }

    internal static void Crate(SKCanvas canvas, bool isHalf)
    {
        // The bottom is at 47 in both forms and only the top moves: the whole crate is 94 high,
        // the half 37. A half crate drawn at the same place therefore matches the foot of a whole
        // one.
        var top = isHalf ? 10 : -47;
        var crate = Shape.Round(-47, top, 94, 47 - top, 10);
        canvas.Shadow(crate, 1.5f, 4, .3f);
        canvas.Fill(crate, Pine.Deep);
        // The planks have square corners, so the crate's rounded shape must clip them. They end at
        // 42, which leaves 5 of the deep colour showing as the lower edge.
        canvas.Clipped(crate, () =>
        {
            canvas.Fill(Shape.Round(-47, top, 94, 42 - top, 0), Pine.Base);
            canvas.Fill(Shape.Round(-47, top, 94, 4, 0), Pine.Light);
            // A half crate gets one seam in place of the panel and brace. The return leaves only
            // this clipped drawing, so the nails below are still painted.
            if (isHalf)
            {
                canvas.Line(-47, 26, 47, 26, Pine.Deep, 2.5f);
                return;
            }
            var brace = Shape.Corners(-36, 20, 24, -36, 36, -36, 36, -24, -24, 32, -36, 32);
            canvas.Fill(Shape.Round(-34, -34, 68, 64, 4), Pine.Base.To(Pine.Deep, .45f));
            canvas.Line(Shape.Svg("M-12 -33 V29 M12 -33 V29"), Pine.Deep, 2);
            canvas.Shadow(brace, 2, 4, .3f);
            canvas.Fill(brace, Pine.Base);
        });
        // The upper nails follow the top, at -38 for a whole crate and 19 for a half one; the
        // lower pair stays at 35.
        foreach (var (x, y) in ((float, float)[])[(-40, top + 9), (40, top + 9), (-40, 35), (40, 35)])
            canvas.Disc(x, y, 2.2f, Pine.Line);
    }

    static void DrawSeed(SKCanvas canvas) => canvas.In(() =>
    {
        var husk = Shape.Svg("M0 -42 C20 -24 30 -2 27 14 C24 32 10 38 0 38 C-10 38 -24 32 -27 14 C-30 -2 -20 -24 0 -42Z");
        canvas.Shadow(husk, 3, 6, .3f);
        canvas.Outlined(husk, Ink.Down(-40, 38, Glazes.Wood.Light, Glazes.Wood.Base), Glazes.Wood.Line, 2.2f);
        canvas.Line(Shape.Svg("M5 -20 Q15 4 6 25"), Glazes.Wood.Deep, 3.5f);
        canvas.Line(Shape.Svg("M-10 -14 Q-18 0 -17 12"), White.Fade(.85f), 4);
    }, turn: 22);

    static void DrawPumpkin(SKCanvas canvas)
    {
        var orange = Glazes.Orange;
        canvas.Shadow(Shape.Oval(0, 10, 46, 35), 3, 6, .3f);
        canvas.Outlined(Shape.Svg("M-6 -20 Q-5 -38 6 -43 L13 -36 Q5 -32 6 -20Z"), Leaf.Deep, Leaf.Line, 1.4f);
        // Ribs are painted from the sides to the middle, so the middle one lies on top. They get
        // lower towards the sides: half heights are 36 at 0, 33.2 at 14 and 30.6 at 27. The shared
        // gradient from -26 to 46 keeps their shading level.
        foreach (var x in (float[])[-27, 27, -14, 14, 0])
            canvas.Outlined(Shape.Oval(x, 10, x == 0 ? 16 : 19, 36 - Math.Abs(x) * .2f),
                Ink.Down(-26, 46, orange.Light, orange.Base, orange.Base), orange.Deep, 1.4f);
        canvas.Outlined(Shape.Svg("M-5 -26 Q-20 -42 -38 -26 Q-22 -16 -5 -26Z"), Leaf.Base, Leaf.Line, 1.4f);
        canvas.Line(Shape.Svg("M-38 2 Q-37 -8 -31 -12"), White.Fade(.7f), 3);
    }

    static void Coins(SKCanvas canvas, (float X, float Y, float Radius)[] heap)
    {
        // The radius serves as the scale, so the coin's own drawing has to be one of radius 1.
        foreach (var (x, y, radius) in heap)
            canvas.In(() => Rewards.Coin(canvas), x, y, radius);
    }

    /// <summary>A scrap, a stub, and then one, two and three whole ones.</summary>
    static void Tickets(SKCanvas canvas, Icons icons, int tier)
    {
        // Tiers 1 and 2 show a torn piece, clipped on the right along a slanted line: from x 30 at
        // the top to 4 at the bottom for tier 1, and from 44 to 18 for tier 2. The ticket also
        // grows from 75 to 90 and moves left.
        if (tier < 3)
        {
            var left = Shape.Corners(-100, -100, tier * 14 + 16, -100, tier * 14 - 10, 100, -100, 100);
            canvas.Clipped(left, () => icons.Draw(canvas, Ticket, 34 - tier * 10, 0, 60 + tier * 15, turn: -12));
        }
        // Runs tier - 2 times, so not at all for tiers 1 and 2. The fan stays centred: tier 3 has
        // one ticket at -12 degrees, tier 5 has three at heights -17, 0 and 17, turned by -24, -12
        // and 0.
        for (var i = 0; i < tier - 2; i++)
            icons.Draw(canvas, Ticket, 0, (i - (tier - 3) / 2f) * 17, 90, turn: i * 12 - 12 - (tier - 3) * 6);
    }
}
