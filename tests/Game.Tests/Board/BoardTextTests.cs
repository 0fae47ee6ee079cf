/*
 * Checks the text form of boards in both directions: Read turns cells into a list of bubbles and a
 * list of covers, Write turns them back, and a fault names its line and column. Lines hold 11 and
 * 10 cells in turn.
 */
namespace Orbolo.Tests;

public class BoardTextTests : GameTest
{
    [Fact]
    public void A_board_reads_as_it_was_written()
    {
        const string board = """
            R    .    ?    me   wo2  bfR  bf   .    .    .    GV+lv
               .    li   .    .    du   ke3  .+lt .    .    mu
            """;
        // Columns count from 1 and include the leading spaces: the lone cover stands in the tenth
        // cell, at character 49.
        var fault = Assert.Throws<BoardTextException>(() => BoardText.Read(board));
        Assert.Equal((2, 49, "\"mu\" is a cover; it stands after a +"), (fault.Line, fault.Column, fault.Fault));

        var (bubbles, covers) = BoardText.Read(board.Replace(" mu", " R+mu1"));
        // Each entry is colour, type, x and y. Empty cells leave no entry, and "GV" becomes the
        // one colour 71.
        Assert.Equal("0:0:0:0 99:0:2:0 0:1:3:0 2:10:4:0 0:1000:5:0 99:1000:6:0 71:0:10:0 0:5:1:1 99:11:4:1 3:1500:5:1 0:0:9:1",
            string.Join(' ', bubbles.Select(bubble => $"{bubble.c}:{bubble.t}:{bubble.x}:{bubble.y}")));
        // A cover needs no bubble: ".+lt" gives the cover at 6:1, though the bubbles above have
        // none there.
        Assert.Equal(["0:19:10:0", "0:1502:6:1", "1:33:9:1"], covers.Select(cover => $"{cover.c}:{cover.t}:{cover.x}:{cover.y}"));

        // Exact reading wants full lines, so this also shows that Write fills up the cells that
        // the board left out.
        var (again, coversAgain) = BoardText.Read(BoardText.Write(bubbles, covers), isExact: true);
        Assert.Equal(BoardText.Write(bubbles, covers), BoardText.Write(again, coversAgain));
        Assert.Equal(bubbles.Count + covers.Count, again.Count + coversAgain.Count);
    }

    /// <summary>
    /// A bad cell is reported before the missing ones: "R zz" is also too short, but the fault is
    /// about "zz". In the second case the leading space puts the eleventh cell at column 22.
    /// </summary>
    [Theory]
    [InlineData("R R", 1, 4, "expected 11 cells, found 2")]
    [InlineData("R R R R R R R R R R R\n R R R R R R R R R R G", 2, 22, "this line has 10 cells, and here is one more")]
    [InlineData("R zz", 1, 3, "\"zz\" is no bubble and no cover")]
    [InlineData("R+me", 1, 1, "\"me\" is no cover")]
    [InlineData("R+lv+lv", 1, 1, "\"R+lv+lv\" has two covers")]
    public void A_fault_has_its_place(string board, int line, int column, string message)
    {
        var fault = Assert.Throws<BoardTextException>(() => BoardText.Read(board, isExact: true));
        Assert.Equal((line, column, message), (fault.Line, fault.Column, fault.Fault));
    }
}
