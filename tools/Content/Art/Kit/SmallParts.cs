/*
 * Draws the small pictures of the kit, from gauge tracks to round seals, some of fixed size and
 * some stretching sideways. Pictures hands out names, sizes and drawing callbacks one by one, and
 * the callbacks lead to private painters such as Label or Seal. Pill wraps the capsules and
 * derives their width and borders from the height alone. The capsule painters repeat that width,
 * height + 4, in their own shapes, so a change to one side needs the same change on the other.
 */
namespace Orbolo.Content.Art;

/// <summary>Gauges, toggles, pills, badges, dots.</summary>
static class SmallParts
{
    public static IEnumerable<Picture> Pictures()
    {
        // At height 36 Pill makes the picture 40 wide with side borders of 18, which leaves 4 in
        // the middle to stretch.
        yield return Pill("gauge", 36, canvas => Track(canvas, Palette.SandDeep, .28f));
        yield return Pill("gauge_dark", 36, canvas => Track(canvas, Palette.LagoonDark, .5f));
        // The filling is 28 high against the track's 36, so when centred it leaves 4 of the track
        // visible above and below.
        foreach (var tone in Palette.Bright)
            yield return Pill($"gauge_{tone.Name}", 28, canvas => Filling(canvas, tone));

        yield return new Picture("toggle_on", 88, 48, canvas => Toggle(canvas, Palette.Leaf.Base, .32f));
        yield return new Picture("toggle_off", 88, 48, canvas => Toggle(canvas, Palette.Hex(0xA9B5B2), .32f));
        yield return new Picture("toggle_locked", 88, 48, canvas => Toggle(canvas, Palette.Off.Light, .12f));
        yield return new Picture("toggle_knob_on", 48, 48, canvas => Knob(canvas, "check", Palette.Leaf.Deep));
        yield return new Picture("toggle_knob_off", 48, 48, canvas => Knob(canvas, "close", Palette.InkSoft));

        yield return Pill("pill_lagoon", 38, canvas => Label(canvas, 38, Palette.Lagoon, 2.5f));
        yield return Pill("pill_coral", 38, canvas => Label(canvas, 38, Palette.Coral.Deep, 2.5f));
        yield return Pill("pill_grape", 38, canvas => Label(canvas, 38, Palette.Grape.Deep, 2.5f));
        yield return Pill("pill_leaf", 38, canvas => Label(canvas, 38, Palette.Leaf.Deep, 2.5f));
        yield return Pill("pill_honey", 38, canvas => Label(canvas, 38, Palette.Honey.Deep, 2.5f));
        // Goes past Label and so has neither rim nor shadow; 42 is the width Pill gives, 38 + 4.
        yield return Pill("pill_ink", 38, canvas => canvas.Fill(Shape.Round(0, 0, 42, 38, 19), Palette.LagoonDark.Fade(.55f)));

        var alert = Ink.Down(0, 36, Palette.Hex(0xFF6A62), Palette.Hex(0xE92E3F));
        yield return Pill("badge_alert", 36, canvas => Label(canvas, 36, alert, 6));
        foreach (var tone in (Tone[])[Palette.Sky, Palette.Leaf, Palette.Honey, Palette.Grape])
            yield return Pill($"badge_{tone.Name}", 36, canvas => Label(canvas, 36, Ink.Down(0, 36, tone.Light, tone.Base), 6));
        yield return new Picture("dot_alert", 24, 24, canvas =>
        {
            // Radius 11 about 12 spans 1 to 23, the same range as the gradient below.
            var dot = Shape.Circle(12, 12, 11);
            canvas.Shadow(dot, 2, 5, .35f);
            canvas.Outlined(dot, Ink.Down(1, 23, Palette.Hex(0xFF6A62), Palette.Hex(0xE92E3F)), Palette.White, 2);
        });
        yield return new Picture("page_dot", 16, 16, canvas => canvas.Disc(8, 8, 5, Palette.SandDeep));
        yield return new Picture("page_dot_on", 16, 16, canvas => canvas.Disc(8, 8, 7, Palette.Lagoon));
        // Clear paints the whole surface, so without an overhang the white ends exactly at the
        // picture's edge.
        yield return new Picture("white", 8, 8, canvas => canvas.Clear(Palette.White))
        {
            Overhang = 0,
            Density = 1,
            Border = new(2, 2, 2, 2),
        };
        yield return new Picture("disc", 64, 64, canvas => canvas.Disc(32, 32, 32, Palette.White));
        yield return new Picture("seal_chosen", 40, 40, canvas => Seal(canvas, Palette.Leaf.Base, "check"));
        yield return new Picture("seal_locked", 40, 40, canvas => Seal(canvas, Palette.InkSoft, "lock"));
        yield return new Picture("seal_plus", 40, 40, canvas => Seal(canvas, Palette.Leaf.Base, "plus"));
        yield return new Picture("btn_info", 40, 40, canvas => Seal(canvas, Palette.Sky.Base, "info"));
    }

    /// <summary>A lying capsule that stretches sideways.</summary>
    static Picture Pill(string name, float height, Action<SKCanvas> draw) =>
        new(name, height + 4, height, draw) { Border = new(height / 2, height / 2 - 1, height / 2, height / 2 - 1) };

    /// <summary>
    /// The shape is fixed at 40 by 36 and therefore fits only a Pill of height 36.
    /// </summary>
    static void Track(SKCanvas canvas, SKColor color, float depth)
    {
        var track = Shape.Round(0, 0, 40, 36, 18);
        canvas.Fill(track, color);
        canvas.InnerShadow(track, 2, 5, depth);
    }

    static void Filling(SKCanvas canvas, Tone tone)
    {
        canvas.Fill(Shape.Round(0, 0, 32, 28, 14), Ink.Down(-4, 32, tone.Light, tone.Base, tone.Base));
        // The light runs from 13 to 19, across the stretching middle between 14 and 18, so it
        // lengthens with the gauge.
        canvas.Line(13, 7.5f, 19, 7.5f, Palette.White.Fade(.6f), 3);
    }

    static void Toggle(SKCanvas canvas, SKColor color, float depth)
    {
        var track = Shape.Round(0, 0, 88, 48, 24);
        canvas.Fill(track, color);
        canvas.InnerShadow(track, 3, 6, depth);
    }

    static void Knob(SKCanvas canvas, string mark, SKColor color)
    {
        var knob = Shape.Circle(24, 24, 20);
        // Radius 20 in a picture of 48 leaves 4 on every side.
        canvas.Shadow(knob, 3, 6, .35f);
        canvas.Fill(knob, Ink.Down(0, 48, Palette.White, Palette.Hex(0xFFEBD0)));
        canvas.In(() => Marks.Draw(canvas, mark, color), 24, 24, 7.4f);
    }

    static void Label(SKCanvas canvas, float height, Ink fill, float rim)
    {
        var label = Shape.Round(0, 0, height + 4, height, height / 2);
        canvas.Shadow(label, 2, 5, .3f);
        // The fill comes after the line and covers its inner half, so a rim of 6 shows as 3
        // outside the label.
        canvas.Line(label, Palette.White, rim);
        canvas.Fill(label, fill);
    }

    static void Seal(SKCanvas canvas, SKColor color, string mark)
    {
        canvas.Shadow(Shape.Circle(20, 20, 19), 2, 5, .3f);
        canvas.Disc(20, 20, 20, Palette.White);
        // Radius 16 over the white 20 leaves a white ring 4 wide.
        canvas.Disc(20, 20, 16, color);
        canvas.In(() => Marks.Draw(canvas, mark, Palette.White), 20, 20, 9);
    }
}
