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
            using var game = StartGame("--data", data, "--seconds", "0.01");
            AwaitEnd(game);
        });
        Directory.Delete(data, recursive: true);
        Measure.Print("start to first picture and end", micros / 1000, "ms");
    }

    internal static Process StartGame(params string[] arguments)
    {
        var configuration = Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory));
        var program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Orbolo.Desktop", configuration, "orbolo.dll"));
        var start = new ProcessStartInfo("dotnet", [program, .. arguments]) { RedirectStandardError = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        return Process.Start(start)!;
    }

    internal static void AwaitEnd(Process game)
    {
        var errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0) throw new InvalidOperationException($"The game ended with {game.ExitCode}: {errors}");
    }
}
