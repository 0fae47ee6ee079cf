/*
 * Reports game events, purchases and ad revenue to AppsFlyer. SendLog adds the shared user
 * properties, then either sends at once or puts the event in a static queue while AppsFlyerManager
 * is not initialized. The queue has no timer: the next SendLog after initialization empties it.
 * Purchases and ad events skip the queue and are first turned from parameters into their schemas,
 * and some ad revenue is capped by AppsFlyerAdRevenueHelper before it is logged.
 */
using Orbolo.Device.Cloud;
using Names = ZelqPlatform.AnalyticsBase.Constants.AFInAppEvents;

namespace ZelqPlatform.AnalyticsAppsflyer;

/// <summary>The way to the attribution service. Events wait until it has started; purchases and ad revenue don't.</summary>
public sealed class AnalyticsAppsflyerSender : IAnalyticsSender, IUserPropertyHolder, IPurchaseEventSender, IAdEventSender
{
    /// <summary>
    /// The precisionType whose revenue is held against the server's cap; other types are reported
    /// as they came.
    /// </summary>
    const int PublisherProvided = 2;

    /// <summary>
    /// Static, so events that wait here belong to the class and not to one sender.
    /// </summary>
    static readonly List<Action> BeforeSendLog = [];

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.APPSFLYER;

    public EventParameters MakeParamsFromValues(object?[] paramValues) => EventParameters.CreateDictFromValues(paramValues);

    public int SendLog(string eventName, EventParameters eventParameters, ANALYTICS_TYPE analyticsType = ANALYTICS_TYPE.NONE)
    {
        eventParameters.AddUserProperties(IUserPropertyHolder.UserProperty);
        // Made before the event is queued, so a waiting event keeps the user properties it had
        // when it was logged.
        var values = eventParameters.ToStringDictionary();
        if (AppsFlyerManager.Instance is not { IsInitialized: true })
        {
            BeforeSendLog.Add(() => SendLogInternal(eventName, values));
            // Success here means accepted, not sent.
            return ZelqConstants.Success;
        }
        // Older events go first, in the order they came, and then the current one. The queued
        // actions call SendLogInternal and not SendLog, so none of them adds to the list while
        // ForEach walks it, which would throw.
        BeforeSendLog.ForEach(send => send());
        BeforeSendLog.Clear();
        SendLogInternal(eventName, values);
        return ZelqConstants.Success;
    }

    public void SendPurchaseEventRequest(EventParameters? purchaseEventParam)
    {
        try
        {
            var purchase = purchaseEventParam!.DeserializeFromDict<PurchaseEventSchema>();
            if (Assertion.Fails(purchase?.product is not null, "PurchaseEventSchema not found"))
                return;

            var product = purchase.product;
            AppsFlyer.SendEvent(Names.PURCHASE, new()
            {
                ["orderID"] = product.transactionID,
                ["item"] = product.definition.id,
                [Names.CONTENT_ID] = product.definition.id,
                [Names.CURRENCY] = product.metadata.isoCurrencyCode,
                [Names.REVENUE] = product.metadata.localizedPrice,
                [Names.QUANTITY] = "1",
                [Names.VALIDATED] = "true",
            });
            ZelqLogger.Log($"AnalyticsAppsflyerSender.SendLog::eventName: Purchase Event, data: {purchaseEventParam.ToJson()}");
        }
        catch (Exception exception)
        {
            Assertion.Check(false, "AnalyticsAppsflyerSender.SendPurchaseEventRequest :: Error - " + exception.Message);
            ZelqLogger.LogError(exception);
        }
    }

    /// <summary>
    /// Returns to the caller at the first real wait, so the revenue may be logged after this method
    /// has ended.
    /// </summary>
    public void SendAdEventRequest(EventParameters? adEventParam) => SendAdEvent(adEventParam!).Forget();

    static void SendLogInternal(string eventName, Dictionary<string, string> values)
    {
        AppsFlyer.SendEvent(eventName, values);
        ZelqLogger.Log($"AnalyticsAppsflyerSender.SendLogInternal::eventName:{eventName}, data:{values.toJson()}");
    }

    static async Task SendAdEvent(EventParameters adEventParam)
    {
        try
        {
            var ad = adEventParam.DeserializeFromDict<AdEventSchema>();
            if (Assertion.Fails(ad is not null, "AdEventSchema not found"))
                return;

            // The cap costs a request to the server, so it is asked for just for this precision
            // type.
            if (ad.precisionType == PublisherProvided)
                ad.eventRevenue = await AppsFlyerAdRevenueHelper.Capped(ad.eventRevenue, ad.adType!);
            AppsFlyer.LogAdRevenue(new(ad.monetizationNetwork, ad.mediationNetwork, ad.revenueCurrency, ad.eventRevenue), DetailsOf(ad));
            // Logs the parameters as they came in, so the revenue shown here can be higher than
            // the capped one that was reported.
            ZelqLogger.Log($"AnalyticsAppsflyerSender.SendLog::eventName: Impression Event, data: {adEventParam.ToJson()}");
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            Assertion.Check(false, "AnalyticsAppsflyerSender.SendAdEventRequest :: Error - " + exception.Message);
            ZelqLogger.LogError(exception);
        }
    }

    /// <summary>
    /// The key ad_unit_name carries the ad type in lower case, the same form that the cap request
    /// uses.
    /// </summary>
    static Dictionary<string, string> DetailsOf(AdEventSchema ad)
    {
        (string Key, string? Value)[] all =
        [
            ("ad_unit_precision", ad.ad_unit_precision), ("ad_imp_id", ad.ad_imp_id), ("ad_unit_name", ad.adType?.ToLowerInvariant()),
            ("ad_unit_id", ad.ad_unit_id), ("creative_id", ad.creative_id), ("placement", ad.placement),
            ("network_placement", ad.network_placement), ("ad_status", ad.ad_status), ("ad_unit_network_name", ad.ad_unit_network_name),
            ("mediation", ad.mediation), ("ad_unit_format", ad.ad_unit_format), ("imp_level_revenue", ad.imp_level_revenue),
            ("af_revenue", ad.af_revenue), ("af_currency", ad.af_currency),
        ];
        // Drops details that are null or empty, so the service gets no blank entries and the
        // values left are non-null.
        return all.Where(detail => !string.IsNullOrEmpty(detail.Value)).ToDictionary(detail => detail.Key, detail => detail.Value!);
    }
}
