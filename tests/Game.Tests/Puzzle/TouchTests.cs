namespace Orbolo.Tests;

/// <summary>Aiming with the pointer. The launcher stands a quarter of the window above its lower edge.</summary>
public class TouchTests : PuzzleTest
{
    TestLevel Open()
    {
        new GameObject("Camera").Add<Camera>();
        var level = TestLevel.Of("R G B Y R G B Y R G B", shots: "GG");
        var area = level.Puzzle.shooterBoard;
        area.Layer = PuzzleCtrl.TouchAreaLayer;
        (area.Get<HitBox>()!.Size, area.Get<HitBox>()!.Offset) = (new(11, 6), new(0, 0));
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
            Frame(180);
            Assert.Equal(shots, fired);
        }
    }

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
