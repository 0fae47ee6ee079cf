/*
 * Links the board to the automatic player and hands over its results. ConnectSolver wraps
 * puzzleCtrl in a SolverBoard, DisconnectSolver releases it, and ReportToSolver builds a separate
 * result object for each of its two receivers.
 */
using ZelqPlatform.RemoteSolver;

namespace Orbolo;

// The automatic player.
partial class PlaySceneHandler
{
    SolverBoard? solverBoard;

    [NonTryCatchable]
    void ConnectSolver()
    {
        solverBoard = new(puzzleCtrl);
        solverBoard.Connect();
    }

    [NonTryCatchable]
    void DisconnectSolver()
    {
        // Does nothing if no solver was connected or it was released before.
        solverBoard?.Disconnect();
        solverBoard = null;
    }

    /// <summary>Tells both who run the solver how it did; the next level follows.</summary>
    [NonTryCatchable]
    void ReportToSolver(bool isCleared)
    {
        // The results are built after this from puzzleCtrl, so clearing the scene must leave its
        // move counts, grid and shot log readable.
        ClearScene();
        RemoteSolverHelper.ReportSolverResult(CreateCustomSolverResult(isCleared));
        SolverManager.Instance.OnLevelFinished(isCleared, CreateCustomSolverResult(isCleared));
    }

    public CustomSolverResult CreateCustomSolverResult(bool isCleared) => new()
    {
        LevelIndex = SolverManager.Instance.CurrentLevelIndex,
        isCleared = isCleared,
        tryCount = SolverManager.Instance.CurrentPlayCount,
        UsedMoveCount = puzzleCtrl.moveCount,
        remainMoveCount = puzzleCtrl.clearRemainCount,
        InitialMoveCount = currentlevel!.boardCondition.moveCount,
        remainMissionCount = puzzleCtrl.grid.GetRemainColorBubbleCount(),
        originMissionCount = originMissionBubble,
        shotLog = string.Join('|', puzzleCtrl._shotLogEntries),
    };
}
