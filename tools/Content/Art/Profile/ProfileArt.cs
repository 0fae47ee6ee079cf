/*
 * Gathers the profile's pictures into four atlases, each made by a method marked Found. Two of
 * them mostly pass on what AvatarArt and FrameArt yield; the other two are drawn here, from icons
 * and the small methods below. Those methods paint from back to front in the pixels of their
 * picture, with the origin at the top left unless they move it with In.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The atlases of the profile. What any list of players needs lies apart from what only prizes and the popups need.</summary>
static class ProfileArt
{
    /// <summary>
    /// Takes the plain frames but not the prizes, and adds two badges for names, smaller than the
    /// other icons.
    /// </summary>
    [Found]
    public static Atlas Players(Icons icons) => new("Profile", AvatarArt.Pictures(icons), FrameArt.Plain(),
        [Icon(icons, "namedeco_icon_journey1", "icons/compass", 56), Icon(icons, "namedeco_icon_holiday1", "icons/christmas_tree", 56)]);

    /// <summary>
    /// Needs an instance of FrameArt, since the motifs draw icons; the plain frames are static and
    /// do without.
    /// </summary>
    [Found]
    public static Atlas Prizes(Icons icons) => new("ProfileFrames", new FrameArt(icons).Prizes());

    [Found]
    public static Atlas Popups(Icons icons) => new("ProfilePopups",
    [
        new("profile_scene", 592, 420, Orchard) { Density = 1.5f, Overhang = 0 },
        new("profile_strip", 600, 170, Strip) { Density = 1.5f, Overhang = 0 },
        Tab("btn_tab_side_cur", 24, isChosen: true),
        Tab("btn_tab_side_dim", 24, isChosen: false),
        Tab("btn_tab_center_cur", 16, isChosen: true),
        Tab("btn_tab_center_dim", 16, isChosen: false),
        new("profile_cell_chosen", 80, 80, canvas => canvas.Line(Shape.Round(3, 3, 74, 74, 25), Leaf.Base, 6)) { Border = 32 },
        new("profile_emblem_empty", 170, 190, EmptyEmblem),
        new("profile_name_tag", 220, 120, canvas => NameTag(canvas, icons)),
        new("profile_figure_level", 74, 74, LevelDisc),
        new("profile_figure_stars", 74, 74, canvas => canvas.In(() => Rewards.Star(canvas), 37, 38, 34)),
        new("profile_figure_first_try", 74, 74, Rosette),
        Icon(icons, "profile_figure_collections", "1f4d2", 74),
        Icon(icons, "profile_figure_sets", "1f5bc", 74),
    ]);

    /// <summary>The events whose rewards a level can multiply.</summary>
    [Found]
    public static Atlas Multiplied(Icons icons) => new("DoubleTag",
    [
        Icon(icons, "double_collect", "1f34a"),
        Icon(icons, "double_league", "icons/sports_medal"),
        Icon(icons, "double_piggybank", "faces/pig"),
        new("double_teamchest", 66, 66, canvas => TeamChestArt.Lantern(canvas, 33, 27, 25, Coral)),
        Icon(icons, "double_seasonpass", "icons/key"),
        Icon(icons, "double_rush", "icons/clover"),
        Icon(icons, "double_gemdig", "icons/pickaxe"),
        Icon(icons, "double_tidymart", "icons/gloves"),
        Icon(icons, "double_showdown", "icons/glowing_star"),
        Icon(icons, "double_teambattle", "1f3c0"),
        Icon(icons, "double_blastmine", "icons/bomb"),
        Icon(icons, "double_pulse", "icons/crystal_ball"),
        Icon(icons, "double_wipeup", "faces/raccoon"),
        Icon(icons, "double_merge", "icons/seedling"),
    ]);

    /// <summary>
    /// Icons are placed by their centre, so half the size puts one in the middle, filling the
    /// picture from edge to edge.
    /// </summary>
    static Picture Icon(Icons icons, string name, string icon, float size = 66) =>
        new(name, size, size, canvas => icons.Draw(canvas, icon, size / 2, size / 2, size));

    static void Orchard(SKCanvas canvas)
    {
        var window = Shape.Round(0, 0, 592, 420, 32);
        var crown = (Hex(0x3FA37A), Hex(0x62C08F));
        // The clip is set before the scene moves 64 to the left, so the window stays put. Places
        // in the scene are thus 64 more than in the picture: the right tree, at 592, appears at
        // 528.
        canvas.Clipped(window, () => canvas.In(() =>
        {
            Stage.Sky(canvas, 310, Hex(0x6CC8F2), Hex(0xD8F6FF));
            Stage.Rays(canvas, Stage.Middle, 170, 400, White, .55f, 14);
            Stage.Bunting(canvas, 62, 40);
            Stage.Hill(canvas, 270, Hex(0xCFE9AE), phase: 1.4f);
            Paper.Tree(canvas, 130, 330, 96, crown, fruit: 4, first: 2);
            Paper.Tree(canvas, 592, 336, 88, crown, fruit: 3, first: 6);
            // The near hill comes after the trees, to cover whatever of them reaches below its
            // edge, and before the flowers that stand on it.
            Stage.Hill(canvas, 322, Hex(0x7FC8A0), 10, 440, 3.6f);
            Paper.Flower(canvas, 124, 382, 10, White);
            Paper.Flower(canvas, 156, 364, 7, Pink.Light);
            Paper.Flower(canvas, 600, 378, 10, Pink.Light);
            Paper.Flower(canvas, 570, 396, 7, White);
        }, right: -64));
        // Drawn after the scene and outside its shift, so the shading follows the window's edge
        // and lies over everything.
        canvas.InnerShadow(window, 3, 6, .2f);
    }

    static void Strip(SKCanvas canvas)
    {
        var window = Shape.Round(0, 0, 600, 170, 30);
        canvas.Clipped(window, () =>
        {
            Stage.Sky(canvas, 150, Hex(0x6CC8F2), Hex(0xD8F6FF));
            // The rays start at half the strip's height, 85, near its left end.
            Stage.Rays(canvas, 104, 85, 320, White, .55f, 14);
            Stage.Hill(canvas, 128, Hex(0xCFE9AE), 8, phase: 1.4f);
            Stage.Hill(canvas, 148, Hex(0x7FC8A0), 6, 440, 3.6f);
            Paper.Flower(canvas, 250, 154, 7, White);
            Paper.Flower(canvas, 540, 152, 8, Pink.Light);
        });
        canvas.InnerShadow(window, 3, 6, .2f);
    }

    static Picture Tab(string name, float radius, bool isChosen) => new(name, 80, 62, canvas =>
    {
        var shape = Shape.Round(0, 0, 80, 62, radius);
        // The chosen tab stands out: 57 of clay and a lip of 5 fill the height of 62. The other
        // uses the full height and is sunk in by an inner shadow.
        if (isChosen)
            Stage.Clay(canvas, Shape.Round(0, 0, 80, 57, radius), Sky, lip: 5);
        else
        {
            canvas.Fill(shape, Hex(0x123A5E));
            canvas.InnerShadow(shape, 3, 6, .4f);
        }
    })
    { Border = 28 };

    static void EmptyEmblem(SKCanvas canvas)
    {
        var shield = Shape.Svg("M 10 30 Q 85 0 160 30 V 100 Q 160 156 85 186 Q 10 156 10 100 Z").Softened(10);
        canvas.Fill(shield, SandDeep);
        canvas.InnerShadow(shield, 4, 8, .25f);
        // The star is built around the origin and then moved to 85, the shield's middle line.
        canvas.Fill(Shape.Star(5, 46, 22).Softened(6).Moved(85, 94), Sand);
    }

    /// <summary>
    /// The origin moves to the middle of the picture, so the whole tag tilts by 4 degrees as one
    /// piece.
    /// </summary>
    static void NameTag(SKCanvas canvas, Icons icons) => canvas.In(() =>
    {
        Stage.Clay(canvas, Shape.Round(-100, -48, 200, 92, 22), Sky);
        canvas.Fill(Shape.Round(-20, -30, 106, 58, 12), White);
        // A scribble in place of a name: four waves, each 14 wide, from -6 to 50, which stays
        // inside the white field.
        canvas.Line(Shape.Svg("M -6 6 q 8 -26 14 -6 t 14 0 t 14 0 t 14 -2"), Sky.Line, 4);
        canvas.Disc(-58, -2, 31, Mint);
        icons.Draw(canvas, "faces/fox", -58, -1, 50);
        // Painted last, so the icon lies over the right edge of the field, at 86.
        icons.Draw(canvas, "270f", 84, -22, 66);
    }, 110, 60, turn: -4);

    static void LevelDisc(SKCanvas canvas)
    {
        // The disc is centred at 34 rather than 37 to leave room below: it ends at 65, and the lip
        // takes 5 more.
        Stage.Clay(canvas, Shape.Circle(37, 34, 31), Leaf, lip: 5);
        canvas.Line(27, 18, 27, 51, White, 5);
        canvas.Fill(Shape.Corners(28, 15, 56, 26, 28, 37).Softened(2), White);
    }

    static void Rosette(SKCanvas canvas) => canvas.In(() =>
    {
        // Scaling by -1 mirrors the right ribbon to the left. Both come before the star, which
        // hides their upper ends.
        foreach (var side in (float[])[-1, 1])
            canvas.Outlined(Shape.Corners(2, 10, 17, 8, 25, 38, 15, 34, 9, 42).Scaled(side, 1), Coral.Base, Coral.Line, 1.5f);
        // With the origin at 31 the star's radius of 30 and its outline just fit under the top
        // edge, while the ribbons end at 73 of 74.
        canvas.Outlined(Shape.Star(14, 30, 25).Softened(4), Ink.Down(-30, 30, Honey.Light, Honey.Base), Honey.Line, 1.5f);
        canvas.Outlined(Shape.Circle(0, 0, 19), Ink.Down(-19, 19, Sky.Base, Sky.Deep), Sky.Line, 1.5f);
        // The figure 1, as a single stroke.
        canvas.Line(Shape.Svg("M -6 -6 L 2 -11 V 11"), White, 5.5f);
    }, 37, 31);
}
