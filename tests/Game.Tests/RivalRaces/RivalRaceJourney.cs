/*
 * Plays the two rival races, the one-day showdown and the three-day harvest, from the lobby banner
 * to the final result. A journey starts on a date inside a round, joins through the popups or with
 * ResolveEntry, and scores by winning levels or with CheatSetScore. It then moves the clock past
 * the end and checks rank, tier, rewards and whether the season is still joined. The order
 * matters, because the end of a round is noticed only when time passes, the game restarts or the
 * banner is used.
 */
namespace Orbolo.Tests.RivalRaces;

public class RivalRaceJourney : Journey
{
    /// <summary>Fridays, an hour into a round.</summary>
    const string ShowdownDay = "2027-03-12 09:00", HarvestDay = "2027-03-19 09:00";

    /// <summary>
    /// Reads Instance at each use, so that no manager from before a restart is kept.
    /// </summary>
    static ShowdownLiveManager Showdown => ShowdownLiveManager.Instance;

    static MoonlitHarvestManager Harvest => MoonlitHarvestManager.Instance;

    [Fact]
    public void A_streak_multiplies_until_it_breaks_and_the_winner_opens_a_chest_and_rises_a_tier()
    {
        Begin(new() { Level = 57, Date = ShowdownDay, HasSeenEarlier = false, Saved = () => SeenCollection.Album(new() { Level = 57 }) });
        Tap<ShowdownLiveBanner>();
        WaitFor<ShowdownLiveStartPopup>();
        Picture("showdown-start");
        Tap("Join");
        FollowLesson("showdown", steps: 3);
        WaitFor<ShowdownLiveMainPopup>();
        Tap("Info");
        WaitFor<ShowdownLiveTutorialPopup>();
        Picture("showdown-help");
        Dismiss();

        foreach (var multiplier in (int[])[1, 5, 10, 20, 100])
        {
            // A level is worth 1, 3 or 5 before the streak multiplies it, so a third win may add
            // 10, 30 or 50. The division is done in double, because whole numbers would turn a
            // wrong gain of 7 at x5 into a valid 1.
            var before = Showdown.CurrentScore;
            WinLevel();
            Assert.Contains((Showdown.CurrentScore - before) / (double)multiplier, (double[])[1, 3, 5]);
            DismissUntil(static () => Active<ShowdownLiveMultiplierView>().Count > 0, "the banner doesn't tell of the streak");
            See($"x{ShowdownLiveScoreCalculator.StreakMultiplier(Showdown.CurrentWinStreak)}");
            Seconds(.8f);
            Picture("showdown-banner");
            Seconds(4);
            Dismiss();
        }

        Tap<ShowdownLiveBanner>();
        WaitFor<RewardChestNewPopup>();
        Picture("showdown-steps-paid");
        // The steps count as claimed as soon as the chest popup is open, before Claim is tapped.
        Assert.False(Showdown.HasUnclaimedProgressReward());
        Tap("Claim");
        WaitFor<ShowdownLiveMainPopup>();
        Seconds(2);
        Picture("showdown-page");
        Dismiss();

        Shoot(1);
        LoseLevel();
        Dismiss();
        Assert.Equal(0, Showdown.CurrentWinStreak);

        // Far more than the rivals reach, so that the end of the day finds the player first and
        // lifts him from tier 0 to 1.
        Showdown.CheatSetScore(100_000);
        Pass(days: 1);
        Restart();
        // The result may open by itself after the restart; the banner is tapped only when nothing
        // has.
        if (Scene.CurrentPopup == null)
            Tap<ShowdownLiveBanner>();
        DismissUntil<ShowdownLiveMainPopup>();
        Picture("showdown-result");
        Dismiss();
        Assert.Equal(1, Showdown.CurrentTier);
    }

    [Fact]
    public void The_harvest_runs_without_a_server_and_keeps_its_result_while_the_device_is_offline()
    {
        Begin(new() { Level = 30, Date = HarvestDay, HasServer = false });
        Tap<MoonlitHarvestBanner>();
        WaitFor<MoonlitHarvestStartPopup>();
        Picture("harvest-start");
        Tap("Join");
        WaitFor<MoonlitHarvestMainPopup>();
        Dismiss();
        WinLevel();
        Seconds(3);
        Dismiss();
        Pass(hours: 20);
        Seconds(3);
        Dismiss();
        Tap<MoonlitHarvestBanner>();
        WaitFor<RewardChestNewPopup>();
        Tap("Claim");
        WaitFor<MoonlitHarvestMainPopup>();
        Seconds(2);
        Picture("harvest-page");
        Assert.All(Active<LocalDummyCommon.LocalDummyEventUserItem>(), row => Assert.InRange(row.userName.Rect.Size.X, 120, 260));
        Tap("Progress");
        Seconds(1);
        Picture("harvest-steps");
        TapAt(new(20, 20));
        Dismiss();

        Pass(days: 3);
        // Offline, the ended round shows its page, but Continue must not settle it, so the season
        // stays joined. Once the connection is back the same steps close it.
        Reachability.Tell(NetworkKind.None);
        Tap<MoonlitHarvestBanner>();
        See("Connect to the internet to check your final rank");
        WaitFor<MoonlitHarvestMainPopup>();
        Picture("harvest-offline");
        Tap("Continue");
        Settle();
        Assert.True(Harvest.HasJoinedSeason);

        Reachability.Tell(null);
        Tap<MoonlitHarvestBanner>();
        See("Moonlit Harvest is over!");
        WaitFor<MoonlitHarvestMainPopup>();
        Picture("harvest-result");
        Tap("Continue");
        Settle();
        Assert.False(Harvest.HasJoinedSeason);
    }

    [Theory]
    [InlineData(ShowdownDay, 1)]
    [InlineData(HarvestDay, 0)]
    public void Without_an_album_the_winner_is_paid_once_and_only_the_show_replaces_its_pack(string date, int waterBalloons)
    {
        Begin(new() { Level = 62, Date = date });
        // A function and not a variable, so that the manager is looked up again after the restart.
        RivalRaceManager Race() => date == ShowdownDay ? Showdown : Harvest;
        var joinedAt = Clock.UtcNow;
        Race().ResolveEntry();
        Race().CheatSetScore(100_000);
        // Takes the step rewards out of the way, so that the amounts noted below grow only by the
        // reward for the final rank.
        Race().ClaimAllProgressRewards();
        Clock.UtcNow = joinedAt.AddDays(3);
        Seconds(1);
        var due = (Wallet.GetItemCount("coin") + 300, Wallet.GetItemCount("waterballoon") + waterBalloons);

        Scene.ShowPopup(Race().MainPopupName);
        Seconds(1);
        Tap("Claim");
        WaitFor<RewardChestNewPopup>();
        // Quits while the chest is still open and starts again with the clock back inside the
        // round. The paid round must refuse a new entry and leave the purse as it was.
        Quit();
        Clock.UtcNow = joinedAt;
        Start();
        Assert.Equal(RivalRaceEnterState.ClosedForJoin, Race().ResolveEntry());
        Assert.Equal(due, (Wallet.GetItemCount("coin"), Wallet.GetItemCount("waterballoon")));
        Assert.Equal(1, Race().CurrentTier);

        // 364 days are 52 whole weeks, so the clock lands on a Friday again and in a later round.
        Pass(days: 364);
        Assert.Equal(RivalRaceEnterState.Active, Race().ResolveEntry());
    }

    [Fact]
    public void A_step_pays_pickaxes_once_the_dig_has_opened()
    {
        Begin(new() { Level = 45, Date = HarvestDay, HasServer = false });
        Harvest.ResolveEntry();
        Harvest.CheatSetScore(18);
        // Before the dig opens, this step offers a tripleswap in place of the pickaxes.
        Assert.Equal("tripleswap", Harvest.GetProgressRewards(4).Single().ItemId);

        Pass(days: 3);
        Restart();
        Dismiss();
        // The restart may already have settled the round, and then there is nothing left to open.
        if (Harvest.HasJoinedSeason)
            Tap<MoonlitHarvestBanner>();
        DismissUntil(static () => !Harvest.HasJoinedSeason, "the result isn't claimed");

        Assert.Equal(2, GemDigManager.Instance.UserData.pickaxes);
    }

    [Fact]
    public void A_round_that_names_no_window_is_dropped_and_rows_scroll_without_memory()
    {
        Begin(new()
        {
            Level = 62,
            Date = HarvestDay,
            Saved = static () => Preferences.SetText("ShowdownLive.userdata", """{"seasonKey":"torn"}"""),
        });
        // The torn save belongs to the showdown. Its error is announced here as expected, and the
        // harvest must still open normally.
        ExpectFailure("시즌 키 파싱 실패: torn");
        Assert.Equal(RivalRaceEnterState.Active, Harvest.ResolveEntry());
        Pass(hours: 20);
        Dismiss();
        Tap<MoonlitHarvestBanner>();
        var table = WaitFor<MoonlitHarvestMainPopup>().tableView.tableView;

        // The first ways down fill the pools of rare frames and decorations; each begins with a jump to the top.
        for (var round = 0; round < 4; round++)
            ScrollThrough(table, step: 109);
        // A row may still meet a decoration or a name that it never had. What every decorated row allocated would show in many steps.
        var bytes = ScrollThrough(table, step: 109).Skip(1).ToList();
        // The first entry is left out because it is the jump to the top. Asking for twenty steps
        // keeps a table that hardly scrolls from passing, and the two other limits catch both many
        // small allocations and a few large ones.
        Assert.True(bytes.Count >= 20 && bytes.Count(count => count > 0) <= 4 && bytes.Sum() < 8192, string.Join(' ', bytes));
    }

    /// <summary>
    /// The player never joins. A day later the round is over, and the running timer shows that the
    /// banner has moved on by itself.
    /// </summary>
    [Fact]
    public void The_banner_of_a_round_that_was_let_go_counts_down_the_next()
    {
        Begin(new() { Level = 62, Date = ShowdownDay });
        Seconds(1);
        Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        Seconds(2);

        Assert.True(LocalTimerManager.IsRunning(TimerKeys.ShowdownLive));
    }

    [Fact]
    public void The_banner_shows_the_final_rank_when_the_round_ends_in_the_open_lobby()
    {
        Begin(new() { Level = 62, Date = ShowdownDay });
        Showdown.ResolveEntry();
        Showdown.CheatSetScore(10);
        var early = Showdown.GetMyRank();
        Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
        Seconds(2);
        // Read before the refresh below, so the banner must have found the final rank without
        // help.
        var shown = Find<ShowdownLiveBanner>().view.RankText.Text;

        Showdown.RefreshIfOnline();
        // Without a change of rank, a banner that still showed the old one would pass as well.
        Assert.NotEqual(early, Showdown.GetMyRank());
        Assert.Equal($"{Showdown.GetMyRank()}", shown);
    }

    /// <summary>
    /// The race only names the pictures. The number of steps must match the lesson, since a missing
    /// one fails the wait.
    /// </summary>
    void FollowLesson(string race, int steps)
    {
        for (var step = 1; step <= steps; step++)
        {
            WaitFor<PlayTutorialPopup>();
            Seconds(1);
            Picture($"{race}-lesson{step}");
            Leave();
        }
    }
}
