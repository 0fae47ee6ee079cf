namespace Orbolo;

/// <summary>
/// A level that is played: its board, launcher, moves, score and boosters, and the phases of a turn. One stands on the
/// play page. Each concern has a file of its own, which also holds its fields.
/// </summary>
public partial class PuzzleCtrl : Component
{
    /// <summary>The play page warns when this many moves are left.</summary>
    public const int OutOfMovesThreshold = 5;

    public const int LeagueReduceMoveCount = 2;
    public const int LeagueMinMoveCount = 11;

    public static PuzzleCtrl Instance = null!;

    /// <summary>The moves that bubbles and bonuses added in this level.</summary>
    public static int ExtraMovesInPlay;

    internal Data.Level currentLevel = null!;

    /// <summary>Moves left.</summary>
    internal int remainCount;

    /// <summary>Shots that took a move.</summary>
    internal int moveCount;

    /// <summary>Moves earned in this level.</summary>
    internal int earnCount;

    /// <summary>Moves left when the level was cleared.</summary>
    internal int clearRemainCount;

    /// <summary>Shots of this level; an item shot may set it to 99.</summary>
    internal int commonShootCount;

    /// <summary>Continues taken in this level.</summary>
    internal int tryCount;

    /// <summary>The level's description for logs.</summary>
    internal string levelInfo = "";

    /// <summary>The next item ball costs nothing.</summary>
    internal bool isFreeBooster;

    internal int sessionMatchedBubbles;
    internal int sessionDroppedBubbles;
    internal int sessionBombDestroyCount;

    public GameMode GameMode { get; set; } = GameMode.Normal;
    public bool IsRetry { get; set; }
    public int CurRewardMultiplier { get; set; }
    public bool UsedPaidItem { get; set; }

    public int MoveCount => moveCount;
    public int ClearRemainCount => clearRemainCount;
    public int SessionBombDestroyCount => sessionBombDestroyCount;

    public bool IsHardMode => GameMode is GameMode.Normal or GameMode.League && currentLevel.difficultyType > 0;

    protected override void OnCreate() => Coordinate.PC = this;

    /// <summary>Who is in the lobby doesn't keep the last level in memory.</summary>
    protected override void OnDestroy()
    {
        if (Coordinate.PC == this)
            Coordinate.PC = null!;
        if (Instance == this)
            Instance = null!;
    }
}
