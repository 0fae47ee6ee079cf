/*
 * Builds the merge banner; its collect effect returns the inherited Done.
 */
namespace Orbolo;

public class MergeBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    [Template(nameof(MergeBanner))]
    static GameObject Build() => Build<MergeBanner>();
}
