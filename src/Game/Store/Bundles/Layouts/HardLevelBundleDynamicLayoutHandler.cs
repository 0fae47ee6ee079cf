/*
 * Shows the booster groups that the rewards call for, then gives the active holders a common
 * scale, spacing and bottom padding.
 */
namespace Popup.StorePopup;

/// <summary>The shelf of the hard level's bundle.</summary>
public class HardLevelBundleDynamicLayoutHandler : BundleLayout
{
    [Bound] internal List<HardLevelBundleItemHolder> itemHolders = [];
    [Bound(Optional = true)] internal GameObject? playboosterLayout, readyboosterInfinityLayout;

    /// <summary>It shares the popup with the video, and moves closer together.</summary>
    internal bool isNonPuLayout;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        playboosterLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsPlayBooster));
        readyboosterInfinityLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsInfinity));
        var shown = itemHolders.FindAll(static holder => holder.gameObject.ActiveSelf);
        // Two holders with isNonPuLayout get scale .85 and spacing -10; a lone holder keeps scale
        // 1 and spacing 15 even then. From two holders on, a bottom padding of 30 leaves room for
        // the count they may share.
        var isCompact = shown.Count >= 2 && isNonPuLayout;
        foreach (var holder in shown)
            holder.UpdateLayout(isCompact ? .85f : 1, isCompact ? new(-10) : new(15, 0), shown.Count >= 2 ? 30 : 0, shown.Count);
    }
}
