/*
 * Checks the invented residents who fill teams and leaderboards: their number and variety, their
 * scores over time, and the team and nickname data shown with them. The tests read
 * Server.Residents, Server.Players and Server.Tables directly, without requests. Restart replaces
 * the server, so its properties must be read anew afterwards.
 */
namespace Orbolo.Tests;

public class ResidentTests : CoreTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(-77)]
    [InlineData(long.MaxValue)]
    public void Nine_hundred_different_people_live_in_forty_teams(long seed)
    {
        Restart(settings => settings with { Seed = seed, Country = "DE" });
        var all = Server.Residents.All;

        Assert.Equal(900, all.DistinctBy(resident => resident.Name).Count());
        Assert.Equal(40, Server.Residents.Teams.DistinctBy(team => team.Name).Count());
        Assert.All(Server.Residents.Teams, team => Assert.InRange(team.Members.Count, 10, 30));
        // The server's own country holds a share of roughly 16 to 24 percent of the 900.
        Assert.InRange(all.Count(resident => resident.Country == "DE"), 140, 220);
        // Levels must span the game: somebody in the lowest twentieth, somebody in the highest.
        Assert.InRange(all.Min(resident => resident.Level), 1, Server.Tables.LevelCount / 20);
        Assert.InRange(all.Max(resident => resident.Level), Server.Tables.LevelCount * 19 / 20, Server.Tables.LevelCount);
    }

    [Fact]
    public void A_score_never_falls_and_is_the_same_after_a_restart_with_another_seed()
    {
        // Hourly scores over one week for 60 residents. The hour is passed as an argument, so the
        // clock stays still.
        List<int[]> Courses() =>
        [
            .. Server.Residents.All.Take(60).Select(resident => Enumerable.Range(0, 7 * 24)
                .Select(hour => resident.ScoreIn("week", new Scoring(15, Tempo: 4), Now, Now.AddHours(hour)).Score).ToArray()),
        ];

        // A folder is set first so that the residents outlast the restart; the new seed must then
        // change nothing.
        UseFolder();
        var courses = Courses();
        // A course equal to its own sorted copy never falls.
        Assert.All(courses, course => Assert.Equal(course.Order(), course));
        Assert.All(courses, course => Assert.Equal(0, course[0]));
        Assert.True(courses.Count(course => course[^1] > 0) > 50);

        Restart(settings => settings with { Seed = 2 });
        Assert.Equal(courses, Courses());
    }

    [Fact]
    public void The_server_alone_says_which_team_somebody_is_in()
    {
        var resident = Server.Residents.All[500];
        // The player's own entry is kept, but teamInfo is replaced by the real team, or removed
        // for somebody without one.
        var forged = new JsonObject { ["lane"] = 2, ["teamInfo"] = "forged" };

        var shown = Server.Players.Card(resident.UserId).MetaData(forged);
        Assert.Equal(resident.Team.TeamId, (string?)shown["teamInfo"]!["teamId"]);
        Assert.Equal("""{"lane":2}""", Server.Players.Card(NewPlayer().UserId).MetaData(forged).ToJsonString());
    }

    [Fact]
    public void The_nicknames_suit_the_game_too()
    {
        var names = Server.Tables.Get<string[]>("Nicknames");
        Assert.Equal(4200, names.Length);
        // Two to fifteen ASCII letters and digits, with a letter first.
        Assert.All(names, name => Assert.Matches("^[A-Za-z][A-Za-z0-9]{1,14}$", name));
    }
}
