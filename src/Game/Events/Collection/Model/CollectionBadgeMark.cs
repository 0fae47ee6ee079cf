/*
 * Keeps the album's red dots in step with the player's records. CollectionBadgePath builds
 * slash-separated paths under one root, and CollectionBadgeMark adds or removes dots at them
 * through BadgeWrapper and BadgeManager. Dots for new badges are set when gains arrive and cleared
 * when the set is viewed, whereas the reward, star and tab dots are worked out afresh from the
 * data on each sync. The tab dot depends on the badge dots, so it's synced after them.
 */
namespace Orbolo;

/// <summary>The paths of the album's red dots.</summary>
public static class CollectionBadgePath
{
    public const string Root = "Collection", Tab = "Collection/Tab", Reward = "Collection/Reward", StarRewards = "Collection/StarRewards";

    /// <summary>
    /// Built once, so that frequent dot lookups don't format strings again.
    /// </summary>
    static readonly string[] sets = [.. Enumerable.Range(0, CollectionUserData.SetCount).Select(BuildSet)];
    static readonly string[] badges = [.. Enumerable.Range(0, CollectionUserData.TotalBadges).Select(BuildBadge)];

    public static string Set(int setIndex) => CollectionUserData.IsSet(setIndex) ? sets[setIndex] : BuildSet(setIndex);

    public static string Badge(int badgeIndex) => CollectionUserData.IsBadge(badgeIndex) ? badges[badgeIndex] : BuildBadge(badgeIndex);

    static string BuildSet(int setIndex) => $"{Root}/Set{setIndex:00}";

    /// <summary>
    /// Numbers count from zero, unlike those in picture names. With nine badges to a set, badge 29
    /// gives "Collection/Set03/Badge029".
    /// </summary>
    static string BuildBadge(int badgeIndex) => $"{BuildSet(badgeIndex / CollectionUserData.BadgesPerSet)}/Badge{badgeIndex:000}";
}

/// <summary>Sets and removes the album's red dots: on new badges, on rewards that wait, on the star box and on the tab.</summary>
public static class CollectionBadgeMark
{
    static BadgeManager Dots => BadgeManager.Instance;

    public static bool IsNew(int badgeIndex) => Dots.HasBadge(BadgeTypeImpl.RedDot, CollectionBadgePath.Badge(badgeIndex));

    /// <summary>
    /// Gains put dots on badge paths only, so this relies on a set's path answering for the badges
    /// beneath it.
    /// </summary>
    public static bool HasAnyNewBadge() =>
        Enumerable.Range(0, CollectionUserData.SetCount)
            .Any(static set => Dots.HasBadge(BadgeTypeImpl.RedDot, CollectionBadgePath.Set(set)));

    public static ZelqResult MarkGains(CollectionGainResult result)
    {
        if (result.Gains is null)
            return ZelqResult.Success;
        // Must come before the sync, whose tab dot asks whether any badge is new. Duplicates get
        // no dot.
        foreach (var gain in result.Gains.Where(static gain => gain.IsNew))
            BadgeWrapper.TryAddAndUpdate(CollectionBadgePath.Badge(gain.BadgeIndex));
        return SyncRewardMark(CollectionManager.Data);
    }

    public static ZelqResult SyncRewardMark(CollectionUserData? data)
    {
        // Read once and handed on, so that the three dots are judged by the same answer.
        var available = CollectionStarBoxFlow.IsAvailable();
        SyncStarRewardMark(data, available);
        var result = Show(CollectionBadgePath.Reward, available && HasPendingReward(data));
        // An error on the reward dot ends the sync before the tab dot is touched.
        return result.HasError() ? result : SyncTabMark(data, available);
    }

    public static ZelqResult SyncStarRewardMark(CollectionUserData? data, bool available) =>
        Show(CollectionBadgePath.StarRewards, ShouldShowStarRewardMark(data, available));

    public static bool ShouldShowStarRewardMark(CollectionUserData? data, bool available) =>
        data is not null && available && CollectionStarBox.CanAfford(data.starCount, CollectionStarBoxTier.Tier100);

    /// <summary>
    /// An affordable star box alone doesn't light the tab; only new badges and pending rewards do.
    /// </summary>
    public static ZelqResult SyncTabMark(CollectionUserData? data, bool available) =>
        Show(CollectionBadgePath.Tab, available && (HasAnyNewBadge() || HasPendingReward(data)));

    /// <summary>The player has looked at the set.</summary>
    public static ZelqResult ClearSet(int setIndex)
    {
        if (!CollectionUserData.IsSet(setIndex))
            return ZelqResult.Success;
        // Clearing comes first, or the tab would still count this set's dots. The tab may stay lit
        // for another set or a waiting reward.
        Dots.ClearAllBadge(BadgeTypeImpl.RedDot, CollectionBadgePath.Set(setIndex));
        var result = SyncTabMark(CollectionManager.Data, CollectionStarBoxFlow.IsAvailable());
        Dots.UpdateAllBadges();
        return result;
    }

    public static ZelqResult ClearAll()
    {
        // Takes the reward, star and tab dots along, as their paths start at the root too. Call
        // SyncRewardMark afterwards to bring back those still due.
        Dots.ClearAllBadge(BadgeTypeImpl.RedDot, CollectionBadgePath.Root);
        Dots.UpdateAllBadges();
        return ZelqResult.Success;
    }

    static bool HasPendingReward(CollectionUserData? data) =>
        CollectionRewardClaim.HasPendingSetReward(data) || CollectionRewardClaim.HasPendingRoundReward(data);

    static ZelqResult Show(string path, bool isOn) => isOn ? BadgeWrapper.TryAddAndUpdate(path) : BadgeWrapper.TryRemoveAndUpdate(path);
}
