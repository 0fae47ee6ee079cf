/*
 * Turns a level number into a checked record. LoadLevelAsync tests the range, gets the bytes from
 * the asset catalogue, deserializes them and has LevelCheck look for faults; with remote levels
 * switched on, the server's answer takes the place of all steps after the range test. The level
 * sets are tried in order until one yields bytes. A damaged file ends the load, without a try of
 * the next set.
 */
namespace LevelDataScripts;

// Loading one level.
partial class LevelDataManager
{
    const string CriticalScene = "play";
    const string CriticalClass = "LevelDataManager";

    /// <summary>Null when there is no such level or its file is damaged; the player has been told then.</summary>
    /// <param name="needMasterSet">Only from the main set, as the league plays.</param>
    public async Task<Data.Level?> LoadLevelAsync(int levelNumber, bool needMasterSet)
    {
        ZelqLogger.Log($"LevelDataManager.LoadLevelAsync::{levelNumber}");
        if (levelNumber < 1 || levelNumber > MaxLevel)
            return Refuse("LoadLevel", $"Invalid Argument levelNumber:{levelNumber}");

        // The server's result is returned as it is, null included, with no fallback to the files.
        // The lock is held until the download is over, because the method awaits it inside the
        // using scope.
        if (PlayerInfo.UseRemoteLevel)
        {
            using var screenLock = new ScreenMultiLock(enableCurtain: true, "Loading Level..", enableIndicator: true);
            return await LoadLevelFromRemote(levelNumber);
        }

        if (await LoadLevelBytesAsync(levelNumber, needMasterSet) is not { } bytes)
        {
            ToastPopup2.Instance.Live()?.ShowError();
            DebugWrapper.CheckAssert(false, () => "LevelDataManager.LoadLevel::LoadLevelBytes returns null");
            return null;
        }
        if (ReadLevel(bytes) is not { } level)
            return Refuse("LoadLevel", $"The file of level {levelNumber} can't be read");
        if (LevelCheck.FindFault(level, levelNumber) is { } fault)
            return Refuse("LoadLevel", $"Level {levelNumber} is damaged: {fault}");
        return level;
    }

    /// <summary>
    /// Its result is always null; the return type just lets callers refuse and return in one
    /// statement.
    /// </summary>
    static Data.Level? Refuse(string method, string detail)
    {
        ToastPopup2.Instance.Live()?.ShowError();
        DebugWrapper.TrySendCritical(CriticalScene, CriticalClass, method, detail);
        return null;
    }

    /// <summary>Null after a logged failure.</summary>
    public static Data.Level? ReadLevel(byte[] bytes) => BinaryRecord.Deserialize<Data.Level>(bytes);

    async Task<byte[]?> LoadLevelBytesAsync(int levelNumber, bool needMasterSet)
    {
        ZelqLogger.Log($"LevelDataManager.LoadLevelBytesAsync::{levelNumber}");
        if (levelNumber > MaxLevel)
            return null;

        // One capture serves the whole loop and is unsubscribed on every way out, by return or by
        // exception.
        using var errors = new EngineErrorCapture();
        foreach (var prefix in GetPrefixesInOrder(needMasterSet ? DataSetHelper.MasterSet : LevelPrefix))
        {
            // Without this, the warning for the second set would still quote messages from the
            // first.
            errors.Clear();
            var request = AssetCatalogue.Load(GetAddressableLevelKey(prefix, levelNumber));
            await request;
            if (TakeResult(request) is { } bytes)
                return bytes;
            DebugWrapper.LogWarning(
                $"LevelDataManager.LoadLevelBytesAsync failed/level:{levelNumber}/prefix:{prefix}/key:{request.Key}/status:{request.Status}"
                + $"/resultNull:True/debugName:{request.Key}/exception:{request.Error}/engineErrorsDuringLoad:{errors.GetEngineErrors()}");
        }
        // Reached only when no set gave any bytes: one critical report for the search, after one
        // warning for each set.
        DebugWrapper.TrySendCritical(CriticalScene, CriticalClass, "LoadLevelBytesAsync", "failed to load/prefix:" + LevelPrefix);
        return null;
    }

    /// <summary>
    /// Takes the result out before the request is released, and releases failed requests as well,
    /// so callers needn't do it on any path.
    /// </summary>
    [NonTryCatchable]
    static byte[]? TakeResult(AssetRequest request)
    {
        var bytes = request.Status == AssetStatus.Succeeded ? request.Result : null;
        request.Release();
        return bytes;
    }
}
