using static ZelqPlatform.ZoziDedude.Template.TeamBattleMilestoneConfig;
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>The ten stages that a member climbs with his own points. Each pays once in a battle, on the device.</summary>
public static class TeamBattleMilestone
{
    public static bool IsEnabled => TeamBattleHelper.ThemeHasMilestone;

    /// <summary>The member's points.</summary>
    public static int Basketballs => Data.MyInfo?.point ?? 0;

    /// <summary>The record, which begins anew with each battle.</summary>
    public static TeamBattleMilestoneUserData UserData
    {
        get
        {
            if (Data.EventId != "")
                TeamBattleMilestoneUserData.Instance.SyncEvent(Data.EventId);
            return TeamBattleMilestoneUserData.Instance;
        }
    }

    public static LiveOpsGoalConfig.SavedGoals? Goals => UserData.liveOpsGoals;

    /// <summary>Up to here the bar has shown his progress.</summary>
    public static int LastSeenPoint { get => UserData.lastSeenPoint; set => Change(ref UserData.lastSeenPoint, value); }

    public static int ClaimedMask { get => UserData.claimedMask; set => Change(ref UserData.claimedMask, value); }

    /// <summary>How many stages are reached.</summary>
    public static int UnlockedStage => UnlockedStageOfPoint(Basketballs);

    public static int DisplayStage => StageOfPoint(Basketballs);
    public static int SegmentMax => StageCost[DisplayStage - 1];
    public static bool HasClaimable => Enumerable.Range(1, MaxStage).Any(CanClaim);
    public static bool HasPendingForcePopupStage => IsEnabled && PendingForcePopupStage(UnlockedStage, ClaimedMask) > 0;
    public static bool CanForceShowPopup => TeamBattleApi.BlockedReason() is null && HasPendingForcePopupStage;

    static TeamBattleEventData Data => TeamBattleHelper.EventData;

    /// <summary>The stage that is in progress at these points; the last when all are reached.</summary>
    public static int StageOfPoint(int point) => Math.Min(UnlockedStageOfPoint(point) + 1, MaxStage);

    public static int UnlockedStageOfPoint(int point) => CumulativeThreshold.Count(threshold => threshold <= point);

    public static bool IsClaimed(int stage) => stage >= 1 && (ClaimedMask & BitOf(stage)) != 0;

    public static bool CanClaim(int stage) => stage > 0 && IsEnabled && UnlockedStage >= stage && !IsClaimed(stage);

    /// <summary>For the lobby's plan: it leaves the record as it is, and takes that of an earlier battle for an empty one.</summary>
    [FailureValue(0)]
    public static int PeekPendingForcePopupStage()
    {
        if (!IsEnabled)
            return 0;
        var record = TeamBattleMilestoneUserData.Instance;
        var isCurrent = Data.EventId == "" || Data.EventId == record.eventId;
        var goals = isCurrent ? record.liveOpsGoals : LiveOpsGoalConfig.Capture(TeamBattleHelper.LiveOpsEventId);
        var unlockedStage = BuildCumulative(CostsOf(goals)).Count(static threshold => threshold <= Basketballs);
        return PendingForcePopupStage(unlockedStage, isCurrent ? record.claimedMask : 0);
    }

    /// <summary>The highest stage that opens the popup by itself and isn't claimed; 0 for none.</summary>
    public static int PendingForcePopupStage(int unlockedStage, int claimedMask) =>
        ForcePopupStages.LastOrDefault(stage => stage <= unlockedStage && (claimedMask & BitOf(stage)) == 0);

    /// <summary>What the player would get for it now.</summary>
    public static GameReward[] GetStageRewards(int stage) =>
        [.. CollectionRewardGate.Resolve(TeamBattleMilestoneConfig.GetStageRewards(stage)) ?? []];

    public static bool ClaimStage(int stage)
    {
        if (!CanClaim(stage))
            return false;
        if (TrovaneHelper.IsServiceUnavailable)
        {
            ZelqLogger.Log($"TeamBattleMilestone :: ClaimStage skipped during service unavailable : stage {stage}");
            return false;
        }
        var place = TeamBattleHelper.ThemeLogWhere + "_progress";
        using (Preferences.Together())
        {
            RewardManager.GiveRewardsEarn(
                place, place, [.. CollectionRewardGate.ResolveForGrant(TeamBattleMilestoneConfig.GetStageRewards(stage)) ?? []]);
            ClaimedMask |= BitOf(stage);
        }
        RefreshBadges();
        return true;
    }

    public static void RefreshBadges()
    {
        for (var stage = 1; stage <= MaxStage; stage++)
            BadgeWrapper.SetDot(TeamBattleHelper.MilestoneStageBadgePath(stage), CanClaim(stage));
    }

    /// <summary>The server keeps no claimed stages.</summary>
    public static bool TryGetServerClaimedStage(out int stage)
    {
        stage = 0;
        return false;
    }

    /// <inheritdoc cref="TryGetServerClaimedStage"/>
    public static void SyncClaimedFromServerIfAvailable()
    {
    }

    static int BitOf(int stage) => 1 << stage - 1;

    static void Change(ref int stored, int value)
    {
        if (stored == value)
            return;
        stored = value;
        TeamBattleMilestoneUserData.Instance.Save(dataSync: true);
    }
}
