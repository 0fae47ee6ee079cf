namespace Orbolo.Life;

// What he does with his coins.
partial class Regular
{
    /// <summary>About what a booster costs.</summary>
    const int BoosterPrice = 300;

    /// <summary>How many purchases he lets through.</summary>
    protected virtual double BuyingShare => .02;

    /// <summary>He looks at all that is for sale, also at what he knows.</summary>
    protected virtual bool IsOutToBuy => false;

    /// <summary>A lost level can be continued for coins.</summary>
    protected virtual void OnContinueOffered(bool canPay, bool pays)
    {
    }

    /// <summary>Buys something for money, if he is in the lobby.</summary>
    protected void VisitShop()
    {
        AnswerPopups();
        if (!IsInLobby)
            return;
        TapAt(PlaceOf(Find<LevelSceneMenu>().Shop));
        Seconds(2);
        ScrollDown(toEnd: true);
        if (TryUse(Controls().Where(static control => control.gameObject.Name == "Show more")))
            ScrollDown(toEnd: true);
        TryUse(Controls().Where(static control => control.gameObject.Name == "Buy"));
        AnswerPopups();
    }

    /// <summary>The more coins he has, the easier he spends them. With ten times the price he is of two minds.</summary>
    static double Readiness(int price)
    {
        const int Doubt = 10;
        double coins = Wallet.GetItemCount(Common.ITEM_COIN);
        return coins < price ? 0 : coins / (coins + Doubt * price);
    }

    void DecideAfterLoss(BasePopupHandler popup, List<Component> controls, bool isFirstThought)
    {
        const int Price = 100;
        if (Named(controls, "Play on for free") is { } free)
        {
            Use(free);
            return;
        }
        var offer = isFirstThought && popup is ContinuePopupHandler ? Named(controls, "Play on") : null;
        var pays = offer is not null && Chance(Readiness(Price));
        if (offer is not null)
            OnContinueOffered(Wallet.GetItemCount(Common.ITEM_COIN) >= Price, pays);
        if (pays)
            Use(offer!);
        else if (isFirstThought && Chance(.3) && Choose(controls) is { } other)
            Use(other);
        else
            Leave();
    }

    /// <summary>Takes boosters along when the level is marked as hard.</summary>
    bool TryPack(LevelEntryPopup entry, Visit visit)
    {
        const int MostBoosters = 2;
        const double TakesOwned = .7, LooksAtPrice = .5;
        if (visit.Steps > MostBoosters || entry.doubleTagRoot.GetInChildren<DoubleTagHandler>() == null)
            return false;
        var cells = entry.readyBoosters.Where(static cell => cell is { IsSelected: false, IsBoosterAvailable: true }).ToList();
        var owned = cells.FindAll(static cell => cell.CanSelect());
        return TryUse((owned.Count > 0 ? owned : cells).Select(static cell => cell.btn), owned.Count > 0 ? TakesOwned : LooksAtPrice);
    }

    /// <summary>Buys a booster that he has asked for, if he still wants it when he sees the price.</summary>
    bool TryBuy(BasePopupHandler popup, List<Component> controls, Visit visit)
    {
        if (popup is not ItemStorePopupHandler || visit.Steps > 1 || !Chance(Readiness(BoosterPrice))
            || Named(controls, "Buy") is not { } buy)
            return false;
        Use(buy);
        return true;
    }
}
