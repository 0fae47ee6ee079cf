/*
 * Returns the inherited Done task for effects and refreshes. A click doesn't call onClose, so
 * nothing may wait for that callback.
 */
namespace Orbolo;

public class LeagueBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int rewardMultiplier, int multiplier) => Done;

    public Task<ZelqResult> RefreshAsync() => Done;

    public void OnClickBanner(Action<LeaguePopup.ReturnValue> onClose)
    {
    }

    [Template(nameof(LeagueBanner))]
    static GameObject Build() => Build<LeagueBanner>();
}
