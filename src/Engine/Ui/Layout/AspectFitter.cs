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
public sealed class AspectFitter : LayoutComponent, ILayoutFitter
{
    public AspectMode Mode { get; set => Set(ref field, value); }

    /// <summary>Width divided by height.</summary>
    public float Ratio { get; set => Set(ref field, value); } = 1;

    public void ArrangeWidth()
    {
        if (Mode == AspectMode.HeightControlsWidth)
            Rect.SetWidth(Rect.Size.Y * Ratio);
        if (Mode is not (AspectMode.FitInParent or AspectMode.CoverParent) || Ratio <= 0 || Rect.Parent is not RectTransform above)
            return;
        var room = above.Size;
        var isWide = room.X > room.Y * Ratio;
        var height = isWide == (Mode == AspectMode.FitInParent) ? room.Y : room.X / Ratio;
        // Stretched, so that it hears when the parent gets another size.
        Rect.AnchorMin = Vector2.Zero;
        Rect.AnchorMax = Vector2.One;
        Rect.AnchoredPosition = Vector2.Zero;
        Rect.SizeDelta = new Vector2(height * Ratio, height) - room;
    }

    public void ArrangeHeight()
    {
        if (Mode == AspectMode.WidthControlsHeight && Ratio > 0)
            Rect.SetHeight(Rect.Size.X / Ratio);
    }

    protected internal override void OnDisable() => LayoutRunner.ChildChanged(transform);

    protected internal override void OnResized() => Mark();
}
