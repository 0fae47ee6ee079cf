/*
 * Builds the pictures of a seasonal contest: one shared atlas with tokens, stretchable panels, a
 * chest, a cup and medals, and six more atlases that hold one scene apiece. The drawing sits in
 * callbacks that receive a canvas. Scenes are painted from back to front, starting with the sky,
 * and four of them take their ground from Hills. Picture names are put together from strings, so
 * renaming a token renames both of its pictures.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The tokens and the six scenes of the seasonal rush, and the league's cup.</summary>
static class RushArt
{
    const float SceneHeight = 760;

    /// <summary>
    /// Name goes into the picture names, while Icon is looked up under "icons/", so the two may
    /// differ, as in blossom and cherry_blossom. A null Icon makes Token draw the shape in Notes
    /// instead.
    /// </summary>
    static readonly (string Name, string? Icon)[] tokens =
        [("clover", "clover"), ("blossom", "cherry_blossom"), ("shell", "shell"), ("note", null), ("pumpkin", "pumpkin"), ("bell", "bell")];

    /// <summary>
    /// The token list is run through twice, at sizes 64 and 300, so clover yields rush_token_clover
    /// and rush_token_clover_l.
    /// </summary>
    [Found]
    public static Atlas Make(Icons icons) => new("Contests",
        tokens.Select(token => Token("rush_token_" + token.Name, token.Icon, 64, icons)),
        tokens.Select(token => Token($"rush_token_{token.Name}_l", token.Icon, 300, icons)),
        [
            Rounded("rush_round_pill", White, 16),
            Rounded("bg_title_ribbon_w", White, 24),
            Rounded("list_green", Leaf.Light.To(White, .6f), 24, Leaf.Base),
            Rounded("list_beige", White, 24, SandDeep),
            Rounded("list_inner_green", Leaf.Light.To(White, .3f), 16),
            Rounded("list_inner_beige", SandDeep.To(White, .55f), 16),
            ChestArt.Icon("race_chest_1", new(Honey, Purple), icons),
            new("league_hero", 300, 300, LeagueCup),
            new("league_medals", 200, 200, canvas => Medals(canvas, icons)),
        ]);

    [Found]
    public static Atlas Clover() => new("SeasonalRushCloverAtlas", [Stage.Scene("bg_clovertournament", SceneHeight, canvas =>
    {
        Stage.Sky(canvas, 480, Sky.Base, Sky.Light.To(White, .8f));
        Stage.Rainbow(canvas, Stage.Middle, 520, 330);
        Stage.BothSides(canvas, () => Paper.Cloud(canvas, 50, 410, 76));
        // The hills come last, so they lie over whatever the rainbow and the clouds put below the
        // hilltops.
        Hills(canvas, Leaf.Light, Leaf.Base);
    })]);

    [Found]
    public static Atlas Blossom() => new("SeasonalRushBlossomAtlas", [Stage.Scene("rush_scene_blossom", SceneHeight, canvas =>
    {
        Stage.Sky(canvas, 480, Sky.Light, Glazes.Pink.Light.To(White, .6f));
        Hills(canvas, Leaf.Light.To(White, .3f), Leaf.Light);
        Stage.BothSides(canvas, () => Paper.Tree(canvas, 30, 480, 220, (Glazes.Pink.Base, Glazes.Pink.Light)));
    })]);

    [Found]
    public static Atlas Shell() => new("SeasonalRushShellAtlas", [Stage.Scene("rush_scene_shell", SceneHeight, canvas =>
    {
        Stage.Sky(canvas, 380, Sky.Base, Sky.Light.To(White, .7f));
        Stage.BothSides(canvas, () => Paper.Cloud(canvas, 60, 250, 56));
        Stage.Waves(canvas, 370, Glazes.Teal.Base);
        Stage.Waves(canvas, 430, Glazes.Teal.Light, shift: 45);
        // The layers follow each other down the picture at 370, 430 and 510, so each one covers
        // the lower part of the one before it.
        Stage.Hill(canvas, 510, Honey.Light.To(White, .55f), swing: 10);
    })]);

    [Found]
    public static Atlas Note() => new("SeasonalRushNoteAtlas", [Stage.Scene("rush_scene_note", SceneHeight, canvas =>
    {
        Stage.Sky(canvas, 480, Glazes.Midnight, Grape.Deep, Glazes.Pink.Base);
        Stage.Floor(canvas, 470, Glazes.Wood);
        Stage.BothSides(canvas, () => Stage.Spotlight(canvas, 80, 320, 500));
        // Drapes go last, to hang in front of the floor and the light beams.
        Stage.Drapes(canvas, Grape);
    })]);

    [Found]
    public static Atlas Pumpkin() => new("SeasonalRushPumpkinAtlas", [Stage.Scene("rush_scene_pumpkin", SceneHeight, canvas =>
    {
        Stage.Sky(canvas, 470, Glazes.Midnight, Grape.Deep, Glazes.Orange.Base);
        Stage.Stars(canvas, 0, 320);
        Stage.Moon(canvas, 620, 240, 50);
        Hills(canvas, Grape.Deep, Glazes.Night);
        // Painted after all three hills, the fence stands in front even of the nearest one at 586.
        Stage.Fence(canvas, 520, Glazes.Midnight);
    })]);

    [Found]
    public static Atlas Bell() => new("SeasonalRushBellAtlas", [Stage.Scene("rush_scene_bell", SceneHeight, canvas =>
    {
        Stage.Sky(canvas, 470, Glazes.Navy.Deep, Glazes.Navy.Base, Sky.Light);
        Stage.Forest(canvas, 460, 190, Glazes.Teal.Deep);
        Hills(canvas, Sky.Light.To(White, .6f), White);
        // Coming last, these dots also lie in front of the forest, whereas Pumpkin paints its
        // stars before the moon and the hills.
        Stage.Stars(canvas, 0, 460, count: 140, sparkles: false);
    })]);

    /// <summary>
    /// Lays three hills from far to near, and the order decides which one covers which. Different
    /// phases and lengths keep their crests from lining up.
    /// </summary>
    static void Hills(SKCanvas canvas, SKColor far, SKColor near)
    {
        Stage.Hill(canvas, 436, far, swing: 18, phase: 2);
        // The middle hill is an even mix of the two colours, so a scene chooses just far and near.
        Stage.Hill(canvas, 500, far.To(near, .5f), length: 620, phase: 5);
        Stage.Hill(canvas, 586, near, swing: 8);
    }

    static Picture Token(string name, string? icon, float size, Icons icons) => new(name, size, size, canvas =>
    {
        // Notes spans about 87 by 91 units around the origin, so dividing by 110 leaves a margin:
        // at size 64 the scale is .58 and the notes are about 51 wide.
        if (icon is null)
            canvas.In(() => Notes(canvas), size / 2, size / 2, size / 110);
        else
            icons.Draw(canvas, "icons/" + icon, size / 2, size * .48f, size * .9f);
    });

    /// <summary>
    /// Two ovals are the heads, and the cornered outline is both stems with their beam. They are
    /// united before glazing, so that the glaze follows one outer edge instead of marking the
    /// seams.
    /// </summary>
    static void Notes(SKCanvas canvas) => canvas.Glazed(Shape.United(
        Shape.Oval(-27, 31, 18, 14), Shape.Oval(24, 21, 18, 14),
        Shape.Corners(-18, 31, -18, -34, 42, -46, 42, 21, 33, 21, 33, -24, -9, -16, -9, 31)).Softened(3), Glazes.Pink, 3);

    /// <summary>
    /// Makes a panel that stretches from a small middle. Without a lip colour the face colour fills
    /// the whole shape, and no edge shows at the foot.
    /// </summary>
    static Picture Rounded(string name, SKColor face, float radius, SKColor? lip = null)
    {
        // The 16 extra units are the stretchable width between the corners: radius 24 gives a size
        // of 64. The borders above and below are 5 larger, to hold the lip, which leaves 64 - 2 *
        // 29 = 6 units of height to stretch.
        var size = radius * 2 + 16;
        return new(name, size, size, canvas =>
        {
            canvas.Fill(Shape.Round(0, 0, size, size, radius), lip ?? face);
            // Ends 5 units early, so the lip painted beneath shows as a strip along the foot.
            canvas.Fill(Shape.Round(0, 0, size, size - 5, radius), face);
        }) { Border = new(radius, radius + 5, radius, radius + 5) };
    }

    static void LeagueCup(SKCanvas canvas)
    {
        // Counts down so that the lower, larger leaves are painted over the upper, smaller ones:
        // sizes run from 42 at i = 6 to 54 at i = 0.
        for (var i = 6; i >= 0; i--)
            foreach (var side in (int[])[-1, 1])
            {
                // Runs from 118 degrees, low beside the cup's foot, to 202 degrees, above the
                // middle of the side.
                var angle = 118 + i * 14;
                var at = Shape.At(angle, 112);
                // Multiplying both the x offset and the turn by side mirrors the leaf about x =
                // 150. At i = 0 the offset is about -53, which puts the pair near 97 and 203.
                Stage.Leaf(canvas, 150 + at.X * side, 168 + at.Y, 54 - i * 2, (angle + 146) * side, Honey.Base, Honey.Light);
                Stage.Leaf(canvas, 150 + at.X * side, 168 + at.Y, 54 - i * 2, (angle + 200) * side, Honey.Deep, Honey.Base);
            }
        Stage.Cup(canvas, 150, 286, 250, Purple);
    }

    static void Medals(SKCanvas canvas, Icons icons)
    {
        icons.Draw(canvas, "icons/sports_medal", 56, 104, 110, turn: 16);
        icons.Draw(canvas, "icons/sports_medal", 144, 104, 110, turn: -16);
        // The large medal is painted last and covers the inner parts of the two leaning ones,
        // which sit 44 units either side of the middle.
        icons.Draw(canvas, "icons/sports_medal", 100, 100, 150);
    }
}
