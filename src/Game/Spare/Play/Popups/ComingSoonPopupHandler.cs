/*
 * Shows a fixed notice with an OK button, which takes the same way out as the close action: the
 * button sound, then closing by name.
 */
namespace Orbolo;

/// <summary>Says that more levels are on their way.</summary>
public class ComingSoonPopupHandler : BasePopupHandler
{
    /// <summary>
    /// Names both the template and the popup to close, so the two have to stay equal.
    /// </summary>
    const string PopupName = "ComingSoonPopup";

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        return SoundWrapper.Play("popup_in");
    }

    public void OnClickOk() => OnClickClose();

    public override void OnClickClose()
    {
        SoundWrapper.Play("common_button");
        Scene.ClosePopup(PopupName);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<ComingSoonPopupHandler>("Coming Soon", new(600, 620), (popup, body) =>
    {
        body.SkyWindow(552, 300).At(0, 120).Icon("icon_map", 170).At(0, -16).Bobbing();
        body.Label("New levels are on their way!", TextLook.Heading, 520).At(0, -84);
        body.Button("OK", width: 280).At(0, -206).OnClick(popup.OnClickOk);
    });
}
