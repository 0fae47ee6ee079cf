/*
 * Checks the geometry of the staggered board: turning cells into positions and back, finding
 * neighbours and rings around a cell, and crossing or measuring lines. Cells lists the places that
 * a bubble can take, and the first two tests compare the lookups with real distances over them.
 */
namespace Orbolo.Tests;

public class CoordinateTests
{
    /// <summary>
    /// Even lines have 11 cells and odd ones 10.
    /// </summary>
    static IEnumerable<Cell> Cells => from y in Enumerable.Range(0, 12) from x in Enumerable.Range(0, 11 - y % 2) select new Cell(x, y);

    [Fact]
    public void A_cell_lies_where_its_position_finds_it()
    {
        Assert.All(Cells, cell => Assert.Equal(cell, Coordinate.WorldToPuzzle(Coordinate.PuzzleToWorld(cell))));
        // Cells are one unit wide. An odd line is shifted right by half a cell and lies 0.866
        // lower, the height of a triangle with sides of 1.
        Assert.Equal(new Vector3(-4.5f, -0.866f, 0), Coordinate.PuzzleToWorld(0, 1));
        // This point is halfway between cells 4 and 5, and the left one gets it.
        Assert.Equal(new Cell(4, 0), Coordinate.WorldToPuzzle(new(-0.5f, 0, 0)));
    }

    [Fact]
    public void Neighbours_are_the_cells_at_one_cell_distance()
    {
        // The last line is left out as a centre, because its lower neighbours are not in Cells.
        Assert.All(Cells.Where(cell => cell.Y < 11), cell =>
        {
            // The eleventh place of an odd line is listed too; nothing ever stands there.
            var listed = Coordinate.GetNeighborPoints(cell).Where(point => point.X < 11 - point.Y % 2);
            var near =
                Cells.Where(point => Vector3.Distance(Coordinate.PuzzleToWorld(cell), Coordinate.PuzzleToWorld(point)) is > 0 and < 1.01f);
            Assert.Equal(near.ToHashSet(), listed.ToHashSet());
        });
        // The order counts here, unlike in the sets compared above.
        Assert.Equal([(1, 1), (0, 2), (1, 2), (0, 0), (1, 0)], Coordinate.GetNeighborPoints((0, 1)));
        Assert.Equal([(3, 0), (5, 0)], Coordinate.GetNeighborPoints(4, 0, needOnlyUpSide: true));
    }

    [Theory]
    [InlineData(5, 2, 5, 1, NeighborDirection.TopRight)]
    [InlineData(5, 3, 5, 2, NeighborDirection.TopLeft)]
    [InlineData(5, 3, 6, 4, NeighborDirection.BottomRight)]
    [InlineData(5, 3, 4, 3, NeighborDirection.Left)]
    [InlineData(5, 3, 5, 5, NeighborDirection.Invalid)]
    public void A_neighbour_has_a_side(int x, int y, int otherX, int otherY, NeighborDirection side) =>
        Assert.Equal(side, Coordinate.GetNeighborDirection((x, y), (otherX, otherY)));

    [Fact]
    public void Steps_grow_rings()
    {
        var reached = Coordinate.GetNeighborsByCountWithDistance((5, 5), 2);
        // The start itself is the ring at distance 0, followed by 6 and 12 cells. With zero steps
        // not even the start is returned.
        Assert.Equal([1, 6, 12], reached.CountBy(point => point.Distance).Select(ring => ring.Value));
        Assert.Empty(Coordinate.GetNeighborsByCount((5, 5), 0));
    }

    [Fact]
    public void Lines_cross_only_within_their_ends()
    {
        Assert.Equal(new Vector3(1, 1, 0), Coordinate.GetIntersectPoint(new(0, 0), new(2, 2), new(0, 2), new(2, 0)));
        // The first line stops before the crossing at (1, 1). The pair after it is parallel; both
        // give the default point.
        Assert.Equal(default, Coordinate.GetIntersectPoint(new(0, 0), new(0.5f, 0.5f), new(0, 2), new(2, 0)));
        Assert.Equal(default, Coordinate.GetIntersectPoint(new(0, 0), new(2, 2), new(1, 0), new(3, 2)));
        Assert.Equal(1, Coordinate.GetDistancePointToLine(new(1, 1), new(0, 0), new(2, 0)));
        // The foot of the perpendicular would lie at x = -1, before the line begins, so the answer
        // is 999 and not a distance.
        Assert.Equal(999, Coordinate.GetDistancePointToLine(new(-1, 1), new(0, 0), new(2, 0)));
    }
}
