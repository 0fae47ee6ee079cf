/*
 * Sets up the offers, follows purchases and coin spending, and gives the loggers their tables of
 * worth. InitializeDynamicMonetization registers recovery handlers by product id, starts the offer
 * session and then has the player profile uploaded when it changes. AddOnBuyItemCallback connects
 * OnBuyItem, which remembers first purchases, while OnChangedItem clears two first-time flags in
 * the saved user data as coins are spent. InitializeDynamicMonetization and AddOnBuyItemCallback
 * subscribe to static events, so running either twice would make its handler run twice for one
 * event.
 */
namespace Orbolo;

// Offers, purchases and the wallet.
partial class Director
{
    /// <summary>With fewer coins than this a player counts as short of them.</summary>
    const int FewCoins = 100;

    /// <summary>What things are worth in the logs of the economy.</summary>
    static readonly (string Item, float Value)[] boosterValues =
    [
        ("coin", 0.00995f), ("fire", 0.995f), ("beam", 1.99f), ("rainbow", 0.995f), ("lightning", 1.99f),
    ];

    /// <inheritdoc cref="boosterValues"/>
    static readonly (string Item, float Value)[] otherValues =
    [
        ("magicbomb", 0.6633665f), ("waterballoon", 0.6633665f), ("tripleswap", 0.3316335f),
        ("pickaxe", 0.06965f), ("glove", 0.0796f), ("doubleTicket", 0.199f), ("energyball", 0.00995f), ("seed", 0.02985f),
        ("badgepack_0", 0.2985f), ("badgepack_1", 0.44775f), ("badgepack_2", 0.597f), ("badgepack_3", 0.8955f), ("badgepack_4", 1.2935f),
    ];

    /// <inheritdoc cref="boosterValues"/>
    static readonly (CollectionPackGrade Grade, float Value, string Alias)[] packValues =
    [
        (CollectionPackGrade.Standard, 0.2985f, "Standard Pack"),
        (CollectionPackGrade.Special, 0.44775f, "Special Pack"),
        (CollectionPackGrade.Premium, 0.597f, "Premium Pack"),
        (CollectionPackGrade.Deluxe, 0.8955f, "Deluxe Pack"),
        (CollectionPackGrade.Ultimate, 1.2935f, "Ultimate Pack"),
    ];

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> InitializeDynamicMonetization()
    {
        // The recovery handlers and the payload provider are set before the session starts, so a
        // pending purchase that comes up during it finds its handler.
        var offers = OfferService.Instance;
        OfferService.RegisterPostPurchase("piggyBank2", static reward => PiggyBankPopupHandler.OnPendingPurchaseRecovered(reward));
        OfferService.RegisterPostPurchase("piggyBank", static reward => PiggyBankPopupHandler.OnPendingPurchaseRecovered(reward));
        foreach (var productId in LuckyDrawConfig.ProductIds)
            OfferService.RegisterPostPurchase(productId, static reward => LuckyDrawManager.OnPendingPurchaseRecovered(reward));
        foreach (var tier in CoinDashLegacyDefaults.Tiers)
            OfferService.RegisterPostPurchase(tier.productId, CoinDashManager.OnPendingPurchaseRecovered);
        OfferService.RegisterPostPurchase("seasonSale", BundlePopup.OnPendingPurchaseRecovered);
        // The first of the three to return something other than null supplies the payload, so
        // their order decides if two of them know the same id.
        OfferService.PurchasePayloadProvider = static id =>
            PiggyBankPopupHandler.CreatePendingPayload(id)
            ?? LuckyDrawManager.CreatePendingPayload(id)
            ?? BundlePopup.CreatePendingPayload(id);

        await offers.OnSessionStartAsync(isMaster: true, groupName: "");

        OfferService.GetSeasonalPeriodProvider = static id => id == "seasonSale" && SeasonHelper.TryGetCurrentHolidayPeriod(out var period)
            ? period
            : null;
        // The profile's level is only raised here: 30 against a highest cleared level of 45
        // becomes 45, while 50 stays. PlayerProfile has to exist once the session has started.
        if (offers.PlayerProfile!.CurrentLevel < PlayerInfo.HighestClearedLevelNumber)
            offers.UpdateCurrentLevel(PlayerInfo.HighestClearedLevelNumber);
        // Subscribed last, so profile changes made during the session start and the level
        // correction don't upload through this handler.
        OfferService.OnPlayerProfileChanged += OnPlayerProfileChangedForDataSync;
        return ZelqResult.Success;
    }

    [FailureText("[Director] OnPlayerProfileChangedForDataSync failed: {0}")]
    static void OnPlayerProfileChangedForDataSync() => SorvanicWrapper.UploadClientData("player_profile_data");

    /// <summary>
    /// Worths and aliases are stored by item id. A coin counts 0.00995, so one "fire" at 0.995
    /// weighs as much as 100 coins. A pack gets its worth and its alias under the same id, taken
    /// from ItemIdOf.
    /// </summary>
    static ZelqResult InitializeTillowLogger()
    {
        ZelqLogger.Log("Director.InitializeTillowLogger");
        foreach (var (item, value) in boosterValues)
            TillowLogger.SetValue(item, value);
        TillowLogger.SetAlias(Common.ITEM_BOMB, "bomb");
        foreach (var (item, value) in otherValues)
            TillowLogger.SetValue(item, value);
        foreach (var (grade, value, alias) in packValues)
        {
            TillowLogger.SetValue(CollectionPackItem.ItemIdOf(grade), value);
            TillowLogger.SetAlias(CollectionPackItem.ItemIdOf(grade), alias);
        }
        return ZelqResult.Success;
    }

    static ZelqResult InitializeWinStreakLogger()
    {
        WinStreakLogger.Initialize(
            ["fire", "beam", "rainbow", "lightning", "magicbomb", "waterballoon", "tripleswap"],
            ["inf_magicbomb", "inf_waterballoon", "inf_tripleswap"]);
        return ZelqResult.Success;
    }

    static void AddOnBuyItemCallback()
    {
        ZelqLogger.Log("Director.AddOnBuyItemCallback");
        // Subscribed before recovered purchases are told, as OnBuyItem would miss any that came
        // through onBuyItem earlier.
        ShopItemHelper.onBuyItem += OnBuyItem;
        PurchaseHelper.TellOfRecovered();
    }

    static void OnBuyItem(string itemId)
    {
        // An exception that left this handler would stop the subscribers after it and reach the
        // code that raised the event, so it is only logged.
        try
        {
            ZelqLogger.Log("Called Director ShopItemHelper.onBuyItem, itemId=" + itemId);
            if (!FirstPurchaseManager.Instance.HasFirstPurchase(itemId))
                FirstPurchaseManager.Instance.SavePurchaseItemId(itemId);
            ZelqLogger.Log("Called Director ShopItemHelper.onBuyItem end");
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, null);
        }
    }

    /// <param name="count">Negative when something was spent.</param>
    static void OnChangedItem(InventoryItem item, int count)
    {
        ZelqLogger.Log("Director.OnChangedItem");
        // Only spent coins go on: gains, other items and a count of 0 return here.
        if (item.id != Common.ITEM_COIN || count >= 0)
            return;
        var userData = Root.Data.userdata;
        // Each flag is cleared once and saved only then, so later spending writes nothing. A
        // balance of 90 clears the first flag; exactly 100 isn't short.
        if (userData.record.isFirstCoinPoor && Wallet.GetItemCount(Common.ITEM_COIN) < FewCoins)
        {
            userData.record.isFirstCoinPoor = false;
            userData.SaveContext();
        }
        if (userData.record.isFirstUseCoin)
        {
            userData.record.isFirstUseCoin = false;
            userData.SaveContext();
        }
    }
}
