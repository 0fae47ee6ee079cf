/*
 * Checks the rules of the mart's board on plain data, without its popup: building a stage,
 * dropping a good, the rescue, the fit of a saved board and the cloud form. Boards are written as
 * short texts that Board and Row turn into cells and layers. Results are compared as JSON, so a
 * difference in any layer or slot shows.
 */
using Orbolo.TidyMart;
using static Orbolo.TidyMart.TidyMartDropOutcome;

namespace Orbolo.Tests.Mart;

public class TidyMartBoardTests : GameTest
{
    [Fact]
    public void Every_stage_is_built_as_its_figures_say()
    {
        // The figures are counted from 0 but the stages from 1, hence i + 1 throughout.
        foreach (var (i, meta) in TidyMartStageConfig.StageMetas.Index())
        {
            var board = TidyMartBoardData.Build(i + 1);
            Assert.True(board.FitsStage(i + 1));
            Assert.Equal((meta.TotalObjects, meta.LayerCount), (board.CountRemainingObjects(), board.cells.Max(cell => cell.layers.Count)));
        }
    }

    /// <summary>
    /// The first row of a shelf is its front. A drop on its own slot is NoOp; a taken target, an
    /// empty source or a place outside the board is Invalid and changes nothing. An empty shelf
    /// gets a new row. In the last case 0.0 becomes 000 and vanishes, which uncovers 5.., and the
    /// emptied first shelf skips its blank row to show .4. at once.
    /// </summary>
    [Theory]
    [InlineData("01. / 2..", 0, 0, 0, 0, NoOp, "01. / 2..")]
    [InlineData("01. / 2..", 0, 0, 1, 0, Invalid, "01. / 2..")]
    [InlineData("01. / 2..", 0, 2, 1, 1, Invalid, "01. / 2..")]
    [InlineData("01. / 2..", 0, 0, 2, 0, Invalid, "01. / 2..")]
    [InlineData("01. / ", 0, 0, 1, 3, Invalid, "01. / ")]
    [InlineData("01. / ", 0, 0, 1, 2, Moved, ".1. / ..0")]
    [InlineData("0.. 123 / 2..", 0, 0, 0, 2, Moved, "..0 123 / 2..")]
    [InlineData("0.. ... .4. / 0.0 5..", 0, 0, 1, 1, Moved, ".4. / 5..")]
    public void A_drop_moves_matches_and_uncovers(
        string before, int cell, int slot, int toCell, int toSlot, TidyMartDropOutcome outcome, string after)
    {
        var board = Board(before);
        Assert.Equal(outcome, board.ApplyDrop(cell, slot, toCell, toSlot).Outcome);
        Assert.Equal(JsonWrapper.Serialize(Board(after)), JsonWrapper.Serialize(board));
    }

    [Fact]
    public void A_rescue_takes_the_kind_of_which_three_show()
    {
        // In front lie three 0s, two 3s and two 4s, so the 0s go from cells 0 and 1. Afterwards no
        // kind shows three times, and a second rescue finds nothing.
        var board = Board("012 5.. / 003 / 344");
        var rescue = board.Rescue();
        Assert.Equal([0, 1], rescue.AffectedCells);
        Assert.Equal(JsonWrapper.Serialize(Board(".12 5.. / ..3 / 344")), JsonWrapper.Serialize(board));
        Assert.False(board.Rescue().Rescued);
    }

    /// <summary>
    /// Only the second board fits: four shelves and nine goods, three of each kind. The others have
    /// three shelves, a tenth good, a row of two slots, an empty row before another, a kind out of
    /// range, or no goods.
    /// </summary>
    [Theory]
    [InlineData("000 / 111 / 222", false)]
    [InlineData("00. / 011 / 122 / 2..", true)]
    [InlineData("00. / 011 / 122 / 22.", false)]
    [InlineData("00. / 011 / 122 / 2.", false)]
    [InlineData("00. / 011 / 122 / ... 2..", false)]
    [InlineData("00. / 011 / 1zz / z..", false)]
    [InlineData(" /  /  / ", false)]
    public void A_saved_board_has_to_fit_its_stage(string saved, bool fits) => Assert.Equal(fits, Board(saved).FitsStage(1));

    [Fact]
    public void The_cloud_keeps_the_record_in_its_short_form_and_in_the_whole_one_of_older_versions()
    {
        var record =
            new TidyMartUserData { board = Board("01. 2.. / "), tutorialCompleted = true, bankStartGranted = true, bankTokens = 4 };
        Array.Fill(record.stageRewardClaimed, true, 0, 3);
        var compact = TidyMartCompactData.FromUserData(record);
        // The claimed stages are bits, so the first three give 1 + 2 + 4 = 7, and the two set
        // flags share f as 16 + 1. A shelf's rows are joined into one list with -1 for an empty
        // slot, and an empty shelf stays as [] to keep its place.
        Assert.Equal("""{"v":1,"rc":7,"si":0,"f":17,"tk":0,"b":[[0,1,-1,2,-1,-1],[]],"le":0,"bt":4}""", JsonWrapper.Serialize(compact));
        foreach (var sent in (string[])[JsonWrapper.Serialize(compact), JsonWrapper.Serialize(record)])
            Assert.Equal(JsonWrapper.Serialize(record), JsonWrapper.Serialize(TidyMartUserData.FromJson(sent)));
    }

    /// <summary>Shelves between slashes, their rows between blanks, a digit a good.</summary>
    static TidyMartBoardData Board(string text) => new()
    {
        cells = [.. text.Split('/')
            .Select(shelf => new TidyMartCell { layers = [.. shelf.Split(' ').Where(row => row != "").Select(Row)] })],
    };

    /// <summary>
    /// Plain character arithmetic: '4' gives 4, and 'z' gives 74, which serves above as a kind that
    /// doesn't exist. The row's length isn't padded, so "2." makes a layer of two slots.
    /// </summary>
    static TidyMartLayer Row(string row) => new([.. row.Select(good => good == '.' ? TidyMartBoardData.Empty : good - '0')]);
}
