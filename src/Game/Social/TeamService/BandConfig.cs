/*
 * Gives the team and chat addresses, which are null without a config, and a timeout that is 3
 * seconds both without a config and in one that doesn't set its own.
 */
using ZelqPlatform.KestromConfig;

namespace ZelqPlatform.Band;

/// <summary>Where teams and their chat are served.</summary>
public sealed class BandConfig : ServiceConfig<BandConfig>
{
    const int DefaultTimeOutSecond = 3;

    public string? bandUrl;
    public string? chatUrl;

    public BandConfig() : base(ConfigKey.Band) => timeOutSec = DefaultTimeOutSecond;

    public static string? BandUrl => Config?.bandUrl;
    public static string? ChatUrl => Config?.chatUrl;
    public static int TimeOutSecond => Config?.timeOutSec ?? DefaultTimeOutSecond;

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void AfterAssembliesLoaded() => FollowEnvironment();
}
