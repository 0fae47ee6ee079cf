/*
 * Judges whether the device can carry ads and reads its WebView version. IsLimitedDevice looks at
 * total memory and Android version, HasMemoryFor at the memory that is free for one operation.
 * Both can object only on the Google store build, and a check that throws counts as no objection.
 */
using System.Globalization;

namespace ZelqPlatform.Promotion;

public sealed partial class AdManager
{
    /// <summary>
    /// API level 30 is Android 11, so level 29 is limited and 30 is not.
    /// </summary>
    const int FirstUnlimitedApiLevel = 30;

    static int? systemMemorySize;

    /// <summary>Megabytes.</summary>
    public static int SystemMemorySize => systemMemorySize ??= DeviceInfo.TotalMemory;

    static bool IsASTCSupported() => DeviceInfo.SupportsAstc;

    static string GetWebViewVersion()
    {
        if (ApplicationUtil.IsRuntimeAmazonStore)
            return "amazon not supported";
        try
        {
            var version = NativeObject.Class("com.quennick.quennickext.WebViewChecker").Call<string?>("GetWebViewVersion");
            // An empty answer and an exception end in the same word, so the caller gets text
            // either way.
            return string.IsNullOrEmpty(version) ? "unknown" : version;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning("[WebView] GetWebViewVersion Error while checking: " + exception.Message);
            return "unknown";
        }
    }

    /// <summary>
    /// A total of 0 or less doesn't count as low memory; the Android version is then still checked.
    /// </summary>
    static bool IsLimitedDevice() => FalseOnError("[promotion][exception] AdManager.IsLimitedDevice : ",
        static () => ApplicationUtil.IsRuntimeGoogleStore && (SystemMemorySize is > 0 and < LOW_MEMORY_THRESHOLD || IsAndroid10OrLower()));

    /// <summary>
    /// The platform is tested first, so the API level isn't asked for elsewhere.
    /// </summary>
    static bool IsAndroid10OrLower() => ApplicationUtil.IsRuntimeAndroid
        && FalseOnError("[promotion] AdManager.IsAndroid10OrLower Error while checking: ", static () =>
    {
        var level = NativeInterface.GetAndroidAPILevel();
        ZelqLogger.Log($"[promotion] AdManager.IsAndroid10OrLower apiLevel:{level}");
        return level < FirstUnlimitedApiLevel;
    });

    static bool IsLowMemory(out string memoryStr)
    {
        try
        {
            var free = NativeInterface.GetAvailableMemoryByMegabytes();
            memoryStr = free.ToString(CultureInfo.InvariantCulture);
            // A reading of 0 or less isn't taken as low memory, so it doesn't hold an ad back.
            return free > 0 && free < RUNTIME_LOW_MEMORY_THRESHOLD;
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning("[promotion][exception] AdManager.IsLowMemory : " + exception.Message);
            memoryStr = "unknown size";
            return false;
        }
    }

    /// <summary>An ad in too little memory would end the game.</summary>
    static bool HasMemoryFor(string operation)
    {
        if (!ApplicationUtil.IsRuntimeGoogleStore)
            return true;
        if (!IsLowMemory(out var memory))
        {
            // The crash key is set only when the ad may go on; a refusal goes to analytics
            // instead.
            SetFirebaseCustomKey("ads_runtime_memory", memory);
            return true;
        }
        ZelqLogger.LogWarning($"[promotion] AdManager.{operation} false with low memory size: {memory}");
        AnalyticsHelper.LogEvent("memory_state", memory, Profile.UsedMemory, SystemMemorySize, "", operation);
        return false;
    }

    /// <summary>
    /// Turns an exception from the check into a warning and false, which the callers here read as
    /// not limited.
    /// </summary>
    static bool FalseOnError(string warning, Func<bool> check)
    {
        try
        {
            return check();
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning(warning + exception.Message);
            return false;
        }
    }
}
