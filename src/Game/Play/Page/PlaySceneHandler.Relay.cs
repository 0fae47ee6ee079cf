/*
 * Passes pops, the first shot, the count of moves and butterflies on to the events and the page's
 * own displays. The events are reached through Director.ManagedEvents, other features directly.
 * OnParkBubble does most of its work only for a level's first shot.
 */
namespace Orbolo;

// Tells the features what happens in a turn.
partial class PlaySceneHandler
{
    /// <summary>Levels that were cleared before don't count, unless there are no others left.</summary>
    public void OnPopBubble(GameMode mode, int bubbleType, int matchedColor)
    {
        // With level 20 as the highest cleared, pops in 20 are skipped and those in 21 count; at
        // the highest level both count.
        if (currentlevel is null || !PlayerInfo.IsMaxLevel && currentlevel.levelNumber <= PlayerInfo.HighestClearedLevelNumber)
            return;
        foreach (var manager in Director.ManagedEvents)
            manager.OnPopBubble(bubbleType, matchedColor);
    }

    public void OnParkBubble(int commonShootCount)
    {
        PlaySessionRestoreManager.IsNextSaveOlder = false; // what the events take and count from here on is in it
        // Everything below belongs to the first shot alone.
        if (commonShootCount != 1)
            return;

        var level = currentlevel!;
        var isHighestLevel = IsNewOrLeague;
        foreach (var manager in Director.ManagedEvents)
            manager.OnFirstShoot(isHighestLevel);
        WipeUpManager.Instance.OnFirstShoot(isHighestLevel);
        if (PlayerInfo.HighestClearedLevelNumber < level.levelNumber)
            FirstTryClearHelper.TrySetState(FirstTryClearHelper.State.Enter);
        HardLevelBundleAdState.OnFirstShot(level.difficultyType, isHighestLevel);
        VantrelRushHelper.SetTryLevelHistory(level.levelNumber);
        // The next LoadLevel reads this and no longer takes the level for a first try.
        if (gameMode == GameMode.League)
            VantrelLeagueHelper.CurLeagueRetryState = true;
        KeepFirstShot();
    }

    public void OnMoveLeft(int count)
    {
        foreach (var manager in Director.ManagedEvents)
            manager.OnMoveLeft(count);
        // Equality keeps the sound and the notice from coming back with every move below the
        // threshold; the red number in OnRemainCount uses <= and stays.
        if (count == PuzzleCtrl.OutOfMovesThreshold)
        {
            SoundWrapper.Play("play_10move");
            StartRoutine(ComoveLeftText());
        }
        RefreshAddMoveAd(count);
    }

    public void OnButterflyArrivedAtNest()
    {
        if (remainCount.Live()?.transform.Parent.Live() is not { } box)
            return;
        // A second butterfly can arrive during the punch. Without the stop and the reset, the new
        // punch would start from a swollen box.
        Tweens.Kill(box);
        box.LocalScale = Vector3.One;
        Tween.PunchScale(box, 0.2f, 0.3f, vibrato: 1, elasticity: 1);
    }
}
