/*
 * Builds the lantern scene, the closed and open pictures of the chests, the taken mark and a
 * separate lantern token. The chests themselves come from ChestArt, which gets a wood from Woods
 * and Yellow for both states. Lantern serves the scene, through Hanging, and the token, so a
 * change to it shows in both.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>A festival of lanterns at dusk, and the team's three chests on a wooden stage.</summary>
static class TeamChestArt
{
    /// <summary>
    /// The order numbers the pictures: Leaf gives teamchest_closed_1 and teamchest_open_1.
    /// Reordering swaps the woods behind those names.
    /// </summary>
    internal static readonly Tone[] Woods = [Leaf, Sky, Coral];

    [Found]
    public static Atlas Make(Icons icons) => new("CachedTeamChestAtlas",
    [
        Stage.Scene("teamchest_scene", 680, Scene),
        .. Woods.Select((wood, i) => ChestArt.Icon($"teamchest_closed_{i + 1}", new(wood, Yellow), icons, 300)),
        .. Woods.Select((wood, i) => new Picture($"teamchest_open_{i + 1}", 240, 240, canvas =>
            canvas.In(() => ChestArt.Open(canvas, new(wood, Yellow), icons), 120, 124, 240 / 420f))),
        new("teamchest_taken", 52, 52, Taken),
    ]);

    /// <summary>What the lobby shows too.</summary>
    [Found]
    public static Atlas MakeToken() => new("TeamChest",
    [
        new Picture("teamchest_lantern", 160, 160, canvas => Lantern(canvas, 80, 66, 62, Coral)),
    ]);

    static void Scene(SKCanvas canvas)
    {
        Stage.Sky(canvas, 470, Hex(0x16305E), Hex(0x33307E), Hex(0x962E6C), Hex(0xF08070));
        Stage.Stars(canvas, 0, 330, 90, seed: 3);
        Stage.Hill(canvas, 404, Hex(0x7C3094), 20, 420, 2, .04f);
        Stage.Hill(canvas, 446, Hex(0x33307E), 12, 560, 5, .04f);
        Stage.BothSides(canvas, () =>
        {
            canvas.Line(Shape.Svg("M-260 84 Q-140 150 -20 112 Q100 152 220 90"), Honey.Deep, 3);
            // The hook heights of 124, 125 and 119 were matched to the cord above, which passes
            // within about 2 units of them; a new curve needs new hooks.
            Hanging(canvas, -150, 124, 186, 32, Honey);
            Hanging(canvas, 52, 125, 196, 40, Coral);
            Hanging(canvas, 140, 119, 180, 27, Honey);
        });
        Stage.Floor(canvas, 468, Glazes.Bronze);
    }

    static void Hanging(SKCanvas canvas, float x, float hook, float y, float radius, Tone paper)
    {
        Stage.Halo(canvas, x, y, radius * 2.4f, Honey.Base, .45f);
        // The string runs on to the lantern's centre, and the lantern painted over it hides the
        // lower part.
        canvas.Line(x, hook, x, y, Honey.Deep, 3);
        Lantern(canvas, x, y, radius, paper);
    }

    /// <summary>
    /// Drawn at a globe radius of 100 and scaled. The tassel reaches 150 below the centre, so the
    /// token's radius of 62 at y 66 ends at 159 of its 160 units.
    /// </summary>
    internal static void Lantern(SKCanvas canvas, float x, float y, float radius, Tone paper) => canvas.In(() =>
    {
        canvas.Line(0, 0, 0, 120, Honey.Deep, 8);
        canvas.Fill(Shape.Round(-10, 108, 20, 42, 10), Honey.Base);
        canvas.Fill(Shape.Round(-42, -102, 84, 204, 12), Honey.Base);
        var globe = Shape.Oval(0, 0, 100, 86);
        canvas.Fill(globe, Ink.Down(-86, 86, paper.Base, paper.Deep));
        canvas.Clipped(globe, () => Stage.Halo(canvas, 0, 0, 100, Hex(0xFFF0B0), .95f));
        canvas.Line(Shape.Oval(0, 0, 28, 84), paper.Deep.Fade(.45f), 5);
        canvas.Line(Shape.Oval(0, 0, 66, 84), paper.Deep.Fade(.45f), 5);
    }, x, y, radius / 100);

    static void Taken(SKCanvas canvas)
    {
        canvas.Disc(26, 26, 25, SKColors.White);
        canvas.Disc(26, 26, 21, Leaf.Base);
        canvas.Line(Shape.Svg("M16 27 L23 34 L36 19"), SKColors.White, 6);
    }
}
