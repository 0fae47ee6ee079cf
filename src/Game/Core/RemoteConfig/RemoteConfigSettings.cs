/*
 * Supplies the address and the time limits for fetching the remote configuration. The entry comes
 * from ConfigManager on first use and stays in config until a change of environment, heard through
 * Subscribe, replaces it.
 */
using ZelqPlatform.KestromConfig;
using Environment = ZelqPlatform.KestromConfig.Environment;

namespace ZelqPlatform.RemoteConfig;

/// <summary>The service's entry in the table of the back-end services.</summary>
public sealed class RemoteConfigSettings
{
    const ulong DefaultFetchTimeoutInMilliseconds = 8000;
    const ulong DefaultMinimumFetchIntervalInMilliseconds = 3000;

    static RemoteConfigSettings? config;

    public string? url;
    public ulong fetchTimeoutInMilliseconds;
    public ulong minimumFetchIntervalInMilliseconds;

    /// <summary>
    /// As long as no entry is found this stays null, and each read asks ConfigManager again.
    /// </summary>
    static RemoteConfigSettings? Config => config ??= ConfigManager.GetConfig<RemoteConfigSettings>(ConfigKey.RemoteConfig);

    public static string Url => Config?.url ?? "";
    /// <summary>
    /// The default stands in only for a missing entry; an entry that holds 0 gives 0.
    /// </summary>
    public static ulong FetchTimeoutInMilliseconds => Config?.fetchTimeoutInMilliseconds ?? DefaultFetchTimeoutInMilliseconds;
    public static ulong MinimumFetchIntervalInMilliseconds =>
        Config?.minimumFetchIntervalInMilliseconds ?? DefaultMinimumFetchIntervalInMilliseconds;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void Subscribe() => ConfigManager.OnChangeTargetEnvironment += OnChangeTargetEnvironment;

    static void OnChangeTargetEnvironment(Environment environment) =>
        config = ConfigManager.GetConfig<RemoteConfigSettings>(environment, ConfigKey.RemoteConfig);
}
