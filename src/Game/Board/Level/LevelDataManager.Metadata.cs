/*
 * Loads a metadata record for each level set and answers from it how many levels there are and how
 * hard they are. SetMetaDataAsync fills the dictionary, tries the current set again if it is
 * missing and then gives LevelCapManager a way to count the levels. Queries go from the current
 * set to the main set and from there to the application's own copy. Records are stored with
 * TryAdd, so the first one for a set stays.
 */
using System.Text;

namespace LevelDataScripts;

// How many levels there are, and how hard they are.
partial class LevelDataManager
{
    const int ReloadTries = 3;
    const int LevelsInAFrame = 200;

    public Dictionary<string, LevelsMetadata> LevelsMetadataDict { get; } = [];

    /// <summary>
    /// Only the main set counts here, because queries for another set fall back to it.
    /// </summary>
    public bool IsValidLevelsMetadata => LevelsMetadataDict.ContainsKey(DataSetHelper.MasterSet);

    /// <summary>At start. When it fails, <see cref="LoadMetaDataFromResources"/> has a copy.</summary>
    public async Task<ZelqResult> SetMetaDataAsync()
    {
        ZelqLogger.Log("LevelDataManager.SetMetaDataAsync");
        var errors = new StringBuilder();
        // A set that fails leaves a gap in the dictionary and doesn't stop the others.
        foreach (var postfix in GetPrefixesReverseOrder(LevelPrefix))
        {
            ZelqLogger.Log("LevelDataManager.SetMetaDataAsync::Handle postfix " + postfix);
            if (await LoadMetaDataAsync(postfix, "SetMetaDataAsync::" + postfix, errors) is { } metadata)
                LevelsMetadataDict.TryAdd(postfix, metadata);
        }

        // Only the current set gets further tries. The assertion is reached when those have failed
        // too.
        if (!LevelsMetadataDict.ContainsKey(LevelPrefix) && !await ReloadMetaDataAsync(LevelPrefix, ReloadTries))
            DebugWrapper.CheckAssert(false,
                () => $"LevelDataManager.SetMetaDataAsync::Failed to load {LevelPrefix} Set MetaData, Count: {LevelsMetadataDict.Count}");
        // Comes after the loading, and also when it failed, since MaxLevel can't be worked out
        // before Initialize.
        InitializeLevelCap();
        if (IsValidLevelsMetadata)
            return ZelqResult.Success;

        errors.Append("LevelsMetadataDict == null or empty or has not MasterSet\n");
        return new(ZelqResultType.Fail, errors.ToString());
    }

    /// <summary>
    /// The count is looked up when the cap is calculated, not here, so metadata that arrives later
    /// can still be used. A count of 0 makes LevelCapManager answer with its fallback.
    /// </summary>
    void InitializeLevelCap() => LevelCapManager.Instance.Initialize(() => GetMasterSetMetaData()?.MaxLevel ?? 0, DefaultFallbackMaxLevel);

    /// <summary>Null when there is none, or none that can be read.</summary>
    /// <param name="attempt">What the log calls it.</param>
    static async Task<LevelsMetadata?> LoadMetaDataAsync(string postfix, string attempt, StringBuilder? errors = null)
    {
        var request = AssetCatalogue.Load(GetAddressableMetaDataKey(postfix));
        await request;
        if (TakeResult(request) is not { } bytes)
        {
            // Only the main set's absence goes into the errors, as it alone decides whether
            // SetMetaDataAsync fails.
            if (postfix == DataSetHelper.MasterSet)
                errors?.Append("Load Master Set Failed\n");
            DebugWrapper.LogWarning($"{attempt}/{request.Key}/{request.Status}/{request.Key}/{request.Error}"
                + (errors is null ? "" : $"/{errors}"));
            return null;
        }
        // GetString keeps a byte order mark as a character, so it is cut off before the text is
        // parsed.
        var metadata = LevelsMetadata.Deserialize(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'));
        // Append returns the builder itself, so this both adds the line and logs everything
        // gathered so far. Without the call, the line would also be missing from the failure text
        // of SetMetaDataAsync.
        if (metadata is null && errors is not null)
            DebugWrapper.LogWarning($"{attempt}/{errors.Append($"LevelsMetadata.Deserialize returns null/{postfix}\n")}");
        return metadata;
    }

    async Task<bool> ReloadMetaDataAsync(string dataset, int tryCount)
    {
        for (var i = 1; i <= tryCount; i++)
        {
            // Waits before the first try as well, because a load of the same set has only just
            // failed.
            await TaskSelector.Delay(500);
            if (await LoadMetaDataAsync(dataset, $"ReloadMetaDataAsync::{dataset}/tryCount:{tryCount}") is not { } metadata)
                continue;
            LevelsMetadataDict.TryAdd(dataset, metadata);
            // As an error, so that it is counted how often a second try helps.
            DebugWrapper.LogError($"[NotError] LevelDataManager.ReloadMetaDataAsync::Load {dataset} Succeed on retryCount {i}/{tryCount}");
            return true;
        }
        return false;
    }

    /// <summary>The copy that comes with the application.</summary>
    public LevelsMetadata? LoadMetaDataFromResources()
    {
        ZelqLogger.Log("LevelDataManager.LoadMetaDataFromResources");
        // When the copy is missing or unreadable nothing is stored, so the next query that needs
        // the main set tries again.
        if (DataFile.Load("Backup/" + LevelMetaDataFileName) is not { } text || LevelsMetadata.Deserialize(text) is not { } metadata)
            return null;
        // From here on IsValidLevelsMetadata is true and lookups of the main set find this record
        // in the dictionary.
        LevelsMetadataDict.TryAdd(DataSetHelper.MasterSet, metadata);
        DebugWrapper.LogWarning("[Monitor] LevelDataManager.LoadMetaDataFromResources::Successfully handled error");
        return metadata;
    }

    /// <summary>
    /// The right side runs only when the dictionary lacks the main set, so the copy isn't read
    /// again once it is stored.
    /// </summary>
    LevelsMetadata? GetMasterSetMetaData() => LevelsMetadataDict.GetValueOrDefault(DataSetHelper.MasterSet) ?? LoadMetaDataFromResources();

    LevelsMetadata? GetCurrentDatasetMetadata() => LevelsMetadataDict.GetValueOrDefault(LevelPrefix) ?? GetMasterSetMetaData();

    /// <summary>A <see cref="Common.DifficultyType"/>; normal when it isn't known.</summary>
    [FailureValue(0)]
    public int GetDifficulty(int levelNumber) =>
        GetCurrentDatasetMetadata() is { } metadata ? LevelsMetadata.GetMax4ValueFromBitArray(metadata.LevelsDifficulty, levelNumber) : 0;

    /// <summary>The grades of a range of levels of the main set, without some.</summary>
    public async Task<List<(int LevelNumber, int Difficulty)>> GetMasterSetDifficultiesAsync(
        int startLevelNumber, int endLevelNumber, ICollection<int>? excludeLevelNumbers)
    {
        ZelqLogger.Log("LevelDataManager.GetMasterSetDifficulties");
        var difficulties = new List<(int, int)>();
        if (GetMasterSetMetaData() is not { } metadata)
            return difficulties;

        // Both ends belong to the range, and a start above the end gives an empty list.
        for (var level = startLevelNumber; level <= endLevelNumber; level++)
        {
            if (excludeLevelNumbers?.Contains(level) == true)
                continue;
            difficulties.Add((level, LevelsMetadata.GetMax4ValueFromBitArray(metadata.LevelsDifficulty, level)));
            // Lets other work run during a long range: levels 1 to 450 pause after 200 and 400. An
            // excluded level skips its pause too.
            if (level % LevelsInAFrame == 0)
                await TaskSelector.Yield();
        }
        return difficulties;
    }
}
