namespace Orbolo;

// A drag to the side turns the pages; one up or down belongs to what scrolls inside them.
partial class ScrollPage : IParentScrollPage, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Pixels after which a drag has a direction.</summary>
    const float DecideDistance = 5;

    /// <summary>Moves only when the pager tells it to.</summary>
    internal sealed class View : ScrollView
    {
        public void BeginDrag(PointerEvent e) => base.OnBeginDrag(e);

        public void Drag(PointerEvent e) => base.OnDrag(e);

        public override void OnBeginDrag(PointerEvent e)
        {
        }

        public override void OnDrag(PointerEvent e)
        {
        }

        public override void OnScroll(PointerEvent e)
        {
        }
    }

    [Bound] internal View view = null!;

    /// <summary>A swipe turns a page when it is faster than so many units a frame, and shorter than so many seconds.</summary>
    internal float swipeMoveThreshold = 5, swipeTimeThreshold = 0.3f;

    /// <summary>A drag that is steeper than this is vertical.</summary>
    internal float scrollThreshold = 1;

    /// <summary>The part of a page from which on a drag counts as turning it.</summary>
    internal float dragCommitRatio = 0.25f;

    bool _isDragDirectionDecided;
    float downValue;
    double pressTime;
    int beginDragIndex;
    PointerEvent? lastDragEvent;

    /// <summary>Each gets the page that it is about.</summary>
    public event Action<int>? onBeginDrag, onDrag, onEndDrag;

    public bool Dragging { get; private set; }

    public void OnBeginDrag(PointerEvent e)
    {
        if (_lockCount > 0 || !e.IsPrimary)
            return;
        _isDragDirectionDecided = Dragging = false;
        beginDragIndex = CurrentIndex;
        downValue = ContentX;
        pressTime = Time.Real;
        lastDragEvent = e;
        onBeginDrag?.Invoke(beginDragIndex);
    }

    public void OnDrag(PointerEvent e)
    {
        // Also a drag that began while it was locked.
        if (_lockCount > 0 || lastDragEvent is null || !e.IsPrimary)
            return;
        lastDragEvent = e;
        var way = Vector2.Abs(e.Position - e.PressPosition);
        if (!_isDragDirectionDecided && Math.Max(way.X, way.Y) > DecideDistance)
        {
            _isDragDirectionDecided = true;
            Dragging = way.Y <= way.X * scrollThreshold;
            if (Dragging)
                view.BeginDrag(e);
        }
        if (!Dragging)
            return;
        view.Drag(e);
        KeepWithinPages();
        onDrag?.Invoke(GetDragIndex());
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!e.IsPrimary)
            return;
        lastDragEvent = null;
        if (!Dragging)
            return;
        _isDragDirectionDecided = Dragging = false;

        var index = CurrentIndex;
        var seconds = (float)(Time.Real - pressTime);
        if (index != beginDragIndex || seconds >= swipeTimeThreshold)
            MoveTo(index, isOnMoveToAction: true);
        else if (FastSwipe(index, seconds) is var target and >= 0)
            index = target;
        onEndDrag?.Invoke(index);
    }

    /// <returns>The page that it turns to; -1 when it was too slow.</returns>
    int FastSwipe(int from, float seconds)
    {
        var speed = Time.Delta * (ContentX - downValue) / Math.Max(seconds, Tiny);
        if (MathF.Abs(speed) <= swipeMoveThreshold)
            return -1;
        var target = Math.Clamp(from - MathF.Sign(speed), 0, PageCount - 1);
        MoveTo(target, isOnMoveToAction: true);
        return target;
    }

    [CalledPerFrame]
    int GetDragIndex()
    {
        if (PageCount == 0 || PageWidth <= 0)
            return PageCount == 0 ? 0 : beginDragIndex;
        var way = downValue - ContentX;
        var steps = (int)MathF.Round(way / PageWidth);
        if (steps == 0 && MathF.Abs(way) > PageWidth * dragCommitRatio)
            steps = MathF.Sign(way);
        return Math.Clamp(beginDragIndex + steps, 0, PageCount - 1);
    }

    [CalledPerFrame]
    void KeepWithinPages() => ContentX = Math.Clamp(ContentX, GetContentDestPos(PageCount - 1).X, GetContentDestPos(0).X);

    ZelqResult CancelDrag()
    {
        _isDragDirectionDecided = Dragging = false;
        lastDragEvent = null;
        if (PageCount > 0)
            SetDestination(CurrentIndex);
        return ZelqResult.Success;
    }
}
