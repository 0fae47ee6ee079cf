using System.Diagnostics;

namespace Orbolo.Journeys;

/// <summary>The real program as the last build of this configuration made it, without a display and a loudspeaker.</summary>
static class GameProcess
{
    internal static Process Start(params string[] arguments) => Process.Start(Prepare(arguments))!;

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
