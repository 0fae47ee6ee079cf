/*
 * Reads the player's consent choices from Android's shared preferences, where the consent form
 * stores them. CMPDataAccess adds the standard's prefix to a name and asks NativeDataStore, which
 * passes the call to the one store it holds; that one calls the Java getter through the native
 * bridge. Nothing is cached, so each call sees the present state. Whether the player agreed is
 * judged from these texts.
 */
namespace ZelqPlatform.Ump;

/// <summary>The device's own preferences, which those of the game don't see.</summary>
public interface INativeDataStoreInterface
{
    int GetInt(string key, int defaultValue);

    float GetFloat(string key, float defaultValue);

    string? GetString(string key, string? defaultValue);
}

public sealed class AndroidNativeDataStore : INativeDataStoreInterface
{
    /// <summary>
    /// Android's MODE_PRIVATE.
    /// </summary>
    const int PrivateMode = 0;

    public int GetInt(string key, int defaultValue) => Read(key, defaultValue, "getInt");

    public float GetFloat(string key, float defaultValue) => Read(key, defaultValue, "getFloat");

    public string? GetString(string key, string? defaultValue) => Read(key, defaultValue, "getString");

    /// <summary>
    /// The getter has to fit T, as getInt fits int, because the type arguments choose the Java
    /// method's signature.
    /// </summary>
    static T? Read<T>(string key, T defaultValue, string getter)
    {
        // On other platforms there is no Java side to call, so the caller's default comes back.
        if (!ApplicationUtil.IsRuntimeAndroid)
            return defaultValue;
        try
        {
            var activity = NativeClasses.CurrentActivity;
            // The name Android gives an app's default preferences: a package com.example.game has
            // com.example.game_preferences. Another name would open a different file without the
            // consent keys.
            var name = activity.Call<string>("getPackageName") + "_preferences";
            return activity.Call<NativeObject>("getSharedPreferences", name, PrivateMode).Call<T>(getter, key, defaultValue);
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(exception.ToString());
            // A failed read gives the type's own default, 0 or null, so those who read texts must
            // allow for null.
            return default;
        }
    }
}

/// <summary>For a device that has none.</summary>
public sealed class DummyNativeDataStore : INativeDataStoreInterface
{
    public int GetInt(string key, int defaultValue) => Default(nameof(GetInt), defaultValue);

    public float GetFloat(string key, float defaultValue) => Default(nameof(GetFloat), defaultValue);

    public string? GetString(string key, string? defaultValue) => Default(nameof(GetString), defaultValue);

    /// <summary>
    /// Logs which getter was asked and hands the default back, so a lookup never fails.
    /// </summary>
    static T Default<T>(string call, T value)
    {
        EngineLog.Info("this is DummyNativeDataStore :: " + call);
        return value;
    }
}

public static class NativeDataStore
{
    /// <summary>
    /// Fits every platform, since the Android store answers with defaults elsewhere.
    /// </summary>
    static readonly INativeDataStoreInterface impl = new AndroidNativeDataStore();

    public static int GetInt(string key, int defaultValue) => impl.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue) => impl.GetFloat(key, defaultValue);

    public static string? GetString(string key, string? defaultValue) => impl.GetString(key, defaultValue);
}

/// <summary>What the consent form has written, under the keys of the advertisers' standard.</summary>
public static class CMPDataAccess
{
    const string Prefix = "IABTCF_";

    /// <summary>
    /// The default of -1 keeps a missing entry apart from a stored 0. For gdprApplies that matters:
    /// 0 means the law doesn't apply, -1 that nothing is known.
    /// </summary>
    public static int GetCmpSdkID() => Number("CmpSdkID", -1);
    public static int GetCmpSdkVersion() => Number("CmpSdkVersion", -1);
    public static int GetPolicyVersion() => Number("PolicyVersion", -1);
    public static int GetGDPRApplicability() => Number("gdprApplies", -1);
    /// <summary>
    /// The standard's own value for an unknown country.
    /// </summary>
    public static string? GetPublisherCC() => Text("PublisherCC", "AA");
    public static int GetPurposeOneTreatment() => Number("PurposeOneTreatment", 0);
    public static int GetUseNonStandardTexts() => Number("UseNonStandardTexts", 0);
    public static string? GetTCString() => Text("TCString");
    public static string? GetVendorConsents() => Text("VendorConsents");
    public static string? GetVendorLegitimateInterests() => Text("VendorLegitimateInterests");
    public static string? GetPurposeConsents() => Text("PurposeConsents");
    public static string? GetPurposeLegitimateInterests() => Text("PurposeLegitimateInterests");
    public static string? GetSpecialFeaturesOptIns() => Text("SpecialFeaturesOptIns");
    /// <summary>
    /// The key ends in the purpose's number, so id 2 reads IABTCF_PublisherRestrictions2.
    /// </summary>
    public static string? GetPublisherRestrictions(int id) => Text($"PublisherRestrictions{id}");
    public static string? GetPublisherConsent() => Text("PublisherConsent");
    public static string? GetPublisherLegitimateInterests() => Text("PublisherLegitimateInterests");
    public static string? GetPublisherCustomPurposesConsents() => Text("PublisherCustomPurposesConsents");
    public static string? GetPublisherCustomPurposesLegitimateInterests() => Text("PublisherCustomPurposesLegitimateInterests");

    /// <summary>
    /// Goes by the length alone. A null text compares as false, so a missing entry isn't taken as
    /// agreement.
    /// </summary>
    public static bool IsAgreed() => GetVendorConsents()?.Length > 1;

    /// <summary>The first purpose, to store something on the device, stands for all.</summary>
    public static bool IsAgreedReadFromPurposeConsent() => GetPurposeConsents() is ['1', ..];

    /// <summary>
    /// For logs and support. Each line is a read of its own through the native bridge, 18 in all,
    /// so it is too costly for every frame. Of the publisher restrictions it shows only those with
    /// id 0.
    /// </summary>
    public static string GetHumanReadableTCString() => $"""
        IABTCF_CmpSdkID: {GetCmpSdkID()}
        IABTCF_CmpSdkVersion: {GetCmpSdkVersion()}
        IABTCF_PolicyVersion: {GetPolicyVersion()}
        IABTCF_gdprApplies: {GetGDPRApplicability()}
        IABTCF_PublisherCC: {GetPublisherCC()}
        IABTCF_PurposeOneTreatment: {GetPurposeOneTreatment()}
        IABTCF_UseNonStandardTexts: {GetUseNonStandardTexts()}
        IABTCF_TCString: {GetTCString()}
        IABTCF_VendorConsents: {GetVendorConsents()}
        IABTCF_VendorLegitimateInterests: {GetVendorLegitimateInterests()}
        IABTCF_PurposeConsents: {GetPurposeConsents()}
        IABTCF_PurposeLegitimateInterests: {GetPurposeLegitimateInterests()}
        IABTCF_SpecialFeaturesOptIns: {GetSpecialFeaturesOptIns()}
        IABTCF_PublisherRestrictions0: {GetPublisherRestrictions(0)}
        IABTCF_PublisherConsent: {GetPublisherConsent()}
        IABTCF_PublisherLegitimateInterests: {GetPublisherLegitimateInterests()}
        IABTCF_PublisherCustomPurposesConsents: {GetPublisherCustomPurposesConsents()}
        IABTCF_PublisherCustomPurposesLegitimateInterests: {GetPublisherCustomPurposesLegitimateInterests()}
        """;

    /// <summary>
    /// Callers give the bare name: "gdprApplies" is read as IABTCF_gdprApplies. The letters' case
    /// must match, as preference keys are case-sensitive.
    /// </summary>
    static int Number(string name, int defaultValue) => NativeDataStore.GetInt(Prefix + name, defaultValue);

    static string? Text(string name, string defaultValue = "") => NativeDataStore.GetString(Prefix + name, defaultValue);
}
