/*
 * Answers, for the lobby, whether the event has a reward, a result, a start or an unlock to show.
 * The properties hold no state of their own: they read AncientPulseManager and its UserData afresh
 * at each call. The static methods carry the rules and take what they need as arguments, while the
 * parameterless ones of the same names feed them the live values. Result and reward both go
 * through ResultSplit, told apart by isRewardRow.
 */
namespace Orbolo.AncientPulse;

/// <summary>What the lobby's plan of popups asks of Ancient Pulse.</summary>
public sealed class AncientPulseSeasonStatus : IEventSeasonStatus
{
    public static AncientPulseSeasonStatus Instance { get; } = new();

    public bool HasUnseenPreviousResult => Manager.IsAvailableLevel && Manager.IsSeasonResultPending;
    public RewardPresence PreviousReward => Manager.HasPendingReward ? RewardPresence.Yes : RewardPresence.No;
    public bool BlocksNextRoundUntilConfirmed => true;
    public bool IsCurrentSeasonActive => AncientPulseManager.IsEventShipped && Manager.CanUseEnergyBall;
    public bool CanJoinNow => CanJoin(IsCurrentSeasonActive, Manager.UserData.isFinished, Manager.UserData.isJoinLogged);
    /// <summary>
    /// 0 whenever the timer isn't running; EvaluateStart and EvaluateUnlock hand it on to Ready as
    /// it is.
    /// </summary>
    public long CurrentPeriodEndUtcTicks => Manager.IsTimerRunning ? Manager.SeasonEndUtc.Ticks : 0;

    public bool HasSeenStartPopup => Manager.UserData.isStartPopupShown;
    public bool HasJoined => Manager.UserData.isJoinLogged || Manager.UserData.isFinished;

    /// <summary>The result was seen, but something wasn't taken.</summary>
    public bool HasLeftoverReward => Manager.NeedUnclaimedRewardPopup;

    /// <summary>
    /// Made of the start ticks, so seasons that start at different times have different keys. Null
    /// makes EvaluateStart answer Unknown where it would have been Ready.
    /// </summary>
    public string? SeasonKey => Manager.UserData.Season is { HasValidStart: true } season ? $"{season.StartTimeTicks}" : null;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    public static bool CanJoin(bool isSeasonRunning, bool isFinished, bool isJoined) => isSeasonRunning && !isFinished && !isJoined;

    /// <summary>
    /// A leftover is ready at once, without asking ResultSplit, and even when seasonKey is null.
    /// </summary>
    public static PopupEvaluation EvaluateReward(IEventSeasonStatus status, bool hasLeftoverReward, string? seasonKey) =>
        hasLeftoverReward ? PopupEvaluation.Ready(seasonKey, 0, 0) : ResultSplit.Evaluate(status, isRewardRow: true, seasonKey);

    public static PopupEvaluation EvaluateStart(bool canJoinNow, bool hasSeenStart, string? seasonKey, long endUtcTicks) =>
        !canJoinNow || hasSeenStart ? PopupEvaluation.None
        : seasonKey is null ? PopupEvaluation.Unknown
        : PopupEvaluation.Ready(seasonKey, 0, endUtcTicks);

    /// <summary>
    /// Passing false for hasSeenStart keeps the unlock ready after the start popup was seen. A
    /// player who has joined has canJoinNow false but isEngaged true, which still gives Ready if
    /// there is a key.
    /// </summary>
    public static PopupEvaluation EvaluateUnlock(bool canJoinNow, bool isEngaged, string? seasonKey, long endUtcTicks) =>
        EvaluateStart(canJoinNow || isEngaged, false, seasonKey, endUtcTicks);

    public PopupEvaluation EvaluateReward() => EvaluateReward(this, HasLeftoverReward, SeasonKey);

    public PopupEvaluation EvaluateResult() => ResultSplit.Evaluate(this, isRewardRow: false, SeasonKey);

    public PopupEvaluation EvaluateStart() => EvaluateStart(CanJoinNow, HasSeenStartPopup, SeasonKey, CurrentPeriodEndUtcTicks);

    public PopupEvaluation EvaluateUnlock() =>
        EvaluateUnlock(CanJoinNow, HasJoined || HasSeenStartPopup, SeasonKey, CurrentPeriodEndUtcTicks);
}
