namespace LevelDataScripts;

public enum CachingState
{
    None = 0,
    Loading = 1,
    Available = 2,
}

/// <summary>Keeps the level that the player will likely start next, so that starting it takes no time.</summary>
public class LevelCachingManager
{
    CancellationTokenSource? cts;

    public static LevelCachingManager Instance { get; } = new();

    public Data.Level? CachedLevel { get; private set; }

    public CachingState State { get; private set; }

    public async Task<ZelqResult> CachingNextLevelAsync(bool isLeague)
    {
        var level = isLeague ? await VantrelLeagueLevelHandler.GetCurrentLevelNumber() : -1;
        return await CachingLevelAsync(level == -1 ? LevelDataManager.Instance.LastUnlockedLevelNumber : level, isLeague);
    }

    /// <summary>While another level loads, nothing happens.</summary>
    public async Task<ZelqResult> CachingLevelAsync(int levelNumber, bool needMasterSet)
    {
        if (!GameLoop.IsRunning || State == CachingState.Loading || CachedLevel?.levelNumber == levelNumber)
            return ZelqResult.Success;

        State = CachingState.Loading;
        CachedLevel = null;
        try
        {
            CachedLevel = await LevelDataManager.Instance.LoadLevelAsync(levelNumber, needMasterSet);
        }
        finally
        {
            State = CachedLevel is null ? CachingState.None : CachingState.Available;
        }
        return CachedLevel is null ? ZelqResult.Failure : ZelqResult.Success;
    }

    /// <summary>Waits for a level that loads already. Only the last one who asks gets it, those before get nothing.</summary>
    async Task<Data.Level?> GetCachedLevelAsync()
    {
        if (State != CachingState.Loading)
            return CachedLevel;

        CtsHelper.ReAllocate(ref cts);
        try
        {
            await Wait.Until(() => State != CachingState.Loading, cts!.Token);
        }
        catch (OperationCanceledException)
        {
            return null;
        }
        return CachedLevel;
    }

    /// <summary>The screen is locked meanwhile. Null when the level can't be had.</summary>
    public async Task<Data.Level?> GetOrLoadLevelAsync(int levelNumber, bool needMasterSet)
    {
        using var screenLock = new ScreenMultiLock(enableCurtain: false, "", enableIndicator: true);
        if ((await GetCachedLevelAsync())?.levelNumber != levelNumber)
            await CachingLevelAsync(levelNumber, needMasterSet);
        return CachedLevel?.levelNumber == levelNumber ? CachedLevel : null;
    }
}
