namespace ZelqModule.ObjectPooling;

// Two depths of clearing: a pool can lose the objects that wait in it, or end altogether.
public sealed partial class ObjectPoolManager
{
    /// <summary>Destroys what waits in a pool; the pool stays.</summary>
    public int ClearPooledObjects(string poolName) =>
        pools.TryGetValue(poolName, out var pool) ? pool.ClearPooledObjects() : ZelqConstants.Success;

    /// <summary>Destroys what waits in all pools. Preset pools can keep their initial number.</summary>
    public int ClearAllPooledObjects(bool excludePresets = false)
    {
        foreach (var pool in pools.Values)
            pool.ClearPooledObjects(excludePresets);
        return ZelqConstants.Success;
    }

    /// <summary>Ends a pool. Objects that are out are destroyed when they come back.</summary>
    public int ClearPool(string poolName)
    {
        if (pools.Remove(poolName, out var pool))
            pool.Clear();
        return ZelqConstants.Success;
    }

    public int ClearPool() => ClearAllPooledObjects();

    /// <summary>Ends all pools, or all that aren't presets.</summary>
    public int ClearAllPools(bool excludePresets = false)
    {
        foreach (var (name, pool) in pools.ToArray())
        {
            pool.Clear(excludePresets);
            if (!excludePresets || !pool.IsPreset)
                pools.Remove(name);
        }
        return ZelqConstants.Success;
    }

    public int Clear() => ClearAllPools();
}
