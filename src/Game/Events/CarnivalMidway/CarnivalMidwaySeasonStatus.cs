/*
 * Answers the lobby's questions about the fair from the manager's state and the saved time of the
 * last banner tap, and keeps no state of its own. EvaluateStart and EvaluateUnlock both hand these
 * answers to StreakEvents.EvaluateStart. They differ in what counts as eligible and in whether a
 * start already seen matters.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>What the lobby's plan of popups asks of Dart Fair.</summary>
public sealed class CarnivalMidwaySeasonStatus : IEventSeasonStatus
{
    public static CarnivalMidwaySeasonStatus Instance { get; } = new();

    public bool HasUnseenPreviousResult => false;

    public RewardPresence PreviousReward => default;

    public bool BlocksNextRoundUntilConfirmed => false;

    public bool IsCurrentSeasonActive => Manager.IsActivePeriod;

    public bool CanJoinNow => CanJoin(Manager.ShouldShowBanner, Manager.State);

    public long CurrentPeriodEndUtcTicks =>
        OperatingPeriod.CurrentEndUtc(CarnivalMidwayConfig.Current.Schedule, TimeHelper.NowUtc, PeriodEndUtc(TimeHelper.NowUtc)).Ticks;

    /// <summary>
    /// Completed is named apart because IsEventRunning ends with the minigame states.
    /// </summary>
    public bool HasJoined => Manager.UserData.IsEventRunning || Manager.State == CarnivalMidwayState.Completed;

    public bool HasSeenStart => IsViewedInSession(Manager.SeasonOpenBadgeViewedAt, CarnivalMidwayManager.SessionStart);

    static CarnivalMidwayManager Manager => CarnivalMidwayManager.Instance;

    /// <summary>
    /// Only Available can be joined: from IntroShown on, the player is already on the way in.
    /// </summary>
    public static bool CanJoin(bool shouldShowBanner, CarnivalMidwayState state) =>
        shouldShowBanner && state == CarnivalMidwayState.Available;

    /// <summary>By whole seconds, which is all that a saved timer keeps.</summary>
    public static bool IsViewedInSession(DateTime viewedAt, DateTime sessionStart) =>
        sessionStart != DateTimeWrapper.MinValue
            && viewedAt.Ticks / TimeSpan.TicksPerSecond >= sessionStart.Ticks / TimeSpan.TicksPerSecond;

    public static DateTime PeriodEndUtc(DateTime nowUtc) => OperatingPeriod.NextWeeklyEndUtc(nowUtc, DayOfWeek.Friday, 8);

    public PopupEvaluation EvaluateStart(long dayKey) =>
        StreakEvents.EvaluateStart(CanJoinNow, HasSeenStart, dayKey, CurrentPeriodEndUtcTicks);

    /// <summary>
    /// Stays eligible after the player has joined or seen the start, and passes false for seen, so
    /// neither holds the unlock back.
    /// </summary>
    public PopupEvaluation EvaluateUnlock(long dayKey) =>
        StreakEvents.EvaluateStart(CanJoinNow || HasJoined || HasSeenStart, false, dayKey, CurrentPeriodEndUtcTicks);
}
