namespace Orbolo;

// Levels that were cleared on the first try.
partial class UserLevelData
{
    public const string LeagueFirstTryCountKey = "PROFILE_LEAGUE_FIRST_TRY_KEY";
    public const string FirstTryCountKey = "PROFILE_FIRST_TRY_KEY";

    public static int LeagueFirstTryCount => Math.Max(0, PlayerInfo.GetShared(LeagueFirstTryCountKey));

    [FailureValue(0)]
    public static int CountClearedOnFirstTry()
    {
        Initialize();
        return LeagueFirstTryCount + records.Values.Count(record => record.clearedOnFirstTry);
    }

    /// <summary>Counts a league stage that was cleared on its first entry.</summary>
    [FailureValue(true)]
    public static bool RecordLeagueClear(bool isFirstTryEntry)
    {
        if (!isFirstTryEntry)
            return false;

        var count = LeagueFirstTryCount + 1;
        Preferences.SetInt(LeagueFirstTryCountKey, count);
        Preferences.Save();
        if (CommonDBPrefs.IsReady)
        {
            CommonDBPrefs.SetInt(LeagueFirstTryCountKey, count);
            CommonDBPrefs.SetInt(FirstTryCountKey, CountClearedOnFirstTry());
            CommonDBPrefs.Save();
        }
        return true;
    }

    /// <summary>Who played before first tries were counted has all cleared levels counted so.</summary>
    static void SetAllLevelsToClearedOnFirstTry()
    {
        if (!Preferences.Has(KEY_ALL_FIRST_TRIES) && PlayerInfo.HighestClearedLevelNumber > 0
            && new ZelqVersion(Profile.InstallVersion).CompareTo(new(FirstTryVersion)) < 0)
            SetLevelsToClearedOnFirstTry(PlayerInfo.HighestClearedLevelNumber);
    }

    /// <summary>Only writes; <see cref="LoadFirstTries"/> reads it.</summary>
    public static void SetLevelsToClearedOnFirstTry(int levelUntil)
    {
        var count = Math.Clamp(levelUntil, 1, PlayerInfo.HighestClearedLevelNumber);
        Preferences.SetText(KEY_ALL_FIRST_TRIES, new string('1', count));
        Preferences.Save();
    }
}
