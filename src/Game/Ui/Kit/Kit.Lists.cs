namespace Orbolo;

public static partial class Kit
{
    /// <summary>
    /// A window on a list of any length, which keeps only the rows in
    /// view. Its owner hands out the rows; see <see cref="TableView"/>.
    /// </summary>
    public static TableView Table(this Component parent, float width, float height, float spacing = 8)
    {
        var table = parent.Window<TableView>("Table", width, height);
        table.spacing = new(0, spacing);
        table.Content = table.Rect("Rows", width, height).Pivot(.5f, 1).At(0, 0, ChildAlign.UpperCentre);
        table.Horizontal = false;
        return table;
    }

    /// <summary>Pages side by side, one of which stands in the middle. They go below the content, each as wide as it likes.</summary>
    public static HorizontalScrollRectSnap Pager(this Component parent, float width, float height)
    {
        var view = parent.Window<ScrollView>("Pager", width, height);
        view.Content = view.Rect("Pages", width, height);
        view.Vertical = false;
        view.WheelStep = 0; // it would leave the row between two pages
        var pager = view.Add<HorizontalScrollRectSnap>();
        pager._activeIcon = Sprites.Get("page_dot_on");
        pager._deactiveIcon = Sprites.Get("page_dot");
        pager._itemIndicatorAlign = ITEM_INDICATOR_ALIGN.BOTTOM;
        pager._indicatorInterval = 8;
        pager._useScreenSpacing = true;
        return pager;
    }

    /// <summary>Cuts what it shows, and takes the touches between the things in it.</summary>
    static T Window<T>(this Component parent, string name, float width, float height) where T : ScrollView, new()
    {
        var window = parent.Rect(name, width, height);
        window.Add<Image>().Color = Tint.Clear;
        window.Add<ClipBox>();
        return window.Add<T>();
    }
}
