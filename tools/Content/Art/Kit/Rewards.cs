/*
 * Draws stars, the coin and the infinity sign by stacking flat shapes. Star, Hollow and Coin work
 * round the origin at a radius of about 1, and the callers place and scale them, so the small and
 * the big stars share their code. Both star drawings use the one StarShape, which keeps a full
 * star and its empty place congruent.
 */
namespace Orbolo.Content.Art;

/// <summary>Stars and the coin: honey, with a thick outline.</summary>
static class Rewards
{
    public static IEnumerable<Picture> Pictures()
    {
        yield return new Picture("star", 64, 64, canvas => canvas.In(() => Star(canvas), 32, 31, 28));
        yield return new Picture("star_empty", 64, 64, canvas => canvas.In(() => Hollow(canvas), 32, 31, 28));
        yield return new Picture("text_infinity", 64, 44, Infinity);
        yield return new Picture("coin", 96, 96, canvas => canvas.In(() => Coin(canvas), 48, 46, 44));
    }

    public static IEnumerable<Picture> PopupPictures()
    {
        yield return new Picture("star_big", 208, 208, canvas => canvas.In(() => Star(canvas), 104, 100, 92));
        yield return new Picture("star_big_empty", 208, 208, canvas => canvas.In(() => Hollow(canvas), 104, 100, 92));
    }

    /// <summary>
    /// A star with its point up reaches 1.04 upwards but only .84 downwards, so it moves down a
    /// little to sit in the middle.
    /// </summary>
    static readonly SKPath StarShape = Shape.Star(5, 1.04f, .6f).Moved(0, .05f).Softened(.34f);

    public static void Star(SKCanvas canvas)
    {
        const float lip = .13f;
        var tone = Palette.Honey;
        canvas.Shadow(StarShape.Moved(0, lip), .1f, .24f, .34f);
        // Both outlines come before both fills. Drawn after the lip's fill, the outline of the
        // face would cut a dark line across the lip.
        canvas.Line(StarShape.Moved(0, lip), tone.Line, .17f);
        canvas.Line(StarShape, tone.Line, .17f);
        canvas.Fill(StarShape.Moved(0, lip), tone.Deep);
        canvas.Fill(StarShape, Ink.Down(-1, 1, Palette.Hex(0xFFF08A), Palette.Hex(0xFFCB2E), tone.Base));
        canvas.Line(-.5f, -.13f, -.22f, -.2f, Palette.White.Fade(.9f), .12f);
        canvas.Disc(-.095f, -.465f, .065f, Palette.White.Fade(.9f));
    }

    static void Hollow(SKCanvas canvas)
    {
        canvas.Fill(StarShape, Palette.SandDeep);
        canvas.InnerShadow(StarShape, .1f, .16f, .3f);
        canvas.Line(StarShape, Palette.White.Fade(.7f), .07f);
    }

    /// <summary>A disc with an orb's ring on it.</summary>
    public static void Coin(SKCanvas canvas)
    {
        var tone = Palette.Honey;
        canvas.Shadow(Shape.Circle(0, .1f, 1), .1f, .22f, .32f);
        // Lower and slightly larger than the face, this disc shows .14 at the bottom, .03 or so at
        // the sides and nothing at the top, which makes the coin look thick.
        canvas.Disc(0, .11f, 1, tone.Line);
        canvas.Disc(0, 0, .97f, Ink.Down(-1, 1, Palette.Hex(0xFFE875), Palette.Hex(0xFFC02B), tone.Base));
        canvas.Ring(0, 0, .72f, tone.Deep, .1f);
        canvas.Ring(0, 0, .33f, tone.Deep, .25f);
        canvas.Ring(0, -.02f, .33f, Palette.Hex(0xFFF0A0), .13f);
        canvas.Glint(0, 0, .84f, .1f, 200, 40);
    }

    static void Infinity(SKCanvas canvas)
    {
        // Colour by colour, not ring by ring: otherwise the second ring's dark band would cross
        // the white of the first where they touch at x = 32. The dark shows 4 on each side of the
        // white.
        foreach (var (color, width) in new[] { (Palette.LagoonDark, 15f), (Palette.White, 7f) })
        {
            canvas.Ring(20, 22, 12, color, width);
            canvas.Ring(44, 22, 12, color, width);
        }
    }
}
