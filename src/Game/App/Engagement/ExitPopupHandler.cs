/*
 * Asks whether to quit, with two buttons that Build connects to closing with yes or no; acting on
 * the answer is left to the caller, as nothing here ends the game.
 */
namespace Orbolo;

/// <summary>Asks before the game ends. It closes with true to quit.</summary>
public class ExitPopupHandler : BasePopupHandler
{
    [Bound] internal Label playonText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Build leaves this label empty; the translated text goes in at entry, in English "Play
        // on!".
        playonText.Write("{0}!", LocalizationHelper.GetString("Play on"));
        return ZelqResult.Success;
    }

    [Template("ExitPopup")]
    static GameObject Build() => NoticeFrame.Build<ExitPopupHandler>("Quit Game", "notice_night", (popup, body) =>
    {
        body.NoticeText("Do you want to leave? Your progress is kept.", lines: 2);
        body.NoticeChoice("Quit", Tone.Red, -1).OnClick(popup.CloseWithYes);
        popup.playonText = body.NoticeChoice("", Tone.Green, 1).OnClick(popup.CloseWithNo).GetButtonText()!;
    }, more: -70);
}
