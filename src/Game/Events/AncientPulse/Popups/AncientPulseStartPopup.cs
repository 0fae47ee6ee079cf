/*
 * Three small popups around the event's page: the invitation, the help, and the notice that the
 * balls have run out. A static Build method makes each one's template and, where there are
 * buttons, ties them to the popup's handlers. The info buttons of the first and the last open the
 * help. The player's choice is passed on as the value given to Scene.CloseByNamePopup.
 */
namespace Orbolo.AncientPulse.UI;

/// <summary>Invites to the season, or says from which level on. It closes with true when the player joins.</summary>
public sealed class AncientPulseStartPopup : BasePopupHandler
{
    /// <summary>
    /// Assigned in Build, and filled anew at each opening by ShowFor.
    /// </summary>
    [Bound] internal LockedStart lockedStateRoot = null!;

    /// <summary>
    /// Kept from the opening until the player taps, because MarkJoined needs to know how the popup
    /// came up.
    /// </summary>
    bool viaForcePopup;

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    /// <param name="param">True when it opens by itself.</param>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        viaForcePopup = param is true;
        lockedStateRoot.ShowFor(Manager);
        Manager.MarkStartPopupShown();
        return ZelqResult.Success;
    }

    [Template(nameof(AncientPulseStartPopup))]
    static GameObject Build() => EventFrame.Start<AncientPulseStartPopup>(
        AncientPulseLook.Look, "Wake the four Guardians with your partners and open the Ancient Treasure!", (popup, start) =>
        {
            start.Timer(nameof(TimerKeys.AncientPulse)).EndsInvitation();
            start.Info().OnClick(popup.OnClickInfo);
            start.Button.OnClick(popup.OnClickPlay);
            popup.lockedStateRoot = LockedStart.Build(start);
        });

    void OnClickPlay()
    {
        // Joining is recorded before the popup closes with true, so whoever receives that result
        // finds the player already joined.
        Manager.MarkJoined(viaForcePopup);
        Scene.CloseByNamePopup(nameof(AncientPulseStartPopup), true);
    }

    void OnClickInfo() => Scene.ShowPopup(nameof(AncientPulseTutorialPopup));
}

/// <summary>The help.</summary>
public sealed class AncientPulseTutorialPopup : SequentialTutorialPopup
{
    public override bool UseBlocker => false;

    [Template(nameof(AncientPulseTutorialPopup))]
    static GameObject Build() => EventFrame.Help<AncientPulseTutorialPopup>(AncientPulseLook.Look,
    [
        new(AncientPulseLook.Ball, "Clear levels to earn energy balls!"),
        new("pulse_head_0", "Invite friends to summon Guardians!"),
        new("pulse_gauge_small", "Stop the pointer in the very middle for a free double shot!"),
        new("pulse_chest", "Collect all 4 Runes to win the Ancient Treasure!"),
    ]);
}

/// <summary>Sends a player without balls back to the levels.</summary>
public sealed class AncientPulseNoBallsPopup : BasePopupHandler
{
    [Bound] internal TimerHolder timer = null!;

    /// <summary>
    /// The timer's result is the result of the opening, so a failure there is reported to the
    /// caller.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return timer.SetTimer(TimerKeys.AncientPulse);
    }

    [Template(nameof(AncientPulseNoBallsPopup))]
    static GameObject Build() => EventFrame.Start<AncientPulseNoBallsPopup>(
        AncientPulseLook.Look with { Hero = "pulse_ball" }, "You are out of energy balls. Clear levels to earn more!", (popup, start) =>
        {
            popup.timer = start.Timer();
            start.Info().OnClick(popup.OnClickInfo);
            start.Button.OnClick(popup.OnClickPlay);
        });

    /// <summary>
    /// Closes itself, then the event's page beneath with true, which tells the page's caller that
    /// the player wants to play a level.
    /// </summary>
    void OnClickPlay()
    {
        Scene.CloseByNamePopup(nameof(AncientPulseNoBallsPopup));
        Scene.CloseByNamePopup(nameof(AncientPulsePopup), true);
    }

    void OnClickInfo() => Scene.ShowPopup(nameof(AncientPulseTutorialPopup));
}
