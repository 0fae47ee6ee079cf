/*
 * Limits the revenue reported for an ad by a cap that the server gives for the platform, ad type
 * and locale. Capped calls GetECPMCap and falls back to the full revenue when no cap was found.
 */
using System.Globalization;

namespace ZelqPlatform.AnalyticsAppsflyer;

/// <summary>Asks the server how much a thousand ads can have earned at most.</summary>
public static class AppsFlyerAdRevenueHelper
{
    const double ImpressionsPerCap = 1000;

    static string PlatformWord => PlatformContext.storeType switch
    {
        PlatformContext.StoreType.AppleStore => "ios",
        PlatformContext.StoreType.GoogleStore => "android",
        PlatformContext.StoreType.AmazonStore => "amazon",
        _ => "none",
    };

    [SkipExecTimeCheck]
    public static async Task<(bool Found, double Cap)> GetECPMCap(string adType)
    {
        var parameters =
            $"platform={PlatformWord}&adtype={adType.ToLowerInvariant()}&geo={NativeInterface.GetCurrentLocaleID()?.ToLowerInvariant()}";
        ZelqLogger.Log($"GetECPMCap params {parameters}");
        var url = Configuration.Get("EcpmCapUrl", "");
        if (url is "")
            return (false, 0);

        // Encoding comes after encryption, so that the encrypted text survives as one query value.
        using var request = new WebRequest("GET", $"{url}?data={System.Net.WebUtility.UrlEncode(Encryptor.Encrypt(parameters))}");
        await request.Send();
        if (request.Error is not null)
            ZelqLogger.LogWarning("Failed to retrieve ECPMCap " + request.Error);
        else if (double.TryParse(request.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var cap) && double.IsFinite(cap))
            return (true, cap);
        else
            ZelqLogger.LogWarning("Failed to parse ECPMCap response: " + request.Text);
        return (false, 0);
    }

    /// <summary>The revenue of one ad, cut down to the cap if there is one.</summary>
    [SkipExecTimeCheck]
    internal static async Task<double> Capped(double revenue, string adType)
    {
        var (found, cap) = await GetECPMCap(adType);
        // A cap of 5 per thousand allows 0.005 for one ad: a revenue of 0.02 becomes 0.005, and
        // 0.001 stays.
        return found ? Math.Min(revenue, cap / ImpressionsPerCap) : revenue;
    }
}
