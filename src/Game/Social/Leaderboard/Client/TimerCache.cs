namespace ZelqPlatform.Marquel;

/// <summary>The last reply with a list, for which a saved one can stand in.</summary>
public sealed class TimerCache<T>(TimeSpan expireTime, Func<Task<T?>> getDataFunctionAsync)
    : TimedCache<T>(expireTime, getDataFunctionAsync) where T : class
{
    /// <summary>Fetches now, unless that is under way.</summary>
    public async Task<int> Update() => IsReady ? await Fetch() : ZelqConstants.Success;

    /// <summary>Shows old data. They don't count as fetched.</summary>
    public int Restore(T? data)
    {
        Take(data, isFresh: false);
        return data is null ? ZelqConstants.Fail : ZelqConstants.Success;
    }

    protected override void StartUpdate() => Update().Forget();
}
