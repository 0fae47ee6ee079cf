/*
 * Gives the static Glimmet solver callbacks that read the board from one PuzzleCtrl whenever they
 * are called. During a search Aim turns the puzzle to a direction and reports the landing cell,
 * and KeepSample stores the path and score of each sample. Connect has to come before a search,
 * and none may follow Disconnect, since the callbacks still use the puzzle.
 */
using static ZelqModule.Glimmet.Glimmet;

namespace Orbolo;

/// <summary>Shows the board of a level to the aim solver.</summary>
public sealed class SolverBoard(PuzzleCtrl puzzle)
{
    /// <summary>From now on the solver plays this level.</summary>
    public bool Connect()
    {
        // Removed first, so that connecting twice doesn't record each sample twice.
        OnFindSampleDirection -= KeepSample;
        OnFindSampleDirection += KeepSample;
        return !Initialize().Equals(ZelqConstants.Fail) && InitInterface(
            getFromGrid: cell => Convert(puzzle.grid.Get(cell)),
            getShooterInfo: () => Convert(puzzle.shooter),
            setDestPosition: Aim,
            getNeighborPoints: Coordinate.GetNeighborsByCount,
            getLowestPos: () => puzzle.grid.GetHighY(),
            getCurrentLife: cell => puzzle.grid.Get(cell) == null ? -1 : 0,
            getBubbleCountInRocketArea: () => puzzle.GetRocketAreaBubblePoints(),
            getDropBubbles: (parked, gone) => puzzle.grid.GetDropBubblePointsForSolver(parked, gone),
            getPriorityDropScore: static type =>
                ZelqModule.Glimmet.GlimmetConfiguration.Instance!.priorityTable.GetValueOrDefault(type)?.dropScore[0] ?? 0,
            getBubbleHorizontalArea: cell => puzzle.GetHorizontalPoints(cell),
            getBubbleLeftUpArea: cell => puzzle.GetLeftUp(cell),
            getBubbleRightUpArea: cell => puzzle.GetRightUp(cell),
            getCoverFromGrid: cell => Convert(puzzle.grid.GetCover(cell)));
    }

    /// <summary>The solver keeps the board, but not the level.</summary>
    public void Disconnect()
    {
        // The event is static and would otherwise keep this object alive.
        OnFindSampleDirection -= KeepSample;
        puzzle = null!;
    }

    Cell Aim(Vector3 direction)
    {
        // The direction and the cleared lightning point have to be in place before the landing is
        // worked out from them.
        puzzle.shooterDirection = direction;
        puzzle.grid.ResetLightningPoint();
        puzzle.SetDestPosition(puzzle.shooter!);
        return puzzle.ParkingState.destPoint;
    }

    void KeepSample(Vector3 direction, float score)
    {
        // The path is copied, since the next aim changes movePaths. Path and score share an index
        // in the two lists.
        puzzle.solverDirections.Add([.. puzzle.movePaths]);
        puzzle.solverScores.Add(score);
    }

    static ConvertedInfo Convert(BubbleHandler? bubble) =>
        bubble.Live()?.bubbleInfo is { } info ? new(info.x, info.y, info.c, info.t) : ConvertedInfo.Null;
}
