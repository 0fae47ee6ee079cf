/*
 * Stores only corner and size and derives the other edges and the centre from them, for point and
 * overlap tests.
 */
namespace Orbolo.Engine;

/// <summary>An upright rectangle: its lower left corner and its size.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Size)
{
    public Box(float x, float y, float width, float height) : this(new Vector2(x, y), new Vector2(width, height)) { }

    public static Box Around(Vector2 centre, Vector2 size) => new(centre - size / 2, size);

    public Vector2 Max => Min + Size;
    public Vector2 Centre => Min + Size / 2;
    public float X => Min.X;
    public float Y => Min.Y;
    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>
    /// The right and upper edges don't count, so a point on the border of two adjoining boxes
    /// belongs to one.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;

    public bool Overlaps(Box other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;
}
