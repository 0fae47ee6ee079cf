using Orbolo.Tests;

namespace Orbolo.Playtest;

/// <summary>How a level ended.</summary>
/// <param name="Left">Moves if it was cleared, else bubbles or butterflies that were still to get.</param>
readonly record struct Result(bool IsCleared, int Left);

/// <summary>The rules without the page, stepped as fast as they go.</summary>
sealed class Game
{
    /// <summary>Few frames, since nobody watches.</summary>
    const float FrameSeconds = 1 / 20f;

    /// <summary>Far more than the longest level takes.</summary>
    const int LastFrame = 20 * 60 * 30;
    const int BombLevel = 4, BeamLevel = 8;

    readonly StepClock clock = new(DateTime.UnixEpoch);
    readonly PuzzleCtrl puzzle;

    public Game(string dataFolder)
    {
        EngineLog.Output = null;
        GameLoop.Begin(new() { DataFolder = dataFolder, ContentFolder = ContentSources.Folder, Clock = clock, Seed = 1 });
        SceneTree.Begin("Playtest");
        StaticState.StartOver();
        BubbleStrikeInfo.Initialize();
        DynamicDifficultyManager.FixedDifficultyCoefficientForTest = DynamicDifficultyManager.DefaultCoefficient;
        puzzle = TestBoard.Create();
    }

    public Result Play(Data.Level level, int seed)
    {
        Rng.Seed(seed);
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
            if (puzzle.State == GAMESTATE.FINAL)
                return new(true, puzzle.remainCount);
            if (puzzle.State == GAMESTATE.OVER)
                return new(false, CountLeft(level));
            if (puzzle.IsShooterIdle() && puzzle.shooter != null)
                player.Shoot();
            Frame();
        }
        throw new InvalidOperationException($"Level {level.levelNumber} with seed {seed} doesn't end: {puzzle.State}, {puzzle.Pump?.State}, {puzzle.GetShooterState()}.");
    }

    int CountLeft(Data.Level level) =>
        level.butterflyCount > 0 ? puzzle.grid.GetBubbles(BubbleType.Butterfly).Count : puzzle.grid.GetRemainColorBubbleCount();

    void Frame()
    {
        clock.Advance(FrameSeconds);
        GameLoop.Frame(FrameSeconds);
    }
}
