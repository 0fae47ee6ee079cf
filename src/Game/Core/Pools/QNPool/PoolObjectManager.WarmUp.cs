/*
 * Fills pools ahead of use, either in one go or in portions that leave time for other work in each
 * frame. The asynchronous methods first pass through CheckPoolInfoAsync, which finds the template
 * and registers the pool, with resourceLoadAsyncTasks marking the paths being looked up. Each
 * object is then made by WarmUpPoolInfo and put into the pool by the ordinary Return. FrameBudget
 * decides between objects whether to wait for a later frame. The part also holds the set-up of the
 * recorder that Init calls on demand.
 */
namespace ZelqModule.QNPool;

// Making objects before they are needed, at once or spread over frames.
public sealed partial class PoolObjectManager
{
    const int TargetFrameRate = 60;

    public int GetPreparedCount(string itemName) => TryGetPoolInfo(itemName, out var poolInfo) ? poolInfo!.PoolObjectCount : 0;

    /// <summary>Until so many lie in the pool.</summary>
    public int WarmUp(string itemName, int count)
    {
        if (!CheckPoolInfo(itemName))
        {
            ZelqLogger.LogError($"PoolObjectManager.WarmUp : CheckPoolInfo is false(itemName: {itemName})");
            return ZelqConstants.Fail;
        }
        // The shortfall is worked out once, before the loop. With 3 idle and a count of 5, two are
        // made; with 5 or more idle, none.
        for (var missing = count - GetPreparedCount(itemName); missing > 0; missing--)
            WarmUpPoolInfo(GetPoolInfo(itemName), itemName);
        return ZelqConstants.Success;
    }

    int WarmUpPoolInfo(PoolInfo? poolInfo, string itemName)
    {
        if (poolInfo is null)
        {
            ZelqLogger.LogError($"PoolObjectManager.WarmUpPoolInfo: poolInfo is null(itemName: {itemName})");
            return ZelqConstants.Fail;
        }
        // Going through Return deactivates the object, moves it under the pool's root and queues
        // it, so listeners hear of an instantiation and then of an abandonment.
        Return(poolInfo.CreateObject(itemName).gameObject);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Differs from Get only in how the pool is found; once it exists, the object is taken without
    /// further waiting.
    /// </summary>
    public async Task<GameObject?> GetAsync(string itemName, Transform? parent)
    {
        if (await CheckPoolInfoAsync(itemName))
            return GetImpl(GetPoolInfo(itemName), itemName, parent);
        ZelqLogger.LogError($"PoolObjectManager.GetAsync : CheckPoolInfoAsync is false(itemName: {itemName})");
        return null;
    }

    public async Task<T?> GetAsync<T>(string itemName, Transform? parent) where T : class =>
        (await GetAsync(itemName, parent)).Live()?.Get<T>();

    /// <summary>Looks for the template under the one path only. Those who ask for the same one meanwhile wait for the first.</summary>
    async Task<bool> CheckPoolInfoAsync(string itemName)
    {
        // A known pool is answered at once, without giving up a frame.
        if (ContainsPoolInfo(itemName))
            return true;

        // The full path is both what Templates is asked for and the key by which simultaneous
        // requests recognise each other.
        var path = PoolSetting.templatePath is "" ? itemName : $"{PoolSetting.templatePath}/{itemName}";
        if (IsRequestedResourcesLoadAsync(path))
            return await WaitPrevAsyncRequest(path, itemName);

        // There is no await between the test above and this mark, so another call on the same
        // thread can't slip in between. It must be set before the wait below, during which other
        // callers may arrive.
        resourceLoadAsyncTasks.Add(path);
        await Wait.NextFrame();
        var template = Templates.Get(path);
        Assertion.Check(template is not null, $"PoolObjectManager.CheckPoolInfoAsync : template is null(itemName: {itemName})");
        var isThere = CheckPoolInfo(template);
        // Removing the path releases the callers in WaitPrevAsyncRequest, so it comes after the
        // pool has been registered.
        resourceLoadAsyncTasks.Remove(path);
        return isThere;
    }

    bool IsRequestedResourcesLoadAsync(string path) => resourceLoadAsyncTasks.Contains(path);

    /// <summary>
    /// Looks once per frame whether the first request is done. The final check normally finds the
    /// new pool; if the first request found no template, it searches again itself, and then under
    /// the bare name too.
    /// </summary>
    async Task<bool> WaitPrevAsyncRequest(string path, string itemName)
    {
        while (IsRequestedResourcesLoadAsync(path))
            await Wait.NextFrame();
        return CheckPoolInfo(itemName);
    }

    /// <summary>As <see cref="WarmUp"/>, but waits for a new frame whenever it has held one for too long.</summary>
    /// <param name="frameRate">How long that is; below 0 for the game's own frame rate, 0 for any time.</param>
    [SkipExecTimeCheck]
    public async Task<int> WarmUpAsync(string itemName, int count, float frameRate = -1, int delayFrame = 1)
    {
        if (!await CheckPoolInfoAsync(itemName))
        {
            ZelqLogger.LogError($"PoolObjectManager.WarmUpAsync : CheckPoolInfoAsync is false(itemName: {itemName})");
            return ZelqConstants.Fail;
        }
        // The default of -1 becomes 60. Zero is passed on, and dividing by it as a float gives
        // infinity, so Keep never waits.
        var budget = new FrameBudget(frameRate < 0 ? TargetFrameRate : frameRate, delayFrame);
        // The number of rounds is fixed beforehand, so an object that can't be made doesn't keep
        // the loop running.
        for (var missing = count - GetPreparedCount(itemName); missing > 0; missing--)
        {
            await WarmUpAsyncIndividually(itemName);
            await budget.Keep();
        }
        return ZelqConstants.Success;
    }

    /// <summary>Makes all objects of a list, whatever the pools hold already.</summary>
    [SkipExecTimeCheck]
    public async Task<int> WarmUpByRecordAsync(List<PoolSetting.WarmUpInfo> warmUpInfos,
        IProgress<(int completed, int total)>? progress = null, float frameRate = -1, int delayFrame = 1)
    {
        var total = warmUpInfos.Sum(info => info.count);
        progress?.Report((0, total));
        var completed = 0;
        // Unlike in WarmUpAsync, 0 also means 60 here, so the work can't be made to run without
        // pauses this way.
        var budget = new FrameBudget(frameRate <= 0 ? TargetFrameRate : frameRate, delayFrame);
        foreach (var info in warmUpInfos)
            for (var i = 0; i < info.count; i++)
            {
                // The result isn't looked at, so progress counts attempts. Counts of 3 and 2
                // report (0, 5) first and end with (5, 5) even if some objects failed.
                await WarmUpAsyncIndividually(info.itemName);
                progress?.Report((++completed, total));
                await budget.Keep();
            }
        return ZelqConstants.Success;
    }

    async Task<int> WarmUpAsyncIndividually(string itemName)
    {
        if (await CheckPoolInfoAsync(itemName))
            return GetPoolInfo(itemName) is { } poolInfo ? WarmUpPoolInfo(poolInfo, itemName) : ZelqConstants.Fail;
        ZelqLogger.LogError($"PoolObjectManager.WarmUpAsyncIndividually : CheckPoolInfoAsync is false(itemName: {itemName})");
        return ZelqConstants.Fail;
    }

    /// <summary>
    /// The recorder becomes an ordinary listener, so it sees only the events after this call. Both
    /// kinds implement IPoolEvent, which the cast relies on.
    /// </summary>
    int ApplyRecordMode()
    {
        Recorder = Configuration.Get(Pool.RecordSimpleModeKey, false) ? new PoolSimpleRecorder() : new PoolRecorder();
        SubjectManager.SubscribeSubjects((IPoolEvent)Recorder);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Shared by a whole warm-up run, so the time of several small objects adds up until the limit
    /// is passed.
    /// </summary>
    sealed class FrameBudget(float frameRate, int delayFrame)
    {
        readonly StopClock watch = new();

        /// <summary>Waits when this frame has had its share.</summary>
        public async Task Keep()
        {
            // At a rate of 60 the limit is about 16.7 ms: after 16 ms the work goes on, after 20
            // ms it waits.
            if (watch.ElapsedMilliseconds <= 1000 / frameRate)
                return;
            await Wait.Frames(delayFrame);
            // Restarting after the wait keeps the waiting time out of the next share.
            watch.Restart();
        }
    }
}
