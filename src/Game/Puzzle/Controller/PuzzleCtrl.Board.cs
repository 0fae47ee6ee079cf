namespace Orbolo;

// The board and what moves on it.
partial class PuzzleCtrl
{
    [Bound] internal BubbleGrid grid = null!;
    [Bound] internal Transform boardPivot = null!;
    [Bound] internal Transform dropPosition = null!;
    [Bound] internal Transform dropBubbleContainer = null!;
    [Bound] internal Transform effectContainer = null!;

    /// <summary>Lines of the level's board.</summary>
    internal int boardHeight;

    /// <summary>The bubbles that fall, by the routine that moves them.</summary>
    internal readonly Dictionary<Routine, BubbleSet> dropRoutines = [];

    /// <summary>The bubbles of the clear bonus, by the routine that moves them.</summary>
    internal readonly Dictionary<Routine, BubbleHandler> clearRoutines = [];
    internal readonly Dictionary<Routine, int> clearRoutineScores = [];

    internal Tween? gridMoveTween;
    internal Tween? _boardMoveTween;

    public Transform BoardPivot => boardPivot;
    public Transform DropBubbleContainer => dropBubbleContainer;
    public Transform EffectContainer => effectContainer;

    public bool IsBoardMoveEnd => gridMoveTween is null && _boardMoveTween is null;

    /// <summary>Empties the cell of a bubble or a cover, unless something else has come there since.</summary>
    [NonTryCatchable]
    internal void TakeOffBoard(BubbleHandler view)
    {
        var x = view.bubbleInfo.x;
        var y = view.bubbleInfo.y;
        if (ReferenceEquals(grid.GetCover(x, y), view))
            grid.DestroyCover(x, y);
        else if (ReferenceEquals(grid.Get(x, y), view))
            grid.Destroy(x, y);
    }
}
