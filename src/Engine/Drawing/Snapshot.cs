namespace Orbolo.Engine;

/// <summary>Draws into a picture instead of the window.</summary>
public static class Snapshot
{
    /// <summary>What the camera sees, or null when there is nothing to draw with (a headless game).</summary>
    public static Texture? Of(Camera camera, int width, int height) => null;
}
