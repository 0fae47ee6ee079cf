/*
 * Builds the harvest banner; its collect effect returns the inherited Done, whatever the
 * multiplier.
 */
namespace Orbolo;

public class MoonlitHarvestBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    [Template(nameof(MoonlitHarvestBanner))]
    static GameObject Build() => Build<MoonlitHarvestBanner>();
}
