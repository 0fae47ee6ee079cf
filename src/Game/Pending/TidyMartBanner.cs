/*
 * Registers the tidy mart's banner under its class name; the collect effect returns Done.
 */
namespace Orbolo;

public class TidyMartBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    [Template(nameof(TidyMartBanner))]
    static GameObject Build() => Build<TidyMartBanner>();
}
