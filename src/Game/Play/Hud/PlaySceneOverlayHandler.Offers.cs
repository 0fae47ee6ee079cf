/*
 * Shows one of two video buttons beside the moves left and dims them during a shot. ShowAddMove
 * picks and places the button, HideRewardAds removes both, and OnLateUpdate sets their alpha from
 * the aim and from the hold that UpdateShotHold keeps.
 */
namespace Orbolo;

// The offer of more moves for a video.
partial class PlaySceneOverlayHandler
{
    /// <param name="worldY">The height of the moves left.</param>
    public ZelqResult ShowAddMove(float worldY, bool isRecyclerLevel)
    {
        // Without a UFO button, a recycler level falls back to the ordinary one.
        var usesUfo = isRecyclerLevel && btnRewardAdUfo != null;
        btnRewardAdUfo.Live()?.gameObject.SetActive(usesUfo);
        btnRewardAd.gameObject.SetActive(!usesUfo);
        var shown = usesUfo ? btnRewardAdUfo! : btnRewardAd;
        // Counted in cells, so it is multiplied by the board's scale to become a world height.
        var lift = usesUfo ? UfoAdCellsAboveMoveCount * puzzleCtrl!.transform.WorldScale.Y : 0;
        shown.transform.Position = shown.transform.Position with { Y = worldY + lift };
        return ZelqResult.Success;
    }

    public ZelqResult HideAddMove()
    {
        HideRewardAds();
        return ZelqResult.Success;
    }

    public void HideRewardAds()
    {
        btnRewardAd.gameObject.SetActive(false);
        btnRewardAdUfo.Live()?.gameObject.SetActive(false);
    }

    /// <summary>The offers are dim while the player aims and while a shot is on its way.</summary>
    protected override void OnLateUpdate()
    {
        if (puzzleCtrl == null)
            return;
        UpdateShotHold(puzzleCtrl);
        var alpha = isAdShotHeld || puzzleCtrl.IsTouchAiming ? BubbleRecyclerVfxTuning.Instance.dimAlpha : 1;
        SetAlpha(rewardAdGroup, alpha);
        SetAlpha(rewardAdUfoGroup, alpha);
    }

    /// <summary>
    /// The hold starts when a shot flies and outlasts the landing. It ends when the next shot is
    /// ready, the recycler is busy or equipped, or the game is in FINAL or OVER.
    /// </summary>
    void UpdateShotHold(PuzzleCtrl puzzle)
    {
        if (puzzle.IsShotFlying)
            isAdShotHeld = true;
        else if (isAdShotHeld)
            isAdShotHeld = !(puzzle.IsReadyForNextShot || puzzle.RecyclerState is { IsBusy: true } or { IsEquipped: true }
                || puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER);
    }

    static void SetAlpha(CanvasGroup? group, float alpha)
    {
        // Writes only on a real change, as this runs every frame.
        if (group != null && !group.Alpha.Approximately(alpha))
            group.Alpha = alpha;
    }
}
