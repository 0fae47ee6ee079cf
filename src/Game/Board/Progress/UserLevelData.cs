/*
 * Keeps a record of stars, failed tries and first-try clears for each level, in a dictionary that
 * all parts of the class share. Readers and setters call Initialize first, which loads the stored
 * texts or migrates older records once. Setters change memory only, so a caller that wants to keep
 * a change must call SaveAllRecords afterwards.
 */
namespace Orbolo;

/// <summary>
/// How the player did in every level. It is kept in memory; <see cref="SaveAllRecords"/> writes it.
/// </summary>
public static partial class UserLevelData
{
    /// <summary>A digit for each level.</summary>
    public const string KEY_ALL_STARS = "UserLevelData_Stars";

    /// <summary>A number for each level, with commas between them.</summary>
    public const string KEY_ALL_RETRIES = "UserLevelData_Retries";

    /// <summary>1 or 0 for each level.</summary>
    public const string KEY_ALL_FIRST_TRIES = "UserLevelData_ClearedOnFirstTry";

    const string CloudKey = "leveldata";

    static readonly Dictionary<int, LevelRecord> records = [];
    /// <summary>
    /// Initialize sets this after loading but before its star repair, because that repair calls
    /// methods which call Initialize again.
    /// </summary>
    static bool isInitialized;

    public static int GetStarCount(int levelNumber) => Find(levelNumber)?.starCount ?? 0;

    public static int GetReTryCount(int levelNumber) => Find(levelNumber)?.reTryCount ?? 0;

    public static bool IsClearedOnFirstTry(int levelNumber) => Find(levelNumber)?.clearedOnFirstTry ?? false;

    /// <summary>
    /// Adds no record for an unknown level, so asking about a high level doesn't lengthen the texts
    /// that are saved.
    /// </summary>
    static LevelRecord? Find(int levelNumber)
    {
        Initialize();
        return records.GetValueOrDefault(levelNumber);
    }

    public static ZelqResult SetStarCount(int levelNumber, int value)
    {
        GetRecordOrNew(levelNumber).starCount = value;
        return ZelqResult.Success;
    }

    public static ZelqResult SetReTryCount(int levelNumber, int value)
    {
        GetRecordOrNew(levelNumber).reTryCount = value;
        return ZelqResult.Success;
    }

    public static ZelqResult SetClearedOnFirstTry(int levelNumber, bool value)
    {
        GetRecordOrNew(levelNumber).clearedOnFirstTry = value;
        return ZelqResult.Success;
    }

    public static ZelqResult AddReTryCount(int levelNumber)
    {
        GetRecordOrNew(levelNumber).reTryCount++;
        return ZelqResult.Success;
    }

    public static LevelRecord GetRecordOrNew(int levelNumber)
    {
        Initialize();
        return RecordOf(levelNumber);
    }

    /// <summary>
    /// Doesn't call Initialize, since LoadFirstTries uses it while loading is still under way and
    /// would otherwise start the loading over without end.
    /// </summary>
    static LevelRecord RecordOf(int levelNumber)
    {
        if (!records.TryGetValue(levelNumber, out var record))
            records[levelNumber] = record = new();
        return record;
    }

    public static ZelqResult SaveAllRecords(bool forceSave)
    {
        // Before loading, a save would overwrite the stored texts with too little. Migration has
        // to save at that point, and so forces it.
        if (!isInitialized && !forceSave)
            return ZelqResult.Success;

        // The place in the text is the level number, so gaps are filled with empty records: 3
        // stars in level 1 and 2 in level 3 give "302".
        var all = Enumerable.Range(1, records.Count == 0 ? 0 : Math.Max(0, records.Keys.Max()))
            .Select(level => records.GetValueOrDefault(level) ?? new()).ToList();
        // Each count must be a single digit, as loading takes one character for each level.
        Preferences.SetText(KEY_ALL_STARS, string.Concat(all.Select(record => record.starCount)));
        Preferences.SetText(KEY_ALL_RETRIES, string.Join(',', all.Select(record => record.reTryCount)));
        Preferences.SetText(KEY_ALL_FIRST_TRIES, string.Concat(all.Select(record => record.clearedOnFirstTry ? '1' : '0')));
        Preferences.Save();
        return ZelqResult.Success;
    }

    /// <summary>Forgets the levels above one. Nothing is written.</summary>
    public static ZelqResult RemoveRecordsAbove(int levelNumber)
    {
        // Zero is allowed and forgets every level from 1 on.
        if (levelNumber < 0)
        {
            DebugWrapper.LogError($"UserLevelData.RemoveRecordsAbove::invalid levelNumber {levelNumber}");
            return ZelqResult.Failure;
        }
        if (Initialize() is var result && result.HasError())
            return result;

        // The keys are copied to a list first, so that nothing is removed from the collection
        // being walked.
        foreach (var level in records.Keys.Where(level => level > levelNumber).ToList())
            records.Remove(level);
        return ZelqResult.Success;
    }

    /// <summary>
    /// SaveAllRecords writes this key, which makes Initialize read the texts from then on instead
    /// of migrating.
    /// </summary>
    public static bool HasModernData() => Preferences.Has(KEY_ALL_STARS);
}
