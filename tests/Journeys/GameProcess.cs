using System.Diagnostics;

namespace Orbolo.Journeys;

/// <summary>The real program as the last build of this configuration made it, without a display and a loudspeaker.</summary>
static class GameProcess
{
    internal static string Program
    {
        get
        {
            var configuration = Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory));
            return Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Orbolo.Desktop", configuration, "orbolo.dll"));
        }
    }

    /// <summary>What it prints comes through pipes, which somebody has to read.</summary>
    internal static Process Start(params string[] arguments)
    {
        var start = Prepare(arguments);
        start.RedirectStandardOutput = true;
        return Process.Start(start)!;
    }

    /// <summary>He has agreed to the terms. One who has cleared levels has also started the game before.</summary>
    internal static void MakePlayer(string folder, int cleared)
    {
        GameLoop.Begin(new() { DataFolder = folder });
        StaticState.StartOver();
        PlayerInfo.HighestClearedLevelNumber = cleared;
        Platform.IsTOSAgreed = true;
        GameLoop.End();
    }

    /// <summary>Its errors come through a pipe, which somebody has to read.</summary>
    internal static ProcessStartInfo Prepare(params string[] arguments)
    {
        var start = PrepareLikeGame(Program, arguments);
        start.RedirectStandardError = true;
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        // Nobody would close its messages.
        start.Environment.Remove("DISPLAY");
        start.Environment.Remove("WAYLAND_DISPLAY");
        return start;
    }

    /// <summary>A program that has the game beside it, in a process like the game's: the same collector, compiler and C library.</summary>
    internal static ProcessStartInfo PrepareLikeGame(string program, params string[] arguments)
    {
        var folder = Path.GetDirectoryName(program)!;
        var settings = Path.Combine(folder, "orbolo.runtimeconfig.json");
        var start = new ProcessStartInfo("dotnet", ["exec", "--runtimeconfig", settings, program, .. arguments]);
        foreach (var setting in File.ReadLines(Path.Combine(folder, "start.env")))
            start.Environment[setting[..setting.IndexOf('=')]] = setting[(setting.IndexOf('=') + 1)..];
        return start;
    }
}
