/*
 * Draws the profile frames and holds the toolkit that their motifs share. Plain gives the first
 * eight rings; Prizes turns the list from Designs into pictures, either ring and motif apart or
 * both in one. Centred puts the origin in the middle of the picture, and all the helpers count on
 * that. On, Around, Behind and Mirrored only place or clip a drawing, so they can be nested, while
 * Glazed gives the shapes their common shadow, gradient and outline.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>
/// The frames. Each is a ring; those that are prizes also have a motif, drawn around the ring's middle. Up to number 34 the motif
/// is a picture of its own, which the card lays over the ring.
/// </summary>
sealed partial class FrameArt(Icons icons)
{
    /// <summary>
    /// The band is 16 wide, with its middle at 76.
    /// </summary>
    const float Outer = 84, Inner = 68, Middle = (Outer + Inner) / 2;
    /// <summary>
    /// 172 leaves 2 around the ring for half of its outline, while 244 leaves 38 for what sticks
    /// out.
    /// </summary>
    const float RingSize = 172, WholeSize = 244;
    /// <summary>
    /// The first must stay one above the number of plain frames, or the names would collide or
    /// leave a gap.
    /// </summary>
    const int FirstPrize = 9, FirstWhole = 35;

    /// <param name="Pattern">Drawn on the ring, and cut to it.</param>
    sealed record Prize(string Name, Tone Ring, Action<SKCanvas> Motif, Action<SKCanvas>? Pattern = null);

    static readonly SKPath band = Shape.Circle(0, 0, Outer).Without(Shape.Circle(0, 0, Inner));
    /// <summary>
    /// Starts 1 outside the ring and ends far beyond the picture, so it cuts only inwards.
    /// </summary>
    static readonly SKPath outside = Shape.Circle(0, 0, WholeSize).Without(Shape.Circle(0, 0, Outer + 1));

    static readonly Tone
        Pearl = new("pearl", White, CreamDim, SandDeep, Hex(0xA9784A)),
        Scarlet = new("scarlet", Red.Light, Red.Base, Red.Deep, Hex(0x7A0A24)),
        Ice = Glazes.Of("ice", 0xF0FCFF, 0xA8E4FA, 0x5DB4E6, 0x2A6FA8),
        Jade = Glazes.Of("jade", 0x8DEBC0, 0x27B585, 0x12805F, 0x0A5040),
        Fir = Glazes.Of("fir", 0x58C46E, 0x1F8F4A, 0x13663A, 0x0B4428),
        Plum = Glazes.Of("plum", 0x8662C9, 0x4B2C8F, 0x311A66, 0x1E0F45);

    /// <summary>Those that everybody has.</summary>
    public static IEnumerable<Picture> Plain()
    {
        // Their order gives the numbers 1 to 8.
        Tone[] tones = [Pearl, Sky, Leaf, Glazes.Orange, Glazes.Pink, Grape, Scarlet,
            Glazes.Of("mint", 0xC4FBEA, 0x5CDDBE, 0x25A98E, 0x126B5C)];
        return tones.Select((tone, index) => Centred($"profile_frame_{index + 1}", RingSize, canvas => Ring(canvas, tone), 1.75f));
    }

    public IEnumerable<Picture> Prizes()
    {
        foreach (var (index, prize) in Designs().Index())
        {
            var number = FirstPrize + index;
            // Below 35 a prize yields two pictures: number 9 gives "profile_frame_9" and
            // "FrameDecoGOLD". From 35 on it yields one, at the larger size, because the motif
            // needs the room.
            if (number >= FirstWhole)
            {
                yield return Centred($"profile_frame_{number}", WholeSize, canvas =>
                {
                    // The motif comes second, so that its hats and icons lie over the ring.
                    Ring(canvas, prize.Ring, prize.Pattern);
                    prize.Motif(canvas);
                });
                continue;
            }
            yield return Centred($"profile_frame_{number}", RingSize, canvas => Ring(canvas, prize.Ring, prize.Pattern));
            yield return Centred($"FrameDeco{prize.Name}", WholeSize, prize.Motif);
        }
    }

    static Picture Centred(string name, float size, Action<SKCanvas> draw, float density = 1.25f) =>
        new(name, size, size, canvas => canvas.In(() => draw(canvas), size / 2, size / 2)) { Density = density, Overhang = 14 };

    /// <summary>
    /// The order matters: the shadow lies below, the pattern goes over the gradient but under the
    /// outlines, which hide its cut edges, and the glint goes over all of it.
    /// </summary>
    static void Ring(SKCanvas canvas, Tone tone, Action<SKCanvas>? pattern = null)
    {
        canvas.Shadow(band, 4, 8, .32f);
        canvas.Ring(0, 0, Middle, Ink.Down(-Outer, Outer, tone.Light, tone.Base, tone.Base.To(tone.Deep, .55f)), Outer - Inner);
        if (pattern is not null)
            canvas.Clipped(band, () => pattern(canvas));
        canvas.Ring(0, 0, Outer, tone.Line, 3);
        canvas.Ring(0, 0, Inner, tone.Line, 3);
        canvas.Glint(0, 0, Middle + 1, 4.5f, sweep: 40, opacity: .85f);
    }

    /// <summary>Draws at a place of the ring, with "up" pointing outwards. 0 degrees is to the right, -90 at the top.</summary>
    static void On(SKCanvas canvas, float degrees, Action draw, float radius = Middle, float scale = 1)
    {
        var at = Shape.At(degrees, radius);
        // The extra 90 turns "up" outwards: no turn at the top, a quarter turn at the right.
        canvas.In(draw, at.X, at.Y, scale, degrees + 90);
    }

    static void Around(SKCanvas canvas, int count, Action<int> draw, float radius = Middle)
    {
        // Starts at the top and goes clockwise; with a count of 4 the places are top, right, foot
        // and left.
        for (var i = 0; i < count; i++)
            On(canvas, -90 + i * 360f / count, () => draw(i), radius);
    }

    /// <summary>What seems to lie behind the ring.</summary>
    static void Behind(SKCanvas canvas, Action draw) => canvas.Clipped(outside, draw);

    /// <summary>
    /// Calls the drawing twice, so it must give the same result each time. What stands on the
    /// middle line would be painted over itself.
    /// </summary>
    static void Mirrored(SKCanvas canvas, Action draw)
    {
        draw();
        canvas.Save();
        canvas.Scale(-1, 1);
        draw();
        canvas.Restore();
    }

    static void Glazed(SKCanvas canvas, SKPath shape, Tone tone, float line = 2.5f)
    {
        canvas.Shadow(shape, 2, 5, .25f);
        // The gradient runs over the shape's own height, so small and large parts get the same
        // range from light to base.
        canvas.Outlined(shape, Ink.Down(shape.TightBounds.Top, shape.TightBounds.Bottom, tone.Light, tone.Base), tone.Line, line);
    }

    static Action<SKCanvas> Stripes(int count, params SKColor[] colours) => canvas =>
    {
        // The slanted stripes reach from 60 to 90, past both edges of the band, and need Ring's
        // clip. At least one colour is needed, and with two the count should be even, or equal
        // colours meet at the top.
        for (var i = 0; i < count; i++)
            canvas.Fill(Shape.Corners(-7, -90, 11, -90, 3, -60, -13, -60).Turned(i * 360f / count), colours[i % colours.Length]);
    };

    static Action<SKCanvas> Dots(int count, params SKColor[] colours) => canvas =>
        Around(canvas, count, i => canvas.Disc(0, 0, 3.8f, colours[i % colours.Length]));

    static Action<SKCanvas> Stars(int count, SKColor colour) => canvas =>
        Around(canvas, count, _ => canvas.Fill(Shape.Star(5, 6.5f, 3), colour));

    static Action<SKCanvas> Stitches(SKColor colour) => canvas => Around(canvas, 28, _ => canvas.Line(-3.5f, 0, 3.5f, 0, colour, 2.5f));

    /// <summary>Leaves up both sides, from the foot.</summary>
    static void Laurel(SKCanvas canvas, int leaves, params Tone[] tones) => Behind(canvas, () => Mirrored(canvas, () =>
    {
        var leaf = Shape.Svg("M 0 4 C -19 -10 -14 -34 0 -46 C 14 -34 19 -10 0 4 Z").Turned(-52);
        // Runs from the tip down, so each lower leaf overlaps the one above. The leaves shrink on
        // the way up: the eighth has a scale of .755.
        for (var i = leaves - 1; i >= 0; i--)
            On(canvas, 74 - i * 18, () => Glazed(canvas, leaf, tones[i % tones.Length]), Outer - 2, 1 - i * .035f);
    }));

    static void Wings(SKCanvas canvas, Tone tone) => Behind(canvas, () => Mirrored(canvas, () =>
    {
        // The lowest and shortest feather comes first, and the longest, at the top, ends up in
        // front.
        for (var i = 3; i >= 0; i--)
            canvas.In(() => Glazed(canvas, Shape.Oval(0, -24, 12, 34 - i * 3), tone), 76 - i * 3, -6 + i * 15, turn: 36 + i * 16);
    }));

    /// <summary>
    /// The notches lie at 80, hidden behind the ring, so the spikes appear to come out of it one by
    /// one.
    /// </summary>
    static void Spikes(SKCanvas canvas, int count, float length, Tone tone) =>
        Behind(canvas, () => Glazed(canvas, Shape.Star(count, Outer + length, Outer - 4).Softened(5), tone));

    static void Petals(SKCanvas canvas, int count, float size, Tone tone) =>
        Behind(canvas, () => Around(canvas, count, _ => Glazed(canvas, Shape.Circle(0, 0, size), tone), Outer));

    /// <summary>A band with forked ends across the foot.</summary>
    static void Banner(SKCanvas canvas, Tone tone)
    {
        // The forked ends take darker tones and come first, so the band covers their inner edges
        // and seems to lie in front.
        Mirrored(canvas, () => Glazed(canvas, Shape.Svg("M 46 66 L 98 58 L 88 76 L 102 90 L 50 96 Z"), tone with
        {
            Light = tone.Base,
            Base = tone.Deep,
        }));
        Glazed(canvas, Shape.Svg("M -62 62 Q 0 78 62 62 L 66 90 Q 0 108 -66 90 Z").Softened(4), tone);
    }

    static void Jewel(SKCanvas canvas, float degrees, Glass glass, float radius = 11) => On(canvas, degrees, () =>
    {
        Glazed(canvas, Shape.Circle(0, 0, radius + 3), Glazes.Gold, 2);
        // Undoes the turn made by On, so that the light on the glass falls the same way at every
        // place of the ring.
        canvas.In(() => GlassArt.Orb(canvas, glass), scale: radius, turn: -degrees - 90);
    });

    /// <summary>An upright icon at a place of the ring.</summary>
    void Icon(SKCanvas canvas, string name, float degrees, float size, float turn = 0, float radius = Outer)
    {
        // Only the place comes from the angle; the canvas isn't turned, which keeps icons upright.
        var at = Shape.At(degrees, radius);
        icons.Draw(canvas, name, at.X, at.Y, size, turn);
    }

    /// <summary>The same icon left and right; the degrees are those of the right one.</summary>
    void Pair(SKCanvas canvas, string name, float degrees, float size, float turn = 0) =>
        Mirrored(canvas, () => Icon(canvas, name, degrees, size, turn));
}
