using ZelqPlatform.RemoteSolver;

namespace Orbolo;

/// <summary>How the solver did in one play. The fields stand in the order of the sheet's columns.</summary>
public sealed class CustomSolverResult : IBaseSheetData, ISolverResult
{
    public int LevelIndex { get; set; }
    public bool isCleared;
    public int tryCount;
    public int UsedMoveCount { get; set; }
    public int remainMoveCount;
    public int InitialMoveCount { get; set; }
    public int remainMissionCount;
    public int originMissionCount;
    public string shotLog = "";

    public CustomSolverResult() { }

    /// <summary>What can't be read, or is missing, is 0, false or empty.</summary>
    public CustomSolverResult(string? csvLine)
    {
        var cells = ParseCsvLine(csvLine);
        LevelIndex = Number(0);
        isCleared = bool.TryParse(cells.ElementAtOrDefault(1), out var isWon) && isWon;
        tryCount = Number(2);
        UsedMoveCount = Number(3);
        remainMoveCount = Number(4);
        InitialMoveCount = Number(5);
        remainMissionCount = Number(6);
        originMissionCount = Number(7);
        shotLog = cells.ElementAtOrDefault(8) ?? "";

        int Number(int column) => int.TryParse(cells.ElementAtOrDefault(column), out var number) ? number : 0;
    }

    public string? EndResult => isCleared ? "WIN" : "LOSE";

    public string[]? GetValue() =>
    [
        $"{LevelIndex}", $"{isCleared}", $"{tryCount}", $"{UsedMoveCount}", $"{remainMoveCount}", $"{InitialMoveCount}",
        $"{remainMissionCount}", $"{originMissionCount}", shotLog,
    ];

    /// <summary>Every comma ends a cell, also one between quotes.</summary>
    public static string[] ParseCsvLine(string? line) =>
        string.IsNullOrEmpty(line) ? [] : [.. line.Split(',').Select(static cell => cell.Trim().Trim('"').Replace("\"\"", "\""))];
}

/// <summary>Any texts as a row.</summary>
public sealed class SheetDataWrapper(string[] _values) : IBaseSheetData
{
    /// <summary>The titles above rows of <see cref="CustomSolverResult"/>.</summary>
    public static SheetDataWrapper ResultHeader =>
        new(["레벨", "성공 여부", "테스트 회차", "솔버 사용무브", "남은무브", "제공무브", "남은미션", "총 미션", "발사 로그"]);

    public int LevelIndex => 0;
    public string? EndResult => "";
    public int InitialMoveCount => 0;
    public int UsedMoveCount => 0;

    public string[]? GetValue() => _values;
}
