
namespace LevelDataScripts;

/// <summary>The levels by number: their records, their grades, and what a clear changes.</summary>
public partial class LevelDataManager
{
    const int DefaultFallbackMaxLevel = 10980;
    const string LevelMetaDataFileName = "LevelsMetadata";

    LevelDataManager()
    {
    }

    public static LevelDataManager Instance { get; } = new();

    /// <summary>The text form of a level.</summary>
    public static Json LevelSerializerSettings => Json.Levels;

    /// <summary>The set that the player's levels come from.</summary>
    public static string LevelPrefix =>
        DataSetManager.GetCurrentSetInfo().isLevelSet && PlayerInfo.Prefix is { Length: > 0 } prefix ? prefix : DataSetHelper.MasterSet;

    public int MaxLevel => LevelCapManager.Instance.MaxLevel;

    /// <summary>The next level that the player may play.</summary>
    public int LastUnlockedLevelNumber => PlayerInfo.HighestClearedLevelNumber is >= 0 and < int.MaxValue and var highest
        ? Math.Min(highest + 1, MaxLevel)
        : 1;

    /// <summary>Where a level is looked for: first in the player's set, then in the main one.</summary>
    public static string[] GetPrefixesInOrder(string playerPrefix) =>
        playerPrefix == DataSetHelper.MasterSet ? [DataSetHelper.MasterSet] : [playerPrefix, DataSetHelper.MasterSet];

    [NonTryCatchable]
    public static string[] GetLevelPrefixesInOrder() => GetPrefixesInOrder(LevelPrefix);

    public static string[] GetPrefixesReverseOrder(string playerPrefix) => [.. GetPrefixesInOrder(playerPrefix).Reverse()];

    public static string GetAddressableLevelKey(string prefix, int levelNumber) => $"Assets/Data/Binary/{prefix}/{levelNumber}.bytes";

    public static string GetAddressableMetaDataKey(string prefix) => $"Assets/Data/Binary/{prefix}/{LevelMetaDataFileName}.json";

    /// <summary>The group of files of a set.</summary>
    public static string GetAddressableGroupName(string prefix) => prefix == DataSetHelper.MasterSet ? "Levels" : "Levels_" + prefix;
}
