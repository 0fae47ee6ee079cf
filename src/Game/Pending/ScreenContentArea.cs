namespace Orbolo;

/// <summary>The part of the window that the game fills.</summary>
public static class ScreenContentArea
{
    public static Box GetScreenRect(float screenWidth, float screenHeight) => new(0, 0, screenWidth, screenHeight);

    public static bool ContainsScreenPoint(float x, float y) => GetScreenRect(Screen.Width, Screen.Height).Contains(new(x, y));
}
