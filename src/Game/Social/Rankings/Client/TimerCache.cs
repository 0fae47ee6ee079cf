namespace ZelqPlatform.Vantrel;

/// <summary>The rankings, or a group's leaderboard. Other replies bring those too, and are put in by force.</summary>
/// <param name="getDataFallbackFunction">Asked when a fetch brought nothing.</param>
public sealed class TimerCache<T>(TimeSpan expireTime, Func<Task<T?>> getDataFunctionAsync, Func<T?>? getDataFallbackFunction = null)
    : TimedCache<T>(expireTime, getDataFunctionAsync) where T : class
{
    readonly Func<T?>? GetDataFallbackFunction = getDataFallbackFunction;

    /// <summary>Fails while a fetch is under way.</summary>
    public async Task<int> RefreshCacheAsync() => IsReady ? await Fetch(GetDataFallbackFunction) : ZelqConstants.Fail;

    /// <summary>Takes a value as fresh. While a fetch is under way it is dropped.</summary>
    public int ForceUpdate(T? updatedData)
    {
        if (!IsReady)
            return ZelqConstants.Fail;
        IsReservedUpdate = false;
        Take(updatedData, isFresh: true);
        return ZelqConstants.Success;
    }

    protected override void StartUpdate()
    {
        IsReservedUpdate = false;
        RefreshCacheAsync().Forget();
    }
}
