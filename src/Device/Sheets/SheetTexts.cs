using System.Globalization;
using System.Text.RegularExpressions;

namespace Orbolo.Device;

/// <summary>What the device's own sheets say, in the player's language.</summary>
public static partial class SheetTexts
{
    /// <summary>The game's texts, once it has loaded them. It answers null for words that it doesn't know, and they stay English.</summary>
    public static Func<string, string?>? Table { get; set; }

    [GeneratedRegex(@"\d[\d,]*")]
    private static partial Regex Number { get; }

    /// <summary>The table knows "Clear level 3." as "Clear level {0}.".</summary>
    internal static string Get(string english)
    {
        if (Table?.Invoke(english) is { } text)
            return text;
        var number = Number.Match(english);
        if (!number.Success || english.Contains('{'))
            return english;
        return Table?.Invoke(Number.Replace(english, "{0}", 1))?.Replace("{0}", number.Value) ?? english;
    }

    internal static string Format(string english, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, Get(english), values);
}
