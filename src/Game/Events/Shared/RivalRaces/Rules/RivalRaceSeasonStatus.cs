/*
 * Answers the lobby's questions from the manager's current state and keeps none of its own.
 * Whether the round is joined or can be joined comes from ResolveOpenAction, and the clock then
 * splits a joined round into running and ended.
 */
namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of a race.</summary>
public abstract class RivalRaceSeasonStatus(RivalRaceManager manager) : IEventSeasonStatus
{
    public RivalRaceManager Manager => manager;

    public bool HasUnseenPreviousResult => IsJoined && manager.IsJoinedSeasonEndedAt(TimeHelper.NowUtc);

    public RewardPresence PreviousReward
    {
        get
        {
            if (!HasUnseenPreviousResult)
                return RewardPresence.No;
            if (manager.HasUnclaimedProgressReward())
                return RewardPresence.Yes;
            // Asked after the steps, as an unpaid step settles the answer without a rank.
            if (manager.GetMyRank() is not (>= 1 and var rank))
                return RewardPresence.Unknown;
            return LocalDummyRankReward.HasRankReward(manager.GetRankRewards(rank)) ? RewardPresence.Yes : RewardPresence.No;
        }
    }

    public bool BlocksNextRoundUntilConfirmed => true;

    public bool IsCurrentSeasonActive => IsJoinedRoundRunning || CanJoinNow;

    public bool CanJoinNow => manager.ResolveOpenAction() == RivalRaceOpenAction.StartPopup;

    public long CurrentPeriodEndUtcTicks => manager.TryGetRoundEndUtc(out var end) ? end.Ticks : 0;

    public bool IsJoinedRoundRunning => IsJoined && !manager.IsJoinedSeasonEndedAt(TimeHelper.NowUtc);

    public bool IsAllStepsRewardDue => IsJoinedRoundRunning && manager.HasCompletedAllProgressRewards;

    /// <summary>
    /// Stricter than the manager's HasJoinedSeason: it is also false when the level is not
    /// available or the manager isn't ready.
    /// </summary>
    bool IsJoined => manager.ResolveOpenAction() == RivalRaceOpenAction.MainPopup;
}
