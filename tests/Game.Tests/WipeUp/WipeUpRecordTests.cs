/*
 * Checks that a saved climb from an installation with lower goals is converted on loading, and
 * just once.
 */
namespace Orbolo.Tests.WipeUp;

public class WipeUpRecordTests : GameTest
{
    [Theory]
    [InlineData("2619.1.0", 50, 5, 55)]
    [InlineData("2619.1.0", 100, 10, 150)]
    [InlineData("2620.1.0", 50, 5, 50)]
    public void A_climb_that_began_with_lower_goals_is_carried_over_once(string installed, int score, int floor, int carried)
    {
        Preferences.SetText("InstallVersion", installed);
        Preferences.SetText(WipeUpUserData.PlayerPrefsKey,
            $$"""{"tier":1,"score":{{score}},"clearedStep":{{floor}},"lastSeenScore":{{score}},"stepRewardClaimed":[true]}""");
        Restart();
        // The second load would raise the score again if the first had not recorded the
        // conversion.
        for (var load = 1; load <= 2; load++)
        {
            var record = WipeUpUserData.Load();
            Assert.Equal((carried, carried, floor), (record.score, record.lastSeenScore, record.clearedStep));
            Assert.Equal((true, 10, 0), (record.IsStepClaimed(1), record.stepRewardClaimed.Length, record.eventInfoRoundVersion));
        }
    }
}
