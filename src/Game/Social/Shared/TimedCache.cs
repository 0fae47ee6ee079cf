namespace ZelqPlatform;

/// <summary>
/// One value from a service, which counts as fresh for a while. However many read it at once, they share one fetch; a fetch that
/// brings nothing leaves the old value.
/// </summary>
public abstract class TimedCache<T>(TimeSpan expireTime, Func<Task<T?>> getDataFunctionAsync) where T : class
{
    /// <summary>Hears of each new value.</summary>
    public Action<T>? OnUpdateCache;

    readonly Func<Task<T?>> GetDataFunctionAsync = getDataFunctionAsync;

    T? cachedData;

    /// <summary>By the device's clock.</summary>
    DateTime updatedTime;

    /// <summary>No fetch is under way.</summary>
    public bool IsReady { get; private set; } = true;

    public bool IsReservedUpdate { get; protected set; }

    /// <summary>The next read will fetch.</summary>
    public bool IsWillUpdate => IsNeedUpdate || IsReservedUpdate;

    /// <summary>However old it is.</summary>
    public T? CachedData => cachedData;

    bool IsNeedUpdate => cachedData is null || Time.UtcNow - updatedTime > expireTime;

    public async Task<T?> GetDataAsync()
    {
        await UpdateCacheIfNeed();
        return cachedData;
    }

    /// <summary>Succeeds whatever the fetch brought.</summary>
    public async Task<int> UpdateCacheIfNeed()
    {
        if (IsWillUpdate)
            StartUpdate();
        if (!IsReady)
            await Wait.Until(() => IsReady);
        return ZelqConstants.Success;
    }

    /// <summary>The next read fetches, however fresh the value is.</summary>
    public int ReserveUpdate()
    {
        IsReservedUpdate = true;
        return ZelqConstants.Success;
    }

    /// <summary>A read has found the value due. A fetch may be under way already.</summary>
    protected abstract void StartUpdate();

    /// <summary>Whatever goes wrong in it, the cache is ready afterwards.</summary>
    protected async Task<int> Fetch(Func<T?>? fallback = null)
    {
        IsReservedUpdate = false;
        IsReady = false;
        try
        {
            Take(await GetDataFunctionAsync() ?? fallback?.Invoke(), isFresh: true);
            return ZelqConstants.Success;
        }
        finally
        {
            IsReady = true;
        }
    }

    [NonTryCatchable]
    protected void Take(T? data, bool isFresh)
    {
        if (data is null)
            return;
        cachedData = data;
        OnUpdateCache?.Invoke(data);
        if (isFresh)
            updatedTime = Time.UtcNow;
    }
}
