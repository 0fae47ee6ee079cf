/*
 * Plays the weekly derby through the game's screens and against the test server: joining, scoring,
 * the end of a week, the claim and the move into the next week. Points go into
 * WeeklyDerbyScoreCache first, and a flush uploads them. Several tests cut the connection or kill
 * the game between two steps, then compare coins and score to see that nothing is lost or counted
 * twice. EndWeekWith brings a player to the point where last week's result waits for him.
 */
using ZelqPlatform.Trovane;

namespace Orbolo.Tests;

/// <summary>The weekly derby, from the popup of a cleared level and from its page.</summary>
public class DerbyJourney : ContestJourney
{
    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;
    static int MyScore => WeeklyDerbyManager.MyScoreOf(Derby.Current);

    /// <summary>
    /// Both dates are Wednesdays, so five days later it is Monday and a new week has begun.
    /// </summary>
    [Theory]
    [InlineData("2027-03-10 12:00"), InlineData("2037-03-11 12:00")]
    public void A_week_is_joined_won_claimed_and_followed_by_the_next(string wednesday)
    {
        Begin(new() { Level = 45, Date = wednesday });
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
        // The level cleared before he joined gives no point; the one won afterwards does.
        Assert.Equal(1, MyScore);

        // The points go straight into the cache, which spares hundreds of wins on the way to a
        // prize.
        WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, 900);
        Await(Derby.FlushOfflineScoreAsync());
        Pass(days: 5);
        ComeBack(times: 3);
        var coins = Coins;
        Assert.Equal(1, Find<LevelSceneMenu>().Leaderboard.GetInChildren<Badge>()!.GetCount());
        Picture("derby-dot");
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
        // After the claim he is already in the new week, with no points, and the restart doesn't
        // pay the prize again.
        Assert.Equal((WeeklyDerbyState.Participating, 0), (Derby.Fsm.State, MyScore));
        Assert.Equal(coins + Prizes.OfContest("orbolo-weekly"), Coins);
    }

    [Theory]
    [InlineData(900), InlineData(0)]
    public void Friends_who_join_hours_apart_see_each_other_climb(int residents)
    {
        Begin(new() { Level = 45, Date = "2027-03-08 09:00", Residents = residents });
        // Ann's folder is kept because her saved game has to be opened again after Bob has played
        // on another device.
        var (ann, annsComputer) = (TrovaneHelper.UserId!, Folder);
        JoinWith(points: 1);
        Pass(hours: 6);
        BeginOnAnotherDevice(new() { Level = 700 });
        var bob = TrovaneHelper.UserId!;
        JoinWith(points: 2);
        Assert.Equal((1, 2), (ScoreOf(ann), ScoreOf(bob)));

        Quit();
        // The folder is changed between Quit and Start, so that the next start reads Ann's save
        // and not Bob's.
        Folder = annsComputer;
        Start();
        Dismiss();
        Assert.Equal((1, 2), (ScoreOf(ann), ScoreOf(bob)));
        // Without residents the group holds just Ann and Bob; with them it is filled up to 30.
        Assert.Equal(residents == 0 ? 2 : 30, Derby.Current!.groupData!.leaderboard!.Count);
        Tap(Find<LevelSceneMenu>().Leaderboard);
        See("resets every Monday");
        Seconds(1);
        Picture($"derby-friends-{residents}");

        void JoinWith(int points)
        {
            Assert.True(Await(Derby.JoinAsync()));
            WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, points);
            Await(Derby.FlushOfflineScoreAsync());
        }

        // A player who isn't in the group gives null, so the comparison fails instead of throwing.
        static int? ScoreOf(string player) => Derby.Current!.groupData!.leaderboard!.GetValueOrDefault(player)?.score;
    }

    [Fact]
    public void A_week_without_a_prize_is_closed_with_Continue()
    {
        EndWeekWith(points: 1);
        var coins = Coins;
        Tap(Find<LevelSceneMenu>().Leaderboard);
        Tap("Continue");
        var board = Find<WeeklyDerbyTransition>().board;
        // Halfway through the slide the old and the new board are both there, each with a row for
        // one ranker. A second later one row is left.
        WaitUntil(() => board.AnchoredPosition.X is > 0 and < 400, "the new week doesn't slide in");
        Assert.Equal(2, Active<WeeklyDerbyLeaderboardRankerItemHolder>().Count);
        Picture("derby-slide");
        Seconds(1);
        Assert.Single(Active<WeeklyDerbyLeaderboardRankerItemHolder>());
        See("resets every Monday");
        Assert.Equal((WeeklyDerbyState.Participating, coins), (Derby.Fsm.State, Coins));
    }

    [Fact]
    public void The_prize_can_be_claimed_under_the_popup_of_a_cleared_level()
    {
        EndWeekWith(points: 900);
        ClearLevel();
        See("Claim");
        // Read after the level is cleared, so that the difference shows the prize alone.
        var coins = Coins;
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        Assert.Equal(coins + Prizes.OfContest("orbolo-weekly"), Coins);
        DismissUntil<ClearPopupHandler>();
        See("1st");
    }

    [Fact]
    public void A_receipt_that_got_no_answer_pays_once()
    {
        EndWeekWith(points: 900);
        var coins = Coins;
        // The server handles the receipt but the game doesn't hear of it. The restart has to pay
        // the prize, and a further claim must add nothing.
        Server.LoseNextReply("/races/weekly/ReceiveRewards");
        Assert.False(Await(Derby.ClaimRewardsAsync()).Success);
        Kill();
        WaitUntil(() => Coins > coins, "the prize is lost");
        Await(Derby.ClaimRewardsAsync());
        Assert.Equal(coins + Prizes.OfContest("orbolo-weekly"), Coins);
    }

    [Fact]
    public void Points_whose_upload_got_no_answer_count_once()
    {
        Begin(new() { Level = 45 });
        Assert.True(Await(Derby.JoinAsync()));
        var week = Derby.Current!.rankingData!.rankingId;
        WeeklyDerbyScoreCache.Add(week, 3);
        Server.LoseNextReply("/races/weekly/updateGroupLeaderBoard");
        Await(Derby.FlushOfflineScoreAsync());
        // Without an answer the points stay in the cache, as the game can't know that they have
        // arrived.
        Assert.Equal(3, WeeklyDerbyScoreCache.Get(week));

        WeeklyDerbyScoreCache.Add(week, 1);
        Await(Derby.FlushOfflineScoreAsync());

        // The second upload carries 3 + 1 = 4 points, of which the server already has 3. The score
        // must be 4 and not 7.
        Assert.Equal((4, 0), (MyScore, WeeklyDerbyScoreCache.Get(week)));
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
        // The server is back before the kill, so the new start can upload the two points, which
        // must have been saved.
        Server.IsDown = false;

        Kill();

        WaitUntil(() => MyScore == 2, "the points haven't arrived");
        Assert.Equal(0, WeeklyDerbyScoreCache.Get(Derby.Current!.rankingData!.rankingId));
    }

    [Fact]
    public void Points_of_an_outage_arrive_without_another_win()
    {
        Begin(new() { Level = 45 });
        Assert.True(Await(Derby.JoinAsync()));
        Server.IsDown = true;
        WinLevel();
        Dismiss();
        Server.IsDown = false;
        // Nobody wins or restarts after the outage, so the game has to try the upload again by
        // itself.
        WaitUntil(static () => MyScore == 1, "the point waits for the next win", 90);
    }

    [Fact]
    public void A_grant_that_was_cut_short_is_paid_once_as_far_as_it_can_be_read()
    {
        Begin(new()
        {
            Level = 45,
            Coins = 100,
            Saved = static () => WeeklyDerbyScoreCache.SetPendingGrant("coin:20||fire:x|:3|coin:-1|coin:5"),
        });
        // From 100 coins, the readable entries add 20 and 5. The empty one, the one without a
        // number, the one without a name and the negative one are passed over. The second check
        // shows that the grant is gone once paid.
        Assert.Equal(125, Coins);
        Kill();
        Assert.Equal(125, Coins);
    }

    /// <summary>
    /// Leaves the prize unclaimed. With 900 points he gets one, with 1 he doesn't.
    /// </summary>
    void EndWeekWith(int points)
    {
        Begin(new() { Level = 45 });
        Assert.True(Await(Derby.JoinAsync()));
        WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, points);
        Await(Derby.FlushOfflineScoreAsync());
        Pass(days: 5);
        ComeBack(times: 3);
    }
}
