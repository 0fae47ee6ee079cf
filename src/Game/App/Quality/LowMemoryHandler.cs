/*
 * Turns the system's low-memory event into a flag that other code can read, and lets it fall after
 * ten minutes without a new warning. Initialize subscribes OnLowMemory and has to run once. Each
 * warning starts a new wait in ResetLowMemoryFlagAsync, and the two share cts. On Android devices
 * with very little memory, a warning that comes while the flag is up also asks the ads to skip
 * interstitials.
 */
namespace Optimization;

/// <summary>Follows the system's warnings that memory runs low.</summary>
public static class LowMemoryHandler
{
    /// <summary>Seconds that the state lasts after the last warning.</summary>
    public const int LowMemoryWarningDuration = 600;

    static CancellationTokenSource? cts;

    public static bool IsMemoryLowWarning
    {
        get => PlayerPrefsHelper.GetBool("IsMemoryLowWarning");
        private set => PlayerPrefsHelper.SetBool("IsMemoryLowWarning", value);
    }

    public static bool IsLowMemoryTarget => QualitySettingHandler.IsExtraLowMemoryAndroidDevice && IsMemoryLowWarning;

    public static ZelqResult Initialize()
    {
        ZelqLogger.Log("LowMemoryHandler.Initialize(AOS only)");
        GameLoop.LowMemory += OnLowMemory;
        // The flag is kept in the preferences and may still be true from an earlier run, so each
        // start clears it.
        IsMemoryLowWarning = false;
        return ZelqResult.Success;
    }

    static void OnLowMemory()
    {
        ZelqLogger.Log("LowMemoryHandler.OnLowMemory");
        // This reads the flag before the present warning raises it: a first warning skips no ads,
        // a second one 300 seconds later can.
        if (IsLowMemoryTarget && !PlayerInfo.BlockInterstitial && PlayerInfo.HasReachedUnlockAdLevel)
            AdManager.Instance.Live()?.SkipInterstitial(LowMemoryWarningDuration);
        if (cts is not null)
            IsMemoryLowWarning = true;
        CtsHelper.ReAllocate(ref cts);
        ResetLowMemoryFlagAsync(LowMemoryWarningDuration, cts!.Token).Forget();
        // A warning that finds the flag up ends here, so a burst of them logs the memory figures
        // once.
        if (IsMemoryLowWarning)
            return;
        LogMemoryInfo();
        IsMemoryLowWarning = true;
    }

    [SkipExecTimeCheck]
    static async Task<ZelqResult> ResetLowMemoryFlagAsync(int delaySec, CancellationToken token)
    {
        ZelqLogger.Log("LowMemoryHandler.ResetLowMemoryFlagAsync");
        try
        {
            await Wait.Seconds(delaySec, token);
            // A cancelled wait skips both steps, so it neither clears the flag early nor releases
            // the newer cts.
            IsMemoryLowWarning = false;
            CtsHelper.TryRelease(ref cts);
        }
        catch (OperationCanceledException)
        {
            ZelqLogger.Log("LowMemoryHandler.ResetLowMemoryFlagAsync::Cancelled");
        }
        return ZelqResult.Success;
    }

    static ZelqResult LogMemoryInfo()
    {
        ZelqLogger.Log("LowMemoryHandler.LogMemoryInfo");
        var allocated = GC.GetTotalMemory(forceFullCollection: false);
        var reserved = GC.GetGCMemoryInfo().TotalCommittedBytes;
        LogHelper.AnalyticsLog("memory_info", "onlowmemory", DeviceInfo.TotalMemory, allocated.ToMegaSize(), reserved.ToMegaSize());
        return ZelqResult.Success;
    }
}
