/*
 * Checks that joining a team battle, scoring in it and taking its prizes come out right when a
 * request or its reply goes wrong. Each test prepares the battle undisturbed and then hands Ask
 * the trouble, the action and a canAsk condition, which tells from the game's state whether the
 * player can still try again. The final asserts are the same for nearly every trouble, so a thing
 * done twice shows up as well as a thing not done.
 */
using ZelqPlatform.ZoziDedude.Template;

namespace Orbolo.Tests.Replies;

public class BattleReplies : ReplyJourney
{
    static TeamBattleEventDataHandler Battle => TeamBattleHelper.EventDataHandler;

    [Theory, Asks("/battle/events/join")]
    public void A_seat_in_a_battle(Trouble trouble)
    {
        BeginInTeam(MatchDay);
        // The banner can be tapped for a seat as long as the state isn't Participating.
        Ask(trouble, () => Tap<TeamBattleBanner>(), canAsk: static () => TeamBattleHelper.State != TeamBattleScreenState.Participating);
        Assert.Equal(TeamBattleScreenState.Participating, TeamBattleHelper.State);
    }

    /// <summary>Points that couldn't be sent are lost: that is the battle's rule.</summary>
    [Theory, Asks("/battle/events/member/updatePoint")]
    public void Points_of_a_battle(Trouble trouble)
    {
        JoinTheBattle();
        // The player has no way to send the point again, so canAsk is false.
        Ask(trouble, () => WinLevel(), canAsk: static () => false);
        Await(Battle.UpdateAsync());
        // Only a request that never arrived costs the point. If just the reply was lost, the
        // server has counted it, and the update brings it back as 1.
        Assert.Equal(trouble.Fault == Fault.RequestLost ? 0 : 1, TeamBattleHelper.EventData.MyInfo!.point);
    }

    [Theory, Asks("/battle/events/member/getReward")]
    public void The_teams_prize(Trouble trouble) => TakeThePrizes(trouble);

    [Theory, Asks("/battle/events/member/getContributionReward")]
    public void The_members_prize(Trouble trouble) => TakeThePrizes(trouble);

    void TakeThePrizes(Trouble trouble)
    {
        JoinTheBattle();
        Assert.True(Await(Battle.AddPointAsync(300)));
        OpenBattle();
        Dismiss();
        // Two days later the battle is over, and the update lets the game learn of it before the
        // prizes are opened.
        Pass(days: 2);
        Await(Battle.UpdateAsync());
        // Counted after the battle is over but before the claim, so that only the prizes make the
        // difference.
        var (coins, lightnings) = (Count("coin"), Count("lightning"));
        Ask(
            trouble,
            () =>
            {
                OpenBattle();
                Leave();
            },
            canAsk: static () => TeamBattleHelper.State == TeamBattleScreenState.EndedUnclaimed);
        // Team and member prize are taken in the same visit, so both are checked whichever of the
        // two calls had the trouble.
        Assert.Equal((coins + Prizes.OfTeamBattle, lightnings + 3), (Count("coin"), Count("lightning")));
    }

    void JoinTheBattle()
    {
        BeginInTeam(MatchDay);
        OpenBattle();
        Dismiss();
    }

    /// <summary>
    /// Other popups may lie on top after the tap; they are dismissed until the battle's own shows.
    /// </summary>
    void OpenBattle()
    {
        Tap<TeamBattleBanner>();
        DismissUntil<TeamBattlePopup>();
    }
}
