/*
 * Registers the merge game's popups and settles its round. Last chance, abandoned round and unlock
 * each have a step that returns a PopupResult. Their common end is SettleMergeAsync, which must
 * follow the closing of the board and returns the outcome of the reward chest.
 */
namespace Orbolo;

// The popups of the merge game, and the settlement of its ended round.
public partial class LevelSceneHandler
{
    const int MergeAbandonedFromEntry = 3;

    /// <summary>
    /// Null while no timer runs, which the unlock row and its step read as no round.
    /// </summary>
    static string? MergeRoundKey => MergeManager.Instance.IsTimerRunning ? MergeManager.Instance.UserData.seasonKey : null;

    static MergePopup.Param MergeByPopup => new() { Route = MergeLogHelper.RoutePopup };

    public void OnMergePopupClosedInLobby(object? closeResult) => SettleMergeAsync(closeResult is true, null).Forget();

    /// <summary>Answers how the popup with the rewards ended; aborted when there was none.</summary>
    [SkipExecTimeCheck]
    public async Task<PopupResult> SettleMergeAsync(bool openReadyPopup, Action? onShown)
    {
        var result = MergeLuckyDrawNotShown;
        // An error is logged and not passed on. If the chest had already closed, its outcome is
        // still returned.
        try
        {
            var rewards = MergeManager.Instance.SettleOnClose();
            // Null rewards only redraw the banner. An empty list refreshes the rotation but shows
            // no chest; a filled one does both.
            if (rewards == null)
                overlayHandler.Live()?.RedrawMergeBanner();
            else
                RefreshMinigameRotation();
            if (rewards is { Count: > 0 })
            {
                var chest = MergeRewardPopup.CommonPopupParam(rewards, MergeManager.Instance.LastSettledThemeKey);
                result = await Scene.QueueWithOutcomeAsync(nameof(RewardChestNewPopup), chest, onShown);
                await ShowCollectionPendingPacks(false);
            }
            this.Live()?.AfterEventPopup(openReadyPopup);
        }
        catch (Exception error)
        {
            DebugWrapper.LogError(error.ToString());
        }
        return result;
    }

    static bool IsMergePlay(PopupResult result) => IsPlay(result);

    void AddMergeRows(List<PopupRegistration> registry)
    {
        var merge = MergeManager.Instance;
        Rebuild(registry, nameof(ShowMergeLastChancePopup), () => merge.NeedsLastChance, ShowMergeLastChanceAsync, IsMergePlay);
        Rebuild(registry, nameof(ShowMergeAbandonedUnclaimedPopup), () => merge.IsLastChanceAbandoned, ShowMergeAbandonedUnclaimedAsync);
        ReplaceRowWith(registry, nameof(ShowMergeStartPopup),
            UnlockRow(
                MergeUnlockKey, MergeStartKey, _ => DigMartUnlockEvaluation(merge.IsAvailableLevel, MergeRoundKey), MergeUnlockAsync,
                IsMergePlay));
    }

    [NonTryCatchable]
    async Task<PopupResult> ShowMergeLastChanceAsync(Action? onShown)
    {
        var result = await QueueIf(MergeManager.Instance.NeedsLastChance, nameof(MergePopup), MergeByPopup, onShown);
        // A board that never opened must not settle the round.
        if (result.IsClosed)
            await SettleMergeAsync(false, null);
        return result;
    }

    [NonTryCatchable]
    Task<PopupResult> ShowMergeAbandonedUnclaimedAsync(Action? onShown) =>
        MergeManager.Instance.IsLastChanceAbandoned ? SettleMergeAsync(false, onShown) : Task.FromResult(MergeLuckyDrawNotShown);

    [NonTryCatchable]
    async Task<PopupResult> MergeUnlockAsync(Action? onShown)
    {
        if (MergeRoundKey is not { } round)
            return MergeLuckyDrawNotShown;
        // A start popup seen outside this flow finishes the unlock silently. If this flow showed
        // it in the same round, the step goes on.
        if (MergeManager.Instance.UserData.startPopupShown && !WasStartShownByFlow(MergeStartKey, round))
            return UnlockDoneWithoutShowing;
        var start = await Scene.QueueWithOutcomeAsync(nameof(MergeStartPopup), null, onShown);
        if (!start.IsClosed || !IsMergePlay(start))
            return start;
        var board = await Scene.QueueWithOutcomeAsync(nameof(MergePopup), MergeByPopup);
        // The player has already seen the start popup, so a board that fails to open is reported
        // as closed without an answer.
        if (!board.IsClosed)
            return new(PopupOutcome.Closed, null);
        await SettleMergeAsync(false, null);
        return board;
    }
}
