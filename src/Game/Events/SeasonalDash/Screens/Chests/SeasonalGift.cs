/*
 * Fills a gift box with the rewards of a stage and plays its opening over them. A subclass makes
 * the gift with On and calls Draw first, since OpenChest passes the count stored there to the
 * animator.
 */
namespace Orbolo;

/// <summary>The gift of a stage, which opens over its rewards.</summary>
public abstract class SeasonalGift : Component
{
    [Bound] internal Animator animator = null!;
    [Bound] internal RewardDrawerHolder drawerHolder = null!;

    int itemCount;

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OpenChest()
    {
        await animator.OpenOver(itemCount);
        return ZelqResult.Success;
    }

    protected static T On<T>(RewardChest box) where T : SeasonalGift, new()
    {
        var gift = box.Add<T>();
        gift.animator = box.animator;
        gift.drawerHolder = box.drawerHolder!;
        return gift;
    }

    /// <summary>
    /// The count is taken after Resolve, whose null result counts as empty. The drawers are drawn
    /// before the count is checked against most.
    /// </summary>
    protected ZelqResult Draw(IReadOnlyList<RewardInfo> rewardInfos, int most)
    {
        var rewards = CollectionRewardGate.Resolve(rewardInfos) ?? [];
        itemCount = rewards.Count;
        drawerHolder.DrawDrawers(rewards, glow: true, useNewDrawer: true);
        return DebugWrapper.CheckAssert(
            itemCount >= 1 && itemCount <= most, () => $"SeasonalRewardChest.Initialize::reward count out of range!!: {itemCount}")
            ? ZelqResult.Failure
            : ZelqResult.Success;
    }
}
