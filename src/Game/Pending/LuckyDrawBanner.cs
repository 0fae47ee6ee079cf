/*
 * Offers a template for the lucky draw banner, built by the inherited generic Build.
 */
namespace Orbolo;

public class LuckyDrawBanner : AbsentBanner
{
    [Template(nameof(LuckyDrawBanner))]
    static GameObject Build() => Build<LuckyDrawBanner>();
}
