/*
 * Sizes a picture so that it covers the content column without being distorted, centred on its
 * parent. It does so when enabled, when the screen layout changes and when its own rectangle is
 * resized.
 */
namespace Orbolo;

/// <summary>Covers the whole column with a picture of fixed proportions.</summary>
public class ScreenContentBackground : CustomUIBehaviour
{
    /// <summary>Width over height.</summary>
    internal float aspectRatio = .6760563f;
    /// <summary>
    /// Setting the size below can raise OnResized, which calls Refresh again; this flag ends that
    /// circle.
    /// </summary>
    bool refreshing;

    public void Refresh()
    {
        if (refreshing || !IsActiveAndEnabled || !(aspectRatio > 0) || !float.IsFinite(aspectRatio))
            return;
        var column = ScreenContentArea.GetContentSize(Canvas.Of(transform));
        if (column.X <= 0 || column.Y <= 0)
            return;
        refreshing = true;
        try
        {
            // At the default ratio, a column of 1000 by 2000 gives about 1352 by 2000, and one of
            // 1000 by 1000 gives 1000 by about 1479.
            var height = Math.Max(column.Y, column.X / aspectRatio);
            RectTf.AnchorMin = RectTf.AnchorMax = RectTf.Pivot = new(.5f);
            RectTf.AnchoredPosition = Vector2.Zero;
            RectTf.SizeDelta = new(height * aspectRatio, height);
        }
        finally
        {
            refreshing = false;
        }
    }

    void OnLayoutChanged(int width, int height, Box safeArea) => Refresh();

    protected override void OnEnable()
    {
        ScreenLayoutWatcher.LayoutChanged += OnLayoutChanged;
        Refresh();
    }

    protected override void OnDisable() => ScreenLayoutWatcher.LayoutChanged -= OnLayoutChanged;

    protected override void OnResized() => Refresh();
}
