/*
 * Decides what he does with the popup in front, one step for each call of Answer, which the
 * callers repeat as long as popups come. Answer goes through special popups first, then mini-game
 * moves, then curiosity, and at last GoOn. Two memories steer it: a Visit lasts as long as one
 * popup object, while Tried counts by name across popups. Too many steps in one popup, or too many
 * answers without a level begun, make him tired, and then he prefers to leave.
 */
using System.Runtime.CompilerServices;

namespace Orbolo.Life;

// What he does with a popup.
partial class Regular
{
    /// <summary>
    /// A popup that opens as a new object starts again with no steps and nothing tapped.
    /// </summary>
    sealed class Visit
    {
        internal int Steps { get; set; }

        internal HashSet<Component> Tapped { get; } = new(ReferenceEqualityComparer.Instance);
    }

    /// <summary>The controls that he uses wherever he finds them, by what their names begin with.</summary>
    static readonly string[] wanted =
    [
        "Claim", "Collect", "Join", "Start", "Enter", "Open", "Clean", "Accept", "Agree", "Invite", "Watch", "Next", "Continue",
        "Play on for free",
    ];

    /// <summary>He keeps his account and his team, and doesn't quit by accident.</summary>
    static readonly string[] shunned = ["Leave", "Kick", "Delete", "Sign out", "Quit", "Pause", "Skip"];

    /// <summary>
    /// The keys are weak, so remembering a visit doesn't keep a closed popup alive.
    /// </summary>
    readonly ConditionalWeakTable<BasePopupHandler, Visit> visits = [];

    /// <summary>How often he has tried a control of a popup out of curiosity.</summary>
    protected Dictionary<string, int> Tried { get; init; } = [];

    /// <summary>
    /// EndLevel sets it back to zero when a level begins.
    /// </summary>
    int answersSinceLevel;

    /// <summary>
    /// Comes once for a popup object, at its first answer and before he touches anything in it.
    /// </summary>
    protected virtual void OnMet(BasePopupHandler popup)
    {
    }

    void Answer(BasePopupHandler popup)
    {
        const int MostSteps = 200, Patience = 700;
        const double GivesUp = .3;
        var visit = visits.GetOrCreateValue(popup);
        if (visit.Steps++ == 0)
        {
            OnMet(popup);
            if (Chance(.2))
                ScrollDown(toEnd: Chance(.5));
            // Scrolling lets frames pass, so another popup may be in front by now, and the
            // controls read below would be that one's. The first step is spent all the same.
            if (Front != popup)
                return;
        }
        var name = NameOf(popup);
        var controls = Controls();
        // The counter rises only while the popup is within its own 200 steps. It is compared
        // before it rises, so the 702nd counted answer is the first tired one.
        var isTired = visit.Steps > MostSteps || answersSinceLevel++ > Patience;
        var isLastWord = name.Contains("Exit") || name.Contains("QuitConfirm") || popup is InputNamePopup;
        // The order of the cases matters: the first that holds takes the step, and TryPack,
        // TryBuy, TryMoveIn and TryExplore already act while they are being asked. A tired player
        // leaves only where escape works, or from step 401 on in any case.
        if (popup is InputNamePopup && visit.Steps == 1)
            ReplaceName();
        else if (popup is LevelEntryPopup && IsInLobby && IsRoundDue && popup.CanEscape())
            Leave();
        else if (popup is LevelEntryPopup entry && TryPack(entry, visit) || TryBuy(popup, controls, visit))
            Trace("takes a booster along");
        else if (name.Contains("Ready") && Named(controls, "Play") is { } play)
            Use(Chance(.1) ? Choose(controls.FindAll(static control => !IsCloseButton(control))) ?? play : play);
        else if (popup is GivingUpPopup && Chance(.5) && (Named(controls, "Quit") ?? Named(controls, "Retry")) is { } end)
            Use(end);
        else if (isTired && popup is CommonTwoButtonPopup && controls.Find(IsQuit) is { } quit) // he would stay otherwise
            Use(quit);
        else if (isLastWord || isTired && (popup.CanEscape() || visit.Steps > 2 * MostSteps))
            Leave();
        else if (popup is PausePopupHandler && Chance(GivesUp))
            LeaveLevel(controls);
        else if (popup is ContinuePopupHandler or FailPopupHandler)
            DecideAfterLoss(popup, controls, isFirstThought: visit.Steps == 1);
        else if (!TryMoveIn(popup) && !TryExplore(name, controls, visit))
            GoOn(popup, controls);
    }

    /// <summary>
    /// Goes by the translated text on the label, not by the object's name as Named does.
    /// </summary>
    static bool IsQuit(Component control) => control.GetInChildren<Label>().Live()?.Text == Translated("Quit");

    void LeaveLevel(List<Component> controls)
    {
        // If the name drawn isn't among the controls, nothing is tapped.
        if (Named(controls, OneOf(["Try again", "Leave"])) is { } end)
            Use(end);
    }

    /// <summary>Uses what is due, and else what he doesn't know yet, or hardly.</summary>
    bool TryExplore(string popup, List<Component> controls, Visit visit)
    {
        const int Curiosity = 3;
        var fresh = controls.FindAll(control => !visit.Tapped.Contains(control));
        var unknown = fresh.FindAll(control => Tries(control) < Curiosity || IsOutToBuy);
        // Wanted controls come first, however often he has tried them, then those never tried. One
        // tried once or twice gets a chance of .6; after the third try it drops out, unless he is
        // out to buy.
        var chosen = fresh.Find(IsWanted).Live() ?? Choose(unknown.FindAll(control => Tries(control) == 0))
            ?? (Chance(.6) ? Choose(unknown) : null);
        if (chosen == null)
            return false;
        // Noted before the tap, which may close the popup and take the control with it.
        visit.Tapped.Add(chosen);
        Tried[NoteOf(chosen)] = Tries(chosen) + 1;
        Use(chosen);
        return true;

        int Tries(Component control) => Tried.GetValueOrDefault(NoteOf(control));

        // Controls of the same name in popups of the same name share one count.
        string NoteOf(Component control) => $"{popup}: {control.gameObject.Name}";
    }

    /// <summary>A lesson leaves him only the controls that it points at.</summary>
    void GoOn(BasePopupHandler popup, List<Component> controls)
    {
        // Where only close buttons or shunned controls are left, Choose gives null and he takes
        // any of them.
        if (controls.Count > 0 && (!popup.CanEscape() || !controls.Exists(IsCloseButton) && !popup.HandleEscapeKey))
            Use(Choose(controls).Live() ?? OneOf(controls));
        else
            Leave();
    }

    /// <summary>
    /// Null when nothing is allowed. With one wanted control among four allowed, an even draw takes
    /// it with .5 + .5 × 1/4 = .625.
    /// </summary>
    Component? Choose(List<Component> controls)
    {
        var allowed = controls.FindAll(static control => !IsCloseButton(control) && !shunned.Any(control.gameObject.Name.StartsWith));
        var due = allowed.FindAll(IsWanted);
        return allowed.Count == 0 ? null : OneOf(due.Count > 0 && Chance(.5) ? due : allowed);
    }

    /// <summary>
    /// "Collection" would otherwise pass as "Collect". "Play" counts only inside an invitation.
    /// </summary>
    static bool IsWanted(Component control) =>
        control.gameObject.Name is not "Collection" && wanted.Any(control.gameObject.Name.StartsWith)
        || control.gameObject.Name == "Play" && control.GetInParents<BasePopupHandler>().Live() is { } popup && IsInvitation(NameOf(popup));

    /// <summary>It comes with every round of an event, and he takes part in each.</summary>
    static bool IsInvitation(string popup) =>
        popup is "SeasonalRushPopup" || popup.Contains("Start") || popup.Contains("Enter") || popup.Contains("Invitation");

    protected static string NameOf(BasePopupHandler popup) => popup.GetName() ?? popup.GetType().Name;
}
