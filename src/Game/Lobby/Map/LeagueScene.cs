namespace Orbolo;

/// <summary>The league's stage above the last level. It fits itself to the shape of the window.</summary>
public class LeagueScene : Component
{
    /// <summary>How high the stage stands in a window whose long side is so many times its short one.</summary>
    static readonly Curve offsets = new((1.775f, 220), (2.07f, 240), (2.164f, 100), (2.444f, 50), (2.769f, 0));

    static readonly Curve cloudScales = new((2.07f, 1), (2.769f, 0.9f));

    [Bound] internal RectTransform inner = null!, cloudsRoot = null!;

    public RectTransform RectTf => (RectTransform)transform;

    protected override void OnEnable()
    {
        ScreenLayoutWatcher.LayoutChanged += OnLayoutChanged;
        RefreshLayout();
    }

    protected override void OnDisable() => ScreenLayoutWatcher.LayoutChanged -= OnLayoutChanged;

    void OnLayoutChanged(int width, int height, Box safeArea) => RefreshLayout();

    public void RefreshLayout()
    {
        var size = ScreenContentArea.GetContentSize(Canvas.Of(transform));
        if (inner == null || cloudsRoot == null || size.X <= 0 || size.Y <= 0)
            return;
        var ratio = Math.Max(size.X, size.Y) / Math.Min(size.X, size.Y);
        inner.AnchoredPosition = new(0, GetInterpolatedValueByAspectRatio(ratio));
        cloudsRoot.LocalScale = new(GetCloudsScaleFactor(ratio));
    }

    [FailureValue(0)]
    public static int GetInterpolatedValueByAspectRatio(float ratio) => float.IsNaN(ratio) ? 0 : (int)MathF.Round(offsets.At(ratio));

    [FailureValue(1f)]
    public static float GetCloudsScaleFactor(float ratio) => cloudScales.At(ratio);
}
