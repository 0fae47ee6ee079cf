namespace Orbolo;

// The bundle that the store sells during a holiday.
public static partial class SeasonHelper
{
    const string HolidayBundle = "holidaybundle_dummy_id";

    public static SeasonalBundleData? GetCurrentSeasonalBundleData() =>
        GetSeasonalData(GetSeasonTypeByDate(DateTimeWrapper.Now)) is { IsSeasonalBundleActive: true } data ? data.bundleData : null;

    public static bool IsSeasonBundlePolishedPopup => CurrentSeasonalDashData?.bundleData?.isUsePolishedPopup == true;

    /// <summary>Who may buy the bundle and hasn't yet sees its time run; it ends with the holiday.</summary>
    public static void CheckSeasonBundleTimers()
    {
        if (!TryGetCurrentHolidayPeriod(out var period))
            ShopItemHelper.RemoveTimer(HolidayBundle);
        else if (PlayerInfo.HighestClearedLevelNumber >= UnlockLevel_HolidaySale
            && !ShopItemHelper.GetDidBuyWithinPeriod(HolidayBundle, period)
            && CurrentSeasonalDashData is { IsSeasonalBundleActive: true })
            ShopItemHelper.SetTimer(HolidayBundle, period);
    }
}
