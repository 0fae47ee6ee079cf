/*
 * Gives the climb a banner template whose collect effect is already done when asked for.
 */
namespace Orbolo;

public class WipeUpBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    public void ShowRopeBreakGuidanceIfNeeded()
    {
    }

    [Template(nameof(WipeUpBanner))]
    static GameObject Build() => Build<WipeUpBanner>();
}
