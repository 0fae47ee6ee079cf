namespace Orbolo;

/// <summary>A bar whose filling keeps its full width while a mask over it shows a part.</summary>
public class MaskedGauge : Component
{
    [Bound] internal RectTransform maskRect = null!;
    [Bound] internal Image fillImage = null!;
    internal float ratio = 1;

    public void SetRatio(float value)
    {
        ratio = Math.Clamp(value, 0, 1);
        Redraw();
    }

    public void Redraw()
    {
        if (maskRect == null || fillImage == null || maskRect.Parent is not RectTransform track)
            return;
        var width = Math.Max(track.Size.X - 2 * maskRect.AnchoredPosition.X, 0);
        fillImage.Rect.SetWidth(width);
        maskRect.SetWidth(width * ratio);
        fillImage.Enabled = ratio > 0;
    }

    protected override void OnEnable() => Redraw();

    protected override void OnResized() => Redraw();
}
