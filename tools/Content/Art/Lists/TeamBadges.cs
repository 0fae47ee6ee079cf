namespace Orbolo.Content.Art;

/// <summary>
/// The badges from which a team chooses: one of four shapes with a golden rim, a tone, and an icon that stands out from it.
/// </summary>
static class TeamBadges
{
    const float Size = 128;

    /// <summary>In a square of 100 around the origin.</summary>
    static readonly string[] shapes =
    [
        "M0 -48 Q18 -38 38 -39 Q43 -39 43 -33 L43 0 Q43 32 0 49 Q-43 32 -43 0 L-43 -33 Q-43 -39 -38 -39 Q-18 -38 0 -48 Z",
        "M-32 -45 L32 -45 Q41 -45 41 -36 L41 22 Q41 28 35 31 L5 47 Q0 49 -5 47 L-35 31 Q-41 28 -41 22 L-41 -36 Q-41 -45 -32 -45 Z",
        "M-6 -47 Q0 -50 6 -47 L38 -28 Q44 -25 44 -18 L44 18 Q44 25 38 28 "
            + "L6 47 Q0 50 -6 47 L-38 28 Q-44 25 -44 18 L-44 -18 Q-44 -25 -38 -28 Z",
        "M-34 -44 L34 -44 Q42 -44 42 -36 L42 4 A42 42 0 0 1 -42 4 L-42 -36 Q-42 -44 -34 -44 Z",
    ];

    /// <summary>The icons of each tone. Teams keep their badge by its number, so only the end of a list may change.</summary>
    static readonly (Tone Tone, string Icons)[] families =
    [
        (Palette.Sky,
            "faces/fox faces/octopus faces/lion sun faces/crab faces/chick balloon faces/monkey strawberry faces/flamingo kite lollipop"),
        (Palette.Grape, "rocket faces/frog trophy faces/tiger lightning faces/hamster bell guitar faces/dragon carrot popcorn faces/cat"),
        (Palette.Leaf, "faces/bee faces/panda mushroom faces/rabbit soccer faces/cow ladybird faces/pig cherries faces/dog tulip teddy"),
        (Palette.Coral,
            "crown faces/koala snowflake faces/penguin clover faces/whale glowing_star anchor faces/turtle swords die faces/ghost"),
        (Glazes.Teal, "sunflower faces/bear fire faces/deer honey faces/parrot pumpkin shell faces/hedgehog cupcake ring_buoy faces/horse"),
        (Glazes.Pink,
            "gem faces/dolphin butterfly faces/owl top_hat faces/dinosaur crystal_ball headphones faces/raccoon ufo globe faces/ninja"),
        (Glazes.Navy, "moon faces/unicorn planet faces/mouse rainbow faces/sloth key doughnut cherry_blossom ice_cream maple_leaf"),
        (Glazes.Orange, "faces/wolf sailboat faces/robot castle faces/alien snowman comet faces/seal wave puzzle watermelon"),
    ];

    [Found]
    public static Atlas Make(Icons icons) => new("TeamBadges", Pictures(icons));

    /// <summary>A badge of this size around a point, also for scenes.</summary>
    public static void Draw(SKCanvas canvas, int shape, Tone tone, Action<SKCanvas> sign, float x, float y, float size, float turn = 0) =>
        canvas.In(() =>
    {
        var outline = Shape.Svg(shapes[shape]);
        var field = outline.Scaled(.84f);
        canvas.Shadow(outline, 5, 8, .3f);
        canvas.Fill(outline.Moved(0, 4), Palette.Honey.Deep);
        canvas.Fill(outline, Ink.Down(-48, 48, Palette.Honey.Light.To(Palette.White, .45f), Palette.Honey.Base));
        canvas.Line(field, tone.Line, 2.5f);
        canvas.Fill(field, Ink.Down(-40, 40, tone.Light, tone.Base, tone.Deep));
        canvas.Fill(field.Within(Shape.Box(new SKRect(0, -60, 60, 60))), tone.Line.Fade(.16f));
        sign(canvas);
    }, x, y, size / 100, turn);

    static IEnumerable<Picture> Pictures(Icons icons)
    {
        // The tones take turns, and so do the shapes: neighbours in the choice never look alike.
        var badges = families
            .SelectMany((family, tone) => family.Icons.Split(' ')
                .Select((icon, round) => (Round: round, Shape: (round + tone) % 4, family.Tone, Icon: icon)))
            .OrderBy(badge => badge.Round);
        foreach (var (index, (_, shape, tone, icon)) in badges.Index())
            yield return Badge($"img_teamBadge_{index + 1:00}", shape, tone, canvas =>
                icons.Draw(canvas, icon.Contains('/') ? icon : "icons/" + icon, 0, -1, 56));
        yield return Badge("img_teamBadge_empty", 0, Palette.Off, canvas => canvas.Ring(0, 0, 16, Palette.White.Fade(.7f), 7));
    }

    static Picture Badge(string name, int shape, Tone tone, Action<SKCanvas> sign) =>
        new(name, Size, Size, canvas => Draw(canvas, shape, tone, sign, Size / 2, Size / 2 - 2, Size * .97f)) { Density = 1.5f };
}
