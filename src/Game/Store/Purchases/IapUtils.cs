namespace ZelqPlatform.Store;

/// <summary>Small helpers of the purchase service.</summary>
public static class IapUtils
{
    /// <returns><see cref="Reason.Unknown"/> for a text that names none.</returns>
    public static Reason Str2Reason(string? text)
    {
        Assertion.Check(!string.IsNullOrEmpty(text), "IapUtils.Str2Reason str instance is null or empty");
        return Enum.TryParse<Reason>(text, ignoreCase: true, out var reason) && Enum.IsDefined(reason) ? reason : Reason.Unknown;
    }

    /// <param name="frequency">Milliseconds from one look to the next.</param>
    /// <param name="timeout">Milliseconds; negative for none.</param>
    /// <returns>False when the time is up.</returns>
    [SkipExecTimeCheck]
    public static async Task<bool> WaitUntil(Func<bool> condition, int frequency = 32, int timeout = -1)
    {
        for (var elapsed = 0L; !condition(); elapsed += frequency)
        {
            await Wait.UnscaledSeconds(frequency / 1000f);
            if (timeout >= 0 && timeout < elapsed)
                return false;
        }
        return true;
    }

    /// <summary>What the platform calls the store of this build; empty for one that it doesn't know.</summary>
    public static string GetIapStoreName() => PlatformContext.storeType switch
    {
        PlatformContext.StoreType.GoogleStore => "GooglePlay",
        PlatformContext.StoreType.AmazonStore => "AmazonApps",
        PlatformContext.StoreType.AppleStore => "AppleAppStore",
        PlatformContext.StoreType.WindowsStore => "WinRT",
        _ => "",
    };
}
