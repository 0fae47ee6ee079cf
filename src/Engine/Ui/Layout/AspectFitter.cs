namespace Orbolo.Engine;

public enum AspectMode
{
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    /// <summary>As large as fits into the parent.</summary>
    FitInParent,
    /// <summary>As small as covers the parent.</summary>
    CoverParent,
}

/// <summary>Keeps an object's width in a fixed relation to its height.</summary>
public sealed class AspectFitter : Component, ILayoutFitter
{
    AspectMode mode;
    float ratio = 1;

    public AspectMode Mode
    {
        get => mode;
        set
        {
            mode = value;
            Mark();
        }
    }

    /// <summary>Width divided by height.</summary>
    public float Ratio
    {
        get => ratio;
        set
        {
            ratio = value;
            Mark();
        }
    }

    RectTransform Rect => (RectTransform)transform;

    public void ArrangeWidth()
    {
        if (mode == AspectMode.HeightControlsWidth)
            Rect.SetWidth(Rect.Size.Y * ratio);
        if (mode is not (AspectMode.FitInParent or AspectMode.CoverParent) || ratio <= 0 || Rect.Parent is not RectTransform above)
            return;
        var room = above.Size;
        var isWide = room.X > room.Y * ratio;
        var height = isWide == (mode == AspectMode.FitInParent) ? room.Y : room.X / ratio;
        // Stretched, so that it hears when the parent gets another size.
        Rect.AnchorMin = Vector2.Zero;
        Rect.AnchorMax = Vector2.One;
        Rect.AnchoredPosition = Vector2.Zero;
        Rect.SizeDelta = new Vector2(height * ratio, height) - room;
    }

    public void ArrangeHeight()
    {
        if (mode == AspectMode.WidthControlsHeight && ratio > 0)
            Rect.SetHeight(Rect.Size.X / ratio);
    }

    void Mark()
    {
        if (IsActiveAndEnabled)
            Layout.Mark(Rect);
    }

    protected internal override void OnEnable() => Mark();

    protected internal override void OnDisable() => LayoutRunner.ChildChanged(transform);

    protected internal override void OnResized() => Mark();
}
