namespace Orbolo;

/// <summary>One copy of the player's progress in a few numbers.</summary>
public sealed record SyncInProgressParameter(
    SyncInProgressParameter.Where where,
    string? lastSyncDateTime,
    int lastClearedLevelIndex,
    int coinCount,
    int fireCount,
    int lightningCount,
    int rainbowCount,
    int beamCount)
{
    public enum Where
    {
        SERVER = 0,

        /// <summary>This device.</summary>
        CURRENT = 1,
    }

    /// <summary>In the order in which they are shown.</summary>
    internal int[] Counts => [coinCount, fireCount, lightningCount, rainbowCount, beamCount];

    /// <summary>The key of its label, its name in the analytics, and what the conflict popup closes with.</summary>
    public string GetWhereString() => where == Where.SERVER ? "Server" : "Current";

    public bool IsRecommend(SyncInProgressParameter other) => lastClearedLevelIndex > other.lastClearedLevelIndex;

    public override string ToString() => $"[{where}, {lastSyncDateTime} {lastClearedLevelIndex}, {string.Join(", ", Counts)}]";
}
