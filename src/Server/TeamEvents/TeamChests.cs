namespace Orbolo.Server;

public sealed record ChestGoal(int Points, string Item);

/// <param name="ResidentPoints">What the residents of a team bring in a whole week.</param>
public sealed record ChestTable(ChestGoal[] Goals, string[] RankRewards, int ResidentPoints);

/// <summary>The chest that each team fills from Monday to Thursday. Once it is full, its ranks stand.</summary>
public sealed partial class TeamChests(ServerCore server) : Service(server), ITicking
{
    const string Kind = "chest";

    static readonly Schedule Weeks = Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(4));

    public override string Prefix => "/chest";

    public override string[] Migrations =>
    [
        """
        CREATE TABLE chest_claims (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season INTEGER NOT NULL, team TEXT NOT NULL, goal INTEGER NOT NULL,
            PRIMARY KEY (user, season, goal));
        CREATE TABLE chest_rank_claims (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season INTEGER NOT NULL, rank INTEGER NOT NULL,
            PRIMARY KEY (user, season));
        """,
    ];

    TeamScores Scores => Server.Get<TeamScores>();
    ChestTable Table => Server.Tables.Get<ChestTable>(nameof(TeamChests));
    int LastGoal => Table.Goals[^1].Points;

    /// <summary>Closes the chests whose week is over, and tells each team who did most.</summary>
    public void Tick()
    {
        foreach (var round in Scores.CloseEnded(Kind, Weeks))
        {
            Scores.CatchUp(round, LastGoal);
            if (Shares(round) is [{ Points: > 0 } best, ..])
                Announce(round, "result", $"The user with the highest score is {best.Name} ({best.Points} points).");
        }
    }

    void Announce(Round round, string occasion, string text) =>
        Server.Get<TeamChat>().Announce(round.Team, $"{round.EventId} {occasion}", text, new { eventId = round.EventId });

    /// <summary>The team's members of now, the best first.</summary>
    List<Share> Shares(Round round)
    {
        var scored = Scores.Shares(round).ToDictionary(share => share.UserId);
        var shares = round.Team.Members.Select(member => scored.TryGetValue(member.UserId, out var share)
            ? share with { Name = member.Name }
            : new Share(member.UserId, member.Name, 0, round.Season.Start));
        return [.. shares.OrderByDescending(share => share.Points).ThenBy(share => share.At)];
    }
}
