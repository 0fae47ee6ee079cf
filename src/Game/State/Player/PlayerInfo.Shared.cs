namespace Orbolo;

// League results, which other players see too.
partial class PlayerInfo
{
    static int? leagueTotalMedalCount, leagueWonCount;

    public static int LeagueTotalMedalCount
    {
        get => leagueTotalMedalCount ??= GetShared(ProfileManager.LeagueTotalMedalKey);
        set => SetShared(ProfileManager.LeagueTotalMedalKey, (leagueTotalMedalCount = value).Value);
    }

    public static int LeagueWonCount
    {
        get => leagueWonCount ??= GetShared(ProfileManager.LeagueWonKey);
        set => SetShared(ProfileManager.LeagueWonKey, (leagueWonCount = value).Value);
    }

    static int GetShared(string key) => CommonDBPrefs.IsReady ? CommonDBPrefs.GetInt(key, 0) : Preferences.GetInt(key);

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
