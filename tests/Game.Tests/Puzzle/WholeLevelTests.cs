using System.Diagnostics;

namespace Orbolo.Tests;

/// <summary>Levels played by the automatic player, from the first shot to clear or fail.</summary>
public class WholeLevelTests : PuzzleTest
{
    /// <summary>Far more than the longest level takes.</summary>
    const int LongestLevel = 60 * 60 * 20;

    /// <summary>How many of them: a few each time, thousands on request.</summary>
    static readonly int count = int.Parse(Environment.GetEnvironmentVariable("ORBOLO_RANDOM_LEVELS") ?? "8");
    static readonly int first = int.Parse(Environment.GetEnvironmentVariable("ORBOLO_FIRST_LEVEL") ?? "1");

    [Fact]
    public void After_every_turn_of_random_levels_the_board_is_sound()
    {
        var clock = Stopwatch.StartNew();
        var cleared = 0;
        for (var seed = first; seed < first + count; seed++)
        {
            using var level = TestLevel.Of(RandomLevel.Create(seed));
            var isCleared = Play(level, () => Check(level, seed), $"seed {seed}");
            cleared += isCleared ? 1 : 0;
            Frame(60 * 6); // what still falls or pops comes to its end
            Check(level, seed, isOver: true);
        }
        Console.Error.WriteLine($"{count} levels, {cleared} cleared, {clock.Elapsed.TotalSeconds:0.0} s");
    }

    /// <summary>Answers whether it was cleared.</summary>
    bool Play(TestLevel level, Action afterTurn, string name)
    {
        var puzzle = level.Puzzle;
        var isCleared = false;
        puzzle.onPuzzleClear += _ => isCleared = true;
        lastScore = 0;
        var board = new SolverBoard(puzzle);
        Start(level);
        board.Connect();
        PuzzleCtrl.isSolverRunning = true;
        try
        {
            var moves = 0;
            for (var i = 0; i < LongestLevel; i++)
            {
                if (isCleared || puzzle.State == GAMESTATE.OVER)
                    return isCleared;
                if (puzzle.IsShooterIdle() && puzzle.ShotLogEntries.Count != moves)
                {
                    moves = puzzle.ShotLogEntries.Count;
                    afterTurn();
                }
                Frame();
            }
        }
        finally
        {
            PuzzleCtrl.isSolverRunning = false;
            board.Disconnect();
        }
        Assert.Fail($"{name} doesn't end: {puzzle.State}, {puzzle.Pump?.State}, {puzzle.GetShooterState()}, {puzzle.remainCount} moves left\n{level}");
        return false;
    }

    int lastScore;

    void Check(TestLevel level, int seed, bool isOver = false)
    {
        string Where(string fault) => $"seed {seed}, move {level.Puzzle.MoveCount}: {fault}\n{level}";
        Assert.True(level.Grid.GetUnLinkBubble(0).Count == 0, Where("something floats"));
        var seen = new HashSet<BubbleHandler>();
        foreach (var layer in new[] { level.Grid.Grid, level.Grid.GridCover })
            for (var y = 0; y < layer.GetLength(1); y++)
                for (var x = 0; x < layer.GetLength(0); x++)
                    if (layer[x, y] is { } view)
                    {
                        Assert.True(seen.Add(view), Where($"the view at ({x}, {y}) is used twice"));
                        Assert.True((view.bubbleInfo.x, view.bubbleInfo.y) == (x, y), Where($"the bubble at ({x}, {y}) says that it is at ({view.bubbleInfo.x}, {view.bubbleInfo.y})"));
                    }
        foreach (var slot in new[] { level.Puzzle.shooter, level.Puzzle.nextShooter, level.Puzzle.thirdShooter })
            Assert.True(slot == null || seen.Add(slot), Where("a bubble of the launcher is used twice"));
        var early = seen.Except(BubblePoolManager.Instance.Out).Count();
        Assert.True(early == 0, Where($"{early} views were given back too early"));
        if (isOver)
        {
            var lost = BubblePoolManager.Instance.Out.Except(seen).ToList();
            Assert.True(lost.Count == 0, Where($"{lost.Count} views are lost: {string.Join(", ", lost.Select(view => $"{(BubbleType)view.bubbleInfo.t} {view.state}").Distinct())}"));
        }
        Assert.True(level.Puzzle.scoreInfo.score >= lastScore, Where("the score fell"));
        lastScore = level.Puzzle.scoreInfo.score;
    }
}
