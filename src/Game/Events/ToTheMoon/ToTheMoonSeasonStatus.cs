/*
 * Answers the lobby's questions about the event from the manager's state, its timers and its
 * schedule, and keeps no state of its own. The joining and viewing rules are static methods that
 * work on their arguments alone. EvaluateStart and EvaluateUnlock pass the results on to
 * StreakEvents.
 */
namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of Cloud Climb.</summary>
public sealed class ToTheMoonSeasonStatus : IEventSeasonStatus
{
    public static ToTheMoonSeasonStatus Instance { get; } = new();

    public bool HasUnseenPreviousResult => Manager.HasUnclaimedReward;

    public RewardPresence PreviousReward => HasUnseenPreviousResult ? RewardPresence.Yes : RewardPresence.No;

    public bool BlocksNextRoundUntilConfirmed => false;

    public bool IsCurrentSeasonActive => ToTheMoonManager.IsInEventPeriod();

    public bool CanJoinNow => CanJoin(Manager.IsAvailableLevel, IsCurrentSeasonActive,
        ToTheMoonManager.isRunning, ToTheMoonManager.isRunningFail, Reachability.IsOnline, Manager.HasUnclaimedReward);

    /// <summary>
    /// The weekly end, Monday at 8 in UTC, is handed over beside the schedule.
    /// </summary>
    public long CurrentPeriodEndUtcTicks =>
        OperatingPeriod.CurrentEndUtc(ToTheMoonConfig.Current.Schedule, TimeHelper.NowUtc, PeriodEndUtc(TimeHelper.NowUtc)).Ticks;

    /// <summary>
    /// A wait or an unclaimed reward counts as having joined, and either also makes CanJoinNow
    /// false.
    /// </summary>
    public bool HasJoined => ToTheMoonManager.isRunning || ToTheMoonManager.isRunningFail || Manager.HasUnclaimedReward;

    public bool HasSeenStart => IsViewedInWindow(Manager.SeasonOpenBadgeViewedAt, LocalTimerManager.GetStartTime(TimerKeys.ToTheMoonDaily));

    static ToTheMoonManager Manager => ToTheMoonManager.Instance;

    public static bool CanJoin(
        bool isAvailableLevel, bool isInEventPeriod, bool isRunning, bool isRunningFail, bool isOnline, bool hasUnclaimedReward) =>
        isOnline && isAvailableLevel && isInEventPeriod && !isRunning && !isRunningFail && !hasUnclaimedReward;

    /// <summary>
    /// Equality counts as seen, because what is stored on viewing is the window's own start.
    /// </summary>
    public static bool IsViewedInWindow(DateTime viewedAt, DateTime windowStart) =>
        windowStart != DateTimeWrapper.MinValue && viewedAt >= windowStart;

    public static DateTime PeriodEndUtc(DateTime nowUtc) => OperatingPeriod.NextWeeklyEndUtc(nowUtc, DayOfWeek.Monday, 8);

    public PopupEvaluation EvaluateStart(long dayKey) =>
        StreakEvents.EvaluateStart(CanJoinNow, HasSeenStart, dayKey, CurrentPeriodEndUtcTicks);

    /// <summary>
    /// Passes false for having seen the start, so a start popup already seen doesn't hold this one
    /// back.
    /// </summary>
    public PopupEvaluation EvaluateUnlock(long dayKey) =>
        StreakEvents.EvaluateStart(CanJoinNow || HasJoined || HasSeenStart, false, dayKey, CurrentPeriodEndUtcTicks);
}
