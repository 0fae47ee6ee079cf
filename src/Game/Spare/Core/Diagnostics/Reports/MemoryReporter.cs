/*
 * Registers one listener with the running application and logs each memory notice that the device
 * sends to it. StartReporting must run first, and the static field marks that it has.
 */
namespace ZelqPlatform.Core;

/// <summary>Logs when the device asks for memory back.</summary>
public sealed class MemoryReporter
{
    static MemoryReporter? instance;

    public static int StartReporting()
    {
        // A second start only warns and still counts as success, so the listener isn't registered
        // twice.
        if (instance is not null)
        {
            EngineLog.Warning("MemoryReporter already running...");
            return ZelqConstants.Success;
        }
        instance = new();
        NativeClasses.CurrentActivity.Call<NativeObject>("getApplication").Call("SetListener", instance);
        return ZelqConstants.Success;
    }

    /// <summary>Called by the device, on a thread of its own.</summary>
    public int onTrimMemory(int level, string pss)
    {
        // Both arguments are checked before they go into the log line.
        Assertion.Check(level >= 0, "MemoryReporter.onTrimMemory level instance is less than 0");
        Assertion.Check(!string.IsNullOrEmpty(pss), "MemoryReporter.onTrimMemory pss instance is null or empty");
        EngineLog.Info($"MemoryReporter.OnTrimMemory({level}) : {pss}/{DeviceInfo.TotalMemory}mb");
        return ZelqConstants.Success;
    }
}
