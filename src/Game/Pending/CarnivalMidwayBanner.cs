/*
 * Has no effects of its own: collecting finishes at once, and both guidance calls do nothing.
 */
namespace Orbolo;

public class CarnivalMidwayBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect() => Done;

    public void ShowStreakProgressGuidanceIfNeeded()
    {
    }

    public void ShowStreakFailGuidanceIfNeeded()
    {
    }

    [Template(nameof(CarnivalMidwayBanner))]
    static GameObject Build() => Build<CarnivalMidwayBanner>();
}
