namespace Orbolo.Content;

/// <summary>Distances from the four edges, in layout units.</summary>
readonly record struct Edges(float Left, float Bottom, float Right, float Top)
{
    public static implicit operator Edges(float all) => new(all, all, all, all);
}

/// <summary>
/// A picture to be drawn: its size in layout units and the code that draws it, with the origin in the upper left corner.
/// What hangs over the edge by up to <see cref="Overhang"/>, like a shadow, is kept.
/// </summary>
sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Draw)
{
    /// <summary>What stays unstretched at the edges when the picture is stretched.</summary>
    public Edges? Border { get; init; }

    /// <summary>From 0, 0 at the lower left to 1, 1 at the upper right.</summary>
    public SKPoint Pivot { get; init; } = new(.5f, .5f);

    /// <summary>Pixels drawn for each layout unit.</summary>
    public float Density { get; init; } = 2;

    /// <summary>Pixels in one world unit of 64 layout units, when the picture shall appear in another size than it is drawn in.</summary>
    public float? ImportScale { get; init; }

    /// <summary>How far the drawing may reach beyond its size. 0 for tiles and backgrounds, which end with their edge.</summary>
    public float Overhang { get; init; } = 24;
}
