/*
 * Builds and lays out the shelves: a board unit holds cells, a cell holds slots, and a slot's
 * anchor holds the good. The Build methods make the object trees and fill the bound fields; Setup
 * and SetupEdges then give sizes, indices and the walls that fit a cell's place in its row. The
 * static width helpers and SetupEdges follow the same column rules, so a change to one must be
 * made in the other. The strip item ties the stage strip to this event's rewards and pictures.
 */
namespace Orbolo.TidyMart;

/// <summary>A piece of furniture: rows of shelves under one top. A small one may stand on a larger one.</summary>
public class TidyMartBoardUnitView : Component
{
    [Bound] internal RectTransform cellsRoot = null!, pattern = null!;
    [Bound] internal GameObject feet = null!;

    public RectTransform CellsRoot => cellsRoot;

    public RectTransform Rect => gameObject.rect;

    /// <param name="patternBottomTrim">Lets the top of the unit below show through.</param>
    public void Setup(float width, float height, float patternBottomTrim)
    {
        Rect.SetSize(new(width, height));
        pattern.Fill(left: 8, right: 8, bottom: patternBottomTrim);
        // A trim above 0 means that another unit is below, so the feet are hidden. With 0 the unit
        // stands on the ground and shows them.
        feet.SetActive(patternBottomTrim <= 0);
    }

    [Template(nameof(TidyMartBoardUnitView))]
    static GameObject Build()
    {
        var unit = GameObject.Rect(nameof(TidyMartBoardUnitView)).Add<TidyMartBoardUnitView>();
        // The box starts at 0 by 0 because Across sets its size through offsets. Here the bar is
        // 40 high, with 34 of it below the unit's edge.
        unit.feet = Across(unit.Box("mart_feet", 0, 0), y: 0, from: -34, to: 6, overhang: 0).gameObject;
        unit.pattern = unit.Box("mart_back", 0, 0).Named("img_board_pattern").Fill().Rect;
        unit.cellsRoot = unit.Rect("Cells").Fill();
        Across(unit.Box("mart_top", 0, 0), y: 1, from: -8, to: 38, overhang: 6);
        return unit.gameObject;
    }

    /// <summary>Lays a bar along the unit's foot (0) or top (1).</summary>
    static RectTransform Across(Image bar, float y, float from, float to, float overhang)
    {
        // Both anchors share one y and span the full width, so the bar widens with the unit while
        // its height stays to - from: 38 + 8 = 46 for the top.
        bar.Rect.AnchorMin = new(0, y);
        bar.Rect.AnchorMax = new(1, y);
        bar.Rect.OffsetMin = new(-overhang, from);
        bar.Rect.OffsetMax = new(overhang, to);
        return bar.Rect;
    }
}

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
    /// The last column ends in the outer wall and the others in a divider. In a row of one, 0 &lt;
    /// 0 is false, so the cell gets the wall.
    /// </summary>
    public static float RightMargin(int columnIndex, int cellsInRow) => columnIndex < cellsInRow - 1 ? DividerWidth : RightWallWidth;

    /// <summary>
    /// In a row of three the cells are 239, 215 and 224 wide, which add up to the 678 of
    /// RowWidthFor(3).
    /// </summary>
    public static float CellWidthFor(int columnIndex, int cellsInRow) =>
        LeftMargin(columnIndex) + ContentWidth + RightMargin(columnIndex, cellsInRow);

    /// <summary>
    /// Max keeps the divider count from going below zero when a row has no cells.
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
        IsFirstInRow = columnIndex < 1;
        leftEdge.SetActive(IsFirstInRow);
        rightEdge.SetActive(columnIndex >= cellsInRow - 1);
        divider.SetActive(columnIndex < cellsInRow - 1);
        // Content starts after the left wall in the first column and at 0 in the others, so slots
        // and shading never lie under the wall. Y is kept.
        content.AnchoredPosition = content.AnchoredPosition with { X = LeftMargin(columnIndex) };
        bottomEdge.gameObject.SetActive(showBottom && IsFirstInRow);
        // The floor hangs from the first cell's lower left corner and is as wide as the whole row,
        // so one picture runs under the neighbours too.
        bottomEdge.SetWidth(RowWidthFor(cellsInRow));
    }

    /// <summary>
    /// Gives null for an index outside the array, a negative one included.
    /// </summary>
    public TidyMartSlotView? GetSlot(int slotIndex) => slots.ElementAtOrDefault(slotIndex);

    [Template(nameof(TidyMartCellView))]
    static GameObject Build()
    {
        var cell = GameObject.Rect(nameof(TidyMartCellView)).Add<TidyMartCellView>();
        cell.bottomEdge = cell.Box("mart_floor", ContentWidth, 40).Pivot(0, 0).At(0, 0, ChildAlign.LowerLeft).Rect;
        cell.leftEdge = Wall(LeftWallWidth, 0, ChildAlign.LowerLeft);
        cell.rightEdge = Wall(RightWallWidth, 1, ChildAlign.LowerRight);
        cell.divider = Wall(DividerWidth, 1, ChildAlign.LowerRight);
        cell.content = cell.Rect("Content", ContentWidth, CellHeight).Pivot(0, 0).At(0, 0, ChildAlign.LowerLeft);
        cell.content.Picture("mart_shade");
        cell.backLayerRoot = cell.content.Rect("Behind", 184, 120).Pivot(.5f, 0).At(5, 36, ChildAlign.LowerCentre).Scaled(.92f);
        // Built in index order, so a slot's place in the array is the SlotIndex that Setup hands
        // it.
        cell.slots = [.. Enumerable.Range(0, TidyMartStageConfig.SlotsPerCell).Select(i => TidyMartSlotView.Build(cell.content, i))];
        return cell.gameObject;

        // The pivot sits on the same side as the corner, so a wall grows inward and stays within
        // the cell's width.
        GameObject Wall(float width, float side, ChildAlign corner) =>
            cell.Box("mart_wall", width, CellHeight).Pivot(side, 0).At(0, 0, corner).gameObject;
    }
}

/// <summary>A place in a shelf's front row. Its area takes the goods that are let go over it.</summary>
public class TidyMartSlotView : Component
{
    [Bound] internal RectTransform objectAnchor = null!;

    public RectTransform Anchor => objectAnchor;

    public int CellIndex { get; private set; }

    public int SlotIndex { get; private set; }

    /// <summary>
    /// Looked up under the anchor on each read, so it follows a good that is moved to another
    /// parent.
    /// </summary>
    public TidyMartObjectView? Good => objectAnchor.GetInChildren<TidyMartObjectView>();

    public void Setup(int cellIndex, int slotIndex) => (CellIndex, SlotIndex) = (cellIndex, slotIndex);

    /// <summary>The outer slots reach halfway into the walls, so that no drop falls between two shelves.</summary>
    internal static TidyMartSlotView Build(RectTransform shelf, int index)
    {
        const float pitch = 64, reach = 12;
        // Gives -1, 0 and 1 for the three slots. The areas are 76, 64 and 76 wide with centres at
        // -70, 0 and 70, so the left one ends at -32, just where the middle one begins.
        var side = index - 1;
        var area = shelf.Rect($"Slot {index}", pitch + Math.Abs(side) * reach, TidyMartCellView.CellHeight).At(side * (pitch + reach / 2), 0);
        var slot = area.Add<Image>().Tinted(Tint.Clear).Add<TidyMartSlotView>();
        // Shifts the anchor back by the 6 that the wider area moved it outward. The goods thus
        // stand at -64, 0 and 64, evenly spaced.
        slot.objectAnchor = area.Rect("Anchor", pitch, 100).At(-side * reach / 2, 68, ChildAlign.LowerCentre);
        return slot;
    }
}

/// <summary>A stage in the strip above the shelves.</summary>
public class TidyMartStageItem : StageStripItem
{
    protected override string LabelFormat => TidyMartPopup.StageFormat;

    protected override RewardInfo[] ConfiguredRewards => TidyMartStageConfig.GetStageRewards(stageNumber);

    public override void ShowRewardBubble()
    {
        // A stage whose chest is hidden has nothing to point at, so the call is dropped.
        if (imgChest.gameObject.ActiveSelf)
            base.ShowRewardBubble();
    }

    /// <summary>
    /// The rewards are not looked at; IsGrand alone picks the chest.
    /// </summary>
    protected override string ChestPicture(IReadOnlyList<RewardInfo> rewards) => IsGrand ? "mart_chest_grand" : "mart_chest1";
}
