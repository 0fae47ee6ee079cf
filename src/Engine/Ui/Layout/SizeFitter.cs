/*
 * Fits an object to the extent its own layout components report. Layout calls ArrangeWidth before
 * heights are measured and ArrangeHeight after, so a height can depend on the width just set.
 */
namespace Orbolo.Engine;

public enum Fit { Free, Min, Preferred }

/// <summary>Makes an object as large as its content, a text or a group, wants to be.</summary>
public sealed class SizeFitter : LayoutComponent, ILayoutFitter
{
    /// <summary>
    /// NaN equals nothing, so the first resize marks; later, a resize to the size just fitted marks
    /// nothing.
    /// </summary>
    [NotCopied] Vector2 arrangedSize = new(float.NaN);

    public Fit Width { get; set => Set(ref field, value); }

    public Fit Height { get; set => Set(ref field, value); }

    public void ArrangeWidth()
    {
        if (Width != Fit.Free)
            Rect.SetWidth(Wanted(Width, 0));
    }

    public void ArrangeHeight()
    {
        if (Height != Fit.Free)
            Rect.SetHeight(Wanted(Height, 1));
        arrangedSize = Rect.Size;
    }

    float Wanted(Fit fit, int axis)
    {
        var extent = Layout.ExtentOf(Rect, axis);
        return fit == Fit.Min ? extent.Min : extent.Preferred;
    }

    protected internal override void OnDisable() => LayoutRunner.ChildChanged(transform);

    protected internal override void OnResized()
    {
        if (Rect.Size != arrangedSize)
            Mark();
    }
}
