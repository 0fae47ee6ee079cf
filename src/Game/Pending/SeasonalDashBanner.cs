/*
 * Registers a blank-acting banner under its own class name; the collect effect hands back the
 * inherited Done.
 */
namespace Orbolo;

public class SeasonalDashBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int before, int levelNumber) => Done;

    [Template(nameof(SeasonalDashBanner))]
    static GameObject Build() => Build<SeasonalDashBanner>();
}
