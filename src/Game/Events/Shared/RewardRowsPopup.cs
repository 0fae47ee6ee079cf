/*
 * Draws a set of rewards in up to five rows of cells, then sends the drawn cells to the reward
 * animator when the player claims. BuildRows makes the container and its rows with their cells
 * switched off, so it or a binding must fill those fields before BuildRewards picks cells, draws
 * them and records them in shownDrawers. ClaimAsync relies on that list and on hasCoinReward, so
 * BuildRewards has to come first.
 */
namespace Orbolo;

/// <summary>Shows rewards in rows that are granted already, and flies them home.</summary>
public abstract class RewardRowsPopup : RewardClaimPopup
{
    const int MaxRows = 5, FullSizeRowCount = 3;
    const float SingleRowScale = 1.1f;

    [Bound] internal RectTransform rowContainer = null!;
    [Bound] internal RectTransform[] rewardRows = null!;

    protected readonly List<RewardDrawer> shownDrawers = [];

    bool hasCoinReward;

    /// <param name="coinBeforeGrant">Negative for what the wallet holds.</param>
    protected void BuildRewards(IReadOnlyList<RewardInfo> rewards, int coinBeforeGrant)
    {
        // Cells are filled from this list in order, so the comparer on ItemId decides which reward
        // stands first.
        var sorted = rewards.OrderBy(static reward => reward.ItemId, RewardDrawerHolder.RewardInfoComparer).ToList();
        var layout = GetRowLayout(sorted.Count);
        // Up to three rows keep full size and more shrink to fit: 4 rows give 3/4 = 0.75, 5 rows
        // give 0.6.
        rowContainer.Scaled((float)FullSizeRowCount / Math.Max(layout.Length, FullSizeRowCount));
        foreach (var (index, row) in rewardRows.Index())
        {
            var count = layout.ElementAtOrDefault(index);
            row.Scaled(layout.Length == 1 ? SingleRowScale : 1).gameObject.SetActive(count > 0);
            foreach (var cell in row.AllInChildren<RewardDrawer>(includeInactive: true).Take(count))
            {
                cell.gameObject.SetActive(true);
                // The count of drawers shown so far doubles as the index of the next reward across
                // all rows, so shownDrawers must be empty when the loop begins.
                cell.DrawNewReward(sorted[shownDrawers.Count], glow: true);
                shownDrawers.Add(cell);
            }
        }
        hasCoinReward = HasCoin(sorted);
        HideCoins(coinBeforeGrant);
    }

    [SkipExecTimeCheck]
    protected override async Task ClaimAsync()
    {
        coinStatusBarHandler.gameObject.SetActive(hasCoinReward);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        // Switched off before the animation is awaited, so a second tap can't start another
        // flight.
        btnClaim.Enabled = false;
        await PlayGainAnimationAsync(shownDrawers);
    }

    protected virtual Task PlayGainAnimationAsync(List<RewardDrawer> cells)
    {
        cells.ForEach(cell => cell.transform.SetParent(rewardAnimator.RewardObjRoot));
        return FlyAsync(cells);
    }

    /// <param name="columnGap">Between cells, before they are scaled.</param>
    protected void BuildRows(RectTransform root, float cellScale, float columnGap, float rowGap)
    {
        rowContainer = root.Rect("Rewards");
        var rows = rowContainer.Column(rowGap, 480, 1000).Scaled(cellScale);
        rewardRows = [.. Enumerable.Range(0, MaxRows).Select(_ => BuildRow(rows, columnGap))];
        BuildClaim(root);
    }

    /// <summary>
    /// Rewards beyond MaxRows times MaxColumns are left out of the layout and so aren't drawn.
    /// </summary>
    static int[] GetRowLayout(int count) => RewardRowLayout.Split(Math.Min(count, MaxRows * RewardRowLayout.MaxColumns));

    static RectTransform BuildRow(Component parent, float columnGap)
    {
        var row = parent.Row(columnGap, 480, RewardKit.CellSize);
        for (var i = 0; i < RewardRowLayout.MaxColumns; i++)
            row.RewardCell().Off();
        return row.gameObject.rect;
    }
}
