namespace Orbolo.Engine;

/// <summary>A shape that cuts the world sprites which ask for it by <see cref="SpriteView.Masking"/>. Its edge is soft.</summary>
public sealed class SpriteMask : Component
{
    static readonly List<SpriteMask> active = [];

    public Sprite? Sprite { get; set; }

    /// <summary>It cuts only sprites with the same <see cref="SpriteView.MaskGroup"/>.</summary>
    public string Group { get; set; } = "";

    internal static IReadOnlyList<SpriteMask> Active => active;

    protected internal override void OnEnable() => active.Add(this);

    protected internal override void OnDisable() => active.Remove(this);

    internal void Draw(Batch batch, Material material)
    {
        if (Sprite is { } sprite)
            batch.AddBox(sprite.Texture, material, transform.World, sprite.Area, sprite.UvMin, sprite.UvMax, uint.MaxValue);
    }

    internal static void Reset() => active.Clear();
}

/// <summary>Shows what is below this object on a canvas only inside the object's rectangle.</summary>
public class ClipBox : Component, IDrawingPart
{
    [NotCopied] internal ClipBox? Outer { get; set; }

    /// <summary>The rectangle in the world, cut by those around it. A turned one counts with the upright box around it.</summary>
    internal Box? WorldBox
    {
        get
        {
            if (this is Mask { IsInverted: true })
                return Outer?.WorldBox;
            var box = BoxOf(transform);
            if (Outer?.WorldBox is not { } around)
                return box;
            var min = Vector2.Max(box.Min, around.Min);
            return new Box(min, Vector2.Max(Vector2.Min(box.Max, around.Max) - min, Vector2.Zero));
        }
    }

    internal static Box BoxOf(Transform transform)
    {
        if (transform is not RectTransform rect)
            return new(transform.World.Apply(Vector2.Zero), Vector2.Zero);
        var world = rect.World;
        var size = rect.Size;
        var centre = world.Apply(rect.Rect.Centre);
        var half = new Vector2(
            MathF.Abs(world.XX) * size.X + MathF.Abs(world.YX) * size.Y,
            MathF.Abs(world.XY) * size.X + MathF.Abs(world.YY) * size.Y) / 2;
        return new(centre - half, half * 2);
    }
}

/// <summary>
/// Shows what is below this object on a canvas only where the graphic on this object has alpha. It costs a layer of its
/// own; where a rectangle is enough, a <see cref="ClipBox"/> does.
/// </summary>
public sealed class Mask : ClipBox
{
    bool showsShape = true;

    /// <summary>Whether the graphic that gives the shape is seen too.</summary>
    public bool ShowsShape
    {
        get => showsShape;
        set
        {
            showsShape = value;
            DrawList.TreeChanged();
        }
    }

    /// <summary>Shows what is below only where the shape has no alpha: a hole. The rectangle then cuts nothing.</summary>
    public bool IsInverted { get; set; }

    [NotCopied] internal Mask? OuterMask { get; set; }

    [NotCopied] internal Graphic? Shape { get; set; }
}
