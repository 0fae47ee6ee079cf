/*
 * Checks how a level ends: the bonus for moves left over, which must come to the same score
 * whether it is skipped early, late or before it starts, and the condition that counts as cleared.
 */
namespace Orbolo.Tests;

public class EndTests : PuzzleTest
{
    /// <summary>
    /// The bonus is 1000 times an index that grows by one a move: from index 3 with 3 moves it is
    /// 3000 + 4000 + 5000 = 12000.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 6000)]
    [InlineData(3, 3, 12000)]
    [InlineData(1, 0, 0)]
    public void Skipping_the_bonus_gives_all_of_it(int nextBonus, int movesLeft, int score)
    {
        using var level = TestLevel.Of("R", moves: 9);
        Start(level);
        // Starts at -1 so that a callback that never came can't pass for the 0 that is expected,
        // even with no moves left.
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

    [Fact]
    public void A_skip_at_any_moment_gives_the_score_of_the_whole_show()
    {
        // While the first bubbles of the bonus end, one every sixth frame.
        for (var frames = 72; frames < 90; frames++)
        {
            // Five moves less the one that lands leave four, hence the bonus of 1000 to 4000.
            using var level = TestLevel.Of("R R", moves: 5);
            Land(level, new((int)BubbleType.Normal, 0, 0, 0), (0, 1));
            while (level.Puzzle.State != GAMESTATE.FINAL)
                Frame();
            Frame(frames);
            level.Puzzle.Skip(fromEditor: false);
            // The frame stands on both sides so that a failure names it.
            Assert.Equal((frames, 3 * 10 + 1000 + 2000 + 3000 + 4000), (frames, level.Puzzle.scoreInfo.score));
        }
    }

    /// <summary>
    /// With a butterfly count of 1 the board "R" is cleared although a colour is left; with 0,
    /// metal and wood don't hinder it.
    /// </summary>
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
