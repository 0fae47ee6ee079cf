/*
 * Checks the weekly derby's local score cache: points are tied to one season and kept between 0
 * and OfflineScoreCap, and ClearAll removes what the setters stored.
 */
using static Orbolo.VantrelWeekly.WeeklyDerbyConstants;

namespace Orbolo.Tests;

public class WeeklyDerbyScoreCacheTests : GameTest
{
    [Fact]
    public void Points_belong_to_one_week_and_stay_within_their_bounds()
    {
        WeeklyDerbyScoreCache.Add("spring", 998);
        WeeklyDerbyScoreCache.Add("spring", 5);
        // 998 + 5 = 1003 is more than the cache may hold, so the cap comes back.
        Assert.Equal(OfflineScoreCap, WeeklyDerbyScoreCache.Get("spring"));

        // Points for a new season push out those of the old one.
        WeeklyDerbyScoreCache.Add("summer", 3);
        Assert.Equal((0, 3), (WeeklyDerbyScoreCache.Get("spring"), WeeklyDerbyScoreCache.Get("summer")));
        // Taking 5 from 3 must end at 0, not at -2.
        WeeklyDerbyScoreCache.Consume("summer", 5);
        Assert.Equal(0, WeeklyDerbyScoreCache.Get("summer"));
    }

    [Fact]
    public void Nothing_is_left_once_all_is_cleared()
    {
        // Fills every value that is read below, so that a default found there proves the clearing.
        WeeklyDerbyScoreCache.Add("spring", 3);
        WeeklyDerbyScoreCache.SetUnanswered("spring", 0, 3);
        WeeklyDerbyScoreCache.SetJoinedSeason("spring");
        WeeklyDerbyScoreCache.SetLastViewedSeason("winter");
        WeeklyDerbyScoreCache.SetOpenBadgeDismissed("spring");
        WeeklyDerbyScoreCache.SetPendingGrant("coin:5");
        WeeklyDerbyScoreCache.ClearAll();

        Assert.Equal((0, null), (WeeklyDerbyScoreCache.Get("spring"), WeeklyDerbyScoreCache.GetUnanswered("spring")));
        Assert.False(WeeklyDerbyScoreCache.IsJoinedSeason("spring") || WeeklyDerbyScoreCache.IsOpenBadgeDismissed("spring"));
        Assert.Equal(("", ""), (WeeklyDerbyScoreCache.GetLastViewedSeason(), WeeklyDerbyScoreCache.GetPendingGrant()));
    }
}
