/*
 * Registers the banner under its class name; the collect effect returns Done and the guidance call
 * does nothing.
 */
namespace Orbolo;

public class ShowdownLiveBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    public void ShowStreakFailGuidanceIfNeeded()
    {
    }

    [Template(nameof(ShowdownLiveBanner))]
    static GameObject Build() => Build<ShowdownLiveBanner>();
}
