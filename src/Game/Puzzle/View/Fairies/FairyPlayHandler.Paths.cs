/*
 * Computes the points through which a fairy, rocket or fireball flies, from the given start to the
 * target moved to PathZ. The points between are shifted by chance, so two flights between the same
 * places differ. Start and end must be in the same space, which is the space the path comes out
 * in.
 */
namespace Orbolo;

// The ways that fairies take. They end in front of the board.
partial class FairyPlayHandler
{
    const float PathZ = -5;

    /// <summary>
    /// As many points each as the path it belongs to: 4, 3 and 4.
    /// </summary>
    static readonly Vector3[] failedFairy = new Vector3[4], failedRocket = new Vector3[3], failedFireball = new Vector3[4];

    /// <summary>A wavy line.</summary>
    [FailureValue(Member = nameof(failedFairy))]
    public static Vector3[] GetFairyPath(Vector3 startPos, Vector3 endPos)
    {
        // The middle points lie at one and two thirds of the way: from x 0 to x 9 they are at 3
        // and 6, each then moved by up to two sizeX to either side.
        var reach = 2 * Coordinate.sizeX;
        var end = endPos with { Z = PathZ };
        return
        [
            startPos,
            (startPos * 2 + end) / 3 + new Vector3(Rng.Range(-reach, reach), 0, 0),
            (startPos + end * 2) / 3 + new Vector3(Rng.Range(-reach, reach), 0, 0),
            end,
        ];
    }

    /// <summary>One wide bow.</summary>
    [FailureValue(Member = nameof(failedRocket))]
    public static Vector3[] GetRocketPath(Vector3 startPos, Vector3 endPos)
    {
        var reach = 5 * Coordinate.sizeX;
        var end = endPos with { Z = PathZ };
        return [startPos, (startPos + end) / 2 + new Vector3(Rng.Range(-reach, reach), 0, 0), end];
    }

    /// <summary>First back, down and to a side, as if to take a run.</summary>
    /// <param name="upSide">Changes nothing.</param>
    [FailureValue(Member = nameof(failedFireball))]
    public static Vector3[] GetFireballPath(Vector3 startPos, Vector3 endPos, bool upSide)
    {
        var side = Rng.Value > 0.5f ? 1 : -1;
        var end = endPos with { Z = PathZ };
        // Points from the target to the start, so adding it leads away from the target. When both
        // are at one place there is no direction, and left is taken.
        var back = Direction(end, startPos);
        if (back.LengthSquared() < 1e-10f)
            back = new(-1, 0, 0);
        // Start (0, 0, -5), end (0, 10, -5) and side 1 give back (0, -1, 0) and run (-1.5, -3,
        // -5).
        var run = startPos + 1.5f * back + 1.5f * side * new Vector3(back.Y, -back.X, 0) - new Vector3(0, 1.5f, 0);
        var forward = Direction(run, end);
        // The same side bends the second half by one unit, so the bow stays on the side of the
        // run.
        return [startPos, run, (run + end) / 2 + side * new Vector3(-forward.Y, forward.X, 0), end];
    }

    [NonTryCatchable]
    static Vector3 Direction(Vector3 from, Vector3 to)
    {
        var way = to - from;
        var length = way.Length();
        // Zero for points that almost meet avoids dividing by nothing, and GetFireballPath tests
        // for it.
        return length > 1e-5f ? way / length : Vector3.Zero;
    }
}
