using System.Globalization;

namespace ZelqPlatform;

/// <summary>The team of a player in a list, from the map "teamInfo" that the services add to his metadata.</summary>
public abstract class EntryTeam
{
    const string Key = "teamInfo";

    public readonly string teamId, teamName;
    public readonly Dictionary<string, object?>? metaData;

    readonly Dictionary<string, object?>? coreData;

    /// <param name="client">Opens the log line.</param>
    protected EntryTeam(string client, Dictionary<string, object?>? dict)
    {
        if (dict is null)
            Assertion.Check(false, $"{client} :: TeamInfo :: constructor :: dict is null");
        coreData = dict;
        teamId = GetObjectFromCoreData("teamId")?.ToString() ?? "";
        teamName = GetObjectFromCoreData("teamName")?.ToString() ?? "";
        metaData = GetObjectFromCoreData("metaData") as Dictionary<string, object?>;
    }

    /// <summary>-1 when the team has none.</summary>
    public int teamBadge
    {
        get
        {
            if (metaData is null)
                return -1;
            if (metaData.TryGetValue("badgeIndex", out var index))
                return Convert.ToInt32(index, CultureInfo.InvariantCulture);
            ZelqLogger.Log("TeamInfo :: badgeIndex not found");
            return -1;
        }
    }

    /// <summary>The map that a team is made from, if this metadata has one.</summary>
    public static Dictionary<string, object?>? FactsIn(Dictionary<string, object?>? playerMetaData) =>
        playerMetaData?.GetValueOrDefault(Key) as Dictionary<string, object?>;

    object? GetObjectFromCoreData(string key) => coreData?.GetValueOrDefault(key);
}
