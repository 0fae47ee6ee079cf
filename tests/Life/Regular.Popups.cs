using System.Runtime.CompilerServices;

namespace Orbolo.Life;

// What he does with a popup.
partial class Regular
{
    /// <summary>The controls that he uses wherever he finds them, by what their names begin with.</summary>
    static readonly string[] wanted =
        ["Claim", "Collect", "Join", "Start", "Enter", "Open", "Clean", "Accept", "Agree", "Next", "Continue", "Tap ", "Play on for free"];

    /// <summary>He keeps his account, his team and his settings, and doesn't quit by accident.</summary>
    static readonly string[] shunned = ["Settings", "Leave", "Kick", "Delete", "Quit", "Pause", "Skip"];

    /// <summary>The pages on which something is played, with many taps or drags.</summary>
    static readonly string[] games = ["GemDigPopup", "CarnivalMidwayMain", "MergePopup", "TidyMartPopup", "AncientPulsePopup", "LuckyBoxPopup"];

    readonly ConditionalWeakTable<BasePopupHandler, StrongBox<int>> tapsIn = [];
    int answersSinceLevel;

    protected virtual void OnMet(BasePopupHandler popup)
    {
    }

    void Answer(BasePopupHandler popup)
    {
        const int MostTaps = 150, TapsInAGame = 120, TapsOfCuriosity = 2, Patience = 600;
        var taps = tapsIn.GetOrCreateValue(popup).Value++;
        if (taps == 0)
            OnMet(popup);
        var controls = Controls();
        var isGame = games.Any(NameOf(popup).StartsWith);
        var isTired = taps >= MostTaps || answersSinceLevel++ > Patience;
        var isLastWord = NameOf(popup).Contains("Exit") || NameOf(popup).Contains("QuitConfirm");
        if (NameOf(popup).Contains("Ready") && Named(controls, "Play") is { } play)
            Use(taps < TapsOfCuriosity && Chance(.2) ? Choose(controls) ?? play : play);
        else if (isLastWord || isTired && (popup.CanEscape() || taps >= 2 * MostTaps))
            Leave();
        else if (popup is ContinuePopupHandler or FailPopupHandler)
            DecideAfterLoss(controls, taps);
        else if (TryMoveIn(popup))
            return;
        else if (controls.FindAll(IsWanted) is [_, ..] due && (taps < 12 || isGame))
            Use(OneOf(due));
        else if (taps < (isGame ? TapsInAGame : TapsOfCuriosity) && (isGame || Chance(.4)) && Choose(controls) is { } control)
            Use(control);
        else if (controls.Count > 0 && (!popup.CanEscape() || !controls.Exists(IsCloseButton) && !popup.HandleEscapeKey))
            Use(OneOf(controls));
        else
            Leave();
    }

    void DecideAfterLoss(List<Component> controls, int taps)
    {
        if (Named(controls, "Play on for free") is { } free)
            Use(free);
        else if (taps == 0 && Chance(.4) && Named(controls, "Play on") is { } paid)
            Use(paid);
        else if (taps == 0 && Chance(.3) && Choose(controls) is { } other)
            Use(other);
        else
            Leave();
    }

    Component? Choose(List<Component> controls)
    {
        if (controls.FindAll(IsWanted) is [_, ..] due)
            return OneOf(due);
        var others = controls.FindAll(static control => !IsCloseButton(control) && !shunned.Any(control.gameObject.Name.StartsWith));
        return others.Count > 0 ? OneOf(others) : null;
    }

    static bool IsWanted(Component control) => wanted.Any(control.gameObject.Name.StartsWith);

    protected static string NameOf(BasePopupHandler popup) => popup.GetName() ?? popup.GetType().Name;
}
