/*
 * Shows a greeting whose one button closes it; the click handler is added in OnStart and taken off
 * in OnDestroy, not set in Build as in the other popups.
 */
namespace Orbolo;

/// <summary>Greets the player after an update of the game.</summary>
public class UpdatePopup : BasePopupHandler
{
    [Bound(Optional = true)] internal CustomButton? btnPlay;

    protected override void OnStart() => btnPlay.Live()?.Clicked.Add(OnClickClose);

    protected override void OnDestroy()
    {
        // Live() guards against a button that is unset or already destroyed when the popup goes.
        btnPlay.Live()?.Clicked.Remove(OnClickClose);
        base.OnDestroy();
    }

    [Template(nameof(UpdatePopup))]
    static GameObject Build() => NoticeFrame.Build<UpdatePopup>("New Update!", "notice_party", (popup, body) =>
    {
        body.NoticeText("Orbolo is fresh from the workshop, with new levels to pop. Have fun!");
        popup.btnPlay = body.NoticeButton("Play");
    }, Tone.Yellow);
}
