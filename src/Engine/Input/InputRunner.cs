namespace Orbolo.Engine;

/// <summary>Takes the input that came since the last frame and tells who is concerned.</summary>
static class InputRunner
{
    internal static void Step()
    {
    }

    internal static void Reset() { }
}
