namespace Orbolo.Engine;

public enum EmitterKind
{
    /// <summary>From one point, within an opening.</summary>
    Point,

    /// <summary>From anywhere in a circle, away from its middle.</summary>
    Circle,

    /// <summary>From anywhere on a circle, away from its middle.</summary>
    Rim,

    /// <summary>From a line that crosses the direction; the radius is half its length.</summary>
    Line,

    /// <summary>From anywhere in a rectangle.</summary>
    Box,
}

/// <summary>Where particles begin and which way they go. Angles are degrees, counter-clockwise, 90 is up.</summary>
public readonly record struct Emitter(EmitterKind Kind)
{
    public float Radius { get; init; }

    public Vector2 Size { get; init; }

    public float Direction { get; init; } = 90;

    /// <summary>How wide the directions are spread; for circles the part of the circle that is used.</summary>
    public float Opening { get; init; } = 360;

    public static Emitter Point(float direction = 90, float opening = 360) =>
        new(EmitterKind.Point) { Direction = direction, Opening = opening };

    public static Emitter Circle(float radius) => new(EmitterKind.Circle) { Radius = radius };

    public static Emitter Rim(float radius) => new(EmitterKind.Rim) { Radius = radius };

    public static Emitter Line(float radius, float direction = 90, float opening = 0) =>
        new(EmitterKind.Line) { Radius = radius, Direction = direction, Opening = opening };

    public static Emitter Box(Vector2 size, float direction = 90, float opening = 0) =>
        new(EmitterKind.Box) { Size = size, Direction = direction, Opening = opening };

    internal (Vector2 Place, Vector2 Direction) Next(ref MotionRandom random)
    {
        var way = Unit(Direction + (random.Next() - .5f) * Opening);
        var place = Kind switch
        {
            EmitterKind.Circle => way * (Radius * MathF.Sqrt(random.Next())),
            EmitterKind.Rim => way * Radius,
            EmitterKind.Line => Unit(Direction - 90) * (Radius * (random.Next() * 2 - 1)),
            EmitterKind.Box => Size * new Vector2(random.Next() - .5f, random.Next() - .5f),
            _ => Vector2.Zero,
        };
        return (place, way);
    }

    static Vector2 Unit(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new(cos, sin);
    }
}

/// <summary>A number of particles at once, some seconds after the start of each round.</summary>
public readonly record struct Burst(float Count, float Time = 0);
