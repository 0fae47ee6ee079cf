namespace Orbolo.Engine;

/// <summary>Moves every tween on by one frame.</summary>
static class TweenRunner
{
    internal static void Step()
    {
    }

    internal static void Reset() { }
}
