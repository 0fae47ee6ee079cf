/*
 * Works out which badge pack belongs to a contest prize and merges it into the prize's other
 * rewards. TryGet looks up the usual grade, PackReward lets the live configuration replace it, and
 * Apply puts the result into the list or, when packs can't be used, its fallback. The lists that
 * callers pass in aren't changed: Apply returns either the same list or a new one.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

public enum LiveopsPackSource { WeeklyDerby = 0, TeamChest = 1, TeamBattleTeamRank = 2 }

/// <summary>Adds a badge pack to the first three prizes of contests whose rewards come from a server that knows no packs.</summary>
[NonTryCatchable]
public static class LiveopsPackOverlay
{
    /// <summary>
    /// The length of byRank bounds the key for both arrays, so they must stay equally long.
    /// </summary>
    static readonly CollectionPackGrade[]
        byRank = [CollectionPackGrade.Ultimate, CollectionPackGrade.Premium, CollectionPackGrade.Special],
        byChest = [CollectionPackGrade.Standard, CollectionPackGrade.Special, CollectionPackGrade.Premium];

    /// <param name="key">The rank, or the number of the chest, from 1.</param>
    public static bool TryGet(LiveopsPackSource source, int key, out CollectionPackGrade grade, out RewardInfo? substitute)
    {
        // Rank 1 of WeeklyDerby gives Ultimate, chest 1 of TeamChest gives Standard; key 0 or 4
        // gives no pack.
        var hasPack = Enum.IsDefined(source) && key >= 1 && key <= byRank.Length;
        grade = hasPack ? (source == LiveopsPackSource.TeamChest ? byChest : byRank)[key - 1] : default;
        substitute = null;
        return hasPack;
    }

    public static RewardInfo? DefaultPackReward(LiveopsPackSource source, int key) =>
        TryGet(source, key, out var grade, out _) ? CollectionPackItem.Reward(grade) : null;

    public static RewardInfo? PackReward(LiveopsPackSource source, int key)
    {
        if (DefaultPackReward(source, key) is not { } usual)
            return null;
        var eventId = source switch
        {
            LiveopsPackSource.WeeklyDerby => "weekly_derby",
            LiveopsPackSource.TeamChest => "team_chest",
            _ => "team_battle",
        };
        var configured = LiveOpsRewardConfig.ResolveSingle(eventId, $"pack_{key}", usual);
        // A configured reward that isn't a pack is passed over for the usual one, but null is kept
        // and means no pack for this prize.
        return configured is null || CollectionPackItem.IsPack(configured.ItemId) ? configured : usual;
    }

    public static bool HasPack(IEnumerable<RewardInfo?>? rewards) =>
        rewards?.Any(static reward => CollectionPackItem.IsPack(reward?.ItemId)) == true;

    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? Apply(LiveopsPackSource source, int key, IReadOnlyList<RewardInfo>? rewards) =>
        Apply(source, key, rewards, CollectionRewardGate.CanReceiveExternalPack());

    /// <summary>The player gets the pack or its fallback, never both.</summary>
    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? Apply(LiveopsPackSource source, int key, IReadOnlyList<RewardInfo>? rewards, bool packUsable)
    {
        // Leaving lists that already hold a pack as they are means that applying this twice adds
        // no second one.
        if (rewards is not { Count: > 0 } || PackReward(source, key) is not { } pack || HasPack(rewards))
            return rewards;
        var fallback = pack.Fallback;
        // The server may have sent the fallback already; it counts as the same only if both item
        // and count match.
        var same = fallback is null
            ? -1
            : rewards.ToList().FindIndex(reward => reward?.ItemId == fallback.ItemId && reward.Count == fallback.Count);
        // With prizes of 100 coins and one booster and a fallback of 100 coins, the pack takes the
        // place of the coins and goes first. If packs can't be used, that list stays as it is; had
        // the coins been missing, they would be added at the end.
        if (packUsable)
            return [pack, .. rewards.Where((_, index) => index != same)];
        return fallback is null || same >= 0 ? rewards : [.. rewards, fallback];
    }
}
