using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Orbolo.Content;

/// <summary>
/// Checks the rewards in every table. A reward is any record with "ItemId" and "Count"; a list of them that is called
/// "rewards" is what one chest holds.
/// </summary>
static class RewardTables
{
    /// <summary>Makes nothing. The game knows which items there are, so the step runs again when the game changes.</summary>
    [Found]
    public static Step ToStep(string root)
    {
        string[] tables = [.. Directory.EnumerateFiles(Path.Combine(root, "data"), "*.json", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)];
        return new("reward tables", [.. tables, typeof(RewardInfo).Assembly.Location], _ => Array.ForEach(tables, Check));
    }

    public static void Check(string file)
    {
        if (Read(file) is not { } table)
            return;
        foreach (var part in table.DescendantsAndSelf())
            if (FaultOf(part) is { } fault)
                throw new ContentException(file, ((IJsonLineInfo)part).LineNumber, fault);
    }

    /// <summary>Null for a text that is no JSON: the step that copies the tables says where.</summary>
    static JContainer? Read(string file)
    {
        try
        {
            return JToken.Parse(File.ReadAllText(file)) as JContainer;
        }
        catch (JsonReaderException)
        {
            return null;
        }
    }

    static string? FaultOf(JToken part) => part switch
    {
        JObject reward when IsReward(reward) => FaultOf((string?)reward["ItemId"], reward["Count"]),
        JProperty { Name: "rewards", Value: JArray { Count: > RewardChestBase.MostRewards } list } when list.All(IsReward) =>
            $"a chest holds at most {RewardChestBase.MostRewards} rewards",
        JProperty { Name: "repeatInterval" } interval when !IsPositive(interval.Value) => "\"repeatInterval\" must be at least 1",
        _ => null,
    };

    static string? FaultOf(string? itemId, JToken? count) =>
        !RewardManifest.IsGrantable(itemId) && !CollectionEmblemItem.IsEmblem(itemId) && itemId != MinigameCurrency.AnyMarker
            ? $"\"{itemId}\" is no item that can be granted"
            : IsPositive(count) ? null : $"the count of \"{itemId}\" must be above 0";

    static bool IsReward(JToken part) => part is JObject record && record.ContainsKey("ItemId") && record.ContainsKey("Count");

    static bool IsPositive(JToken? number) => number is { Type: JTokenType.Integer } && (long)number > 0;
}
