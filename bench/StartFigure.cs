/*
 * Times the game as a separate process, from launch to exit, and prints milliseconds. Print leaves
 * the first case to Measure.Median and the others to PrintFirstPage, which keeps its own
 * stopwatch. Both wait in AwaitEnd, which throws on a failed run, so no figure comes from one.
 */
using System.Diagnostics;

namespace Orbolo.Bench;

/// <summary>The whole life of a game that ends after its first picture, without a display.</summary>
static class StartFigure
{
    internal static void Print()
    {
        var data = Directory.CreateTempSubdirectory("orbolo-bench-").FullName;
        var micros = Measure.Median(5, () =>
        {
            using var game = GameProcess.Start("--data", data, "--seconds", "0.01");
            AwaitEnd(game);
        });
        Directory.Delete(data, recursive: true);
        Measure.Print("start to first picture and end", micros / 1000, "ms");
        PrintFirstPage("start to the lobby and end, own server", cleared: 99);
        PrintFirstPage("start to the lobby and end, no server", cleared: 99, "--server", "none");
        PrintFirstPage("first start to level 1 and end", cleared: 0);
    }

    static void PrintFirstPage(string figure, int cleared, params string[] arguments)
    {
        var folders = Directory.CreateTempSubdirectory("orbolo-bench-");
        var times = new List<double>();
        // With cleared above 0 the six runs share one folder, made in run 0; with 0 each run gets
        // a new one. The watch starts after MakePlayer, whose work therefore doesn't count.
        for (var run = 0; run < 6; run++)
        {
            var data = Path.Combine(folders.FullName, cleared > 0 ? "player" : $"new{run}");
            if (!Directory.Exists(data)) GameProcess.MakePlayer(data, cleared);
            var watch = Stopwatch.StartNew();
            using var game = GameProcess.Start(["--data", data, "--until", cleared > 0 ? Scene.LevelSceneName : Scene.PlaySceneName, .. arguments]);
            AwaitEnd(game);
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
        folders.Delete(recursive: true);
        // The first run only warms up. Of the other five, sorted, index 2 is the median.
        Measure.Print(figure, times.Skip(1).Order().ElementAt(2), "ms");
    }

    internal static void AwaitEnd(Process game)
    {
        // Read before waiting: a game that fills the pipe with errors would block, and the wait
        // would never end.
        var errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0) throw new InvalidOperationException($"The game ended with {game.ExitCode}: {errors}");
    }
}
