/*
 * Base for the popups that introduce Tidy Mart, with a shared layout and shared ways out. Entering
 * starts the timer, shows the locked state if it applies, and otherwise records the intro as seen.
 * Both the green button and the close button go through Leave, which logs the choice and passes it
 * on as the popup's result.
 */
namespace Orbolo.TidyMart;

/// <summary>Announces Tidy Mart, or tells at which level it opens. It closes with true after its green button.</summary>
public abstract class TidyMartIntroPopupBase : BasePopupHandler
{
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    protected abstract string TitleKey { get; }

    protected abstract string BodyKey { get; }

    protected abstract string SubBodyKey { get; }

    static TidyMartManager Manager => TidyMartManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        timer.SetTimer(TimerKeys.TidyMart);
        // While the locked state is shown the intro is not marked, so the player can still meet it
        // once the event opens. If it was seen before, there is nothing to save.
        if (lockedStateRoot.ShowFor(Manager) || Manager.UserData.isIntroShown)
            return ZelqResult.Success;
        Manager.UserData.isIntroShown = true;
        return Manager.Save();
    }

    public override void OnClickOutside()
    {
        // A tap outside counts as the close button, so it is logged and closes with false.
        if (HandleClickOutside && CanEscape())
            OnClickCloseBtn();
    }

    /// <param name="lines">Of the body.</param>
    protected static GameObject Build<T>(int lines) where T : TidyMartIntroPopupBase, new() =>
        EventFrame.Start<T>(TidyMartPopup.Look, "", (popup, start) =>
        {
            const float headingY = 500;
            start.Title.SetTitle(popup.TitleKey);
            start.Panel.Label(popup.SubBodyKey, TextLook.Heading, 540).FromTop(0, headingY);
            // Longer texts push the body down and the panel grows with them: two lines put it at
            // 500 + 30 + 36 = 566 and ask for 34 more room.
            start.Panel.Label(popup.BodyKey, TextLook.Body, 540, lines).FromTop(0, headingY + 30 + lines * 18);
            popup.timer = start.Timer().EndsInvitation();
            popup.lockedStateRoot = LockedStart.Build(start);
            start.Button.OnClick(popup.OnClickPlay);
            start.Info().OnClick(popup.OnClickInfo);
            start.TakeClose().OnClick(popup.OnClickCloseBtn);
        }, room: (lines - 1) * 34);

    void OnClickPlay() => Leave(byPlayButton: true);

    void OnClickCloseBtn() => Leave(byPlayButton: false);

    void OnClickInfo() => Scene.ShowPopup(nameof(TidyMartTutorialPopup));

    void Leave(bool byPlayButton)
    {
        TidyMartLogHelper.SendIntroCloseLog(byPlayButton, Manager.UserData.tokens);
        // Closes by the name of the concrete class, so a subclass has to be shown under its own
        // class name.
        Scene.CloseByNamePopup(GetType().Name, byPlayButton);
    }
}
