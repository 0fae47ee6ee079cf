/*
 * Builds a rectangle of two triangles from its region, texture box and scale. A change to those
 * public fields shows only after the next BuildMesh, which the color setter calls itself.
 */
namespace ZelqModule.Core;

/// <summary>A textured rectangle, with a colour for each corner if it has four.</summary>
public sealed class PlaneMeshObject : PlaneMeshGraphic
{
    public Box region = new(-1, -1, 2, 2);
    public Box uv = new(0, 0, 1, 1);
    public Vector3 scale = Vector3.One;
    public Tint[]? colors;

    public Tint color
    {
        get => colors is null ? Tint.White : colors[0];
        set
        {
            // Without corner colours there is nothing to fill, so the value is ignored.
            if (colors is null || IsSame(value, color))
                return;
            Array.Fill(colors, value);
            BuildMesh();
        }
    }

    public override int BuildMesh()
    {
        var size = new Vector2(scale.X, scale.Y);
        // Both triangles share the diagonal from corner 0 to corner 3. Colours of any count but
        // four are left out.
        mesh = new([.. Corners(region).Select(corner => corner * size)], Corners(uv), [0, 1, 3, 0, 3, 2], colors is { Length: 4 }
            ? colors
            : null);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The triangle indices and the corner colours depend on this order.
    /// </summary>
    static Vector2[] Corners(Box box) => [box.Min, new(box.Min.X, box.Max.Y), new(box.Max.X, box.Min.Y), box.Max];
}
