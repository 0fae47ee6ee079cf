namespace Orbolo;

// The outside of fairies, orbs, clouds, sparks, keys, the recycler, the colour choice, the shot finders and the snapshot.
partial class PuzzleCtrl
{
    // Orbs, clouds and fairies. A phase that isn't built ends at once.
    public ZelqResult ActivateOrb(Action<float> returnTime) => EndAtOnce(returnTime);
    public ZelqResult MoveFairyTransforms() => ZelqResult.Success;
    public ZelqResult SetRemainCloudState() => ZelqResult.Success;
    public ZelqResult CloudBubble(Action<float> returnTime) => EndAtOnce(returnTime);
    public ZelqResult ActivateFairies(Dictionary<BubbleHandler, List<BubbleHandler>> dropBubble, Action<float> returnTime) => EndAtOnce(returnTime);
    public bool AlreadyContainAll(List<List<BubbleHandler>> nextMatchBubbles, List<BubbleHandler> candidates) => false;
    public bool CheckAlreadyContain(BubbleHandler bubble, List<List<BubbleHandler>> nextMatchBubbles) => false;
    public List<List<BubbleHandler>> AddNextBubblesTemp(BubbleHandler bubble, List<List<BubbleHandler>> nextMatchBubbles) => nextMatchBubbles;
    public List<List<BubbleHandler>> AddNextMatchBubbles(BubbleHandler hitBubble, List<List<BubbleHandler>> nextMatchBubbles, int hitColor, bool isContainIceBubble, bool isFireball, BubbleHandler fairyBubble) => nextMatchBubbles;
    public ZelqResult RemoveTargetBubble(List<BubbleHandler> candidates, BubbleHandler fairyBubble) => ZelqResult.Success;
    public int GetHitColor(BubbleHandler hitBubble, BubbleHandler fairyBubble) => hitBubble.bubbleInfo.c;
    public ZelqResult SetBubbleHitColor(BubbleHandler bubble, int hitColor) => ZelqResult.Success;
    public (int Count, float Time) GetTimeList(List<List<BubbleHandler>> nextMatchBubbles) => (0, 0);
    public float GetTimeCount(List<List<BubbleHandler>> nextMatchBubbles, float time) => time;

    static ZelqResult EndAtOnce(Action<float> returnTime)
    {
        returnTime(0);
        return ZelqResult.Success;
    }

    // Butterflies' sparks
    public ZelqResult OnNestAnimationComplete() => ZelqResult.Success;
    public ZelqResult OnIconArrivedAtMission() => ZelqResult.Success;
    public ZelqResult ApplyButterflySparkBallConversion() => ZelqResult.Success;
    public bool IsNormalShooterSlot(BubbleHandler? slot) => slot != null;
    public (BubbleHandler? Slot, int FinalLevel, bool ApplyChange) FindSlotForSingleSpark() => default;
    public ZelqResult ApplySparkDataToSlot(BubbleHandler slot, int finalCount) => ZelqResult.Success;
    public IEnumerator CoAnimateSingleDot(GameObject dot, BubbleHandler slot, bool applyChange, int dispatchToken) { yield break; }
    public ZelqResult CleanupInFlightCount(BubbleHandler slot) => ZelqResult.Success;

    // Colour choice
    public ZelqResult ChangeColorWithColorSplash(BubbleHandler? hitBubble, bool isChangeWithEffct) => ZelqResult.Success;
    public static bool IsChangeColorWithBubble(BubbleType type) => false;
    public bool TrySelectValidatedChangeColor(out int color) { color = 0; return false; }

    // Recycler
    public ZelqResult ResetRecyclerForLevel() => ZelqResult.Success;
    public ZelqResult ReleaseRecyclerLevelColors() => ZelqResult.Success;
    public ZelqResult HideRecyclerForLevel() => ZelqResult.Success;
    public void UpdateRecyclerTouchRelease() { }
    public bool BeginRecyclerTouch() => false;
    public bool IsOverUIButton(Vector2 screenPoint) => false;
    public bool CanUseRecycler() => false;
    public bool IsRecyclerDimmed => false;
    public ZelqResult OnRecyclerTap() => ZelqResult.Success;
    public ZelqResult InsertShooterToRecycler() => ZelqResult.Success;
    public ZelqResult EquipMiniLightning() => ZelqResult.Success;
    public ZelqResult OnMiniLightningFired() => ZelqResult.Success;
    public ZelqResult OnMiniLightningCancelled() => ZelqResult.Success;
    public ZelqResult ChargeRecyclerByMatch(BubbleHandler? shot, List<List<BubbleHandler>>? stepMatchBubbles) => ZelqResult.Success;
    public ZelqResult PlayRecyclerGift(int sortingLayerId, int sortingOrder, Action? onDone) { onDone?.Invoke(); return ZelqResult.Success; }
    public int PendingRecyclerClearBonusUnits => 0;
    public BubbleHandler? TakeRecyclerClearBonusBubble(out int units) { units = 0; return null; }
    public int TakePendingRecyclerClearBonusUnits() => 0;

    // Launcher slots
    public ZelqResult SetReadyEffect(BubbleHandler? bubble, bool isActive) => ZelqResult.Success;
    public ZelqResult RedrawShooterSlot(BubbleHandler slot, Data.Rizuzi info) => slot.SetData(info, BubbleState.Stay, false, true);
    public ZelqResult ResyncShooterActiveState() => ZelqResult.Success;

    // Snapshot
    public bool IsButterflyAnimationPending => false;
    public bool IsButterflyFlightPending => false;
    public ZelqResult TryFlushSessionCheckpoint() => ZelqResult.Success;
    public ZelqResult RaiseSessionCheckpoint(PlaySessionLifecycle lifecycle) => ZelqResult.Success;
    public ZelqResult EnterFailPending() => ZelqResult.Success;
    public ZelqResult CaptureInto(PlaySessionSnapshot? snapshot) => ZelqResult.Success;
    public bool CreateBubblesFromSnapshot(PlaySessionSnapshot snapshot) => false;
    public ZelqResult ApplyRestoredState(PlaySessionSnapshot? snapshot) => ZelqResult.Success;

    // Shot finders
    public List<int> CheckShooterColors() => grid.GetRemainColor(calculateColorLineCount);
    public static int GetExistingCsbCount(BubbleHandler? slot) => 0;
    public int RecyclerInsertsToFull => 0;
    public bool CanFinishRecyclerCharge => false;
    public Vector3 FindBestDirectionWithCsb(out bool success, out float score) => Glimmet.FindBestDirection(out success, out score);
    public Vector3 FindBestDirectionCheckingPop(out bool success, out float score, out bool canPop, List<(Vector3 Direction, Cell Landing, Cell Center)>? pairSamples)
    {
        canPop = false;
        return FindBestDirectionWithCsb(out success, out score);
    }
    public bool TryChoosePairShot(List<(Vector3 Direction, Cell Landing, Cell Center)> pairSamples, bool canInsert, bool canUseMiniLightning, out Vector3 pairDir, out bool isBySwap) { (pairDir, isBySwap) = (default, false); return false; }
    public bool TryFindMiniLightningDirection(out Vector3 bestDir, out float bestScore) { (bestDir, bestScore) = (default, -999); return false; }
    public List<Cell> GetMiniLightningAreaForSolver() => [];
}

partial class KeyLockController
{
    public ZelqResult InitializeChainMap(PuzzleCtrl pc) => ZelqResult.Success;
    public ZelqResult UpdateKeyLockState(PuzzleCtrl pc) => ZelqResult.Success;

    /// <param name="coverOnKey">What lay over a key that fell.</param>
    public ZelqResult AnimateMatchKey(PuzzleCtrl pc, BubbleHandler key, BubbleHandler? coverOnKey) => ZelqResult.Success;
    public ZelqResult AddMatched(BubbleHandler bubble, float delay, Tween? tweener) => ZelqResult.Success;
    public float CheckMatched(PuzzleCtrl pc) => 0;
    public ZelqResult Reset() => ZelqResult.Success;
}
