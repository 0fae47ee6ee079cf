/*
 * Plays random shots on random boards and checks after each one that the grid, its bubbles and its
 * covers still agree. MakeLevel fills a board cell by cell, ChooseCell picks a landing cell and
 * FindProblem names the first thing that is wrong. One seeded Random feeds boards and shots alike,
 * so adding or dropping a single draw changes everything that follows it. When a game is over, the
 * pool of bubbles is compared with what the board and the launcher still hold.
 */
namespace Orbolo.Tests;

/// <summary>Boards with all kinds of bubbles and covers, hit by random shots. After each turn the board must be sound.</summary>
public class RandomBoardTests : PuzzleTest
{
    const int Games = 20;
    const int Turns = 12;

    /// <summary>
    /// Taken from the enum itself, so a new kind that isn't a cover joins these boards at once
    /// unless it is excluded here.
    /// </summary>
    static readonly BubbleType[] kinds = [.. Enum.GetValues<BubbleType>().Where(static type => !PuzzleCtrl.IsCoverType(type) && type is not
        (BubbleType.None or BubbleType.Fire or BubbleType.Beam or BubbleType.Rainbow or BubbleType.MiniLightning or BubbleType.Event
        or BubbleType.RandomAssists or BubbleType.Wolf or BubbleType.WolfNeighbor or BubbleType.Carrot))];
    static readonly BubbleType[] covers = [.. Enum.GetValues<BubbleType>().Where(PuzzleCtrl.IsCoverType)];
    /// <summary>
    /// Normal stands here three times because Draw picks evenly: three shots in seven are plain
    /// ones.
    /// </summary>
    static readonly BubbleType[] shots =
    [
        BubbleType.Normal, BubbleType.Normal, BubbleType.Normal, BubbleType.Fire, BubbleType.Rainbow, BubbleType.Lightning,
        BubbleType.ColorSparkBall2,
    ];

    readonly Random random = new(5);

    [Fact]
    public void Nothing_floats_is_lost_or_stands_twice()
    {
        var turns = 0;
        for (var game = 0; game < Games; game++)
        {
            using var level = TestLevel.Of(MakeLevel(random));
            Start(level);
            // Stops early when ChooseCell finds no shooter or no cell. The break below skips the
            // increments, so a turn that ends the level doesn't count towards the total checked at
            // the end.
            for (var turn = 0; turn < Turns && ChooseCell(level) is { } cell; turn++, turns++)
            {
                // Taken before the shot, since a failure can only be understood with the board on
                // both sides of it.
                var before = level.ToString();
                var score = level.Puzzle.scoreInfo.score;
                var type = Draw(shots, random);
                Land(level, new((int)type, 0, 0, IsItem(type) ? 0 : random.Next(4)), cell);
                if (level.Puzzle.State != GAMESTATE.PLAY)
                    break;
                var problem = level.Puzzle.scoreInfo.score < score ? "the score fell" : FindProblem(level.Grid);
                Assert.True(problem is null, $"game {game}, turn {turn}, {type} at {cell}: {problem}\n{before}\n----\n{level}");
            }
            Frame(60 * 10); // what still falls, pops or earns a bonus comes to its end
            // Whatever is out of the pool but neither on the board, a cover nor in the launcher
            // was dropped without being given back.
            var lost = BubblePoolManager.Instance.Out.Except(Known(level)).ToList();
            Assert.True(lost.Count == 0,
                $"game {game}: {string.Join(", ", lost.Select(static view => $"{view!.bubbleInfo.Kind} {view.state}"))} are lost");
        }
        // Without this the test could pass with hardly a shot: 20 games must give more than 80 of
        // the 240 possible turns.
        Assert.True(turns > Games * 4, $"Only {turns} turns were played.");
    }

    /// <summary>
    /// Gives the first problem in words, or null for a sound board. It compares where a view says
    /// it stands with what the grid holds there, in both directions.
    /// </summary>
    static string? FindProblem(BubbleGrid grid)
    {
        var seen = new HashSet<BubbleHandler>();
        foreach (var view in grid.AllBubbles(0).Concat(grid.AllCovers(false)))
        {
            var type = view.bubbleInfo.Kind;
            var cell = new Cell(view.bubbleInfo.x, view.bubbleInfo.y);
            if (!seen.Add(view))
                return $"{type} at {cell} stands twice";
            if (!view.gameObject.ActiveSelf)
                return $"{type} at {cell} was given back";
            if (view.state is not (BubbleState.Stay or BubbleState.Fly)
                && type != BubbleType.Key) // a repainted flyer or a key may still be on its way
                return $"{type} at {cell} is still {view.state}";
            // The view's own coordinates must lead back to the very same object, among the covers
            // for a cover and among the bubbles for the rest.
            if (!ReferenceEquals(view, PuzzleCtrl.IsCoverType(type) ? grid.GetCover(cell) : grid.Get(cell)))
                return $"{type} stands elsewhere than at {cell}";
            // Matters for covers: for a bubble the check above has already found it in this cell.
            if (grid.Get(cell) == null)
                return $"{type} at {cell} covers nothing";
        }
        return grid.GetUnLinkBubble(0) is [var floating, ..] ? $"{floating.Name} floats" : null;
    }

    /// <summary>
    /// A launcher slot may be empty, hence the nullable items.
    /// </summary>
    static IEnumerable<BubbleHandler?> Known(TestLevel level) =>
        [.. level.Bubbles, .. level.Grid.AllCovers(false), level.Puzzle.shooter, level.Puzzle.nextShooter, level.Puzzle.thirdShooter];

    /// <summary>An empty one that touches a bubble.</summary>
    Cell? ChooseCell(TestLevel level)
    {
        // Row 0 is left out, and so are edge points that already hold a bubble.
        var cells = level.Grid.GetReachableEdgePoints(false).FindAll(cell => cell.Y > 0 && level.Grid.Get(cell) == null);
        return level.Puzzle.shooter == null || cells.Count == 0 ? null : cells[random.Next(cells.Count)];
    }

    /// <summary>
    /// Row 0 is filled without a gap and without a draw; below it a cell stays empty one time in
    /// eight. Odd rows are one cell shorter. RestoreTests builds its boards here too, so a change
    /// reaches both tests.
    /// </summary>
    internal static Data.Level MakeLevel(Random random)
    {
        var level = TestLevel.Record("R G B O", moves: 40);
        level.bubbles.Clear();
        for (var y = 0; y < 10; y++)
            for (var x = 0; x < Coordinate.width - y % 2; x++)
                if (y == 0 || random.Next(8) > 0)
                    AddCell(level, random, x, y);
        return level;
    }

    static void AddCell(Data.Level level, Random random, int x, int y)
    {
        var type = random.Next(3) > 0 ? BubbleType.Normal : Draw(kinds, random);
        // What the number means depends on the type, and so does its range. One plain bubble in
        // six gets 20, 21, 30 or 31; when that draw fails, it falls through to 0 to 3.
        var number = type switch
        {
            BubbleType.Wood or BubbleType.Bulb or BubbleType.LuckyPouch or BubbleType.RubberDuck => random.Next(2),
            BubbleType.Normal when random.Next(6) == 0 => 10 * (2 + random.Next(2)) + random.Next(2),
            _ => random.Next(4),
        };
        level.bubbles.Add(new((int)type, x, y, number));
        // Drawn for each bubble even when no cover follows, as the condition below needs to know
        // whether it is a remote one. Those go on plain bubbles only.
        var cover = Draw(covers, random);
        if (random.Next(8) == 0 && type is not (BubbleType.Cloud or BubbleType.Fog)
            && (type == BubbleType.Normal || !PuzzleCtrl.IsRemoteCover((int)cover)))
            level.covers.Add(new((int)cover, x, y, 1));
    }

    static bool IsItem(BubbleType type) => type is BubbleType.Fire or BubbleType.Rainbow or BubbleType.Lightning;

    static T Draw<T>(T[] from, Random random) => from[random.Next(from.Length)];
}
