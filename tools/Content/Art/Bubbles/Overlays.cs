/*
 * Draws signs that leave part of the bubble below uncovered, and the ghosts. Sign and FloatingSign
 * share Cross, which makes a minus or a plus from the same bars. The ghosts share one silhouette
 * and face in Ghost, and only body and line differ: see-through for those named after a glass,
 * solid for the one named ghost.
 */
namespace Orbolo.Content.Art;

/// <summary>Signs drawn over a colour bubble: the colour shows through. And the ghosts.</summary>
static class Overlays
{
    public static IEnumerable<Picture> Pictures()
    {
        yield return Bubble.Picture("bbl_morph", Morph);
        yield return Bubble.Picture("bbl_plus", canvas => Sign(canvas, plus: true));
        yield return Bubble.Picture("bbl_minus", canvas => Sign(canvas, plus: false));
        yield return Bubble.Picture("bbl_paint", Paint);
        yield return Bubble.Picture("bbl_chain", Chain);
        yield return Bubble.Part("bbl_plus_2", 1, 1, canvas => FloatingSign(canvas, plus: true));
        yield return Bubble.Part("bbl_minus_2", 1, 1, canvas => FloatingSign(canvas, plus: false));
        // The drawing is the same for each glass; only the name differs, since the colour comes
        // from the bubble beneath.
        foreach (var glass in Palette.Glasses)
            yield return Bubble.Picture($"bbl_ghost_{glass.Name}", ClearGhost);
        yield return Bubble.Picture("ghost", canvas => Ghost(canvas,
            Ink.Down(-.8f, .9f, (0, Palette.White), (.45f, Palette.White), (1, Palette.Hex(0xDDE6F4))), Palette.Hex(0x56698C)));
    }

    /// <summary>A changing colour: all eight stand round the rim.</summary>
    static void Morph(SKCanvas canvas)
    {
        canvas.Ring(0, 0, .72f, Palette.White.Fade(.85f), .34f);
        for (int i = 0; i < 8; i++)
        {
            var at = Shape.At(i * 45 - 90, .72f);
            // Steps of 3 through 8 have no common factor, so each index comes up once: 0, 3, 6, 1,
            // 4, 7, 2, 5. Neighbours in the palette thus stand apart on the rim. This needs at
            // least eight glasses, or the index runs past the end.
            canvas.Disc(at.X, at.Y, .135f, Palette.Glasses[(i * 3) % 8].Base);
        }
        canvas.In(() => Marks.Draw(canvas, "swap", Palette.White), scale: .34f);
    }

    static void Sign(SKCanvas canvas, bool plus)
    {
        var tone = plus ? Palette.Leaf : Palette.Coral;
        canvas.Disc(0, 0, .62f, Palette.White);
        canvas.Disc(0, 0, .52f, Ink.Down(-.5f, .5f, tone.Light, tone.Base));
        Cross(canvas, .3f, plus, Palette.White, .2f);
    }

    /// <summary>
    /// Three whole crosses, from wide to narrow, so the bars merge where they meet and no rim cuts
    /// across them. Widths of .62, .46 and .3 leave a rim of .08 for each step.
    /// </summary>
    static void FloatingSign(SKCanvas canvas, bool plus)
    {
        var tone = plus ? Palette.Leaf : Palette.Coral;
        Cross(canvas, .5f, plus, tone.Line, .62f);
        Cross(canvas, .5f, plus, Palette.White, .46f);
        Cross(canvas, .5f, plus, tone.Base, .3f);
    }

    /// <summary>
    /// The size is half the length of a bar, measured from the middle. A minus is the first bar
    /// alone.
    /// </summary>
    static void Cross(SKCanvas canvas, float size, bool plus, SKColor color, float width)
    {
        canvas.Line(-size, 0, size, 0, color, width);
        if (plus)
            canvas.Line(0, -size, 0, size, color, width);
    }

    /// <summary>A brush with a wet tip, and the splashes it left.</summary>
    static void Paint(SKCanvas canvas)
    {
        foreach (var (x, y, radius) in ((float, float, float)[])[(-.5f, .06f, .13f), (-.06f, .56f, .11f),
            (-.62f, .34f, .07f), (.16f, .66f, .06f)])
            canvas.Disc(x, y, radius, Palette.White.Fade(.92f));
        canvas.In(() =>
        {
            var handle = Shape.Round(-.11f, -.94f, .22f, .86f, .11f);
            var ferrule = Shape.Round(-.17f, -.2f, .34f, .26f, .04f);
            var hair = Shape.Svg("M -.17 .04 H .17 C .3 .26 .16 .48 0 .7 C -.16 .48 -.3 .26 -.17 .04 Z");
            // The three parts are outlined as one shape before they are filled, so no ink runs
            // between handle, ferrule and hair. The turn of 45 then swings the tip from 0, .7 to
            // about -.47, .51, among the splashes.
            canvas.Line(Shape.United(handle, ferrule, hair), Palette.Ink, .12f);
            canvas.Fill(handle, Ink.Across(-.1f, .1f, Palette.Hex(0xFFB35A), Palette.Hex(0xE07A1E)));
            canvas.Fill(ferrule, Ink.Across(-.17f, .17f, Palette.Hex(0xE8ECF5), Palette.Hex(0x9BA4BC)));
            canvas.Fill(hair, Palette.White);
        }, .02f, .02f, turn: 45);
    }

    /// <summary>Two chains crossed over the bubble.</summary>
    static void Chain(SKCanvas canvas)
    {
        SKColor dark = Palette.Hex(0x3A4260), steel = Palette.Hex(0xC3CADB);
        foreach (int turn in (int[])[45, -45])
            canvas.In(() =>
            {
                // Even links are seen from the front and odd ones from the side. They stand .37
                // apart but are .5 and .44 long, so neighbours overlap, and the five reach from
                // -.99 to .99. Each link gets both its strokes before the next one, so its dark
                // edge separates it from the link below.
                for (int i = -2; i <= 2; i++)
                {
                    var link = i % 2 == 0
                        ? Shape.Round(i * .37f - .25f, -.15f, .5f, .3f, .15f)
                        : Shape.Round(i * .37f - .22f, -.04f, .44f, .08f, .04f);
                    canvas.Line(link, dark, .19f);
                    canvas.Line(link, steel, .1f);
                }
            }, turn: turn);
    }

    static readonly SKPath GhostShape =
        Shape.Svg("M -.66 .82 V -.1 A .66 .7 0 0 1 .66 -.1 V .82 C .66 .98 .5 .96 .44 .82 C .38 .66 .28 .66 .22 .82 "
            + "C .16 .98 -.16 .98 -.22 .82 C -.28 .66 -.38 .66 -.44 .82 C -.5 .96 -.66 .98 -.66 .82 Z");

    /// <summary>One sees its bubble, which fades while the ghost can't be matched.</summary>
    static void ClearGhost(SKCanvas canvas) => Ghost(canvas, Palette.White.Fade(.3f), Palette.White.Fade(.95f));

    /// <summary>
    /// The side mirrors eyes and cheeks, but the gleam is moved by .03 to the right in both eyes,
    /// so the light comes from one direction.
    /// </summary>
    static void Ghost(SKCanvas canvas, Ink body, SKColor line)
    {
        canvas.Outlined(GhostShape, body, line, .055f);
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Fill(Shape.Oval(side * .23f, -.16f, .1f, .14f), Palette.Ink);
            canvas.Disc(side * .23f + .03f, -.2f, .035f, Palette.White);
            canvas.Disc(side * .42f, .08f, .08f, Palette.Hex(0xFF8FB0).Fade(.55f));
        }
        canvas.Fill(Shape.Oval(0, .12f, .08f, .1f), Palette.Ink);
    }
}
