namespace Orbolo;

/// <summary>What is known of the player for good: how far he has come, whether he has paid, and which options he chose.</summary>
public static partial class PlayerInfo
{
    static int maxLevel;
    static DateTime? lastPlayedTime;

    static readonly IntPref highestClearedLevelNumber = new("HIGHEST_CLEARED_LEVEL_NUMBER_KEY", 0);
    static readonly IntPref totalStarCount = new("TOTAL_STAR_COUNT_KEY", 0);
    static readonly DateTimePref lastLevelClearDateTime = new("LAST_LEVEL_CLEAR_DATETIME", DateTimeWrapper.MinValue);

    /// <summary>Called once, after the platform's start.</summary>
    /// <param name="maxLevel">How many levels there are.</param>
    public static ZelqResult Initialize(int maxLevel)
    {
        ZelqLogger.Log("PlayerInfo.Initialize");
        if (Profile.IsVersionChanged)
            LastClearedLevelOnUpdate = HighestClearedLevelNumber;
        LastPlayedTime = TimeHelper.NowUtc;
        PlayerInfo.maxLevel = maxLevel;
        return ZelqResult.Success;
    }

    public static int HighestClearedLevelNumber { get => highestClearedLevelNumber.Value; set => highestClearedLevelNumber.Store(value); }

    public static int TotalStarCount { get => totalStarCount.Value; set => totalStarCount.Store(value); }

    /// <summary>Where the player stood when new levels came.</summary>
    public static int LastClearedLevelOnUpdate
    {
        get => Preferences.GetInt("UPDATE_LEVEL_KEY");
        set => Preferences.SetInt("UPDATE_LEVEL_KEY", value);
    }

    /// <summary>In UTC.</summary>
    public static DateTime LastPlayedTime
    {
        get => lastPlayedTime ??= PlayerPrefsHelper.GetDateTime(
            LastPlayedTimeKey, PlatformContext.Instance?.lastPlayed ?? DateTimeWrapper.MinValue);
        set
        {
            lastPlayedTime = value;
            PlayerPrefsHelper.SetDateTime(LastPlayedTimeKey, value);
        }
    }

    /// <summary>In UTC.</summary>
    public static DateTime LastLevelClearDateTime { get => lastLevelClearDateTime.Value; set => lastLevelClearDateTime.Store(value); }

    /// <summary>There is no further level. True also until the levels are known.</summary>
    public static bool IsMaxLevel => HighestClearedLevelNumber >= maxLevel;

    public static bool HasReachedUnlockAdLevel => HighestClearedLevelNumber >= AdUnlockLevel;

    public static bool IsLoggedIn => TrovaneHelper.IsSocialLoggedIn;

    /// <summary>Called on every clear: who has cleared all levels gets the new ones from here.</summary>
    public static ZelqResult UpdateLastClearedLevelForMaxLevelUser(int levelNumber)
    {
        if (IsMaxLevel)
            LastClearedLevelOnUpdate = levelNumber;
        return ZelqResult.Success;
    }
}
