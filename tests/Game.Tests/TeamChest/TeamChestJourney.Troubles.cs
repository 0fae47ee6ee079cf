/*
 * Puts the team chest through lost replies, a server that is down, kills, restarts and passing
 * days, and checks that prizes and lanterns still count once. A test joins through
 * JoinFromTheBanner or OpenFullChest, arms a fault on Server, acts by taps or directly on Chest,
 * and compares the balances with those it read before. Faults have to be armed before the action
 * that meets them. SeeLanterns closes several tests by reading the player's number back from the
 * server.
 */
using ZelqPlatform.BandChest;
using ZelqPlatform.BandChest.Server;
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo.Tests;

// Claims over a line that fails, and the popup's rarer views.
public partial class TeamChestJourney
{
    const string GoalRoute = "getReward", RankRoute = "getContributionReward";

    [Fact]
    public void Chests_and_the_rank_reward_pay_and_show_though_their_answers_are_lost()
    {
        var popup = OpenFullChest();
        var coins = Count("coin");
        var lightnings = Count("lightning");
        // The rank reward is to be asked for once in the whole run, so its loss is armed once,
        // outside the loop. The goal route needs a new loss for each of the three chests.
        Server.LoseNextReply(RankRoute);
        for (var chest = 0; chest < 3; chest++)
        {
            DismissUntil<BandChestPopup>();
            Server.LoseNextReply(GoalRoute);
            Tap(popup.rewardsInPopup[chest].claimButton);
            WaitFor<RewardChestNewPopup>();
        }
        Dismiss();
        ComeBack();
        Assert.Equal((coins + Prizes.OfTeamChest.Sum(), lightnings + 2, 1), (Count("coin"), Count("lightning"), Server.Calls(RankRoute)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    public void A_kill_before_the_answer_leaves_the_reward_for_the_next_start(int daysLater)
    {
        var popup = OpenFullChest();
        var coins = Count("coin");
        // The answer is held back, so that the wait below ends with the claim on the server and
        // the coins not yet paid.
        Server.DelaySeconds = 10;
        Tap(popup.rewardsInPopup[0].claimButton);
        WaitUntil(() => Server.Calls(GoalRoute) == 1, "He didn't claim.");
        Assert.Equal(coins, Count("coin"));

        Server.DelaySeconds = 0;
        Clock.Advance(TimeSpan.FromDays(daysLater).TotalSeconds);
        Player = Player with { KeepsPopups = true };
        var week = Chest.State.EventId;
        Kill();
        // The first load may pay the waiting prize, the second has to add nothing. As the route's
        // count is still 1 afterwards, the coins come with the loaded progress and not from a
        // second claim.
        for (var load = 0; load < 2; load++)
            WaitUntil(() => Await(Chest.SetTeamChestProgress(week)), "The chest doesn't load.");
        Assert.Equal((coins + Prizes.OfTeamChest[0], 1), (Count("coin"), Server.Calls(GoalRoute)));
    }

    [Fact]
    public void A_claim_pays_nothing_when_it_never_arrived_or_another_device_was_first()
    {
        OpenFullChest();
        var coins = Count("coin");
        var week = Chest.State.EventId;
        Server.IsDown = true;
        Assert.False(Await(Chest.ClaimPublicRewardProcess(0)));
        Server.IsDown = false;

        // Claims the second goal past the game's manager, which isn't told of it. The manager's
        // own claim of index 1 then has to come back false, without coins.
        var elsewhere = ZelqBandchestServerConnector.GetRewardAsync(new(week, Chest.Progress.TeamId, 1, "goal2"));
        Assert.Equal(ZelqPlatform.BandChest.Server.DBErrorCode.None, Await(elsewhere).error);
        Assert.False(Await(Chest.ClaimPublicRewardProcess(1)));
        Assert.True(Await(Chest.SetTeamChestProgress(week)));
        Assert.Equal((coins, true), (Count("coin"), Chest.Progress.PublicRewards![0].CanClaim));
    }

    /// <summary>
    /// With 0 days the lantern goes into the chest he joined. After 5 days that chest is over: its
    /// result is taken first, and the lantern counts as 1 in the new chest, not as 131.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(5)]
    public void A_level_that_is_taken_up_after_a_restart_brings_its_lantern(int daysLater)
    {
        JoinFromTheBanner();
        if (daysLater > 0)
            Await(Chest.UpdatePointAsync(130)); // so that a result waits
        Shoot(1);
        Quit();
        Clock.Advance(TimeSpan.FromDays(daysLater).TotalSeconds);
        Start();
        ClearLevel();
        LeaveLevel();
        Dismiss();
        if (daysLater > 0)
        {
            Tap<BandChestBanner>();
            Tap(WaitFor<BandChestPopup>().claimBtn);
            WaitFor<RewardChestNewPopup>();
            Dismiss();
        }
        SeeLanterns(1);
    }

    /// <summary>He left the game open in the middle of a level.</summary>
    /// <param name="before">His lanterns in the last chest. When they fill it, the lobby pays its result first.</param>
    [Theory]
    [InlineData(0, "is there"), InlineData(0, "is off"), InlineData(0, "can't be reached")]
    [InlineData(600, "is there"), InlineData(600, "is off")]
    public void The_first_lantern_of_a_week_counts_though_the_game_still_knows_the_last_chest(int before, string server)
    {
        JoinFromTheBanner();
        Await(Chest.UpdatePointAsync(before));
        StartLevel();
        Clock.Advance(TimeSpan.FromDays(5).TotalSeconds);
        // "is off" lets the server fail while the network is there; "can't be reached" tells the
        // game that it has no network.
        Server.IsDown = server == "is off";
        if (server == "can't be reached")
            Reachability.Tell(NetworkKind.None);
        ClearLevel();
        Seconds(6); // a first retry is in vain
        LeaveLevel();
        Dismiss();
        Server.IsDown = false;
        Reachability.Tell(null);
        if (before > 0)
            ComeBack();
        // The 600 of the last chest don't carry over: 1 is expected, not 601.
        SeeLanterns(1);
    }

    /// <summary>
    /// From Wednesday noon, three days lead to a time between two chests, and two more into the
    /// second. Two levels are won, but AddedPoint is 1, so the lantern from the gap is left out.
    /// </summary>
    [Fact]
    public void No_lantern_that_is_won_between_two_chests_flies_into_the_second()
    {
        JoinFromTheBanner();
        Await(Chest.UpdatePointAsync(600));
        Await(Chest.UpdateBandChestManagerState());
        Server.IsDown = true;
        StartLevel();
        Clock.Advance(TimeSpan.FromDays(3).TotalSeconds);
        WinLevel();
        StartLevel();
        Clock.Advance(TimeSpan.FromDays(2).TotalSeconds);
        ClearLevel();
        Assert.Equal(1, AddedPoint);
    }

    [Fact]
    public void Lanterns_won_without_the_server_arrive_when_it_is_back()
    {
        JoinFromTheBanner();
        Server.IsDown = true;
        for (var level = 0; level < 2; level++)
        {
            WinLevel();
            Dismiss();
        }
        Server.IsDown = false;
        SeeLanterns(2);
    }

    /// <summary>
    /// Expected is 1 + 5 + 3 = 9. Forgetting the unsure 5 would end at 4, and adding them again
    /// after a lost reply at 14. The kill cases check that the unsure upload outlives the process.
    /// </summary>
    [Theory]
    [InlineData(false, false), InlineData(true, false), InlineData(false, true), InlineData(true, true)]
    public void Lanterns_count_once_when_their_upload_or_its_answer_is_lost(bool isRequest, bool isKilled)
    {
        JoinFromTheBanner();
        Await(Chest.UpdatePointAsync(1));
        if (isRequest)
            Server.LoseNextRequest("updatePoint");
        else
            Server.LoseNextReply("updatePoint");
        Await(Chest.UpdatePointAsync(5));
        if (isKilled)
            Kill();
        Dismiss();
        Await(Chest.UpdateBandChestManagerState());
        Await(Chest.UpdatePointAsync(3));
        SeeLanterns(9);
    }

    [Fact]
    public void The_result_view_cannot_be_closed_while_chests_wait_and_ends_with_the_last()
    {
        JoinFromTheBanner();
        Await(Chest.UpdatePointAsync(600));
        Await(Chest.UpdateBandChestManagerState());
        var coins = Count("coin");
        var lightnings = Count("lightning");
        // The task is kept and not awaited yet, since it ends with the last chest; awaiting it
        // here would hold up the taps that finish it.
        var opener = ((LevelSceneHandler)Scene.CurrentScene()!).ShowBandChestPopup(isFirst: false);
        var popup = WaitFor<BandChestPopup>();
        Back();
        TapAt(new(Screen.Width / 2f, 4));
        Seconds(1);
        Picture("chest-result");
        Assert.Same(popup, Scene.CurrentPopup);
        Assert.False(popup.exitBtn.gameObject.ActiveSelf);

        for (var chest = 0; chest < 3; chest++)
        {
            Tap(DismissUntil<BandChestPopup>().rewardsInPopup[chest].claimButton);
            WaitFor<RewardChestNewPopup>();
        }
        Dismiss();
        Assert.False(Await(opener));
        Assert.Equal((coins + Prizes.OfTeamChest.Sum(), lightnings + 2), (Count("coin"), Count("lightning")));
    }

    [Fact]
    public void The_popup_shows_that_it_loads_or_has_failed_and_comes_back_with_the_line()
    {
        JoinFromTheBanner();
        Tap<BandChestBanner>();
        var popup = WaitFor<BandChestPopup>();
        (bool IsLoading, bool HasFailed, bool HasList) Redraw(string picture)
        {
            // The manager is refreshed before the popup is redrawn, and half a second lets the
            // view settle before its flags are read.
            Await(Chest.UpdateBandChestManagerState());
            popup.UpdateBandChestProgress();
            Seconds(.5f);
            Picture(picture);
            return (popup.loadingLabel.ActiveSelf, popup.loadFailUI.ActiveSelf, popup.listRoot.ActiveSelf);
        }

        Server.IsDown = true;
        Assert.Equal((false, true, false), Redraw("chest-failed"));
        Server.IsDown = false;
        // A successful answer that names no events isn't a failure, so the popup shows loading.
        // The garbling covers one reply, and the redraw after it gets the real list.
        Server.GarbleNextReply("/chest/events/getOngoing", """{"result":"success","unrewarded":[],"events":{}}""");
        Assert.Equal((true, false, false), Redraw("chest-loading"));
        Assert.Equal((false, false, true), Redraw("chest-back"));
        Assert.Equal(BandChestManagerState.Stable, Chest.managerState);
    }

    /// <summary>So many of the player's own reach the server, without another win, and no more follow.</summary>
    void SeeLanterns(int count)
    {
        WaitUntil(() => Own() == count, "The lanterns don't arrive.", 90);
        // Ten more seconds leave room for a late duplicate. The saved points must then be 0, so
        // that nothing waits on the device to be sent again.
        Seconds(10);
        Assert.Equal((count, 0), (Own(), Chest.GetSavedPoint));

        // Reloads the progress at each call, so that the number is the server's and not one kept
        // by the game. A player whom the progress doesn't list counts as 0.
        int Own()
        {
            Await(Chest.SetTeamChestProgress(Chest.State.EventId));
            return Chest.Progress.Me?.ContributedPointCount ?? 0;
        }
    }

    BandChestPopup OpenFullChest()
    {
        JoinFromTheBanner();
        Await(Chest.UpdatePointAsync(600));
        Tap<BandChestBanner>();
        return WaitFor<BandChestPopup>();
    }
}
