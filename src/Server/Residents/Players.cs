namespace Orbolo.Server;

/// <summary>A player's team, as lists show it.</summary>
/// <param name="Country">Without one, the team is at home where its first member is.</param>
public sealed record TeamCard(string TeamId, string Name, int BadgeIndex, string? Country = null);

/// <summary>What the server adds to a row of any list. All three maps of the document are sent, empty or not.</summary>
public sealed record PlayerCard(string UserId, Document Document, TeamCard? Team)
{
    const string TeamInfoKey = "teamInfo";

    public int Level => Document.Level();

    /// <summary>A copy of the player's own metadata, with the server's "teamInfo" in place of any that the player sent.</summary>
    public JsonObject MetaData(JsonObject? own = null)
    {
        var data = own?.DeepClone().AsObject() ?? [];
        data.Remove(TeamInfoKey);
        if (Team is not null)
            data[TeamInfoKey] = new JsonObject
            {
                ["teamId"] = Team.TeamId,
                ["teamName"] = Team.Name,
                ["metaData"] = new JsonObject { ["badgeIndex"] = Team.BadgeIndex },
            };
        return data;
    }
}

/// <summary>Accounts and residents alike.</summary>
public sealed class Players(ServerCore server)
{
    /// <param name="teams">From <see cref="Teams.TeamOfEverybody"/>, for a long list.</param>
    public PlayerCard Card(string userId, Dictionary<string, TeamCard>? teams = null)
    {
        var resident = server.Residents.Find(userId);
        var document = resident?.Document() ?? server.Get<Documents>().Find(userId) ?? Document.Empty();
        return new PlayerCard(userId, document, teams is null ? server.Get<Teams>().TeamOf(userId) : teams.GetValueOrDefault(userId));
    }
}
