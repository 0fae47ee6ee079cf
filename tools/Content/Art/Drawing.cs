namespace Orbolo.Content.Art;

/// <summary>The strokes that every recipe is made of.</summary>
static class Drawing
{
    public static void Fill(this SKCanvas canvas, SKPath shape, Ink ink)
    {
        using var paint = ink.ToPaint();
        canvas.DrawPath(shape, paint);
    }

    /// <summary>A line along the shape's edge, with round ends and corners.</summary>
    public static void Line(this SKCanvas canvas, SKPath shape, Ink ink, float width)
    {
        using var paint = Pen(ink, width);
        canvas.DrawPath(shape, paint);
    }

    public static void Line(this SKCanvas canvas, float x0, float y0, float x1, float y1, Ink ink, float width)
    {
        using var paint = Pen(ink, width);
        canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    public static void Arc(this SKCanvas canvas, float x, float y, float radius, float from, float sweep, Ink ink, float width)
    {
        using var paint = Pen(ink, width);
        canvas.DrawArc(new SKRect(x - radius, y - radius, x + radius, y + radius), from, sweep, false, paint);
    }

    public static void Disc(this SKCanvas canvas, float x, float y, float radius, Ink ink)
    {
        using var paint = ink.ToPaint();
        canvas.DrawCircle(x, y, radius, paint);
    }

    public static void Ring(this SKCanvas canvas, float x, float y, float radius, Ink ink, float width)
    {
        using var paint = Pen(ink, width);
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>A filled shape with an outline outside of it.</summary>
    public static void Outlined(this SKCanvas canvas, SKPath shape, Ink fill, SKColor outline, float width)
    {
        canvas.Line(shape, outline, width * 2);
        canvas.Fill(shape, fill);
    }

    /// <summary>The game's one kind of shadow: straight down. Blur is the visible softness.</summary>
    public static void Shadow(this SKCanvas canvas, SKPath shape, float down, float blur, float opacity)
    {
        using var paint = ((Ink)Palette.Shadow.Fade(opacity)).ToPaint();
        using var soft = paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        canvas.In(() => canvas.DrawPath(shape, paint), down: down);
    }

    /// <summary>A soft dark edge inside the top of something sunk.</summary>
    public static void InnerShadow(this SKCanvas canvas, SKPath shape, float down, float blur, float opacity)
    {
        var around = shape.Bounds;
        around.Inflate(around.Width + blur * 4, around.Height + blur * 4);
        using var frame = Shape.Box(around).Without(shape);
        canvas.Clipped(shape, () => canvas.Shadow(frame, down, blur, opacity));
    }

    /// <summary>The sign of what can be used: an arc and a dot of light in the upper left.</summary>
    public static void Glint(this SKCanvas canvas, float x, float y, float radius, float width, float from = 198, float sweep = 46,
        float opacity = .92f)
    {
        var light = Palette.White.Fade(opacity);
        canvas.Arc(x, y, radius, from, sweep, light, width);
        var dot = Shape.At(from + sweep + 16 + width / radius * 46, radius);
        canvas.Disc(x + dot.X, y + dot.Y, width / 2, light);
    }

    /// <summary>The house pattern: a honeycomb of rings, tone on tone.</summary>
    public static void Rings(this SKCanvas canvas, SKPath within, float pitch, SKColor color, float width) => canvas.Clipped(within, () =>
    {
        var area = within.Bounds;
        float rowHeight = pitch * .866f;
        for (int row = (int)MathF.Floor(area.Top / rowHeight); row * rowHeight < area.Bottom + pitch; row++)
            for (float x = (MathF.Floor(area.Left / pitch) + (row & 1) * .5f) * pitch; x < area.Right + pitch; x += pitch)
                canvas.Ring(x, row * rowHeight, pitch * .4f, color, width);
    });

    public static void Clipped(this SKCanvas canvas, SKPath shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws in a moved, turned, scaled place.</summary>
    public static void In(this SKCanvas canvas, Action draw, float right = 0, float down = 0, float scale = 1, float turn = 0)
    {
        canvas.Save();
        canvas.Translate(right, down);
        canvas.RotateDegrees(turn);
        canvas.Scale(scale);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws as one layer with an opacity.</summary>
    public static void Faded(this SKCanvas canvas, float opacity, Action draw)
    {
        using var paint = new SKPaint { Color = Palette.White.Fade(opacity) };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    static SKPaint Pen(Ink ink, float width)
    {
        var paint = ink.ToPaint();
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        return paint;
    }
}
