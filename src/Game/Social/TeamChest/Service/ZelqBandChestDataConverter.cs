/*
 * Converts the service's replies into the records that the manager and popup use.
 * ConvertGetOngoingResponseToBandChestState chooses between an old event with waiting rewards and
 * the current one. ConvertClickBadgeResponseToBandChestProgress builds the progress from the
 * smaller converters and then marks what the player has claimed, which needs the public rewards to
 * be in place. Goals are sorted by points on both sides, because they are paired by position.
 */
using ZelqModule.TimeUtility;

namespace ZelqPlatform.BandChest.Server;

/// <summary>Turns the service's replies into the game's records. A step that meets a broken reply fails alone.</summary>
public static partial class ZelqBandChestDataConverter
{
    const string ChestEventType = "chest", Log = "ZelqBandChestDataConverter :: ";
    /// <summary>
    /// The first splits an item from its number, the second splits items, so "coin:50|beam:2" gives
    /// coin 50 and beam 2. An id that occurs twice makes ToDictionary throw.
    /// </summary>
    const char ItemSeparatorChar = ':', multipleItemSeparatorChar = '|';

    static string? MyTeamId => TeamDBController.Instance.HasTeam() ? TeamDBController.Instance.MyData.TeamId : null;

    /// <summary>A finished event whose rewards wait comes before the one that runs.</summary>
    public static BandChestState ConvertGetOngoingResponseToBandChestState(GetOngoingResponse response)
    {
        var notTaken = ConvertUnrewarded(response.unrewarded);
        var chest = response.events.chest;
        // The waiting event wins even if a different one is running, and the state then carries
        // just its id and the list of untaken rewards. The other fields keep their defaults, so
        // the end time there is not a real one.
        if (HasPendingUnclaimedReward(notTaken.Count >= 1, notTaken, chest is not null, response))
            return new() { EventId = notTaken[0].EventId, NotTakenReward = notTaken };
        if (chest is null)
        {
            DebugWrapper.LogWarning(Log + "ConvertGetOngoingResponseToBandChestState :: event has no chest data.");
            return default;
        }
        Validator.Validate(!string.IsNullOrEmpty(chest._id), Log + "ConvertGetOngoingResponseToBandChestState :: chest event id is null");
        return new(
            chest._id, chest.startTime.ToTimestamp(), chest.endTime.ToTimestamp(), chest.isAlive,
            chest.updatedAt.ToTimestamp(), chest.createdAt.ToTimestamp(), chest.downgradeTier, null);
    }

    /// <summary>The newest first.</summary>
    public static List<RewardNotTaken> ConvertUnrewarded(List<Unrewarded>? rewards)
    {
        Validator.Validate(rewards is not null, "ZelqBandchestDataStructures.ConvertUnrewarded :: rewards is null");
        // A null list gives an empty result. The order matters, since HasPendingUnclaimedReward
        // looks at the first entry alone.
        return
        [
            .. from entry in rewards ?? []
               where entry.eventType == ChestEventType
               orderby entry.createdAt descending
               select new RewardNotTaken(entry.eventId, entry.teamId, entry.createdAt, entry.eventStatus),
        ];
    }

    /// <summary>
    /// True if the newest entry has its status set, belongs to the player's present team and is not
    /// the event still in the reply. An older entry is not tried when the newest fails.
    /// </summary>
    public static bool HasPendingUnclaimedReward(
        bool hasUnrewarded, List<RewardNotTaken> notTakenRewards, bool ongoingEventExists, GetOngoingResponse response)
    {
        if (!hasUnrewarded || notTakenRewards[0] is not { EventStatus: true } first || MyTeamId is null || MyTeamId != first.TeamId)
            return false;
        if (ongoingEventExists && response.events.chest!._id == first.EventId)
            return false;
        BandChestManager.LogDebug("HasPendingUnclaimedReward", first.EventId, first.TeamId, first.CreatedDate, first.EventStatus);
        return true;
    }

    /// <summary>
    /// Needs the "badgeIndex" key and at least one tier, or the lookups throw. The first tier's key
    /// becomes Tier, and a key that is no number gives 0.
    /// </summary>
    public static BandChestProgress ConvertClickBadgeResponseToBandChestProgress(ClickBadgeResponse response)
    {
        var team = response.team;
        Validator.Validate(!string.IsNullOrEmpty(team.teamId), Log + "ConvertClickBadgeResponseToBandChestProgress :: teamId id is null");
        var progress = new BandChestProgress
        {
            TeamId = team.teamId,
            TeamName = team.name,
            BadgeIndex = NumberIn(team.metaData!["badgeIndex"]),
            TotalPoints = team.point,
            Tier = NumberIn(team.rewardInfo!.Keys.First()),
            PublicRewards = GetPublicRewardInfos(response),
            PrivateRewardsInfo = GetPrivateRewardsInfos(response),
            MyPrivateReward = GetContributionReward(response),
            Members = GetEventMembers(response),
            CanContribute = true,
            CanAccessPublicReward = CanAccessPublicReward(response),
            CanAccessPrivateReward = true,
        };
        UpdateClaimedRewardInfo(progress, response);
        return progress;
    }

    /// <summary>
    /// Tiers are flattened and sorted by goal, so goals of 50, 10 and 30 come out as 10, 30, 50.
    /// The popup and UpdateClaimedRewardInfo both count on that order.
    /// </summary>
    public static List<PublicReward>? GetPublicRewardInfos(ClickBadgeResponse response)
    {
        var tiers = response.team.rewardInfo!;
        DebugWrapper.CheckAssert(tiers.Count > 0, static () => Log + "GetPublicRewardInfos :: rewardInfo count is zero.");
        return
        [
            .. from tier in tiers.Values
               from entry in tier
               let reward = entry.Value
               orderby reward.goal
               select new PublicReward(ConvertItemFromResponseItem(reward.item), entry.Key, reward.goal, reward.opened, reward.openedTime),
        ];
    }

    /// <summary>
    /// A rank key must be a number, because int.Parse throws where NumberIn would give 0.
    /// </summary>
    public static List<PrivateReward>? GetPrivateRewardsInfos(ClickBadgeResponse response) =>
    [
        .. from rank in response.team.contributionRewardInfo
           select new PrivateReward(ConvertItemFromResponseItem(rank.Value["item"]), int.Parse(rank.Key)),
    ];

    public static PrivateReward? GetContributionReward(ClickBadgeResponse response)
    {
        if (response.myContributionRewardInfo!.Count == 0)
            return null;
        var (rank, reward) = response.myContributionRewardInfo.First();
        return new(ConvertItemFromResponseItem(reward.item), NumberIn(rank), reward.rewarded, reward.rewardedTime);
    }

    public static List<TeamChestMember>? GetEventMembers(ClickBadgeResponse response)
    {
        Validator.Validate(response.members!.Count > 0, Log + "GetEventMembers :: member count is zero.");
        return response.members.ConvertAll(static member =>
            new TeamChestMember(member.userId, member.name, member.point, member.pointUpdatedAt));
    }

    /// <summary>
    /// One record or none grants access at once. With records for the player's team and another, a
    /// single reward taken with the other team denies it, and the popup shows its curtain for
    /// claimed rewards.
    /// </summary>
    public static bool CanAccessPublicReward(ClickBadgeResponse response) =>
        response.myrewardInfo!.Count <= 1
        || !response.myrewardInfo.Where(static team => team.Key != MyTeamId)
            .SelectMany(static team => team.Value.Values)
            .Any(static tier => tier.Values.Any(static reward => reward.rewarded));

    /// <summary>Pairs the team's goals with the player's own records, in the order of their points.</summary>
    public static ZelqResult UpdateClaimedRewardInfo(BandChestProgress progress, ClickBadgeResponse response)
    {
        if (!response.myrewardInfo!.TryGetValue(MyTeamId ?? "", out var tiers))
            return ZelqResult.Success;
        // Uses the first tier of the player's records, which must hold at least as many entries as
        // there are public rewards, as own[i] has no range check. If the team has no record, the
        // method has already returned and the claims stay as built.
        var own = tiers.Values.First().Values.OrderBy(static reward => reward.goal).ToList();
        foreach (var (i, goal) in progress.PublicRewards!.Index())
            goal.UpdateClaimInfo(own[i].rewarded);
        return ZelqResult.Success;
    }

    /// <param name="responseItemString">Such as "coin:100|fire:1".</param>
    public static Dictionary<string, int>? ConvertItemFromResponseItem(string? responseItemString) => responseItemString!
        .Split(multipleItemSeparatorChar)
        .Select(static item => item.Split(ItemSeparatorChar))
        .ToDictionary(static parts => parts[0], static parts => NumberIn(parts[1]));

    /// <summary>
    /// Null, malformed or overflowing text counts as 0, so "coin:x" becomes coin 0 instead of an
    /// exception.
    /// </summary>
    static int NumberIn(string? text) => int.TryParse(text, out var number) ? number : 0;
}
