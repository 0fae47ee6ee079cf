namespace Orbolo;

/// <summary>A layer behind the building, which slides more slowly than it does.</summary>
public class WipeUpParallaxBackground : Component
{
    const float ReferenceViewHeight = 1600, MaxOffsetOnReference = 442;

    [Bound] internal ScrollView scrollView = null!;

    /// <summary>The layer stands on the lower edge of the view, so it can sink by its own height at most.</summary>
    public static float GetMaxOffset(float viewHeight, float slack) =>
        Math.Clamp(MaxOffsetOnReference + ReferenceViewHeight - viewHeight, 0, slack);

    public void Apply()
    {
        var layer = (RectTransform)transform;
        var content = scrollView.Content!;
        var viewHeight = scrollView.Window.Size.Y;
        var climbed = WipeUpViewCalculator.GetRatio(0, Math.Max(content.Size.Y - viewHeight, 1), -content.AnchoredPosition.Y);
        layer.AnchoredPosition = layer.AnchoredPosition with { Y = -climbed * GetMaxOffset(viewHeight, layer.Size.Y) };
    }
}
