using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Orbolo.Engine;

/// <summary>
/// Collects the quads of a frame. Neighbours with the same texture and material become one call to the graphics card.
/// A triangle is a quad whose last two corners are the same.
/// </summary>
public sealed class Batch
{
    readonly List<DrawStep> steps = [];
    Vertex[] vertices = new Vertex[4 * 4096];
    int count, stepStart;
    Texture? texture;
    Material? material;
    Box? clip;
    bool isOverlay;

    /// <summary>
    /// Room for quads of this texture and look. Fill in all of it: lower
    /// left, upper left, upper right and lower right corner of each.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<Vertex> Add(Texture texture, Material? material, int quads = 1)
    {
        if (!ReferenceEquals(texture, this.texture) || !ReferenceEquals(material, this.material))
            Change(texture, material);
        var needed = quads * 4;
        if (count + needed > vertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, count + needed));
        var start = count;
        count += needed;
        return MemoryMarshal.CreateSpan(ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(vertices), start), needed);
    }

    /// <summary>An upright rectangle in the space of <paramref name="world"/> that shows a part of the texture.</summary>
    public void AddBox(Texture texture, Material? material, in Affine world, Box area, Vector2 uvMin, Vector2 uvMax,
        uint colour, Vector4 effect = default)
        => PutBox(ref MemoryMarshal.GetReference(Add(texture, material)), world, area, uvMin, uvMax, colour, effect);

    /// <summary>Fills in four corners of a rectangle, from <paramref name="corner"/> on.</summary>
    internal static void PutBox(ref Vertex corner, in Affine world, Box area, Vector2 uvMin, Vector2 uvMax, uint colour,
        Vector4 effect = default)
    {
        var right = new Vector2(world.XX, world.XY) * area.Size.X;
        var up = new Vector2(world.YX, world.YY) * area.Size.Y;
        var start = world.Apply(area.Min);
        Put(ref corner, start, uvMin, colour, effect);
        Put(ref Unsafe.Add(ref corner, 1), start + up, new(uvMin.X, uvMax.Y), colour, effect);
        Put(ref Unsafe.Add(ref corner, 2), start + up + right, uvMax, colour, effect);
        Put(ref Unsafe.Add(ref corner, 3), start + right, new(uvMax.X, uvMin.Y), colour, effect);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Put(ref Vertex corner, Vector2 position, Vector2 uv, uint colour, Vector4 effect)
    {
        corner.Position = position;
        corner.Uv = uv;
        corner.Colour = colour;
        corner.Effect = effect;
    }

    /// <summary>
    /// Tells the shader of what was added since <paramref name="first"/> where in the whole picture each corner lies: from
    /// (0, 0) at the lower left to (1, 1), followed by the picture's size on its page.
    /// </summary>
    internal void PutPlaces(int first, in Affine world, Box whole, Vector2 uvSize)
    {
        var inside = world.Inverse();
        for (var i = first; i < count; i++)
        {
            var place = (inside.Apply(vertices[i].Position) - whole.Min) / whole.Size;
            vertices[i].Effect = new(place, uvSize.X, uvSize.Y);
        }
    }

    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, count);

    internal IReadOnlyList<DrawStep> Steps => steps;

    /// <summary>What follows is seen only inside this box of the world.</summary>
    internal Box? Clip
    {
        get => clip;
        set
        {
            CloseStep();
            clip = value;
        }
    }

    /// <summary>What follows is in pixels.</summary>
    internal bool IsOverlay
    {
        get => isOverlay;
        set
        {
            CloseStep();
            isOverlay = value;
        }
    }

    /// <summary>What follows is drawn on a clear layer of its own, until <see cref="EndLayer"/> puts that onto the one below.</summary>
    internal void BeginLayer()
    {
        CloseStep();
        steps.Add(new(DrawStepKind.BeginLayer) { Clip = clip, IsOverlay = isOverlay });
    }

    internal void EndLayer(Blend blend)
    {
        CloseStep();
        steps.Add(new(DrawStepKind.EndLayer) { Clip = clip, IsOverlay = isOverlay, Blend = blend });
    }

    internal void Begin()
    {
        steps.Clear();
        count = stepStart = 0;
        texture = null;
        material = null;
        clip = null;
        isOverlay = false;
    }

    /// <summary>Adds a quad over the whole picture, from 0 to 1, that belongs to no step, and returns its number.</summary>
    internal int End()
    {
        CloseStep();
        AddBox(Texture.White, null, Affine.Identity, new(0, 0, 1, 1), new(0, 1), new(1, 0), uint.MaxValue);
        stepStart = count;
        return count / 4 - 1;
    }

    void Change(Texture toTexture, Material? toMaterial)
    {
        CloseStep();
        texture = toTexture;
        material = toMaterial;
    }

    void CloseStep()
    {
        if (count > stepStart && texture is not null)
            steps.Add(new(DrawStepKind.Quads)
            {
                Texture = texture,
                Material = material,
                First = stepStart / 4,
                Count = (count - stepStart) / 4,
                Clip = clip,
                IsOverlay = isOverlay,
            });
        stepStart = count;
    }
}

enum DrawStepKind { Quads, BeginLayer, EndLayer }

/// <summary>One thing for the graphics card to do.</summary>
readonly record struct DrawStep(DrawStepKind Kind)
{
    internal Texture? Texture { get; init; }
    internal Material? Material { get; init; }
    internal int First { get; init; }
    internal int Count { get; init; }
    internal Box? Clip { get; init; }
    internal bool IsOverlay { get; init; }
    internal Blend Blend { get; init; }
}
