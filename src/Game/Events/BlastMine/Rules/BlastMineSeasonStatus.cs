/*
 * Answers the lobby's questions from BlastMineManager's state and the schedule. It stores nothing,
 * so an answer holds only for the moment it is asked.
 */
namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of Blast Mine.</summary>
public sealed class BlastMineSeasonStatus : IEventSeasonStatus
{
    public const int RewardRankLimit = 2;

    public static BlastMineSeasonStatus Instance { get; } = new();

    public static BlastMineManager Manager => BlastMineManager.Instance;

    public bool HasUnseenPreviousResult =>
        Manager.ResolveOpenAction() == BlastMineOpenAction.MainPopup && Manager.IsJoinedRoundEndedAt(Now);

    /// <summary>
    /// A rank below 1 means that the place is not known yet; ranks 1 and 2 have a reward waiting,
    /// rank 3 and lower have none.
    /// </summary>
    public RewardPresence PreviousReward => !HasUnseenPreviousResult ? RewardPresence.No : Manager.GetMyRank() switch
    {
        < 1 => RewardPresence.Unknown,
        <= RewardRankLimit => RewardPresence.Yes,
        _ => RewardPresence.No,
    };

    public bool BlocksNextRoundUntilConfirmed => true;

    /// <summary>
    /// A joined round counts up to its own end, even if no new one could start by then.
    /// </summary>
    public bool IsCurrentSeasonActive => Manager.IsAvailableLevel
        && (Manager.HasJoinedRound ? !Manager.IsJoinedRoundEndedAt(Now) : BlastMineSchedule.CanStartRound(Now) && !Manager.TodayFinished);

    /// <summary>
    /// The "or" belongs to the pattern, so the suppression test applies to both actions.
    /// </summary>
    public bool CanJoinNow => Manager.ResolveOpenAction() is BlastMineOpenAction.StartPopup or BlastMineOpenAction.TransitionPopup
        && !EventBannerExclusivityHelper.ShouldSuppress(EventBannerExclusivityHelper.Key.BlastMine);

    public long CurrentPeriodEndUtcTicks =>
        OperatingPeriod.CurrentEndUtc(BlastMineSchedule.Current, Now, OperatingPeriod.NextWeeklyEndUtc(Now, DayOfWeek.Friday, 8)).Ticks;

    public bool IsFreshToday => Manager.ResolveOpenAction() == BlastMineOpenAction.StartPopup;

    static DateTime Now => TimeHelper.NowUtc;
}
