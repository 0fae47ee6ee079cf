using ZelqPlatform.RemoteSolver;

namespace Orbolo;

/// <summary>Starts the remote solver, or the upload of its results, when the command line asks for it.</summary>
public static class CustomRemoteSolverHelper
{
    const int LeastCacheSize = 100;

    public static void SimpleRun() { }

    /// <summary>True when the solver has taken over, so that the lobby leaves out its entry.</summary>
    public static bool DefaultRun()
    {
        if (!RemoteSolverHelper.IsOnCondition())
            return false;
        try
        {
            if (RemoteSolverHelper.TryParseArgs(out var arg) != ZelqConstants.Success)
                return false;
            // All levels come at once, so the cache has to hold them all.
            var levelCount = new LevelIndicatorExpander(arg.LevelIndicator ?? "").ExpandToList().Count;
            var cache = new InMemoryLevelCache(Math.Max(levelCount, LeastCacheSize));
            var levelSolver = new RemoteLevelSolver(ApiClientFactory.CreateHttpClientWithRetry(), cache, new DerivedRemoteSolverHandler());
            RunWithBranchColorGroupAsync(arg, levelSolver).Forget();
        }
        catch (FormatException exception)
        {
            GiveUp(exception.Message);
        }
        return true;
    }

    [SkipExecTimeCheck]
    public static async Task RunWithBranchColorGroupAsync(SolverCommandArgs arg, RemoteLevelSolver levelSolver)
    {
        try
        {
            var hasBranch = !string.IsNullOrEmpty(arg.RepoId) && !string.IsNullOrEmpty(arg.Branch);
            if (hasBranch && !await RemoteColorGroupData.TryApplyAsync(arg.RepoId!, arg.Branch!))
            {
                new SolverResultWriter().ClearPreviousResults();
                GameLoop.Quit(1);
            }
            else if (RemoteSolverHelper.RunSolver(arg, levelSolver, new OrboloUploadHandler()) == ZelqConstants.Fail)
                GiveUp("The remote solver needs RepoId, Branch and LevelIndicator.");
        }
        catch (Exception exception)
        {
            GiveUp(exception.ToString());
        }
    }

    static void GiveUp(string reason)
    {
        DebugWrapper.LogError(reason);
        GameLoop.Quit(1);
    }
}
