/*
 * Turns a click on the coin bar into a visit to the store. A screen above the bar that listens for
 * coin clicks takes the click over; otherwise OnClickStore builds a path and hands it to
 * OpenStore. The popup's callback then leads to OfferFreeCoins, which may open a second popup.
 */
namespace Orbolo;

public partial class CoinStatusBarHandler
{
    const string FreeCoinLock = "FREE_COIN_LOCK_TIME_KEY";
    const int MostFreeCoinsADay = 4;
    static readonly TimeSpan betweenOffers = TimeSpan.FromMinutes(5);

    public void OnClickStore()
    {
        AnalyticsHelper.LogEvent("store_clicked", ANALYTICS_TYPE.APPSFLYER, new Dictionary<string, string> { ["store_clicked"] = "1" });
        if (transform.GetComponentInParentRecursive<ICoinStatusBarClickListener>() is { } screen)
        {
            screen.OnClick();
            return;
        }
        // A path of "Lobby" gives "Lobby/CoinStatusBar"; without a provider, or when its path is
        // null, "/CoinStatusBar" remains.
        var path = transform.GetComponentInParentRecursive<IPathProvider>()?.GetPath() ?? "";
        OpenStore(path + "/CoinStatusBar", Coin, 0);
    }

    /// <param name="from">Where the player comes from.</param>
    /// <param name="requiredCoin">How many coins he lacks for something; 0 for nothing.</param>
    public ZelqResult OpenStore(string from, string entry, int requiredCoin)
    {
        StoreEnterLog.Send(entry);
        return Scene.ShowPopup("StorePopup", new StorePopupHandler.Param(from, requiredCoin), static _ => OfferFreeCoins());
    }

    /// <summary>Who leaves the store with few coins may earn some by a video.</summary>
    static void OfferFreeCoins()
    {
        if (Wallet.GetItemCount(Coin) >= Common.FREE_COIN_ENABLE_COIN
            || !RewardVideoAd.IsPossibleToShowVideo()
            || PlayerPrefsHelper.GetCountToday(FreeCoinHelper.TodayViewCountKey, 0) > MostFreeCoinsADay
            || PlayerPrefsHelper.GetDidWithinTime(FreeCoinLock, betweenOffers))
            return;
        // Stamped as the offer is made, whether or not a video follows, so the next visits within
        // five minutes bring none.
        PlayerPrefsHelper.SetDidNow(FreeCoinLock, true);
        Scene.ShowPopup("FreeCoinsPopup", How.EVENT_EXPOSURE);
    }
}
