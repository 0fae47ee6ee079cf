namespace Orbolo.Engine;

/// <summary>Room kept free along the edges.</summary>
public readonly record struct Padding(float Left = 0, float Right = 0, float Top = 0, float Bottom = 0)
{
    public static Padding All(float size) => new(size, size, size, size);

    public float Along(int axis) => axis == 0 ? Left + Right : Top + Bottom;

    /// <summary>The part where children begin: left, or top.</summary>
    public float Before(int axis) => axis == 0 ? Left : Top;
}

/// <summary>Where children stand in the room that they leave free.</summary>
public enum ChildAlign { UpperLeft, UpperCentre, UpperRight, MiddleLeft, Middle, MiddleRight, LowerLeft, LowerCentre, LowerRight }

/// <summary>
/// The base of groups. A group of one's own overrides some of the four passes, in which it may also change
/// <see cref="Children"/>, for example their order.
/// </summary>
public abstract class LayoutGroup : LayoutComponent, ILayoutElement, ILayoutGroup
{
    Padding padding;
    ChildAlign align;
    Extent width, height;
    [NotCopied] Vector2 arrangedSize = new(float.NaN);

    public Padding Padding { get => padding; set => Set(ref padding, value); }

    public ChildAlign Align { get => align; set => Set(ref align, value); }

    /// <summary>The children that take part, in their order. Found anew before each layout.</summary>
    [NotCopied] protected List<RectTransform> Children { get; } = [];

    public Extent Width => width;

    public Extent Height => height;

    public virtual int LayoutPriority => 0;

    // The four passes, in this order

    public virtual void MeasureWidth()
    {
        FindChildren();
        width = MeasureChildren(0);
    }

    public virtual void ArrangeWidth() => ArrangeChildren(0);

    public virtual void MeasureHeight() => height = MeasureChildren(1);

    public virtual void ArrangeHeight()
    {
        ArrangeChildren(1);
        arrangedSize = Rect.Size;
    }

    /// <summary>What all children need together, padding included.</summary>
    protected abstract Extent MeasureChildren(int axis);

    /// <summary>Sizes and places the children along one axis.</summary>
    protected abstract void ArrangeChildren(int axis);

    void FindChildren()
    {
        Children.Clear();
        for (var i = 0; i < Rect.ChildCount; i++)
            if (Rect.GetChild(i) is RectTransform child && child.gameObject is { ActiveInHierarchy: true, IsDoomed: false }
                && !IsLeftOut(child))
                Children.Add(child);
    }

    static bool IsLeftOut(RectTransform child)
    {
        var components = child.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is LayoutElement { IsOn: true, IgnoresLayout: true })
                return true;
        return false;
    }

    // Tools for the passes

    /// <summary>0 for left or top, 0.5 for the middle, 1 for right or bottom.</summary>
    protected float AlignmentOn(int axis) => (axis == 0 ? (int)align % 3 : (int)align / 3) * .5f;

    /// <summary>Where something as long as this begins, counted from the left or from the top.</summary>
    protected float StartOf(int axis, float length)
    {
        var free = Rect.Size[axis] - length - padding.Along(axis);
        return padding.Before(axis) + free * AlignmentOn(axis);
    }

    /// <summary>Puts the left or upper edge of a child this far from that edge of the group.</summary>
    protected static void Place(RectTransform child, int axis, float start)
    {
        PinToCorner(child, axis);
        var size = child.SizeDelta[axis] * child.LocalScale[axis];
        var place = child.AnchoredPosition;
        place[axis] = axis == 0 ? start + size * child.Pivot.X : -start - size * (1 - child.Pivot.Y);
        if (place != child.AnchoredPosition)
            child.AnchoredPosition = place;
    }

    protected static void Place(RectTransform child, int axis, float start, float length)
    {
        PinToCorner(child, axis);
        var size = child.SizeDelta;
        size[axis] = length;
        if (size != child.SizeDelta)
            child.SizeDelta = size;
        Place(child, axis, start);
    }

    /// <summary>Ties a child to the upper left corner without changing its size.</summary>
    static void PinToCorner(RectTransform child, int axis)
    {
        var corner = axis == 0 ? 0f : 1f;
        if (child.AnchorMin[axis] == corner && child.AnchorMax[axis] == corner)
            return;
        var min = child.AnchorMin;
        var max = child.AnchorMax;
        var delta = child.SizeDelta;
        delta[axis] = child.Size[axis];
        min[axis] = max[axis] = corner;
        child.AnchorMin = min;
        child.AnchorMax = max;
        child.SizeDelta = delta;
    }

    // What sets it off

    protected internal override void OnDisable()
    {
        arrangedSize = new(float.NaN);
        Layout.Mark(Rect);
    }

    protected internal override void OnChildrenChanged() => Mark();

    protected internal override void OnResized()
    {
        // A layout that runs around this group resizes it too, and has then arranged it already.
        if (Rect.Size != arrangedSize)
            Mark();
    }
}
