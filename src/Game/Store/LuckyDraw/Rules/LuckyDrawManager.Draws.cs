namespace Orbolo;

/// <summary>A draw that is rolled and waits for its purchase.</summary>
public sealed record LuckyDrawPreparedDraw(string SeasonKey, int Step, int Slot, LuckyDrawTable Table);

/// <param name="Slot">The one that was won; another than was asked for when that was owned already.</param>
/// <param name="PackUsable">The tile's badge packs were granted.</param>
/// <param name="BoardUpdated">False when the prize was paid without a place on the board.</param>
public sealed record LuckyDrawResult(
    string SeasonKey, int Step, int Slot, LuckyDrawTile Tile, IReadOnlyList<int> CompletedLines, bool PackUsable, bool BoardUpdated);

public sealed record LuckyDrawClaimResult(int BonusIndex, LuckyDrawBonus Bonus, bool PackUsable, IReadOnlyList<RewardInfo> Rewards);

/// <summary>Why the next draw can't be bought.</summary>
public enum LuckyDrawPurchaseBlock
{
    None = 0,
    Network = 1,
    NoOffer = 2,
    NoShopItem = 3,
    AgeRestricted = 4,
    IapBanned = 5,
}

// Draws and bonuses. A paid draw is rolled before its purchase, so that an interrupted one yields the same prize.
public sealed partial class LuckyDrawManager
{
    LuckyDrawPreparedDraw? prepared;

    /// <summary>From 1; 0 without a season.</summary>
    public int NextStep => CurrentSeason is { } season ? LuckyDrawBoard.CountOwned(BoardFor(season).OwnedMask) + 1 : 0;

    public bool IsFreeDrawAvailable => CurrentSeason is { } season && !BoardFor(season).Owns(season.FreeTile.Slot);

    public string? NextProductId => LuckyDrawConfig.ProductIdOf(CurrentSeason?.Table ?? LuckyDrawTable.Normal, NextStep);

    public FinalOffer? NextOffer => NextProductId is { } id ? OfferService.Instance.GetOfferByProductId(id) : null;

    /// <summary>What the player gets of these items.</summary>
    public static IReadOnlyList<RewardInfo> VisibleRewardsOf(IEnumerable<LuckyDrawItem> items, bool packUsable) =>
        CollectionRewardGate.Resolve([.. items.Select(static item => new RewardInfo(item.ItemId, item.Count))], packUsable) ?? [];

    public static LuckyDrawPurchaseBlock CheckPurchase(
        bool isOnline, bool hasOffer, bool hasShopItem, bool isAgeRestricted, bool isIapBanned) =>
        !isOnline ? LuckyDrawPurchaseBlock.Network
        : !hasOffer ? LuckyDrawPurchaseBlock.NoOffer
        : !hasShopItem ? LuckyDrawPurchaseBlock.NoShopItem
        : isAgeRestricted ? LuckyDrawPurchaseBlock.AgeRestricted
        : isIapBanned ? LuckyDrawPurchaseBlock.IapBanned
        : LuckyDrawPurchaseBlock.None;

    /// <summary>What a tile has paid, or would pay now.</summary>
    public IReadOnlyList<RewardInfo> TileRewards(LuckyDrawSeason season, int slot) =>
        VisibleRewardsOf(
            season.Tiles[slot].Items, BoardFor(season).FindDrawBySlot(slot)?.PackUsable ?? CollectionRewardGate.CanReceiveExternalPack());

    /// <summary>What a bonus has paid, or would pay now.</summary>
    public IReadOnlyList<RewardInfo> BonusRewardsOf(LuckyDrawSeason season, int index) =>
        VisibleRewardsOf(
            season.Bonuses[index].Items, BoardFor(season).ClaimedPackUsable(index) ?? CollectionRewardGate.CanReceiveExternalPack());

    public LuckyDrawResult? DrawFree() => IsFreeDrawAvailable && PrepareSeasonForPopup() is { } season
        ? Commit(new(season.Key, 1, season.FreeTile.Slot, season.Table), isPaid: false)
        : null;

    /// <param name="banExpiry">The end of a ban on purchases, as the player reads it.</param>
    public LuckyDrawPurchaseBlock CheckNextPurchase(out FinalOffer? offer, out string? banExpiry)
    {
        offer = NextOffer;
        var ban = IAPHelper.FindPurchaseBan();
        banExpiry = ban?.GetExpiredAtLocalString();
        var hasShopItem = offer is not null && OfferService.GetShopItemProvider(offer.ShopId) is not null;
        return CheckPurchase(
            Reachability.IsOnline, offer is not null, hasShopItem, Controllers.IsRestricted(Restrictions.Purchases), ban is not null);
    }

    public LuckyDrawPreparedDraw? PreparePaidDraw()
    {
        if (CurrentSeason is null || PrepareSeasonForPopup() is not { } season || IsFreeDrawAvailable
            || Roll(season) is not (>= 0 and var slot))
            return null;

        return prepared = new(season.Key, NextStep, slot, season.Table);
    }

    public void CancelPreparedDraw() => prepared = null;

    /// <summary>The prepared draw has been paid for.</summary>
    /// <param name="paid">The same draw as the buyer holds it: a new season or a sync during the purchase forgets the prepared one.</param>
    public LuckyDrawResult? CommitPrepared(LuckyDrawPreparedDraw? paid = null)
    {
        if ((paid ?? prepared) is not { } draw)
        {
            DebugWrapper.LogError("LuckyDrawManager.CommitPrepared::no prepared draw");
            return null;
        }
        prepared = null;
        return Commit(draw, isPaid: true);
    }

    /// <summary>For developers: wins a slot without a purchase.</summary>
    public LuckyDrawResult? GetSlotManually(int slot) =>
        PrepareSeasonForPopup() is { } season ? Commit(new(season.Key, NextStep, slot, season.Table), isPaid: true) : null;

    public LuckyDrawClaimResult? ClaimBonus(int bonusIndex)
    {
        var result = ClaimBonusOf(BoardSeason, bonusIndex);
        if (result is not null)
            Publish();
        return result;
    }

    /// <returns>All they paid, in the order in which rewards are shown; null when there was nothing to claim.</returns>
    public List<RewardInfo>? ClaimAllBonuses()
    {
        var claims = ClaimReachedBonuses(nameof(ClaimAllBonuses));
        if (claims.Count == 0)
            return null;

        Publish();
        return RewardDrawerHolder.InDisplayOrder(
            CollectionRewardGate.MergeSameItems([.. claims.SelectMany(static claim => claim.Rewards)]));
    }

    int Roll(LuckyDrawSeason season) => LuckyDrawBoard.Roll(season, Data.OwnedMask, Rng.Value);

    /// <summary>What was paid for is always granted, also when the board has no place for it.</summary>
    LuckyDrawResult? Commit(LuckyDrawPreparedDraw draw, bool isPaid, bool recovered = false)
    {
        var (key, step, slot, table) = draw;
        if (LuckyDrawData.Current.FindByKey(key)?.ForTable(table) is not { } season || slot is < 0 or >= LuckyDrawBoard.SlotCount)
        {
            DebugWrapper.LogError(
                $"LuckyDrawManager.Commit::cannot resolve/season:{key}"
                    + $"/table:{table}/step:{step}/slot:{slot}/paid:{isPaid}/recovered:{recovered}");
            return null;
        }
        if (RunningSeason?.Key == key)
            Reconcile(season);

        var place = Data.SeasonKey == key ? FindPlace(season, draw, recovered) : -1;
        var tile = season.Tiles[place < 0 ? slot : place];
        var before = Data.OwnedMask;
        var packUsable = CollectionRewardGate.CanReceiveExternalPack();
        var price = isPaid ? season.PriceOf(step) : 0;
        using (Preferences.Together())
        {
            if (place >= 0)
                Mark(new()
                {
                    Step = step,
                    Slot = place,
                    ItemNo = tile.ItemNo,
                    PriceUsd = price,
                    Recovered = recovered,
                    PackUsable = packUsable,
                });
            Grant(tile.Items, packUsable, isPaid ? TillowStatus.EARN_IAP : TillowStatus.EARN, LuckyDrawConfig.LogWhereOf(tile));
        }
        LuckyDrawLogger.Result(key, tile, step, price);
        Publish();
        return new(key, step, tile.Slot, tile, LuckyDrawBoard.CompletedLines(before, Data.OwnedMask), packUsable, BoardUpdated: place >= 0);
    }

    /// <returns>The draw's slot, another one when that is owned, or -1 on a full board.</returns>
    int FindPlace(LuckyDrawSeason season, LuckyDrawPreparedDraw draw, bool recovered)
    {
        var where = $"(CS)/season:{season.Key}/step:{draw.Step}";
        if (Data.IsTableUndecided())
            Data.Table = LuckyDrawConfig.TableNameOf(draw.Table);
        else if (Data.ResolveTable() != draw.Table)
            DebugWrapper.LogError(
                $"LuckyDrawManager.Commit::table differs from board, "
                    + $"granted payment table {where}/table:{draw.Table}/board:{Data.Table}/recovered:{recovered}");

        var place = Data.Owns(draw.Slot) ? Roll(season) : draw.Slot;
        if (place < 0)
            DebugWrapper.LogError(
                "LuckyDrawManager.Commit::board full, granted payment slot only "
                    + $"{where}/item:{season.Tiles[draw.Slot].ItemNo}/recovered:{recovered}");
        return place;
    }

    void Mark(LuckyDrawDrawRecord draw)
    {
        draw.ConfirmedUtc = LuckyDrawUserData.NowUtcString(TimeHelper.NowUtc);
        Data.OwnedMask |= LuckyDrawBoard.Bit(draw.Slot);
        Data.Draws = [.. Data.Draws.Append(draw).TakeLast(LuckyDrawUserData.MaxDraws)];
        SaveWon();
    }

    /// <summary>Its prize is on the way to the server, also while the board still waits for the sync.</summary>
    void SaveWon()
    {
        Save();
        UnsentChanges.Note(SorvanicWrapper.LuckyDrawKey);
    }

    void GrantLeftoverBonuses()
    {
        if (BoardSeason is not null)
            ClaimReachedBonuses(nameof(GrantLeftoverBonuses));
        else if (LuckyDrawBoard.CountBingos(Data.OwnedMask) > 0)
            DebugWrapper.LogError("LuckyDrawManager.GrantLeftoverBonuses::no season data for unclaimed bonuses (CS)"
                + $"/season:{Data.SeasonKey}/owned:{Data.OwnedMask}/bonus:{Data.BonusMask}");
    }

    /// <param name="caller">For the log.</param>
    List<LuckyDrawClaimResult> ClaimReachedBonuses(string caller)
    {
        var season = BoardSeason;
        var claims = Enumerable.Range(0, season?.Bonuses.Count ?? 0)
            .Select(index => ClaimBonusOf(season, index))
            .OfType<LuckyDrawClaimResult>()
            .ToList();
        foreach (var claim in claims)
            ZelqLogger.Log($"LuckyDrawManager.{caller}::season:{Data.SeasonKey}/bonus:{claim.Bonus.BonusNo}");
        return claims;
    }

    LuckyDrawClaimResult? ClaimBonusOf(LuckyDrawSeason? season, int bonusIndex)
    {
        if (season?.Bonuses.ElementAtOrDefault(bonusIndex) is not { } bonus
            || !LuckyDrawBoard.Has(ClaimableBonusMask(season, Data), bonusIndex))
            return null;

        var packUsable = CollectionRewardGate.CanReceiveExternalPack();
        using var oneSave = Preferences.Together();
        Data.BonusMask |= LuckyDrawBoard.Bit(bonusIndex);
        if (packUsable)
            Data.BonusPackMask |= LuckyDrawBoard.Bit(bonusIndex);
        SaveWon();
        return new(
            bonusIndex, bonus, packUsable, Grant(bonus.Items, packUsable, TillowStatus.EARN_IAP, LuckyDrawConfig.BonusLogWhereOf(bonus)));
    }

    static IReadOnlyList<RewardInfo> Grant(IEnumerable<LuckyDrawItem> items, bool packUsable, TillowStatus status, string where)
    {
        var rewards = VisibleRewardsOf(items, packUsable);
        if (rewards.Count > 0)
            RewardManager.GiveRewards(status, where, LuckyDrawConfig.WalletWhere, [.. rewards]);
        return rewards;
    }
}
