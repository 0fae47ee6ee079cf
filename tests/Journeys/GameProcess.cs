using System.Diagnostics;

namespace Orbolo.Journeys;

/// <summary>The real program as the last build of this configuration made it, without a display and a loudspeaker.</summary>
static class GameProcess
{
    internal static Process Start(params string[] arguments) => Process.Start(Prepare(arguments))!;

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
        var configuration = Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory));
        var program = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Orbolo.Desktop", configuration, "orbolo.dll"));
        var start = new ProcessStartInfo("dotnet", [program, .. arguments]) { RedirectStandardError = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        return start;
    }
}
