namespace Orbolo.Merge;

/// <summary>Asks before the last chance is given up, and closes with true when it is.</summary>
public class MergeQuitConfirmPopup : BasePopupHandler
{
    public override void OnClickClose() => OnClickContinue();

    [Template(nameof(MergeQuitConfirmPopup))]
    static GameObject Build() => EventFrame.Start<MergeQuitConfirmPopup>(
        MergeLooks.Look with { Title = "Are you sure?", Key = KeyColour.Coral },
        "Last chance to merge items and get rewards!\nIf you quit now, you'll miss out!", (popup, start) =>
        {
            start.RedButton("Quit").OnClick(popup.OnClickQuit);
            start.Button.OnClick(popup.OnClickContinue);
        }, button: "Continue", room: 16);

    void OnClickQuit() => Scene.CloseByNamePopup(nameof(MergeQuitConfirmPopup), true);

    void OnClickContinue() => Scene.CloseByNamePopup(nameof(MergeQuitConfirmPopup), false);
}
