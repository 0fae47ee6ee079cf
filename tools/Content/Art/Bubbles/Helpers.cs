/*
 * Draws the bubbles of bombs, lightning, rainbow, beam and magic in a space where the bubble's
 * middle is the origin and its edge lies near 1. Most emblems stand on a Pearl: the caller draws
 * Pearl first, then the emblem, then PearlGlint. Bombs skip the pearl and are built from a ball, a
 * collar and a Spark, and a few pictures only place a finished icon. MiniLightning is also drawn
 * by the flying saucer, so a change to it shows in both places.
 */
namespace Orbolo.Content.Art;

/// <summary>What helps the player: a pearl with a gold rim and a strong emblem. The bomb and the beam look as in the store.</summary>
static class Helpers
{
    static readonly SKColor Night = Palette.Hex(0x3E1A66), Dusk = Palette.Hex(0x7A3E9E);

    public static IEnumerable<Picture> Pictures(Icons icons)
    {
        yield return Bubble.Picture("bbl_minibomb",
            canvas => Bomb(canvas, .9f, Palette.Hex(0x8A5C9A), Palette.Hex(0x54305F), Palette.Hex(0x2C1236)));
        yield return Bubble.Picture("booster_bomb_ingame", canvas => icons.Draw(canvas, "icons/bomb", 0, 0, 2));
        yield return Bubble.Picture("booster_superbomb", canvas =>
        {
            // Belt clips to a circle with the same middle as this ball, -.04, .06, and a radius of
            // .93. Against .96 here that leaves .03 of the ball showing at the edge. If the ball
            // moves or shrinks, the circle in Belt has to follow, or the belt sticks out.
            Bomb(canvas, .96f, Palette.Hex(0xFF9B7A), Palette.Hex(0xD32F3C), Palette.Hex(0x7A1030));
            Belt(canvas);
        }) with { ImportScale = 128 };
        yield return Bubble.Picture("bbl_lightningarrow", canvas =>
        {
            Pearl(canvas, Palette.White, Palette.Hex(0xFFE3C4));
            TwoWayArrow(canvas);
            PearlGlint(canvas);
        });
        yield return Bubble.Part("arrow_dial", .8f, .8f, canvas =>
        {
            // The light is the same as on the face of a Pearl, but there is no gold rim. The turn
            // of 90 makes the arrow, which is drawn from left to right, point up and down.
            canvas.Disc(0, 0, .75f, Ink.Ball(-.2f, -.3f, .8f, (0, Palette.White), (.4f, Palette.White), (1, Palette.Hex(0xFFE3C4))));
            canvas.In(() => TwoWayArrow(canvas), turn: 90);
        });
        yield return Bubble.Picture("icon_lightning_bbl", canvas =>
        {
            Pearl(canvas, Dusk, Night);
            Bolt(canvas, .62f, Palette.Hex(0x2A0F4A));
            PearlGlint(canvas);
        });
        yield return Bubble.Picture("bbl_minilightning", MiniLightning);
        yield return Bubble.Picture("icon_rainbow_bbl", Rainbow);
        yield return Bubble.Picture("icon_rainbow_ingame", canvas => icons.Draw(canvas, "icons/rainbow", 0, 0, 2));
        yield return Bubble.Picture("icon_beam_ingame", canvas => icons.Draw(canvas, "icons/firecracker", 0, 0, 2));
        yield return Bubble.Picture("icon_superbeam", canvas =>
        {
            Pearl(canvas, Dusk, Night);
            Flames(canvas);
            icons.Draw(canvas, "icons/firecracker", -.03f, .03f, 1.62f);
            PearlGlint(canvas);
        });
        yield return Bubble.Picture("bbl_magic", Magic);
    }

    public static void MiniLightning(SKCanvas canvas)
    {
        Pearl(canvas, Palette.Hex(0x5FD3E8), Palette.Hex(0x0E7FA6));
        Bolt(canvas, .5f, Palette.Hex(0x0A4A68));
        PearlGlint(canvas);
    }

    /// <summary>
    /// Paints from the rim inwards. The gold disc reaches .97, and its dark line, .05 wide at .945,
    /// ends exactly there. The face at .77 leaves .2 of gold, and the last ring covers the seam
    /// between the two. The face keeps the light colour up to .4 of its gradient and then runs to
    /// the rim colour, so an emblem in the middle has an even ground.
    /// </summary>
    static void Pearl(SKCanvas canvas, SKColor light, SKColor rim)
    {
        var gold = Palette.Honey;
        canvas.Disc(0, 0, .97f, Ink.Down(-1, 1, Palette.Hex(0xFFE27A), gold.Base, gold.Deep));
        canvas.Ring(0, 0, .945f, gold.Line.Fade(.55f), .05f);
        canvas.Disc(0, 0, .77f, Ink.Ball(-.2f, -.3f, .8f, (0, light), (.4f, light), (1, rim)));
        canvas.Ring(0, 0, .77f, gold.Line.Fade(.45f), .04f);
    }

    /// <summary>
    /// Kept apart from Pearl because the glint has to lie over the emblem, so callers draw it last.
    /// </summary>
    static void PearlGlint(SKCanvas canvas) => canvas.Glint(0, 0, .84f, .1f, 200, 34);

    /// <summary>
    /// The strokes are centred on the edge and the fill covers their inner half. Outside, .1 of the
    /// outline and .035 of the yellow remain, so a dark rim of .065 shows. The path is scaled and
    /// not the canvas, so these widths stay the same for each size: at .62 the bolt is about 1.3
    /// high, at .5 about 1.05, with equal rims.
    /// </summary>
    static void Bolt(SKCanvas canvas, float size, SKColor outline)
    {
        var bolt = BoltShape.Scaled(size);
        canvas.Line(bolt, outline, .2f);
        canvas.Line(bolt, Palette.Hex(0xFFD84A), .07f);
        canvas.Fill(bolt, Ink.Down(-size, size, Palette.Hex(0xFFF6B0), Palette.Hex(0xFFC61A)));
    }

    /// <summary>A flash of lightning, two high.</summary>
    public static readonly SKPath BoltShape = Shape.Corners(.18f, -1.05f, -.66f, .16f, -.06f, .16f, -.26f, 1.05f, .66f,
        -.28f, .06f, -.28f, .5f, -1.05f);

    /// <summary>
    /// The corners run from the left tip over the top to the right tip and back below, mirrored
    /// both ways. Scaling by .62 puts the tips at .62, inside the pearl's face of .77.
    /// </summary>
    static void TwoWayArrow(SKCanvas canvas)
    {
        var arrow = Shape.Corners(-1, 0, -.36f, -.66f, -.36f, -.22f, .36f, -.22f, .36f, -.66f, 1, 0, .36f, .66f, .36f,
            .22f, -.36f, .22f, -.36f, .66f)
            .Scaled(.62f);
        canvas.Line(arrow, Palette.Coral.Line, .17f);
        canvas.Line(arrow, Palette.Coral.Base, .06f);
        canvas.Fill(arrow, Palette.Coral.Base);
    }

    /// <summary>
    /// Only the ball follows the radius; collar, spark and glint have fixed places. The collar's
    /// middle lies about .77 from the ball's middle, so it sits well on balls of .9 and .96, but a
    /// much smaller ball would leave it hanging in the air. The collar is turned by 38 to point
    /// away from the ball's middle.
    /// </summary>
    static void Bomb(SKCanvas canvas, float radius, SKColor light, SKColor body, SKColor rim)
    {
        canvas.In(() => canvas.Disc(0, 0, radius, Ink.Ball(-.27f, -.34f, 1, (0, light), (.5f, body), (1, rim))), -.04f, .06f);
        canvas.In(() =>
        {
            var collar = Shape.Round(-.3f, -.16f, .6f, .3f, .09f);
            canvas.Fill(collar, Ink.Across(-.3f, .3f, Palette.Hex(0xFFE27A), Palette.Honey.Base, Palette.Honey.Deep));
            canvas.Line(collar, Palette.Honey.Line.Fade(.6f), .05f);
        }, .42f, -.56f, turn: 38);
        Spark(canvas, .66f, -.74f, .4f);
        canvas.Glint(-.04f, .06f, .62f, .15f);
    }

    /// <summary>The gold belt of the large bombs.</summary>
    static void Belt(SKCanvas canvas) => canvas.Clipped(Shape.Circle(-.04f, .06f, .93f), () =>
    {
        // The belt's curve is lowest at its middle, .25 × .16 + .5 × .5 + .25 × .16 = .33, so a
        // star at .3 sits on it. The belt's ends at 1.1 lie outside the clip and are cut by the
        // ball's edge.
        var star = Shape.Star(5, .3f, .16f).Softened(.08f).Moved(-.04f, .3f);
        canvas.Line(Shape.Svg("M -1.1 .16 Q -.04 .5 1.1 .16"), Palette.Honey.Line, .27f);
        canvas.Line(Shape.Svg("M -1.1 .16 Q -.04 .5 1.1 .16"),
            Ink.Across(-1, 1, Palette.Honey.Base, Palette.Hex(0xFFE27A), Palette.Honey.Base, Palette.Honey.Deep), .19f);
        canvas.Outlined(star, Palette.Hex(0xFFF3B0), Palette.Honey.Line, .05f);
    });

    /// <summary>The burning end of a fuse.</summary>
    public static void Spark(SKCanvas canvas, float x, float y, float size) => canvas.In(() =>
    {
        // The star is drawn in its own unit space and In shrinks it, so the line shrinks too: at
        // size .4 a width of .16 becomes .064.
        var star = Shape.Star(8, 1, .52f, 12);
        canvas.Line(star, Palette.Hex(0xE8541E), .16f);
        canvas.Fill(star, Ink.Out(0, 0, 1, (0, Palette.White), (.45f, Palette.Hex(0xFFE45A)), (1, Palette.Hex(0xFF9A1E))));
    }, x, y, size);

    /// <summary>
    /// The last colour repeats the first, so a sweep round the circle closes without a seam. Keep
    /// the two equal.
    /// </summary>
    public static readonly SKColor[] RainbowColors =
    [
        Palette.Hex(0xFF5A5F), Palette.Hex(0xFFA02E), Palette.Hex(0xFFDB3A), Palette.Hex(0x5CCB5F),
        Palette.Hex(0x42C8F2), Palette.Hex(0x5B7BFF), Palette.Hex(0xB062F2), Palette.Hex(0xFF5A5F),
    ];

    /// <summary>
    /// The colours stop at .76, just inside the pearl's face of .77. The quarter turn back moves
    /// the start of the sweep to the top, and the white in the middle fades to nothing at .5.
    /// </summary>
    static void Rainbow(SKCanvas canvas)
    {
        Pearl(canvas, Palette.White, Palette.White);
        canvas.In(() => canvas.Disc(0, 0, .76f, Ink.Around(0, 0, RainbowColors)), turn: -90);
        canvas.Disc(0, 0, .5f, Ink.Out(0, 0, .5f, (0, Palette.White), (1, Palette.White.Fade(0))));
        PearlGlint(canvas);
    }

    /// <summary>A four-pointed gleam.</summary>
    public static void Sparkle(SKCanvas canvas, float x, float y, float size, SKColor color) =>
        canvas.Fill(Shape.Svg("M 0 -1 Q .14 -.14 1 0 Q .14 .14 0 1 Q -.14 .14 -1 0 Q -.14 -.14 0 -1 Z").Scaled(size).Moved(x, y), color);

    /// <summary>
    /// The largest flame comes first, so the hotter ones lie on top. The shift keeps their feet
    /// nearly level: a foot at .9 lands on .8 + .12 × size, which gives .92, .89 and .86. These are
    /// below the clip circle of .75, so no flat foot is seen.
    /// </summary>
    static void Flames(SKCanvas canvas) => canvas.Clipped(Shape.Circle(0, 0, .75f), () =>
    {
        foreach (var (size, color) in ((float, SKColor)[])[(1, Palette.Hex(0xE8452E)), (.74f, Palette.Hex(0xFF9A1E)),
            (.46f, Palette.Hex(0xFFE45A))])
            canvas.Fill(Shape.Svg(
                "M -.9 .9 Q -.86 .1 -.54 -.3 Q -.5 .02 -.3 .1 Q -.3 -.5 .06 -.86 Q .06 -.3 .34 .02 Q .44 -.1 .46 -.4 Q .86 .1 .9 .9 Z")
                    .Scaled(size).Moved(0, .8f - size * .78f), color);
    });

    /// <summary>The Magic Bomb: a crystal ball with stars inside.</summary>
    public static void Magic(SKCanvas canvas)
    {
        Pearl(canvas, Palette.Hex(0xE39BFF), Palette.Hex(0x5A23B8));
        // The glow reaches about .82 from the middle, past the face of .77, but it ends in the
        // same pink at no opacity, so no edge shows on the gold.
        canvas.Disc(.1f, .3f, .5f, Ink.Out(.1f, .3f, .5f, (0, Palette.Hex(0xFF8AD8).Fade(.8f)), (1, Palette.Hex(0xFF8AD8).Fade(0))));
        Sparkle(canvas, .04f, .04f, .52f, Palette.White);
        Sparkle(canvas, -.34f, .36f, .2f, Palette.Hex(0xFFF0A0));
        Sparkle(canvas, .42f, -.34f, .2f, Palette.Hex(0xFFF0A0));
        PearlGlint(canvas);
    }
}
