/*
 * Reports an inactive solver. SetSolverHandler returns success without keeping the handler, so it
 * isn't called from here; playCount changes only when a caller writes it.
 */
namespace Orbolo;

/// <summary>No solver runs.</summary>
public class SolverManager : Singleton<SolverManager>
{
    public int playCount;

    public bool IsActive => false;
    public int CurrentLevelIndex => 0;

    public ZelqResult OnLevelFinished(bool isCleared, CustomSolverResult? result) => ZelqResult.Success;
    public int SetSolverHandler(CustomSolverHandler handler) => ZelqConstants.Success;
}
