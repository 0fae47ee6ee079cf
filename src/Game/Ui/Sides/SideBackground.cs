/*
 * Lays two strips out beside a centred column that is at most ScreenContentArea.MaximumWidth wide.
 * OnEnable, OnResized and SetLoadingBackground all end in RefreshLayout, which places the strips
 * and, while there is a loading picture, mirrors it onto them through one ImageLayout each.
 * Without such a picture the strips show their own image and the scenery.
 */
namespace Orbolo;

/// <summary>Two strips that fill what lies beside the column.</summary>
public partial class SideBackground : CustomUIBehaviour
{
    [Bound] internal RectTransform leftSide = null!;
    [Bound] internal RectTransform rightSide = null!;

    /// <summary>What stands on the strips while they show their own picture.</summary>
    internal readonly List<GameObject> scenery = [];

    /// <summary>
    /// Set while RefreshLayout writes, so that a resize it causes itself doesn't start it again.
    /// </summary>
    bool refreshing;
    Image? loadingSource;
    ImageLayout? leftImage, rightImage;

    public void RefreshLayout()
    {
        var size = RectTf.Size;
        if (refreshing || gameObject.Scene is null || size.X <= 0 || size.Y <= 0 || leftSide == null || rightSide == null)
            return;
        refreshing = true;
        try
        {
            // Half the column. In a window 1920 wide with a maximum of 1080 it is 540: the left
            // strip runs from 0 to 420, the right one from 1500 to 1920. At 900 it is 450, both
            // strips have no width and are hidden.
            var half = Math.Min(size.X, ScreenContentArea.MaximumWidth) * .5f;
            SetViewport(leftSide, new(0, 0), new(.5f, 1), Vector2.Zero, new(-half, 0));
            SetViewport(rightSide, new(.5f, 0), new(1, 1), new(half, 0), Vector2.Zero);
            var hasStrips = size.X > ScreenContentArea.MaximumWidth;
            leftSide.gameObject.SetActive(hasStrips);
            rightSide.gameObject.SetActive(hasStrips);
            if (hasStrips && loadingSource.Live() is { Sprite: not null } source)
                RefreshLoadingImages(source, half);
        }
        finally
        {
            refreshing = false;
        }
    }

    /// <summary>Writes only what changes.</summary>
    static void SetViewport(RectTransform viewport, Vector2 anchorMin, Vector2 anchorMax, Vector2 offsetMin, Vector2 offsetMax)
    {
        if (viewport.AnchorMin != anchorMin)
            viewport.AnchorMin = anchorMin;
        if (viewport.AnchorMax != anchorMax)
            viewport.AnchorMax = anchorMax;
        if (viewport.OffsetMin != offsetMin)
            viewport.OffsetMin = offsetMin;
        if (viewport.OffsetMax != offsetMax)
            viewport.OffsetMax = offsetMax;
    }

    /// <summary>Shows this picture in a mirror; null for the strips' own.</summary>
    public void SetLoadingBackground(Image? source)
    {
        // The same picture again needs only the layout. Null goes through each time, so the strips
        // are restored even if the source has been destroyed meanwhile.
        if (source == null || !ReferenceEquals(source, loadingSource))
        {
            if (source != null && leftSide != null && rightSide != null)
            {
                // Made before anything is mirrored, because they record the strips' own look, and
                // then kept for later pictures.
                leftImage ??= new(leftSide);
                rightImage ??= new(rightSide);
            }
            loadingSource = source.Live();
            foreach (var thing in scenery)
                thing.Live()?.SetActive(loadingSource.Live() is null);
            if (loadingSource.Live() is null)
            {
                leftImage?.Restore();
                rightImage?.Restore();
            }
        }
        RefreshLayout();
    }

    void RefreshLoadingImages(Image source, float half)
    {
        var box = source.Rect.Rect;
        // Goes by way of the screen, since the source may stand on another canvas with its own
        // scale.
        var low = CanvasPoint.ToLocal(RectTf, CanvasPoint.ToScreen(source.Rect, box.Min));
        var high = CanvasPoint.ToLocal(RectTf, CanvasPoint.ToScreen(source.Rect, box.Max));
        var shown = new Box(low, high - low);
        // A picture without an area can't be mirrored; the strips stay as they are until the next
        // layout.
        if (shown.Width <= 0 || shown.Height <= 0)
            return;
        leftImage?.Mirror(source, RectTf, shown, -half);
        rightImage?.Mirror(source, RectTf, shown, half);
    }

    protected override void OnEnable() => RefreshLayout();

    protected override void OnResized() => RefreshLayout();
}
