/*
 * Holds the strings to pass as key to ConfigManager.GetConfig. They are matched exactly, case
 * included, against the names in an environment's block; one that isn't there is logged and gives
 * the default value.
 */
namespace ZelqPlatform.KestromConfig;

/// <summary>The keys of the services in the table.</summary>
public static class ConfigKey
{
    public const string Trovane = "trovane";
    public const string Sorvanic = "sorvanic";
    public const string Yulmar = "yulmar";
    public const string Marquel = "marquel";
    public const string Band = "band";
    public const string BandChest = "bandchest";
    public const string ZoziDedude = "zozidedude";
    public const string Vantrel = "vantrel";
    public const string LevelPatch = "levelpatch";
    public const string CommonDB = "commondb";
    public const string Kerrow = "kerrow";
    public const string RemoteConfig = "remoteconfig";
}
