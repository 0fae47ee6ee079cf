namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>
/// Tells which level each stage of the league plays. A season's order follows
/// from its first day, and is the same for everyone.
/// </summary>
public static partial class VantrelLeagueLevelHandler
{
    internal const string LevelKey = "VantrelLeagueLevel", StartDateKey = "VantrelLeagueStartDate";

    const int NoLevel = -1, NoDate = -1;

    /// <summary>The day of the season whose order is in memory, as yyyymmdd.</summary>
    static int CachedStartDate;

    /// <summary>Level numbers, in the order of the stages.</summary>
    static List<int>? CachedIndices;

    static int LoadedLevelCount => CachedIndices?.Count ?? 0;

    static string LoadingMessage => LocalizationHelper.GetString("Preparing Stage...") ?? "";

    /// <summary>The level of the player's next stage; -1 when he can't play one now.</summary>
    [FailureValue(NoLevel)]
    public static async Task<int> GetCurrentLevelNumber()
    {
        if (Contests.IsInMaintenance())
            return NoLevel;

        using var busy = Contests.Busy();
        await VantrelLeagueHelper.UpdateStateAsync(forceUpdate: true);
        if (VantrelLeagueHelper.CurState != VantrelLeagueHelper.State.InProgress
            || await VantrelLeagueHelper.GetMyDataAsync() is not { } myData)
            return NoLevel;

        if (LoadedLevelCount == 0)
        {
            var storedDate = Preferences.GetInt(StartDateKey, NoDate);
            if (await VantrelLeagueHelper.GetTargetRanking() is { } ranking)
                await InitializeAsync(ranking.startTime);
            else if (storedDate != NoDate && myData.localEndTime > DateTimeWrapper.Now)
                await InitializeAsync(storedDate);
            else
                return NoLevel;
        }
        return GetLevelNumber(VantrelLeagueHelper.CurStageNumber);
    }

    public static Task<ZelqResult> InitializeAsync(DateTime startTime)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.InitializeAsync(DateTime)");
        return InitializeAsync(VantrelLeagueHelper.GetParsedDate(startTime));
    }

    /// <summary>Loads the order of a season. One that isn't stored, or is damaged, is made anew.</summary>
    public static async Task<ZelqResult> InitializeAsync(int startDate)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.InitializeAsync(int)");
        if (CachedStartDate == startDate && CachedIndices is not null)
            return ZelqResult.Success;

        CachedStartDate = startDate;
        CachedIndices = Preferences.GetInt(StartDateKey, NoDate) == startDate ? ReadStoredOrder() : null;
        if (CachedIndices is null)
            await SaveNewLevelIndicesAsync(startDate);
        return ZelqResult.Success;
    }

    /// <summary>After the last level of the order comes the first again.</summary>
    public static int GetLevelNumber(int stageNumber)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.GetLevelNumber");
        return DebugWrapper.CheckAssert(
            LoadedLevelCount > 0, static () => "VantrelLeagueLevelHandler.GetLevelNumber::Indices is null or empty")
            ? GetTempRandomIndex()
            : CachedIndices![Math.Max(0, stageNumber - 1) % LoadedLevelCount];
    }

    /// <summary>Any level of the pool, for a season without an order.</summary>
    [FailureValue(0)]
    static int GetTempRandomIndex()
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.GetTempRandomIndex");
        var (first, last) = PoolRange(LevelDataManager.Instance.MaxLevel);
        return Rng.Range(last - TempStartLevelNumber >= SmallestPool ? TempStartLevelNumber : first, last + 1);
    }

    static List<int>? ReadStoredOrder()
    {
        if (Preferences.GetText(LevelKey, "") is not { Length: > 0 } text)
            return null;
        var maxLevel = LevelDataManager.Instance.MaxLevel;
        if (Json.Default.TryRead<List<int>>(text, out var order) && order is not null
            && order.TrueForAll(level => level >= 1 && level <= maxLevel))
            return order;
        ZelqLogger.LogWarning(
            $"VantrelLeagueLevelHandler.Initialize::Exception occured on JsonConverter.Deserialize/{text.Length} damaged characters");
        return null;
    }

    static async Task<ZelqResult> SaveNewLevelIndicesAsync(int startDate)
    {
        ZelqLogger.Log("VantrelLeagueLevelHandler.SaveNewLevelIndicesAsync");
        using (new ScreenMultiLock(enableCurtain: true, LoadingMessage, enableIndicator: true))
        {
            CachedIndices = await GetShuffledLevelIndicesAsync(startDate);
            if (CachedIndices is [var first, ..])
                await LevelCachingManager.Instance.CachingLevelAsync(first, needMasterSet: true);
        }
        Preferences.SetText(LevelKey, CachedIndices is null ? "" : Json.Default.Write(CachedIndices));
        Preferences.SetInt(StartDateKey, startDate);
        return ZelqResult.Success;
    }
}
