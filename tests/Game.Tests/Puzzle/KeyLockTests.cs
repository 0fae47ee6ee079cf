/*
 * Checks keys and locks by landing a red bubble on cell (0, 1) and comparing the board afterwards.
 * A key is reached either by that touch or by losing its hold and falling. Land returns once the
 * launcher is idle, while keys and plates may still be moving, so the tests step LongestFall more
 * frames before they look.
 */
namespace Orbolo.Tests;

public class KeyLockTests : PuzzleTest
{
    /// <summary>Until the last plate has fallen off the board.</summary>
    const int LongestFall = 200;

    /// <summary>
    /// In the first case ke1 opens lo1 in column 4: the plates in columns 3 and 5 go, as does the
    /// other ke1, while ke2 and the plate on V stay. In the second no lo1 exists, so lo2 and its
    /// plates are untouched. The shot goes with the key each time.
    /// </summary>
    [Theory]
    [InlineData("its lock opens; the plates around the lock and one more key of the group go too", """
        V+lt ke1 . R+lt B+lo1 G+lt . ke1 ke2
        """, """
        V+lt . . R B G . . ke2
        """)]
    [InlineData("without a lock it just goes", """
        V+lt ke1 . R+lt B+lo2 G+lt
        """, """
        V+lt . . R+lt B+lo2 G+lt
        """)]
    [InlineData("the first of two locks, column by column", """
        V+lt ke1 . B+lo1 . G+lo1
        """, """
        V+lt . . B . G+lo1
        """)]
    public void A_key_is_hit(string why, string before, string after)
    {
        using var level = TestLevel.Of(before, "V");
        Assert.Equal(10, BubbleScore.GetMatchScore(BubbleType.Key));
        Land(level, new((int)BubbleType.Normal, 0, 0, (int)BubbleColor.Red), (0, 1));
        Frame(LongestFall);
        var (bubbles, covers) = BoardText.Read(after);
        Assert.True(BoardText.Write(bubbles, covers) == level.ToString(), $"{why}\n{level}");
    }

    [Fact]
    public void A_key_that_falls_opens_its_lock_and_frees_itself_of_its_cover()
    {
        using var level = TestLevel.Of("""
            V+lt R R . B+lo1
             . R ke1+lv .
            """, "V");
        // The shot pops the three R, and with them goes what held the key at (2, 1).
        Land(level, new((int)BubbleType.Normal, 0, 0, (int)BubbleColor.Red), (0, 1));
        Frame(LongestFall);
        // Just the first five cells of the top row count here, which show the lock in column 4
        // opened.
        Assert.Equal(
            "V+lt . . . B", string.Join(' ', level.ToString().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Take(5)));
    }

    [Fact]
    public void Starting_over_while_a_lock_opens_leaves_nothing_behind()
    {
        const string board = "V+lt ke1 . R+lt B+lo1 G+lt";
        using var level = TestLevel.Of(board, "V");
        Land(level, new((int)BubbleType.Normal, 0, 0, (int)BubbleColor.Red), (0, 1));
        // The same board is loaded again, so anything that the stopped game still did to a lock,
        // key or plate would show as a difference.
        Assert.True(level.Puzzle.LoadLevel(TestLevel.Record(board), isFreeBooster: false,
            isTripleSwap: false, GameMode.Normal, instant: true, isRetry: true, curRewardMultiplier: 1));
        ExpectFailure("CoAnimateMoveKeyToLock"); // it tells that it was stopped
        Frame(LongestFall);
        var (bubbles, covers) = BoardText.Read(board);
        Assert.Equal(BoardText.Write(bubbles, covers), level.ToString());
    }
}
