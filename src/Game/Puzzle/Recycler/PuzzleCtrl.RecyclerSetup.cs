using static Orbolo.BubbleConstants;

namespace Orbolo;

// Whether a level has the recycler, and its start.
partial class PuzzleCtrl
{
    /// <param name="isSolver">The level's number counts instead of the player's progress.</param>
    public static bool IsRecyclerAvailable(LiveOpsGateValue gate, int highestClearedLevel, int levelNumber, bool isSolver) =>
        gate.IsAvailable(isSolver ? levelNumber : highestClearedLevel + 1);

    /// <summary>Earlier levels get it once the player has seen it in its own.</summary>
    public static bool IsRecyclerShownOnLevel(LiveOpsGateValue gate, int highestClearedLevel, int levelNumber, bool isSolver,
        bool hasSeenUnlockLevel) =>
        IsRecyclerAvailable(gate, highestClearedLevel, levelNumber, isSolver)
        && (isSolver || hasSeenUnlockLevel || levelNumber == gate.UnlockLevel || highestClearedLevel >= gate.UnlockLevel);

    public ZelqResult ResetRecyclerForLevel()
    {
        RecyclerView.Live()?.ResetForLevel(false);
        GiveBackInserted();
        ReleaseRecyclerGiftBubbles();
        isRecyclerInsertTurn = isRecyclerInsertShot = isMiniLightningShot = false;
        recyclerState.Reset();
        recyclerBoardColorCount = CountLevelColorBubbles(currentLevel);

        var gate = LiveOps.Gate(BubbleRecycler.LiveOpsEventId, BubbleRecycler.DefaultUnlockLevel);
        RecyclerUnlockLevel = gate.UnlockLevel;
        IsRecyclerActive = currentLevel is not null && IsRecyclerShownOnLevel(
            gate, PlayerInfo.HighestClearedLevelNumber, currentLevel.levelNumber, isSolverRunning || isRecyclerByLevelNumber,
            PlayerPrefsHelper.GetBool(BubbleRecycler.UnlockLevelSeenKey, false));
        keepsRecyclerLevelColors = IsRecyclerActive && currentLevel!.levelNumber == RecyclerUnlockLevel;
        if (IsRecyclerActive && RecyclerView == null && currentPosition != null)
            RecyclerView = BubbleRecyclerView.Create(this, currentPosition);
        RecyclerView.Live()?.ResetForLevel(IsRecyclerActive);
        return ZelqResult.Success;
    }

    [FailureValue(0)]
    public int CountLevelColorBubbles(Data.Level? level) =>
        level?.bubbles?.Count(static bubble => bubble is not null && IsColorType(bubble.t, ignoreMirror: true)) ?? 0;

    /// <summary>For a level that can't explain it to the player.</summary>
    public ZelqResult HideRecyclerForLevel()
    {
        IsRecyclerActive = false;
        RecyclerView.Live()?.ResetForLevel(false);
        return ReleaseRecyclerLevelColors();
    }

    /// <summary>The level doesn't introduce the recycler after all, so the launcher follows the board as in any other.</summary>
    public ZelqResult ReleaseRecyclerLevelColors()
    {
        if (!keepsRecyclerLevelColors)
            return ZelqResult.Success;
        keepsRecyclerLevelColors = false;
        var before = shooter.Live()?.bubbleInfo?.c ?? -1;
        CheckRemainShooter();
        return shooter.Live()?.bubbleInfo is { } info && info.c != before ? ChangeMirrorBubble(info) : ZelqResult.Success;
    }

    public ZelqResult RefreshRecyclerView()
    {
        RecyclerView.Live()?.Refresh(recyclerState);
        return ZelqResult.Success;
    }
}
