namespace Orbolo;

public enum ListEdge { None, Top, Bottom }

/// <summary>For lists that pin the player's row to the edge at which it has left them.</summary>
public static class ListEdges
{
    /// <summary>The edge of a list's window beyond which a part of a row lies, by more than a tolerance.</summary>
    public static ListEdge EdgePassedBy(this TableView table, int index, float rowHeight, float tolerance = 0)
    {
        var window = table.Window;
        var bottom = table.Content!.ToLocal(window.ToWorld(new(window.Rect.Min, 0))).Y;
        var rowTop = table.GetGroupRect(index).Y;
        if (rowTop < bottom + rowHeight - tolerance)
            return ListEdge.Bottom;
        return rowTop > bottom + window.Size.Y + tolerance ? ListEdge.Top : ListEdge.None;
    }
}
