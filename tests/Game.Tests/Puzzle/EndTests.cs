namespace Orbolo.Tests;

public class EndTests : PuzzleTest
{
    [Theory]
    [InlineData(1, 3, 6000)]
    [InlineData(3, 3, 12000)]
    [InlineData(1, 0, 0)]
    public void Skipping_the_bonus_gives_all_of_it(int nextBonus, int movesLeft, int score)
    {
        using var level = TestLevel.Of("R", moves: 9);
        Start(level);
        var told = -1;
        level.Puzzle.onClearRemainCount += left => told = left;
        level.Puzzle.nextClearIndex = nextBonus;
        level.Puzzle.remainCount = movesLeft;
        level.Puzzle.scoreInfo.score = 500;
        level.Puzzle.Skip(fromEditor: true);
        Assert.Equal((500, movesLeft), (level.Puzzle.scoreInfo.score, level.Puzzle.remainCount));
        level.Puzzle.Skip(fromEditor: false);
        Assert.Equal((500 + score, 0, 0), (level.Puzzle.scoreInfo.score, level.Puzzle.remainCount, told));
    }

    [Theory]
    [InlineData("R", 0, false)]
    [InlineData("me wo", 0, true)]
    [InlineData("R", 1, true)]
    [InlineData("bf me", 1, false)]
    public void A_level_is_cleared_of_its_colours_or_of_its_butterflies(string board, int butterflies, bool isCleared)
    {
        var record = TestLevel.Record(board);
        record.butterflyCount = butterflies;
        using var level = TestLevel.Of(record);
        Assert.Equal(isCleared, level.Puzzle.TrySetClear());
    }
}
