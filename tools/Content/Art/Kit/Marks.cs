/*
 * Holds a table of signs, each a small drawing routine in a box of about -1 to 1, and turns it
 * into white pictures or draws a single sign in a given colour. The routines draw through a Pen,
 * which carries the colour and the extra rim, so a sign and its rim come from the same geometry
 * and line up when laid over each other. A new entry in the table gets both pictures without
 * further code.
 */
namespace Orbolo.Content.Art;

/// <summary>
/// One-coloured signs for actions, in white so that a screen can tint them: "mark_close" and so on.
/// "mark_close_rim" is the same sign, fatter, for the dark outline below it on a coloured button.
/// They are drawn for a round button of 64.
/// </summary>
static class Marks
{
    /// <summary>
    /// Widths in units of the sign's box. At the scale of 16 a normal stroke is 7.4 wide, and the
    /// rim widens it by 5.8, or 2.9 on each side.
    /// </summary>
    const float Stroke = .46f, Rim = .36f;

    public static IEnumerable<Picture> Pictures()
    {
        foreach (var (name, draw) in All)
        {
            yield return Picture($"mark_{name}", draw, 0);
            yield return Picture($"mark_{name}_rim", draw, Rim);
        }
    }

    /// <summary>
    /// Scale 16 round the centre 24 puts the box at 8 to 40. The 8 left on each side, half a unit,
    /// hold the stroke widths, the rim, and signs that reach past 1.
    /// </summary>
    static Picture Picture(string name, Action<Pen> draw, float rim) =>
        new(name, 48, 48, canvas => canvas.In(() => draw(new Pen(canvas, rim)), 24, 24, 16));

    /// <summary>Draws a sign alone, in a box from -1 to 1.</summary>
    public static void Draw(SKCanvas canvas, string name, SKColor color) => All[name](new Pen(canvas, 0) { Color = color });

    /// <summary>
    /// The keys become the picture names and are also what Draw looks up, where an unknown name
    /// throws. Shapes are built anew whenever a routine runs.
    /// </summary>
    static readonly Dictionary<string, Action<Pen>> All = new()
    {
        ["pause"] = pen =>
        {
            // The bars stand .92 apart. With the rim they are .82 wide, so a gap of .1 stays open
            // between them.
            pen.Line(-.46f, -.72f, -.46f, .72f);
            pen.Line(.46f, -.72f, .46f, .72f);
        },
        ["close"] = pen =>
        {
            pen.Line(-.68f, -.68f, .68f, .68f);
            pen.Line(.68f, -.68f, -.68f, .68f);
        },
        ["plus"] = pen =>
        {
            pen.Line(-.82f, 0, .82f, 0);
            pen.Line(0, -.82f, 0, .82f);
        },
        ["minus"] = pen => pen.Line(-.82f, 0, .82f, 0),
        ["check"] = pen => pen.Along("M -.82 .05 L -.22 .62 L .86 -.58"),
        ["back"] = pen => pen.Along("M .38 -.8 L -.46 0 L .38 .8"),
        ["next"] = pen => pen.Along("M -.38 -.8 L .46 0 L -.38 .8"),
        ["up"] = pen => pen.Along("M -.8 .38 L 0 -.46 L .8 .38"),
        ["down"] = pen => pen.Along("M -.8 -.38 L 0 .46 L .8 -.38"),
        ["play"] = pen => pen.Solid(Shape.Corners(-.42f, -.64f, .68f, 0, -.42f, .64f), .3f),
        ["lock"] = pen =>
        {
            pen.Solid(Shape.Round(-.68f, -.06f, 1.36f, .98f, .24f), .08f);
            pen.Along("M -.42 -.1 V -.46 A .42 .42 0 0 1 .42 -.46 V -.1", .26f);
        },
        ["gear"] = pen => { pen.Solid(Gear, .1f); },
        ["info"] = pen =>
        {
            pen.Dot(0, -.74f, .27f);
            pen.Line(0, -.12f, 0, .76f);
        },
        ["question"] = pen =>
        {
            pen.Along("M -.5 -.42 A .5 .5 0 1 1 .18 .02 Q 0 .1 0 .28", .36f);
            pen.Dot(0, .84f, .23f);
        },
        ["search"] = pen =>
        {
            pen.Ring(-.18f, -.18f, .62f, .36f);
            // The handle starts about .74 from the centre of the ring, whose band covers .44 to
            // .8, so the two join without a gap.
            pen.Line(.34f, .34f, .9f, .9f);
        },
        ["edit"] = pen => pen.Solid(
            Shape.Round(-.27f, -1, .54f, 1.36f, .12f).And(Shape.Corners(-.27f, .5f, .27f, .5f, 0, 1.02f)).Turned(45), .06f),
        ["swap"] = pen =>
        {
            // One arrow drawn twice, the second time after half a turn round the centre. Changing
            // the arc means moving the head as well, since it is placed by hand on the arc's end.
            foreach (int turn in (int[])[0, 180])
            {
                pen.Curve(Shape.Svg("M -.75 -.27 A .8 .8 0 0 1 .5 -.62").Turned(turn), .3f);
                pen.Solid(Shape.Corners(.28f, -.98f, .92f, -.42f, .2f, -.2f).Turned(turn), .1f);
            }
        },
        ["clock"] = pen =>
        {
            pen.Ring(0, 0, .86f, .26f);
            pen.Along("M 0 -.46 V 0 L .34 .18", .24f);
        },
        ["star"] = pen => pen.Solid(Shape.Star(5, .98f, .5f), .2f),
        ["heart"] = pen =>
            pen.Solid(Shape.Svg(
                "M 0 .84 C -.5 .44 -.94 .1 -.92 -.34 C -.9 -.84 -.26 -.92 0 -.42 C .26 -.92 .9 -.84 .92 -.34 C .94 .1 .5 .44 0 .84 Z"),
                .1f),
        ["music"] = pen =>
        {
            pen.Dot(-.5f, .62f, .32f);
            pen.Dot(.56f, .42f, .32f);
            // A single path runs up one stem, along the beam and down the other. The stems stand
            // near the right edges of the two notes.
            pen.Along("M -.28 .6 V -.7 L .78 -.9 V .4", .24f);
        },
        ["sound"] = pen =>
        {
            pen.Solid(Speaker, .16f);
            pen.Along("M .34 -.38 A .5 .5 0 0 1 .34 .38", .22f);
            pen.Along("M .56 -.76 A 1 1 0 0 1 .56 .76", .22f);
        },
        ["vibrate"] = pen =>
        {
            pen.Solid(Shape.Round(-.38f, -.8f, .76f, 1.6f, .18f), .04f);
            // Four separate strokes in one path. The outer pair at 1.06 leaves the box, but with
            // its rim ends at 1.33, still within the picture's 1.5.
            pen.Along("M -.76 -.46 V .46 M .76 -.46 V .46 M -1.06 -.2 V .2 M 1.06 -.2 V .2", .18f);
        },
        ["bell"] = pen =>
        {
            pen.Solid(Shape.Svg("M -.82 .46 Q -.56 .2 -.56 -.2 A .56 .56 0 0 1 .56 -.2 Q .56 .2 .82 .46 Z"), .2f);
            pen.Dot(0, .78f, .22f);
            pen.Dot(0, -.8f, .14f);
        },
        ["chat"] = pen => pen.Solid(Shape.Round(-.9f, -.76f, 1.8f, 1.24f, .42f).And(Shape.Corners(-.5f, .3f, .14f, .3f, -.5f, .94f)), .06f),
        ["mail"] = pen => pen.Solid(
            Shape.Round(-.92f, -.64f, 1.84f, 1.28f, .2f).Without(Stroked("M -.7 -.36 L 0 .16 L .7 -.36", .17f)), .02f),
        ["copy"] = pen =>
            pen.Solid(Shape.Round(-.34f, -.4f, 1.1f, 1.3f, .2f)
                .And(Shape.Round(-.78f, -.9f, 1.1f, 1.3f, .2f).Without(Shape.Round(-.52f, -.58f, 1.46f, 1.66f, .3f))), .02f),
        ["share"] = pen =>
        {
            pen.Line(-.56f, 0, .5f, -.56f, .22f);
            pen.Line(-.56f, 0, .5f, .56f, .22f);
            pen.Dot(-.6f, 0, .32f);
            pen.Dot(.54f, -.6f, .32f);
            pen.Dot(.54f, .6f, .32f);
        },
        ["person"] = pen =>
        {
            pen.Dot(0, -.44f, .46f);
            pen.Solid(Shape.Svg("M -.84 .88 A .84 .76 0 0 1 .84 .88 Z"), .12f);
        },
        ["team"] = pen =>
        {
            pen.Dot(-.46f, -.4f, .36f);
            pen.Dot(.5f, -.3f, .3f);
            pen.Solid(Shape.Svg("M -1 .74 A .54 .64 0 0 1 .08 .74 Z M .3 .74 Q .3 .38 .2 .22 A .5 .5 0 0 1 .98 .74 Z"), .12f);
        },
        ["trash"] = pen =>
        {
            pen.Solid(Shape.Svg("M -.6 -.34 H .6 L .5 .86 H -.5 Z"), .2f);
            pen.Line(-.78f, -.64f, .78f, -.64f, .24f);
            pen.Line(-.2f, -.88f, .2f, -.88f, .24f);
        },
        ["flag"] = pen =>
        {
            pen.Line(-.6f, -.86f, -.6f, .9f, .24f);
            pen.Solid(Shape.Svg("M -.5 -.78 H .74 L .44 -.32 L .74 .14 H -.5 Z"), .12f);
        },
        ["exit"] = pen =>
        {
            pen.Along("M -.1 -.82 H -.8 V .82 H -.1", .26f);
            // The shaft stops at .72, short of the head's tip at .88, so that it does not blunt
            // the point.
            pen.Line(-.2f, 0, .72f, 0, .28f);
            pen.Along("M .4 -.46 L .88 0 L .4 .46", .28f);
        },
        ["door"] = pen =>
        {
            pen.Along("M -.62 .86 V -.86 H .62 V .86 Z", .24f);
            pen.Dot(.22f, .04f, .17f);
        },
        ["video"] = pen =>
        {
            pen.Solid(Shape.Round(-.96f, -.6f, 1.26f, 1.2f, .26f), .04f);
            pen.Solid(Shape.Corners(.5f, -.14f, .94f, -.46f, .94f, .46f, .5f, .14f), .12f);
        },
        ["rotate"] = pen =>
        {
            // The large-arc flag sends the line the long way round and leaves the opening on the
            // right. The head is the same triangle as in "swap".
            pen.Curve(Shape.Svg("M .62 .5 A .8 .8 0 1 1 .5 -.62"), .3f);
            pen.Solid(Shape.Corners(.28f, -.98f, .92f, -.42f, .2f, -.2f), .1f);
        },
        ["more"] = pen =>
        {
            // The dots are .66 apart and .48 across. With the rim they grow to .84 and merge into
            // one dark bar.
            pen.Dot(-.66f, 0, .24f);
            pen.Dot(0, 0, .24f);
            pen.Dot(.66f, 0, .24f);
        },
        ["menu"] = pen =>
        {
            pen.Line(-.76f, -.58f, .76f, -.58f, .3f);
            pen.Line(-.76f, 0, .76f, 0, .3f);
            pen.Line(-.76f, .58f, .76f, .58f, .3f);
        },
    };

    /// <summary>
    /// The teeth reach inwards to .42: deep enough to merge with the disc of .74, yet clear of the
    /// hole of .36. The hole is cut after the union, so it goes through whatever lies there.
    /// </summary>
    static SKPath Gear =>
        Shape.United([Shape.Circle(0, 0, .74f),
            .. Enumerable.Range(0, 8).Select(i => Shape.Round(-.19f, -1.02f, .38f, .6f, .12f).Turned(i * 45))])
            .Without(Shape.Circle(0, 0, .36f));
    static SKPath Speaker => Shape.Corners(-.86f, -.24f, -.52f, -.24f, -.04f, -.66f, -.04f, .66f, -.52f, .24f, -.86f, .24f);

    /// <summary>
    /// Turns a line into the area that it covers, because Without cuts areas. "mail" cuts its flap
    /// this way, .17 wide. In the rim picture the edge grows by .19 from both sides and closes the
    /// cut, which leaves a solid envelope below the sign.
    /// </summary>
    static SKPath Stroked(string path, float width)
    {
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        return pen.GetFillPath(Shape.Svg(path));
    }

    /// <summary>Draws the strokes of a sign, each fatter by the rim.</summary>
    sealed class Pen(SKCanvas canvas, float rim)
    {
        public SKColor Color { get; init; } = Palette.White;

        /// <summary>
        /// The rim is added to the full width, so half of it shows on each side.
        /// </summary>
        public void Line(float x0, float y0, float x1, float y1, float width = Stroke) => canvas.Line(x0, y0, x1, y1, Color, width + rim);
        public void Along(string path, float width = Stroke) => canvas.Line(Shape.Svg(path), Color, width + rim);
        public void Curve(SKPath path, float width) => canvas.Line(path, Color, width + rim);
        public void Ring(float x, float y, float radius, float width) => canvas.Ring(x, y, radius, Color, width + rim);
        /// <summary>
        /// Half the rim, since this is a radius: the dot then grows outwards as far as a line does.
        /// </summary>
        public void Dot(float x, float y, float radius) => canvas.Disc(x, y, radius + rim / 2, Color);

        /// <summary>A filled shape whose corners are rounded by a line of the given width.</summary>
        public void Solid(SKPath path, float edge)
        {
            // The line covers the outline of the fill and swells it by half of its width: an edge
            // of .08 adds .04, and .22 with the rim. It also narrows holes by as much.
            canvas.Fill(path, Color);
            canvas.Line(path, Color, edge + rim);
        }
    }
}
