using Orbolo.Tests;

namespace Orbolo.Playtest;

/// <summary>The rules without the page, stepped as fast as they go.</summary>
sealed class Game
{
    /// <summary>Few frames, since nobody watches.</summary>
    const float FrameSeconds = 1 / 20f;

    /// <summary>Far more than the longest level takes.</summary>
    const int LastFrame = 20 * 60 * 30;

    /// <summary>Who needs so many can't clear it.</summary>
    public const int MaxShots = 80;

    const int BombLevel = 4, BeamLevel = 8;

    readonly StepClock clock = new(DateTime.UnixEpoch);
    readonly PuzzleCtrl puzzle;

    public Game(string dataFolder)
    {
        EngineLog.Output = null;
        GameLoop.Begin(new() { DataFolder = dataFolder, ContentFolder = ContentSources.Folder, Clock = clock, Seed = 1 });
        SceneTree.Begin("Playtest");
        StaticState.StartOver();
        new ZelqPlatform.Store.TillowInstance().OpenWallet();
        BubbleStrikeInfo.Initialize();
        DynamicDifficultyManager.FixedDifficultyCoefficientForTest = DynamicDifficultyManager.DefaultCoefficient;
        puzzle = TestBoard.Create();
    }

    /// <summary>Answers with the shots that it took to clear the level, however many moves it gives.</summary>
    public int Play(Data.Level level, int seed)
    {
        Rng.Seed(seed);
        level.boardCondition.moveCount = MaxShots;
        puzzle.LoadLevel(level, isFreeBooster: false, isTripleSwap: false, GameMode.Normal, instant: true, isRetry: false, curRewardMultiplier: 1);
        puzzle.isUnlockFire = level.levelNumber >= BombLevel;
        puzzle.isUnlockBeam = level.levelNumber >= BeamLevel;
        while (puzzle.IsStart)
            Frame();
        puzzle.GameStart();
        puzzle.ExternalSetShooterState(ShooterState.Stay);

        using var player = new Player(puzzle, new Random(seed));
        player.Begin();
        for (var i = 0; i < LastFrame; i++)
        {
            if (puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER)
                return MaxShots - puzzle.remainCount;
            if (puzzle.IsShooterIdle() && puzzle.shooter != null)
                player.Shoot();
            Frame();
        }
        throw new InvalidOperationException($"Level {level.levelNumber} with seed {seed} doesn't end: {puzzle.State}, {puzzle.Pump?.State}, {puzzle.GetShooterState()}.");
    }

    void Frame()
    {
        clock.Advance(FrameSeconds);
        GameLoop.Frame(FrameSeconds);
    }
}
