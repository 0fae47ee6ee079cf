/*
 * Builds the part of a record that describes the install, the device and the player's consents.
 * DispatchLog calls AddInstallFacts on a fresh schema before it adds the report's own values, so
 * these keys come first in the query. The facts are read from the app, the device and the
 * preferences at each call. An exception here makes DispatchLog give the report up, except in
 * AdvertisingId, which handles its own.
 */
using ZelqPlatform.AnalyticsQuillon;

namespace ZelqPlatform.Diagnostics;

public static partial class FastlogLight
{
    const string NoAdvertisingId = "empty";

    /// <summary>As the collector knows it.</summary>
    internal static string PlatformName => DeviceInfo.Platform switch
    {
        DevicePlatform.Android => "ANDROID",
        DevicePlatform.IPhone or DevicePlatform.MacOS => "IOS",
        var other => other.ToString(),
    };

    /// <summary>The facts that open every record. Their order and their keys are the collector's.</summary>
    static void AddInstallFacts(LogSchema schema)
    {
        var id = AppInfo.Identifier;
        var version = Uri.EscapeDataString(AppInfo.Version);
        var log = schema.Log;
        log.Add("event", schema.EventName);
        // Holds the place of the date in the order; SendLogImmediately later overwrites the value
        // under the same key.
        log.Add("logdate", DateText(schema.TimeStamp));
        // The part after the last dot: "com.sample.game" gives "game". Without a dot LastIndexOf
        // gives -1, the slice starts at 0 and the whole identifier is kept.
        log.Add("a", id[(id.LastIndexOf('.') + 1)..]);
        log.Add("b", Uri.EscapeDataString(id));
        log.Add("vid", AdvertisingId());
        log.Add("v", version);
        log.Add("dv", version);
        log.Add("o", Uri.EscapeDataString(DeviceInfo.OperatingSystem));
        log.Add("d", Uri.EscapeDataString(DeviceInfo.Model));
        log.Add("iv", Preferences.GetText("InstallVersion", AppInfo.Version) + Preferences.GetText("InstallPrefix"));
        // No stored login, or one without a user id, is sent as an empty value, so the key is
        // still there.
        log.Add("trovane_id", LoginInfo.FromJson(Preferences.GetText(TrovaneHelper.LoginInfoKey))?.userId ?? "");
        log.Add("agreed_ad_targeting", SaysYes("Targeting_Ads_Agreed"));
        log.Add("agreed_tos", SaysYes("TOS_Agreed"));
        log.Add("log_guid", schema.LogSchemaId.ToString());
        log.Add("platform", PlatformName);
    }

    /// <summary>
    /// Only the exact text "yes" counts as consent; an answer never given or written otherwise is
    /// sent as "false".
    /// </summary>
    static string SaysYes(string preference) => Preferences.GetText(preference) == "yes" ? "true" : "false";

    /// <summary>Asked anew for every report, since the player may reset it.</summary>
    static string AdvertisingId()
    {
        if (DeviceInfo.Platform != DevicePlatform.Android)
            return NoAdvertisingId;

        try
        {
            var client = NativeObject.Class("com.google.android.gms.ads.identifier.AdvertisingIdClient");
            var info = client.Call<NativeObject?>("getAdvertisingIdInfo", NativeClasses.CurrentActivity)
                ?? throw new InvalidOperationException("AdInfo is null");
            var id = info.Call<string?>("getId");
            // An unusable id is thrown, so that it takes the same way out as a failed native call:
            // a warning, and "empty" in the record.
            return id is null or "" or "00000000-0000-0000-0000-000000000000"
                ? throw new InvalidOperationException("FastlogLight : advertising_id is default value")
                : id;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            return NoAdvertisingId;
        }
    }
}
