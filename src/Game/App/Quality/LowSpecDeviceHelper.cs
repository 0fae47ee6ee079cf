namespace Optimization;

/// <summary>Tells weak devices, once at the start: by their memory, and by a list of models that are known to hang.</summary>
public static class LowSpecDeviceHelper
{
    /// <summary>A comma stands between parts that must all occur in the model's name.</summary>
    public static readonly string[] CheckDeviceModels =
    [
        "moto,pure", "moto,e(7)", "sm-j4", "sm-j6", "sm-a125u", "sm-a022", "redmi 8a", "alcatel", "vivo,v2026",
        "oppo,cph2239", "9032z", "9032w",
    ];

    public static bool IsLowSpec { get; internal set; }

    public static bool IsModelCrashDevice { get; internal set; }

    public static ZelqResult Initialize()
    {
        var memory = DeviceInfo.TotalMemory;
        ZelqLogger.Log($"LowSpecDeviceCheck: {memory}");
        if (DebugWrapper.CheckAssert(memory >= 1, () => $"Unexpected system memory size: {memory}"))
            return new(ZelqResultType.Fail, "Unnecessary Handling");
        IsLowSpec = memory <= QualitySettingHandler.LowRamSize;
        IsModelCrashDevice = CheckIsMyDeviceLow();
        return ZelqResult.Success;
    }

    public static bool CheckIsMyDeviceLow()
    {
        var model = DeviceInfo.Model.ToLowerInvariant();
        if (!ContainsDevice(CheckDeviceModels, model))
            return false;
        ZelqLogger.Log("OnANRSuspendedDeviceFound >> DeviceModel : " + model);
        return true;
    }

    public static bool ContainsDevice(string[] targets, string myDevice) => targets.Any(target => target.Split(',').All(myDevice.Contains));
}
