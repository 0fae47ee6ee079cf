/*
 * Draws a row of icons, one for each page, and marks the current one. RefreshIndicator rebuilds
 * the row from _items whenever the pages or a layout setting change, while UpdateIndicator only
 * swaps sprites when lastIndex moves. Icons are pooled in _icons and never removed, and _icons[i]
 * has to stay the icon of page i.
 */
namespace ZelqModule.Utility;

public partial class HorizontalScrollRectSnap
{
    [NotCopied] RectTransform? _indicatorParent;
    [NotCopied] readonly List<Image> _icons = [];

    /// <summary>
    /// Assigning a sprite redraws nothing by itself: it shows from the next page change or rebuild
    /// on.
    /// </summary>
    public Sprite? ActiveIcon { get => _activeIcon; set => _activeIcon = value; }
    public Sprite? DeactiveIcon { get => _deactiveIcon; set => _deactiveIcon = value; }
    public ITEM_INDICATOR_ALIGN ItemIndicatorAlign { get => _itemIndicatorAlign; set => Set(ref _itemIndicatorAlign, value); }
    public float IndicatorInterval { get => _indicatorInterval; set => Set(ref _indicatorInterval, value); }
    public float IndicatorOffset { get => _indicatorOffset; set => Set(ref _indicatorOffset, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        RefreshIndicator();
    }

    RectTransform IndicatorParent
    {
        get
        {
            if (_indicatorParent == null)
                (_indicatorParent = GameObject.Rect("Indicator", RT).rect).SizeDelta = Vector2.Zero;
            return _indicatorParent;
        }
    }

    Image GetIcon()
    {
        // Takes the first icon that is switched off, so a new one is made only when all are in
        // use.
        var icon = _icons.Find(icon => !icon.gameObject.ActiveSelf);
        if (icon == null)
        {
            icon = GameObject.Rect("Icon", IndicatorParent).Add<Image>();
            icon.KeepsAspect = true;
            icon.IsRaycastTarget = false;
            _icons.Add(icon);
        }
        icon.Sprite = _deactiveIcon;
        icon.SetNativeSize();
        icon.gameObject.SetActive(true);
        return icon;
    }

    int RefreshIndicator()
    {
        IndicatorParent.gameObject.SetActive(_itemIndicatorAlign != ITEM_INDICATOR_ALIGN.DISABLE);
        if (_itemIndicatorAlign == ITEM_INDICATOR_ALIGN.DISABLE)
            return ZelqConstants.Success;
        // With every icon off, GetIcon hands them out from the start of the list, which keeps icon
        // i with page i. Surplus icons stay off.
        foreach (var icon in _icons)
            icon.gameObject.SetActive(false);
        if (_items.Count == 0)
            return ZelqConstants.Success;

        var size = Vector2.Zero;
        for (var i = 0; i < _items.Count; i++)
        {
            var icon = GetIcon().Rect;
            if (i == 0)
                size = icon.Size;
            icon.AnchoredPosition = new(-(_items.Count - 1) * size.X / 2 + (size.X + _indicatorInterval) * i, 0);
        }
        var isOnTop = _itemIndicatorAlign == ITEM_INDICATOR_ALIGN.TOP;
        // A positive offset pushes the row outwards: icons 20 high with an offset of 4 give 6, so
        // Y is -6 from the top edge or 6 from the bottom edge.
        var inward = size.Y / 2 - _indicatorOffset;
        IndicatorParent.AnchorMin = IndicatorParent.AnchorMax = new(.5f, isOnTop ? 1 : 0);
        IndicatorParent.AnchoredPosition = new(0, isOnTop ? -inward : inward);
        return UpdateIndicator();
    }

    int UpdateIndicator()
    {
        for (var i = 0; i < _items.Count; i++)
            _icons[i].Sprite = i == lastIndex ? _activeIcon : _deactiveIcon;
        return ZelqConstants.Success;
    }
}
