/*
 * Collects plain, writable figures for one level; they start at zero, false and an empty log until
 * somebody fills them in.
 */
namespace Orbolo;

/// <summary>How the solver did on a level.</summary>
public sealed class CustomSolverResult
{
    public int LevelIndex;
    public bool isCleared;
    public int tryCount;
    public int UsedMoveCount;
    public int remainMoveCount;
    public int InitialMoveCount;
    public int remainMissionCount;
    public int originMissionCount;
    public string shotLog = "";
}
