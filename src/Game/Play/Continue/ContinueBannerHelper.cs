/*
 * Builds the list of bundles from the state of the offers, the season pass, the coin dash and the
 * connection; the order of the list doesn't set the order of the pages.
 */
namespace Orbolo;

/// <summary>Which banners the continue popup has on offer.</summary>
public static class ContinueBannerHelper
{
    /// <summary>
    /// The limit is inclusive: 100 coins are enough, 99 are not.
    /// </summary>
    const int GoldenChallengeMinEarnableCoins = 100;

    /// <summary>The continue at hand costs nothing.</summary>
    public static bool IsFreeContinueBanner() =>
        Root.Data.userdata.record.isFirstShowContinuePopup || SuperBoosterManager.Instance.IsFreeInContinuePopup();

    public static List<ContinueBundleType>? GetActiveBannerList(bool showDontGiveUp)
    {
        List<ContinueBundleType> kinds = [];
        // A free continue rules out the premium pass and the golden challenge, but the other two
        // bundles don't depend on it.
        var isPaid = !IsFreeContinueBanner();
        if (showDontGiveUp && DontGiveUpBanner.GetOffer() is not null)
            kinds.Add(ContinueBundleType.DONTGIVEUP);
        if (isPaid && SeasonPassManager.Instance.IsForSale && Reachability.IsOnline)
            kinds.Add(ContinueBundleType.PREMIUMPASS);
        if (isPaid && LocalTimerManager.IsRunning(TimerKeys.CoinDash) && CoinDashManager.IsAvailable() && !CoinDashManager.HasPurchased
            && !CoinDashManager.IsAllStepsClaimed() && CoinDashManager.GetCumulativeEarnableCoins() >= GoldenChallengeMinEarnableCoins)
            kinds.Add(ContinueBundleType.GOLDENCHALLENGE);
        if (WeekendSaleBanner.GetOffer() is not null)
            kinds.Add(ContinueBundleType.WEEKENDSALE);
        // May be empty, but is not null.
        return kinds;
    }
}
