/*
 * Measures the rules of a level: refreshing the aim, capturing the state, the worst frame of a big
 * drop and whole levels played by the solver. Each part calls Start, which sets up a new engine
 * and a puzzle that is ready to shoot, so no part depends on the board another left. The first
 * three play boards from FullBoard, whose colours they choose by a function of the cell.
 * WholeLevels takes random levels with seeds from 1 up, so that each run gets the same ones.
 */
using System.Diagnostics;
using Orbolo.PlaySessionRestore;
using Orbolo.Tests;

namespace Orbolo.Bench;

/// <summary>What the rules of a level cost, without drawing.</summary>
static class LevelFigures
{
    /// <summary>
    /// Also the highest seed that WholeLevels plays.
    /// </summary>
    const int Levels = 60;

    internal static void Print()
    {
        AimRefresh();
        Keeping();
        HeaviestFrame();
        WholeLevels();
    }

    /// <summary>
    /// Builds everything anew in a fixed order: engine, scene, static state, wallet, then the board
    /// and its level. It returns only when the level has started and the shooter rests, so callers
    /// may aim at once.
    /// </summary>
    static PuzzleCtrl Start(Data.Level level)
    {
        EngineLog.Output = null;
        GameLoop.Begin(new()
        {
            DataFolder = Scratch.NewFolder(),
            ContentFolder = ContentSources.Folder,
            Clock = new StepClock(DateTime.UnixEpoch),
            Seed = 1,
        });
        SceneTree.Begin("Bench");
        StaticState.StartOver();
        new ZelqPlatform.Store.TillowInstance().OpenWallet();
        var puzzle = TestBoard.Create();
        puzzle.LoadLevel(level, isFreeBooster: false, isTripleSwap: false, GameMode.Normal, instant: true, isRetry: false,
            curRewardMultiplier: 1);
        // Frames must run here, as the start of the level ends only while the loop advances.
        // GameStart follows when it is over.
        while (puzzle.IsStart)
            GameLoop.Frame(GameLoop.FixedSeconds);
        puzzle.GameStart();
        puzzle.ExternalSetShooterState(ShooterState.Stay);
        return puzzle;
    }

    /// <summary>116 bubbles in eleven lines, in groups of three, with a tail that a shot can drop.</summary>
    static Data.Level FullBoard(Func<int, int, int> colorOf)
    {
        // Lines with an even y hold 11 bubbles and odd ones 10, which makes 6 × 11 + 5 × 10 = 116.
        var bubbles = new List<Data.Rizuzi>();
        for (var y = 0; y < 11; y++)
            for (var x = 0; x < 11 - (y & 1); x++)
                bubbles.Add(new((int)BubbleType.Normal, x, y, colorOf(x, y)));
        return new()
        {
            author = "bench", levelNumber = 1, bubbles = bubbles, covers = [], randomAssistsInfo = [],
            boardCondition = new() { color = [0, 1, 2], startColor = [0], starScore = [1, 2, 3], moveCount = 30 },
        };
    }

    static void AimRefresh()
    {
        var puzzle = Start(FullBoard(static (x, y) => (x + y) / 3 % 3));
        PlayerInfo.EnableLandingGuide = true;
        var tangent = 0f;
        Measure.Time("aim refresh on a full board", () =>
        {
            // Every run aims a little further, so that no two runs in a row have the same
            // direction. Past 1.8, about 61 degrees from upright, the sweep starts again on the
            // other side.
            tangent = tangent > 1.8f ? -1.8f : tangent + 0.0137f;
            puzzle.shooterDirection = Vector3.Normalize(new(tangent, 1, 0));
            puzzle.DirectionMove2(puzzle.shooter!);
        }, repeats: 50);
    }

    /// <summary>Once a turn. The file is written by a worker.</summary>
    static void Keeping()
    {
        var puzzle = Start(FullBoard(static (x, y) => (x + y) / 2 % 3));
        // One snapshot serves all runs, so its creation isn't part of the figure.
        var snapshot = new PlaySessionSnapshot();
        Measure.Time("level of 116 bubbles captured and encoded", () =>
        {
            puzzle.CaptureInto(snapshot);
            PlaySessionSnapshotCodec.Encode(snapshot);
        });
    }

    /// <summary>
    /// The shot pops the second line from the top, and everything below it falls. Each run plays the same frames, so the
    /// median of a frame leaves out what else the machine did.
    /// </summary>
    static void HeaviestFrame()
    {
        // First index the frame, second the run, so that the same frame of all nine runs lies
        // together for the median.
        var times = new double[600][];
        for (var frame = 0; frame < times.Length; frame++)
            times[frame] = new double[9];
        for (var run = 0; run < times[0].Length; run++)
        {
            // Colour 0 fills the second line and the column x = 5 below it, so a shot straight up
            // meets a chain that leads to that line. All else is 1 or 2 and falls once the line is
            // gone.
            var puzzle = Start(FullBoard(static (x, y) => y == 1 || x == 5 && y > 1 ? 0 : 1 + (x + y) / 2 % 2));
            puzzle.shooterDirection = Vector3.UnitY;
            puzzle.DirectionMove2(puzzle.shooter!);
            puzzle.HandleMouseTouchUp(puzzle.shooter!);
            foreach (var frame in times)
            {
                var start = Stopwatch.GetTimestamp();
                GameLoop.Frame(GameLoop.FixedSeconds);
                frame[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            // The top line of 11 may stay. More than 20 left means that the drop didn't happen and
            // the times are worthless.
            if (puzzle.grid.GetRemainCount() > 20)
                throw new InvalidOperationException($"{puzzle.grid.GetRemainCount()} bubbles are left.");
        }
        foreach (var frame in times)
            Array.Sort(frame);
        // With nine sorted runs, index 4 is the median of a frame. The slowest of these medians is
        // the figure.
        Measure.Print("heaviest frame of a turn that pops and drops 100 bubbles", times.Max(static frame => frame[frame.Length / 2]), "ms");
    }

    static void WholeLevels()
    {
        var clock = Stopwatch.StartNew();
        var turns = 0;
        var frames = 0;
        for (var seed = 1; seed <= Levels; seed++)
        {
            var puzzle = Start(RandomLevel.Create(seed, isPlain: true));
            var board = new SolverBoard(puzzle);
            board.Connect();
            PuzzleCtrl.isSolverRunning = true;
            var isOver = false;
            // Subscribed before the first frame of play. A clear ends the loop through this event,
            // a loss through the state.
            puzzle.onPuzzleClear += _ => isOver = true;
            for (; !isOver && puzzle.State != GAMESTATE.OVER; frames++)
                GameLoop.Frame(GameLoop.FixedSeconds);
            turns += puzzle.ShotLogEntries.Count;
            board.Disconnect();
        }
        // Setting up the 60 levels is in this time too, and so in all three figures. If it were 12
        // s with 1,500 turns, that would give 5 levels a second and 8 ms a turn.
        var seconds = clock.Elapsed.TotalSeconds;
        Measure.Print("levels played by the automatic player", Levels / seconds, "levels/s");
        Measure.Print("one turn of the automatic player", seconds / turns * 1000, "ms");
        Measure.Print("one of its frames", seconds / frames * 1000, "ms");
    }
}
