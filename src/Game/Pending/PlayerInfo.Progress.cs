/*
 * Keeps the prefix, the highest cleared level and the star total in Preferences, reading and
 * writing them there on each access. LastLevelClearDateTime lives in memory and is back at the
 * Unix epoch after a restart.
 */
namespace Orbolo;

// How far the player has come.
partial class PlayerInfo
{
    public static string Prefix
    {
        get => Preferences.GetText("PLAYER_INFO_DATA_PREFIX_KEY");
        set => Preferences.SetText("PLAYER_INFO_DATA_PREFIX_KEY", value);
    }

    public static int HighestClearedLevelNumber
    {
        get => Preferences.GetInt("HIGHEST_CLEARED_LEVEL_NUMBER_KEY");
        // Doesn't compare, so a lower number replaces a higher one.
        set => Preferences.SetInt("HIGHEST_CLEARED_LEVEL_NUMBER_KEY", value);
    }

    public static int TotalStarCount
    {
        get => Preferences.GetInt("TOTAL_STAR_COUNT_KEY");
        set => Preferences.SetInt("TOTAL_STAR_COUNT_KEY", value);
    }

    public static DateTime LastLevelClearDateTime { get; set; } = DateTime.UnixEpoch;
    public static bool UseRemoteLevel => false;
    public static string RemoteBranch => "master";
}
