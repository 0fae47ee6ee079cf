namespace Orbolo.Screens;

sealed class StoreScreens : Journey
{
    const string Saturday = "2027-03-13 12:00", AfterValentine = "2027-02-22 12:00";

    [Screen("store", InAllShapes = true)]
    internal void Store() => Open(StorePopupHandler.PopupName, new StorePopupHandler.Param("screens", 0));

    [Screen("store-booster")]
    internal void Booster() => Open(ItemStorePopupHandler.PopupName, "fire");

    [Screen("store-piggy-bank")]
    internal void PiggyBank() => Open(PiggyBankPopupHandler.PopupName, How.ICON_TOUCH, before: static () =>
    {
        PiggyBankManager.State = PIGGYBANK_STATE.READY;
        PiggyBankManager.SetCoin(420, dataSync: false);
    });

    [Screen("store-piggy-bank-help")]
    internal void PiggyBankHelp() => Open(nameof(PiggyBankTutorialPopup), null);

    [Screen("store-fountain")]
    internal void Fountain() => Open(nameof(CoinDashPopup), null, before: static () => CoinDashManager.CheatAddCleared(4));

    [Screen("store-lucky-draw")]
    internal void LuckyDraw() => Open("LuckyDrawPopup_Arcade", new LuckyDrawPopup.Param(How.ICON_TOUCH, "screens"), AfterValentine);

    [Screen("store-lobby")]
    internal void Lobby() => Begin(new() { Level = 95, Date = Saturday });

    void Open(string popup, object? param, string date = Saturday, Action? before = null)
    {
        Begin(new() { Level = 95, Coins = 120, Date = date });
        before?.Invoke();
        Scene.ShowPopup(popup, param);
        Seconds(6);
    }
}
