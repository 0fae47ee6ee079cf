using System.Text;
using System.Text.RegularExpressions;

namespace Orbolo;

/// <summary>Objects to rude words, addresses of web sites, shouting and heaps of marks in what other players will read.</summary>
public static partial class BadWordFilter
{
    /// <param name="words">Rude only as whole words, so that "Classic" passes.</param>
    /// <param name="parts">Rude inside any word.</param>
    sealed record Table(HashSet<string> words, string[] parts);

    const string Disguises = "013457@$", Letters = "oieastas";

    static Table? table;

    static Table Lists => table ??= Json.Default.Read<Table>(DataFile.Load("BadWords")!)!;

    /// <summary>Reads the lists, so that the first typed letter doesn't have to.</summary>
    public static void Prepare() => _ = Lists;

    public static bool IsContainBadWord(string? text) =>
        !string.IsNullOrEmpty(text)
            && (Address().IsMatch(text) || Noise().IsMatch(text) || Word().Matches(Plain(text)).Any(word => IsRude(word.Value)));

    static bool IsRude(string word) =>
        Lists.words.Contains(word) || word.EndsWith('s') && Lists.words.Contains(word[..^1]) || Lists.parts.Any(word.Contains);

    /// <summary>
    /// In small letters, without accents, and with letters for the digits that stand in for them. A plain number stays one.
    /// </summary>
    static string Plain(string text)
    {
        var bare = Accent().Replace(string.Concat(text.EnumerateRunes()).Normalize(NormalizationForm.FormKD), "").ToLowerInvariant();
        return Disguised().Replace(bare, found => string.Concat(found.Value.Select(sign => Letters[Disguises.IndexOf(sign)])));
    }

    [GeneratedRegex(@"https?://|\bwww\.|\w\.(com|net|org|info|biz|io|gg|xyz|ru|cn)\b", RegexOptions.IgnoreCase)]
    private static partial Regex Address();

    [GeneratedRegex(@"(\p{Lu} ?){17}|[!?.,;:]{7}")]
    private static partial Regex Noise();

    [GeneratedRegex(@"\p{L}+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\p{Mn}")]
    private static partial Regex Accent();

    [GeneratedRegex(@"(?<=\p{L})[013457@$]+(?=\p{L})|[@$]+")]
    private static partial Regex Disguised();
}
