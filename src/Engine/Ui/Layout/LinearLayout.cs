namespace Orbolo.Engine;

/// <summary>Children side by side, from left to right.</summary>
public sealed class RowLayout() : LinearLayout(0);

/// <summary>Children one below the other, from the top.</summary>
public sealed class ColumnLayout() : LinearLayout(1);

/// <summary>Children in a line. They keep their own sizes unless the group is told to set them.</summary>
public abstract class LinearLayout(int line) : LayoutGroup
{
    float spacing;
    bool setsWidths, setsHeights, expandsWidths, expandsHeights, countsScale, isReversed;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Gives children the widths that their layout elements ask for.</summary>
    public bool SetsWidths { get => setsWidths; set => Set(ref setsWidths, value); }

    public bool SetsHeights { get => setsHeights; set => Set(ref setsHeights, value); }

    /// <summary>Shares free width among the children: as size when the group sets widths, else as room around them.</summary>
    public bool ExpandsWidths { get => expandsWidths; set => Set(ref expandsWidths, value); }

    public bool ExpandsHeights { get => expandsHeights; set => Set(ref expandsHeights, value); }

    /// <summary>Lets a child that is scaled take as much room as it shows.</summary>
    public bool CountsScale { get => countsScale; set => Set(ref countsScale, value); }

    public bool IsReversed { get => isReversed; set => Set(ref isReversed, value); }

    bool Sets(int axis) => axis == 0 ? setsWidths : setsHeights;

    bool Expands(int axis) => axis == 0 ? expandsWidths : expandsHeights;

    protected override Extent MeasureChildren(int axis)
    {
        float min = 0, preferred = 0, flexible = 0;
        foreach (var child in Children)
        {
            var one = ExtentOf(child, axis);
            if (axis == line)
            {
                min += one.Min + spacing;
                preferred += one.Preferred + spacing;
                flexible += one.Flexible;
            }
            else
            {
                min = Math.Max(min, one.Min);
                preferred = Math.Max(preferred, one.Preferred);
                flexible = Math.Max(flexible, one.Flexible);
            }
        }
        if (axis == line && Children.Count > 0)
        {
            min -= spacing;
            preferred -= spacing;
        }
        var edges = Padding.Along(axis);
        return new(min + edges, Math.Max(min, preferred) + edges, flexible);
    }

    protected override void ArrangeChildren(int axis)
    {
        if (axis == line)
            ArrangeAlong(axis);
        else
            ArrangeAcross(axis);
    }

    void ArrangeAcross(int axis)
    {
        var room = Rect.Size[axis] - Padding.Along(axis);
        foreach (var child in Children)
        {
            var one = ExtentOf(child, axis);
            var length = Math.Clamp(room, one.Min, Math.Max(one.Min, one.Flexible > 0 ? Rect.Size[axis] : one.Preferred));
            PlaceOne(child, axis, StartOf(axis, length), length);
        }
    }

    void ArrangeAlong(int axis)
    {
        var wanted = axis == 0 ? Width : Height;
        var size = Rect.Size[axis];
        var at = Padding.Before(axis);
        float share = 0, free = size - wanted.Preferred;
        if (free > 0)
        {
            if (wanted.Flexible > 0)
                share = free / wanted.Flexible;
            else
                at = StartOf(axis, wanted.Preferred - Padding.Along(axis));
        }
        var squeeze = wanted.Preferred > wanted.Min ? Math.Clamp((size - wanted.Min) / (wanted.Preferred - wanted.Min), 0, 1) : 0;
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[isReversed ? Children.Count - 1 - i : i];
            var one = ExtentOf(child, axis);
            var length = one.Min + (one.Preferred - one.Min) * squeeze + one.Flexible * share;
            PlaceOne(child, axis, at, length);
            at += length + spacing;
        }
    }

    /// <summary>Fills a place with the child, or stands the child in it as the alignment says.</summary>
    void PlaceOne(RectTransform child, int axis, float start, float length)
    {
        var scale = countsScale ? child.LocalScale[axis] : 1;
        if (Sets(axis))
            Place(child, axis, start, scale == 0 ? length : length / scale);
        else
            Place(child, axis, start + (length - child.Size[axis] * scale) * AlignmentOn(axis));
    }

    Extent ExtentOf(RectTransform child, int axis)
    {
        var extent = Sets(axis) ? Layout.ExtentOf(child, axis) : new(child.Size[axis], child.Size[axis], 0);
        if (Expands(axis))
            extent = extent with { Flexible = Math.Max(extent.Flexible, 1) };
        if (!countsScale)
            return extent;
        var scale = child.LocalScale[axis];
        return new(extent.Min * scale, extent.Preferred * scale, extent.Flexible * scale);
    }
}
