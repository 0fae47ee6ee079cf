namespace Orbolo.Server;

// Scores, the ranking that follows from them, and the outcome that is claimed once.
public sealed partial class Groups
{
    /// <summary>
    /// The best first; of equal scores, who had it first. After the group's end nothing moves any more. Who may not log in isn't listed.
    /// </summary>
    public List<Standing> Standings(Group group) =>
    [
        .. StandingsAt(group, Min(Now, EndOf(group)))
            .ExceptBy(Server.Get<Bans>().LockedOut(), standing => standing.UserId)
            .Select((standing, index) => standing with { Rank = index + 1 }),
    ];

    public int ScoreOf(Group group, string userId) =>
        (int)Db.Number($"SELECT score FROM group_members WHERE group_id = {group.Id} AND user = {userId}");

    /// <summary>
    /// Takes a player's total. One below the stored total changes nothing. Refused when the group is over for the player.
    /// </summary>
    public void Raise(Group group, string userId, int total)
    {
        Refusal.Unless(total >= 0, "invalid score");
        Refusal.Unless(OutcomeOf(group, userId) is null, "the contest is over");
        var score = Math.Min(total, group.Contest.Goal ?? int.MaxValue);
        Db.Run($"""
            UPDATE group_members SET score = {score}, scored_at = max(scored_at, {Now}), turn = {NextTurn(group)}
            WHERE group_id = {group.Id} AND user = {userId} AND score < {score}
            """);
    }

    public void Add(Group group, string userId, int points)
    {
        Refusal.Unless(points >= 0, "invalid score");
        Raise(group, userId, int.CreateSaturating((long)ScoreOf(group, userId) + points));
    }

    /// <summary>The season's end or, in a race that has been decided, the moment when its last finisher came in.</summary>
    public DateTime EndOf(Group group)
    {
        if (group.Contest.Goal is not { } goal)
            return group.Season.End;

        var last = StandingsAt(group, Min(Now, group.Season.End)).ElementAtOrDefault(group.Contest.Finishers - 1);
        return last?.Score >= goal ? last.ScoredAt : group.Season.End;
    }

    /// <summary>Null while the player can still score. Refused for somebody who isn't in the group.</summary>
    public Outcome? OutcomeOf(Group group, string userId)
    {
        var stored = Db.First(
            $"SELECT coalesce(final_rank, 0), score, is_claimed FROM group_members WHERE group_id = {group.Id} AND user = {userId}",
            row => new Outcome(row.Int(0), row.Int(1), row.Flag(2))) ?? throw new Refusal("not in this group");
        if (stored.Rank > 0)
            return stored;

        var hasFinished = stored.Score >= group.Contest.Goal;
        if (!hasFinished && Now < EndOf(group))
            return null;

        var rank = Standings(group).First(standing => standing.UserId == userId).Rank;
        Db.Run($"UPDATE group_members SET final_rank = {rank} WHERE group_id = {group.Id} AND user = {userId}");
        return stored with { Rank = rank };
    }

    /// <summary>The outcome to pay for, once. Null while the group runs, and ever after.</summary>
    public Outcome? Claim(Group group, string userId)
    {
        if (OutcomeOf(group, userId) is not { IsClaimed: false } outcome)
            return null;

        Db.Run($"UPDATE group_members SET is_claimed = 1 WHERE group_id = {group.Id} AND user = {userId}");
        return outcome with { IsClaimed = true };
    }

    bool IsClaimed(Group group, string userId) =>
        Db.Exists($"SELECT 1 FROM group_members WHERE group_id = {group.Id} AND user = {userId} AND is_claimed");

    /// <summary>Orders players who scored within one millisecond.</summary>
    long NextTurn(Group group) => Db.Number($"SELECT max(turn) FROM group_members WHERE group_id = {group.Id}") + 1;

    IEnumerable<Standing> StandingsAt(Group group, DateTime moment)
    {
        var standings = Db.Rows(
            $"SELECT user, name, seat, score, scored_at, data FROM group_members WHERE group_id = {group.Id} ORDER BY turn",
            row => new Standing(row.Text(0), row.Text(1), row.Int(2), row.Int(3), row.Date(4), row.Json<JsonObject>(5)));

        var taken = standings.Select(player => player.Seat).ToHashSet();
        for (var seat = 0; seat < group.Residents.Length; seat++)
        {
            if (taken.Contains(seat) || ResidentIn(group, seat) is not { } resident)
                continue;
            var (score, scoredAt) = ScoreOf(group, resident, moment);
            standings.Add(new Standing(resident.UserId, resident.Name, seat, score, scoredAt, []));
        }
        return standings.OrderByDescending(standing => standing.Score).ThenBy(standing => standing.ScoredAt);
    }

    static (int Score, DateTime ScoredAt) ScoreOf(Group group, Resident resident, DateTime moment) =>
        resident.ScoreIn($"group {group.Id}", group.Contest.Scoring, group.Began, moment, group.Contest.Goal);

    static DateTime Min(DateTime one, DateTime other) => one < other ? one : other;
}
