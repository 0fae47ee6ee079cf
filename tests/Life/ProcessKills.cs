using System.Diagnostics;

namespace Orbolo.Life;

/// <summary>The real game, with its own server, shoots by a script and is killed at a random moment, again and again.</summary>
static class ProcessKills
{
    internal static bool Run(Options options)
    {
        var folder = Directory.CreateTempSubdirectory("orbolo-kills-").FullName;
        var (data, script) = (Path.Combine(folder, "data"), Path.Combine(AppContext.BaseDirectory, "playing.input"));
        var dice = new Random(options.Seed);
        var (kills, faults, cleared) = (options.Count ?? 100, 0, 0);
        for (var kill = 1; kill <= kills; kill++)
        {
            using var game = Start("--data", data, "--script", script);
            var errors = game.StandardError.ReadToEndAsync();
            if (game.WaitForExit(dice.Next(200, 25_000)))
                Fault($"before kill {kill} the game ended by itself with {game.ExitCode}: {errors.Result}");
            game.Kill();
            game.WaitForExit();

            var onDisk = ClearedLevels(data);
            if (onDisk < cleared)
                Fault($"kill {kill} took the cleared levels from {cleared} to {onDisk}");
            cleared = onDisk;
        }

        using var last = Start("--data", data, "--script", script, "--seconds", "10");
        var said = last.StandardError.ReadToEnd();
        last.WaitForExit();
        if (last.ExitCode != 0)
            Fault($"the last start ended with {last.ExitCode}: {said}");
        Console.WriteLine($"{kills} kills, {cleared} levels cleared on the way, {faults} faults");
        Directory.Delete(folder, recursive: true);
        return faults == 0;

        void Fault(string fault)
        {
            Console.WriteLine($"FAULT: {fault}");
            faults++;
        }
    }

    /// <summary>Read from a copy: what a kill has left is for the game to find.</summary>
    static int ClearedLevels(string data)
    {
        var copy = Directory.CreateTempSubdirectory("orbolo-kills-").FullName;
        foreach (var file in Directory.Exists(data) ? Directory.GetFiles(data, "preferences*") : [])
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        EngineLog.Output = null;
        GameLoop.Begin(new() { DataFolder = copy });
        StaticState.StartOver();
        var cleared = PlayerInfo.HighestClearedLevelNumber;
        Directory.Delete(copy, recursive: true);
        return cleared;
    }

    static Process Start(params string[] arguments)
    {
        var configuration = Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory));
        var program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Orbolo.Desktop", configuration, "orbolo.dll"));
        var start = new ProcessStartInfo("dotnet", [program, "--size", "180x320", .. arguments])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        var game = Process.Start(start)!;
        game.BeginOutputReadLine();
        return game;
    }
}
