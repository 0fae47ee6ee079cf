namespace Orbolo.Engine;

/// <summary>Whether a world sprite is cut by the <see cref="SpriteMask"/>s in the scene.</summary>
public enum Masking
{
    None,
    VisibleInside,
    VisibleOutside,
}

/// <summary>Shows a picture in the world.</summary>
public sealed class SpriteView : Graphic
{
    public Sprite? Sprite { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    public Masking Masking { get; set; }

    protected internal override void Draw(Batch batch)
    {
        if (Sprite is not { } sprite) return;
        var area = sprite.Area;
        if (FlipX) area = new(new(-area.Max.X, area.Min.Y), area.Size);
        if (FlipY) area = new(new(area.Min.X, -area.Max.Y), area.Size);
        var (uvMin, uvMax) = (sprite.UvMin, sprite.UvMax);
        if (FlipX) (uvMin.X, uvMax.X) = (uvMax.X, uvMin.X);
        if (FlipY) (uvMin.Y, uvMax.Y) = (uvMax.Y, uvMin.Y);
        batch.AddBox(sprite.Texture, Material, transform.World, area, uvMin, uvMax, Vertex.Pack(Color));
    }
}
