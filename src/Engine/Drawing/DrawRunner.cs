namespace Orbolo.Engine;

/// <summary>Draws the frame, when there is somewhere to draw.</summary>
static class DrawRunner
{
    internal static void Step()
    {
    }

    internal static void Reset() { }
}
