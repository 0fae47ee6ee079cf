namespace Orbolo.Server;

/// <param name="LevelTiers">The least sum of the members' levels, by the tier's name.</param>
/// <param name="SizeTiers">The fewest members.</param>
/// <param name="PointsPerResident">In a whole weekend, on average.</param>
/// <param name="RivalLeads">How far each simulated team ends ahead of the pace of its group. With one real team they fill it.</param>
public sealed record BattleTable(
    Dictionary<string, int> LevelTiers, Dictionary<string, int> SizeTiers, string[] TeamRewards, string[] MemberRewards,
    int PointsPerResident, int[] RivalLeads);

/// <summary>The weekend's battle of teams in groups of ten. Seats that no real team has taken go to teams of residents.</summary>
public sealed partial class TeamBattles(ServerCore server) : Service(server), ITicking
{
    const string Kind = "battle";
    const int MatchCode = 1;

    static readonly Schedule Weekends = Schedule.Weekly(DayOfWeek.Friday, 0, TimeSpan.FromDays(3));
    static readonly TimeSpan LastJoinBeforeEnd = TimeSpan.FromHours(12), GroupFillsFor = TimeSpan.FromHours(1);

    /// <param name="Host">The team that opened it.</param>
    /// <param name="Pace">The points that its simulated teams end around.</param>
    sealed record Group(string Host, int Pace);

    sealed record Standing(string TeamId, string Name, int BadgeIndex, int Points);

    public override string Prefix => "/battle";

    public override string[] Migrations =>
    [
        """
        CREATE TABLE battle_seats (
            season INTEGER NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, tier TEXT NOT NULL, host TEXT NOT NULL,
            pace INTEGER NOT NULL, joined_at INTEGER NOT NULL, PRIMARY KEY (season, team));
        CREATE TABLE battle_claims (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season INTEGER NOT NULL, reward TEXT NOT NULL,
            PRIMARY KEY (user, season, reward));
        """,
    ];

    Teams Teams => Server.Get<Teams>();
    TeamScores Scores => Server.Get<TeamScores>();
    BattleTable Table => Server.Tables.Get<BattleTable>(nameof(TeamBattles));
    int GroupSize => Table.RivalLeads.Length + 1;

    /// <summary>Closes the battles whose weekend is over, and tells each team who did most.</summary>
    public void Tick()
    {
        foreach (var round in Scores.CloseEnded(Kind, Weekends))
        {
            Scores.CatchUp(round);
            BarDeparted(round);
            if (Roster(round) is [{ Points: > 0, IsBarred: false } best, ..])
                Announce(round, "result", $"Team Match MVP: {best.Name} ({best.Points})");
        }
    }

    /// <summary>The themes take turns: 0 is the cook-off, 1 the match.</summary>
    static int ThemeCodeOf(Season season) => season.Number % 2;

    void Announce(Round round, string occasion, string text) =>
        Server.Get<TeamChat>().Announce(round.Team, $"{round.EventId} {occasion}", text, new { eventId = ThemeCodeOf(round.Season) });

    Group? GroupOf(Round round) => Db.First(
        $"SELECT host, pace FROM battle_seats WHERE season = {round.Season.Number} AND team = {round.Team.Id}",
        row => new Group(row.Text(0), row.Int(1)));

    /// <summary>A team of the same tier that comes soon after another takes a seat in its group; without residents, any later one.</summary>
    void Seat(Round round, string tier)
    {
        var (_, season, team) = round;
        var openSince = Server.Residents.All.Count == 0 ? season.Start : Now - GroupFillsFor;
        var group = Db.First(
            $"""
            SELECT host, pace FROM battle_seats WHERE season = {season.Number} AND tier = {tier}
            GROUP BY host HAVING count(*) < {GroupSize} AND min(joined_at) >= {openSince}
            """,
            row => new Group(row.Text(0), row.Int(1))) ?? new(team.Id, (team.Members.Count - 1) * Table.PointsPerResident);
        Db.Run($"INSERT INTO battle_seats VALUES ({season.Number}, {team.Id}, {tier}, {group.Host}, {group.Pace}, {Now})");
        Scores.Begin(round, team.Members.Count(member => member.IsResident) * Table.PointsPerResident);
        CatchUp(round);
    }

    /// <summary>While it runs, newcomers take part unless they have played it with another team.</summary>
    void CatchUp(Round round)
    {
        if (round.Season.Contains(Now))
        {
            var listed = Scores.Shares(round).Select(share => share.UserId);
            foreach (var member in round.Team.Members.ExceptBy(listed, member => member.UserId))
                if (!Scores.HasPlayed(round.EventId, member.UserId))
                    Scores.Add(round, member, 0, Now);
            BarDeparted(round);
        }
        Scores.CatchUp(round);
    }

    void BarDeparted(Round round)
    {
        foreach (var share in Scores.Shares(round).Where(share => !share.IsBarred && round.Team.Find(share.UserId) is null))
            Scores.Bar(round, share.UserId);
    }

    /// <summary>In the order of their ranks. Who is barred shows only while he is in the team.</summary>
    List<Share> Roster(Round round) => Scores.Shares(round).FindAll(share => !share.IsBarred || round.Team.Find(share.UserId) is not null);

    /// <summary>In the order of their ranks; a real team stands above a simulated one with as many points.</summary>
    List<Standing> Standings(Round round, Group group)
    {
        var seated = Db.Rows(
            $"SELECT team FROM battle_seats WHERE season = {round.Season.Number} AND host = {group.Host} ORDER BY joined_at, rowid",
            row => row.Text(0));
        var real = seated.Select(id => StandingOf(round with { Team = Teams.Find(id)! }));
        return [.. real.Concat(Rivals(round, group, seated)).OrderByDescending(standing => standing.Points)];
    }

    Standing StandingOf(Round round)
    {
        Scores.CatchUp(round);
        return new(round.Team.Id, round.Team.Name, round.Team.BadgeIndex, Scores.Total(round));
    }

    IEnumerable<Standing> Rivals(Round round, Group group, List<string> seated)
    {
        var season = round.Season;
        var elapsed = Math.Min((Now - season.Start) / (season.End - season.Start), 1);
        return new Dice(Server.Seed).For(round.EventId).For(group.Host).Shuffle(Server.Residents.Teams)
            .Where(team => !seated.Contains(team.TeamId))
            .Take(GroupSize - seated.Count)
            .Zip(Table.RivalLeads,
                (team, lead) => new Standing(team.TeamId, team.Name, team.BadgeIndex, (int)((group.Pace + lead) * elapsed)));
    }
}
