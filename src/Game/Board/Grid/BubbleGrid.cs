using System.Runtime.CompilerServices;

namespace Orbolo;

/// <summary>
/// The board of a level: a layer of bubbles and a layer of covers over them. The views belong to the pool; emptying a
/// cell leaves its view to the caller.
/// </summary>
public partial class BubbleGrid : Component
{
    /// <summary>Lines that one growth adds.</summary>
    const int Growth = 50;

    BoardShaker? shaker;
    BubbleHandler?[,] grid = new BubbleHandler?[0, 0];
    BubbleHandler?[,] gridCover = new BubbleHandler?[0, 0];

    /// <summary>Positions on a line.</summary>
    int rows;

    /// <summary>Lines. 110 at first.</summary>
    int cols;

    /// <summary>One more than the lowest line that got a bubble; it never falls during a level.</summary>
    int lastCols;

    /// <summary>The bubbles by position and line.</summary>
    public BubbleHandler?[,] Grid => grid;

    /// <summary>The covers by position and line.</summary>
    public BubbleHandler?[,] GridCover => gridCover;

    public BoardShaker? Shaker => shaker = shaker.Live() ?? Get<BoardShaker>();

    protected override void OnCreate()
    {
        DebugWrapper.CheckAssert(Shaker != null, () => "BubbleGrid.Awake::shaker is null");
    }

    /// <summary>Gives all views back and starts an empty board.</summary>
    public ZelqResult Init()
    {
        ZelqLogger.Log("BubbleGrid.Init");
        StopAllRoutines(); // pops of the old board would take bubbles off the new one
        for (var y = 0; y < cols; y++)
        {
            for (var x = 0; x < rows; x++)
            {
                BubblePoolManager.Instance.Abandon(grid[x, y]);
                BubblePoolManager.Instance.Abandon(gridCover[x, y]);
            }
        }

        lastCols = 0;
        rows = Coordinate.width;
        cols = Coordinate.MaxHeight;
        grid = new BubbleHandler?[rows, cols];
        gridCover = new BubbleHandler?[rows, cols];
        initClouds.Clear();
        lavaBubbles.Clear();
        remainGhostBubble = null;
        return ZelqResult.Success;
    }

    ZelqResult ExtendGrid()
    {
        ZelqLogger.Log("BubbleGrid.ExtendGrid");
        grid = Extended(grid);
        gridCover = Extended(gridCover);
        cols += Growth;
        return ZelqResult.Success;
    }

    BubbleHandler?[,] Extended(BubbleHandler?[,] layer)
    {
        var larger = new BubbleHandler?[rows, cols + Growth];
        for (var y = 0; y < cols; y++)
            for (var x = 0; x < rows; x++)
                larger[x, y] = layer[x, y];
        return larger;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool IsValidPoint(int x, int y) => (uint)x < (uint)rows && (uint)y < (uint)cols;

    /// <summary>The bubble on a cell; none outside the board.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public BubbleHandler? Get(int x, int y) => IsValidPoint(x, y) ? grid[x, y] : null;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public BubbleHandler? Get(Cell point) => Get(point.X, point.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public BubbleHandler? GetCover(int x, int y) => IsValidPoint(x, y) ? gridCover[x, y] : null;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public BubbleHandler? GetCover(Cell point) => GetCover(point.X, point.Y);
}
