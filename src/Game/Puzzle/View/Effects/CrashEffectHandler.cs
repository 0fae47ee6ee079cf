namespace Orbolo;

/// <summary>One effect object for all crashes of a kind: each crash only sends particles from its place.</summary>
public class CrashEffectHandler : Component
{
    /// <param name="EmitCount">Particles for one crash.</param>
    internal readonly record struct EmitterInfo(Particles Particle, int EmitCount);

    internal readonly List<EmitterInfo> allEmitters = [];

    protected override void OnCreate()
    {
        foreach (var particle in AllInChildren<Particles>(includeInactive: true))
            allEmitters.Add(new(particle, GetBurstCount(particle)));
    }

    [NonTryCatchable]
    protected static int GetBurstCount(Particles particle) =>
        particle.IsEmissionEnabled && particle.Bursts is [var first, ..] ? (int)first.Count : 0;

    /// <param name="position">In the world.</param>
    public ZelqResult Play(Vector3 position)
    {
        if (allEmitters.Count == 0)
            return ZelqResult.Failure;

        transform.Position = position;
        foreach (var (particle, count) in allEmitters)
            if (count > 0)
                particle.Emit(count, position);
        return ZelqResult.Success;
    }

    public ZelqResult Clear()
    {
        foreach (var emitter in allEmitters)
            emitter.Particle.Clear();
        return ZelqResult.Success;
    }
}
