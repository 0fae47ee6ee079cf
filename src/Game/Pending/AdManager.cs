namespace Orbolo;

/// <summary>Ads; there are none.</summary>
public sealed class AdManager
{
    public static AdManager? Instance => null;
    public static bool IsDeviceCountryBlockedInterstitial => false;

    public bool Running => false;

    public int Run(int mode) => ZelqConstants.Success;

    public int Stop() => ZelqConstants.Success;
}

public static class AdManagerMode
{
    public const int Interstitial = 16;
    public const int Video = 256;
}
