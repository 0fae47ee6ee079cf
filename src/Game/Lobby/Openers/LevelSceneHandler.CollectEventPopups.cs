/*
 * Puts the collect event's start and completion popups into the lobby's registry.
 * AddCollectEventRows swaps the two rows keyed by older method names for rows that pair an
 * evaluation with a show method. Evaluation and show test the same condition, so an event that
 * changed in between isn't shown. CollectEventManager holds the state, and IsAllStepClear keeps
 * start and completion from being due together.
 */
using static Orbolo.CollectEvent.CollectEventEnterPopup;

namespace Orbolo;

// The popups of the collect event.
public partial class LevelSceneHandler
{
    static CollectEventManager Collecting => CollectEventManager.Instance;

    [SkipExecTimeCheck]
    public async Task<ZelqResult> CheatCollectEvent()
    {
        await overlayHandler.UpdateCollectEventBanner();
        return ZelqResult.Success;
    }

    static bool CollectEventIsPlay(PopupResult result) => IsPlay(result);

    static bool CollectEventIsStartOpen() =>
        Collecting is { IsAvailableLevel: true, RunningSeasonKey: not null } && !Collecting.IsAllStepClear();

    static bool CollectEventIsCompletionDue() =>
        Collecting is { RunningSeasonKey: not null, IsAvailableLevel: true, IsEndPopup: false } && Collecting.IsAllStepClear();

    static PopupEvaluation CollectEventEvaluateUnlock() =>
        CollectEventIsStartOpen() ? PopupEvaluation.Ready(Collecting.RunningSeasonKey, 0, 0) : PopupEvaluation.None;

    static PopupEvaluation CollectEventEvaluateCompletion() =>
        CollectEventIsCompletionDue()
            ? PopupEvaluation.Ready(Collecting.RunningSeasonKey, CollectEventCompletionPoint, 0)
            : PopupEvaluation.None;

    [NonTryCatchable]
    static Task<PopupResult> CollectEventCompletionAsync(Action? onShown) =>
        QueueIf(CollectEventIsCompletionDue(), nameof(CollectEventEnterPopup), CollectEventEnterType.END, onShown);

    void AddCollectEventRows(List<PopupRegistration> registry)
    {
        ReplaceRowWith(registry, nameof(ShowCollectEventFirstPopup),
            UnlockRow(
                CollectEventUnlockKey, CollectEventUnlockKey, _ => CollectEventEvaluateUnlock(), CollectEventUnlockAsync,
                CollectEventIsPlay));
        // Completion needs IsEndPopup to be false, so setting it when the row is consumed keeps
        // the row from becoming ready again.
        Rebuild(registry, nameof(ShowCollectEventEndPopup), _ =>
            CollectEventEvaluateCompletion(), CollectEventCompletionAsync, CollectEventIsPlay,
            onConsumed: static () => Collecting.IsEndPopup = true);
    }

    [NonTryCatchable]
    async Task<PopupResult> CollectEventUnlockAsync(Action? onShown)
    {
        if (!CollectEventIsStartOpen())
            return CollectEventNotShown;
        // IsEnterPopup alone ends the step without a popup; a start that WasStartShownByFlow
        // reports for this season key still goes on to the intro.
        if (Collecting.IsEnterPopup && !WasStartShownByFlow(CollectEventUnlockKey, Collecting.RunningSeasonKey))
            return UnlockDoneWithoutShowing;

        var intro = await Scene.QueueWithOutcomeAsync(nameof(CollectEventEnterPopup), CollectEventEnterType.START, onShown);
        if (!intro.IsClosed)
            return intro;
        // Closing the intro without play turns IsReadyPopupEnabled off and leaves the second popup
        // unopened.
        if (!IsPlay(intro))
        {
            ForcePopupManager.IsReadyPopupEnabled = false;
            return intro;
        }
        // The intro's result, play answer included, is reported only if this popup closes as well.
        var ladder = await Scene.QueueWithOutcomeAsync(nameof(CollectEventPopup));
        return ladder.IsClosed ? intro : UnlockDoneWithoutShowing;
    }
}
