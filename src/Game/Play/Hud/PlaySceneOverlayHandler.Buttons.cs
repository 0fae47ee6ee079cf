/*
 * Passes taps on the overlay to the puzzle or the page. Pause and the video offer get through only
 * while the game waits for a shot, whereas skipping, cancelling an item and the cheats do not ask
 * for that.
 */
namespace Orbolo;

// What the buttons do.
partial class PlaySceneOverlayHandler
{
    /// <summary>The clear animation runs; whoever has seen it goes on.</summary>
    public ZelqResult ShowTapToSkip(Vector3 shooterPos)
    {
        btnTapToSkip.gameObject.SetActive(true);
        var label = btnTapToSkip.GetInChildren<Label>(includeInactive: true)!;
        // Only the height changes: 1.5 units above the shooter, wherever that stands on this
        // screen.
        label.transform.Position = label.transform.Position with { Y = shooterPos.Y + 1.5f };
        Tween.Color(label, new Tint(0, 0, 0, 0), Tint.White, 0.5f);
        Tween.Alpha(bottomCanvasGroup, 0, 0.25f).Id(bottomCanvasGroup);
        puzzleCtrl.Live()?.beamComboProgress.SetSuperBooster(false);
        return ZelqResult.Success;
    }

    public void OnClickTapToSkip()
    {
        // Hidden before the skip, so a second tap finds no button.
        btnTapToSkip.gameObject.SetActive(false);
        puzzleCtrl.Live()?.Skip(fromEditor: false);
    }

    public void OnClickItemCancel() => puzzleCtrl.Live()?.ItemCancel();

    public void OnClickRewardAd()
    {
        if (IsWaitingForShot)
            Page.Live()?.OnClickAddMove();
    }

    public void OnClickPause()
    {
        if (IsWaitingForShot)
            Page.Live()?.ShowPausePopup();
    }

    /// <summary>
    /// True only with a live puzzle in play, an idle pump and a shooter at rest. Without a puzzle
    /// the pattern fails and the tap is dropped.
    /// </summary>
    bool IsWaitingForShot =>
        puzzleCtrl.Live() is { State: GAMESTATE.PLAY, Pump.State: PUMP_STATE.IDLE } puzzle && puzzle.GetShooterState() == ShooterState.Stay;

    // For developers

    public void CheatClear() => Page.Live()?.CheatClear();

    public void CheatFail() => Page.Live()?.CheatFail().Forget();

    public void CheatBombCharge() => Page.Live()?.CheatBombCharge();

    public void CheatBeamCharge() => Page.Live()?.CheatBeamCharge();
}
