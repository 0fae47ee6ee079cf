/*
 * Draws a jar for each glass in the palette, plain or with its symbol, and one jar of unknown
 * colour with a question mark. Plain and Marked both go through Draw, so the two sets differ only
 * in what is put on the label afterwards.
 */
namespace Orbolo.Content.Art;

/// <summary>Coloured jars with a cloth over the lid. The symbol for colour-blind players stands on the label.</summary>
static class Jars
{
    /// <summary>
    /// Its name has no outline in Symbols, where looking it up would throw, so this jar gets
    /// Question instead.
    /// </summary>
    static readonly Glass Unknown = new("unknown", Palette.Hex(0xE6ECF0), Palette.Hex(0xA9B8C2), Palette.Hex(0x5E7180), Palette.White);
    static readonly SKPath Belly =
        Shape.Svg("M -.52 -.5 C -.96 -.3 -.98 .1 -.94 .36 C -.88 .78 -.56 .98 0 .98 C .56 .98 .88 .78 .94 .36 C .98 .1 .96 -.3 .52 -.5 Z");
    static readonly SKPath Cloth =
        Shape.Svg("M -.62 -.42 C -.7 -.62 -.6 -.98 0 -.98 C .6 -.98 .7 -.62 .62 -.42 C .74 -.34 .68 -.2 .52 -.24 "
            + "C .4 -.14 .26 -.16 .18 -.24 C .08 -.14 -.08 -.14 -.18 -.24 C -.26 -.16 -.4 -.14 -.52 -.24 C -.68 -.2 -.74 -.34 -.62 -.42 Z");

    public static IEnumerable<Picture> Plain() =>
        [.. Palette.Glasses.Select(glass => Bubble.Picture($"bbl_jar_{glass.Name}", canvas => Draw(canvas, glass))),
            Bubble.Picture("jar_random", canvas =>
        {
            Draw(canvas, Unknown);
            Question(canvas, .3f, .3f);
        })];

    /// <summary>
    /// The symbol is drawn after the jar and spans about -.04 to .72, on the belly below the cloth.
    /// </summary>
    public static IEnumerable<Picture> Marked() =>
        Palette.Glasses.Select(glass => Bubble.Picture($"bbl_jar_{glass.Name}_color_blind", canvas =>
        {
            Draw(canvas, glass);
            canvas.In(() => Symbols.Draw(canvas, glass), down: .34f, scale: .38f);
        }));

    /// <summary>
    /// The order matters: the cloth's shadow has to fall on the finished belly and lie under the
    /// cloth. The glow's middle is at the belly's foot, so half of it would spill out without the
    /// clip.
    /// </summary>
    static void Draw(SKCanvas canvas, Glass glass)
    {
        canvas.Outlined(Belly, Ink.Ball(-.3f, -.1f, 1.1f, (0, glass.Light), (.4f, glass.Base), (.75f, glass.Base), (1, glass.Deep)),
            glass.Deep, .045f);
        canvas.Clipped(Belly, () => canvas.Disc(.2f, 1, .8f, Ink.Out(.2f, 1, .8f, (0, glass.Glow.Fade(.9f)), (1, glass.Glow.Fade(0)))));
        canvas.Shadow(Cloth, .05f, .12f, .35f);
        canvas.Outlined(Cloth, Ink.Down(-1, -.2f, Palette.White, Palette.Hex(0xFFE9CC)), Palette.Hex(0xA8794C), .035f);
        canvas.Line(Shape.Svg("M -.58 -.44 Q 0 -.3 .58 -.44"), glass.Deep, .1f);
        canvas.Arc(0, .2f, .72f, 186, 26, Palette.White.Fade(.85f), .13f);
    }

    /// <summary>A colour that isn't drawn yet.</summary>
    public static void Question(SKCanvas canvas, float down, float size) =>
        canvas.In(() => Marks.Draw(canvas, "question", Palette.White), down: down, scale: size);
}
