/*
 * Queues the recycler's lessons as TutorialPopup entries and plays the machine's entrance. The
 * intro lesson waits until the machine can be used. OnRecyclerInserted then starts the tip about
 * sending and, once the machine is full, the lesson about the stored lightning, whose tap leads on
 * to the tip about its power. The flags set up for each level decide which lessons are due and
 * which wording they get, and saved preferences keep the stored lesson from coming back in
 * ordinary levels.
 */
using System.Globalization;
using static Orbolo.BubbleConstants.BubbleRecycler;
using static Orbolo.TutorialInfo;

namespace Orbolo;

// The lessons about the bubble recycler, each at the moment in which the player can do what it says.
partial class PlaySceneHandler
{
    const string RecyclerIntroMessage = "No match for this color? Send it to the UFO!";
    const string RecyclerSendTipMessage = "Fill 3 slots to get a reward. Each send uses 1 move.";
    const string RecyclerStoredMessage = "Tap the UFO to use the Mini Lightning!";
    const string RecyclerUpdateSendMessage = "Tap the UFO to send your bubble!";
    const string RecyclerUpdateStoredMessage = "Tap the UFO to use the bubble!";

    public static readonly string RecyclerPowerTipMessage = string.Format(CultureInfo.InvariantCulture,
        "Shoot to clear up to {0} bubbles in its row!", 5);

    public static float RecyclerTutorialPosY => BubbleRecyclerVfxTuning.Instance.tutorialMessagePosY;
    public static float RecyclerTutorialMaskSize => BubbleRecyclerVfxTuning.Instance.tutorialMaskSize;
    public static float RecyclerGiftMessageOffsetY => BubbleRecyclerVfxTuning.Instance.giftMessageOffsetY;

    /// <summary>
    /// Builds a lesson that differs only in text, arrow, finger and height. Without posY it takes
    /// the tuned standard height, which is read anew at each call.
    /// </summary>
    [NonTryCatchable]
    static Tutorial RecyclerLesson(string message, string arrowType, bool isFinger, float? posY = null) => new(
        0, 0, "small", "", "", message, arrowType, ArrowDirection.None, isFinger, [],
        isMask: true, RecyclerTutorialMaskSize, isShowBg: true, posY ?? RecyclerTutorialPosY, "", 30);

    /// <summary>
    /// Needs a RecyclerView: the exclamation mark checks nothing, so callers test for null before
    /// they use this.
    /// </summary>
    GameObject Machine => puzzleCtrl.RecyclerView!.gameObject;

    GameObject LoadedBubblePlace => puzzleCtrl.currentPosition.gameObject;

    /// <summary>
    /// Completes when the view reports the end of its entrance, or at once when there is no active
    /// machine, so a caller can await it in either case.
    /// </summary>
    public Task PlayRecyclerEntrance()
    {
        if (!puzzleCtrl.IsRecyclerActive || puzzleCtrl.RecyclerView.Live() is not { } view)
            return Task.CompletedTask;
        var entrance = new Completion();
        view.PlayEntrance(entrance.SetResult);
        return entrance.Task;
    }

    /// <summary>As soon as the machine can be used.</summary>
    [SkipExecTimeCheck]
    public async Task QueueRecyclerIntroTutorialWhenReady()
    {
        if (!isRecyclerTutorialGame && !isRecyclerUpdateGuideGame)
            return;
        var (message, hand) = isRecyclerUpdateGuideGame
            ? (RecyclerUpdateSendMessage, BubbleRecyclerVfxTuning.Instance.updateIntroHandOffset)
            : (RecyclerIntroMessage, BubbleRecyclerVfxTuning.Instance.introHandOffset);
        // Leaving play and pause also ends the wait, otherwise it would go on after the level is
        // decided. That is why CanUseRecycler is asked again below.
        await Wait.Until(() => puzzleCtrl.CanUseRecycler() || puzzleCtrl.State is not (GAMESTATE.PLAY or GAMESTATE.PAUSE), Alive);
        if (!puzzleCtrl.CanUseRecycler() || puzzleCtrl.RecyclerView == null)
            return;
        QueueRecyclerTapTutorial(message, [Machine, LoadedBubblePlace], null, hand, oneCircle: false);
        if (!isRecyclerTutorialGame)
            return;
        // Only the level that introduces the machine records this. From then on
        // IsRecyclerUpdateGuidePending is false, so the player is not told about the machine a
        // second time as news.
        PlayerPrefsHelper.SetBool(UnlockLevelSeenKey, true);
        Preferences.Save();
    }

    /// <summary>Only a tap on the machine counts, and does what it always does.</summary>
    public void QueueRecyclerTapTutorial(string message, GameObject[] targets, Action? onTapped, Vector2 handOffset, bool oneCircle) =>
        Scene.QueuePopup("TutorialPopup",
            new object[] { RecyclerLesson(message, "recycler", isFinger: true), targets, overlayHandler, oneCircle, handOffset }, result =>
        {
            // Any result but true means that the popup closed without the tap, so the machine is
            // left alone and onTapped is not called.
            if (result is not true)
                return;
            puzzleCtrl.OnRecyclerTap();
            onTapped?.Invoke();
        });

    /// <summary>
    /// On Failure for a missing machine onClose is not called, so the caller has to carry on by
    /// itself.
    /// </summary>
    public ZelqResult QueueRecyclerTipTutorial(string message, Action<object?> onClose) => puzzleCtrl.RecyclerView == null
        ? ZelqResult.Failure
        : Scene.QueuePopup("TutorialPopup",
            new object[] { RecyclerLesson(message, "none", isFinger: false), new[] { Machine, LoadedBubblePlace }, overlayHandler },
            onClose);

    /// <summary>A bubble was put in. The turn waits until this calls back.</summary>
    public void OnRecyclerInserted(bool becameFull, Action onContinue)
    {
        // The turn hangs unless onContinue is called. Either the tip's popup calls it on closing,
        // and the method returns early, or the last line does: when no tip is due, when queuing it
        // failed, or after a logged exception.
        try
        {
            if (becameFull && !hasShownRecyclerStoredTutorial
                && (isRecyclerTutorialGame || isRecyclerUpdateGuideGame || IsRecyclerStoredTutorialPending()))
            {
                // Set before the lesson starts to wait, so that filling the machine again in the
                // same level does not queue it twice. SetupRecyclerTutorialForLevel clears it.
                hasShownRecyclerStoredTutorial = true;
                QueueRecyclerStoredTutorialWhenReady().Forget();
            }
            if (isRecyclerTutorialGame && !hasShownRecyclerSendTip)
            {
                hasShownRecyclerSendTip = true;
                if (!QueueRecyclerTipTutorial(RecyclerSendTipMessage, _ => onContinue()).HasError())
                    return;
            }
        }
        catch (Exception exception) when (Boundary.Stops(exception))
        {
            DebugWrapper.LogError(exception.ToString());
        }
        onContinue();
    }

    /// <summary>
    /// Lets the stored lesson appear in an ordinary level too, for a player who has not had it yet.
    /// Solver runs, the editor and instant games don't count as played by hand.
    /// </summary>
    public bool IsRecyclerStoredTutorialPending() =>
        puzzleCtrl.IsRecyclerActive && IsPlayedByHand && !PlayerPrefsHelper.GetBool(StoredTutorialShownKey);

    [SkipExecTimeCheck]
    public async Task QueueRecyclerStoredTutorialWhenReady()
    {
        var game = recyclerTutorialGameId;
        // A newly loaded level ends the wait as well, and the check below then drops the lesson
        // before it is marked as shown.
        await Wait.Until(() => game != recyclerTutorialGameId || puzzleCtrl.RecyclerState.IsStored && puzzleCtrl.CanUseRecycler(), Alive);
        if (game != recyclerTutorialGameId || puzzleCtrl.RecyclerView.Live() is not { } view)
            return;
        PlayerPrefsHelper.SetBool(StoredTutorialShownKey, true);
        QueueRecyclerTapTutorial(
            isRecyclerUpdateGuideGame ? RecyclerUpdateStoredMessage : RecyclerStoredMessage,
            [view.TutorialOrbTarget, Machine], QueueRecyclerPowerTip, BubbleRecyclerVfxTuning.Instance.storedHandOffset, oneCircle: true);
    }

    /// <summary>
    /// Runs right after OnRecyclerTap. If that tap did not equip the lightning, there is nothing to
    /// shoot and the tip is left out.
    /// </summary>
    public void QueueRecyclerPowerTip()
    {
        if (puzzleCtrl.RecyclerState.IsEquipped)
            Scene.QueuePopup("TutorialPopup", new object[]
            {
                RecyclerLesson(RecyclerPowerTipMessage, "none", isFinger: false),
                new[] { LoadedBubblePlace },
                overlayHandler,
            });
    }

    /// <param name="value">"ufoinsert", "ufoget" or "minilightning".</param>
    public void OnRecyclerUse(string value) => AnalyticsHelper.LogEvent(LogEventName, value, LevelPath, puzzleCtrl.remainCount);
}
