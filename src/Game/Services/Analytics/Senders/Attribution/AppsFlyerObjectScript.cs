/*
 * Hosts AppsFlyer on a game object: starts the service and receives its callbacks.
 * AppsFlyerManager creates the object from the template and fills in the keys, then OnStart sets
 * up and starts the service. Conversion data that arrives later is stored in Profile, from where
 * the log records take it.
 */
using Orbolo.Device.Cloud;

namespace ZelqPlatform.AnalyticsAppsflyer;

/// <summary>A host for the attribution service that only logs what it is told.</summary>
public class CustomAppsFlyerObjectScript : Component, IAppsFlyerConversionData
{
    public virtual void onConversionDataSuccess(string conversionData) => AppsFlyer.Log("didReceiveConversionData", conversionData);

    public void onConversionDataFail(string error) => AppsFlyer.Log("didReceiveConversionDataWithError", error);

    public void onAppOpenAttribution(string attributionData) => AppsFlyer.Log("onAppOpenAttribution", attributionData);

    public void onAppOpenAttributionFailure(string error) => AppsFlyer.Log("onAppOpenAttributionFailure", error);
}

/// <summary>The host that starts the service, and keeps in the profile which campaign brought the player.</summary>
public sealed class AppsFlyerObjectScript : CustomAppsFlyerObjectScript
{
    public string devKey = "", appID = "", UWPAppID = "";
    public bool getConversionData;

    public override void onConversionDataSuccess(string conversionData)
    {
        base.onConversionDataSuccess(conversionData);
        try
        {
            var values = AppsFlyer.ParseCallback(conversionData);
            // A key that is missing leaves the stored value alone, while a key with a null value
            // clears it to empty text. This holds for all four values.
            if (values.TryGetValue("campaign", out var campaign))
                Profile.Campaign = campaign ?? "";
            if (values.TryGetValue("af_siteid", out var site))
                Profile.AFSiteID = site ?? "";
            if (values.TryGetValue("media_source", out var source))
                Profile.MediaSource = source ?? "";
            if (values.TryGetValue("af_keywords", out var keywords))
                Profile.AFKeywords = keywords ?? "";
        }
        catch (Exception exception)
        {
            // Bad callback data ends here as a warning; values stored before the failure stay.
            ZelqLogger.LogWarning(exception.ToString());
        }
    }

    protected override void OnStart()
    {
        ZelqLogger.Log($"AppsFlyer::initSDK {appID}, {getConversionData}");
        // Passing null instead of this host means that no conversion callbacks are asked for.
        AppsFlyer.InitSdk(devKey, appID, getConversionData ? this : null);
        // The hooks run between InitSdk and StartSdk. They must not change the list, since ForEach
        // throws if it does change.
        AppsFlyerManager.OnAfterInitialize.ForEach(action => action());
        // Has to come before StartSdk, so that the consent data is already included when the
        // service starts.
        AppsFlyer.EnableTcfDataCollection(true);
        AppsFlyer.StartSdk();
        AnalyticsHelper.SetUserProperty("af_id", AppsFlyer.Id);
        ZelqLogger.Log($"AppsFlyerId : {AppsFlyer.Id}");
    }

    /// <summary>
    /// AppsFlyerManager looks the template up by this same name, so both must use HostName.
    /// </summary>
    [Template(AppsFlyerManager.HostName)]
    static GameObject Build() => new GameObject(AppsFlyerManager.HostName).Add<AppsFlyerObjectScript>().gameObject;
}
