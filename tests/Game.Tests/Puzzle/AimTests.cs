/*
 * Checks the landing cell and the guide line by calculation alone, without letting a ball fly. A
 * direction is set on the puzzle, the destination is worked out, and the cell is read from the
 * parking state. Fixed boards cover the special cases, and random mirrored ones cover the rules
 * that hold for all shots.
 */
namespace Orbolo.Tests;

public class AimTests : PuzzleTest
{
    /// <summary>
    /// Degrees count from the right, anticlockwise: 90 is straight up, and 10 is nearly flat to the
    /// right.
    /// </summary>
    static Vector3 At(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)), 0);

    /// <summary>
    /// The direction has to be set before the destination is worked out. The ball is never placed,
    /// so the same level can be asked again for another direction.
    /// </summary>
    Cell Land(TestLevel level, Vector3 direction)
    {
        Start(level);
        level.Puzzle.shooterDirection = direction;
        level.Grid.ResetLightningPoint();
        level.Puzzle.SetDestPosition(level.Puzzle.shooter!);
        return level.Puzzle.ParkingState.destPoint;
    }

    [Theory]
    [InlineData("up an empty column to the top", 90, 5, 0)]
    [InlineData("below a bubble in the way", 81, 6, 3)]
    [InlineData("off a wall, into the same gap", 50, 5, 0)]
    [InlineData("into a ghost, which gives way", 76, 8, 2)]
    public void A_shot_lands(string why, float degrees, int x, int y)
    {
        // In the last case the expected cell (8, 2) is the one that gd stands on, so the shot
        // takes its place.
        using var level = TestLevel.Of("""
            R R R R R . R R R R R
             . . . R . . R R R R
            . . . . . . . R gd . .
            """, shots: "B");
        Assert.True((x, y) == Land(level, At(degrees)), $"{why}: {Land(level, At(degrees))}");
    }

    /// <summary>Boards that look the same in a mirror, and all directions.</summary>
    [Fact]
    public void Every_shot_lands_on_a_free_cell_that_holds_it_and_the_same_in_a_mirror()
    {
        // The seeds are fixed, so a board named in a failure can be built again.
        for (var seed = 0; seed < 40; seed++)
        {
            var random = new Random(seed);
            var rows = Enumerable.Range(0, 9).Select(y =>
            {
                // Row 0 is always full, because Next(2) is below 2, and in row 8 only about two
                // cells in ten are. Even rows mirror 6 cells and drop the doubled middle, which
                // gives 11, and odd rows mirror 5 into 10.
                var half = Enumerable.Range(0, (12 - (y & 1)) / 2).Select(_ => random.Next(y + 2) < 2 ? "R" : ".").ToArray();
                return string.Join(' ', [.. half, .. half.Reverse().Skip(1 - (y & 1))]);
            });
            // The rows are drawn while they are joined here. Going through them a second time
            // would draw other bubbles.
            using var level = TestLevel.Of(string.Join('\n', rows), shots: "B");
            for (var tangent = -1.85f; tangent <= 0; tangent += 0.0371f)
            {
                var cell = Land(level, Vector3.Normalize(new(tangent, 1, 0)));
                var mirrored = Land(level, Vector3.Normalize(new(-tangent, 1, 0)));
                // Even rows mirror x to 10 - x and odd ones to 9 - x, so (3, 2) becomes (7, 2) and
                // (3, 1) becomes (6, 1).
                Assert.Equal((10 - (cell.Y & 1) - cell.X, cell.Y), mirrored);
                Assert.Null(level[cell.X, cell.Y]);
                Assert.True(
                    cell.Y == 0 || level.Grid.GetNeighborBubbles(cell.X, cell.Y).Count > 0,
                    $"seed {seed}, {tangent}: {cell} hangs in the air");
            }
        }
    }

    [Fact]
    public void The_guide_turns_at_walls_four_times_at_most_and_a_beam_ends_at_the_first()
    {
        using var level = TestLevel.Of("R", shots: "B");
        Start(level);
        // Walls this close make a flat shot meet them again and again, so the limit is what ends
        // the guide.
        level.Puzzle.minX = -1;
        level.Puzzle.maxX = 1;
        var guide = new ShooterGuidelineCalculator(level.Puzzle);
        level.Puzzle.shooterDirection = At(10);
        guide.Calculate(level.Puzzle.shooter!);
        Assert.Equal(4, level.Puzzle.reflectCount);
        // Only the first Num dots belong to this guide, so the rest are left out of the count.
        var turns = level.Puzzle.directions.Take(guide.Num).Count(dot => Math.Abs(dot.transform.Position.X) == 1);
        Assert.Equal(8, turns); // each wall has two dots

        level.Puzzle.shooter!.bubbleInfo.Kind = BubbleType.Beam;
        guide.Calculate(level.Puzzle.shooter!);
        Assert.Equal(1, level.Puzzle.reflectCount);
    }
}
