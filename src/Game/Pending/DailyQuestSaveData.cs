namespace Orbolo;

/// <summary>The saved season of the daily quests.</summary>
public sealed class DailyQuestSaveData
{
    public string seasonKey = "";
    public LiveOpsRewardConfig.SavedRewards? liveOpsRewards;
    public LiveOpsGoalConfig.SavedGoals? liveOpsGoals;
}
