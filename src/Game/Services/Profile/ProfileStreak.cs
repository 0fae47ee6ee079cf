namespace Orbolo;

/// <summary>The wins in a row on the player's profile, kept in the common document and in the preferences.</summary>
public static class ProfileStreak
{
    public const string CurrentKey = "PROFILE_CURRENT_STREAK_KEY";
    public const string BestKey = "PROFILE_BEST_STREAK_KEY";

    /// <summary>The device has noted the last level, also before the document came.</summary>
    public static int Current => Math.Max(0, Preferences.GetInt(CurrentKey, Read(CurrentKey, WinStreakLogger.CurrentStreak)));

    public static int Best => Math.Max(Current, PlayerInfo.GetShared(BestKey));

    public static int Read(string key, int fallback) =>
        CommonDBPrefs.IsReady ? CommonDBPrefs.GetInt(key, fallback) : Preferences.GetInt(key, fallback);

    /// <summary>Once at the end of each level.</summary>
    public static void RecordResult(bool won)
    {
        // Another save has come, and only the account's document knows how long its row is. A loss ends it all the same.
        if (CommonDBPrefs.IsIncomplete && !Preferences.Has(CurrentKey))
        {
            if (won)
                return;
            Preferences.SetInt(CurrentKey, 0);
        }
        var current = won ? (int)Math.Min(Current + 1L, int.MaxValue) : 0;
        var best = Math.Max(Best, current);
        if (CommonDBPrefs.IsReady)
        {
            CommonDBPrefs.SetInt(CurrentKey, current);
            CommonDBPrefs.SetInt(BestKey, best);
            CommonDBPrefs.Save();
        }
        Preferences.SetInt(CurrentKey, current);
        Preferences.SetInt(BestKey, best);
        Preferences.Save();
    }
}
