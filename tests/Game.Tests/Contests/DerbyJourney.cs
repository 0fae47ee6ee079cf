namespace Orbolo.Tests;

/// <summary>The weekly derby, from the popup of a cleared level and from its page.</summary>
public class DerbyJourney : ContestJourney
{
    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;
    static int MyScore => WeeklyDerbyManager.MyScoreOf(Derby.Current);

    [Fact]
    public void A_week_is_joined_won_claimed_and_followed_by_the_next()
    {
        Begin(new() { Level = 45 });
        ClearLevel();
        Picture("derby-invitation");
        Tap("Join");
        WaitUntil(() => Derby.Fsm.State == WeeklyDerbyState.Participating, "he hasn't joined");
        Seconds(1);
        Picture("derby-strip");
        LeaveLevel();
        Dismiss();
        WinLevel();
        Dismiss();
        Assert.Equal(1, MyScore);

        WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, 900);
        Await(Derby.FlushOfflineScoreAsync());
        Pass(days: 7);
        Restart();
        var coins = Coins;
        Tap(Find<LevelSceneMenu>().Leaderboard);
        See("Check your rank");
        Seconds(1.5f);
        Picture("derby-ended");
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        Dismiss();
        See("resets every Monday");
        Seconds(1);
        Picture("derby-next");

        Kill();
        Assert.Equal((WeeklyDerbyState.Participating, 0), (Derby.Fsm.State, MyScore));
        Assert.InRange(Coins - coins, 500, 550); // other events that ended pay a few coins too
    }

    [Fact]
    public void Points_wait_out_a_server_that_is_away_and_a_kill()
    {
        Begin(new() { Level = 45 });
        Assert.True(Await(Derby.JoinAsync()));
        Server.IsDown = true;
        Derby.ReportClear();
        Derby.ReportClear();
        Seconds(2);
        Server.IsDown = false;

        Kill();

        WaitUntil(() => MyScore == 2, "the points haven't arrived");
        Assert.Equal(0, WeeklyDerbyScoreCache.Get(Derby.Current!.rankingData!.rankingId));
    }

    [Fact]
    public void A_grant_that_was_cut_short_is_paid_once_as_far_as_it_can_be_read()
    {
        Begin(new() { Level = 45, Coins = 100, Saved = static () => WeeklyDerbyScoreCache.SetPendingGrant("coin:20||fire:x|:3|coin:-1|coin:5") });
        Assert.Equal(125, Coins);
        Kill();
        Assert.Equal(125, Coins);
    }
}
