/*
 * Asks once more before one copy of the progress replaces the other. OnWillEnter takes the chosen
 * copy, draws it, words the warning by its side and places the buttons; any other parameter is
 * refused before something is drawn. No save is touched here: the popup only answers yes or no,
 * and its opener acts on that.
 */
namespace Orbolo;

/// <summary>Shows the chosen copy once more, with a warning that it replaces the other. It closes with true when confirmed.</summary>
public class SyncInProgressConfirmPopupHandler : BasePopupHandler
{
    const float ButtonY = -340;

    [Bound] internal Label descriptionText = null!;
    [Bound] internal ProgressDrawer confirmProgress = null!;
    [Bound] internal CustomButton cancel = null!, confirm = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not SyncInProgressParameter side)
            return Refuse(ZelqResult.Success);
        if (!Validator.ValidateSerializeFields(this))
            return this.CloseUnseen();
        // Only one copy is shown, so there is nothing to recommend it over.
        confirmProgress.DrawProgress(side, isRecommend: false);
        RedrawTexts(side);
        PlaceButtons(side);
        return ZelqResult.Success;
    }

    void RedrawTexts(SyncInProgressParameter side) =>
        RtlTextHelper.SetText(descriptionText, side.where == SyncInProgressParameter.Where.SERVER
        ? LocalizationHelper.GetString("Server progress will overwrite your current progress")
        : LocalizationHelper.GetString("Current progress will overwrite your server progress"));

    /// <summary>"Cancel" lies where the copy was just chosen, so a second tap there doesn't confirm.</summary>
    void PlaceButtons(SyncInProgressParameter side)
    {
        // The server's "Keep" button lies at x -146 in the conflict popup, so for that copy
        // "Cancel" goes to -130 and "Confirm" to 130; for the device's copy they change places.
        var x = side.where == SyncInProgressParameter.Where.SERVER ? -130 : 130;
        cancel.At(x, ButtonY);
        confirm.At(-x, ButtonY);
    }

    [Template("SyncInProgressConfirmPopup")]
    static GameObject Build() => PopupFrame.Build<SyncInProgressConfirmPopupHandler>("Are you sure?", new(600, 920), (popup, body) =>
    {
        popup.descriptionText = body.Label("", TextLook.Body, lines: 2).At(0, 320);
        popup.confirmProgress = ProgressDrawer.Build(body).At(0, 4);
        popup.cancel = body.Button("Cancel", Tone.Plain).At(-130, ButtonY).OnClick(popup.CloseWithNo);
        popup.confirm = body.Button("Confirm").At(130, ButtonY).OnClick(popup.CloseWithYes);
    });
}
