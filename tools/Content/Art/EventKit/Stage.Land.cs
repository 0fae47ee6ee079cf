/*
 * Paints the natural scenery of a scene, from far hills to single leaves, straight onto the given
 * canvas. What runs across the page takes its places from Across and its body from Band or Width,
 * so it goes on past the 720 page. A fir or a leaf is drawn around its own foot in hundredths of
 * its height, and canvas.In then moves and scales it. Nothing is kept between calls: later scenery
 * lies over earlier, so a scene has to call from far to near.
 */
namespace Orbolo.Content.Art;

static partial class Stage
{
    /// <summary>Land from a wavy edge downwards.</summary>
    public static void Hill(SKCanvas canvas, float y, SKColor color, float swing = 14, float length = 520, float phase = 1,
        float light = .14f) =>
        canvas.In(() => Paper.Hill(canvas, Width, Foot, y, swing, length, phase + Left / length * MathF.Tau, color, .16f,
            light), right: Left);

    /// <summary>A peak with a cap of snow; <paramref name="half"/> is half of its width.</summary>
    public static void Mountain(SKCanvas canvas, float x, float top, float half, SKColor color)
    {
        float foot = top + half * .92f;
        var rock = Shape.Corners(x - half, foot, x, top - 14, x + half, foot, x + half, Foot, x - half, Foot).Softened(46);
        canvas.Shadow(rock, -5, 18, .12f);
        canvas.Fill(rock, color);
        canvas.Clipped(rock, () =>
        {
            // An odd i leaves 1 or -1, so the test is for 0; the discs then alternate in depth on
            // both sides of the peak.
            for (int i = -2; i <= 2; i++)
                canvas.Disc(x + i * half * .15f, top + half * (i % 2 == 0 ? .1f : .15f), half * .12f, Palette.White);
            canvas.Fill(Shape.Round(x - half, top - 20, half * 2, 20 + half * .12f, 0), Palette.White);
            canvas.Fill(Shape.Corners(x, top - 20, x + half, foot, x + half * .25f, foot), Palette.Sky.Line.Fade(.12f));
        });
    }

    /// <summary>A fir that stands on x, y.</summary>
    public static void Fir(SKCanvas canvas, float x, float y, float height, SKColor color) => canvas.In(() =>
    {
        canvas.Fill(Shape.Round(-5, -16, 10, 18, 3), color.To(Palette.Shadow, .45f));
        for (int tier = 0; tier < 3; tier++)
        {
            // Tiers go from the ground up, each over half of the last: feet at -12, -35 and -58,
            // tips 46 higher, so the topmost is at -104.
            float half = 36 - tier * 8, foot = -12 - tier * 23;
            var boughs = Shape.Corners(-half, foot, 0, foot - 46, half, foot).Softened(7);
            canvas.Shadow(boughs, 2, 5, .2f);
            canvas.Fill(boughs, color.To(Palette.White, .05f + tier * .07f));
            // Folded down the middle, with the left half in the light.
            canvas.Clipped(boughs, () => canvas.Fill(Shape.Box(new SKRect(0, foot - 60, half + 4, foot + 4)), Palette.Shadow.Fade(.12f)));
        }
    }, x, y, height / 100);

    /// <summary>Firs on both sides, which leave the middle to the hero.</summary>
    public static void Forest(SKCanvas canvas, float y, float height, SKColor color, float clearing = 240, int seed = 1)
    {
        // The same seed plants the same wood. Only firs that are drawn take numbers, so another
        // clearing changes the rest too.
        var chance = new Random(seed);
        foreach (var (_, x) in Across(height * .52f).Where(place => Math.Abs(place.X - Middle) > clearing))
            Fir(canvas, x + chance.Next(-12, 12), y + chance.Next(18), height * (.75f + chance.NextSingle() * .4f), color);
    }

    /// <summary>Water from a scalloped edge downwards.</summary>
    public static void Waves(SKCanvas canvas, float y, SKColor color, float length = 90, float shift = 0)
    {
        // The ovals are wider than a step, so they meet just above y and leave crests there; with
        // a length of 90 the troughs go 14.4 below y.
        var troughs = Shape.United(
            Across(length, shift).Select(place => Shape.Oval(place.X, y - length * .1f, length * .53f, length * .26f)));
        var water = Band(y, Foot).Without(troughs);
        canvas.Shadow(water, -4, 12, .12f);
        canvas.Fill(water, Ink.Down(y, y + 140, color.To(Palette.White, .2f), color));
        // Taking away the same shape 3.5 lower leaves a thin strip that follows the crests.
        canvas.Fill(water.Without(water.Moved(0, 3.5f)), Palette.White.Fade(.5f));
    }

    /// <summary>A row of clouds, with all below it filled.</summary>
    public static void CloudBank(SKCanvas canvas, float y, SKColor color, float shift = 0)
    {
        // Radii of 36 and 48 add up to 84, more than the step of 71, so no gap opens between
        // puffs.
        var puffs = Across(71, shift).Select(place => Shape.Circle(place.X, y, place.Index % 2 == 0 ? 36 : 48));
        var bank = Shape.United(puffs).And(Band(y, Foot));
        canvas.Shadow(bank, -4, 14, .14f);
        canvas.Fill(bank, Ink.Down(y - 48, y + 70, color.To(Palette.White, .45f), color));
    }

    /// <summary>A rainbow around a point of the horizon.</summary>
    public static void Rainbow(SKCanvas canvas, float x, float y, float radius)
    {
        Tone[] bands = [Palette.Coral, Glazes.Orange, Palette.Honey, Palette.Leaf, Palette.Sky, Palette.Grape];
        // Strokes of 21 at steps of 20 overlap by 1, which hides the seams. The innermost has
        // radius - 100, so radius must be well above that.
        for (int i = 0; i < bands.Length; i++)
            canvas.Arc(x, y, radius - i * 20, 180, 180, bands[i].Light, 21);
    }

    /// <summary>A leaf that grows up from x, y; one half is lighter.</summary>
    public static void Leaf(SKCanvas canvas, float x, float y, float length, float turn, SKColor dark, SKColor light) => canvas.In(() =>
    {
        var blade = Shape.Svg("M0 0 C-34 -18 -34 -68 0 -100 C34 -68 34 -18 0 0Z");
        canvas.Shadow(blade, 2, 6, .25f);
        canvas.Fill(blade, dark);
        canvas.Fill(Shape.Svg("M0 0 C-34 -18 -34 -68 0 -100Z"), light);
    }, x, y, length / 100, turn);

    public static void Fern(SKCanvas canvas, float x, float y, float length, float turn, SKColor dark, SKColor light)
    {
        // The outer leaves come first, so that the middle one lies on top. Two steps out, a leaf
        // turns by 54 and keeps .74 of its length.
        foreach (int step in (int[])[-2, 2, -1, 1, 0])
            Leaf(canvas, x, y, length * (1 - Math.Abs(step) * .13f), turn + step * 27, dark, light);
    }
}
