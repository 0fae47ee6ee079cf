namespace Orbolo.PlaySessionRestore;

/// <summary>Keeps the level that is played, and finds out at the start of the game whether it can go on.</summary>
public static partial class PlaySessionRestoreManager
{
    static long sessionId;

    /// <summary>The last one that was given out.</summary>
    static int revision;

    /// <summary>What is noted now isn't in the next save yet: it shows the level as it was before.</summary>
    public static bool IsNextSaveOlder { get; set; }

    static byte[]? lastPayload;
    static int lastPayloadRevision;

    public static PlaySessionSnapshotStore Store => PlaySessionSnapshotStore.Default;
    public static string? CurrentUserId => TrovaneHelper.UserId ?? Profile.UUID;
    public static bool HasActiveSession => sessionId != 0;

    public static ulong AppBuildHash => PlaySessionSnapshotCodec.StableHash64(Profile.CurrentVersion);
    public static ulong LevelDatasetHash => PlaySessionSnapshotCodec.StableHash64($"{PlayerInfo.Prefix}|{DataSetManager.GetPostfix()}");
    public static ulong UserIdHash => PlaySessionSnapshotCodec.StableHash64(CurrentUserId);

    /// <summary>
    /// Until the first login the installation stands for the player. What was played then stays his, and so does what he played with an
    /// account that he had to leave.
    /// </summary>
    static bool IsThisPlayer(ulong userIdHash) =>
        new[] { CurrentUserId, Profile.UUID, TrovaneHelper.LeftUserId }
            .Any(id => id is not null && userIdHash == PlaySessionSnapshotCodec.StableHash64(id));

    /// <summary>False before the account exists.</summary>
    public static bool IsIdentityReady => !string.IsNullOrEmpty(CurrentUserId) && !string.IsNullOrEmpty(Profile.CurrentVersion);

    /// <param name="restored">The session that is taken up. The new one gets the next number, by which its attempts still count.</param>
    public static void BeginSession(long? restored = null)
    {
        SuspendSession();
        sessionId = restored is { } earlier ? earlier + 1 : BitConverter.ToInt64(Guid.NewGuid().ToByteArray());
    }

    /// <summary>Saves no more; the file stays.</summary>
    public static void SuspendSession() =>
        (sessionId, revision, IsNextSaveOlder, lastPayload, lastPayloadRevision) = (0, 0, false, null, 0);

    public static void EndSession()
    {
        SuspendSession();
        LevelNotes.Forget();
        Store.Delete();
    }

    /// <summary>Encodes the level now; the file is written meanwhile.</summary>
    public static bool Save(PlaySessionSnapshot? snapshot, PlaySessionLifecycle lifecycle)
    {
        if (snapshot is null || !HasActiveSession)
            return false;
        if (snapshot.remainCount < 1 && lifecycle is not (PlaySessionLifecycle.FailPending or PlaySessionLifecycle.Completed))
        {
            ZelqLogger.Log($"[PlaySession] 저장 건너뜀 — remainCount={snapshot.remainCount}, lifecycle={lifecycle}");
            return false;
        }
        if (!IsIdentityReady)
        {
            ZelqLogger.Log("[PlaySession] 저장 건너뜀 — 신원 미확정(계정 생성 전)");
            return false;
        }

        snapshot.lifecycle = lifecycle;
        snapshot.sessionId = sessionId;
        snapshot.revision = ++revision;
        snapshot.savedAtUtcTicks = DateTimeWrapper.NowUtc.Ticks;
        snapshot.appBuildHash = AppBuildHash;
        snapshot.levelDatasetHash = LevelDatasetHash;
        snapshot.userIdHash = UserIdHash;
        if (PlaySessionSnapshotCodec.Encode(snapshot) is not { } payload)
            return false;
        lastPayload = payload;
        lastPayloadRevision = revision;
        return Store.WriteLater(payload, revision);
    }

    /// <summary>Makes sure that the last save is on the disk, before the game may be ended from outside.</summary>
    public static bool FlushLastSaved() => lastPayload is not null && Store.Write(lastPayload, lastPayloadRevision);

    public static bool HasSnapshotFile() => Store.Exists();
}
