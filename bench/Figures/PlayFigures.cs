/*
 * Plays the game for the given number of minutes, at 3600 frames each, with a robot for a player,
 * and prints how long the frames took and what the levels left in memory. Each round of the loop
 * advances the clock, lets the robot act, runs the frame and files its time. Three stages follow
 * one another: until the play scene stands nothing is filed, then frames go to the named times,
 * and after the first cleared level to the lists behind the printed figures.
 */
using System.Runtime.CompilerServices;

namespace Orbolo.Bench;

/// <summary>The real game, drawn, with a robot at the pointer. It begins at the title and goes on from level to level.</summary>
static class PlayFigures
{
    internal static void Print(int minutes)
    {
        EngineLog.Output = null;
        var clock = new StepClock(new(2026, 3, 1, 12, 0, 0));
        // Runs the module initializer of the assembly that holds Define, if it hasn't run yet.
        // Otherwise the runtime would leave it until something in that module is first used.
        RuntimeHelpers.RunModuleConstructor(typeof(Define).Module.ModuleHandle);
        GameLoop.Begin(new() { DataFolder = Scratch.NewFolder(), Clock = clock, Seed = 1 });
        using var window = new GameWindow(new() { Size = (180, 320), IsHidden = true });
        var card = new TimedGpu(DrawRunner.Gpu!);
        DrawRunner.Gpu = card;
        GameStart.Run("Splash").Forget();

        var frames = minutes * 60 * 60;
        var robot = new LevelRobot();
        var firstShots = 0;
        var isFirstPage = true;
        var named = new FrameTimes("beginner");
        // Lists that grow would look like memory that the game keeps.
        var times = new List<double>(frames);
        var pauses = new List<double>(frames);
        var betweenLevels = new List<(int Objects, long Bytes)>(frames / 600);
        for (var frame = 0; frame < frames; frame++)
        {
            clock.Advance(GameLoop.FixedSeconds);
            robot.Step();
            card.Time = 0;
            FrameCauses.Asked?.Begin();
            var start = ThreadClock.Seconds;
            var paused = GC.GetTotalPauseDuration();
            GameLoop.Frame(GameLoop.FixedSeconds);
            // The time spent in the wrapped GPU is taken off, which leaves the game's own code.
            // That is why the card's time goes back to zero before each frame.
            var milliseconds = (ThreadClock.Seconds - start - card.Time) * 1000;
            if (!isFirstPage)
                named.Add(milliseconds);
            else if (Scene.IsInPlayScene && !Scene.IsChanging)
            {
                isFirstPage = false;
                FirstCalls.Asked?.IsNoting = true;
                if (FirstCalls.Asked is null)
                {
                    IdleCollector.RunAsync().Forget();
                    WarmUp.Run(); // as the game does behind its first page
                    GC.Collect(1); // as the idle collector does meanwhile, bit by bit
                }
            }
            // Follows the shots until a level is cleared and then stands still. If it stops at 23,
            // times are kept from shot 24 on.
            if (robot.Cleared == 0)
                firstShots = robot.Shots;
            if (robot.Shots > firstShots)
            {
                times.Add(milliseconds);
                pauses.Add((GC.GetTotalPauseDuration() - paused).TotalMilliseconds);
            }
            // One sample for each cleared level, once the level scene is back. The forced
            // collection comes after this frame's time and pause are taken, and the next frame
            // reads its own start, so it spoils neither.
            if (robot.Cleared > betweenLevels.Count && Scene.CurrentScene() is LevelSceneHandler)
                betweenLevels.Add((CountObjects(), GC.GetTotalMemory(forceFullCollection: true)));
        }
        GameLoop.End();
        FirstCalls.Asked?.IsNoting = false;
        if (FirstCalls.Asked is not null)
            return;

        named.Print();
        times.Sort();
        Measure.Print($"levels cleared by the robot in {minutes} minutes", robot.Cleared, "levels");
        Measure.Print("longest frame of the game's code after the first level", times[^1], "ms");
        // With 36000 sorted times this is index 35964, which leaves 35 longer ones.
        Measure.Print("frame that one in a thousand exceeds", times[times.Count * 999 / 1000], "ms");
        Measure.Print("longest stop to tidy the memory", pauses.Max(), "ms");
        // Begins at the second sample, so that what the first level loads for good doesn't count
        // as left behind. Twelve samples then span ten levels, hence the count less two. It takes
        // at least three samples.
        var first = betweenLevels[1];
        var last = betweenLevels[^1];
        var levels = betweenLevels.Count - 2.0;
        Measure.Print("memory that a level leaves behind", (last.Bytes - first.Bytes) / 1024.0 / levels, "KB");
        Measure.Print("objects that a level leaves behind", (last.Objects - first.Objects) / levels, "objects");
    }

    /// <summary>All but the pools, which keep a place for each kind of effect that was ever seen.</summary>
    static int CountObjects() => SceneTree.AllRoots().Where(static root => root != ObjectPoolManager.Instance.gameObject)
        .Sum(static root => root.AllInChildren<Transform>(includeInactive: true).Count);
}
