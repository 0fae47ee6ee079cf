/*
 * Plays the seasonal rush and the league through the game's banners and popups against a test
 * server, and checks scores, coins and states. A journey sets level and date with Begin, joins a
 * contest, earns points by levels or a direct submit, and moves the clock with Pass until the
 * round or season is over. Restart, ComeBack and Kill stand between these steps to show that what
 * was earned outlives a session. The helpers' static state is what the asserts read, so order
 * matters: a figure for comparison must be read before the step that changes it.
 */
namespace Orbolo.Tests;

public class RushAndLeagueJourney : ContestJourney
{
    /// <summary>
    /// All three dates are Wednesdays. In the last row 21:00 less the zone's 9 hours gives 12:00,
    /// the hour of the other rows.
    /// </summary>
    [Theory]
    [InlineData("2027-03-31 12:00", 0), InlineData("2037-04-01 12:00", 0), InlineData("2027-03-31 21:00", 9)]
    public void A_rush_is_won_slept_through_won_again_and_followed_by_the_next_theme(string wednesday, int zone)
    {
        Begin(new() { Level = 200, Date = wednesday, Zone = zone });
        // Kept from the start, because the theme that follows the final round must differ from it.
        var theme = VantrelRushHelper.CurSeasonThemeKey;
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        GiveName();
        Seconds(3);
        Dismiss();
        Assert.Equal(VantrelRushHelper.State.Stable, VantrelRushHelper.curState);

        StartLevel();
        Assert.NotEmpty(Active<SeasonalCollectIcon>());
        // Stops at the first token and gives up after 15 shots, in which case the assert below
        // fails. The number is kept two seconds later, when tokens still on their way have been
        // counted.
        for (var shots = 0; shots < 15 && VantrelRushHelper.SeasonalTokenCount == 0; shots++)
            Shoot(1);
        Seconds(2);
        var tokens = VantrelRushHelper.SeasonalTokenCount;
        Assert.True(tokens > 0);
        // The level is unfinished here, so its tokens are not yet part of the score. The same
        // number must stand in the level when it is started again.
        Restart();
        StartLevel();
        Assert.Equal(tokens, VantrelRushHelper.SeasonalTokenCount);
        WinLevel();
        Dismiss();
        // The win can bring further tokens, so the score has a lower bound and no exact value.
        Assert.True(VantrelRushHelper.GetMyData()!.score >= tokens);

        WinRound(hoursLeft: 13);
        See("Zzz...");

        // The rush rests between rounds, and without these hours the banner would not lead to a
        // new join.
        Pass(hours: 12);
        ComeBack(times: 1);
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        WaitFor<SeasonalRushProgressPopup>();
        Assert.True(VantrelRushHelper.IsFinalRound);
        Dismiss();
        WinRound(hoursLeft: 72);

        Pass(hours: 12);
        ComeBack(times: 1);
        Tap<SeasonalRushBanner>();
        WaitFor<SeasonalRushPopup>();
        // The final round has been paid, so the popup now has to offer another theme than the one
        // noted at the start.
        Assert.NotEqual(theme, SeasonalRushThemeHandler.ValidTheme!.seasonType.ToString());
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        Seconds(3);
        Dismiss();
        Assert.Equal(VantrelRushHelper.State.Stable, VantrelRushHelper.curState);

        // Submits 5000 points directly instead of playing for them, lets the given hours carry the
        // clock past the round's end, and collects the chest through the banner.
        void WinRound(int hoursLeft)
        {
            Await(VantrelRushHelper.SubmitInternalAsync(5000));
            Pass(hours: hoursLeft);
            Seconds(3);
            Dismiss();
            Tap<SeasonalRushBanner>();
            WaitFor<SeasonalRushProgressPopup>();
            // Read when the page is already open, so that the prize has to come from the tap on
            // Continue. Coins paid earlier would be part of this number and fail the comparison.
            var coins = Coins;
            Tap("Continue");
            WaitFor<RewardChestNewPopup>();
            Assert.Equal(coins + Prizes.OfContest("orbolo-rush-seasonal"), Coins);
            Dismiss();
            // The balance is compared once more after the game was killed: a prize that was not
            // saved would be missing, and one paid again at the next start would count double.
            Kill();
            Dismiss();
            Assert.Equal(coins + Prizes.OfContest("orbolo-rush-seasonal"), Coins);
        }
    }

    [Theory]
    [InlineData("rush", 900), InlineData("rush", 0), InlineData("league", 900), InlineData("league", 0)]
    public void A_friend_who_joins_hours_later_stands_on_the_page(string type, int residents)
    {
        var isRush = type == "rush";
        // The league lies behind level 1000, hence 1001. Its invitation comes up without a tap, so
        // popups are kept for it, while the rush is entered by its banner.
        Begin(new() { Level = isRush ? 200 : 1001, Date = "2027-03-24 12:00", Residents = residents, KeepsPopups = !isRush });
        if (isRush)
            Tap<SeasonalRushBanner>();
        Tap(isRush ? WaitFor<SeasonalRushPopup>().btnPlay : DismissUntil<LeagueJoinPopup>().bottomButton);
        GiveName();
        Seconds(4);
        Dismiss();

        // The friend joins five hours after the player's own entry, so a page that showed the
        // group as it was at the join would lack Bob.
        Pass(hours: 5);
        LetFriendJoin(type, score: 500);
        Pass(minutes: 1);
        Tap(isRush ? Find<SeasonalRushBanner>() : Find<LeagueBanner>());
        See("Bob");
        Seconds(2);
        Picture($"{type}-friend-{residents}");
    }

    [Fact]
    public void The_first_tokens_count_also_in_a_level_that_was_cleared_before()
    {
        Begin(new() { Level = 200, Date = "2027-03-24 12:00" });
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        GiveName();
        Tap(WaitFor<SeasonalRushProgressPopup>().btnInfo);
        WaitFor<SeasonalRushTutorialPopup>();
        Back();
        // Gives the tutorial time to come up again by itself; after Back it has to stay closed.
        Seconds(3);
        Assert.Empty(Active<SeasonalRushTutorialPopup>());
        Dismiss();

        ((LevelSceneHandler)Scene.CurrentScene()!).OnClickLevelButton(150, GameMode.Normal, false);
        // Level 150 lies below the player's 200, so this is the replay of a cleared level.
        WaitFor<ReadyPopup>();
        Tap("Play");
        DismissUntil(static () => MayShoot, "the level doesn't begin");
        for (var shots = 0; shots < 15 && VantrelRushHelper.SeasonalTokenCount == 0; shots++)
            Shoot(1);
        Seconds(2);
        var tokens = VantrelRushHelper.SeasonalTokenCount;
        WinLevel();
        Dismiss();
        // The lower bound is at least 1 even if the shots brought no token: with 0 tokens the
        // score must still be 1 or more after the win, with 4 it must be 4 or more.
        Assert.InRange(VantrelRushHelper.GetMyData()!.score, Math.Max(tokens, 1), int.MaxValue);
    }

    [Theory]
    [InlineData(0), InlineData(24)]
    public void A_round_whose_join_was_never_answered_pays_also_after_weeks(int daysAway)
    {
        BeginInRush();
        WinRound(hoursLeft: 13);

        Pass(hours: 12);
        ComeBack(times: 1);
        // The join reaches the server but its answer gets lost, so the game has to find out about
        // its entry when it comes back. WinRound checks this first by asking for the state Stable.
        Server.LoseNextReply("/races/Register");
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        Seconds(3);
        Dismiss();
        ComeBack(times: 1);
        // With 24 days away this makes 72 + 576 = 648 hours, or 27 days, before he returns for the
        // prize.
        WinRound(hoursLeft: 72 + 24 * daysAway);

        void WinRound(int hoursLeft)
        {
            Assert.Equal(VantrelRushHelper.State.Stable, VantrelRushHelper.curState);
            Await(VantrelRushHelper.SubmitInternalAsync(5000));
            Pass(hours: hoursLeft);
            // Read before any popup is dismissed, so a prize counts whichever of the following
            // steps pays it, but it must be paid exactly once.
            var coins = Coins;
            Seconds(3);
            Dismiss();
            Tap<SeasonalRushBanner>();
            Tap(WaitFor<SeasonalRushProgressPopup>().btnPlay);
            Seconds(3);
            Dismiss();
            Assert.Equal(coins + Prizes.OfContest("orbolo-rush-seasonal"), Coins);
        }
    }

    [Fact]
    public void A_round_that_he_wins_at_home_and_on_a_friend_s_server_pays_twice()
    {
        Begin(new() { Level = 200, Date = "2027-03-24 12:00" });
        var (coins, prize) = (Coins, Prizes.OfContest("orbolo-rush-seasonal"));
        // Taken before the first win, whereas the home copy is taken after it. The second win
        // therefore starts from a state without the first, and both servers owe a prize.
        var friends = BackUp();
        Win();
        var home = BackUp();
        GoToServer(friends);
        Win();

        Pass(days: 5);
        ComeBack(times: 3);
        GoToServer(home);
        ComeBack(times: 1);
        // Allows other coins on top of two prizes but no third prize. If the prize were 500, a
        // gain of 1000 to 1499 would pass.
        Assert.InRange(Coins, coins + 2 * prize, coins + 3 * prize - 1);

        void Win()
        {
            Assert.True(Await(VantrelRushHelper.Join()).IsJoined());
            Await(VantrelRushHelper.SubmitInternalAsync(5000));
        }
    }

    [Fact]
    public void Two_accounts_of_one_computer_both_get_the_prize_of_the_group_in_which_they_met()
    {
        // Both accounts start with 0 coins, so the balance at the end is the prize itself.
        Begin(new() { Level = 200, Coins = 0, Date = "2027-03-24 12:00" });
        var group = Join(points: 6000);
        SignInFirst();
        BeginOnAnotherDevice(new() { Level = 200, Coins = 0 });
        // Both must land in one group, or they would not compete: 6000 points put the first
        // account ahead of the second with 5000.
        Assert.Equal(group, Join(points: 5000));
        SignInFirst(FriendsAccount);

        Pass(hours: 13);
        ComeBack(times: 3);
        Assert.True(Coins > 0);
        SignIn();
        // Keeps the server's state of the first account, not what the second one left on this
        // device.
        Choose(KeepServer);
        Pass(hours: 12); // until then the rush rests
        ComeBack(times: 3);
        Assert.Equal(Prizes.OfContest("orbolo-rush-seasonal"), Coins);

        string? Join(int points)
        {
            Assert.True(Await(VantrelRushHelper.Join()).IsJoined());
            Await(VantrelRushHelper.SubmitInternalAsync(points));
            return VantrelRushHelper.GetMyData()?.groupId;
        }
    }

    [Fact]
    public void Tokens_that_a_short_failure_held_back_arrive_while_he_stays_in_the_lobby()
    {
        BeginInRush();

        Server.IsDown = true;
        Await(VantrelRushHelper.SubmitInternalAsync(7));
        Await(VantrelRushHelper.UpdateStateAsync());
        Server.IsDown = false;
        // Nothing is tapped or won here, so the game has to send the tokens again by itself within
        // the limit of 90. Both numbers must be 7: the score he sees and the part that was
        // submitted.
        WaitUntil(
            static () => VantrelRushHelper.GetMyData() is { score: 7, lastSubmittedScore: 7 }, "the tokens wait for the next win", 90);
    }

    [Fact]
    public void Tokens_of_a_level_that_was_taken_up_count_though_a_slow_server_has_not_answered_when_he_leaves()
    {
        BeginInRush();
        StartLevel();
        Shoot(1);
        // Set by hand so that the test does not hang on lucky shots. The next shot is played with
        // this count, and the number is read afterwards because it may have grown.
        VantrelRushHelper.SeasonalTokenCount = 7;
        Shoot(1);
        Seconds(2);
        var tokens = VantrelRushHelper.SeasonalTokenCount;
        // Slowed before the restart, so that the level is taken up and cleared while answers are
        // outstanding. The delay ends before the second restart, after which the score must equal
        // the tokens, neither lost nor doubled.
        Server.DelaySeconds = 8;
        Restart();
        ClearLevel();
        Server.DelaySeconds = 0;
        Restart();
        Assert.Equal(tokens, VantrelRushHelper.GetMyData()!.score);
    }

    [Fact]
    public void Tokens_that_come_after_the_rounds_end_are_refused_and_not_sent_again()
    {
        BeginInRush();

        Server.IsDown = true;
        Await(VantrelRushHelper.SubmitInternalAsync(7));
        Pass(hours: 12);
        Server.IsDown = false;
        Await(VantrelRushHelper.UpdateStateAsync());
        Seconds(10);
        // Counted ten seconds after the server is back, which leaves room for the one refused
        // attempt. A game that kept trying would raise the count in the next 90 seconds, the limit
        // within which held tokens arrive in the test of the short failure.
        var calls = Server.Calls("/races/Submit");
        Seconds(90);
        Assert.Equal(calls, Server.Calls("/races/Submit"));
    }

    [Theory]
    [InlineData("2027-03-10 12:00"), InlineData("2037-03-11 12:00")]
    public void The_last_level_brings_the_milestone_chest_and_the_league_goes_on_behind_it(string date)
    {
        Begin(new() { Level = 1000, Coins = 0, Date = date });
        WinLevel();
        DismissUntil(() => Sees("You cleared 1000 levels!"), "no milestone chest");
        Seconds(2);
        Picture("milestone-chest");
        Tap("Claim");
        Tap(DismissUntil<LeagueJoinPopup>().bottomButton);
        Seconds(4);
        Dismiss();
        Picture("map-end");
        var prize = EpisodeRewardManager.Instance.TryGetRewards(1000)!.First(static reward => reward.ItemId == "coin").Count;
        // He began with 0 coins, so the wallet holds the chest's prize and whatever else the win
        // gave, but less than a second prize.
        Assert.InRange(Wallet.GetItemCount("coin"), prize, 2 * prize - 1);

        var medals = 0L;
        for (var stage = 0; stage < 10; stage++)
        {
            WinLevel();
            Dismiss();
            Assert.True(VantrelLeagueHelper.GetMyData()!.score > medals);
            medals = VantrelLeagueHelper.GetMyData()!.score;
        }
        // League stages bring medals but must not raise the highest cleared level, even after ten
        // wins.
        Assert.Equal(1000, PlayerInfo.HighestClearedLevelNumber);
        var track = LeagueCollectionManager.Instance;
        Assert.True(track.GetTierIndex(track.GetTotalCollectCount(), out _) > 0);

        // Enough points to finish first, which the champions' frame below depends on; 14 days then
        // carry the clock past the season's end.
        Await(VantrelLeagueHelper.SubmitAsync(100_000));
        Pass(days: 14);
        Seconds(3);
        Dismiss();
        Tap<LeagueBanner>();
        WaitFor<LeaguePopup>();
        var coins = Coins;
        DismissUntil<RewardChestNewPopup>();
        Assert.Equal((coins + Prizes.OfContest("orbolo-league"), 1), (Coins, Wallet.GetItemCount("frame_champions")));
    }

    /// <param name="hoursBehind">The device's clock, in the season's last hours.</param>
    [Theory]
    [InlineData(0, 0), InlineData(8, 0), InlineData(0, 6)]
    public void A_stage_that_is_won_after_a_restart_counts_wherever_any_other_does(int secondsAReply, int hoursBehind)
    {
        Begin(new() { Level = 1001, KeepsPopups = true });
        Tap(DismissUntil<LeagueJoinPopup>().bottomButton);
        GiveName();
        Seconds(4);
        Dismiss();
        SignInFirst();
        if (hoursBehind > 0)
        {
            Server.ClockAhead = TimeSpan.FromHours(hoursBehind);
            // Leaves hoursBehind + 1 hours until the season's end on the device. With 6 that is 7
            // hours, while a server 6 hours ahead has 1 hour left, so the season still runs on
            // both clocks.
            Pass(hours: (VantrelLeagueHelper.GetMyData()!.localEndTime - DateTimeWrapper.Now).TotalHours - hoursBehind - 1);
            Restart();
            Dismiss();
        }
        WinLevel();
        // Taken after a first win, so the row is already under way and is also the best one. The
        // next win must raise both by 1.
        var before = Figures();
        StartLevel();
        Shoot(1);
        Seconds(5);

        Server.DelaySeconds = secondsAReply;
        Restart();
        // Read before the stage is cleared, because this multiplier is the number of points that
        // the win must add to score, track and medals alike.
        var points = PlayPage.puzzleCtrl.CurRewardMultiplier;
        ClearLevel();
        Server.DelaySeconds = 0;
        Restart();
        Dismiss();
        WaitUntil(static () => CommonDBPrefs.IsReady, "his document doesn't come");
        Seconds(5);
        Assert.Equal((before.Score + points, before.Track + points, before.Medals + points, before.Row + 1, before.Best + 1), Figures());
        // Asks the server's own table, since the figures above come from the device and would
        // agree even if the submit had not arrived.
        var listed = Server.Core.Transact(() => Server.Core.Db.Number($"SELECT max(score2) FROM board_players"));
        Assert.Equal(before.Score + points, listed);

        // A loss ends the row but must leave the best row and the medals in the published document
        // as the win made them.
        LoseLevel();
        Dismiss();
        var published = (CommonDBPrefs.GetInt(ProfileManager.LeagueTotalMedalKey), CommonDBPrefs.GetInt(ProfileStreak.BestKey));
        Assert.Equal((before.Medals + points, before.Best + 1), published);

        static (int Score, int Track, int Medals, int Row, int Best) Figures() => (
            VantrelLeagueHelper.GetMyData()!.score, LeagueCollectionManager.Instance.GetTotalCollectCount(),
            PlayerInfo.LeagueTotalMedalCount, ProfileStreak.Current, ProfileStreak.Best);
    }

    [Theory]
    [InlineData("[3, 4"), InlineData("[0]"), InlineData("[70000]"), InlineData("")]
    public void A_damaged_order_of_stages_is_made_anew_as_it_was(string damaged)
    {
        // Fixed, so that both calls of Order ask for the same season and can be compared.
        const int season = 20270308;
        Begin(new() { Level = 60 });
        var order = Order();
        Assert.All(order, static level => Assert.InRange(level, 301, LevelDataManager.Instance.MaxLevel));
        Assert.Distinct(order);

        Preferences.SetText(VantrelLeagueLevelHandler.LevelKey, damaged);
        // Without a restart the order could still come from memory, and the damaged text would not
        // be read. That the same 100 stages return shows that the order follows from the season
        // and not from chance.
        Restart();

        Assert.Equal(order, Order());

        int[] Order()
        {
            Await(VantrelLeagueLevelHandler.InitializeAsync(season));
            return [.. Enumerable.Range(1, 100).Select(VantrelLeagueLevelHandler.GetLevelNumber)];
        }
    }

    [Fact]
    public void Past_the_last_level_he_enters_the_league_and_earns_medals()
    {
        Begin(new() { Level = 1001, KeepsPopups = true });
        DismissUntil(() => Sees("Enter the League"), "no invitation");
        Picture("league-start");
        Tap(WaitFor<LeagueJoinPopup>().bottomButton);
        GiveName();
        Seconds(4);
        Dismiss();
        Assert.Equal(VantrelLeagueHelper.State.InProgress, VantrelLeagueHelper.CurState);
        Picture("league-lobby");

        WinLevel();
        DismissUntil<ReadyPopup>();
        Dismiss();
        Assert.True(VantrelLeagueHelper.GetMyData()!.score > 0);

        // A damaged record of the season is made anew.
        var season = LeagueCollectionManager.Instance.CurSeasonIndex;
        // JSON that breaks off inside an array. The season was read before, so the record made
        // anew can be compared with it.
        Preferences.SetText(LeagueCollectionInitializer.SeasonalDatumKey, "{\"seasonIndex\": [");
        ComeBack(times: 1);
        Assert.Equal(season, LeagueCollectionManager.Instance.CurSeasonIndex);
        Tap<LeagueBanner>();
        WaitFor<LeaguePopup>();
        Seconds(2);
        Picture("league-page");
    }

    /// <summary>
    /// Leaves the player in the lobby as a member of a running round, so that callers can submit or
    /// play at once.
    /// </summary>
    void BeginInRush()
    {
        Begin(new() { Level = 200, Date = "2027-03-24 12:00" });
        Tap<SeasonalRushBanner>();
        Tap(WaitFor<SeasonalRushPopup>().btnPlay);
        GiveName();
        Seconds(3);
        Dismiss();
    }
}
