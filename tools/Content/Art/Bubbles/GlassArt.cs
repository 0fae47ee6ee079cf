namespace Orbolo.Content.Art;

/// <summary>The eight glass bubbles, their second halves, and what else has their colours.</summary>
static class GlassArt
{
    public static void Orb(SKCanvas canvas, Glass glass)
    {
        Body(canvas, glass);
        canvas.Glint(0, 0, .68f, .16f);
    }

    /// <summary>With its symbol, for players who can't tell the colours. The glint gives way to it.</summary>
    public static void MarkedOrb(SKCanvas canvas, Glass glass)
    {
        Body(canvas, glass);
        canvas.In(() => Symbols.Draw(canvas, glass), down: .08f, scale: .47f);
        canvas.Glint(0, 0, .78f, .10f, 200, 40);
    }

    /// <summary>The second colour of a two-coloured bubble: its lower right, up to a wave through the middle.</summary>
    public static void Half(SKCanvas canvas, Glass glass, bool marked)
    {
        canvas.Clipped(SecondHalf, () => Body(canvas, glass));
        canvas.Clipped(Shape.Circle(0, 0, .97f), () => canvas.Line(Seam, Palette.White.Fade(.85f), .07f));
        if (marked) canvas.In(() => Symbols.Draw(canvas, glass), .36f, .40f, .26f);
    }

    /// <summary>The body without its glint.</summary>
    public static void Body(SKCanvas canvas, Glass glass)
    {
        canvas.Disc(0, 0, .97f, Ink.Ball(-.3f, -.4f, 1, (0, glass.Light), (.45f, glass.Base), (.72f, glass.Base), (1, glass.Deep)));
        canvas.Clipped(Shape.Circle(0, 0, .89f), () =>
            canvas.Disc(0, 0, 1, Ink.Out(.18f, .95f, .95f, (0, glass.Glow.Fade(.92f)), (.4f, glass.Glow.Fade(.47f)), (1, glass.Glow.Fade(0)))));
    }

    static readonly SKPath Seam = Shape.Svg("M 1.1 -1.1 C .25 -.75 .35 -.2 0 0 C -.35 .2 -.25 .75 -1.1 1.1");
    static readonly SKPath SecondHalf = Shape.Svg("M 1.1 -1.1 C .25 -.75 .35 -.2 0 0 C -.35 .2 -.25 .75 -1.1 1.1 L 1.1 1.1 Z");
}
