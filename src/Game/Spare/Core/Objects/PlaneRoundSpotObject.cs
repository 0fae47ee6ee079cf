namespace ZelqModule.Core;

/// <summary>A disc or a ring whose colour runs from the inside to the edge, for soft glows.</summary>
public sealed class PlaneRoundSpotObject : PlaneMeshGraphic
{
    public int divideCount = 36;

    /// <summary>Above 0 it is a ring.</summary>
    public float innerRadius;

    public float outerRadius = 1f;
    public Tint innerColor = Tint.White;
    public Tint outerColor = Tint.Black;

    bool IsRing => innerRadius > 0;

    /// <summary>One colour all over.</summary>
    public Tint color
    {
        get => innerColor;
        set => Change(value, value);
    }

    /// <summary>A colour that fades out towards the edge.</summary>
    public Tint colorOuterBlur
    {
        get => innerColor;
        set => Change(value, value with { A = 0 });
    }

    public override int BuildMesh()
    {
        var vertices = BuildVertices();
        mesh = new(vertices, new Vector2[vertices.Length], BuildTriangles(), BuildColors());
        return ZelqConstants.Success;
    }

    void Change(Tint inner, Tint outer)
    {
        if (IsSame(inner, innerColor))
            return;
        innerColor = inner;
        outerColor = outer;
        BuildMesh();
    }

    [NonTryCatchable]
    Vector2[] BuildVertices()
    {
        var rim = Enumerable.Range(0, divideCount).Select(PointOnCircle);
        return IsRing
            ? [.. rim.SelectMany(point => new[] { point * innerRadius, point * outerRadius })]
            : [.. rim.Select(point => point * outerRadius), Vector2.Zero];
    }

    [NonTryCatchable]
    Tint[] BuildColors() => IsRing
        ? [.. Enumerable.Range(0, divideCount).SelectMany(_ => new[] { innerColor, outerColor })]
        : [.. Enumerable.Repeat(outerColor, divideCount), innerColor];

    [NonTryCatchable]
    int[] BuildTriangles() => [.. Enumerable.Range(0, divideCount).SelectMany(point =>
    {
        var next = (point + 1) % divideCount;
        return IsRing
            ? new[] { 2 * point, 2 * point + 1, 2 * next + 1, 2 * point, 2 * next + 1, 2 * next }
            : [divideCount, point, next];
    })];

    /// <summary>Clockwise from the top, half a step off the axes.</summary>
    [NonTryCatchable]
    Vector2 PointOnCircle(int point)
    {
        var (sin, cos) = MathF.SinCos((point + 0.5f) * MathF.Tau / divideCount);
        return new(sin, cos);
    }
}
