namespace Orbolo;

/// <summary>The ribbon behind a shot.</summary>
public class TailParticleHandler : Component
{
    [Bound] internal Trail tr = null!;

    /// <summary>For a shot that starts somewhere else, so that no line is drawn to there.</summary>
    public ZelqResult Clear()
    {
        tr.Clear();
        return ZelqResult.Success;
    }
}
