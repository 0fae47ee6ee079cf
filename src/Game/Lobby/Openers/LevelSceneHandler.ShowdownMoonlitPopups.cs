/*
 * Builds the lobby rows of both races from one set of methods, told apart only by the
 * RivalRaceSeasonStatus passed in. A race gets two result rows, for a reward and for a plain
 * result, and three round rows: progress, unlock and start. Showing goes through
 * ShowdownMoonlitShowMainAsync for the race's main popup, or through ShowdownMoonlitOpenStartAsync
 * for its start popup. The unlock and start rows of a race can lead to the same start popup, so
 * HasShownStartPopupThisRound and the record of what the flow has shown decide between them.
 */
namespace Orbolo;

// The popups of the two races against simulated rivals.
public partial class LevelSceneHandler
{
    void AddShowdownMoonlitRows(List<PopupRegistration> registry)
    {
        // In the arrays, index 0 is the reward row and index 1 the result row; the inserts below
        // rely on that order.
        var showdown = ShowdownMoonlitResultRows(ShowdownResultRewardKey, ShowdownResultKey, ShowdownLiveSeasonStatus.Instance);
        var moonlit = ShowdownMoonlitResultRows(MoonlitResultRewardKey, MoonlitResultKey, MoonlitHarvestSeasonStatus.Instance);
        // Showdown has to go in first, because Moonlit is placed after Showdown's keys. The
        // rewards end up as Blast Mine, Showdown, Moonlit, and the results likewise.
        InsertAfter(registry, BlastMineResultRewardKey, showdown[0]);
        InsertAfter(registry, ShowdownResultRewardKey, moonlit[0]);
        InsertAfter(registry, BlastMineResultKey, showdown[1]);
        InsertAfter(registry, ShowdownResultKey, moonlit[1]);
        ReplaceRowWith(registry, nameof(ShowShowdownLiveStartPopup),
            ShowdownMoonlitRoundRows(ShowdownProgressKey, ShowdownUnlockKey, ShowdownStartKey, ShowdownLiveSeasonStatus.Instance));
        ReplaceRowWith(registry, nameof(ShowMoonlitHarvestStartPopup),
            ShowdownMoonlitRoundRows(MoonlitProgressKey, MoonlitUnlockKey, MoonlitStartKey, MoonlitHarvestSeasonStatus.Instance));
    }

    /// <summary>
    /// The season key and the popup name come from the manager inside lambdas, so they are read
    /// when the row is used and not when it is built.
    /// </summary>
    static PopupRegistration[] ShowdownMoonlitResultRows(string rewardKey, string resultKey, RivalRaceSeasonStatus status) => ResultRows(
        rewardKey, resultKey, status, () => status.Manager.CurrentSeasonKey,
        (isRewardRow, onShown) => ShowdownMoonlitShowResultAsync(status, isRewardRow, status.Manager.MainPopupName, onShown),
        serverBacked: true);

    PopupRegistration[] ShowdownMoonlitRoundRows(string progressKey, string unlockKey, string startKey, RivalRaceSeasonStatus status) =>
    [
        ShowdownMoonlitProgressRow(progressKey, status),
        ShowdownMoonlitUnlockRow(unlockKey, startKey, status),
        ShowdownMoonlitStartRow(startKey, status),
    ];

    /// <summary>
    /// The due flag is passed to the show method as a function and read again there, because the
    /// reward may have been taken between evaluation and turn.
    /// </summary>
    static PopupRegistration ShowdownMoonlitProgressRow(string key, RivalRaceSeasonStatus status) => OnServer(Row(
        key, PopupKind.Progress, _ => ShowdownMoonlitProgressEvaluation(status.IsAllStepsRewardDue, status.Manager.CurrentSeasonKey),
        onShown => ShowdownMoonlitShowMainAsync(() => status.IsAllStepsRewardDue, status.Manager.MainPopupName, onShown)));

    PopupRegistration ShowdownMoonlitUnlockRow(string unlockKey, string startKey, RivalRaceSeasonStatus status) => OnServer(UnlockRow(
        unlockKey, startKey, context => ShowdownMoonlitUnlockEvaluation(status, context),
        onShown => ShowdownMoonlitShowUnlockAsync(status, startKey, onShown)));

    static PopupRegistration ShowdownMoonlitStartRow(string key, RivalRaceSeasonStatus status) => OnServer(Row(
        key, PopupKind.Start, context => ShowdownMoonlitStartEvaluation(status, status.Manager.HasShownStartPopupThisRound, context),
        onShown => ShowdownMoonlitShowStartAsync(status.Manager, onShown)));

    /// <summary>
    /// A player who has joined gets a ready row even if the start popup was shown, so the unlock
    /// can be settled without a popup. Anyone else falls under the same conditions as the start
    /// row.
    /// </summary>
    static PopupEvaluation ShowdownMoonlitUnlockEvaluation(RivalRaceSeasonStatus status, EntryContext context) =>
        status.Manager.HasJoinedSeason
            ? PopupEvaluation.Ready($"{context.DayKey}")
            : ShowdownMoonlitStartEvaluation(status, status.Manager.HasShownStartPopupThisRound, context);

    /// <summary>
    /// The day key makes the row count per day. The end of the period goes along as the time limit,
    /// and the 0 says that no point was reached.
    /// </summary>
    static PopupEvaluation ShowdownMoonlitStartEvaluation(IEventSeasonStatus status, bool isShownThisRound, EntryContext context) =>
        PopupEvaluation.ReadyIf(status.CanJoinNow && !isShownThisRound, $"{context.DayKey}", 0, status.CurrentPeriodEndUtcTicks);

    /// <summary>
    /// Without a round key there is nothing to record the popup under, so a reward that is due
    /// still gives no ready row.
    /// </summary>
    static PopupEvaluation ShowdownMoonlitProgressEvaluation(bool isDue, string? roundKey) =>
        PopupEvaluation.ReadyIf(isDue && !string.IsNullOrEmpty(roundKey), roundKey, ShowdownMoonlitAllStepsPoint);

    [NonTryCatchable]
    static Task<PopupResult> ShowdownMoonlitShowMainAsync(Func<bool> isDue, string mainPopup, Action? onShown) =>
        QueueIf(isDue(), mainPopup, null, onShown);

    [NonTryCatchable]
    static async Task<PopupResult> ShowdownMoonlitShowResultAsync(
        IEventSeasonStatus status, bool isRewardRow, string mainPopup, Action? onShown)
    {
        // HasUnseenPreviousResult is read twice: before, to decide whether to open, and after, to
        // see whether the result was settled. If it is still set on the reward row, the prize
        // counts as owed; on the plain row that makes no difference.
        var result = await ShowdownMoonlitShowMainAsync(() => status.HasUnseenPreviousResult, mainPopup, onShown);
        return FailedIfOwed(result, isRewardRow && status.HasUnseenPreviousResult);
    }

    [NonTryCatchable]
    static Task<PopupResult> ShowdownMoonlitShowStartAsync(RivalRaceManager race, Action? onShown) =>
        TryJoinForStartPopup(race) ? ShowdownMoonlitOpenStartAsync(race, onShown) : Task.FromResult(ShowdownMoonlitNotShown);

    [NonTryCatchable]
    static async Task<PopupResult> ShowdownMoonlitOpenStartAsync(RivalRaceManager race, Action? onShown)
    {
        // The round is marked as shown from the callback, so the mark isn't set while the popup is
        // still waiting in the queue.
        var result = await Scene.QueueWithOutcomeAsync(race.StartPopupName, null, Marking(race.MarkStartPopupShown, onShown));
        // Who is invited has joined, and has a rank.
        CurrentOverlay.Live()?.RedrawShowdownLiveBanner();
        CurrentOverlay.Live()?.RedrawMoonlitHarvestBanner();
        return result;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowdownMoonlitShowUnlockAsync(RivalRaceSeasonStatus status, string startKey, Action? onShown)
    {
        // Three cases. A joined round that runs, with the start shown by this flow today, opens
        // the popup directly, because TryJoinForStartPopup would refuse it as already shown. Any
        // other joined player is done without a popup. A player who hasn't joined takes the normal
        // way through the start.
        if (status.IsJoinedRoundRunning && WasStartShownByFlow(startKey, ExposureDayKey))
            return ShowdownMoonlitOpenStartAsync(status.Manager, onShown);
        return status.Manager.HasJoinedSeason
            ? Task.FromResult(UnlockDoneWithoutShowing)
            : ShowdownMoonlitShowStartAsync(status.Manager, onShown);
    }

    /// <summary>
    /// ResolveEntry stands last on purpose: it is reached only when the start popup is the next
    /// action and hasn't been shown this round, and the popup opens only if the entry comes back
    /// Active.
    /// </summary>
    static bool TryJoinForStartPopup(RivalRaceManager race) =>
        race.ResolveOpenAction() == RivalRaceOpenAction.StartPopup && !race.HasShownStartPopupThisRound
        && race.ResolveEntry() == RivalRaceEnterState.Active;
}
