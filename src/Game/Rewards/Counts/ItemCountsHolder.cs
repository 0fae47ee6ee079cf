namespace Orbolo;

/// <summary>Fills all item counts below it.</summary>
public class ItemCountsHolder : Component
{
    ItemCountHandler[]? itemCounts;

    ItemCountHandler[] ItemCounts => itemCounts ??= [.. AllInChildren<ItemCountHandler>(includeInactive: true)];

    /// <summary>Counts whose item isn't among the rewards hide.</summary>
    public ZelqResult SetData(IReadOnlyList<RewardInfo> infos, bool isX = false)
    {
        foreach (var count in ItemCounts)
            count.FindAndUpdate(infos, isX);
        return ZelqResult.Success;
    }

    /// <summary>In the order in which the counts stand.</summary>
    public ZelqResult SetData(int[] counts)
    {
        foreach (var (label, count) in ItemCounts.Zip(counts))
            label.SetCountText(count);
        return ZelqResult.Success;
    }

    public Transform? GetIconTransform(string itemId) => GetIconTransform(new RewardInfo(itemId, 1));

    public Transform? GetIconTransform(RewardInfo info) => Array.Find(ItemCounts, count => count.Predicate(info)).Live()?.IconTransform;
}
