/*
 * Paints what glows or glitters in a scene: soft light, rays, stars, confetti and signs with
 * bulbs. Glows are gradients that fade to nothing inside their own shape, so no edge shows.
 * Scattered things draw their numbers from a Random with a fixed seed, so a picture comes out the
 * same each time as long as the order of the draws is kept. Larger pieces are built from smaller
 * ones, as the sign puts bulbs on its rim and each bulb has a halo.
 */
namespace Orbolo.Content.Art;

static partial class Stage
{
    /// <summary>
    /// Light falls off faster than evenly: at half the radius .38 of the opacity is left.
    /// </summary>
    public static void Halo(SKCanvas canvas, float x, float y, float radius, SKColor color, float opacity = .7f) =>
        canvas.Disc(x, y, radius, Ink.Out(x, y, radius, (0, color.Fade(opacity)), (.5f, color.Fade(opacity * .38f)), (1, color.Fade(0))));

    /// <summary>Rays that stand still. Those that turn are a part of the page.</summary>
    public static void Rays(SKCanvas canvas, float x, float y, float radius, SKColor color, float opacity = .5f, int count = 16)
    {
        // The light ends at .97 of the radius, before the straight outer edge of a ray; with 16
        // rays that edge lies at .995.
        var light = Ink.Out(0, 0, radius, (0, color.Fade(opacity)), (.5f, color.Fade(opacity * .55f)), (.97f, color.Fade(0)));
        // A ray is 180 / count degrees wide and the step is twice that, so rays and gaps are
        // equal: 11.25 each for 16.
        var ray = Shape.Polygon(new(0, 0), Shape.At(-90f / count, radius), Shape.At(90f / count, radius));
        for (int i = 0; i < count; i++)
            canvas.In(() => canvas.Fill(ray, light), x, y, turn: i * 360f / count);
    }

    /// <summary>A cone of light from the upper edge down to a place.</summary>
    public static void Spotlight(SKCanvas canvas, float fromX, float toX, float toY) => canvas.Fill(
        Shape.Corners(fromX - 14, -10, fromX + 14, -10, toX + 150, toY, toX - 150, toY),
        Ink.Down(0, toY, Palette.Cream.Fade(.3f), Palette.Cream.Fade(0)));

    /// <summary>
    /// The star has a radius of 1 around 0, 0, so it is scaled before it is moved; the other way
    /// round its place would be scaled too.
    /// </summary>
    public static void Sparkle(SKCanvas canvas, float x, float y, float radius, SKColor? color = null) => canvas.Fill(
        Shape.Svg("M0 -1 Q.14 -.14 1 0 Q.14 .14 0 1 Q-.14 .14 -1 0 Q-.14 -.14 0 -1Z").Scaled(radius).Moved(x, y),
        color ?? Palette.White);

    /// <summary>Dots and a few sparkles between two heights; without sparkles they are snow.</summary>
    public static void Stars(SKCanvas canvas, float top, float bottom, int count = 80, int seed = 1, bool sparkles = true)
    {
        var chance = new Random(seed);
        for (int i = 0; i < count; i++)
        {
            // Each star takes three numbers, sparkle or dot, so a seed gives the same places with
            // and without sparkles.
            float x = Left + chance.NextSingle() * Width;
            float y = top + chance.NextSingle() * (bottom - top);
            float weight = chance.NextSingle();
            if (sparkles && i % 7 == 0)
                Sparkle(canvas, x, y, 5 + weight * 6, Palette.Cream.Fade(.9f));
            else
                canvas.Disc(x, y, 1.2f + weight * (sparkles ? 1.7f : 4), Palette.Cream.Fade(.3f + weight * .5f));
        }
    }

    public static void Moon(SKCanvas canvas, float x, float y, float radius)
    {
        Halo(canvas, x, y, radius * 2, Palette.Honey.Light, .5f);
        canvas.Disc(x, y, radius, Ink.Down(y - radius, y + radius, Palette.Cream, Palette.Honey.Light));
        // Shares of the moon's radius. The farthest spot reaches .72 of it, so none runs over the
        // rim.
        foreach (var (right, down, size) in ((float, float, float)[])[(-.42f, -.36f, .17f), (.44f, -.2f, .12f), (.1f, .42f, .2f)])
            canvas.Disc(x + right * radius, y + down * radius, size * radius, Palette.Honey.Base.Fade(.2f));
    }

    /// <summary>Slips of paper that hang in the air.</summary>
    public static void Confetti(SKCanvas canvas, float top, float bottom, int seed = 1)
    {
        var chance = new Random(seed);
        foreach (var (i, x) in Across(18))
        {
            var color = Palette.Bright[i % Palette.Bright.Length].Light;
            float y = top + chance.NextSingle() * (bottom - top);
            canvas.In(() => canvas.Fill(Shape.Round(-7, -3.5f, 14, 7, 2), color), x, y, .7f + chance.NextSingle() * .5f, chance.Next(180));
        }
    }

    /// <summary>Light bulbs along a line, as round a marquee.</summary>
    public static void Bulbs(SKCanvas canvas, SKPath along, float pitch, float radius = 6)
    {
        using var measure = new SKPathMeasure(along);
        // The pitch gives way to a whole number of bulbs: a length of 1000 at 34 gives 29, which
        // stand 34.5 apart. A line shorter than half a pitch gets none.
        int count = (int)MathF.Round(measure.Length / pitch);
        for (int i = 0; i < count; i++)
        {
            // The half step keeps the gap even where a closed line meets itself.
            var at = measure.GetPosition((i + .5f) * measure.Length / count);
            Halo(canvas, at.X, at.Y, radius * 3, Glazes.Gold.Light, .75f);
            canvas.Disc(at.X, at.Y + 1, radius + 1.5f, Glazes.Gold.Deep);
            canvas.Disc(at.X, at.Y, radius, Palette.Cream);
        }
    }

    /// <summary>A sign for a name, 500 x 120, with bulbs along its rim.</summary>
    public static void Marquee(SKCanvas canvas, Tone plate)
    {
        var face = Shape.Round(24, 20, 452, 78, 26);
        Clay(canvas, Shape.Round(0, 0, 500, 118, 44), Glazes.Gold, 7, .5f);
        canvas.Fill(face, Ink.Down(20, 98, plate.Line, plate.Deep));
        canvas.InnerShadow(face, 4, 8, .5f);
        // This line runs midway between the plate's edge and the face, so the bulbs sit on the
        // gold rim.
        Bulbs(canvas, Shape.Round(12, 10, 476, 98, 34), 34, 5);
    }
}
