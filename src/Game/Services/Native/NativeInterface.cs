using Quennick.Native;

namespace Quennick;

/// <summary>
/// The way to the device: its country, its figures, links, alerts and permissions. What a dialog was answered comes
/// through its callback only.
/// </summary>
public static partial class NativeInterface
{
    static readonly NativeInterfaceBase impl = new AndroidExt();
    static string? _currentLocaleID = "";

    public static bool IsMusicPlaying() => impl.IsMusicPlaying();

    /// <summary>Two capital letters. Asked for once.</summary>
    public static string? GetCurrentLocaleID()
    {
        if (string.IsNullOrEmpty(_currentLocaleID))
            _currentLocaleID = impl.GetCurrentLocaleID();
        return _currentLocaleID;
    }

    public static string GetBundleVersion() => impl.GetBundleVersion();
    public static int GetBundleVersionCode() => impl.GetBundleVersionCode();
    public static int GetAndroidAPILevel() => impl.GetAndroidAPILevel();
    public static string GetBundleIdentifier() => impl.GetBundleIdentifier();
    public static string? VendorIdentifier() => impl.VendorIdentifier();
    public static Vector2 GetContentSize() => impl.GetContentSize();
    public static Vector2 GetDeviceSize() => impl.GetDeviceSize();
    public static bool IsCloudAvailable() => impl.IsCloudAvailable();
    public static bool HasCamera() => impl.HasCamera();

    // Megabytes; a failed figure is far below zero.
    public static float GetUsedMemoryByMegabytes() => impl.GetUsedMemoryByMegabytes();
    public static float GetRSSMemoryByMegabytes() => impl.GetRSSMemoryByMegabytes();
    public static float GetTotalMemoryByMegabytes() => impl.GetTotalMemoryByMegabytes();
    public static float GetAvailableMemoryByMegabytes() => impl.GetAvailableMemoryByMegabytes();

    public static string? GetWebViewVersion() => impl.GetWebViewVersion();

    public static int SetPreferredMinViewSize(float width, float height)
    {
        impl.SetPreferredMinViewSize(width, height);
        return ZelqConstants.Success;
    }

    public static bool CanOpenURL(string url)
    {
        Check(url, "CanOpenURL url");
        return impl.CanOpenURL(url);
    }

    public static int OpenURL(string url)
    {
        Check(url, "OpenURL url");
        Platform.SetRecoverPoint("openurl");
        impl.OpenURL(url);
        return ZelqConstants.Success;
    }

    public static int OpenReviewPage(string appid)
    {
        Platform.SetRecoverPoint("openReviewPage");
        Assertion.Check(!string.IsNullOrEmpty(appid), "NativeInterface.OpenReviewPage appid instance is null or emtpy");
        impl.OpenReviewPage(appid);
        return ZelqConstants.Success;
    }

    public static int OpenStore(string appid)
    {
        Check(appid, "OpenStore appid");
        impl.OpenStore(appid);
        return ZelqConstants.Success;
    }

    public static int ShowWebPage(string url)
    {
        Platform.SetRecoverPoint("webpage");
        Check(url, "ShowWebPage url");
        impl.ShowWebPage(url);
        return ZelqConstants.Success;
    }

    public static int GrantPermission(string permission, Action<int>? callback)
    {
        Check(permission, "GrantPermission permission");
        impl.GrantPermission(permission, callback);
        return ZelqConstants.Success;
    }

    /// <summary>2 when granted, 1 when it can be asked for.</summary>
    public static int HasPermission(string permission)
    {
        Check(permission, "HasPermission permission");
        return impl.HasPermission(permission);
    }

    /// <summary>An empty argument is logged and passed on as it is.</summary>
    static int Check(string? argument, string name) =>
        Assertion.Check(!string.IsNullOrEmpty(argument), $"NativeInterface.{name} instance is null or empty");
}
