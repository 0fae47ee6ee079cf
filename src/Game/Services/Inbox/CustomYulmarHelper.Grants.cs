/*
 * Turns one inbox entry into wallet goods, timers or a change in the game's state. HandleItemInfo
 * checks the entry and routes it: collection commands to a batch, shop items to HandleShopItem and
 * the rest to HandleInventoryItem, which sends negative counts on to RevokeInventoryItem. What
 * itemCount means depends on the id: an amount, minutes, a level or a season. The wallet isn't
 * saved here; SettleReport does that after its last entry.
 */
using ZelqPlatform.Yulmar;

namespace Orbolo;

public static partial class CustomYulmarHelper
{
    const string PiggyBankCommand = "piggybank_control";

    /// <summary>
    /// Entries of these ids with a negative count are refused, as their effect isn't a stock that
    /// could be lowered.
    /// </summary>
    static readonly string[] irrevocable =
    [
        "league_collection_point", "firsttrybadge_until", "firsttrybadge_single", "reward_video", "goldenchallenge", "superbooster",
        "level_cheat",
        NoticeId,
    ];

    public static ZelqResult HandleItemInfo(ItemInfo? info)
    {
        ZelqLogger.Log("CustomYulmarHelper.HandleItemInfo");
        // The pattern is false for null too, so the lines after the check can rely on an entry
        // with an id and a known type.
        var isSound = info is { itemId.Length: > 0, type: ItemInfo.Shop or ItemInfo.Inventory };
        DebugWrapper.CheckAssert(
            isSound, () => $"CustomYulmarHelper.HandleItemInfo::condition is false/{info?.type}/{info?.itemId}/{info?.itemCount}");
        if (!isSound)
            return ZelqResult.Failure;
        // Stands before the test for zero, so a collection command with the count 0 still reaches
        // its batch. A null batch counts as failure here.
        if (CollectionYulmarCommands.Handles(info!.itemId))
            return CollectionYulmarCommands.TryPrepare([info], out var batch) && batch?.Commit() == true
                ? ZelqResult.Success
                : ZelqResult.Failure;
        if (info.itemCount == 0)
            return ZelqResult.Success;
        // Written into the caller's own object: this id goes the inventory way even when it was
        // sent as a shop item.
        if (info.itemId == "premiumpass")
            info.type = ItemInfo.Inventory;
        if (info.type == ItemInfo.Inventory)
            return HandleInventoryItem(info);
        if (info.itemCount < 0)
            return Refuse($"HandleItemInfo::shop item cannot be revoked/{info.itemId}/{info.itemCount}");
        var shopItem = TillowInstance.Instance!.GetShopItemByID(info.itemId);
        DebugWrapper.CheckAssert(shopItem is not null, () => "Shop item not found: " + info.itemId);
        return shopItem is null ? ZelqResult.Failure : HandleShopItem(shopItem, info);
    }

    public static ZelqResult HandleShopItem(ShopItem shopItem, ItemInfo info)
    {
        ZelqLogger.Log("CustomYulmarHelper.HandleShopItem");
        // Rewards are granted anew in each round: a count of 3 with a reward of 100 makes three
        // gains of 100, each with its own log line. For the piggy bank each round stands for one
        // purchase of a full bank.
        for (var i = 0; i < info.itemCount; i++)
        {
            if (shopItem.id == "piggyBank")
            {
                PiggyBankPopupHandler.OnPurchaseSuccess(shopItem.id, PiggyBankManager.FullCoin);
                continue;
            }
            foreach (var reward in shopItem.rewards)
                Grant(reward.itemId, reward.count);
        }
        return ZelqResult.Success;
    }

    public static ZelqResult HandleInventoryItem(ItemInfo info)
    {
        ZelqLogger.Log("CustomYulmarHelper.HandleInventoryItem");
        var id = info.itemId;
        var count = info.itemCount;
        if (count < 0)
            return RevokeInventoryItem(info);
        switch (id)
        {
            case "league_collection_point":
                // Not awaited, so Success is returned before the points are added.
                GainLeagueCollectionPointAsync(count).Forget();
                break;
            case "firsttrybadge_until":
                UserLevelData.SetLevelsToClearedOnFirstTry(count);
                UserLevelData.LoadFirstTries();
                break;
            case "firsttrybadge_single":
                FirstTryClearHelper.SetClearedOnFirstTry(count, setTrueForced: true);
                break;
            case "reward_video":
                // Emptied first, so the count replaces the stock: with 3 held and a count of 5 the
                // player ends up with 5, not 8.
                Wallet.Use(id, Wallet.GetItemCount(id));
                Wallet.Gain(id, count, ItemInfo.Where);
                break;
            case PiggyBankCommand:
                HandlePiggyBank(count);
                break;
            case "goldenchallenge":
                CoinDashManager.TakePurchase();
                break;
            case "superbooster":
                FillSuperBooster();
                break;
            case "level_cheat":
                // The entry counts from one more than the call expects: 5 is passed on as 4.
                LevelDataManager.Instance.OnStageClearForce(count - 1);
                break;
            case MergePassId:
                GrantMergePass(count);
                break;
            // An id not listed above is granted as it stands; a notice grants nothing.
            case not NoticeId:
                Grant(id, count);
                break;
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// The order matters. The piggy bank takes a negative count as a reset, an endless booster
    /// loses minutes, the listed ids are refused, and only what remains is taken from the wallet.
    /// </summary>
    public static ZelqResult RevokeInventoryItem(ItemInfo info) => info.itemId switch
    {
        PiggyBankCommand => HandlePiggyBank(info.itemCount),
        var id when IsEndlessBooster(id) => RevokeInfiniteBooster(id, info.itemCount),
        var id when irrevocable.Contains(id) => Refuse($"RevokeInventoryItem::item cannot be revoked/{id}/{info.itemCount}"),
        var id => RevokeCurrency(id, info.itemCount),
    };

    /// <summary>
    /// Takes no more than is held: a request of -5 with 3 held takes 3. With none held nothing is
    /// taken or logged, and the result is still Success.
    /// </summary>
    public static ZelqResult RevokeCurrency(string itemId, int requestedCount)
    {
        var held = Wallet.GetItemCount(itemId);
        // A stock of int.MaxValue stands for an endless one, so nothing can be subtracted from it.
        if (held == int.MaxValue)
            return Refuse("RevokeCurrency::infinite item cannot be revoked/" + itemId);
        if (AtMost(requestedCount, held) is > 0 and var taken)
        {
            Wallet.Use(itemId, taken, ItemInfo.Where);
            LogStock(TillowStatus.USE, itemId, taken);
        }
        return ZelqResult.Success;
    }

    public static ZelqResult RevokeInfiniteBooster(string itemId, int requestedCount)
    {
        // Rounded up, so that a started minute can be taken as well: with 90 seconds left and -10
        // requested, 2 minutes are taken. A timer that isn't running has 0 left.
        var left = LocalTimerManager.IsRunning(itemId) ? (int)Math.Ceiling(LocalTimerManager.GetSpan(itemId).TotalMinutes) : 0;
        if (AtMost(requestedCount, left) is > 0 and var minutes)
        {
            LocalTimerManager.SetInfiniteItemTimerMin(itemId, -minutes);
            LogStock(TillowStatus.USE, itemId, minutes);
        }
        return ZelqResult.Success;
    }

    /// <summary>Sets the coins in the bank; none or fewer start it anew.</summary>
    public static ZelqResult HandlePiggyBank(int amount)
    {
        ZelqLogger.Log("CustomYulmarHelper.HandlePiggyBank");
        if (amount <= 0)
            return PiggyBankManager.Reset();
        if (PiggyBankManager.GetCoin() >= PiggyBankManager.FullCoin)
            PiggyBankManager.State = PIGGYBANK_STATE.FULL;
        return PiggyBankManager.SetCoin(amount, dataSync: true);
    }

    /// <summary>
    /// The league's state is refreshed before CanCollect is asked, and the screen is locked only
    /// for that long. If collecting isn't possible then, the points are dropped and the result is
    /// still Success.
    /// </summary>
    public static async Task<ZelqResult> GainLeagueCollectionPointAsync(int amount)
    {
        using (new ScreenMultiLock(LockMessage))
            await VantrelLeagueHelper.UpdateStateAsync(forceUpdate: true, CancellationToken.None);
        if (LeagueCollectionManager.Instance.CanCollect())
            LeagueCollectionManager.Instance.AddCollectCount(amount);
        return ZelqResult.Success;
    }

    static void FillSuperBooster()
    {
        var booster = SuperBoosterManager.Instance;
        if (!booster.IsAvailableLevel)
            return;
        booster.SuperBoosterGauge = SuperBoosterManager.MaxGauge;
        booster.SuperBoosterActive = true;
        booster.IsNeedToUpdate = true;
    }

    /// <summary>
    /// The count names a season: 7 is granted only while the running season's key is "7". Without
    /// user data the key is null and never matches. A pass already held isn't added to.
    /// </summary>
    static void GrantMergePass(int season)
    {
        var running = MergeManager.Instance.UserData?.seasonKey;
        if (running != $"{season}")
            ZelqLogger.LogWarning($"CustomYulmarHelper.HandleInventoryItem::merge pass season mismatch, discarded/{season}/{running}");
        else if (Wallet.GetItemCount(MergePassId) < 1)
            Grant(MergePassId, 1);
    }

    /// <summary>Of an endless booster the count is minutes.</summary>
    static void Grant(string itemId, int count)
    {
        // The timer takes the minutes, and the wallet isn't touched.
        if (IsEndlessBooster(itemId))
        {
            LocalTimerManager.SetInfiniteItemTimerMin(itemId, count);
            return;
        }
        Wallet.Gain(itemId, count, ItemInfo.Where);
        LogStock(TillowStatus.EARN, itemId, count);
    }

    static bool IsEndlessBooster(string itemId) => itemId is "inf_tripleswap" or "inf_magicbomb" or "inf_waterballoon";

    /// <summary>
    /// Made positive as a long, because the absolute value of int.MinValue doesn't fit an int and
    /// would throw. The smaller of both fits again.
    /// </summary>
    static int AtMost(int requestedCount, int held) => (int)Math.Min(Math.Abs((long)requestedCount), held);

    static void LogStock(TillowStatus status, string itemId, int count) =>
        TillowLogger.InventoryLog(status, nameof(Common.TILLOW_WHERE.notification), itemId, count);

    static ZelqResult Refuse(string why)
    {
        DebugWrapper.LogError("CustomYulmarHelper." + why);
        return ZelqResult.Failure;
    }
}
