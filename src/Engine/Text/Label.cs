namespace Orbolo.Engine;

/// <summary>
/// A text. On a canvas its measures are layout units; in the world they are the same units, 64 of which make one world unit.
/// <para>Tags: <c>color size b u material sprite link noparse br</c>. What is no known tag is shown as it stands.</para>
/// </summary>
public sealed partial class Label : CanvasGraphic, ILayoutElement
{
    string? text = "";
    FontAsset? font;
    float fontSize = 26, fontSizeMin = 18, fontSizeMax = 72, lineSpacing, letterSpacing;
    bool autoSizes, wraps = true, evensLines, isRightToLeft, readsTags = true;
    TextAlign align = TextAlign.Centre;
    TextOverflow overflow;
    Padding margin;
    TextGradient? gradient;
    Func<string, string>? preprocessor;
    IReadOnlyList<Sprite>? sprites;

    public string Text
    {
        get => text ??= new string(source, 0, sourceLength);
        set => SetText(value, value ?? "");
    }

    /// <summary>Sets a text without making a string of it, for counters that change every frame.</summary>
    public void SetText(ReadOnlySpan<char> value) => SetText(value, null);

    /// <summary>Null for the font that all texts have.</summary>
    public FontAsset? Font { get => font; set => Set(ref font, value); }

    /// <summary>The font in use.</summary>
    public FontAsset ShownFont => font ?? FontAsset.Default;

    public float FontSize { get => fontSize; set => Set(ref fontSize, value); }

    /// <summary>Takes the largest size between <see cref="FontSizeMin"/> and <see cref="FontSizeMax"/> at which the text fits.</summary>
    public bool AutoSizes { get => autoSizes; set => Set(ref autoSizes, value); }

    public float FontSizeMin { get => fontSizeMin; set => Set(ref fontSizeMin, value); }

    public float FontSizeMax { get => fontSizeMax; set => Set(ref fontSizeMax, value); }

    public TextAlign Align { get => align; set => Set(ref align, value); }

    public TextOverflow Overflow { get => overflow; set => Set(ref overflow, value); }

    /// <summary>Breaks lines that are too long.</summary>
    public bool Wraps { get => wraps; set => Set(ref wraps, value); }

    /// <summary>Breaks a centred text so that its lines are about equally long, and no word is left alone on the last.</summary>
    public bool EvensLines { get => evensLines; set => Set(ref evensLines, value); }

    public Padding Margin { get => margin; set => Set(ref margin, value); }

    /// <summary>Added to the distance of lines, as a part of the font size.</summary>
    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }

    /// <summary>Added after each letter, as a part of the font size.</summary>
    public float LetterSpacing { get => letterSpacing; set => Set(ref letterSpacing, value); }

    /// <summary>The direction of the whole text. Words of the other direction inside it are put right in any case.</summary>
    public bool IsRightToLeft { get => isRightToLeft; set => Set(ref isRightToLeft, value); }

    public bool ReadsTags { get => readsTags; set => Set(ref readsTags, value); }

    public TextGradient? Gradient { get => gradient; set => Set(ref gradient, value); }

    /// <summary>Changes the text on its way to the screen; <see cref="Text"/> stays as it was set.</summary>
    public Func<string, string>? Preprocessor { get => preprocessor; set => Set(ref preprocessor, value); }

    /// <summary>The pictures that <c>&lt;sprite=N&gt;</c> shows.</summary>
    public IReadOnlyList<Sprite>? Sprites { get => sprites; set => Set(ref sprites, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }
}
