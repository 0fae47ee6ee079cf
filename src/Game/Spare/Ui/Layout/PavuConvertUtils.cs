/*
 * Turns a world position into a position on a canvas, measured in layout units. The point goes
 * from the world to the screen through a camera, from there to the canvas's local space, and is
 * then divided by how much larger the topmost canvas is than the layout. Without a canvas or
 * camera, an error is logged and the world position comes back unconverted.
 */
namespace ZelqModule.Utility;

/// <summary>Places parts of the interface over things in the world.</summary>
public static class PavuConvertUtils
{
    /// <summary>Where something in the world appears on a canvas, in units of the layout.</summary>
    [FailureValue(Neutral.Zero)]
    public static Vector3 ConvertToPavuPosition(Vector3 position, Canvas? upperParentCanvas)
    {
        if (upperParentCanvas == null)
        {
            EngineLog.Error("ConvertToPavuPosition: canvas is null");
            return position;
        }
        // The canvas's own camera goes first; the main camera stands in when there is none.
        if ((upperParentCanvas.Camera.Live() ?? Camera.Main.Live()).Live() is not { } camera)
        {
            EngineLog.Error("ConvertToPavuPosition: camera is null");
            return position;
        }
        var canvas = (RectTransform)upperParentCanvas.transform;
        var local = CanvasPoint.ToLocal(canvas, camera.WorldToScreen(new Vector2(position.X, position.Y)));
        return AdjustPavuPositionToRealCanvasSize(canvas, new(local, 0));
    }

    /// <summary>
    /// Only the ratio of the heights counts, for both axes: at a ratio of 2, (300, 600) becomes
    /// (150, 300). A ratio of zero, as when no canvas is found, leaves the position as it is.
    /// </summary>
    [FailureValue(Neutral.Zero)]
    public static Vector3 AdjustPavuPositionToRealCanvasSize(RectTransform rectTransform, Vector3 uiPos) =>
        GetCanvasRealSizeRatio(rectTransform).Y is var ratio and > 0 ? uiPos / ratio : uiPos;

    /// <summary>How much larger the canvas is than the layout.</summary>
    [FailureValue(Neutral.Zero)]
    public static Vector2 GetCanvasRealSizeRatio(RectTransform rectTransform) =>
        GetHighestComponentInHierarchy<Canvas>(rectTransform).Live() is { } canvas
            ? ((RectTransform)canvas.transform).Size / new Vector2(Screen.LayoutWidth, Screen.LayoutHeight)
            : Vector2.Zero;

    public static T? GetHighestComponentInHierarchy<T>(Transform transform) where T : class
    {
        // Climbs to the root first, so the search runs down from the top of the hierarchy.
        while (transform.Parent.Live() is { } above)
            transform = above;
        return transform.GetInChildren<T>();
    }
}
