/*
 * Keeps a leaderboard per monthly season in one table, keyed by season number and player. Register
 * creates a player's row and Update changes it; both first pass the season id through MustRun, so
 * only the running season is written. The reading routes get their order from Ranked, which merges
 * stored rows with residents whose scores are worked out on request, and Show shapes each entry
 * for the reply. No step closes a season: Current follows the clock, and the board of an earlier
 * month can still be asked for by its id.
 */
namespace Orbolo.Server;

/// <summary>One leaderboard for each calendar month, on which a player registers and then sends his total.</summary>
public sealed class BoardSeasons(ServerCore server) : Service(server)
{
    const string IdPrefix = "season-";

    sealed record Registration(string SeasonId, string Name, string? Country = null, JsonObject? MetaData = null);
    sealed record Change(string SeasonId, string Name, int Score, string? Country = null, JsonObject? MetaData = null);
    sealed record BoardQuery(string SeasonId, string? Country = null);
    sealed record TopQuery(int Count);

    sealed record Entry(string UserId, string Name, string Country, int Score, DateTime ScoredAt, DateTime JoinedAt, JsonObject? Data);

    public override string Prefix => "/boards/season";

    public override IEnumerable<Route> Routes =>
    [
        Post("/register", Register),
        Post("/getLeaderBoard", GetLeaderBoard),
        Post("/getOngoingSeason", GetOngoing),
        Post("/getTopPlayer", GetTopPlayers),
        Post("/update", Update),
    ];

    /// <summary>
    /// The key on season and user allows one row for each player and month. Register relies on it
    /// to notice a second registration.
    /// </summary>
    public override string[] Migrations =>
    [
        """
        CREATE TABLE board_seasons (
            user TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE, season INTEGER NOT NULL, name TEXT NOT NULL, country TEXT NOT NULL,
            score INTEGER NOT NULL, scored_at INTEGER NOT NULL, joined_at INTEGER NOT NULL, data TEXT NOT NULL, PRIMARY KEY (season, user));
        """,
    ];

    Season Current => Schedule.Monthly.Latest(Now);

    Reply Register(Call call)
    {
        var entry = call.Body<Registration>();
        MustRun(entry.SeasonId);
        // OR IGNORE leaves an existing row alone, so registering twice neither sets a score back
        // to 0 nor changes the name. The reply then shows the row as it stands.
        Db.Run($"""
            INSERT OR IGNORE INTO board_seasons VALUES (
                {call.UserId}, {Current.Number}, {Limits.Text(entry.Name, Limits.Name, "name")}, {Boards.CountryOf(entry.Country)},
                0, {Now}, {Now}, {Wire.Write(Limits.MetaData(entry.MetaData) ?? [])})
            """);
        return Reply.Success(new { player = Show(Current, Find(Current, call.UserId)) });
    }

    Reply Update(Call call)
    {
        var change = call.Body<Change>();
        MustRun(change.SeasonId);
        Refusal.Unless(change.Score >= 0, "invalid score");
        // The old row must be there: it supplies the time and the data that are kept below.
        var entry = Find(Current, call.UserId) ?? throw new Refusal("not registered");
        // Sending the same score again keeps scored_at, and with it the place among equals: 500
        // reached at 10:00 and sent again at 12:00 still counts from 10:00. A different score,
        // even a lower one, replaces the old and takes the present time.
        Db.Run($"""
            UPDATE board_seasons SET name = {Limits.Text(change.Name, Limits.Name, "name")}, country = {Boards.CountryOf(change.Country)},
                score = {change.Score}, scored_at = {(change.Score == entry.Score ? entry.ScoredAt : Now)},
                data = {Wire.Write(Limits.MetaData(change.MetaData) ?? entry.Data)}
            WHERE season = {Current.Number} AND user = {call.UserId}
            """);
        return Reply.Success();
    }

    /// <summary>Ranks count from 1; 0 is none.</summary>
    Reply GetLeaderBoard(Call call)
    {
        var query = call.Body<BoardQuery>();
        var season = Named(query.SeasonId);
        var global = Ranked(season);
        // FindAll keeps the order of the global list, so no second sort is needed. Both ranks are
        // sought in the full lists, before the cut to ListLength, and FindIndex gives -1 for a
        // player without a row, which + 1 turns into 0.
        var local = global.FindAll(entry => entry.Country == Boards.CountryOf(query.Country));
        return Reply.Success(new
        {
            global = global.Take(Boards.ListLength).Select(entry => Show(season, entry)),
            local = local.Take(Boards.ListLength).Select(entry => Show(season, entry)),
            player = Show(season, Find(season, call.UserId)),
            globalRank = global.FindIndex(entry => entry.UserId == call.UserId) + 1,
            localRank = local.FindIndex(entry => entry.UserId == call.UserId) + 1,
            isSeasonOver = Now >= season.End,
        });
    }

    Reply GetOngoing(Call call) => Reply.Success(new
    {
        season = new
        {
            seasonId = IdOf(Current),
            seasonNumber = Current.Number,
            startTime = Current.Start,
            endTime = Current.End,
            isAlive = true,
        },
        player = Show(Current, Find(Current, call.UserId)),
        remainingTime = (int)(Current.End - Now).TotalSeconds,
    });

    Reply GetTopPlayers(Call call)
    {
        // A count of zero or less gives an empty list, since Take then yields nothing.
        var count = Math.Min(call.Body<TopQuery>().Count, Boards.ListLength);
        return Reply.Success(new { topPlayers = Ranked(Current).Take(count).Select(entry => Show(Current, entry)) });
    }

    void MustRun(string seasonId) => Refusal.Unless(Named(seasonId) == Current, "the season isn't running");

    Season Named(string seasonId)
    {
        // The number is turned back into an id and compared, so one spelling is accepted:
        // "season-03" parses to 3 but isn't "season-3", and is refused. Seasons after the current
        // one are refused too.
        var isKnown = int.TryParse(seasonId.Replace(IdPrefix, ""), out var number) && number >= 1 && number <= Current.Number;
        Refusal.Unless(isKnown && seasonId == IdPrefix + number, "season not found");
        return Schedule.Monthly.Numbered(number);
    }

    static string IdOf(Season season) => IdPrefix + season.Number;

    Entry? Find(Season season, string userId) =>
        Db.First($"SELECT * FROM board_seasons WHERE season = {season.Number} AND user = {userId}", Read);

    List<Entry> Ranked(Season season)
    {
        var residents = Server.Residents.All.Select(resident =>
        {
            // The moment stops at the season's end, so a resident is asked about a finished season
            // as of its last moment, not as of today.
            var (score, scoredAt) = resident.ScoreIn(IdOf(season), new Scoring(), season.Start, Now < season.End ? Now : season.End);
            return new Entry(resident.UserId, resident.Name, resident.Country, score, scoredAt, season.Start, null);
        });
        var players = Db.Rows($"SELECT * FROM board_seasons WHERE season = {season.Number} ORDER BY rowid", Read);
        // Who reached a score earlier stands higher. The sort is stable, so at equal times
        // residents come before players, and players stay in rowid order.
        return [.. residents.Concat(players).OrderByDescending(entry => entry.Score).ThenBy(entry => entry.ScoredAt)];
    }

    /// <summary>
    /// The positions are those of the table's columns, because the queries select *. Position 1,
    /// the season, is skipped: the caller has named it already.
    /// </summary>
    static Entry Read(Row row) => new(row.Text(0), row.Text(2), row.Text(3), row.Int(4), row.Date(5), row.Date(6), row.FreeData(7));

    object? Show(Season season, Entry? entry)
    {
        if (entry is null)
            return null;
        // Name, country and score are those of the row, while the common fields come from the
        // player's card.
        var card = Server.Players.Card(entry.UserId);
        return new
        {
            userId = entry.UserId,
            seasonId = IdOf(season),
            seasonNumber = season.Number,
            country = entry.Country,
            name = entry.Name,
            score = entry.Score,
            scoreUpdatedAt = entry.ScoredAt,
            metaData = card.MetaData(entry.Data),
            commonInt = card.Document.Ints,
            commonFloat = card.Document.Floats,
            commonString = card.Document.Strings,
            createdAt = entry.JoinedAt,
            updatedAt = entry.ScoredAt,
        };
    }
}
