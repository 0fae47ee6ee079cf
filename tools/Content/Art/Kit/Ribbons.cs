namespace Orbolo.Content.Art;

/// <summary>
/// The ribbon across a popup's top edge, bent upwards in the middle, with folded tails.
/// Its size is that of the band; the tails hang over by 60. It may be stretched sideways by a third.
/// </summary>
static class Ribbons
{
    const float Width = 400, Height = 92, Bend = 16, Tail = 57;

    public static IEnumerable<Picture> Pictures() => Palette.Bright.Select(Of);

    public static Picture Of(Tone tone) =>
        new($"ribbon_{tone.Name}", Width, Height, canvas => canvas.In(() => Draw(canvas, tone), Width / 2, Height / 2))
        {
            Border = new(60, 45, 60, 45),
            Overhang = 72,
        };

    static void Draw(SKCanvas canvas, Tone tone)
    {
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Scale(side, 1);
            TailEnd(canvas, tone);
            canvas.Restore();
        }
        var lip = Band(0).Moved(0, 6);
        canvas.Shadow(lip, 6, 14, .34f);
        canvas.Fill(lip, tone.Deep);
        canvas.Fill(Band(0), Ink.Down(-Height / 2 - Bend / 2, Height / 2, tone.Light, tone.Base, tone.Base));
        canvas.Line(Band(3), Ink.Down(-Height / 2 - Bend, Height * .1f, Palette.White.Fade(.75f), Palette.White.Fade(0)), 3);
    }

    /// <summary>The right tail and the fold that leads behind the band.</summary>
    static void TailEnd(SKCanvas canvas, Tone tone)
    {
        const float edge = Width / 2, inner = edge - 39, top = -Height / 2 + 30, foot = Height / 2 + 30;
        var tail = Shape.Corners(inner, top, edge + Tail, top + 5, edge + Tail - 28, (top + foot) / 2 + 3, edge + Tail,
            foot + 3, inner, foot - 2).Softened(6);
        canvas.Shadow(tail, 5, 10, .3f);
        canvas.Fill(tail, Ink.Down(-Height / 2, foot, tone.Base, tone.Base.To(tone.Deep, .75f)));
        canvas.Fill(Shape.Corners(inner, Height / 2 + 2, edge - 3, Height / 2 + 4, inner, foot - 2), tone.Line);
    }

    /// <summary>The band, smaller by an inset on every side.</summary>
    static SKPath Band(float inset)
    {
        const float corner = 14, sag = Bend / 2;
        float x = Width / 2 - inset, top = -Height / 2 + sag + inset, foot = Height / 2 + sag - inset;
        return Shape.Svg(FormattableString.Invariant($"""
            M {-x} {top + corner} Q {-x} {top} {-x + corner} {top - 1}
            Q 0 {top - 3 * sag} {x - corner} {top - 1} Q {x} {top} {x} {top + corner}
            L {x} {foot - corner} Q {x} {foot} {x - corner} {foot - 1}
            Q 0 {foot - 3 * sag} {-x + corner} {foot - 1} Q {-x} {foot} {-x} {foot - corner} Z
            """));
    }
}
