/*
 * Plays the team chest as a player meets it: the invitation on the banner, lanterns from levels,
 * claims, the countdown and the result after the week. JoinFromTheBanner is the common start and
 * leaves the player in a team with a running chest. The tests then go on by taps or by calls on
 * the shared Chest manager, and compare item counts with those taken just before a claim. One test
 * does without the event and builds a reward box and a bubble by hand.
 */
using ZelqPlatform.BandChest;
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo.Tests;

public partial class TeamChestJourney : TeamPlayerJourney
{
    static BandChestManager Chest => BandChestManager.Instance;

    [Fact]
    public void A_player_fills_the_chest_with_his_team_and_takes_the_rest_when_the_week_is_over()
    {
        JoinFromTheBanner();
        WinLevel();
        var popup = DismissUntil<BandChestPopup>();
        Seconds(1);
        Picture("chest-running");
        Assert.Equal(1, Chest.Progress.Me!.ContributedPointCount);

        // Read after the win, so that whatever the level paid stays out of the sum.
        var coins = Count("coin");
        Tap(popup.rewardsInPopup[0].claimButton);
        WaitFor<RewardChestNewPopup>();
        DismissUntil<BandChestPopup>();
        Assert.Equal(coins + Prizes.OfTeamChest[0], Count("coin"));
        Assert.False(Await(Chest.ClaimPublicRewardProcess(0)), "The server paid a chest twice.");
        Assert.False(Await(Chest.ClaimPublicRewardProcess(2)), "The server paid a goal that isn't reached.");
        Tap("Info");
        WaitFor<BandChestInfoPopup>();
        Picture("chest-rules");
        Dismiss();

        // Kept on the device, and sent after the restart.
        Chest.SavePoint(200);
        Restart();
        Dismiss();
        (coins, var lightnings) = (Count("coin"), Count("lightning"));
        Pass(days: 6);
        Await(Chest.UpdateBandChestManagerState());
        Tap<BandChestBanner>();
        popup = WaitFor<BandChestPopup>();
        Picture("chest-finished");
        // The first chest was taken before the restart, so this one button pays the prizes from
        // index 1 on, together with the two lightnings.
        Tap(popup.claimBtn);
        WaitFor<RewardChestNewPopup>();
        Assert.Equal((coins + Prizes.OfTeamChest[1..].Sum(), lightnings + 2), (Count("coin"), Count("lightning")));
        Dismiss();
        // Once the result is taken a new chest runs, and the player starts in it at 0.
        Assert.Equal(BandChestManagerState.Stable, Chest.managerState);
        Assert.Equal(0, Chest.Progress.Me!.ContributedPointCount);
    }

    [Fact]
    public void The_countdown_goes_on_by_the_hour_while_the_lobby_stays_open()
    {
        JoinFromTheBanner();
        Dismiss();
        var countdown = Find<BandChestBanner>().timer.timerLabel;
        Assert.Equal("1d 11h", countdown.Text);
        // An hour passes in one leap, and the label goes from 11 to 10 hours. It needs a little
        // over a second of play to be redrawn.
        Clock.Advance(3600);
        Seconds(1.1f);
        Assert.Equal("1d 10h", countdown.Text);
    }

    [Fact]
    public void Teammates_alone_end_short_of_the_last_goal_and_an_idle_member_takes_nothing()
    {
        JoinFromTheBanner();
        // Noted before the two days pass, because the state may name another event once this chest
        // has ended.
        var week = Chest.State.EventId;
        Pass(days: 2);
        Assert.True(Await(Chest.SetTeamChestProgress(week)));
        Assert.Equal(720, Chest.Progress.TotalPoints);
        // The team has 720 points but he added none of them, so even the first goal is refused to
        // him.
        var claim = ZelqPlatform.BandChest.Server.ZelqBandchestServerConnector.GetRewardAsync(new(week, Chest.Progress.TeamId, 1, "goal1"));
        Assert.Equal(ZelqPlatform.BandChest.Server.DBErrorCode.InvalidInput, Await(claim).error);
        WaitUntil(
            () => TeamDBController.Instance.Chats.Any(chat => chat.Message.StartsWith(TeamChatTeamChestResult.Prefix)), "No result came.");
    }

    [Fact]
    public void The_last_of_three_chests_brings_the_best_collector_his_booster_and_ends_the_event()
    {
        JoinFromTheBanner();
        Await(Chest.UpdatePointAsync(600));
        var coins = Count("coin");
        var lightnings = Count("lightning");
        Tap<BandChestBanner>();
        var popup = WaitFor<BandChestPopup>();
        Picture("chest-full");
        for (var chest = 0; chest < 3; chest++)
        {
            DismissUntil<BandChestPopup>();
            Tap(popup.rewardsInPopup[chest].claimButton);
            WaitFor<RewardChestNewPopup>();
        }
        Dismiss();
        // Taking the last chest ends the event by itself, without the clock being moved to its
        // end.
        WaitUntil(() => Chest.managerState == BandChestManagerState.EndEvent, "The emptied chest stayed.");
        Assert.Equal((coins + Prizes.OfTeamChest.Sum(), lightnings + 2), (Count("coin"), Count("lightning")));
    }

    [Fact]
    public void A_reward_box_opens_to_its_end_and_a_bubble_leaves_by_itself()
    {
        Begin(new() { Level = 31 });
        var canvas = Find<BandChestBanner>().transform;
        var box = Templates.Get("BandChestRewardBox")!.Create<RewardHolderHandler>(canvas);
        box.SetupRewards(
            [new(ZelqPlatform.BandChest.RewardType.COUNT, "coin", 50), new(ZelqPlatform.BandChest.RewardType.COUNT, "fire", 1)]);
        var opening = box.OpenRewards();
        WaitUntil(() => opening.IsCompleted, "The box never reported its end.");
        // Two rewards fill two of the three drawers, and the third stays at scale 0. Rounding lets
        // the animation stop a hair away from 1.
        Assert.Equal([1, 1, 0], box.rewardDrawers.Select(drawer => MathF.Round(drawer.transform.LocalScale.X)));

        // The bubble is off while it is put together, and has its scale root before Show is
        // called. After three seconds it must be off again with its data cleared.
        var bubble = canvas.Rect("Bubble").Off().Add<ZelqPlatform.BandChest.HoverBubble>();
        bubble.scaleRoot = bubble.Rect("Scale");
        bubble.Show("a member");
        Assert.True(bubble.gameObject.ActiveSelf);
        Seconds(3);
        Assert.Equal((false, null), (bubble.gameObject.ActiveSelf, bubble.Data));
    }

    /// <summary>On a Wednesday noon.</summary>
    void JoinFromTheBanner()
    {
        Begin(new() { Level = 31, Date = ChestDay });
        Tap<BandChestBanner>();
        var invitation = WaitFor<BandChestTutorialPopup>();
        Picture("chest-invitation");
        Tap(invitation.joinBtn);
        Tap<TeamListItem>();
        JoinShownTeam();
        ComeBack();
        // Callers add points right after this, so the helper returns when the chest runs; being in
        // a team doesn't prove that yet.
        WaitUntil(() => Chest.managerState == BandChestManagerState.Stable, "The chest doesn't run.");
        Picture("chest-lobby");
    }
}
