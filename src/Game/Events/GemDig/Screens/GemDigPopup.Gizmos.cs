namespace Orbolo;

// For the developers' overlay that shows where the gems lie.
public partial class GemDigPopup
{
    /// <param name="GuiRect">In pixels, with y measured from the top of the screen.</param>
    public readonly record struct MineralGizmoRect(Box GuiRect, bool IsDiscovered, int MineralIndex, int Rows, int Cols);

    /// <summary>None without a board; empty while the gems wait for the first tap.</summary>
    public MineralGizmoRect[]? GetMineralGizmoRects()
    {
        if (Record.minerals is not { } minerals || tileViews.Count == 0)
            return null;
        return mineralViewsReady ? [.. minerals.Select(GizmoOf)] : [];
    }

    MineralGizmoRect GizmoOf(GemDigMineralData mineral, int index)
    {
        var tiles = mineral.Tiles(Manager.CurrentCase.BoardCols).ToList();
        if (tiles[^1] >= tileViews.Count)
            return default;
        var first = tileViews[tiles[0]].gameObject.rect;
        var last = tileViews[tiles[^1]].gameObject.rect;
        var topLeft = CanvasPoint.ToScreen(first, new(first.Rect.Min.X, first.Rect.Max.Y));
        var bottomRight = CanvasPoint.ToScreen(last, new(last.Rect.Max.X, last.Rect.Min.Y));
        var area = new Box(new(topLeft.X, Screen.Height - topLeft.Y), Vector2.Abs(bottomRight - topLeft));
        return new(area, mineral.isDiscovered, index, mineral.height, mineral.width);
    }
}
