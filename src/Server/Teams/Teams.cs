namespace Orbolo.Server;

/// <summary>
/// Who is in which team. A team of residents is computed until somebody
/// changes it; from then on it is stored like any other.
/// </summary>
public sealed partial class Teams(ServerCore server) : Service(server)
{
    public const int Capacity = 50;
    public const int MostCoLeaders = 2;

    const int LevelStep = 50;

    public override string[] Migrations =>
    [
        """
        CREATE TABLE teams (
            id TEXT PRIMARY KEY, name TEXT NOT NULL, country TEXT NOT NULL, description TEXT NOT NULL, is_open INTEGER NOT NULL,
            required_level INTEGER NOT NULL, data TEXT NOT NULL, founded_at INTEGER NOT NULL);
        CREATE TABLE team_members (
            user TEXT PRIMARY KEY, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, since INTEGER NOT NULL, json TEXT NOT NULL);
        CREATE INDEX members_of_team ON team_members (team);
        CREATE TABLE team_applicants (
            user TEXT NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, json TEXT NOT NULL, PRIMARY KEY (user, team));
        CREATE TABLE team_departures (
            user TEXT NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, left_at INTEGER NOT NULL,
            was_kicked INTEGER NOT NULL, PRIMARY KEY (user, team));
        """,
        "ALTER TABLE team_departures ADD COLUMN name TEXT NOT NULL DEFAULT ''",
    ];

    /// <summary>With its members.</summary>
    public Team? Find(string? teamId) =>
        Stored(teamId) is { } team ? team with { Members = MembersOf(team.Id) }
        : Server.Residents.FindTeam(teamId ?? "") is { } computed ? Compute(computed, Placed())
        : null;

    /// <summary>The team that he is a member of.</summary>
    public Team? Of(string userId) => Find(TeamOf(userId)?.TeamId);

    public List<Team> All()
    {
        var stored = Db.Rows($"SELECT id FROM teams", row => row.Text(0));
        var placed = Placed();
        var untouched = Server.Residents.Teams.ExceptBy(stored, team => team.TeamId);
        return [.. stored.Select(id => Find(id)!), .. untouched.Select(team => Compute(team, placed))];
    }

    /// <summary>The teams in which a real player is, or at whose door one waits.</summary>
    public List<Team> WithPlayers() => Db.Rows(
        $"SELECT team FROM team_members JOIN accounts ON id = user UNION SELECT team FROM team_applicants JOIN accounts ON id = user",
        row => row.Text(0)).ConvertAll(id => Find(id)!);

    public TeamCard? TeamOf(string userId)
    {
        if (Stored(Db.Text($"SELECT team FROM team_members WHERE user = {userId}")) is { } team)
            return CardOf(team);
        return Server.Residents.Find(userId)?.Team is { } first && !IsStored(first.TeamId) ? CardOf(first) : null;
    }

    /// <summary>The same for all who are in a team, by their ids: a long list would otherwise ask for each.</summary>
    public Dictionary<string, TeamCard> TeamOfEverybody()
    {
        var stored = Db.Rows($"SELECT * FROM teams", Read).ToDictionary(team => team.Id, CardOf);
        var cards = Server.Residents.Teams
            .Where(team => !stored.ContainsKey(team.TeamId))
            .SelectMany(team => team.Members, (team, resident) => (resident.UserId, CardOf(team)))
            .ToDictionary();
        foreach (var (user, team) in Db.Rows($"SELECT user, team FROM team_members", row => (row.Text(0), row.Text(1))))
            cards[user] = stored[team];
        return cards;
    }

    /// <summary>The one that his team's chat shows.</summary>
    internal string? NameOf(string userId) => Db.Text($"SELECT json ->> 'name' FROM team_members WHERE user = {userId}");

    static TeamCard CardOf(Team team) => new(team.Id, team.Name, team.BadgeIndex, team.Country);

    static TeamCard CardOf(ResidentTeam team) => new(team.TeamId, team.Name, team.BadgeIndex, team.Country);

    public List<Member> Applicants(string teamId) =>
        Db.Rows($"SELECT json FROM team_applicants WHERE team = {teamId} ORDER BY rowid", row => row.Json<Member>(0));

    public Member? Applicant(string teamId, string? userId) => Applicants(teamId).Find(applicant => applicant.UserId == userId);

    /// <summary>Who was kicked, and may never come back.</summary>
    public List<string> Barred(string teamId) =>
        Db.Rows($"SELECT user FROM team_departures WHERE team = {teamId} AND was_kicked", row => row.Text(0));

    /// <summary>The names of those who have left since then, or were kicked.</summary>
    internal List<(string UserId, string Name)> Departed(string teamId, bool wasKicked, DateTime since) => Db.Rows(
        $"SELECT user, name FROM team_departures WHERE team = {teamId} AND was_kicked = {wasKicked} AND left_at > {since}",
        row => (row.Text(0), row.Text(1)));

    public override void Forget(string userId)
    {
        if (Of(userId) is { } team)
            Remove(team, userId, isKick: false);
        Db.Run($"DELETE FROM team_applicants WHERE user = {userId}");
        Db.Run($"DELETE FROM team_departures WHERE user = {userId}");
    }

    /// <summary>
    /// A damaged database may have lost the leaders of some teams. Where it has lost all members, nobody could answer applicants.
    /// </summary>
    internal void AppointLeaders()
    {
        Db.Run($"DELETE FROM team_applicants WHERE team NOT IN (SELECT team FROM team_members)");
        var teams = Db.Rows(
            $"SELECT team FROM team_members GROUP BY team HAVING max(json ->> 'rank') < {(int)Rank.Leader}", row => row.Text(0));
        foreach (var team in teams)
            Store(team, HeirAmong(MembersOf(team))! with { Rank = Rank.Leader });
    }

    /// <summary>A resident who may follow a player's call: he leads nothing, and no player has met him in a team.</summary>
    internal bool IsFree(Resident resident) =>
        resident != resident.Team.Members[0] && !IsStored(resident.Team.TeamId)
        && !Db.Exists($"SELECT 1 FROM team_members WHERE user = {resident.UserId}")
        && !Db.Exists($"SELECT 1 FROM team_applicants WHERE user = {resident.UserId}");

    /// <summary>Makes him a member, or the leader where nobody is; he no longer waits anywhere.</summary>
    internal void Admit(Team team, Member newcomer)
    {
        Settle(team);
        Db.Run($"DELETE FROM team_applicants WHERE user = {newcomer.UserId}");
        Store(team.Id, newcomer with { Rank = team.Members.Count == 0 ? Rank.Leader : Rank.Member });
    }

    internal void Apply(Team team, Member applicant)
    {
        Settle(team);
        var json = Wire.Write(applicant with { Rank = Rank.Awaiting });
        Db.Run($"INSERT OR REPLACE INTO team_applicants VALUES ({applicant.UserId}, {team.Id}, {json})");
    }

    /// <summary>Answers the teams that knew him by another name.</summary>
    internal List<string> RenameApplicant(string userId, string name) => Db.Rows(
        $"""
        UPDATE team_applicants SET json = json_set(json, '$.name', {name}) WHERE user = {userId} AND json ->> 'name' != {name}
        RETURNING team
        """,
        row => row.Text(0));

    /// <summary>Answers who has become leader by it, if anybody.</summary>
    Member? Remove(Team team, string userId, bool isKick)
    {
        Db.Run($"DELETE FROM team_members WHERE user = {userId}");
        Db.Run($"INSERT OR REPLACE INTO team_departures VALUES ({userId}, {team.Id}, {Now}, {isKick}, {team.Find(userId)?.Name ?? ""})");
        if (team.Leader.UserId != userId)
            return null;

        var heir = HeirAmong(team.Members.Where(member => member.UserId != userId));
        if (heir is null)
            Db.Run($"DELETE FROM teams WHERE id = {team.Id}");
        else
            Store(team.Id, heir with { Rank = Rank.Leader });
        return heir;
    }

    /// <summary>Who has the highest rank. Of equal ranks, a player comes before a resident, and then the oldest member.</summary>
    static Member? HeirAmong(IEnumerable<Member> members) => members.MaxBy(member => (member.Rank, !member.IsResident));

    void Settle(Team team)
    {
        if (IsStored(team.Id))
            return;
        Db.Run($"""
            INSERT INTO teams VALUES ({team.Id}, {team.Name}, {team.Country}, {team.Description}, {team.IsOpen},
                {team.RequiredLevel}, {Wire.Write(team.MetaData)}, {team.Founded})
            """);
        foreach (var member in team.Members)
            Store(team.Id, member);
    }

    void Store(string teamId, Member member) => Db.Run($"""
        INSERT INTO team_members VALUES ({member.UserId}, {teamId}, {member.Since}, {Wire.Write(member)})
        ON CONFLICT DO UPDATE SET json = excluded.json
        """);

    bool IsStored(string teamId) => Db.Exists($"SELECT 1 FROM teams WHERE id = {teamId}");

    Team? Stored(string? teamId) => teamId is null ? null : Db.First($"SELECT * FROM teams WHERE id = {teamId}", Read);

    static Team Read(Row row) =>
        new(row.Text(0), row.Text(1), row.Text(2), row.Text(3), row.Flag(4), row.Int(5), row.Json<Dictionary<string, string>>(6),
            row.Date(7));

    List<Member> MembersOf(string teamId) =>
        Db.Rows($"SELECT json FROM team_members WHERE team = {teamId} ORDER BY since, rowid", row => row.Json<Member>(0));

    /// <summary>Everybody who is in a stored team.</summary>
    HashSet<string> Placed() => [.. Db.Rows($"SELECT user FROM team_members", row => row.Text(0))];

    static Team Compute(ResidentTeam team, HashSet<string> placed)
    {
        var requiredLevel = Math.Min(team.Members.Min(resident => resident.Level) / LevelStep, 2) * LevelStep;
        var data = new Dictionary<string, string> { [Team.BadgeKey] = $"{team.BadgeIndex}", ["since"] = $"{UnixTime.Of(team.Founded)}" };
        var members = team.Members.Select((resident, seat) => new Member(
            resident.UserId, resident.Name, seat == 0 ? Rank.Leader : seat <= MostCoLeaders ? Rank.CoLeader : Rank.Member,
            resident.Level, Crown: 0, team.Founded.AddHours(seat)));
        return new Team(team.TeamId, team.Name, team.Country, team.Description, team.IsOpen, requiredLevel, data, team.Founded)
        {
            Members = [.. members.Where(member => !placed.Contains(member.UserId))],
        };
    }
}
