/*
 * Adds the recycler's moves to the actions of a turn that ShootBySolver has already searched. On a
 * dead turn a pair shot comes first and ends the matter; otherwise the mini lightning and the
 * insertion are offered. Plain shots are removed only when something takes their place, so the
 * caller still has an action to choose.
 */
namespace Orbolo;

// What the recycler offers to automatic play.
partial class PuzzleCtrl
{
    /// <param name="shotScore">Of the best plain shot.</param>
    /// <param name="isDeadTurn">No shot pops anything, so that the recycler is the better choice.</param>
    public ZelqResult AddRecyclerSolverActions(
        List<SolverAction> actions, SolverAction currentAction, float shotScore, bool isDeadTurn,
        List<(Vector3 Direction, Cell Landing, Cell Center)>? pairSamples, bool canInsert, bool canUseMiniLightning)
    {
        if (pairSamples is not null && isDeadTurn
            && TryChoosePairShot(pairSamples, canInsert, canUseMiniLightning, out var pairDir, out var isBySwap))
        {
            RemovePlainShots(actions);
            // Takes over the plain shot's score, so it competes with the items as that shot would
            // have.
            actions.Add(currentAction with
            {
                Type = isBySwap ? SolverActionType.Swap : SolverActionType.None,
                Score = shotScore,
                Direction = pairDir,
            });
            return ZelqResult.Success;
        }

        var before = actions.Count;
        if (canUseMiniLightning)
        {
            // ActionOf copies the sample lists, so they mustn't hold those of the search before.
            ClearSamples();
            if (TryFindMiniLightningDirection(out var direction, out var score))
                actions.Add(ActionOf(SolverActionType.UseMiniLightning, isDeadTurn ? Math.Max(shotScore, score) : score, direction));
        }
        // Added only on a dead turn, with the plain shot's score.
        if (isDeadTurn && canInsert)
            actions.Add(currentAction with { Type = SolverActionType.InsertToRecycler, Score = shotScore });
        // before was taken ahead of both offers, so a higher count means that one was made.
        if (isDeadTurn && actions.Count > before)
            RemovePlainShots(actions);
        return ZelqResult.Success;
    }

    static void RemovePlainShots(List<SolverAction> actions) =>
        actions.RemoveAll(static action => action.Type is SolverActionType.None or SolverActionType.Swap);
}
