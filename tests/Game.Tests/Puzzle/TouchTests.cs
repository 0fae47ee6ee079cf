/*
 * Drives the launcher through queued pointer input and checks what is aimed at and fired. Open
 * builds a level with a camera and a touch area; OpenSliding goes further and lands a shot that
 * leaves the board in motion. Input is queued first and takes effect as frames run, so each press,
 * move or release is followed by frames before anything is asserted. Shots are counted through
 * onParkBubble, which means a ball has to land to count.
 */
namespace Orbolo.Tests;

/// <summary>Aiming with the pointer. The launcher stands a quarter of the window above its lower edge.</summary>
public class TouchTests : PuzzleTest
{
    TestLevel Open(string board = "R G B Y R G B Y R G B")
    {
        new GameObject("Camera").Add<Camera>();
        var level = TestLevel.Of(board, shots: "GG");
        var area = level.Puzzle.shooterBoard;
        // The layer and the hit box decide which presses count as aiming; the second case of
        // A_touch_shoots begins above this box.
        area.Layer = PuzzleCtrl.TouchAreaLayer;
        area.Get<HitBox>()!.Size = new(11, 6);
        area.Get<HitBox>()!.Offset = new(0, 0);
        Start(level);
        // The camera came after the controller was switched on.
        level.Puzzle.Enabled = false;
        level.Puzzle.Enabled = true;
        return level;
    }

    [Theory]
    [InlineData("drawn onto the board", 360, 250, 200, 900, 1)]
    [InlineData("begun above the touch area", 360, 1200, 200, 900, 0)]
    [InlineData("let go below it", 360, 250, 360, 20, 0)]
    public void A_touch_shoots(string why, float fromX, float fromY, float toX, float toY, int shots)
    {
        using var level = Open();
        var fired = 0;
        level.Puzzle.onParkBubble += _ => fired++;
        InputQueue.Press(new(fromX, fromY));
        Frame(2);
        InputQueue.Move(new(toX, toY));
        Frame(2);
        // Read as IsAiming == (shots > 0). Aiming must already be off before the release in the
        // cases that don't shoot.
        Assert.True(level.Puzzle.IsAiming == shots > 0, why);
        InputQueue.Release(new(toX, toY));
        Frame(60);
        Assert.True(shots == fired, $"{why}: {fired}");
    }

    [Fact]
    public void A_second_tap_at_the_same_place_shoots_again()
    {
        using var level = Open();
        var fired = 0;
        level.Puzzle.onParkBubble += _ => fired++;
        for (var shots = 1; shots <= 2; shots++)
        {
            InputQueue.Press(new(200, 900));
            Frame(2);
            InputQueue.Release(new(200, 900));
            // Long enough for the first ball to land and the next to be ready, so the second tap
            // tests the repeated position alone.
            Frame(180);
            Assert.Equal(shots, fired);
        }
    }

    /// <summary>A board that slides down, since most of it just fell.</summary>
    TestLevel OpenSliding()
    {
        // Nineteen rows: three written out and eight times two more. The blank line that opens
        // each repeated piece supplies the line break between rows. The green shot pops the greens
        // from which the sixteen lower bubbles hang.
        var level = Open("""
            R G B Y R G B Y R G B
             . . . . G . . . . .
            . . . . G . . . . . .
            """ + string.Concat(Enumerable.Repeat("""

             . . . . R . . . . .
            . . . . B . . . . . .
            """, 8)));
        Land(level, new() { c = (int)BubbleColor.Green }, (3, 2));
        Assert.False(level.Puzzle.IsBoardMoveEnd);
        return level;
    }

    [Fact]
    public void A_bubble_flies_into_its_cell_without_a_jump_while_the_board_slides()
    {
        using var level = OpenSliding();
        Aim(level, (8, 1));
        var ball = level.Puzzle.shooter!;
        // The pump stays IDLE until the ball lands, so this follows the whole flight and allows at
        // most 1 unit of travel per frame.
        for (var last = ball.transform.Position; level.Puzzle.Pump!.State == PUMP_STATE.IDLE; last = ball.transform.Position)
        {
            Frame();
            Assert.InRange(Vector3.Distance(last, ball.transform.Position), 0, 1);
        }
        Assert.Same(ball, level[8, 1]);
    }

    [Fact]
    public void A_finger_that_rests_while_the_board_slides_aims_at_what_comes_before_it()
    {
        using var level = OpenSliding();
        InputQueue.Press(new(200, 900));
        while (!level.Puzzle.IsBoardMoveEnd)
            Frame();
        var aimed = level.Puzzle.ParkingState.destPoint;
        // The finger never moved, so the aim had to follow the board by itself. With the
        // remembered direction cleared, DirectionMove2 works out the destination for the board at
        // rest, and both must agree.
        level.Puzzle.prevShooterDirection = default;
        level.Puzzle.DirectionMove2(level.Puzzle.shooter!);
        Assert.Equal(level.Puzzle.ParkingState.destPoint, aimed);
    }

    /// <summary>
    /// The angle is held between 10 and 170 degrees. Level right (0) becomes 10, slightly below
    /// level left becomes 170, straight down becomes 90, and 45 stays as it is.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 10)]
    [InlineData(-1, -0.05f, 170)]
    [InlineData(0, -1, 90)]
    [InlineData(1, 1, 45)]
    public void The_aim_never_points_down(float x, float y, float degrees)
    {
        using var level = TestLevel.Of("R");
        level.Puzzle.SetShooterDirection(new(x, y, 0), default);
        var aim = level.Puzzle.shooterDirection;
        Assert.Equal(degrees, float.RadiansToDegrees(MathF.Atan2(aim.Y, aim.X)), 0.01f);
    }
}
