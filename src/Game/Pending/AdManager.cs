/*
 * Keeps the ad interface callable while no ad is ever shown. Asking first gives false, and asking
 * to show one anyway gives an immediate answer through the callback.
 */
namespace Orbolo;

/// <summary>Ads; there are none.</summary>
public sealed class AdManager : IModuleContext
{
    /// <summary>
    /// Null until Initialize has run.
    /// </summary>
    public static AdManager? Instance { get; private set; }
    public static bool IsDeviceCountryBlockedInterstitial => false;

    public bool Running => false;

    public int Run(int mode) => ZelqConstants.Success;

    public int Stop() => ZelqConstants.Success;

    public bool IsPossibleToShowInterstitial(string? zone, bool isEnter) => false;

    public int ShowInterstitial(string? zone, bool isEnter, Action<Interstitial.Result> onClose)
    {
        // Called before the method returns, so whatever the caller does on closing has already
        // happened when it gets the result.
        onClose(Interstitial.Result.NOT_POSSIBLE_TO_SHOW);
        return ZelqConstants.Success;
    }

    public int SkipInterstitial(float seconds) => ZelqConstants.Success;
    /// <summary>
    /// Consecutive numbers, not bits: 1 | 2 would read as VIDEO.
    /// </summary>
    public enum AdType { NONE = 0, INTERSTITIAL = 1, BANNER = 2, VIDEO = 3 }
    public static int VideoInstanceCount, LowEndDeviceMemoryThreshold, WaitForVideoLoadTimeOut, VideoLoadRetryInterval;
    public Action<AdType>? OnShown, OnClosed;
    public void Initialize() => Instance = this;
}

public static class AdManagerMode
{
    /// <summary>
    /// Separate bits, so both fit in one int: 16 | 256 is 272.
    /// </summary>
    public const int Interstitial = 16;
    public const int Video = 256;
}
