/*
 * Decides whether the pass is sold at its sale price, from a saved flag and a local timer that
 * belong together. IsPassSaleEnabled tells whether a sale may start, SetSeasonPassTimerWithSale
 * starts it, and from then on the timer decides until ResetPassTimerWithSale, which ResetEvent
 * calls, clears both.
 */
namespace Orbolo;

// Two days of a lower price, in the last week of some seasons.
public partial class SeasonPassManager
{
    const int SaleDays = 2, SaleMostDaysLeft = 7, SaleTierLimit = 15;

    readonly HashSet<string> saleEnabledSeasonTables = ["SeasonPassTable_Christmas2", "SeasonPassTable_NewYear"];

    /// <summary>This season's sale was started.</summary>
    public bool EnablePassWithSale
    {
        get => PlayerPrefsHelper.GetBool("EnableSeasonPassWithSale");
        set => SaveFlag("EnableSeasonPassWithSale", value);
    }

    /// <summary>The player has seen its price.</summary>
    public bool ShowPassPopupWithSale
    {
        get => PlayerPrefsHelper.GetBool("SeasonPassWithSale");
        set => SaveFlag("SeasonPassWithSale", value);
    }

    /// <summary>
    /// Being eligible isn't enough: before SetSeasonPassTimerWithSale has run the timer, the pass
    /// keeps its usual offer.
    /// </summary>
    public bool IsOnSale => IsPassSaleEnabled() && IsRunningPassSale();

    /// <summary>What the pass is sold as now.</summary>
    public FinalOffer? Offer => IsOnSale
        ? OfferService.Instance.GetOfferByProductId(ModuleContextHelper.premiumpassSaleId, checkValidity: false)
        : OfferService.Instance.GetOfferByProductId(PremiumItem);

    internal static string SaleTimerKey => ShopItemHelper.GetTimerKey(ModuleContextHelper.premiumpassSaleId);

    public bool EnableAlreadyPassSale() => EnablePassWithSale;

    public bool IsRunningPassSale() =>
        PlayerInfo.HighestClearedLevelNumber > UnlockLevel && LocalTimerManager.IsRunning(SaleTimerKey) && !IsPremium;

    /// <summary>
    /// With 2 to 7 days left a sale may start; 7.5 or 1.9 is outside. The lower bound equals
    /// SaleDays, so a sale started then still ends a second before the season.
    /// </summary>
    public bool IsPassSaleEnabled() => EnablePassWithSale
        ? IsRunningPassSale()
        : saleEnabledSeasonTables.Contains(GetCurrentSeasonTableName()) && !IsPremium && GetTier() < SaleTierLimit
            && (GetCurrentSeasonPeriod().end - DateTimeWrapper.Now).TotalDays is >= SaleDays and <= SaleMostDaysLeft;

    public ZelqResult SetSeasonPassTimerWithSale()
    {
        // The flag outlives the timer, so a sale that ran out can't start again before a reset.
        if (LocalTimerManager.IsRunning(SaleTimerKey) || EnablePassWithSale)
            return ZelqResult.Success;
        EnablePassWithSale = true;
        return LocalTimerManager.SetTimer(SaleTimerKey, DateTimeWrapper.Now.AddDays(SaleDays).AddSeconds(-1));
    }

    public ZelqResult ResetPassTimerWithSale()
    {
        ShowPassPopupWithSale = EnablePassWithSale = false;
        return LocalTimerManager.RemoveTimer(SaleTimerKey);
    }

    static void SaveFlag(string key, bool value)
    {
        PlayerPrefsHelper.SetBool(key, value);
        Preferences.Save();
    }
}
