/*
 * Answers yes-or-no questions about store and platform from three separate sources: storeType, the
 * platform that DeviceInfo reports, and constants for the build's target. The properties that name
 * both a runtime and a store join the first two, so both have to match.
 */
using static ZelqPlatform.Core.PlatformContext;

namespace ZelqPlatform.Core;

/// <summary>Which store the build is for, and where it runs.</summary>
public static class ApplicationUtil
{
    public static bool IsGoogleStore => storeType == StoreType.GoogleStore;
    public static bool IsAmazonStore => storeType == StoreType.AmazonStore;
    public static bool IsAppleStore => storeType == StoreType.AppleStore;
    public static bool IsMacAppStore => storeType == StoreType.MacAppStore;
    public static bool IsWindowsStore => storeType == StoreType.WindowsStore;
    public static bool IsWindowsStandAlone => storeType == StoreType.WindowsStandAlone;
    public static bool IsLinuxStandAlone => storeType == StoreType.LinuxStandAlone;
    public static bool HasNotStore => storeType == StoreType.None;

    public static bool IsRuntimeAndroid => DeviceInfo.Platform == DevicePlatform.Android;
    public static bool IsRuntimeIOS => DeviceInfo.Platform == DevicePlatform.IPhone;
    public static bool IsRuntimeOSX => DeviceInfo.Platform == DevicePlatform.MacOS;
    public static bool IsRuntimeLinux => DeviceInfo.Platform == DevicePlatform.Linux;
    /// <summary>
    /// Two platform values count as Windows, the desktop one and the store one.
    /// </summary>
    public static bool IsRuntimeWindows => DeviceInfo.Platform is DevicePlatform.Windows or DevicePlatform.WindowsStore;

    /// <summary>
    /// On an Android device with storeType AmazonStore, IsRuntimeAmazonStore is true and this is
    /// false.
    /// </summary>
    public static bool IsRuntimeGoogleStore => IsRuntimeAndroid && IsGoogleStore;
    public static bool IsRuntimeAmazonStore => IsRuntimeAndroid && IsAmazonStore;
    public static bool IsRuntimeAppleStore => IsRuntimeIOS && IsAppleStore;
    public static bool IsRuntimeMacAppStore => IsRuntimeOSX && IsMacAppStore;
    public static bool IsRuntimeWindowsStore => IsRuntimeWindows && IsWindowsStore;

    // What the build was made for.
    public static bool IsAndroid => true;
    /// <summary>
    /// Fixed values that don't look at the device, unlike IsRuntimeIOS and its neighbours.
    /// </summary>
    public static bool IsIOS => false;
    public static bool IsOSX => false;
    public static bool IsWindows => false;
    public static bool IsLinux => false;
}
