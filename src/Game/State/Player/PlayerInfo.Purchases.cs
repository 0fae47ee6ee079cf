namespace Orbolo;

// Whether and since when the player pays. Who does sees no ads between levels.
partial class PlayerInfo
{
    static readonly BoolPref isRich = new("CUSTOM_IS_RICH_KEY", false);
    static DateTime? firstPurchaseTime;

    public static bool IsRich
    {
        get => isRich.Value;
        set
        {
            if (value && !IsRich)
                FirstPurchaseTime = ClientTime.GetClientTime();
            isRich.Store(value);

            if (AdManager.Instance is not { } ads || ads.Running != value)
                return;
            if (value)
                ads.Stop();
            else
                ads.Run(BlockInterstitial ? AdManagerMode.Video : AdManagerMode.Video | AdManagerMode.Interstitial);
        }
    }

    /// <summary>In UTC; null for who never bought.</summary>
    public static DateTime? FirstPurchaseTime
    {
        get
        {
            if (firstPurchaseTime is null && PlayerPrefsHelper.GetDateTime("FIRST_PURCHASE_TIME_KEY", default) is var stored
                && stored != default)
                firstPurchaseTime = stored;
            return firstPurchaseTime;
        }
        set
        {
            firstPurchaseTime = value;
            PlayerPrefsHelper.SetDateTime("FIRST_PURCHASE_TIME_KEY", value.GetValueOrDefault());
        }
    }

    /// <summary>The version with which the player bought last; empty for who never did.</summary>
    public static string VersionAtFirstBuy
    {
        get => Preferences.GetText("VERSION_AT_FIRST_BUY");
        set => Preferences.SetText("VERSION_AT_FIRST_BUY", value);
    }

    /// <summary>The device's country wants no ads between levels.</summary>
    public static bool BlockInterstitial => AdManager.Instance?.IsDeviceCountryBlockedInterstitial() == true;

    public static bool IsRichAtLeast(ZelqVersion targetVersion) =>
        IsRich && !string.IsNullOrWhiteSpace(VersionAtFirstBuy) && new ZelqVersion(VersionAtFirstBuy) >= targetVersion;
}
