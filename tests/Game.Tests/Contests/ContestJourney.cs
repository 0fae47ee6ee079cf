namespace Orbolo.Tests;

public abstract class ContestJourney : Journey
{
    protected static int Coins => RewardManager.GetItemCount("coin");

    /// <summary>The lobby hands out rewards from the second entry of a day on, and tells other results on the third.</summary>
    protected void ComeBack(int times)
    {
        for (var i = 0; i < times; i++)
        {
            Restart();
            Seconds(3);
            Dismiss();
        }
    }

    /// <summary>Bob joins the contest that is running, and scores.</summary>
    /// <param name="type">"race", "rush" or "league".</param>
    protected void LetFriendJoin(string type, int score)
    {
        var bob = Server.NewPlayer();
        var rankings = bob.Do("/races/GetRankings")["rankings"]!.AsArray();
        var rankingId = (string)rankings.First(ranking => (string?)ranking!["rankingType"] == type)!["rankingId"]!;
        bob.Do("/races/Register", new { rankingId, name = "Bob" });
        bob.Do("/races/Submit", new { rankingId, score });
    }
}
