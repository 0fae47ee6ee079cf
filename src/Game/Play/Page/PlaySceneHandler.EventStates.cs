/*
 * Passes a cleared level on to the events and daily quests. UpdateEventStates goes through the
 * managers one by one with the level's difficulty, its path and the double ticket buff, then moves
 * on the quests and tells the managed events. UpdateCollectEventState and
 * UpdateDailyQuestOnClearLevel are separate entry points for the collecting event and for the
 * counts of bubbles. Quest progress made through AdvanceQuest isn't saved at once.
 */
namespace Orbolo;

// What a cleared level moves on in the events of this device. The order counts.
partial class PlaySceneHandler
{
    public ZelqResult UpdateEventStates(bool clearedOnFirstTry)
    {
        var level = currentlevel!;
        var difficulty = level.difficultyType;
        // This goes by the order of the enum and takes in all values above Normal, while
        // isSuperHard matches a single value.
        var isHard = difficulty > Common.DifficultyType.Normal;
        var isSuperHard = difficulty == Common.DifficultyType.SuperHard;
        SeasonPassManager.Instance.OnClearStage();
        ToTheMoonManager.Instance.UpdateToTheMoonDataClear();
        // Set after the update above, which therefore still runs with the path stored before.
        var path = ToTheMoonManager.Instance.currentLevelPath = LevelPath;
        var booster = SuperBoosterManager.Instance;
        // A pending chance to restore takes the place of the ordinary clear; the booster never
        // gets both calls for one level.
        if (booster.HasProcessRestoreChance)
            booster.RestoreSuperBeamActive(path);
        else
            booster.OnClearStage(path);
        SeasonalDash.IncrementClearedLevelCount();
        CoinDashManager.OnLevelCleared();

        GemDigManager.Instance.OnLevelCleared(isHard, isSuperHard, level.levelNumber, Multiplier);
        TidyMartManager.Instance.OnLevelCleared(isHard, isSuperHard, level.levelNumber, Multiplier);
        MergeManager.Instance.OnLevelCleared(isHard, isSuperHard, level.levelNumber, Multiplier);
        WipeUpManager.Instance.OnLevelCleared(isHard, isSuperHard, Multiplier);
        ShowdownLiveManager.Instance.OnLevelCleared(ToShowdownLiveDifficulty(difficulty), HasDoubleBuff);
        BlastMineManager.Instance.OnLevelCleared(puzzleCtrl.sessionBombDestroyCount,
            BlastMineScoreCalculator.FromEngineDifficulty(difficulty), HasDoubleBuff);
        MoonlitHarvestManager.Instance.OnLevelCleared(MoonlitHarvestManager.ToDifficulty(difficulty), HasDoubleBuff);
        AncientPulseManager.Instance.OnLevelCleared(difficulty, HasDoubleBuff);
        CarnivalMidwayManager.Instance.OnUnlocked();
        CarnivalMidwayManager.Instance.OnFirstAttemptClear();

        // The two quests are independent: a hard level cleared on the first try moves on both.
        if (isHard)
            AdvanceQuest(DailyQuestType.ClearHardLevel, 1);
        if (clearedOnFirstTry)
            AdvanceQuest(DailyQuestType.ClearFirstTry, 1);
        foreach (var manager in Director.ManagedEvents)
            manager.OnNewLevelCleared(difficulty, clearedOnFirstTry, Multiplier);
        return ZelqResult.Success;
    }

    static bool HasDoubleBuff => DoubleTicketBuffManager.Instance.IsBuffActive;

    /// <summary>
    /// Some managers take this factor and others the bare flag, so a change of the factor reaches
    /// just those that are given the number.
    /// </summary>
    static int Multiplier => HasDoubleBuff ? 2 : 1;

    static void AdvanceQuest(DailyQuestType type, int amount) => DailyQuestManager.UpdateProgress(type, amount, "", saveImmediately: false);

    public ZelqResult UpdateCollectEventState()
    {
        var collecting = CollectEventManager.Instance;
        // Called before the check, so the event hears of the clear even when it turns out not to
        // be running.
        collecting.OnClearStage();
        if (!collecting.IsRunning())
            return ZelqResult.Success;
        var type = collecting.CurrentTheme == CollectEventTheme.DozirAzazev
            ? DailyQuestType.CollectSpark
            : DailyQuestType.CollectOrangeBubble;
        // The quest runs one behind the step and never below zero: step 4 gives 3, and steps 1 and
        // 0 both give 0.
        return DailyQuestManager.SyncStageProgress(type, Math.Max(collecting.CurrentStepForLog - 1, 0), saveImmediately: false,
            suppressFloat: false);
    }

    public ZelqResult UpdateDailyQuestOnClearLevel()
    {
        AdvanceQuest(DailyQuestType.PopBubble, puzzleCtrl.sessionMatchedBubbles);
        AdvanceQuest(DailyQuestType.DropBubble, puzzleCtrl.sessionDroppedBubbles);
        return DailyQuestManager.UpdateClearLevelCount();
    }

    /// <summary>
    /// Values other than the two named ones count as Normal instead of throwing.
    /// </summary>
    public static ShowdownLiveDifficulty ToShowdownLiveDifficulty(Common.DifficultyType type) => type switch
    {
        Common.DifficultyType.Hard => ShowdownLiveDifficulty.Hard,
        Common.DifficultyType.SuperHard => ShowdownLiveDifficulty.SuperHard,
        _ => ShowdownLiveDifficulty.Normal,
    };
}
