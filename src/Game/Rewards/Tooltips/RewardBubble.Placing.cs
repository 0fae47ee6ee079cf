namespace Orbolo;

public partial class RewardBubble
{
    /// <summary>How far a tail that isn't in the middle stands from the box's side.</summary>
    const float TailInset = 50;
    const float BoxAbove = 12.5f, BoxBelow = -1, CanvasMargin = 12;

    RectTransform Content => (RectTransform)layoutGroup.transform;

    /// <summary>Left alone, it opens towards the middle of the screen.</summary>
    /// <param name="contentOffsetX">Slides the box; the tail stays over the origin.</param>
    public ZelqResult SetTransform(
        VerticalPosition verticalPos = VerticalPosition.Auto, HorizontalPosition horizontalPos = HorizontalPosition.Auto,
        float contentOffsetX = 0)
    {
        if (horizontalPos == HorizontalPosition.Auto)
            horizontalPos = GetAutoHorizontalPosition();
        if (verticalPos == VerticalPosition.Auto)
            verticalPos = GetScreenPosition().Y < Screen.Height / 2f ? VerticalPosition.Above : VerticalPosition.Below;

        var isAbove = verticalPos == VerticalPosition.Above;
        var (pivotX, tailX) = horizontalPos switch
        {
            HorizontalPosition.Left => (0, TailInset),
            HorizontalPosition.Center => (.5f, 0),
            _ => (1f, -TailInset),
        };
        var mirror = horizontalPos == HorizontalPosition.Right ? -1 : 1;
        bubbleBg.transform.LocalScale = bubbleBg.transform.LocalScale with { X = mirror };

        Content.Pivot = Content.AnchorMin = Content.AnchorMax = new(pivotX, isAbove ? 0 : 1);
        Content.LocalPosition = new(contentOffsetX - tailX, isAbove ? BoxAbove : BoxBelow, Content.LocalPosition.Z);
        SetTail(tailRect, isAbove, new(pivotX, 0), new(tailX - contentOffsetX, lowerTailY), mirror);
        SetTail(upperTailRect, verticalPos == VerticalPosition.Below, new(pivotX, 1), new(tailX - contentOffsetX, upperTailY), mirror);
        return ZelqResult.Success;
    }

    /// <summary>Opens it in front of what was tapped, and whole on the page.</summary>
    /// <param name="place">What its tail points at, in the space of what was tapped.</param>
    public void ShowFor(Component tapped, Vector3 place, VerticalPosition vertical, IReadOnlyList<RewardInfo> rewards)
    {
        // What hangs on a popup itself is on no canvas.
        if (transform.GetParentCanvas() == null)
            transform.SetParent(Canvas.Of(tapped.transform)!.Root.transform);
        transform.SetAsLastSibling();
        this.Scaled(1).transform.Position = tapped.transform.ToWorld(place);
        SetTransform(vertical);
        Show(rewards);
        Get<Canvas>()!.Order = tapped.transform.GetParentCanvas()!.Order + 1;
        FitToCanvas((RectTransform)Canvas.Of(transform)!.Root.transform);
    }

    public HorizontalPosition GetAutoHorizontalPosition() => (GetScreenPosition().X / Screen.Width) switch
    {
        < 1 / 3f => HorizontalPosition.Left,
        > 2 / 3f => HorizontalPosition.Right,
        _ => HorizontalPosition.Center,
    };

    /// <summary>The offset for <see cref="SetTransform"/> that keeps the box inside an area.</summary>
    [FailureValue(Neutral.Zero)]
    public float GetContentOffsetToFit(RectTransform? bounds, float margin = 0)
    {
        if (bounds == null || layoutGroup == null || scaleRoot == null)
            return 0;
        var shift = WayInto(bounds, margin).X;
        // The bubble's own space is the box's parent's at full size, whatever size that has at this moment.
        return (transform.ToLocal(bounds.ToWorld(new(shift, 0, 0))) - transform.ToLocal(bounds.Position)).X;
    }

    /// <summary>Moves the whole bubble, with its tail, until the box is inside.</summary>
    public void FitToCanvas(RectTransform? canvasRect)
    {
        if (canvasRect != null && layoutGroup != null && scaleRoot != null)
            transform.Position += canvasRect.ToWorld(new(WayInto(canvasRect, CanvasMargin), 0)) - canvasRect.Position;
    }

    /// <summary>How far the box, at its full size, has to move to stand inside an area, in that area's units.</summary>
    [NonTryCatchable]
    Vector2 WayInto(RectTransform bounds, float margin)
    {
        Layout.Rebuild(Content);
        Span<Vector3> corners = stackalloc Vector3[4];
        var scale = scaleRoot.LocalScale;
        scaleRoot.LocalScale = Vector3.One;
        Content.GetWorldCorners(corners);
        scaleRoot.LocalScale = scale;

        var min = bounds.ToLocal(corners[0]).AsVector2();
        var max = bounds.ToLocal(corners[2]).AsVector2();
        return Vector2.Max(Vector2.Zero, bounds.Rect.Min + new Vector2(margin) - min)
            + Vector2.Min(Vector2.Zero, bounds.Rect.Max - new Vector2(margin) - max);
    }

    Vector2 GetScreenPosition() => CanvasPoint.ToScreen((RectTransform)transform, Vector2.Zero);

    static void SetTail(RectTransform? tail, bool active, Vector2 anchor, Vector2 anchoredPos, float scaleX)
    {
        tail.Live()?.gameObject.SetActive(active);
        if (tail == null || !active)
            return;
        tail.AnchorMin = tail.AnchorMax = anchor;
        tail.AnchoredPosition = anchoredPos;
        tail.LocalScale = new(scaleX, 1, tail.LocalScale.Z);
    }
}
