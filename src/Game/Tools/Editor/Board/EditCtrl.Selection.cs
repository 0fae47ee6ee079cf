/*
 * Keeps the cells that are selected in the level editor and pastes copies of their pieces
 * elsewhere. OnSelect and OnUnselect keep cells and markers in step, ShowSelectPreviewGuide draws
 * ghosts for a point, and OnSetSelectedPreviewBubbles does the paste. Ghosts and paste both take
 * their cells from GetPasteTargets, so a piece lands where its ghost stood. A change of phase
 * drops the selection and sets how pale the board is.
 */
namespace Orbolo;

// Selecting cells, and pasting copies of them.
partial class EditCtrl
{
    const float Pale = .5f, Opaque = 1;

    /// <summary>In the order of selecting, each with its marker.</summary>
    readonly List<Cell> selectedGuidePoints = [];
    readonly List<GameObject> selectedGuides = [];

    /// <summary>The ghosts that show where a paste would land.</summary>
    readonly List<BubbleHandler> selectedPreviewGuides = [];

    bool showPreviewBubbles;
    /// <summary>
    /// The cell that the present ghosts were built for; NoCell lets the next valid point build them
    /// afresh.
    /// </summary>
    Cell prevPointPreviewGuide = NoCell;

    public ZelqResult OnPhaseChanged(EditSceneHandler.Phase phase)
    {
        ClearMarks();
        // Outlasts this call: Put pales new views while it is true, and GiveBack makes views
        // opaque before the pool gets them.
        isDimmed = phase == EditSceneHandler.Phase.EDIT;
        foreach (var cell in AllCells)
        {
            SetAlpha(grid[cell.X, cell.Y], isDimmed ? Pale : Opaque);
            SetAlpha(gridCover[cell.X, cell.Y], isDimmed ? Pale : Opaque);
        }
        return ZelqResult.Success;
    }

    void ClearMarks()
    {
        ClearGuides();
        GiveBack(selectedGuides);
        selectedGuidePoints.Clear();
        ClearPreview();
        prevPoint = NoCell;
    }

    /// <summary>Parts that have a colour of their own, or are fainter by design, stay as they are.</summary>
    [NonTryCatchable]
    static void SetAlpha(BubbleHandler? view, float alpha)
    {
        // Dimming takes only parts at full alpha, restoring only those at .5 or more, so a part
        // drawn at .3 is left alone both ways.
        var faintest = alpha <= Pale ? Opaque : Pale;
        foreach (var part in view.Live()?.AllInChildren<SpriteView>(includeInactive: true) ?? [])
        {
            if (part.Color.R >= 1 && part.Color.A >= faintest)
                part.Color = Tint.White with { A = alpha };
        }
    }

    void OnSelect(Cell point)
    {
        if (!IsValidPointEditor(point) || RecordAt(grid, point) is null || selectedGuidePoints.Contains(point))
            return;
        selectedGuidePoints.Add(point);
        AddGuide(selectedGuides, point);
    }

    void OnUnselect(Cell point)
    {
        if (!selectedGuidePoints.Contains(point))
            return;
        // Selecting the rest again keeps their order, and drops cells whose piece has gone since.
        var others = selectedGuidePoints.FindAll(cell => cell != point);
        GiveBack(selectedGuides);
        selectedGuidePoints.Clear();
        others.ForEach(OnSelect);
    }

    void ShowSelectPreviewGuide(Cell point)
    {
        if (!showPreviewBubbles || !IsValidPointEditor(point) || point == prevPointPreviewGuide)
            return;
        ClearGhosts();
        prevPointPreviewGuide = point;
        foreach (var (source, target) in GetPasteTargets(point))
        {
            AddSelectedPreviewGuide(RecordAt(grid, source), target);
            AddSelectedPreviewGuide(RecordAt(gridCover, source), target);
        }
    }

    void AddSelectedPreviewGuide(Data.Rizuzi? bubble, Cell target)
    {
        if (bubble is null)
            return;
        // The ghost gets a record of its own and stays out of the grids, so GetBubbles does not
        // list it.
        var ghost = NewView(CreateBubble(target.X, target.Y, bubble.t, bubble.c), PieceDepth);
        ghost.gameObject.Name = "bubble";
        selectedPreviewGuides.Add(ghost);
    }

    /// <summary>Pastes the pieces, not their covers. They are read first, since a target may be a source too.</summary>
    void OnSetSelectedPreviewBubbles(Cell point)
    {
        foreach (var (bubble, target) in GetPasteTargets(point).ConvertAll(move => (RecordAt(grid, move.Source), move.Target)))
        {
            DeleteBubble(target, gridCover);
            DeleteBubble(target, grid);
            if (bubble is not null)
                SetBubble(target, grid, PieceDepth, bubble);
        }
    }

    /// <summary>The first selected cell lands on the point. The shape stays, also where the move swaps long and short lines.</summary>
    List<(Cell Source, Cell Target)> GetPasteTargets(Cell point)
    {
        // The anchor is the lowest cell by PuzzleToIndex, not the first one clicked.
        var sources = selectedGuidePoints.OrderBy(Coordinate.PuzzleToIndex).ToList();
        if (sources is not [var anchor, ..])
            return [];
        return [.. sources.Select(source => (source, Target: TargetOf(source))).Where(static move => IsValidPointEditor(move.Target))];

        Cell TargetOf(Cell source)
        {
            var shift = (point.Y & 1, source.Y & 1, anchor.Y & 1) switch { (1, 1, 0) => 1, (0, 0, 1) => -1, _ => 0 };
            return new(source.X + point.X - anchor.X + shift, source.Y + point.Y - anchor.Y);
        }
    }

    void ClearPreview()
    {
        showPreviewBubbles = false;
        prevPointPreviewGuide = NoCell;
        ClearGhosts();
    }

    void ClearGhosts()
    {
        selectedPreviewGuides.ForEach(GiveBack);
        selectedPreviewGuides.Clear();
    }
}
