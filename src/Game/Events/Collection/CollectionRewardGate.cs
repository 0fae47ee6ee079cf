/*
 * Works in two layers: rules that get the seasons, the time, the level and the usable flags as
 * arguments, and overloads that read these from the clock and the managers. Resolve runs through a
 * list with IsBlocked and may then join repeats with MergeSameItems. ResolveNow finds the flags
 * and serves the overloads for showing and for granting. Nothing is stored here, so the same list
 * can give another result when the time or the player's data has changed.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>
/// Every list of rewards passes here before it is granted or shown: a badge pack or a conditional energy ball that the
/// player can't use now becomes its fallback, or is dropped. A list in which nothing changes comes back as the same object.
/// </summary>
public static class CollectionRewardGate
{
    [NonTryCatchable]
    public static bool IsPackUsable(
        IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime serverUtc, int clearedLevel, string? startedSeasonId) =>
        clearedLevel >= CollectionLiveOps.UnlockLevel && CollectionSeason.TryGetOpenSeason(seasons, serverUtc, startedSeasonId, out _);

    public static bool IsPackUsable()
    {
        // Read once, so that the plausibility test and the season lookup judge the same moment. A
        // clock that isn't plausible makes packs unusable.
        var now = DateTimeWrapper.NowUtc;
        return CollectionSeasonFlow.IsPlausible(now)
            && IsPackUsable(CollectionLiveOps.Seasons, now, PlayerInfo.HighestClearedLevelNumber, CollectionManager.Data?.seasonId);
    }

    /// <summary>The player has begun the season that is open, and hasn't finished its round.</summary>
    [NonTryCatchable]
    public static bool CanReceiveExternalPack(
        IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime serverUtc, int clearedLevel, CollectionUserData? data) =>
        data is { startPopupShown: true, roundRewardClaimed: false }
        && IsPackUsable(seasons, serverUtc, clearedLevel, data.seasonId)
        && CollectionSeason.TryGetOpenSeason(seasons, serverUtc, data.seasonId, out var open)
        && open.SeasonId == data.seasonId;

    /// <summary>
    /// Stricter than IsPackUsable, since it also looks at the player's progress in the season.
    /// Without collection data the answer is false, as null doesn't match the pattern in the
    /// overload above.
    /// </summary>
    public static bool CanReceiveExternalPack()
    {
        var now = DateTimeWrapper.NowUtc;
        return CollectionSeasonFlow.IsPlausible(now)
            && CanReceiveExternalPack(CollectionLiveOps.Seasons, now, PlayerInfo.HighestClearedLevelNumber, CollectionManager.Data);
    }

    public static bool CanReceiveEnergyBall() => AncientPulseManager.Instance.CanUseEnergyBall;

    /// <summary>
    /// A null reward is not blocked. A pack is judged by packUsable alone, and energyBallUsable
    /// counts only for items that aren't packs.
    /// </summary>
    [NonTryCatchable]
    public static bool IsBlocked(RewardInfo? reward, bool packUsable, bool energyBallUsable) =>
        reward is not null
            && (CollectionPackItem.IsPack(reward.ItemId) ? !packUsable : reward.IsConditionalEnergyBall && !energyBallUsable);

    [NonTryCatchable]
    public static bool HasConditionalEnergyBall(IReadOnlyList<RewardInfo?>? rewards) =>
        Any(rewards, static reward => reward.IsConditionalEnergyBall);

    [NonTryCatchable]
    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? Resolve(
        IReadOnlyList<RewardInfo>? rewards, bool packUsable, bool energyBallUsable, bool mergeDuplicates)
    {
        if (rewards is null)
            return null;
        // Stays null, and costs nothing, until a reward is blocked. It has to be a List, like the
        // one in MergeSameItems, because the overload for lists casts the result back to that
        // type.
        List<RewardInfo>? changed = null;
        for (var i = 0; i < rewards.Count; i++)
        {
            if (!IsBlocked(rewards[i], packUsable, energyBallUsable))
            {
                changed?.Add(rewards[i]);
                continue;
            }
            // The first blocked reward copies the i entries before it. Take coin, pack, bomb with
            // the pack blocked: the copy starts as coin, then gets the pack's fallback if there is
            // one, then bomb. The fallback goes in as it is, without a test of its own.
            changed ??= [.. rewards.Take(i)];
            if (rewards[i].Fallback is { } fallback)
                changed.Add(fallback);
        }
        var result = changed ?? rewards;
        // Merging comes last, so that a fallback can join an equal item of the list: 100 coins and
        // a fallback of 50 coins become 150.
        return mergeDuplicates ? MergeSameItems(result) : result;
    }

    /// <summary>
    /// Lets energy balls through whatever the player's state is, and decides on packs alone.
    /// </summary>
    [NonTryCatchable]
    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? Resolve(IReadOnlyList<RewardInfo>? rewards, bool packUsable) =>
        Resolve(rewards, packUsable, energyBallUsable: true, mergeDuplicates: true);

    /// <summary>What the player would get now, with equal items as one: for showing.</summary>
    [NonTryCatchable]
    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? Resolve(IReadOnlyList<RewardInfo>? rewards) => ResolveNow(rewards, mergeDuplicates: true);

    /// <inheritdoc cref="Resolve(IReadOnlyList{RewardInfo})"/>
    [NonTryCatchable]
    [return: NotNullIfNotNull(nameof(rewards))]
    public static List<RewardInfo>? Resolve(List<RewardInfo>? rewards) => (List<RewardInfo>?)ResolveNow(rewards, mergeDuplicates: true);

    /// <summary>
    /// Repeats stay apart here, unlike in the overloads for showing; blocked rewards are still
    /// replaced or dropped.
    /// </summary>
    [NonTryCatchable]
    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? ResolveForGrant(IReadOnlyList<RewardInfo>? rewards) =>
        ResolveNow(rewards, mergeDuplicates: false);

    /// <summary>
    /// Gives null for a null reward and for a blocked one without a fallback. IsBlocked is true
    /// only for a reward that isn't null, so reading its fallback can't fail.
    /// </summary>
    [NonTryCatchable]
    public static RewardInfo? ResolveOne(RewardInfo? reward, bool packUsable, bool energyBallUsable = true) =>
        IsBlocked(reward, packUsable, energyBallUsable) ? reward!.Fallback : reward;

    [NonTryCatchable]
    public static RewardInfo? ResolveOne(RewardInfo? reward) =>
        reward is null ? null : ResolveOne(reward, CanReceiveExternalPack(), !reward.IsConditionalEnergyBall || CanReceiveEnergyBall());

    /// <summary>A sum stands where its first item stood, and has no fallback.</summary>
    /// <exception cref="OverflowException">A sum is too large.</exception>
    [NonTryCatchable]
    [return: NotNullIfNotNull(nameof(rewards))]
    public static IReadOnlyList<RewardInfo>? MergeSameItems(IReadOnlyList<RewardInfo>? rewards)
    {
        if (rewards is null || !HasRepeats(rewards))
            return rewards;
        List<RewardInfo> merged = [];
        // Maps an item id to its index in merged, which differs from the index in rewards once
        // something has been joined.
        Dictionary<string, int> places = [];
        foreach (var reward in rewards)
        {
            // A reward without an id or with a count of zero or less is passed on as it is, and
            // takes no part in a sum.
            var canMerge = reward is { Count: > 0, ItemId.Length: > 0 };
            // TryAdd notes merged.Count, the very index that the Add below fills. For 5 coins, 1
            // bomb, 3 coins the ids get places 0 and 1; the third entry finds place 0 and makes it
            // 8 coins.
            if (canMerge && !places.TryAdd(reward.ItemId, merged.Count))
            {
                var place = places[reward.ItemId];
                merged[place] = new(reward.ItemId, checked(merged[place].Count + reward.Count));
            }
            else
                merged.Add(reward);
        }
        // HasRepeats compares ids only, so two entries with a count of 0 get this far without
        // being joined. The list that came in is returned then.
        return merged.Count < rewards.Count ? merged : rewards;
    }

    /// <summary>
    /// Asks for the player's state only if the list holds an item that depends on it. Otherwise the
    /// flag is true, which has no effect as no reward is tested against it.
    /// </summary>
    [NonTryCatchable]
    static IReadOnlyList<RewardInfo>? ResolveNow(IReadOnlyList<RewardInfo>? rewards, bool mergeDuplicates) =>
        Resolve(
            rewards,
            packUsable: !Any(rewards, static reward => CollectionPackItem.IsPack(reward.ItemId)) || CanReceiveExternalPack(),
            energyBallUsable: !HasConditionalEnergyBall(rewards) || CanReceiveEnergyBall(),
            mergeDuplicates);

    // Most lists pass unchanged, and need no memory for it.
    [NonTryCatchable]
    static bool Any(IReadOnlyList<RewardInfo?>? rewards, Func<RewardInfo, bool> holds)
    {
        // For a null list the comparison with a null count is false, so the loop doesn't start and
        // the answer is false.
        for (var i = 0; i < rewards?.Count; i++)
            if (rewards[i] is { } reward && holds(reward))
                return true;
        return false;
    }

    [NonTryCatchable]
    static bool HasRepeats(IReadOnlyList<RewardInfo?> rewards)
    {
        // Compares pairs instead of filling a set, which takes no memory; 10 different items need
        // 45 comparisons. Two null entries count as a repeat.
        for (var i = 1; i < rewards.Count; i++)
            for (var before = 0; before < i; before++)
                if (rewards[i]?.ItemId == rewards[before]?.ItemId)
                    return true;
        return false;
    }
}
