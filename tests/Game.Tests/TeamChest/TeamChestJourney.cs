using ZelqPlatform.BandChest;
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo.Tests;

public class TeamChestJourney : Journey
{
    static BandChestManager Chest => BandChestManager.Instance;

    static int Count(string item) => RewardManager.GetItemCount(item);

    [Fact]
    public void A_player_fills_the_chest_with_his_team_and_takes_the_rest_when_the_week_is_over()
    {
        JoinFromTheBanner();
        WinLevel();
        var popup = DismissUntil<BandChestPopup>();
        Seconds(1);
        Picture("chest-running");
        Assert.Equal(1, Chest.Progress.Me!.ContributedPointCount);

        var coins = Count("coin");
        Tap(popup.rewardsInPopup[0].claimButton);
        WaitFor<RewardChestNewPopup>();
        DismissUntil<BandChestPopup>();
        Assert.Equal(coins + 50, Count("coin"));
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
        Tap(popup.claimBtn);
        WaitFor<RewardChestNewPopup>();
        Assert.Equal((coins + 300, lightnings + 2), (Count("coin"), Count("lightning")));
        Dismiss();
        Assert.Equal(BandChestManagerState.Stable, Chest.managerState);
        Assert.Equal(0, Chest.Progress.Me!.ContributedPointCount);
    }

    [Fact]
    public void Teammates_alone_end_short_of_the_last_goal_and_an_idle_member_takes_nothing()
    {
        JoinFromTheBanner();
        var week = Chest.State.EventId;
        Pass(days: 2);
        Assert.True(Await(Chest.SetTeamChestProgress(week)));
        Assert.Equal(720, Chest.Progress.TotalPoints);
        var claim = ZelqPlatform.BandChest.Server.ZelqBandchestServerConnector.GetRewardAsync(new(week, Chest.Progress.TeamId, 1, "goal1"));
        Assert.Equal(ZelqPlatform.BandChest.Server.DBErrorCode.InvalidInput, Await(claim).error);
        WaitUntil(() => TeamDBController.Instance.Chats.Any(chat => chat.Message.StartsWith(TeamChatTeamChestResult.Prefix)), "No result came.");
    }

    /// <summary>On a Wednesday noon.</summary>
    void JoinFromTheBanner()
    {
        Begin(new() { Level = 31, Date = "2027-03-10 12:00" });
        Tap<BandChestBanner>();
        var invitation = WaitFor<BandChestTutorialPopup>();
        Picture("chest-invitation");
        Tap(invitation.joinBtn);
        Tap<TeamListItem>();
        Tap(WaitFor<TeamInfoPopup>().joinBtn);
        Seconds(.5f);
        Type("Mira");
        Tap("OK");
        Find<TeamChatUI>();
        Restart();
        Dismiss();
        WaitUntil(() => Chest.managerState == BandChestManagerState.Stable, "The chest doesn't run.");
        Picture("chest-lobby");
    }
}
