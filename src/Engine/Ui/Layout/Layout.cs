namespace Orbolo.Engine;

/// <summary>
/// Sizes and places what layout components govern. A change only marks; the layout itself runs once before drawing, or
/// when code that wants to read sizes at once asks for it.
/// <para>It takes four passes: measure widths from the inside out, set widths from the outside in, then the same for heights.</para>
/// </summary>
public static class Layout
{
    /// <summary>Has the group around this rectangle, or its own layout components, run again before drawing.</summary>
    public static void Mark(RectTransform rect)
    {
        if (Arranges(rect) || rect.Parent is RectTransform above && GroupOf(above) is not null)
            LayoutRunner.Add(rect);
    }

    /// <summary>The outermost of the groups around a rectangle that are laid out together.</summary>
    internal static RectTransform TopOf(RectTransform rect)
    {
        while (rect.Parent is RectTransform above && GroupOf(above) is not null)
            rect = above;
        return rect;
    }

    /// <summary>Lays out this rectangle and all groups inside it now.</summary>
    public static void Rebuild(RectTransform rect)
    {
        Measure(rect, 0);
        Arrange(rect, 0);
        Measure(rect, 1);
        Arrange(rect, 1);
    }

    /// <summary>Lays out everything that was marked, so that sizes and places can be read in this frame.</summary>
    public static void Flush() => LayoutRunner.Flush();

    /// <summary>What the components of an object say together.</summary>
    public static Extent ExtentOf(RectTransform rect, int axis)
    {
        float min = -1, preferred = -1, flexible = -1;
        int minBy = int.MinValue, preferredBy = int.MinValue, flexibleBy = int.MinValue;
        var components = rect.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !components[i].IsOn)
                continue;
            var extent = axis == 0 ? element.Width : element.Height;
            var priority = element.LayoutPriority;
            Take(ref min, ref minBy, extent.Min, priority);
            Take(ref preferred, ref preferredBy, extent.Preferred, priority);
            Take(ref flexible, ref flexibleBy, extent.Flexible, priority);
        }
        min = Math.Max(min, 0);
        return new(min, Math.Max(min, preferred), Math.Max(flexible, 0));
    }

    public static float PreferredWidth(RectTransform rect) => ExtentOf(rect, 0).Preferred;

    public static float PreferredHeight(RectTransform rect) => ExtentOf(rect, 1).Preferred;

    static void Take(ref float best, ref int by, float value, int priority)
    {
        if (value < 0 || priority < by)
            return;
        best = priority > by ? value : Math.Max(best, value);
        by = priority;
    }

    static void Measure(RectTransform rect, int axis)
    {
        if (GroupOf(rect) is not null)
            for (var i = 0; i < rect.ChildCount; i++)
                if (rect.GetChild(i) is RectTransform { gameObject.ActiveInHierarchy: true } child)
                    Measure(child, axis);
        var components = rect.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutElement element || !components[i].IsOn)
                continue;
            if (axis == 0)
                element.MeasureWidth();
            else
                element.MeasureHeight();
        }
    }

    static void Arrange(RectTransform rect, int axis)
    {
        var components = rect.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutFitter fitter || !components[i].IsOn)
                continue;
            if (axis == 0)
                fitter.ArrangeWidth();
            else
                fitter.ArrangeHeight();
        }
        if (GroupOf(rect) is not { } group)
            return;
        if (axis == 0)
            group.ArrangeWidth();
        else
            group.ArrangeHeight();
        for (var i = 0; i < rect.ChildCount; i++)
            if (rect.GetChild(i) is RectTransform { gameObject.ActiveInHierarchy: true } child)
                Arrange(child, axis);
    }

    internal static ILayoutGroup? GroupOf(RectTransform rect)
    {
        var components = rect.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ILayoutGroup group && components[i].IsOn)
                return group;
        return null;
    }

    static bool Arranges(RectTransform rect)
    {
        var components = rect.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ILayoutGroup or ILayoutFitter && components[i].IsOn)
                return true;
        return false;
    }
}
