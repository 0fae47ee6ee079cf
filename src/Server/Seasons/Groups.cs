namespace Orbolo.Server;

/// <summary>
/// The groups of all contests. Only players are stored: what the residents in the other seats have scored is worked out
/// when somebody looks.
/// </summary>
public sealed partial class Groups(ServerCore server) : Service(server)
{
    /// <summary>Whoever runs race after race leaves many groups behind.</summary>
    const int MostToLookAt = 100;

    public override string[] Migrations =>
    [
        """
        CREATE TABLE groups (
            id INTEGER PRIMARY KEY AUTOINCREMENT, contest TEXT NOT NULL, season INTEGER NOT NULL, starts_at INTEGER NOT NULL,
            ends_at INTEGER NOT NULL, tier INTEGER NOT NULL, began_at INTEGER NOT NULL, residents TEXT NOT NULL);
        CREATE INDEX groups_of_season ON groups (contest, season, tier, began_at);
        CREATE TABLE group_members (
            group_id INTEGER NOT NULL REFERENCES groups, user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
            seat INTEGER NOT NULL, name TEXT NOT NULL, data TEXT NOT NULL, score INTEGER NOT NULL DEFAULT 0, scored_at INTEGER NOT NULL,
            turn INTEGER NOT NULL, final_rank INTEGER, is_claimed INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (group_id, user));
        CREATE INDEX group_members_of_user ON group_members (user);
        """,
    ];

    /// <summary>Seats a player in a running season, once. Only a race can be run again, when the one before is claimed.</summary>
    /// <param name="level">The residents are of about this level; by default the one in the player's document.</param>
    public Group Join(Contest contest, Season season, string userId, string name, int tier = 0, int? level = null)
    {
        Refusal.Unless(season.Contains(Now), "the season isn't running");
        Refusal.Unless(name.Length <= Limits.Name, "invalid name");
        var joined = Find(contest, season.Number, userId);
        if (joined is not null && !IsClaimed(joined, userId))
            return joined;
        Refusal.Unless(joined is null || contest.Goal is not null, "the contest is over");

        var group = WithOpenSeat(contest, season, tier, userId) ?? Begin(contest, season, tier, level ?? Server.Players.Card(userId).Level);
        Db.Run($"""
            INSERT INTO group_members (group_id, user, seat, name, data, scored_at, turn)
            VALUES ({group.Id}, {userId}, {OpenSeat(group)}, {name}, {"{}"}, {Now}, {NextTurn(group)})
            """);
        return group;
    }

    /// <summary>The group that a player joined last in a season.</summary>
    public Group? Find(Contest contest, int season, string userId) => Db.First(
        $"""
        SELECT groups.* FROM group_members JOIN groups ON id = group_id
        WHERE user = {userId} AND contest = {contest.Name} AND season = {season} ORDER BY group_members.rowid DESC LIMIT 1
        """,
        row => Read(contest, row));

    /// <summary>A player's groups that still run or wait to be claimed, the oldest first.</summary>
    public List<Group> Unclaimed(Contest contest, string userId) => Db.Rows(
        $"""
        SELECT groups.* FROM group_members JOIN groups ON id = group_id
        WHERE user = {userId} AND contest = {contest.Name} AND NOT is_claimed ORDER BY group_members.rowid
        """,
        row => Read(contest, row));

    /// <summary>Changes what others see of a player; null leaves a thing as it is.</summary>
    public void Describe(Group group, string userId, string? name, JsonObject? data)
    {
        Refusal.Unless(name is null || name.Length <= Limits.Name, "invalid name");
        Db.Run($"""
            UPDATE group_members SET name = coalesce({name}, name), data = coalesce({(data is null ? null : Wire.Write(data))}, data)
            WHERE group_id = {group.Id} AND user = {userId}
            """);
    }

    /// <summary>The last one comes first: who runs a race again meets there those who run too.</summary>
    Group? WithOpenSeat(Contest contest, Season season, int tier, string userId) => Db.Rows(
            $"""
            SELECT * FROM groups WHERE contest = {contest.Name} AND season = {season.Number} AND tier = {tier}
            AND NOT EXISTS (SELECT 1 FROM group_members WHERE group_id = id AND user = {userId}) ORDER BY id DESC LIMIT {MostToLookAt}
            """,
            row => Read(contest, row))
        .Find(group => OpenSeat(group) is not null && EndOf(group) > Now);

    /// <summary>One that nobody holds or, in a young group, that of the resident with the fewest points.</summary>
    int? OpenSeat(Group group)
    {
        var seats = Enumerable.Range(0, group.Contest.Size).Except(TakenSeats(group));
        if (Now > group.Began + group.Contest.ResidentsYieldFor)
            seats = seats.Where(seat => ResidentIn(group, seat) is null);
        return seats.Cast<int?>().MinBy(seat => ResidentIn(group, seat!.Value) is { } resident ? ScoreOf(group, resident, Now).Score : -1);
    }

    /// <summary>Games remember a group by its id, so no other server may give it again, nor this one after a backup was put back.</summary>
    Group Begin(Contest contest, Season season, int tier, int level)
    {
        var id = Math.Max(Db.Number($"SELECT max(id) FROM groups") + 1, UnixTime.Of(Now));
        var dice = new Dice(Server.Seed).For(contest.Name).For(id);
        int[] residents = [.. Server.Residents.Near(level, contest.Size, dice).Select(resident => resident.Number)];
        Db.Run($"""
            INSERT INTO groups
            VALUES ({id}, {contest.Name}, {season.Number}, {season.Start}, {season.End}, {tier}, {Now}, {Wire.Write(residents)})
            """);
        return new Group(id, contest, season, tier, Now, residents);
    }

    /// <summary>Null also for a seat whose resident the server no longer has.</summary>
    Resident? ResidentIn(Group group, int seat) =>
        seat < group.Residents.Length ? Server.Residents.All.ElementAtOrDefault(group.Residents[seat]) : null;

    /// <summary>By players.</summary>
    List<int> TakenSeats(Group group) => Db.Rows($"SELECT seat FROM group_members WHERE group_id = {group.Id}", row => row.Int(0));

    static Group Read(Contest contest, Row row) =>
        new(row.Long(0), contest, new Season(row.Int(2), row.Date(3), row.Date(4)), row.Int(5), row.Date(6), row.Json<int[]>(7));
}
