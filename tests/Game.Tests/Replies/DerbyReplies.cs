/*
 * Takes a player of the weekly derby through joining, scoring and claiming, each with the faults
 * of its call. Joining and claiming go straight to WeeklyDerbyManager, while the score comes from
 * a level that is really won. Await is for the steps that must succeed beforehand, and the call
 * under test goes through Ask.
 */
namespace Orbolo.Tests.Replies;

public class DerbyReplies : ReplyJourney
{
    static WeeklyDerbyManager Derby => WeeklyDerbyManager.Instance;

    [Theory, Asks("/races/weekly/register")]
    public void A_seat_in_the_derby(Trouble trouble)
    {
        Begin(new() { Level = 45 });
        // Forget lets the action return while the reply is still out, so that Send can go on to
        // kill the game; waiting here would hang on a reply that never comes.
        Ask(trouble, () => Derby.JoinAsync().Forget(), canAsk: static () => Derby.Fsm.State != WeeklyDerbyState.Participating);
        Assert.Equal((WeeklyDerbyState.Participating, 0), (Derby.Fsm.State, WeeklyDerbyManager.MyScoreOf(Derby.Current)));
    }

    [Theory, Asks("/races/weekly/updateGroupLeaderBoard")]
    public void A_level_that_counts_in_the_derby(Trouble trouble)
    {
        Begin(new() { Level = 45 });
        Assert.True(Await(Derby.JoinAsync()));
        Ask(trouble, () => WinLevel(), canAsk: static () => false);
        Assert.Equal(1, WeeklyDerbyManager.MyScoreOf(Derby.Current));
    }

    [Theory, Asks("/races/weekly/ReceiveRewards")]
    public void The_prize_of_the_derby(Trouble trouble)
    {
        Begin(new() { Level = 45 });
        Assert.True(Await(Derby.JoinAsync()));
        WeeklyDerbyScoreCache.Add(Derby.Current!.rankingData!.rankingId, 900);
        // The 900 points are flushed before the days pass, so the claim is the only call in
        // trouble.
        Await(Derby.FlushOfflineScoreAsync());
        Pass(days: 5);
        ComeBack();
        ComeBack();
        ComeBack();
        var coins = Count("coin");
        Ask(trouble, () => Derby.ClaimRewardsAsync().Forget(), canAsk: static () => Derby.Fsm.State != WeeklyDerbyState.Participating);
        Assert.Equal(coins + Prizes.OfContest("orbolo-weekly"), Count("coin"));
    }
}
