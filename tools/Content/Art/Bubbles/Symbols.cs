/*
 * Holds one outline for each colour name and paints it in white with a dark rim, so that bubbles
 * can be told apart without their colour. Draw picks the outline by the name of the glass; callers
 * place and scale it.
 */
namespace Orbolo.Content.Art;

/// <summary>One silhouette for each colour: heart, trefoil, drop, diamond, bow, ring, star, crescent. All fill the unit circle.</summary>
static class Symbols
{
    /// <summary>
    /// The keys have to equal the names of the glasses. A glass without an entry makes Draw throw a
    /// KeyNotFoundException, and only when its picture is drawn.
    /// </summary>
    static readonly Dictionary<string, SKPath> Outlines = new()
    {
        ["red"] = Shape.Svg(
            "M 0 .92 C -.5 .5 -1.02 .12 -1 -.36 C -.98 -.92 -.28 -1.02 0 -.44 C .28 -1.02 .98 -.92 1 -.36 C 1.02 .12 .5 .5 0 .92 Z"),
        ["green"] = Shape.United(Shape.Circle(0, -.46f, .46f), Shape.Circle(-.48f, .26f, .46f), Shape.Circle(.48f, .26f, .46f),
            Shape.Circle(0, .02f, .3f)),
        ["blue"] = Shape.Svg(
            "M 0 -1.05 C .25 -.55 .74 -.15 .74 .32 C .74 .75 .4 1 0 1 C -.4 1 -.74 .75 -.74 .32 C -.74 -.15 -.25 -.55 0 -1.05 Z"),
        ["orange"] = Shape.Corners(0, -1.02f, .92f, 0, 0, 1.02f, -.92f, 0),
        ["pink"] = Shape.Corners(0, -.18f, .95f, -.78f, .95f, .78f, 0, .18f, -.95f, .78f, -.95f, -.78f),
        ["sky"] = Shape.Circle(0, 0, .88f).Without(Shape.Circle(0, 0, .4f)),
        ["yellow"] = Shape.Star(5, 1.08f, .52f).Moved(0, .06f),
        ["purple"] = Shape.Circle(-.06f, 0, .96f).Without(Shape.Circle(.42f, -.22f, .76f)),
    };

    /// <summary>White, with a rim in the bubble's dark tone.</summary>
    public static void Draw(SKCanvas canvas, Glass glass)
    {
        var outline = Outlines[glass.Name];
        // The strokes are centred on the edge: .17 of dark and .05 of white lie outside, so .12 of
        // dark shows. In the ring's hole of .4 the dark leaves an opening of .23.
        canvas.Line(outline, glass.Deep, .34f);
        canvas.Line(outline, Palette.White, .1f);
        canvas.Fill(outline, Palette.White);
    }
}
