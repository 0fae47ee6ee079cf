/*
 * Starts the next round of a completed album, turning duplicates into stars. Claim checks again
 * that it may, changes the album through CollectionProgress, saves, and only then resets the badge
 * marks.
 */
namespace Orbolo;

/// <summary>Begins the album anew after its grand prize.</summary>
public static class CollectionRebornFlow
{
    public const string TitleKey = "Your duplicate badge stars carry over!";
    /// <summary>
    /// Caps StackBadges whatever its caller asks: a max of 5 gives at most 3 badges, each owned at
    /// least twice, with ties in index order.
    /// </summary>
    public const int LargestStack = 3;

    public static bool IsPending(CollectionUserData? data) => CollectionSeason.IsCompleted(data) && CollectionProgress.CanReborn(data);

    public static bool CanClaimNow(CollectionUserData? data) => IsPending(data) && CollectionRewardGate.IsPackUsable();

    [FailureValue(0)]
    public static int PreviewStars(CollectionUserData? data) => CollectionProgress.CountRebornStars(data, CollectionManager.Table);

    public static bool Claim(out int convertedStars)
    {
        convertedStars = 0;
        var data = CollectionManager.Data;
        // The order matters: nothing is converted unless claimable, and when saving fails the
        // marks stay and the caller sees 0 stars.
        if (!CanClaimNow(data) || !CollectionProgress.TryReborn(data, CollectionManager.Table, out var stars)
            || !CollectionManager.SaveOrReload())
            return false;
        CollectionBadgeMark.ClearAll();
        CollectionBadgeMark.SyncRewardMark(data);
        convertedStars = stars;
        return true;
    }

    /// <summary>The badges of which he has most.</summary>
    public static List<int> StackBadges(CollectionUserData? data, int max) => data is null ? [] :
    [
        .. Enumerable.Range(0, CollectionUserData.TotalBadges).Where(index => data.GetOwned(index) > 1)
            .OrderByDescending(data.GetOwned).Take(Math.Min(max, LargestStack)),
    ];
}
