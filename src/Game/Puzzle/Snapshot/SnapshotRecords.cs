namespace Orbolo.PlaySessionRestore;

/// <summary>A bubble or a cover on its cell.</summary>
public record struct SnapshotBubble
{
    public int x;
    public int y;
    public int color;
    public int bubbleType;
}

/// <summary>A slot of the launcher.</summary>
public record struct SnapshotShooter
{
    public int color;

    /// <summary><see cref="PlaySessionSnapshot.EmptyShooterType"/> for an empty slot.</summary>
    public int bubbleType;
}

public record struct SnapshotBonusMove
{
    public int x;
    public int y;
    public int addMoveValue;
    public bool isOnScreen;
}

public record struct SnapshotPoint
{
    public int x;
    public int y;
}

/// <summary>The part of the file that tells whose it is.</summary>
public record struct PlaySessionSnapshotHeader
{
    public int formatVersion;
    public int headerSize;
    public ulong appBuildHash;
    public ulong levelDatasetHash;
    public ulong userIdHash;
    public long sessionId;
    public int revision;
    public PlaySessionLifecycle lifecycle;
    public int gameMode;
    public int levelNumber;
    public long savedAtUtcTicks;
    public int bodyLength;
    public uint bodyCrc;
}
