/*
 * Lets a robot play the game in a hidden window and reports its progress, the slow frames, and
 * what each level leaves in memory. The clock is stepped by hand and the seed is fixed, so the
 * game's time doesn't depend on the machine. In each frame the robot acts first, then the frame is
 * timed without the graphics card's share, and a cleared level adds a snapshot to a list.
 */
using System.Runtime.CompilerServices;
using Orbolo.Screens;

namespace Orbolo.Bench;

/// <summary>Three minutes of the real game, drawn, with a robot at the pointer. It begins at the title and goes on from level to level.</summary>
static class PlayFigures
{
    const int Minutes = 3;

    internal static void Print()
    {
        EngineLog.Output = null;
        var data = Directory.CreateTempSubdirectory("orbolo-bench-").FullName;
        var clock = new StepClock(new(2026, 3, 1, 12, 0, 0));
        RuntimeHelpers.RunModuleConstructor(typeof(Define).Module.ModuleHandle);
        GameLoop.Begin(new() { DataFolder = data, Clock = clock, Seed = 1 });
        using var window = new GameWindow(new() { Size = (180, 320), IsHidden = true });
        // Has to come after the window, when there is a Gpu to wrap. The wrapper adds up the
        // card's time, which is set to 0 before each frame and subtracted after it.
        var card = new TimedGpu(DrawRunner.Gpu!);
        DrawRunner.Gpu = card;
        GameStart.Run("Splash").Forget();

        var (robot, times) = (new LevelRobot(), new List<double>());
        var firstShots = 0;
        var ends = new List<(int Objects, long Bytes)>();
        for (var frame = 0; frame < Minutes * 60 * 60; frame++)
        {
            clock.Advance(GameLoop.FixedSeconds);
            robot.Step();
            card.Time = 0;
            var start = ThreadClock.Seconds;
            GameLoop.Frame(GameLoop.FixedSeconds);
            // Follows the shots until the first level is cleared, then stands still. So times
            // begin with the first shot of the second level, when the code is warm.
            if (robot.Cleared == 0) firstShots = robot.Shots;
            if (robot.Shots > firstShots) times.Add((ThreadClock.Seconds - start - card.Time) * 1000);
            // Comes after the timing, so that the forced collection isn't part of this frame's
            // figure.
            if (robot.Cleared > ends.Count) ends.Add((CountObjects(), GC.GetTotalMemory(forceFullCollection: true)));
        }
        GameLoop.End();
        Directory.Delete(data, recursive: true);

        times.Sort();
        Measure.Print("levels cleared by the robot in three minutes", robot.Cleared, "levels");
        Measure.Print("longest frame of the game's code after the first level", times[^1], "ms");
        // Of 10,000 sorted times this is index 9990, with nine above it.
        Measure.Print("frame that one in a thousand exceeds", times[times.Count * 999 / 1000], "ms");
        // Counts from the second level's end, as the first levels still fill caches. Six snapshots
        // span four levels, from index 1 to 5; at least three are needed.
        Measure.Print("memory that a level leaves behind", (ends[^1].Bytes - ends[1].Bytes) / 1024.0 / (ends.Count - 2), "KB");
        Measure.Print("objects that a level leaves behind", (ends[^1].Objects - ends[1].Objects) / (ends.Count - 2.0), "objects");
    }

    /// <summary>All but those on the board and in the pools, of which there are as many as the largest board needs.</summary>
    static int CountObjects() => SceneTree.AllRoots().Sum(Count) - Count(ObjectPoolManager.Instance.gameObject) - Count(((PlaySceneHandler)Scene.CurrentScene()!).puzzleCtrl.grid.gameObject);

    static int Count(GameObject root) => root.AllInChildren<Transform>(includeInactive: true).Count;
}
