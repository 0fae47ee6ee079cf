/*
 * Takes a row already found due through its popup and turns the outcome into ledger changes.
 * PresentAsync saves the progress mark, then awaits ShowAsync, during which the presenter calls
 * back into OnShown. ApplyOutcome runs after that and settles retries and unlocks. inFlight and
 * isInFlightShown are shared with HasPassedTurn, which lets a cut in the middle of a show tell
 * whether the popup had appeared.
 */
namespace Orbolo.PopupExposure;

// Showing one row, and what its outcome means for the ledger.
public partial class PopupPlanRunner
{
    PopupRegistration? inFlight;
    bool isInFlightShown;

    async Task<bool> PresentAsync(PopupRegistration row, PopupEvaluation evaluation)
    {
        // Saved before the presenter runs, so the mark stays even if the show fails or is
        // cancelled.
        SaveIf(ExposurePolicy.MarkProgress(row, evaluation, ledger));
        session.IsBlockingPopupShowing = row.Rule.Kind is PopupKind.Mandatory or PopupKind.Reward or PopupKind.Unlock or PopupKind.Progress;
        inFlight = row;
        isInFlightShown = false;
        // The lobby sets it back when the session ends.
        PopupUtility.ForcedFlowDepth++;
        try
        {
            var result = await ShowAsync(row, evaluation);
            ApplyOutcome(row, result);
            // When nothing appeared and the session is paused, the row gives its turn back, so a
            // later cut can still mark a result as skipped.
            if (!result.WasShown && session.IsPaused)
                turnTaken.Remove(row);
            Record(row, EntryDecision.Show, EvalState.Ready, Describe(result), result.WasShown);
            if (result.PlayPressed && !IsStopped)
                await host.OpenReadyPopupAsync();
        }
        finally
        {
            // Cancellation passes through here too, so neither the blocking flag nor inFlight
            // outlives the popup.
            session.IsBlockingPopupShowing = false;
            inFlight = null;
        }
        return !IsStopped;
    }

    /// <summary>
    /// Cancellation is let through to end the run. Any other exception becomes Failed, so the next
    /// row still gets its turn and a reward is noted for retry.
    /// </summary>
    async Task<PresentResult> ShowAsync(PopupRegistration row, PopupEvaluation evaluation)
    {
        try
        {
            return await row.Presenter.ShowAsync(session, () => OnShown(row, evaluation));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            DebugWrapper.LogError($"PopupPlanRunner::Present {row.Key}/{error}");
            return PresentResult.Failed;
        }
    }

    void OnShown(PopupRegistration row, PopupEvaluation evaluation)
    {
        // A late callback from an earlier row must not make the present one look shown.
        if (ReferenceEquals(row, inFlight))
            isInFlightShown = true;
        // The single | makes both marks run; with || a successful first one would leave out the
        // second.
        SaveIf(ExposurePolicy.MarkSeason(row, evaluation, ExposureLedger.ShownMark, ledger)
            | ExposurePolicy.MarkUnlockSeason(row, evaluation, ledger));
        if (row.Rule is { Kind: PopupKind.Start, Exempt: false })
            startShown++;
    }

    void ApplyOutcome(PopupRegistration row, PresentResult result)
    {
        // Pairs not listed leave the ledger alone: an aborted reward neither gains a retry nor
        // loses one.
        switch (row.Rule.Kind, result.Outcome)
        {
            case (PopupKind.Start, PopupOutcome.Closed):
                SaveIf(RemoveLinkedUnlocks(row.Key));
                break;
            case (PopupKind.Unlock, PopupOutcome.Closed):
                SaveIf(CompleteUnlock(row.Key));
                break;
            case (PopupKind.Reward, PopupOutcome.Closed):
                SaveIf(ledger.RemoveRetry(row.Key));
                break;
            case (PopupKind.Reward, PopupOutcome.Failed):
                ledger.AddRetry(row.Key);
                host.Save(ledger);
                break;
        }
    }

    /// <summary>Who has seen an event's start needs no popup for its unlock.</summary>
    bool RemoveLinkedUnlocks(string startKey)
    {
        var changed = false;
        foreach (var row in registry)
            if (row.Rule.Kind == PopupKind.Unlock && row.StartRowKey == startKey)
                changed |= CompleteUnlock(row.Key);
        return changed;
    }

    bool CompleteUnlock(string unlockKey) => ledger.RemoveUnlock(unlockKey) | ledger.MarkUnlockDone(unlockKey);
}
