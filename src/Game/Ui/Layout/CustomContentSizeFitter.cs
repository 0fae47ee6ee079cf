namespace Orbolo;

/// <summary>Makes its object as large as its content, up to a bound. A negative bound is none.</summary>
public class CustomContentSizeFitter : LayoutComponent, ILayoutFitter
{
    internal Fit horizontalFit = Fit.Preferred, verticalFit = Fit.Preferred;
    internal float m_HorizontalMaxValue = -1, m_VerticalMaxValue = -1;

    public void ArrangeWidth() => Arrange(0, horizontalFit, m_HorizontalMaxValue);

    public void ArrangeHeight() => Arrange(1, verticalFit, m_VerticalMaxValue);

    void Arrange(int axis, Fit fit, float bound)
    {
        var size = Rect.Size;
        var extent = Engine.Layout.ExtentOf(Rect, axis);
        size[axis] = fit switch { Fit.Min => extent.Min, Fit.Preferred => extent.Preferred, _ => size[axis] };
        if (bound >= 0)
            size[axis] = Math.Min(size[axis], bound);
        if (size != Rect.Size)
            Rect.SetSize(size);
    }
}
