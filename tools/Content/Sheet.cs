namespace Orbolo.Content;

/// <summary>Draws every picture of an atlas with its name, as a screen builder or an artist wants to see it.</summary>
static class Sheet
{
    const int Width = 1600, Margin = 12, Caption = 22;

    public static void Draw(IEnumerable<Atlas> atlases, string fontPath, string output)
    {
        using var face = SKTypeface.FromFile(fontPath);
        foreach (var atlas in atlases)
        {
            var file = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(output))!, $"{Path.GetFileNameWithoutExtension(output)}-{atlas.Name}.png");
            using var image = Draw(atlas, face);
            using var png = image.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(file, png.ToArray());
            Console.WriteLine(file);
        }
    }

    static SKImage Draw(Atlas atlas, SKTypeface face)
    {
        using var font = new SKFont(face, 15);
        var places = new List<(Picture Picture, float X, float Y, float Scale)>();
        float x = Margin, y = Margin, rowHeight = 0;
        foreach (var picture in atlas.Pictures)
        {
            float scale = Math.Min(1, 780 / Math.Max(picture.Width, picture.Height));
            float width = Math.Max(picture.Width * scale, font.MeasureText(picture.Name)) + 2 * Margin, height = picture.Height * scale + Caption + 2 * Margin;
            if (x + width > Width) (x, y, rowHeight) = (Margin, y + rowHeight, 0);
            places.Add((picture, x + Margin, y + Margin, scale));
            x += width;
            rowHeight = Math.Max(rowHeight, height);
        }

        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(y + rowHeight + Margin), SKColorType.Rgba8888));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0xFFD8E6D2));
        using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF0F3F49) };
        foreach (var (picture, left, top, scale) in places)
        {
            canvas.Save();
            canvas.Translate(left, top);
            canvas.Scale(scale);
            picture.Draw(canvas);
            canvas.Restore();
            canvas.DrawText(picture.Name, left, top + picture.Height * scale + Caption - 2, SKTextAlign.Left, font, ink);
        }
        return surface.Snapshot();
    }
}
