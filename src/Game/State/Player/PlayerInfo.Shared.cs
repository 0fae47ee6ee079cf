namespace Orbolo;

// League results, which other players see too.
partial class PlayerInfo
{
    static int? leagueTotalMedalCount, leagueWonCount;

    public static int LeagueTotalMedalCount
    {
        get => leagueTotalMedalCount ??= GetShared("PROFILE_LEAGUE_TOTAL_MEDAL_KEY");
        set => SetShared("PROFILE_LEAGUE_TOTAL_MEDAL_KEY", (leagueTotalMedalCount = value).Value);
    }

    public static int LeagueWonCount
    {
        get => leagueWonCount ??= GetShared("PROFILE_LEAGUE_WON_KEY");
        set => SetShared("PROFILE_LEAGUE_WON_KEY", (leagueWonCount = value).Value);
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
