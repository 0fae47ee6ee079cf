/*
 * Gives the leaderboard tab a blank object from AbsentBanner, which Init and Refresh leave alone.
 */
namespace Orbolo;

public class LeaderboardRoot : CustomUIBehaviour
{
    public void Init()
    {
    }

    public void Refresh(bool isForced)
    {
    }


    [Template("LeaderboardTab")]
    static GameObject BuildTab() => AbsentBanner.Blank<LeaderboardRoot>();
}
