/*
 * Keeps the coin dash popups from opening: AddGoldenRows adds nothing to the registry, the
 * first-season one returns ExposureNotShown without calling onShown, and the others answer false
 * at once, whatever isFirst says.
 */
namespace Orbolo;

// No popup of the Coin Fountain opens by itself.
public partial class LevelSceneHandler
{
    void AddGoldenRows(List<PopupRegistration> registry) { }

    Task<PopupResult> ShowCoinDashFirstSeasonAsync(Action? onShown) => Task.FromResult(ExposureNotShown);

    public Task<bool> ShowCoinDashUnclaimedPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCoinDashLastChancePopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCoinDashIntroPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowCoinDashAchievedStepPopup(bool isFirst) => Task.FromResult(false);
}
