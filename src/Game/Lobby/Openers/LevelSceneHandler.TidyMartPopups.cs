/*
 * Shows Tidy Mart's popups from two sides: as lobby rows and from a daily quest mission.
 * AddMartRows puts in a last chance row for the leftovers of an old round and an unlock row for
 * the current one. Both ways use the intro popup, then the board, with TidyMartManager holding the
 * round, the timer and whether the intro was seen. A leftover round has its own opener,
 * OpenMartLeftoverAsync, and goes before the board.
 */
namespace Orbolo;

// The popups of Tidy Mart.
public partial class LevelSceneHandler
{
    [NonTryCatchable]
    internal Task<PopupResult> OpenMartLeftoverAsync(Action? onShown = null) =>
        OpenLeftoverAsync(TidyMartManager.Instance, nameof(TidyMartPopup), null, onShown);

    void AddMartRows(List<PopupRegistration> registry)
    {
        var mart = TidyMartManager.Instance;
        var status = TidyMartSeasonStatus.Instance;
        ReplaceRowWith(registry, nameof(ShowTidyMartUnusedTokensPopup),
            Row(MartLastChanceKey, PopupKind.Reward, _ => ResultSplit.Evaluate(status, true, null), MartLastChanceAsync));
        ReplaceRowWith(registry, nameof(ShowTidyMartStartPopup),
            UnlockRow(MartUnlockKey, MartStartKey, _ => DigMartUnlockEvaluation(mart.IsAvailableLevel, mart.CurrentRoundKey),
                MartUnlockAsync, IsPlay));
    }

    [NonTryCatchable]
    Task<PopupResult> MartLastChanceAsync(Action? onShown) =>
        TidyMartSeasonStatus.Instance.HasUnseenPreviousResult ? OpenMartLeftoverAsync(onShown) : Task.FromResult(DigMartNotShown);

    [NonTryCatchable]
    async Task<PopupResult> MartUnlockAsync(Action? onShown)
    {
        if (TidyMartManager.Instance.CurrentRoundKey is not { } round)
            return DigMartNotShown;
        // A seen intro ends the unlock, unless this flow showed it as the start of the same round.
        if (TidyMartManager.Instance.UserData.isIntroShown && !WasStartShownByFlow(MartStartKey, round))
            return UnlockDoneWithoutShowing;
        var start = await Scene.QueueWithOutcomeAsync(nameof(TidyMartStartPopup), null, onShown);
        // The board follows only a closed intro and a running timer; otherwise the intro's own
        // result stands.
        if (!start.IsClosed || !TidyMartManager.Instance.IsTimerRunning)
            return start;
        var board = await OpenMartBoardAsync();
        // The intro has been shown by now, so the row counts as closed even if the board didn't
        // open. The null keeps IsPlay from reading a value.
        return board.IsClosed ? board : new(PopupOutcome.Closed, null);
    }

    /// <summary>The way in from a mission of the daily quest.</summary>
    [NonTryCatchable]
    async Task OpenMartForQuestAsync()
    {
        var mart = TidyMartManager.Instance;
        // A leftover round skips the intro. Without one, a first visit must get true from the
        // intro, and any other answer ends the visit here.
        if (mart is { HasLeftoverRound: false, UserData.isIntroShown: false }
            && await Scene.QueueAsync(nameof(TidyMartStartPopup)) is not true)
            return;
        if (IsPlay(await (mart.HasLeftoverRound ? OpenMartLeftoverAsync() : OpenMartBoardAsync())))
            await ResolveAndOpenReadyPopupAsync();
    }

    /// <summary>A visit may finish the round, which frees its place in the lobby.</summary>
    [NonTryCatchable]
    async Task<PopupResult> OpenMartBoardAsync()
    {
        var result = await Scene.QueueWithOutcomeAsync(nameof(TidyMartPopup));
        // The lobby overlay may be gone after the visit, so it is checked before the rotation is
        // refreshed.
        if (overlayHandler != null && !TidyMartManager.Instance.IsEventAvailable)
            RefreshMinigameRotation();
        return result;
    }
}
