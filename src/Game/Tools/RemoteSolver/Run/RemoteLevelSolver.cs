/*
 * Carries one remote solve from the fetch to the result file. Run fetches the text, validates and
 * parses it, caches each level and hands the requested ones to the ISolver, which plays on after
 * Run has returned. Results come back later through Report, and StopSolver writes them out. A
 * failure while loading is told to the status listeners and then thrown. The status callbacks are
 * static, so Run resets them at its start and clears them at its end.
 */
namespace ZelqPlatform.RemoteSolver;

/// <summary>Fetches the levels of a branch, checks them, hands them to the game's solver and keeps what it reports.</summary>
[NonTryCatchable]
public sealed class RemoteLevelSolver
{
    readonly ILevelApiClient _apiClient;
    readonly ILevelCache _cache;
    readonly ISolver _solver;
    readonly StatusCallback _statusCallback = new();
    readonly ValidationSystem _validationSystem = new();
    /// <summary>
    /// Outlives Run: Report fills it while the levels are played, and StopSolver saves it.
    /// </summary>
    readonly SolverResultWriter _resultWriter = new();

    /// <summary>True until the levels are handed over, not while they are played.</summary>
    public bool IsRunning;

    public RemoteLevelSolver(ILevelApiClient apiClient, ILevelCache cache, ISolver solver)
    {
        _apiClient = apiClient ?? throw new ArgumentNullException(nameof(apiClient));
        _cache = cache ?? throw new ArgumentNullException(nameof(cache));
        _solver = solver ?? throw new ArgumentNullException(nameof(solver));
        _statusCallback.InvokeInstantiated("RemoteSolver starts.");
    }

    /// <summary>
    /// Rules count only for a Run that validates after they were added, so add them first.
    /// </summary>
    public void AddValidationRule(IEnumerable<IValidationRule?> rules)
    {
        foreach (var rule in rules)
            _validationSystem.AddValidationRule(rule);
    }

    public async Task Run(SolverCommandArgs arg, CancellationToken cancellationToken = default)
    {
        StatusCallback.Reset();
        _resultWriter.ClearPreviousResults();
        if (RemoteSolverHelper.IsRunning)
        {
            _statusCallback.InvokeWarning("RemoteSolver is already running. So, skip this request.");
            return;
        }

        // Set only after the check above. The helper may have registered this very solver, and
        // with an earlier set the run would find itself running and skip.
        IsRunning = true;
        try
        {
            // Checked outside LoadAndSayWhatFailed, so this ArgumentException reaches the caller
            // as it is and not wrapped.
            if (string.IsNullOrEmpty(arg.RepoId))
                throw new ArgumentException(Complain("Repo ID cannot be null or empty"), Constants.PARAM_REPO_ID_KEY);
            await LoadAndSayWhatFailed(arg, cancellationToken);
        }
        finally
        {
            // Reached after a failure too, so that a failed run doesn't go on counting as running.
            IsRunning = false;
            StatusCallback.ClearAll();
        }
    }

    /// <summary>
    /// Tells the listeners what went wrong and keeps the type of the three known failures. Anything
    /// else, a cancellation included, leaves as a RemoteSolverException with the original inside.
    /// </summary>
    async Task LoadAndSayWhatFailed(SolverCommandArgs arg, CancellationToken cancellationToken)
    {
        try
        {
            await LoadAndHandOver(arg, cancellationToken);
        }
        catch (ApiException exception)
        {
            Complain($"API error({exception.StatusCode}): {exception.Message} {exception.ResponseContent}");
            throw;
        }
        catch (ValidationException exception)
        {
            Complain("Validation error: " + exception.Message);
            throw;
        }
        catch (SolverException exception)
        {
            Complain("Solver error: " + exception.Message);
            throw;
        }
        catch (Exception exception)
        {
            throw new RemoteSolverException(Complain("Unexpected error during level loading: " + exception.Message), exception);
        }
    }

    async Task LoadAndHandOver(SolverCommandArgs arg, CancellationToken cancellationToken)
    {
        // Run has checked only RepoId. Branch and LevelIndicator rely on the caller, as
        // RemoteSolverHelper.RunSolver checks them before it starts a run.
        var text = await _apiClient.FetchLevelAsync(arg.RepoId!, arg.Branch!, arg.LevelIndicator!, cancellationToken);
        if (string.IsNullOrEmpty(text))
            throw new ApiException(0, Complain("Received empty or null data from API"));
        // The added rules see the raw text, before it is parsed.
        if (_validationSystem.Validate(text) is { IsValid: false } verdict)
            throw new ValidationException(
                Complain("Responsed level data customized validation failed: " + string.Join(", ", verdict.Errors)));
        _statusCallback.InvokeInitializing("Initializing Complete remote level solver.");

        var parsed = new MultiLevelResponseParser().Parse(text)!;
        if (!parsed.Success)
            throw new ValidationException(Complain("Responsed level data parsing error: " + parsed.ErrorMessage));
        // The keys have to match the ids that LevelIndicatorExpander gives, since
        // TakeLevelsAndCallSolver looks the levels up by those.
        foreach (var level in parsed.LevelsData ?? [])
            _cache.CacheLevel(level.key, level.data);

        _statusCallback.InvokeSolving("RunSolver with levelIndicator: " + arg.LevelIndicator);
        TakeLevelsAndCallSolver(arg, cancellationToken);
        // An error can be reported without an exception, and then the run isn't called done.
        if (!StatusCallback.HasErrors)
            _statusCallback.InvokeDone("Solver completed successfully for " + arg.LevelIndicator);
    }

    /// <summary>
    /// Picks the requested levels out of the cache. For "1-3,7" with 3 missing, the solver gets 1,
    /// 2 and 7 and the listeners one warning; only when none is found does it throw.
    /// </summary>
    internal void TakeLevelsAndCallSolver(SolverCommandArgs arg, CancellationToken cancellationToken)
    {
        var levels = new Dictionary<string, string>();
        foreach (var id in new LevelIndicatorExpander(arg.LevelIndicator!).ExpandToList())
        {
            if (_cache.TryGetLevel(id, out var data))
                levels.Add(id, data!);
            else
                _statusCallback.InvokeWarning(
                    "[RemoteLevelSolver] Level '" + id + "' not found in cache. This should not happen in a built player.");
        }
        if (levels.Count == 0)
            throw new SolverException(Complain("Level " + arg.LevelIndicator + " not found"));

        _statusCallback.InvokeSolving($"RemoteSolver is Running with level count: {levels.Count}");
        // ToDictionary builds a new dictionary without the level key, so the Add below can't
        // clash.
        var param = arg.ToDictionary();
        param.Add(Constants.PARAM_LEVEL_DATA_KEY, levels);
        _solver.RunSolver(param, cancellationToken);
    }

    public int Report(ISolverResult? result)
    {
        _statusCallback.InvokeSolving($"[{Time.LocalNow:yyyy-MM-dd HH:mm:ss}] Level solved. Outputting result...");
        _resultWriter.Report(result);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Saves as CSV in the writer's folder. With no result reported, the writer throws, and the
    /// exception goes on to the caller.
    /// </summary>
    public int StopSolver()
    {
        _statusCallback.InvokeDone("StopSolver called. Soon, It will save the result file");
        _resultWriter.SaveToFile();
        return ZelqConstants.Success;
    }

    /// <summary>Tells the listeners, and answers the text for the failure that follows.</summary>
    string Complain(string text)
    {
        _statusCallback.InvokeError(text);
        return text;
    }
}
