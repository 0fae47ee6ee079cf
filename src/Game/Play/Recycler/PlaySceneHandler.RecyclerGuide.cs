/*
 * Tells the player about the recycler in a popup, then lets the gift bubbles fly in while a second
 * popup points at the machine. ShowRecyclerUpdateGuideAsync does nothing unless level set-up has
 * raised isRecyclerUpdateGuideGame. It hands the level's id on to PlayRecyclerGiftAsync, and both
 * compare it with the current one after waiting, so that nothing is played into a level loaded
 * meanwhile.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;

namespace Orbolo;

// Tells about the bubble recycler to players who were past its level when it came, and gives them two bubbles for it.
partial class PlaySceneHandler
{
    const string RecyclerUpdateTitle = "New Update!";
    const string RecyclerUpdateHeader = "Meet the Rizuzi UFO!";
    const string RecyclerUpdateDescription = "Charge the UFO with 3 bubbles to get a Mini Lightning booster!";
    const string RecyclerUpdateButtonText = "Continue";
    const string RecyclerGiftMessage = "2 Gift Bubbles!";

    [SkipExecTimeCheck]
    public async Task ShowRecyclerUpdateGuideAsync()
    {
        if (!isRecyclerUpdateGuideGame)
            return;
        var game = recyclerTutorialGameId;
        // Saved before the popup opens, so quitting while it is open does not bring the guide
        // back. The flag isRecyclerUpdateGuideGame stays set, because the later lessons of this
        // level choose their texts by it.
        PlayerPrefsHelper.SetBool(UpdateGuideShownKey, true);
        Preferences.Save();
        await Scene.ShowAsync(nameof(TutorialUpdatePopup), new TutorialInfo.UpdateTutorial(
            RecyclerUpdateTitle, RecyclerUpdateHeader, RecyclerUpdateDescription, UpdateGuidePictureName, RecyclerUpdateButtonText,
            BubbleRecyclerVfxTuning.Instance.updatePopupWindowHeight));
        if (game == recyclerTutorialGameId)
            await PlayRecyclerGiftAsync(game);
    }

    /// <summary>The popup takes no taps: it stays until the gifts have arrived.</summary>
    [SkipExecTimeCheck]
    public async Task PlayRecyclerGiftAsync(int gameId)
    {
        if (puzzleCtrl.RecyclerView == null)
            return;
        var lesson = RecyclerLesson(RecyclerGiftMessage, "recycler_gift", isFinger: false,
            puzzleCtrl.RecyclerGiftCenter.Y + RecyclerGiftMessageOffsetY);
        var isShown = false;
        var isDone = false;
        var popup = Scene.ShowWithOutcomeAsync("TutorialPopup", new object[] { lesson, new[] { Machine }, overlayHandler }, () =>
        {
            isShown = true;
            if (gameId != recyclerTutorialGameId)
                return;
            // The gifts are drawn one order above the popup's canvas, or else its mask would cover
            // them. Without a live canvas they get layer 0 and order 0.
            var (layer, order) = Scene.CurrentPopup.Live()?.Canvas.Live() is { } canvas
                ? (SortingLayers.IndexOf(canvas.SortingLayer), canvas.Order + 1)
                : (0, 0);
            puzzleCtrl.PlayRecyclerGift(layer, order, () => isDone = true);
        });
        // Ends when the popup closes by itself or, once it has been shown, when the gifts have
        // arrived or another level is loaded.
        await Wait.Until(() => popup.IsCompleted || isShown && (isDone || gameId != recyclerTutorialGameId), Alive);
        if (!popup.IsCompleted)
            Scene.CloseByNamePopup("TutorialPopup");
        await popup;
    }
}
