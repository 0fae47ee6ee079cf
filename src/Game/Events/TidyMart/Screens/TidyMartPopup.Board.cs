/*
 * Turns the board in the record into views. RebuildBoard clears the old ones, splits the cells
 * into one or two units and draws them from the ground up; RefreshCell redraws a single shelf, and
 * PromoteCellFront animates its back row coming forward. Cells are numbered from the upper unit
 * down and row by row, and views are looked up by that number. The methods read the record as it
 * stands, so a change to the board must be made there before they are called.
 */
namespace Orbolo.TidyMart;

// Draws the board: units of shelves, their front goods and the shapes behind them.
public partial class TidyMartPopup
{
    const float UpperBoardPatternBottomTrim = 38, BoardScaleNarrow = 1.15f, BoardScaleWide = 1.03f, PromoteDuration = .3f;
    const float CellHeight = TidyMartCellView.CellHeight;

    [Bound] internal RectTransform boardRoot = null!;

    readonly List<TidyMartBoardUnitView> boardUnits = [];
    readonly List<TidyMartCellView> cellViews = [];

    /// <summary>
    /// Indexed by cell, so a view is found without regard to the order in which the units were
    /// built.
    /// </summary>
    TidyMartCellView?[] cellViewByIndex = [];

    /// <summary>
    /// Found by looking in the drag layer, where a good moves when it is picked up; null when
    /// nothing is carried.
    /// </summary>
    TidyMartObjectView? DraggedGood => dragLayer.GetInChildren<TidyMartObjectView>();

    /// <summary>The upper one first.</summary>
    public static (int Columns, int Rows)[] GetSubBoards(int cellCount)
    {
        // Rows are rounded up: 5 cells give 3 columns and (5 + 2) / 3 = 2 rows with one place left
        // free, 6 give 2 by 3, and 12 give 3 by 4. Seven and eleven are split instead into a
        // narrow unit on a wider one: 4 + 3 and 2 + 9.
        var columns = cellCount switch { < 5 or 6 => 2, < 10 or 12 => 3, _ => 4 };
        return cellCount switch
        {
            7 => [(2, 2), (3, 1)],
            11 => [(2, 1), (3, 3)],
            _ => [(columns, (cellCount + columns - 1) / columns)],
        };
    }

    public TidyMartCellView? GetCellView(int cellIndex) => cellViewByIndex.ElementAtOrDefault(cellIndex);

    internal void RebuildBoard()
    {
        // A carried good hangs in the drag layer and not in a unit, so removing the units would
        // leave it behind.
        DestroyDragLayerObject();
        boardUnits.ForEach(Remove);
        boardUnits.Clear();
        cellViews.Clear();
        if (Record.board is not { } board)
            return;

        cellViewByIndex = new TidyMartCellView?[board.CellCount];
        var subBoards = GetSubBoards(board.CellCount);
        // Boards of at most two columns are drawn larger, as they leave more width free.
        boardRoot.Scaled(subBoards.Max(unit => unit.Columns) < 3 ? BoardScaleNarrow : BoardScaleWide);
        var halfHeight = subBoards.Sum(unit => unit.Rows) * CellHeight / 2;
        // From the ground up, so that an upper unit is drawn over the one that it stands on.
        for (var i = subBoards.Length - 1; i >= 0; i--)
        {
            var above = subBoards[..i];
            // With 7 cells the units have 2 and 1 rows, so the board is 480 high and its top is at
            // 240. The lower unit starts at 240 - 320 = -80 with cell 4, the upper one at 240 with
            // cell 0.
            var top = halfHeight - above.Sum(unit => unit.Rows) * CellHeight;
            var firstCell = above.Sum(unit => unit.Columns * unit.Rows);
            BuildUnit(board, subBoards[i], firstCell, top, isLowest: i == subBoards.Length - 1);
        }
    }

    /// <summary>
    /// Relies on each template being registered under the name of its component's type.
    /// </summary>
    static T Make<T>(Transform parent) where T : Component => Templates.Get(typeof(T).Name)!.Create<T>(parent);

    static void Remove(Component? view)
    {
        if (view == null)
            return;
        // Hidden first, so it is gone from sight at once even if the destruction is carried out
        // later.
        view.gameObject.SetActive(false);
        Destroy(view.gameObject);
    }

    /// <summary>
    /// An id outside the pool gives no sprite instead of an error.
    /// </summary>
    static Sprite? GetSprite(int objId) =>
        TidyMartStageConfig.ObjectPool.ElementAtOrDefault(objId).SpriteId is { } name ? Sprites.Get(name) : null;

    /// <summary>
    /// A shelf that had no front, or has none now, does not count as promoted.
    /// </summary>
    static bool IsPromotion(TidyMartLayer? before, TidyMartLayer? after) => before != null && after != null && before != after;

    /// <summary>
    /// The column is taken before empty slots are dropped, so a good keeps its place: with goods in
    /// the first and third slot, the columns are 0 and 2. A missing layer gives no goods.
    /// </summary>
    static IEnumerable<(int Column, int ObjId)> GoodsOf(TidyMartLayer? layer) =>
        (layer?.slots ?? []).Index().Where(slot => slot.Item != TidyMartBoardData.Empty);

    static void ClearCellObjects(TidyMartCellView? cellView) =>
        cellView.Live()?.AllInChildren<TidyMartObjectView>(includeInactive: true).ForEach(Remove);

    static List<TidyMartObjectView> CollectBackSilhouettes(TidyMartCellView cellView) =>
        cellView.BackLayerRoot.AllInChildren<TidyMartObjectView>(includeInactive: true);

    static void DestroyFrontObjects(TidyMartCellView cellView)
    {
        // Looks under the slots alone, which leaves the shapes behind the front row for the
        // promotion.
        foreach (var slot in cellView.Slots)
            slot.Anchor.AllInChildren<TidyMartObjectView>(includeInactive: true).ForEach(Remove);
    }

    void DestroyDragLayerObject() => Remove(DraggedGood);

    void BuildUnit(TidyMartBoardData board, (int Columns, int Rows) size, int firstCell, float top, bool isLowest)
    {
        var (columns, rows) = size;
        var width = TidyMartCellView.RowWidthFor(columns);
        // The pivot is the upper left corner, so half the width to the left centres the unit on
        // the board.
        var unit = Make<TidyMartBoardUnitView>(boardRoot).Pivot(0, 1).At(-width / 2, top);
        unit.Setup(width, rows * CellHeight, isLowest ? 0 : UpperBoardPatternBottomTrim);
        boardUnits.Add(unit);

        var x = 0f;
        // The last row may have fewer cells than columns; the second condition ends it where the
        // board ends.
        for (var i = 0; i < columns * rows && firstCell + i < board.CellCount; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            // Each shelf starts where the one before it ends: for three columns at 0, 239 and 454.
            x = column == 0 ? 0 : x + TidyMartCellView.CellWidthFor(column - 1, columns);
            var view = Make<TidyMartCellView>(unit.CellsRoot).Sized(TidyMartCellView.CellWidthFor(column, columns), CellHeight);
            view.Pivot(0, 1).At(x, -row * CellHeight, ChildAlign.UpperLeft);
            view.Setup(firstCell + i);
            // In an upper unit the last row goes without a floor, since it stands on the top of
            // the unit below.
            view.SetupEdges(column, columns, showBottom: isLowest || row < rows - 1);
            cellViews.Add(view);
            cellViewByIndex[view.CellIndex] = view;
            RenderCell(view, board.cells[view.CellIndex]);
        }
    }

    void RenderCell(TidyMartCellView cellView, TidyMartCell cell)
    {
        foreach (var (column, objId) in GoodsOf(cell.Front))
            SpawnFrontGood(objId, cellView.Slots[column]);
        SpawnBackLayerSilhouettes(cellView, cell);
    }

    void SpawnFrontGood(int objId, TidyMartSlotView slot) => SpawnObject(objId, slot.Anchor, slot, x: .5f);

    void SpawnBackLayerSilhouettes(TidyMartCellView cellView, TidyMartCell cell)
    {
        // Just the row directly behind the front is drawn; deeper ones stay unseen until they move
        // up. With three slots the shapes stand at 1/6, 1/2 and 5/6 of the width, and the column
        // is kept so that a promotion can match shape to slot.
        foreach (var (column, objId) in GoodsOf(cell.layers.ElementAtOrDefault(1)))
            SpawnObject(objId, cellView.BackLayerRoot, null, (column + .5f) / TidyMartStageConfig.SlotsPerCell).SetLayerColumn(column);
    }

    /// <param name="slot">None for a dark shape.</param>
    TidyMartObjectView SpawnObject(int objId, RectTransform parent, TidyMartSlotView? slot, float x)
    {
        var view = Make<TidyMartObjectView>(parent);
        view.StandOn(parent, x);
        // Having no slot is what makes it a dark shape.
        view.Initialize(objId, GetSprite(objId), slot, this, silhouette: slot == null);
        return view;
    }

    void RefreshCell(int cellIndex)
    {
        if (GetCellView(cellIndex).Live() is not { } cellView)
            return;
        // Cleared before the record is checked, so a cell that is no longer valid ends up empty.
        ClearCellObjects(cellView);
        if (Record.board?.IsValidCell(cellIndex) == true)
            RenderCell(cellView, Record.board.cells[cellIndex]);
    }

    /// <summary>The row behind has become the front: its shapes slide into their slots and come into colour.</summary>
    void PromoteCellFront(int cellIndex)
    {
        if (GetCellView(cellIndex).Live() is not { } cellView || Record.board?.IsValidCell(cellIndex) != true)
            return;
        var cell = Record.board.cells[cellIndex];
        // The old shapes are collected before the next row is spawned into the same root;
        // afterwards the two could not be told apart.
        var shapes = CollectBackSilhouettes(cellView);
        DestroyFrontObjects(cellView);
        PromoteSilhouettesToFront(cellView, cell.Front, shapes);
        SpawnBackLayerSilhouettes(cellView, cell);
    }

    void PromoteSilhouettesToFront(TidyMartCellView cellView, TidyMartLayer? newFront, List<TidyMartObjectView> shapes)
    {
        foreach (var (column, objId) in GoodsOf(newFront))
        {
            // Both column and id must match, so a shape drawn for another row is not taken for
            // this good. Where none fits, the good is spawned in its slot without the slide.
            var slot = cellView.Slots[column];
            // A quick drop may have redrawn the shelf meanwhile; its shapes are then those of a deeper row.
            if (shapes.Find(shape => shape.LayerColumn == column && shape.ObjectId == objId).Live() is not { } good)
            {
                SpawnFrontGood(objId, slot);
                continue;
            }
            // Taken off the list, so the clean-up at the end spares it and no second good can
            // claim it.
            shapes.Remove(good);
            // StandOn moves the good to the slot at once. Its old world position is put back
            // afterwards, so that the tween can slide it from there to zero, the slot's foot.
            var position = good.transform.Position;
            good.StandOn(slot.Anchor);
            good.transform.Position = position;
            good.PromoteToFront(slot, PromoteDuration);
            Tween.MoveAnchored(good.Rect, Vector2.Zero, PromoteDuration).Ease(Ease.OutCubic);
        }
        // What is left matched no good of the new front.
        shapes.ForEach(Remove);
    }
}
