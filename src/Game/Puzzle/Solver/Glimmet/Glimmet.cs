namespace ZelqModule.Glimmet;

/// <summary>
/// Looks for the best direction of a shot. It knows no game: it asks where a direction would land and what stands there, and
/// the configuration says what that is worth.
/// </summary>
public static partial class Glimmet
{
    static Func<Cell, ConvertedInfo>? getFromGrid;
    static Func<ConvertedInfo>? getShooterInfo;

    /// <summary>Aims there and answers with the landing cell.</summary>
    static Func<Vector3, Cell>? setDestPosition;
    static Func<Cell, int, List<Cell>>? getNeighborPoints;
    static Func<int>? getLowestPos;
    static Func<Cell, int>? getCurrentLife;
    static Func<List<Cell>>? getBubbleCountInRocketArea;

    /// <summary>What would fall if the shot parked on the cell and the given ones were gone.</summary>
    static Func<Cell, HashSet<Cell>, List<Cell>>? getDropBubbles;
    static Func<int, int>? getPriorityDropScore;
    static Func<Cell, ConvertedInfo>? getCoverFromGrid;
    static Func<Cell, List<Cell>>? getBubbleHorizontalArea;
    static Func<Cell, List<Cell>>? getBubbleLeftUpArea;
    static Func<Cell, List<Cell>>? getBubbleRightUpArea;

    /// <summary>Tangents of the angle from straight up.</summary>
    public static Vector2 Range = new(-1.85f, 1.85f);

    /// <summary>From one direction to the next.</summary>
    public static float DeltaAngle = 0.01f;

    /// <summary>Every direction that was scored, with its score.</summary>
    public static event Action<Vector3, float>? OnFindSampleDirection;

    public static int Initialize() => GlimmetConfiguration.Instance?.Init() ?? ZelqConstants.Fail;

    public static bool InitInterface(
        Func<Cell, ConvertedInfo>? getFromGrid,
        Func<ConvertedInfo>? getShooterInfo,
        Func<Vector3, Cell>? setDestPosition,
        Func<Cell, int, List<Cell>>? getNeighborPoints,
        Func<int>? getLowestPos,
        Func<Cell, int>? getCurrentLife,
        Func<List<Cell>>? getBubbleCountInRocketArea,
        Func<Cell, HashSet<Cell>, List<Cell>>? getDropBubbles,
        Func<int, int>? getPriorityDropScore,
        Func<Cell, List<Cell>>? getBubbleHorizontalArea,
        Func<Cell, List<Cell>>? getBubbleLeftUpArea,
        Func<Cell, List<Cell>>? getBubbleRightUpArea,
        Func<Cell, ConvertedInfo>? getCoverFromGrid)
    {
        Glimmet.getFromGrid = getFromGrid;
        Glimmet.getShooterInfo = getShooterInfo;
        Glimmet.setDestPosition = setDestPosition;
        Glimmet.getNeighborPoints = getNeighborPoints;
        Glimmet.getLowestPos = getLowestPos;
        Glimmet.getCurrentLife = getCurrentLife;
        Glimmet.getBubbleCountInRocketArea = getBubbleCountInRocketArea;
        Glimmet.getDropBubbles = getDropBubbles;
        Glimmet.getPriorityDropScore = getPriorityDropScore;
        Glimmet.getBubbleHorizontalArea = getBubbleHorizontalArea;
        Glimmet.getBubbleLeftUpArea = getBubbleLeftUpArea;
        Glimmet.getBubbleRightUpArea = getBubbleRightUpArea;
        Glimmet.getCoverFromGrid = getCoverFromGrid;
        return IsValid;
    }

    public static bool IsValid => getFromGrid is not null && getShooterInfo is not null && setDestPosition is not null
        && getNeighborPoints is not null;
}
