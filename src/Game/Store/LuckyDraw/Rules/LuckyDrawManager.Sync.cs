/*
 * Turns the board into fields of the cloud save and puts the server's copy back in its place. A
 * restore goes through ClearForSync, which sets the device's board aside, and then SaveFromSync,
 * which takes the server's board or returns to the one set aside. Moving the board to the running
 * season and deciding its table wait for sync events, through handlers that remove themselves when
 * they run. Uploads that can't go out yet wait in the same way.
 */
namespace Orbolo;

// The board in the cloud save.
public sealed partial class LuckyDrawManager
{
    public const string SyncSeason = "season", SyncOwned = "owned", SyncBonus = "bonus", SyncBonusPack = "bonus_pack";
    public const string SyncTvOnShown = "tv_on_shown", SyncDraws = "draws", SyncTable = "table";

    /// <summary>The device's board, to come back when the server's can't be used.</summary>
    LuckyDrawUserData? beforeSync;

    /// <summary>The server's copy is being put in place. No table is decided meanwhile: the player's tier may be on its way.</summary>
    bool syncRestoring;

    /// <summary>
    /// An undecided table is written as empty text, which SaveFromSync turns back into null.
    /// </summary>
    [FailureValue(Neutral.Empty)]
    public Dictionary<string, object> LoadForSync() => new()
    {
        [SyncSeason] = Data.SeasonKey,
        [SyncOwned] = Data.OwnedMask,
        [SyncBonus] = Data.BonusMask,
        [SyncBonusPack] = Data.BonusPackMask,
        [SyncTvOnShown] = Data.TvOnShown,
        [SyncDraws] = Json.Default.Write(Data.Draws),
        [SyncTable] = Data.Table ?? "",
    };

    public void ClearForSync()
    {
        // Must come before Replace, which overwrites Data and saves the empty board to the device.
        beforeSync = Data;
        Replace(LuckyDrawUserData.Empty(RunningSeason?.Key));
        // Set before RaiseChanged, as a listener that prepares the season would otherwise decide a
        // table for the empty board.
        syncRestoring = true;
        // Removing first keeps a repeated clear from subscribing the handler twice.
        SorvanicHelper.OnCompleteDataSync -= DecideTableAfterDataSync;
        SorvanicHelper.OnCompleteDataSync += DecideTableAfterDataSync;
        RaiseChanged();
    }

    public void SaveFromSync(
        string? seasonKey, int ownedMask, int bonusMask, int bonusPackMask, bool tvOnShown, string? drawsJson, string? table)
    {
        Json.Default.TryRead<List<LuckyDrawDrawRecord>>(string.IsNullOrEmpty(drawsJson) ? "[]" : drawsJson, out var draws);
        var board = new LuckyDrawUserData
        {
            SeasonKey = seasonKey!,
            OwnedMask = ownedMask,
            BonusMask = bonusMask,
            BonusPackMask = bonusPackMask,
            TvOnShown = tvOnShown,
            Draws = draws!,
            Table = table is "" ? null : table,
        };
        // An invalid server board is dropped whole, not mixed with device data. Without an earlier
        // ClearForSync, the current board stays.
        if (!board.IsValid())
        {
            DebugWrapper.LogError("LuckyDrawManager.SaveFromSync::invalid server data, kept device data/season:" + seasonKey);
            board = beforeSync ?? Data;
        }
        beforeSync = null;
        Replace(board);
        // The restored board may belong to an earlier season. Reconcile would then pay its
        // leftover bonuses and begin a new board, so that waits until the sync has succeeded.
        SorvanicHelper.OnSuccessDataSync -= ReconcileAfterDataSync;
        SorvanicHelper.OnSuccessDataSync += ReconcileAfterDataSync;
        RaiseChanged();
    }

    void ReconcileAfterDataSync()
    {
        SorvanicHelper.OnSuccessDataSync -= ReconcileAfterDataSync;
        if (RunningSeason is { } season)
            Reconcile(season);
    }

    /// <summary>
    /// Neither result is looked at. The flag must drop before the decision, or
    /// DecideTableIfUndecided returns at once.
    /// </summary>
    void DecideTableAfterDataSync(SyncResult syncResult, ResolveDataConflictResult conflictResult)
    {
        SorvanicHelper.OnCompleteDataSync -= DecideTableAfterDataSync;
        syncRestoring = false;
        if (RunningSeason is { } season)
            DecideTableIfUndecided(season);
    }

    static void UploadOrDeferSync()
    {
        // Drops an upload that is still waiting, so repeated calls leave at most one handler and a
        // direct upload takes its place.
        SorvanicHelper.OnSuccessDataSync -= UploadAfterDataSync;
        if (SorvanicHelper.IsSyncInitialized && SorvanicHelper.IsReadyToSync)
            SorvanicWrapper.UploadClientData(SorvanicWrapper.LuckyDrawKey);
        else
            SorvanicHelper.OnSuccessDataSync += UploadAfterDataSync;
    }

    static void UploadAfterDataSync()
    {
        SorvanicHelper.OnSuccessDataSync -= UploadAfterDataSync;
        SorvanicWrapper.UploadClientData(SorvanicWrapper.LuckyDrawKey);
        SorvanicWrapper.UploadClientData("wallet");
    }
}
