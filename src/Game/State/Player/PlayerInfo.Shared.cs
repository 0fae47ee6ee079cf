namespace Orbolo;

// League results, which other players see too.
partial class PlayerInfo
{
    public static int LeagueTotalMedalCount
    {
        get => GetShared(ProfileManager.LeagueTotalMedalKey);
        set => SetShared(ProfileManager.LeagueTotalMedalKey, value);
    }

    public static int LeagueWonCount
    {
        get => GetShared(ProfileManager.LeagueWonKey);
        set => SetShared(ProfileManager.LeagueWonKey, value);
    }

    /// <summary>The higher figure holds: what was won before the document came is only on the device.</summary>
    internal static int GetShared(string key) =>
        Math.Max(Preferences.GetInt(key), CommonDBPrefs.IsReady ? CommonDBPrefs.GetInt(key, 0) : 0);

    static void SetShared(string key, int value)
    {
        if (CommonDBPrefs.IsReady)
        {
            CommonDBPrefs.SetInt(key, value);
            CommonDBPrefs.Save();
        }
        Preferences.SetInt(key, value);
    }
}
