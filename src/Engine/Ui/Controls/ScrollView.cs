namespace Orbolo.Engine;

/// <summary>How far the content can leave its bounds.</summary>
public enum ScrollMovement { Free, Elastic, Clamped }

/// <summary>Moves a content that is larger than its window by dragging, by the wheel and by code.</summary>
public partial class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    RectTransform? viewport;
    [NotCopied] Vector2 velocity, lastPosition, dragStart, contentStart;
    [NotCopied] bool isDragging;

    public RectTransform? Content { get; set; }

    /// <summary>The window; the view's own rectangle when there is none.</summary>
    public RectTransform? Viewport { get => viewport; set => viewport = value; }

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;

    /// <summary>Seconds, about, in which the content comes back from outside its bounds.</summary>
    public float Elasticity { get; set; } = .1f;

    /// <summary>Whether the content glides on after a drag.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The part of its speed that it keeps for a second.</summary>
    public float Deceleration { get; set; } = .135f;

    /// <summary>Units for one turn of the wheel.</summary>
    public float WheelStep { get; set; } = 60;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    public bool IsDragging => isDragging;

    /// <summary>Raised when the content moved, with the normalised position.</summary>
    public Signal<Vector2> Scrolled { get; private set; } = new();

    public RectTransform Window => viewport.Live() ?? (RectTransform)transform;

    public void StopMovement() => velocity = Vector2.Zero;

    public virtual void OnPotentialDrag(PointerEvent e)
    {
        if (e.IsPrimary)
            velocity = Vector2.Zero;
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!e.IsPrimary || !IsActiveAndEnabled || Content.Live() is not { } content)
            return;
        isDragging = true;
        dragStart = LocalPoint(e.Position);
        contentStart = content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!e.IsPrimary || !isDragging || Content.Live() is not { } content)
            return;
        var wanted = contentStart + LocalPoint(e.Position) - dragStart;
        var excess = Excess(wanted - content.AnchoredPosition);
        if (Movement == ScrollMovement.Clamped)
            wanted += excess;
        // The further it is pulled out, the less it follows.
        if (Movement == ScrollMovement.Elastic)
            for (var axis = 0; axis < 2; axis++)
                if (excess[axis] != 0)
                    wanted[axis] += excess[axis] - Stretch(excess[axis], Window.Size[axis]);
        MoveTo(wanted);
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (e.IsPrimary)
            isDragging = false;
    }

    public virtual void OnScroll(PointerEvent e)
    {
        if (Content.Live() is not { } content)
            return;
        // The content goes the other way. In a list that moves only along one axis, down and right both lead on.
        var turns = -e.Scroll;
        if (!Vertical && turns.X == 0)
            turns = new(-turns.Y, 0);
        if (!Horizontal && turns.Y == 0)
            turns = new(0, -turns.X);
        var wanted = content.AnchoredPosition + turns * WheelStep;
        if (Movement != ScrollMovement.Free)
            wanted += Excess(wanted - content.AnchoredPosition);
        MoveTo(wanted);
    }

    protected internal override void OnLateUpdate()
    {
        if (Content.Live() is not { } content || Time.UnscaledDelta <= 0)
            return;
        var position = content.AnchoredPosition;
        if (isDragging)
        {
            if (Inertia)
                velocity = Vector2.Lerp(velocity, (position - lastPosition) / Time.UnscaledDelta, Math.Min(1, Time.UnscaledDelta * 10));
        }
        else
        {
            var outside = Excess(Vector2.Zero);
            for (var axis = 0; axis < 2; axis++)
                position[axis] = Glide(position[axis], outside[axis], axis);
            if (Movement == ScrollMovement.Clamped)
                position += Excess(position - content.AnchoredPosition);
            if (position != content.AnchoredPosition)
                MoveTo(position);
        }
        if (content.AnchoredPosition != lastPosition)
        {
            lastPosition = content.AnchoredPosition;
            Scrolled.Raise(NormalizedPosition);
        }
    }

    float Glide(float position, float outside, int axis)
    {
        var seconds = Time.UnscaledDelta;
        if (Movement == ScrollMovement.Elastic && outside != 0)
        {
            position = SmoothStep(position, position + outside, ref velocity, axis, seconds);
            if (MathF.Abs(velocity[axis]) < 1)
                velocity[axis] = 0;
            return MathF.Abs(outside) < .01f && velocity[axis] == 0 ? position + outside : position;
        }
        if (!Inertia)
        {
            velocity[axis] = 0;
            return position;
        }
        velocity[axis] *= MathF.Pow(Deceleration, seconds);
        if (MathF.Abs(velocity[axis]) < 1)
            velocity[axis] = 0;
        return position + velocity[axis] * seconds;
    }

    /// <summary>A spring without overshoot, solved exactly, so that it acts alike at any frame rate.</summary>
    float SmoothStep(float from, float to, ref Vector2 speed, int axis, float seconds)
    {
        var stiffness = 2 / Math.Max(.001f, Elasticity);
        var way = from - to;
        var pull = (speed[axis] + stiffness * way) * seconds;
        var fade = MathF.Exp(-stiffness * seconds);
        speed[axis] = (speed[axis] - stiffness * pull) * fade;
        return to + (way + pull) * fade;
    }

    static float Stretch(float outside, float window) =>
        (1 - 1 / (MathF.Abs(outside) * .55f / window + 1)) * window * MathF.Sign(outside);

    void MoveTo(Vector2 position)
    {
        var content = Content!;
        if (!Horizontal)
            position.X = content.AnchoredPosition.X;
        if (!Vertical)
            position.Y = content.AnchoredPosition.Y;
        if (position != content.AnchoredPosition)
            content.AnchoredPosition = position;
    }

    Vector2 LocalPoint(Vector2 pixel) => CanvasPoint.ToLocal(Window, pixel);

    protected internal override void OnEnable() => lastPosition = Content.Live()?.AnchoredPosition ?? default;

    protected internal override void OnDisable()
    {
        isDragging = false;
        velocity = Vector2.Zero;
    }
}
