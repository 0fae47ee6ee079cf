using EnterType = ZelqPlatform.VantrelRace.Template.BaseRaceEnterPopup.VantrelEnterType;

namespace ZelqPlatform.VantrelRace.Template;

/// <summary>What the lobby's planner, the lobby's banner and the strip of the ready popup decide alike.</summary>
public static class RaceFlows
{
    /// <summary>The card that follows the lanes of a finished race; none while the race can't be closed.</summary>
    /// <param name="closeParam">What the lanes closed with.</param>
    public static EnterType? CardAfter(IRaceHelper helper, VantrelRaceData? data, object? closeParam)
    {
        var isClaimed = closeParam is BaseRaceProgressPopup.ReturnParam { rewardClaimed: true };
        if (closeParam is null || !isClaimed && !BaseRaceProgressPopup.CanConfirmWithoutClaim(data?.ReceiveRewardResult))
            return null;
        if (helper.IsSeasonOver())
            return EnterType.END_POPUP;
        return isClaimed ? EnterType.FINISH_GET_REWARD : EnterType.FINISH_NO_GET_REWARD;
    }

    /// <summary>Claims the place that the races share with another event, and answers whether that one keeps it.</summary>
    public static bool YieldsItsPlace(RankingDocument? ranking)
    {
        if (ranking is not null)
            EventBannerExclusivityHelper.ClaimExposure(EventBannerExclusivityHelper.Key.Race, ranking.startTime, ranking.endTime);
        return EventBannerExclusivityHelper.ShouldSuppress(EventBannerExclusivityHelper.Key.Race);
    }

    public static LeaderBoardState StateOf(VantrelRaceData? data) => VantrelRaceDataHelper.GetLeaderBoardState(data?.LeaderboardData);

    /// <summary>The player has seen that the season is open.</summary>
    public static void DismissOpenBadge(this IRaceHelper helper)
    {
        if (!helper.NeedToShowSeasonOpenBadge())
            return;
        helper.SetSeasonOpenBadgeAsViewed();
        BadgeWrapper.TryRemoveAndUpdate(helper.OpenBadgePath);
    }
}
