/*
 * Shows rewards with no chest around them. Initialize does all the work: it starts the animator's
 * trigger for the count or, for CollectionFinal, holds the animator and places the cells itself in
 * two rows. OpenChest therefore has nothing left to wait for.
 */
namespace Orbolo;

/// <summary>No chest at all: the rewards appear by themselves as soon as they are drawn.</summary>
public class RewardWithoutChest : RewardChestBase
{
    public override ZelqResult Initialize(IReadOnlyList<RewardInfo> rewardInfos, EventType eventType, int rank)
    {
        var result = base.Initialize(rewardInfos, eventType, rank);
        if (result.HasError())
            return result;
        if (eventType == EventType.CollectionFinal)
        {
            // Held first, so that the animator doesn't overwrite the places and scales set next.
            // Only active cells are laid out, since a hidden one would take up a place in its row.
            FreezeAnimator();
            LayoutCollectionFinal([.. GetDrawers().Where(static cell => cell.gameObject.ActiveSelf)]);
        }
        else
            animator.SetTrigger(itemCount switch { 1 => "1_single", 2 => "2_noChest", _ => itemCount.ToString() });
        return ZelqResult.Success;
    }

    public override Task OpenChest(string? triggerOverride = null) => Task.CompletedTask;

    /// <summary>The emblem and the coins stand large above the rest.</summary>
    [NonTryCatchable]
    public void LayoutCollectionFinal(List<RewardDrawer> drawers)
    {
        // Find takes the first match or null, and OfType drops the nulls. Without an emblem the
        // coins stand alone in the upper row, and a second coin cell goes to the lower one.
        RewardDrawer?[] heroes =
        [
            drawers.Find(static cell => CollectionEmblemItem.IsEmblem(cell.ItemId)),
            drawers.Find(static cell => cell.ItemId == Common.ITEM_COIN),
        ];
        List<RewardDrawer> top = [.. heroes.OfType<RewardDrawer>()];
        LayoutRow(top, y: 140, visualHeight: 170, spacing: 220);
        LayoutRow([.. drawers.Except(top)], y: -120, visualHeight: 92, spacing: 120);
    }

    /// <summary>All measures are units of the chest's parent.</summary>
    [NonTryCatchable]
    public void LayoutRow(IReadOnlyList<RewardDrawer> drawers, float y, float visualHeight, float spacing)
    {
        var parent = transform.Parent!;
        foreach (var (index, cell) in drawers.Index())
        {
            if (CollectionEmblemItem.IsEmblem(cell.ItemId))
                cell.CountText.Live()?.gameObject.SetActive(false);
            var node = cell.transform;
            node.SetParent(transform, keepWorld: false);
            node.LocalAngles = Vector3.Zero;
            node.LocalScale = Vector3.One; // the animator, which would let it grow, is held
            node.LocalScale = cell.ScaleForVisualHeight(visualHeight, parent);

            // The difference of two world points keeps the parent's scale and rotation but drops
            // its position, leaving a pure shift from the chest.
            var offset = parent.ToWorld(new(RewardAnimator.SpreadOffset(index, drawers.Count, spacing, y), 0)) - parent.Position;
            // Centres the visible picture, not the node's pivot: if the picture sits 10 above the
            // pivot, the node goes 10 lower. The scale is already set, since it changes that
            // distance.
            node.Position = transform.Position + offset - (cell.VisualPosition - node.Position);
        }
    }
}
