/*
 * Holds the state that DailyQuestManager writes as JSON; NormalizeData fits slots and
 * milestoneClaimed to the season's asset.
 */
namespace Orbolo;

/// <summary>The player's season of the daily quests.</summary>
public sealed class DailyQuestSaveData
{
    public string seasonKey = "";
    public LiveOpsRewardConfig.SavedRewards? liveOpsRewards;
    public LiveOpsGoalConfig.SavedGoals? liveOpsGoals;
    public int token;
    public int lastCoinCount;
    public List<DailyQuestSlotProgress> slots = [];
    public List<bool> milestoneClaimed = [];
    public int shownUnlockGroup;
    public int seasonClearedLevelCount;
    public bool didShowTutorialJourney;
    public bool didShowTutorialRush;

    /// <summary>1 in a rest week.</summary>
    public int slotLayoutVersion;
}

public sealed class DailyQuestSlotProgress
{
    public int slotIndex;
    /// <summary>
    /// Shared by the stages: with targets of 10 and 30, a progress of 12 has reached the first.
    /// </summary>
    public int progress;
    public List<bool> claimed = [];
}
