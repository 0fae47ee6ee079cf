/*
 * Runs the solver from command-line arguments with nobody at the screen. Activate keeps the
 * arguments, prepares the log file and starts SolverManager with the game's handler wrapped in a
 * PellorySolverHandler. Results come back through OnEndGame; when the manager stops the run, the
 * wrapper calls OnStopSolver, which reports the total time and quits. The stopwatches and the file
 * name are static, so they serve one run at a time, and Log needs the file name that
 * InitializeAutoStartSolver sets.
 */
using System.Globalization;
using Stopwatch = System.Diagnostics.Stopwatch;

namespace ZelqModule.CheatPad;

/// <summary>
/// The unattended run of "RunGroup=name Levels=1-20". Each play is reported to the log collector and noted in a text file in the
/// folder of that name; after the last one the game quits.
/// </summary>
public class PellorySolverEnvironmentArgumentHandler(IBaseSheetData sheetHeader, ISolverHandler solverHandler, float timeScale)
    : IEnvironmentArgumentHandler, ISolverLogHandler
{
    const float DefaultMoveMultiplier = 3;

    static Stopwatch playTime = new(), executionTime = new();
    static string tempFileName = "";

    Dictionary<string, string> parameters = [];

    public virtual string ExtraParameter => Find("ExtraParameter") ?? "";

    public virtual bool IsValidArgument(Dictionary<string, string> arguments) =>
        arguments.ContainsKey("RunGroup".ToLowerInvariant()) && arguments.ContainsKey("Levels".ToLowerInvariant());

    void IEnvironmentArgumentHandler.Activate(Dictionary<string, string> arguments) => Activate(arguments);

    public virtual int Activate(Dictionary<string, string> arguments)
    {
        // Set first, because the getters that the next two steps use read from it.
        parameters = arguments;
        InitializeAutoStartSolver();
        return StartSolver();
    }

    public string? GetRunGroup() => Find("RunGroup") ?? "RunGroup";

    public string? GetLevels() => Find("Levels") ?? "1";

    public int GetPlayCount() => Find("PlayCount") is { } count ? int.Parse(count, CultureInfo.InvariantCulture) : 1;

    public float GetMoveMultiplier() => Find("MoveMultiplier") is { } factor ? MoveMultiplier.Parse(factor) : DefaultMoveMultiplier;

    /// <summary>
    /// The dictionary has to hold its keys in lower case: "PlayCount" is looked up as "playcount".
    /// </summary>
    string? Find(string key) => parameters.GetValueOrDefault(key.ToLowerInvariant());

    protected virtual int InitializeAutoStartSolver()
    {
        executionTime = Stopwatch.StartNew();
        // The folder has to exist before the first Log, as appending creates a missing file but no
        // missing folder.
        Directory.CreateDirectory(GetRunGroup()!);
        tempFileName = GetRunGroup() + "/" + Guid.NewGuid() + ".txt";
        Log($"StartApplication: {Time.LocalNow}");
        foreach (var (key, value) in parameters)
            Log("Parameter: " + key + ": " + value);
        return ZelqConstants.Success;
    }

    protected virtual int StartSolver()
    {
        playTime = Stopwatch.StartNew();
        // The run group doubles as the sheet name, so the manager also prepares a sheet of that
        // name, although the results go to OnEndGame.
        var settings = new SolverSetting(
            GetRunGroup()!, GetLevels()!, randomMode: false, randomModeCount: 0, advanceAfterWinning: false, GetPlayCount(),
            GetMoveMultiplier());
        // The manager hasn't been touched yet, so the run can simply end here, with exit code 1.
        if (settings.allowedMoveMultiplier <= 0)
        {
            ZelqLogger.LogError($"MoveMultiplier has to be a number above 0, such as 1.5, not \"{Find("MoveMultiplier")}\".");
            GameLoop.Quit(1);
            return ZelqConstants.Fail;
        }

        Time.Scale = timeScale;
        var manager = SolverManager.Instance;
        manager.SheetHeader = sheetHeader;
        // Has to come before StartSolver, which fails without a handler.
        manager.SetSolverHandler(new PellorySolverHandler(this, solverHandler));
        manager.StartSolver(settings);
        return manager.SetSolverLogHandler(this);
    }

    public virtual void OnEndGame(IBaseSheetData result)
    {
        // The play's time runs from the previous result, or from StartSolver for the first one. It
        // is real time, which timeScale doesn't stretch.
        SolverWebRequest.SendLog(new DefaultSolverWebRequestParameter
        {
            RunGroup = GetRunGroup(),
            LevelIndex = result.LevelIndex,
            ExecutionTime = playTime.Elapsed,
            EndResult = result.EndResult,
            InitialMoveCount = result.InitialMoveCount,
            UsedMoveCount = result.UsedMoveCount,
            Values = result.GetValue(),
        });
        Log($"OnEndGame: {playTime.Elapsed.TotalSeconds}");
        playTime.Restart();
    }

    public int OnStopSolver()
    {
        // Sent before the quitting starts, so that PendingReports waits for this one too.
        // LevelIndex stays 0 and no values are sent.
        SolverWebRequest.SendLog(new DefaultSolverWebRequestParameter
        {
            RunGroup = GetRunGroup(),
            ExecutionTime = executionTime.Elapsed,
            EndResult = "TOTAL",
        });
        Log($"OnEndSolver: {executionTime.Elapsed.TotalSeconds}");
        return QuitApplication();
    }

    public static int Log(string text)
    {
        File.AppendAllText(tempFileName, text + "\n");
        return ZelqConstants.Success;
    }

    public static int QuitApplication()
    {
        PendingReports.QuitWhenSent().Forget();
        return ZelqConstants.Success;
    }
}

/// <summary>The game's handler, and a word to the unattended run when it ends.</summary>
sealed class PellorySolverHandler(PellorySolverEnvironmentArgumentHandler argumentHandler, ISolverHandler internalHandler) : ISolverHandler
{
    public int GetLastLevelIndex() => internalHandler.GetLastLevelIndex();

    public string? GetGoogleSheetId() => internalHandler.GetGoogleSheetId();

    public int StartLevel(int levelIndex)
    {
        internalHandler.StartLevel(levelIndex);
        return ZelqConstants.Success;
    }

    public int StartSolver()
    {
        internalHandler.StartSolver();
        return ZelqConstants.Success;
    }

    public int StopSolver()
    {
        // The game's handler goes first, since OnStopSolver begins to quit the application.
        internalHandler.StopSolver();
        argumentHandler.OnStopSolver();
        return ZelqConstants.Success;
    }
}
