/*
 * Forms the header and the result rows for the sheet of a tile game; both share one interface, so
 * a logger can write either. The result's GetValue gives 15 cells in the order of the header's 15
 * titles, and a column added or moved in one has to change in the other. The app version and the
 * try number aren't kept in the result but read when GetValue runs.
 */
namespace ZelqModule.CheatPad;

/// <summary>
/// The member's name, not its number, is written into the row, so renaming a member changes the
/// results.
/// </summary>
public enum Match3GameEndReason { WIN = 0, MOVE = 1, TIME_BOMB = 2, CANCEL = 3, SHUFFLE_FAILED = 4, INVALID_SOLVER = 5 }

/// <summary>The titles above rows of <see cref="Match3SolverResult"/>.</summary>
public class Match3SolverHeader : IBaseSheetData
{
    public int LevelIndex { get; set; }
    public string? EndResult { get; set; }
    public int InitialMoveCount { get; set; }
    public int UsedMoveCount { get; set; }

    public virtual string[]? GetValue() =>
    [
        "RepoId", "AppVersion", "LevelIndex", "TryNumber", "EndResult", "InitialMoveCount", "UsedMoveCount", "ShuffleCount",
        "LeftMissions", "LeftEntities", "MoveCoordinates", "CascadeCount", "MaxCascadeCount", "StarCount", "DynamicDifficulty",
    ];
}

/// <summary>The result of a play in a game of swapped tiles.</summary>
public class Match3SolverResult : IBaseSheetData
{
    public string? RepoId { get; set; }
    public int LevelIndex { get; set; }
    public Match3GameEndReason CustomEndResult { get; set; }
    public int InitialMoveCount { get; set; }
    public int UsedMoveCount { get; set; }
    public int ShuffleCount { get; set; }
    public IEnumerable<(string name, int count)>? LeftMissions { get; set; }
    public IEnumerable<(string name, int count)>? LeftEntities { get; set; }
    /// <summary>
    /// Filled by adding, as it has no setter; (3, 4) and then (3, 5) are written as "3:4,3:5".
    /// </summary>
    public List<(int x, int y)> MoveCoordinates { get; } = [];
    public int CascadeCount { get; set; }
    public int MaxCascadeCount { get; set; }
    public int StarCount { get; set; }
    public int DynamicDifficulty { get; set; }

    public string? EndResult => CustomEndResult.ToString();

    /// <summary>
    /// LeftMissions and LeftEntities have to be set first, since Listed runs through them; an empty
    /// list gives an empty cell.
    /// </summary>
    public virtual string[]? GetValue() =>
    [
        RepoId ?? "",
        AppInfo.Version,
        $"{LevelIndex:D}",
        $"{SolverManager.Instance.CurrentPlayCount + 1:D}",
        $"{CustomEndResult}",
        $"{InitialMoveCount:D}",
        $"{UsedMoveCount:D}",
        $"{ShuffleCount:D}",
        Listed(LeftMissions!),
        Listed(LeftEntities!),
        string.Join(",", MoveCoordinates.Select(static move => $"{move.x:D}:{move.y:D}")),
        $"{CascadeCount:D}",
        $"{MaxCascadeCount:D}",
        $"{StarCount:D}",
        $"{DynamicDifficulty:D}",
    ];

    [NonTryCatchable]
    static string Listed(IEnumerable<(string name, int count)> things) =>
        string.Join(",", things.Select(static thing => $"{thing.name}:{thing.count:D}"));
}
