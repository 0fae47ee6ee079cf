using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Orbolo;

/// <summary>
/// Korean particles have two forms, one after a consonant and one after a vowel. Texts write both, as in "{0}을(를)",
/// and here the one is chosen that fits the word before it.
/// </summary>
public static class KoreanJosa
{
    /// <summary>How the word before a particle ends.</summary>
    public enum Final { Unknown = 0, None = 1, Rieul = 2, Other = 3 }

    static readonly (string Mark, string WithFinal, string WithoutFinal, bool RieulAsNone)[] Marks =
    [
        ("을(를)", "을", "를", false),
        ("이(가)", "이", "가", false),
        ("은(는)", "은", "는", false),
        ("(으)로", "으로", "로", true),
    ];

    /// <summary>How the digits are read aloud.</summary>
    const string DigitReadings = "영일이삼사오육칠팔구";

    /// <summary>Passed over on the way to the word.</summary>
    const string ClosingMarks = "'\"\u2019\u201D)]\u300D\u300F";

    const char FirstSyllable = '\uAC00', LastSyllable = '\uD7A3';
    const int FinalsPerSyllable = 28, RieulFinal = 8;

    [return: NotNullIfNotNull(nameof(text))]
    public static string? Apply(string? text)
    {
        if (string.IsNullOrEmpty(text) || !text.Contains('('))
            return text;
        foreach (var (mark, withFinal, withoutFinal, rieulAsNone) in Marks)
            text = Replace(text, mark, withFinal, withoutFinal, rieulAsNone);
        return text;
    }

    public static string Replace(string text, string mark, string withFinal, string withoutFinal, bool rieulAsNone)
    {
        var at = text.IndexOf(mark, StringComparison.Ordinal);
        if (at < 0)
            return text;
        var result = new StringBuilder(text.Length);
        var copied = 0;
        for (; at >= 0; at = text.IndexOf(mark, copied, StringComparison.Ordinal))
        {
            result.Append(text, copied, at - copied).Append(FinalBefore(text, at) switch
            {
                Final.Other => withFinal,
                Final.None => withoutFinal,
                Final.Rieul => rieulAsNone ? withoutFinal : withFinal,
                _ => mark,
            });
            copied = at + mark.Length;
        }
        return result.Append(text, copied, text.Length - copied).ToString();
    }

    public static Final FinalBefore(string text, int index)
    {
        for (var i = index - 1; i >= 0; i--)
        {
            var c = text[i];
            if (char.IsWhiteSpace(c) || ClosingMarks.Contains(c))
                continue;
            if (c != '>')
                return FinalOf(char.IsAsciiDigit(c) ? DigitReadings[c - '0'] : c);
            // A tag has no sound, but a picture stands for a word that nobody knows.
            i = text.LastIndexOf('<', i);
            if (i < 0 || text.AsSpan(i).StartsWith("<sprite", StringComparison.OrdinalIgnoreCase))
                return Final.Unknown;
        }
        return Final.Unknown;
    }

    public static Final FinalOf(char character) =>
        character is < FirstSyllable or > LastSyllable ? Final.Unknown : ((character - FirstSyllable) % FinalsPerSyllable) switch
        {
            0 => Final.None,
            RieulFinal => Final.Rieul,
            _ => Final.Other,
        };
}
