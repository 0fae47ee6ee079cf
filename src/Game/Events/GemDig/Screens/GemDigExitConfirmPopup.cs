/*
 * Shows the remaining pickaxes and reports the player's choice as the popup's closing value. It
 * changes neither the pickaxes nor the round, so whoever opened it has to act on the result.
 */
namespace Orbolo;

/// <summary>Asks before the last chance is given up, and closes with true when it is.</summary>
public class GemDigExitConfirmPopup : BasePopupHandler
{
    [Bound] internal Label txtPickaxeCount = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Set at entry, since Build just lays out the label and the wallet's count changes during
        // play.
        txtPickaxeCount.SetNumber(GemDigManager.Instance.UserData.pickaxes);
        return base.OnWillEnter(param);
    }

    [Template(nameof(GemDigExitConfirmPopup))]
    static GameObject Build() => EventFrame.Start<GemDigExitConfirmPopup>(GemDigPopup.Look,
        "You still have pickaxes to use! If you quit now, you'll lose them.", (popup, start) =>
        {
            popup.txtPickaxeCount = start.Room.TokenCount("icon_pickaxe", -130, 0, width: 150);
            start.Room.Button("Quit", Tone.Red, 220, 80).At(100, 0).OnClick(popup.OnClickQuit);
            start.Button.OnClick(popup.OnClickBack);
            // The close button counts as Continue, so dismissing the popup gives nothing up.
            start.TakeClose().OnClick(popup.OnClickBack);
        }, button: "Continue", room: 90);

    void OnClickQuit() => Scene.CloseByNamePopup(nameof(GemDigExitConfirmPopup), true);

    void OnClickBack() => Scene.CloseByNamePopup(nameof(GemDigExitConfirmPopup), false);
}
