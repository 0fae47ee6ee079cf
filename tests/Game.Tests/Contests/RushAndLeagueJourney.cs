namespace Orbolo.Tests;

public class RushAndLeagueJourney : ContestJourney
{
    [Fact]
    public void A_rush_round_is_joined_won_and_paid_once()
    {
        Begin(new() { Level = 200, Date = "2027-03-09 12:00" });
        Picture("rush-lobby");
        Tap<SeasonalRushBanner>();
        var invitation = WaitFor<SeasonalRushPopup>();
        Picture("rush-start");
        Tap(invitation.btnPlay);
        GiveName();
        Seconds(3);
        Dismiss();
        Assert.Equal(VantrelRushHelper.State.Stable, VantrelRushHelper.curState);

        StartLevel();
        Assert.NotEmpty(Active<SeasonalCollectIcon>());
        Picture("rush-level");
        VantrelRushHelper.SeasonalTokenCount = 5000;
        WinLevel();
        Dismiss();
        Tap<SeasonalRushBanner>();
        DismissUntil<SeasonalRushProgressPopup>();
        See("5000");
        Seconds(2);
        Picture("rush-page");
        Dismiss();

        var coins = Coins;
        Pass(days: 4);
        ComeBack(times: 2);
        Assert.InRange(Coins - coins, 300, 350); // other events that ended pay a few coins too
        Kill();
        Assert.InRange(Coins - coins, 300, 350);
    }

    [Fact]
    public void The_last_level_brings_the_milestone_chest_and_the_league_goes_on_behind_it()
    {
        Begin(new() { Level = 1000, Coins = 0 });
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
        Assert.InRange(Wallet.GetItemCount("coin"), prize, 2 * prize - 1);

        var medals = 0L;
        for (var stage = 0; stage < 10; stage++)
        {
            WinLevel();
            Dismiss();
            Assert.True(VantrelLeagueHelper.GetMyData()!.score > medals);
            medals = VantrelLeagueHelper.GetMyData()!.score;
        }
        Assert.Equal(1000, PlayerInfo.HighestClearedLevelNumber);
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
        Tap<LeagueBanner>();
        WaitFor<LeaguePopup>();
        Seconds(2);
        Picture("league-page");
    }
}
