namespace Orbolo.Engine;

/// <summary>A picture on a page of an atlas.</summary>
public sealed class Sprite
{
    public const float LayoutUnitsPerWorldUnit = 64;

    public Sprite(string name, Texture texture, AtlasPicture picture, SpriteAtlas? atlas = null)
    {
        Name = name;
        Texture = texture;
        Atlas = atlas;
        Picture = picture;
        UvMin = new(picture.X / (float)texture.Width, (picture.Y + picture.Height) / (float)texture.Height);
        UvMax = new((picture.X + picture.Width) / (float)texture.Width, picture.Y / (float)texture.Height);
        Pivot = new(picture.PivotX, picture.PivotY);
        PixelSize = new(picture.FullWidth, picture.FullHeight);
        var unit = 1 / picture.Scale;
        Size = PixelSize * unit;
        var min = new Vector2(picture.Left, picture.FullHeight - picture.Top - picture.Height) * unit - Size * Pivot;
        Area = new(min, new Vector2(picture.Width, picture.Height) * unit);
    }

    /// <summary>A whole texture as one picture.</summary>
    public Sprite(string name, Texture texture, float pixelsPerUnit = 128) : this(name, texture,
        new AtlasPicture(name, 0, 0, 0, texture.Width, texture.Height, texture.Width, texture.Height, 0, 0, .5f, .5f, pixelsPerUnit)) { }

    public string Name { get; }

    public Texture Texture { get; }

    public SpriteAtlas? Atlas { get; }

    /// <summary>How it lies on its page, and its trimmed edges, in pixels.</summary>
    public AtlasPicture Picture { get; }

    public float PixelsPerUnit => Picture.Scale;

    public Vector2 PixelSize { get; }

    /// <summary>Size in world units.</summary>
    public Vector2 Size { get; }

    /// <summary>Size on a canvas, in layout units.</summary>
    public Vector2 LayoutSize => Size * LayoutUnitsPerWorldUnit;

    /// <summary>0 left to 1 right, 0 bottom to 1 top.</summary>
    public Vector2 Pivot { get; }

    /// <summary>The part that has pixels, around the pivot, in world units. Shadows can reach over <see cref="Size"/>.</summary>
    public Box Area { get; }

    /// <summary>The lower left corner on the page.</summary>
    public Vector2 UvMin { get; }

    /// <summary>The upper right corner on the page.</summary>
    public Vector2 UvMax { get; }

    /// <summary>The way from the lower left to the upper right corner of the whole picture on its page, trimmed edges included.</summary>
    internal Vector2 UvSize => PixelSize / new Vector2(Texture.Width, -Texture.Height);

    /// <summary>
    /// Left, bottom, right, top edges that keep their size when the picture is stretched, in layout units; zero when it isn't cut.
    /// </summary>
    public Vector4 Border => Picture.Border is [var left, var bottom, var right, var top]
        ? new Vector4(left, bottom, right, top) * (LayoutUnitsPerWorldUnit / Picture.Scale) : default;

    public override string ToString() => Name;
}
