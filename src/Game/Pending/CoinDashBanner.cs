/*
 * Finishes its collect effect at once and is built under its own class name.
 */
namespace Orbolo;

public class CoinDashBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect() => Done;

    [Template(nameof(CoinDashBanner))]
    static GameObject Build() => Build<CoinDashBanner>();
}
