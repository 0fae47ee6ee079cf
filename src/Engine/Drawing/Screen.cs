namespace Orbolo.Engine;

public enum ScreenOrientation { Unknown = 0, Portrait = 1, PortraitUpsideDown = 2, LandscapeLeft = 3, LandscapeRight = 4, AutoRotation = 5 }

/// <summary>What the window shows, in pixels. Without a window a portrait screen is assumed.</summary>
public static class Screen
{
    public const int LayoutWidth = 720, LayoutHeight = 1280;

    public static int Width { get; private set; } = LayoutWidth;

    public static int Height { get; private set; } = LayoutHeight;

    public static Vector2 Size => new(Width, Height);

    /// <summary>The game stands upright also in a wide window.</summary>
    public static ScreenOrientation Orientation => ScreenOrientation.Portrait;

    /// <summary>The part that no notch or rounded corner covers.</summary>
    public static Box SafeArea { get; private set; } = new(0, 0, LayoutWidth, LayoutHeight);

    /// <summary>
    /// Something opaque lies over all that cameras see. Then none of that is drawn, but its pictures go to the graphics card, a few
    /// in each frame.
    /// </summary>
    public static bool IsCovered { get; set; }

    /// <summary>Told at the beginning of a frame, before any update.</summary>
    public static event Action? OnResized;

    /// <summary>
    /// Sets the size that the game sees. The window calls it; tests and the drawing of single screens may. A minimised window
    /// reports 0 x 0, which changes nothing.
    /// </summary>
    public static void Resize(int width, int height, Box? safeArea = null)
    {
        if (width <= 0 || height <= 0)
            return;
        var safe = safeArea ?? new(0, 0, width, height);
        if (width == Width && height == Height && safe == SafeArea)
            return;
        Width = width;
        Height = height;
        SafeArea = safe;
        OnResized?.Invoke();
    }

    internal static void Reset()
    {
        OnResized = null;
        IsCovered = false;
        if (GameWindow.Current is null)
            Resize(LayoutWidth, LayoutHeight);
    }
}
