/*
 * Shared base of hidden race banners: tasks come back finished, and the callbacks passed in are
 * not called.
 */
namespace Orbolo;

public abstract class BaseRaceSceneBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect() => Done;
    public Task<ZelqResult> UpdateAndRedrawAsync(Action? onDone) => Done;
    public Task<ZelqResult> ClickBannerAsync(Action<bool>? onClose) => Done;

    public void OnClickBanner(Action<bool> onClose)
    {
    }
}
