/*
 * Turns one paid event into log lines, analytics events and running totals. Report converts the
 * amount, fills one set of parameters, and hands it to AdMobMediationHelper for the attribution
 * service and to AnalyticsHelper for the collector. AddToTotals then raises the player's stored
 * sums and publishes them as user properties.
 */
using System.Globalization;
using Orbolo.Device.Ads;

namespace ZelqPlatform.Promotion.AdMob;

/// <summary>Tells collector and attribution service what an ad has earned, and adds it to the player's totals.</summary>
static class AdRevenue
{
    const float Micro = 0.000001f;

    /// <param name="logStart">How the instance's line in the log begins.</param>
    internal static void Report(string className, string logStart, AdManager.AdType type, ResponseInfo? response, AdValue? adValue)
    {
        // A missing response only costs the names: network and impression id become
        // LoadedAd.Unknown, and the revenue still counts.
        if (response is null)
            ZelqLogger.LogWarning(className + "] OnAdPaid : resInfo is null");
        Assertion.Check(adValue is not null, className + "] OnAdPaid : adValue is null");

        var (micros, precision, code) = adValue ?? new();
        var currency = code ?? LoadedAd.Unknown;
        var network = response?.MediationAdapterClassName ?? LoadedAd.Unknown;
        var impressionId = response?.ResponseId ?? LoadedAd.Unknown;
        // From millionths to whole units of the currency: 2500 micros become 0.0025.
        var revenue = micros * Micro;
        ZelqLogger.Log(
            $"{logStart} received with ad value (in micros): {micros}, precision: {precision}, currency: {currency} from ad "
                + $"network adapter {network}");

        // The amount stands under imp_level_revenue, while af_revenue is the fixed text "0".
        var parameters = new Dictionary<string, string>
        {
            ["ad_status"] = "ilrd",
            ["ad_unit_network_name"] = network,
            ["ad_unit_precision"] = precision.ToString(),
            ["mediation"] = "admob",
            ["ad_unit_format"] = type.ToString(),
            ["ad_imp_id"] = impressionId,
            ["af_revenue"] = "0",
            ["imp_level_revenue"] = Text(revenue),
            ["af_currency"] = currency,
        };
        // Not awaited, so the lines below don't wait for the cap. The dictionary is shared with
        // that call and shouldn't be changed afterwards.
        AdMobMediationHelper.SendAdRevenueEvent(precision, type, revenue, network, currency, parameters).Forget();
        if (ApplicationUtil.IsRuntimeAmazonStore)
            AnalyticsHelper.LogEvent("impression", ANALYTICS_TYPE.APPSFLYER, parameters);
        // Sends the values without their keys, so adding or moving an entry above shifts the
        // positions in this event.
        AnalyticsHelper.LogEvent("ILRD_ADMOB", ANALYTICS_TYPE.QUILLON, [.. parameters.Values]);
        AddToTotals(type, revenue);
    }

    /// <summary>
    /// Each assignment stores the new sum and publishes it in one step. A banner or interstitial
    /// raises two sums; a video also raises the reward count, even with a revenue of zero, and the
    /// reward revenue.
    /// </summary>
    static void AddToTotals(AdManager.AdType type, float revenue)
    {
        AnalyticsHelper.SetUserProperty("iaa_revenue", Text(Platform.IAARevenue += revenue));
        AnalyticsHelper.SetUserProperty("ltv", Text(Platform.LTV += revenue));
        if (type != AdManager.AdType.VIDEO)
            return;
        AnalyticsHelper.SetUserProperty("iaa_reward_imp", Text(++Platform.IAARewardImp));
        AnalyticsHelper.SetUserProperty("iaa_reward_revenue", Text(Platform.IAARewardRevenue += revenue));
    }

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
