/*
 * Plays the win streak event kept by ToTheMoonManager from the player's side: joining, sharing the
 * pots at 3, 10 and 20 wins, losing, and coming back after a kill or a day's end. StartRun begins
 * a game, joins through the popups and hands the wins to Count, which feeds them to the manager
 * without playing levels. The tests then work out the expected coins with Share and compare them
 * with the wallet. Share reads the live player count, so the sum has to be taken before the run
 * changes again.
 */
namespace Orbolo.Tests.WinStreaks;

public class CloudClimbJourney : Journey
{
    /// <summary>A Saturday.</summary>
    static readonly MadePlayer Climber = new() { Level = 72, Date = "2027-03-13 12:00" };

    static ToTheMoonManager Climb => ToTheMoonManager.Instance;

    static int Coins => Wallet.GetItemCount("coin");

    [Theory]
    [InlineData(0)]
    [InlineData(-9)]
    public void Three_wins_share_the_first_pot_and_a_loss_ends_the_run_for_half_an_hour(double zone)
    {
        Begin(Climber with { Zone = zone });
        Tap<ToTheMoonBanner>();
        WaitFor<ToTheMoonStartPopup>();
        Picture("climb-start");
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Seconds(4);
        Picture("climb-search");
        Tap("Tap anywhere");
        WaitFor<ToTheMoonPopup>();
        Seconds(3);
        Picture("climb-page");
        Dismiss();

        // Two wins can be dismissed wholesale. The third is played step by step below, because its
        // pot popup has to be caught before it is closed.
        for (var wins = 1; wins <= 2; wins++)
        {
            WinLevel();
            Seconds(4);
            Dismiss();
            Assert.Equal(wins, Climb.UserData.winingCount);
        }
        StartLevel();
        ClearLevel();
        Leave();
        DismissUntil<ToTheMoonRewardPopup>();
        Seconds(4);
        Picture("climb-pot");
        Assert.True(Climb.UserData.isMilestone3Received);
        // A run starts with 100 players. After three wins somebody must have dropped out, and
        // somebody else must be left to share with.
        Assert.InRange(Climb.UserData.leftPlayers, 2, 99);
        Tap("Claim");
        WaitFor<ToTheMoonPopup>();
        Picture("climb-golden");

        // The restart makes the three wins come from the saved record and not from memory.
        Restart();
        Dismiss();
        Assert.Equal(3, Climb.UserData.winingCount);
        Shoot(1);
        LoseLevel();
        Seconds(4);
        Dismiss();
        See("Zzz...");
        Tap<ToTheMoonBanner>();
        See("You can try again in");
        Picture("climb-wait");
        Dismiss();

        // One minute more than the half hour for which a loss shuts the climb.
        Pass(minutes: 31);
        Seconds(2);
        Dismiss();
        Tap<ToTheMoonBanner>();
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Assert.Equal((0, 100), (Climb.UserData.winingCount, Climb.UserData.leftPlayers));
    }

    [Fact]
    public void Pots_that_a_kill_cut_short_are_paid_once_and_twenty_wins_close_the_run_until_the_next_day()
    {
        StartRun(wins: 10);
        Kill();
        Dismiss();
        // The pots for 3 and 10 wins are both unpaid here. The sum is fixed before the banner
        // opens the popup that the next kill cuts short, so a lost pot and a doubled one would
        // both show.
        var due = Coins + Share(1000) + Share(1500);
        Tap<ToTheMoonBanner>();
        WaitFor<ToTheMoonRewardPopup>();
        Kill();
        Dismiss();
        Tap<ToTheMoonBanner>();
        var page = WaitFor<ToTheMoonPopup>();
        Assert.Equal(due, Coins);
        // A coarse pass comes first, so that what the page sets up on first sight is done before
        // the fine pass is measured. Of that pass the first count is skipped and the rest must add
        // up to zero.
        ScrollThrough(page.scrollRect, step: 100);
        var bytes = ScrollThrough(page.scrollRect, step: 8);
        Assert.True(bytes.Skip(1).Sum() == 0, string.Join(' ', bytes));
        Dismiss();

        // Ten wins and nine make 19. The twentieth is a cleared level, so the game itself brings
        // up the last pot.
        Count(wins: 9);
        ClearLevel();
        due = Coins + Share(2000);
        DismissUntil<ToTheMoonRewardPopup>();
        Assert.Equal((due, true), (Coins, Climb.UserData.isFinishEvent));
        Kill();
        Dismiss();
        Assert.Equal(due, Coins);
        Assert.Empty(Active<ToTheMoonBanner>());

        Pass(days: 1);
        Restart();
        Dismiss();
        Tap<ToTheMoonBanner>();
        WaitFor<ToTheMoonStartPopup>();
        Assert.Equal(0, Climb.UserData.winingCount);
    }

    [Fact]
    public void A_won_run_whose_time_ran_out_is_paid_and_not_shown_as_lost()
    {
        StartRun(wins: 20);
        // Settles the pots at 3 and 10 wins, so that the 2000 is the one still owed.
        Climb.PayMissedMilestones(below: 20);
        Clock.Advance(TimeSpan.FromHours(25).TotalSeconds);
        Seconds(1);
        Await(Climb.ShowPrevSeasonResultPopup());
        // Read after the previous result has been handled, which shows that the last pot is paid
        // by the visit through the banner.
        var before = Coins;

        Tap<ToTheMoonBanner>();
        WaitFor<ToTheMoonRewardPopup>();

        Assert.Equal(before + Share(2000), Coins);
    }

    [Theory]
    [InlineData(3, 1000)]
    [InlineData(20, 1000, 1500, 2000)]
    public void Pots_that_were_never_shown_are_paid_when_the_next_run_begins(int wins, params int[] pots)
    {
        StartRun(wins);
        // Each pot is divided by the players left now, not by those left when its milestone was
        // reached.
        var due = Coins + pots.Sum(Share);
        Kill();
        Clock.Advance(TimeSpan.FromHours(25).TotalSeconds);
        Seconds(1);
        Scene.ShowPopup(nameof(ToTheMoonStartPopup));
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Assert.Equal((due, 0), (Coins, Climb.UserData.winingCount));
    }

    [Theory]
    [InlineData(3, 1000)]
    [InlineData(12, 1000, 1500)]
    public void Pots_of_a_run_that_ended_while_he_was_away_are_paid_once_when_he_comes_back(int wins, params int[] pots)
    {
        StartRun(wins);
        var due = Coins + pots.Sum(Share);
        Quit();
        Clock.Advance(TimeSpan.FromHours(25).TotalSeconds);
        // The second start shows that the payment was recorded: a pot still marked as owed would
        // raise the coins above the sum.
        for (var start = 0; start < 2; start++)
        {
            Start();
            Dismiss();
            Assert.Equal(due, Coins);
            Quit();
        }
    }

    [Fact]
    public void A_run_that_ends_on_its_page_leads_to_no_level()
    {
        StartRun(wins: 1);
        Tap<ToTheMoonBanner>();
        var page = WaitFor<ToTheMoonPopup>();
        Pass(days: 1);
        Picture("climb-over");
        Tap(page.btnPlay);
        Settle();
        Assert.Null(Scene.CurrentPopup.Live());
    }

    [Fact]
    public void A_kill_after_the_last_win_shuts_the_event_only_until_the_next_day()
    {
        StartRun(wins: 20);
        Kill();
        Dismiss();
        Tap<ToTheMoonBanner>();
        WaitFor<ToTheMoonRewardPopup>();
        // The reset is converted because the timer keeps its end in local time.
        Assert.Equal(DateTimeWrapper.ToLocal(ToTheMoonManager.GetNextDailyReset()), LocalTimerManager.GetEndTime(TimerKeys.ToTheMoon));
    }

    [Fact]
    public void A_damaged_record_is_mended_and_an_empty_one_from_the_cloud_is_refused()
    {
        // Three wins with no players left contradict each other, since the climber himself counts
        // as one.
        Begin(Climber with { Saved = static () =>
            Preferences.SetText(ToTheMoonUserData.PlayerPrefsKey, """{"winingCount":3,"leftPlayers":0}""") });
        Assert.Contains(Warnings, line => line.Contains("out of range"));
        Assert.True(Climb.UpdateFromServer("null").HasError());
        ExpectFailure("The record is empty");

        Tap<ToTheMoonBanner>();
        var start = WaitFor<ToTheMoonStartPopup>();
        // Raised twice with no frame between, like a double tap. The try count of 1 below shows
        // that the second click joined nothing.
        start.btnStart.Clicked.Raise();
        start.btnStart.Clicked.Raise();
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Dismiss();

        Assert.Equal((1, 100), (Climb.TodayToTheMoonTryCount, Climb.UserData.leftPlayers));
    }

    /// <summary>
    /// Rounds up, so 1000 among 7 players gives 143 each. The cast to double keeps the division
    /// from cutting off the fraction first.
    /// </summary>
    static int Share(int pot) => (int)Math.Ceiling((double)pot / Climb.UserData.leftPlayers);

    /// <summary>
    /// Needs a joined run. It adds to the wins already there, and lowers the update flag at the end
    /// so that the lobby has no progress left to show.
    /// </summary>
    static void Count(int wins)
    {
        for (var i = 0; i < wins; i++)
            Climb.UpdateToTheMoonDataClear();
        Climb.isNeedToUpdate = false;
    }

    void StartRun(int wins)
    {
        Begin(Climber);
        Tap<ToTheMoonBanner>();
        Tap("Start");
        WaitFor<ToTheMoonLookingPlayerPopup>();
        Dismiss();
        Count(wins);
    }
}
