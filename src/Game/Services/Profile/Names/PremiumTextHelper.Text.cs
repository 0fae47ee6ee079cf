using System.Globalization;

namespace Orbolo;

// What becomes of the name on its way to the screen: shortened, followed by the icon, and cut so that the icon stays in sight.
public partial class PremiumTextHelper : ILayoutElement
{
    public const int ShortNameLength = 6;
    const string IconTag = "<sprite=0>";
    const string EllipsisChar = "…";
    const string EllipsisFallback = "...";
    const string PlainStart = "<noparse>", PlainEnd = "</noparse>";

    internal bool shortenName;

    /// <summary>So many names are remembered as they were shown.</summary>
    const int MostShownNames = 1000;

    static readonly Dictionary<string, ShownName> shownNames = [];

    Label? preprocessedTarget;
    [NotCopied] Func<string, string>? preprocess;
    Func<string, string>? previousPreprocessor;
    bool previousRichText;
    bool appendIcon;

    /// <summary>The label reads tags only for the icon's sake; those in the name are to be shown.</summary>
    bool wrapName;

    /// <summary>Of the whole name with its icon; -1 when it wasn't measured.</summary>
    float fullPreferredWidth = -1;

    /// <summary>The label hands what it is asked to measure to its preprocessor too.</summary>
    [NotCopied] bool isMeasuring;

    public Extent Width => new(Preferred: IsFittingHere ? fullPreferredWidth : -1);
    public Extent Height => new(Preferred: -1);

    bool IsFitting => preprocessedTarget != null && preprocessedTarget.Overflow is TextOverflow.Ellipsis or TextOverflow.Truncate;
    bool IsFittingHere => appendIcon && IsFitting && preprocessedTarget!.gameObject == gameObject;

    public void MeasureWidth()
    {
        // Reading it lets the label read its text again, if that has changed.
        if (IsFittingHere)
            _ = preprocessedTarget!.PreferredWidth;
    }

    public void SetShortenName(bool isOn)
    {
        if (shortenName == isOn)
            return;
        shortenName = isOn;
        if (appliedTarget == null)
            return;
        DetachPreprocessor();
        AttachPreprocessor(appliedTarget, HasIcon);
    }

    public string PreprocessText(string text)
    {
        if (isMeasuring)
            return text;
        fullPreferredWidth = -1;
        if (string.IsNullOrEmpty(text))
            return text;

        var place = PlaceOf(preprocessedTarget!);
        if (shownNames.TryGetValue(text, out var known) && known.Place == place)
        {
            fullPreferredWidth = known.FullWidth;
            return known.Text;
        }
        var name = shortenName && !text.Contains('<') ? Shorten(text) : text;
        var shown = appendIcon ? WithIcon(IsFitting ? FitBeforeIcon(name) : name) : name;
        if (shownNames.Count >= MostShownNames)
            shownNames.Clear();
        shownNames[text] = new(shown, fullPreferredWidth, place);
        return shown;
    }

    /// <summary>A name as it reached the screen. The rows of a list show the same ones again and again.</summary>
    sealed record ShownName(string Text, float FullWidth, NamePlace Place);

    /// <summary>All that a shown name depends on besides itself.</summary>
    readonly record struct NamePlace(
        bool IsShortened, bool HasIcon, bool IsWrapped, bool IsFitting, float Room,
        FontAsset Font, int FontVersion, float Size, float SmallestSize, float LargestSize, bool AutoSizes, float LetterSpacing);

    NamePlace PlaceOf(Label label) => new(
        shortenName, appendIcon, wrapName, IsFitting, label.Rect.Size.X - label.Margin.Along(0),
        label.ShownFont, FontAsset.Version, label.FontSize, label.FontSizeMin, label.FontSizeMax, label.AutoSizes, label.LetterSpacing);

    /// <summary>Another width takes another cut.</summary>
    protected override void OnResized()
    {
        if (!IsFittingHere)
            return;
        preprocessedTarget!.Preprocessor = null;
        preprocessedTarget.Preprocessor = preprocess ??= PreprocessText;
    }

    void AttachPreprocessor(Label target, bool withIcon)
    {
        if (!shortenName && !withIcon)
            return;
        preprocessedTarget = target;
        previousPreprocessor = target.Preprocessor;
        previousRichText = target.ReadsTags;
        appendIcon = withIcon;
        wrapName = withIcon && !previousRichText;
        target.ReadsTags |= wrapName;
        target.Preprocessor = preprocess ??= PreprocessText;
    }

    void DetachPreprocessor()
    {
        if (preprocessedTarget == null)
            return;
        preprocessedTarget.Preprocessor = previousPreprocessor;
        preprocessedTarget.ReadsTags = previousRichText;
        preprocessedTarget = null;
        previousPreprocessor = null;
        appendIcon = wrapName = false;
        fullPreferredWidth = -1;
    }

    static string Shorten(string name)
    {
        if (name.Length <= ShortNameLength)
            return name;
        var kept = char.IsHighSurrogate(name[ShortNameLength - 1]) ? ShortNameLength - 1 : ShortNameLength;
        return name[..kept] + EllipsisChar;
    }

    string WithIcon(string name)
    {
        if (!wrapName)
            return name + IconTag;
        // Taking one out can put another together.
        while (name.Contains(PlainEnd, StringComparison.OrdinalIgnoreCase))
            name = name.Replace(PlainEnd, "", StringComparison.OrdinalIgnoreCase);
        return PlainStart + name + PlainEnd + IconTag;
    }

    [FailureValue(Member = nameof(name))]
    string FitBeforeIcon(string name)
    {
        var label = preprocessedTarget!;
        fullPreferredWidth = Measure(name);
        var room = label.Rect.Size.X - label.Margin.Along(0);
        var scale = label.AutoSizes && label.FontSizeMax > 0 ? label.FontSizeMin / label.FontSizeMax : 1;
        if (room <= 0 || !wrapName && name.Contains('<') || room >= scale * fullPreferredWidth)
            return name;

        var ellipsis = label.ShownFont.HasGlyph(EllipsisChar[0]) ? EllipsisChar : EllipsisFallback;
        var starts = StringInfo.ParseCombiningCharacters(name);
        var low = 0;
        var high = starts.Length;
        while (low < high - 1)
        {
            var middle = (low + high) / 2;
            if (room >= scale * Measure(Cut(middle)))
                low = middle;
            else
                high = middle;
        }
        return Cut(low);

        string Cut(int letters) => name[..starts[letters]].TrimEnd() + ellipsis;
    }

    float Measure(string name)
    {
        isMeasuring = true;
        var width = preprocessedTarget!.SizeFor(WithIcon(name)).X;
        isMeasuring = false;
        return width;
    }
}
