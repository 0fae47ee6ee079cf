/*
 * Gives the build a step that writes no output and throws a ContentException at the first reward
 * id that the catalogue lacks. CheckRewards gathers the server's tables in a fixed order, and
 * Check compares each, line by line, with the ids that CatalogueId finds.
 */
using System.Text.RegularExpressions;

namespace Orbolo.Content;

/// <summary>The server doesn't know the game's items, so a misspelt reward in its tables would be paid into nothing.</summary>
static partial class ServerTables
{
    /// <summary>Makes nothing.</summary>
    [Found]
    public static Step CheckRewards(string root)
    {
        var folder = Path.Combine(root, "data", "Server");
        var catalogue = Path.Combine(root, "data", "TillowScriptable.json");
        string[] tables = Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)] : [];
        // Without tables the step has no sources, so the catalogue isn't needed either.
        return new("server rewards", tables is [] ? [] : [.. tables, catalogue],
            _ => Array.ForEach(tables, table => Check(table, catalogue)));
    }

    internal static void Check(string table, string catalogue)
    {
        var known = CatalogueId().Matches(File.ReadAllText(catalogue)).Select(match => match.Groups["id"].Value).ToHashSet();
        foreach (var (index, line) in File.ReadLines(table).Index())
        {
            // Captures keeps each repetition of the group: "coin:100|fire:1" gives coin and fire,
            // where Value alone would give only fire.
            var ids = Reward().Matches(line).SelectMany(match => match.Groups["id"].Captures);
            if (ids.FirstOrDefault(id => !known.Contains(id.Value)) is { } unknown)
                throw new ContentException(table, index + 1, $"\"{unknown.Value}\" is no item of the store's catalogue");
        }
    }

    /// <summary>
    /// The quote right before id keeps "itemId" from matching.
    /// </summary>
    [GeneratedRegex("""
        "id"\s*:\s*"(?<id>[^"]+)"
        """)]
    private static partial Regex CatalogueId();

    /// <summary>A text such as "coin:100|fire:1", or a member "itemId".</summary>
    [GeneratedRegex("""
        "(?<id>[A-Za-z]\w*):\d+(\|(?<id>\w+):\d+)*"|"itemId"\s*:\s*"(?<id>[^"]*)"
        """)]
    private static partial Regex Reward();
}
