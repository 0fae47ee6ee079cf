/*
 * Weighs moves spent on two shots of one colour against moves spent filling the recycler for a
 * lightning, by bubbles gained per move. TryChoosePairShot rates the loaded bubble and, if its
 * colour differs, the next one through FindBestPairShot, then sets the better against
 * GetBestMiniLightningGain. All of them read the same samples, which the caller gathers
 * beforehand: a direction, its landing cell and the cell where a lightning would strike.
 */
using static Orbolo.BubbleConstants;

namespace Orbolo;

// When no shot pops anything: two shots that do together, or the recycler.
partial class PuzzleCtrl
{
    /// <summary>How many shots a pair of this colour takes; 0 when it can't come about.</summary>
    [FailureValue(0)]
    public int GetPairMoves(int color, int remainingColor, List<int>? colors)
    {
        // A second bubble of the colour is already in hand, so two shots do.
        if (color == remainingColor || thirdShooter.Live() is { gameObject.ActiveSelf: true } && ThirdShooterColor == color)
            return 2;
        // Otherwise the wait is taken as one move for each colour that may come: 5 colours give 5,
        // a single one still gives 2. A colour not in the list, or no list, gives 0.
        return colors is not null && colors.Contains(color) ? Math.Max(colors.Count, 2) : 0;
    }

    /// <summary>The shot beside most bubbles of its colour, which the next one of it would pop.</summary>
    public (int Gain, int Moves, Vector3 Direction) FindBestPairShot(
        BubbleHandler shot, BubbleHandler other, List<int>? colors, List<(Vector3 Direction, Cell Landing, Cell Center)> pairSamples)
    {
        var moves = GetPairMoves(shot.bubbleInfo.c, other.bubbleInfo.c, colors);
        // With different colours one shot fewer is counted as left. If 2 moves are needed and 2
        // shots remain, equal colours pass, but different ones leave 1 and give up.
        if (moves == 0 || remainCount - (shot.bubbleInfo.c == other.bubbleInfo.c ? 0 : 1) < moves)
            return default;

        var best = 0;
        var bestDirection = Vector3.Zero;
        var seen = new HashSet<Cell>();
        foreach (var (direction, landing, _) in pairSamples)
        {
            // Many directions end in the same cell, so only the first of them is rated.
            if (!seen.Add(landing) || GetLandingColorGroup(landing, shot) is not { Count: > 0 } group)
                continue;
            // Popped bubbles and those that fall with them count alike: a group of 3 that drops 4
            // gains 7.
            var gain = group.Count + grid.GetDropBubblePointsForSolver(landing, [.. group]).Count;
            if (gain > best)
            {
                best = gain;
                bestDirection = direction;
            }
        }
        return (best, moves, bestDirection);
    }

    [FailureValue(0)]
    public int GetBestMiniLightningGain(List<(Vector3 Direction, Cell Landing, Cell Center)> pairSamples)
    {
        var best = 0;
        var seen = new HashSet<Cell>();
        foreach (var (_, landing, center) in pairSamples)
        {
            // Here the strike centre decides what is a repeat, not the landing.
            if (!seen.Add(center))
                continue;
            var cells = new List<Cell>();
            CalculateMiniLightningArea(center, cells);
            // The area may cover empty cells, which gain nothing.
            cells.RemoveAll(cell => grid.Get(cell) == null);
            if (cells.Count > 0)
                best = Math.Max(best, cells.Count + grid.GetDropBubblePointsForSolver(landing, [.. cells]).Count);
        }
        return best;
    }

    /// <summary>Whether a pair gains more for each move than the recycler does.</summary>
    /// <param name="isBySwap">The next bubble has to be shot first.</param>
    public bool TryChoosePairShot(
        List<(Vector3 Direction, Cell Landing, Cell Center)> pairSamples, bool canInsert, bool canUseMiniLightning,
        out Vector3 pairDir, out bool isBySwap)
    {
        isBySwap = false;
        var colors = CheckShooterColors();
        var (gain, moves, direction) = FindBestPairShot(shooter!, nextShooter!, colors, pairSamples);
        if (nextShooter!.bubbleInfo.c != shooter!.bubbleInfo.c)
        {
            var swapped = FindBestPairShot(nextShooter, shooter, colors, pairSamples);
            // Swapping has to be strictly better; on a tie the loaded bubble stays.
            if (IsMoreGainPerMove(swapped.Gain, swapped.Moves, gain, moves))
            {
                (gain, moves, direction) = swapped;
                isBySwap = true;
            }
        }
        pairDir = direction;
        // Without the recycler and the lightning there is no rival, so any gain will do.
        if (gain == 0 || !canInsert && !canUseMiniLightning)
            return gain > 0;

        // Cross-multiplied to avoid division: 6 bubbles in 2 moves beat 10 in 4, as 2 * 10 < 6 *
        // 4. If nothing can be inserted the lightning costs 0 moves, and the pair wins only when
        // the lightning would hit nothing.
        return IsMoreGainPerMove(gain, moves, GetBestMiniLightningGain(pairSamples), canInsert ? RecyclerInsertsToFull : 0);
    }

    /// <summary>Whether a gains more for each of its moves than b. What takes no moves can't be beaten.</summary>
    public static bool IsMoreGainPerMove(int a, int aMoves, int b, int bMoves) => a > 0 && (b == 0 || aMoves * b < a * bMoves);

    public int RecyclerInsertsToFull
    {
        get
        {
            var missing = BubbleRecycler.MaxChargeUnits - recyclerState.ChargeUnits;
            var units = BubbleRecyclerNewMode.InsertUnits;
            // Rounds up: 5 missing units at 2 for each insert take (5 + 2 - 1) / 2 = 3 inserts.
            return missing <= 0 || units == 0 ? 0 : (missing + units - 1) / units;
        }
    }

    /// <summary>And shoot the lightning.</summary>
    public bool CanFinishRecyclerCharge => remainCount >= RecyclerInsertsToFull + 1;

    public bool TryFindMiniLightningDirection(out Vector3 bestDir, out float bestScore)
    {
        // While this is set, GetRocketAreaBubblePoints answers with the lightning's area in place
        // of the beam's. It has to be cleared even when the search throws, or later beam searches
        // would get the wrong area.
        isMiniLightningAreaEval = true;
        try
        {
            bestDir = Glimmet.FindBestDirectionForRocket(Glimmet.Range, out var success, out bestScore);
            return success;
        }
        finally
        {
            isMiniLightningAreaEval = false;
        }
    }

    [FailureValue(Neutral.Empty)]
    public List<Cell> GetMiniLightningAreaForSolver()
    {
        var cells = new List<Cell>();
        // A lightning point of (-1, -1) means that none is set; the landing cell is then the
        // centre.
        CalculateMiniLightningArea(grid.lightningPoint == (-1, -1) ? parkingStateInfo.destPoint : grid.lightningPoint, cells);
        return cells;
    }
}
