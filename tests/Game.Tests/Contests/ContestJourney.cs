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
}
