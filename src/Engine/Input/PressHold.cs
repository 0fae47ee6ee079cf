namespace Orbolo.Engine;

/// <summary>
/// While one is held, a press waits in the queue, and all input after it: what it was meant for is there to be seen, but can't
/// take it yet. The second press of a double click is let through, to be lost: it was meant for what was there before.
/// </summary>
public sealed class PressHold : IDisposable
{
    const double LongestDoubleClick = .3;

    static int count;
    static double lastPress = double.NegativeInfinity;

    bool isOver;

    public PressHold() => count++;

    public void Dispose()
    {
        if (!isOver) count--;
        isOver = true;
    }

    internal static bool Keeps(in InputEvent next)
    {
        if (next.Kind == InputKind.Touch && next.Phase != FingerPhase.Began) return false;
        if (count > 0 && next.Time - lastPress > LongestDoubleClick) return true;
        lastPress = next.Time;
        return false;
    }

    internal static void Reset() => (count, lastPress) = (0, double.NegativeInfinity);
}
