namespace Orbolo.Content.Art;

/// <summary>The eight glass bubbles, their second halves, and what else has their colours.</summary>
static class GlassArt
{
    /// <summary>No colour yet.</summary>
    static readonly Glass Unknown = new("unknown", Palette.White, Palette.Hex(0xC9D6DE), Palette.Hex(0x6F8594), Palette.White);

    public static IEnumerable<Picture> Plain()
    {
        foreach (var glass in Palette.Glasses)
        {
            yield return Bubble.Picture($"bbl_{glass.Name}", canvas => Orb(canvas, glass));
            yield return Bubble.Picture($"bbl_{glass.Name}_duo", canvas => Half(canvas, glass, marked: false));
        }
        yield return Bubble.Picture("bubble_6", canvas =>
        {
            Orb(canvas, Unknown);
            Jars.Question(canvas, .06f, .42f);
        });
        yield return Bubble.Picture("edit_bbl_grey_duo", canvas => Half(canvas, Unknown, marked: false));
    }

    public static IEnumerable<Picture> Marked()
    {
        foreach (var glass in Palette.Glasses)
        {
            yield return Bubble.Picture($"bbl_{glass.Name}_blind", canvas => MarkedOrb(canvas, glass));
            yield return Bubble.Picture($"bbl_{glass.Name}_duo_blind", canvas => Half(canvas, glass, marked: true));
        }
    }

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
        if (marked)
            canvas.In(() => Symbols.Draw(canvas, glass), .4f, .42f, .31f);
    }

    /// <summary>The body without its glint.</summary>
    public static void Body(SKCanvas canvas, Glass glass)
    {
        canvas.Disc(0, 0, .97f, Ink.Ball(-.3f, -.4f, 1, (0, glass.Light), (.45f, glass.Base), (.72f, glass.Base), (1, glass.Deep)));
        canvas.Clipped(Shape.Circle(0, 0, .89f), () =>
            canvas.Disc(0, 0, 1, Ink.Out(.18f, .95f, .95f, (0, glass.Glow.Fade(.92f)), (.4f, glass.Glow.Fade(.47f)),
                (1, glass.Glow.Fade(0)))));
    }

    static readonly SKPath Seam = Shape.Svg("M 1.1 -1.1 C .25 -.75 .35 -.2 0 0 C -.35 .2 -.25 .75 -1.1 1.1");
    static readonly SKPath SecondHalf = Shape.Svg("M 1.1 -1.1 C .25 -.75 .35 -.2 0 0 C -.35 .2 -.25 .75 -1.1 1.1 L 1.1 1.1 Z");
}
