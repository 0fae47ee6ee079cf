/*
 * Checks that free-form data with an unreadable number is refused on upload and, where it is
 * already stored, doesn't stop the lists from being read. The test registers a player and a team,
 * tries three upload routes, then writes the number straight into the tables and reads the lists
 * as a new player.
 */
using System.Text.Json.Nodes;
using ZelqPlatform.Marquel;

namespace Orbolo.Tests;

public class FreeDataTests : OnlineTest
{
    /// <summary>
    /// Valid JSON, but 400 digits exceed the largest double, about 1.8e308.
    /// </summary>
    static readonly string poison = $$"""{"a":{{new string('9', 400)}}}""";

    [Fact]
    public void A_number_that_games_can_t_read_spoils_nobody_s_list()
    {
        var stranger = new TestChatter(Server.Core, Server.NewPlayer(), "Stranger");
        var (userId, teamId) = (stranger.Id, stranger.Found("Strangers"));
        var seasonId = (string?)stranger.Player.Do("/boards/season/getOngoingSeason", new { })["season"]!["seasonId"];
        JsonObject change = new()
        {
            ["userId"] = userId,
            ["teamId"] = teamId,
            ["seasonId"] = seasonId,
            ["name"] = "Stranger",
            ["score1"] = 100_000,
            ["score2"] = 0,
        };
        foreach (var route in (string[])["/boards/players/update", "/boards/teams/update", "/boards/season/register"])
        {
            // The same body without metaData must pass first. That puts the stranger on the boards
            // and shows that the refusal below is due to metaData alone.
            stranger.Player.Do(route, change);
            var poisoned = change.DeepClone();
            poisoned["metaData"] = JsonNode.Parse(poison);
            Assert.Equal("Invalid input", (string?)stranger.Player.Post(route, poisoned)["reason"]);
        }

        // Servers that knew no limit have let some in.
        Server.Core.Transact(() =>
        {
            // Goes round the routes, since they would refuse this value.
            Server.Core.Db.Run($"UPDATE board_players SET data = {poison}");
            Server.Core.Db.Run($"UPDATE board_teams SET data = {poison}");
            Server.Core.Db.Run($"UPDATE board_seasons SET data = {poison}");
        });

        T Ask<T>(string route) where T : class =>
            JsonConverter.Deserialize<T>(Server.NewPlayer().Do(route, new { seasonId }).ToJsonString())!;
        Assert.Contains(Ask<PlayersListResponse>("/boards/players/list").global!, player => player!.userId == userId);
        Assert.Contains(Ask<TeamsListResponse>("/boards/teams/list").global!, team => team!.teamId == teamId);
        Assert.Contains(Ask<SeasonGetLeaderBoardResponse>("/boards/season/getLeaderBoard").global!, player => player!.userId == userId);
    }
}
