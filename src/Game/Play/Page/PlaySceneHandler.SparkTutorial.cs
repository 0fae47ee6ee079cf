/*
 * Shows a lesson when a spark arrives at the launcher. SubscribeEventTriggerTutorials hooks the
 * puzzle's event if a lesson is due in this level; the handler then drops its subscription, holds
 * the screen briefly and queues the popup. The lesson is marked as shown only at that last step,
 * so a level left before a spark arrives uses nothing up.
 */
using static Orbolo.TutorialLevelSettings;

namespace Orbolo;

// A lesson that waits for the first spark to reach the launcher.
partial class PlaySceneHandler
{
    [NonTryCatchable]
    static bool WaitsForSpark(BubbleTutorialInfo info) =>
        info is { eventTriggerTutorialStep: not null, triggerEventType: TutorialTriggerEventType.SparkDotArrivedAtSlot };

    public void SubscribeEventTriggerTutorials()
    {
        if (PuzzleCtrl.isSolverRunning || isEdit)
            return;
        // In its own level a lesson is due even if it was shown before. In other levels, as &&
        // binds tighter than ||, it must be unshown and its bubble type must pass
        // IsLegacyBubbleUser. Missing settings mean an empty list.
        foreach (var info in TutorialLevelSettings.Instance?.bubbleTutorialInfos ?? [])
            if (WaitsForSpark(info)
                && (info.levelIndex == currentlevel!.levelNumber
                    || !IsEventTriggerTutorialShown(info) && TutorialInfo.IsLegacyBubbleUser(info.bubbleType)))
                puzzleCtrl.onSparkDotArrivedAtSlot += OnSparkDotArrivedForTutorial;
    }

    /// <summary>
    /// Removing a handler that isn't attached does nothing, so this may follow a level that
    /// subscribed to nothing.
    /// </summary>
    public void UnsubscribeEventTriggerTutorials() => puzzleCtrl.onSparkDotArrivedAtSlot -= OnSparkDotArrivedForTutorial;

    public void OnSparkDotArrivedForTutorial(BubbleHandler slot)
    {
        // It would come when the pause menu has closed, and the player may have begun anew there. The next spark will do.
        if (Scene.CurrentPopup != null)
            return;
        puzzleCtrl.onSparkDotArrivedAtSlot -= OnSparkDotArrivedForTutorial;
        DelayAndQueueSparkShooterTutorial().Forget();
    }

    public async Task DelayAndQueueSparkShooterTutorial()
    {
        await HoldScreen(0.2f);
        QueueSparkShooterTutorial();
    }

    public void QueueSparkShooterTutorial()
    {
        // Takes the first entry in the list that waits for a spark. Without settings or such an
        // entry, nothing is shown or marked.
        if (TutorialLevelSettings.Instance?.bubbleTutorialInfos.Find(WaitsForSpark) is not { eventTriggerTutorialStep: { } step } info)
            return;
        var param = BuildPlayTutorialParam(
            [puzzleCtrl.shooterBoard], step.messageKey, step.isOutSideClose, step.showTapToContinue, step.tutorialIndicatorLocalY,
            puzzleCtrl.GetShooterTransform(), isShowArrow: false, null, Vector2.Zero);
        // Marked on queueing, not on closing: leaving the level while the popup is open doesn't
        // make the lesson due again in other levels.
        SetEventTriggerTutorialShown(info);
        Scene.QueuePopup(nameof(PlayTutorialPopup), param);
    }

    public static bool IsEventTriggerTutorialShown(BubbleTutorialInfo info) => TutorialInfo.IsShownBubbleTutorial(info.bubbleType);

    public static void SetEventTriggerTutorialShown(BubbleTutorialInfo info) => TutorialInfo.SetShownBubbleTutorial(info.bubbleType, true);
}
