/*
 * Gives the device an id that stays the same between runs. VendorIdentifier takes the id kept in
 * the preferences if it is still usable; otherwise it reads the advertising id of the store's
 * platform or makes up a GUID, and stores the result. It returns only the digest of that id, while
 * AdvertiserIdentifier returns the advertising id itself.
 */
namespace Quennick.Native;

public sealed partial class AndroidExt
{
    const string DeviceUniqueId = "DeviceUniqueId";
    const string NoId = "empty";
    const string MadeUpSuffix = "_GUID";
    const string BlankId = "00000000-0000-0000-0000-000000000000";

    /// <summary>The advertising id of the device, or "empty".</summary>
    [FailureValue(NoId)]
    public new static string AdvertiserIdentifier()
    {
        var id = AdvertisingId();
        // "empty" is the regular answer where neither store applies, so it passes without a
        // warning; null, blank and default ids are warned about and become "empty".
        if (!IsValidAdvertisingId(id) && id != NoId)
        {
            EngineLog.Warning("AndroidExt.AdvertiserIdentifier fail : AdvertiserIdentifier : "
                + (id == BlankId ? "advertising_id is default value" : "advertising_id is null"));
            return NoId;
        }
        ZelqLogger.Log($"AndroidExt.AdvertiserIdentifier : {id}");
        return id!;
    }

    [NonTryCatchable]
    static string? AdvertisingId()
    {
        var activity = NativeClasses.CurrentActivity;
        // Each store has its own source: Google's client library or the secure settings of the
        // Amazon device.
        if (ApplicationUtil.IsRuntimeGoogleStore)
            return NativeObject.Class("com.google.android.gms.ads.identifier.AdvertisingIdClient")
                .Call<NativeObject>("getAdvertisingIdInfo", activity).Call<string>("getId");
        if (ApplicationUtil.IsRuntimeAmazonStore)
            return NativeObject.Class("android.provider.Settings$Secure")
                .Call<string>("getString", activity.Call<NativeObject>("getContentResolver"), "advertising_id");
        return NoId;
    }

    static bool IsValidAdvertisingId(string? advertisingID) =>
        !string.IsNullOrEmpty(advertisingID) && advertisingID != NoId && advertisingID != BlankId;

    /// <summary>The wallet is locked with the stored id, so a damaged one gives way to the device's own.</summary>
    static bool IsWhole(string stored) => Guid.TryParseExact(stored.Replace(MadeUpSuffix, ""), "D", out _);

    /// <summary>The first valid id stays for good, whatever the player does to the advertising id later.</summary>
    static string? StaticAdvertiserIdentifier()
    {
        if (Preferences.GetText(DeviceUniqueId) is var stored && IsValidAdvertisingId(stored) && IsWhole(stored))
            return stored;

        var id = AdvertiserIdentifier();
        // The suffix marks an id that isn't an advertising id. IsWhole cuts it off before parsing,
        // so the made-up id is accepted again at the next call.
        if (id == NoId)
            id = Guid.NewGuid() + MadeUpSuffix;
        Preferences.SetText(DeviceUniqueId, id);
        // Saved at once, since an id lost before the next start would be replaced by another and
        // change the digest.
        Preferences.Save();
        return id;
    }

    public override string? VendorIdentifier()
    {
        var id = StaticAdvertiserIdentifier();
        if (string.IsNullOrEmpty(id))
        {
            ZelqLogger.LogWarning("AndroidExt::VendorIdentifier - ADID not found using UUID");
            id = Profile.UUID;
        }
        return IdDigest.Of(id);
    }
}
