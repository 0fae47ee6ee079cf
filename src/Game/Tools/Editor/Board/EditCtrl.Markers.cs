/*
 * Shows pooled markers on the board: a background for each cell, one ring that follows the mouse,
 * and rings on the cells a held key would reach. The mouse ring is made once and then only moved
 * or hidden, while the other rings are given back and fetched again when the cell changes. The
 * lists hold what is on loan from the pool, and prevPointGuide tells whether the present rings
 * still fit the mouse.
 */
namespace Orbolo;

// The empty cells behind the bubbles, the ring under the mouse, and the rings on what a held key would reach.
partial class EditCtrl
{
    internal const string DefaultBoardPool = "DefaultBoard", GuidePool = "Guide";

    const int NumberedLines = 5, PointGuideOrder = 2;
    const float GuideDepth = 1;

    readonly List<GameObject> defaultBoards = [], guides = [];
    GameObject? pointGuide;

    /// <summary>The cell that <see cref="guides"/> were made for.</summary>
    Cell prevPointGuide = NoCell;

    void DefaultBoardMake()
    {
        foreach (var cell in AllCells)
        {
            if (PoolWrapper.GetItem<DefaultBoard>(DefaultBoardPool, board).Data.Live() is not { } empty)
                return;
            Place(empty.transform, cell, 0);
            empty.Init(cell.X == 0 && cell.Y % NumberedLines == 0 ? $"{cell.Y}" : "");
            // Odd lines sit further to the right, so their labels move .5 more to the left to stay
            // in one column.
            empty.text.transform.LocalPosition = new(cell.Y % 2 == 0 ? -.9f : -1.4f, 0, 0);
            defaultBoards.Add(empty.gameObject);
        }
    }

    ZelqResult MakePointGuide()
    {
        if (pointGuide != null)
            return ZelqResult.Success;
        pointGuide = GetGuide((0, 0))!;
        pointGuide.Get<SpriteView>()!.Order = PointGuideOrder;
        pointGuide.SetActive(false);
        return ZelqResult.Success;
    }

    void ShowPointGuide(Cell point)
    {
        if (pointGuide == null)
            return;
        pointGuide.SetActive(IsValidPointEditor(point));
        Place(pointGuide.transform, point, GuideDepth);
    }

    void ShowGuides(Cell point, Func<Cell, List<Cell>> reach)
    {
        // Called each frame while the key is held; as long as the mouse stays in one cell, the
        // search over the board isn't repeated.
        if (!IsValidPointEditor(point) || point == prevPointGuide)
            return;
        ClearGuides();
        prevPointGuide = point;
        // A line or ring can reach beside the board, where no marker belongs.
        foreach (var cell in reach(point).Where(IsInGrid))
            AddGuide(guides, cell);
    }

    void ClearGuides()
    {
        GiveBack(guides);
        // Without this, returning to the same cell would look like no change and show no rings.
        prevPointGuide = NoCell;
    }

    void AddGuide(List<GameObject> markers, Cell point)
    {
        if (GetGuide(point).Live() is { } marker)
            markers.Add(marker);
    }

    GameObject? GetGuide(Cell point)
    {
        var marker = PoolWrapper.GetItem(GuidePool, board).Data;
        if (marker != null)
            Place(marker.transform, point, GuideDepth);
        return marker;
    }

    /// <summary>
    /// The list is emptied along with the return, since the pool may lend these objects out again.
    /// </summary>
    static void GiveBack(List<GameObject> markers)
    {
        markers.ForEach(PoolWrapper.Abandon);
        markers.Clear();
    }
}
