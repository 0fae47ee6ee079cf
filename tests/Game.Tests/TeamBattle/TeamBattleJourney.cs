/*
 * Plays team battles from the invitation to the paid result, with lost requests, slow answers,
 * restarts and a second device in between. JoinTheBattle brings a new player into a running
 * battle, and points then come from won levels, from the handler or from the point cache.
 * OpenTheResult lets the battle end and opens its popup, whose claims run on in
 * TeamBattleRewardClaimSequence. Rewards are checked as differences from counts taken just before,
 * so the place where a count is read matters.
 */
using ZelqPlatform.ZoziDedude.Template;
using static ZelqPlatform.ZoziDedude.Template.TeamBattleScreenState;

namespace Orbolo.Tests;

public class TeamBattleJourney : TeamPlayerJourney
{
    static TeamBattleEventData Data => TeamBattleHelper.EventData;
    static TeamBattleEventDataHandler Handler => TeamBattleHelper.EventDataHandler;

    [Theory]
    [InlineData(MatchDay)]
    [InlineData(CookoffDay)]
    [InlineData("2037-03-14 12:00")]
    public void The_best_member_of_the_best_team_takes_both_rewards_once(string saturday)
    {
        JoinTheBattle(saturday);
        // Kept along with the theme, because once the claims are done the event data holds another
        // battle.
        var battle = Data.EventId;
        var theme = TeamBattleHelper.ThemeResourceSuffix;
        Assert.Equal(10, Data.JoinedTeams!.Count);
        Tap("Members");
        Picture($"battle-{theme}-members");
        Dismiss();

        WinLevel();
        Dismiss();
        Assert.Equal(1, Data.MyInfo!.point);
        Picture($"battle-{theme}-lobby");

        var coins = Count("coin");
        // With the point from the won level this makes 300.
        Assert.True(Await(Handler.AddPointAsync(299)));
        Tap<TeamBattleBanner>();
        WaitFor<TeamBattlePopup>();
        if (TeamBattleMilestone.IsEnabled)
        {
            WaitFor<RewardChestNewPopup>();
            Picture("battle-milestone-rewards");
            DismissUntil<TeamBattlePopup>();
            // The popup has claimed this stage by itself, so a second claim has to be refused.
            Assert.False(TeamBattleMilestone.ClaimStage(10));
            Tap("All stages");
            var list = WaitFor<TeamBattleMilestoneListPopup>().GetInChildren<TeamBattleMilestoneListView>()!;
            Seconds(1);
            Assert.Equal(1, list.scrollRect.VerticalPosition, .02f);
            Picture("battle-milestones");
        }
        Dismiss();
        // With milestones the 300 points are worth 100 coins. The counts are then read afresh, so
        // these coins don't mix with the prizes of the result.
        Assert.Equal(coins + (TeamBattleMilestone.IsEnabled ? 100 : 0), Count("coin"));

        (coins, var lightnings) = (Count("coin"), Count("lightning"));
        var popup = OpenTheResult();
        Picture($"battle-{theme}-result");
        Tap(popup.mainBtn);
        WaitFor<RewardChestNewPopup>();
        DismissUntil<TeamBattlePopup>();
        // The main button pays the team's prize: the coins and one lightning. The members' prize
        // is still open at this point.
        Assert.Equal((coins + Prizes.OfTeamBattle, lightnings + 1), (Count("coin"), Count("lightning")));
        WaitUntil(() => popup.CurrentTabRewardFrom() == RewardFrom.Contribution, "The members' tab didn't follow.");
        // The same payload is sent once more, past the popup, to see that the server itself
        // refuses it.
        Assert.False(Await(Handler.ConfirmTeamRewardAsync(Data.MyTeamInfo!.rankRewards![0].serverPayload!)), "The server paid twice.");

        // Leaving claims what is left.
        Tap(popup.quitBtn);
        WaitFor<RewardChestNewPopup>();
        // Counted from before both claims: one lightning came with the team's prize and two more
        // come with the members'.
        Assert.Equal(lightnings + 3, Count("lightning"));
        FinishClaims();
        Assert.NotEqual(battle, Data.EventId);

        // The titles have to be loaded before GetTitle is asked. The theme is the one kept from
        // the start, since the helper may speak of the next battle by now.
        Await(TeamBattleTitleHelper.EnsureLoadedAsync(TeamBattleHelper.MyTeamId));
        var title = TeamBattleTitleHelper.GetTitle(TeamBattleHelper.MyTeamId, TeamBattleHelper.MyUserId);
        Assert.Equal(theme == "teammatch" ? TeamBattleTitle.Mvp : TeamBattleTitle.None, title);
        WaitUntil(
            () => TeamDBController.Instance.Chats.Any(chat => chat.Message.StartsWith(TeamChatTeamBattleResult.Prefix)), "No result came.");
    }

    [Theory]
    [InlineData(MatchDay)]
    [InlineData(CookoffDay)]
    public void The_standings_explain_themselves_once_and_a_member_who_leaves_is_warned_and_barred(string saturday)
    {
        JoinTheBattle(saturday);
        var theme = TeamBattleHelper.ThemeResourceSuffix;
        Tap("Info");
        WaitFor<TeamBattleTutorialPopup>();
        Seconds(2);
        Picture($"battle-{theme}-rules");
        Dismiss();

        // Joining has already opened this popup once, so the tutorial's mark is cleared to have it
        // play again.
        TeamBattleRankTutorial.ResetShown();
        Tap<TeamBattleBanner>();
        var popup = WaitFor<TeamBattlePopup>();
        // The milestones add a second step to the tutorial. A tap on the curtain ends a step, and
        // after the last one the root must be gone.
        for (var step = 0; step < (TeamBattleMilestone.IsEnabled ? 2 : 1); step++)
        {
            Seconds(2.5f);
            Assert.True(popup.rankTutorial.root.ActiveSelf);
            Picture($"battle-{theme}-tutorial-{step}");
            Tap("Curtain");
        }
        Assert.False(popup.rankTutorial.root.ActiveSelf);
        Assert.True(TeamBattleRankTutorial.AlreadyShown);
        Dismiss();

        var teamId = TeamBattleHelper.MyTeamId!;
        // The first attempt to leave is lost on the way, so he is still a member, may take part
        // and can add points. It has to be set before LeaveTeam sends anything.
        Server.LoseNextRequest("/band/teams/members/delete");
        LeaveTeam();
        Assert.True(Await(Handler.UpdateAsync()));
        Assert.True(Data.CanParticipate);
        Assert.True(Await(Handler.AddPointAsync(5)));
        Dismiss();

        LeaveTeam();
        // He goes back to the very same team, and is still barred from this battle: the update
        // says so and a new point is refused.
        Await(TeamDBController.Instance.JoinTeamAsync(teamId, null));
        Await(Handler.UpdateAsync());
        Assert.False(Data.CanParticipate);
        Assert.False(Await(Handler.AddPointAsync(5)));

        // Goes the whole way through the popups, so it also fails when the warning doesn't come.
        // The two seconds leave time for the request.
        void LeaveTeam()
        {
            OpenTab();
            Tap("Team info");
            Tap(WaitFor<TeamInfoPopup>().leaveButton);
            var warning = WaitFor<LeaveTeamWarningPopup>();
            Picture("battle-leaving");
            Tap(warning.leaveBtn);
            Seconds(2);
        }
    }

    [Fact]
    public void Milestones_that_are_left_in_the_middle_of_their_replay_pay_once_also_after_a_restart()
    {
        JoinTheBattle(MatchDay);
        Dismiss();
        var fires = Count("fire");
        Assert.True(Await(Handler.AddPointAsync(45)));
        // Opened directly instead of by the banner, so that the bar is caught while it still
        // plays.
        Scene.ShowPopup(nameof(TeamBattlePopup), Handler);
        var bar = Find<TeamBattleMilestoneProgressBar>();
        Assert.True(bar.IsPlaying);
        bar.FinishCatchUp();
        // 45 points pass the first three stages, one bit for each. Cutting the replay short must
        // mark them as claimed and note the points as seen, or the replay would start again.
        Assert.Equal((0b111, 45), (TeamBattleMilestone.ClaimedMask, TeamBattleMilestone.LastSeenPoint));
        WaitFor<RewardChestNewPopup>();
        Dismiss();

        Restart();
        Dismiss();
        Tap<TeamBattleBanner>();
        WaitFor<TeamBattlePopup>();
        Seconds(2);
        // One fire more than before the points, counted after a restart and another look at the
        // popup. Had the stages paid again, there would be more.
        Assert.Equal((fires + 1, 0b111), (Count("fire"), TeamBattleMilestone.ClaimedMask));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void With_a_slow_server_the_lobby_is_free_as_soon_as_the_result_is_left(bool opensByItself)
    {
        JoinTheBattle(MatchDay);
        Dismiss();
        Assert.True(Await(Handler.AddPointAsync(300)));
        // The popup is opened and left once before the end, so what the milestones give is out of
        // the way before the coins are counted.
        Tap<TeamBattleBanner>();
        DismissUntil<TeamBattlePopup>();
        Dismiss();
        if (opensByItself)
        {
            ComeBack(days: 2);
            WinLevel();
            DismissUntil<TeamBattlePopup>();
        }
        else
            OpenTheResult();
        var (coins, lightnings) = (Count("coin"), Count("lightning"));
        // Slowed down once the result is open, so the delay falls on the claims and not on the way
        // there.
        Server.DelaySeconds = 3;
        Leave();
        // One second is less than the server's delay of 3, so the lobby can't have waited for an
        // answer before it became free.
        WaitUntil(static () => Scene.CurrentPopup == null && !IsLocked, "the lobby stays locked", seconds: 1);
        if (!opensByItself)
            Tap<PlayButton>();
        WaitUntil(static () => Scene.CurrentPopup is ReadyPopup, "he can't play on", seconds: 6);
        // The claims must still be running here, or the test would not have shown that he can play
        // on meanwhile.
        Assert.True(TeamBattleRewardClaimSequence.IsRunning);
        WaitUntil(() => Count("lightning") == lightnings + 3, "the prizes don't come");
        DismissUntil(static () => Scene.CurrentPopup == null && !TeamBattleRewardClaimSequence.IsRunning, "the claims don't end");
        Assert.Equal(coins + Prizes.OfTeamBattle, Count("coin"));
    }

    [Fact]
    public void On_another_computer_a_result_has_the_theme_of_its_battle()
    {
        JoinTheBattle(MatchDay);
        Dismiss();
        Assert.True(Await(Handler.AddPointAsync(30)));
        SignInFirst();
        Quit();
        Clock.Advance(TimeSpan.FromDays(7).TotalSeconds);

        BeginOnAnotherDevice(new() { Level = 40 });
        // The second device first has to know the battle of the following week. Otherwise the old
        // theme at the end could be one that had not been set yet.
        WaitUntil(static () => Data.Theme == TeamBattleTheme.TeamCookoff, "it hasn't seen the battle that runs");
        SignIn();
        Choose(KeepServer);
        WaitUntil(static () => Data.EventState == TeamBattleEventState.HasUnrewardedEvent, "no result waits");
        // The result that waits is from the earlier battle, so its theme has to replace that of
        // the running one.
        Assert.Equal(TeamBattleTheme.TeamMatch, Data.Theme);
    }

    [Fact]
    public void The_tabs_change_while_the_result_is_on_its_way()
    {
        JoinTheBattle(MatchDay);
        Server.DelaySeconds = 3;
        Clock.Advance(TimeSpan.FromHours(36).TotalSeconds);
        // From here until the slow answer there is no team info, and the tabs must bear being
        // changed in that gap.
        WaitUntil(static () => Data.MyTeamInfo is null, "the battle doesn't end");
        Tap("Members");
        Tap("Teams");
        // Proves that the taps did fall into the gap. If the result had come sooner, they would
        // have tested nothing.
        Assert.Null(Data.MyTeamInfo);
        WaitUntil(static () => Data.MyTeamInfo is not null, "no result comes");
    }

    [Fact]
    public void The_banner_comes_back_with_the_network()
    {
        JoinTheBattle(MatchDay);
        Dismiss();
        Reachability.Tell(NetworkKind.None);
        WaitUntil(() => Active<TeamBattleBanner>().Count == 0, "The banner shows a battle that can't be reached.");
        // Null takes the pretended state away again, and the banner has to return without a
        // restart.
        Reachability.Tell(null);
        WaitUntil(() => Active<TeamBattleBanner>().Count == 1, "The banner stays away.");
        Assert.Equal(Participating, TeamBattleHelper.State);
    }

    [Fact]
    public void Points_of_a_maintenance_count_once_though_their_answer_is_lost()
    {
        JoinTheBattle(MatchDay);
        TeamBattlePointCache.Add(Data.EventId, 7);
        // The points reach the server but its answer doesn't come back, so they stay in the cache
        // and are sent again.
        Server.LoseNextReply("updatePoint");
        for (var reading = 0; reading < 3; reading++)
            Await(Handler.UpdateAsync());
        TeamBattlePointCache.Add(Data.EventId, 2);
        for (var reading = 0; reading < 2; reading++)
            Await(Handler.UpdateAsync());
        // 7 + 2 is 9. If the repeated points were counted again it would be 16, and a cache that
        // isn't 0 would send them once more.
        Assert.Equal((9, 0), (Data.MyInfo!.point, TeamBattlePointCache.Get(Data.EventId)));
    }

    [Fact]
    public void A_grant_that_was_cut_short_is_made_up_for_once()
    {
        Begin(new() { Level = 31 });
        var coins = Count("coin");
        // Writes the journal without giving the coins, as if the game had ended between the two.
        // The first start has to pay the 70 and the second must not pay them again.
        TeamBattleRewardGrantJournal.Write([RewardInfo.Coin(70)], "event_teammatch_team");
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Dismiss();
            Assert.Equal(coins + 70, Count("coin"));
        }
    }

    [Theory]
    [InlineData(RewardFrom.Team)]
    [InlineData(RewardFrom.Contribution)]
    public void The_plain_reward_popups_only_show_and_close_after_their_flight(RewardFrom from)
    {
        Begin(new() { Level = 31 });
        var coins = Count("coin");
        var rewards =
            ZelqPlatform.ZoziDedude.Template.RewardInfo.ConvertFrom(new() { ["1"] = new() { item = "coin:100|fire:1" } }, from)![1];
        // The number of the reward's source is cast to a theme, so the two cases also show the
        // popup in two themes.
        Scene.ShowPopup(nameof(TeamBattleRewardPopup), new TeamBattleRewardPopup.Param(rewards, default, false, (TeamBattleTheme)from));
        Claim(WaitFor<TeamBattleRewardPopup>());
        Scene.ShowPopup(nameof(TeamBattleMilestoneRewardPopup), new TeamBattleMilestoneRewardPopup.Param([RewardInfo.Fire()]));
        Claim(WaitFor<TeamBattleMilestoneRewardPopup>());
        // The popups showed 100 coins and paid none, because paying isn't their work.
        Assert.Equal(coins, Count("coin"));

        void Claim(TeamBattleRewardPopupBase popup)
        {
            Seconds(1);
            Picture($"battle-{popup.GetType().Name}-{from}");
            Tap(popup.btnClaim);
            // The parameter isn't assigned again, so this turns true when the popup counts as
            // destroyed, not merely hidden.
            WaitUntil(() => popup == null, "It stayed open.");
        }
    }

    /// <summary>
    /// Needs a date on which a battle runs. It ends with the battle's popup open and the player
    /// taking part, so a test that goes on in the lobby has to dismiss it first.
    /// </summary>
    void JoinTheBattle(string date)
    {
        Begin(new() { Level = 31, Date = date });
        WaitUntil(() => TeamBattleHelper.State == NeedTeam, "No battle runs.");
        Tap<TeamBattleBanner>();
        var invitation = WaitFor<TeamBattleInfoPopup>();
        Picture($"battle-{TeamBattleHelper.ThemeResourceSuffix}-invitation");
        Tap(invitation.mainBtn);
        Tap<TeamListItem>();
        JoinShownTeam();
        ComeBack();
        Tap<TeamBattleBanner>();
        DismissUntil<TeamBattlePopup>();
        Assert.Equal(Participating, TeamBattleHelper.State);
        Picture($"battle-{TeamBattleHelper.ThemeResourceSuffix}-teams");
    }

    /// <summary>
    /// Needs a battle he has joined and an unlocked lobby. Two days carry him past its end, the
    /// update fetches the result, and the popup is left open for the caller to claim from.
    /// </summary>
    TeamBattlePopup OpenTheResult()
    {
        Pass(days: 2);
        Await(Handler.UpdateAsync());
        Assert.Equal(EndedUnclaimed, TeamBattleHelper.State);
        Tap<TeamBattleBanner>();
        return WaitFor<TeamBattlePopup>();
    }

    /// <summary>
    /// The sequence goes on after its popups are gone, so it has to be waited for before the event
    /// data can be trusted to have moved on.
    /// </summary>
    void FinishClaims()
    {
        Dismiss();
        WaitUntil(() => !TeamBattleRewardClaimSequence.IsRunning, "The claims didn't end.");
    }
}
