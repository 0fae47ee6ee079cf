using System.Diagnostics;

namespace Orbolo.Life;

/// <summary>
/// Lives a life in one process a week. A player's process ends when he quits; one that starts the game over a hundred times keeps code and
/// fonts of them all, and would say nothing about his memory.
/// </summary>
static class Weeks
{
    /// <summary>The week's process ends with it when there are more to come.</summary>
    internal const int GoesOn = 3;

    const string StopMark = "stop";

    internal static bool Run(string[] args, Options options)
    {
        var folder = Directory.CreateTempSubdirectory("orbolo-life-").FullName;
        try
        {
            int end;
            do
                end = Live([.. args, "--folder", folder], () => Stop(options, folder));
            while (end == GoesOn);
            return end == 0;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Whoever is told to stop the run tells this process only.</summary>
    internal static bool IsStopped(string folder) => File.Exists(Path.Combine(folder, StopMark));

    static int Live(string[] args, Action look)
    {
        const int LookMilliseconds = 500;
        using var week = Process.Start(GameProcess.PrepareLikeGame(typeof(Weeks).Assembly.Location, args))!;
        while (!week.WaitForExit(LookMilliseconds))
            look();
        return week.ExitCode;
    }

    static void Stop(Options options, string folder)
    {
        if (options.IsStopped)
            File.WriteAllText(Path.Combine(folder, StopMark), "");
    }
}
