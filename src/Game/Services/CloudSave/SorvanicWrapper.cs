namespace Orbolo;

/// <summary>
/// Uploads records to the cloud save: <c>SorvanicWrapper.UploadClientData(SorvanicWrapper.CoinDashKey)</c> after each
/// change. The records go up together when there was no change for a second.
/// </summary>
public static class SorvanicWrapper
{
    public const string CollectEventKey = "collectevent";
    public const string UserDataKey = "personal_user_data";
    public const string LeagueCollectionDataKey = "league_collection";
    public const string CoinDashKey = "coin_dash";
    public const string CarnivalMidwayKey = "carnival_midway";
    public const string LuckyDrawKey = "lucky_draw";

    static ThrottleAction? throttleUpload;

    public static HashSet<string> PendingUploadKeys { get; } = [];

    public static ThrottleAction ThrottleUpload
    {
        get
        {
            if (throttleUpload is null)
            {
                throttleUpload = new(1);
                throttleUpload.AddListener(UploadPending);
            }
            return throttleUpload;
        }
    }

    /// <param name="key">The one under which the cloud save knows the record.</param>
    public static ZelqResult UploadClientData(string key)
    {
        if (DebugWrapper.CheckAssert(!string.IsNullOrEmpty(key), static () => "SorvanicWrapper.UploadClientData::key is null or empty"))
            return ZelqResult.Failure;
        UnsentChanges.Note(key);
        if (!SorvanicHelper.IsReadyToSync)
            return ZelqResult.Success; // the next sync sends it

        PendingUploadKeys.Add(key);
        return ThrottleUpload.ThrottleInvoke();
    }

    /// <summary>For when uploads may have become possible again.</summary>
    public static ZelqResult FlushPending()
    {
        if (PendingUploadKeys.Count > 0 && !TrovaneHelper.IsServiceUnavailable && SorvanicHelper.IsReadyToSync)
            ThrottleUpload.ThrottleInvoke();
        return ZelqResult.Success;
    }

    static void UploadPending()
    {
        if (PendingUploadKeys.Count == 0 || TrovaneHelper.IsServiceUnavailable)
            return;
        // One request takes along all changes that are noted.
        string[] keys = [.. PendingUploadKeys.Except(UnsentChanges.Records).DefaultIfEmpty(DataSyncWalletListener.RecordKey)];
        PendingUploadKeys.Clear();
        UploadKeysAsync(keys, 1).Forget();
    }

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> UploadKeysAsync(IReadOnlyList<string> keys, float delaySeconds)
    {
        foreach (var key in keys)
        {
            Upload(key);
            await Wait.UnscaledSeconds(delaySeconds);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// With the wallet and all that is unsent: what was bought or claimed may have gone into any record. If that came without the mark that
    /// it is paid, another computer would pay it again.
    /// </summary>
    static void Upload(string key)
    {
        HashSet<string> keys = [key, DataSyncWalletListener.RecordKey, .. UnsentChanges.Records];
        if (SeasonPassManager.HasUnsentEnd)
            keys.Add(SeasonPassManager.LiveOpsEventId);
        SorvanicHelper.UploadClientDatas([.. keys.Select(static record => new UploadClientDataParam(record, -1))]).Forget();
    }
}
