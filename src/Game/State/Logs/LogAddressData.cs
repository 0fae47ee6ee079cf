using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace Orbolo;

/// <summary>Where log files go. The collectors' hosts are settings.</summary>
public class LogAddressData : IAddressData
{
    public string GetURL => ConfigManager.TargetEnvironment == Environment.Production
        ? Configuration.Get("LogCollectorHost", "") + "/log/orbolo/v1/files/upload"
        : Configuration.Get("LogCollectorTestHost", "") + "/log/orbolo/test/files/upload";

    public string GetRepoId => "orbolo";
    public string GetTrovaneId => TrovaneHelper.UserId ?? "";
}
