namespace Orbolo.Engine;

/// <summary>
/// A rectangle on a canvas. Its anchors are a part of the parent's rectangle, from (0, 0) at the lower left to (1, 1) at
/// the upper right; its size is the anchored part's plus <see cref="SizeDelta"/>; its pivot stands at
/// <see cref="AnchoredPosition"/> from the same place of the anchored part.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 anchorMin = new(.5f, .5f), anchorMax = new(.5f, .5f), pivot = new(.5f, .5f), sizeDelta = new(100, 100), anchoredPosition;
    float depth;
    [NotCopied] Vector2 size, reference, lastToldSize;
    [NotCopied] bool isStale = true;

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set
        {
            anchorMin = value;
            MarkRect();
        }
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set
        {
            anchorMax = value;
            MarkRect();
        }
    }

    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            MarkRect();
        }
    }

    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            sizeDelta = value;
            MarkRect();
        }
    }

    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set
        {
            anchoredPosition = value;
            MarkMoved();
        }
    }

    /// <summary>The distance of the lower left corner from that of the anchored part.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var max = OffsetMax;
            SetOffsets(value, max);
        }
    }

    /// <summary>The distance of the upper right corner from that of the anchored part.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var min = OffsetMin;
            SetOffsets(min, value);
        }
    }

    public Vector2 Size
    {
        get
        {
            Resolve();
            return size;
        }
    }

    /// <summary>The rectangle in this object's own space, in which the pivot is the origin.</summary>
    public Box Rect
    {
        get
        {
            Resolve();
            return new(-size * pivot, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get
        {
            Resolve();
            return new(reference + anchoredPosition, depth);
        }
        set
        {
            Resolve();
            if (value.Z != depth)
                DrawList.OrderChanged();
            anchoredPosition = new Vector2(value.X, value.Y) - reference;
            depth = value.Z;
            MarkMoved();
        }
    }

    /// <summary>Changes the size to this one whatever the anchors are.</summary>
    public void SetSize(Vector2 wanted) => SizeDelta = wanted - ParentSize * (anchorMax - anchorMin);

    public void SetWidth(float width) => SetSize(Size with { X = width });

    public void SetHeight(float height) => SetSize(Size with { Y = height });

    /// <summary>Fills the parent, but for these margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        SetOffsets(new(left, bottom), new(-right, -top));
    }

    /// <summary>Lower left, upper left, upper right, lower right, in the world.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var min = Rect.Min;
        var max = Rect.Max;
        corners[0] = ToWorld(new(min, 0));
        corners[1] = ToWorld(new(min.X, max.Y, 0));
        corners[2] = ToWorld(new(max, 0));
        corners[3] = ToWorld(new(max.X, min.Y, 0));
    }

    Vector2 ParentSize => Parent is RectTransform above ? above.Size : Vector2.Zero;

    void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        anchoredPosition = min + sizeDelta * pivot;
        MarkRect();
    }

    void Resolve()
    {
        if (!isStale)
            return;
        isStale = false;
        var parentBox = Parent is RectTransform above ? above.Rect : default;
        size = parentBox.Size * (anchorMax - anchorMin) + sizeDelta;
        reference = parentBox.Min + parentBox.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
    }

    private protected override void OnReparented() => MarkRect();

    void MarkRect()
    {
        MarkMoved();
        RectChanges.Add(this);
        if (isStale)
            return;
        isStale = true;
        for (var i = 0; i < ChildCount; i++)
            if (GetChild(i) is RectTransform child)
                child.MarkRect();
    }

    /// <summary>
    /// Tells the object's components when its size is another than they
    /// last heard. What is switched off hears of it when it comes back.
    /// </summary>
    internal void TellIfResized()
    {
        if (IsDestroyed || !gameObject.ActiveInHierarchy || Size == lastToldSize)
            return;
        lastToldSize = size;
        LayoutRunner.ChildChanged(this);
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] is { IsOn: true } component)
                Lifecycle.Guarded(component, static c => c.OnResized());
    }
}

/// <summary>The rectangles whose size may have changed since the last layout step.</summary>
static class RectChanges
{
    static readonly List<RectTransform> changed = [];
    static readonly HashSet<RectTransform> known = new(ReferenceEqualityComparer.Instance);

    internal static void Add(RectTransform rect)
    {
        if (known.Add(rect))
            changed.Add(rect);
    }

    /// <summary>Runs the resize hooks, also of what these change in turn.</summary>
    internal static void Tell()
    {
        for (var i = 0; i < changed.Count && i < 100_000; i++)
        {
            known.Remove(changed[i]);
            changed[i].TellIfResized();
        }
        Reset();
    }

    internal static void Reset()
    {
        changed.Clear();
        known.Clear();
    }
}
