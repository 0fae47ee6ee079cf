namespace Orbolo;

/// <summary>Bursts of leaves, all sent by one effect that is made at the first of them and goes with the level's page.</summary>
public class LeafEffectManager : Component
{
    /// <summary>For a system that names no number of its own.</summary>
    const int DefaultEmitCount = 15;

    readonly record struct EmitterInfo(Particles Particle, int EmitCount);

    static LeafEffectManager? instance;

    [Bound(Optional = true)] internal Particles? masterParticle;
    [Bound] internal List<Particles> childParticles = [];

    [NotCopied] readonly List<EmitterInfo> allEmitters = [];

    /// <param name="position">In the world.</param>
    /// <param name="templateName">Only for an effect that isn't there yet.</param>
    [NonTryCatchable]
    public static void PlayEffect(Vector3 position, string templateName)
    {
        if (instance == null)
        {
            if (Templates.Get(templateName) is not { } template)
            {
                EngineLog.Error("[LeafEffectManager] Prefab not found at Resources/" + templateName);
                return;
            }
            instance = template.Create<LeafEffectManager>(Coordinate.PC.Live()?.effectContainer);
        }
        foreach (var (particle, count) in instance.allEmitters)
            particle.Emit(count, position);
    }

    protected override void OnCreate()
    {
        foreach (var particle in (Particles?[])[masterParticle, .. childParticles])
            if (particle != null)
                allEmitters.Add(new(particle, particle.Live() is { IsEmissionEnabled: true, Bursts: [var first, ..] }
                    ? (int)first.Count
                    : DefaultEmitCount));
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
