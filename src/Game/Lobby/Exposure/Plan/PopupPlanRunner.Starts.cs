/*
 * Plans the start rows once, shows them in the order OrderStart gives, and writes skip marks when
 * the session is cut. Both paths share startCursor and startShown: RunStartAsync moves the cursor,
 * OnShown raises the count, and SkipStarts carries on from the two. A cut may come before the
 * start lane has begun, so SkipStarts calls PlanStart itself.
 */
namespace Orbolo.PopupExposure;

// New seasons, at most three an entry; and what a cut does to the results and starts that had yet to come.
public partial class PopupPlanRunner
{
    readonly List<PopupCandidate> startCandidates = [], startOrder = [];
    bool isStartPlanned;
    int startCursor, startShown;

    public IReadOnlyList<PopupCandidate> StartOrder => startOrder;

    void PlanStart()
    {
        // A second call keeps the first plan, so the cursor goes on pointing into the same list.
        if (isStartPlanned)
            return;
        isStartPlanned = true;
        startCandidates.Clear();
        for (var i = 0; i < registry.Count; i++)
        {
            var row = registry[i];
            // The kind is tested first because the other two checks record a step, which rows of
            // other lanes must not get here.
            if (row.Rule.Kind != PopupKind.Start || !TakesPart(row) || SkipsForService(row, EntryDecision.Show))
                continue;
            var evaluation = Evaluate(row);
            if (IsShowable(row, EntryDecision.Show, evaluation))
                startCandidates.Add(new(row, evaluation, i));
        }
        ExposurePolicy.OrderStart(startCandidates, startOrder);
    }

    async Task<bool> RunStartAsync()
    {
        PlanStart();
        for (startCursor = 0; startCursor < startOrder.Count; startCursor++)
        {
            var row = startOrder[startCursor].Registration;
            // Only popups that appeared count, so one that failed to open leaves its place to the
            // next. Exempt rows run even when the limit is reached.
            if (!row.Rule.Exempt && startShown >= ExposurePolicy.MaxStartShown)
                Record(row, EntryDecision.Show, EvalState.Ready, StepText.NotChosen, false);
            else if (!await RunRowAsync(row))
                return false;
        }
        return true;
    }

    /// <summary>The player went to play: what this entry would still have shown doesn't come back in its season.</summary>
    void MarkRemainingSkipped() => SaveIf(SkipResults() | SkipStarts());

    bool SkipResults()
    {
        var marked = false;
        foreach (var row in registry)
        {
            if (row.Rule.Kind != PopupKind.Result || ExposurePolicy.Decide(row.Rule, context.Ordinal) != EntryDecision.Show)
                continue;
            if (HasPassedTurn(row) || LacksService(row))
                continue;
            // No plan is kept for results, so they are evaluated at the moment of the cut.
            var evaluation = Evaluate(row);
            if (evaluation.IsReady && !ExposurePolicy.IsHandled(row, evaluation, ledger))
                marked |= MarkSkipped(row, evaluation);
        }
        return marked;
    }

    bool SkipStarts()
    {
        PlanStart();
        var marked = false;
        // Only as many starts are marked as this entry could still have shown: with a limit of 3
        // and one shown, the next two are marked and later ones stay free for another entry.
        var budget = ExposurePolicy.MaxStartShown - startShown;
        // Begins at the cursor's own row, since its popup may still be on the way; HasPassedTurn
        // drops it once it has appeared.
        for (var i = startCursor; i < startOrder.Count && budget > 0; i++)
        {
            var (row, evaluation, _) = startOrder[i];
            if (row.Rule.Exempt || HasPassedTurn(row) || ExposurePolicy.IsHandled(row, evaluation, ledger))
                continue;
            marked |= MarkSkipped(row, evaluation);
            budget--;
        }
        return marked;
    }

    /// <summary>A popup on its way has had its turn only once it has appeared.</summary>
    bool HasPassedTurn(PopupRegistration row) => turnTaken.Contains(row) && (!ReferenceEquals(row, inFlight) || isInFlightShown);

    bool MarkSkipped(PopupRegistration row, PopupEvaluation evaluation)
    {
        var marked = ExposurePolicy.MarkSeason(row, evaluation, ExposureLedger.SkippedMark, ledger);
        Record(row, EntryDecision.Show, EvalState.Ready, marked ? StepText.Skipped : StepText.SkippedUnmarked, false);
        return marked;
    }
}
