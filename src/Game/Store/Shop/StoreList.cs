/*
 * Decides which rows the store has and in which order. Build takes the offers for the store, drops
 * those of no use to this player, sorts them by group and priority, pairs each with its
 * StoreItemInfo, shortens the list in LESS mode and last inserts the shortcuts, which have no
 * offer. ResolvePoolName then names the template for each row; its cases run from special to
 * general, so the plain bundle must stay behind the other bundles.
 */
using static Orbolo.ModuleContextHelper;
using static Orbolo.StorePopupHandler;

namespace Orbolo;

/// <param name="Offer">Null for a row that only leads somewhere.</param>
public sealed record StoreRow(StoreItemInfo Info, FinalOffer? Offer = null)
{
    /// <summary>
    /// Must agree with the size the row's template is built in. A new kind of large row has to be
    /// added here too, or its cell will be too low.
    /// </summary>
    public Vector2 Size => Info is StoreBundleInfo or StorePremiumPassInfo ? StoreRowTemplates.LargeSize : StoreRowTemplates.SmallSize;
}

/// <summary>What stands in the store, and in which order.</summary>
public static class StoreList
{
    /// <summary>
    /// How many rows of each kind the short list keeps; players who have not paid see one coin row
    /// fewer.
    /// </summary>
    const int LessBundleCount = 3, LessCoinCount = 3, LessCoinCountForNonPu = 2;
    const string StandardBundle = "StandardBundle";

    /// <summary>By the names of products. All others come before them.</summary>
    static readonly string?[] groups = [StandardBundle, "AdFree", "StandardCoin"];

    public static bool IsHiddenInLessMode(string productId) => productId is threeChoicesDealId or weekendSaleId;

    public static List<StoreRow> Build(SHOW_MODE mode)
    {
        // No offers at all gives an empty list, to which the shortcuts can still be added.
        var offers = GetSortedOffers(OfferService.Instance.GetOffers(DisplayMethodType.StoreItem)?.Where(IsOfUse) ?? [], mode);
        // RowOf gives null for a product without an info, and OfType drops it.
        var rows = offers.Select(RowOf).OfType<StoreRow>().ToList();
        // Comes before the shortcuts, so they are neither counted nor cut.
        if (mode == SHOW_MODE.LESS)
            rows = Shorten(rows);

        if (FreeCoinHelper.CanShow())
        {
            InsertShortcut(rows, StoreInfo.FreeCoinInfo);
            if (FreeCoinHelper.NeedToShowStoreBannerBadge())
                BadgeWrapper.TryAddAndUpdate(FreeCoinHelper.StoreBannerBadgePath);
        }
        // Also goes in front of the first plain row, and so lands just behind the free coins
        // inserted above.
        if (mode == SHOW_MODE.MORE && PiggyBankManager.State != PIGGYBANK_STATE.NONE)
            InsertShortcut(rows, StoreInfo.PiggyBankInfo);
        return rows;
    }

    /// <summary>The template of a row.</summary>
    public static string? ResolvePoolName(StoreItemInfo info) => info switch
    {
        StoreCoinInfo => nameof(StoreItemCoin),
        StoreFreeCoinInfo => nameof(StoreItemFreeCoin),
        StorePiggyBankInfo => nameof(StoreItemPiggyBank),
        StoreAdFreeInfo => nameof(StoreItemAdFree),
        StorePremiumPassInfo => "PremiumPassStore",
        StoreBundleBestValue => "StoreItemBestValue",
        StoreBundleDailySale => "StoreItemDailySale",
        StoreBundleWeeklySale => "StoreItemWeeklySale",
        StoreBundleInfo { itemId: weekendSaleId } => "StoreItemWeekendSale",
        StoreBundleInfo { dummyItemId: holidayBundleDummyId } => "StoreItemHoliday",
        StoreBundleInfo { itemId: megaSaleId } => "StoreItemMegaSale",
        StoreBundleInfo { itemId: threeChoicesDealId } => "StoreItemBountyTrio",
        StoreBundleInfo => nameof(StoreItemBundle),
        _ => null,
    };

    /// <summary>
    /// Removing ads is offered only to a player who has not paid, does not own it and still gets
    /// interstitials. The pass needs an open level and day and no premium yet; a missing manager
    /// fails the pattern, so the pass is left out.
    /// </summary>
    static bool IsOfUse(FinalOffer offer) => offer.Template.ProductId switch
    {
        adFreeId => !PlayerInfo.IsRich && Wallet.GetItemCount(adFreeId) < 1 && !PlayerInfo.BlockInterstitial,
        premiumpassId => SeasonPassManager.Instance is { IsAvailableLevel: true, IsAvailableDay: true, IsPremium: false },
        _ => true,
    };

    /// <summary>Who has paid sees the large bundles first in the full list.</summary>
    [FailureValue(Neutral.Empty)]
    static List<FinalOffer> GetSortedOffers(IEnumerable<FinalOffer> offers, SHOW_MODE mode)
    {
        var largeFirst = PlayerInfo.IsRich && mode == SHOW_MODE.MORE;
        // IndexOf gives -1 for a name outside the groups, which puts those offers first, then 0, 1
        // and 2 in the order of the array. Grouping keeps the order by priority inside each group.
        // Only the standard bundles are turned round: priorities 1, 2, 3 come out as 3, 2, 1.
        return
        [
            .. offers.OrderBy(static offer => offer.Template.Priority)
                .GroupBy(static offer => Array.IndexOf(groups, offer.Template.ProductName))
                .OrderBy(static group => group.Key)
                .SelectMany(group => largeFirst && group.First().Template.ProductName == StandardBundle ? group.Reverse() : group),
        ];
    }

    static StoreRow? RowOf(FinalOffer offer)
    {
        var id = offer.Template.ProductId;
        if (StoreInfo.AllItemInfos.TryGetValue(id, out var info))
            return new(info, offer);

        DebugWrapper.LogWarning($"[StorePopupHandler] StoreItemInfo not found for ProductId: {id}. This item will not be displayed.");
        return null;
    }

    static List<StoreRow> Shorten(List<StoreRow> rows)
    {
        var bundlesLeft = LessBundleCount;
        var coinsLeft = PlayerInfo.IsRich ? LessCoinCount : LessCoinCountForNonPu;
        // FindAll asks row by row from the top, so the counters keep the first of each kind: with
        // 3 bundles left, the tests see 3, 2, 1 and pass, and the fourth sees 0 and fails. The
        // hidden deals are tested first and so use up no place.
        return rows.FindAll(row => !IsHiddenInLessMode(row.Info.itemId) && row.Info switch
        {
            StoreBundleInfo => bundlesLeft-- > 0,
            StoreCoinInfo => coinsLeft-- > 0,
            _ => true,
        });
    }

    /// <summary>Shortcuts stand between the bundles and the plain goods.</summary>
    static void InsertShortcut(List<StoreRow> rows, StoreItemInfo info)
    {
        // Without any plain row the index is -1 and the shortcut goes to the end.
        var firstPlain = rows.FindIndex(static row => row.Info is StoreAdFreeInfo or StoreCoinInfo);
        rows.Insert(firstPlain < 0 ? rows.Count : firstPlain, new(info));
    }
}
