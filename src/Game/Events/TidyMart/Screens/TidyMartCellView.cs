/*
 * Draws one shelf and works out the widths by which shelves line up in a row. Walls belong to the
 * ends of a row and dividers stand between its shelves, so a shelf's width depends on its column.
 * Setup gives the shelf and its slots their indices, and SetupEdges then shows the parts that fit
 * its place in the row.
 */
namespace Orbolo.TidyMart;

/// <summary>One shelf, with its walls, its three slots and the row behind them.</summary>
public class TidyMartCellView : Component
{
    public const float ContentWidth = 200, CellHeight = 160, LeftWallWidth = 24, RightWallWidth = 24, DividerWidth = 15;

    [Bound] internal TidyMartSlotView[] slots = null!;
    [Bound] internal RectTransform backLayerRoot = null!, content = null!, bottomEdge = null!;
    [Bound] internal GameObject leftEdge = null!, rightEdge = null!, divider = null!;

    public int CellIndex { get; private set; }

    public bool IsFirstInRow { get; private set; }

    public IReadOnlyList<TidyMartSlotView> Slots => slots;

    public RectTransform BackLayerRoot => backLayerRoot;

    public static float LeftMargin(int columnIndex) => columnIndex < 1 ? LeftWallWidth : 0;

    /// <summary>
    /// A shelf with a neighbour on its right ends in a divider, the last one in the wall. The
    /// divider belongs to the left shelf of the pair, which is why LeftMargin is 0 after the first
    /// column.
    /// </summary>
    public static float RightMargin(int columnIndex, int cellsInRow) => columnIndex < cellsInRow - 1 ? DividerWidth : RightWallWidth;

    public static float CellWidthFor(int columnIndex, int cellsInRow) =>
        LeftMargin(columnIndex) + ContentWidth + RightMargin(columnIndex, cellsInRow);

    /// <summary>
    /// Must equal the sum of CellWidthFor over the row. For three shelves: 24 + 600 + 2 * 15 + 24 =
    /// 678, and the shelves are 239 + 215 + 224 = 678. The Max keeps an empty row from counting a
    /// negative divider.
    /// </summary>
    public static float RowWidthFor(int cellsInRow) =>
        LeftWallWidth + cellsInRow * ContentWidth + Math.Max(cellsInRow - 1, 0) * DividerWidth + RightWallWidth;

    public void Setup(int cellIndex)
    {
        CellIndex = cellIndex;
        for (var i = 0; i < slots.Length; i++)
            slots[i].Setup(cellIndex, i);
    }

    /// <summary>The first shelf of a row carries the floor of all.</summary>
    public void SetupEdges(int columnIndex, int cellsInRow, bool showBottom)
    {
        // A row of one shelf is both first and last: it shows both walls and no divider.
        IsFirstInRow = columnIndex < 1;
        leftEdge.SetActive(IsFirstInRow);
        rightEdge.SetActive(columnIndex >= cellsInRow - 1);
        divider.SetActive(columnIndex < cellsInRow - 1);
        // Moves the content clear of the left wall in the first column; elsewhere it starts at the
        // shelf's edge.
        content.AnchoredPosition = content.AnchoredPosition with { X = LeftMargin(columnIndex) };
        bottomEdge.gameObject.SetActive(showBottom && IsFirstInRow);
        // Wide enough for the whole row, since the other shelves hide their own floor.
        bottomEdge.SetWidth(RowWidthFor(cellsInRow));
    }

    /// <summary>
    /// Null for an index outside the slots.
    /// </summary>
    public TidyMartSlotView? GetSlot(int slotIndex) => slots.ElementAtOrDefault(slotIndex);

    [Template(nameof(TidyMartCellView))]
    static GameObject Build()
    {
        var cell = GameObject.Rect(nameof(TidyMartCellView)).Add<TidyMartCellView>();
        cell.bottomEdge = cell.Box("mart_floor", ContentWidth, 40).Pivot(0, 0).At(0, 0, ChildAlign.LowerLeft).Rect;
        cell.leftEdge = Wall(LeftWallWidth, 0, ChildAlign.LowerLeft);
        cell.rightEdge = Wall(RightWallWidth, 1, ChildAlign.LowerRight);
        // Shares the lower right corner with the right wall; SetupEdges shows one of the two.
        cell.divider = Wall(DividerWidth, 1, ChildAlign.LowerRight);
        cell.content = cell.Rect("Content", ContentWidth, CellHeight).Pivot(0, 0).At(0, 0, ChildAlign.LowerLeft);
        cell.content.Picture("mart_shade");
        cell.backLayerRoot = cell.content.Rect("Behind", 184, 120).Pivot(.5f, 0).At(5, 36, ChildAlign.LowerCentre).Scaled(.92f);
        cell.slots = [.. Enumerable.Range(0, TidyMartStageConfig.SlotsPerCell).Select(i => TidyMartSlotView.Build(cell.content, i))];
        return cell.gameObject;

        GameObject Wall(float width, float side, ChildAlign corner) =>
            cell.Box("mart_wall", width, CellHeight).Pivot(side, 0).At(0, 0, corner).gameObject;
    }
}
