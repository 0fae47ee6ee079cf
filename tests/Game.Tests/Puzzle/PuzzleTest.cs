namespace Orbolo.Tests;

/// <summary>Plays levels frame by frame.</summary>
public abstract class PuzzleTest : GameTest
{
    /// <summary>Frames after which a turn that doesn't end has hung.</summary>
    const int LongestTurn = 60 * 30;

    /// <summary>Far more than the longest level takes.</summary>
    const int LongestLevel = 60 * 60 * 20;

    protected PuzzleTest() => LoadTables();

    /// <summary>Also needed after a restart.</summary>
    protected static void LoadTables()
    {
        ZelqModule.ResourceCacheSystem.MaterialCacheHelper.InitializeManually([new() { materials = [TextLook("Green"), TextLook("Red")] }]);
        BubbleStrikeInfo.Initialize();
    }

    /// <summary>For the moves that bubbles add and take.</summary>
    static Material TextLook(string color) => new($"MikadoBold_Normal_{color}_Outline_Shadow_Thick", Material.Default.Shader);

    /// <summary>Shoots at a cell in sight and steps frames until the turn is over.</summary>
    private protected void Shoot(TestLevel level, Cell at)
    {
        Aim(level, at);
        Frame();
        Settle(level);
    }

    /// <summary>Aims at a cell in sight and lets go.</summary>
    private protected void Aim(TestLevel level, Cell at)
    {
        Start(level);
        var puzzle = level.Puzzle;
        var way = level.Grid.transform.ToWorld(Coordinate.PuzzleToWorld(at)) - puzzle.currentPosition.Position;
        puzzle.shooterDirection = Vector3.Normalize(way with { Z = 0 });
        puzzle.prevShooterDirection = default;
        var ball = puzzle.itemShooter ?? puzzle.shooter!;
        puzzle.DirectionMove2(ball);
        puzzle.HandleMouseTouchUp(ball);
    }

    /// <summary>Lets the automatic player go on to the level's end. Answers whether it was cleared.</summary>
    private protected bool PlayByItself(TestLevel level, Action? afterTurn = null, Action? eachFrame = null)
    {
        var puzzle = level.Puzzle;
        var isCleared = false;
        void Clear(ScoreInfo _) => isCleared = true;
        puzzle.onPuzzleClear += Clear;
        var board = new SolverBoard(puzzle);
        board.Connect();
        PuzzleCtrl.isSolverRunning = true;
        try
        {
            var turns = puzzle.ShotLogEntries.Count;
            for (var i = 0; i < LongestLevel; i++)
            {
                if (isCleared || puzzle.State == GAMESTATE.OVER)
                    return isCleared;
                if (puzzle.IsShooterIdle() && puzzle.ShotLogEntries.Count != turns)
                {
                    turns = puzzle.ShotLogEntries.Count;
                    afterTurn?.Invoke();
                }
                Frame();
                eachFrame?.Invoke();
            }
        }
        finally
        {
            PuzzleCtrl.isSolverRunning = false;
            board.Disconnect();
            puzzle.onPuzzleClear -= Clear;
        }
        Assert.Fail(
            $"The level doesn't end: {puzzle.State}, {puzzle.Pump?.State}, {puzzle.GetShooterState()}, "
                + $"{puzzle.remainCount} moves left\n{level}");
        return false;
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
