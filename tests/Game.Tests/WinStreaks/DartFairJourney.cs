/*
 * Plays the daily fair of CarnivalMidwayManager: a streak of wins opens a darts game, whose
 * balloons hide coins, and three such stages fill a day. Join enters without the popups, Count
 * feeds wins to the manager, and Throw taps one balloon by its position. The expected payment is
 * read from the saved balloon layout, whose entries follow those positions, before the darts are
 * finished. It is then compared with the wallet, which stays unchanged until the game is over.
 * Several tests end the day or restart halfway to see which progress survives.
 */
using Orbolo.CarnivalMidway;

namespace Orbolo.Tests.WinStreaks;

public class DartFairJourney : Journey
{
    /// <summary>A Tuesday of a fair week.</summary>
    static readonly MadePlayer Visitor = new() { Level = 72, Date = "2027-03-09 12:00" };

    static CarnivalMidwayManager Fair => CarnivalMidwayManager.Instance;

    [Fact]
    public void Five_wins_lead_to_the_darts_which_outlast_a_restart_and_pay_what_the_balloons_hid()
    {
        Begin(Visitor);
        Tap<CarnivalMidwayBanner>();
        WaitFor<CarnivalMidwayStartPopup>();
        Picture("fair-start");
        Tap("Play");
        for (var step = 1; step <= 2; step++)
        {
            WaitFor<PlayTutorialPopup>();
            Seconds(1);
            Picture($"fair-lesson{step}");
            Leave();
        }
        WaitFor<CarnivalMidwayMainPopup>();
        Tap("Streak");
        See("Beat 5 levels in a row");
        Seconds(.5f);
        Picture("fair-page");
        Dismiss();

        // Four wins are counted directly and the fifth is played, so that the banner can be seen
        // counting it inside the level.
        Count(wins: 4);
        StartLevel();
        ClearLevel();
        WaitUntil(() => Find<CarnivalMidwayBanner>().streakText.Text == "5/5", "the banner doesn't count the win in");
        Leave();
        DismissUntil<CarnivalMidwayMinigameTutorialPopup>();
        Seconds(1);
        Picture("fair-darts-lesson");
        // The throw itself completes the first lesson; the other two are closed by leaving them.
        Throw(4);
        for (var step = 2; step <= 3; step++)
        {
            See(step == 2 ? "Collect the coins" : "Throw all your darts");
            Seconds(1);
            Leave();
        }
        Throw(0);
        Seconds(2);
        Picture("fair-darts");

        Restart();
        Dismiss();
        var board = Fair.UserData.minigameMidState!.balloonLayout;
        Assert.Equal(86, board.Sum(balloon => balloon.coinAmount));
        // The darts at 4 and 0 were thrown before the restart and 1, 2 and 3 follow, which
        // together are the first five entries. The wallet holds nothing of the first two yet, so
        // all five are added.
        var due = Wallet.GetItemCount("coin") + board[..5].Sum(balloon => balloon.coinAmount);
        Tap<CarnivalMidwayBanner>();
        See("3 / 5");
        foreach (var position in (int[])[1, 2, 3])
            Throw(position);
        Seconds(3.2f);
        Picture("fair-darts-end");
        WaitFor<RewardChestNewPopup>();
        // The coins are in the wallet before Claim is tapped, and the same sum is checked
        // afterwards to show that the button pays nothing more.
        Assert.Equal(due, Wallet.GetItemCount("coin"));
        Picture("fair-reward");
        Tap("Claim");
        See("Beat 7 levels in a row");
        WaitFor<CarnivalMidwayStartPopup>();
        Tap("Play");
        See("0/7");
        Assert.Equal(due, Wallet.GetItemCount("coin"));
    }

    [Fact]
    public void A_loss_costs_the_streak_but_not_the_stage_and_the_next_day_begins_anew()
    {
        Join();
        Fair.UserData.currentStage = 3;
        Count(wins: 3);
        // Stops at the fair's page instead of closing it, because the message about the lost
        // streak is read there.
        LoseLevel(until: () => Scene.CurrentPopup is CarnivalMidwayMainPopup);
        See("You lost your streak!");
        Seconds(.6f);
        Picture("fair-loss");
        See("Tap to continue");
        Assert.Equal((3, 0), (Fair.UserData.currentStage, Fair.UserData.streakCount));

        Pass(days: 1);
        Restart();
        // The new day resets the stage from 3 to 1, but the record still knows that he has taken
        // part before.
        Assert.Equal((1, CarnivalMidwayState.Available, false), (Fair.UserData.currentStage, Fair.State, Fair.UserData.isFirstParticipant));
    }

    [Fact]
    public void A_game_left_after_its_last_dart_is_paid_on_the_next_visit_and_ends_the_day()
    {
        Join();
        Fair.UserData.currentStage = 3;
        Count(wins: 10);
        Fair.EnterMinigame();
        // Sum runs through the range at once, so this line really throws the eleven darts of stage
        // 3 while adding up their coins.
        var won = Enumerable.Range(0, 11).Sum(position => Fair.OnBalloonTapped(position).CoinAmount);
        Assert.InRange(won, 100, 160);
        // Saves a game with no darts left and its coins unpaid, which the next visit has to
        // settle.
        Fair.SaveMidState();
        Restart();
        Dismiss();

        var due = Wallet.GetItemCount("coin") + won;
        Tap<CarnivalMidwayBanner>();
        Seconds(1.6f);
        Picture("fair-darts-stage3");
        DismissUntil<CarnivalMidwayEndPopup>();
        Tap("OK");
        Settle();
        Assert.Equal(due, Wallet.GetItemCount("coin"));
        Assert.Empty(Active<CarnivalMidwayBanner>());
    }

    [Fact]
    public void All_three_stages_pay_also_when_the_day_ends_during_the_last_game()
    {
        Join();
        // Skips the darts lesson, which would otherwise stand in front of the booth.
        Fair.UserData.isFirstMinigame = false;
        for (var stage = 1; stage <= 3; stage++)
        {
            Count(Fair.CurrentStreakGoal);
            Tap<CarnivalMidwayBanner>();
            WaitUntil(static () => Active<CarnivalMidwayBalloon>().Count > 0, "the booth doesn't open");
            var darts = Fair.CurrentDartsTotal;
            // Taken before the first throw. Positions 0 up to the number of darts are hit below,
            // so the same number of layout entries makes up the win.
            var due = Wallet.GetItemCount("coin")
                + Fair.UserData.minigameMidState!.balloonLayout[..darts].Sum(balloon => balloon.coinAmount);
            Throw(0);
            // A tap straight after a throw must not cost another dart: of 5 darts, 4 have to
            // remain. It goes to a place on the screen, not to a button.
            TapAt(PlaceOf(Active<CarnivalMidwayBalloon>()[0].transform));
            Assert.Equal(darts - 1, Fair.UserData.minigameMidState.dartsRemaining);
            // The day ends with one dart thrown. The rest can still be thrown and are paid, and
            // only then does the fair go back to stage 1.
            if (stage == 3)
                Pass(days: 1);
            for (var position = 1; position < darts; position++)
                Throw(position);
            WaitFor<RewardChestNewPopup>();
            Assert.Equal(due, Wallet.GetItemCount("coin"));
            if (stage == 3)
                DismissUntil<CarnivalMidwayEndPopup>();
            Dismiss();
        }

        Assert.Equal((1, CarnivalMidwayState.Available), (Fair.UserData.currentStage, Fair.State));
    }

    [Fact]
    public void Who_leaves_the_darts_after_the_day_has_ended_is_asked_and_loses_them()
    {
        Join();
        Count(wins: 5);
        Fair.EnterMinigame();
        Fair.UserData.isFirstMinigame = false;
        Tap<CarnivalMidwayBanner>();
        WaitUntil(static () => Active<CarnivalMidwayBalloon>().Count > 0, "the booth doesn't open");
        Throw(0);
        Pass(days: 1);
        // Read after the first dart, whose coins are still unpaid. The same number at the end
        // shows that leaving forfeits both darts.
        var coins = Wallet.GetItemCount("coin");
        Leave();
        WaitFor<CarnivalMidwayMinigameExitPopup>();
        Tap("Continue");
        Settle();
        Throw(1);
        Leave();
        WaitFor<CarnivalMidwayMinigameExitPopup>();
        Tap("Leave");
        Dismiss();
        Assert.Equal((1, CarnivalMidwayState.Available, coins), (Fair.UserData.currentStage, Fair.State, Wallet.GetItemCount("coin")));
    }

    static void Count(int wins)
    {
        for (var i = 0; i < wins; i++)
            Fair.OnFirstAttemptClear();
        Fair.IsNeedToUpdate = false;
    }

    /// <summary>
    /// The banner's handler runs before StartEvent, in the order a player would cause. No popup is
    /// left to close.
    /// </summary>
    void Join()
    {
        Begin(Visitor);
        Fair.OnBannerTapped();
        Assert.False(Fair.StartEvent().HasError());
    }

    /// <summary>
    /// Fires one shot before using up the moves, then closes popups until the condition holds, so
    /// the caller chooses which one stays open.
    /// </summary>
    void LoseLevel(Func<bool> until)
    {
        Shoot(1);
        RunOutOfMoves();
        DismissUntil(until, "the fair doesn't show the loss");
    }

    /// <summary>
    /// Single fails if no balloon or more than one has the position, so the booth must be open
    /// before the first throw.
    /// </summary>
    void Throw(int position) => Tap(Active<CarnivalMidwayBalloon>().Single(balloon => balloon.PositionId == position).button);
}
