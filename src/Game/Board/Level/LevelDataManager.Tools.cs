using System.Text;

namespace LevelDataScripts;

// For tools that use the levels without a game: nothing waits for a frame. A running game refuses them.
partial class LevelDataManager
{
    public ZelqResult SetMetaDataForTest()
    {
        if (ReadNow(GetAddressableMetaDataKey(DataSetHelper.MasterSet)) is { } bytes
            && LevelsMetadata.Deserialize(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF')) is { } metadata)
            LevelsMetadataDict[DataSetHelper.MasterSet] = metadata;
        InitializeLevelCap();
        return ZelqResult.Success;
    }

    /// <summary>Only from this set; null when that lacks the level.</summary>
    public Data.Level? LoadLevelForTest(int levelNumber, string prefix) =>
        ReadNow(GetAddressableLevelKey(prefix, levelNumber)) is { } bytes && levelNumber >= 1 && levelNumber <= MaxLevel
        ? ReadLevel(bytes)
        : null;

    [NonTryCatchable]
    static byte[]? ReadNow(string key) =>
        GameLoop.IsRunning ? throw new InvalidCallInPlayModeException() : TakeResult(AssetCatalogue.Load(key));
}
