/*
 * Offers a template for the lucky box banner, built by the inherited generic Build.
 */
namespace Orbolo;

public class LuckyBoxBanner : AbsentBanner
{
    [Template(nameof(LuckyBoxBanner))]
    static GameObject Build() => Build<LuckyBoxBanner>();
}
