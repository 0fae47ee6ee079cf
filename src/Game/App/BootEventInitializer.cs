/*
 * Prepares the timed events and then tells the daily quests where the player stands in them. Run
 * goes first through the timers and managers, then through the quest baseline, because the
 * baseline reads the managers' running state and stage counts; purchases of the merge bundle
 * follow last. RunOnlineAsync is a separate step that Run does not call, for the one update that
 * has to be awaited.
 */
namespace Orbolo;

/// <summary>Brings the timed events into step, wherever the game builds its set of events anew.</summary>
public static class BootEventInitializer
{
    /// <summary>The events whose running round is known by its timer.</summary>
    static readonly (string TimerKey, string[] EventIds)[] timedRounds =
    [
        (TimerKeys.CollectEvent, [CollectEventConfig.WeekdayEventId, CollectEventConfig.WeekendEventId]),
        (TimerKeys.QuestSeason, [DailyQuestLiveOpsConfig.JourneyEventId, DailyQuestLiveOpsConfig.RushEventId]),
        (TimerKeys.Merge, [MergeManager.LiveOpsEventId]),
        (TimerKeys.GemDig, [GemDigConfig.EventId]),
        (TimerKeys.TidyMart, [TidyMartConfig.EventId]),
        (TimerKeys.WipeUp, [WipeUpManager.LiveOpsEventId]),
        (TimerKeys.AncientPulse, [AncientPulseManager.LiveOpsEventId]),
        (TimerKeys.CoinDash, [CoinDashConfig.EventId]),
    ];

    public static ZelqResult Run()
    {
        ZelqLogger.Log("BootEventInitializer.Run");
        // Covers the timer checks and the baseline only; it is disposed before TakeUpPurchases, so
        // what that call changes falls outside it.
        using (UnsentChanges.IgnoreStart())
        {
            CheckEventTimers();
            SeedDailyQuestEventBaseline();
        }
        MergeBundleOffer.TakeUpPurchases();
        return ZelqResult.Success;
    }

    static ZelqResult CheckEventTimers()
    {
        ZelqLogger.Log("BootEventInitializer.CheckEventTimers");
        // Events that share a timer are judged by the longest round among them: with rounds of 2
        // and 5 days the limit comes from the 5, so a valid timer of the longer event is not taken
        // for one too far ahead. This runs before the managers below look at their timers.
        foreach (var (key, eventIds) in timedRounds)
            LocalTimerManager.RemoveIfTooFarAhead(key, eventIds.Max(LiveOpsContentSchedule.LongestRound));
        DailyQuestManager.Init();
        SeasonalDash.CheckSeasonalDash();
        CoinDashManager.Initialize();
        SeasonPassManager.Instance.CheckTimer();
        // A manager that has both calls gets Initialize before CheckTimer; keep that order when
        // adding one.
        MergeManager.Instance.Initialize();
        GemDigManager.Instance.Initialize();
        GemDigManager.Instance.CheckTimer();
        TidyMartManager.Instance.Initialize();
        TidyMartManager.Instance.CheckTimer();
        MergeManager.Instance.CheckTimer();
        CarnivalMidwayManager.Instance.CheckTimer();
        ToTheMoonManager.Instance.CheckDailyTimer();
        ShowdownLiveManager.Instance.CheckTimer();
        BlastMineManager.Instance.CheckTimer();
        MoonlitHarvestManager.Instance.CheckTimer();
        AncientPulseManager.Instance.Initialize();
        AncientPulseManager.Instance.CheckTimer();
        WipeUpManager.Instance.Initialize();
        WipeUpManager.Instance.CheckTimer();
        LuckyDrawManager.Instance.Initialize();
        return ZelqResult.Success;
    }

    /// <summary>Tells the quests where the player stands in three events, so that only what he does from now on counts.</summary>
    public static ZelqResult SeedDailyQuestEventBaseline()
    {
        var collect = CollectEventManager.Instance;
        var isCollecting = collect.IsRunning();
        // One less than the logged step, and not below zero: step 3 gives 2, steps 1 and 0 give 0.
        // Without a running event it is 0 too.
        var collectStep = isCollecting ? Math.Max(collect.CurrentStepForLog - 1, 0) : 0;
        // The quest type follows the theme only while the event runs; otherwise it falls back to
        // CollectOrangeBubble, paired with step 0.
        var collectType = isCollecting && collect.CurrentTheme == CollectEventTheme.DozirAzazev
            ? DailyQuestType.CollectSpark
            : DailyQuestType.CollectOrangeBubble;
        // A stopped timer counts as zero stages, so a count left from an ended round is not passed
        // on.
        var gemDigClearedStage = GemDigManager.Instance.IsTimerRunning ? GemDigManager.Instance.ClearedStageCountForQuest : 0;
        var tidyMartClearedStage = TidyMartManager.Instance.IsTimerRunning ? TidyMartManager.Instance.ClearedStageCountForQuest : 0;
        DailyQuestManager.TrySeedEventBaseline(gemDigClearedStage, tidyMartClearedStage, collectStep, collectType);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Success says only that the await has finished; what the update found is not reported here.
    /// </summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> RunOnlineAsync()
    {
        ZelqLogger.Log("BootEventInitializer.RunOnlineAsync");
        await VantrelLeagueHelper.UpdateStateAsync(false, CancellationToken.None);
        return ZelqResult.Success;
    }
}
