namespace Orbolo;

// What the launcher, the aim and the phases of a turn call of the rules of bubbles. A phase that isn't built ends at once.
partial class PuzzleCtrl
{
    // Match, drop and special bubbles
    public ZelqResult Match(Action<float> returnTime) => Now(returnTime);
    public ZelqResult AnimateRemainCount(int changeCount) => ZelqResult.Success;
    public ZelqResult SetUnlinkBubbles() => ZelqResult.Success;
    public ZelqResult Drop(List<BubbleSet> dropBubbleSets, List<BubbleSet> wingBubbleSets) => ZelqResult.Success;
    public ZelqResult StartFly(List<BubbleSet> wingBubbleSets) => ZelqResult.Success;
    public ZelqResult ActivateFairies(Dictionary<BubbleHandler, List<BubbleHandler>> dropBubbles, Action<float> returnTime) => Now(returnTime);
    public ZelqResult MoveFairyTransforms() => ZelqResult.Success;
    public ZelqResult ActivateOrb(Action<float> returnTime) => Now(returnTime);
    public ZelqResult SetRemainCloudState() => ZelqResult.Success;
    public ZelqResult CloudBubble(Action<float> returnTime) => Now(returnTime);
    public ZelqResult ActivateGenerators(Action<float> returnTime) => Now(returnTime);
    public ZelqResult ActivateLavaBubbles(Action<float> returnTime) => Now(returnTime);
    public ZelqResult ChangeRubberDuck() => ZelqResult.Success;
    public ZelqResult ChangeBubbleWithTurn() => ZelqResult.Success;

    public ZelqResult ChangeShooterStateAfterMatch()
    {
        shooterState = ShooterState.Stay;
        return ZelqResult.Success;
    }

    public ZelqResult BoardPosition(bool isStart, Action<float> returnTime) => Now(returnTime);
    public ZelqResult Bounce(GameObject? target, Vector3 offset, float factor, float distance) => ZelqResult.Success;

    static ZelqResult Now(Action<float> returnTime)
    {
        returnTime(0);
        return ZelqResult.Success;
    }


    // Covers
    public bool HandleSpiderWebMatch(BubbleHandler bubble, BubbleHandler cover, BubbleType hitType, int x, int y) => true;
    public bool HandleMysteryHatMatch(BubbleHandler bubble, BubbleHandler cover, int x, int y) => false;
    public bool HandleMudMatch(BubbleHandler bubble, BubbleHandler cover, BubbleType hitType, int x, int y) => true;
    public bool IsDeleteCover(BubbleHandler cover, BubbleHandler bubble) => false;
    public ZelqResult AnimationMatchCoverToScoreUpdate(BubbleHandler bubble, BubbleHandler cover) => ZelqResult.Success;

    // Areas and colours
    public List<Cell> GetBeamArea(bool isSuper) => [];
    public static ZelqResult CalculateLightningArea(int y, List<Cell> points) => ZelqResult.Success;
    public static ZelqResult CalculateMiniLightningArea(Cell center, List<Cell> points) => ZelqResult.Success;
    public List<Cell> GetArrowLeftUpMatchAreaPoints(Cell start) => [];
    public List<Cell> GetArrowRightUpMatchAreaPoints(Cell start) => [];
    public ZelqResult CheckBubbleGuideArea(Cell point, ref List<Cell> points) => ZelqResult.Success;
    public bool IsMatchTarget(BubbleHandler target, int matchColor) => target.bubbleInfo.c == matchColor;
    public static bool IsMatchableWithoutColor(Data.Rizuzi info, BubbleHandler? hitBubble) => false;
    public List<List<BubbleHandler>> GetColorTypeStepMatchBubbles(bool isMatch, BubbleHandler targetBubble, BubbleHandler hitBubble, float offsetTime) => [];

    // Score and end
    public ZelqResult InitComboScore() => ZelqResult.Success;
    public ZelqResult CheckBooster() => ZelqResult.Success;
    public ZelqResult ChargeBomb() => ZelqResult.Success;
    public ZelqResult EndGame() => ZelqResult.Success;
    public IEnumerator CoClearAnimation() { yield break; }
    public int TakePendingRecyclerClearBonusUnits() => 0;
    public Vector3 GetComboPosition(List<Vector3> positions) => default;

    // Launcher
    public List<int> CheckShooterColors() => grid.GetRemainColor(calculateColorLineCount);
    public ZelqResult CheckRemainShooter() => ZelqResult.Success;
    public ZelqResult ChangeMirrorBubble(Data.Rizuzi? bubble) => ZelqResult.Success;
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
