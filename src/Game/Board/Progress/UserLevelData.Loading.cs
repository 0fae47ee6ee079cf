namespace Orbolo;

// Reading what earlier runs and versions have left.
partial class UserLevelData
{
    /// <summary>The first version that counts levels cleared on the first try.</summary>
    const string FirstTryVersion = "2605.1.0";

    /// <summary>Levels that are looked at to find out whether stars were lost.</summary>
    const int CheckedLevels = 10;
    const int AllStars = 3;

    public static ZelqResult Initialize()
    {
        if (isInitialized)
            return ZelqResult.Success;

        SetAllLevelsToClearedOnFirstTry();
        if (HasModernData())
            LoadFromCompressedStrings();
        else
            MigrateFromOldFormat();
        LoadFirstTries();
        isInitialized = true;
        CheckAndFixInitialLevelStars();
        return ZelqResult.Success;
    }

    static ZelqResult LoadFromCompressedStrings()
    {
        var stars = Preferences.GetText(KEY_ALL_STARS);
        var retries = Preferences.GetText(KEY_ALL_RETRIES).Split(',', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < Math.Max(stars.Length, retries.Length); i++)
        {
            records[i + 1] = new()
            {
                starCount = i < stars.Length && char.IsAsciiDigit(stars[i]) ? stars[i] - '0' : 0,
                reTryCount = i < retries.Length && int.TryParse(retries[i], out var count) ? count : 0,
            };
        }
        return ZelqResult.Success;
    }

    /// <summary>Also to be called after a grant has written them.</summary>
    public static ZelqResult LoadFirstTries()
    {
        var firstTries = Preferences.GetText(KEY_ALL_FIRST_TRIES);
        for (var i = 0; i < firstTries.Length; i++)
            RecordOf(i + 1).clearedOnFirstTry = firstTries[i] == '1';
        return ZelqResult.Success;
    }

    /// <summary>The key under which earlier versions kept one level.</summary>
    public static string GetLegacyLevelRecordKey(int levelNumber) =>
        $"packages.Episode{(levelNumber - 1) / 20 + 1}.levels.{(levelNumber - 1) % 20}";

    static ZelqResult MigrateFromOldFormat()
    {
        var highest = PlayerInfo.HighestClearedLevelNumber;
        var hasMigrated = false;
        for (var level = 1; level <= highest; level++)
            hasMigrated |= Migrate(level);
        if (!hasMigrated)
            return ZelqResult.Success;

        SaveAndUpload();
        for (var level = 1; level <= highest; level++)
            Preferences.Delete(GetLegacyLevelRecordKey(level));
        return ZelqResult.Success;
    }

    static bool Migrate(int level)
    {
        var key = GetLegacyLevelRecordKey(level);
        if (!Preferences.Has(key))
            return false;
        if (Json.Fields.TryRead<LevelRecord>(Preferences.GetText(key), out var record))
        {
            records[level] = record!;
            return true;
        }
        DebugWrapper.LogWarning($"Could not migrate level {level}: it isn't a level record");
        return false;
    }

    static void SaveAndUpload()
    {
        SaveAllRecords(true);
        SorvanicWrapper.UploadClientData(CloudKey);
    }

    /// <summary>
    /// A cleared level has stars. When an early one has none, stars were lost, and every cleared level without any gets all.
    /// </summary>
    static ZelqResult CheckAndFixInitialLevelStars()
    {
        if (Enumerable.Range(1, CheckedLevels).All(level => GetStarCount(level) > 0))
            return ZelqResult.Success;

        var repaired = 0;
        for (var level = 1; level <= PlayerInfo.HighestClearedLevelNumber; level++)
        {
            if (GetStarCount(level) > 0)
                continue;
            SetStarCount(level, AllStars);
            repaired++;
        }
        if (repaired == 0)
            return ZelqResult.Success;

        PlayerInfo.TotalStarCount += AllStars * repaired;
        SaveAndUpload();
        return ZelqResult.Success;
    }
}
