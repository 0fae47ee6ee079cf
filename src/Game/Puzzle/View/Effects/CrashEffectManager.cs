namespace Orbolo;

/// <summary>Keeps one effect for each kind of crash and plays it wherever a bubble breaks.</summary>
public class CrashEffectManager : SingletonComponent<CrashEffectManager>
{
    readonly Dictionary<string, CrashEffectHandler> effectInstances = [];

    /// <param name="parent">Only for an effect that isn't there yet.</param>
    /// <param name="position">In the world.</param>
    public CrashEffectHandler? Play(string effectName, Transform? parent, Vector3 position)
    {
        var handler = GetOrCreateHandler<CrashEffectHandler>(effectName, parent);
        handler.Live()?.Play(position);
        return handler;
    }

    public T? GetEffectHandler<T>(string effectName, Transform? parent) where T : CrashEffectHandler =>
        GetOrCreateHandler<T>(effectName, parent);

    T? GetOrCreateHandler<T>(string effectName, Transform? parent) where T : CrashEffectHandler
    {
        if (effectInstances.GetValueOrDefault(effectName).Live() is T known)
            return known;

        var taken = PoolWrapper.GetItem<T>(effectName, parent);
        if (taken.HasError())
        {
            EngineLog.Error("[CrashEffectManager] Prefab not found at Resources/" + effectName);
            return null;
        }
        effectInstances[effectName] = taken.Data;
        return taken.Data;
    }

    /// <summary>Gives all of them back, when the level's page is left.</summary>
    public ZelqResult Clear()
    {
        foreach (var effect in effectInstances.Values)
            if (effect != null)
                PoolWrapper.Abandon(effect.gameObject);
        effectInstances.Clear();
        return ZelqResult.Success;
    }
}
