namespace Orbolo.Merge;

/// <summary>An object that an action put on the board.</summary>
public readonly record struct MergeCreated(MergeObjectId Id, MergePos Pos, bool ByMerge)
{
    /// <summary>Where its flight starts.</summary>
    public MergePos From { get; init; } = Pos;
}

public enum MergeMoveOutcome { Returned = 0, Moved = 1, Swapped = 2, Merged = 3 }

/// <summary>What one drag did.</summary>
public sealed class MergeMoveResult
{
    public MergeMoveOutcome Outcome;
    public MergePos From, To;
    public MergeObjectId Merged;
    public bool MergedOnHalf;

    /// <summary>Cells that went from locked to half.</summary>
    public readonly List<MergePos> Unlocked = [];

    /// <summary>By-products that found a cell, and objects that had been waiting for one.</summary>
    public readonly List<MergeCreated> Spawned = [], Placed = [];

    /// <summary>By-products that went to the seed sack; only under the first rules.</summary>
    public int QueuedCount;
}

public enum MergeGenerateOutcome { BoardFull = 0, FromQueue = 1, FromSeed = 2, NoSeed = 3 }

public readonly record struct MergeGenerateResult(MergeGenerateOutcome Outcome, MergeCreated Created = default);

public enum MergeTapOutcome { None = 0, BoardFull = 1, Generated = 2, Consumed = 3 }

public readonly record struct MergeTapResult(
    MergeTapOutcome Outcome, MergeCreated Created = default, bool GeneratorExhausted = false, RewardInfo? Reward = null,
    List<MergeCreated>? Placed = null);

public enum MergeHintType { None = 0, Merge = 1, Generator = 2, GeneratorObject = 3 }

public readonly record struct MergeHint(MergeHintType Type, List<MergePos> Positions);

/// <summary>What an action showed the player for the first time in this round.</summary>
public sealed class MergeDiscovery
{
    public readonly List<MergeObjectId> NewObjects = [];
    public readonly List<MergePos> NewPositions = [];
    public readonly List<int> NewPassTiers = [];
    public bool FirstMergeOfSeason;
}
