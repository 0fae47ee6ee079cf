/*
 * A hidden banner whose collect effect finishes at once.
 */
namespace Orbolo;

public class AncientPulseBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    public void StartMatchGuide()
    {
    }

    public void StopMatchGuide()
    {
    }

    /// <summary>
    /// Calls the generic Build of AbsentBanner, not itself; the object starts inactive.
    /// </summary>
    [Template(nameof(AncientPulseBanner))]
    static GameObject Build() => Build<AncientPulseBanner>();
}
