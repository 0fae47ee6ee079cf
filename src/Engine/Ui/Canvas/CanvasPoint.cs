namespace Orbolo.Engine;

/// <summary>Points between the screen, the world and the space of a rectangle.</summary>
public static class CanvasPoint
{
    /// <summary>From pixels of the screen to the rectangle's own space.</summary>
    public static Vector2 ToLocal(RectTransform rect, Vector2 pixel) => rect.World.Inverse().Apply(ToWorld(rect, pixel));

    /// <summary>From pixels of the screen to the world, as the camera of the rectangle's canvas sees it.</summary>
    public static Vector2 ToWorld(RectTransform rect, Vector2 pixel) => CameraOf(rect) is { } eye ? eye.ScreenToWorld(pixel) : pixel;

    /// <summary>From the rectangle's own space to pixels of the screen.</summary>
    public static Vector2 ToScreen(RectTransform rect, Vector2 local)
    {
        var world = rect.World.Apply(local);
        return CameraOf(rect) is { } eye ? eye.WorldToScreen(world) : world;
    }

    public static bool Contains(RectTransform rect, Vector2 pixel) => !rect.World.IsFlat && rect.Rect.Contains(ToLocal(rect, pixel));

    static Camera? CameraOf(RectTransform rect) => Canvas.Of(rect) is { } canvas ? canvas.EventCamera : Camera.Main;
}
