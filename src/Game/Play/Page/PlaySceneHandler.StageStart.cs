/*
 * Opens the record of a try and works out the figures in it. PlurrinStart takes the retry flag,
 * earned moves, continues and play time from the snapshot, or starts them afresh, then begins the
 * stage event and fills a new clearInfoLogger, which PlurrinEnd later uses up. For a restored
 * level it has to run before EndRestoreEntry, while restoreContext is still set. GetNarrowness and
 * the mission helpers serve the end of the try as well.
 */
using System.Globalization;

namespace Orbolo;

// The record of a try at a level, which analysts read.
partial class PlaySceneHandler
{
    /// <summary>The hub counts stages by their path.</summary>
    const int AnyStageLevel = int.MaxValue;

    /// <summary>A stage was started and not ended yet. All pages share it.</summary>
    static bool isProgressLevel;

    ClearInfoLogger? clearInfoLogger;
    bool isRetryEntry;

    /// <summary>When playing began, in the game's time. Earlier sittings count.</summary>
    float clearInfoPlayStart;

    public ZelqResult PlurrinStart(bool isRetryAfterFail)
    {
        if (PuzzleCtrl.isSolverRunning)
            return ZelqResult.Success;

        var restored = restoreContext;
        isRetryEntry = restored?.isRetryAfterFail ?? isRetryAfterFail;
        earnedMoveTotal = restored?.earnMoveCount ?? 0;
        coinContinueCount = restored?.coinContinueCount ?? 0;
        rewardContinueCount = restored?.rewardContinueCount ?? 0;
        // The start is moved back by the time already played. At 100 s with 1250 saved hundredths
        // it becomes 87.5, so the time since then includes the earlier sitting.
        clearInfoPlayStart = (float)Time.Now - (restored?.playTimeCentiseconds ?? 0) * 0.01f;
        AnalyticsHelper.StartStageEvent(LevelPath, AnyStageLevel);
        TillowStage.SetStageName(LevelPath);
        Profile.LastStageName = LevelPath;

        var level = currentlevel!;
        clearInfoLogger = new();
        // A restored board has already lost bubbles and moves. Its record therefore starts from
        // what the level grants and from the mission as it was at first, not from what is left
        // now.
        clearInfoLogger.StartProcessWith(
            UserLevelData.GetStarCount(level.levelNumber),
            PlayerInfo.HighestClearedLevelNumber < level.levelNumber,
            restored is null ? puzzleCtrl.remainCount : GetLevelGivenMove(),
            restored is null ? CreateCurrentMissionInfos() : CreateStartMissionInfos());
        clearInfoLogger.SetIsRetry(isRetryEntry);
        if (restored is not null)
            RestoreClearInfo(restored.earnMoveCount, restored.tryCount);

        clearInfoLogger.SetDynamicDifficulty(string.Create(CultureInfo.InvariantCulture,
            $"{DynamicDifficultyManager.GetCurrentDifficultyCoefficient(level)}_{level.sparksPerGroup}/"
                + $"{DynamicDifficultyManager.GetAdjustedSparkLineGroupSize(level)}"));
        isProgressLevel = true;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void RestoreClearInfo(int earnedMoves, int continues)
    {
        // The new logger knows nothing of the earlier sitting, so its gains are told again: the
        // moves in one sum, the continues one call each.
        if (earnedMoves != 0)
            clearInfoLogger!.OnEarnMoveCount(earnedMoves);
        for (var i = 0; i < continues; i++)
            clearInfoLogger!.OnContinue();
        RestoreClearInfoPlayStart(clearInfoPlayStart);
    }

    /// <summary>
    /// Sets nothing if there is no logger or its OnStart is still null, so it has to follow
    /// StartProcessWith.
    /// </summary>
    public void RestoreClearInfoPlayStart(float adjustedPlayStart) => clearInfoLogger?.ClearInfoData.OnStart?.playStart = adjustedPlayStart;

    /// <summary>How close the level came to its limit; near 1 is close.</summary>
    [FailureValue(0f)]
    public float GetNarrowness(WinInfo result)
    {
        var level = currentlevel!;
        // A win is measured by the moves left: 5 of 20 give 0.75. A loss is measured by the
        // mission left: 3 of 30 bubbles give 0.9.
        if (result == WinInfo.WIN)
            return OneMinus(puzzleCtrl.clearRemainCount, level.boardCondition.moveCount + PuzzleCtrl.ExtraMovesInPlay);
        return level.butterflyCount >= 1
            ? OneMinus(puzzleCtrl.grid.GetBubbles(BubbleType.Butterfly).Count, level.butterflyCount)
            : OneMinus(puzzleCtrl.grid.GetRemainColorBubbleCount(), originMissionBubble);

        // A whole of zero gives 0 rather than a division by zero, and the cast keeps the fraction
        // that dividing integers would drop.
        static float OneMinus(int part, int whole) => whole == 0 ? 0 : 1 - part / (float)whole;
    }

    /// <summary>The moves that the level grants.</summary>
    public int GetLevelGivenMove()
    {
        var moves = currentlevel!.boardCondition.moveCount;
        // League levels turn the level's own number into their total; other modes take it as it
        // is.
        return gameMode == GameMode.League ? PuzzleCtrl.GetLeagueTotalMoveCount(moves) : moves;
    }

    public ClearMissionInfo[]? CreateCurrentMissionInfos() =>
        CreateMissionInfos(puzzleCtrl.grid.GetRemainColorBubbleCount(), puzzleCtrl.grid.GetBubbles(BubbleType.Butterfly).Count);

    public ClearMissionInfo[]? CreateStartMissionInfos() => CreateMissionInfos(originMissionBubble, currentlevel!.butterflyCount);

    /// <summary>
    /// Yields a single mission. The level's butterfly count picks its kind, not the number passed
    /// in, so the kind stays the same when the last butterfly is gone.
    /// </summary>
    [NonTryCatchable]
    ClearMissionInfo[] CreateMissionInfos(int bubbles, int butterflies) =>
        [currentlevel!.butterflyCount < 1 ? new("popallbubbles", bubbles) : new("collectbutterfly", butterflies)];
}
