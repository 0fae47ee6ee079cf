/*
 * Answers the lobby's questions about Wipe Up by reading the manager's state on each call; it
 * keeps none of its own. The properties boil timers, level and saved flags down to plain facts,
 * and the Evaluate methods join those with the season id into a PopupEvaluation. Start and unlock
 * pass through RoundCandidate, which holds a round back while its season id is unknown.
 */
namespace Orbolo;

/// <summary>What the lobby's plan of popups asks of Wipe Up.</summary>
public sealed class WipeUpSeasonStatus : IEventSeasonStatus
{
    public static WipeUpSeasonStatus Instance { get; } = new();

    public bool HasUnseenPreviousResult => Manager is { IsAvailableLevel: true, HasUnclaimedAfterEnd: true };

    public RewardPresence PreviousReward => HasUnseenPreviousResult ? RewardPresence.Yes : RewardPresence.No;

    public bool BlocksNextRoundUntilConfirmed => true;

    public bool IsCurrentSeasonActive => Manager.IsTimerRunning;

    public bool CanJoinNow => IsRoundOpen && !HasJoined;

    public long CurrentPeriodEndUtcTicks => PeriodEndUtcTicks(TimeHelper.Now);

    public bool IsRoundOpen => Manager is { IsAvailableLevel: true, IsTimerRunning: true };

    public bool HasSeenStart => Manager.UserData.introPopupShown;

    public int UnseenPendingStep => UnseenStep(Manager.GetPendingForcedViewStep(), Manager.UserData.tier, Manager.UserData.lastSeenScore);

    public string? SeasonId => Manager.UserData.eventInfoSeasonId;

    static WipeUpManager Manager => WipeUpManager.Instance;

    /// <summary>
    /// A completed season counts as joined even if the flag is unset, so CanJoinNow doesn't offer
    /// it again.
    /// </summary>
    static bool HasJoined => Manager.UserData.joined || Manager.IsCompleted;

    /// <summary>
    /// A round that qualifies but has no season id is Unknown, not ready. One that doesn't qualify
    /// goes on to ReadyIf as false, with or without an id.
    /// </summary>
    public static PopupEvaluation RoundCandidate(bool isCandidate, string? seasonId, long endUtcTicks) =>
        isCandidate && string.IsNullOrEmpty(seasonId)
            ? PopupEvaluation.Unknown
            : PopupEvaluation.ReadyIf(isCandidate, seasonId, 0, endUtcTicks);

    /// <summary>
    /// Gives 0 when nothing is pending or the last seen score had already reached the step's goal.
    /// With a goal of 25, a last seen score of 25 gives 0, and 24 gives the step.
    /// </summary>
    public static int UnseenStep(int pendingStep, int tier, int lastSeenScore) =>
        pendingStep < 1 || lastSeenScore >= WipeUpConfig.GetStepGoal(tier, pendingStep) ? 0 : pendingStep;

    public static long PeriodEndUtcTicks(DateTime localNow) => WipeUpManager.Utc(Manager.GetSeasonEnd(localNow)).Ticks;

    public PopupEvaluation EvaluateStart() => RoundCandidate(CanJoinNow && !HasSeenStart, SeasonId, CurrentPeriodEndUtcTicks);

    public PopupEvaluation EvaluateUnlock() => RoundCandidate(IsRoundOpen, SeasonId, CurrentPeriodEndUtcTicks);

    public PopupEvaluation EvaluateStep() => PopupEvaluation.ReadyIf(UnseenPendingStep >= 1, SeasonId, UnseenPendingStep, 0);

    /// <summary>
    /// A start popup that the flow itself showed is no sign of interest; joining counts either way.
    /// </summary>
    public bool IsEngaged(bool wasStartShownByFlow) => HasJoined || HasSeenStart && !wasStartShownByFlow;
}
