/*
 * Checks that the butterfly count fits the mission, and simulates on a grid whether the colour
 * bubbles can be cleared. The simulation keeps one isPassable grid, true for empty cells, and
 * turns cells only from false to true. In each round GetReachableArea finds what a shot touches
 * from below and GetRootedStatus finds what still hangs from above; both are floods run by Spread
 * under different rules. Grids are indexed [y, x], while AllCells and the lambdas put x first.
 */
namespace Orbolo;

// As many butterflies as the mission asks for, and every colour bubble within reach.
partial class LevelValidator
{
    const int LineCount = Coordinate.MaxHeight;

    static void ValidateMissionSetting(Data.Level level, List<string> errors)
    {
        var placed = level.bubbles.Count(static bubble => bubble.Kind == BubbleType.Butterfly);
        var wanted = level.butterflyCount;
        // With generation set, placed and generated must add up to the target: 3 placed and 4
        // generated need a target of 7. This comes before the test for zero, so such a level is
        // compared even with a target of 0.
        if (level is { butterflyLineGroupSize: >= 1, butterfliesPerGroup: > 0 })
        {
            var generated = CalculateDynamicButterflyCount(level);
            if (placed + generated != wanted)
                errors.Add($"[레벨 {level.levelNumber}] 나비 미션 카운트 불일치: 정적 {placed} + 동적 {generated} = {placed + generated}개 이어야 하는데 "
                    + $"butterflyCount={wanted}");
        }
        else if (wanted <= 0)
        {
            if (placed >= 1)
                errors.Add($"[레벨 {level.levelNumber}] AllBurst 미션에 Butterfly 버블 {placed}개 존재");
        }
        else if (placed != wanted)
            errors.Add($"[레벨 {level.levelNumber}] 미션버블 개수 불일치: 보드에 배치된 Butterfly 버블 {placed}개, 미션 설정값 {wanted}개");
    }

    static int CalculateDynamicButterflyCount(Data.Level level) => level.bubbles is null or []
        ? 0
        : PuzzleCtrl.CountGeneratedButterflies(level);

    /// <summary>
    /// Pops whatever a shot can reach and lets fall what then hangs on nothing, until nothing changes. What is left is sealed in.
    /// </summary>
    static void ValidateBlockerBoardImpossible(Data.Level level, List<string> errors)
    {
        var bubbles = new Data.Rizuzi?[LineCount, Coordinate.width];
        // Bubbles outside the grid are left out, as their index would throw.
        foreach (var bubble in level.bubbles)
            if (bubble.x is >= 0 and < Coordinate.width && bubble.y is >= 0 and < LineCount)
                bubbles[bubble.y, bubble.x] = bubble;
        var isPassable = NewGrid((x, y) => bubbles[y, x] is null);

        while (true)
        {
            var reach = GetReachableArea(isPassable);
            // The reach is computed before the sweep, so cells opened now give access only in the
            // next round. The loop ends with the first round that pops nothing. Every other round
            // opens at least one cell, so it can't run forever.
            if (!Open((x, y) => reach[y, x] && !IsIndestructible(bubbles[y, x])))
                break;
            // This has to follow the popping, which is what cuts bubbles off. Indestructible ones
            // fall here too once nothing holds them, and that may open the way to others.
            var rooted = GetRootedStatus(isPassable);
            Open((x, y) => !rooted[y, x]);
        }

        // Other kinds may stay behind. The first colour bubble left, row by row from the top,
        // gives the single error.
        foreach (var (x, y) in AllCells())
            if (!isPassable[y, x] && PuzzleCtrl.IsColorType(bubbles[y, x]!.t, ignoreMirror: true))
            {
                errors.Add($"[레벨 {level.levelNumber}] 클리어 불가능 오류: ({x},{y}) 버블이 접근 불가능한 구조에 갇혀 있습니다.");
                return;
            }

        bool Open(Func<int, int, bool> mayGo)
        {
            var isChanged = false;
            foreach (var (x, y) in AllCells())
                if (!isPassable[y, x] && mayGo(x, y))
                    isPassable[y, x] = isChanged = true;
            return isChanged;
        }
    }

    static IEnumerable<(int X, int Y)> AllCells() =>
        from y in Enumerable.Range(0, LineCount) from x in Enumerable.Range(0, Coordinate.width) select (x, y);

    static bool[,] NewGrid(Func<int, int, bool> value)
    {
        var grid = new bool[LineCount, Coordinate.width];
        foreach (var (x, y) in AllCells())
            grid[y, x] = value(x, y);
        return grid;
    }

    /// <summary>What a shot can touch from the open bottom of the board: empty cells, and bubbles beside them.</summary>
    static bool[,] GetReachableArea(bool[,] isPassable)
    {
        var reach = NewGrid(static (_, y) => y == LineCount - 1);
        // Every neighbour may be marked, but only empty cells lead on, so a bubble is touched
        // while what lies behind it stays out of reach.
        Spread(reach, from x in Enumerable.Range(0, Coordinate.width) select new Cell(x, LineCount - 1), static _ => true,
            cell => isPassable[cell.Y, cell.X]);
        return reach;
    }

    /// <summary>The bubbles that hang from the top line.</summary>
    static bool[,] GetRootedStatus(bool[,] isPassable)
    {
        var rooted = NewGrid((x, y) => y == 0 && !isPassable[y, x]);
        bool IsBubble(Cell cell) => !isPassable[cell.Y, cell.X];
        Spread(rooted, from x in Enumerable.Range(0, Coordinate.width) where rooted[0, x] select new Cell(x, 0), IsBubble, IsBubble);
        return rooted;
    }

    /// <summary>Marks neighbour after neighbour. It goes on only from cells that lead on.</summary>
    static void Spread(bool[,] marked, IEnumerable<Cell> start, Func<Cell, bool> mayMark, Func<Cell, bool> leadsOn)
    {
        // The caller must have marked the start cells, as only neighbours are marked here. Marking
        // a cell before it is queued keeps it from being queued again.
        var open = new Queue<Cell>(start);
        while (open.TryDequeue(out var cell))
            foreach (var neighbor in NeighborCells.Around(cell.X, cell.Y))
            {
                // The bounds test must come first, or the index into marked would throw.
                if (IsOffGrid(neighbor.X, neighbor.Y) || marked[neighbor.Y, neighbor.X] || !mayMark(neighbor))
                    continue;
                marked[neighbor.Y, neighbor.X] = true;
                if (leadsOn(neighbor))
                    open.Enqueue(neighbor);
            }
    }
}
