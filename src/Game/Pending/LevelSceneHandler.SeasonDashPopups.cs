namespace Orbolo;

// No popup of the seasonal dash opens by itself.
public partial class LevelSceneHandler
{
    void AddSeasonDashRows(List<PopupRegistration> registry) { }

    public Task<bool> ShowSeasonalDashRewardPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowSeasonalDashStartPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowSeasonalDashEndPopup(bool isFirst) => Task.FromResult(false);
}
