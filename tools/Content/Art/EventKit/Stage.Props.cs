/*
 * Paints the things people put into a scene: flags, cloth, a fence, a floor and the winner's cup.
 * Rows repeat at the steps of Across, which reach beyond both edges of the scene, while the
 * curtains are drawn once for the left and mirrored by BothSides. Depth comes from the order of
 * painting alone, so shadows and back parts go first. The cup is drawn in hundredths of its height
 * around its foot and then scaled into place.
 */
namespace Orbolo.Content.Art;

static partial class Stage
{
    /// <summary>Strings of small flags, one to each half of the page.</summary>
    public static void Bunting(SKCanvas canvas, float y, float sag = 30)
    {
        const float span = 380, flags = 8;
        Tone[] tones = [Palette.Coral, Palette.Honey, Palette.Leaf, Palette.Grape];
        foreach (var (_, left) in Across(span))
        {
            // A parabola: 0 at both ends, the full sag in the middle and .75 of it at a quarter.
            SKPoint Along(float part) => new(left + span * part, y + sag * 4 * part * (1 - part));
            for (int i = 0; i < flags; i++)
            {
                // A flag takes .76 of its eighth of the string, so it is 36.1 wide with a gap of
                // 11.4 to the next.
                var from = Along((i + .12f) / flags);
                var to = Along((i + .88f) / flags);
                var tip = new SKPoint((from.X + to.X) / 2, (from.Y + to.Y) / 2 + 36);
                canvas.Fill(Shape.Polygon(from, to, tip).Softened(5), tones[i % tones.Length].Base);
            }
            canvas.Line(Shape.Through([.. Enumerable.Range(0, 9).Select(i => Along(i / 8f))]), Palette.White, 3);
        }
    }

    /// <summary>Stripes that hang from the upper edge.</summary>
    public static void Awning(SKCanvas canvas, float bottom, SKColor color, SKColor? other = null)
    {
        const float width = 72;
        // A list, as the stripes are walked twice. They start at -60, so that only their lower
        // round ends show.
        var stripes = Across(width).Select(place => Shape.Round(place.X, -60, width, bottom + 60, width / 2)).ToList();
        // One shadow for all the stripes together, so that none darkens its neighbour.
        canvas.Shadow(Shape.United(stripes), 6, 12, .2f);
        for (int i = 0; i < stripes.Count; i++)
            canvas.Fill(stripes[i], i % 2 == 0 ? color : other ?? Palette.White);
    }

    /// <summary>Curtains, tied back at both edges of the page. In a wide window more cloth shows.</summary>
    public static void Drapes(SKCanvas canvas, Tone tone, float tie = 340) => BothSides(canvas, () =>
    {
        // Folds go from the widest to the narrowest, each over the last, with upper edges from 150
        // down to -202.
        for (int fold = 0; fold < 9; fold++)
        {
            float edge = 150 - fold * 44;
            // Below an edge of about -40 the second value wins, so that a fold goes at most 30 to
            // the right at the tie: an edge of 150 is tied at 39, one of -202 at -172.
            float tied = Math.Min(edge * .26f, edge + 30);
            float hem = Math.Max(edge * .55f, tied + 10);
            // Path data needs a point in its decimals, whatever the culture of the machine.
            var cloth = Shape.Svg(FormattableString.Invariant(
                $"M{Left - 20} -20 H{edge} Q{edge} {tie * .65f} {tied} {tie} Q{hem} {tie + 80} {hem} {tie + 200} V{Foot} H{Left - 20} Z"));
            Layer(canvas, cloth, tone.Deep.To(tone.Base, fold % 3 * .4f), shadow: .3f);
        }
        Clay(canvas, Shape.Round(Left - 20, tie - 10, 74 - Left, 16, 8), Palette.Honey, lip: 3);
    });

    public static void Fence(SKCanvas canvas, float y, SKColor? color = null)
    {
        var paint = color ?? Palette.White;
        canvas.Fill(Band(y + 14, y + 23), paint);
        canvas.Fill(Band(y + 38, y + 47), paint);
        foreach (var (_, x) in Across(58))
            canvas.Fill(Shape.Round(x - 6, y, 13, 66, 6), paint);
    }

    /// <summary>A floor of boards that run towards the player.</summary>
    public static void Floor(SKCanvas canvas, float y, Tone tone)
    {
        const float depth = 200;
        canvas.Shadow(Band(y, Foot), -4, 14, .22f);
        canvas.Fill(Band(y, Foot), Ink.Down(y, y + depth, tone.Light, tone.Base));
        // Seams spread from the middle by 1.6: the one at 422 ends at 459.2, where it has faded to
        // nothing.
        foreach (var (_, x) in Across(62))
            canvas.Line(x, y + 1, Middle + (x - Middle) * 1.6f, y + depth,
                Ink.Down(y, y + depth, tone.Line.Fade(.24f), tone.Line.Fade(0)), 3);
    }

    /// <summary>The golden cup, which stands on x, y and bears an orb.</summary>
    public static void Cup(SKCanvas canvas, float x, float y, float height, Glass orb) => canvas.In(() =>
    {
        var gold = Palette.Honey;
        var handles = Shape.Svg("M-30 -84 C-58 -92 -54 -56 -22 -52 M30 -84 C58 -92 54 -56 22 -52");
        var bowl = Shape.Svg("M-33 -93 H33 C34 -62 24 -46 6 -40 V-32 Q7 -24 18 -20 H-18 Q-7 -24 -6 -32 V-40 C-24 -46 -34 -62 -33 -93 Z");
        // Placed in the cup's own units rather than those of a part, so that the gleam runs on
        // from the bowl to the rim.
        var shine = Ink.Across(-36, 36, gold.Base, gold.Light.To(Palette.White, .4f), gold.Light, gold.Base, gold.Deep);
        canvas.Fill(Shape.Oval(0, 0, 32, 3.5f), Palette.Shadow.Fade(.28f));
        // The wider stroke goes first and shows 1.8 on each side of the next, which matches the
        // bowl's outline.
        canvas.Line(handles, gold.Line, 10);
        canvas.Line(handles, gold.Base, 6.4f);
        canvas.Outlined(bowl, shine, gold.Line, 1.8f);
        canvas.Outlined(Shape.Round(-37, -99, 74, 8.4f, 4.2f), shine, gold.Line, 1.8f);
        canvas.Outlined(Shape.Round(-10.4f, -40.5f, 20.8f, 5.6f, 3), gold.Light, gold.Line, 1.6f);
        canvas.Outlined(Shape.Round(-26, -20, 52, 18, 4.5f), Ink.Down(-20, -3, Palette.LagoonLight, Palette.Lagoon),
            Palette.LagoonDark, 1.8f);
        canvas.Fill(Shape.Round(-13, -15, 26, 8, 3), gold.Light);
        canvas.Line(Shape.Svg("M-25 -84 Q-25 -68 -19 -59"), Palette.White.Fade(.85f), 3);
        canvas.Disc(0, -68, 15, gold.Deep);
        canvas.In(() => GlassArt.Orb(canvas, orb), 0, -68, 13);
    }, x, y, height / 100);
}
