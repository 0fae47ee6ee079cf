/*
 * Answers questions about system, locale, advertising id and cameras, from DeviceInfo and DeviceId
 * or with a fixed value.
 */
namespace Orbolo.Device.Android;

public static class BuildVersion
{
    public static readonly int SDK_INT = DeviceInfo.ApiLevel;
}

public sealed class Locale
{
    public static Locale getDefault() => new();
    public string getCountry() => DeviceInfo.Country;
    public string getLanguage() => DeviceInfo.LanguageCode;
}

public static class AdvertisingIdClient
{
    public static AdvertisingIdInfo getAdvertisingIdInfo(Activity activity) => new();
}

public sealed class AdvertisingIdInfo
{
    public string getId() => DeviceId.Value;
}

public static class SecureSettings
{
    /// <summary>
    /// Gives the same id as AdvertisingIdInfo.getId, so both ways of asking agree; any other name
    /// gives null.
    /// </summary>
    public static string? getString(ContentResolver resolver, string name) => name == "advertising_id" ? DeviceId.Value : null;
}

public static class Camera
{
    public static int getNumberOfCameras() => 0;
}
