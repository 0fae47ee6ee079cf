/*
 * Collects the active children of a scroll view's content as pages and always brings one of them
 * to rest in the middle after a drag. Refresh fills _items and sets up the layout, and has to run
 * before pages can be turned. Letting go, Prev, Next and Move all set TargetItem, whose setter
 * announces a new page; OnUpdate then glides the content there and clears the target. The
 * content's X is 0 at the first page and falls below zero towards later ones.
 */
namespace ZelqModule.Utility;

public enum ITEM_INDICATOR_ALIGN { DISABLE = 0, TOP = 1, BOTTOM = 2 }

/// <summary>Hears of the pages of a <see cref="HorizontalScrollRectSnap"/>.</summary>
public interface IScrollRectSnap
{
    /// <summary>Another page becomes the current one; it may still glide in.</summary>
    void OnChangeItem(int itemIndex, RectTransform? item);

    /// <summary>A page is taken into the row.</summary>
    void OnUpdateItem(int itemIndex, RectTransform item);
}

public class ChangeItemEvent : Signal<int, RectTransform?>;

/// <summary>
/// Turns a horizontal scroll view into a row of pages: let go, it glides to
/// the nearest one. Each active child of the content is a page.
/// </summary>
public partial class HorizontalScrollRectSnap : Component, IBeginDrag, IEndDrag, IDrag
{
    /// <summary>
    /// Each frame covers only a part of the way left, so the glide would never quite end by itself.
    /// At a speed of .5, a way of 100 shrinks to 50, 25 and so on, and is closed in one step once
    /// below 1.
    /// </summary>
    const float ArrivedWithin = 1;

    [Bound(Optional = true)] internal GameObject? _eventListener;
    [Bound] internal ITEM_INDICATOR_ALIGN _itemIndicatorAlign;
    [Bound(Optional = true)] internal Sprite? _activeIcon, _deactiveIcon;
    [Bound] internal float _indicatorInterval, _indicatorOffset;

    /// <summary>Keeps the neighbours of the current page just out of sight.</summary>
    [Bound] internal bool _useScreenSpacing;

    /// <summary>The part of the way left that it covers in each frame.</summary>
    [Bound] internal float _snapSpeed = .5f;

    [Bound] internal bool _useSwipeBySpeed = true;
    /// <summary>
    /// The longest time in seconds that a drag may take to count as a swipe, and the least speed,
    /// as a share of the own width per second.
    /// </summary>
    [Bound] internal float _swipeThresholdTime = .2f, _swipeSensitivity = .3f;

    /// <summary>
    /// Set only while a page is gliding in; a drag or the arrival clears it.
    /// </summary>
    [NotCopied] RectTransform? _targetItem;
    [NotCopied] IScrollRectSnap? _listener;
    /// <summary>
    /// The page last announced, kept when the target is cleared. It starts at 0, so settling on the
    /// first page at the beginning announces nothing.
    /// </summary>
    [NotCopied] int lastIndex;
    [NotCopied] bool _dragging;
    [NotCopied] double _beginTime;
    [NotCopied] float _beginPosX;
    [NotCopied] readonly List<RectTransform> _items = [];

    ScrollView SR => Get<ScrollView>()!;

    RectTransform? Content => SR.Content.Live();

    RectTransform RT => (RectTransform)transform;

    float ViewWidth => SR.Window.Size.X;

    IScrollRectSnap? Listener => _listener.Live() ?? (_listener = _eventListener.Live()?.Get<IScrollRectSnap>());

    public ChangeItemEvent OnChangeItem { get; private set; } = new();

    public GameObject? EventListener { get => _eventListener; set => _eventListener = value; }
    public bool UseScreenSpacing { get => _useScreenSpacing; set => _useScreenSpacing = value; }
    public float SnapSpeed { get => _snapSpeed; set => _snapSpeed = value; }
    public bool UseSwipeBySpeed { get => _useSwipeBySpeed; set => _useSwipeBySpeed = value; }
    public float SwipeThresholdTime { get => _swipeThresholdTime; set => _swipeThresholdTime = value; }
    public float SwipeSensitivity { get => _swipeSensitivity; set => _swipeSensitivity = value; }

    RectTransform? TargetItem
    {
        get => _targetItem.Live();
        set
        {
            _targetItem = value;
            if (value == null)
                return;
            var index = _items.IndexOf(value);
            if (index == lastIndex)
                return;
            OnChangeItem.Raise(index, value);
            Listener?.OnChangeItem(index, value);
            // Listeners run before this, so lastIndex still names the previous page for them. The
            // icons are marked after it, because UpdateIndicator reads it.
            lastIndex = index;
            if (_itemIndicatorAlign == ITEM_INDICATOR_ALIGN.DISABLE)
                IndicatorParent.gameObject.SetActive(false);
            else
                UpdateIndicator();
        }
    }

    protected override void OnStart() => StartRoutine(RefreshAfterLayout());

    IEnumerator RefreshAfterLayout()
    {
        // Refresh reads the sizes of the window and the pages, so it waits for the end of the
        // frame. Until then _items is empty and nothing glides.
        yield return Wait.EndOfFrame();
        Refresh();
    }

    /// <summary>Looks again which pages there are, and lines them up so that the first and the last can stand in the middle.</summary>
    public int Refresh()
    {
        if (Content.Live() is not { } content)
            return ZelqConstants.Success;
        content.AnchorMin = Vector2.Zero;
        content.AnchorMax = Vector2.UnitY;
        // With the pivot and both horizontal anchors at the left, X 0 means the start of the row,
        // which the sums in OnUpdate rely on.
        content.Pivot = new(0, .5f);
        content.OffsetMin = Vector2.Zero;
        content.OffsetMax = Vector2.Zero;
        // The glide in OnUpdate does the pulling back and the coming to rest, so the scroll view
        // must not drift on by itself.
        SR.Movement = ScrollMovement.Free;
        SR.Inertia = false;
        var row = content.Get<RowLayout>().Live() ?? content.Add<RowLayout>();
        row.Align = ChildAlign.MiddleLeft;
        row.SetsWidths = false;
        row.SetsHeights = false;
        (content.Get<SizeFitter>().Live() ?? content.Add<SizeFitter>()).Width = Fit.Min;

        _items.Clear();
        foreach (var child in content.Children)
            if (child.gameObject.ActiveSelf && child is RectTransform page)
            {
                // The listener gets the index that the page is about to have. Inactive children
                // don't count: with the second of three switched off, the third gets index 1.
                Listener?.OnUpdateItem(_items.Count, page);
                _items.Add(page);
            }
        if (_items.Count > 0)
        {
            // A page 600 wide in a view of 720 gets 60 on its left. With the same 60 as spacing,
            // it spans 60 to 660 and its neighbour begins at 720, just outside the view.
            var left = (int)((ViewWidth - _items[0].Size.X) / 2);
            if (_useScreenSpacing)
                row.Spacing = left;
            row.Padding = row.Padding with { Left = left, Right = (int)((ViewWidth - _items[^1].Size.X) / 2) };
        }
        return RefreshIndicator();
    }

    protected override void OnUpdate()
    {
        if (Content.Live() is not { } content || _items.Count == 0 || TargetItem.Live() is not { } target)
            return;
        var first = _items[0].AnchoredPosition.X;
        var wanted = target.AnchoredPosition.X;
        var x = content.AnchoredPosition.X;
        if (MathF.Abs(MathF.Abs(x) + first - wanted) < ArrivedWithin)
        {
            content.AnchoredPosition = content.AnchoredPosition with { X = first - wanted };
            TargetItem = null;
            return;
        }
        // Pulled beyond an end, it comes back first.
        var hidden = content.Size.X - ViewWidth;
        // Content 1500 wide in a view of 500 hides 1000. From X -1100 at a speed of .5 it goes to
        // -1050, then -1025. The slack of 1 lets it leave this case, since halving alone would
        // never reach -1000.
        var goal = x > 0 ? 0 : x < -hidden - 1 ? -hidden : first - wanted;
        content.AnchoredPosition = new(x + (goal - x) * Math.Clamp(_snapSpeed, 0, 1), 0);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        _dragging = true;
        // Stops a running glide, which would otherwise pull against the finger.
        TargetItem = null;
        _beginTime = Time.Now;
        if (Content != null)
            _beginPosX = e.Position.X;
    }

    public void OnDrag(PointerEvent e)
    {
        if (!_dragging)
        {
            _dragging = true;
            TargetItem = null;
        }
    }

    public void OnEndDrag(PointerEvent e)
    {
        _dragging = false;
        var seconds = (float)(Time.Now - _beginTime);
        var speed = (_beginPosX - e.Position.X) / seconds;
        // At a width of 720 and a sensitivity of .3, a swipe needs 216 per second. The negated
        // comparison also sends a drag without time or movement, whose speed is NaN, to the
        // nearest page.
        if (!_useSwipeBySpeed || seconds > _swipeThresholdTime || !(MathF.Abs(speed) >= RT.Size.X * _swipeSensitivity))
            TargetItem = GetClosestItem();
        else if (speed < 0)
            Prev();
        else
            Next();
    }

    /// <summary>Of two that are equally near, the earlier one.</summary>
    RectTransform? GetClosestItem() =>
        _items.MinBy(item => MathF.Abs(item.AnchoredPosition.X + Content!.AnchoredPosition.X - _items[0].AnchoredPosition.X));

    public int Prev(bool immediately = false) => Turn(-1, immediately);

    public int Next(bool immediately = false) => Turn(1, immediately);

    /// <summary>At an end it returns to the page that it shows.</summary>
    int Turn(int by, bool immediately)
    {
        // Counts from the page that is gliding in, so two quick calls of Next go two pages on; at
        // rest, from the one nearest the middle. Without pages this is null, and nothing moves.
        var current = TargetItem.Live() ?? GetClosestItem();
        var index = current == null ? -1 : _items.IndexOf(current);
        if (index < 0 || index + by < 0 || index + by >= _items.Count)
            TargetItem = current;
        else
            Move(index + by, immediately);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The index has to lie within _items, or the list throws; Turn checks that beforehand.
    /// </summary>
    public int Move(int index, bool immediately = false)
    {
        if (immediately)
            return MoveImmediately(_items[index]);
        TargetItem = _items[index];
        return ZelqConstants.Success;
    }

    int MoveImmediately(RectTransform target)
    {
        Content!.AnchoredPosition = new(_items[0].AnchoredPosition.X - target.AnchoredPosition.X, 0);
        // Still goes through the setter, so the change is announced. The next OnUpdate finds the
        // page in place and clears the target.
        TargetItem = target;
        return ZelqConstants.Success;
    }
}
