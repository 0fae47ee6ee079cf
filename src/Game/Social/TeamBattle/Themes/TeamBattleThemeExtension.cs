/*
 * Turns the server's theme code into a TeamBattleTheme, from an event's metadata or from a chat
 * notice's JSON. Both paths end in FromCode, which takes numbers in several forms through
 * TryToInt, and both fall back to TeamMatch when no known code is found.
 */
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.ZoziDedude.Template;

public enum TeamBattleTheme { TeamMatch = 0, TeamCookoff = 1 }

/// <summary>Reads a theme from the server's code for it. The codes run the other way than the enumeration.</summary>
public static class TeamBattleThemeExtension
{
    const string MetaKey = "eventId", Log = "TeamBattleThemeExtension :: ";
    /// <summary>
    /// Code 0 is TeamCookoff, whose enumeration value is 1, so casting a code to the enumeration
    /// would swap the themes.
    /// </summary>
    const int ThemeCodeCookoff = 0, ThemeCodeTeamMatch = 1, ExtraCacheLimit = 16;

    static readonly Dictionary<string, TeamBattleTheme> extraCache = [];

    public static TeamBattleTheme Parse(Dictionary<string, object?>? metaData)
    {
        if (metaData?.GetValueOrDefault(MetaKey) is { } raw)
            return FromCode(raw);
        ZelqLogger.LogWarning($"{Log}Parse : the key {MetaKey} is missing");
        return TeamBattleTheme.TeamMatch;
    }

    /// <summary>The theme of a notice in the chat.</summary>
    public static TeamBattleTheme ParseExtra(string? extraJson)
    {
        if (string.IsNullOrWhiteSpace(extraJson))
            return TeamBattleTheme.TeamMatch;
        if (extraCache.TryGetValue(extraJson, out var theme))
            return theme;
        // The seventeenth distinct text empties the cache before it is stored, which bounds the
        // memory held.
        if (extraCache.Count >= ExtraCacheLimit)
            extraCache.Clear();
        return extraCache[extraJson] = ReadExtra(extraJson);
    }

    public static bool TryToInt(object? raw, out int value)
    {
        // Longs keep their low 32 bits, so 4294967297 becomes 1; fractions are cut, so 1.9 becomes
        // 1.
        int? number = raw switch
        {
            int whole => whole,
            long wide => unchecked((int)wide),
            double.PositiveInfinity or float.PositiveInfinity => int.MinValue,
            double real => (int)real,
            float real => (int)real,
            string text when int.TryParse(text.Trim(), out var parsed) => parsed,
            _ => null,
        };
        // A failure also writes 0, which is the code of TeamCookoff, so callers must test the
        // result before using the value.
        value = number ?? 0;
        return number is not null;
    }

    static TeamBattleTheme ReadExtra(string extraJson) =>
        (Json.Verbatim.Parse(extraJson) as JObject)?[MetaKey] is JValue code && TryToInt(code.Value, out var number)
            ? FromCode(number)
            : TeamBattleTheme.TeamMatch;

    static TeamBattleTheme FromCode(object raw)
    {
        if (TryToInt(raw, out var code) && code is ThemeCodeCookoff or ThemeCodeTeamMatch)
            return code == ThemeCodeCookoff ? TeamBattleTheme.TeamCookoff : TeamBattleTheme.TeamMatch;
        ZelqLogger.LogWarning($"{Log}unknown theme code '{raw}'");
        return TeamBattleTheme.TeamMatch;
    }
}
