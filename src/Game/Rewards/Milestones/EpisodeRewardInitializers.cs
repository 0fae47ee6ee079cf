/*
 * Turns the chest table into the read-only lists that EpisodeRewardManager asks for fixed,
 * repeating and thousandth-level chests. The table comes from the data file or from values built
 * into the code, and both go through the same protected constructor, so they are checked and
 * shaped alike. A bad file throws while the object is being made. The manager starts with the
 * built-in values and holds them until its Initialize is given another initializer.
 */
namespace Orbolo;

/// <summary>Which levels carry a chest, and what is in it.</summary>
public interface IEpisodeRewardInitializer
{
    IReadOnlyDictionary<int, IReadOnlyList<RewardInfo>> FixedRewards { get; }
    /// <summary>
    /// Must ascend: the manager takes the first level that matches as the next chest and the last
    /// one below it as the previous chest.
    /// </summary>
    IReadOnlyList<int> SortedFixedLevels { get; }

    /// <summary>The chests from <see cref="RepeatStartLevel"/> on go through these in turn.</summary>
    IReadOnlyList<IReadOnlyList<RewardInfo>> RepeatingRewards { get; }
    /// <summary>
    /// The first repeating chest is at this level itself. With start 40 and interval 20 they stand
    /// at 40, 60, 80 and so on.
    /// </summary>
    int RepeatStartLevel { get; }
    int RepeatInterval { get; }

    /// <summary>Of every thousandth level; empty when those have nothing of their own.</summary>
    IReadOnlyList<RewardInfo> MilestoneRewards { get; }
    int MilestoneInterval { get; }
}

/// <summary>The table "EpisodeRewardTable".</summary>
public class EpisodeRewardTable
{
    public class RewardInfos
    {
        public List<RewardInfo> rewards = [];
    }

    public class RewardInfosWithLevel : RewardInfos
    {
        public int targetLevel;
    }

    public class RewardInfosWith1000MileStone : RewardInfos;

    public List<RewardInfosWithLevel> fixedRewards = [];
    public List<RewardInfos> repeatingRewards = [];
    public RewardInfosWith1000MileStone milestoneRepeatingRewards = new();
    public int repeatStartLevel;
    public int repeatInterval;
}

/// <summary>Reads the table.</summary>
[NonTryCatchable]
public class EpisodeRewardInitializer : IEpisodeRewardInitializer
{
    /// <exception cref="InvalidDataException">The table is missing or can't be used.</exception>
    public EpisodeRewardInitializer() : this(Json.Default.Read<EpisodeRewardTable>(DataFile.Load(nameof(EpisodeRewardTable)) ?? ""))
    {
    }

    protected EpisodeRewardInitializer(EpisodeRewardTable? table)
    {
        // The pattern also fails for null. The manager divides by the interval, so 0 would throw
        // there.
        if (table is not { repeatInterval: >= 1 })
            throw new InvalidDataException("EpisodeRewardTable is missing, or its repeatInterval is below 1.");
        // ToDictionary alone would throw on a level entered twice; through the grouping the last
        // entry wins.
        FixedRewards = table.fixedRewards
            .GroupBy(static entry => entry.targetLevel)
            .ToDictionary(static same => same.Key, static IReadOnlyList<RewardInfo> (same) => same.Last().rewards);
        SortedFixedLevels = [.. table.fixedRewards.Select(static entry => entry.targetLevel).Order()];
        // The inner lists are the table's own, not copies.
        RepeatingRewards = [.. table.repeatingRewards.Select(static entry => entry.rewards)];
        RepeatStartLevel = table.repeatStartLevel;
        RepeatInterval = table.repeatInterval;
        MilestoneRewards = table.milestoneRepeatingRewards.rewards;
    }

    public IReadOnlyDictionary<int, IReadOnlyList<RewardInfo>> FixedRewards { get; }
    public IReadOnlyList<int> SortedFixedLevels { get; }
    public IReadOnlyList<IReadOnlyList<RewardInfo>> RepeatingRewards { get; }
    public int RepeatStartLevel { get; }
    public int RepeatInterval { get; }
    public IReadOnlyList<RewardInfo> MilestoneRewards { get; }
    /// <summary>
    /// Comes from the manager's constant; the table can't change it.
    /// </summary>
    public int MilestoneInterval => EpisodeRewardManager.MilestoneInterval;
}

/// <summary>Holds when the table can't be read.</summary>
[NonTryCatchable]
public class EpisodeRewardFallbackInitializer() : EpisodeRewardInitializer(BuiltIn())
{
    /// <summary>
    /// No milestone rewards are set, so that list stays empty and thousandth levels fall to the
    /// repeating chests. There are 15 of those: level 1000 gives (1000 - 40) / 20 = 48, and 48 % 15
    /// = 3, the first Coins entry. Level 340 gives 15 and starts the row again at 0.
    /// </summary>
    static EpisodeRewardTable BuiltIn() => new()
    {
        fixedRewards =
        [
            new() { targetLevel = 4, rewards = [RewardInfo.Coin(200)] },
            new() { targetLevel = 8, rewards = [RewardInfo.Fire(), RewardInfo.Beam()] },
            new() { targetLevel = 12, rewards = [RewardInfo.Rainbow()] },
            new() { targetLevel = 20, rewards = [RewardInfo.Lightning()] },
        ],
        repeatingRewards =
        [
            Pair("fire", "tripleswap"), Pair("rainbow", "magicbomb"), Pair("lightning", "waterballoon"), Coins(),
            Pair("beam", "tripleswap"),
            Pair("fire", "magicbomb"), Pair("rainbow", "waterballoon"), Pair("lightning", "tripleswap"), Coins(), Pair("beam", "magicbomb"),
            Pair("fire", "waterballoon"), Pair("rainbow", "tripleswap"), Pair("lightning", "magicbomb"), Coins(),
            Pair("beam", "waterballoon"),
        ],
        repeatStartLevel = 40,
        repeatInterval = 20,
    };

    static EpisodeRewardTable.RewardInfos Pair(string playBooster, string readyBooster) =>
        new() { rewards = [new(playBooster, 1), new(readyBooster, 1)] };

    static EpisodeRewardTable.RewardInfos Coins() => new() { rewards = [RewardInfo.Coin(100)] };
}
