/*
 * Answers the collect effect with the inherited Done task, and registers its template by class
 * name.
 */
namespace Orbolo;

public class GemDigBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    [Template(nameof(GemDigBanner))]
    static GameObject Build() => Build<GemDigBanner>();
}
