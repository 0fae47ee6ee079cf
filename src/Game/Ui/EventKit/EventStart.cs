namespace Orbolo;

/// <summary>A panel that shows an event's hero in a window on its scene, with a sentence and one button below.</summary>
public sealed class EventStart : EventScreen
{
    const float Width = 620, Margin = 20, WindowHeight = 420, MessageHeight = 150, ButtonRoom = 160;

    internal EventStart(EventLook look, RectTransform root, string message, string button, float room) : base(look)
    {
        const float windowFoot = Margin + WindowHeight;
        Panel = root.Panel(Width, windowFoot + MessageHeight + room + ButtonRoom).At(0, -10);
        Window = Panel.SceneWindow(look.Scene, Width - Margin * 2, WindowHeight).FromTop(0, Margin + WindowHeight / 2);
        Hero = Window.Rect("Hero").At(0, -8).Hero(look.Hero, 280, look.Key.Light);
        Title = Panel.EventTitle(look, maxWidth: look.HasWordmark ? 350 : 420).FromTop(0, 4);
        Title.PopsIn(PopupFrame.TitleComesAfter, from: .7f);
        Message = Panel.Label(message, TextLook.Message, Width - 80, lines: 3).FromTop(0, windowFoot + 12 + MessageHeight / 2);
        Room = Panel.Rect("Room", Width - 80, room).FromTop(0, windowFoot + MessageHeight + room / 2);
        Button = Panel.Rect("Foot", Width, ButtonRoom).At(0, ButtonRoom / 2 + 14, ChildAlign.LowerCentre).PlayButton(button);
        Close = Panel.RoundButton("close", size: 72).At(-18, -12, ChildAlign.UpperRight).Named("Close");
    }

    public Image Panel { get; }

    /// <summary>What is put here is cut to the window on the scene.</summary>
    public RectTransform Window { get; }

    public Image Hero { get; }

    /// <summary>What the window looks out on, for a season to change.</summary>
    public Image Scenery() => Window.FindDeep("Scene")!.Get<Image>()!;

    public Label Message { get; }

    /// <summary>The free area above the button, for rewards or a gauge.</summary>
    public RectTransform Room { get; }

    public CustomButton Button { get; }

    /// <summary>A red button left of the green one.</summary>
    public CustomButton RedButton(string text) => SecondButton(text, Tone.Red);

    /// <summary>A button left of the green one, which makes room for it.</summary>
    public CustomButton SecondButton(string text, Tone tone)
    {
        const float width = 264, height = 104, x = 140;
        var breath = Button.Sized(width, height).transform.Parent!.Sized(width, height).At(x, 0);
        Button.GetInChildren<Label>(includeInactive: true)!.Sized(width - 40, height * .7f);
        return breath.Parent!.Button(text, tone, width, height).At(-x, 0);
    }

    /// <summary>The countdown on the lower edge of the window.</summary>
    /// <param name="timerType">The name of a constant of <see cref="TimerKeys"/>; none where the popup sets the key.</param>
    public TimerHolder Timer(string? timerType = null) => Panel.Countdown(timerType).FromTop(0, Margin + WindowHeight);

    /// <summary>The button in the upper left corner that leads to the help.</summary>
    public CustomButton Info() => Panel.RoundButton("info", size: 72).At(18, -12, ChildAlign.UpperLeft).Named("Info");
}
