namespace Orbolo.Server;

/// <summary>One team in one season of a team event.</summary>
/// <param name="Kind">"chest" or "battle".</param>
public sealed record Round(string Kind, Season Season, Team Team)
{
    public string EventId => IdOf(Kind, Season.Number);

    public static string IdOf(string kind, int season) => $"{kind}-{season}";

    /// <summary>The season that an id names. One that hasn't begun refuses the request.</summary>
    public static Season SeasonOf(string kind, Schedule schedule, string eventId, DateTime now)
    {
        var isKnown = int.TryParse(eventId.Split('-')[^1], out var number) && eventId == IdOf(kind, number);
        Refusal.Unless(isKnown && number <= schedule.Latest(now).Number, "event not found");
        return schedule.Numbered(number);
    }
}

/// <summary>What a member has brought to a round.</summary>
/// <param name="At">When he last scored.</param>
public sealed record Share(string UserId, string Name, int Points, DateTime At, bool IsBarred = false);

/// <summary>The points of teams and of their members, for the chest and the battle alike.</summary>
public sealed class TeamScores(ServerCore server) : Service(server)
{
    public const int MostPointsAtOnce = 10_000;

    /// <summary>A total that no longer fits its type would keep every team's round from being closed.</summary>
    const int HighestTotal = 1_000_000_000;

    public override string[] Migrations =>
    [
        """
        CREATE TABLE team_rounds (
            event TEXT NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, kind TEXT NOT NULL, season INTEGER NOT NULL,
            resident_points INTEGER NOT NULL, resident_turns INTEGER NOT NULL DEFAULT 0, points INTEGER NOT NULL DEFAULT 0,
            is_closed INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (event, team));
        CREATE INDEX open_team_rounds ON team_rounds (is_closed, kind, season);
        CREATE TABLE team_shares (
            event TEXT NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, user TEXT NOT NULL, name TEXT NOT NULL,
            points INTEGER NOT NULL, scored_at INTEGER NOT NULL, is_barred INTEGER NOT NULL DEFAULT 0,
            is_settled INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (event, team, user));
        CREATE INDEX team_shares_of_user ON team_shares (user);
        """,
    ];

    public override void Forget(string userId) => Db.Run($"DELETE FROM team_shares WHERE user = {userId}");

    /// <summary>False when it has begun before.</summary>
    /// <param name="residentPoints">What the team's residents will bring in the whole season.</param>
    public bool Begin(Round round, int residentPoints) => Db.Run($"""
        INSERT OR IGNORE INTO team_rounds (event, team, kind, season, resident_points)
        VALUES ({round.EventId}, {round.Team.Id}, {round.Kind}, {round.Season.Number}, {residentPoints})
        """) == 1;

    public int Total(Round round) =>
        (int)Db.Number($"SELECT points FROM team_rounds WHERE event = {round.EventId} AND team = {round.Team.Id}");

    /// <summary>The best first; of equals, who had his points first. Barred members come last.</summary>
    public List<Share> Shares(Round round) => Db.Rows(
        $"""
        SELECT user, name, points, scored_at, is_barred FROM team_shares WHERE event = {round.EventId} AND team = {round.Team.Id}
        ORDER BY is_barred, points DESC, scored_at, rowid
        """,
        row => new Share(row.Text(0), row.Text(1), row.Int(2), row.Date(3), row.Flag(4)));

    public void Add(Round round, Member member, int points, DateTime at)
    {
        points = Math.Min(points, HighestTotal - Total(round));
        Db.Run($"UPDATE team_rounds SET points = points + {points} WHERE event = {round.EventId} AND team = {round.Team.Id}");
        Db.Run($"""
            INSERT INTO team_shares (event, team, user, name, points, scored_at)
            VALUES ({round.EventId}, {round.Team.Id}, {member.UserId}, {member.Name}, {points}, {at})
            ON CONFLICT DO UPDATE SET name = excluded.name, points = points + excluded.points, scored_at = excluded.scored_at
            """);
    }

    /// <summary>He has a share in this event with any team.</summary>
    public bool HasPlayed(string eventId, string userId) =>
        Db.Exists($"SELECT 1 FROM team_shares WHERE user = {userId} AND event = {eventId}");

    public void Bar(Round round, string userId) =>
        Db.Run($"UPDATE team_shares SET is_barred = 1 WHERE event = {round.EventId} AND team = {round.Team.Id} AND user = {userId}");

    /// <summary>He is done with the round's result.</summary>
    public void Settle(Round round, string userId) =>
        Db.Run($"UPDATE team_shares SET is_settled = 1 WHERE event = {round.EventId} AND team = {round.Team.Id} AND user = {userId}");

    /// <summary>The ended rounds that wait for him, the oldest first: those in which he scored, and the last one in any case.</summary>
    public List<Round> Unsettled(string kind, Schedule schedule, string userId) => RoundsOf(kind, schedule, $"""
        SELECT season, team FROM team_shares share JOIN team_rounds USING (event, team)
        WHERE user = {userId} AND kind = {kind} AND NOT is_settled AND NOT is_barred AND season <= {LastEnded(schedule)}
            AND (share.points > 0 OR season = {LastEnded(schedule)})
        ORDER BY season
        """);

    /// <summary>The rounds whose season has ended since the last call.</summary>
    public List<Round> CloseEnded(string kind, Schedule schedule)
    {
        var last = LastEnded(schedule);
        var ended = RoundsOf(
            kind, schedule, $"SELECT season, team FROM team_rounds WHERE is_closed = 0 AND kind = {kind} AND season <= {last}");
        if (ended.Count > 0)
            Db.Run($"UPDATE team_rounds SET is_closed = 1 WHERE is_closed = 0 AND kind = {kind} AND season <= {last}");
        return ended;
    }

    public int LastEnded(Schedule schedule) => (schedule.Running(Now) ?? schedule.Next(Now)).Number - 1;

    /// <summary>The residents' points come evenly over the season, each from one who was a member by then.</summary>
    /// <param name="mostPoints">The team's total, at which they stop.</param>
    public void CatchUp(Round round, int mostPoints = int.MaxValue)
    {
        var season = round.Season;
        var team = round.Team;
        var (all, done) = Db.Rows(
            $"SELECT resident_points, resident_turns FROM team_rounds WHERE event = {round.EventId} AND team = {team.Id}",
            row => (row.Int(0), row.Int(1))).FirstOrDefault();
        var gap = (season.End - season.Start) / Math.Max(all, 1);
        var due = Now >= season.End ? all : Math.Min((int)((Now - season.Start) / gap), all);
        if (due <= done)
            return;
        Db.Run($"UPDATE team_rounds SET resident_turns = {due} WHERE event = {round.EventId} AND team = {team.Id}");

        var dice = new Dice(Server.Seed).For(round.EventId).For(team.Id);
        var residents = team.Members.Where(member => member.IsResident).OrderBy(member => dice.For(member.UserId).Fraction).ToArray();
        var turns =
            from turn in Enumerable.Range(done + 1, due - done)
            let at = season.Start + gap * turn
            let present = Array.FindAll(residents, member => member.Since <= at)
            where present.Length > 0
            // Those at the front of this week's order play more.
            select (Member: present[(int)(Math.Pow(dice.For(turn).Fraction, 1.3) * present.Length)], At: at);
        foreach (var own in turns.Take(mostPoints - Total(round)).GroupBy(turn => turn.Member))
            Add(round, own.Key, own.Count(), own.Last().At);
    }

    List<Round> RoundsOf(string kind, Schedule schedule, FormattableString query) =>
        Db.Rows(query, row => (Season: row.Int(0), TeamId: row.Text(1)))
            .ConvertAll(found => new Round(kind, schedule.Numbered(found.Season), Server.Get<Teams>().Find(found.TeamId)!));
}
