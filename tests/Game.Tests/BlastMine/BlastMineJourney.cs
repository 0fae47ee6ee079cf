/*
 * Plays the mine event through the game's popups: join, score, let the round run out, take the
 * result and start the next one. The screens are driven by taps and waits, while score, stage and
 * attempt are read from the manager directly. Pass moves the time to end rounds and days, and
 * Restart shows what outlives a new start of the game. EndRound and StartNext work in turn: the
 * first stops at the transition popup, where the second begins.
 */
namespace Orbolo.Tests.BlastMine;

public class BlastMineJourney : Journey
{
    /// <summary>A Tuesday, in the middle of a minute.</summary>
    const string Day = "2027-03-09 12:00:20";

    /// <summary>
    /// Read anew at each use, so no test holds on to an instance from before a Restart.
    /// </summary>
    static BlastMineManager Mine => BlastMineManager.Instance;

    [Fact]
    public void A_miner_joins_before_a_level_scores_wins_a_stage_loses_one_and_finishes_the_day()
    {
        Begin(new() { Level = 34, Date = Day });
        Tap("Play");
        WaitFor<ReadyPopup>();
        Picture("mine-invitation");
        Tap("Join");
        WaitFor<BlastMineStartPopup>();
        Picture("mine-start");
        Tap("Start");
        // Joining shows two lessons in a row, each closed by hand, before the main popup comes.
        for (var step = 1; step <= 2; step++)
        {
            WaitFor<PlayTutorialPopup>();
            Seconds(1);
            Picture($"mine-lesson{step}");
            Leave();
        }
        WaitFor<BlastMineMainPopup>();
        Seconds(1);
        Leave();
        WaitFor<ReadyPopup>();
        Dismiss();

        StartLevel();
        var blasted = ThrowBomb();
        Assert.InRange(blasted, 1, 19);
        WinLevel();
        // The score is the number of blasted bubbles times 1, 3 or 5: 4 bubbles may give 4, 12 or
        // 20. The test leaves open which factor applies.
        Assert.Contains(Mine.CurrentScore, (int[])[blasted, blasted * 3, blasted * 5]);
        // These points are enough to win the round. Further down a score of 0 loses and 900 wins.
        Mine.AddScore(500);
        // Ten minutes leave the round running, but give the rivals time to score, so that everyone
        // on the board has more than zero.
        Pass(minutes: 10);
        Restart();
        var board = Mine.GetLeaderboard();
        Assert.Equal(5, board.Count);
        Assert.All(board, miner => Assert.True(miner.Score > 0));
        Restart();
        // No time has passed since the board was read, so another start has to show the same
        // miners in the same order.
        Assert.Equal(board.Select(miner => miner.Nickname), Mine.GetLeaderboard().Select(miner => miner.Nickname));
        Tap("Play");
        WaitFor<ReadyPopup>();
        Seconds(2);
        Picture("mine-strip");
        Dismiss();

        EndRound("Claim", "mine-won");
        Assert.Equal((2, 1), (Mine.CurrentStage, Mine.CurrentAttempt));
        Assert.True(RewardManager.GetItemCount("fire") > 0);
        StartNext("Stage 2 Unlocked!", score: 0);
        EndRound("Continue", "mine-lost");
        // A lost round keeps the stage and raises the attempt; the won one before it raised the
        // stage and began again at attempt 1.
        Assert.Equal((2, 2), (Mine.CurrentStage, Mine.CurrentAttempt));
        StartNext("Play Again!", score: 900);
        EndRound("Claim", "mine-won2");
        StartNext("Stage 3 Unlocked!", score: 900);
        EndRound("Claim", "mine-won3");
        // After the third stage there is no next heading to start from: the day is finished and
        // the banner is gone.
        See("Amazing Blasting!");
        Dismiss();
        Assert.Empty(Active<BlastMineBanner>());

        Pass(days: 1);
        Restart();
        // The next day offers the start popup again, as it does to somebody who hasn't joined.
        Assert.Equal((BlastMineOpenAction.StartPopup, 2), (Mine.ResolveOpenAction(), Mine.GetTierForStage(2)));
    }

    [Fact]
    public void It_invites_by_itself_and_a_round_of_yesterday_pays_without_opening_a_stage()
    {
        Begin(new() { Level = 34, Date = Day, KeepsPopups = true, HasSeenEarlier = false });
        // Other popups may come before the invitation, so the lobby is visited up to six times.
        // Each visit closes popups until none is left or the invitation is on top, which must not
        // be dismissed.
        for (var visit = 0; visit < 6 && Scene.CurrentPopup is not BlastMineStartPopup; visit++)
        {
            Restart();
            Seconds(3);
            DismissUntil(() => Scene.CurrentPopup == null || Scene.CurrentPopup is BlastMineStartPopup, "popups keep coming");
        }
        WaitFor<BlastMineStartPopup>();
        Tap("Start");
        Dismiss();
        Mine.AddScore(900);
        var bombs = RewardManager.GetItemCount("fire");
        Pass(days: 1);
        Restart();
        Seconds(3);
        Dismiss();

        // The lobby holds rewards back on a day's first visit.
        Restart();
        Seconds(3);
        DismissUntil(() => !Mine.HasJoinedRound, "the result was not offered");
        Assert.True(RewardManager.GetItemCount("fire") > bombs);
        // The 900 points won yesterday's round and its reward was paid, yet the mine is back at
        // stage 1, attempt 1, instead of opening stage 2.
        Assert.Equal((1, 1), (Mine.CurrentStage, Mine.CurrentAttempt));
    }

    [Fact]
    public void A_round_with_an_unreadable_key_does_not_keep_the_mine_shut()
    {
        Begin(new() { Level = 34, Date = Day, HasServer = false });
        // The key lacks the date, stage and attempt that a round key needs. The failure is
        // reported, but a new round must still start, and without the 7 points stored beside the
        // key.
        Mine.ImportUserDataJson("""{"roundKey":"BlastMine_x","score":7}""");
        ExpectFailure("BlastMine_x");
        Assert.True(Mine.StartRound(isFromForcePopup: false, isNewJoin: true));
        Assert.Equal(0, Mine.CurrentScore);
    }

    /// <summary>
    /// Fires the bomb and then takes one shot with it. The count returned is the session's total,
    /// so it is this bomb's alone only in a freshly started level.
    /// </summary>
    int ThrowBomb()
    {
        var puzzle = PlayPage.puzzleCtrl;
        puzzle.BallFire(isActiveCancel: false, isSuper: false);
        Seconds(1);
        Shoot(1);
        return puzzle.SessionBombDestroyCount;
    }

    /// <summary>
    /// Needs the transition popup that EndRound leaves open, and checks its heading before
    /// starting. The score is added while the new round's page is open.
    /// </summary>
    void StartNext(string heading, int score)
    {
        See(heading);
        Tap("Start");
        WaitFor<BlastMineMainPopup>();
        Seconds(1);
        Picture("mine-page");
        Mine.AddScore(score);
        Dismiss();
    }

    void EndRound(string button, string picture)
    {
        // Twenty-one minutes outlast the round.
        Pass(minutes: 21);
        Seconds(2);
        // The result may come up by itself; only when no popup is open is it fetched by tapping
        // the banner.
        if (Scene.CurrentPopup == null)
            Tap<BlastMineBanner>();
        DismissUntil<BlastMineMainPopup>();
        Seconds(1);
        Picture(picture);
        Tap(button);
        Seconds(2);
        Picture(picture + "-paid");
        DismissUntil<BlastMineTransitionPopup>();
        Picture(picture + "-next");
    }
}
