/*
 * Shows the lessons of the booth and the question asked before a game is given up. A lesson lifts
 * objects of the booth above its curtain by giving them a canvas, may hang a hand on one of them
 * and may listen to a button that is not its own. All this sits on objects that outlive the popup,
 * so OnClickClose takes it off again before the base class closes.
 */
namespace Orbolo.CarnivalMidway;

/// <summary>A lesson of the booth: it can point at a balloon, and show other things above its curtain.</summary>
public class CarnivalMidwayMinigameTutorialPopup : PlayTutorialPopup
{
    public new class Param : PlayTutorialPopup.Param
    {
        public bool blockEscape;
        public GameObject? handTarget;
        public Vector2 handOffset;
        public GameObject[] visualOnlyTargets = [];

        /// <summary>Does its own work, and closes the lesson.</summary>
        public CustomButton? clickButton;
    }

    /// <summary>
    /// The hand ranks above the raised objects, so it is not covered by them.
    /// </summary>
    const int RaisedOrder = 30000, HandOrder = 32000;

    /// <summary>What the lesson put on other objects, in the order in which it goes again.</summary>
    readonly List<EngineObject> added = [];

    /// <summary>
    /// Starts as an empty lesson, so the click handlers have something to read before OnWillEnter.
    /// </summary>
    Param lesson = new();

    public override string CloseName => nameof(CarnivalMidwayMinigameTutorialPopup);

    public override ZelqResult OnWillEnter(object? param)
    {
        if (base.OnWillEnter(param).HasError())
            return ZelqResult.Failure;
        // A parameter of another type, or none, gives a lesson without hand, raised targets or
        // button.
        lesson = param as Param ?? new();
        foreach (var target in lesson.visualOnlyTargets)
            Raise(target, RaisedOrder);
        if (lesson.handTarget != null)
            ShowHandOnTarget(lesson.handTarget, lesson.handOffset);
        lesson.clickButton.Live()?.Clicked.Add(OnClickClose);
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        if (!lesson.blockEscape)
            OnClickClose();
    }

    public override void OnClickClose()
    {
        // The button belongs to the booth and stays there, so without this a later tap on it would
        // call a closed lesson.
        lesson.clickButton.Live()?.Clicked.Remove(OnClickClose);
        foreach (var part in added)
            Destroy(part);
        // A second close then finds nothing left to destroy.
        added.Clear();
        base.OnClickClose();
    }

    [Template(nameof(CarnivalMidwayMinigameTutorialPopup))]
    static GameObject Build() => TutorialTemplates.Pointing<CarnivalMidwayMinigameTutorialPopup>();

    /// <summary>
    /// Uses a canvas that is already there. One made here goes on the list, so that closing removes
    /// just what the lesson brought.
    /// </summary>
    void Raise(GameObject target, int order)
    {
        if (target.Get<Canvas>().Live() is not { } canvas)
            added.Add(canvas = target.Add<Canvas>());
        canvas.OverridesSorting = true;
        canvas.Order = order;
    }

    void ShowHandOnTarget(GameObject target, Vector2 offset)
    {
        // Without a hand the lesson still runs.
        if (Templates.Create(nameof(UITutorialHand), target.transform).Live()?.Get<UITutorialHand>().Live() is not { } hand)
            return;
        hand.transform.LocalPosition = new(offset, 0);
        // Half the height of the target: 73 for a balloon 146 high.
        hand.SetTransform(target.rect.Size.Y / 2, 0);
        hand.SetHand();
        hand.SetHandAngle(0);
        Raise(hand.gameObject, HandOrder);
        added.Add(hand.gameObject);
    }
}

/// <summary>Asks before a game is left whose day is over.</summary>
public class CarnivalMidwayMinigameExitPopup : BasePopupHandler
{
    /// <summary>
    /// Empty, so that a stray tap beside the box does not answer the question. Escape counts as
    /// Continue.
    /// </summary>
    public override void OnClickOutside()
    {
    }

    public override void OnClickEscape() => OnClickClose();

    [Template(nameof(CarnivalMidwayMinigameExitPopup))]
    static GameObject Build() => EventFrame.Start<CarnivalMidwayMinigameExitPopup>(CarnivalMidwayLook.Look with { Hero = "fair_balloon1" },
        "Today's fair is over. If you leave now, you lose your darts and coins.", (popup, start) =>
        {
            start.RedButton("Leave").OnClick(popup.OnClickExit);
            start.Button.OnClick(popup.OnClickClose);
        }, button: "Continue");

    void OnClickExit()
    {
        var manager = CarnivalMidwayManager.Instance;
        // The timer is looked at again on leaving: with time left the game is saved, otherwise it
        // is dropped with its darts and coins. Then this box and the page both close.
        if (manager.IsTimerRunning)
            manager.SaveMidState();
        else
            manager.ResetForNewSession();
        Scene.CloseImmediate();
        Scene.CloseByNamePopup(nameof(CarnivalMidwayMainPopup));
    }
}
