/*
 * Lands a bubble straight on its cell, without a flight, and compares the whole board as text.
 * TakeShot splits a drawing into the board, the shot and its cell; Land replaces the bubble in the
 * launcher with that shot and runs the turn; BoardText then brings the expected drawing into the
 * level's spelling. A new rule is thus one more case with two drawings. Two tests stand apart: one
 * calls CoMatch directly and one counts bubbles after a lightning.
 */
namespace Orbolo.Tests;

/// <summary>
/// What a shot does to each kind of bubble and cover: the board before the turn, with the shot where it lands marked by a
/// &gt;, and the board after it. The violet bubble at the end only keeps the level from being cleared.
/// </summary>
public class MatchTests : PuzzleTest
{
    [Fact]
    public void A_bubble_that_two_matches_reach_is_popped_once()
    {
        using var level = TestLevel.Of("V R G");
        Start(level);
        var puzzle = level.Puzzle;
        var red = level.Grid.Get(1, 0)!;
        List<BubbleHandler> first = [], second = [];
        // The same bubble is given twice within one match and once more in a second match. No
        // frame passes before the check, so both routines must have claimed their bubbles as soon
        // as they were started.
        puzzle.StartRoutine(puzzle.CoMatch([red, red], soundIndex: 0, offsetTime: 0, first, needForceDestroy: false));
        puzzle.StartRoutine(puzzle.CoMatch([red], soundIndex: 0, offsetTime: 0, second, needForceDestroy: false));
        // The first list gets the bubble once, the second stays empty, and the session counts a
        // single match.
        Assert.Equal((1, 0, 1), (first.Count, second.Count, puzzle.sessionMatchedBubbles));
    }

    /// <summary>
    /// Odd rows are shifted by half a cell, so a shot on (1, 1) touches (1, 0) and (2, 0). In the
    /// first case it makes a group of three with the R there; B on (2, 1) hung on one of them and G
    /// on (3, 2) hung on B, so both fall. The magic bomb in column 4 takes columns 1 to 7 and
    /// leaves both R, four steps away. Empty cells at the end may be left out of a drawing.
    /// </summary>
    [Theory]
    [InlineData("three of a colour pop, and what hung on them falls", """
        V R R .
         . >R B
        . . . G
        """, """
        V . . .
        """)]
    [InlineData("two of a colour stay", """
        V R G .
         >R . .
        """, """
        V R G .
         R . .
        """)]
    [InlineData("metal stays", """
        V R R me
         . >R .
        """, """
        V . . me
        """)]
    [InlineData("ice beside a group takes its colour, and only the ice breaks", """
        V R R icG
         . >R .
        """, """
        V . . R
        """)]
    [InlineData("a chain breaks, and its bubble stays", """
        V R R chR
         . >R .
        """, """
        V . . R
        """)]
    [InlineData("a bubble of two colours loses the one that matched", """
        V R R RB
         . >R .
        """, """
        V . . B
        """)]
    [InlineData("wood loses a hit and breaks the shot", """
        V wo1 .
         >R . .
        """, """
        V wo .
        """)]
    [InlineData("wood without hits left breaks too", """
        V wo .
         >R . .
        """, """
        V
        """)]
    [InlineData("a black hole swallows the shot", """
        V bh .
         >R . .
        """, """
        V bh
        """)]
    [InlineData("but not one that makes a group", """
        V R R bh
         . >R .
        """, """
        V . . bh
        """)]
    [InlineData("a jar reacts to its colour only", """
        V jaR jaG
         . >R .
        """, """
        V . jaG
        """)]
    [InlineData("a closed shutter protects, and opens", """
        V R R R+sc
         . >R .
        """, """
        V . . R+so
        """)]
    [InlineData("an open shutter goes with its bubble", """
        V R R R+so
         . >R .
        """, """
        V
        """)]
    [InlineData("leaves fall off beside a pop", """
        V R R B+lv
         . >R .
        """, """
        V . . B
        """)]
    [InlineData("a web takes the hit", """
        V R R R+sw
         . >R .
        """, """
        V . . R
        """)]
    [InlineData("mud goes with any touch", """
        V B+mu1 .
         >R . .
        """, """
        V B .
         R . .
        """)]
    [InlineData("a small bomb reaches its neighbours", """
        V R G mb .
         . B >R G
        . . . S S
        """, """
        V R
         . B
        """)]
    [InlineData("a magic bomb reaches three steps", """
        R G B S mg S B G R V
         . . . >R
        """, """
        R . . . . . . . R V
        """)]
    [InlineData("a lightning clears its line", """
        V G B R
         li G B .
        >R . . G
        """, """
        V G B R
        """)]
    [InlineData("an arrow clears a diagonal", """
        V G B R .
         . G B .
        . . ar . .
         . >R . .
        """, """
        V G B . .
         . G . .
        """)]
    [InlineData("a rainbow takes the groups beside it", """
        V R G G B
         . >ra .
        """, """
        V . . . B
        """)]
    [InlineData("a fire ball burns two steps around", """
        V B G B me G R
         . . >fi . .
        """, """
        V . . . . G R
        """)]
    [InlineData("a cloud that holds nothing goes", """
        V R . .
         cl R . .
        . >R . .
        """, """
        V
        """)]
    [InlineData("clouds that hold nothing go together, and one that holds something stays", """
        V . . cl B
         R . . .
        R >R cl cl .
        """, """
        V . . cl B
        """)]
    [InlineData("an orb strikes the colour of the shot, wherever it is in sight", """
        B V R G G R
         B >R or G R
        """, """
        B V . G G
         B . . G
        """)]
    [InlineData("a second orb finds nothing left to strike", """
        B or R G G R
         B >R or G B
        """, """
        B . . G G
         B . . G B
        """)]
    [InlineData("a spark takes the whole group of the bubble that it hits", """
        V+lt R R+sp . . G G G
         . >R . .
        """, """
        V+lt
        """)]
    [InlineData("a lucky pouch takes all around the bubble that it hits", """
        V+lt lp . . G B
         >R . .
        """, """
        V+lt
        """)]
    [InlineData("a fire ball's helper takes one bubble", """
        V+lt fb . . G
         >R . .
        """, """
        V+lt
         R
        """)]
    [InlineData("lava drips on what is below it", """
        V la . B
         . R . >G
        """, """
        V la . B
         . . . G
        """)]
    [InlineData("an unlinked bubble falls with its cover, one with wings finds a new place", """
        V R R . . .
         . >R . . . .
        . . B+sw . . .
        """, """
        V
        """)]
    [InlineData("some kinds change each turn", """
        V geR he plR mnR rd ar mb
         >G . . . . . .
        """, """
        V gdR hd mnR plR rd1 ah mb
         G
        """)]
    [InlineData("what a water balloon paints hangs on at the top", """
        V V wb V
         . >P .
        """, """
        V V . V
         . V
        """)]
    [InlineData("so does a bomb whose web took the touch before an arrow struck", """
        . . . mb+sw ah . . . .
         . . . >R . . . . cl
        . . . . . . . . V
        """, """
        . . . mb . . . . .
         . . . R . . . . cl
        . . . . . . . . V
        """)]
    [InlineData("the spark of a capsule settles over a bubble", """
        V cp .
         . >R .
        """, """
        V+sp2
        """)]
    public void A_turn(string why, string before, string after)
    {
        // For "two of a colour stay" this gives the drawing with a dot for the shot, a red bubble
        // and the cell (0, 1).
        var (board, shot, cell) = TakeShot(before);
        // The V is the launcher's own bubble, which Land overwrites with the shot.
        using var level = TestLevel.Of(board, "V");
        Land(level, shot, cell);
        Frame(90); // sparks still fly
        var (bubbles, covers) = BoardText.Read(after);
        // The whole board is compared, so a bubble that wrongly stays, goes or changes its cover
        // fails the case, and the message shows the real board.
        Assert.True(BoardText.Write(bubbles, covers) == level.ToString(), $"{why}\n{level}");
    }

    [Fact]
    public void Lightning_that_strikes_lightning_sets_it_off()
    {
        using var level = TestLevel.Of("""
            R G B
             V li V
            """, "V");
        // The shot arrives on (1, 1), the cell of the board's own lightning.
        Land(level, new((int)BubbleType.Lightning, 1, 1, 0), (1, 1));
        Frame(90);
        // The three left fit the top row, as the line of the lightning is cleared. Nothing it took
        // is listed among the matched bubbles.
        Assert.Equal((3, 0), (level.Grid.GetRemainCount(), level.Puzzle.scoreInfo.matchBubbles.Count));
    }

    /// <summary>Takes the marked bubble off the drawing.</summary>
    static (string Board, Data.Rizuzi Shot, Cell Cell) TakeShot(string text)
    {
        var lines = text.Split('\n');
        for (var y = 0; y < lines.Length; y++)
        {
            // Trimming also takes off a carriage return, and empty entries are dropped, so the
            // index in the array is the column and a cell has at least one character to test.
            var cells = lines[y].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            var x = Array.FindIndex(cells, static cell => cell[0] == '>');
            if (x < 0)
                continue;
            // Without its mark the cell is read as a board of one bubble, which gives its type and
            // colour; where it lands is told by x and y.
            var shot = BoardText.Read(cells[x][1..]).Bubbles[0];
            // A dot keeps the cells behind the shot in their columns.
            cells[x] = ".";
            // The indentation is lost here, so a row's shift can't depend on it but has to follow
            // from its number.
            lines[y] = string.Join(' ', cells);
            // The first mark found ends the search; a drawing is meant to have one.
            return (string.Join('\n', lines), shot, (x, y));
        }
        // A case without a mark stops here instead of failing later with a board that looks wrong.
        throw new ArgumentException("The drawing has no shot.");
    }
}
