/*
 * Tests single wordings and yields a fault for each broken rule instead of stopping at the first.
 * Faults is the way in: a key unknown to English gives just that fault, other lines go through
 * OfWording, and those of other languages than English through OfTranslation too. The results are
 * lazy, so nothing is tested until the caller goes through them.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Orbolo.Content;

/// <summary>What must hold for every wording of one language.</summary>
sealed partial class TextChecks(string language, Func<int, bool> hasGlyph)
{
    /// <summary>
    /// Counted in letters by char.IsLetter, which leaves out the vowel signs and tone marks set
    /// above or below: 24 pass, 25 don't.
    /// </summary>
    const int LongestThaiRun = 24;

    static readonly string[] pairedTags = ["color", "size", "b", "u", "material", "link", "style", "noparse"];
    static readonly string[] singleTags = ["br", "sprite", "line-height"];

    /// <summary>Words of the code that no player reads; see the glossary.</summary>
    static readonly string[] inventedWords =
        ["Rizuzi", "Diruve", "Duvo Zore", "Vu zur Iraz", "Rerezova", "Vovuzu", "Rode Voda", "Zovaro", "Radur", "DozirAzazev", "Vedurad"];

    /// <summary>
    /// Matches {0} and {1:N0}, but not {name}.
    /// </summary>
    [GeneratedRegex(@"\{\d+[^{}]*\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// The name "#" stands for the short form of a colour, such as &lt;#FF0000&gt;. A "&lt;" before
    /// a digit or a space starts no tag.
    /// </summary>
    [GeneratedRegex(@"<(?<closes>/)?(?<name>[a-z-]+|#)[^<>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"[\u0E01-\u0E4E]+")]
    private static partial Regex ThaiRun();

    [GeneratedRegex(@"[A-Za-z]{2,}")]
    private static partial Regex Word();

    public IEnumerable<ContentException> Faults(TextLine line, TextLine? english) =>
        english == null ? [line.Fault($"English has no key \"{line.Key}\"")]
        : OfWording(line.Text).Concat(language == Texts.English ? [] : OfTranslation(line, english.Text)).Select(line.Fault);

    IEnumerable<string> OfWording(string text)
    {
        if (text.Length == 0)
            yield return "this text is empty";
        // Only a text with a placeholder has to parse: "{0} of {1" is refused, while a brace in a
        // text without any placeholder is not looked at.
        if (Placeholder().IsMatch(text) && !Formats(text))
            yield return "a brace has no partner";
        foreach (var tag in Tag().Matches(text).Where(tag => !pairedTags.Contains(NameOf(tag)) && !singleTags.Contains(NameOf(tag))))
            yield return $"the engine doesn't draw the tag {tag.Value}";
        // Each opening tag adds 1 and each closing one takes 1 away, so "<b>x</b>" gives 0 and
        // "<b>x" gives 1. Only the sum counts, not the order.
        foreach (var name in pairedTags)
            if (Tag().Matches(text).Where(tag => NameOf(tag) == name).Sum(tag => tag.Groups["closes"].Success ? -1 : 1) != 0)
                yield return $"a tag <{name}> has no partner";
        // The word may not follow a Latin letter but may go on, so endings are caught too. It goes
        // into the pattern unescaped and must hold no signs special to Regex.
        foreach (var word in inventedWords.Where(word => Regex.IsMatch(text, $@"(?<![A-Za-z]){word}", RegexOptions.IgnoreCase)))
            yield return $"players don't read \"{word}\"; content/texts/glossary.md has its name";
        foreach (var sign in text.EnumerateRunes().Distinct().Where(sign => !NeedsNoGlyph(sign) && !hasGlyph(sign.Value)))
            yield return $"the fonts of {language} have no \"{sign}\" (U+{sign.Value:X4})";
        if (ThaiRun().Matches(text).Any(run => run.Value.Count(char.IsLetter) > LongestThaiRun))
            yield return "a line can't break here: put U+200B between the words";
    }

    static IEnumerable<string> OfTranslation(TextLine line, string english)
    {
        // Order and repeats are free here, but the format isn't: {0} and {0:N0} differ. For the
        // tags below, the number of each must match as well.
        if (!Sorted(Placeholder(), line.Text).Distinct().SequenceEqual(Sorted(Placeholder(), english).Distinct()))
            yield return $"it needs the placeholders of \"{english}\"";
        if (!Sorted(Tag(), line.Text).SequenceEqual(Sorted(Tag(), english)))
            yield return $"it needs the tags of \"{english}\"";
        // Takes three words of two letters or more, not counting tags: "Tap to play" is a fault,
        // "Play again" isn't. IsMeant comes last because it reads the file again.
        if (line.Text == english && Word().Count(Tag().Replace(english, "")) > 2 && !line.IsMeant)
            yield return $"this sentence is still English; if that is meant, end its line with {TextLine.MeantMark}";
    }

    static IEnumerable<string> Sorted(Regex pattern, string text) =>
        pattern.Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal);

    /// <summary>
    /// Lets &lt;#FF0000&gt; pair with &lt;/color&gt;.
    /// </summary>
    static string NameOf(Match tag) => tag.Groups["name"].Value is "#" ? "color" : tag.Groups["name"].Value;

    static bool NeedsNoGlyph(Rune sign) =>
        Rune.IsControl(sign) || Rune.IsWhiteSpace(sign) || sign.Value is (>= 0x200B and <= 0x200F) or 0x2060 or 0xFE0F
        || TextTags.IsEmoji(sign.Value);

    static bool Formats(string text)
    {
        try
        {
            // Parse doesn't return null, so the answer is true unless it throws.
            return CompositeFormat.Parse(text) != null;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
