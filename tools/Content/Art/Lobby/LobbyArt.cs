/*
 * Builds the LobbyParts atlas from the layers of the banners and the lobby's icons, tab and shade.
 * Each banner shape comes as edge, plate, sheen and face in frames of one size, so the layers line
 * up when laid over each other. Centred moves the origin to the middle of a picture, and shapes
 * passed to it are given round zero. MapArt draws with Centred, Icon and Padlock from here, and
 * the welcome bubble here uses MapArt.Ball.
 */
namespace Orbolo.Content.Art;

/// <summary>The banners and tabs of the lobby. White pictures are tinted with a banner's colour.</summary>
static class LobbyArt
{
    [Found]
    public static Atlas Make(Icons icons) => new("LobbyParts", [.. Banners(), .. Parts(icons)]) { Sources = icons.Files };

    /// <summary>A picture that is drawn round its middle.</summary>
    public static Picture Centred(string name, float width, float height, Action<SKCanvas> draw) =>
        new(name, width, height, canvas => canvas.In(() => draw(canvas), width / 2, height / 2));

    public static Picture Icon(Icons icons, string name, string code, float size) =>
        Centred(name, size, size, canvas => icons.Draw(canvas, code, 0, 0, size));

    static IEnumerable<Picture> Banners()
    {
        // Twelve bumps, 30 degrees apart and starting at 15, sit 33 from the middle. With their
        // radius of 11 they reach out to 44, past the seal's own circle of 36.
        var scallops = Enumerable.Range(0, 12).Select(i => Shape.At(i * 30 + 15, 33)).Select(at => Shape.Circle(at.X, at.Y, 11));
        (string Name, SKPath Plate, SKPath Face)[] shapes =
        [
            ("disc", Shape.Circle(0, 0, 41), Shape.Circle(0, 0, 34)),
            ("tile", Shape.Round(-39, -39, 78, 78, 24), Shape.Round(-32, -32, 64, 64, 18)),
            ("shield", Shield(), Shield().Scaled(.83f)),
            ("seal", Shape.United([Shape.Circle(0, 0, 36), .. scallops]), Shape.Circle(0, 0, 33)),
        ];
        foreach (var (name, plate, face) in shapes)
        {
            yield return Centred($"banner_{name}_edge", 104, 104, canvas => Edge(canvas, plate, 3));
            yield return Centred($"banner_{name}_plate", 104, 104, canvas => canvas.Fill(plate, Palette.White));
            // The white fades to nothing at y = 30, so the lower part of the plate keeps its plain
            // colour.
            yield return Centred($"banner_{name}_sheen", 104, 104,
                canvas => canvas.Fill(plate, Ink.Down(-42, 30, Palette.White, Palette.White.Fade(0))));
            yield return Centred($"banner_{name}_face", 104, 104, canvas =>
            {
                canvas.Fill(face, Palette.White);
                canvas.InnerShadow(face, 3, 5, .24f);
            });
        }
        yield return Centred("banner_ring", 84, 84,
            canvas => canvas.Ring(0, 0, 36, Ink.Down(-40, 40, Palette.Honey.Light, Palette.Honey.Base), 8));

        // The corner radius is half the height of 27, which makes both ends half circles; change
        // the two together.
        var pill = Shape.Round(-44, -13.5f, 88, 27, 13.5f);
        yield return Centred("banner_pill_edge", 88, 27, canvas => Edge(canvas, pill, 2));
        yield return Centred("banner_pill", 88, 27, canvas => canvas.Fill(pill, Palette.White));
        yield return Centred("banner_lock", 32, 32, canvas =>
        {
            canvas.Outlined(Shape.Circle(0, 0, 14), Palette.LagoonDeep, Palette.White, 2);
            canvas.In(() => Padlock(canvas, Palette.White), scale: .6f);
        });

        static SKPath Shield() => Shape.Svg("M0 -45L41 -33L41 6Q39 34 0 50Q-39 34 -41 6L-41 -33Z").Softened(10);
    }

    /// <summary>
    /// The shadow falls 2 further than the edge is wide: 5 for the banners, 4 for the pill.
    /// </summary>
    static void Edge(SKCanvas canvas, SKPath shape, float width)
    {
        canvas.Shadow(shape, width + 2, 8, .3f);
        canvas.Outlined(shape, Palette.White, Palette.White, width);
    }

    /// <summary>About 28 high, round the origin.</summary>
    public static void Padlock(SKCanvas canvas, SKColor color)
    {
        // The shackle's arc peaks at -13, and half its line width takes it to -15. The body runs
        // from -3 to 13, which makes 28 in all, and covers the open ends of the shackle at 0.
        canvas.Line(Shape.Svg("M-6 0V-7A6 6 0 0 1 6 -7V0"), color, 4);
        canvas.Fill(Shape.Round(-10.5f, -3, 21, 16, 4), color);
    }

    static IEnumerable<Picture> Parts(Icons icons) =>
    [
        Icon(icons, "bottom_icon_shop", "1f6cd", 84),
        Icon(icons, "bottom_icon_leaderboard", "1f3c6", 84),
        Icon(icons, "bottom_icon_home", "1f3e1", 84),
        Icon(icons, "bottom_icon_team", "1f91d", 84),
        Icon(icons, "bottom_icon_collection", "1f4d2", 84),
        Icon(icons, "lobby_book", "1f4d6", 40),
        Icon(icons, "banner_survey", "1f4cb", 70),
        new("lobby_tab", 180, 130, Tab) { Pivot = new(.5f, 0) },
        new("lobby_foot_shade", Stage.Width, 70, FootShade) { Density = .5f, Overhang = 0 },
        Centred("lobby_welcome_bubble", 72, 72, canvas => MapArt.Ball(canvas, 34, Palette.Sky)),
    ];

    /// <summary>
    /// The shape is 200 high in a picture of 130, so its lower round corners fall below the clip
    /// and the tab ends straight. The clip leaves 24 at the top and sides for the shadow.
    /// </summary>
    static void Tab(SKCanvas canvas) => canvas.Clipped(Shape.Box(new SKRect(-24, -24, 204, 132)), () =>
    {
        var tab = Shape.Round(0, 0, 180, 200, 32);
        canvas.Shadow(tab, -2, 12, .26f);
        canvas.Fill(tab, Ink.Down(0, 130, Palette.White, Palette.CreamDim));
    });

    /// <summary>
    /// Both ends of the gradient are the same colour, from clear at the top to .2 at the foot, so
    /// only the strength changes.
    /// </summary>
    static void FootShade(SKCanvas canvas) =>
        canvas.Fill(Shape.Box(new SKRect(0, 0, Stage.Width, 70)),
            Ink.Down(0, 70, Palette.LagoonDark.Fade(0), Palette.LagoonDark.Fade(.2f)));
}
