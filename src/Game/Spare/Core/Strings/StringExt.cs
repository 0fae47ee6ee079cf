/*
 * Turns text into Base64 and back in the caller's encoding, checks whether a text has the form of
 * Base64, and matches text against simple wildcards.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace ZelqPlatform.Core;

public static partial class StringExt
{
    public static string? Base64Encode(this string src, Encoding enc) => Convert.ToBase64String(enc.GetBytes(src));

    public static string? Base64Decode(this string src, Encoding enc) => enc.GetString(Convert.FromBase64String(src));

    /// <summary>
    /// Nothing is decoded here. Blanks at the ends are dropped before the length is checked, so
    /// "QUJD " passes and "QUJ" doesn't.
    /// </summary>
    public static bool IsBase64String(this string s) => s.Trim() is var text && text.Length % 4 == 0 && Base64Text().IsMatch(text);

    /// <summary>In the pattern * stands for any text and ? for one character. Letters match in any case.</summary>
    public static bool Like(this string str, string wildcard) =>
        Regex.IsMatch(str, $"^{Regex.Escape(wildcard).Replace(@"\*", ".*").Replace(@"\?", ".")}$",
            RegexOptions.IgnoreCase | RegexOptions.Singleline);

    [GeneratedRegex(@"^[a-zA-Z0-9\+/]*={0,3}$")]
    private static partial Regex Base64Text();
}
