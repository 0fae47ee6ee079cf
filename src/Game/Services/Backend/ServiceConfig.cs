using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.Trovane;

/// <summary>A back-end client's entry in the table of services, read on first use.</summary>
public abstract class ServiceConfig<T>(string entryKey) where T : ServiceConfig<T>, new()
{
    const int DefaultTimeOutSec = 15;

    static T? _config;

    readonly string entryKey = entryKey;

    public int timeOutSec = DefaultTimeOutSec;

    /// <summary>Null when the table has no such entry.</summary>
    public static T? Config
    {
        get
        {
            if (_config is null)
                UpdateConfig();
            return _config;
        }
    }

    public static int TimeOutSec => Config?.timeOutSec ?? DefaultTimeOutSec;

    public static int UpdateConfig()
    {
        _config = ConfigManager.GetConfig<T>(new T().entryKey);
        CheckLoaded(nameof(UpdateConfig));
        return ZelqConstants.Success;
    }

    public static void OnChangeTargetEnvironment(Environment environment)
    {
        _config = ConfigManager.GetConfig<T>(environment, new T().entryKey);
        CheckLoaded(nameof(OnChangeTargetEnvironment));
    }

    /// <summary>For the start-up hook of each entry.</summary>
    protected static void FollowEnvironment() => ConfigManager.OnChangeTargetEnvironment += OnChangeTargetEnvironment;

    /// <summary>For a client that minds when the table has no entry for it.</summary>
    protected virtual void ReportMissing(string operation)
    {
    }

    static void CheckLoaded(string operation)
    {
        if (_config is null)
            new T().ReportMissing(operation);
    }
}

/// <summary>The entry of a service with one address.</summary>
public abstract class UrlConfig<T>(string entryKey) : ServiceConfig<T>(entryKey) where T : UrlConfig<T>, new()
{
    public string? url;

    public static string? Url => Config?.url;
}
