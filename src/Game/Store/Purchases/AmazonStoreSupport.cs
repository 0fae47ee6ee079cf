/*
 * Finds the one child product of a parent subscription, both for the price to show and for the
 * item to buy. The two public methods get their candidates from ChildrenOf and go on with a list
 * of exactly one. With none or several they log the ids and give up, one by a Fail code, the other
 * by null.
 */
using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

/// <summary>In this store a subscription is a parent item; its price, and what is paid for, are those of its one child.</summary>
public static class AmazonStoreSupport
{
    public static int UpdateServerPrice(ShopItem parentProduct, StoreController controller, bool useSymbol, string? childProductID)
    {
        var parentId = parentProduct.GetProductID();
        var children = ChildrenOf(parentId, childProductID);
        if (children is [var child])
            return parentProduct.SetServerPrice(IAPHelper.PriceTextOf(controller.WithStoreSpecificId(child)!, useSymbol));

        ZelqLogger.LogWarning(NotOneChild(parentId) + "which child price to use for UpdateServerPrice.\n"
            + $"The parent id({parentId})'s server price will set to 0\nchildProductIDs: {string.Join(',', children)}");
        return ZelqConstants.Fail;
    }

    public static ShopItem? GetChildShopItem(string parentProductID, string? childProductID)
    {
        var children = ChildrenOf(parentProductID, childProductID);
        if (children is [var child])
            return TillowInstance.Instance!.GetShopItemByProductID(child);

        ZelqLogger.LogError(
            NotOneChild(parentProductID) + $"which child product to pay for.\nchildProductIDs: {string.Join(',', children)}");
        return null;
    }

    /// <summary>
    /// A chosen id wins and skips the lookup, so it gives a list of one. A lookup that answers null
    /// becomes an empty list, which callers treat like any other wrong count.
    /// </summary>
    static List<string> ChildrenOf(string parentId, string? chosen) =>
        chosen is not null ? [chosen] : TillowInstance.Instance!.GetChildProductIDs(parentId) ?? [];

    static string NotOneChild(string parentId) =>
        $"There is not one child id corresponding to the parent id({parentId}), so it is not possible to specify ";
}
