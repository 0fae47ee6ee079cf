/*
 * Yields the pictures for particles, glows, rings, beams and lightning, one after another as the
 * caller asks for them. Those made by Small and Square are drawn in a space from -1 to 1 round the
 * middle, where line widths are fractions too; those built directly as a Picture use the picture's
 * own units from its upper left corner. Shapes are white and get their form from opacity, with a
 * few greys where a tinted effect still needs a darker part.
 */
namespace Orbolo.Content.Art;

/// <summary>Particles, glows and beams: mostly white, so that an effect can tint them.</summary>
static class Effects
{
    /// <summary>
    /// The clear end of the gradients is white at zero opacity, not transparent black, so that a
    /// fade changes only the opacity and brings in no grey.
    /// </summary>
    static readonly SKColor Light = Palette.White, None = Palette.White.Fade(0);

    public static IEnumerable<Picture> Pictures()
    {
        yield return Small("fx_dot", canvas => canvas.Disc(0, 0, .9f, Light));
        yield return Small("fx_soft", canvas => canvas.Disc(0, 0, 1, Ink.Out(0, 0, 1, (0, Light), (1, None))));
        yield return Small("fx_star", canvas => canvas.Fill(Shape.Star(5, .98f, .52f).Softened(.2f), Light));
        yield return Small("fx_sparkle", canvas => Helpers.Sparkle(canvas, 0, 0, 1, Light));
        yield return Small("fx_shard", canvas =>
        {
            canvas.Fill(Shape.Corners(-.6f, -.7f, .5f, -.9f, .8f, .3f, -.2f, .9f), Light);
            canvas.Fill(Shape.Corners(-.6f, -.7f, .5f, -.9f, .1f, 0), Light.Fade(.5f));
        });
        yield return Small("fx_chip",
            canvas => canvas.Fill(Shape.Corners(-.9f, -.3f, .7f, -.5f, .95f, .1f, -.6f, .5f).Softened(.1f), Light));
        yield return Small("fx_leaf", canvas =>
        {
            canvas.In(() => canvas.Fill(Covers.LeafShape.Scaled(.7f, 1.8f), Light), down: .9f);
            canvas.Line(0, .6f, 0, -.5f, Palette.Shadow.Fade(.2f), .1f);
        });
        yield return Small("fx_drop", canvas =>
            canvas.Fill(Shape.Svg("M 0 -.95 C .24 -.4 .64 -.1 .64 .32 A .64 .62 0 0 1 -.64 .32 C -.64 -.1 -.24 -.4 0 -.95 Z"), Light));
        yield return Small("fx_confetti_strip", canvas =>
        {
            canvas.Fill(Shape.Round(-.95f, -.5f, 1.9f, 1, .22f), Light);
            // The right half is grey, so a tint that multiplies comes out darker there and the
            // strip looks folded. The box has square corners and must be clipped to the strip's
            // round ones.
            canvas.Clipped(Shape.Round(-.95f, -.5f, 1.9f, 1, .22f),
                () => canvas.Fill(Shape.Box(new SKRect(0, -1, 1, 1)), Palette.Hex(0xA8A8A8)));
        });
        yield return Small("fx_confetti_curl",
            canvas => canvas.Line(Shape.Svg("M -.8 .1 C -.4 -.9 -.1 .9 .25 0 C .4 -.5 .6 -.3 .8 .25"), Light, .3f));

        // The stroke covers .66 to 1.06 from the middle, but the gradient gives the ring its look:
        // brightest at .84 and gone at 1, before the stroke's outer edge.
        yield return Square("fx_ring", 128,
            canvas => canvas.Ring(0, 0, .86f, Ink.Out(0, 0, 1, (.6f, None), (.84f, Light), (1, None)), .4f));
        yield return Square("fx_ring_thin", 128, canvas => canvas.Ring(0, 0, .94f, Light, .06f));
        yield return Square("fx_glow", 128,
            canvas => canvas.Disc(0, 0, 1, Ink.Out(0, 0, 1, (0, Light.Fade(.95f)), (.35f, Light.Fade(.5f)), (1, None))));
        yield return Square("fx_halo", 128,
            canvas => canvas.Disc(0, 0, 1, Ink.Out(0, 0, 1, (0, None), (.42f, None), (.56f, Light.Fade(.85f)), (1, None))));
        yield return Square("fx_rays", 192, canvas =>
        {
            // Twelve wedges, 30 degrees apart. Each is .26 wide at distance 1, about 15 degrees,
            // so rays and gaps are equally wide. The ink spreads from the middle, which makes it
            // the same for every turn.
            for (int i = 0; i < 12; i++)
                canvas.Fill(Shape.Corners(0, 0, -.13f, -1, .13f, -1).Turned(i * 30),
                    Ink.Out(0, 0, 1, (0, Light.Fade(.8f)), (.5f, Light.Fade(.35f)), (1, None)));
        });
        yield return Square("fx_flash", 128, canvas =>
            canvas.Fill(Shape.Star(9, 1, .46f).Softened(.08f), Ink.Out(0, 0, 1, (0, Light), (.5f, Light.Fade(.9f)), (1, Light.Fade(.2f)))));
        yield return Square("fx_puff", 64, canvas =>
        {
            // Each disc has a gradient about its own middle, so the overlaps grow denser and the
            // outline stays lumpy. The furthest edge is at about .91, inside the square.
            foreach (var (x, y, radius) in ((float, float, float)[])[(-.3f, .1f, .6f), (.35f, -.1f, .56f), (.05f, .4f, .5f),
                (-.05f, -.4f, .5f)])
                canvas.Disc(
                        x, y, radius, Ink.Out(x, y, radius, (0, Light.Fade(.85f)), (.7f, Light.Fade(.6f)), (1, None)));
        });
        yield return Square("fx_flame", 64, canvas =>
            canvas.Fill(
                Shape.Svg("M 0 .95 C -.6 .95 -.86 .5 -.7 .05 C -.58 -.3 -.3 -.4 -.2 -.96 C .3 -.7 .8 -.1 .72 .36 C .66 .72 .4 .95 0 .95 Z"),
                Ink.Down(-1, 1, (0, Light.Fade(.2f)), (.5f, Light), (1, Light))));
        // Opacity changes only across the beam, clear at both sides and full in the middle. Down
        // its length it is constant, so it can be drawn out without a visible change.
        yield return new Picture("fx_beam", 64, 128, canvas => canvas.Fill(Shape.Box(new SKRect(0, 0, 64, 128)),
            Ink.Across(0, 64, None, Light.Fade(.5f), Light, Light.Fade(.5f), None)))
        {
            Border = new(1, 60, 1, 60),
            Overhang = 0,
            Density = 1,
        };
        for (int i = 0; i < 3; i++)
        {
            // The loop has a single variable i, and a drawing that runs after the loop would find
            // 3 in it. The copy gives each picture its own form, 0 to 2.
            int form = i;
            yield return new Picture($"fx_lightning_{i + 1}", 40, 192, canvas => Lightning(canvas, form)) { Overhang = 8 };
        }
        yield return new Picture("fx_chevron", 40, 28, canvas => canvas.Line(Shape.Svg("M 6 22 L 20 7 L 34 22"), Light, 8));
        yield return new Picture("bubble_shadow", 64, 64,
            canvas => canvas.Shadow(Shape.Circle(32, 32, 30), 4.2f, 6.4f, .3f)) { Density = 1 };
        yield return new Picture("landing_ring", 64, 64, canvas =>
        {
            // The dark edge keeps it in sight on the pale field, in whatever colour it is tinted.
            canvas.Disc(32, 32, 29.5f, Palette.Hex(0xB4B4B4).Fade(.5f));
            // The dark ring covers 23.5 to 31.5 and the white one 24.5 to 28.5, which leaves a
            // dark edge of 1 inside and 3 outside.
            canvas.Ring(32, 32, 27.5f, Palette.Hex(0x303030), 8);
            canvas.Ring(32, 32, 26.5f, Light, 4);
        });
        yield return new Picture("match_ring", 64, 64, canvas =>
        {
            canvas.Disc(32, 32, 28, Ink.Out(32, 32, 28, (.6f, None), (1, Light.Fade(.5f))));
            // Here the dark ring reaches exactly 32, the picture's edge, and shows mainly outside
            // the white one, which ends at 29.7.
            canvas.Ring(32, 32, 28.5f, Palette.Hex(0x404040), 7);
            canvas.Ring(32, 32, 27.5f, Light, 4.4f);
        });
    }

    static Picture Small(string name, Action<SKCanvas> draw) => Square(name, 24, draw);

    /// <summary>
    /// Scales by half the size, so 1 is the distance from the middle to an edge. Pictures up to and
    /// including 64 get a density of 2, larger ones 1.
    /// </summary>
    static Picture Square(string name, float size, Action<SKCanvas> draw) =>
        new(name, size, size, canvas => canvas.In(() => draw(canvas), size / 2, size / 2, size / 2)) { Density = size > 64 ? 1 : 2 };

    /// <summary>A jagged flash from top to bottom; three forms that follow one another look alive.</summary>
    static void Lightning(SKCanvas canvas, int form)
    {
        // The seed comes from the form, so each flash is the same on every run and the three
        // differ from one another.
        var chance = new Random(form + 3);
        // Nine points, 24 apart, from y 0 to 192. The first and last stay at x 20, so the flash
        // keeps its ends when the forms alternate; the others stray by up to 13, since Next
        // excludes 14. With the widest stroke that spans .5 to 39.5 of the 40. ToArray fixes the
        // points, as a second pass over the query would draw new random numbers.
        var way = Enumerable.Range(0, 9).Select(i => new SKPoint(20 + (i is 0 or 8 ? 0 : chance.Next(-13, 14)), i * 24)).ToArray();
        using var path = new SKPathBuilder();
        path.MoveTo(way[0]);
        foreach (var point in way.Skip(1))
            path.LineTo(point);
        var flash = path.Detach();
        // One path is stroked three times, from wide and faint to narrow and solid, which gives a
        // bright core with a glow round it.
        canvas.Line(flash, Light.Fade(.25f), 13);
        canvas.Line(flash, Light.Fade(.5f), 8);
        canvas.Line(flash, Light, 4);
    }
}
