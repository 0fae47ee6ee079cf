/*
 * Runs the guided tour as a small state machine over tutorialStep. The popup's other methods
 * report events through NotifyTutorialStep, which moves on only if the event fits the current
 * step. GoToStep then clears the last step's guides and sets up dim, message, raised parts and
 * arrow for the new one. Some steps move on by themselves, after a delay or because their target
 * is missing. StopTutorial clears the state, while finishing and cancelling also save whether the
 * tour counts as done.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// The tour of the first visit: invite a partner, enter his slot, shoot, look at the progress, change the multiplier.
public sealed partial class AncientPulsePopup
{
    /// <summary>
    /// Steps are numbered without gaps from 1, and both tables below are read at step - 1. A new
    /// step needs an entry in each table, and the later numbers have to shift.
    /// </summary>
    internal const int AcceptStep = 2;
    const int InviteStep = 1, SummonedStep = 3, EnterStep = 4, EnteredStep = 5, StartStep = 6, FireStep = 7;
    const int ShotStep = 8, ProgressStep = 9, SpendStep = 10, FinishStep = 11;

    /// <summary>
    /// Indexed by step - 1: InviteStep reads entry 0. An empty entry is a step without words.
    /// </summary>
    static readonly string[] TutorialMessages =
    [
        "Invite friends to summon Guardians!",
        "Someone sent you an invitation!\nTry accepting it.",
        "",
        "Tap the guardian to awaken it!",
        "",
        "Push the button\nto use energy balls!",
        "Push at the right time\nfor perfect charge!",
        "",
        "Charge the Runes with friends\nto claim awesome rewards!",
        "Increase the multiplier\nfor massive energy!",
        "",
    ];

    /// <summary>
    /// Steps 2, 3, 5 and 8 leave the screen undimmed, as the player either acts elsewhere or
    /// watches an animation.
    /// </summary>
    static readonly TutorialLayout[] TutorialLayouts =
    [
        new(GuideArrowDirection.Up, true, new(0, 25)),
        new(GuideArrowDirection.Right, false),
        new(GuideArrowDirection.Up, false),
        new(GuideArrowDirection.Up, true, new(0, 75)),
        new(GuideArrowDirection.Up, false),
        new(GuideArrowDirection.Up, true),
        new(GuideArrowDirection.Up, true),
        new(GuideArrowDirection.Up, false),
        new(GuideArrowDirection.Up, true),
        new(GuideArrowDirection.Right, true),
        new(GuideArrowDirection.Up, true),
    ];

    [Bound] internal AncientPulseTutorialArea tutorialArea = null!;

    /// <summary>
    /// Says whether this popup runs a tour; the static IsTutorialGuiding tells the same to code
    /// without a reference to it.
    /// </summary>
    bool isTutorialRunning;

    /// <summary>From 1; 0 while none runs.</summary>
    int tutorialStep;

    /// <summary>
    /// Events, not steps: the same trigger can advance, only change the guides or be ignored,
    /// depending on the current step.
    /// </summary>
    public enum TutorialTrigger
    {
        InviteOpened = 0,
        PartnerMatched = 1,
        SlotEntered = 2,
        ShootStarted = 3,
        ShotFired = 4,
        BonusReady = 5,
        ShotResolved = 6,
        ProgressTouched = 7,
        SpendSelected = 8,
    }

    /// <param name="ArrowAngle">In place of the direction's own.</param>
    public readonly record struct TutorialLayout(
        GuideArrowDirection ArrowDirection, bool Dimmed, Vector2 ArrowOffset = default, float? ArrowAngle = null);

    /// <summary>The invite popup then shows its part of the tour.</summary>
    public static bool IsTutorialGuiding { get; private set; }

    Transform ShooterElevateRoot => shooterElevateRoot;

    /// <summary>
    /// A step outside the table, such as 0, gives an empty text.
    /// </summary>
    public static string GetTutorialMessage(int step) => TutorialMessages.ElementAtOrDefault(step - 1) ?? "";

    /// <summary>
    /// The range check keeps the array access valid; other steps get a dimmed layout with the arrow
    /// up.
    /// </summary>
    public static TutorialLayout GetTutorialLayout(int step) =>
        step is >= InviteStep and <= FinishStep ? TutorialLayouts[step - 1] : new(GuideArrowDirection.Up, true);

    static void SaveTutorialDone(bool isDone)
    {
        Manager.UserData.isTutorialDone = isDone;
        Manager.UserData.Save(dataSync: true);
    }

    /// <summary>It counts as done from its start: one that was left doesn't come back.</summary>
    bool TryStartTutorial()
    {
        if (Manager.UserData.isTutorialDone || isSeasonEndSession || !Manager.IsTimerRunning)
            return false;
        SaveTutorialDone(true);
        // The flags and the area have to be ready before GoToStep, which can run through to
        // FinishStep in the same call when no slot is empty and none is matched.
        isTutorialRunning = IsTutorialGuiding = true;
        tutorialArea.Show();
        GoToStep(InviteStep);
        return true;
    }

    void NotifyTutorialStep(TutorialTrigger trigger)
    {
        // A pair that isn't listed does nothing, so callers can report events without asking
        // whether a tour runs. For example, ShootStarted moves step 6 to 7 but is ignored at step
        // 10.
        switch (trigger, tutorialStep)
        {
            case (TutorialTrigger.InviteOpened, InviteStep):
            case (TutorialTrigger.PartnerMatched, AcceptStep):
            case (TutorialTrigger.SlotEntered, EnterStep):
            case (TutorialTrigger.ShootStarted, StartStep):
            case (TutorialTrigger.ShotFired, FireStep):
            case (TutorialTrigger.ShotResolved, ShotStep):
            case (TutorialTrigger.ProgressTouched, ProgressStep):
            case (TutorialTrigger.SpendSelected, SpendStep):
                GoToStep(tutorialStep + 1);
                break;
            // A shot fired while already at ShotStep is the bonus shot: the raised shooter goes
            // back down and the step stays.
            case (TutorialTrigger.ShotFired, ShotStep):
                LowerAll();
                break;
            // Raises the shooter again for the bonus round. The step remains 8 until ShotResolved
            // arrives with no bonus pending.
            case (TutorialTrigger.BonusReady, ShotStep):
                ElevateShooter();
                break;
        }
    }

    void GoToStep(int step)
    {
        // The full-rune preview belongs to ProgressStep alone, so entering another step undoes it.
        if (step != ProgressStep)
            RestoreRunePreview();
        // Set before anything is raised, because the Elevate methods read it to find the arrow's
        // layout.
        tutorialStep = step;
        LowerAll();
        tutorialArea.SetTapToContinue(false);
        tutorialArea.SetDim(GetTutorialLayout(step).Dimmed);
        // The text of AcceptStep is left out here, but GetTutorialMessage still gives it to other
        // callers.
        tutorialArea.SetMessage(step == AcceptStep ? "" : GetTutorialMessage(step), GetTutorialBox(step));
        // AcceptStep and ShotStep have no case: they raise nothing and wait for their triggers.
        switch (step)
        {
            case InviteStep:
                ElevateFirstEmptySlot();
                break;
            // Nothing to tap here: step 3 leads to 4 and step 5 to 6 after the delay.
            case SummonedStep or EnteredStep:
                AutoAdvanceAsync(step + 1).Forget();
                break;
            case EnterStep:
                ElevateMatchedSlot();
                break;

            // A slot that is full has no shooter, and the dim would have no way on.
            case StartStep when !zoomInBottomRoot.gameObject.ActiveSelf:
            case SpendStep when !zoomInBottomRoot.gameObject.ActiveSelf:
            case FinishStep:
                FinishTutorial();
                break;
            // StartStep gets this far only with the slot's lower band active, as the guarded case
            // above comes first.
            case StartStep or FireStep:
                ElevateShooter();
                break;
            case ProgressStep:
                ElevateProgress();
                break;
            case SpendStep:
                ElevateSpendButtons();
                break;
        }
    }

    async Task AutoAdvanceAsync(int nextStep)
    {
        await Wait.Seconds(TutorialAutoStepDelay, Alive);
        // The tour may have been stopped during the wait, and going on would bring its guides
        // back.
        if (isTutorialRunning)
            GoToStep(nextStep);
    }

    void ElevateFirstEmptySlot()
    {
        // An index outside the array gives null, so without an empty slot the tour skips the
        // invitation and goes to EnterStep.
        if (slotItems.ElementAtOrDefault(Manager.UserData.Season.GetFirstEmptySlotIndex()).Live() is { } item)
            OfferTap(item.InviteButtonTransform);
        else
            GoToStep(EnterStep);
    }

    void ElevateMatchedSlot()
    {
        // Takes the first matched slot in array order; with none there is nothing to enter and the
        // tour ends.
        if (Array.Find(slotItems, static item => Manager.GetSlot(item.Index) is { IsMatched: true }).Live() is { } item)
            OfferTap(item.transform);
        else
            GoToStep(FinishStep);
    }

    void ElevateShooter()
    {
        tutorialArea.ElevateUI(ShooterElevateRoot);
        // The gauge is raised to be seen, not touched; the only raised part that takes taps is the
        // shooter.
        tutorialArea.ElevateUI(ActiveGauge.transform, interactable: false);
        ElevateTokenCount();
        PointGuideArrow(tutorialStep, ShooterAnchor);
    }

    void ElevateTokenCount() => tutorialArea.ElevateUI(TokenCountAnchor, interactable: false);

    void ElevateProgress()
    {
        tutorialArea.ElevateUI(zoomInTopRoot, interactable: false);
        tutorialArea.ElevateUI(CurrentGuardian.Live()?.RuneElevateRoot, interactable: false);
        CurrentGuardian.Live()?.PreviewFullRune();
        // No button is offered, so a tap to continue is the way on; it reports ProgressTouched and
        // leads to step 10.
        tutorialArea.SetTapToContinue(true, OnTapProgressStep);
    }

    void ElevateSpendButtons()
    {
        // Stays visible because its segment values change with the multiplier being tapped.
        tutorialArea.ElevateUI(ActiveGauge.transform, interactable: false);
        OfferTap(btnSpend.transform);
    }

    void OfferTap(Transform part)
    {
        tutorialArea.ElevateUI(part);
        PointGuideArrow(tutorialStep, part);
    }

    void PointGuideArrow(int step, Transform target)
    {
        var layout = GetTutorialLayout(step);
        tutorialArea.SetGuideArrow(true, target, layout.ArrowDirection, GuideArrowDistance, layout.ArrowOffset, layout.ArrowAngle);
    }

    /// <summary>
    /// Clears raised parts and arrow only; dim, message and step are left to the caller.
    /// </summary>
    void LowerAll()
    {
        tutorialArea.RestoreAll();
        tutorialArea.SetGuideArrow(false);
    }

    void OnTapProgressStep() => NotifyTutorialStep(TutorialTrigger.ProgressTouched);

    void RestoreRunePreview() => CurrentGuardian.Live()?.RestoreRuneFromPreview();

    void HideTutorialGuideForTransition()
    {
        if (!isTutorialRunning)
            return;
        // Hides the guides but keeps the step, so the next GoToStep can show them again after the
        // transition.
        LowerAll();
        tutorialArea.SetDim(false);
        tutorialArea.SetMessage("");
    }

    void StopTutorial()
    {
        // The preview and the static flag are reset even when no tour runs here.
        RestoreRunePreview();
        IsTutorialGuiding = false;
        if (!isTutorialRunning)
            return;
        isTutorialRunning = false;
        // At 0 no trigger matches, so late events can't revive the tour.
        tutorialStep = 0;
        tutorialArea.Hide();
    }

    void FinishTutorial()
    {
        SaveTutorialDone(true);
        StopTutorial();
    }

    /// <summary>It comes again in a later season.</summary>
    void CancelTutorialForSeasonEnd()
    {
        // Without this check, a season end would also wipe the done mark of a tour that was
        // finished earlier.
        if (!isTutorialRunning)
            return;
        StopTutorial();
        // Lets TryStartTutorial pass its first check again.
        SaveTutorialDone(false);
    }
}
