namespace Orbolo;

/// <summary>
/// How hard boards are made for this player, from 1 to 5, for normal and for hard levels. Clean clears raise it, fails lower it.
/// </summary>
public static class DynamicDifficultyManager
{
    /// <summary>The first level that counts.</summary>
    public const int DynamicDifficultyStartLevel = 20;
    public const int DefaultCoefficient = 3;
    public const int MinCoefficient = 1;
    public const int MaxCoefficient = 5;

    /// <summary>Clean clears of normal levels that raise it.</summary>
    public const int NormalLevelStreakToIncrease = 2;

    // Retries after which sparks stand denser.
    public const int CutoffThresholdNormal = 4;
    public const int CutoffThresholdHard = 8;
    public const int CutoffThresholdSuperhard = 10;

    public const int NormalLevelFailRetriesToDecrease = 1;

    /// <summary>Every so many retries of a hard level lower it.</summary>
    public const int HardLevelFailRetriesToDecrease = 3;
    public const int NormalLevelClearIncrease = 1;
    public const int HardLevelClearIncrease = 2;

    static readonly IntPref normalCoefficient = new("NORMAL_DIFFICULTY_COEFFICIENT_KEY", DefaultCoefficient);
    static readonly IntPref hardCoefficient = new("HARD_DIFFICULTY_COEFFICIENT_KEY", DefaultCoefficient);
    static readonly IntPref winStreak = new("NORMAL_LEVEL_WIN_STREAK_KEY", 0);

    public static int NormalCoefficient
    {
        get => normalCoefficient.Value;
        set => normalCoefficient.Value = Math.Clamp(value, MinCoefficient, MaxCoefficient);
    }

    public static int HardCoefficient
    {
        get => hardCoefficient.Value;
        set => hardCoefficient.Value = Math.Clamp(value, MinCoefficient, MaxCoefficient);
    }

    public static int NormalLevelWinStreak { get => winStreak.Value; set => winStreak.Value = value; }

    /// <summary>For developers: takes the place of both and stops their changes.</summary>
    public static int? FixedDifficultyCoefficientForTest { get; set; }

    public static bool CanApplyDynamicDifficulty(int levelNumber) =>
        levelNumber >= DynamicDifficultyStartLevel && FixedDifficultyCoefficientForTest is null && !PuzzleCtrl.isSolverRunning;

    public static int GetCurrentDifficultyCoefficient(Data.Level level)
    {
        if (FixedDifficultyCoefficientForTest is { } @fixed)
            return @fixed;
        if (!CanApplyDynamicDifficulty(level.levelNumber))
            return DefaultCoefficient;
        return IsHard(level) ? HardCoefficient : NormalCoefficient;
    }

    static bool IsHard(Data.Level level) => level.difficultyType > Common.DifficultyType.Normal;

    /// <summary>Who keeps failing a level gets its sparks in smaller groups of lines, so more of them.</summary>
    public static int GetAdjustedSparkLineGroupSize(Data.Level level)
    {
        if (level.sparkLineGroupSize < 1)
            return 0;
        if (!CanApplyDynamicDifficulty(level.levelNumber))
            return level.sparkLineGroupSize;

        var levelRetries = UserLevelData.GetReTryCount(level.levelNumber);
        var retryCutoff = level.difficultyType switch
        {
            Common.DifficultyType.Normal => CutoffThresholdNormal,
            Common.DifficultyType.Hard => CutoffThresholdHard,
            Common.DifficultyType.SuperHard => CutoffThresholdSuperhard,
            _ => int.MaxValue,
        };
        return levelRetries < retryCutoff
            ? level.sparkLineGroupSize
            : Math.Max(level.sparkLineGroupSize + retryCutoff - levelRetries - 1, level.sparksPerGroup + 1);
    }

    public static void UpdateOnLevelClear(Data.Level level, bool usedPaidItem, bool usedContinue)
    {
        if (!CanApplyDynamicDifficulty(level.levelNumber))
            return;

        var isClean = !usedPaidItem && !usedContinue;
        if (IsHard(level))
        {
            if (isClean)
                HardCoefficient += HardLevelClearIncrease;
        }
        else if (isClean && NormalLevelWinStreak + 1 >= NormalLevelStreakToIncrease)
        {
            NormalCoefficient += NormalLevelClearIncrease;
            NormalLevelWinStreak = 0;
        }
        else if (isClean)
            NormalLevelWinStreak++;
        else if (usedContinue)
            NormalLevelWinStreak = 0;
    }

    /// <summary>To be called after the retry has been counted.</summary>
    public static void UpdateOnLevelFail(Data.Level level)
    {
        if (!CanApplyDynamicDifficulty(level.levelNumber))
            return;

        var levelRetries = UserLevelData.GetReTryCount(level.levelNumber);
        if (IsHard(level))
        {
            if (levelRetries > 0 && levelRetries % HardLevelFailRetriesToDecrease == 0)
                HardCoefficient--;
            return;
        }
        if (levelRetries >= NormalLevelFailRetriesToDecrease)
            NormalCoefficient--;
        NormalLevelWinStreak = 0;
    }

    /// <summary>For a player who returns after a long time.</summary>
    public static void ResetForWelcomeBackUser()
    {
        NormalCoefficient = HardCoefficient = DefaultCoefficient;
        NormalLevelWinStreak = 0;
    }

    public static void ResetCachedPrefsForTest()
    {
        normalCoefficient.ClearCache();
        hardCoefficient.ClearCache();
        winStreak.ClearCache();
    }
}
