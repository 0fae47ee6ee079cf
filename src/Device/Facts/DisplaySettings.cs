namespace Orbolo.Device;

/// <summary>
/// What the game tells a phone about its screen. A desktop window keeps its own size and pace, and keeps the screen awake
/// anyway, so here these are only noted.
/// </summary>
public static class DisplaySettings
{
    public static int TargetFrameRate { get; set; } = 60;

    public static int QualityLevel { get; set; } = 1;

    public static float ResolutionFactor { get; set; } = 1;

    public static bool NeverSleeps { get; set; }
}
