using System.Globalization;

namespace Orbolo;

/// <summary>Reads the reward table of a ranking, whose keys are the ranks as text.</summary>
public static class VantrelCommon
{
    /// <summary>The first reward of a rank.</summary>
    public static RewardInfo? GetRewardInfo(Dictionary<string, Dictionary<string, int>>? rewardInfos, int rank)
    {
        if (DebugWrapper.CheckAssert(rewardInfos is not null, static () => "VantrelCommon.GetRewardInfo::invalid parameter"))
            return null;
        return RowOf(rewardInfos, rank)?.FirstOrDefault() is { Key.Length: > 0 } first ? new(first.Key, first.Value) : null;
    }

    [FailureValue(Neutral.Empty)]
    public static List<RewardInfo> GetRewardInfos(Dictionary<string, Dictionary<string, int>>? rewardInfos, int rank) =>
        ToRewards(RowOf(rewardInfos, rank)).FindAll(static reward => reward is { ItemId.Length: > 0, Count: >= 1 });

    /// <summary>Item ids with their counts, as the service sends them.</summary>
    public static List<RewardInfo> ToRewards(IReadOnlyDictionary<string, int>? items) =>
        items is null ? [] : [.. items.Select(static item => new RewardInfo(item.Key, item.Value))];

    public static Dictionary<string, int>? RowOf(Dictionary<string, Dictionary<string, int>>? rewardInfos, int rank) =>
        rewardInfos?.GetValueOrDefault(rank.ToString(CultureInfo.InvariantCulture));
}
