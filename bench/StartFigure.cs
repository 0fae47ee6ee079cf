using System.Diagnostics;

namespace Orbolo.Bench;

/// <summary>The whole life of a game that ends after its first picture, without a display.</summary>
static class StartFigure
{
    internal static void Print()
    {
        var configuration = Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory));
        var program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Orbolo.Desktop", configuration, "orbolo.dll"));
        var data = Directory.CreateTempSubdirectory("orbolo-bench-").FullName;
        var micros = Measure.Median(5, () =>
        {
            var start = new ProcessStartInfo("dotnet", [program, "--seconds", "0.01"]) { RedirectStandardError = true };
            (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"], start.Environment["XDG_DATA_HOME"]) = ("offscreen", "dummy", data);
            using var game = Process.Start(start)!;
            var errors = game.StandardError.ReadToEnd();
            game.WaitForExit();
            if (game.ExitCode != 0) throw new InvalidOperationException($"The game ended with {game.ExitCode}: {errors}");
        });
        Directory.Delete(data, recursive: true);
        Measure.Print("start to first picture and end", micros / 1000, "ms");
    }
}
