namespace Orbolo;

/// <summary>
/// A row of pages, each as wide as its parent, that the player turns by
/// dragging. The pages are the children of its content.
/// </summary>
public partial class ScrollPage : Component
{
    const float Tiny = 1e-3f;

    /// <summary>So near to its page the content counts as arrived.</summary>
    const float StableDistance = 50;

    /// <summary>How fast the content closes in, a second.</summary>
    internal float transferSpeed = 10;

    /// <summary>Moves in a fixed time instead.</summary>
    internal bool useTweenMove = false;

    internal float tweenDuration = 0.28f, moveSpeedScale = 1;

    readonly List<RectTransform> pages = [];
    Vector2 destination;
    bool hasDestination, _isOnStableInvoked = true;
    float lastPageWidth, tweenStartX, tweenDestX = float.NaN, tweenElapsed;
    int _lockCount;

    /// <summary>The page that is gone to, and whether it is there at once.</summary>
    public event Action<int, bool>? onMoveTo;

    public event Action? onStable;

    public ScrollView ScrollView => view;
    public RectTransform ScrollViewTf => (RectTransform)transform;
    public RectTransform Content => view.Content!;
    public int PageCount => pages.Count;
    public float PageWidth => PageCount == 0 ? 0 : ScrollViewTf.Size.X / PageCount;

    /// <summary>The nearest page. Setting it goes there at once.</summary>
    public int CurrentIndex
    {
        get => GetClosestIndexTo(Content.AnchoredPosition);
        set
        {
            if (value < 0 || value >= PageCount)
                return;
            SetDestination(value);
            Content.AnchoredPosition = destination;
        }
    }

    /// <summary>Where the content will come to rest.</summary>
    public int DestinationIndex => Dragging ? GetDragIndex() : hasDestination ? GetClosestIndexTo(destination) : CurrentIndex;

    float ContentX
    {
        get => Content.AnchoredPosition.X;
        set => Content.AnchoredPosition = Content.AnchoredPosition with { X = value };
    }

    /// <summary>Makes one in a template. Its parent should cut what hangs over.</summary>
    public static ScrollPage Below(Component parent)
    {
        var area = parent.Rect("Pager").Fill();
        var pager = area.Add<ScrollPage>();
        pager.view = area.Add<View>();
        pager.view.Content = area.Rect("Pages").Fill();
        return pager;
    }

    protected override void OnCreate()
    {
        var count = Content.ChildCount;
        Span(ScrollViewTf, -((count - 1) / 2), count / 2 + 1);
        Span(Content, 0, 1);
        view.Movement = ScrollMovement.Free;
        view.Inertia = view.Vertical = false;
        for (var i = 0; i < count; i++)
        {
            pages.Add((RectTransform)Content.GetChild(i));
            Span(pages[i], (float)i / count, (i + 1f) / count);
        }
        lastPageWidth = PageWidth;
    }

    static void Span(RectTransform rect, float left, float right)
    {
        rect.Pivot = new(.5f);
        rect.AnchorMin = new(left, 0);
        rect.AnchorMax = new(right, 1);
        rect.SizeDelta = rect.AnchoredPosition = Vector2.Zero;
    }

    [CalledPerFrame]
    public Vector2 GetContentDestPos(int pageIndex)
    {
        if (DebugWrapper.CheckAssert(
            pageIndex >= 0, static () => "ScrollPage.GetContentDestPos::paramete pageIndex must be positive, set to 0"))
            pageIndex = 0;
        return new(PageWidth * ((PageCount - 1) / 2 - pageIndex), 0);
    }

    [CalledPerFrame]
    public int GetClosestIndexTo(Vector2 position)
    {
        var closest = PageCount > 0 ? 0 : -1;
        for (var i = 1; i < PageCount; i++)
            if (MathF.Abs(GetContentDestPos(i).X - position.X) < MathF.Abs(GetContentDestPos(closest).X - position.X))
                closest = i;
        return closest;
    }

    /// <param name="isOnMoveToAction">It travels there and tells of it; otherwise it is there at once, silently.</param>
    public ZelqResult MoveTo(int index, bool isOnMoveToAction)
    {
        if (PageCount == 0 || MathF.Abs(ContentX - GetContentDestPos(index).X) < Tiny && DestinationIndex == index)
            return ZelqResult.Success;
        SetDestination(index);
        Dragging = false;
        if (isOnMoveToAction)
            onMoveTo?.Invoke(index, false);
        else
            Content.AnchoredPosition = destination;
        return ZelqResult.Success;
    }

    public ZelqResult MoveInstant(int index)
    {
        if (PageCount == 0)
            return ZelqResult.Success;
        CurrentIndex = index;
        Dragging = false;
        // The next move sets out from here, also when it goes where the last one went.
        tweenDestX = float.NaN;
        onMoveTo?.Invoke(index, true);
        return ZelqResult.Success;
    }

    [CalledPerFrame]
    public bool IsAtDestination(float tolerance) => !Dragging && hasDestination && MathF.Abs(ContentX - destination.X) <= tolerance;

    /// <summary>No dragging until every lock has been taken back.</summary>
    public ZelqResult Lock()
    {
        _lockCount++;
        view.Enabled = false;
        return Dragging ? CancelDrag() : ZelqResult.Success;
    }

    public ZelqResult Unlock()
    {
        if (_lockCount > 0 && --_lockCount == 0)
            view.Enabled = true;
        return ZelqResult.Success;
    }

    public ZelqResult ResetState()
    {
        _lockCount = 0;
        view.Enabled = true;
        return CancelDrag();
    }

    void SetDestination(int index)
    {
        destination = GetContentDestPos(index);
        hasDestination = true;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        FollowWidth();
        if (Dragging)
        {
            KeepWithinPages();
            tweenDestX = ContentX;
            return;
        }

        var x = ContentX;
        if (!useTweenMove)
            x += (destination.X - x) * Math.Clamp(transferSpeed * Time.Delta, 0, 1);
        else if (hasDestination)
            x = StepTween();
        var distance = MathF.Abs(x - destination.X);
        x = distance < 1 ? destination.X : x;
        if (x != ContentX)
            ContentX = x;

        var wasStable = _isOnStableInvoked;
        _isOnStableInvoked = distance < StableDistance;
        if (_isOnStableInvoked && !wasStable)
            onStable?.Invoke();
    }

    [CalledPerFrame]
    float StepTween()
    {
        if (!(MathF.Abs(destination.X - tweenDestX) < Tiny))
        {
            tweenStartX = ContentX;
            tweenDestX = destination.X;
            tweenElapsed = 0;
        }
        if (tweenElapsed >= tweenDuration)
            return destination.X;
        tweenElapsed += Time.UnscaledDelta * Math.Max(moveSpeedScale, 0.01f);
        return float.Lerp(tweenStartX, destination.X, Ease.OutCubic.At(Math.Clamp(tweenElapsed / tweenDuration, 0, 1)));
    }

    protected override void OnResized() => FollowWidth();

    /// <summary>In another window the same page stays in view, and a finger stays on the same point of it.</summary>
    [CalledPerFrame]
    void FollowWidth()
    {
        var width = PageWidth;
        if (width <= 0 || MathF.Abs(width - lastPageWidth) < Tiny)
            return;
        var factor = lastPageWidth > 0 ? width / lastPageWidth : 1;
        lastPageWidth = width;
        ContentX *= factor;
        destination.X *= factor;
        downValue *= factor;
        tweenStartX *= factor;
        tweenDestX *= factor;
        if (Dragging && lastDragEvent is not null)
            view.BeginDrag(lastDragEvent);
    }
}
