namespace LocalDummyCommon;

/// <summary>One step of a race's progress track.</summary>
public class LocalDummyProgressStep
{
    /// <summary>The points of this step alone; used when it has none by tier.</summary>
    public int needQuantity;

    public int[]? tierNeedQuantity;
    public RewardInfo[]? rewards;

    /// <summary>Paid in place of the rewards while a mini-game runs; 0 for never.</summary>
    public int minigameCurrencyCount;
}

/// <summary>The steps that pay as a race's score grows, counted from 1. Its records are shared: nobody changes them.</summary>
[NonTryCatchable]
public class LocalDummyProgressTable
{
    const string Folder = "RivalRaces/";

    public LocalDummyProgressStep?[]? stepInfos = new LocalDummyProgressStep?[20];

    /// <summary>The tier that the first element of a list by tier stands for.</summary>
    public int tierBase = 1;

    public int MaxStep => stepInfos?.Length ?? 0;

    /// <summary>A table of content/data/RivalRaces, or null when there is none.</summary>
    public static LocalDummyProgressTable? Load(string name) =>
        DataFile.Load(Folder + name) is { } json ? Json.Default.Read<LocalDummyProgressTable>(json) : null;

    public LocalDummyProgressStep? GetStep(int step) => step >= 1 && step <= MaxStep ? stepInfos![step - 1] : null;

    public int GetNeedQuantity(int step, int tier) => GetStep(step) switch
    {
        null => 0,
        { tierNeedQuantity: { Length: > 0 } byTier } => byTier[Math.Clamp(tier - tierBase, 0, byTier.Length - 1)],
        var info => info.needQuantity,
    };

    public int GetAccumulatedGoal(int step, int tier)
    {
        var goal = 0;
        for (var each = 1; each <= Math.Min(step, MaxStep); each++)
            goal += GetNeedQuantity(each, tier);
        return goal;
    }

    public int GetReachedStep(int score, int tier)
    {
        var goal = 0;
        for (var step = 1; step <= MaxStep; step++)
        {
            goal += GetNeedQuantity(step, tier);
            if (goal > score)
                return step - 1;
        }
        return MaxStep;
    }

    public int GetRemainingToNext(int score, int tier)
    {
        var reached = GetReachedStep(score, tier);
        return reached >= MaxStep ? 0 : Math.Max(0, GetAccumulatedGoal(reached + 1, tier) - score);
    }

    public IReadOnlyList<RewardInfo> GetRewards(int step, string? minigameItemId) => GetStep(step) switch
    {
        null => [],
        { minigameCurrencyCount: > 0 and var count } when !string.IsNullOrEmpty(minigameItemId) => [new(minigameItemId, count)],
        var info => info.rewards ?? [],
    };
}
