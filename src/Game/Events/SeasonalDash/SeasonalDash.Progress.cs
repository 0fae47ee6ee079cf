/*
 * Turns the player's level or cleared count into stages, steps and claimable rewards. Both kinds
 * of season share one measure: levels become a distance from StartLevel, counts are used as they
 * are, and the result is compared with the goals in StageInfos. CountReachedStages feeds
 * ClaimableStages, which leaves out received stages and so decides which gift waits. Counts and
 * received marks are saved in Preferences, while the map from levels to steps is kept in memory
 * and must be rebuilt when the start or the goals change.
 */
namespace Orbolo;

// Goals, how far the player is, and what he has received. Stage numbers count from 1, indexes from 0.
public static partial class SeasonalDash
{
    public const int StepsPerStage = 3, StepCount = 9;

    public static readonly IReadOnlyList<IReadOnlyList<RewardInfo>> DefaultRewardTable =
    [
        [RewardInfo.Fire(), RewardInfo.InfMagicBomb(10)],
        [RewardInfo.Beam(), RewardInfo.Lightning(), RewardInfo.InfWaterBalloon(20)],
        [RewardInfo.Coin(100), RewardInfo.Fire(), RewardInfo.Lightning(), RewardInfo.InfTripleSwap(30)],
    ];

    /// <summary>
    /// The first part holds the size of each step, not its running goal. The second equals the
    /// steps of all earlier entries: 5 + 5 + 5 = 15, then 15 + 5 + 10 + 15 = 45. Changing a step
    /// means changing the numbers after it.
    /// </summary>
    static readonly SeasonalDashStageInfo[]
        legacyInfos = [new([5, 5, 5], 0), new([5, 10, 15], 15), new([10, 15, 25], 45)],
        CountBasedInfos = [new([2, 3, 5], 0), new([5, 10, 15], 10), new([10, 15, 30], 40)];

    static readonly Dictionary<int, string> seasonalDashEventLvDic = [];
    static bool isCachingLevelDic;

    public static IReadOnlyList<SeasonalDashStageInfo> StageInfos => StageInfosFor(IsCountBased);

    /// <summary>
    /// Every access resolves all the stages again and builds a new array, so code that needs
    /// several entries should keep the result, as SumRewards does.
    /// </summary>
    public static IReadOnlyList<RewardInfo>[] RewardTable =>
        [.. DefaultRewardTable.Select(static (rewards, i) => LiveOpsRewardConfig.Resolve(LiveOpsEventId, $"stage_{i + 1}", rewards))];

    public static int ClearedLevelCount
    {
        get => Preferences.GetInt(SEASONALDASH_CLEARED_COUNT);
        set => Store(SEASONALDASH_CLEARED_COUNT, value);
    }

    /// <summary>The count that the progress popup showed last.</summary>
    public static int PrevClearedLevelCount
    {
        get => Preferences.GetInt(SEASONALDASH_PREV_CLEARED_COUNT);
        set => Store(SEASONALDASH_PREV_CLEARED_COUNT, value);
    }

    /// <summary>The level that the progress popup showed last.</summary>
    public static int PrevViewPoint
    {
        get => Preferences.GetInt(SEASONALDASH_PROGRESS, StartLevel);
        set => Store(SEASONALDASH_PROGRESS, value);
    }

    /// <summary>
    /// A stored flag of its own, not worked out from the marks of the stages as IsReceiveAll is. A
    /// reset has to deal with both.
    /// </summary>
    public static bool IsAllReceived
    {
        get => PlayerPrefsHelper.GetBool(SEASONALDASH_RECEIVE_ALL);
        set => PlayerPrefsHelper.SetBool(SEASONALDASH_RECEIVE_ALL, value);
    }

    /// <summary>A reward waits in a dash that runs.</summary>
    internal static bool IsRewardWaiting => IsTimerRunning && IsOpenSeasonalDash(SeasonHelper.CurrentSeason) && CanReceiveSeasonalReward();

    static bool IsCountBased => Data is { isCountBased: true };
    static bool IsUnderWay => IsTimerRunning && HasJoined && !IsAllReceived;

    public static IReadOnlyList<SeasonalDashStageInfo> StageInfosFor(bool isCountBased) => isCountBased ? CountBasedInfos : legacyInfos;

    public static ZelqResult IncrementClearedLevelCount()
    {
        // The count grows by one for each call, but only in a valid, active season that the player
        // has joined and not finished.
        if (SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason) && SeasonHelper.IsCurSeasonalDashDataActive() && IsUnderWay)
            ClearedLevelCount++;
        return ZelqResult.Success;
    }

    /// <summary>The step that is being worked on.</summary>
    /// <param name="currentLv">A level or a count, as the season has it; -1 for the player's.</param>
    public static (int stage, int step) GetCurrentStepInfo(int currentLv) =>
        IsCountBased ? GetCurrentStepInfoByCount(currentLv) : GetCurrentStepInfoByLevel(currentLv);

    public static (int stage, int step) CalculateStepInfo(int clearedLevels)
    {
        // Finds the first goal still above the value; a goal that is equal counts as met. In
        // legacyInfos the first stage has goals 5, 10 and 15, so 7 gives (0, 1) and 5 does too.
        for (var stage = 0; stage < StageInfos.Count; stage++)
            if (GetTargetCountsInStageGroup(stage).FindIndex(goal => clearedLevels < goal) is >= 0 and var step)
                return (stage, step);
        // Reached only when all goals are met. Received rewards then give (-1, -1), and a waiting
        // one keeps the last step.
        return IsReceiveAll() ? (-1, -1) : (StageInfos.Count - 1, StepsPerStage - 1);
    }

    public static (int stage, int progress, int size) GetProgressInfoForLevel(int levelNum, bool isUsePrevValue)
    {
        if (!IsCountBased && (!HasJoined || levelNum < StartLevel))
            return (-1, -1, -1);
        // A season by levels measures from StartLevel and ignores isUsePrevValue. One by counts
        // uses levelNum only if that flag is set, and the saved count otherwise.
        var value = !IsCountBased ? levelNum - StartLevel : isUsePrevValue ? levelNum : ClearedLevelCount;
        // A stage whose total is met hands over to the next, but past the end the last stage stays
        // current and its progress is capped at its size.
        var stage = Math.Min(StageInfos.Count(info => info.totalLevels <= value), StageInfos.Count - 1);
        var size = StageInfos[stage].stageNums.Sum();
        return (stage, Math.Min(value - TotalBefore(stage), size), size);
    }

    public static List<int> GetLevelsInStageGroup(int groupIndex) =>
        HasJoined ? GetTargetCountsInStageGroup(groupIndex).ConvertAll(static count => StartLevel + count) : [];

    /// <summary>
    /// Adds up the steps so far on top of the stages before: [2, 3, 5] in the first stage gives 2,
    /// 5 and 10. An index outside the stages gives an empty list.
    /// </summary>
    public static List<int> GetTargetCountsInStageGroup(int groupIndex) => StageInfos.ElementAtOrDefault(groupIndex) is { } stage
        ? [.. stage.stageNums.Select((_, step) => TotalBefore(groupIndex) + stage.stageNums.Take(step + 1).Sum())]
        : [];

    /// <summary>
    /// A level for a season by levels but a bare count for one by counts. It is -1 before joining
    /// or for an unknown stage.
    /// </summary>
    public static int GetRewardLevelForStage(int stageIndex) =>
        HasJoined && StageInfos.ElementAtOrDefault(stageIndex) is { } stage ? stage.totalLevels + (IsCountBased ? 0 : StartLevel) : -1;

    public static bool IsReceivedItem(int i) => Preferences.GetInt(SEASONALDASH_RECEIVE_EACH + i) != 0;

    public static ZelqResult SetReceiveItem(int i) => Store(SEASONALDASH_RECEIVE_EACH + i, 1);

    public static ZelqResult ResetReceiveItem(int i) => Store(SEASONALDASH_RECEIVE_EACH + i, 0);

    public static bool IsReceiveAll() => IsReceivedItem(1) && IsReceivedItem(2) && IsReceivedItem(3);

    /// <summary>Marks of an earlier season go from the stages that aren't reached.</summary>
    public static ZelqResult CheckReceiveItemHistory()
    {
        // With one stage reached, the marks of 2 and 3 are cleared. Marks of reached stages are
        // left alone, as they may be real claims.
        if (Season != SeasonType.None && HasJoined)
            for (var stage = ReachedStageCount() + 1; stage <= StageInfos.Count; stage++)
                ResetReceiveItem(stage);
        return ZelqResult.Success;
    }

    /// <summary>
    /// All inputs are passed in, so an ended season can be judged by its own goals. A startLevel of
    /// -1 gives 0 in either kind of season. With start 100 and highest level 120, stages with
    /// totalLevels up to 20 count.
    /// </summary>
    public static int CountReachedStages(
        IReadOnlyList<SeasonalDashStageInfo> infos, bool isCountBased, int startLevel, int highestLevel, int clearedCount) =>
        startLevel == -1 ? 0 : infos.Count(info => info.totalLevels <= (isCountBased ? clearedCount : highestLevel - startLevel));

    public static int ReachedStageCount() =>
        CountReachedStages(StageInfos, IsCountBased, StartLevel, GetLastLevelNumber(), ClearedLevelCount);

    /// <summary>
    /// Stage numbers in rising order, so the first entry is the earliest that waits: 3 reached with
    /// 1 received gives 2 and 3.
    /// </summary>
    public static List<int> ClaimableStages(int reachedCount, Func<int, bool> isReceived) =>
        [.. Enumerable.Range(1, reachedCount).Where(stage => !isReceived(stage))];

    public static List<int> ClaimableStages() => ClaimableStages(ReachedStageCount(), IsReceivedItem);

    public static bool CanReceiveSeasonalReward() => GetReceiveItemIndex() > 0;

    /// <summary>The number of the first stage whose reward waits, or -1.</summary>
    [FailureValue(-1)]
    public static int GetReceiveItemIndex() => ClaimableStages().FirstOrDefault(-1);

    /// <summary>The picture of the step whose goal this level is, or an empty text.</summary>
    public static string FindSeasonalDashLevel(int levelNum)
    {
        if (Data is not { IsSeasonalDashActive: true } data || !IsUnderWay)
            return "";
        // The map is built on first use and then reused as it is. After a change of StartLevel or
        // season it needs CachingSeasonalDashLevelMap again.
        if (!isCachingLevelDic)
            CachingSeasonalDashLevelMap();
        return seasonalDashEventLvDic.TryGetValue(levelNum, out var step) ? data.SeasonalLevelDecoSprite + step : "";
    }

    public static ZelqResult CachingSeasonalDashLevelMap()
    {
        seasonalDashEventLvDic.Clear();
        for (var stage = 0; stage < StageInfos.Count; stage++)
            foreach (var (step, level) in GetLevelsInStageGroup(stage).Index())
                seasonalDashEventLvDic[level] = $"{stage + 1}_{step + 1}";
        isCachingLevelDic = true;
        return ZelqResult.Success;
    }

    /// <summary>The rewards of these stages, with like items added up. Those with a fallback stay apart.</summary>
    internal static List<RewardInfo> SumRewards(IEnumerable<int> stages)
    {
        var table = RewardTable;
        List<RewardInfo> sum = [];
        // A stage number outside the table adds nothing, and one given twice is counted twice.
        foreach (var reward in stages.SelectMany(stage => table.ElementAtOrDefault(stage - 1) ?? []))
        {
            if (!reward.HasFallback && sum.Find(other => other.ItemId == reward.ItemId && !other.HasFallback) is { } same)
                same.Count += reward.Count;
            else
                sum.Add(new(reward));
        }
        return sum;
    }

    internal static int TotalBefore(int stageIndex) => stageIndex > 0 ? StageInfos[stageIndex - 1].totalLevels : 0;

    /// <summary>
    /// Here -1 stands for the player's own last level, so it is replaced before StartLevel is taken
    /// off.
    /// </summary>
    static (int, int) GetCurrentStepInfoByLevel(int currentLv) => StepAt((currentLv == -1 ? GetLastLevelNumber() : currentLv) - StartLevel);

    static (int, int) GetCurrentStepInfoByCount(int currentLvCount) => StepAt(currentLvCount == -1 ? ClearedLevelCount : currentLvCount);

    /// <summary>
    /// The received marks are tested before the value, so a player who has everything gets the last
    /// step here and not the (-1, -1) of CalculateStepInfo. In this path (-1, -1) means not joined.
    /// </summary>
    static (int, int) StepAt(int value) =>
        !HasJoined ? (-1, -1) : IsReceiveAll() ? (StageInfos.Count - 1, StepsPerStage - 1) : CalculateStepInfo(value);
}
