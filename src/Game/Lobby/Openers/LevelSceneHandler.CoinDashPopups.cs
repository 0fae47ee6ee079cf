/*
 * Rebuilds the registry rows for kept coins and reached steps, and shows the fountain's popups.
 * The step and first season popups go through QueueLadder, which clears the pending trigger; that
 * one and the popup for kept coins end in QueueFountain, which refreshes the banner and the menu
 * alert afterwards.
 */
namespace Orbolo;

// The Coin Fountain: its first cycle, steps that were reached, and coins that an ended cycle still owes.
public partial class LevelSceneHandler
{
    /// <summary>An ended cycle that has earned fewer coins isn't offered once more.</summary>
    const int LastChanceMinCoins = 100;

    [NonTryCatchable]
    void AddGoldenRows(List<PopupRegistration> registry)
    {
        RemoveRows(registry, nameof(ShowCoinDashLastChancePopup));
        Rebuild(
            registry, nameof(ShowCoinDashUnclaimedPopup), static () => CoinDashManager.GetKeptUnclaimedReward() is not null,
            ShowGoldenUnclaimedAsync);
        Rebuild(registry, nameof(ShowCoinDashAchievedStepPopup), static () => CoinDashManager.PendingAchievedStep >= 0, ShowGoldenStepAsync,
            onConsumed: CoinDashManager.ClearPendingTrigger);
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowGoldenUnclaimedAsync(Action? onShown)
    {
        if (CoinDashManager.GetKeptUnclaimedReward() is not { } reward)
            return ExposureNotShown;

        // The balance must be read before the grant, because the popup is given the reward
        // together with the count from before it. If the grant fails, no popup opens and the
        // outcome is Failed.
        var before = Wallet.GetItemCount(Common.ITEM_COIN);
        return CoinDashManager.TryGrantKeptUnclaimedReward()
            ? await QueueFountain(nameof(CoinDashUnclaimedPopup), new CoinDashUnclaimedPopup.Param(reward, before), onShown)
            : new(PopupOutcome.Failed, null);
    }

    /// <summary>
    /// A negative step means that none is pending. The step is copied before QueueLadder clears the
    /// trigger, so the popup still gets its number.
    /// </summary>
    [NonTryCatchable]
    Task<PopupResult> ShowGoldenStepAsync(Action? onShown) =>
        CoinDashManager.PendingAchievedStep is >= 0 and var step ? QueueLadder(step, onShown) : Task.FromResult(ExposureNotShown);

    [NonTryCatchable]
    async Task<PopupResult> ShowCoinDashFirstSeasonAsync(Action? onShown)
    {
        // Here -1 stands for no step to focus. The season is marked as shown only after a real
        // close, so a popup that never opened doesn't use it up.
        var result = await QueueLadder(focusStep: -1, onShown);
        if (result.IsClosed)
            CoinDashManager.MarkPopupShown();
        return result;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowCoinDashUnclaimedPopup(bool isFirst)
    {
        LogOpener();
        // A bought cycle that is still held leaves its coins as kept ones.
        if (CoinDashManager.WasPurchasedLastSeason())
            CoinDashManager.SettleLastSeason();
        await ShowGoldenUnclaimedAsync(onShown: null);
        return false;
    }

    [NonTryCatchable]
    Task<PopupResult> QueueLadder(int focusStep, Action? onShown)
    {
        CoinDashManager.ClearPendingTrigger();
        return QueueFountain(nameof(CoinDashPopup), new CoinDashPopup.Param { focusStep = focusStep }, onShown);
    }

    [NonTryCatchable]
    async Task<PopupResult> QueueFountain(string popup, object param, Action? onShown)
    {
        var result = await Scene.QueueWithOutcomeAsync(popup, param, onShown);
        CurrentOverlay.Live()?.RefreshCoinDashBanner();
        // The handler itself may be destroyed while the popup is open, hence the Live check on
        // this.
        this.Live()?.RefreshBottomMenuAlert();
        return result;
    }
}
