/*
 * Empties pools on request and drops the ones left without objects. ClearTargetPool and
 * ClearAllPool announce the start to the listeners, pass pool names to UnregisterPool, then
 * announce the end. UnregisterPool lets the pool destroy its idle objects and removes it from
 * poolInfos only when none remain. Names in ignoreClearPoolItemNames are passed over by both
 * clearing methods, but UnregisterPool itself doesn't consult that set.
 */
namespace ZelqModule.QNPool;

public sealed partial class PoolObjectManager
{
    public int AddIgnoreClearPool(string itemName) => ChangeIgnored(itemName, ignoreClearPoolItemNames.Add);

    public int RemoveIgnoreClearPool(string itemName) => ChangeIgnored(itemName, ignoreClearPoolItemNames.Remove);

    /// <summary>
    /// Adding a name twice or removing an absent one still gives Success, since the result of the
    /// set operation is dropped; only a null or empty name fails.
    /// </summary>
    static int ChangeIgnored(string itemName, Func<string, bool> change)
    {
        if (string.IsNullOrEmpty(itemName))
            return ZelqConstants.Fail;
        change(itemName);
        return ZelqConstants.Success;
    }

    public int ClearTargetPool(string itemName, bool withoutWarmUpObjects)
    {
        if (string.IsNullOrEmpty(itemName))
            return ZelqConstants.Fail;
        // A protected name counts as Success although nothing is cleared and no listener is told.
        // This comes before the pool lookup, so it holds even when there is no such pool.
        if (ignoreClearPoolItemNames.Contains(itemName))
            return ZelqConstants.Success;
        if (!ContainsPoolInfo(itemName))
            return ZelqConstants.Fail;

        TellBeforeClear();
        UnregisterPool(itemName, withoutWarmUpObjects);
        TellClear();
        return ZelqConstants.Success;
    }

    public int ClearAllPool(bool withoutWarmUpObjects)
    {
        TellBeforeClear();
        // The keys are copied first because UnregisterPool takes entries out of poolInfos while
        // the loop runs.
        foreach (var itemName in poolInfos.Keys.ToArray())
            if (!ignoreClearPoolItemNames.Contains(itemName))
                UnregisterPool(itemName, withoutWarmUpObjects);
        TellClear();
        return ZelqConstants.Success;
    }

    /// <summary>False when objects stay in it, and it with them.</summary>
    public bool UnregisterPool(string itemName, bool withoutWarmUpObjects)
    {
        if (!TryGetPoolInfo(itemName, out var poolInfo) || !ClearPooledObjects(poolInfo, withoutWarmUpObjects))
            return false;
        poolInfos.Remove(itemName);
        return true;
    }

    static bool ClearPooledObjects(PoolInfo? poolInfo, bool withoutWarmUpObjects)
    {
        if (poolInfo is null)
        {
            ZelqLogger.LogError("PoolObjectManager.ClearPooledObjects : PoolInfo is null");
            return false;
        }
        return withoutWarmUpObjects ? poolInfo.ClearWithoutWarmUpObject() : poolInfo.ClearAll();
    }

    void TellBeforeClear()
    {
        foreach (var listener in SubjectManager.GetSubject<IPoolEvent>())
            listener.OnBeforeClearPool();
    }

    void TellClear()
    {
        foreach (var listener in SubjectManager.GetSubject<IPoolEvent>())
            listener.OnClearPool();
    }
}
