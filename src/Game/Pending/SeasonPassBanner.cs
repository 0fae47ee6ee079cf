/*
 * Redraws on Refresh, while its collect effect is done at once.
 */
namespace Orbolo;

public class SeasonPassBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    public void Refresh() => Redraw();

    /// <summary>
    /// onClose isn't called.
    /// </summary>
    public void OnClickBanner(Action onClose)
    {
    }

    [Template(nameof(SeasonPassBanner))]
    static GameObject Build() => Build<SeasonPassBanner>();
}
