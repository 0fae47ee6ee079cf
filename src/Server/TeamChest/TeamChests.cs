/*
 * Keeps the points of the weekly team chest: a total for each team in chests and each member's
 * part in chest_shares, which Add raises together. Residents' points aren't added as time passes;
 * CatchUp works out those that have fallen due when a member calls or when Tick closes the week.
 * The chest's row must exist before either method runs, because both only update it. Shares turns
 * the parts into the ranking that the rewards and the closing message use.
 */
namespace Orbolo.Server;

public sealed record ChestGoal(int Points, string Item);

/// <param name="ResidentPoints">What the residents of a team bring in a whole week.</param>
public sealed record ChestTable(ChestGoal[] Goals, string[] RankRewards, int ResidentPoints);

/// <summary>The chest that each team fills from Monday to Thursday. Once it is full, its ranks stand.</summary>
public sealed partial class TeamChests(ServerCore server) : Service(server), ITicking
{
    /// <summary>
    /// Runs from Monday 00:00 UTC to Friday 00:00, with no season until the next Monday. Stored
    /// season numbers become dates through it, so another day or period would move past weeks too.
    /// </summary>
    static readonly Schedule Weeks = Schedule.Weekly(DayOfWeek.Monday, 0, TimeSpan.FromDays(4));

    sealed record Share(Member Member, int Points, DateTime At);

    public override string Prefix => "/chest";

    /// <summary>
    /// The key of chest_claims leaves out the team, so a goal is claimed once a season across
    /// teams. Shares also hold residents, under their user ids.
    /// </summary>
    public override string[] Migrations =>
    [
        """
        CREATE TABLE chests (
            season INTEGER NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, points INTEGER NOT NULL DEFAULT 0,
            resident_turns INTEGER NOT NULL DEFAULT 0, is_closed INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (season, team));
        CREATE INDEX open_chests ON chests (is_closed, season);
        CREATE TABLE chest_shares (
            season INTEGER NOT NULL, team TEXT NOT NULL REFERENCES teams ON DELETE CASCADE, user TEXT NOT NULL, points INTEGER NOT NULL,
            scored_at INTEGER NOT NULL, is_settled INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (season, team, user));
        CREATE INDEX chest_shares_of_user ON chest_shares (user);
        CREATE TABLE chest_claims (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season INTEGER NOT NULL, team TEXT NOT NULL, goal INTEGER NOT NULL,
            PRIMARY KEY (user, season, goal));
        CREATE TABLE chest_rank_claims (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season INTEGER NOT NULL, rank INTEGER NOT NULL,
            PRIMARY KEY (user, season));
        """,
    ];

    ChestTable Table => Server.Tables.Get<ChestTable>(nameof(TeamChests));
    /// <summary>
    /// Reaching this makes the chest full, so the table must not be empty and has to list its
    /// highest goal last.
    /// </summary>
    int LastGoal => Table.Goals[^1].Points;

    /// <summary>
    /// Shares have no foreign key to accounts and must be deleted here, while claims go with the
    /// account. The chest's total keeps the points.
    /// </summary>
    public override void Forget(string userId) => Db.Run($"DELETE FROM chest_shares WHERE user = {userId}");

    /// <summary>Closes the chests whose week is over, and tells each team who did most.</summary>
    public void Tick()
    {
        var firstOpen = (Weeks.Running(Now) ?? Weeks.Next(Now)).Number;
        var over = Db.Rows($"SELECT season, team FROM chests WHERE is_closed = 0 AND season < {firstOpen}", row => (row.Int(0), row.Text(1)));
        foreach (var (number, teamId) in over)
        {
            var season = Weeks.Numbered(number);
            var team = Server.Get<Teams>().Find(teamId)!;
            // Credits the residents' turns since the last visit, without which the best member
            // could be the wrong one.
            CatchUp(season, team);
            Db.Run($"UPDATE chests SET is_closed = 1 WHERE season = {number} AND team = {teamId}");
            if (Shares(season, team) is [{ Points: > 0 } best, ..])
                Announce(season, team, "result", $"The user with the highest score is {best.Member.Name} ({best.Points} points).");
        }
    }

    static string IdOf(int season) => $"chest-{season}";

    void Announce(Season season, Team team, string occasion, string text) =>
        Server.Get<TeamChat>().Announce(team, $"{IdOf(season.Number)} {occasion}", text, new { eventId = IdOf(season.Number) });

    int Total(Season season, Team team) => (int)Db.Number($"SELECT points FROM chests WHERE season = {season.Number} AND team = {team.Id}");

    /// <summary>The team's members, the best first.</summary>
    List<Share> Shares(Season season, Team team)
    {
        var scored = Db.Rows(
            $"SELECT user, points, scored_at FROM chest_shares WHERE season = {season.Number} AND team = {team.Id}",
            row => (User: row.Text(0), Points: row.Int(1), At: row.Date(2))).ToDictionary(row => row.User);
        // Starts from today's members: who has left drops out of the ranking, and who hasn't
        // scored stands at 0.
        var shares = team.Members.Select(member =>
            scored.TryGetValue(member.UserId, out var row) ? new Share(member, row.Points, row.At) : new Share(member, 0, season.Start));
        return [.. shares.OrderByDescending(share => share.Points).ThenBy(share => share.At)];
    }

    void Add(Season season, Team team, string userId, int points, DateTime at)
    {
        Db.Run($"UPDATE chests SET points = points + {points} WHERE season = {season.Number} AND team = {team.Id}");
        // The time moves with each addition, so of two equal sums the one reached first ranks
        // higher.
        Db.Run($"""
            INSERT INTO chest_shares (season, team, user, points, scored_at) VALUES ({season.Number}, {team.Id}, {userId}, {points}, {at})
            ON CONFLICT DO UPDATE SET points = points + excluded.points, scored_at = excluded.scored_at
            """);
    }

    /// <summary>The residents' points come evenly over the week, each from one who was a member by then.</summary>
    void CatchUp(Season season, Team team)
    {
        // With 96 resident points over four days one falls due each hour, so 10 are due after ten
        // hours. ResidentPoints divides here and must be above 0.
        var gap = (season.End - season.Start) / Table.ResidentPoints;
        var due = Math.Min((int)((Now - season.Start) / gap), Table.ResidentPoints);
        var done = (int)Db.Number($"SELECT resident_turns FROM chests WHERE season = {season.Number} AND team = {team.Id}");
        // Turns are marked as done before they are dealt, and stay done even if nobody was present
        // or the chest was full.
        if (due <= done || Db.Run($"UPDATE chests SET resident_turns = {due} WHERE season = {season.Number} AND team = {team.Id}") == 0)
            return;

        // The dice depend on seed, week, team and member or turn, not on the time of the call, so
        // the week's order stays the same from one catch-up to the next.
        var dice = new Dice(Server.Seed).For(IdOf(season.Number)).For(team.Id);
        var residents = team.Members.Where(member => member.IsResident).OrderBy(member => dice.For(member.UserId).Fraction).ToArray();
        // With 3 turns done and 5 due, turns 4 and 5 are dealt. Of ten residents, a fraction of
        // 0.5 picks index 4 instead of 5, as 0.5 to the power of 1.3 is about 0.41.
        var turns =
            from turn in Enumerable.Range(done + 1, due - done)
            let at = season.Start + gap * turn
            let present = Array.FindAll(residents, member => member.Since <= at)
            where present.Length > 0
            // Those at the front of this week's order play more.
            select (present[(int)(Math.Pow(dice.For(turn).Fraction, 1.3) * present.Length)].UserId, At: at);
        // Residents stop exactly at the last goal; a full chest leaves zero or less to take, which
        // yields nothing. Each share gets the time of its last turn, not of this call, so ties are
        // settled by when points fell due.
        foreach (var own in turns.Take(LastGoal - Total(season, team)).GroupBy(turn => turn.UserId))
            Add(season, team, own.Key, own.Count(), own.Last().At);
    }
}
