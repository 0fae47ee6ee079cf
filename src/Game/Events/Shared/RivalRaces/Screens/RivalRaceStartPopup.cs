/*
 * Announces a race with a timer and one button that leads to the main page. Build creates the
 * widgets and wires their handlers; OnWillEnter then sets the timer and the locked state from the
 * manager. If the timer ends while the popup is open, only the button's text changes, and a tap
 * still takes the same way.
 */
namespace Orbolo;

/// <summary>Tells of a race's round. Whoever opens it has joined the player already: its button only leads on.</summary>
public abstract class RivalRaceStartPopup(RivalRaceManager manager) : BasePopupHandler
{
    [Bound] internal Image mainIllust = null!;
    [Bound] internal TimerHolder timerHolder = null!;
    [Bound] internal CustomButton joinBtn = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return SetUI();
    }

    public void OnClickJoin() => OpenMainAsync().Forget();

    public void ShowTutorialPopup() => Scene.ShowPopup(manager.TutorialPopupName);

    /// <param name="illustName">The picture in the panel's window.</param>
    protected static GameObject Build<T>(RivalRaceLook look, string illustName, string message) where T : RivalRaceStartPopup, new() =>
        EventFrame.Start<T>(look.Event with { Hero = illustName }, message, (popup, start) =>
        {
            popup.mainIllust = start.Hero;
            popup.timerHolder = start.Timer();
            // Hooked up while building, before SetUI sets the timer, so the handler is in place
            // when the end comes.
            popup.timerHolder.onTimerEnd.Add(popup.OnRoundEnd);
            start.Info().OnClick(popup.ShowTutorialPopup);
            popup.joinBtn = start.Button.OnClick(popup.OnClickJoin);
            popup.lockedStateRoot = LockedStart.Build(start);
        }, button: "Join");

    /// <summary>From now on it leads to the result.</summary>
    void OnRoundEnd() => joinBtn.UpdateText("Continue");

    ZelqResult SetUI()
    {
        timerHolder.SetTimer(manager.TimerKey);
        lockedStateRoot.ShowFor(manager);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task OpenMainAsync()
    {
        // This popup is closed before the main one is asked for. OnClickJoin forgets the task, so
        // the tap doesn't wait for the main popup to open.
        Scene.CloseByNamePopup(manager.StartPopupName, true);
        await Scene.ShowAsync(manager.MainPopupName);
    }
}
