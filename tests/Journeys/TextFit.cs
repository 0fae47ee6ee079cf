using System.Text.Json;
using System.Text.RegularExpressions;

namespace Orbolo.Journeys;

/// <summary>
/// Tries the texts on an English screen in all other languages: each label is given each translation for a moment, with the
/// values that it shows, in that language's font.
/// </summary>
sealed partial class TextFit
{
    /// <summary>A translation that has too little room.</summary>
    /// <param name="Percent">How much of it would fit.</param>
    internal sealed record Misfit(string Language, string English, string Translation, int Percent, string Why, string Where)
    {
        public override string ToString() =>
            string.Join('\t', Language, JsonSerializer.Serialize(English), JsonSerializer.Serialize(Translation), Percent, Why, Where);
    }

    sealed record Table(string[] keys, string[] values);

    const float SmallestSize = 18;

    /// <summary>How far letters may reach over their box, as a part of their size.</summary>
    const float Slack = .12f;

    readonly string[] english = Read("English");
    readonly List<(string Name, string Font, string[] Texts)> languages = [];
    readonly Dictionary<string, int> plain = [];
    readonly List<(Regex Pattern, int Row)> formats = [];
    readonly HashSet<(int Row, Vector2 Room, float Size)> tried = [];

    internal TextFit()
    {
        foreach (var (language, font) in CustomLocalizationManager.LanguageInfos.Where(static info => info.Key != SystemLanguage.English))
            languages.Add((ReservedLanguage.GetName(language), $"Localization/{font}", Read(ReservedLanguage.GetName(language))));
        foreach (var (row, text) in english.Index().OrderByDescending(static line => line.Item.Length))
        {
            if (!Placeholder().IsMatch(text))
                plain.TryAdd(text, row);
            else if (Placeholder().Replace(text, "").Any(char.IsLetter))
                formats.Add((PatternOf(text), row));
        }
    }

    /// <summary>A text that was tried in such a room before is passed over.</summary>
    internal List<Misfit> Try(IEnumerable<Label> labels)
    {
        var misfits = new List<Misfit>();
        foreach (var label in labels.Where(static label => label.Canvas != null && label.Get<TextEcho>() == null))
        {
            if (Recognise(label.Text) is var (row, values) && tried.Add((row, label.Rect.Rect.Size, label.FontSize)))
                Try(label, row, values, misfits);
        }
        return misfits;
    }

    /// <summary>What the game says in its language of now for an English text, or for the first that holds these words.</summary>
    internal string Translate(string words)
    {
        var name = ReservedLanguage.GetName(LocalizationHelper.GetLanguage());
        if (languages.Find(language => language.Name == name).Texts is not { } texts)
            return words;
        if (Recognise(words) is var (row, values))
            return Fill(texts, row, values);
        var holder = Array.FindIndex(english, text => text.Contains(words));
        return holder < 0 ? words : Placeholder().Split(texts[holder]).MaxBy(static piece => piece.Length)!;
    }

    /// <summary>Whether it is a sentence that the game's language of now has words of its own for.</summary>
    internal bool IsLeftEnglish(string text)
    {
        var name = ReservedLanguage.GetName(LocalizationHelper.GetLanguage());
        return text.Contains(' ') && languages.Find(language => language.Name == name).Texts is { } texts
            && Recognise(text) is var (row, _) && texts[row] != english[row]
            // One word of a longer sentence may be the same in both languages.
            && Placeholder().Replace(english[row], "").Length * 2 >= text.Length;
    }

    string Fill(string[] texts, int row, Match? values) =>
        Placeholder().Replace(texts[row], place => InLanguage(values!.Groups["v" + place.Groups[1].Value].Value, texts));

    void Try(Label label, int row, Match? values, List<Misfit> misfits)
    {
        var text = label.Text;
        var font = label.Font;
        var smallest = Math.Min(SmallestSize, label.ShownFontSize - 1);
        foreach (var (name, fontName, texts) in languages.Where(language => language.Texts[row] != english[row]))
        {
            var filled = Fill(texts, row, values);
            label.Font = Assets.Load<FontAsset>(fontName);
            if (Fault(label, filled, smallest) is not { } why)
                continue;
            var percent = 95;
            var bare = Tag().Replace(filled, "");
            while (percent > 10 && Fault(label, bare[..(bare.Length * percent / 100)], smallest) is not null)
                percent -= 5;
            misfits.Add(new(name, english[row], texts[row], percent, why, PlaceOf(label)));
        }
        label.Font = font;
        Show(label, text);
    }

    /// <summary>A value may be a text itself, such as the name of an event.</summary>
    string InLanguage(string value, string[] texts) => plain.TryGetValue(value, out var row) ? texts[row] : value;

    (int Row, Match? Values)? Recognise(string text)
    {
        if (plain.TryGetValue(text, out var found))
            return (found, null);
        if (!text.Any(char.IsLetter))
            return null;
        foreach (var (pattern, row) in formats)
        {
            if (pattern.Match(text) is { Success: true } values)
                return (row, values);
        }
        return null;
    }

    /// <summary>Why a text has too little room on a label; null when it fits.</summary>
    internal static string? Fault(Label label, string text, float smallest = SmallestSize)
    {
        Show(label, text);
        var box = label.Rect.Rect;
        var letters = label.TextBounds;
        var size = label.ShownFontSize;
        if (Enumerable.Range(0, label.LetterCount).Any(i => label.LetterAt(i).Index < 0))
            return "it is cut off";
        if (label.CutsWords)
            return "a word is too long for a line";
        // The lines of letters are higher than what is seen of them.
        if (letters.Width > box.Width + size * Slack || letters.Height > box.Height + size * .7f)
            return "it leaves its room";
        return size < smallest - .25f ? "it gets too small" : null;
    }

    static void Show(Label label, string text)
    {
        label.Text = text;
        label.transform.Parent.Live()?.Get<IconTextAligner>().Live()?.Apply();
        Canvas.UpdateAll();
    }

    static string PlaceOf(Label label) => string.Join('/', label.transform.GetFullPath()!.Split('/').Where(static name => name is not
        ("" or "Popup Parent" or "Canvas" or "PopupCommon" or "Panel" or "Body" or "Screen" or "Text")).TakeLast(4));

    /// <summary>What a short format such as "{0}h" takes has to be a number, or every word would be one of its texts.</summary>
    static Regex PatternOf(string format)
    {
        var value = Placeholder().Replace(format, "").Length < 8 ? @"[\d,.]+" : ".+?";
        var pieces = Placeholder().Split(format).Select((piece, i) => i % 2 == 0 ? Regex.Escape(piece) : $"(?<v{piece}>{value})");
        return new($"^{string.Concat(pieces)}$");
    }

    static string[] Read(string language)
    {
        var file = Path.Combine(ContentFolder.Find()!, "texts", "Localization", language, $"Orbolo_Localization_{language}.json");
        return JsonSerializer.Deserialize<Table>(File.ReadAllText(file))!.values;
    }

    [GeneratedRegex(@"\{(\d+)[^{}]*\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Tag();
}
