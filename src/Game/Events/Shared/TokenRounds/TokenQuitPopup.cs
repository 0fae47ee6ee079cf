/*
 * Shows the tokens at stake and reports the player's choice: Quit closes with true, while Continue
 * and the close button close with false. It changes no record itself, so whoever opened it has to
 * act on the result.
 */
namespace Orbolo;

/// <summary>Asks before a last chance is given up, and closes with true when it is.</summary>
public abstract class TokenQuitPopup : BasePopupHandler
{
    [Bound] internal Label txtTokenCount = null!;

    protected abstract TokenRoundManager Game { get; }

    public override ZelqResult OnWillEnter(object? param)
    {
        txtTokenCount.SetNumber(Game.Record.Tokens);
        return base.OnWillEnter(param);
    }

    protected static GameObject Build<T>(EventLook look, string warning, string tokenIcon) where T : TokenQuitPopup, new() =>
        EventFrame.Start<T>(look, warning, (popup, start) =>
        {
            popup.txtTokenCount = start.Room.TokenCount(tokenIcon, 10, 10, width: 150);
            start.RedButton("Quit").OnClick(popup.OnClickQuit);
            start.Button.OnClick(popup.OnClickContinue);
            start.TakeClose().OnClick(popup.OnClickContinue);
        }, button: "Continue", room: 60);

    /// <summary>
    /// GetType gives the concrete subclass, so the popup must be open under that class's name.
    /// </summary>
    void OnClickQuit() => Scene.CloseByNamePopup(GetType().Name, true);

    void OnClickContinue() => Scene.CloseByNamePopup(GetType().Name, false);
}
