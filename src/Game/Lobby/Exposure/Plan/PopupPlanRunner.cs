/*
 * Puts the registry's rows through a chain of checks and presents those that pass. In most lanes a
 * row goes through TakesPart, TakeTurnAsync, Evaluate and IsShowable before PresentAsync; starts
 * and progress are evaluated beforehand by their own planners. The ledger is shared by all steps
 * and saved through the host when it changes. A false from any step travels up through the lanes
 * and ends the run.
 */
namespace Orbolo.PopupExposure;

/// <summary>
/// Walks the lanes of one lobby entry in three runs, between which the lobby plays its own animations: the blocking run
/// (notices, rewards, unlocks), the progress run, and the skippable run (results, starts, offers). Each answers whether to go on.
/// </summary>
[NonTryCatchable]
public partial class PopupPlanRunner
{
    /// <summary>
    /// Skip leaves out one row, while Stop ends the run.
    /// </summary>
    enum Turn { Go = 0, Skip = 1, Stop = 2 }

    readonly IReadOnlyList<PopupRegistration> registry;
    readonly ExposureLedger ledger;
    readonly ExposureSession session;
    readonly IPopupPlanHost host;
    readonly EntryContext context;
    /// <summary>
    /// One buffer for RunLaneAsync and ScanProgress, refilled by each. A scan must not start while
    /// a lane is being walked, or the lane would go on with the wrong indices.
    /// </summary>
    readonly List<int> laneOrder = [];

    /// <summary>The rows that have had their chance, which a cut leaves alone.</summary>
    readonly HashSet<PopupRegistration> turnTaken = new(ReferenceEqualityComparer.Instance);

    public PopupPlanRunner(
        IReadOnlyList<PopupRegistration> registry, ExposureLedger ledger, ExposureSession session, IPopupPlanHost host,
        EntryContext context)
    {
        this.registry = registry ?? throw new ArgumentNullException(nameof(registry));
        this.ledger = ledger ?? throw new ArgumentNullException(nameof(ledger));
        this.session = session ?? throw new ArgumentNullException(nameof(session));
        this.host = host ?? throw new ArgumentNullException(nameof(host));
        this.context = context;
        // Comes last because the handler reads the fields set above.
        session.SetCutHandler(MarkRemainingSkipped);
    }

    public EntryContext Context => context;

    public ExposureLedger Ledger => ledger;

    public bool IsStopped => !session.IsAlive || host.ShouldStop;

    /// <summary>
    /// The &amp;&amp; chain keeps the order and the stop: if the reward lane answers false, no
    /// unlock is even asked.
    /// </summary>
    public Task<bool> RunBlockingAsync(bool settleBeforeFirstPopup) => RunSettledAsync(
        nameof(RunBlockingAsync), settleBeforeFirstPopup, async () =>
            await RunLaneAsync(PopupKind.Mandatory) && await RunLaneAsync(PopupKind.Reward) && await RunLaneAsync(PopupKind.Unlock));

    public Task<bool> RunProgressAsync() => RunAsync(nameof(RunProgressAsync), RunProgressPlanAsync);

    public Task<bool> RunSkippableAsync(bool settleBeforeFirstPopup) => RunSettledAsync(
        nameof(RunSkippableAsync), settleBeforeFirstPopup, async () =>
            await RunLaneAsync(PopupKind.Result) && await RunStartAsync() && await RunLaneAsync(PopupKind.Product));

    /// <summary>
    /// RunAsync turns exceptions into false, so the delay is switched off again without a finally.
    /// </summary>
    async Task<bool> RunSettledAsync(string name, bool settle, Func<Task<bool>> lanes)
    {
        host.SetEntranceDelay(settle);
        var goesOn = await RunAsync(name, lanes);
        host.SetEntranceDelay(false);
        return goesOn;
    }

    /// <summary>
    /// Cancellation is an ordinary end and isn't logged; other errors are. Both answer false, so
    /// the caller needs no catch of its own.
    /// </summary>
    static async Task<bool> RunAsync(string name, Func<Task<bool>> lanes)
    {
        try
        {
            return await lanes();
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"PopupPlanRunner::{name}/{error}");
            return false;
        }
    }

    async Task<bool> RunLaneAsync(PopupKind kind)
    {
        ExposurePolicy.OrderLane(registry, kind, ledger, laneOrder);
        for (var i = 0; i < laneOrder.Count; i++)
        {
            var row = registry[laneOrder[i]];
            // Asked before any waiting, so a row that isn't part of this entry is recorded at once
            // and holds nothing up.
            if (TakesPart(row) && !await RunRowAsync(row))
                return false;
        }
        return true;
    }

    /// <summary>Waits for the row's turn, asks it then, and shows it when it is due.</summary>
    async Task<bool> RunRowAsync(PopupRegistration row)
    {
        var turn = await TakeTurnAsync(row, EntryDecision.Show);
        // A skipped row answers true and the lane goes on; a stop answers false.
        if (turn != Turn.Go)
            return turn == Turn.Skip;
        // Noted before the evaluation, so a row that turns out not to be due has also had its
        // turn.
        turnTaken.Add(row);
        var evaluation = Evaluate(row);
        return !IsShowable(row, EntryDecision.Show, evaluation) || await PresentAsync(row, evaluation);
    }

    /// <summary>
    /// Each wait is followed by a fresh look at all conditions, because one may arise while another
    /// is awaited: a pause can end while the host still blocks showing. The service is checked
    /// last, so the answer is that of the moment the popup would open.
    /// </summary>
    async Task<Turn> TakeTurnAsync(PopupRegistration row, EntryDecision decision)
    {
        while (!IsStopped)
        {
            if (session.IsPaused)
                await Wait.Until(() => !session.IsPaused || IsStopped, session.Token);
            else if (host.IsShowBlocked)
                await host.WaitUntilShowAllowedAsync(session.Token);
            else
                return SkipsForService(row, decision) ? Turn.Skip : Turn.Go;
        }
        return Turn.Stop;
    }

    /// <summary>Whether this entry of the day is one of the row's. One that isn't is recorded.</summary>
    bool TakesPart(PopupRegistration row)
    {
        var decision = ExposurePolicy.Decide(row.Rule, context.Ordinal);
        // Whatever is neither Show nor Pass is recorded as held.
        if (decision != EntryDecision.Show)
            Record(row, decision, null, decision == EntryDecision.Pass ? StepText.Passed : StepText.Held, false);
        return decision == EntryDecision.Show;
    }

    /// <summary>
    /// Records nothing, which lets SkipResults ask quietly; SkipsForService is the variant that
    /// leaves a step.
    /// </summary>
    bool LacksService(PopupRegistration row) => row.ServerBacked && host.IsServiceUnavailable;

    bool SkipsForService(PopupRegistration row, EntryDecision decision)
    {
        if (!LacksService(row))
            return false;
        Record(row, decision, null, StepText.NoService, false);
        return true;
    }

    /// <summary>
    /// A source that throws counts as Unknown, which IsShowable turns down, so it costs only its
    /// own row.
    /// </summary>
    PopupEvaluation Evaluate(PopupRegistration row)
    {
        try
        {
            return row.Source.Evaluate(context);
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"PopupPlanRunner::Evaluate {row.Key}/{error}");
            return PopupEvaluation.Unknown;
        }
    }

    /// <summary>Due, and not handled in its season. Why not is recorded.</summary>
    bool IsShowable(PopupRegistration row, EntryDecision decision, PopupEvaluation evaluation)
    {
        if (evaluation.IsReady && !ExposurePolicy.IsHandled(row, evaluation, ledger))
            return true;
        // None means there is no reward left to collect, so its retry is dropped. Unknown keeps
        // the retry, as the reward may still be there.
        if (evaluation.State == EvalState.None && row.Rule.Kind == PopupKind.Reward)
            SaveIf(ledger.RemoveRetry(row.Key));
        // The last case is a row that is ready but already handled in the ledger.
        var reason = evaluation.State switch
        {
            EvalState.None => StepText.NotDue,
            EvalState.Unknown => StepText.Unknown,
            _ => StepText.Handled,
        };
        Record(row, decision, evaluation.State, reason, false);
        return false;
    }

    void SaveIf(bool changed)
    {
        if (changed)
            host.Save(ledger);
    }
}
