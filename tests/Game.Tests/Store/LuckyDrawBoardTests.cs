/*
 * Checks the Lucky Draw board, a 3 by 3 grid kept as a bit mask in which slot n is bit n, along
 * with the lookup of tiles and the copying of saved data.
 */
namespace Orbolo.Tests;

public class LuckyDrawBoardTests : GameTest
{
    /// <summary>
    /// The second case owns the top row and adds the centre: one bingo stands, but none is new. The
    /// last adds the centre to a board that lacks nothing else, completing its row, column and both
    /// diagonals, 4 of 8 lines.
    /// </summary>
    [Theory]
    [InlineData(0b000_000_011, 2, 1, 1)]
    [InlineData(0b000_000_111, 4, 0, 1)]
    [InlineData(0b100_000_001, 4, 1, 1)]
    [InlineData(0b111_101_111, 4, 4, 8)]
    public void A_tile_completes_only_the_lines_through_it(int owned, int slot, int completed, int bingos)
    {
        var after = owned | LuckyDrawBoard.Bit(slot);
        Assert.Equal((completed, bingos), (LuckyDrawBoard.CompletedLines(owned, after).Count, LuckyDrawBoard.CountBingos(after)));
    }

    [Fact]
    public void A_tile_is_found_by_its_number_in_the_table_that_is_seen()
    {
        var season = LuckyDrawData.Current.Seasons.First(static season => season.HasPuTable);
        foreach (var table in Enum.GetValues<LuckyDrawTable>())
        {
            var seen = season.ForTable(table);
            Assert.All(seen.Tiles, tile => Assert.Same(tile, seen.FindTileByItemNo(tile.ItemNo)));
            Assert.Null(seen.FindTileByItemNo(LuckyDrawBoard.SlotCount + 1));
        }
    }

    [Fact]
    public void A_changed_copy_leaves_the_board_as_it_was()
    {
        var board = new LuckyDrawUserData { SeasonKey = "spring", OwnedMask = 3, Draws = [new() { Step = 1, Slot = 4, PriceUsd = 1.99m }] };
        var before = board.ToJson();
        var copy = board.Clone();
        Assert.Equal(before, copy.ToJson());

        // Changing a draw and adding one shows that the list and its entries are both copied.
        copy.Draws[0].Slot = 7;
        copy.Draws.Add(new());
        Assert.Equal(before, board.ToJson());
    }
}
