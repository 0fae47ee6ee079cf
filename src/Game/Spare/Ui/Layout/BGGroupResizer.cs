namespace Orbolo;

/// <summary>Stretches a background to the height of the screen; its upper and lower piece grow along.</summary>
public class BGGroupResizer : Component
{
    // The design, in units of the canvas.
    const float BaseHeight = 1558, BaseTopHeight = 123, BaseTopAnchorY = 1435, BaseBottomHeight = 84, BaseBottomAnchorY = 85;

    /// <summary>The pieces overlap a little.</summary>
    const float ExtraMargin = 2;

    [Bound] internal RectTransform bgGroup = null!;
    [Bound] internal RectTransform top = null!;
    [Bound] internal RectTransform bottom = null!;

    /// <summary>Its scale tells how large a unit is.</summary>
    [Bound] internal Canvas canvas = null!;

    public void Resize()
    {
        if (canvas == null || bgGroup == null || top == null || bottom == null || canvas.ScaleFactor <= 0 || Screen.Height <= 0)
            return;
        var height = Screen.Height / canvas.ScaleFactor;
        bgGroup.SizeDelta = bgGroup.SizeDelta with { Y = Math.Max(height, BaseHeight) };
        var extra = Math.Max(height - BaseHeight, 0);
        Stretch(top, BaseTopHeight, BaseTopAnchorY, extra);
        Stretch(bottom, BaseBottomHeight, BaseBottomAnchorY, extra);
    }

    static void Stretch(RectTransform piece, float height, float y, float extra)
    {
        piece.SizeDelta = piece.SizeDelta with { Y = height + (extra + ExtraMargin) * .5f };
        piece.AnchoredPosition = piece.AnchoredPosition with { Y = y + extra * .5f };
    }

    void OnScreenLayoutChanged(int width, int height, Box safeArea) => Resize();

    protected override void OnEnable()
    {
        ScreenLayoutWatcher.LayoutChanged += OnScreenLayoutChanged;
        Resize();
    }

    protected override void OnDisable() => ScreenLayoutWatcher.LayoutChanged -= OnScreenLayoutChanged;
}
