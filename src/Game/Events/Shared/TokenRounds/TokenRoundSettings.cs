using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>What the live-ops document may set for every mini-game of ten stages.</summary>
public abstract class TokenRoundSettings(int unlockLevel, LiveOpsSchedule schedule) : LiveOpsRoundSettings(unlockLevel, schedule)
{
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
}

/// <summary>A stage in an event's params.</summary>
public class StageRewardParams
{
    public List<LiveOpsRewardItem?>? rewards;
}
