/*
 * Tests founding a team, joining one and reporting a level to the leaderboard. The first two
 * repeat the action only if the restarted game has no team, so a booked call isn't made twice; a
 * won level is never repeated.
 */
namespace Orbolo.Tests.Replies;

public class TeamReplies : ReplyJourney
{
    static TeamDBController Service => TeamDBController.Instance;

    [Theory, Asks("/band/teams/create")]
    public void A_team_that_costs_coins(Trouble trouble)
    {
        Begin(new() { Level = 60, Coins = 120 });
        Ask(
            trouble,
            () => FoundTeam(),
            canAsk: static () => !Service.HasTeam());
        // The founding costs 50, so 120 coins become 70; paying twice would leave 20.
        Assert.Equal((70, true, MemberRank.Leader), (Count("coin"), Service.HasTeam(), Service.MyData.Rank));
    }

    [Theory, Asks("/band/teams/members/create")]
    public void A_place_in_a_team(Trouble trouble)
    {
        Begin(new() { Level = 60 });
        Ask(
            trouble,
            () =>
            {
                OpenTab();
                Tap<TeamListItem>();
                Tap(WaitFor<TeamInfoPopup>().joinBtn);
                TakeName();
            },
            canAsk: static () => !Service.HasTeam());
        Assert.Equal((true, MemberRank.Member), (Service.HasTeam(), Service.MyData.Rank));
    }

    [Theory, Asks("/boards/players/update")]
    public void A_level_that_counts_on_the_leaderboard(Trouble trouble)
    {
        Begin(new() { Level = 60 });
        Ask(trouble, () => WinLevel(), canAsk: static () => false);
        // Reads the server's table itself. The player starts at 60 and wins once, so the highest
        // score is 61, and a win counted twice would show as 62.
        Assert.Equal(61, (int)Server.Core.Transact(() => Server.Core.Db.Number($"SELECT max(score1) FROM board_players")));
    }
}
