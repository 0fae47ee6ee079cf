namespace Orbolo.Tests;

/// <summary>Plays levels frame by frame.</summary>
public abstract class PuzzleTest : GameTest
{
    /// <summary>Frames after which a turn that doesn't end has hung.</summary>
    const int LongestTurn = 60 * 30;

    protected PuzzleTest()
    {
        ZelqModule.ResourceCacheSystem.MaterialCacheHelper.InitializeManually([new() { materials = [TextLook("Green"), TextLook("Red")] }]);
        BubbleStrikeInfo.Initialize();
    }

    /// <summary>For the moves that bubbles add and take.</summary>
    static Material TextLook(string color) => new($"MikadoBold_Normal_{color}_Outline_Shadow_Thick", Material.Default.Shader);

    /// <summary>Aims the launcher's ball at a cell in sight, lets go, and steps frames until the turn is over.</summary>
    private protected void Shoot(TestLevel level, Cell at)
    {
        Start(level);
        Shoot(level, level.Grid.transform.ToWorld(Coordinate.PuzzleToWorld(at)) - level.Puzzle.currentPosition.Position);
    }

    private protected void Shoot(TestLevel level, Vector3 direction)
    {
        Start(level);
        var puzzle = level.Puzzle;
        puzzle.shooterDirection = Vector3.Normalize(direction with { Z = 0 });
        puzzle.prevShooterDirection = default;
        var ball = puzzle.itemShooter ?? puzzle.shooter!;
        puzzle.DirectionMove2(ball);
        puzzle.HandleMouseTouchUp(ball);
        Frame();
        Settle(level);
    }

    /// <summary>What the page does when the board has come in.</summary>
    private protected void Start(TestLevel level)
    {
        if (level.Puzzle.State != GAMESTATE.PENDING)
            return;
        while (level.Puzzle.IsStart)
            Frame();
        level.Puzzle.GameStart();
        level.Puzzle.ExternalSetShooterState(ShooterState.Stay);
        Settle(level);
    }

    /// <summary>Steps frames until the player may shoot again or the level is over.</summary>
    private protected void Settle(TestLevel level)
    {
        for (var i = 0; i < LongestTurn; i++)
        {
            if (level.Puzzle.IsShooterIdle() || level.Puzzle.State is GAMESTATE.OVER or GAMESTATE.FINAL)
                return;
            Frame();
        }
        Assert.Fail($"The turn hangs: {level.Puzzle.State}, {level.Puzzle.Pump?.State}, {level.Puzzle.GetShooterState()}.");
    }

    /// <summary>Lets a bubble arrive on a cell, and steps frames until the turn is over.</summary>
    private protected void Land(TestLevel level, Data.Rizuzi shot, Cell at)
    {
        Place(level, shot, at);
        Settle(level);
    }

    /// <summary>The same, but the turn only begins.</summary>
    private protected void Place(TestLevel level, Data.Rizuzi shot, Cell at)
    {
        Start(level);
        var puzzle = level.Puzzle;
        puzzle.moveShooter = puzzle.shooter!;
        puzzle.moveShooter.SetData(shot, BubbleState.Stay, isSuper: false, isShooter: true);
        puzzle.parkingStateInfo.destPoint = at;
        puzzle.FinalizeShooting();
        puzzle.shooterState = ShooterState.Park;
        Frame();
    }
}
