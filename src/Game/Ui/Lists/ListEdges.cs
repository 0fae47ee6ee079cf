namespace Orbolo;

public enum ListEdge { None, Top, Bottom }

/// <summary>For lists that pin the player's row to the edge at which it has left them.</summary>
public static class ListEdges
{
    /// <summary>The edge of a list's window beyond which a part of a row lies, by more than a tolerance.</summary>
    /// <param name="topTolerance">For the upper edge, where it has one of its own.</param>
    public static ListEdge EdgePassedBy(this TableView table, int index, float rowHeight, float tolerance = 0, float? topTolerance = null)
    {
        var window = table.Window;
        var bottom = table.Content!.ToLocal(window.ToWorld(new(window.Rect.Min, 0))).Y;
        var rowTop = table.GetGroupRect(index).Y;
        if (rowTop < bottom + rowHeight - tolerance)
            return ListEdge.Bottom;
        return rowTop > bottom + window.Size.Y + (topTolerance ?? tolerance) ? ListEdge.Top : ListEdge.None;
    }

    /// <summary>Puts a row, whose pivot is its middle, just inside an edge. For no edge it stays where it is.</summary>
    public static void PinTo(this RectTransform row, ListEdge edge, RectTransform top, RectTransform bottom)
    {
        if (edge == ListEdge.None)
            return;
        var root = edge == ListEdge.Bottom ? bottom : top;
        if (row.Parent != root)
            row.SetParent(root, keepWorld: false);
        row.LocalPosition = new(0, row.Size.Y / (edge == ListEdge.Bottom ? 2 : -2), 0);
    }

    /// <summary>A bubble opens below a row that stands here, so that it stays inside the list.</summary>
    public static bool IsInUpperHalf(this TableView table, Vector3 worldPosition)
    {
        var window = table.Window;
        return window.Size.Y > 0 && window.ToLocal(worldPosition).Y > window.Rect.Centre.Y;
    }
}
