namespace Orbolo;

/// <summary>
/// The three screens that nearly every event has: its page, its start popup and its help.
/// <code>
/// [Template(nameof(LeaguePopup))]
/// static GameObject Build() => EventFrame.Page&lt;LeaguePopup>(Look, (popup, page) =>
/// {
///     page.Hero();
///     popup.timer = page.Timer(nameof(TimerKeys.WipeUp));
///     popup.btnInfo = page.Info();
///     popup.btnPlay = page.PlayBar();
///     popup.list = page.Sheet(top: 484).Table(0, 0).Fill(top: 20);
/// });
/// </code>
/// The close button closes the popup by itself, unless the template takes it with <see cref="EventScreen.TakeClose"/>.
/// </summary>
public static class EventFrame
{
    /// <summary>A page that fills the window: scene, title and close button; the rest is added as needed.</summary>
    public static GameObject Page<T>(EventLook look, Action<T, EventPage> fill) where T : BasePopupHandler, new() =>
        PopupFrame.BuildBare<T>((popup, root) =>
        {
            var page = new EventPage(look, root);
            FadeIn(root);
            fill(popup, page);
            page.Finish();
        });

    /// <summary>A panel with the hero in its scene, a sentence and one button: an event begins, is unlocked or is over.</summary>
    /// <param name="room">Height of the free area between the sentence and the button.</param>
    public static GameObject Start<T>(EventLook look, string message, Action<T, EventStart> fill, string button = "Play", float room = 0)
        where T : BasePopupHandler, new() =>
        PopupFrame.BuildBare<T>((popup, root) =>
        {
            var start = new EventStart(look, root, message, button, room);
            PopupFrame.ComeAndGo(popup, start.Panel);
            fill(popup, start);
            start.Finish();
        });

    /// <summary>
    /// Two to four steps that pop in one after another, over a curtain of their own. A tap anywhere closes it.
    /// <code>
    /// static GameObject Build() => EventFrame.Help&lt;SimpleTutorialPopup>(Look,
    ///     [new("icon_target", "Clear levels"), new("league_medal", "Collect medals"), new("chest", "Win rewards")]);
    /// </code>
    /// </summary>
    public static GameObject Help<T>(EventLook look, HelpStep[] steps, Action<T, EventHelp>? fill = null)
        where T : BasePopupHandler, new() =>
        PopupFrame.BuildBare<T>((popup, root) =>
        {
            var help = new EventHelp(look, root, steps);
            FadeIn(root);
            if (popup is SimpleTutorialPopup simple)
                simple.btnClose = help.TakeClose();
            fill?.Invoke(popup, help);
            if (popup is SequentialTutorialPopup tutorial)
                tutorial.animateTargetInfos = [
                    .. help.PopsIn.Select(part => new SequentialTutorialPopup.AnimateTargetInfo { target = part })];
            help.Finish();
        });

    /// <param name="root">Of a popup.</param>
    internal static void FadeIn(RectTransform root) => root.With<TweenStepAnimation>(coming =>
    {
        coming.playOnEnable = true;
        coming.steps = [new(new FadeStep { duration = .18f, overrideStart = true })];
    });
}

/// <summary>The parts of an event's screen, while its template is being built.</summary>
public abstract class EventScreen(EventLook look)
{
    bool isCloseTaken;

    public EventLook Look => look;

    public TitleHolder Title { get; protected init; } = null!;

    protected CustomButton Close { get; init; } = null!;

    /// <summary>For popups that listen to the close button themselves, or hide it.</summary>
    public CustomButton TakeClose()
    {
        isCloseTaken = true;
        return Close;
    }

    internal virtual void Finish()
    {
        if (!isCloseTaken)
            Close.Add<PopupCloseButton>();
    }
}
