/*
 * Announces boosters that have charged, starts their lessons, and grants the moves earned with a
 * video. OnBoosterFire and OnBoosterBeam both use ShowNotice, which plays one animator, hides the
 * other and tidies up when CoWaitAnimation calls back. If IsLesson agrees, HoldForLesson locks the
 * screen: for the bomb already in OnWillChargeBomb, before OnBoosterFire, for the beam in
 * OnBoosterBeam itself.
 */
namespace Orbolo;

// Boosters that have charged during the level.
partial class PlaySceneHandler
{
    /// <summary>How the notices slide: with the player's hints on they point to the booster.</summary>
    static readonly int PlayWithSideState = Animator.Hash("side_on"), PlayWithoutSideState = Animator.Hash("side_off");

    /// <summary>The first one in the level that introduces a booster is explained, unless this shot ends the level.</summary>
    [NonTryCatchable]
    bool IsLesson(int chargeCount, int boosterLevel) =>
        chargeCount == 1 && currentlevel!.levelNumber == boosterLevel && puzzleCtrl.remainCount > 0 && !puzzleCtrl.IsClear();

    /// <summary>Nothing may be touched until the lesson about the first bomb begins.</summary>
    public void OnWillChargeBomb(int dropCount, int bombChargeCount)
    {
        // This charge isn't counted yet, hence the one added: a count of 0 makes it the first,
        // which IsLesson looks for.
        if (dropCount >= PuzzleCtrl.boosterDropCount && IsLesson(bombChargeCount + 1, TutorialInfo.BombLevel))
            HoldForLesson();
    }

    [NonTryCatchable]
    void HoldForLesson()
    {
        // Runs alongside and isn't awaited. If a lock is still there after LongestLock, or once
        // this page is gone, it is taken off.
        ForceScreenUnlock().Forget();
        ScreenMultiLock.Lock();
    }

    public void OnBoosterFire(int chargeCount)
    {
        // Decided now and not in the callback, as the remaining moves may have changed by the time
        // the notice has played.
        var isLesson = IsLesson(chargeCount, TutorialInfo.BombLevel);
        ShowNotice(bombAnimator, beamShotAnimator, () =>
        {
            // Asked only when the notice is over, because the bomb may have been used by then.
            if (!isLesson && puzzleCtrl.hasFireBubble)
                puzzleCtrl.fireComboProgress.ActivateArrow();
        });
        if (isLesson)
            ShowChargingItemTutorialAsync(2).Forget();
    }

    public void OnBoosterBeam(int chargeCount)
    {
        ShowNotice(beamShotAnimator.Live()!, bombAnimator, null);
        if (!IsLesson(chargeCount, TutorialInfo.BeamShotLevel))
            return;
        HoldForLesson();
        ShowChargingItemTutorialAsync(4).Forget();
    }

    [NonTryCatchable]
    void ShowNotice(Animator shown, Animator? other, Action? onDone)
    {
        // Both notices can be due close together; the newer one replaces the older.
        other.Live()?.gameObject.SetActive(false);
        shown.gameObject.SetActive(true);
        shown.Play(PlayerInfo.EnableBoosterHints ? PlayWithSideState : PlayWithoutSideState);
        StartRoutine(CoWaitAnimation(shown, () =>
        {
            onDone?.Invoke();
            puzzleCtrl.BlockComboText();
            shown.Live()?.gameObject.SetActive(false);
        }));
    }

    /// <summary>Calls back when the state that an animator is in has played out.</summary>
    public IEnumerator CoWaitAnimation(Animator animator, Action? callback)
    {
        // The animator needs a frame to enter the state just played; without it the hash could be
        // that of the state before.
        yield return null;
        var state = animator.Current().Hash;
        while (animator.IsInTransition())
            yield return null;
        // Ends at 99 percent of the state, or earlier if the animator has gone on to another one.
        while (animator.Current() is { NormalizedTime: < 0.99f } now && now.Hash == state)
            yield return null;
        yield return null;
        callback?.Invoke();
    }

    public static bool AnimatorIsPlaying(Animator animator, string stateName)
    {
        var now = animator.Current();
        return stateName.Length == 0 ? now.NormalizedTime < now.Length : now.Name == stateName && !now.IsDone;
    }

    public void OnClickAddMove()
    {
        if (puzzleCtrl.GetShooterState() != ShooterState.Stay)
            return;
        // Taken before the popup opens, so that offer and grant are logged under the same level.
        var path = LevelPath;
        Scene.ShowPopup("MoreBubblesPopup", path, result =>
        {
            if (result is true)
                GrantMovesOfVideo(path);
        });
    }

    void GrantMovesOfVideo(string path)
    {
        const int moves = 3;
        hasEarnedAddMove = true;
        overlayHandler.HideAddMove();
        puzzleCtrl.AddMove(moves, isContinue: false);
        LogHelper.SendCustomContinue("", TillowStatus.USE, "event_luckychance", "move", moves, path, isInst: true);
        RecordEarnMove(moves);
        // Captured last, so the kept session includes the added moves.
        CapturePlaySession(PlaySessionRestore.PlaySessionLifecycle.InProgress, "광고무브");
    }
}
