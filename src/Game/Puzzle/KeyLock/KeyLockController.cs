namespace Orbolo;

/// <summary>
/// Keys and locks. A key that pops or falls flies to a lock of its group; with the lock go the plates around it and another
/// key of the group. What was hit waits in a queue for its phase of the turn.
/// </summary>
public partial class KeyLockController
{
    /// <summary>A key or a lock whose effect is to come.</summary>
    public class MatchInfo
    {
        public BubbleHandler bubble = null!;
        public float delay;
        public Tween? tweener;

        /// <summary>What the view showed when it was hit. A lock's view may have gone back to the pool since.</summary>
        public Data.Rizuzi info = null!;
    }

    readonly Queue<MatchInfo> matched = [];

    /// <summary>The plates that hang on each lock.</summary>
    readonly Dictionary<BubbleHandler, List<BubbleHandler>> lockToChainsMap = [];

    public Queue<MatchInfo> Matched => matched;

    /// <summary>The launcher's colours follow the locks.</summary>
    public bool IsExistKeyLock { get; private set; }

    public ZelqResult InitializeChainMap(PuzzleCtrl pc)
    {
        Reset();
        lockToChainsMap.Clear();
        foreach (var lockBubble in pc.grid.GetCovers(BubbleType.Lock))
            if (FindChains(pc.grid, lockBubble) is { Count: > 0 } chains)
                lockToChainsMap[lockBubble] = chains;
        IsExistKeyLock = lockToChainsMap.Count > 0;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static List<BubbleHandler> FindChains(BubbleGrid grid, BubbleHandler lockBubble)
    {
        var reached = new List<BubbleHandler> { lockBubble };
        for (var i = 0; i < reached.Count; i++)
            foreach (var cover in grid.GetNeighborCovers(reached[i].bubbleInfo.x, reached[i].bubbleInfo.y))
                if (cover.bubbleInfo.Kind == BubbleType.LockPlate && !reached.Contains(cover))
                    reached.Add(cover);
        reached.RemoveAt(0);
        return reached;
    }

    public ZelqResult UpdateKeyLockState(PuzzleCtrl pc)
    {
        IsExistKeyLock = pc.grid.GetCovers(isInScreen: true, BubbleType.Lock, BubbleType.LockPlate).Count > 0
            && pc.grid.GetBubbles(isInScreen: true, BubbleType.Key).Count > 0;
        return ZelqResult.Success;
    }
}
