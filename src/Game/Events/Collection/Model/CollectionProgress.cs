/*
 * Holds the rules for gaining badges, starting the next round and claiming rewards, all as changes
 * to the records in memory. Apply adds badges and pays stars for duplicates, CollectionRewardClaim
 * marks finished sets and rounds as claimed, and TryReborn moves a complete round on to the next.
 * The round's reward has to be claimed before TryReborn, because its emblem is chosen by the
 * current round. Saving is left to the caller.
 */
namespace Orbolo;

/// <param name="Stars">What a duplicate has paid.</param>
public readonly record struct CollectionBadgeGain(int BadgeIndex, bool IsNew, int Stars);

/// <summary>
/// A default value has null arrays, so readers of Gains and CompletedSets check for null.
/// </summary>
public readonly record struct CollectionGainResult(CollectionBadgeGain[] Gains, int TotalStars, int[] CompletedSets, bool RoundCompleted);

/// <summary>Counts badges into the album, and begins the next round. Nothing here saves.</summary>
[NonTryCatchable]
public static class CollectionProgress
{
    public static CollectionGainResult Apply(CollectionUserData data, CollectionTable table, IReadOnlyList<int> badgeIndices)
    {
        ArgumentNullException.ThrowIfNull(data);
        ArgumentNullException.ThrowIfNull(table);
        ArgumentNullException.ThrowIfNull(badgeIndices);
        // Must be read before any badge is added; it limits RoundCompleted to the batch that
        // finishes the round.
        var wasComplete = data.IsRoundComplete;
        List<CollectionBadgeGain> gains = [];
        List<int> completedSets = [];
        foreach (var index in badgeIndices)
        {
            var set = index / CollectionUserData.BadgesPerSet;
            // Badges count one by one, so a new badge that comes twice in a batch is new first and
            // pays stars the second time.
            var isNew = data.AddOwned(index);
            gains.Add(new(index, isNew, isNew ? 0 : table.StarPayoutOf(table.GradeOf(index))));
            // Only a new badge can complete a set, so later duplicates don't report it again.
            if (isNew && data.IsSetComplete(set))
                completedSets.Add(set);
        }
        var stars = gains.Sum(static gain => gain.Stars);
        data.starCount += stars;
        return new([.. gains], stars, [.. completedSets], !wasComplete && data.IsRoundComplete);
    }

    /// <summary>
    /// The upper bound keeps the round number from overflowing when it advances.
    /// </summary>
    public static bool CanReborn(CollectionUserData? data) => data is { IsRoundComplete: true, round: < int.MaxValue };

    /// <summary>Duplicates pay once more when the next round begins.</summary>
    public static int CountRebornStars(CollectionUserData? data, CollectionTable? table) => data is null || table is null ? 0
        : Enumerable.Range(0, table.BadgeCount)
            .Sum(index => table.StarPayoutOf(table.GradeOf(index)) * Math.Max(data.GetOwned(index) - 1, 0));

    public static bool TryReborn(CollectionUserData? data, CollectionTable table, out int convertedStars)
    {
        convertedStars = 0;
        if (!CanReborn(data))
            return false;
        ArgumentNullException.ThrowIfNull(table);
        // Counted before AdvanceRound, while the copies of the finished round are what the data
        // holds.
        convertedStars = CountRebornStars(data, table);
        data!.starCount += convertedStars;
        data.AdvanceRound();
        // Lets the start popup and the completion notice appear again in the new round.
        data.startPopupShown = data.completionNoticeShown = false;
        data.startPackPending = true;
        CollectionEndNotice.ClearIfOfSavedSeason(data);
        return true;
    }

    public static CollectionPackGrade[] OrderPacks(IEnumerable<CollectionPackGrade>? packs) => [.. packs?.Order().AsEnumerable() ?? []];

    /// <summary>After the last set comes the first.</summary>
    public static int CycleSet(int setIndex, int delta)
    {
        // The remainder keeps its sign in C#. With fifteen sets, one step back from set 0 gives
        // -1, and adding 15 lands on set 14.
        var set = (setIndex + delta) % CollectionUserData.SetCount;
        return set < 0 ? set + CollectionUserData.SetCount : set;
    }
}

/// <summary>Marks rewards as claimed in the records. It neither saves nor pays.</summary>
[NonTryCatchable]
public static class CollectionRewardClaim
{
    public static bool TryClaimSetReward(CollectionUserData data, int setIndex)
    {
        ArgumentNullException.ThrowIfNull(data);
        // An incomplete or already claimed set gives false, so a caller that pays only on true
        // pays once.
        if (!IsPending(data, setIndex))
            return false;
        data.SetSetRewardClaimed(setIndex, true);
        return true;
    }

    public static bool TryClaimRoundReward(CollectionUserData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        if (!HasPendingRoundReward(data))
            return false;
        data.roundRewardClaimed = true;
        return true;
    }

    public static bool TryClaimRoundReward(CollectionUserData data, CollectionProfileData? profile, out string emblemId)
    {
        emblemId = "";
        if (!TryClaimRoundReward(data))
            return false;
        // Without a profile the claim still stands and returns true, but no emblem is given and no
        // round is counted.
        if (profile is null)
            return true;
        emblemId = CollectionEmblem.GrantForRound(profile, data.seasonId, data.round);
        // Counts rounds beyond the second too, though they bring no emblem.
        profile.completedRounds++;
        return true;
    }

    public static List<int> PendingSetRewards(CollectionUserData? data) =>
        data is null ? [] : [.. Enumerable.Range(0, CollectionUserData.SetCount).Where(set => IsPending(data, set))];

    public static bool HasPendingSetReward(CollectionUserData? data) => PendingSetRewards(data).Count > 0;

    /// <summary>
    /// The pattern is false for null data, so callers needn't check.
    /// </summary>
    public static bool HasPendingRoundReward(CollectionUserData? data) => data is { roundRewardClaimed: false, IsRoundComplete: true };

    static bool IsPending(CollectionUserData data, int setIndex) => !data.IsSetRewardClaimed(setIndex) && data.IsSetComplete(setIndex);
}
