/*
 * Plays a team member through the weekly chest and the weekend battle, with a server and a clock
 * that the test controls. BeginInTeam sets the date, ComeBack, Pass and Kill move time on or end
 * the game, and the taps go through the real popups. EmptyTheChest and WinTheBattle play one event
 * to its end and check its prizes, so the long test only strings them together. Points are added
 * through the managers, not won in levels.
 */
using ZelqPlatform.BandChest;
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Tests;

/// <summary>The chest and the battle taking turns, and what bad luck does to them.</summary>
public class TeamSeasonJourney : TeamPlayerJourney
{
    static BandChestManager Chest => BandChestManager.Instance;
    static TeamBattleEventDataHandler Battle => TeamBattleHelper.EventDataHandler;

    [Theory]
    [InlineData(ChestDay)]
    [InlineData("2037-03-11 12:00")]
    public void Two_weeks_bring_two_chests_and_a_battle_of_each_theme(string wednesday)
    {
        BeginInTeam(wednesday);
        HashSet<TeamBattleTheme> themes = [];
        for (var week = 0; week < 2; week++)
        {
            // A pass goes from Wednesday to Wednesday: 3 days to Saturday, 2 to Monday inside
            // WinTheBattle and 2 more at the end make 7.
            EmptyTheChest();
            ComeBack(days: 3);
            // The score here is the player's level. WinTheBattle wins one level a week, so the
            // second chest notice shows 2001 where the first showed 2000.
            SeeHisNameIn<TeamChatTeamChestResult>(2000 + week); // with the level that he won on Monday
            ComeBack();
            var theme = TeamBattleHelper.CurrentTheme;
            themes.Add(theme);
            WinTheBattle();

            Await(TeamBattleTitleHelper.EnsureLoadedAsync(TeamBattleHelper.MyTeamId));
            // The title is checked for the other theme only, after the titles of the team have
            // been loaded.
            if (theme != TeamBattleTheme.TeamCookoff)
                Assert.Equal(TeamBattleTitle.Mvp, TeamBattleTitleHelper.GetTitle(TeamBattleHelper.MyTeamId, TeamBattleHelper.MyUserId));
            SeeHisNameIn<TeamChatTeamBattleResult>(2000);
            ComeBack(days: 2);
        }
        // A set keeps a theme once, so two entries after two weeks prove that the themes took
        // turns.
        Assert.Equal(2, themes.Count);
    }

    [Theory]
    [InlineData(0, 7)]
    [InlineData(7, 0)]
    public void Lanterns_kept_on_the_device_outlast_a_kill_but_not_their_week(int daysLater, int counted)
    {
        BeginInTeam(ChestDay);
        // Saved on the device only; the server learns of the 7 points when the progress is sent
        // after the kill.
        Chest.SavePoint(7);
        Kill(daysLater);
        Dismiss();
        Tap<BandChestBanner>();
        DismissUntil<BandChestPopup>();
        Assert.True(Await(Chest.SetTeamChestProgress(Chest.State.EventId)));
        // On the same day the 7 points are counted, a week later they belong to a chest that is
        // over and count 0. In both cases none may stay on the device, or they would be sent
        // again.
        Assert.Equal((counted, 0), (Chest.Progress.Me!.ContributedPointCount, Chest.GetSavedPoint));
    }

    [Fact]
    public void A_chest_pays_once_for_two_clicks_and_a_kill_in_its_claim()
    {
        BeginInTeam(ChestDay);
        Await(Chest.UpdatePointAsync(120));
        var coins = Count("coin");
        Tap<BandChestBanner>();
        // The place is worked out once, so the second tap lands on the same spot even if the
        // button has changed by then.
        var claim = PlaceOf(WaitFor<BandChestPopup>().rewardsInPopup[0].claimButton.transform);
        // The slow reply keeps the first claim under way while the second tap comes.
        Server.DelaySeconds = 1;
        TapAt(claim);
        TapAt(claim);
        WaitUntil(() => Count("coin") > coins, "The chest didn't pay.");
        Server.DelaySeconds = 0;
        Kill();
        Dismiss();
        // One call and one prize: neither the second tap nor the restart after the kill may claim
        // again.
        Assert.Equal((coins + Prizes.OfTeamChest[0], 1), (Count("coin"), Server.Calls("getReward")));
        Assert.True(Chest.Progress.PublicRewards![0].DidClaim);
    }

    [Fact]
    public void Battle_points_wait_out_a_maintenance_behind_its_notice()
    {
        var popup = OpenTheBattle();
        Reachability.Tell(NetworkKind.None);
        See("Please check your internet connection.");
        // Null takes back the forced state of the network, after which the notice has to go by
        // itself.
        Reachability.Tell(null);
        WaitUntil(() => !popup.content.offlineRoot.ActiveSelf, "The notice stayed.");
        Dismiss();

        Server.Operate("maintenance", "10");
        Await(Battle.UpdateAsync());
        // The call succeeds though the server is in maintenance, because the points go into the
        // cache on the device. They have to survive the kill there.
        Assert.True(Await(Battle.AddPointAsync(3)));
        Assert.Equal(3, TeamBattlePointCache.Get(TeamBattleHelper.EventData.EventId));
        Kill(daysLater: .1);
        Dismiss();
        Tap<TeamBattleBanner>();
        DismissUntil<TeamBattlePopup>();
        Await(Battle.UpdateAsync());
        // The 3 points have moved from the cache to the server. Both sides are checked, since
        // points left in the cache would be counted twice.
        Assert.Equal((3, 0), (TeamBattleHelper.EventData.MyInfo!.point, TeamBattlePointCache.Get(TeamBattleHelper.EventData.EventId)));
    }

    [Theory]
    [InlineData("2027-03-14 11:30", true)]
    [InlineData("2027-03-14 12:01", false)]
    public void A_team_joins_the_battle_until_noon_on_Sunday(string date, bool isInTime)
    {
        BeginInTeam(date);
        Await(Battle.UpdateAsync());
        Assert.Equal(isInTime, Active<TeamBattleBanner>().Count > 0);
        if (isInTime)
        {
            Tap<TeamBattleBanner>();
            DismissUntil<TeamBattlePopup>();
        }
        else
        {
            // Also the server refuses a game that asks all the same.
            var tier = TeamBattleHelper.GetTier(TeamBattleHelper.EventData.CurrentOngoingEventInfo!.tierInfo);
            Await(Battle.JoinEventAsync(TeamBattleHelper.MyTeamId, tier, default, "banner"));
            Assert.Contains(Server.Exchanges, static exchange => exchange.Reply.Text.Contains("cannot participate"));
            ExpectFailure("CannotJoinEvent");
        }

        // A tenth of a day is 2.4 hours, so both cases are past noon by now: a team that joined at
        // 11:30 goes on playing, one that came at 12:01 has nothing scheduled.
        ComeBack(days: .1);
        Await(Battle.UpdateAsync());
        Assert.Equal(isInTime ? TeamBattleScreenState.Participating : TeamBattleScreenState.NoSchedule, TeamBattleHelper.State);
    }

    [Fact]
    public void Quitting_in_a_maintenance_logs_no_error_and_loses_no_record()
    {
        BeginInTeam(ChestDay);
        Server.Operate("maintenance", "10");
        // Forgets the exchanges so far, so that only the records sent from the maintenance on are
        // judged.
        Server.Exchanges.Clear();
        Await(Chest.UpdateBandChestManagerState());
        Restart();
        Seconds(10);
        var records = Server.Exchanges.FindAll(static exchange => exchange.Request.Path.TrimEnd('/') == "/logs");
        // Comparing the distinct statuses with a single 200 also fails when no record was sent at
        // all.
        Assert.Equal([200], records.Select(static exchange => exchange.Reply.Status).Distinct());
    }

    [Fact]
    public void The_open_standings_turn_into_the_result_when_the_time_runs_out()
    {
        var popup = OpenTheBattle();
        Await(Battle.AddPointAsync(3));
        Assert.False(popup.top.scoreBoardRoot.ActiveSelf);
        // Stops .1 minutes, or 6 seconds, before the end, so that the change happens while the
        // popup is open and not on opening it.
        Pass(minutes: (TeamBattleHelper.EventData.CurrentOngoingEventInfo!.endTime - Clock.UtcNow).TotalMinutes - .1);
        WaitUntil(() => popup.top.scoreBoardRoot.ActiveSelf, "The standings stayed.");
    }

    [Fact]
    public void A_device_clock_that_is_set_a_week_ahead_ends_no_battle()
    {
        OpenTheBattle();
        var battle = TeamBattleHelper.EventData.EventId;
        Await(Battle.AddPointAsync(3));
        // The server's clock is put back by the 7 days that the next line moves the device ahead,
        // so for the server no time passes and the battle must still be the same one.
        Server.ClockAhead = TimeSpan.FromDays(-7);
        ComeBack(days: 7);
        Await(Battle.UpdateAsync());
        Assert.Equal((battle, TeamBattleScreenState.Participating), (TeamBattleHelper.EventData.EventId, TeamBattleHelper.State));
        Assert.Empty(TeamBattleHelper.EventData.GetMyReceivableRewards());
    }

    [Fact]
    public void The_rows_of_others_lead_to_their_profiles_and_teams()
    {
        BeginInTeam(ChestDay);
        Tap<BandChestBanner>();
        WaitFor<BandChestPopup>();
        Tap<BandChestUserListItem>(row => row.memberName.Text != "Mira");
        Tap("View Profile");
        WaitFor<ProfilePopup>();

        ComeBack(days: 3);
        Tap<TeamBattleBanner>();
        DismissUntil<TeamBattlePopup>();
        var leaders = TeamBattleHelper.EventData.JoinedTeams![0].name;
        // Single fails if the leaders have no visible row or two, so the tap can't hit another
        // team.
        TapAt(PlaceOf(Active<TeamBattleTeamListItem>().Single(row => row.teamNameText.Text == leaders).transform));
        Tap("View Team");
        WaitFor<TeamInfoPopup>();
    }

    void SeeHisNameIn<TNotice>(int score) where TNotice : TeamChatEventResult
    {
        OpenTab();
        var chat = Find<TeamChatUI>();
        // The last match is taken because the chat may hold a notice of the week before. The row
        // has to be scrolled into view before its component can be found below.
        chat.tableView.FocusItem(chat.ChatMsgs.FindLastIndex(message => message.Message.Contains("Mira (")), .5f);
        var notice = Find<TNotice>();
        Assert.Equal(("Mira", $"(score {score})"), (notice.userNameText.Text, notice.scoreText.Text));
    }

    void Kill(double daysLater)
    {
        // The clock moves on before the game is killed, so the next start already sees the later
        // date.
        Clock.Advance(TimeSpan.FromDays(daysLater).TotalSeconds);
        Kill();
    }

    TeamBattlePopup OpenTheBattle()
    {
        BeginInTeam(MatchDay);
        Tap<TeamBattleBanner>();
        return DismissUntil<TeamBattlePopup>();
    }

    void EmptyTheChest()
    {
        // 2000 points are enough to open all three chests at once.
        Await(Chest.UpdatePointAsync(2000));
        var coins = Count("coin");
        Tap<BandChestBanner>();
        for (var chest = 0; chest < 3; chest++)
        {
            // From the second chest on, DismissUntil also closes the reward popup of the chest
            // before. The last one is closed after the loop.
            Tap(DismissUntil<BandChestPopup>().rewardsInPopup[chest].claimButton);
            WaitFor<RewardChestNewPopup>();
        }
        Dismiss();
        WaitUntil(() => Chest.managerState == BandChestManager.BandChestManagerState.EndEvent, "The emptied chest stayed.");
        Assert.Equal(coins + Prizes.OfTeamChest.Sum(), Count("coin"));
    }

    /// <summary>From Saturday to Monday.</summary>
    void WinTheBattle()
    {
        Tap<TeamBattleBanner>();
        // Opening the popup comes before the points because it enters the team into the battle.
        DismissUntil<TeamBattlePopup>();
        Dismiss();
        Assert.True(Await(Battle.AddPointAsync(2000)));
        Tap<TeamBattleBanner>();
        if (TeamBattleMilestone.IsEnabled)
        {
            WaitFor<RewardChestNewPopup>();
            // One bit for each milestone: (1 << 10) - 1 is 1023, all ten claimed.
            Assert.Equal((1 << 10) - 1, TeamBattleMilestone.ClaimedMask);
        }
        DismissUntil<TeamBattlePopup>();
        Dismiss();

        // The lobby brings the result by itself, and closing it claims both rewards.
        ComeBack(days: 2);
        WinLevel();
        DismissUntil<TeamBattlePopup>();
        // Counted after the level is won and before the popup is left, so only the prizes of the
        // battle make the difference.
        var coins = Count("coin");
        var lightnings = Count("lightning");
        Leave();
        WaitFor<RewardChestNewPopup>();
        Dismiss();
        // The claims run on after the popup is closed; counting earlier could miss the second one.
        WaitUntil(() => !TeamBattleRewardClaimSequence.IsRunning, "The claims didn't end.");
        Assert.Equal((coins + Prizes.OfTeamBattle, lightnings + 3), (Count("coin"), Count("lightning")));
    }
}
