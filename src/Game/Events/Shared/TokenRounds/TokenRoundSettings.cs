using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>What the live-ops document may set for every mini-game of ten stages.</summary>
public abstract class TokenRoundSettings(int unlockLevel, LiveOpsSchedule schedule)
{
    public int UnlockLevel = unlockLevel;
    public LiveOpsSchedule Schedule = schedule;
    public bool StateAllowsActive = true;

    public static LiveOpsSchedule Rounds(DateTime anchorUtc, int cycleDays, int activeDays) => new()
    {
        Type = LiveOpsScheduleType.Weekly,
        TimeMode = LiveOpsTimeMode.Utc,
        Anchor = anchorUtc,
        CycleDays = cycleDays,
        ActiveDays = activeDays,
    };

    /// <summary>One bad stage rejects them all.</summary>
    public static bool TryConvert(IReadOnlyList<StageRewardParams?>? stages, [NotNullWhen(true)] out RewardInfo[][]? stageRewards)
    {
        stageRewards = null;
        if (stages is not { Count: TokenRoundManager.StageCount })
            return false;
        List<RewardInfo[]> converted = [];
        foreach (var stage in stages)
        {
            if (stage == null || !LiveOpsRewardValidator.TryGetSupported(stage.rewards, out var rewards, out _)
                || rewards.Any(reward => CollectionPackItem.IsPack(reward.FallbackItem)))
                return false;
            converted.Add([.. rewards.Select(LiveOpsRewardConfig.ToRewardInfo)]);
        }
        stageRewards = [.. converted];
        return true;
    }

    public void TakeGate<TParams>(LiveOpsSnapshot<TParams> snapshot) where TParams : class, new()
    {
        StateAllowsActive = snapshot.StateAllowsActive;
        UnlockLevel = snapshot.UnlockLevelOr(UnlockLevel);
        Schedule = snapshot.Schedule ?? Schedule;
    }
}

/// <summary>A stage in an event's params.</summary>
public class StageRewardParams
{
    public List<LiveOpsRewardItem?>? rewards;
}
