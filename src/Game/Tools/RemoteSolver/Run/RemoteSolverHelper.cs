/*
 * Links the game to the one solver that is registered in a static field, and turns the end of a
 * run into the program's exit. RunSolver chooses between upload and solving, starts the work
 * without waiting and returns. Its Fail therefore covers only missing input; what goes wrong later
 * is logged and quits with 1. During play the game calls ReportSolverResult, and StopAndClear at
 * the end.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>What the game calls of the remote solver. A run, or an upload, ends the program: with exit code 1 when it failed.</summary>
[NonTryCatchable]
public static class RemoteSolverHelper
{
    /// <summary>
    /// Set by RunSolver and emptied by StopAndClear. It stays set after the levels are handed over,
    /// because the results still have to reach this solver.
    /// </summary>
    static RemoteLevelSolver? _runningSolver;

    public static bool IsRunning => _runningSolver is { IsRunning: true };

    /// <summary>
    /// Any argument counts, even one that SolverCommandArgs passes over.
    /// </summary>
    public static bool IsOnCondition() => GameLoop.Arguments.Count > 0;

    /// <exception cref="FormatException">A number is none.</exception>
    public static int TryParseArgs(out SolverCommandArgs parsedArg)
    {
        parsedArg = SolverCommandArgs.Parse(GameLoop.Arguments);
        return ZelqConstants.Success;
    }

    public static int RunSolver(SolverCommandArgs parsedArg, RemoteLevelSolver? remoteSolver, IUploadHandler? uploadHandler = null)
    {
        // Comes before the checks below, since an upload needs no repo, branch or levels.
        if (parsedArg.UploadResultsOnly)
        {
            if (uploadHandler is null)
            {
                EngineLog.Error("Cannot handle upload-only mode without an IUploadHandler.");
                return ZelqConstants.Fail;
            }
            UploadAndQuit(parsedArg.SheetName, uploadHandler).Forget();
            return ZelqConstants.Success;
        }
        if (string.IsNullOrEmpty(parsedArg.RepoId) || string.IsNullOrEmpty(parsedArg.LevelIndicator)
            || string.IsNullOrEmpty(parsedArg.Branch))
            return ZelqConstants.Fail;

        // Registered before the start, so that results and the stop find the solver even when play
        // begins at once. A null solver empties the field and still gives Success.
        _runningSolver = remoteSolver;
        if (remoteSolver is not null)
            RunOrQuit(remoteSolver, parsedArg).Forget();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Nobody awaits this task, so failures have to end here. A good run doesn't quit, as the
    /// levels are still being played; StopAndClear does that.
    /// </summary>
    static async Task RunOrQuit(RemoteLevelSolver solver, SolverCommandArgs parsedArg)
    {
        try
        {
            await solver.Run(parsedArg);
        }
        catch (Exception exception)
        {
            EngineLog.Error("[RemoteSolverHelper] The run failed: " + exception.Message);
            GameLoop.Quit(1);
        }
    }

    static async Task UploadAndQuit(string? sheetName, IUploadHandler uploadHandler)
    {
        EngineLog.Info("[RemoteSolverHelper] Starting in upload-only mode.");
        try
        {
            var name = string.IsNullOrEmpty(sheetName) ? $"{Time.LocalNow:yyyyMMdd-HHmmss}" : sheetName;
            // Reads the folder that SolverResultWriter uses by default, so the two have to agree.
            await uploadHandler.HandleUploadAsync(name, SolverResultWriter.DefaultFolder);
            GameLoop.Quit();
        }
        catch (Exception exception)
        {
            EngineLog.Error("[RemoteSolverHelper] An error occurred during upload or cleanup: " + exception.Message);
            GameLoop.Quit(1);
        }
    }

    /// <summary>
    /// The solver is only tested for null. The events are static, so the listener isn't tied to
    /// that one solver.
    /// </summary>
    public static int AddListener(DefaultStatusCallbackContainer listener, RemoteLevelSolver? remoteSolver)
    {
        if (remoteSolver is null)
            return ZelqConstants.Fail;
        StatusCallback.OnInstantiated += listener.OnInstantiated;
        StatusCallback.OnInitializing += listener.OnInitializing;
        StatusCallback.OnSolving += listener.OnSolving;
        StatusCallback.OnDone += listener.OnDone;
        StatusCallback.OnWarning += listener.OnWarning;
        StatusCallback.OnError += listener.OnError;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Without a registered solver the result is dropped, and the answer is still Success.
    /// </summary>
    public static int ReportSolverResult(ISolverResult? result)
    {
        _runningSolver?.Report(result);
        return ZelqConstants.Success;
    }

    /// <summary>Writes the results and quits. When they can't be written, or there are none, the failure reaches the caller too.</summary>
    public static int StopAndClear()
    {
        // Stays 1 unless saving gets through, so an exception on its way out quits with 1. With no
        // solver registered there is nothing to save, and the code is 0.
        var exitCode = 1;
        try
        {
            _runningSolver?.StopSolver();
            exitCode = 0;
        }
        finally
        {
            _runningSolver = null;
            StatusCallback.ClearAll();
            GameLoop.Quit(exitCode);
        }
        return ZelqConstants.Success;
    }

    public static int DisposeCallback()
    {
        StatusCallback.ClearAll();
        return ZelqConstants.Success;
    }
}
