namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The stages that the player has claimed in one battle, on the device and in the cloud.</summary>
public sealed class TeamBattleMilestoneUserData
{
    public const string SorvanicKey = "team_battle_milestone";

    const string Key = "TEAM_BATTLE_MILESTONE_USER_DATA";

    static TeamBattleMilestoneUserData? instance;

    public string? eventId;

    /// <summary>The lowest bit is stage 1.</summary>
    public int claimedMask;

    public int lastSeenPoint;
    public LiveOpsGoalConfig.SavedGoals? liveOpsGoals;

    public static TeamBattleMilestoneUserData Instance => instance ??= Load();

    public static TeamBattleMilestoneUserData Load() => EventRecords.Load<TeamBattleMilestoneUserData>(Key);

    public static void UpdateFromServer(string? json)
    {
        if (string.IsNullOrWhiteSpace(json))
            return;
        var record = JsonWrapper.Deserialize<TeamBattleMilestoneUserData>(json);
        if (DebugWrapper.CheckAssert(record is not null, static () => "TeamBattleMilestoneUserData.UpdateFromServer :: deserialize failed"))
            return;
        instance = record;
        instance.Save(dataSync: false);
    }

    public static void Clear()
    {
        instance = new();
        Preferences.Delete(Key);
        Preferences.Save();
    }

    /// <summary>Begins anew for another battle, with the goals of this moment.</summary>
    public void SyncEvent(string currentEventId)
    {
        if (currentEventId == eventId)
            return;
        eventId = currentEventId;
        claimedMask = lastSeenPoint = 0;
        liveOpsGoals = LiveOpsGoalConfig.Capture(TeamBattleHelper.LiveOpsEventId);
        Save(dataSync: true);
    }

    public void Save(bool dataSync) => EventRecords.Store(this, Key, dataSync ? SorvanicKey : null);
}
