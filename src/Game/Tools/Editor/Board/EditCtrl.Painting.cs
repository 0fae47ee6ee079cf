/*
 * Changes the board's two layers, pieces in grid and covers in gridCover, by brush, eraser, line
 * insertion and eyedropper. Painting runs from a list of cells through SetBubbleToPoint and
 * SetBubble, which settles the number or colour, to Replace. Replace and DeleteBubble record their
 * changes in the stroke's command, so they are the way to change a cell if undo is to work. The
 * wheel is the exception: it alters a number in place, without a record.
 */
namespace Orbolo;

// The brush, the eraser and the eyedropper.
partial class EditCtrl
{
    bool HasBrush => currentBubble is { IsActive: true, IsValid: true } || currentBubbleCover is { IsActive: true, IsValid: true };

    void OnLeftDrag(Cell point)
    {
        if (IsInGrid(point) && HasBrush)
            SetBubbles(GetShape(point) ?? [point]);
    }

    void OnLeftClickChangeSameTypeAll(Cell point) => SetBubbles(GetSameTypeAll(point));

    void OnLeftClickChangeLinkedSameType(Cell point) => SetBubbles(GetLinkedSameTypeAll(point));

    void SetBubbles(List<Cell> points)
    {
        // Shapes are built without regard to the board's edge, so cells beside the grid are
        // dropped before the layers are indexed.
        foreach (var point in points.Where(IsInGrid))
            SetBubbleToPoint(point);
    }

    /// <summary>Paints what the page shows as the brush.</summary>
    protected virtual void SetBubbleToPoint(Cell point)
    {
        // The cover goes first, so SetBubble judges it by the piece that was there before this
        // paint.
        Paint(Page!.currentBubbleCover, gridCover);
        Paint(Page.currentBubble, grid);

        void Paint(BubbleHandler brush, BubbleHandler?[,] layer)
        {
            // A held button comes here every frame; a cell that already matches the brush is
            // skipped and adds nothing to the history.
            if (brush.ShownRecord() is { } bubble && !IsEmpty(bubble) && !IsEquals(bubble, layer, point))
                SetBubble(point, layer, DepthOf(layer), bubble);
        }
    }

    /// <summary>Keys and locks get a free number, and a plain colour on another makes a bubble of two.</summary>
    /// <param name="info">Null for the brush.</param>
    void SetBubble(Cell point, BubbleHandler?[,] targetGrid, int z, Data.Rizuzi? info)
    {
        info ??= (z == CoverDepth ? currentBubbleCover : currentBubble).Rizuzi;
        var type = info.Kind;
        var color = info.c;
        var isOnButterfly = z == CoverDepth && RecordAt(grid, point) is { Kind: BubbleType.Butterfly };
        // A piece of the Butterfly kind takes none of these four covers; the cell stays as it is.
        if (isOnButterfly && type is BubbleType.Wing or BubbleType.MysteryHat or BubbleType.ColorSplash or BubbleType.Spark)
            return;
        if (IsNumbered(type))
        {
            color = GetNextAvailableID(type, point, targetGrid);
            // The cell already holds this kind, so a drag that lingers doesn't renumber it.
            if (color == None)
                return;
        }
        if (type == BubbleType.Normal && RecordAt(targetGrid, point) is { Kind: BubbleType.Normal } there)
        {
            // Only two different single colours can be joined. Painting 3 on 5 stores
            // DuoColor.Of(3, 5); painting 5 on 5, or anything on a bubble that already has two,
            // changes nothing.
            if (color > LastSingleColor || there.c > LastSingleColor || there.c == color)
                return;
            color = DuoColor.Of(color, there.c);
        }
        Replace(point, targetGrid, CreateBubble(point.X, point.Y, info.t, color));
    }

    /// <summary>Recorded in the history.</summary>
    /// <param name="bubble">Its type and colour; null empties the cell.</param>
    [NonTryCatchable]
    void Replace(Cell point, BubbleHandler?[,] layer, Data.Rizuzi? bubble)
    {
        // Removing first puts the old record into the history ahead of the new one, which undo
        // needs to bring it back.
        DeleteBubble(point, layer);
        if (bubble is null)
            return;
        Put(layer, CreateBubble(point.X, point.Y, bubble.t, bubble.c));
        // Has to follow Put, because this overload of AddCommand reads the type and colour from
        // the cell.
        AddCommand(EditCommand.CommandType.CREATE, DepthOf(layer), layer, point.X, point.Y);
    }

    static bool IsNumbered(BubbleType type) => type is BubbleType.Key or BubbleType.Lock;

    /// <summary>The lowest number that no key, or no lock, has; -1 when the cell holds one already.</summary>
    int GetNextAvailableID(BubbleType type, Cell point, BubbleHandler?[,] targetGrid)
    {
        if (RecordAt(targetGrid, point)?.t == (int)type)
            return None;
        if (!IsNumbered(type))
            return 0;
        // Keys are counted among the pieces and locks among the covers, so each kind has its own
        // row of numbers.
        var layer = type == BubbleType.Key ? grid : gridCover;
        var used = AllCells.Select(cell => RecordAt(layer, cell)).Where(bubble => bubble?.t == (int)type)
            .Select(static bubble => bubble!.c).ToHashSet();
        // With 0, 1 and 3 in use the candidates are 0 to 3 and the result is 2. With 0, 1 and 2 in
        // use it is 3: there is one candidate more than used numbers, so First can't fail.
        return Enumerable.Range(0, used.Count + 1).First(number => !used.Contains(number));
    }

    void OnRightDrag(Cell point)
    {
        if (!IsInGrid(point))
            return;
        // The options are flags, so one drag can erase from both layers, from one or from neither.
        if (Mouse1Option.HasFlag(Mouse1OptionType.PIECE))
            DeleteBubbles(point, grid);
        if (Mouse1Option.HasFlag(Mouse1OptionType.OTHERS))
            DeleteBubbles(point, gridCover);
    }

    /// <summary>
    /// The cells are collected in full before the first is deleted, so the deletions can't disturb
    /// the search.
    /// </summary>
    void OnRightClickRemoveSameTypeAll(Cell point) => GetSameTypeAll(point).ForEach(cell => DeleteBubbles(cell, grid));

    void OnRightClickRemoveLinkedSameType(Cell point) => GetLinkedSameTypeAll(point).ForEach(cell => DeleteBubbles(cell, grid));

    void DeleteBubbles(Cell point, BubbleHandler?[,] target)
    {
        foreach (var cell in GetShape(point) ?? [point])
            DeleteBubble(cell, target);
    }

    [NonTryCatchable]
    void DeleteBubble(Cell point, BubbleHandler?[,] target)
    {
        if (RecordAt(target, point) is null)
            return;
        // Recorded before Take, while the cell still holds what undo has to restore.
        AddCommand(EditCommand.CommandType.REMOVE, DepthOf(target), target, point.X, point.Y);
        Take(target, point);
    }

    void OnLeftClick(Cell point)
    {
        // The cell is stored even when it lies beside the grid, so moving off the grid and back
        // inserts lines again.
        if (IsNewInStroke(point) && IsInGrid(point))
            AddTowLinesInGrid(point);
    }

    void OnRightClick(Cell point)
    {
        if (IsNewInStroke(point) && IsInGrid(point))
            DeleateTowLinesInGrid(point);
    }

    /// <summary>Always two, so that the lines below keep their lengths. The last two are lost.</summary>
    void AddTowLinesInGrid(Cell point)
    {
        for (var y = Coordinate.MaxHeight - 1; y >= point.Y; y--)
            CopyLine(y - 2 >= point.Y ? y - 2 : None, y);
    }

    void DeleateTowLinesInGrid(Cell point)
    {
        // Runs downwards, the reverse of the insertion, since each line is filled from one further
        // down. The last two read past the grid and become empty.
        for (var y = point.Y; y < Coordinate.MaxHeight; y++)
            CopyLine(y + 2, y);
    }

    /// <summary>Exactly: keys and locks keep their numbers. A line outside the grid is empty.</summary>
    void CopyLine(int from, int to)
    {
        // Walks the target's cells, which fit the source because lines two apart have the same
        // length.
        foreach (var cell in GetLine(to))
        {
            Replace(cell, grid, RecordAt(grid, cell with { Y = from }));
            Replace(cell, gridCover, RecordAt(gridCover, cell with { Y = from }));
        }
    }

    /// <summary>True when the wheel changed the number of a lock or a key. That isn't recorded.</summary>
    bool OnMouseWheel(Cell point, int wheel) =>
        IsValidPointEditor(point) && (UpdateBubble(gridCover, point, wheel) || UpdateBubble(grid, point, wheel));

    /// <summary>
    /// The number stops at 0, so 1 turned by -3 gives 0. The result is true even when the number
    /// stays at 0, which keeps the board from scrolling over a key or lock.
    /// </summary>
    bool UpdateBubble(BubbleHandler?[,] target, Cell point, int wheel)
    {
        if (RecordAt(target, point) is not { } bubble || !IsNumbered(bubble.Kind))
            return false;
        bubble.c = Math.Max(0, bubble.c + wheel);
        // The record alone doesn't change the picture; handing it to the view again shows the new
        // number.
        target[point.X, point.Y]!.SetData(bubble, BubbleState.Stay, isSuper: true, isShooter: false);
        return true;
    }

    /// <summary>The eyedropper: what the cell holds becomes the brush, and what the right button erases.</summary>
    protected virtual void OnLeftClickSpoid(Cell point)
    {
        if (Page.Live() is not { editPalette: var palette } || !IsInGrid(point))
            return;
        // Both brushes, the palette and the eraser options are cleared before picking, so a cell
        // without a cover leaves no old cover brush behind, and an empty cell leaves no brush at
        // all.
        currentBubble.Reset();
        currentBubbleCover.Reset();
        palette.ClearCurrentBubble();
        palette.ClearCurrentBubbleCover();
        palette.deletePiece.IsChecked = palette.deleteOthers.IsChecked = false;
        Pick(gridCover, currentBubbleCover, LayerType.COVER, palette.deleteOthers);
        Pick(grid, currentBubble, LayerType.PIECE, palette.deletePiece);

        void Pick(BubbleHandler?[,] layer, BubbleWrapper brush, LayerType part, Toggle eraser)
        {
            if (RecordAt(layer, point) is not { } bubble)
                return;
            brush.IsActive = true;
            // Only type and colour matter to a brush; the position is set to 0, 0 because each
            // painted cell supplies its own.
            brush.Set(0, 0, bubble.t, bubble.c);
            palette.SetCurrentBubble(part, brush.Rizuzi);
            eraser.IsChecked = true;
        }
    }
}
