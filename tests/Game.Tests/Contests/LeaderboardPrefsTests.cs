/*
 * Checks that a leaderboard survives in the preferences, apart for each environment, and that its
 * end time is right in local time.
 */
using ZelqPlatform.Vantrel;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace Orbolo.Tests;

public class LeaderboardPrefsTests : GameTest
{
    [Fact]
    public void A_leaderboard_comes_back_with_its_entries_in_its_own_environment_only()
    {
        var here = Enum.GetValues<Environment>()[0];
        var elsewhere = Enum.GetValues<Environment>()[1];
        var board = new LeaderboardData { groupId = "g1", itemDatas = [new VantrelRaceItemData { Name = "Mia", Score = 7, Rank = 1 }] };
        var prefs = new LeaderboardPrefs(here);
        Assert.Equal(ZelqConstants.Success, prefs.Set("race", board));
        // A key that is taken refuses a second Set.
        Assert.Equal(ZelqConstants.Fail, prefs.Set("race", board));

        // A new instance has to read what the first one stored.
        var read = new LeaderboardPrefs(here).Get("race")!;
        var entry = Assert.Single(read.itemDatas);
        Assert.Equal(("g1", "Mia", 7, 1), (read.groupId, entry.Name, entry.Score, entry.Rank));
        Assert.Null(new LeaderboardPrefs(elsewhere).Get("race"));
    }

    [Fact]
    public void A_leaderboard_ends_on_time_when_the_clocks_change_before()
    {
        Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        Clock.UtcNow = new(2026, 3, 28, 12, 0, 0, DateTimeKind.Utc);
        var board = new LeaderboardData();
        board.SetEndTime(2 * 24 * 60 * 60);
        // It is 13:00 in Berlin at the start. The clocks go forward on March 29, so 48 hours later
        // it is 14:00; adding two days to the local time would give 13:00.
        Assert.Equal(new DateTime(2026, 3, 30, 14, 0, 0), board.localEndTime);
    }
}
