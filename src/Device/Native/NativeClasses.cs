namespace Orbolo.Device;

/// <summary>The classes of the phone's system by the names under which the game calls them.</summary>
public static class NativeClasses
{
    static readonly Dictionary<string, Type> all = new()
    {
        ["android.content.Intent"] = typeof(Android.Intent),
        ["android.hardware.Camera"] = typeof(Android.Camera),
        ["android.net.Uri"] = typeof(Android.Uri),
        ["android.os.Build$VERSION"] = typeof(Android.BuildVersion),
        ["android.provider.Settings$Secure"] = typeof(Android.SecureSettings),
        ["android.util.DisplayMetrics"] = typeof(Android.DisplayMetrics),
        ["com.facebook.ads.AdSettings"] = typeof(Android.AudienceAdSettings),
        ["com.google.android.gms.ads.identifier.AdvertisingIdClient"] = typeof(Android.AdvertisingIdClient),
        ["com.halvik.anrwatchdog.Watchdog"] = typeof(Android.Watchdog),
        ["com.quennick.agesignals.AgeSignals"] = typeof(Consent.AgeSignals),
        ["com.quennick.externallibwrapper.AdMobHelper"] = typeof(Ads.BannerMeasure),
        ["com.quennick.LocalNotification"] = typeof(Notifications.LocalNotification),
        ["com.quennick.orbolo.GamepadActivity"] = typeof(Android.GamepadActivity),
        ["com.quennick.quennickext.quennickext"] = typeof(Android.Helper),
        ["com.quennick.quennickext.WebViewChecker"] = typeof(Android.WebViewChecker),
        ["java.io.File"] = typeof(Android.File),
        ["java.util.Locale"] = typeof(Android.Locale),
    };

    /// <summary>The screen that the game runs in, from which much of the system is reached.</summary>
    public static NativeObject CurrentActivity { get; } = NativeObject.Of(new Android.Activity());

    /// <summary>Adds a class, or puts another in its place. Its public members carry the names that are called.</summary>
    public static void Register(string name, Type type) => all[name] = type;

    internal static Type Find(string name) =>
        all.GetValueOrDefault(name) ?? throw new TypeLoadException($"This device has no class \"{name}\".");
}
