/*
 * Paints from cell (1, 0) and compares the whole board, so a cell too many fails too: in the first
 * case the B in column 4, three steps away, keeps its colour.
 */
namespace Orbolo.Tests;

public class ColorSplashTests : PuzzleTest
{
    [Theory]
    [InlineData("in the launcher's colour", "R", "G G jaB wo1 B R", "R R R wo1 B R")]
    [InlineData("in one that is left, when nothing of the launcher's colour is", "V", "G G jaG wo1 G G", "G G G wo1 G G")]
    public void All_within_two_steps_is_painted(string why, string launcher, string before, string after)
    {
        using var level = TestLevel.Of(before, launcher);
        level.Puzzle.shooter!.bubbleInfo.c = BoardText.Read(launcher).Bubbles[0].c;
        level.Puzzle.ChangeColorWithColorSplash(level[1, 0], isChangeWithEffct: false);
        // Reading and rewriting the expected text gives it the spelling that the level itself
        // uses.
        var (bubbles, covers) = BoardText.Read(after);
        Assert.True(BoardText.Write(bubbles, covers) == level.ToString(), $"{why}\n{level}");
    }
}
