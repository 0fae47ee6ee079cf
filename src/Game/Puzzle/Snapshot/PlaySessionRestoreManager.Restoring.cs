/*
 * Decides in two steps whether the kept level can go on. The first step reads the header, checks
 * the count of failed attempts and the owner, and names the level; the caller loads that level and
 * hands it to the second step. That one decodes the whole file, compares it with the level and the
 * league, and fills the pending pair. A refusal in either step goes through one method, which
 * reports and deletes the file if the reason asks for it. An exception is logged and refused as
 * NotReady.
 */
namespace Orbolo.PlaySessionRestore;

// The start of the game: first only the header is read, to learn which level to load, then all of it is held against that level.
partial class PlaySessionRestoreManager
{
    /// <summary>The snapshot that is about to be restored.</summary>
    public static PlaySessionSnapshot? PendingSnapshot { get; set; }
    /// <summary>
    /// Belongs to the pending snapshot: a restore is pending only when both are set, and both are
    /// cleared together.
    /// </summary>
    public static Data.Level? PendingLevel { get; set; }
    public static bool HasPendingRestore => PendingSnapshot is not null && PendingLevel is not null;

    public static void ClearPendingRestore() => (PendingSnapshot, PendingLevel) = (null, null);

    public static bool TryPeekTarget(out int levelNumber, out int gameMode)
    {
        // These zeros are what the caller gets with a refusal; the real values are set only after
        // the last check.
        levelNumber = 0;
        gameMode = 0;
        try
        {
            // The reason comes from whichever call failed, because the header isn't read when the
            // file couldn't be.
            if (!Store.TryRead(out var payload, out var reason)
                || !PlaySessionSnapshotCodec.TryReadHeader(payload, out var header, out reason))
                return Reject(reason);
            // With a limit of 2, two attempts that were noted and not cleared make the third start
            // refuse the snapshot.
            if (GetRestoreAttempts(header.sessionId) >= MaxRestoreAttempts)
            {
                DebugWrapper.LogWarning("[PlaySession] 복구가 반복해서 실패한다 — 부팅 루프를 끊고 스냅샷을 버린다");
                Reject(SnapshotRejectReason.RestoreLoopSuspected);
                // The count goes as well, so that it can't weigh on a later session.
                ClearRestoreAttempts();
                return false;
            }
            reason = CheckOwner(header);
            if (reason != SnapshotRejectReason.None)
                return Reject(reason);
            levelNumber = header.levelNumber;
            gameMode = header.gameMode;
            return true;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError(exception.ToString());
            return Reject(SnapshotRejectReason.NotReady);
        }
    }

    /// <summary>
    /// The first check that fails gives the reason: after a change of both app version and level
    /// data it is AppBuildChanged. Identity comes first, as the hashes mean nothing without a user
    /// id and a version. The last check also refuses a lifecycle byte that the enum doesn't define.
    /// </summary>
    [NonTryCatchable]
    static SnapshotRejectReason CheckOwner(PlaySessionSnapshotHeader header) =>
        !IsIdentityReady ? SnapshotRejectReason.NotReady
        : header.appBuildHash != AppBuildHash ? SnapshotRejectReason.AppBuildChanged
        : header.levelDatasetHash != LevelDatasetHash ? SnapshotRejectReason.LevelDatasetChanged
        : !IsThisPlayer(header.userIdHash) ? SnapshotRejectReason.UserChanged
        : header.lifecycle is not (PlaySessionLifecycle.InProgress
            or PlaySessionLifecycle.FailPending) ? SnapshotRejectReason.NotRestorableState
        : SnapshotRejectReason.None;

    /// <param name="freshLevel">The level that <see cref="TryPeekTarget"/> named, as it is now.</param>
    public static bool TryLoadValidated(Data.Level? freshLevel, out PlaySessionSnapshot? snapshot)
    {
        snapshot = null;
        try
        {
            if (freshLevel is null)
                return Reject(SnapshotRejectReason.LevelLoadFailure);
            // The file is read anew, but its owner isn't checked again, so the first step must
            // have accepted it before.
            if (!Store.TryRead(out var payload, out var reason)
                || !PlaySessionSnapshotCodec.TryDecode(payload, out var decoded, out reason))
                return Reject(reason);
            if (!IsOfLevel(decoded!, freshLevel))
                return Reject(SnapshotRejectReason.LevelContentChanged);
            // Stage and season must both match: a level kept in stage 3 of season 7 is refused in
            // season 8. Levels outside the league skip this.
            if (decoded!.IsLeague
                && (decoded.leagueStageNumber, decoded.leagueSeasonNumber) != (VantrelLeagueHelper.CurStageNumber,
                    VantrelLeagueHelper.CachedSeasonNumber))
                return Reject(SnapshotRejectReason.LeagueStageChanged);
            // Set only after the last check; a refusal leaves the pending pair as it was.
            PendingSnapshot = snapshot = decoded;
            PendingLevel = freshLevel;
            return true;
        }
        catch (Exception exception)
        {
            DebugWrapper.LogError(exception.ToString());
            return Reject(SnapshotRejectReason.NotReady);
        }
    }

    [NonTryCatchable]
    static bool IsOfLevel(PlaySessionSnapshot snapshot, Data.Level level)
    {
        // An empty snapshot is described from the fresh level, so both sides are counted by the
        // same rules, with a missing list as 0. The level number and five counts are compared, not
        // the single bubbles.
        var now = new PlaySessionSnapshot { levelNumber = level.levelNumber };
        now.DescribeLevel(level);
        return snapshot.levelNumber == now.levelNumber && snapshot.levelBubbleCount == now.levelBubbleCount
            && snapshot.levelCoverCount == now.levelCoverCount
            && snapshot.levelMoveCount == now.levelMoveCount && snapshot.levelColorCount == now.levelColorCount
            && snapshot.levelButterflyCount == now.levelButterflyCount;
    }

    /// <summary>Deletes a snapshot that is of no more use, and keeps one that only can't be restored now. Always false.</summary>
    public static bool Reject(SnapshotRejectReason reason)
    {
        // There is no file to report or delete for these.
        if (reason is SnapshotRejectReason.None or SnapshotRejectReason.NoFile)
            return false;
        if (reason.ShouldDiscard())
        {
            // Must come before the deletion, since the event reads the level from the file.
            PlaySessionLogger.SendDiscard(PlaySessionLogger.ToCause(reason));
            Store.Delete();
        }
        ZelqLogger.Log($"[PlaySession] 복구하지 않음 — {reason} (폐기={reason.ShouldDiscard()})");
        return false;
    }

    /// <summary>The player asked for another level.</summary>
    public static void DiscardForDeepLink()
    {
        if (!Store.Exists())
            return;
        PlaySessionLogger.SendDiscard(PlaySessionLogger.CauseDeepLink);
        Store.Delete();
    }
}
