/*
 * Explains a new kind of bubble with one popup or with a chain of them. ShowBubbleTutorial
 * chooses: without steps it queues a single popup, otherwise QueueMultiStepBubbleTutorial shows a
 * step, and closing it calls DelayAndQueueNextBubbleTutorialStep, which pauses and comes back with
 * the next index. The shooter state that the caller passes in travels through the whole chain,
 * because RestoreShooterState needs it when the last popup has closed.
 */
using static Orbolo.TutorialLevelSettings;

namespace Orbolo;

// What new bubbles do: popups that point at them.
partial class PlaySceneHandler
{
    [NonTryCatchable]
    void ShowBubbleTutorial(BubbleTutorialInfo info, int step, ShooterState tempShooterState)
    {
        ConnectionStepLogHelper.SendPlaySceneTutorial(currentlevel!.levelNumber, step);
        // A null list and an empty one both lead to the single popup below.
        if (info.tutorialSteps is { Count: > 0 } steps)
        {
            QueueMultiStepBubbleTutorial(steps, 0, info.bubbleType, tempShooterState);
            return;
        }
        // The message in the table goes first; a type that is missing there, or has an empty
        // message, takes the key that came with the info.
        var message = TutorialInfo.BubbleTutorials.GetValueOrDefault(info.bubbleType) is { message.Length: > 0 } known
            ? known.message
            : info.bubbleDescriptionKey;
        Scene.QueuePopup(
            nameof(PlayTutorialPopup),
            BuildPlayTutorialParam(GetDefaultBubbleTutorialTargets(info.bubbleType), message,
                isOutSideClose: true, showTapToContinue: true, tutorialIndicatorLocalY: 200),
            _ => RestoreShooterState(tempShooterState));
    }

    public void QueueMultiStepBubbleTutorial(List<PlayTutorialStepInfo> steps, int stepIndex, BubbleType bubbleType,
        ShooterState tempShooterState)
    {
        // With three steps the indices 0, 1 and 2 show popups, and the call with 3 only gives the
        // shooter its state back. An empty list ends here at once.
        if (stepIndex >= steps.Count)
        {
            RestoreShooterState(tempShooterState);
            return;
        }
        // Noted before the first popup is queued, so it holds even if the player doesn't see the
        // chain to its end.
        if (stepIndex == 0)
            TutorialInfo.SetShownBubbleTutorial(bubbleType, true);

        var step = steps[stepIndex];
        var mission = overlayHandler.topMissionUI;
        // A target type without a case, or a mission bar that is gone, gives no targets, but the
        // step's message is still shown.
        GameObject[] targets = step.targetType switch
        {
            StepTargetType.BubbleType => ObjectsOf(bubbleType),
            StepTargetType.MissionUI => mission == null ? [] : [mission],
            StepTargetType.ShooterSlots => [.. puzzleCtrl.GetShooterSlotObjects()],
            _ => [],
        };
        // Only this choice moves the message to the mission bar; the other anchor types keep it at
        // MessagePlace.
        var anchor = step.messageAnchorType switch
        {
            StepMessageAnchorType.MissionUI => mission.Live()?.transform,
            _ => MessagePlace,
        };
        // The arrow is anchored to the mission bar whatever the step's targets are; the step sets
        // just its offset and whether it shows.
        Scene.QueuePopup(
            nameof(PlayTutorialPopup),
            BuildPlayTutorialParam(
                targets, step.messageKey, step.isOutSideClose, step.showTapToContinue,
                step.tutorialIndicatorLocalY, anchor, step.isShowArrow, mission.Live()?.transform, step.arrowOffset),
            _ => DelayAndQueueNextBubbleTutorialStep(steps, stepIndex + 1, bubbleType, tempShooterState).Forget());
    }

    public async Task DelayAndQueueNextBubbleTutorialStep(List<PlayTutorialStepInfo> steps, int stepIndex, BubbleType bubbleType,
        ShooterState tempShooterState)
    {
        // Half a second between two popups in which the screen stays locked, so no touch reaches
        // the board.
        await HoldScreen(0.5f);
        QueueMultiStepBubbleTutorial(steps, stepIndex, bubbleType, tempShooterState);
    }

    [NonTryCatchable]
    async Task HoldScreen(float seconds)
    {
        // Disposal lifts the lock when the method ends, also if the wait ends with an exception.
        using var screenLock = new ScreenMultiLock();
        await Wait.Seconds(seconds, Alive);
    }

    /// <summary>Not those behind the top bar: lifted above the curtain they would lie on it.</summary>
    [NonTryCatchable]
    GameObject[] ObjectsOf(BubbleType type) =>
    [
        .. puzzleCtrl.grid.GetBubbles(true, type).Where(bubble => !puzzleCtrl.IsBehindTopBar(bubble.transform.Position))
            .Select(static bubble => bubble.gameObject),
    ];

    /// <summary>
    /// The mission bar is added to the bubbles, so there is a target even when all bubbles of the
    /// type are behind the top bar.
    /// </summary>
    public GameObject[] GetDefaultBubbleTutorialTargets(BubbleType bubbleType) => [.. ObjectsOf(bubbleType), overlayHandler.topMissionUI];

    /// <summary>Messages stand over the launcher: the counter of moves is at the window's edge, where nothing fits above it.</summary>
    Transform MessagePlace => puzzleCtrl.GetShooterTransform().Live() ?? remainCount.transform;

    /// <summary>
    /// For popups without an arrow, which therefore gets no anchor and a zero offset.
    /// </summary>
    public PlayTutorialPopup.Param BuildPlayTutorialParam(GameObject[] targetObjs, string message,
        bool isOutSideClose, bool showTapToContinue, float tutorialIndicatorLocalY) =>
        BuildPlayTutorialParam(targetObjs, message, isOutSideClose, showTapToContinue,
            tutorialIndicatorLocalY, MessagePlace, isShowArrow: false, null, Vector2.Zero);

    /// <summary>
    /// The shorter form ends here too, so a new field of the popup's parameters needs setting in
    /// one place.
    /// </summary>
    public PlayTutorialPopup.Param BuildPlayTutorialParam(
        GameObject[] targetObjs, string message, bool isOutSideClose, bool showTapToContinue, float tutorialIndicatorLocalY,
        Transform? messageBoxTransform, bool isShowArrow, Transform? arrowAnchorTransform, Vector2 arrowOffset) => new()
    {
        type = PlayTutorialPopup.TutorialType.InGame,
        targetObjs = targetObjs,
        message = message,
        isOutSideClose = isOutSideClose,
        showTapToContinue = showTapToContinue,
        tutorialIndicatorLocalY = tutorialIndicatorLocalY,
        messageBoxTransform = messageBoxTransform,
        isShowArrow = isShowArrow,
        arrowAnchorTransform = arrowAnchorTransform,
        arrowOffset = arrowOffset,
    };

    /// <summary>
    /// None stands for no earlier state. The shooter then goes to Stay, since CanArm and
    /// OnClickAddMove turn the player away in any other state.
    /// </summary>
    public void RestoreShooterState(ShooterState tempShooterState) =>
        puzzleCtrl.ExternalSetShooterState(tempShooterState == ShooterState.None ? ShooterState.Stay : tempShooterState);
}
