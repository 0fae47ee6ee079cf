namespace Orbolo;

/// <summary>The pieces of a jar, in its colour.</summary>
public class JarCrashHandler : CrashEffectHandler
{
    /// <summary>One for each colour.</summary>
    [Bound] internal Particles[] colorPieces = [];
    [Bound] internal Particles glow = null!;

    /// <param name="position">In the world.</param>
    public ZelqResult Play(int colorIndex, Vector3 position)
    {
        if (DebugWrapper.CheckAssert(colorIndex < colorPieces.Length, static () => "Index out of range JarCrashHandler colorMask"))
            colorIndex = 0;

        transform.Position = position;
        Send(colorPieces[colorIndex], position);
        Send(glow, position);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void Send(Particles particles, Vector3 position) => particles.Emit((int)particles.Bursts[0].Count, position);
}
