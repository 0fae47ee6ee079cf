using Newtonsoft.Json;

namespace Orbolo.Merge;

/// <summary>The chains: crops, fowl, coins and tickets.</summary>
public enum MergeKind { A = 0, B = 1, C = 2, D = 3 }

/// <summary>What an object is: its chain, and its step in it from 1.</summary>
[JsonObject(MemberSerialization.OptIn)]
public record struct MergeObjectId([property: JsonProperty] MergeKind kind, [property: JsonProperty] int tier)
{
    public readonly MergeObjectId Next => new(kind, tier + 1);

    public readonly bool IsMaxTier => tier >= MergeConfig.GetMaxTier(kind);

    /// <summary>False for what only a damaged record can name.</summary>
    public readonly bool Exists => tier >= 1 && tier <= MergeConfig.GetMaxTier(kind);

    public override readonly int GetHashCode() => tier | (int)kind << 8;

    public override readonly string ToString() => $"{kind}{tier}";
}

/// <summary>A cell of the board. Row 0 is the bottom one.</summary>
public readonly record struct MergePos(int x, int y)
{
    public override int GetHashCode() => x | y << 8;

    public override string ToString() => string.Format("({0},{1})", x, y);
}

/// <summary>A thing on the board.</summary>
public sealed class MergeObject
{
    public MergeObjectId id;

    /// <summary>What a generator still has to give, first output first.</summary>
    public List<MergeObjectId>? generatorRemaining;

    public MergeObject()
    {
    }

    public MergeObject(MergeObjectId id) => this.id = id;

    [JsonIgnore]
    public bool IsGenerator => generatorRemaining != null;
}

/// <summary>A half crate can be merged into; a locked one becomes half when a neighbour merges.</summary>
public enum MergeSlotState { Open = 0, Half = 1, Locked = 2 }

/// <summary>What a cell holds. A covered one always has an object.</summary>
public sealed class MergeSlot
{
    public MergeSlotState state;
    public MergeObject? obj;

    [JsonIgnore]
    public bool IsFree => state == MergeSlotState.Open && obj == null;

    [JsonIgnore]
    public bool HasObject => obj != null;
}
