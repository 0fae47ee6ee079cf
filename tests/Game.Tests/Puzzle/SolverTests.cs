/*
 * Checks the shot solver on small boards. A SolverBoard connects the level to the static Glimmet,
 * Glimmet returns a direction, and the test feeds that direction to the puzzle's own aiming to see
 * which colour group the ball would join. Connect has to succeed before the search, and Disconnect
 * ends the link. Two more tests cover colour matching and the table of worths.
 */
using ZelqModule.Glimmet;

namespace Orbolo.Tests;

public class SolverTests : PuzzleTest
{
    [Theory]
    [InlineData("a group of two is worth more than one alone", """
        G B G B R B R R G B G
        """, "67")]
    [InlineData("the pair that holds many others", """
        G G R R G G G R R G G
         . . B . . . . . . .
        . . . . . . . . . . .
        """, "23")]
    public void The_best_direction_matches(string why, string board, string expected)
    {
        using var level = TestLevel.Of(board, shots: "R");
        Start(level);
        var solver = new SolverBoard(level.Puzzle);
        Assert.True(solver.Connect());
        var direction = Glimmet.FindBestDirection(out var success, out var score);
        Assert.True(success);
        level.Puzzle.shooterDirection = direction;
        level.Puzzle.SetDestPosition(level.Puzzle.shooter!);
        var group = level.Puzzle.GetLandingColorGroup(level.Puzzle.ParkingState.destPoint, level.Puzzle.shooter!);
        // The columns of the group are sorted and joined, so "67" means columns 6 and 7: the pair
        // wins over the lone red in column 4.
        Assert.True(
            expected == string.Concat(group.Select(cell => cell.X).Order()), $"{why}: {level.Puzzle.ParkingState.destPoint}, {score}");

        // Each cell is looked at once, with its path.
        Assert.Equal(level.Puzzle.solverScores.Count, level.Puzzle.solverDirections.Count);
        Assert.Equal(score, level.Puzzle.solverScores.Max());
        solver.Disconnect();
    }

    /// <summary>
    /// A two-digit colour holds one colour per digit, so 23 accepts a shot of 2 or 3 and refuses 1.
    /// </summary>
    [Theory]
    [InlineData(2, 23, true)]
    [InlineData(3, 23, true)]
    [InlineData(1, 23, false)]
    [InlineData(3, 3, true)]
    public void Two_coloured_bubbles_match_both(int shot, int color, bool matches) =>
        Assert.Equal(matches, Glimmet.ColorCompare(shot, color));

    [Fact]
    public void Every_kind_of_bubble_has_its_worth()
    {
        // The table below is read through Instance, so initialization has to succeed first.
        Assert.Equal(ZelqConstants.Success, Glimmet.Initialize());
        var missing = Enum.GetValues<BubbleType>()
            .Where(type => type >= 0 && !GlimmetConfiguration.Instance!.priorityTable.ContainsKey((int)type));
        Assert.Empty(missing);
    }
}
