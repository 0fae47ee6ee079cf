/*
 * Compares the wallet and level records of two copies and returns which one stays, asking through
 * a popup only when both hold usable records and the server's has at least one cleared level.
 * Separately, FollowSave subscribes at startup to ReplacedSave, so device progress kept outside
 * the records is dropped when any copy is replaced. Both paths set the static SelectServer, which
 * keeps its value until the next choice or replacement.
 */
using Where = Orbolo.SyncInProgressParameter.Where;

namespace Orbolo;

/// <summary>
/// Decides between the device's copy and the server's: by itself if the server
/// has no progress, otherwise by asking the player.
/// </summary>
public class DataConflictResolver : IDataConflictResolver
{
    /// <summary>The server's copy has taken the place of the device's, or the player has just chosen it.</summary>
    public static bool SelectServer { get; set; }

    public static bool HasUserResolvedConflict { get; private set; }

    /// <summary>What is being paid for must not arrive in a copy that is about to be replaced.</summary>
    public bool IsReadyToResolve => !string.IsNullOrEmpty(Scene.CurrentSceneName) && !OfferService.IsPurchasing;

    public async Task<ResolveDataConflictResult> Execute(
        string? clientLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> clientData,
        string? serverLastUpdatedAt, IReadOnlyDictionary<string, DataObjectBase> serverData)
    {
        // The server's copy is checked before the device's, so an empty server selects the client
        // even if the device lacks its own records.
        if (!serverData.ContainsKey(DataSyncWalletListener.RecordKey))
            return Logged("Called Execute No server wallet data found, selecting client.", ResolveDataConflictResult.SelectClient);
        if (!serverData.ContainsKey(LevelDataConverter.RecordKey))
            return Logged("Called Execute No server level data found, selecting client.", ResolveDataConflictResult.SelectClient);
        var server = Summarize(Where.SERVER, serverLastUpdatedAt, serverData);
        // A highest level of 0, or a missing field, selects the client without a popup; from 1 on
        // the player is asked.
        if (server.lastClearedLevelIndex < 1)
            return ResolveDataConflictResult.SelectClient;
        if (!clientData.ContainsKey(DataSyncWalletListener.RecordKey))
            return Logged("Called Execute Client wallet data missing, error state.", ResolveDataConflictResult.Error);
        if (!clientData.ContainsKey(LevelDataConverter.RecordKey))
            return Logged("Called Execute Client level data missing, error state.", ResolveDataConflictResult.Error);
        var device = Summarize(Where.CURRENT, clientLastUpdatedAt, clientData);

        var answer = await Scene.ShowAsync("SyncInProgressPopup", (server, device)) as string;
        // Stays true once any text has come back, even text that matches neither copy.
        HasUserResolvedConflict |= answer is not null;
        // The popup answers with the where string of the chosen copy; anything else leaves both
        // copies and SelectServer as they were.
        if (answer != server.GetWhereString() && answer != device.GetWhereString())
            return Logged("Callet Execute No selection made, returning None.", ResolveDataConflictResult.None);
        SelectServer = answer == server.GetWhereString();
        return SelectServer ? ResolveDataConflictResult.SelectServer : ResolveDataConflictResult.SelectClient;
    }

    [NonTryCatchable]
    static SyncInProgressParameter Summarize(Where where, string? updatedAt, IReadOnlyDictionary<string, DataObjectBase> copy)
    {
        // Callers must have checked that both records exist, since the indexer throws on a missing
        // key. Missing fields count as 0.
        var level = ((BubbleDataObject)copy[LevelDataConverter.RecordKey]).IntValue(LevelDataConverter.HighestField) ?? 0;
        var wallet = (BubbleDataObject)copy[DataSyncWalletListener.RecordKey];
        return new(where, updatedAt, level, Count("coin"), Count("fire"), Count("lightning"), Count("rainbow"), Count("beam"));

        int Count(string itemId) => wallet.IntValue(DataSyncWalletListener.FieldOf(itemId)) ?? 0;
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave()
    {
        // Forgetting is raised before TakingUp, so the old race cache and play session are gone by
        // the time SelectServer turns true.
        ReplacedSave.Forgetting += ForgetDeviceProgress;
        ReplacedSave.TakingUp += static () => SelectServer = true;
    }

    static void ForgetDeviceProgress()
    {
        VantrelRaceHelper.DeleteCacheToLogger();
        VantrelRaceHelper.RemoveCache();
        PlaySessionLogger.SendDiscard("DataSyncServer");
        PlaySessionSnapshotStore.Default.Delete();
    }

    static ResolveDataConflictResult Logged(string message, ResolveDataConflictResult result)
    {
        ZelqLogger.Log(message);
        return result;
    }
}
