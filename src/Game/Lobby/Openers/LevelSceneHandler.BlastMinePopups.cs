/*
 * Registers the popups of Blast Mine with the lobby's registry, and decides when each is due and
 * how it is shown. AddBlastMineRows puts result rows in place of one registry row, and an unlock
 * and a start row in place of another. The Evaluate methods answer whether a row is ready, and the
 * Show methods open the popup later and return its outcome. Unlock and start share
 * ShowBlastMineStartAsync, where SettleBlastMineInvitation picks the popup from the state at that
 * moment.
 */
namespace Orbolo;

// The popups of Blast Mine that open by themselves.
public partial class LevelSceneHandler
{
    static BlastMineManager BlastMine => BlastMineManager.Instance;

    void AddBlastMineRows(List<PopupRegistration> registry)
    {
        var status = BlastMineSeasonStatus.Instance;
        ReplaceRowWith(registry, nameof(ShowBlastMineResultPopup), ResultRows(
            BlastMineResultRewardKey, BlastMineResultKey, status, () => BlastMine.PeekRoundKey,
            (isRewardRow, onShown) => isRewardRow ? ShowBlastMineRewardAsync(onShown) : ShowBlastMineResultAsync(onShown),
            IsBlastMinePlay, serverBacked: true));

        var unlock = UnlockRow(
            BlastMineUnlockKey, BlastMineStartKey, context => EvaluateBlastMineUnlock(status, context), ShowBlastMineUnlockAsync,
            IsBlastMinePlay);
        var start = Row(
            BlastMineStartKey, PopupKind.Start, context => EvaluateBlastMineStart(status, context), ShowBlastMineStartAsync,
            IsBlastMinePlay);
        ReplaceRowWith(registry, nameof(ShowBlastMineStartPopup), unlock with { ServerBacked = true }, start with { ServerBacked = true });
    }

    static bool IsBlastMinePlay(PopupResult result) => result.CloseParam is BlastMineMainPopup.ReturnValue.PressedPlay;

    /// <summary>
    /// Joining is read from what opening the event would do now: the main or the transition popup
    /// means joined. A finished day counts whatever that action is.
    /// </summary>
    static bool HasJoinedBlastMine(BlastMineManager manager) =>
        manager.ResolveOpenAction() is BlastMineOpenAction.MainPopup or BlastMineOpenAction.TransitionPopup || manager.TodayFinished;

    static PopupEvaluation EvaluateBlastMineStart(BlastMineSeasonStatus status, EntryContext context) => StreakEvents.EvaluateStart(
        status.CanJoinNow, BlastMine.HasShownStartPopupOn(TimeHelper.NowUtc), context.DayKey, status.CurrentPeriodEndUtcTicks);

    /// <summary>
    /// Ready also when the start was seen or the player has joined, though there may be nothing to
    /// show. ShowBlastMineUnlockAsync then answers UnlockDoneWithoutShowing, which settles the row
    /// without a popup.
    /// </summary>
    static PopupEvaluation EvaluateBlastMineUnlock(BlastMineSeasonStatus status, EntryContext context) =>
        BlastMine.HasShownStartPopupOn(TimeHelper.NowUtc) || HasJoinedBlastMine(BlastMine)
            ? PopupEvaluation.ReadyIf(true, $"{context.DayKey}", 0, status.CurrentPeriodEndUtcTicks)
            : EvaluateBlastMineStart(status, context);

    /// <summary>
    /// Claims the place in the lobby, and answers the popup that invites to a round. There is none while no round can start, a race has
    /// the place, or, this once, when the result of an earlier day was just claimed.
    /// </summary>
    static (string Name, object? Param)? SettleBlastMineInvitation() => BlastMine.ResolveOpenAction() switch
    {
        BlastMineOpenAction.StartPopup when !BlastMine.ConsumeJustClaimedStaleRound() && !BlastMineManager.ClaimAndGiveWay() =>
            (nameof(BlastMineStartPopup), true),
        BlastMineOpenAction.TransitionPopup when !BlastMineManager.ClaimAndGiveWay() => (nameof(BlastMineTransitionPopup), null),
        _ => null,
    };

    /// <summary>
    /// Settling the invitation has effects, as it claims the place and can use up the mark of a
    /// just claimed round, so it is called once per showing. Without an invitation nothing is
    /// queued and the start isn't marked as shown.
    /// </summary>
    [NonTryCatchable]
    static Task<PopupResult> ShowBlastMineStartAsync(Action? onShown) => SettleBlastMineInvitation() is { } popup
        ? Scene.QueueWithOutcomeAsync(popup.Name, popup.Param, Marking(BlastMine.MarkStartPopupShown, onShown))
        : Task.FromResult(BlastMineNotShown);

    /// <summary>
    /// A start seen today ends the unlock only if this flow didn't show it. If the flow did, and
    /// the player hasn't joined, the invitation is tried again.
    /// </summary>
    [NonTryCatchable]
    Task<PopupResult> ShowBlastMineUnlockAsync(Action? onShown) =>
        HasJoinedBlastMine(BlastMine)
            || BlastMine.HasShownStartPopupOn(TimeHelper.NowUtc) && !WasStartShownByFlow(BlastMineStartKey, ExposureDayKey)
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowBlastMineStartAsync(onShown);

    [NonTryCatchable]
    static Task<PopupResult> ShowBlastMineResultAsync(Action? onShown) =>
        Scene.QueueWithOutcomeAsync(nameof(BlastMineMainPopup), null, onShown);

    /// <summary>
    /// Arguments are evaluated in order, so HasUnseenPreviousResult is read after the popup's
    /// outcome has come, not before it opens.
    /// </summary>
    [NonTryCatchable]
    static async Task<PopupResult> ShowBlastMineRewardAsync(Action? onShown) =>
        FailedIfOwed(await ShowBlastMineResultAsync(onShown), BlastMineSeasonStatus.Instance.HasUnseenPreviousResult);
}
