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

    [Screen("offer-level-clear")]
    internal void LevelClear() => Offer("levelClearBundle");

    [Screen("offer-weekend")]
    internal void Weekend() => Offer("weekendSale");

    [Screen("offer-holiday")]
    internal void Holiday() => Offer("seasonSale", "2026-12-24 12:00");

    [Screen("offer-mega-sale")]
    internal void MegaSale() => Offer("megaSale");

    [Screen("offer-dont-give-up")]
    internal void DontGiveUp() => Offer("dontGiveUpBundle");

    [Screen("offer-hard-level")]
    internal void HardLevel() => Offer("hardLevelBundle");

    [Screen("offer-trio")]
    internal void Trio()
    {
        Begin(new() { Level = 120 });
        var trio = OfferService.Instance.GetFinalPackageBundle("3ChoicesDeal", checkValidity: false)!;
        Scene.ShowPopup(nameof(ThreeChoicesDealPopup), new ThreeChoicesDealPopup.Param(trio, How.ICON_TOUCH, "screens"));
        Seconds(4);
    }

    [Screen("store-lucky-draw-played")]
    internal void LuckyDrawPlayed() => Open("LuckyDrawPopup_Arcade", new LuckyDrawPopup.Param(How.ICON_TOUCH, "screens"), AfterValentine, static () =>
    {
        foreach (var slot in (int[])[4, 0, 8, 2])
            LuckyDrawManager.Instance.GetSlotManually(slot);
    });

    [Screen("offer-debug")]
    internal void DebugWindow()
    {
        Begin(new() { Level = 120, Date = Saturday });
        OfferDebugGUI.Create();
        Tap("Get Icons");
        Tap("Open");
        Seconds(1);
    }

    [Screen("store-continue-fountain")]
    internal void FountainAtContinue()
    {
        Begin(new() { Level = 95, Date = Saturday });
        CoinDashManager.CheatAddCleared(8);
        RunOutOfMoves();
        Tap("Play on for free");
        RunOutOfMoves();
        Seconds(2);
    }

    [Screen("store-lucky-draw-odds")]
    internal void LuckyDrawOdds()
    {
        Begin(new() { Level = 95, Date = AfterValentine });
        Scene.ShowPopup(nameof(LuckyDrawProbabilityPopup), LuckyDrawManager.Instance.CurrentSeason);
        Seconds(2);
    }

    void Offer(string product, string date = Saturday)
    {
        Begin(new() { Level = 120, Date = date });
        var offer = OfferService.Instance.GetOfferByProductId(product, checkValidity: false)!;
        Scene.ShowPopup(nameof(BundlePopup), new BundlePopup.Param(offer, How.ICON_TOUCH, "screens", Common.DifficultyType.Hard));
        Seconds(4);
    }

    void Open(string popup, object? param, string date = Saturday, Action? before = null)
    {
        Begin(new() { Level = 95, Coins = 120, Date = date });
        before?.Invoke();
        Scene.ShowPopup(popup, param);
        Seconds(6);
    }
}
