namespace Orbolo.Engine;

/// <summary>A plain area with round corners, of one colour or from one at the top to another at the foot.</summary>
public sealed class RoundBox : CanvasGraphic
{
    static readonly Material rounded = new("Rounded", Shader.Get("rounded"));

    /// <summary>No corner is rounder than a half circle.</summary>
    public float Radius { get; set; } = 24;

    /// <summary>The colour at the foot; null for the same as at the top.</summary>
    public Tint? FootColor { get; set; }

    /// <summary>The width of a frame along the inside of the edge.</summary>
    public float FrameWidth { get; set; }

    public Tint FrameColor { get; set; } = Tint.White;

    /// <summary>Draws the frame alone.</summary>
    public bool IsHollow { get; set; }

    protected internal override void Draw(Batch batch)
    {
        var top = Shown;
        if (top.A <= 0)
            return;
        var foot = FootColor is { } colour ? colour with { A = colour.A * top.A } : top;
        if (!IsHollow)
            Add(batch, top, foot, 0);
        var frame = FrameColor with { A = FrameColor.A * top.A };
        if (FrameWidth > 0)
            Add(batch, frame, frame, FrameWidth);
    }

    void Add(Batch batch, Tint top, Tint foot, float frame)
    {
        var area = Rect.Rect;
        var world = transform.World;
        if (area.Width <= 0 || area.Height <= 0)
            return;
        var half = area.Size / 2;
        var effect = new Vector4(half, Math.Max(0, Math.Min(Radius, Math.Min(half.X, half.Y))), frame);
        // A pixel more on each side leaves room for the soft edge.
        var size = half + Vector2.One;
        var centre = area.Centre;
        uint above = Vertex.Pack(top), below = Vertex.Pack(foot);
        var corners = batch.Add(Texture.White, ShownMaterial ?? rounded);
        corners[0] = new(world.Apply(centre - size), -size, below, effect);
        corners[1] = new(world.Apply(centre + size * new Vector2(-1, 1)), size * new Vector2(-1, 1), above, effect);
        corners[2] = new(world.Apply(centre + size), size, above, effect);
        corners[3] = new(world.Apply(centre + size * new Vector2(1, -1)), size * new Vector2(1, -1), below, effect);
    }
}
