using System.Globalization;

namespace Orbolo;

/// <summary>
/// Translates progress into the length of a bar whose checkpoints don't stand where their amounts would put them: straight
/// lines from one checkpoint to the next.
/// </summary>
public static class CheckpointFillMap
{
    /// <param name="Progress">The part of the maximum.</param>
    /// <param name="Fill">The part of the bar.</param>
    public readonly record struct Point(float Progress, float Fill);

    const float PassEpsilon = 1e-6f, StartEdgeRatio = .001f;

    /// <summary>Fills the map. What is wrong with the checkpoints comes back as a text, and the map is a straight line then.</summary>
    /// <param name="starts">Where the part of the bar that leads to each checkpoint begins; null for right after the one before it.</param>
    public static string? Build(IReadOnlyList<float>? fills, IReadOnlyList<float>? progresses, List<Point> points,
        IReadOnlyList<float>? starts = null)
    {
        points.Clear();
        points.Add(new(0, 0));
        if (AddCheckpoints(fills ?? [], progresses ?? [], starts, points) is { } error)
        {
            points.Clear();
            points.AddRange([new(0, 0), new(1, 1)]);
            return error;
        }
        if (points[^1].Progress < 1)
            points.Add(new(1, 1));
        return null;
    }

    public static string? AddCheckpoints(IReadOnlyList<float> fills, IReadOnlyList<float> progresses,
        IReadOnlyList<float>? starts, List<Point> points)
    {
        var count = fills.Count;
        if (progresses.Count != count)
            return $"체크포인트 {count}개와 요구 비율 {progresses.Count}개의 개수가 다르다";
        if (starts is not null && starts.Count != count)
            return $"체크포인트 {count}개와 구간 시작 {starts.Count}개의 개수가 다르다";

        for (var i = 0; i < count; i++)
        {
            var fill = fills[i];
            var progress = progresses[i];
            var last = points[^1];
            if (!(fill is > 0 and <= 1 && progress is > 0 and <= 1))
                return Say($"{i}번 체크포인트의 위치({fill})와 요구 비율({progress})은 0 초과 1 이하여야 한다");
            if (fill <= last.Fill || progress <= last.Progress)
                return Say($"{i}번 체크포인트의 위치({fill})와 요구 비율({progress})은 앞 체크포인트보다 커야 한다");
            if (starts is null)
            {
                if (fill >= 1 != progress >= 1)
                    return Say($"{i}번 체크포인트 — 위치 100% 와 요구 비율 100% 는 짝이어야 한다(위치 {fill}, 요구 비율 {progress}). 끝 아이콘을 안쪽에 그리려면 아이콘 그림에서 맞춘다");
            }
            else
            {
                if (fill >= 1 && progress < 1)
                    return Say($"{i}번 체크포인트 — 위치 100%(막대 끝)는 요구 비율 100% 체크포인트만 쓸 수 있다(위치 {fill}, 요구 비율 {progress})");
                var start = starts[i];
                if (!(last.Fill <= start && start < fill))
                    return Say($"{i}번 체크포인트의 구간 시작({start})은 앞 위치({last.Fill}) 이상, 이 체크포인트 위치({fill}) 미만이어야 한다");
                // Just after the checkpoint before, the filling jumps over the gap.
                if (start > last.Fill)
                    points.Add(new(last.Progress + (progress - last.Progress) * StartEdgeRatio, start));
            }
            points.Add(new(progress, fill));
        }
        return null;
    }

    static string Say(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    public static float ToFill(IReadOnlyList<Point> points, float progress) => Interpolate(points, progress, fromProgress: true);

    public static float ToProgress(IReadOnlyList<Point> points, float fill) => Interpolate(points, fill, fromProgress: false);

    public static float Interpolate(IReadOnlyList<Point> points, float x, bool fromProgress)
    {
        x = float.IsNaN(x) ? 0 : Math.Clamp(x, 0, 1);
        if (points.Count < 2)
            return x;
        for (var i = 1; i < points.Count; i++)
        {
            var a = Order(points[i - 1]);
            var b = Order(points[i]);
            if (x > b.Key)
                continue;
            return x < b.Key && b.Key > a.Key ? a.Value + (x - a.Key) * (b.Value - a.Value) / (b.Key - a.Key) : b.Value;
        }
        return Order(points[^1]).Value;

        (float Key, float Value) Order(Point point) => fromProgress ? (point.Progress, point.Fill) : (point.Fill, point.Progress);
    }

    /// <summary>The first checkpoint that a growing filling passed and that nobody was told of, or -1.</summary>
    public static int FindPassed(IReadOnlyList<float>? fills, float previousFill, float currentFill, bool[]? notified)
    {
        if (fills is null || previousFill >= currentFill)
            return -1;
        for (var i = 0; i < fills.Count; i++)
            if (!(notified is not null && i < notified.Length && notified[i]) && previousFill + PassEpsilon < fills[i]
                && fills[i] <= currentFill + PassEpsilon)
                return i;
        return -1;
    }
}
