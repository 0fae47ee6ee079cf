/*
 * Serves the launcher slots, the session snapshot and the search for a good shot. A slot is
 * redrawn by the bubble's own SetData, shooter colours come from the grid, and directions come
 * from Glimmet. Snapshot calls report success but capture and restore nothing, and the searches
 * for a pair or a mini lightning shot find none.
 */
namespace Orbolo;

// The outside of fairies, orbs, clouds, sparks, keys, the recycler, the colour choice, the shot finders and the snapshot.
partial class PuzzleCtrl
{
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
    /// <summary>
    /// False says that no bubble was made, so the caller still needs a board from elsewhere.
    /// ApplyRestoredState reports success even for null and can't serve as that check.
    /// </summary>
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
        // Stays false even when a direction is found, so success and canPop have to be read apart.
        // pairSamples gets no entries.
        canPop = false;
        return FindBestDirectionWithCsb(out success, out score);
    }
    public bool TryChoosePairShot(List<(Vector3 Direction, Cell Landing, Cell Center)> pairSamples, bool canInsert, bool canUseMiniLightning, out Vector3 pairDir, out bool isBySwap) { (pairDir, isBySwap) = (default, false); return false; }
    /// <summary>
    /// The score of -999 goes with false, so a caller that compares scores alone still prefers a
    /// shot with a score of, say, 0.
    /// </summary>
    public bool TryFindMiniLightningDirection(out Vector3 bestDir, out float bestScore) { (bestDir, bestScore) = (default, -999); return false; }
    public List<Cell> GetMiniLightningAreaForSolver() => [];
}
