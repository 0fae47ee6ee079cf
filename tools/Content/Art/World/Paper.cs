namespace Orbolo.Content.Art;

/// <summary>The cut paper that the world is made of: flat shapes of circles and waves, a soft shadow between layers, no gloss.</summary>
static class Paper
{
    static readonly SKColor Trunk = Palette.Hex(0x9A5F5A);

    /// <summary>A layer of land from its wavy edge down to the foot of the picture.</summary>
    public static void Hill(SKCanvas canvas, float width, float foot, float y, float swing,
        float length, float phase, SKColor color, float shadow, float light = .14f)
    {
        var edge = Enumerable.Range(0, (int)(width + 40) / 8 + 2).Select(i => i * 8 - 20f).Select(x => new SKPoint(x, Wave(x)));
        var land = Shape.Polygon([new(-20, foot + 40), .. edge, new(width + 20, foot + 40)]);
        canvas.Shadow(land, -5, 18, shadow);
        canvas.Fill(land, Ink.Down(y - swing, y + 260, color.To(Palette.White, light), color));

        float Wave(float x) => y + swing * MathF.Sin(x / length * MathF.Tau + phase)
            + swing * .35f * MathF.Sin(x / length * 2.3f * MathF.Tau + phase * 1.7f);
    }

    public static void Cloud(SKCanvas canvas, float x, float y, float size, float opacity = 1)
    {
        var cloud = Shape.United(Shape.Circle(-.82f, .04f, .38f), Shape.Circle(-.18f, -.2f, .6f),
            Shape.Circle(.58f, -.02f, .44f), Shape.Box(new SKRect(-.82f, 0, .58f, .42f))).Scaled(size).Moved(x, y);
        canvas.Shadow(cloud, 4, 14, .08f * opacity);
        canvas.Fill(cloud, Palette.White.Fade(opacity));
    }

    /// <summary>A tree of the orchard, which may bear small orbs. It stands on x, y.</summary>
    public static void Tree(SKCanvas canvas, float x, float y, float size, (SKColor Crown, SKColor Light) colors,
        int fruit = 0, int first = 0, SKColor? trunk = null) => canvas.In(() =>
    {
        canvas.Fill(Shape.Oval(0, .01f, .42f, .08f), Palette.Shadow.Fade(.14f));
        canvas.Fill(Shape.Round(-.065f, -.62f, .13f, .64f, .06f), trunk ?? Trunk);
        Crown(canvas, Shape.United(Shape.Circle(0, -1.02f, .46f), Shape.Circle(-.27f, -.72f, .31f), Shape.Circle(.27f, -.72f, .31f)),
            colors,
            Shape.Circle(-.1f, -1.12f, .4f).And(Shape.Circle(-.34f, -.8f, .22f)));
        for (int i = 0; i < fruit; i++)
            Fruit(canvas, FruitPlaces[i], Fruits[(first + i) % Fruits.Length].Base);
    }, x, y, size);

    public static void Bush(SKCanvas canvas, float x, float y, float size, (SKColor Crown, SKColor Light) colors) => canvas.In(() =>
        Crown(canvas, Shape.United(Shape.Circle(-.5f, -.24f, .34f), Shape.Circle(0, -.42f, .46f), Shape.Circle(.48f, -.22f, .32f),
            Shape.Box(new SKRect(-.5f, -.24f, .48f, .1f))), colors, Shape.Circle(-.08f, -.52f, .38f)), x, y, size);

    public static void Flower(SKCanvas canvas, float x, float y, float size, SKColor color) => canvas.In(() =>
    {
        foreach (int i in Enumerable.Range(0, 5))
            canvas.Disc(Shape.At(i * 72 - 17, .5f).X, Shape.At(i * 72 - 17, .5f).Y, .38f, color);
        canvas.Disc(0, 0, .3f, Palette.Honey.Light);
    }, x, y, size);

    public static void Fruit(SKCanvas canvas, SKPoint at, SKColor color, float size = .085f)
    {
        canvas.Disc(at.X, at.Y, size, color);
        canvas.Disc(at.X - size * .3f, at.Y - size * .35f, size * .28f, Palette.White.Fade(.75f));
    }

    static void Crown(SKCanvas canvas, SKPath outline, (SKColor Crown, SKColor Light) colors, SKPath light)
    {
        canvas.Shadow(outline, .03f, .12f, .2f);
        canvas.Fill(outline, colors.Crown);
        canvas.Clipped(outline, () => canvas.Fill(light, colors.Light));
    }

    static readonly SKPoint[] FruitPlaces = [new(-.2f, -.92f), new(.19f, -1.08f), new(.26f, -.66f), new(-.3f, -.62f), new(0, -.7f)];
    static readonly Glass[] Fruits = [Palette.Red, Palette.Orange, Palette.Yellow, Palette.Pink];
}
