namespace Orbolo.Engine;

/// <summary>
/// Collects the quads of a frame. Neighbours with the same texture and material become one call to the graphics card.
/// A triangle is a quad whose last two corners are the same.
/// </summary>
public sealed class Batch
{
    Vertex[] vertices = new Vertex[4 * 4096];
    int count;
    readonly List<DrawRange> ranges = [];

    /// <summary>Room for quads of this texture and look. Fill in all of it: lower left, upper left, upper right and lower right corner of each.</summary>
    public Span<Vertex> Add(Texture texture, Material? material, int quads = 1)
    {
        var needed = quads * 4;
        if (count + needed > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, count + needed));
        var span = vertices.AsSpan(count, needed);
        count += needed;
        return span;
    }

    /// <summary>An upright rectangle in the space of <paramref name="world"/> that shows a part of the texture.</summary>
    public void AddBox(Texture texture, Material? material, in Affine world, Box area, Vector2 uvMin, Vector2 uvMax, uint colour, Vector4 effect = default)
    {
        var corners = Add(texture, material);
        var (min, max) = (area.Min, area.Max);
        corners[0] = new(world.Apply(min), uvMin, colour, effect);
        corners[1] = new(world.Apply(new Vector2(min.X, max.Y)), new(uvMin.X, uvMax.Y), colour, effect);
        corners[2] = new(world.Apply(max), uvMax, colour, effect);
        corners[3] = new(world.Apply(new Vector2(max.X, min.Y)), new(uvMax.X, uvMin.Y), colour, effect);
    }

    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    internal List<DrawRange> Ranges => ranges;

    internal void Clear()
    {
        count = 0;
        ranges.Clear();
    }
}

struct DrawRange;

struct DrawPlace;
