namespace LocalDummyCommon;

/// <summary>Turns the prizes of a board of rivals into rewards that can be shown and paid.</summary>
[NonTryCatchable]
public static class LocalDummyRankReward
{
    /// <param name="slot">Under this name the live-ops document may set other prizes.</param>
    /// <param name="packSubstitute">Paid in place of a badge pack that the player can't take.</param>
    public static List<RewardInfo> Resolve(
        string eventId, string slot, IReadOnlyList<LocalDummyRewardInfo>? rewards, RewardInfo? packSubstitute)
    {
        List<RewardInfo> resolved = [];
        if (rewards is null)
            return resolved;

        foreach (var reward in LiveOpsRewardConfig.Resolve(eventId, slot, [.. rewards.Select(raw => ToRewardInfo(raw, null))]))
        {
            if (string.IsNullOrEmpty(reward?.ItemId) || reward.Count < 1)
            {
                DebugWrapper.LogError($"[{eventId}] 순위권 보상 값 이상: id={reward?.ItemId} count={reward?.Count}");
                continue;
            }
            var copy = new RewardInfo(reward.ItemId, reward.Count).WithFallback(reward.FallbackItemId, reward.FallbackCount);
            resolved.Add(WithSubstitute(copy, packSubstitute));
        }
        return resolved;
    }

    public static RewardInfo ToRewardInfo(LocalDummyRewardInfo reward, RewardInfo? packSubstitute) =>
        WithSubstitute(new(reward.rewardId, reward.count), packSubstitute ?? (reward.fallbackId is { } id ? new(id, 1) : null));

    /// <summary>A rank counts as a winning one by the first of its prizes.</summary>
    public static bool HasRankReward(IReadOnlyList<LocalDummyRewardInfo>? rewards) => rewards is [{ rewardId.Length: > 0, count: > 0 }, ..];

    static RewardInfo WithSubstitute(RewardInfo reward, RewardInfo? substitute) =>
        substitute is not null && !reward.HasFallback && CollectionPackItem.IsPack(reward.ItemId)
            ? reward.WithFallback(substitute.ItemId, substitute.Count)
            : reward;
}
