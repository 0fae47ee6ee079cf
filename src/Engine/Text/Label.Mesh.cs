namespace Orbolo.Engine;

public sealed partial class Label
{
    static readonly TextBody ellipsis = new();

    /// <summary>Made when the text is first read: many are never shown.</summary>
    [NotCopied] TextBody body = null!;
    char[] source = [];
    int sourceLength;
    [NotCopied] bool isRead, isPlaced;
    [NotCopied] int fontVersion = -1;
    [NotCopied] Box placedIn;
    [NotCopied] TextQuad[] quads = [];
    [NotCopied] int quadCount, lineCount;
    [NotCopied] float shownSize, placedUnit;
    [NotCopied] Box bounds;

    /// <summary>
    /// Called whenever a text was laid out anew, with the text. Letters that were moved or coloured are back in their places then.
    /// </summary>
    public static event Action<Label>? Rebuilt;

    /// <summary>The font size in use, which an automatic size has chosen.</summary>
    public float ShownFontSize
    {
        get
        {
            Build();
            return shownSize;
        }
    }

    /// <summary>What the lines fill, in the label's own space.</summary>
    public Box TextBounds
    {
        get
        {
            Build();
            return bounds;
        }
    }

    public int LineCount
    {
        get
        {
            Build();
            return lineCount;
        }
    }

    /// <summary>A word is longer than a line, and goes on in the next.</summary>
    public bool CutsWords
    {
        get
        {
            Build();
            return body.CutsWords;
        }
    }

    void SetText(ReadOnlySpan<char> value, string? whole)
    {
        if (value.SequenceEqual(source.AsSpan(0, sourceLength)))
        {
            text = whole ?? text;
            return;
        }
        if (value.Length > source.Length)
            source = new char[TextBody.RoomFor(value.Length)];
        value.CopyTo(source);
        sourceLength = value.Length;
        text = whole;
        MarkChanged();
    }

    void MarkChanged()
    {
        isRead = isPlaced = false;
        if (IsActiveAndEnabled)
            Layout.Mark(Rect);
    }

    /// <summary>Lays the text out now, even if nothing has changed, so that changed letters stand as they were.</summary>
    public void Rebuild()
    {
        isPlaced = false;
        Build();
    }

    /// <summary>Units of the label's space in a layout unit.</summary>
    float Unit => Canvas is null ? 1 / Sprite.LayoutUnitsPerWorldUnit : 1;

    void Read()
    {
        if (isRead && fontVersion == FontAsset.Version)
            return;
        isRead = true;
        isPlaced = false;
        fontVersion = FontAsset.Version;
        body ??= new();
        ReadInto(body, source.AsSpan(0, sourceLength), preprocessor is null ? null : Text);
    }

    /// <param name="whole">The same text, if there is a string of it already.</param>
    void ReadInto(TextBody into, ReadOnlySpan<char> value, string? whole = null)
    {
        if (preprocessor is not null)
            value = preprocessor(whole ?? value.ToString()) ?? "";
        into.Read(value, ShownFont, readsTags, isRightToLeft, sprites);
    }

    void Build()
    {
        Read();
        var rect = Rect.Rect;
        var unit = Unit;
        if (isPlaced && rect == placedIn && unit == placedUnit)
            return;
        isPlaced = true;
        placedIn = rect;
        placedUnit = unit;
        var area = new Box(rect.Min / unit + new Vector2(margin.Left, margin.Bottom),
            rect.Size / unit - new Vector2(margin.Along(0), margin.Along(1)));
        shownSize = ChooseSize(area.Size);
        Break(shownSize, area.Width);
        var keepsPhrases = body.IsJapanese && TryKeepPhrases(area.Size);
        if (evensLines && wraps && align.Horizontal == HorizontalAlign.Centre)
            EvenLines(area.Size, keepsPhrases);
        lineCount = body.LineCount;
        PlaceLines(area, unit);
        Rebuilt?.Invoke(this);
    }

    void Break(float size, float width, bool keepsPhrases = false) =>
        body.Break(wraps ? width : float.PositiveInfinity, size, letterSpacing, lineSpacing, keepsPhrases);

    /// <summary>Breaks the text again, between its phrases only, if that takes no more lines, or one more for which there is room.</summary>
    bool TryKeepPhrases(Vector2 room)
    {
        var lines = body.LineCount;
        if (lines < 2)
            return false;
        Break(shownSize, room.X, keepsPhrases: true);
        var more = body.LineCount - lines;
        if (!body.CutsWords && (more == 0 || more == 1 && body.Height <= room.Y + .01f))
            return true;
        Break(shownSize, room.X);
        return false;
    }

    /// <summary>Breaks the text again, at the least width that takes no more lines.</summary>
    void EvenLines(Vector2 room, bool keepsPhrases)
    {
        var lines = body.LineCount;
        if (lines < 2 || body.CutsWords || body.Height > room.Y + .01f)
            return;
        float narrow = body.Width / 2, wide = body.Width;
        while (wide - narrow > shownSize / 4 + 1)
        {
            var middle = (narrow + wide) / 2;
            Break(shownSize, middle, keepsPhrases);
            if (body.LineCount == lines && !body.CutsWords)
                wide = middle;
            else
                narrow = middle;
        }
        Break(shownSize, wide, keepsPhrases);
    }

    float ChooseSize(Vector2 room)
    {
        if (!autoSizes)
            return fontSize;
        float low = Math.Min(fontSizeMin, fontSizeMax), high = fontSizeMax;
        if (Fits(high, room))
            return high;
        while (high - low > .25f)
        {
            var middle = (low + high) / 2;
            if (Fits(middle, room))
                low = middle;
            else
                high = middle;
        }
        return low;
    }

    bool Fits(float size, Vector2 room)
    {
        Break(size, room.X);
        return !body.CutsWords && body.Width <= room.X + .01f && body.Height <= room.Y + .01f;
    }

    protected internal override void OnEnable() => Layout.Mark(Rect);

    protected internal override void OnDisable() => Layout.Mark(Rect);

    internal static void Reset() => Rebuilt = null;
}
