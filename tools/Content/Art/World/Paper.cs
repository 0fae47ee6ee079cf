/*
 * Draws land, clouds, trees, bushes, flowers and fruit from a few simple shapes. Except for Hill
 * and Fruit, the public methods draw at size 1 around the origin and let canvas.In move and scale
 * the result, so their numbers are shares of the size, with negative y upwards. Tree and Bush
 * share Crown for their leaves. Each method paints from back to front, with a sheet's shadow just
 * before the sheet itself.
 */
namespace Orbolo.Content.Art;

/// <summary>The cut paper that the world is made of: flat shapes of circles and waves, a soft shadow between layers, no gloss.</summary>
static class Paper
{
    static readonly SKColor Trunk = Palette.Hex(0x9A5F5A), CloudFoot = Palette.Hex(0xE9F1F8);

    /// <summary>A layer of land from its wavy edge down to the foot of the picture.</summary>
    public static void Hill(SKCanvas canvas, float width, float foot, float y, float swing,
        float length, float phase, SKColor color, float shadow, float light = .14f)
    {
        // One point every 8 units from -20 on; the 2 extra points carry the edge past width + 20.
        // For a width of 1186 that is 155 points, the last at 1212.
        var edge = Enumerable.Range(0, (int)(width + 40) / 8 + 2).Select(i => i * 8 - 20f).Select(x => new SKPoint(x, Wave(x)));
        // The sides and the foot lie outside the picture, so only the wavy edge shows its shadow
        // and its light rim.
        var land = Shape.Polygon([new(-20, foot + 40), .. edge, new(width + 20, foot + 40)]);
        canvas.Shadow(land, -5, 18, shadow);
        canvas.Fill(land, Ink.Down(y - swing, y + 260, color.To(Palette.White, light), color));
        // The edge of the sheet catches what light there is.
        canvas.Fill(land.Without(land.Moved(0, 3)), Palette.White.Fade(Math.Min(light * 3.2f, .45f)));

        // The second wave is .35 as high and 2.3 times as quick, so the edge does not repeat after
        // one length. It stays within 1.35 * swing of y: about 35 for a swing of 26.
        float Wave(float x) => y + swing * MathF.Sin(x / length * MathF.Tau + phase)
            + swing * .35f * MathF.Sin(x / length * 2.3f * MathF.Tau + phase * 1.7f);
    }

    /// <summary>Two sheets of paper, the smaller one in front.</summary>
    public static void Cloud(SKCanvas canvas, float x, float y, float size, float opacity = 1) => canvas.In(() =>
    {
        // The box fills the gaps between the circles and gives a flat foot at .42, where both
        // outer circles end.
        var cloud = Shape.United(Shape.Circle(-.82f, .04f, .38f), Shape.Circle(-.18f, -.2f, .6f),
            Shape.Circle(.58f, -.02f, .44f), Shape.Box(new SKRect(-.82f, 0, .58f, .42f)));
        // The box reaches down to .6, but Within cuts the front sheet off at the foot of the
        // cloud.
        var front = Shape.United(Shape.Circle(-.58f, .2f, .3f), Shape.Circle(-.02f, .1f, .42f), Shape.Circle(.5f, .24f, .26f),
            Shape.Box(new SKRect(-.58f, .2f, .5f, .6f))).Within(cloud);
        // Divided by size because the canvas is scaled by it: the shadow stays equally soft for
        // small and large clouds.
        canvas.Shadow(cloud, 4 / size, 14 / size, .08f * opacity);
        canvas.Fill(cloud, Ink.Down(-.8f, .42f, Palette.White.Fade(opacity), CloudFoot.Fade(opacity)));
        // The clip lets the front sheet darken only the cloud, not the sky around it.
        canvas.Clipped(cloud, () => canvas.Shadow(front, -.02f, .12f, .1f * opacity));
        canvas.Fill(front, Palette.White.Fade(opacity));
    }, x, y, size);

    /// <summary>A tree of the orchard, which may bear small orbs. It stands on x, y.</summary>
    public static void Tree(SKCanvas canvas, float x, float y, float size, (SKColor Crown, SKColor Light) colors,
        int fruit = 0, int first = 0, SKColor? trunk = null) => canvas.In(() =>
    {
        var wood = trunk ?? Trunk;
        canvas.Fill(Shape.Oval(.02f, .01f, .44f, .08f), Palette.Shadow.Fade(.14f));
        // The stem runs up to -.7, behind the crown that is painted later, so its cut top never
        // shows.
        var stem = Shape.Svg("M-.06 -.7 L-.062 -.2 Q-.07 -.03 -.13 .02 Q0 .05 .13 .02 Q.07 -.03 .062 -.2 L.06 -.7Z");
        canvas.Fill(stem, wood);
        canvas.Clipped(stem, () => canvas.Fill(Shape.Box(new SKRect(-.2f, -.8f, -.012f, .1f)), wood.To(Palette.White, .16f)));
        canvas.Line(0, -.36f, .15f, -.54f, wood, .05f);
        Crown(canvas, colors,
            Shape.United(Shape.Circle(0, -1.04f, .44f), Shape.Circle(-.29f, -.76f, .3f), Shape.Circle(.29f, -.75f, .3f),
                Shape.Circle(0, -.64f, .2f)),
            Shape.United(Shape.Circle(-.05f, -1.1f, .37f), Shape.Circle(-.33f, -.84f, .23f), Shape.Circle(.2f, -.9f, .24f)),
            Shape.United(Shape.Circle(-.12f, -1.19f, .25f), Shape.Circle(-.33f, -.98f, .15f), Shape.Circle(.07f, -1.08f, .15f)));
        // Painted last, to lie on the leaves. More fruit than FruitPlaces has entries would throw.
        // Colours go round from first: with first 1, five fruits are orange, yellow, pink, red and
        // orange.
        for (int i = 0; i < fruit; i++)
            Fruit(canvas, FruitPlaces[i], Fruits[(first + i) % Fruits.Length].Base);
    }, x, y, size);

    /// <summary>
    /// Has no shadow on the ground, and its flat foot sinks .1 of the size below y.
    /// </summary>
    public static void Bush(SKCanvas canvas, float x, float y, float size, (SKColor Crown, SKColor Light) colors) => canvas.In(() =>
        Crown(canvas, colors,
            Shape.United(Shape.Circle(-.5f, -.24f, .34f), Shape.Circle(0, -.42f, .46f), Shape.Circle(.48f, -.22f, .32f),
                Shape.Box(new SKRect(-.5f, -.24f, .48f, .1f))),
            Shape.United(Shape.Circle(-.06f, -.48f, .37f), Shape.Circle(-.54f, -.32f, .22f), Shape.Circle(.42f, -.3f, .22f)),
            Shape.United(Shape.Circle(-.13f, -.58f, .23f), Shape.Circle(.08f, -.5f, .15f))), x, y, size);

    public static void Flower(SKCanvas canvas, float x, float y, float size, SKColor color) => canvas.In(() =>
    {
        // Five petals, 72 degrees apart; the heart comes after them to cover the place where they
        // meet.
        foreach (int i in Enumerable.Range(0, 5))
            canvas.Disc(Shape.At(i * 72 - 17, .5f).X, Shape.At(i * 72 - 17, .5f).Y, .38f, color);
        canvas.Disc(0, 0, .3f, Palette.Honey.Light);
    }, x, y, size);

    /// <summary>
    /// All parts grow with size, so it serves both at the scale of a tree, with the default, and
    /// with a radius in units of the picture.
    /// </summary>
    public static void Fruit(SKCanvas canvas, SKPoint at, SKColor color, float size = .085f)
    {
        canvas.Disc(at.X, at.Y + size * .22f, size * 1.04f, Palette.Shadow.Fade(.2f));
        canvas.Disc(at.X, at.Y, size, color);
        canvas.Disc(at.X - size * .3f, at.Y - size * .35f, size * .28f, Palette.White.Fade(.75f));
    }

    /// <summary>Three sheets one upon the other, each smaller, lighter and further up than the one below.</summary>
    static void Crown(SKCanvas canvas, (SKColor Crown, SKColor Light) colors, SKPath outline, SKPath middle, SKPath top)
    {
        // The tight bounds leave out the control points of curves, so the gradient spans just the
        // visible leaves.
        var area = outline.TightBounds;
        canvas.Shadow(outline, .03f, .12f, .2f);
        canvas.Fill(outline, Ink.Down(area.Top, area.Bottom, colors.Crown, colors.Crown.To(Palette.LagoonDark, .14f)));
        // Without the clip, the upper sheets and their shadows could spill over the outline.
        canvas.Clipped(outline, () =>
        {
            Sheet(middle, colors.Crown.To(colors.Light, .62f));
            Sheet(top, colors.Light.To(Palette.White, .08f));
        });

        void Sheet(SKPath sheet, SKColor color)
        {
            canvas.Shadow(sheet, .03f, .09f, .16f);
            canvas.Fill(sheet, color);
        }
    }

    /// <summary>
    /// In the units of Tree, at size 1.
    /// </summary>
    static readonly SKPoint[] FruitPlaces = [new(-.2f, -.92f), new(.19f, -1.08f), new(.26f, -.66f), new(-.3f, -.62f), new(0, -.7f)];
    static readonly Glass[] Fruits = [Palette.Red, Palette.Orange, Palette.Yellow, Palette.Pink];
}
