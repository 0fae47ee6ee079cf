/*
 * Sweeps a range of directions, keeps one for each landing cell and picks the one with the best
 * score. Candidates aims and yields lazily, and the loop in FindBestDirectionInternal scores each
 * landing through CalculateScore before the next aim is taken. Directions, seen cells and the aim
 * are shared state, so one search has to end before another begins.
 */
namespace ZelqModule.Glimmet;

// Trying all directions of a fan.
public static partial class Glimmet
{
    /// <summary>
    /// Decides what is scored: the colour match, the cells of the aimed beam, or all within two
    /// cells of the landing.
    /// </summary>
    enum SearchMode
    {
        Normal = 0,
        Rocket = 1,
        Fire = 2,
    }

    /// <summary>
    /// Below what a search should reach, so the first real score replaces it.
    /// </summary>
    const float NoScore = -999;

    /// <summary>Only cells so few lines above the lowest bubble are looked at.</summary>
    const int ReachableLines = 10;

    static readonly HashSet<Cell> cachedAlreadySimulatedPoints = [];
    static readonly List<Vector3> cachedDirections = [];

    public static Vector3 FindBestDirection(out bool success, out float score) =>
        FindBestDirectionInternal(SearchMode.Normal, Range, DeltaAngle, out success, out score);

    public static Vector3 FindBestDirectionForRocket(Vector2 range, out bool success, out float score) =>
        FindBestDirectionInternal(SearchMode.Rocket, range, DeltaAngle, out success, out score);

    public static Vector3 FindBestDirectionForFire(out bool success, out float score) =>
        FindBestDirectionInternal(SearchMode.Fire, Range, DeltaAngle, out success, out score);

    /// <summary>
    /// When no direction is kept, success stays false, score stays NoScore and the answer is
    /// straight up.
    /// </summary>
    [FailureValue(Member = nameof(StraightUp))]
    static Vector3 FindBestDirectionInternal(SearchMode mode, Vector2 range, float stepAngle, out bool success, out float score)
    {
        success = false;
        score = NoScore;
        cachedDirections.Clear();
        // Items are scored by area, where the colour plays no part.
        var shotColor = mode == SearchMode.Normal ? getShooterInfo!().c : 0;
        foreach (var (direction, cell) in Candidates(range, stepAngle))
        {
            // The rocket area takes no direction and goes by the current aim. Collecting the
            // candidates into a list first would leave the aim on the last direction for all of
            // them.
            var reached = CalculateScore(cell, shotColor, mode switch
            {
                SearchMode.Rocket => getBubbleCountInRocketArea!(),
                SearchMode.Fire => getNeighborPoints!(cell, 2),
                _ => null,
            });
            OnFindSampleDirection?.Invoke(direction, reached);
            // A better score drops the directions so far, a nearly equal one joins them, and
            // chance decides among those left.
            if (reached > score)
            {
                cachedDirections.Clear();
                success = true;
                score = reached;
            }
            else if (!reached.Approximately(score))
                continue;
            cachedDirections.Add(direction);
        }
        return cachedDirections.Count > 0 ? cachedDirections[Rng.Range(0, cachedDirections.Count)] : StraightUp;
    }

    public static Vector3 FindRandomDirection() => FindRandomDirection(Range);

    /// <summary>The zero vector when no direction lands where it may.</summary>
    public static Vector3 FindRandomDirection(Vector2 range)
    {
        cachedDirections.Clear();
        foreach (var (direction, _) in Candidates(range, DeltaAngle))
        {
            cachedDirections.Add(direction);
            // Nothing is weighed here, so listeners get -1 as the score.
            OnFindSampleDirection?.Invoke(direction, -1);
        }
        return cachedDirections.Count > 0 ? cachedDirections[Rng.Range(0, cachedDirections.Count)] : default;
    }

    static Vector3 StraightUp => Vector3.UnitY;

    /// <summary>The directions from left to right, one for each cell that can be reached.</summary>
    [NonTryCatchable]
    static IEnumerable<(Vector3 Direction, Cell Cell)> Candidates(Vector2 range, float step)
    {
        // The set is shared, so two sweeps can't be read in turns. The step must be above zero for
        // the loop to end.
        cachedAlreadySimulatedPoints.Clear();
        if (range.X > range.Y)
            yield break;
        var minLine = Math.Max(getLowestPos!() - ReachableLines, 0);
        for (var x = range.X; x <= range.Y; x += step)
        {
            // x is the tangent, so 1.85 leans about 62 degrees from straight up.
            var direction = Vector3.Normalize(new(x, 1, 0));
            var cell = setDestPosition!(direction);
            if (cell.Y >= minLine && cachedAlreadySimulatedPoints.Add(cell))
                yield return (direction, cell);
        }
    }
}
