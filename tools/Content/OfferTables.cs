/*
 * Gives the build a step that writes no output and throws a ContentException at the first id that
 * its target table lacks. CheckOffers names the files as the step's sources, and Check runs
 * Require once for each kind of reference. ValuesOf finds the ids by pattern, without parsing the
 * JSON.
 */
using System.Text.RegularExpressions;

namespace Orbolo.Content;

/// <summary>An offer that names something unknown can't be bought, or is paid for and gives nothing.</summary>
static partial class OfferTables
{
    /// <summary>Makes nothing.</summary>
    [Found]
    public static Step CheckOffers(string root)
    {
        var folder = Path.Combine(root, "data", "DynamicMonetizationData");
        var offers = Path.Combine(folder, "Offers.json");
        var rewards = Path.Combine(folder, "OfferRewards.json");
        var catalogue = Path.Combine(root, "data", "TillowScriptable.json");
        return File.Exists(offers)
            ? new("offers", [offers, rewards, catalogue], _ => Check(offers, rewards, catalogue))
            : new("offers", [], static _ => { });
    }

    internal static void Check(string offers, string rewards, string catalogue)
    {
        Require(offers, "ShopId", catalogue, "id");
        Require(offers, "RewardId", rewards, "RewardId");
        Require(rewards, "ItemId", catalogue, "id");
    }

    static void Require(string table, string member, string source, string sourceMember)
    {
        // The source is read whole, so the member counts at whatever depth it stands.
        var known = ValuesOf(File.ReadAllText(source), sourceMember).ToHashSet();
        foreach (var (index, line) in File.ReadLines(table).Index())
            if (ValuesOf(line, member).FirstOrDefault(id => !known.Contains(id)) is { } unknown)
                throw new ContentException(table, index + 1, $"{member} \"{unknown}\" isn't in {Path.GetFileName(source)}");
    }

    static IEnumerable<string> ValuesOf(string json, string member) =>
        TextMember().Matches(json).Where(match => match.Groups["name"].Value == member).Select(static match => match.Groups["value"].Value);

    [GeneratedRegex("""
        "(?<name>\w+)"\s*:\s*"(?<value>[^"]+)"
        """)]
    private static partial Regex TextMember();
}
