/*
 * Draws a holiday's glass globe, the nine pieces that fill it, a background scene and three gifts.
 * A public method for a holiday only supplies a Holiday record, and Make turns it into an atlas by
 * way of Pictures. The index of a piece ties everything together: it selects the icon in Pieces,
 * the position and size in Places, and the numbers in the picture names. Globe draws either pale
 * outlines or the finished pieces from the same data, so both states line up. The ribbon is shared
 * and has an atlas of its own.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>
/// A glass globe of nine pieces for each holiday, with its scene and its three gifts. Each holiday has an atlas of its own.
/// </summary>
static class SeasonalDashArt
{
    /// <summary>The game stands the pieces on the same places, over their pale shapes.</summary>
    static readonly (float X, float Y, float Size)[] Places =
    [
        (0, -24, 226), (-152, 12, 122), (152, 20, 126), (-48, 132, 88), (46, 132, 88), (-132, 112, 80), (130, 118, 74),
        (-126, -112, 72), (124, -116, 80),
    ];

    /// <summary>
    /// Indices into Places, counted from 0, in drawing order: the two upper pieces come first and
    /// the small ones low in front come last. Each index must appear exactly once, or a piece is
    /// missing or drawn twice.
    /// </summary>
    static readonly int[] BackToFront = [7, 8, 1, 2, 0, 5, 6, 3, 4];

    /// <summary>
    /// The ribbon's tails reach from -52 to 492 in a picture 440 wide, and the overhang of 64
    /// leaves room for these 52 on either side.
    /// </summary>
    [Found]
    public static Atlas Common() => new("SeasonalDash", [new Picture("dash_ribbon", 440, 92, Ribbon) { Overhang = 64 }]);

    /// <summary>
    /// The icons are parted by single spaces and matched to Places by order, so the first gets the
    /// largest place, 226 wide, and the ninth the one at the upper right. Fewer than nine fail in
    /// Globe, and more than nine fail in Pictures, both by an index out of range.
    /// </summary>
    [Found]
    public static Atlas Christmas(Icons icons) =>
        Make(icons, new("christmas", 0x2C5FC4, 0xA5E4FA, 0xFFFFFF, Coral, "1f384 1f3e0 26c4 1f381 1f6f7 1f98c 1f9f8 2744 1f31f"));

    [Found]
    public static Atlas NewYear(Icons icons) =>
        Make(icons, new("newyear", 0x1F2170, 0x8A62D8, 0xD9CCFF, Glazes.Navy, "1f570 1f37e 1f389 1f3a9 1f942 1f38a 1f3ba 1f388 1f31f"));

    [Found]
    public static Atlas Valentine(Icons icons) =>
        Make(icons, new("valentine", 0xFF8FBF, 0xFFE3EA, 0xFFF3F6, Glazes.Pink, "1f49d 1f490 1f9f8 1f36b 1f48c 1f9a2 1f9c1 1f54a 1f498"));

    [Found]
    public static Atlas SaintPatrick(Icons icons) =>
        Make(icons, new("saintpatrick", 0x5CC7E8, 0xE0F8D8, 0x7FD06B, Leaf, "1f308 1f3f0 1f3bb 1f4b0 1f340 1f411 1f344 1f98b 2600"));

    [Found]
    public static Atlas Easter(Icons icons) =>
        Make(icons, new("easter", 0x9CCBFF, 0xFFF0C8, 0xA8E08A, Grape, "1f407 1f337 1f9fa 1f95a 1f423 1f411 1f955 1f98b 1f380"));

    [Found]
    public static Atlas Spring(Icons icons) =>
        Make(icons, new("spring", 0x8EDCF0, 0xFFE9F0, 0x9ADB8C, Glazes.Pink, "1f333 1f3e1 1f6b2 1f337 1f41e 1f33c 1faba 1f41d 1f338"));

    [Found]
    public static Atlas Western(Icons icons) =>
        Make(icons, new("western", 0xFF9A5C, 0xFFE9A8, 0xF2C27C, Glazes.Wood, "1f40e 1f335 1f682 1f462 1fa95 1f402 1f4b0 1f985 2600"));

    [Found]
    public static Atlas Independence(Icons icons) =>
        Make(icons, new("independence", 0x1D2F86, 0x6C9CF5, 0x7CC88A, Glazes.Navy,
            "1f5fd 1f3db 1f3a1 1f32d 1f941 1f967 1f354 1f985 1f389"));

    [Found]
    public static Atlas Summer(Icons icons) =>
        Make(icons, new("summer", 0x36B8F0, 0xD2F7FF, 0xFFE0A0, Sky, "1f334 26f5 26f1 1f349 1f980 1f379 1f41a 1fa81 2600"));

    [Found]
    public static Atlas Music(Icons icons) =>
        Make(icons, new("music", 0x51208F, 0xF07AC0, 0x7B4BD0, Grape, "1f3b8 1f3b7 1f941 1f4fb 1f3a4 1f3b9 1f3a7 1f3b6 1faa9"));

    [Found]
    public static Atlas Football(Icons icons) =>
        Make(icons, new("football", 0x3F9BEA, 0xCBEFFF, 0x5DBE5A, Leaf, "1f3c6 1f3df 1f945 1f3c8 1f45f 1f4e3 1f9e2 1f388 1f3c5"));

    [Found]
    public static Atlas Starlight(Icons icons) =>
        Make(icons, new("starlight", 0x141A5C, 0x5A56C8, 0xA9A6EE, Glazes.Navy, "1f52d 26fa 1f680 1f989 1f52e 1f47d 1f56f 1fa90 1f319"));

    [Found]
    public static Atlas Halloween(Icons icons) =>
        Make(icons, new("halloween", 0x2E1457, 0xF0834A, 0x5B3788, Glazes.Orange, "1f383 1f3da 1f47b 1f36c 1f9f9 1f56f 1f36d 1f987 1f319"));

    [Found]
    public static Atlas Thanksgiving(Icons icons) =>
        Make(icons, new("thanksgiving", 0xF5A04A, 0xFFF0C8, 0xD9A14E, Glazes.Orange,
            "1f983 1f3e1 1f33d 1f967 1f34e 1f9fa 1f330 1f342 1f341"));

    [Found]
    public static Atlas Arcade(Icons icons) =>
        Make(icons, new("arcade", 0x25125E, 0x2FC4D8, 0x5A3FC0, Glazes.Teal, "1f579 1f3b0 1f916 1f3ae 1f3b2 1f3b3 1f352 1f47e 1f6f8"));

    /// <summary>
    /// The holiday's name goes into the atlas's name and into those of its pictures, as in
    /// SeasonalDash_easter and dash_easter_scene.
    /// </summary>
    static Atlas Make(Icons icons, Holiday holiday) => new("SeasonalDash_" + holiday.Name, [.. Pictures(icons, holiday)]);

    /// <summary>
    /// Yields the scene, three globes, two pictures of each piece, and for each gift an icon
    /// followed by its parts.
    /// </summary>
    static IEnumerable<Picture> Pictures(Icons icons, Holiday holiday)
    {
        var name = $"dash_{holiday.Name}_";
        yield return Stage.Scene(name + "scene", 900, canvas => Scene(canvas, holiday)) with { Density = 1 };
        // The empty globe is drawn at a scale of 620 / 620 = 1, so its pale shapes have the very
        // sizes at which the single pieces are drawn below.
        yield return GlobeOf("globe", 620, isFull: false) with { Density = 1.5f };
        yield return GlobeOf("full", 330, isFull: true);
        yield return GlobeOf("icon", 72, isFull: true);
        foreach (var (i, piece) in holiday.Pieces.Split(' ').Index())
        {
            // The picture is as large as the piece's place in the globe. Changing a size in Places
            // changes both together.
            var size = Places[i].Size;
            yield return new($"{name}piece{i + 1}", size, size,
                canvas => icons.Draw(canvas, piece, size / 2, size / 2, size)) { Density = 1.5f };
            // The small copy is named by row and column of three, counted from 1: index 4 gives
            // 2_2 and index 8 gives 3_3, while the large ones run from piece1 to piece9.
            yield return new($"{name}{i / 3 + 1}_{i % 3 + 1}", 68, 68, canvas => icons.Draw(canvas, piece, 34, 34, 68));
        }
        (Tone Paper, Tone Band)[] gifts = [(holiday.Tone, Honey), (Glazes.Teal, Coral), (Honey, holiday.Tone)];
        // The first and third gifts swap the holiday's tone and honey between paper and band; the
        // second looks the same in all holidays.
        foreach (var (i, (paper, band)) in gifts.Index())
        {
            yield return ChestArt.GiftIcon($"{name}box{i + 1}_s", paper, band);
            foreach (var part in ChestArt.GiftParts($"{name}box{i + 1}_top", $"{name}box{i + 1}_bottom", paper, band))
                yield return part;
        }

        // Globe reaches from -240 to 300 in height. The full one is fitted closely: at size 330
        // the scale is .6 and the middle lies at 148.5, so it runs from 4.5 to 328.5. The empty
        // one keeps a wider margin.
        Picture GlobeOf(string kind, float size, bool isFull) => new(name + kind, size, size, canvas =>
            canvas.In(() => Globe(canvas, icons, holiday, isFull), size / 2, size * (isFull ? .45f : .5f), size / (isFull ? 550 : 620)));
    }

    static void Scene(SKCanvas canvas, Holiday holiday)
    {
        var top = Hex(holiday.SkyTop);
        var ground = Hex(holiday.Ground);
        Stage.Sky(canvas, 800, top.To(Hex(0x10265F), .4f), top, top.To(Hex(holiday.SkyLow), .7f));
        // The discs lie on one another, so the faint white adds up and the glow is brightest
        // within the smallest.
        foreach (var radius in (float[])[400, 340, 286])
            canvas.Disc(360, 500, radius, White.Fade(.06f));
        Stage.Stars(canvas, 0, 640, 130, seed: 12, sparkles: false);
        // The hills go from back to front, with less of the sky mixed into the ground each time:
        // 45%, 20%, none.
        Stage.Hill(canvas, 668, ground.To(top, .45f), 26, 520, 4.4f);
        Stage.Hill(canvas, 738, ground.To(top, .2f), 16, 460, 1);
        Stage.Hill(canvas, 792, ground, 12, 600, 3);
    }

    static void Globe(SKCanvas canvas, Icons icons, Holiday holiday, bool isFull)
    {
        var top = Hex(holiday.SkyTop);
        var ground = Hex(holiday.Ground);
        var glass = Shape.Circle(0, 0, 240);
        canvas.Fill(glass, Ink.Down(-240, 100, top, Hex(holiday.SkyLow)));
        // The clip cuts the ground and the pieces off at the edge of the glass.
        canvas.Clipped(glass, () =>
        {
            Stage.Halo(canvas, 0, -10, 190, White, .5f);
            canvas.Fill(Shape.Oval(-130, 182, 260, 140), ground.To(top, .22f));
            canvas.Fill(Shape.Oval(150, 194, 260, 140), ground.To(top, .12f));
            canvas.Fill(Shape.Oval(0, 216, 290, 142), ground);
            var pieces = holiday.Pieces.Split(' ');
            // Green alone stands in for brightness. Halloween's ground has a green of 0x37 = 55
            // and counts as dark, while western's has 0xC2 = 194 and does not.
            var isDarkGround = ground.Green < 128;
            foreach (var i in BackToFront)
            {
                var (x, y, size) = Places[i];
                // Pieces centred above the middle are seen against the sky and get white. Lower
                // ones get white on a dark ground and a darkened sky colour on a light one, so
                // that the outline stays visible.
                var shade = y < 0 || isDarkGround ? White : top.To(Shadow, .5f);
                // SrcIn keeps only the coverage of the icon and replaces its colours, which leaves
                // a flat silhouette at 35%.
                using var pale = SKColorFilter.CreateBlendMode(shade.Fade(.35f), SKBlendMode.SrcIn);
                using var paint = new SKPaint { ColorFilter = isFull ? null : pale };
                // The layer gathers the whole icon before the filter is applied at Restore, so
                // overlapping parts within it don't show. In the full globe the paint has no
                // filter and the icon keeps its colours.
                canvas.SaveLayer(paint);
                icons.Draw(canvas, pieces[i], x, y, size, shadow: isFull ? .35f : 0);
                canvas.Restore();
            }
            // Clear up to 84% of the radius, then whiter towards the rim. It comes after the
            // pieces so that they appear to be behind the glass.
            canvas.Fill(glass, Ink.Out(0, 0, 240, (0, White.Fade(0)), (.84f, White.Fade(0)), (1, White.Fade(.55f))));
        });
        canvas.Line(glass, White.Fade(.9f), 5);
        canvas.Arc(0, 0, 210, 222, 26, White.Fade(.85f), 15);
        // The base starts at 190 while the glass reaches down to 240, so it has to be drawn later
        // to hide the bottom of the ball.
        Stage.Clay(canvas, Shape.Svg("M-158 190 H158 L190 276 Q194 294 174 296 H-174 Q-194 294 -190 276Z"), holiday.Tone, 5);
        Stage.Clay(canvas, Shape.Round(-170, 184, 340, 22, 11), Glazes.Gold, 4);
        Stage.Clay(canvas, Shape.Round(-202, 278, 404, 22, 11), Glazes.Gold, 4);
        // One lamp for each place, 37 apart from -148 to 148. The 4 is the middle index of nine
        // and must follow if the number of places changes.
        for (var i = 0; i < Places.Length; i++)
            canvas.Disc((i - 4) * 37, 243, isFull ? 11 : 8, isFull ? Honey.Light : holiday.Tone.Line.Fade(.7f));
    }

    /// <summary>In greys, for the season to tint.</summary>
    static void Ribbon(SKCanvas canvas)
    {
        // The tails run on to 40 from either end, under the band that is drawn over them.
        canvas.Fill(Shape.Svg("M40 30 L-52 34 L-26 72 L-52 114 L40 110Z"), Hex(0xC4C4C4));
        canvas.Fill(Shape.Svg("M400 30 L492 34 L466 72 L492 114 L400 110Z"), Hex(0xC4C4C4));
        var band = Shape.Svg("M14 6 Q220 -14 426 6 Q440 8 440 20 V82 Q440 94 426 92 Q220 76 14 92 Q0 94 0 82 V20 Q0 8 14 6Z");
        canvas.Shadow(band, 5, 8, .3f);
        // The darker copy, 6 lower, shows beneath the band as its thickness.
        canvas.Fill(band.Moved(0, 6), Hex(0xA8A8A8));
        canvas.Fill(band, Ink.Down(0, 92, White, Hex(0xE8E8E8)));
    }

    /// <param name="Pieces">Nine icons, in the order in which they are earned.</param>
    sealed record Holiday(string Name, uint SkyTop, uint SkyLow, uint Ground, Tone Tone, string Pieces);
}
