namespace Orbolo.Tests;

/// <summary>Boards of all kinds of bubbles and covers, hit by random shots. After each turn the board must be sound.</summary>
public class RandomBoardTests : PuzzleTest
{
    static readonly BubbleType[] kinds = [.. Enum.GetValues<BubbleType>().Where(static type =>
        !PuzzleCtrl.IsCoverType(type) && type is not (BubbleType.None or BubbleType.Fire or BubbleType.Beam or BubbleType.Rainbow or BubbleType.Event
            or BubbleType.RandomAssists or BubbleType.Wolf or BubbleType.WolfNeighbor or BubbleType.Carrot or BubbleType.MiniLightning or BubbleType.Key))];
    static readonly BubbleType[] covers = [.. Enum.GetValues<BubbleType>().Where(static type => PuzzleCtrl.IsCoverType(type) && type is not (BubbleType.Lock or BubbleType.LockPlate))];
    static readonly BubbleType[] shots = [BubbleType.Normal, BubbleType.Normal, BubbleType.Normal, BubbleType.Fire, BubbleType.Rainbow, BubbleType.Lightning, BubbleType.ColorSparkBall2];

    [Fact]
    public void Nothing_floats_is_lost_or_stands_twice()
    {
        var random = new Random(int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "5"));
        var turns = 0;
        for (var game = 0; game < int.Parse(Environment.GetEnvironmentVariable("GAMES") ?? "30"); game++)
        {
            using var level = TestLevel.Of(MakeLevel(random));
            Start(level);
            for (var turn = 0; turn < 12 && level.Puzzle.IsShooterIdle() && level.Puzzle.shooter != null; turn++, turns++)
            {
                var before = level.ToString();
                var cell = ChooseCell(level, random);
                if (cell.X < 0) break;
                var score = level.Puzzle.scoreInfo.score;
                var type = shots[random.Next(shots.Length)];
                Land(level, new((int)type, 0, 0, type is BubbleType.Normal or BubbleType.ColorSparkBall2 ? random.Next(4) : 0), cell);
                if (level.Puzzle.State != GAMESTATE.PLAY)
                    break;
                var problem = Check(level, score);
                Assert.True(problem is null, $"game {game}, turn {turn}, {type} at {cell}: {problem}\n{before}\n----\n{level}");
            }
        }
        Assert.True(turns > 100, $"{turns}");
    }

    static string? Check(TestLevel level, int score)
    {
        var grid = level.Grid;
        if (level.Puzzle.scoreInfo.score < score)
            return "the score fell";
        var seen = new HashSet<BubbleHandler>();
        foreach (var view in grid.AllBubbles(0).Concat(grid.AllCovers(false)))
        {
            if (!seen.Add(view)) return $"{view.Name} stands twice";
            if (!view.gameObject.ActiveSelf) return $"{view.Name} was given back";
            if (view.state != BubbleState.Stay) return $"{view.Name} {(BubbleType)view.bubbleInfo.t} is {view.state}";
            if (!ReferenceEquals(view, PuzzleCtrl.IsCoverType((BubbleType)view.bubbleInfo.t) ? grid.GetCover(view.bubbleInfo.x, view.bubbleInfo.y) : grid.Get(view.bubbleInfo.x, view.bubbleInfo.y)))
                return $"{view.Name} isn't where it says";
        }
        foreach (var cover in grid.AllCovers(false))
            if (grid.Get(cover.bubbleInfo.x, cover.bubbleInfo.y) == null)
                return $"a cover over nothing: {(BubbleType)cover.bubbleInfo.t} at {cover.bubbleInfo.x},{cover.bubbleInfo.y}";
        if (grid.GetUnLinkBubble(0) is { Count: > 0 } floating)
            return $"{(BubbleType)floating[0].bubbleInfo.t} at {floating[0].bubbleInfo.x},{floating[0].bubbleInfo.y} floats";
        return null;
    }

    /// <summary>An empty cell that touches a bubble.</summary>
    static Cell ChooseCell(TestLevel level, Random random)
    {
        var cells = level.Grid.GetReachableEdgePoints(false).FindAll(cell => level.Grid.Get(cell) == null && cell.Y > 0);
        return cells.Count == 0 ? (-1, -1) : cells[random.Next(cells.Count)];
    }

    static Data.Level MakeLevel(Random random)
    {
        var level = TestLevel.Record("R G B O", "RG", moves: 40);
        level.bubbles.Clear();
        for (var y = 0; y < 10; y++)
        {
            for (var x = 0; x < Coordinate.width - y % 2; x++)
            {
                var type = random.Next(3) > 0 ? BubbleType.Normal : kinds[random.Next(kinds.Length)];
                if (random.Next(8) == 0 && y > 0)
                    continue;
                var isDuo = type == BubbleType.Normal && random.Next(6) == 0;
                level.bubbles.Add(new((int)type, x, y, type is BubbleType.Wood or BubbleType.Bulb or BubbleType.LuckyPouch or BubbleType.RubberDuck ? random.Next(2) : isDuo ? 10 * (2 + random.Next(2)) + random.Next(2) : random.Next(4)));
                var cover = covers[random.Next(covers.Length)];
                if (random.Next(8) == 0 && type is not (BubbleType.Cloud or BubbleType.Fog) && (type == BubbleType.Normal || !PuzzleCtrl.IsRemoteCover((int)cover)))
                    level.covers.Add(new((int)cover, x, y, 1));
            }
        }
        return level;
    }
}
