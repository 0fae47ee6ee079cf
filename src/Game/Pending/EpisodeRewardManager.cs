/*
 * Says that no level has an episode reward; the lookup gives null, not an empty list, so callers
 * must check.
 */
namespace Orbolo;

public class EpisodeRewardManager : Singleton<EpisodeRewardManager>
{
    public object? initializer;

    public bool IsRewardLevel(int level) => false;
    public IReadOnlyList<RewardInfo>? TryGetRewards(int level) => null;
}

public sealed class EpisodeRewardInitializer;

public sealed class EpisodeRewardFallbackInitializer;
