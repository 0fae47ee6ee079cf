namespace Orbolo;

// Where the gems lie, for the developer's window.
public partial class GemDigPopup
{
    /// <param name="GuiRect">In pixels from the upper left corner of the screen.</param>
    public sealed record MineralGizmoRect(Box GuiRect, bool IsDiscovered, int MineralIndex, int Rows, int Cols);

    /// <summary>Null without a board; empty while the gems wait for the first tap to be placed.</summary>
    public List<MineralGizmoRect>? GetMineralGizmoRects()
    {
        var caseData = Manager.CurrentCase;
        if (Record.minerals is not { } minerals || tileViews.Count != caseData.TileCount)
            return null;
        if (!mineralViewsReady)
            return [];
        return [.. minerals.Select((gem, i) => new MineralGizmoRect(AreaOf([.. gem.Tiles(caseData.BoardCols)]), gem.isDiscovered, i, gem.height, gem.width))];
    }

    Box AreaOf(List<int> tiles)
    {
        var (first, last) = (tileViews[tiles[0]].gameObject.rect, tileViews[tiles[^1]].gameObject.rect);
        var upperLeft = CanvasPoint.ToScreen(first, new(first.Rect.X, first.Rect.Max.Y));
        var lowerRight = CanvasPoint.ToScreen(last, new(last.Rect.Max.X, last.Rect.Y));
        return new(upperLeft.X, Screen.Height - upperLeft.Y, lowerRight.X - upperLeft.X, upperLeft.Y - lowerRight.Y);
    }
}
