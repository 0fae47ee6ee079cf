namespace Orbolo;

public static partial class Kit
{
    /// <summary>Things side by side, in the middle of an area. Without a size it is as large as its parent.</summary>
    public static RowLayout Row(this Component parent, float spacing = 16, float width = 0, float height = 0) =>
        parent.Line<RowLayout>("Row", spacing, width, height);

    /// <summary>Things one below the other.</summary>
    public static ColumnLayout Column(this Component parent, float spacing = 16, float width = 0, float height = 0) =>
        parent.Line<ColumnLayout>("Column", spacing, width, height);

    static T Line<T>(this Component parent, string name, float spacing, float width, float height) where T : LinearLayout, new()
    {
        var group = parent.Area(name, width, height).Add<T>();
        group.Spacing = spacing;
        group.Align = ChildAlign.Middle;
        return group;
    }

    /// <summary>Things in cells of one size.</summary>
    public static GridLayout Grid(this Component parent, int columns, float cellWidth, float cellHeight, float spacing = 16,
        float width = 0, float height = 0)
    {
        var grid = parent.Area("Grid", width, height).Add<GridLayout>();
        grid.CellSize = new(cellWidth, cellHeight);
        grid.Spacing = new(spacing);
        grid.Limit = GridLimit.Columns;
        grid.LimitCount = columns;
        grid.Align = ChildAlign.Middle;
        return grid;
    }

    static RectTransform Area(this Component parent, string name, float width, float height)
    {
        var area = parent.Rect(name, width, height);
        return width > 0 ? area : area.Fill();
    }

    /// <summary>A window on a column of rows that can be longer than it. Rows go below its <see cref="ScrollView.Content"/>.</summary>
    public static ScrollView List(this Component parent, float width, float height, float spacing = 8)
    {
        var window = parent.Rect("List", width, height);
        // Takes the touches between the rows.
        window.Add<Image>().Color = Tint.Clear;
        window.Add<ClipBox>();
        var list = window.Add<ScrollView>();
        var column = window.Rect("Rows", width, height).Pivot(.5f, 1).At(0, 0, ChildAlign.UpperCentre).Add<ColumnLayout>();
        column.Spacing = spacing;
        column.Align = ChildAlign.UpperCentre;
        column.Padding = new(0, 0, 6, 10);
        column.Add<SizeFitter>().Height = Fit.Preferred;
        list.Content = (RectTransform)column.transform;
        list.Horizontal = false;
        return list;
    }
}
