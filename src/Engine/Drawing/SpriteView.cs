using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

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
    Sprite? sprite;
    bool flipX;
    Masking masking;

    // What a frame needs, worked out when something changes.
    Box area;
    Vector2 uvMin, uvMax;

    // Most sprites stand still, so the corners are kept until the place or the look changes.
    [NotCopied] Corners corners;
    [NotCopied] int cornersPlace = -1;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            Fit();
        }
    }

    public bool FlipX
    {
        get => flipX;
        set
        {
            flipX = value;
            Fit();
        }
    }

    public Masking Masking
    {
        get => masking;
        set
        {
            masking = value;
            DrawList.OrderChanged();
        }
    }

    /// <summary>The <see cref="SpriteMask.Group"/> of the masks that cut it.</summary>
    public string MaskGroup { get; set; } = "";

    void Fit()
    {
        cornersPlace = -1;
        if (sprite is null)
            return;
        area = sprite.Area;
        uvMin = sprite.UvMin;
        uvMax = sprite.UvMax;
        if (flipX)
        {
            area = new(new(-area.Max.X, area.Min.Y), area.Size);
            (uvMin.X, uvMax.X) = (uvMax.X, uvMin.X);
        }
    }

    protected internal override void Draw(Batch batch)
    {
        if (sprite is null)
            return;
        var place = transform;
        if (place.Version != cornersPlace || corners[0].Colour != PackedColor)
        {
            Batch.PutBox(ref corners[0], place.World, area, uvMin, uvMax, PackedColor);
            cornersPlace = place.Version;
        }
        var material = ShownMaterial;
        Unsafe.As<Vertex, Corners>(ref MemoryMarshal.GetReference(batch.Add(sprite.Texture, material))) = corners;
        if (material is not null)
            PutPlaces(batch, sprite);
    }

    void PutPlaces(Batch batch, Sprite shown)
    {
        var flip = new Vector2(flipX ? -1 : 1, 1);
        var a = -shown.Size * shown.Pivot * flip;
        var b = shown.Size * (Vector2.One - shown.Pivot) * flip;
        var whole = new Box(Vector2.Min(a, b), shown.Size);
        batch.PutPlaces(batch.Vertices.Length - 4, transform.World, whole, shown.UvSize * flip);
    }

    [InlineArray(4)]
    struct Corners
    {
        Vertex first;
    }
}
