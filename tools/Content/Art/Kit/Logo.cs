/*
 * Draws the game's name and the window icon out of font letters and glass orbs. Draw first lays
 * the word out round the origin, sorting it into letter paths and orb positions, and then paints
 * both lists from back to front: four grown outlines, the letters, the orb shadows, the orbs.
 * Sizes derive from Size and the font's capital height, so the layout scales with them, while the
 * gradient span of the outline and the shadow sizes are fixed numbers.
 */
namespace Orbolo.Content.Art;

/// <summary>The game's name. Its three o's are orbs.</summary>
sealed class Logo(string contentRoot)
{
    const float Size = 196;

    public string FontPath { get; } = Path.Combine(contentRoot, "fonts", "Baloo2-ExtraBold.ttf");

    public Picture Picture() => new("logo", 660, 210, canvas => canvas.In(() => Draw(canvas), 330, 104)) { Overhang = 16 };

    public static Picture WindowIcon() => new("window_icon", 64, 64, canvas =>
    {
        // The lower orbs stand 26 apart with a radius of 14, so they overlap and the order of
        // drawing decides which lies on top.
        canvas.Fill(Shape.Round(0, 0, 64, 64, 15), Ink.Down(0, 64, Palette.LagoonLight, Palette.LagoonDeep));
        canvas.In(() => GlassArt.Orb(canvas, Palette.Red), 32, 21, 14);
        canvas.In(() => GlassArt.Orb(canvas, Palette.Yellow), 19, 43, 14);
        canvas.In(() => GlassArt.Orb(canvas, Palette.SkyBlue), 45, 43, 14);
    });

    void Draw(SKCanvas canvas)
    {
        using var face = SKTypeface.FromFile(FontPath);
        using var font = new SKFont(face, Size) { Hinting = SKFontHinting.None };
        // The baseline lies half a capital below zero, which centres the capitals on the origin.
        float capital = font.Metrics.CapHeight, foot = capital / 2, large = capital * .57f, small = capital * .42f;

        (char Letter, Glass? Glass, float Radius)[] word =
        [
            ('O', Palette.Red, large), ('r', null, 0), ('b', null, 0), ('o', Palette.Yellow, small), ('l', null, 0),
            ('o', Palette.SkyBlue, small),
        ];
        // An orb takes its diameter and a sliver of room. Comparing floats with == works here
        // because the radius is a copy of large itself.
        float Advance((char Letter, Glass? Glass, float Radius) sign) =>
            sign.Glass == null ? font.MeasureText(sign.Letter.ToString()) : sign.Radius * (sign.Radius == large ? 2.04f : 2.06f);

        var letters = new List<SKPath>();
        var orbs = new List<(float X, float Y, float Radius, Glass Glass)>();
        float x = -word.Sum(Advance) / 2;
        foreach (var sign in word)
        {
            // The big orb's centre comes to .5 - .57 + .07 = 0, so it juts out evenly above and
            // below the capitals. A small one sinks .02 of a capital below the baseline.
            if (sign.Glass is { } glass)
                orbs.Add((x + Advance(sign) / 2, foot - sign.Radius + capital * (sign.Radius == large ? .07f : .02f), sign.Radius, glass));
            else
                letters.Add(font.GetTextPath(sign.Letter.ToString(), new SKPoint(x, foot)).Simplify());
            x += Advance(sign);
        }

        // One outline round all, four times: a white halo, the dark side below, the light edge above, the lagoon face.
        foreach (var (grow, down, ink) in ((float, float, Ink)[])
        [
            (.17f, .025f, Palette.White), (.12f, .06f, Palette.LagoonDark), (.12f, 0, Palette.Mint),
            (.112f, .014f, Ink.Down(-96, 96, Palette.LagoonLight, Palette.Lagoon, Palette.LagoonDeep)),
        ])
            canvas.In(() =>
            {
                // A stroke lies half inside its path, hence the doubled width: growing by .17 of
                // 196 means 33.3 outwards and a stroke of 66.6. Discs take the growth straight on
                // their radius.
                foreach (var letter in letters)
                    canvas.Line(letter, ink, Size * grow * 2);
                foreach (var orb in orbs)
                    canvas.Disc(orb.X, orb.Y, orb.Radius + Size * grow, ink);
                // Index 0 is the r, because orbs go to the other list. Changing the word means
                // choosing this letter anew.
                var gap = letters[0].Bounds; // between r and b the outline would show a hole
                canvas.Fill(Shape.Round(gap.MidX, foot - capital * .5f, gap.Width, capital * .5f + Size * grow, 2), ink);
            }, down: Size * down);
        foreach (var letter in letters)
        {
            canvas.Shadow(letter, 6, 5, .5f);
            canvas.Fill(letter, Ink.Down(foot - capital, foot, Palette.White, Palette.Hex(0xFFE9C4)));
        }
        // A loop of its own, so that no orb's shadow falls on an orb that is already painted.
        foreach (var orb in orbs)
            canvas.Shadow(Shape.Circle(orb.X, orb.Y, orb.Radius * .97f), 7, 6, .5f);
        foreach (var orb in orbs)
            canvas.In(() => GlassArt.Orb(canvas, orb.Glass), orb.X, orb.Y, orb.Radius);
    }
}
