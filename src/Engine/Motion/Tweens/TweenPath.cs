/*
 * Turns a list of points into a chain of straight pieces and finds places on it by distance
 * instead of by curve parameter, which keeps the speed even. Set stores the points, Begin puts in
 * the start and builds and measures the chain, and At then reads it. They must be called in that
 * order, since Begin needs the slot for the start and At needs the measured lengths.
 */
using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>A line through points that is walked at even speed.</summary>
sealed class TweenPath
{
    /// <summary>Straight pieces between two points.</summary>
    const int Resolution = 10;

    readonly List<Vector3> points = [], line = [];
    /// <summary>
    /// Runs parallel to the line: entry i is the distance walked from the start to line[i], so it
    /// never falls and can be searched by halving.
    /// </summary>
    readonly List<float> lengths = [];
    PathType type;

    internal void Set(IReadOnlyList<Vector3> way, PathType type)
    {
        points.Clear();
        // Holds the place of the start, which Begin fills in.
        points.Add(default);
        for (var i = 0; i < way.Count; i++)
            points.Add(way[i]);
        this.type = type;
    }

    /// <summary>
    /// Relative points are shifted in place, so a second call without a new Set would shift them
    /// twice.
    /// </summary>
    internal void Begin(Vector3 start, bool isRelative)
    {
        points[0] = start;
        if (isRelative)
            for (var i = 1; i < points.Count; i++)
                points[i] += start;
        line.Clear();
        line.Add(start);
        if (type == PathType.Linear)
            line.AddRange(CollectionsMarshal.AsSpan(points)[1..]);
        else if (type == PathType.CubicBezier)
            for (var i = 0; i + 3 < points.Count; i += 3)
                AddBezier(points[Math.Max(i - 2, 0)], points[i + 2], points[i + 3], points[i + 1]);
        else
            for (var i = 0; i + 1 < points.Count; i++)
                AddCatmullRom(i);
        Measure();
    }

    void AddCatmullRom(int i)
    {
        // Beyond its ends the line goes on as it came.
        var from = points[i];
        var to = points[i + 1];
        var before = i > 0 ? points[i - 1] : from * 2 - to;
        var after = i + 2 < points.Count ? points[i + 2] : to * 2 - from;
        for (var step = 1; step <= Resolution; step++)
        {
            var t = step / (float)Resolution;
            line.Add(.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t)
                + (3 * from - before - 3 * to + after) * (t * t * t)));
        }
    }

    /// <summary>
    /// The order of points is place, leaving handle, arriving handle, so the first piece takes
    /// points 0, 2, 3 and 1, the next 1, 5, 6 and 4. An incomplete last group is left out.
    /// </summary>
    void AddBezier(Vector3 from, Vector3 leave, Vector3 arrive, Vector3 to)
    {
        for (var step = 1; step <= Resolution; step++)
        {
            var t = step / (float)Resolution;
            var u = 1 - t;
            line.Add(from * (u * u * u) + leave * (3 * u * u * t) + arrive * (3 * u * t * t) + to * (t * t * t));
        }
    }

    void Measure()
    {
        lengths.Clear();
        lengths.Add(0);
        for (var i = 1; i < line.Count; i++)
            lengths.Add(lengths[i - 1] + Vector3.Distance(line[i - 1], line[i]));
    }

    /// <summary>The place after a part of the whole length. Beyond the ends it goes straight on.</summary>
    internal Vector3 At(float part)
    {
        var total = lengths[^1];
        if (total <= 0)
            return line[^1];
        var wanted = part * total;
        // A miss gives the complement of the next larger entry: with lengths 0, 4, 10 and part
        // 0.7, wanted is 7, i becomes 2, and the place is halfway along the second piece.
        var i = lengths.BinarySearch(wanted);
        if (i < 0)
            i = ~i;
        // Pieces without length have no direction to go on in.
        i = Math.Clamp(i, 1, lengths.Count - 1);
        while (i < lengths.Count - 1 && lengths[i] <= lengths[i - 1])
            i++;
        while (i > 1 && lengths[i] <= lengths[i - 1])
            i--;
        var start = lengths[i - 1];
        var length = lengths[i] - lengths[i - 1];
        return length <= 0 ? line[i] : line[i - 1] + (line[i] - line[i - 1]) * ((wanted - start) / length);
    }
}
