/*
 * Chooses and fires one shot each time Game finds the shooter idle. Shoot lets Look weigh the
 * bubble in the launcher, perhaps the next one, and the boosters at hand; Look adds what it
 * notices to a shared list, and Fire carries out the pick. Landings come from the puzzle's own
 * aiming, so Look and Aim change the puzzle's state, and Fire sets the direction anew. Begin must
 * come before the first shot and Dispose after the last. All chance comes from the given Random,
 * so a seed repeats a try, as long as the order of the draws stays.
 */
namespace Orbolo.Playtest;

/// <summary>
/// Plays like a person in passing: sees most of the shots that are there, but few of those over a wall, judges them roughly,
/// and now and then wastes one.
/// </summary>
sealed class Player(PuzzleCtrl puzzle, Random chance) : IDisposable
{
    const double WastesShot = 1 / 8.0, SeesDirect = 0.85, SeesBounce = 0.35, Misjudges = 0.35, ThinksOfSwap = 0.8, ThinksOfUfo = 0.7;

    /// <summary>A shot that is worth less pops nothing.</summary>
    const double SmallestMatch = 12;

    /// <summary>The widest angle, and from one direction to the next, as tangents.</summary>
    const float Widest = 1.85f, Step = 0.025f;

    readonly record struct Shot(Vector3 Direction, double Worth, BubbleType Item = BubbleType.Normal, bool IsSwapped = false);

    readonly SolverBoard board = new(puzzle);
    readonly List<Shot> shots = [];
    /// <summary>
    /// One direction for each cell that can be reached, with whether it gets there without a
    /// bounce. Valid for one call of Shoot only, as the board changes after it.
    /// </summary>
    readonly Dictionary<Cell, (Vector3 Direction, bool IsDirect)> landings = [];

    public void Begin() => board.Connect();

    public void Dispose() => board.Disconnect();

    public void Shoot()
    {
        shots.Clear();
        landings.Clear();
        Look(puzzle.shooter!.bubbleInfo);
        // A swap to the same colour would gain nothing, so it isn't weighed.
        if (puzzle.nextShooter.Live() is { gameObject.ActiveSelf: true, bubbleInfo: var next }
            && next.c != puzzle.shooter.bubbleInfo.c && chance.NextDouble() < ThinksOfSwap)
            Look(next, isSwapped: true);
        if (puzzle is { isUnlockFire: true, hasFireBubble: true })
            Look(new() { Kind = BubbleType.Fire });
        if (puzzle is { isUnlockBeam: true, hasBeamBubble: true })
            Look(new() { Kind = BubbleType.Beam });
        // A stored recycler shot competes with the others. Otherwise the recycler is tapped only
        // if no noticed shot is judged to be worth 12 or more, which also holds when none was
        // noticed.
        if (puzzle.RecyclerState.IsStored)
            Look(new() { Kind = BubbleType.MiniLightning });
        else if (puzzle.CanUseRecycler() && shots.TrueForAll(static shot => shot.Worth < SmallestMatch)
            && chance.NextDouble() < ThinksOfUfo)
        {
            // This turn ends without a shot. Game calls again when the shooter is idle and the
            // recycler no longer busy.
            puzzle.OnRecyclerTap();
            return;
        }

        // With nothing noticed, it shoots straight up. One time in eight it takes any listed shot,
        // which may happen to be the best.
        Fire(shots.Count == 0 ? new(Vector3.UnitY, 0)
            : chance.NextDouble() < WastesShot ? shots[chance.Next(shots.Count)]
            : shots.MaxBy(static shot => shot.Worth));
    }

    /// <summary>
    /// The swap or booster comes first, because it can change which ball is in the launcher; only
    /// then is the ball read and fired.
    /// </summary>
    void Fire(Shot shot)
    {
        if (shot.IsSwapped)
            puzzle.BallChange(instant: true);
        else if (shot.Item == BubbleType.Fire)
            puzzle.BallFire(isActiveCancel: false, isSuper: false);
        else if (shot.Item == BubbleType.Beam)
            puzzle.BallBeam(isActiveCancle: false, isSuper: false);
        else if (shot.Item == BubbleType.MiniLightning)
            puzzle.OnRecyclerTap();

        puzzle.shooterDirection = shot.Direction;
        puzzle.prevShooterDirection = default;
        var ball = puzzle.itemShooter ?? puzzle.shooter!;
        puzzle.DirectionMove2(ball);
        puzzle.HandleMouseTouchUp(ball);
    }

    /// <summary>Weighs all landings of this bubble as if it stood in the launcher.</summary>
    void Look(Data.Rizuzi bubble, bool isSwapped = false)
    {
        // The bubble stands in the launcher only while it is weighed, because Aim works with the
        // puzzle's shooter. The real one goes back at the end.
        var ball = puzzle.shooter!;
        var own = ball.bubbleInfo;
        ball.bubbleInfo = bubble;
        var item = bubble.Kind;
        // Bubbles of any colour land alike.
        if (item != BubbleType.Normal || landings.Count == 0)
            FindLandings();
        foreach (var (cell, (direction, isDirect)) in landings)
        {
            // Drawn anew for each landing and each bubble, so a cell may be missed for one colour
            // and noticed for the next.
            if (chance.NextDouble() > (isDirect ? SeesDirect : SeesBounce))
                continue;
            List<Cell>? area = null;
            if (item == BubbleType.Fire)
                area = Coordinate.GetNeighborsByCount(cell, 2);
            else if (item == BubbleType.MiniLightning)
                area = Coordinate.GetNeighborsByCount(cell, 1);
            else if (item == BubbleType.Beam)
            {
                // The beam's area depends on the current aim, and FindLandings has left that at
                // its last direction.
                Aim(direction);
                area = puzzle.GetRocketAreaBubblePoints();
            }
            var worth = Glimmet.CalculateScore(cell, bubble.c, area);
            // The factor runs from 0.65 to 1.35: a worth of 20 is judged as anything from 13 to
            // 27.
            shots.Add(new(direction, worth * (1 + Misjudges * (2 * chance.NextDouble() - 1)), item, isSwapped));
        }
        ball.bubbleInfo = own;
    }

    void FindLandings()
    {
        landings.Clear();
        // The tangent 1.85 is about 62 degrees to either side of upright, and the steps make
        // nearly 150 directions.
        for (var x = -Widest; x <= Widest; x += Step)
        {
            var direction = Vector3.Normalize(new(x, 1, 0));
            var cell = Aim(direction);
            var isDirect = puzzle.reflectCount == 0;
            // The first direction to a cell stays, unless a later one gets there without a bounce:
            // that is noticed more often.
            if (!landings.TryGetValue(cell, out var known) || isDirect && !known.IsDirect)
                landings[cell] = (direction, isDirect);
        }
    }

    Cell Aim(Vector3 direction)
    {
        puzzle.shooterDirection = direction;
        puzzle.grid.ResetLightningPoint();
        puzzle.SetDestPosition(puzzle.shooter!);
        return puzzle.ParkingState.destPoint;
    }
}
