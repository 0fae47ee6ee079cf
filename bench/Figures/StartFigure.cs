/*
 * Starts the game as a process of its own and prints when it first shows a picture and when its
 * first page is ready. PrintFirstPage runs one setting six times and reads both times from what
 * the game itself prints. AwaitEnd collects that output and turns a failed exit into an exception.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Orbolo.Bench;

/// <summary>From the start of the process until the game shows something, and until its first page takes a click.</summary>
static partial class StartFigure
{
    const int LateLevel = 600;

    internal static void Print()
    {
        PrintFirstPage("start to the lobby, own server", cleared: 99);
        PrintFirstPage("start to the lobby, no server", cleared: 99, "--server", "none");
        PrintFirstPage("start to the lobby, late player", cleared: LateLevel - 1);
        PrintFirstPage("first start to level 1", cleared: 0);
    }

    static void PrintFirstPage(string figure, int cleared, params string[] arguments)
    {
        var folders = Directory.CreateTempSubdirectory("orbolo-bench-");
        var times = new List<(double Picture, double Page)>();
        for (var run = 0; run < 6; run++)
        {
            // A player with progress is made once and shared by the six runs. A first start can
            // happen only once in a folder, so there each run gets its own.
            var data = Path.Combine(folders.FullName, cleared > 0 ? "player" : $"new{run}");
            if (!Directory.Exists(data))
                GameProcess.MakePlayer(data, cleared);
            using var game = GameProcess.Start(
                ["--data", data, "--until", cleared > 0 ? Scene.LevelSceneName : Scene.PlaySceneName, .. arguments]);
            var said = Said().Match(AwaitEnd(game));
            times.Add((Milliseconds(said.Groups[1]), Milliseconds(said.Groups[2])));
        }
        folders.Delete(recursive: true);
        // The first run is dropped, as it may find cold file caches. Index 2 of the other five is
        // the median, taken apart for picture and page, so the two may come from different runs.
        var kept = times.Skip(1).ToArray();
        Measure.Print($"{figure}, first picture", kept.Select(static time => time.Picture).Order().ElementAt(2), "ms");
        Measure.Print(figure, kept.Select(static time => time.Page).Order().ElementAt(2), "ms");
    }

    [GeneratedRegex(@"picture (\d+) ms, \w+ (\d+) ms")]
    private static partial Regex Said();

    /// <summary>
    /// Throws if the output held no such times, since a failed match has groups without digits.
    /// </summary>
    static double Milliseconds(Group group) => double.Parse(group.Value, CultureInfo.InvariantCulture);

    /// <summary>Answers what the game printed.</summary>
    internal static string AwaitEnd(Process game)
    {
        // Both streams are read at once. If one were read to its end first, the game could fill
        // the other's pipe and wait forever, and so would this.
        var output = game.StandardOutput.ReadToEndAsync();
        var errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0)
            throw new InvalidOperationException($"The game ended with {game.ExitCode}: {errors}");
        return output.Result;
    }
}
