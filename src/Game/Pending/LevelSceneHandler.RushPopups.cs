/*
 * Registers nothing for the seasonal rush and completes its start and end requests with false.
 */
namespace Orbolo;

// No popup of the seasonal rush opens by itself.
public partial class LevelSceneHandler
{
    void AddRushRows(List<PopupRegistration> registry) { }

    /// <summary>
    /// Gives the not-shown result without invoking onShown.
    /// </summary>
    Task<PopupResult> ShowRushTopRankAsync(Action? onShown) => Task.FromResult(ExposureNotShown);
    static bool IsRushPlay(PopupResult result) => false;

    public Task<bool> ShowSeasonalRushEndPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowSeasonalRushStartPopup(bool isFirst) => Task.FromResult(false);
}
