/*
 * Shows a bundle's rewards as a row of cells with plus signs between them, scaled down when there
 * are many. Build creates the cells once, hidden; Init fills and reveals them, Show does the same
 * with a click sound, and HideAll puts the tooltip away.
 */
namespace Orbolo;

/// <summary>Shows what is in a banner's bundle, in the offer's own order.</summary>
public class TooltipHandler : Component
{
    const int Cells = 8, CellsAtFullSize = 5;

    [Bound] internal RewardDrawer[] rewardDrawers = null!;

    /// <summary>The sign before each cell but the first.</summary>
    [Bound] internal GameObject[] plus = null!;

    [Bound] internal Transform row = null!;

    public ZelqResult Show(List<RewardInfo> rewardInfos)
    {
        Init(rewardInfos);
        return SoundWrapper.Play("common_button");
    }

    public ZelqResult Init(List<RewardInfo> rewardInfos)
    {
        gameObject.SetActive(true);
        // Goes over all cells, not just the needed ones, so a shorter list clears what a longer
        // one left. Rewards past the eighth aren't drawn.
        foreach (var (index, cell) in rewardDrawers.Index())
        {
            var isShown = index < rewardInfos.Count;
            cell.Shown(isShown);
            // There is one sign fewer than cells: plus[0] stands before cell 1.
            if (index > 0)
                plus[index - 1].SetActive(isShown);
            if (isShown)
                cell.DrawNewReward(rewardInfos[index]);
        }
        // Up to 5 rewards keep full size, 6 give about 0.83, 8 or more 0.625. Without the cast the
        // integer division would turn 5/8 into 0.
        row.Scaled((float)CellsAtFullSize / Math.Clamp(rewardInfos.Count, CellsAtFullSize, Cells));
        return ZelqResult.Success;
    }

    public void HideAll() => gameObject.SetActive(false);

    internal static TooltipHandler Build(Component parent)
    {
        var tooltip = parent.Box("tip", 640, 130).Off().Add<TooltipHandler>();
        tooltip.Picture("tip_arrow").At(286, 1, ChildAlign.LowerCentre);
        tooltip.row = tooltip.Row(0, 1000, RewardKit.CellSize).At(0, 4).transform;
        tooltip.rewardDrawers = new RewardDrawer[Cells];
        tooltip.plus = new GameObject[Cells - 1];
        // Each sign is made before its cell, so that they alternate in the row.
        for (var i = 0; i < Cells; i++)
        {
            if (i > 0)
                tooltip.plus[i - 1] = tooltip.row.Icon("mark_plus", 22).Tinted(Pal.InkSoft).gameObject;
            tooltip.rewardDrawers[i] = tooltip.row.RewardCell();
        }
        return tooltip;
    }
}
