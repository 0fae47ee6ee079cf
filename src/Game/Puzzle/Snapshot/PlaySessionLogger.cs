/*
 * Sends the analytics event for a kept level that was restored, discarded or couldn't be saved.
 * The three public senders fill the same fields and pass them to one private method, which adds
 * the stage name. A discard takes its level from the header of the stored file, so it has to be
 * sent while that file still exists. The two mappers at the end turn a reject reason or an
 * exception into one of the cause texts.
 */
namespace Orbolo.PlaySessionRestore;

/// <summary>Tells the statistics what became of kept levels.</summary>
public static class PlaySessionLogger
{
    const string LogName = "Event";
    const string EventKey = "playsession";
    const string StatusRestore = "Restore";
    const string StatusDiscard = "Discard";
    const string StatusSaveFail = "SaveFail";

    /// <summary>
    /// These texts go into the event as they stand, so a changed text reaches the statistics as a
    /// new cause.
    /// </summary>
    public const string CauseAppUpdated = "AppUpdated";
    public const string CauseLevelsetChanged = "LevelsetChanged";
    public const string CauseUserChanged = "UserChanged";
    public const string CauseLevelChanged = "LevelChanged";
    public const string CauseLeagueChanged = "LeagueChanged";
    public const string CauseNotRestorable = "NotRestorable";
    public const string CauseCorrupted = "Corrupted";
    public const string CauseAccountDeleted = "AccountDeleted";
    public const string CauseDataSyncServer = "DataSyncServer";
    public const string CauseDeepLink = "DeepLink";
    public const string CauseRestoreLoop = "RestoreLoop";
    public const string CauseDiskFull = "DiskFull";
    public const string CauseReadOnly = "ReadOnly";
    public const string CauseAccessDenied = "AccessDenied";

    const string Unknown = "-";

    /// <summary>
    /// The order here is the order in the sent inventory text.
    /// </summary>
    static readonly string[] InventoryItems = ["fire", "beam", "rainbow", "lightning", "magicbomb", "waterballoon", "tripleswap"];

    /// <summary>
    /// With 30 bubbles, 5 mission items, 8 moves and a gauge of 2 the detail reads
    /// "bubble30/mission5/move8/superbeam2".
    /// </summary>
    public static void SendRestore(int levelNumber, int gameMode, int remainBubble, int remainMission, int remainMove,
        int superBoosterGauge) => Send(
        TargetOf(levelNumber, gameMode), StatusRestore,
        $"bubble{remainBubble}/mission{remainMission}/move{remainMove}/superbeam{superBoosterGauge}", GetInventory());

    /// <summary>Before the file is deleted, which tells the level.</summary>
    public static void SendDiscard(string cause) => Send(GetStoredTarget(), StatusDiscard, cause, "0");

    /// <summary>
    /// No level is named here: the cause takes the target's place, and the other two fields are
    /// "0".
    /// </summary>
    public static void SendSaveFail(string cause) => Send(cause, StatusSaveFail, "0", "0");

    static void Send(string target, string status, string detail, string extra) =>
        LogHelper.AnalyticsLog(LogName, EventKey, target, status, detail, extra, TillowStage.StageName ?? "");

    static string TargetOf(int levelNumber, int gameMode) => $"lv{levelNumber}/{(GameMode)gameMode}";

    /// <summary>
    /// Only the header is read, so a file with a damaged body can still name its level. Without a
    /// readable header the target is "-".
    /// </summary>
    [FailureValue(Unknown)]
    static string GetStoredTarget() =>
        PlaySessionSnapshotStore.Default.TryRead(out var payload, out _)
        && PlaySessionSnapshotCodec.TryReadHeader(payload, out var header, out _)
            ? TargetOf(header.levelNumber, header.gameMode)
            : Unknown;

    /// <summary>
    /// Gives each name with its count, such as "fire3/beam0/rainbow1", and goes on through the
    /// list.
    /// </summary>
    [FailureValue(Unknown)]
    static string GetInventory() => string.Join('/', InventoryItems.Select(static item => item + Wallet.GetItemCount(item)));

    /// <summary>
    /// Reasons without a cause of their own, such as a wrong checksum or an unsupported format, are
    /// all counted as Corrupted.
    /// </summary>
    [FailureValue(CauseCorrupted)]
    public static string ToCause(SnapshotRejectReason reason) => reason switch
    {
        SnapshotRejectReason.AppBuildChanged => CauseAppUpdated,
        SnapshotRejectReason.LevelDatasetChanged => CauseLevelsetChanged,
        SnapshotRejectReason.UserChanged => CauseUserChanged,
        SnapshotRejectReason.LevelContentChanged => CauseLevelChanged,
        SnapshotRejectReason.LeagueStageChanged => CauseLeagueChanged,
        SnapshotRejectReason.NotRestorableState => CauseNotRestorable,
        SnapshotRejectReason.RestoreLoopSuspected => CauseRestoreLoop,
        _ => CauseCorrupted,
    };

    /// <summary>What the device lacks; null when the failure isn't its fault.</summary>
    public static string? ToEnvironmentCause(Exception exception)
    {
        // The type is tested before the message, so a denied access counts as AccessDenied
        // whatever its text says.
        if (exception is UnauthorizedAccessException)
            return CauseAccessDenied;
        if (Says("read-only file system"))
            return CauseReadOnly;
        // A full disk is recognised by its message, as in "No space left on device"; capitals
        // don't matter.
        return Says("disk full") || Says("no space left") || Says("not enough space") ? CauseDiskFull : null;

        bool Says(string text) => exception.Message.Contains(text, StringComparison.OrdinalIgnoreCase);
    }
}
