/*
 * Draws chests and gift boxes from layered shapes and wraps the drawings as pictures. Closed, Open
 * and Gift paint a whole object by calling its lid and body in the order in which they overlap.
 * Parts and GiftParts hand the same lid and body methods to Part one at a time, and the pieces fit
 * again when their pivots are laid on one point. Lid and body therefore have to share one
 * coordinate system, with y growing downwards.
 */
namespace Orbolo.Content.Art;

/// <summary>What tells one chest from another: its wood, and the stone or the 3D icon on its lock.</summary>
sealed record ChestSkin(Tone Wood, Glass Stone, string? Emblem = null);

/// <summary>
/// Every chest and gift box of the game. A chest is drawn 400 wide with its mouth at the origin, a gift box 200 wide
/// standing on the origin: <c>canvas.In(() => ChestArt.Closed(canvas, new(Palette.Sky, Palette.Red)), x, y, scale)</c>.
/// </summary>
static class ChestArt
{
    public static readonly Tone
        Gold = new("gold", Palette.Hex(0xFFF0A0), Palette.Hex(0xFFC72E), Palette.Honey.Deep, Palette.Honey.Line),
        Rose = new("rose", Palette.Hex(0xFFC9DC), Palette.Hex(0xFF8FB8), Palette.Hex(0xE05590), Palette.Hex(0x9C2359)),
        Teal = new("teal", Palette.Hex(0x58C9BE), Palette.LagoonLight, Palette.Lagoon, Palette.LagoonDeep),
        Navy = new("navy", Palette.Hex(0x6C8FE0), Palette.Hex(0x3A57B4), Palette.Hex(0x263A82), Palette.Hex(0x16235A)),
        Wood = new("wood", Palette.Hex(0xF0B678), Palette.Hex(0xD98F4E), Palette.Hex(0xA9602F), Palette.Hex(0x6E3A1E));

    /// <summary>
    /// Gives the left and right copy of a paired shape: as a factor on x, or through Scaled(side,
    /// 1), which mirrors a path written for the right side.
    /// </summary>
    static readonly int[] Sides = [-1, 1];

    public static void Closed(SKCanvas canvas, ChestSkin skin, Icons? icons = null)
    {
        Body(canvas, skin, icons);
        ClosedLid(canvas, skin, icons);
    }

    /// <summary>
    /// The lid comes first because the body's rim, from y -14 to 26, has to hide the lid's lower
    /// edge and the foot of the coin pile.
    /// </summary>
    public static void Open(SKCanvas canvas, ChestSkin skin, Icons? icons = null)
    {
        OpenLid(canvas, skin);
        Body(canvas, skin, icons);
    }

    public static void Body(SKCanvas canvas, ChestSkin skin, Icons? icons)
    {
        var wood = skin.Wood;
        canvas.Shadow(Shape.Oval(0, 184, 204, 16), 0, 16, .5f);
        foreach (var side in Sides)
            canvas.Glazed(Shape.Round(side * 138 - 34, 160, 68, 32, 12), Gold, 5);
        var body = Shape.Svg("M -188 0 H 188 L 176 146 Q 173 176 142 176 H -142 Q -173 176 -176 146 Z");
        canvas.Outlined(body, Ink.Down(0, 176, wood.Base, wood.Base, wood.Deep), wood.Line, 5);
        canvas.Clipped(body, () =>
        {
            Seam(canvas, 72, wood);
            Seam(canvas, 124, wood);
            // A shade under the mouth. The rim later covers it down to y 26, so just the last 10
            // units show, and the clip trims its 400 width to the body.
            canvas.Fill(Shape.Round(-200, 0, 400, 36, 0), wood.Line.Fade(.35f));
        });
        foreach (var side in Sides)
            Strap(canvas, Shape.Svg("M 112 6 H 156 L 148 178 H 106 Z").Scaled(side, 1), side * 131, 66, 140);
        RimAndLock(canvas, skin, icons);
    }

    /// <summary>Lies over the body.</summary>
    public static void ClosedLid(SKCanvas canvas, ChestSkin skin, Icons? icons)
    {
        var lid = Shape.Svg("M -194 0 Q -198 -134 -96 -138 H 96 Q 198 -134 194 0 Z");
        canvas.Glazed(lid, skin.Wood, 5);
        canvas.Clipped(lid, () => Seam(canvas, -66, skin.Wood));
        foreach (var side in Sides)
            Strap(canvas, Shape.Svg("M 112 0 Q 112 -104 84 -141 H 120 Q 158 -104 156 0 Z").Scaled(side, 1), side * 130, -52);
        canvas.Line(-66, -112, 10, -112, Palette.White.Fade(.75f), 10);
        canvas.Disc(32, -112, 5, Palette.White.Fade(.75f));
        RimAndLock(canvas, skin, icons);
    }

    /// <summary>Lies behind the body, with the treasure.</summary>
    public static void OpenLid(SKCanvas canvas, ChestSkin skin)
    {
        var lining = Shape.Svg("M -150 -8 L -167 -124 Q -170 -164 -124 -166 H 124 Q 170 -164 167 -124 L 150 -8 Z");
        canvas.Glazed(Shape.Svg("M -176 -8 L -196 -128 Q -202 -190 -130 -194 H 130 Q 202 -190 196 -128 L 176 -8 Z"), Gold, 5);
        canvas.Fill(lining, Ink.Down(-166, -8, skin.Wood.Line, skin.Wood.Line, skin.Wood.Deep));
        canvas.Rings(lining, 44, Palette.White.Fade(.08f), 3);
        canvas.InnerShadow(lining, 8, 14, .5f);
        canvas.Line(lining, Gold.Line, 4);
        // The beams reach 190 from y -20, up to -210, but the lining ends at -166; without the
        // clip they would spill over the gold shell.
        canvas.Clipped(lining, () =>
        {
            var honey = Palette.Honey;
            canvas.Fill(lining, Ink.Out(0, -40, 160, (0, honey.Light), (.5f, honey.Base.Fade(.7f)), (1, honey.Base.Fade(0))));
            canvas.Sunbeams(0, -20, 190, 14, Glaze.Sunlight, .8f);
        });
        // Piles the coins in rows of 1, 3, 5 and 7, the top row first so that lower rows overlap
        // the ones above. Adding row keeps each row centred: row 2 has i from 0 to 2, which gives
        // x of -42, 0 and 42. Coins with an odd i sit 5 lower.
        for (var row = 3; row >= 0; row--)
            for (var i = 0; i < 7 - row * 2; i++)
                canvas.In(() => Rewards.Coin(canvas), (i - 3 + row) * 42, -16 - row * 27 + i % 2 * 5, 30);
        canvas.In(() => GlassArt.Orb(canvas, Palette.Pink), -92, -46, 28);
        canvas.In(() => GlassArt.Orb(canvas, Palette.Green), 98, -42, 26);
        canvas.Twinkle(-46, -104, 20, Palette.White);
        canvas.Twinkle(64, -84, 13, Palette.White);
    }

    public static void Gift(SKCanvas canvas, Tone paper, Tone band)
    {
        GiftBody(canvas, paper, band);
        GiftLid(canvas, paper, band);
    }

    public static void GiftBody(SKCanvas canvas, Tone paper, Tone band)
    {
        canvas.Fill(Shape.Oval(0, 2, 104, 11), Palette.Shadow.Fade(.18f));
        var box = Shape.Round(-84, -124, 168, 124, 18);
        canvas.Glazed(box, paper, 5);
        canvas.Rings(box, 40, Palette.White.Fade(.2f), 2.5f);
        canvas.Glazed(Shape.Round(-20, -124, 40, 124, 2), band, 4);
        // The lid's shade falls on paper and band alike, so it is drawn after both. The lid ends
        // at y -106, which leaves 14 of the 20 units visible beneath it.
        canvas.Fill(Shape.Round(-84, -112, 168, 20, 0), paper.Line.Fade(.25f));
    }

    public static void GiftLid(SKCanvas canvas, Tone paper, Tone band)
    {
        foreach (var side in Sides)
        {
            canvas.Glazed(Shape.Svg("M 0 -152 C 20 -214 88 -220 82 -178 C 78 -150 36 -148 0 -152 Z").Scaled(side, 1), band, 5);
            canvas.Fill(Shape.Svg("M 14 -157 C 34 -186 60 -188 58 -174 C 56 -162 34 -158 14 -157 Z").Scaled(side, 1), band.Deep);
        }
        canvas.Glazed(Shape.Round(-98, -152, 196, 46, 14), paper, 5);
        canvas.Glazed(Shape.Round(-24, -152, 48, 46, 2), band, 4);
        canvas.Glazed(Shape.Round(-20, -180, 40, 34, 14), band, 4);
        canvas.Line(-84, -138, -48, -138, Palette.White.Fade(.85f), 7);
    }

    /// <summary>A closed chest as a picture of this width.</summary>
    public static Picture Icon(string name, ChestSkin skin, Icons? icons = null, float width = 128) =>
        new(name, width, width * .84f, canvas => canvas.In(() => Closed(canvas, skin, icons), width / 2, width * .36f, width / 420));

    /// <summary>A wrapped gift as a square picture.</summary>
    public static Picture GiftIcon(string name, Tone paper, Tone band, float size = 128) =>
        new(name, size, size, canvas => canvas.In(() => Gift(canvas, paper, band), size / 2, size * .95f, size / 226));

    /// <summary>The three pictures of a chest that opens. Each has its pivot at the mouth.</summary>
    public static IEnumerable<Picture> Parts(string open, string close, string bottom, ChestSkin skin, Icons? icons = null) =>
    [
        Part(open, 420, -204, 20, .5f, canvas => OpenLid(canvas, skin)),
        Part(close, 420, -150, 110, .5f, canvas => ClosedLid(canvas, skin, icons)),
        Part(bottom, 420, -32, 204, .5f, canvas => Body(canvas, skin, icons)),
    ];

    /// <summary>The two pictures of a gift box that opens. Both have their pivot in the middle of the box.</summary>
    public static IEnumerable<Picture> GiftParts(string top, string bottom, Tone paper, Tone band) =>
    [
        Part(top, 210, -152, -36, 1, canvas => canvas.In(() => GiftLid(canvas, paper, band), down: 62)),
        Part(bottom, 210, -76, 76, 1, canvas => canvas.In(() => GiftBody(canvas, paper, band), down: 62)),
    ];

    /// <summary>
    /// Takes top and foot as the y values, in drawing units, where the picture begins and ends, and
    /// centres x on the origin. A chest body, -32 to 204 at scale .5, becomes 210 by 118 with its
    /// origin 16 below the upper edge.
    /// </summary>
    static Picture Part(string name, float width, float top, float foot, float scale, Action<SKCanvas> draw) =>
        new(name, width * scale, (foot - top) * scale, canvas => canvas.In(() => draw(canvas), width * scale / 2, -top * scale, scale))
        {
            // The drawing's origin as a fraction of the height, counted from the foot up: 204 /
            // 236, about .86, for a chest body. It may lie outside the picture: a gift lid gets
            // -36 / 116, about -.31, because the middle of the box is below the lid.
            Pivot = new(.5f, foot / (foot - top)),
            Density = 2.5f,
            Overhang = 4,
        };

    /// <summary>
    /// Body and ClosedLid both end with this, so each is complete as a picture of its own, and in a
    /// closed chest the lid's copy lands on the body's. The rim, 404 wide, covers the joint between
    /// the lid (388) and the body (376).
    /// </summary>
    static void RimAndLock(SKCanvas canvas, ChestSkin skin, Icons? icons)
    {
        canvas.Glazed(Shape.Round(-202, -14, 404, 40, 16), Gold, 5);
        canvas.Line(-184, -3, -70, -3, Palette.White.Fade(.85f), 5);
        var plate = Shape.Svg("M -48 -6 Q -48 -24 -30 -24 H 30 Q 48 -24 48 -6 V 46 Q 48 82 0 100 Q -48 82 -48 46 Z");
        canvas.Shadow(plate, 6, 8, .25f);
        canvas.Glazed(plate, Gold, 5);
        canvas.Disc(0, 32, 38, Gold.Line);
        // An emblem needs the icons as well: a skin that names one but is drawn with null icons
        // gets the plain orb, without an error. Emblem is the bare name, as the folder is added
        // here. Beside an emblem the stone only lends its deep shade to the disc behind.
        if (skin.Emblem is { } emblem && icons is not null)
        {
            canvas.Disc(0, 32, 34, skin.Stone.Deep);
            icons.Draw(canvas, "icons/" + emblem, 0, 32, 62);
        }
        else
            canvas.In(() => GlassArt.Orb(canvas, skin.Stone), 0, 32, 35);
    }

    /// <summary>
    /// A dark line with a light one 4 below it reads as a groove between planks. Both run from -200
    /// to 200, past the edge of the wood, so callers clip to the body or lid first.
    /// </summary>
    static void Seam(SKCanvas canvas, float y, Tone wood)
    {
        canvas.Line(-200, y, 200, y, wood.Line.Fade(.45f), 4);
        canvas.Line(-200, y + 4, 200, y + 4, wood.Light.Fade(.45f), 3);
    }

    static void Strap(SKCanvas canvas, SKPath strap, float x, params float[] rivets)
    {
        canvas.Glazed(strap, Gold, 4);
        foreach (var y in rivets)
        {
            canvas.Disc(x, y + 2, 8, Gold.Deep);
            canvas.Disc(x, y, 6, Gold.Light);
        }
    }
}
