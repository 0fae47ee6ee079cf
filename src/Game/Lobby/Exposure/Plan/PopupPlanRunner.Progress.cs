/*
 * Evaluates the progress rows ahead of time and keeps the due ones, with their evaluations, in
 * progressPlan. PlanProgress and ConsumeEarlyProgress share ScanProgress, the second touching only
 * rows whose decision is Consume. RunProgressPlanAsync later walks the list, planning first if
 * that hasn't been done, and hands rows to PresentAsync.
 */
namespace Orbolo.PopupExposure;

// The progress lane is planned before the gains fly into their banners, which uses up what its rows look at.
public partial class PopupPlanRunner
{
    readonly List<PopupCandidate> progressPlan = [];
    bool isProgressPlanned;

    public bool IsProgressPlanned => isProgressPlanned;

    public void PlanProgress()
    {
        isProgressPlanned = true;
        progressPlan.Clear();
        ScanProgress(isConsumeOnly: false);
    }

    /// <summary>Progress that comes too early in the day counts as seen.</summary>
    public void ConsumeEarlyProgress() => ScanProgress(isConsumeOnly: true);

    void ScanProgress(bool isConsumeOnly)
    {
        ExposurePolicy.OrderLane(registry, PopupKind.Progress, ledger, laneOrder);
        // Gathers the consumed rows' changes, so the ledger is saved once after the whole lane.
        var recorded = false;
        foreach (var index in laneOrder)
        {
            var row = registry[index];
            var decision = ExposurePolicy.Decide(row.Rule, context.Ordinal);
            if (isConsumeOnly && decision != EntryDecision.Consume)
                continue;
            if (decision == EntryDecision.Hold)
            {
                Record(row, decision, null, StepText.Held, false);
                continue;
            }
            if (SkipsForService(row, decision))
                continue;
            var evaluation = Evaluate(row);
            if (!IsShowable(row, decision, evaluation))
                continue;
            if (decision == EntryDecision.Consume)
                recorded |= Consume(row, evaluation);
            else
                progressPlan.Add(new(row, evaluation, index));
        }
        SaveIf(recorded);
    }

    bool Consume(PopupRegistration row, PopupEvaluation evaluation)
    {
        var recorded = ExposurePolicy.MarkProgress(row, evaluation, ledger);
        // Runs even when the ledger could mark nothing, so the row's own flag goes down either
        // way.
        LowerConsumedFlag(row);
        Record(row, EntryDecision.Consume, EvalState.Ready, recorded ? StepText.Consumed : StepText.ConsumedUnmarked, false);
        return recorded;
    }

    /// <summary>
    /// A failing callback is only logged, because the rest of the scan must still run.
    /// </summary>
    static void LowerConsumedFlag(PopupRegistration row)
    {
        try
        {
            row.OnConsumed?.Invoke();
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"PopupPlanRunner::Consume {row.Key}/{error}");
        }
    }

    async Task<bool> RunProgressPlanAsync()
    {
        if (!isProgressPlanned)
            PlanProgress();
        foreach (var (row, evaluation, _) in progressPlan)
        {
            var turn = await TakeTurnAsync(row, EntryDecision.Show);
            if (turn == Turn.Stop)
                return false;
            // The stored evaluation is used, as the source may have nothing left to report by now.
            // IsShowable still reads the ledger afresh, so a row handled since the planning drops
            // out. A skipped turn just moves on to the next row.
            if (turn == Turn.Go && IsShowable(row, EntryDecision.Show, evaluation) && !await PresentAsync(row, evaluation))
                return false;
        }
        return true;
    }
}
