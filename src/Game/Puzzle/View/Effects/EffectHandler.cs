namespace Orbolo;

/// <summary>
/// A short effect from a pool: <c>EffectHandler.CreateEffect("ShineEffect", transform)</c>. It plays when it is switched on and
/// goes back to its pool by itself. Its name is that of its template.
/// </summary>
public class EffectHandler : Component
{
    [Bound(Optional = true)] internal Particles? particle;
    [Bound(Optional = true)] internal Animator? animator;

    /// <summary>The state that the animator plays; empty for none.</summary>
    internal string animStateName = "play";

    /// <summary>Seconds of one use; 0 for one that is ended by hand.</summary>
    internal float effectSecond = 1;

    /// <summary>It has gone back to its pool.</summary>
    internal bool destroyed;

    int use;

    /// <summary>Null when there is no such effect; the pools have then said so in the log.</summary>
    public static EffectHandler? CreateEffect(string effectName, Transform? parent)
    {
        var taken = PoolWrapper.GetItem<EffectHandler>(effectName, parent);
        if (taken.HasError())
            return null;

        var effect = taken.Data;
        effect.transform.LocalPosition = Vector3.Zero;
        effect.transform.LocalScale = Vector3.One;
        effect.destroyed = false;
        return effect;
    }

    protected override void OnEnable()
    {
        use++;
        particle.Live()?.Play();
        if (animator != null && animStateName.Length > 0)
            animator.Play(animStateName);
        if (effectSecond > 0)
            DestroyEffectAsync(use).Forget();
    }

    /// <summary>A use that ended early leaves its timer behind; it must not end the next use.</summary>
    async Task<ZelqResult> DestroyEffectAsync(int startedBy)
    {
        await Wait.Seconds(effectSecond, Alive);
        return startedBy == use ? DestroyEffect() : ZelqResult.Success;
    }

    /// <summary>Ends it early, or ends one that has no time of its own.</summary>
    public ZelqResult DestroyEffect()
    {
        if (destroyed)
            return ZelqResult.Success;
        PoolWrapper.Abandon(gameObject);
        destroyed = true;
        return ZelqResult.Success;
    }
}
