namespace Orbolo;

// They enlarge a background on screens that are taller than it was painted for.

/// <summary>By its scale, now and whenever the screen changes.</summary>
public class DynamicBackgroundScaler : Component
{
    /// <summary>The picture's own size.</summary>
    internal Vector2 originalImageSize = new(1186, 1558);

    /// <summary>Height over width from which on it grows.</summary>
    internal float scaleActivationRatio = 2.2f;
    internal float maxScale = 1.2f;
    [Bound(Optional = true)] internal RectTransform? canvasRectTransform;

    public ZelqResult RefreshLayout()
    {
        if (canvasRectTransform == null || originalImageSize.X == 0 || originalImageSize.Y == 0)
            return ZelqResult.Success;
        var size = canvasRectTransform.Get<Canvas>().Live() is { } canvas
            ? ScreenContentArea.GetContentSize(canvas)
            : canvasRectTransform.Size;
        if (size.X <= 0 || size.Y <= 0)
            return ZelqResult.Success;
        var scale = TallScreen.ScaleFor(size, scaleActivationRatio, maxScale);
        transform.LocalScale = new(scale, scale, 1);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> AdjustScaleAsync()
    {
        await Wait.NextFrame(Alive);
        var result = RefreshLayout();
        SharedSideBackground.Existing.Live()?.RefreshLayout();
        return result;
    }

    void OnLayoutChanged(int width, int height, Box safeArea) => RefreshLayout();

    protected override void OnEnable() => ScreenLayoutWatcher.LayoutChanged += OnLayoutChanged;

    protected override void OnDisable() => ScreenLayoutWatcher.LayoutChanged -= OnLayoutChanged;

    protected override void OnStart() => AdjustScaleAsync().Forget();
}

/// <summary>By its size, once.</summary>
public class DynamicBackgroundSizer : Component
{
    internal float scaleActivationRatio = 2.2f;
    internal float maxScale = 1.2f;
    [Bound(Optional = true)] internal RectTransform? canvasRectTransform;
    Vector2? _originalSize;

    [SkipExecTimeCheck]
    public async Task<ZelqResult> AdjustSizeAsync()
    {
        await Wait.NextFrame(Alive);
        if (canvasRectTransform == null)
            return ZelqResult.Success;
        var rect = (RectTransform)transform;
        var original = _originalSize ??= rect.Size;
        rect.SetSize(original * TallScreen.ScaleFor(canvasRectTransform.Size, scaleActivationRatio, maxScale));
        return ZelqResult.Success;
    }

    protected override void OnStart() => AdjustSizeAsync().Forget();
}

static class TallScreen
{
    internal static float ScaleFor(Vector2 screen, float activationRatio, float maxScale)
    {
        var ratio = screen.Y / screen.X;
        return ratio > activationRatio ? Math.Clamp(ratio / activationRatio, 1, maxScale) : 1;
    }
}
