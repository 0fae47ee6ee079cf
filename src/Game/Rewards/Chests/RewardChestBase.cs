/*
 * Readies a chest for its rewards and opens it. GetTemplateName picks the template for an event,
 * Initialize passes the rewards through CollectionRewardGate, keeps their number in itemCount and
 * draws the cells, and OpenChest turns that number into the animator's trigger. Initialize
 * therefore has to succeed before OpenChest is called. Subclasses build on both steps: they call
 * the base Initialize first and read itemCount afterwards.
 */
namespace Orbolo;

/// <summary>A chest that opens over its rewards. Its animator has a state and a trigger for each number of them, "1" to "9".</summary>
public abstract partial class RewardChestBase : Component, IRewardStage
{
    /// <summary>Whose chest it is; that chooses its template and its pictures.</summary>
    public enum EventType
    {
        None = 0,
        WeekendRace = 1,
        StarRace = 2,
        WeeklyDerby = 3,
        EpisodeReward = 4,
        MilestoneReward = 5,
        MilestoneReward10000 = 6,
        TeamChest = 7,
        LeaguePersonalRewards = 8,
        BandChestPrivate = 9,
        SeasonalRush = 10,
        LuckyBox = 11,
        GemDigFinal = 12,
        TidyMartFinal = 13,
        DailyQuestJourneyFinal = 14,
        DailyQuestRushFinal = 15,
        ShowdownLiveChest = 16,
        ShowdownLiveSingle = 17,
        BlastMineRewardsChest = 18,
        BlastMineRewardsSingle = 19,
        MoonlitHarvestChest = 20,
        MoonlitHarvestSingle = 21,
        CollectionStarBox = 22,
        CollectionFinal = 23,
        TeamMatchRankChest = 24,
        TeamCookoffRankChest = 25,
        LeagueRankChest = 26,
        LeaguePersonalChest = 27,
        SeasonalRushRankChest = 28,
        GooglePlayReward = 29,
    }

    public const string RewardBoxTemplateName = "NewRewardChest";
    /// <summary>
    /// The upper bound that Initialize checks, because the animator has no trigger for a larger
    /// number.
    /// </summary>
    public const int MostRewards = 9;
    /// <summary>
    /// How long an opening is awaited. It is a fixed time, not read from the clip, so a longer clip
    /// needs a new value here.
    /// </summary>
    const float OpenSeconds = 1.05f;

    [Bound] internal Animator animator = null!;
    [Bound(Optional = true)] internal RewardDrawerHolder? drawerHolder;

    /// <summary>
    /// The number of rewards after the gate, which can differ from what the caller passed in. It
    /// also names the state and the trigger: 3 becomes "3".
    /// </summary>
    protected int itemCount;

    /// <summary>
    /// The results are class names taken with nameof, so renaming one of those classes also changes
    /// the template that is looked up. None, WeekendRace, StarRace and DailyQuestRushFinal fall
    /// through to the reward box.
    /// </summary>
    [NonTryCatchable]
    public static string GetTemplateName(EventType eventType) => eventType switch
    {
        EventType.WeeklyDerby or EventType.EpisodeReward or EventType.MilestoneReward or EventType.MilestoneReward10000
            or EventType.TeamChest or EventType.GemDigFinal or EventType.TidyMartFinal or EventType.DailyQuestJourneyFinal
            or EventType.ShowdownLiveChest or EventType.BlastMineRewardsChest or EventType.MoonlitHarvestChest
            or EventType.CollectionStarBox or EventType.TeamMatchRankChest or EventType.TeamCookoffRankChest
            or EventType.LeagueRankChest or EventType.LeaguePersonalChest or EventType.SeasonalRushRankChest => nameof(TreasureChest),
        EventType.LeaguePersonalRewards or EventType.BandChestPrivate or EventType.SeasonalRush or EventType.LuckyBox
            or EventType.ShowdownLiveSingle or EventType.BlastMineRewardsSingle or EventType.MoonlitHarvestSingle
            or EventType.CollectionFinal or EventType.GooglePlayReward => nameof(RewardWithoutChest),
        _ => RewardBoxTemplateName,
    };

    /// <summary>Once, right after it is made.</summary>
    public virtual ZelqResult Initialize(IReadOnlyList<RewardInfo> rewardInfos, EventType eventType, int rank)
    {
        // The gate comes first, so that the count, the range check and the drawn cells all follow
        // the same list.
        var rewards = CollectionRewardGate.Resolve(rewardInfos);
        itemCount = rewards.Count;
        // With 0 or 10 rewards this ends in Failure before any cell is drawn.
        if (DebugWrapper.CheckAssert(
            itemCount is >= 1 and <= MostRewards, () => $"RewardChestBase.Initialize::reward count out of range!!: {itemCount}"))
            return ZelqResult.Failure;
        drawerHolder.Live()?.DrawDrawers(rewards, glow: true, useNewDrawer: true);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public virtual async Task OpenChest(string? triggerOverride = null)
    {
        animator.Rebind();
        // A null or empty override means the trigger for the count.
        animator.SetTrigger(string.IsNullOrEmpty(triggerOverride) ? itemCount.ToString() : triggerOverride);
        await Wait.Seconds(OpenSeconds);
    }

    /// <summary>
    /// Empty when the template has no drawer holder, so callers can loop without a check.
    /// </summary>
    [NonTryCatchable]
    public IEnumerable<RewardDrawer> GetDrawers() => drawerHolder.Live()?.GetDrawers() ?? [];

    /// <summary>A part keeps its picture when none is given.</summary>
    [NonTryCatchable]
    protected static void Dress(Image? part, Sprite? sprite)
    {
        if (part == null || sprite is null)
            return;
        // The sprite comes before the native size, which is measured from it.
        part.Sprite = sprite;
        part.SetNativeSize();
    }
}
