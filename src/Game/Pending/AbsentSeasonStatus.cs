/*
 * Answers each season question with a fixed no, so code that works through IEventSeasonStatus
 * finds nothing to show, claim or join.
 */
namespace Orbolo;

/// <summary>An event that has no seasons yet.</summary>
public abstract class AbsentSeasonStatus : IEventSeasonStatus
{
    public bool HasUnseenPreviousResult => false;
    public RewardPresence PreviousReward => RewardPresence.No;
    public bool BlocksNextRoundUntilConfirmed => false;
    public bool IsCurrentSeasonActive => false;
    public bool CanJoinNow => false;
    /// <summary>
    /// Zero ticks is the earliest DateTime there is, so against any real clock the period has
    /// already ended.
    /// </summary>
    public long CurrentPeriodEndUtcTicks => 0;
}
