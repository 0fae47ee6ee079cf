namespace Orbolo;

/// <summary>
/// Takes objects from the pool of a name and gives them back. A pool that doesn't exist yet is made from the template of
/// its name: <c>PoolWrapper.GetItem("TailBomb", transform)</c>.
/// </summary>
public static class PoolWrapper
{
    public static ZelqResult<GameObject> GetItem(string poolName, Transform? parent = null)
    {
        if (poolName is null)
            return Fail<GameObject>("PoolWrapper.GetItem::parameter poolName is null");

        var pools = ObjectPoolManager.Instance;
        if (!pools.Contains(poolName))
        {
            if (Templates.Get(poolName) is not { } template)
                return Fail<GameObject>($"PoolWrapper.GetItem::there is no template to load: {poolName}");
            pools.RegisterPool(poolName, template);
        }

        var taken = pools.GetObject(poolName, parent);
        return taken != null ? new(taken) : Fail<GameObject>("PoolWrapper.GetItem::ObjectPoolManager.Instance.GetObject returns null");
    }

    /// <summary>Answers with a component of the object. Without that component the object stays taken.</summary>
    public static ZelqResult<T> GetItem<T>(string poolName, Transform? parent = null) where T : class
    {
        var taken = GetItem(poolName, parent);
        if (taken.HasError())
            return new(taken);
        return taken.Data.Get<T>() is { } component
            ? new(component)
            : Fail<T>($"PoolWrapper.GetItem<{typeof(T).Name}>::the object of \"{poolName}\" has no such component");
    }

    /// <summary>Apart, so that taking an object that is there allocates nothing.</summary>
    [NonTryCatchable]
    static ZelqResult<T> Fail<T>(string message)
    {
        DebugWrapper.CheckAssert(false, () => message);
        return new(ZelqResult.Failure);
    }

    [NonTryCatchable]
    public static void Abandon(GameObject? go) => ObjectPoolManager.Instance.ReturnObject(go);

    /// <summary>False in the result when there was a pool of this name already.</summary>
    public static ZelqResult<bool> RegisterObject(string poolName, GameObject mold, int initialCount = 0)
    {
        if (DebugWrapper.CheckAssert(poolName is not null && mold != null,
            static () => "PoolWrapper.RegisterObject::parameters cannot be null"))
            return new(ZelqResult.Failure);
        return new(ObjectPoolManager.Instance.RegisterPool(poolName, mold, initialCount));
    }

    public static bool HasPool(string poolName) =>
        !DebugWrapper.CheckAssert(poolName is not null, static () => "PoolWrapper.HasPool::parameters cannot be null")
        && ObjectPoolManager.Instance.Contains(poolName);

    /// <summary>Ends a pool with all objects that wait in it.</summary>
    public static ZelqResult ClearPool(string poolName)
    {
        if (DebugWrapper.CheckAssert(poolName is not null, static () => "PoolWrapper.ClearPool::parameters cannot be null"))
            return ZelqResult.Failure;
        ObjectPoolManager.Instance.ClearPool(poolName);
        return ZelqResult.Success;
    }

    /// <summary>Destroys what waits in all pools; those that exist from the start keep their initial number.</summary>
    public static ZelqResult ClearAllPooledObjects()
    {
        ZelqLogger.Log("PoolWrapper.ClearAllPooledObjects");
        ObjectPoolManager.Instance.ClearAllPooledObjects(excludePresets: true);
        return ZelqResult.Success;
    }
}
