namespace Orbolo.Server;

/// <summary>A player's team, as lists show it.</summary>
/// <param name="Country">Without one, the team is at home where its first member is.</param>
public sealed record TeamCard(string TeamId, string Name, int BadgeIndex, string? Country = null);

/// <summary>The service that knows who is in which team now. Without one, residents are in their first teams and players in none.</summary>
public interface ITeamDirectory
{
    TeamCard? TeamOf(string userId);

    /// <summary>The same for all who are in a team, by their ids: a long list would otherwise ask for each.</summary>
    Dictionary<string, TeamCard> TeamOfEverybody();
}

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
    public bool Exists(string userId) => server.Residents.Find(userId) is not null || server.Get<Accounts>().Exists(userId);

    /// <param name="teams">From <see cref="TeamOfEverybody"/>, for a long list.</param>
    public PlayerCard Card(string userId, Dictionary<string, TeamCard>? teams = null)
    {
        var resident = server.Residents.Find(userId);
        var document = resident?.Document() ?? server.Get<Documents>().Find(userId) ?? Document.Empty();
        return new PlayerCard(userId, document, teams is null ? TeamOf(userId) : teams.GetValueOrDefault(userId));
    }

    public TeamCard? TeamOf(string userId) =>
        server.Find<ITeamDirectory>() is { } directory ? directory.TeamOf(userId) : FirstTeamOf(server.Residents.Find(userId));

    public Dictionary<string, TeamCard> TeamOfEverybody() => server.Find<ITeamDirectory>() is { } directory
        ? directory.TeamOfEverybody()
        : server.Residents.All.ToDictionary(static resident => resident.UserId, static resident => FirstTeamOf(resident)!);

    static TeamCard? FirstTeamOf(Resident? resident) => resident?.Team is { } team ? new(team.TeamId, team.Name, team.BadgeIndex) : null;
}
