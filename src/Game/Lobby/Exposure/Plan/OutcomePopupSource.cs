namespace Orbolo.PopupExposure;

/// <summary>A row's source and presenter, made of a test whether it is due and a step that opens its popup.</summary>
[NonTryCatchable]
public class OutcomePopupSource : IPopupSource, IPopupPresenter
{
    readonly string name;
    readonly Func<EntryContext, PopupEvaluation> evaluate;
    readonly Func<Action, Task<PopupResult>> show;
    readonly Func<PopupResult, bool>? isPlayPressed;

    public OutcomePopupSource(
        string name, Func<EntryContext, bool> isReady, Func<Action, Task<PopupResult>> show, Func<PopupResult, bool>? isPlayPressed = null)
        : this(name, context => PopupEvaluation.ReadyIf(isReady(context)), show, isPlayPressed) =>
        ArgumentNullException.ThrowIfNull(isReady);

    public OutcomePopupSource(
        string name, Func<EntryContext, PopupEvaluation> evaluate, Func<Action, Task<PopupResult>> show,
        Func<PopupResult, bool>? isPlayPressed = null)
    {
        ArgumentNullException.ThrowIfNull(evaluate);
        ArgumentNullException.ThrowIfNull(show);
        this.name = name;
        this.evaluate = evaluate;
        this.show = show;
        this.isPlayPressed = isPlayPressed;
    }

    public PopupEvaluation Evaluate(EntryContext context) => evaluate(context);

    public async Task<PresentResult> ShowAsync(ExposureSession? session, Action? onShown)
    {
        if (session?.CanAutoOpen(true) != true)
            return PresentResult.NotShown;
        var wasShown = false;
        try
        {
            var result = await show(() =>
            {
                wasShown = true;
                onShown?.Invoke();
            });
            // No popup ends as "shown": that is the empty answer of a step whose own boundary has caught an error.
            var outcome = result.Outcome == PopupOutcome.Shown ? PopupOutcome.Failed : result.Outcome;
            return new(outcome, wasShown, result.IsClosed && isPlayPressed?.Invoke(result) == true);
        }
        catch (OperationCanceledException cancelled) when (!Boundary.Stops(cancelled))
        {
            // The player has left the lobby, which is no failure of the row.
            return new(PopupOutcome.Aborted, wasShown, false);
        }
        catch (Exception error)
        {
            DebugWrapper.LogError($"OutcomePopupSource::{name}/{error}");
            return new(PopupOutcome.Failed, wasShown, false);
        }
    }
}
