/*
 * Draws butterflies as separate wings and bodies for the game to animate, and whole ones for
 * icons. Plain gives the normal set with its clear bubble; Marked gives the replacements and
 * symbols for colour-blind players. All of them share the same two wing shapes and DrawBody, in
 * units where the body's axis is x = 0.
 */
namespace Orbolo.Content.Art;

/// <summary>
/// The butterflies that wait in clear bubbles to be freed. "bb_butterfly_red" is the right pair of wings with its pivot on the body's axis:
/// mirror it for the left, and squeeze it sideways to make it flap.
/// </summary>
static class Butterflies
{
    /// <summary>Green and purple are hard to tell apart from red and blue; players who ask for help see these instead.</summary>
    static readonly Glass
        PaleGreen = Palette.Green with { Light = Palette.Hex(0xF2FFD8), Base = Palette.Hex(0xBFEA8C), Deep = Palette.Hex(0x2F6A3A) },
        DarkPurple = Palette.Purple with { Light = Palette.Hex(0x8C5AC8), Base = Palette.Hex(0x4A1C80), Deep = Palette.Hex(0x220844) };

    public static IEnumerable<Picture> Plain()
    {
        foreach (var glass in Palette.Glasses)
        {
            yield return Wings($"bb_butterfly_{glass.Name}", glass);
            yield return Body($"bb_butterfly_body_{glass.Name}", glass);
        }
        yield return Bubble.Part("clear_bubble", 1, 1, ClearBubble);
        yield return Bubble.Part("clear_bubble_shine", 1, 1, canvas => canvas.Glint(0, 0, .8f, .1f, 200, 34));
    }

    /// <summary>
    /// Only green and purple get other colours here, but each glass gets a symbol. A part's unit is
    /// 32 whatever its size, so at .36 a symbol of radius 1 spans about 23 of the picture's 32.
    /// </summary>
    public static IEnumerable<Picture> Marked()
    {
        yield return Wings("bb_butterfly_green_blind", PaleGreen);
        yield return Wings("bb_butterfly_purple_blind", DarkPurple);
        yield return Body("bb_butterfly_body_green_blind", PaleGreen);
        yield return Body("bb_butterfly_body_purple_blind", DarkPurple);
        foreach (var glass in Palette.Glasses)
            yield return Bubble.Part($"bbl_symbol_{glass.Name}_blind", .5f, .5f,
                canvas => canvas.In(() => Symbols.Draw(canvas, glass), scale: .36f));
    }

    /// <summary>
    /// The axis lies on the picture's left edge, where the pivot is. The scale of 25 must equal
    /// that of Body, or wings and body no longer fit together.
    /// </summary>
    static Picture Wings(string name, Glass glass) =>
        new(name, 32, 64, canvas => canvas.In(() => RightWings(canvas, glass), 0, 32, 25)) { Pivot = new(0, .5f) };

    static Picture Body(string name, Glass glass) => new(name, 24, 64, canvas => canvas.In(() => DrawBody(canvas, glass), 12, 32, 25));

    static readonly SKPath
        Upper = Shape.Svg("M .04 .08 C .06 -.5 .46 -1.06 .92 -.9 C 1.22 -.74 1.02 .12 .04 .08 Z"),
        Lower = Shape.Svg("M .04 .02 C .5 -.02 .92 .18 .8 .56 C .7 .92 .3 .96 .1 .48 Z");

    static void RightWings(SKCanvas canvas, Glass glass)
    {
        // The line goes under the fills, which cover its inner half and leave a dark rim of .1.
        // The upper wing then overlaps the lower.
        canvas.Line(Upper.And(Lower), glass.Deep, .2f);
        canvas.Fill(Lower, Ink.Down(0, .9f, glass.Base, glass.Deep));
        canvas.Fill(Upper, Ink.Down(-1, .1f, glass.Light, glass.Base));
        canvas.Disc(.72f, -.56f, .13f, Palette.White.Fade(.92f));
        canvas.Disc(.5f, .5f, .1f, Palette.White.Fade(.92f));
    }

    /// <summary>
    /// The feelers start at -.42, inside the body that begins at -.52, so the body painted after
    /// them hides their roots.
    /// </summary>
    static void DrawBody(SKCanvas canvas, Glass glass)
    {
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Line(Shape.Svg("M 0 -.42 Q .06 -.74 .24 -.86").Scaled(side, 1), Palette.Ink, .08f);
            canvas.Disc(side * .25f, -.88f, .07f, Palette.Ink);
        }
        canvas.Fill(Shape.Round(-.12f, -.52f, .24f, 1.14f, .12f), Palette.Ink);
        foreach (float y in (float[])[-.12f, .12f, .34f])
            canvas.Line(-.05f, y, .05f, y, glass.Light, .07f);
    }

    /// <summary>The whole butterfly, for icons.</summary>
    public static void Whole(SKCanvas canvas, Glass glass)
    {
        // Restore undoes the mirroring before the next side. Without it the second scale, by 1,
        // would leave the canvas mirrored and the left wings would be drawn twice. The body comes
        // last and covers the seam.
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            RightWings(canvas, glass);
            canvas.Restore();
        }
        DrawBody(canvas, glass);
    }

    public static void ClearBubble(SKCanvas canvas)
    {
        canvas.Disc(0, 0, .97f, Ink.Out(0, 0, 1, (0, Palette.White.Fade(.9f)), (.55f, Palette.White.Fade(.85f)),
            (.82f, Palette.Hex(0xE2F8FA).Fade(.92f)), (1, Palette.Hex(0x9ADDE8))));
        // The first and last colours are the same, so the sweep closes without a visible edge.
        canvas.In(() =>
            canvas.Ring(0, 0, .87f,
                Ink.Around(0, 0, Palette.Hex(0xFFC6E4).Fade(.9f), Palette.Hex(0xFFF2B8).Fade(.9f), Palette.Hex(0xC4F6C8).Fade(.9f),
                    Palette.Hex(0xB4E6FF).Fade(.9f), Palette.Hex(0xE0C8FF).Fade(.9f), Palette.Hex(0xFFC6E4).Fade(.9f)), .1f), turn: 30);
        // Covers .9175 to .9725 and so hides the edge of the disc at .97.
        canvas.Ring(0, 0, .945f, Palette.Hex(0x4FA9BE), .055f);
    }
}
