namespace Orbolo;

// Butterflies, spark dots, capsules and what events collect.
partial class PuzzleCtrl
{
    /// <summary>For developers: fairies show their chances.</summary>
    public static bool ActiveFairyDebugTexts;

    /// <summary>Under these covers a butterfly may still appear.</summary>
    internal static readonly HashSet<int> ButterflySpawnAllowedCovers =
    [
        (int)BubbleType.Leaves, (int)BubbleType.ShutterOpen, (int)BubbleType.ShutterClose,
        (int)BubbleType.SpiderWeb, (int)BubbleType.Mud, (int)BubbleType.LockPlate,
    ];

    internal int butterflySparkCount;
    internal float sparkBallApplyDelay = 0.15f;
    internal int _pendingNestAnimCount;
    internal int _pendingIconAnimCount;
    internal int _activeSparkDotCount;
    internal readonly Dictionary<BubbleHandler, int> _inFlightSlotCounts = [];
    internal readonly Dictionary<BubbleHandler, List<(GameObject Dot, Tween Tween)>> _pendingDotsBySlot = [];
    internal int _csbDispatchToken;

    /// <summary>Dots that are about to leave the nest.</summary>
    internal readonly HashSet<GameObject> calledSparks = [];
    internal readonly List<BubbleHandler> sparkButterflyTargets = [];
    internal readonly List<BubbleHandler> reservedCapsuleTargets = [];
    [Bound(Optional = true)] internal ButterFlyNestParticles? nestParticles;

    internal readonly List<Vector3> collectOrangePosList = [];
    internal readonly List<Vector3> collectSeasonalList = [];
    internal SeasonalCollectHandler? seasonalCollectHandler;

    public int MaxButterflySparkCount => isTripleSwap ? 9 : 6;
}
