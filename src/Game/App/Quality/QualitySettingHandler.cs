/*
 * Chooses quality level, resolution factor, frame rate and vibration by the device's memory.
 * Initialize changes nothing unless the device runs Android with at most 3072 MB; there it applies
 * the low setting. SetLowSetting and SetDefaultSetting both go through SetSettingAndDPIFactor and
 * then set a frame rate of their own.
 */
namespace Optimization;

/// <summary>The value is the engine's quality level.</summary>
public enum QualitySettingOption { Low = 0, Medium = 1 }

/// <summary>Lowers quality, resolution and frame rate on devices with little memory.</summary>
public class QualitySettingHandler
{
    /// <summary>Megabytes.</summary>
    public const int LowRamSize = 3072, ExtraLowRamSize = 2048;

    const string EnableLowDeviceHapticModePlayerPrefsKey = "ENABLE_LOW_DEVICE_HAPTIC_MODE";

    public static bool IsLowMemoryAndroidDevice => Orbolo.Define.IsAndroid && DeviceInfo.TotalMemory <= LowRamSize;

    /// <summary>
    /// A device with 2000 MB passes this test and the one above, a device with 3000 MB only the one
    /// above. LowMemoryHandler uses this narrower one.
    /// </summary>
    public static bool IsExtraLowMemoryAndroidDevice => Orbolo.Define.IsAndroid && DeviceInfo.TotalMemory <= ExtraLowRamSize;

    public ZelqResult Initialize()
    {
        ZelqLogger.Log("QualitySettingHandler.Initialize");
        if (!IsLowMemoryAndroidDevice)
            return ZelqResult.Success;
        SetLowSetting();
        // Once for each installation: who switches it back on keeps it.
        if (!Preferences.Has(EnableLowDeviceHapticModePlayerPrefsKey))
        {
            PlayerInfo.EnableHaptic = false;
            // Initialize asks only whether the key exists, so writing it is what keeps later
            // starts from touching the vibration.
            PlayerPrefsHelper.SetBool(EnableLowDeviceHapticModePlayerPrefsKey, true);
        }
        return ZelqResult.Success;
    }

    public static ZelqResult SetLowSetting()
    {
        SetSettingAndDPIFactor(QualitySettingOption.Low, 0.75f);
        DisplaySettings.TargetFrameRate = 45;
        return ZelqResult.Success;
    }

    public static ZelqResult SetDefaultSetting()
    {
        SetSettingAndDPIFactor(QualitySettingOption.Medium, 1);
        DisplaySettings.TargetFrameRate = 60;
        return ZelqResult.Success;
    }

    public static ZelqResult SetSettingAndDPIFactor(QualitySettingOption option, float targetResolutionScale)
    {
        DisplaySettings.QualityLevel = (int)option;
        // The scale is taken of the device's own density: at a density of 400 the low setting
        // gives 400 * 0.75 / 1000 = 0.3, the default 0.4.
        DisplaySettings.ResolutionFactor = DeviceInfo.Density * targetResolutionScale / 1000;
        LogHelper.AnalyticsLog("QualitySettingHandler_SetSettingAndDPIFactor", DisplaySettings.ResolutionFactor, DeviceInfo.Density,
            targetResolutionScale);
        return ZelqResult.Success;
    }
}
