/*
 * Cleans names, shortens texts and adds values to the query of an address. Both methods that
 * extend an address split it with Uri, turn its query into a dictionary, add to that and join it
 * again. Values are neither escaped nor unescaped on the way.
 */
using System.Text.RegularExpressions;

namespace ZelqPlatform.AnalyticsBase;

/// <summary>The rules for names, long texts and addresses that hub and senders share.</summary>
public static partial class AnalyticsUtils
{
    /// <summary>
    /// Matches one character at a time, so each forbidden one becomes its own underscore and the
    /// length stays: "a--b" gives "a__b".
    /// </summary>
    const string NotAlphanumericPattern = "[^A-Za-z0-9_]";

    [GeneratedRegex(NotAlphanumericPattern)]
    private static partial Regex NotAlphanumericOrUnderscoreRegex { get; }

    /// <summary>
    /// An empty text passes, as it holds no forbidden character. Null doesn't.
    /// </summary>
    public static bool IsAlphanumericOrUnderscore(string? str) => str is not null && !NotAlphanumericOrUnderscoreRegex.IsMatch(str);

    public static string? Convert2AlphanumericOrUnderscore(string? str) =>
        str is null ? null : NotAlphanumericOrUnderscoreRegex.Replace(str, "_");

    /// <summary>
    /// The suffix counts towards maxLen: by default 101 characters become 97 and "___", which makes
    /// 100. For texts that are too long, maxLen must be at least the suffix's length, or the range
    /// throws.
    /// </summary>
    public static string TruncateText(string? text, int maxLen = 100, string suffix = "___") =>
        text is null || text.Length <= maxLen ? text ?? "" : text[..(maxLen - suffix.Length)] + suffix;

    public static string AddEventQueries2Uri(string uri, string eventName, params object?[] values)
    {
        var address = new Uri(uri);
        var query = ConvertUriQuery2Dict(address.Query);
        // Throws if the address has an "e" already, whereas an existing "v1" is overwritten below.
        query.Add("e", eventName);
        for (var i = 0; i < values.Length; i++)
            query[$"v{i + 1}"] = values[i]?.ToString() ?? "";
        return address.GetLeftPart(UriPartial.Path) + ConvertDict2UriQuery(query);
    }

    /// <summary>The values go in as they are: escape them first.</summary>
    public static string AddDict2Uri(string uri, Dictionary<string, string> dict)
    {
        var address = new Uri(uri);
        var query = ConvertUriQuery2Dict(address.Query);
        foreach (var (key, value) in dict)
            query[key] = value;
        return address.GetLeftPart(UriPartial.Path) + ConvertDict2UriQuery(query);
    }

    /// <summary>Empty when any part is malformed.</summary>
    internal static Dictionary<string, string> ConvertUriQuery2Dict(string queryStr)
    {
        var query = new Dictionary<string, string>();
        if (queryStr.Length == 0)
            return query;
        // The leading "?" is skipped. A part without "=" or a repeated key discards everything
        // read so far: "?a=1&b" gives no entries at all.
        foreach (var part in queryStr[1..].Split('&'))
            if (part.Split('=') is not [var key, var value, ..] || !query.TryAdd(key, value))
                return [];
        return query;
    }

    internal static string ConvertDict2UriQuery(Dictionary<string, string> dict) =>
        dict.Count == 0 ? "" : "?" + string.Join('&', dict.Select(entry => $"{entry.Key}={entry.Value}"));
}
