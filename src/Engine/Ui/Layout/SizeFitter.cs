namespace Orbolo.Engine;

public enum Fit { Free, Min, Preferred }

/// <summary>Makes an object as large as its content, a text or a group, wants to be.</summary>
public sealed class SizeFitter : Component, ILayoutFitter
{
    Fit width, height;
    [NotCopied] Vector2 arrangedSize = new(float.NaN);

    public Fit Width
    {
        get => width;
        set
        {
            width = value;
            Mark();
        }
    }

    public Fit Height
    {
        get => height;
        set
        {
            height = value;
            Mark();
        }
    }

    RectTransform Rect => (RectTransform)transform;

    public void ArrangeWidth()
    {
        if (width != Fit.Free)
            Rect.SetWidth(Wanted(width, 0));
    }

    public void ArrangeHeight()
    {
        if (height != Fit.Free)
            Rect.SetHeight(Wanted(height, 1));
        arrangedSize = Rect.Size;
    }

    float Wanted(Fit fit, int axis)
    {
        var extent = Layout.ExtentOf(Rect, axis);
        return fit == Fit.Min ? extent.Min : extent.Preferred;
    }

    void Mark()
    {
        if (IsActiveAndEnabled)
            Layout.Mark(Rect);
    }

    protected internal override void OnEnable() => Mark();

    protected internal override void OnDisable() => LayoutRunner.ChildChanged(transform);

    protected internal override void OnResized()
    {
        if (Rect.Size != arrangedSize)
            Mark();
    }
}
