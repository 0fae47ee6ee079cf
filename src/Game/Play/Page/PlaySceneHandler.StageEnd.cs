/*
 * Closes the record of a try and sends its figures out. PlurrinEnd books the profile streak, ends
 * the stage event, finishes the clear log and writes the win streak, using isProgressLevel and
 * clearInfoLogger as PlurrinStart left them. SendAppsFlyerLogs reports milestones of level and
 * time, and the ReportGameStats methods pass clears and booster use on if CanReportGameStats
 * allows it.
 */
using System.Globalization;

namespace Orbolo;

// The end of a try, as statistics see it.
partial class PlaySceneHandler
{
    static readonly string[] countedItems = ["coin", "fire", "beam", "rainbow", "lightning", "magicbomb", "waterballoon", "tripleswap"];
    static readonly int[] firstLevelMilestones = [1, 21], clearedMilestones = [10, 30, 40, 50, 75, 100], playedMinutes = [10, 30, 60];

    /// <summary>It was told for this level.</summary>
    bool isPlurrinEndInvoked;

    public ZelqResult PlurrinEnd(WinInfo result, int starCount)
    {
        // A second call for the same level reports success and books nothing.
        if (PuzzleCtrl.isSolverRunning || isPlurrinEndInvoked)
            return ZelqResult.Success;
        isPlurrinEndInvoked = true;
        // A win counts in any case, a loss only after at least one move: who leaves without
        // shooting keeps the streak. Replays of cleared levels don't touch it.
        if (!isReplayingClearedNormalLevel && gameMode is GameMode.Normal or GameMode.League
            && (result == WinInfo.WIN || puzzleCtrl.moveCount >= 1))
            ProfileStreak.RecordResult(result == WinInfo.WIN);
        // The streak above needs no started stage, but all that follows does. The flag is lowered
        // further down, so one start is matched by one end.
        if (!isProgressLevel)
            return ZelqResult.Success;

        var narrowness = GetNarrowness(result);
        if (result == WinInfo.WIN)
            AnalyticsHelper.EndStageEvent(true, starCount, narrowness, AnyStageLevel);
        else
        {
            // A loss sends -1 for the stars, whatever starCount holds.
            AnalyticsHelper.EndStageEvent(false, -1, narrowness, AnyStageLevel);
            OfferService.Instance.NotifyLevelFail();
            // Only FAIL means that the moves ran out. Other results that aren't a win end without
            // a reason.
            if (result == WinInfo.FAIL)
                clearInfoLogger?.SetFailReason("use_all_moves");
        }
        FinishClearInfo(result, starCount, narrowness);
        isProgressLevel = false;
        if (!isReplayingClearedNormalLevel)
            WinStreakLogger.SendLog(
                gameMode == GameMode.Normal ? WinStreakLogger.LevelType.Normal : WinStreakLogger.LevelType.ChampionsLeague,
                currentlevel!.levelNumber, coinContinueCount,
                result == WinInfo.WIN ? WinStreakLogger.StreakStatus.Win : WinStreakLogger.StreakStatus.Fail, rewardContinueCount);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    void FinishClearInfo(WinInfo result, int starCount, float narrowness)
    {
        if (clearInfoLogger is not { } log)
            return;
        log.SetPaidItemUsed(puzzleCtrl.UsedPaidItem);
        log.SendNarrowness(result, narrowness);
        foreach (var item in countedItems)
            log.AddInventoryItem(item);
        log.FinishProcessWith(result, starCount, puzzleCtrl.remainCount + puzzleCtrl.clearRemainCount, CreateCurrentMissionInfos(),
            puzzleCtrl.scoreInfo.score);
        // The logger serves one try. Without it a second call returns at once, and SetFailReason
        // is skipped.
        clearInfoLogger = null;
    }

    /// <summary>How far new players come, for those who brought them.</summary>
    public ZelqResult SendAppsFlyerLogs(bool isFirstClear)
    {
        var level = currentlevel!.levelNumber;
        // The two lists are checked apart: a first clear of level 21 sends af_level21, one of
        // level 10 sends level10_cleared.
        if (isFirstClear && firstLevelMilestones.Contains(level))
            SendMilestone(string.Create(CultureInfo.InvariantCulture, $"af_level{level}"), "1");
        if (isFirstClear && clearedMilestones.Contains(level))
            SendMilestone(string.Create(CultureInfo.InvariantCulture, $"level{level}_cleared"), "1");

        // The time milestones belong to the first run only. A stored time that can't be parsed
        // ends the method quietly, with success.
        if (PlatformContext.Instance is not { isFirstRun: true }
            || !DateTime.TryParse(Preferences.GetText("first_run_time", DateTimeWrapper.MinValue.ToString(CultureInfo.InvariantCulture)),
                CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var firstRun))
            return ZelqResult.Success;
        var minutes = (DateTimeWrapper.NowUtc - firstRun).TotalMinutes;
        // Sends at most one threshold per call, the smallest that is reached and unsent. After 35
        // minutes with none sent, this call sends playtime_10min and the next one playtime_30min.
        // The minutes run from first_run_time, so pauses count too.
        foreach (var threshold in playedMinutes)
        {
            var key = string.Create(CultureInfo.InvariantCulture, $"playtime_{threshold}min");
            if (minutes < threshold || Preferences.GetInt(key) != 0)
                continue;
            // Stored before the event goes out: if the program ends in between, the milestone is
            // lost rather than sent twice.
            Preferences.SetInt(key, 1);
            Preferences.Save();
            SendMilestone(key, level.ToString(CultureInfo.InvariantCulture));
            break;
        }
        return ZelqResult.Success;
    }

    static void SendMilestone(string name, string value) =>
        AnalyticsHelper.LogEvent(name, ANALYTICS_TYPE.APPSFLYER, new Dictionary<string, string> { [name] = value });

    /// <summary>Only what a player has played counts for the platform.</summary>
    public bool CanReportGameStats => !isEdit && !PuzzleCtrl.isSolverRunning && (!_isInstant || isRestoredSession);

    public void ReportGameStatsOnClear(ScoreInfo scoreInfo, bool isFirstClear, bool clearedOnFirstTry)
    {
        // An instant page is left out unless it took up a saved session, which a player had begun.
        if (!CanReportGameStats)
            return;
        GameStatsReporter.ReportLevelCompleted(currentlevel!.levelNumber, scoreInfo.score,
            scoreInfo.star, puzzleCtrl.tryCount > 0, puzzleCtrl.UsedPaidItem, clearedOnFirstTry);
        // Progress moves only with a first clear in normal mode; league clears are reported as
        // completed levels alone.
        if (isFirstClear && gameMode == GameMode.Normal)
            GameStatsReporter.ReportProgress(PlayerInfo.HighestClearedLevelNumber);
    }

    public void ReportGameStatsBoosterUsed(string boosterType, bool isPaid)
    {
        if (CanReportGameStats)
            GameStatsReporter.ReportBoosterUsed(currentlevel!.levelNumber, boosterType, isPaid);
    }
}
