namespace Orbolo.Engine;

public sealed partial class Label
{
    static readonly TextBody measured = new();

    /// <summary>The width that the text would like, on one line for each of its own.</summary>
    public float PreferredWidth
    {
        get
        {
            Read();
            return SizeOf(body, float.PositiveInfinity).X;
        }
    }

    /// <summary>The height that it needs at its present width.</summary>
    public float PreferredHeight => HeightAt(Rect.Size.X / Unit);

    /// <summary>The height that it needs at a given width, both with margins.</summary>
    public float HeightAt(float width)
    {
        Read();
        return SizeOf(body, width).Y;
    }

    /// <summary>How large another text would be in this label.</summary>
    public Vector2 SizeFor(ReadOnlySpan<char> candidate, float width = float.PositiveInfinity)
    {
        ReadInto(measured, candidate);
        return SizeOf(measured, width);
    }

    Vector2 SizeOf(TextBody text, float width)
    {
        var room = wraps ? width - margin.Along(0) : float.PositiveInfinity;
        text.Break(room, autoSizes ? fontSizeMax : fontSize, letterSpacing, lineSpacing);
        return new Vector2(text.Width + margin.Along(0), text.Height + margin.Along(1));
    }

    // What layouts ask. An infinite room would make each line of text one line of the label.

    [NotCopied] Extent width, height;

    public Extent Width => width;

    public Extent Height => height;

    public void MeasureWidth() => width = new(0, PreferredWidth * Unit);

    public void MeasureHeight() => height = new(0, PreferredHeight * Unit);
}
