/*
 * Puts one question and hands the answer back as the close result, without changing any game state
 * itself. Quit gives true; Continue and the close button both give false.
 */
namespace Orbolo.Merge;

/// <summary>Asks before the last chance is given up, and closes with true when it is.</summary>
public class MergeQuitConfirmPopup : BasePopupHandler
{
    [Bound] internal Image scenery = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        MergeSeasonAssets.ApplyImage(scenery, MergeTheme.Current.topBgImage);
        return base.OnWillEnter(param);
    }

    /// <summary>
    /// Closing counts as Continue, so that only a press on Quit can give up the chance.
    /// </summary>
    public override void OnClickClose() => OnClickContinue();

    [Template(nameof(MergeQuitConfirmPopup))]
    static GameObject Build() => EventFrame.Start<MergeQuitConfirmPopup>(
        MergeLooks.Look with { Title = "Are you sure?", Key = KeyColour.Coral },
        "Last chance to merge items and get rewards!\nIf you quit now, you'll miss out!", (popup, start) =>
        {
            popup.scenery = start.Scenery();
            // The added red button is the one that quits, while the frame's main button keeps the
            // player in the game.
            start.RedButton("Quit").OnClick(popup.OnClickQuit);
            start.Button.OnClick(popup.OnClickContinue);
        }, button: "Continue", room: 16);

    void OnClickQuit() => Scene.CloseByNamePopup(nameof(MergeQuitConfirmPopup), true);

    void OnClickContinue() => Scene.CloseByNamePopup(nameof(MergeQuitConfirmPopup), false);
}
