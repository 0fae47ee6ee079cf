namespace Orbolo;

/// <summary>Reads the table of a ranking's rewards.</summary>
public static class VantrelCommon
{
    /// <summary>The first reward of a rank; null when it has none.</summary>
    public static RewardInfo? GetRewardInfo(Dictionary<string, Dictionary<string, int>>? rewardInfos, int rank)
    {
        if (DebugWrapper.CheckAssert(rewardInfos is not null, static () => "VantrelCommon.GetRewardInfo::invalid parameter"))
            return null;
        return rewardInfos!.TryGetValue($"{rank}", out var items) && items.FirstOrDefault() is { Key.Length: > 0 } first
            ? new RewardInfo(first.Key, first.Value)
            : null;
    }

    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> GetRewardInfos(Dictionary<string, Dictionary<string, int>>? rewardInfos, int rank) =>
    [
        .. (rewardInfos?.GetValueOrDefault($"{rank}") ?? [])
            .Where(item => item is { Key.Length: > 0, Value: >= 1 })
            .Select(item => new RewardInfo(item.Key, item.Value)),
    ];
}
