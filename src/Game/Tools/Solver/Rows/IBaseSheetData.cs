namespace ZelqModule.CheatPad;

/// <summary>One row of a sheet: its header, or the result of a play.</summary>
public interface IBaseSheetData
{
    /// <summary>The cells, from left to right.</summary>
    string[]? GetValue();

    int LevelIndex { get; }
    string? EndResult { get; }
    int InitialMoveCount { get; }
    int UsedMoveCount { get; }
}

/// <summary>The shortest result that a game can report.</summary>
public class SolverResult : IBaseSheetData
{
    public int LevelIndex { get; set; }
    public string? EndResult { get; set; }
    public int InitialMoveCount { get; set; }
    public int UsedMoveCount { get; set; }
    public int RetryCount { get; set; }

    public string[]? GetValue() => [$"{LevelIndex}", EndResult!, $"{RetryCount}", $"{InitialMoveCount}", $"{UsedMoveCount}"];
}
