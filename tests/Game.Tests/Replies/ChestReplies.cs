/*
 * Puts three calls of the team chest through each fault that AsksAttribute lists. Every test
 * prepares a team with points, hands the player's action to Ask, which sends it, restarts the game
 * and may repeat it, and then compares totals that would differ if the server's booking were lost
 * or counted twice. Take is the common way to a chest's button, through the banner and its popup.
 */
using ZelqPlatform.BandChest;

namespace Orbolo.Tests.Replies;

public class ChestReplies : ReplyJourney
{
    static BandChestManager Chest => BandChestManager.Instance;

    [Theory, Asks("/chest/events/member/updatePoint")]
    public void A_lantern_of_a_cleared_level(Trouble trouble)
    {
        BeginInTeam(ChestDay);
        // The level isn't won again after the restart, because a second win would bring its own
        // point and hide that the first was lost.
        Ask(trouble, () => WinLevel(), canAsk: static () => false);
        Assert.True(Await(Chest.SetTeamChestProgress(Chest.State.EventId)));
        Assert.Equal((1, 0), (Chest.Progress.Me!.ContributedPointCount, Chest.GetSavedPoint));
    }

    [Theory, Asks("/chest/events/member/getReward")]
    public void A_goal_of_the_chest(Trouble trouble)
    {
        BeginInTeam(ChestDay);
        Await(Chest.UpdatePointAsync(200));
        var coins = Count("coin");
        Ask(trouble, () => Take(0), canAsk: static () => Chest.Progress.PublicRewards![0].CanClaim);
        Assert.Equal(coins + Prizes.OfTeamChest[0], Count("coin"));
    }

    /// <summary>It comes behind the last chest, and waits until the end of the week if it doesn't.</summary>
    [Theory, Asks("/chest/events/member/getContributionReward")]
    public void The_best_collectors_booster(Trouble trouble)
    {
        BeginInTeam(ChestDay);
        Await(Chest.UpdatePointAsync(600));
        var lightnings = Count("lightning");
        Take(0);
        Dismiss();
        Take(1);
        Dismiss();
        // Ask may run TakeTheLast twice. If the third chest was booked before the restart, its
        // CanClaim is false, so the second run goes on six days, refreshes the manager and claims
        // with the popup's own button.
        Ask(trouble, TakeTheLast, canAsk: static () => Chest.Progress.HasClaimablePrivateReward());
        Assert.Equal(lightnings + 2, Count("lightning"));

        void TakeTheLast()
        {
            if (Chest.Progress.PublicRewards![2].CanClaim)
            {
                Take(2);
                WaitFor<RewardChestNewPopup>();
                Leave();
                return;
            }
            Pass(days: 6);
            Await(Chest.UpdateBandChestManagerState());
            Tap<BandChestBanner>();
            Tap(WaitFor<BandChestPopup>().claimBtn);
        }
    }

    void Take(int chest)
    {
        Tap<BandChestBanner>();
        Tap(DismissUntil<BandChestPopup>().rewardsInPopup[chest].claimButton);
    }
}
