/*
 * Holds the drawings that the designs call for by name: hats, badges, eggs, tails and three ring
 * patterns. Most go through On, so their coordinates are relative to a point of the ring, with
 * negative Y pointing outwards; the banner's stars, the "10K" and the steps use the frame's own
 * centre. Runes, Lifebelt and Keys are passed as patterns and rely on Ring to cut them to the
 * band.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

// What only one or two frames wear.
sealed partial class FrameArt
{
    static void Sheriff(SKCanvas canvas, float degrees) => On(canvas, degrees, () =>
    {
        var tips = Enumerable.Range(0, 6).Select(i => Shape.At(-90 + i * 60, 25)).Select(at => Shape.Circle(at.X, at.Y, 4.5f));
        // The six balls are united with the star first, so that one outline runs around the whole
        // badge.
        Glazed(canvas, Shape.United([Shape.Star(6, 26, 14), .. tips]), Glazes.Gold);
        canvas.Ring(0, 0, 7, Glazes.Gold.Deep, 3);
    }, Outer - 2);

    static void BannerStars(SKCanvas canvas, SKColor colour)
    {
        // The outer stars sit about 3 higher than the middle one, at 82 instead of 85, to follow
        // the banner's sag.
        foreach (var x in (float[])[-36, 0, 36])
            canvas.Fill(Shape.Star(5, 11, 5).Moved(x, 85 - Math.Abs(x) * .08f), colour);
    }

    /// <summary>"10K", in strokes.</summary>
    static void TenThousand(SKCanvas canvas)
    {
        var letters = Shape.Svg("M -31 78 L -24 74 V 94 M 14 74 V 94 M 29 74 L 15 85 M 20 82 L 30 94");
        // Both the strokes and the zero get the dark colour before either gets white, leaving a
        // rim of 2.5 around them.
        foreach (var (colour, width) in ((SKColor, float)[])[(Scarlet.Line, 10), (White, 5)])
        {
            canvas.Line(letters, colour, width);
            canvas.Line(Shape.Oval(-5, 84, 7.5f, 10), colour, width);
        }
    }

    /// <summary>
    /// At -118 degrees the hat leans 28 to the left. The brim covers the cap's lower edge, and the
    /// bobble comes last.
    /// </summary>
    static void SantaHat(SKCanvas canvas) => On(canvas, -118, () =>
    {
        Glazed(canvas, Shape.Svg("M -32 0 Q -26 -38 4 -40 Q 34 -38 44 -12 L 30 -16 L 32 0 Z"), Scarlet);
        Glazed(canvas, Shape.Round(-39, -7, 78, 19, 9), Pearl);
        Glazed(canvas, Shape.Circle(44, -12, 9), Pearl);
    });

    static void GreenHat(SKCanvas canvas) => On(canvas, -62, () =>
    {
        // The brim is drawn last to hide the foot of the crown and of its band.
        Glazed(canvas, Shape.Corners(-27, -42, 27, -42, 22, 0, -22, 0).Softened(6), Fir);
        canvas.Fill(Shape.Corners(-23.5f, -16, 23.5f, -16, 22, -3, -22, -3), Fir.Line);
        canvas.Line(Shape.Round(-7, -17, 14, 14, 2), Glazes.Gold.Light, 3.5f);
        Glazed(canvas, Shape.Round(-38, -3, 76, 11, 6), Fir);
    });

    static void CowboyHat(SKCanvas canvas) => On(canvas, -100, () =>
    {
        Glazed(canvas, Shape.Svg("M -32 -2 Q -30 -44 -12 -40 Q 0 -33 12 -40 Q 30 -44 32 -2 Z"), Glazes.Wood);
        canvas.Line(-29, -11, 29, -11, Scarlet.Base, 7);
        Glazed(canvas, Shape.Svg("M -66 -16 Q -40 -2 0 -5 Q 40 -2 66 -16 Q 60 16 0 14 Q -60 16 -66 -16 Z"), Glazes.Wood);
    });

    static void WitchHat(SKCanvas canvas) => On(canvas, -66, () =>
    {
        Glazed(canvas, Shape.Svg("M -26 0 L -8 -44 Q 4 -52 26 -40 L 10 -34 L 26 0 Z").Softened(4), Plum);
        canvas.Line(-20, -9, 20, -9, Orange.Base, 8);
        Glazed(canvas, Shape.Oval(0, 2, 48, 9), Plum);
    });

    /// <summary>
    /// The clip comes outermost, so both ears seem to grow from behind the ring: their lower ends
    /// reach inside it and are cut off.
    /// </summary>
    static void Ears(SKCanvas canvas) => Behind(canvas, () => Mirrored(canvas, () => On(canvas, -62, () =>
    {
        Glazed(canvas, Shape.Oval(0, -14, 18, 36), Pearl);
        canvas.Fill(Shape.Oval(0, -12, 9, 26), Pink.Light);
    })));

    static void Egg(SKCanvas canvas, float degrees, Tone tone)
    {
        var at = Shape.At(degrees, Outer - 2);
        var egg = Shape.Svg("M 0 -24 C 12 -24 19 -6 19 5 C 19 17 10 23 0 23 C -10 23 -19 17 -19 5 C -19 -6 -12 -24 0 -24 Z");
        // The tilt follows the distance from the middle: none at 90 degrees, about 13 at 62, and
        // as much the other way at 118.
        canvas.In(() =>
        {
            Glazed(canvas, egg, tone);
            // The zigzag runs from -21 to 21, wider than the egg's 19 to each side, so it is cut
            // to the egg.
            canvas.Clipped(egg, () => canvas.Line(Shape.Svg("M -21 5 l 7 -7 l 7 7 l 7 -7 l 7 7 l 7 -7 l 7 7"), White, 5));
        }, at.X, at.Y, turn: at.X * .35f);
    }

    /// <summary>A turkey's tail.</summary>
    static void Feathers(SKCanvas canvas) => Behind(canvas, () =>
    {
        Tone[] tones = [Scarlet, Honey, Glazes.Wood];
        // Eleven feathers, 18 degrees apart, from left over the top to right. Colours go by
        // distance from the middle one, so both sides match: scarlet at the top, then honey, then
        // wood.
        for (var i = 0; i <= 10; i++)
            On(canvas, -180 + i * 18, () => Glazed(canvas, Shape.Oval(0, 0, 14, 28), tones[Math.Abs(i - 5) % tones.Length]), Outer + 2);
    });

    /// <summary>The stepped top of a temple.</summary>
    static void Steps(SKCanvas canvas, Tone tone) => Behind(canvas, () =>
    {
        // The narrow top step, 40 wide, is painted first. Each wider one covers its lower part, so
        // 12 of it stays visible.
        for (var step = 2; step >= 0; step--)
            Glazed(canvas, Shape.Round(-58 + step * 19, -92 - step * 12, 116 - step * 38, 40, 4), tone);
    });

    static Action<SKCanvas> Runes(SKColor colour) => canvas =>
        Around(canvas, 18, _ => canvas.Line(Shape.Svg("M -8 4 V -4 H 6 V 4 H -1 V 0"), colour, 2.4f));

    static void Lifebelt(SKCanvas canvas)
    {
        // Wedges of about 44 degrees, from the centre to beyond the ring; only the clip turns them
        // into bands.
        for (var i = 0; i < 4; i++)
            canvas.Fill(Shape.Corners(0, 0, 100, -40, 100, 40).Turned(i * 90), Coral.Base);
    }

    /// <summary>Of a piano.</summary>
    static void Keys(SKCanvas canvas) => Around(canvas, 35, i =>
    {
        canvas.Line(0, -9, 0, 9, Clay, 1.5f);
        // 35 is five times seven, so the key pattern closes without a seam. Leaving out 2 and 6
        // gives black keys in groups of two and three.
        if (i % 7 is not (2 or 6))
            canvas.Fill(Shape.Round(-4, -9, 8, 11, 1.5f), Plum.Line);
    });
}
