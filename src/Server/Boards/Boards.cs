/*
 * Ranks players by their scores, and teams by what their members' scores add up to. Uploads go to
 * board_players and a team's free data to board_teams; team scores aren't stored but summed anew
 * in ListTeams. Everybody joins residents and uploaded rows for both lists, without the players
 * who are locked out, and NotYetListed adds accounts without a row for the teams alone. The order
 * in which Everybody yields players decides ties, so it must survive up to the sort.
 */
namespace Orbolo.Server;

/// <summary>The leaderboards: players by level and league medals, teams by the sum of their members'. Residents stand among both.</summary>
public sealed class Boards(ServerCore server) : Service(server)
{
    /// <summary>A player has a rank only inside a list, so there should be fewer residents than this.</summary>
    public const int ListLength = 1000;

    internal const int CountryLength = 8;

    sealed record ListQuery(string? Country = null);
    sealed record PlayerChange(string UserId, string Name, int Score1, int Score2, string? Country = null, JsonObject? MetaData = null);
    sealed record MetaDataChange(string?[] UserIds, JsonObject? MetaData = null);
    sealed record TeamChange(string TeamId, JsonObject? MetaData = null);

    /// <summary>
    /// The common form of residents, uploaded rows and accounts without a row. Data is null where
    /// nothing was uploaded.
    /// </summary>
    sealed record Player(string UserId, string Name, int Score1, int Score2, string Country, JsonObject? Data);

    public override string Prefix => "/boards";

    public override IEnumerable<Route> Routes =>
    [
        Post("/players/list", ListPlayers),
        Post("/players/update", UpdatePlayer),
        Post("/players/updateMetaData", UpdateMetaData),
        Post("/players/friends", static _ => Reply.Success(new { friends = Array.Empty<object>() })),
        Post("/teams/list", ListTeams),
        Post("/teams/update", UpdateTeam),
    ];

    /// <summary>
    /// A turn is handed out when a player's scores change, and orders those whose scores are equal.
    /// A player's data may be NULL, which the upsert takes as nothing sent; a team's may not, so
    /// UpdateTeam writes an empty object instead.
    /// </summary>
    public override string[] Migrations =>
    [
        """
        CREATE TABLE board_players (
            user TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, name TEXT NOT NULL, score1 INTEGER NOT NULL,
            score2 INTEGER NOT NULL, country TEXT NOT NULL, data TEXT, turn INTEGER NOT NULL);
        CREATE TABLE board_teams (team TEXT PRIMARY KEY, data TEXT NOT NULL);
        """,
    ];

    Teams Teams => Server.Get<Teams>();

    /// <summary>No country is an empty text.</summary>
    internal static string CountryOf(string? country) =>
        string.IsNullOrEmpty(country) ? "" : Limits.Text(country, CountryLength, "country");

    Reply ListPlayers(Call call)
    {
        var country = CountryOf(call.Body<ListQuery>().Country);
        // Both sorts are stable, so players with equal scores keep the order of Everybody:
        // residents first, then by turn.
        List<Player> ranked = [.. Everybody().OrderByDescending(player => player.Score1).ThenByDescending(player => player.Score2)];
        var teams = Teams.TeamOfEverybody();
        return Reply.Success(new
        {
            global = ranked.Take(ListLength).Select(player => Show(player, teams)),
            local = ranked.Where(player => player.Country == country).Take(ListLength).Select(player => Show(player, teams)),
        });
    }

    Reply UpdatePlayer(Call call)
    {
        var change = call.Body<PlayerChange>();
        // The id in the body is only checked. The row is written under the caller's own id.
        call.MustBe(change.UserId);
        Refusal.Unless(change is { Score1: >= 0, Score2: >= 0 }, "invalid score");
        var name = Limits.Text(change.Name, Limits.Name, "name");
        // Higher than the turns given so far, so a player who reaches a score stands behind those
        // who hold it already. Say two players have 50 and 3, with turns 4 and 7: if the second
        // sends 50 and 3 again he keeps 7, and if he sends 51 he gets 8. Metadata that is left out
        // keeps what is stored, through coalesce.
        var turn = Db.Number($"SELECT max(turn) FROM board_players") + 1;

        // A new name keeps a player's place among those with his scores.
        Db.Run($"""
            INSERT INTO board_players
            VALUES ({call.UserId}, {name}, {change.Score1}, {change.Score2}, {CountryOf(change.Country)}, {Column(change.MetaData)}, {turn})
            ON CONFLICT (user) DO UPDATE SET
                turn = iif(score1 = excluded.score1 AND score2 = excluded.score2, turn, excluded.turn), name = excluded.name,
                score1 = excluded.score1, score2 = excluded.score2, country = excluded.country, data = coalesce(excluded.data, data)
            """);
        // His open requests to join a team show his name, so the chat has to renew them.
        Server.Get<TeamChat>().Rename(call.UserId, name);
        return Reply.Success();
    }

    /// <summary>
    /// Takes a list, but each id in it must be the caller's. Unlike in UpdatePlayer, metadata that
    /// is left out clears the column. A player without a row is refused, since the update then
    /// changes no row.
    /// </summary>
    Reply UpdateMetaData(Call call)
    {
        var change = call.Body<MetaDataChange>();
        foreach (var userId in change.UserIds)
        {
            call.MustBe(userId);
            Refusal.Unless(Db.Run($"UPDATE board_players SET data = {Column(change.MetaData)} WHERE user = {userId}") == 1, "not found");
        }
        return Reply.Success();
    }

    Reply ListTeams(Call call)
    {
        var country = CountryOf(call.Body<ListQuery>().Country);
        var data = Db.Rows($"SELECT team, data FROM board_teams", row => (row.Text(0), row.FreeData(1))).ToDictionary();
        var teams = Teams.TeamOfEverybody();
        // Players without a team drop out, and the rest are grouped by team id. Groups keep the
        // order of their input, so First is the member who comes earliest in Everybody, or in
        // NotYetListed if none is there; his country counts only if neither the team nor a
        // resident team names one. The sum is made in long and then capped: members with
        // 2,000,000,000 and 1,000,000,000 give 2,147,483,647 rather than an overflow.
        var ranked = Everybody().Concat(NotYetListed())
            .Select(player => (Player: player, Team: teams.GetValueOrDefault(player.UserId)))
            .Where(member => member.Team is not null)
            .GroupBy(member => member.Team!.TeamId, (id, members) => new
            {
                teamId = id,
                name = members.First().Team!.Name,
                score = int.CreateSaturating(members.Sum(member => (long)member.Player.Score1 + member.Player.Score2)),
                memberCount = members.Count(),
                country = members.First().Team!.Country ?? Server.Residents.FindTeam(id)?.Country ?? members.First().Player.Country,
                metaData = WithBadge(data.GetValueOrDefault(id) ?? [], members.First().Team!),
            })
            .OrderByDescending(team => team.score)
            .ToList();
        return Reply.Success(new
        {
            capacity = Teams.Capacity,
            global = ranked.Take(ListLength),
            local = ranked.Where(team => team.country == country).Take(ListLength),
        });
    }

    /// <summary>Only a team's free data can be written: all else follows from its members.</summary>
    Reply UpdateTeam(Call call)
    {
        var change = call.Body<TeamChange>();
        Refusal.Unless(Teams.TeamOf(call.UserId)?.TeamId == change.TeamId, "wrong team");
        // The row is replaced as a whole, so metadata that is left out empties it.
        Db.Run($"INSERT OR REPLACE INTO board_teams VALUES ({change.TeamId}, {Column(change.MetaData ?? [])})");
        return Reply.Success();
    }

    /// <summary>The name under which he stands there.</summary>
    internal string? NameOf(string userId) => Db.Text($"SELECT name FROM board_players WHERE user = {userId}");

    /// <summary>In the order in which they reached their scores. The residents have always been there.</summary>
    IEnumerable<Player> Everybody() =>
    [
        .. Server.Residents.All.Select(resident => new Player(resident.UserId, resident.Name, resident.Level, 0, resident.Country, null)),
        .. Db.Rows($"SELECT user, name, score1, score2, country, data FROM board_players ORDER BY turn", Read)
            .ExceptBy(Server.Get<Bans>().LockedOut(), player => player.UserId),
    ];

    /// <summary>
    /// The positions follow the column list in Everybody, not the table, which also has a turn.
    /// </summary>
    static Player Read(Row row) =>
        new(row.Text(0), row.Text(1), row.Int(2), row.Int(3), row.Text(4), row.IsNull(5) ? null : row.FreeData(5));

    /// <summary>Who has uploaded nothing yet still counts for his team.</summary>
    IEnumerable<Player> NotYetListed() => Db
        .Rows($"SELECT id FROM accounts WHERE id NOT IN (SELECT user FROM board_players)", row => row.Text(0))
        .Except(Server.Get<Bans>().LockedOut())
        .Select(id => new Player(id, "", Server.Players.Card(id).Level, 0, Server.Settings.Country, null));

    /// <summary>
    /// Name, scores and country are as uploaded, or as made up for the list; the common fields come
    /// from the card. The caller looks up the teams once and passes them in for all the cards of a
    /// reply.
    /// </summary>
    object Show(Player player, Dictionary<string, TeamCard> teams)
    {
        var card = Server.Players.Card(player.UserId, teams);
        return new
        {
            userId = player.UserId,
            name = player.Name,
            score1 = player.Score1,
            score2 = player.Score2,
            country = player.Country,
            metaData = card.MetaData(player.Data),
            commonInt = card.Document.Ints,
            commonFloat = card.Document.Floats,
            commonString = card.Document.Strings,
        };
    }

    /// <summary>
    /// Changes the object that it is given. ListTeams passes one just read from its row, or a new
    /// one, so nothing stored changes. An uploaded badgeIndex gives way to the team's real one.
    /// </summary>
    static JsonObject WithBadge(JsonObject data, TeamCard team)
    {
        data["badgeIndex"] = team.BadgeIndex;
        return data;
    }

    /// <summary>
    /// Null stays null and becomes SQL NULL, which UpdatePlayer takes as "keep" and UpdateMetaData
    /// as "clear".
    /// </summary>
    static string? Column(JsonObject? data) => data is null ? null : Wire.Write(Limits.MetaData(data));
}
