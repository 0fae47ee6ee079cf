/*
 * A hidden banner whose collect effect finishes at once, built inactive.
 */
namespace Orbolo;

public class BlastMineBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    [Template(nameof(BlastMineBanner))]
    static GameObject Build() => Build<BlastMineBanner>();
}
