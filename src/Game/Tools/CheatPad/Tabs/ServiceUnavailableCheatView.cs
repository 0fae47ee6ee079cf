/*
 * Displays the outage state that TrovaneHelper reports. The tick of TickingView redraws both
 * status lines, and the handlers for setting and clearing end in the same two update methods, so
 * they show the current state and pass nothing on. Only the alert button reaches further: it
 * closes the pad and starts the alert without waiting for it.
 */
namespace ZelqModule.CheatPad;

/// <summary>
/// Shows whether the back end has answered 503, and until when. It changes nothing: the server's operator declares an outage.
/// </summary>
public class ServiceUnavailableCheatView : TickingView
{
    public const int DefaultBlockSeconds = 60;

    [Bound] internal Label statusText = null!;
    [Bound] internal Label onStartStatusText = null!;
    [Bound] internal TextField blockSecondsInput = null!;

    /// <summary>The back end of this build.</summary>
    public static string TargetUrl => ServerAddress.Url?.ToString() ?? "";

    public static bool IsOnStartEnabled => false;

    /// <summary>
    /// Falls back to 60 when the field is missing or its text is empty, not a number, too large for
    /// an int, zero or negative: "90" gives 90, "-5" gives 60.
    /// </summary>
    public int BlockSeconds => int.TryParse(blockSecondsInput.Live()?.Text, out var seconds) && seconds > 0 ? seconds : DefaultBlockSeconds;

    protected override void Tick()
    {
        UpdateStatusText();
        UpdateOnStartStatusText();
    }

    public void OnClickSetWithRetryAfter() => SetServiceUnavailable(hasRetryAfter: true);

    public void OnClickSetWithoutRetryAfter() => SetServiceUnavailable(hasRetryAfter: false);

    public void OnClickClear() => UpdateStatusText();

    public void OnClickToggleOnStart() => UpdateOnStartStatusText();

    /// <summary>The pad would cover it.</summary>
    public void OnClickShowAlert()
    {
        CheatPadManager.Instance.CloseCheatPad();
        TrovaneHelper.ShowServiceUnavailableAlert().Forget();
    }

    public int SetServiceUnavailable(bool hasRetryAfter) => UpdateStatusText();

    public int UpdateStatusText()
    {
        // Build adds the view before it makes the labels, so an update that came in between would
        // find null here and answer Fail instead of throwing.
        if (statusText == null)
            return ZelqConstants.Fail;
        // Three cases: no outage; an outage with a known end, which is put into the text; and an
        // outage whose end is null or an empty string, which gets the last text.
        statusText.Text = !TrovaneHelper.IsServiceUnavailable ? "점검중 아님 (정상)"
            : TrovaneHelper.GetServiceUnavailableUntilLocalString() is { Length: > 0 } until ? $"점검중 · {until} 까지"
            : "점검중 · 종료 시각 없음 (Retry-After 미제공)";
        return ZelqConstants.Success;
    }

    public int UpdateOnStartStatusText()
    {
        if (onStartStatusText == null)
            return ZelqConstants.Fail;
        onStartStatusText.Text = IsOnStartEnabled ? "다음 실행부터 점검 : 켜짐" : "다음 실행부터 점검 : 꺼짐";
        return ZelqConstants.Success;
    }

    [Template(nameof(ServiceUnavailableCheatView))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var scroll = parent.FlatScroll();
        // Made before the card, since the labels are stored in its fields and the buttons bind to
        // its methods.
        var view = scroll.Add<ServiceUnavailableCheatView>();
        var card = scroll.Content!.FlatCard();
        card.FlatHeading("Maintenance", "HTTP 503");
        view.statusText = card.FlatText("", 30);
        view.onStartStatusText = card.FlatText("");
        card.FlatButton("Show the alert").OnClick(view.OnClickShowAlert);
        card.FlatNote("The buttons below only redraw these lines. For a real outage use the command \"maintenance\" of ./serve.",
            colour: Pal.InkSoft);
        // Starts filled with the default, so BlockSeconds gives 60 from the field itself until
        // someone types.
        view.blockSecondsInput = card.FlatLine("Seconds", nameof(BlockSeconds)).FlatField($"{DefaultBlockSeconds}");
        var setting = card.FlatRow();
        setting.FlatButton("Set with Retry-After").OnClick(view.OnClickSetWithRetryAfter);
        setting.FlatButton("Set without Retry-After").OnClick(view.OnClickSetWithoutRetryAfter);
        var clearing = card.FlatRow();
        clearing.FlatButton("Clear").OnClick(view.OnClickClear);
        clearing.FlatButton("From the next start").OnClick(view.OnClickToggleOnStart);
        return view;
    });
}
