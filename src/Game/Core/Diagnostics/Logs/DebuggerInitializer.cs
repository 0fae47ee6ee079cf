namespace ZelqPlatform.Core;

/// <summary>Keeps log lines from leaving the device until the player has agreed to the terms, where the law asks for it.</summary>
public sealed class DebuggerInitializer : IDebuggerInitializer
{
    volatile bool isBlocked = true;

    /// <summary>Other threads get the answer that the main thread had last: the consent stands in the preferences.</summary>
    public bool IsDebuggerBlocked()
    {
        if (MainThread.IsCurrent)
            isBlocked = Platform.IsNeedTargetingAdsAgree() && !Platform.IsTOSAgreed;
        return isBlocked;
    }

    [MustBeVoid]
    public void Initialize()
    {
        var attributes = new Dictionary<string, string>
        {
            ["app_id"] = AppInfo.Identifier,
            ["app_ver"] = AppInfo.Version,
            ["device_model"] = DeviceInfo.Model,
            ["store_type"] = PlatformContext.storeType.ToString(),
        };
        EngineLog.Info(Json.Default.Write(attributes));
        TraceListener.Init(attributes);
    }
}
