namespace ZelqModule.CheatPad;

/// <summary>What one run of the solver plays, and where its results go.</summary>
/// <param name="sheetName">Blank for no sheet.</param>
/// <param name="levels">Numbers and ranges, such as "5,1-3,10-".</param>
/// <param name="randomMode">Plays only <paramref name="randomModeCount"/> of them, drawn by chance.</param>
/// <param name="advanceAfterWinning">A win ends a level, whatever plays are left.</param>
/// <param name="playCount">Plays of each level.</param>
/// <param name="allowedMoveMultiplier">The solver has so many times the level's moves.</param>
public sealed record SolverSetting(
    string sheetName, string levels, bool randomMode, int randomModeCount, bool advanceAfterWinning, int playCount,
    float allowedMoveMultiplier);

/// <summary>The game's side of a run.</summary>
public interface ISolverHandler
{
    /// <summary>Where a range without an end ends.</summary>
    int GetLastLevelIndex();

    int StartLevel(int levelIndex);

    /// <summary>Called after every <see cref="StartLevel"/>.</summary>
    int StartSolver();

    int StopSolver();

    string? GetGoogleSheetId();
}

/// <summary>Takes the result rows in place of the sheet.</summary>
public interface ISolverLogHandler
{
    void OnEndGame(IBaseSheetData result);
}
