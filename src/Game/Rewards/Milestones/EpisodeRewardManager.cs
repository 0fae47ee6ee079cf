namespace Orbolo;

/// <summary>The chests along the levels: a few early ones, then one at even distances, and one at every thousandth level.</summary>
public class EpisodeRewardManager : Singleton<EpisodeRewardManager>
{
    internal const int MilestoneInterval = 1000;
    const string BoxName = "icon_chest_levelclear", MilestoneBoxName = "icon_chest_levelclear_10000";

    static readonly (int, int) defaultProgress = (1, 20);

    IEpisodeRewardInitializer initializer = new EpisodeRewardFallbackInitializer();

    public IReadOnlyList<int> SortedFixedLevels => initializer.SortedFixedLevels;
    public int RepeatStartLevel => initializer.RepeatStartLevel;
    public int RepeatInterval => initializer.RepeatInterval;

    public void Initialize(IEpisodeRewardInitializer initializer) => this.initializer = initializer;

    /// <summary>Null for a level without a chest.</summary>
    public IReadOnlyList<RewardInfo>? TryGetRewards(int level)
    {
        if (!IsLevel(level, nameof(TryGetRewards)))
            return null;
        if (initializer.FixedRewards.TryGetValue(level, out var rewards))
            return rewards;
        if (Common.IsMileStoneLevel(level) && initializer.MilestoneRewards.Count > 0)
            return initializer.MilestoneRewards;
        return IsRepeatingRewardLevel(level) && initializer.RepeatingRewards.Count > 0
            ? initializer.RepeatingRewards[GetRepeatingIndex(level)]
            : null;
    }

    /// <summary>Also true of such levels before the repeating begins.</summary>
    public bool IsRepeatingRewardLevel(int level) => (level - RepeatStartLevel) % RepeatInterval == 0;

    public bool IsRewardLevel(int level) =>
        level < RepeatStartLevel ? initializer.FixedRewards.ContainsKey(level) : IsRepeatingRewardLevel(level);

    [FailureValue(0)]
    public int GetRepeatingIndex(int level)
    {
        var index = level <= RepeatStartLevel ? 0 : (level - RepeatStartLevel) / RepeatInterval % initializer.RepeatingRewards.Count;
        if (index < 0)
            ZelqLogger.LogError($"EpisodeRewardManager.GetRepeatingIndex::invalid index: {index} / param level: {level}");
        return Math.Max(index, 0);
    }

    /// <summary>From 1 up to the whole interval, which a level with a chest has.</summary>
    [FailureValue(0)]
    public int GetRepeatingProgress(int level) =>
        (level < RepeatStartLevel ? level : level - RepeatStartLevel) % RepeatInterval is not 0 and var done ? done : RepeatInterval;

    /// <summary>The chest of this level, or of the next one that has one.</summary>
    public IReadOnlyList<RewardInfo>? GetNextRewards(int currentLevel)
    {
        if (!IsLevel(currentLevel, nameof(GetNextRewards)))
            return null;
        return EarlyChestFrom(currentLevel) is { } level
            ? initializer.FixedRewards[level]
            : FindNextRewardInRepeatZone(Math.Max(currentLevel, RepeatStartLevel));
    }

    public IReadOnlyList<RewardInfo>? FindNextRewardInRepeatZone(int fromLevel) =>
        TryGetRewards(fromLevel) ?? (ChestAfter(fromLevel) is < int.MaxValue and var level ? TryGetRewards(level) : null);

    /// <summary>How many of how many levels on the way to the next chest are cleared.</summary>
    [FailureValue(Member = nameof(defaultProgress))]
    public (int progress, int span) GetProgress(int currentLevel)
    {
        if (!IsLevel(currentLevel, nameof(GetProgress)))
            return defaultProgress;
        if (EarlyChestFrom(currentLevel) is not { } next)
            return (GetRepeatingProgress(currentLevel), RepeatInterval);
        var before = SortedFixedLevels.LastOrDefault(level => level < next);
        return (currentLevel - before, next - before);
    }

    [FailureValue(Member = nameof(fromLevel))]
    public int FindTargetLevel(int fromLevel) => IsRewardLevel(fromLevel) ? fromLevel : ChestAfter(fromLevel);

    [FailureValue(BoxName)]
    public string GetEpisodeRewardBoxName(int currentLevel) =>
        currentLevel > 0 && FindTargetLevel(currentLevel) % MilestoneInterval == 0 ? MilestoneBoxName : BoxName;

    static bool IsLevel(int level, string operation)
    {
        if (level < 1)
            ZelqLogger.LogError($"EpisodeRewardManager.{operation}::invalid parameter {level}");
        return level >= 1;
    }

    /// <summary>The first fixed chest at or after a level, before the repeating begins.</summary>
    [NonTryCatchable]
    int? EarlyChestFrom(int level) =>
        SortedFixedLevels.FirstOrDefault(chest => chest >= level && chest < RepeatStartLevel) is > 0 and var found ? found : null;

    /// <summary>The largest number when there is none.</summary>
    [NonTryCatchable]
    int ChestAfter(int level)
    {
        var next = SortedFixedLevels.FirstOrDefault(chest => chest > level, int.MaxValue);
        if (initializer.MilestoneRewards.Count > 0)
            next = Math.Min(next, level / MilestoneInterval * MilestoneInterval + MilestoneInterval);
        if (initializer.RepeatingRewards.Count > 0)
            next = Math.Min(next, level + RepeatInterval - GetRepeatingProgress(level));
        return next;
    }
}
