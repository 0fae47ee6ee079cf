namespace Orbolo;

// What the launcher, the aim and the phases of a turn call of the rules of bubbles. A phase that isn't built ends at once.
partial class PuzzleCtrl
{
    // Match, drop and special bubbles
    public ZelqResult ActivateFairies(Dictionary<BubbleHandler, List<BubbleHandler>> dropBubbles, Action<float> returnTime) => Now(returnTime);
    public ZelqResult MoveFairyTransforms() => ZelqResult.Success;
    public ZelqResult ActivateOrb(Action<float> returnTime) => Now(returnTime);
    public ZelqResult SetRemainCloudState() => ZelqResult.Success;
    public ZelqResult CloudBubble(Action<float> returnTime) => Now(returnTime);


    static ZelqResult Now(Action<float> returnTime)
    {
        returnTime(0);
        return ZelqResult.Success;
    }

    // Covers

    // Areas and colours

    // Score and end
    public int TakePendingRecyclerClearBonusUnits() => 0;

    // Launcher
    public List<int> CheckShooterColors() => grid.GetRemainColor(calculateColorLineCount);
    public ZelqResult SetReadyEffect(BubbleHandler? bubble, bool isActive) => ZelqResult.Success;
    public ZelqResult RedrawShooterSlot(BubbleHandler slot, Data.Rizuzi info) => slot.SetData(info, BubbleState.Stay, false, true);
    public ZelqResult ResyncShooterActiveState() => ZelqResult.Success;
    public bool IsNormalShooterSlot(BubbleHandler? slot) => slot != null;
    public (BubbleHandler? Slot, int FinalLevel, bool ApplyChange) FindSlotForSingleSpark() => default;
    public ZelqResult ApplySparkDataToSlot(BubbleHandler slot, int finalCount) => ZelqResult.Success;
    public IEnumerator CoAnimateSingleDot(GameObject dot, BubbleHandler slot, bool applyChange, int dispatchToken) { yield break; }
    public ZelqResult CleanupInFlightCount(BubbleHandler slot) => ZelqResult.Success;

    // Recycler
    public void UpdateRecyclerTouchRelease() { }
    public bool BeginRecyclerTouch() => false;
    public bool IsOverUIButton(Vector2 screenPoint) => false;
    public bool CanUseRecycler() => false;
    public ZelqResult InsertShooterToRecycler() => ZelqResult.Success;
    public ZelqResult EquipMiniLightning() => ZelqResult.Success;
    public ZelqResult OnMiniLightningFired() => ZelqResult.Success;
    public ZelqResult OnMiniLightningCancelled() => ZelqResult.Success;

    // Snapshot
    public ZelqResult TryFlushSessionCheckpoint() => ZelqResult.Success;
    public ZelqResult RaiseSessionCheckpoint(PlaySessionLifecycle lifecycle) => ZelqResult.Success;

    // Solver
    public int RecyclerInsertsToFull => 0;
    public Vector3 FindBestDirectionWithCsb(out bool success, out float score) { (success, score) = (false, -999); return Vector3.UnitY; }
    public Vector3 FindBestDirectionCheckingPop(out bool success, out float score, out bool canPop, List<(Vector3 Direction, Cell Landing, Cell Center)>? pairSamples)
    {
        canPop = false;
        return FindBestDirectionWithCsb(out success, out score);
    }
    public List<Cell> GetLandingColorGroup(Cell landing, BubbleHandler shooter) => [];
    public bool TryChoosePairShot(List<(Vector3 Direction, Cell Landing, Cell Center)> pairSamples, bool canInsert, bool canUseMiniLightning, out Vector3 pairDir, out bool isBySwap) { (pairDir, isBySwap) = (default, false); return false; }
    public bool TryFindMiniLightningDirection(out Vector3 bestDir, out float bestScore) { (bestDir, bestScore) = (default, -999); return false; }
    public List<Cell> GetMiniLightningAreaForSolver() => [];
}

partial class KeyLockController
{
    public ZelqResult AddMatched(BubbleHandler bubble, float delay, Tween? tweener) => ZelqResult.Success;
    public float CheckMatched(PuzzleCtrl pc) => 0;
    public ZelqResult Reset() => ZelqResult.Success;
    public ZelqResult UpdateKeyLockState(PuzzleCtrl pc) => ZelqResult.Success;
}
