namespace Orbolo.PlaySessionRestore;

/// <summary>Why a snapshot isn't restored.</summary>
public enum SnapshotRejectReason
{
    None = 0,
    NoFile = 1,

    // What is wrong with the file.
    TooSmall = 10,
    BadMagic = 11,
    UnsupportedFormat = 12,
    HeaderCrcMismatch = 13,
    InvalidGameMode = 14,
    BodyLengthMismatch = 15,
    BodyCrcMismatch = 16,
    BodyMalformed = 17,
    InvalidCoordinate = 18,
    InvalidMoveState = 19,
    InvalidBubbleType = 20,
    InvalidColor = 21,

    // It no longer fits the game or the player.
    AppBuildChanged = 22,
    LevelDatasetChanged = 23,
    UserChanged = 24,
    LevelContentChanged = 25,
    LeagueStageChanged = 26,
    NotRestorableState = 27,
    RestoreLoopSuspected = 28,

    // It may be restored at another start.
    IoFailure = 100,
    LevelLoadFailure = 101,
    NotReady = 102,
}

public static class SnapshotRejectReasonExtensions
{
    /// <summary>The file is of no more use.</summary>
    public static bool ShouldDiscard(this SnapshotRejectReason reason) => (int)reason is >= 10 and < 100;
}
