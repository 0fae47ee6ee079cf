namespace Orbolo;

/// <summary>Is gone when its particles have had their time.</summary>
public class DestroyParticles : Component
{
    protected override void OnStart() => Destroy(gameObject, Get<Particles>()!.Duration);
}
