namespace Orbolo.Engine;

/// <summary>Brings the rectangles of the interface up to date, once a frame before drawing.</summary>
static class LayoutRunner
{
    internal static void Step()
    {
        RectChanges.Tell();
    }

    internal static void Reset() { }
}
