namespace Orbolo;

/// <summary>The kind of a rival. What it means is up to the event's table.</summary>
public enum DummyType
{
    ACE = 0,
    LEADER = 1,
    RIVAL = 2,
    CUTLINE = 3,
    CHASER = 4,
    STEADY = 5,
    CASUAL = 6,
    FILLER = 7,
}

/// <summary>Which kinds of rival appear on the board first.</summary>
public enum FirstExposurePriority
{
    Required = 0,
    Preferred = 1,
    Optional = 2,
}

/// <summary>The gap that a band measures.</summary>
public enum RubberRef
{
    None = 0,
    AheadOfRank11 = 1,
    BehindRank10 = 2,
}

[NonTryCatchable]
public class DummyTypeConfig
{
    public DummyType type;
    public int count;

    /// <summary>Points for a slot in which it scores, before all factors.</summary>
    public IntRange scoreRange;

    /// <summary>For an event's own score model.</summary>
    public IntRange clearIntervalSecondsRange;

    /// <summary>The chance that it scores in a slot.</summary>
    public float[]? updateProbabilityByTier = [.5f];
    public FirstExposurePriority priority;
    public int playMinutesPerSession = 60;

    /// <summary>Play sessions in a cycle; at least one.</summary>
    public int sessionCount;

    /// <summary>Its very first session begins with the event.</summary>
    public bool fixFirstSession;

    public float GetUpdateProbability(int tier, int tierBase) =>
        updateProbabilityByTier is { Length: > 0 } table ? Math.Clamp(TierConfig.ElementFor(table, tier, tierBase), 0, 1) : 0;
}

/// <summary>How rivals appear for a player who joined within some minutes of the start.</summary>
public class ExposureBucket
{
    /// <summary>Negative for any time.</summary>
    public int joinBeforeMinutes = -1;
    public IntRange firstRevealCount = (4, 14);
    public IntRange stepRevealCount = (5, 8);
}

[NonTryCatchable]
public class ExposureConfig
{
    public ExposureBucket?[]? buckets =
    [
        new() { joinBeforeMinutes = 16, firstRevealCount = (4, 14), stepRevealCount = (5, 8) },
        new() { joinBeforeMinutes = 31, firstRevealCount = (8, 22), stepRevealCount = (4, 7) },
        new() { joinBeforeMinutes = 46, firstRevealCount = (14, 32), stepRevealCount = (3, 6) },
        new() { joinBeforeMinutes = -1, firstRevealCount = (22, 40), stepRevealCount = (2, 4) },
    ];

    public IntRange revealCadenceMinutes = (3, 10);

    /// <summary>The first row that fits, or else the last.</summary>
    public ExposureBucket? GetBucket(int joinAfterMinutes) =>
        buckets?.FirstOrDefault(row => row is not null && (row.joinBeforeMinutes < 0 || row.joinBeforeMinutes > joinAfterMinutes))
        ?? buckets?.LastOrDefault();
}

/// <summary>Bends the rivals' pace around the player's rank.</summary>
public class RubberBandConfig
{
    public RankBand?[]? bands;
}

[NonTryCatchable]
public class RankBand
{
    public int rankMinInclusive, rankMaxInclusive;

    /// <summary>None for all kinds.</summary>
    public DummyType[]? targetTypes;
    public RubberRef reference;
    public GapStep[]? steps;

    public bool Matches(DummyType type) => targetTypes is null or [] || Array.IndexOf(targetTypes, type) >= 0;
}

[NonTryCatchable]
public class GapStep
{
    public const int Unbounded = -1;

    public int gapMaxInclusive;

    /// <summary>The factor of the pace while the player is there, and while he is away.</summary>
    public float online, offline;

    public bool Covers(int gap) => gapMaxInclusive <= Unbounded || gap <= gapMaxInclusive;
}

[NonTryCatchable]
public class TierConfig
{
    public float[] multiplier = [1, 1.1f, 1.2f, 1.3f, 1.4f];

    public float Get(int tier, int tierBase) => ElementFor(multiplier, tier, tierBase);

    /// <summary>Tiers beyond the ends of a table take its first or last element.</summary>
    internal static float ElementFor(float[] table, int tier, int tierBase) => table[Math.Clamp(tier - tierBase, 0, table.Length - 1)];
}

[NonTryCatchable]
public class RewardTableConfig
{
    public RankReward?[]? entries;

    public IReadOnlyList<LocalDummyRewardInfo> GetRewards(int rank) =>
        entries?.FirstOrDefault(entry => entry?.Contains(rank) == true)?.rewards ?? [];
}

[NonTryCatchable]
public class RankReward
{
    public int rankFromInclusive;

    /// <summary>0 for the first rank alone.</summary>
    public int rankToInclusive;
    public LocalDummyRewardInfo[]? rewards;

    public int EffectiveRankTo => rankToInclusive < 1 ? rankFromInclusive : rankToInclusive;

    public bool Contains(int rank) => rankFromInclusive <= rank && rank <= EffectiveRankTo;
}

public record struct LocalDummyRewardInfo(string rewardId, int count)
{
    public string rewardId = rewardId;
    public int count = count;

    /// <summary>One of this is paid in place of a badge pack that the player can't take.</summary>
    [Newtonsoft.Json.JsonProperty(NullValueHandling = Newtonsoft.Json.NullValueHandling.Ignore)]
    public string? fallbackId;
}
