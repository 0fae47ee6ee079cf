namespace Orbolo;

/// <summary>Hands the badge packs of a claim over to the album, after its other rewards have floated off.</summary>
public static class PackHandoff
{
    /// <summary>The album is showing a pack that floated up from a reward.</summary>
    public static bool IsBusy => CollectionPackInbox.IsPresentingReward;

    /// <summary>The packs come lowest grade first; the others keep their order.</summary>
    public static (List<RewardInfo> Ordinary, List<RewardInfo> Packs) Split(IEnumerable<RewardInfo>? rewards)
    {
        var kinds = (rewards ?? []).ToLookup(static reward => CollectionPackItem.IsPack(reward.ItemId));
        return ([.. kinds[false]], RewardDrawerHolder.InDisplayOrder(kinds[true]));
    }

    /// <summary>Opens every copy of every pack, the first from its cell. One that isn't shown stops the rest.</summary>
    [NonTryCatchable]
    public static async Task OpenAsync(
        IReadOnlyList<RewardInfo> packs, IReadOnlyList<RewardDrawer?> cells, string place, CancellationToken ct)
    {
        foreach (var (index, pack) in packs.Index())
        {
            for (var copy = 0; copy < pack.Count; copy++)
            {
                ct.ThrowIfCancellationRequested();
                var origin = copy == 0 && cells.ElementAtOrDefault(index).Live() is { } cell ? CollectionPackOrigin.Capture(cell) : null;
                if (!await CollectionPackInbox.OpenFromRewardAsync(pack.ItemId, place, false, origin))
                    return;
            }
        }
    }
}
