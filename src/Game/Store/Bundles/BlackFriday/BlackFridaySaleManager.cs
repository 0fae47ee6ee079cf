namespace Orbolo;

/// <summary>A sale in late November. It is switched off.</summary>
public static class BlackFridayManager
{
    public static bool IsBlackFriday() => false;

    public static DateTime GetBeginDate() => new(DateTimeWrapper.Today.Year, 11, 20);

    public static DateTime GetEndDate() => new(DateTimeWrapper.Today.Year, 11, 27);
}

/// <summary>Its popup comes once a year.</summary>
public static class BlackFridaySaleManager
{
    const string PurchaseMarker = "blackbundle_purchased";

    static readonly DateTimePlayerPrefs showSalePopup = new("BLACK_FRIDAY_SHOW_SALE_POPUP", DateTime.MinValue);

    public static bool CanShowSalePopup() => showSalePopup.Get().Year != DateTimeWrapper.Today.Year && BlackFridayManager.IsBlackFriday();

    /// <summary>Notes that it was shown today.</summary>
    public static ZelqResult ShowSalePopup() => showSalePopup.Set(DateTimeWrapper.Today);

    /// <summary>In a new year the sale may be shown and bought again.</summary>
    public static ZelqResult ResetLastShowBundlePopup()
    {
        var shown = showSalePopup.Get();
        if (shown == DateTime.MinValue || shown.Year == DateTimeWrapper.Today.Year)
            return ZelqResult.Success;

        showSalePopup.Set(DateTime.MinValue);
        Wallet.Use(PurchaseMarker, Wallet.GetItemCount(PurchaseMarker));
        Wallet.Save();
        return ZelqResult.Success;
    }
}
