/*
 * Compares the English text tables with the places that use them, in both directions. The source
 * code, the templates and the pages are searched for words that have no entry, and the keys are
 * searched for in source, data and pages to find entries that nothing names. The source is read as
 * plain text, with regular expressions, so a key is seen there only if it is written as a literal.
 * All tests share one table, read once.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Orbolo.Tests;

/// <summary>Looks for words that a player would see without a text for them in <c>content/texts</c>.</summary>
public partial class TextTableTests : GameTest
{
    /// <summary>
    /// All English.json files are merged into one table. ToDictionary throws on a key that occurs
    /// twice, so a key may stand in one file only.
    /// </summary>
    static readonly Dictionary<string, string> texts = Directory.GetFiles(
        Path.Combine(ContentSources.Folder, "texts"), "English.json", SearchOption.AllDirectories)
        .SelectMany(file => JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(file))!)
        .ToDictionary();

    /// <summary>
    /// Captures the string literals that directly follow the opening bracket, each with its quotes:
    /// GetText("Yes", "No") gives two keys. A call whose first argument is not a literal gives
    /// none, and GetText does not count after a dot or as the end of a longer name.
    /// </summary>
    [GeneratedRegex("""(?:LocalizationHelper\.GetString|LocalizedStringFormatter\.Format|\.Write|(?<![.\w])GetText"""
        + """|ToastPopup2?\.Instance[^;"]*\.Show|Common(?:One|Two)ButtonPopup\.Show)"""
        + """\((?<key>"(?:[^"\\]|\\.)*")(?:, (?<key>"(?:[^"\\]|\\.)*"))*""")]
    private static partial Regex Asked();

    /// <summary>
    /// Matches without the closing brace, so that {0} and {0:N0} both count as value 0.
    /// </summary>
    [GeneratedRegex(@"\{\d")]
    private static partial Regex Placeholder();

    [Fact]
    public void Every_text_that_code_asks_for_is_in_the_table()
    {
        // Works line by line, so a key on the line after its call is not seen. Quotes are cut off
        // and escapes resolved before the lookup, and literals without any letter, such as "100%",
        // need no entry.
        var missing = from file in Directory.EnumerateFiles(
            Path.Combine(ContentSources.Folder, "../src/Game"), "*.cs", SearchOption.AllDirectories)
            from line in File.ReadLines(file)
            where !line.AsSpan().TrimStart().StartsWith("//")
            from Match call in Asked().Matches(line)
            from Capture key in call.Groups["key"].Captures
            let text = Regex.Unescape(key.Value[1..^1])
            where text.Any(char.IsLetter) && !texts.ContainsKey(text)
            select $"{Path.GetFileName(file)}: {key.Value}";
        Assert.True(!missing.Any(), string.Join('\n', missing));
    }

    [Fact]
    public void Every_text_on_a_template_is_in_the_table()
    {
        TestPictures.Add();
        var missing = new HashSet<string>();
        foreach (var template in Templates.All)
        {
            var made = template.Create(active: false);
            foreach (var text in made.AllInChildren<LocalizationText>(includeInactive: true))
                if (text.Key != LocalizationText.None && !texts.ContainsKey(text.Key))
                    missing.Add($"{JsonConvert.ToString(text.Key)} ({template.Name})");
            EngineObject.DestroyNow(made);
        }
        // Add them, or make the labels whose words code writes with an empty text.
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Fact]
    public void Every_line_of_a_page_is_in_the_table()
    {
        var lines = Directory.GetFiles(Path.Combine(ContentSources.Folder, "pages"))
            .SelectMany(File.ReadAllLines)
            .Select(static line => line.TrimStart('#', '-', ' '));
        Assert.All(lines.Where(static line => line is not ("" or "Orbolo")), line => Assert.Contains(line, texts.Keys));
    }

    /// <summary>A key that the code puts together is known by its first or last letters.</summary>
    [Fact]
    public void Every_text_is_asked_for()
    {
        const int Piece = 14;
        string[] folders = [.. ((string[])["../src", "data", "pages"]).Select(static name => Path.Combine(ContentSources.Folder, name))];
        var files = folders.SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories));
        // Escaped line breaks and quotes become real ones, as they are in the parsed keys, and
        // case is dropped on both sides.
        var all = string.Concat(files.Select(File.ReadAllText)).Replace("\\n", "\n").Replace("\\\"", "\"").ToLowerInvariant();
        // A key of up to 14 letters must occur whole; of a longer one the first or the last 14
        // letters are enough.
        bool IsNamed(string key) =>
            all.Contains(key[..Math.Min(key.Length, Piece)]) || all.Contains(key[Math.Max(key.Length - Piece, 0)..]);
        Assert.Empty(texts.Keys.Where(key => !key.StartsWith("Ordinal_") && !IsNamed(key.ToLowerInvariant())).ToList());
    }

    /// <summary>
    /// The value may leave out or reorder what its key offers, but not add to it: {1}/{0} fits a
    /// key with {0} and {1}, while {2} does not.
    /// </summary>
    [Fact]
    public void A_text_asks_for_no_value_that_its_key_lacks() =>
        Assert.DoesNotContain(texts, text => text.Key != "Ordinal" && Placeholder().Matches(text.Value)
            .Select(match => match.Value).Except(Placeholder().Matches(text.Key).Select(match => match.Value)).Any());
}
