using System.Globalization;
using System.Text.Json.Nodes;

namespace Orbolo.Journeys;

/// <summary>The coins that the server's tables promise. They are tuned now and then.</summary>
static class Prizes
{
    internal static int OfTeamBattle => Coins(Table("TeamBattles")["teamRewards"]![0]!);

    /// <summary>By goal.</summary>
    internal static int[] OfTeamChest => [.. Table("TeamChests")["goals"]!.AsArray().Select(static goal => Coins(goal!["item"]!))];

    /// <summary>The winner's.</summary>
    /// <param name="contest">Its name in the table.</param>
    internal static int OfContest(string contest) => Coins(Table("Rankings")["contests"]![contest]!["rewards"]![0]!);

    static JsonNode Table(string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(Storage.ContentFolder, "data", "Server", $"{name}.json")))!;

    static int Coins(JsonNode reward) => int.Parse(((string)reward!).Split('|', ':')[1], CultureInfo.InvariantCulture);
}
