namespace Orbolo;

/// <summary>
/// All that shapes an event's board of simulated rivals: how many of which kinds, how fast they score, when they appear, and
/// what each rank wins. An event keeps it as a table in content/data/Rivals: <c>LocalDummyConfig.Load("BlastMineConfig_S1")</c>.
/// </summary>
[NonTryCatchable]
public class LocalDummyConfig
{
    public const string Folder = "Rivals";

    /// <summary>Rows of the board, with the player's.</summary>
    public int tableSize = 50;
    public int dummyCount = 49;
    public DummyTypeConfig[]? types;

    /// <summary>Shares of the rivals, for the event's profile provider.</summary>
    public float premiumProfileRate = .2f, goldenNameRate, nameDecoRate;

    /// <summary>Without one every rival is there from the player's join on.</summary>
    public ExposureConfig? exposure;
    public RubberBandConfig? rubberBand;
    public int tierCount = 5;

    /// <summary>The tier that the first element of a table by tier stands for.</summary>
    public int tierBase = 1;
    public TierConfig? tier;
    public RewardTableConfig? rewardTable;

    /// <summary>The length of a scoring slot.</summary>
    public int scoreUpdateIntervalMinutes = 15;
    public int freezeBeforeEndMinutes = 30;

    /// <summary>The least time between two runs of the simulation.</summary>
    public int dedupeMinutes = 5;

    /// <summary>The share of its gain that a rival earns outside of its play sessions.</summary>
    public float inactiveScoreRatio = .05f;
    public int sessionCycleHours = 24;

    /// <summary>Null, with a line in the log, when the table is missing or at fault.</summary>
    public static LocalDummyConfig? Load(string name)
    {
        try
        {
            return Parse(DataFile.Load($"{Folder}/{name}") ?? throw new FormatException("there is no such table"));
        }
        catch (FormatException fault)
        {
            EngineLog.Error($"[LocalDummy] {name}: {fault.Message}");
            return null;
        }
    }

    /// <exception cref="FormatException">No board could run on it.</exception>
    public static LocalDummyConfig Parse(string json)
    {
        LocalDummyConfig? config;
        try
        {
            config = Json.Fields.Read<LocalDummyConfig>(json);
        }
        catch (Newtonsoft.Json.JsonException fault)
        {
            throw new FormatException(fault.Message, fault);
        }
        return (config is null ? "the table is empty" : config.FindGap()) is { } gap ? throw new FormatException(gap) : config!;
    }

    string? FindGap()
    {
        if (types?.Any(entry => entry is null) == true)
            return "types has an empty element";
        if (rubberBand?.bands?.Any(band => band?.steps?.Any(step => step is null) == true) == true)
            return "the steps of a band have an empty element";
        return tier is { multiplier: null or [] } ? "tier.multiplier is empty" : null;
    }

    public bool ValidateCounts(out int sum)
    {
        sum = types?.Sum(entry => entry.count) ?? 0;
        return sum == dummyCount;
    }

    public bool Validate(out string? error)
    {
        error = this switch
        {
            { dummyCount: < 1 } => "dummyCount <= 0",
            { types: null or [] } => "types 가 비어 있음",
            _ when !ValidateCounts(out var sum) => $"타입 count 합({sum}) != dummyCount({dummyCount})",
            { scoreUpdateIntervalMinutes: < 1 } => "scoreUpdateIntervalMinutes <= 0",
            { tierCount: < 1 } => "tierCount <= 0",
            _ => null,
        };
        return error is null;
    }

    /// <summary>Adds a line for each table by tier that isn't <see cref="tierCount"/> long.</summary>
    public bool ValidateTierTables(List<string>? mismatches)
    {
        if (mismatches is null)
            return true;
        var before = mismatches.Count;
        if (tier?.multiplier is { } multiplier && multiplier.Length != tierCount)
            mismatches.Add($"tier.multiplier 길이({multiplier.Length}) != tierCount({tierCount})");
        foreach (var entry in (types ?? []).Where(entry => entry is not null))
        {
            var length = entry.updateProbabilityByTier?.Length ?? 0;
            if (length != tierCount)
                mismatches.Add($"{entry.type}.updateProbabilityByTier 길이({length}) != tierCount({tierCount})");
        }
        return mismatches.Count == before;
    }
}
