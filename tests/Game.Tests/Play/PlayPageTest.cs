namespace Orbolo.Tests;

/// <summary>The whole page around a level, as the game opens it, without pictures.</summary>
public abstract class PlayPageTest : GameTest
{
    /// <summary>Frames after which something that doesn't come has hung.</summary>
    const int Longest = 60 * 60;

    /// <summary>The built content: the page leads on to real levels.</summary>
    protected override string Content =>
        ContentFolder.Find()
            ?? throw new DirectoryNotFoundException("Build the content first: dotnet run --project tools/Content -c Release");

    protected PlayPageTest() => Prepare();

    /// <summary>As the game does when it starts.</summary>
    protected void Prepare()
    {
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        var preparing = QuickStart.Prepare();
        StepUntil(() => preparing.IsCompleted, "the game doesn't get ready");
        Templates.Create("GameScene");
    }

    /// <summary>A level that is still being written must not outlive the test's folder.</summary>
    public override void Dispose()
    {
        PlaySessionRestore.PlaySessionRestoreManager.EndSession();
        base.Dispose();
    }

    private protected static PlaySceneHandler Page => (PlaySceneHandler)Scene.CurrentScene()!;

    private protected static PuzzleCtrl Puzzle => Page.puzzleCtrl;

    /// <summary>Opens the page and steps frames until the first shot may be fired.</summary>
    private protected PlaySceneHandler Open(Data.Level level, params (string Key, object Value)[] more)
    {
        Enter(level, more);
        StepToTurn();
        return Page;
    }

    private protected void Enter(Data.Level level, params (string Key, object Value)[] more)
    {
        var param = new Dictionary<string, object> { ["level"] = level };
        foreach (var (key, value) in more)
            param[key] = value;
        Assert.False(Scene.ChangeTo(Scene.PlaySceneName, param).HasError());
        StepUntil(static () => !Scene.IsChanging, "the page doesn't open");
    }

    /// <summary>Until the player may shoot.</summary>
    protected void StepToTurn() => StepUntil(static () => Puzzle.IsReadyForNextShot, "no shot can be fired");

    /// <summary>Until a popup of this kind stands.</summary>
    private protected T StepTo<T>() where T : BasePopupHandler
    {
        StepUntil(static () => Scene.CurrentPopup is T && !ScreenMultiLock.IsLock, $"{typeof(T).Name} doesn't open");
        return (T)Scene.CurrentPopup!;
    }

    /// <summary>Popups that only tell something are tapped away.</summary>
    protected void StepUntil(Func<bool> isDone, string otherwise)
    {
        for (var i = 0; i < Longest; i++)
        {
            if (Scene.CurrentPopup is TutorialPopupHandler lesson)
                lesson.OnClickOutside();
            if (isDone())
                return;
            Frame();
            // Files are read meanwhile, and they don't follow the test's clock.
            if (i > Longest / 2)
                Thread.Sleep(1);
        }
        Assert.Fail(otherwise);
    }

    /// <summary>Shoots, and steps frames until the next shot or the end.</summary>
    private protected void Shoot(Cell at)
    {
        var puzzle = Puzzle;
        Launch(at);
        StepUntil(() => puzzle.IsReadyForNextShot || puzzle.State is GAMESTATE.OVER or GAMESTATE.FINAL, "the turn doesn't end");
    }

    /// <summary>Aims at a cell and lets go.</summary>
    private protected void Launch(Cell at)
    {
        var puzzle = Puzzle;
        var from = puzzle.currentPosition.Position;
        puzzle.shooterDirection = Vector3.Normalize((puzzle.grid.transform.ToWorld(Coordinate.PuzzleToWorld(at)) - from) with { Z = 0 });
        puzzle.prevShooterDirection = default;
        var ball = puzzle.itemShooter ?? puzzle.shooter!;
        puzzle.DirectionMove2(ball);
        puzzle.HandleMouseTouchUp(ball);
        Frame(2);
    }
}
