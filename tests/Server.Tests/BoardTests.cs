/*
 * Tests the boards of players, of teams and of a month's season through the requests a game sends.
 * The server's residents fill the boards beside the test's own players, so expected counts and
 * team scores are worked out from Server.Residents. Upload puts a player on the players' board,
 * mostly at a level that places him above the residents.
 */
namespace Orbolo.Tests;

public class BoardTests : CoreTest
{
    /// <summary>
    /// Above any resident's level or season score, so that the test's players take the first places
    /// and can be checked by position.
    /// </summary>
    const int BeyondResidents = 100_000;

    [Fact]
    public void Players_stand_by_level_then_medals_then_who_was_there_first()
    {
        var first = NewPlayer();
        var second = NewPlayer();
        var decorated = NewPlayer();
        Upload(first, "First", BeyondResidents, country: "IS");
        Upload(second, "Second", BeyondResidents);
        Upload(decorated, "Decorated", BeyondResidents, medals: 1);
        // The same level under a new name must change the name but not the time at which the level
        // was reached, or Renamed would fall behind Second.
        Upload(first, "Renamed", BeyondResidents, country: "IS");

        var lists = second.Do("/boards/players/list", new { country = "IS" });

        var global = lists["global"]!.AsArray();
        Assert.Equal(["Decorated", "Renamed", "Second"], global.Take(3).Select(row => (string?)row!["name"]));
        Assert.Equal(Server.Residents.All.Count + 3, global.Count);
        Assert.All(
            global,
            row => Assert.True(row!["commonInt"] is JsonObject && row["commonFloat"] is JsonObject && row["commonString"] is JsonObject));
        // The local list holds only the asked country, and no resident may come from this one.
        Assert.Equal(["Renamed"], lists["local"]!.AsArray().Select(row => (string?)row!["name"]));
    }

    [Fact]
    public void Nobody_writes_for_another_player_or_team()
    {
        var player = NewPlayer();
        var other = NewPlayer();
        // The other player is on the board already, so the refusals below are not for want of a
        // row.
        Upload(other, "Other", 5);
        var team = Server.Residents.Teams[0].TeamId;

        AssertRefused(
            player.Post("/boards/players/update", new { userId = other.UserId, name = "x", score1 = 1, score2 = 0 }), Call.WrongUser);
        AssertRefused(
            player.Post("/boards/players/updateMetaData", new { userIds = (string[])[other.UserId], metaData = new { } }), Call.WrongUser);
        AssertRefused(player.Post("/boards/teams/update", new { teamId = team, metaData = new { badgeIndex = 3 } }), "wrong team");
    }

    [Fact]
    public void A_teams_score_is_the_sum_of_its_members()
    {
        var reply = NewPlayer().Do("/boards/teams/list", new { country = "US" });

        // Works out the best team from its members' levels, which the reply's first row must
        // match.
        var best = Server.Residents.Teams.MaxBy(team => team.Members.Sum(member => member.Level))!;
        var row = reply["global"]![0]!;
        Assert.Equal(
            (best.TeamId, best.Members.Sum(member => member.Level), best.Members.Count, best.BadgeIndex),
            ((string)row["teamId"]!, (int)row["score"]!, (int)row["memberCount"]!, (int)row["metaData"]!["badgeIndex"]!));
        Assert.Equal(Server.Residents.Teams.Count(team => team.Country == "US"), reply["local"]!.AsArray().Count);
    }

    [Fact]
    public void A_months_board_takes_scores_until_the_month_is_over()
    {
        var player = NewPlayer();
        var seasonId = (string)player.Do("/boards/season/getOngoingSeason", new { })["season"]!["seasonId"]!;
        var change = new { seasonId, name = "Mira", country = "US", score = BeyondResidents };
        player.Do("/boards/season/register", change);
        player.Do("/boards/season/update", change);

        // From 1 March to 1 April, which ends the season. Its scores are then closed, but its
        // board can still be read by the seasonId.
        Now = Now.AddMonths(1);

        AssertRefused(player.Post("/boards/season/update", change));
        var board = player.Do("/boards/season/getLeaderBoard", change);
        Assert.Equal((1, true), ((int)board["globalRank"]!, (bool)board["isSeasonOver"]!));
    }

    static void Upload(TestPlayer player, string name, int level, int medals = 0, string country = "US") =>
        player.Do("/boards/players/update", new { userId = player.UserId, name, score1 = level, score2 = medals, country });
}
