using System.Diagnostics;

namespace Orbolo.Bench;

/// <summary>
/// Runs this program once more, in a process like the game's: the collector and the compiler take the game's settings only as a process
/// starts. A frame's time means little without them.
/// </summary>
static class OwnProcess
{
    internal static bool IsLikeGame => Environment.GetEnvironmentVariable("DOTNET_GCgen0size") is not null;

    internal static void Run(params string[] arguments)
    {
        string[] why = FrameCauses.Asked is null ? [] : ["why"];
        using var run = Process.Start(GameProcess.PrepareLikeGame(typeof(OwnProcess).Assembly.Location, [.. arguments, .. why]))!;
        run.WaitForExit();
        if (run.ExitCode != 0)
            throw new InvalidOperationException($"\"{string.Join(' ', arguments)}\" ended with {run.ExitCode}.");
    }
}
