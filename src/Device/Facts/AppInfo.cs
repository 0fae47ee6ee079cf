namespace Orbolo.Device;

/// <summary>What the game is called and which version of it runs.</summary>
[OutlivesRestart]
public static class AppInfo
{
    public static string ProductName => "Orbolo";

    public static string Identifier => "com.orbolo.orbolo";

    /// <summary>Three numbers with points between them. A test of updates brings its own.</summary>
    public static string Version { get; internal set; } = typeof(AppInfo).Assembly.GetName().Version!.ToString(3);

    /// <summary>The version as one number that only grows.</summary>
    public static int VersionCode => System.Version.Parse(Version) is var version
        ? version.Major * 10000 + version.Minor * 100 + version.Build
        : 0;
}
