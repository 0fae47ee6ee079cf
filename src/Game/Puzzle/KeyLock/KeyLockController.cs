namespace Orbolo;

/// <summary>Keys that open the locks of their group.</summary>
public partial class KeyLockController
{
    /// <summary>A key or a lock whose effect is to come.</summary>
    public class MatchInfo
    {
        public BubbleHandler bubble = null!;
        public float delay;
        public Tween? tweener;
    }

    readonly Queue<MatchInfo> matched = [];

    /// <summary>The plates that hang on each lock.</summary>
    readonly Dictionary<BubbleHandler, List<BubbleHandler>> lockToChainsMap = [];

    public Queue<MatchInfo> Matched => matched;

    public bool IsExistKeyLock { get; private set; }
}
