namespace Orbolo.Engine;

public enum ImageMode
{
    Simple,
    /// <summary>Edges keep their size, the middle stretches.</summary>
    Sliced,
    Tiled,
    /// <summary>Shows a part of the picture, as gauges do.</summary>
    Filled,
}

/// <summary>A picture that fills its rectangle.</summary>
public partial class Image : CanvasGraphic, ILayoutElement
{
    Sprite? sprite;

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (ReferenceEquals(sprite, value))
                return;
            sprite = value;
            if (IsActiveAndEnabled)
                Layout.Mark(Rect);
        }
    }

    /// <summary>Shown in place of the picture while it is set, for example while a button is pressed.</summary>
    [NotCopied] public Sprite? OverrideSprite { get; set; }

    public ImageMode Mode { get; set; }

    /// <summary>Keeps the picture's own proportions inside the rectangle.</summary>
    public bool KeepsAspect { get; set; }

    /// <summary>Size of sliced edges and of tiles; 2 draws them twice as large.</summary>
    public float EdgeScale { get; set; } = 1;

    /// <summary>Makes the rectangle as large as the picture.</summary>
    public void SetNativeSize()
    {
        if ((OverrideSprite ?? sprite) is { } shown)
            Rect.SetSize(shown.LayoutSize);
    }

    public Extent Width => SizeOn(0);

    public Extent Height => SizeOn(1);

    Extent SizeOn(int axis)
    {
        if ((OverrideSprite ?? sprite) is not { } shown)
            return new(0, 0);
        var border = shown.Border;
        return Mode is ImageMode.Sliced ? new(0, axis == 0 ? border.X + border.Z : border.Y + border.W) : new(0, shown.LayoutSize[axis]);
    }

    protected internal override void Draw(Batch batch)
    {
        var colour = Shown;
        if (colour.A <= 0)
            return;
        var shown = OverrideSprite ?? sprite ?? Sprites.White;
        var pen = new PicturePen(batch, shown, ShownMaterial, transform.World, Vertex.Pack(colour));
        var area = KeepsAspect ? Fit(Rect.Rect, shown.LayoutSize) : Rect.Rect;
        var first = batch.Vertices.Length;
        switch (Mode)
        {
            case ImageMode.Sliced:
                pen.Sliced(area, EdgeScale);
                break;
            case ImageMode.Tiled:
                pen.Tiled(area, EdgeScale);
                break;
            case ImageMode.Filled:
                DrawFilled(pen, area);
                break;
            default:
                pen.Simple(area);
                break;
        }
        if (ShownMaterial is not null)
            batch.PutPlaces(first, transform.World, area, shown.UvSize);
    }

    Box Fit(Box area, Vector2 picture)
    {
        if (picture.X <= 0 || picture.Y <= 0)
            return area;
        var size = picture * Math.Min(area.Width / picture.X, area.Height / picture.Y);
        return new(area.Min + (area.Size - size) * Rect.Pivot, size);
    }
}
