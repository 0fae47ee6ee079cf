namespace Orbolo;

/// <summary>Fills a bar whose round ends have to stay whole, however short it is.</summary>
public static class CollectionGauge
{
    /// <summary>A full bar keeps the same margin at both ends of its parent.</summary>
    public static void Fill(Image? fill, float ratio)
    {
        if (fill == null)
            return;
        ratio = Math.Clamp(ratio, 0, 1);
        if (fill.Mode == ImageMode.Filled)
            fill.FillAmount = ratio;
        else if (fill.transform.Parent is RectTransform track && fill.Rect.Pivot.X == 0)
            Apply(fill, ratio * (track.Size.X - 2 * fill.Rect.AnchoredPosition.X), ratio);
    }

    public static void FillWidth(Image? fill, float ratio, float fullWidth)
    {
        if (fill == null || fullWidth <= 0)
            return;
        ratio = Math.Clamp(ratio, 0, 1);
        if (fill.Mode == ImageMode.Filled)
            fill.FillAmount = ratio;
        else
            Apply(fill, ratio * fullWidth, ratio);
    }

    public static void Apply(Image fill, float width, float ratio)
    {
        width = Math.Max(width, 0);
        fill.EdgeScale = 1 / BorderFitMultiplier(fill, width);
        fill.Enabled = ratio > 0;
        fill.Rect.SetWidth(width);
    }

    /// <summary>How many times too wide the two ends are for this width; at least 1.</summary>
    public static float BorderFitMultiplier(Image? fill, float width) =>
        fill.Live()?.Sprite is { } sprite && width > 0 ? Math.Max(1, (sprite.Border.X + sprite.Border.Z) / width) : 1;
}
