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
        // The moves are meant for the boards of who wins. Others get friendlier ones.
        DynamicDifficultyManager.FixedDifficultyCoefficientForTest = DynamicDifficultyManager.MaxCoefficient;
        puzzle = TestBoard.Create();
    }

    public Tries Try(Data.Level level, int plays) => new(level, Enumerable.Range(1, plays).Select(seed => Play(level, seed)));

    /// <summary>What a try is worth in Blast Mine; -1 if it needs more moves than the level gives.</summary>
    public int MineScore(Data.Level level, int seed)
    {
        var given = level.boardCondition.moveCount;
        var isWon = Play(level, seed) <= given;
        level.boardCondition.moveCount = given;
        var difficulty = BlastMineScoreCalculator.FromEngineDifficulty(level.difficultyType);
        return isWon ? BlastMineScoreCalculator.Compute(puzzle.SessionBombDestroyCount, difficulty, hasDoubleBuff: false) : -1;
    }

    /// <summary>Answers with the moves that the level must give for this try. Moves won late don't help before.</summary>
    int Play(Data.Level level, int seed)
    {
        Rng.Seed(seed);
        level.boardCondition.moveCount = MaxShots;
        puzzle.LoadLevel(level, isFreeBooster: false, isTripleSwap: false, GameMode.Normal, instant: true, isRetry: false,
            curRewardMultiplier: 1);
        puzzle.isUnlockFire = level.levelNumber >= TutorialInfo.BombLevel;
        puzzle.isUnlockBeam = level.levelNumber >= TutorialInfo.BeamShotLevel;
        puzzle.IsRecyclerActive = level.levelNumber >= BubbleConstants.BubbleRecycler.DefaultUnlockLevel;
        while (puzzle.IsStart)
            Frame();
        puzzle.GameStart();
        puzzle.ExternalSetShooterState(ShooterState.Stay);

        using var player = new Player(puzzle, new Random(seed));
        player.Begin();
        var needed = 0;
        for (var i = 0; i < LastFrame; i++)
        {
            if (puzzle.State is GAMESTATE.FINAL or GAMESTATE.OVER)
                return puzzle.remainCount > 0 ? needed : MaxShots;
            if (puzzle.IsShooterIdle() && !puzzle.RecyclerState.IsBusy && puzzle.shooter != null)
            {
                needed = Math.Max(needed, MaxShots - puzzle.remainCount + 1);
                player.Shoot();
            }
            Frame();
        }
        throw new InvalidOperationException(
            $"Level {level.levelNumber} with seed {seed} doesn't end: {puzzle.State}, {puzzle.Pump?.State}, {puzzle.GetShooterState()}.");
    }

    void Frame()
    {
        clock.Advance(FrameSeconds);
        GameLoop.Frame(FrameSeconds);
    }
}
