/*
 * Builds pages of level cells under a scroll view's content and lets a listener fill them. Rebuild
 * hides all pooled pages, takes as many as it needs from the pool or makes them, hands pages and
 * cells to the listener and refreshes the snap component last. Each page is a column of rows, each
 * row holds columns, and each column holds one copy of the level template. Setting the counts or
 * templates changes nothing on screen until Rebuild is called.
 */
using System.Globalization;

namespace ZelqModule.Utility;

/// <summary>Fills what a <see cref="ScrollRectLevel"/> has made.</summary>
public interface IScrollRectLevel
{
    void OnUpdatePage(int pageIndex, RectTransform target);

    /// <param name="levelIndex">Counted from the upper left of each page.</param>
    void OnUpdateLevel(int pageIndex, int levelIndex, RectTransform? target);
}

/// <summary>
/// Pages of level cells in rows and columns, to be turned by a <see cref="HorizontalScrollRectSnap"/> on the same object. What is
/// no longer needed is hidden and used again.
/// </summary>
public class ScrollRectLevel : Component
{
    [Bound(Optional = true)] internal GameObject? _eventListener;
    [Bound(Optional = true)] internal RectTransform? _pageTemplate, _levelTemplate;
    [Bound] internal int _pageCount, _width, _height;

    /// <summary>
    /// Looked up on first use and kept for as long as it is live.
    /// </summary>
    [NotCopied] IScrollRectLevel? _listener;
    /// <summary>
    /// The pool holds every page ever made, while the other list holds just those in use, in page
    /// order.
    /// </summary>
    [NotCopied] readonly List<RectTransform> _pages = [], _pagePool = [];

    public ScrollView SR => Get<ScrollView>()!;
    public RectTransform RT => (RectTransform)transform;
    HorizontalScrollRectSnap HSRS => Get<HorizontalScrollRectSnap>()!;
    IScrollRectLevel? Listener => _listener.Live() ?? (_listener = _eventListener.Live()?.Get<IScrollRectLevel>());

    public GameObject? EventListener { get => _eventListener; set => _eventListener = value; }
    public RectTransform? PageTemplate { get => _pageTemplate; set => _pageTemplate = value; }
    public RectTransform? LevelTemplate { get => _levelTemplate; set => _levelTemplate = value; }
    public int PageCount { get => _pageCount; set => _pageCount = Math.Max(0, value); }
    public int Width { get => _width; set => _width = Math.Max(0, value); }
    public int Height { get => _height; set => _height = Math.Max(0, value); }
    /// <summary>
    /// Without a page template, a page is as large as this object's own rectangle.
    /// </summary>
    public Vector2 PageSize => (_pageTemplate.Live() ?? RT).Size;

    public int Rebuild(int pageCount, int colCount, int rowCount)
    {
        PageCount = pageCount;
        Width = colCount;
        Height = rowCount;
        return Rebuild();
    }

    /// <summary>
    /// Without a level template, content, columns or rows, the old pages stay hidden and neither
    /// the listener nor the snap is called. A page count of zero does go on to refresh the snap.
    /// </summary>
    public int Rebuild()
    {
        Invalidate();
        if (_levelTemplate == null || SR.Content == null || _width == 0 || _height == 0)
            return ZelqConstants.Success;
        for (var i = 0; i < _pageCount; i++)
            _pages.Add(GetPage(_width, _height));
        UpdateLevels();
        return HSRS.Refresh();
    }

    /// <summary>
    /// Being inactive is what marks a page as free for GetPage, so hiding the pages is also what
    /// returns them to the pool.
    /// </summary>
    int Invalidate()
    {
        foreach (var page in _pagePool)
            page.gameObject.SetActive(false);
        _pages.Clear();
        return ZelqConstants.Success;
    }

    RectTransform GetPage(int colCount, int rowCount)
    {
        // Takes the first hidden page. As Invalidate hides them all and each one taken is switched
        // on below, pages come back in the order in which they were made, and their numbered names
        // still fit.
        var page = _pagePool.Find(page => !page.gameObject.ActiveSelf);
        if (page == null)
        {
            page = _pageTemplate == null ? GameObject.Rect("Page", SR.Content).rect : _pageTemplate.gameObject.Copy(SR.Content).rect;
            var lines = page.Get<ColumnLayout>().Live() ?? page.Add<ColumnLayout>();
            lines.SetsWidths = true;
            lines.SetsHeights = true;
            lines.ExpandsWidths = true;
            lines.ExpandsHeights = true;
            page.LocalScale = Vector3.One;
            page.Name = Numbered("Page", _pagePool.Count);
            _pagePool.Add(page);
        }
        // Set for reused pages too, since the template or this rectangle may have another size by
        // now.
        page.SizeDelta = PageSize;
        page.gameObject.SetActive(true);
        UpdateRow(page, rowCount, colCount);
        return page;
    }

    int UpdateRow(RectTransform page, int rowCount, int colCount) =>
        UpdateChildren(page, rowCount, "Row", MakeRow, row => UpdateCol(row, colCount));

    int UpdateCol(RectTransform row, int colCount) =>
        UpdateChildren(row, colCount, "Col", static row => GameObject.Rect("Col", row).rect, FillColumn);

    /// <summary>Shows as many children as wanted, and hides the rest.</summary>
    static int UpdateChildren(RectTransform parent, int count, string name, Func<RectTransform, RectTransform> make,
        Action<RectTransform> update)
    {
        // With 5 children and a count of 3, the last two are hidden; with a count of 7, two are
        // made. The maker must append its object to the parent, as the next index is checked
        // against the child count. Hidden children are updated as well.
        for (var i = 0; i < Math.Max(parent.ChildCount, count); i++)
        {
            var child = i < parent.ChildCount ? (RectTransform)parent.GetChild(i) : make(parent);
            child.Name = Numbered(name, i);
            child.gameObject.SetActive(i < count);
            update(child);
        }
        return ZelqConstants.Success;
    }

    static string Numbered(string name, int number) => string.Create(CultureInfo.InvariantCulture, $"{name} {number}");

    static RectTransform MakeRow(RectTransform page)
    {
        var row = GameObject.Rect("Row", page).Add<RowLayout>();
        row.SetsWidths = true;
        row.SetsHeights = true;
        row.ExpandsWidths = true;
        row.ExpandsHeights = true;
        return (RectTransform)row.transform;
    }

    void FillColumn(RectTransform column)
    {
        // A reused column already has its level. UpdateLevels takes the column's first child as
        // the level, so nothing else may come before it.
        if (column.ChildCount > 0)
            return;
        // Rebuild has checked the template before any column is filled.
        var level = _levelTemplate!.gameObject.Copy(column).rect;
        level.AnchorMin = new(.5f);
        level.AnchorMax = new(.5f);
        level.Pivot = new(.5f);
        level.AnchoredPosition = Vector2.Zero;
        level.LocalScale = Vector3.One;
        level.Name = "Level";
        level.gameObject.SetActive(true);
    }

    /// <summary>Hands every page and cell to the listener.</summary>
    public int UpdateLevels()
    {
        // Without a listener the cells stay as they were copied or last filled. With one, cells
        // are numbered row by row: at a width of 4, the third cell of the second row is 4 * 1 + 2
        // = 6.
        if (Listener is not { } listener)
            return ZelqConstants.Success;
        for (var p = 0; p < _pages.Count; p++)
        {
            listener.OnUpdatePage(p, _pages[p]);
            for (var r = 0; r < _pages[p].ChildCount; r++)
                for (var c = 0; c < _pages[p].GetChild(r).ChildCount; c++)
                    listener.OnUpdateLevel(p, _width * r + c, _pages[p].GetChild(r).GetChild(c).GetChild(0) as RectTransform);
        }
        return ZelqConstants.Success;
    }
}
