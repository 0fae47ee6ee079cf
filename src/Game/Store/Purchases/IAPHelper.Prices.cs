/*
 * Brings the store's price texts into the catalogue, disables items, takes refunded goods out of
 * the wallet and opens store pages. UpdateServerPrices hands each product to UpdateServerPrice,
 * which may write an item's text more than once, the last one staying. OpenStore and SearchStore
 * pick an address by platform and pass it to Open, which doesn't wait for the result.
 */
using System.Text.RegularExpressions;
using Orbolo.Device.Purchasing;

namespace ZelqPlatform.Store;

// What ties the catalogue to the store that the build sells through: prices, refunds, and the store's own pages.
public sealed partial class IAPHelper
{
    /// <summary>The fonts have the signs of these currencies. Others are written with their code.</summary>
    static readonly string[] symbolSupportIsoTable =
        ["USD", "CAD", "AUD", "JPY", "EUR", "GBP", "KRW", "RUB", "BRL", "MXN", "CNY", "TWD", "HKD", "INR", "EGP", "TRY"];

    /// <summary>The game's id in the stores that don't go by its identifier.</summary>
    static string StoreKey => Configuration.Get("storekey", "");

    /// <summary>Copies the shop's price texts into the catalogue. The region plays no part: not every desktop has one.</summary>
    public bool UpdateServerPrices()
    {
        // An exception, such as from a missing controller, ends the loop: items already handled
        // keep their new texts, the rest keep their old ones, and the caller gets false.
        try
        {
            foreach (var product in storeController!.Products)
                UpdateServerPrice(Catalogue.GetShopItemByID(product.Id)!, product);
            return true;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning("IAPHelper.UpdateServerPrices::exception.Message: " + exception.Message);
            return false;
        }
    }

    public void DisableCashPurchase()
    {
        ZelqLogger.Log("IAPHelper.DisableCashPurchase::");
        foreach (var item in Catalogue.shopItems.Where(static item => item.IsCashPrice()))
            item.enabled = false;
    }

    public void DisableShopItemByPriceID(string priceId)
    {
        var text = "IAPHelper.DisableShopItemByPriceID::priceID: " + priceId;
        ZelqLogger.Log(text);
        Assertion.Check(!string.IsNullOrEmpty(priceId), "IAPHelper.DisableShopItemByPriceID priceId is null or empty");
        var item = Catalogue.GetShopItemByProductID(priceId);
        Assertion.Check(item is not null, text);
        // Where the check above lets an unknown id pass, the conditional assignment does nothing.
        item?.enabled = false;
    }

    public void Refund(string priceId)
    {
        var item = Catalogue.GetShopItemByProductID(priceId);
        Assertion.Check(item is not null, "IAPHelper.Refund::sitem is null - productId: " + priceId);
        if (item is not null)
            Wallet.Refund(item);
    }

    /// <param name="storeParam">Another application's id; null for this one.</param>
    public void OpenStore(string? storeParam, bool reviewPage)
    {
        ZelqLogger.Log("IAPHelper.OpenStore");
        Platform.SetRecoverPoint(RecoverPoint);
        // Asked before the platforms, so that a dummy shop shows an alert and doesn't leave the
        // game. When no branch matches, nothing opens.
        if (IsDummyIAP)
            NativeInterface.SystemAlert(nameof(OpenStore), storeParam ?? "", "OK", null, null);
        else if (ApplicationUtil.IsRuntimeAppleStore)
            Open($"https://{HostOf("AppStoreHost")}/app/id{Escape(storeParam ?? StoreKey)}?mt=8"
                + (reviewPage ? "&action=write-review" : ""));
        else if (ApplicationUtil.IsRuntimeGoogleStore)
            Open("market://details?id=" + Escape(storeParam ?? AppInfo.Identifier));
        else if (ApplicationUtil.IsRuntimeAmazonStore)
            Open("amzn://apps/android?p=" + AppInfo.Identifier);
        else if (ApplicationUtil.IsRuntimeWindowsStore)
            Open((reviewPage ? "ms-windows-store://review/?ProductId=" : "ms-windows-store://pdp/?ProductId=") + StoreKey);
    }

    /// <summary>
    /// Fail means an empty keyword or a dummy shop. Success says only that the request got past
    /// those two checks, since stores other than the two below open nothing.
    /// </summary>
    public int SearchStore(string? keyword)
    {
        Platform.SetRecoverPoint(RecoverPoint);
        Assertion.Check(!string.IsNullOrEmpty(keyword), "IAPHelper.SearchStore - keywork is null");
        if (string.IsNullOrEmpty(keyword))
            return ZelqConstants.Fail;

        ZelqLogger.Log("IAPHelper.SearchStore: " + keyword);
        if (IsDummyIAP)
        {
            NativeInterface.SystemAlert(nameof(SearchStore), keyword, "OK", null, null);
            return ZelqConstants.Fail;
        }
        if (ApplicationUtil.IsAppleStore)
            Open($"itms-apps://{HostOf("AppStoreSearchHost")}/WebObjects/MZSearch.woa/wa/search"
                + $"?media=software&submit=media&term={Escape(keyword)}");
        else if (ApplicationUtil.IsGoogleStore)
            Open("market://search?c=apps&q=" + Escape(keyword));
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Without the sign, a price of 5 in CHF becomes "CHF 5", with the number written in the
    /// current culture.
    /// </summary>
    internal static string PriceTextOf(Product product, bool useSymbol) =>
        useSymbol ? product.LocalizedPriceString : $"{product.IsoCurrencyCode} {product.LocalizedPrice}";

    [NonTryCatchable]
    void UpdateServerPrice(ShopItem item, Product product)
    {
        var useSymbol = symbolSupportIsoTable.Contains(product.IsoCurrencyCode);
        item.SetServerPrice(PriceTextOf(product, useSymbol));
        // Here the number is 0, so the amount is cut out of the shop's text. Capitals, digits,
        // dots, commas, plus signs and white space stay: PLN with "12,50 zł" gives "PLN 12,50" and
        // a trailing space. Currencies with a sign already use that text whole.
        if (ApplicationUtil.IsWindowsStore && product.LocalizedPrice == 0 && !useSymbol)
            item.SetServerPrice($"{product.IsoCurrencyCode} {Regex.Replace(product.LocalizedPriceString.Trim(), @"[^A-Z0-9.,\s+]", "")}");
        // Comes last, so that the child's price replaces the parent's own. The null lets the child
        // be looked up.
        if (ApplicationUtil.IsAmazonStore && item.productType == ProductKind.Subscription)
            AmazonStoreSupport.UpdateServerPrice(item, storeController!, useSymbol, null);
    }

    static string HostOf(string setting) => Configuration.Get(setting, Pages.Host);

    /// <summary>
    /// Keeps a text inside its query value: "a &amp; b" becomes "a%20%26%20b", where a bare "&amp;"
    /// would begin another parameter.
    /// </summary>
    static string Escape(string text) => Uri.EscapeDataString(text);

    static void Open(string url) => Outside.OpenUrl(url).Forget();
}
