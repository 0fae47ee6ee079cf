/*
 * Lets the game's solver play levels from fetched JSON, and also holds a client that serves the
 * game's own levels as JSON. RunSolver keeps the texts, registers this object as the solver's
 * handler and starts the solver. The handler methods then work from what was kept: StartLevel
 * looks a level up by its number, and StopSolver ends the run through RemoteSolverHelper.
 */
using ZelqPlatform.RemoteSolver;
using Constants = ZelqPlatform.RemoteSolver.Constants;

namespace Orbolo;

/// <summary>Has the solver play the levels that a remote run fetched, in place of the game's own.</summary>
public sealed class DerivedRemoteSolverHandler : ISolverHandler, ISolver
{
    const int DirectionCount = 100;
    const float StartAngle = -1.5f, EndAngle = 1.5f;

    /// <summary>
    /// Stays 0 until RunSolver sets it, so GetLastLevelIndex has meaning only after that.
    /// </summary>
    int maxLevelIndex;

    /// <summary>The JSON of each level, by its number.</summary>
    Dictionary<string, string> levelData = [];

    [NonTryCatchable]
    public void RunSolver(Dictionary<string, object?> param, CancellationToken cancellationToken = default)
    {
        // A multiplier that wasn't given arrives as 0, which would leave no move at all.
        var multiplier = param.GetValueOrDefault(Constants.PARAM_MOVE_MULTIPLIER_KEY) is float given and not 0 ? given : 1;
        var setting = new SolverSetting(
            sheetName: "",
            levels: (param.GetValueOrDefault(Constants.PARAM_LEVEL_INDICATOR_KEY, "1") as string)!,
            randomMode: false,
            randomModeCount: 0,
            advanceAfterWinning: param.GetValueOrDefault(Constants.PARAM_WIN_NEXT_KEY) is true,
            playCount: param.GetValueOrDefault(Constants.PARAM_PLAY_COUNT_KEY) as int? ?? 0,
            multiplier);

        Time.Scale = SolverPlay.UnattendedSpeed;
        // Takes a copy, so later changes to the caller's dictionary don't reach the run. The key
        // has to be there, or the indexer throws.
        levelData = new((Dictionary<string, string>)param[Constants.PARAM_LEVEL_DATA_KEY]!);
        maxLevelIndex = LevelDataManager.Instance.MaxLevel - 1;
        // The handler is set before the start, and only once the levels and the last index are in
        // place, because its methods read both.
        SolverManager.Instance.SetSolverHandler(this);
        SolverManager.Instance.StartSolver(setting);
    }

    public int GetLastLevelIndex() => maxLevelIndex;

    public string? GetGoogleSheetId() => OrboloUploadHandler.GoogleSheetId;

    [ErrorCodeReturn]
    public int StartLevel(int levelIndex) => TaskManager.DoNextFrame(() => Open(levelIndex));

    void Open(int levelIndex)
    {
        // The key is the plain number, as LevelIndicatorExpander writes it: index 7 finds "7". A
        // level that wasn't handed over gives null.
        var text = levelData.GetValueOrDefault($"{levelIndex}");
        // A level that can't be read, or in which a fault is found, is skipped, so one bad level
        // doesn't end the run.
        if (Json.Default.TryRead<Data.Level>(text, out var level) && level is not null && LevelCheck.FindFault(level) is null)
            SolverPlay.Open(SolverPlay.Param(level)).Forget();
        else
            SolverPlay.Skip(levelIndex);
    }

    [ErrorCodeReturn]
    public int StartSolver()
    {
        SolverPlay.LogErrorsOnly();
        SolverPlay.Aim(StartAngle, EndAngle, DirectionCount);
        return ZelqConstants.Success;
    }

    [ErrorCodeReturn]
    public int StopSolver()
    {
        // Comes first because the next call writes the results and quits the program.
        SolverPlay.LogAsUsual();
        return RemoteSolverHelper.StopAndClear();
    }
}

/// <summary>Serves the game's first levels in place of the level server, whatever is asked.</summary>
[NonTryCatchable]
public sealed class DerivedWebApiClientByLocalLevel : ILevelApiClient
{
    public Task<string> FetchLevelAsync(string repoId, string branch, string levelNumber, CancellationToken cancellationToken = default) =>
        JsonOf(1);

    /// <summary>
    /// Ignores the range and answers levels 1 to 3 as separate objects joined by commas, with no
    /// brackets around them: {"1":…},{"2":…},{"3":…}.
    /// </summary>
    public async Task<string> FetchLevelsAsync(string repoId, int startLevel, int endLevel, CancellationToken cancellationToken = default)
    {
        var levels = new List<string>();
        for (var number = 1; number <= 3; number++)
            levels.Add($"{{\"{number}\":{await JsonOf(number)}}}");
        return string.Join(",", levels);
    }

    static async Task<string> JsonOf(int number) =>
        Json.Default.Write(await LevelDataManager.Instance.LoadLevelAsync(number, needMasterSet: false));
}
