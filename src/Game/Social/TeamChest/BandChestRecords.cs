using ZelqModule.TimeUtility;

namespace ZelqPlatform.BandChest;

public enum RewardType { COUNT = 0, TIME = 1, TIMER = 2 }

/// <summary>One line of a reward.</summary>
public sealed record BandChestRewardInfo(RewardType type, string itemId, int count);

public class BandChestReward(Dictionary<string, int>? prizes)
{
    /// <summary>Counts by item id.</summary>
    public Dictionary<string, int>? Prizes => prizes;

    public List<RewardInfo> ToRewards() => VantrelCommon.ToRewards(prizes);
}

/// <summary>One goal of the team's chest.</summary>
public class PublicReward(Dictionary<string, int>? prizes, string dbId, int goalCount, bool didAchieve, DateTime? achievedDate)
    : BandChestReward(prizes)
{
    public string DBId => dbId;
    public int GoalCount => goalCount;
    public bool DidAchieve => didAchieve;
    public DateTime? AchievedDate => achievedDate;
    public bool DidClaim { get; private set; }
    public bool CanClaim => DidAchieve && !DidClaim;

    public ZelqResult UpdateClaimInfo(bool didClaim)
    {
        DidClaim = didClaim;
        return ZelqResult.Success;
    }
}

/// <summary>What one rank inside the team earns.</summary>
public class PrivateReward(Dictionary<string, int>? prizes, int ranking, bool didClaim = false, DateTime? claimedDate = null)
    : BandChestReward(prizes)
{
    public int Ranking => ranking;
    public bool DidClaim => didClaim;
    public DateTime? ClaimedDate => claimedDate;
}

public sealed record TeamChestMember(string? UserId, string? DisplayName, int ContributedPointCount, DateTime? LatestContributedDateTime);

/// <summary>A finished event that the player hasn't closed.</summary>
public sealed record RewardNotTaken(string? EventId, string? TeamId, DateTime CreatedDate, bool EventStatus);

/// <summary>The event that runs, with its times in Unix milliseconds; or only the id of a finished one whose rewards wait.</summary>
public record struct BandChestState(
    string? EventId, long ChestStartTime, long ChestEndTime, bool IsAlive, long UpdatedTime, long CreatedTime, int DownGradeTier,
    List<RewardNotTaken>? NotTakenReward)
{
    public readonly bool HasData => !string.IsNullOrWhiteSpace(EventId);
    public readonly bool HasNotTakenReward => NotTakenReward is { Count: > 0 };
    public readonly bool IsOver => ClientTime.GetClientTime() > ChestEndTime.ToDateTime();
}

/// <summary>The chest of the player's team.</summary>
public readonly record struct BandChestProgress
{
    public string? TeamId { get; init; }
    public string? EventId { get; init; }
    public string? TeamName { get; init; }
    public int BadgeIndex { get; init; }
    public int TotalPoints { get; init; }
    public int Tier { get; init; }

    /// <summary>The lowest goal first.</summary>
    public List<PublicReward>? PublicRewards { get; init; }

    public List<PrivateReward>? PrivateRewardsInfo { get; init; }
    public PrivateReward? MyPrivateReward { get; init; }
    public List<TeamChestMember>? Members { get; init; }
    public bool CanContribute { get; init; }

    /// <summary>False for a player who has opened a chest of this event in another team.</summary>
    public bool CanAccessPublicReward { get; init; }

    public bool CanAccessPrivateReward { get; init; }

    public bool HasData => !string.IsNullOrWhiteSpace(TeamId);

    /// <summary>The player's own entry.</summary>
    public TeamChestMember? Me => Members?.Find(static member => member.UserId == TeamDBController.Instance.MyData.UId);

    List<PublicReward> Goals => PublicRewards ?? [];

    public int LargestGoalCount() => Goals.Select(static goal => goal.GoalCount).DefaultIfEmpty().Max();
    public int GetGoalCount(int idx) => Goals.ElementAtOrDefault(idx)?.GoalCount ?? 0;
    public int GetPublicRewardCount() => Goals.Count(static goal => goal.CanClaim);
    public int GetAchievedPublicRewardCount() => Goals.Count(static goal => goal.DidAchieve);
    public List<PublicReward>? GetClaimablePublicRewards() => PublicRewards?.FindAll(static goal => goal.CanClaim);
    public bool DidAchieveAllTheGoals() => PublicRewards?.TrueForAll(static goal => goal.DidAchieve) == true;
    public bool DidClaimAllRewards() =>
        PublicRewards?.TrueForAll(static goal => goal.DidClaim) == true && MyPrivateReward is { DidClaim: true };

    /// <summary>A member who brought nothing takes nothing.</summary>
    public bool HasClaimablePublicReward() => Me is { ContributedPointCount: > 0 } && CanAccessPublicReward && GetPublicRewardCount() > 0;

    public bool HasClaimablePrivateReward() => MyPrivateReward is { } mine
        ? !mine.DidClaim
        : Me is { ContributedPointCount: > 0 } && BandChestManager.Instance.CachedRank <= TeamChestSeasonStatus.PrivateRewardRankLimit;

    public bool HasClaimableReward() => HasClaimablePublicReward() || HasClaimablePrivateReward();

    /// <summary>Most points first; of equals, who had them first.</summary>
    public List<TeamChestMember> RankedMembers() =>
        [.. (Members ?? []).OrderByDescending(static member => member.ContributedPointCount)
            .ThenBy(static member => member.LatestContributedDateTime)];
}
