namespace Orbolo;

// Once for each player, an arrow points at the button that explains the album.
public partial class CollectionTabView
{
    const float TutorialHoldSeconds = 1;

    CancellationTokenSource? tutorialCts;

    static bool IsScreenTaken => Scene.CurrentPopup != null || PopupUtility.IsClosingPopup || CollectionTabGuide.IsShowing;

    [SkipExecTimeCheck]
    async Task ShowTutorialAfterDelayAsync(CancellationToken ct)
    {
        if (Album.tutorialCompleted)
            return;
        await WaitForTutorialClearScreenAsync(ct);
        if (this != null && isOnTab && IsActiveAndEnabled)
            ShowTutorialOnce();
    }

    /// <summary>Until the screen has been free for a second, during which nothing else may begin.</summary>
    [NonTryCatchable]
    static async Task WaitForTutorialClearScreenAsync(CancellationToken ct)
    {
        do
        {
            await Wait.Until(static () => !IsScreenTaken && !Scene.IsCollectionTutorialActive && !Scene.IsPopupBusy, ct);
            using var deferral = Scene.BeginCollectionTutorial();
            using var hold = new ScreenMultiLock();
            var end = Time.Unscaled + TutorialHoldSeconds;
            await Wait.Until(() => IsScreenTaken || Time.Unscaled >= end, ct);
        }
        while (IsScreenTaken);
    }

    /// <summary>It is noted first, so that it doesn't come again when he leaves early.</summary>
    void ShowTutorialOnce()
    {
        if (Album.tutorialCompleted || IsScreenTaken)
            return;
        Album.tutorialCompleted = true;
        if (!CollectionManager.SaveOrReload())
            return;
        using var _ = Scene.BeginCollectionTutorial();
        CollectionTabGuide.Show(infoButton, null, 0, OnClickInfo);
    }
}
