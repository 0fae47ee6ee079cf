/*
 * Moves the client's clock by changing ClientTime.JumpSec and shows the resulting local time. The
 * fixed buttons and the typed number both end in OnClickJumpTime, while Reset puts the jump back
 * to zero. After either change the static Listeners are told, once the new value is in place. The
 * label isn't redrawn by the handlers but by the next tick.
 */
namespace ZelqModule.CheatPad;

public interface ITimeCheatListener
{
    void OnChangeTime();

    void OnResetTime();
}

/// <summary>Shows the game's clock and moves it. The jump is stored, and counts only while cheats are on.</summary>
public class TimeUtilityCheatView : TickingView
{
    /// <summary>
    /// Both are in minutes, so Day is 1440.
    /// </summary>
    const int Hour = 60, Day = 24 * Hour;

    [Bound] internal Label dateText = null!;
    [Bound] internal TextField jumpMinutesInput = null!;

    /// <summary>
    /// Shared by all views and outliving them, so whoever adds a listener must remove it too. A
    /// listener must not change the list while it is being called, because List.ForEach then
    /// throws.
    /// </summary>
    public static List<ITimeCheatListener> Listeners { get; } = [];

    protected override void Tick() => UpdateDateText();

    public void OnClickJumpTime(int minutes)
    {
        // Jumps add up: +1 hour pressed twice gives 7200 s, and -10 minutes then leaves 6600.
        ClientTime.JumpSec += minutes * 60;
        Listeners.ForEach(static listener => listener.OnChangeTime());
    }

    public void OnClickJumpTimeOnInput()
    {
        // Anything but a whole number is ignored. A minus sign is allowed and moves the clock
        // back.
        if (int.TryParse(jumpMinutesInput.Text, out var minutes))
            OnClickJumpTime(minutes);
    }

    public void OnClickReset()
    {
        ClientTime.JumpSec = 0;
        Listeners.ForEach(static listener => listener.OnResetTime());
    }

    public int UpdateDateText()
    {
        // SpecifyKind relabels the time without shifting it. ConvertTimeFromUtc throws on a time
        // marked as local.
        var local = TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(ServerTime.Instance.GetClientTime(), DateTimeKind.Utc), Time.Zone);
        dateText.Text = $"{local:yyyy-MM-dd ddd} {local:HH:mm:ss}";
        return ZelqConstants.Success;
    }

    [Template(nameof(TimeUtilityCheatView))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var scroll = parent.FlatScroll();
        var view = scroll.Add<TimeUtilityCheatView>();
        var card = scroll.Content!.FlatCard();
        card.FlatHeading("The game's clock", nameof(ClientTime.JumpSec));
        view.dateText = card.FlatText("", 44).Aligned(TextAlign.Centre);
        Jumps(("-10 minutes", -10), ("+10 minutes", 10));
        Jumps(("-1 hour", -Hour), ("+1 hour", Hour));
        Jumps(("-1 day", -Day), ("+1 day", Day));
        Jumps(("+7 days", 7 * Day));
        var typed = card.FlatRow();
        view.jumpMinutesInput = typed.FlatField(hint: "minutes");
        typed.FlatButton("Jump").OnClick(view.OnClickJumpTimeOnInput);
        card.FlatButton("Reset", look: FlatLook.Destroying).OnClick(view.OnClickReset);
        card.FlatNote("The jump stays after a restart. It doesn't move the server's clock.", colour: Pal.InkSoft);
        return view;

        void Jumps(params (string Text, int Minutes)[] jumps)
        {
            var row = card.FlatRow();
            foreach (var (text, minutes) in jumps)
                row.FlatButton(text).OnClick(() => view.OnClickJumpTime(minutes));
        }
    });
}
