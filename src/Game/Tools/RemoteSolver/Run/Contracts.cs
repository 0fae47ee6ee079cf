namespace ZelqPlatform.RemoteSolver;

/// <summary>The game's solver. It starts and returns; results and the end come back through <see cref="RemoteSolverHelper"/>.</summary>
public interface ISolver
{
    /// <param name="param">By the keys of <see cref="Constants"/>.</param>
    void RunSolver(Dictionary<string, object?> param, CancellationToken cancellationToken = default);
}

public interface ISolverResult
{
    string[]? GetValue();
}

public interface IUploadHandler
{
    Task HandleUploadAsync(string sheetName, string resultsDirectory);
}

public interface ILevelCache
{
    bool TryGetLevel(string? levelId, out string? levelData);

    /// <param name="expiration">Null for the cache's own.</param>
    void CacheLevel(string? levelId, string? levelData, TimeSpan? expiration = null);

    void ClearCache();

    void RemoveLevel(string? levelId);
}

/// <summary>The keys of the command line, and of what the solver is handed.</summary>
public static class Constants
{
    public const string PARAM_REPO_ID_KEY = "RepoId";
    public const string PARAM_BRANCH_KEY = "Branch";
    public const string PARAM_LEVEL_DATA_KEY = "Level";
    public const string PARAM_LEVEL_INDICATOR_KEY = "LevelIndicator";
    public const string PARAM_SHEET_NAME_KEY = "SheetName";
    public const string PARAM_LABEL_KEY = "Label";
    public const string PARAM_AUTHOR_KEY = "Author";
    public const string PARAM_WIN_NEXT_KEY = "WinNext";
    public const string PARAM_PLAY_COUNT_KEY = "PlayCount";
    public const string PARAM_MOVE_MULTIPLIER_KEY = "MoveMultiplier";
    public const string PARAM_BATCH_LEVEL_COUNT_KEY = "BatchLevelCount";
    public const string PARAM_TIME_INTERVAL_KEY = "TimeInterval";
    public const string PARAM_UPLOAD_RESULTS_KEY = "--upload-results";
}
