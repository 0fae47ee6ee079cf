/*
 * Turns a snapshot into the bytes of its file and back. One body routine serves both ways: it gets
 * a writer or a reader, and the format version that it has to follow. Decoding goes from the
 * header to the body's length and sum, then to its fields, and at last to rules on their values. A
 * failure on the way leaves the snapshot null and gives a reason instead of an exception. The
 * checks for bubble types, colours and shooters can also be called on their own.
 */
namespace Orbolo.PlaySessionRestore;

/// <summary>
/// The file of a level in progress: a header of 72 bytes, which tells whose it is, and the body. Nothing that is read is
/// trusted; whatever is wrong with a file ends in a reason.
/// </summary>
public static partial class PlaySessionSnapshotCodec
{
    public const int HeaderSize = 72;
    /// <summary>
    /// Files are written in this version; those from OldestFormatVersion on are still read, by the
    /// rules of the version in their header. A change to the body's layout needs a higher number
    /// here, or older files would be read by the wrong rules.
    /// </summary>
    public const int CurrentFormatVersion = 16;
    public const int OldestFormatVersion = 14;
    public const int MaxX = Coordinate.width;
    public const int MaxY = Coordinate.MaxHeight;
    public const int MaxCellCount = MaxX * MaxY;
    public const int MaxGameMode = 1;

    /// <summary>The file's bytes, or null after a failure.</summary>
    public static byte[]? Encode(PlaySessionSnapshot? snapshot)
    {
        if (snapshot is null)
            return null;
        // The body is made first because its length decides the size of the file. The header
        // follows once the body is in place, since it holds the body's sum.
        var body = new SnapshotWriter();
        SnapshotBody.Transfer(body, snapshot, CurrentFormatVersion);
        var file = new byte[HeaderSize + body.Written.Length];
        body.Written.CopyTo(file.AsSpan(HeaderSize));
        WriteHeader(file, snapshot);
        return file;
    }

    public static bool TryDecode(byte[]? data, out PlaySessionSnapshot? snapshot, out SnapshotRejectReason reason)
    {
        snapshot = null;
        if (!TryReadHeader(data, out var header, out reason))
            return false;
        try
        {
            // Compared before the sum is taken, because a negative or too large length would throw
            // there. A file of 100 bytes must state a body of 28.
            if (header.bodyLength != data!.Length - HeaderSize)
                return Reject(SnapshotRejectReason.BodyLengthMismatch, out reason);
            if (Crc32(data, HeaderSize, header.bodyLength) != header.bodyCrc)
                return Reject(SnapshotRejectReason.BodyCrcMismatch, out reason);
            snapshot = DecodeBody(data, header);
            return true;
        }
        catch (SnapshotRejectedException rejected)
        {
            // Keeps the exact reason that was thrown while the body was read.
            return Reject(rejected.Reason, out reason);
        }
        catch (Exception exception)
        {
            // Whatever else goes wrong in the body, such as reading past its end, is logged and
            // counts as malformed.
            DebugWrapper.LogError(exception.ToString());
            return Reject(SnapshotRejectReason.BodyMalformed, out reason);
        }
    }

    /// <summary>
    /// Sets the reason and returns false, so that a failed check can leave its method in one
    /// statement.
    /// </summary>
    [NonTryCatchable]
    static bool Reject(SnapshotRejectReason why, out SnapshotRejectReason reason)
    {
        reason = why;
        return false;
    }

    [NonTryCatchable]
    static PlaySessionSnapshot DecodeBody(byte[] data, PlaySessionSnapshotHeader header)
    {
        // These fields come from the header. The lifecycle must be set before the moves are
        // checked, as it decides whether 0 moves are allowed.
        var decoded = new PlaySessionSnapshot
        {
            appBuildHash = header.appBuildHash,
            levelDatasetHash = header.levelDatasetHash,
            userIdHash = header.userIdHash,
            sessionId = header.sessionId,
            revision = header.revision,
            lifecycle = header.lifecycle,
            gameMode = header.gameMode,
            levelNumber = header.levelNumber,
            savedAtUtcTicks = header.savedAtUtcTicks,
        };
        var reader = new SnapshotReader(data, HeaderSize);
        SnapshotBody.Transfer(reader, decoded, header.formatVersion);
        // The counts are joined with a bitwise or, which is negative as soon as one of them is: 5
        // | -1 is -1. With 0 moves left, InProgress is refused and FailPending passes.
        if (!HasValidMoves(decoded))
            throw new SnapshotRejectedException(SnapshotRejectReason.InvalidMoveState);
        // The sum may be right and bytes still be left over; then the body wasn't laid out as its
        // version says.
        if (reader.Position != data.Length)
            throw new SnapshotRejectedException(SnapshotRejectReason.BodyLengthMismatch);
        return decoded;
    }

    /// <summary>A level without moves is over or waits for a continue.</summary>
    [NonTryCatchable]
    static bool HasValidMoves(PlaySessionSnapshot of) =>
        (of.remainCount | of.usedMoveCount | of.coinContinueCount | of.rewardContinueCount) >= 0
        && (of.remainCount > 0 || of.lifecycle is PlaySessionLifecycle.FailPending or PlaySessionLifecycle.Completed);

    public static bool IsReadableFormat(int formatVersion) => formatVersion is >= OldestFormatVersion and <= CurrentFormatVersion;

    public static bool IsValidShooter(SnapshotShooter shooter, out SnapshotRejectReason reason)
    {
        // An empty shooter passes with any colour. Otherwise the type is checked first, as the
        // colour rule depends on it; a negative colour is refused for any type.
        reason = shooter.bubbleType == PlaySessionSnapshot.EmptyShooterType ? SnapshotRejectReason.None
            : !IsDefinedBubbleType(shooter.bubbleType) ? SnapshotRejectReason.InvalidBubbleType
            : !IsSafeColor(shooter.bubbleType, shooter.color) ? SnapshotRejectReason.InvalidColor
            : SnapshotRejectReason.None;
        return reason == SnapshotRejectReason.None;
    }

    /// <summary>
    /// Built once from the enum, so a new bubble type is accepted here without further change.
    /// </summary>
    static readonly HashSet<int> DefinedBubbleTypes = [.. Enum.GetValues<BubbleType>().Select(static type => (int)type)];

    public static bool IsDefinedBubbleType(int type) => DefinedBubbleTypes.Contains(type);

    /// <summary>
    /// Plain bubbles have one or two colours, or one that is still to be drawn. What other kinds keep there may be any count.
    /// </summary>
    public static bool IsSafeColor(int type, int color) => color >= 0 && ((BubbleType)type is not (BubbleType.Normal or BubbleType.Duo)
        || color is < (int)BubbleColor.Count or BubbleHandler.RandomColor
        || color is >= 10 and < 10 * (int)BubbleColor.Count && DuoColor.First(color) < (int)BubbleColor.Count);
}
