/*
 * Passes two privacy choices to the social network's ad SDK, both hooked up before the first
 * scene. The age choice waits for OnAgeChecked and is sent at each such event; the data limit is
 * sent at once and remembered in Preferences.
 */
namespace ZelqPlatform.Promotion.AdMob;

/// <summary>Tells the social network's ads whether the player may be a child.</summary>
public static class AdRestrictionApplier
{
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void Subscribe()
    {
        Controllers.OnAgeChecked += Apply;
        ZelqLogger.Log("[AudienceNetwork] Subscribed to OnAgeChecked.");
    }

    static void Apply(AgeCheckResult result)
    {
        // An exception ends here in the log, so it doesn't reach whoever raised OnAgeChecked.
        try
        {
            var restrict = result.IsRestricted(Restrictions.TargetedAds);
            ZelqLogger.Log($"[AudienceNetwork] OnAgeChecked received; RestrictTargeting={restrict}, IsMinor={result.IsMinor}");
            NativeObject.Class("com.facebook.ads.AdSettings").Call("setMixedAudience", restrict);
        }
        catch (Exception exception)
        {
            ZelqLogger.Log($"[AudienceNetwork] Apply failed: {exception}");
        }
    }
}

/// <summary>Limits what the social network's ads may do with data, once for each installation.</summary>
public static class AdSettingSender
{
    const string AudienceNetworkLduFlagEnabledKey = "ZelqPlatform_AudienceNetworkLduFlagEnabled";

    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void SendLimitedDataUse()
    {
        // Only the key's presence counts, not its value.
        if (Preferences.Has(AudienceNetworkLduFlagEnabledKey))
        {
            EngineLog.Info("Promotion LDU already enabled");
            return;
        }
        // Without success the key stays unset, so the next start of the game tries again.
        if (FacebookSDK.AdSettings.SetDataProcessingOptions(["LDU"], 0, 0) != ZelqConstants.Success)
            return;
        Preferences.SetInt(AudienceNetworkLduFlagEnabledKey, 1);
        EngineLog.Info("Promotion LDU enabled");
    }
}
