/*
 * Fetches pooled objects by name and takes them back through Abandon.
 */
namespace Orbolo;

public static class PoolWrapper
{
    public static ZelqResult<T> GetItem<T>(string poolName, Transform? parent = null) where T : class
    {
        var manager = ObjectPoolManager.Instance;
        // The first request for a name registers its pool from the template of that name.
        if (!manager.Contains(poolName))
            manager.RegisterPool(poolName, Templates.Get(poolName));
        // Null from the pool becomes a Failure.
        return manager.GetObject<T>(poolName, parent) is { } item ? new(item) : new(ZelqResult.Failure);
    }

    public static void Abandon(GameObject go) => ObjectPoolManager.Instance.ReturnObject(go);
}
