/*
 * Keeps purchase counts, times of buying and showing, and sale timers, each under a stored key
 * made from a fixed prefix and the item id. A purchase comes in through OnBuyItem, which records
 * the item, then the dummy item that its bundle names, and raises the two events last, so
 * listeners already read the new values. PurchaseHelper calls it for fresh and for recovered
 * purchases. Changing a prefix would cut players off from what is stored under the old one.
 */
namespace Orbolo;

/// <summary>Remembers what was bought and shown when. An item id is an offer's product id here.</summary>
public static class ShopItemHelper
{
    /// <summary>Gets the place at which something was bought.</summary>
    public static event Action<string?>? onShopItemStatusChanged;

    /// <summary>Gets what was bought.</summary>
    public static event Action<string>? onBuyItem;

    public static string GetLifetimeBuyCountKey(string itemId) => "HAS_PURCHASED_" + itemId;

    public static string GetYearlyBuyCountKey(string itemId) => "PURCHASED_COUNT_YEAR_KEY_" + itemId;

    public static string GetLastBuyTimeKey(string itemId) => "STORE_ITEM_BUY_DATETIME_" + itemId;

    /// <summary>
    /// Takes no item id: all purchases share this one time, and the latest overwrites it.
    /// </summary>
    public static string GetLastAnyBuyTimeKey() => "STORE_TIME_ANY_BUY_DATETIME";

    public static string GetLastShowTimeKey(string itemId) => "BUNDLE_SHOW_DATETIME_" + itemId;

    public static string GetLastForceShowTimeKey(string itemId) => "BUNDLE_FORCE_SHOW_DATETIME_" + itemId;

    /// <summary>
    /// ButtonChangePrice reads its countdown through this key too, so setting, removing and showing
    /// a timer must all build it here.
    /// </summary>
    public static string GetTimerKey(string itemId) => "BUNDLE_TIMER_KEY_" + itemId;

    public static int GetLifetimeBuyCount(string itemId) => Preferences.GetInt(GetLifetimeBuyCountKey(itemId));

    /// <summary>
    /// MinValue stands for never bought, and GetDidBuyWithinPeriod tests for it, so that a period
    /// starting at MinValue doesn't count as a purchase.
    /// </summary>
    public static DateTime GetLastBuyTime(string itemId) =>
        PlayerPrefsHelper.GetDateTime(GetLastBuyTimeKey(itemId), DateTimeWrapper.MinValue);

    public static ZelqResult SetLastBuyTimeNow(string itemId) => PlayerPrefsHelper.SetDidNow(GetLastBuyTimeKey(itemId), true);

    public static ZelqResult SetLastAnyBuyTime() => PlayerPrefsHelper.SetDidNow(GetLastAnyBuyTimeKey(), true);

    public static ZelqResult SetDidShowNow(string itemId) => PlayerPrefsHelper.SetDidNow(GetLastShowTimeKey(itemId), true);

    public static ZelqResult SetForceShowNow(string itemId) => PlayerPrefsHelper.SetDidNow(GetLastForceShowTimeKey(itemId), true);

    /// <summary>Both ends belong to the period.</summary>
    public static bool GetDidBuyWithinPeriod(string itemId, (DateTime start, DateTime end) period) =>
        GetLastBuyTime(itemId) is var bought && bought != DateTimeWrapper.MinValue && period.start <= bought && bought <= period.end;

    public static ZelqResult SetTimer(string itemId, (DateTime start, DateTime end) period) =>
        LocalTimerManager.SetTimer(GetTimerKey(itemId), period.start, period.end);

    public static ZelqResult RemoveTimer(string itemId) => LocalTimerManager.RemoveTimer(GetTimerKey(itemId));

    /// <summary>For features that change what the store shows without a purchase of an offer.</summary>
    public static void RaiseShopItemStatusChanged(string where) => onShopItemStatusChanged?.Invoke(where);

    public static void OnBuyItem(string itemId, string? where)
    {
        ZelqLogger.Log("ShopItemHelper.OnBuyItem");
        var bundle = StoreInfo.FindBundle(itemId);
        // The bundle may be null here. The purchase is still counted and timed; only the removal
        // of the timer is left out.
        Record(itemId, bundle);
        if (StoreInfo.FindBundle(bundle?.dummyItemId) is { } dummy)
            OnBuyDummyItem(dummy);
        // The place is null for a recovered purchase, so listeners must accept that.
        onShopItemStatusChanged?.Invoke(where);
        onBuyItem?.Invoke(itemId);
    }

    /// <summary>Records what counts as bought together with a bundle.</summary>
    public static ZelqResult OnBuyDummyItem(StoreBundleInfo dummyInfo)
    {
        // Goes one level deep: a dummy item of this dummy isn't followed, and no event is raised
        // for it.
        Record(dummyInfo.itemId, dummyInfo);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void Record(string itemId, StoreBundleInfo? bundle)
    {
        SetLastBuyTimeNow(itemId);
        SetLastAnyBuyTime();
        // Reads and writes back, so a stored 2 becomes 3. Calling this twice for one purchase
        // would count it twice.
        Preferences.SetInt(GetLifetimeBuyCountKey(itemId), GetLifetimeBuyCount(itemId) + 1);
        PlayerPrefsHelper.AddCountThisYear(GetYearlyBuyCountKey(itemId), 1);
        // A bundle with only one chance loses its running timer once it is bought; others keep
        // theirs.
        if (bundle is { isOnlyOneChance: true })
            RemoveTimer(itemId);
    }
}
