namespace Orbolo;

public enum CurveBulge
{
    Up = 0,
    Down = 1,
}

/// <summary>To a place in an arch.</summary>
public sealed class CurvedMoveStep : TweenStep
{
    public bool overrideStart = true;
    public Vector3 startValue;
    public Vector3 endValue;
    public bool local = true;
    public CurveBulge bulge;
    public float curveHeight = 100;
    public int pointCount = 8;

    /// <summary>The part of the way at which the arch is highest.</summary>
    public float bendPosition = .5f;
    public float bendSharpness = 1;
    public Ease ease = Ease.OutQuad;

    public override Tween Build(Transform? target)
    {
        if (!target.IsAlive())
            return default;
        var tween = Tween.Path(target, BuildWaypoints(GetStartPosition(target)), duration, PathType.CatmullRom, local).Ease(ease);
        if (!overrideStart)
            return ApplyCommon(tween);
        // It goes to its start only when its turn comes.
        return ApplyCommon(Tween.Sequence().Call(() => ApplyStartPosition(target)).Append(tween));
    }

    void ApplyStartPosition(Transform target)
    {
        if (!target.IsAlive())
            return;
        if (local)
            target.LocalPosition = startValue;
        else
            target.Position = startValue;
    }

    public Vector3 GetStartPosition(Transform target) => overrideStart ? startValue : local ? target.LocalPosition : target.Position;

    /// <summary>The start is not among them.</summary>
    public Vector3[] BuildWaypoints(Vector3 start)
    {
        var points = new Vector3[Math.Max(pointCount, 2)];
        var way = endValue - start;
        var direction = way.LengthSquared() > 1e-4f ? Vector3.Normalize(way) : Vector3.UnitX;
        var side = bulge == CurveBulge.Up == direction.X >= 0
            ? new Vector3(-direction.Y, direction.X, 0)
            : new(direction.Y, -direction.X, 0);
        var peak = Math.Clamp(bendPosition, 0, 1);
        for (var i = 0; i < points.Length; i++)
        {
            var t = (i + 1f) / points.Length;
            points[i] = start + way * t + side * curveHeight * Bump(t, peak);
        }
        return points;
    }

    float Bump(float t, float peak)
    {
        var (passed, whole) = t < peak ? (t, peak) : (1 - t, 1 - peak);
        var rise = whole > 0 ? passed / whole : 1;
        return MathF.Pow(Math.Clamp(rise, 0, 1), bendSharpness);
    }
}
