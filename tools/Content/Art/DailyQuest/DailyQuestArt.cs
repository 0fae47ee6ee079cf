/*
 * Builds three atlases for daily quests: Journey and Rush combine a wide scene, panels and reward
 * icons, and Signs holds small icons and one more card. Journey and Rush go through the same
 * Scene, Frames, Pill and Card helpers, so a change to one of these alters both. Compass and
 * FuelCan draw around their own origin and take a place and a scale, which lets Compass serve both
 * the large scene and a small icon.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>A compass at sea for the Journey, a rocket for the Rush, and the signs of the missions.</summary>
static class DailyQuestArt
{
    const float SceneWidth = 648, SceneHeight = 300, ChestWidth = 150;

    /// <summary>
    /// The position gives the number in the reward names: teal is 1, coral 2 and grape 3.
    /// Reordering the array puts other colours under the same names.
    /// </summary>
    static readonly Tone[] Tones = [ChestArt.Teal, Coral, Grape];

    /// <summary>
    /// SelectMany flattens the chests, because each tone yields a closed and an open picture, six
    /// in all.
    /// </summary>
    [Found]
    public static Atlas Journey(Icons icons) => new("QuestJourneyAtlas",
    [
        Scene("img_dailyjourney", canvas => Sea(canvas, icons)),
        .. Frames("dailyjourney", Glazes.Wood, Coral, Cream),
        Pill("bg_timer_yellow", Honey.Line), Pill("bg_count_brown", Glazes.Wood.Deep),
        Card("bg_inner_beige_quest", Cream, Hex(0xE9C9A0)), Card("bg_inner_brown", Hex(0xF8E3C6), Hex(0xE9C9A0)),
        .. Tones.SelectMany((tone, i) => Chests($"icon_chest_dailyjourney{i + 1}", new(tone, SkyBlue))),
    ]);

    /// <summary>
    /// Follows the pattern of Journey, but with one gift box per tone, so a plain Select is enough.
    /// </summary>
    [Found]
    public static Atlas Rush(Icons icons) => new("QuestRushAtlas",
    [
        Scene("img_dailyrush", canvas => Space(canvas, icons)),
        .. Frames("dailyrush", Glazes.Navy, Sky, Hex(0xF1F6FF)),
        Pill("bg_timer_blue", Sky.Deep), Pill("bg_count_navy", Glazes.Navy.Deep),
        Card("bg_inner_blue_quest", Hex(0xF1F6FF), Hex(0xB4C6F2)), Card("bg_inner_navy", Hex(0xD8E4FF), Hex(0xB4C6F2)),
        .. Tones.Select((tone, i) => ChestArt.GiftIcon($"icon_rewardbox_dailyrush{i + 1}", tone, ChestArt.Gold, 116)),
    ]);

    /// <summary>
    /// The compass reaches 94 units up and left because of its small ring, and 90 the other way. At
    /// scale .34 that is 32 and 31, so a centre at 35 in the 68-unit picture leaves similar
    /// margins.
    /// </summary>
    [Found]
    public static Atlas Signs(Icons icons) => new("DailyQuest",
    [
        new("icon_dailyjourney", 68, 68, canvas => Compass(canvas, 35, 35, .34f)) { Density = 4 },
        new("icon_dailyrush", 68, 68, canvas => FuelCan(canvas, 34, 33, .66f)) { Density = 4 },
        new("icon_bbl_orange", 128, 128, canvas => canvas.In(() => GlassArt.Orb(canvas, Orange), 64, 64, 58)),
        Sign("badge_firsttry", icons, "1f3c5"), Sign("icon_boosters_l", icons, "1f9e8"),
        Card("bg_inner_green", Hex(0xE9F8DC), Hex(0x8FCB6C)),
    ]);

    static Picture Sign(string name, Icons icons, string icon) => new(name, 128, 128, canvas => icons.Draw(canvas, icon, 64, 64, 120));

    /// <summary>
    /// The borders take 19 + 19 of the 42 width and 18 + 18 of the 38 height, so 4 by 2 units in
    /// the middle are left to stretch while the round ends keep their shape.
    /// </summary>
    static Picture Pill(string name, SKColor colour) => new(name, 42, 38, canvas =>
    {
        canvas.Fill(Shape.Round(0, 0, 42, 38, 19), White);
        // Inset by 3 with the radius also 3 smaller, 16 instead of 19, so the white rim has the
        // same thickness around the curves.
        canvas.Fill(Shape.Round(3, 3, 36, 32, 16), colour);
    })
    { Border = new(19, 18, 19, 18) };

    /// <summary>
    /// The face stops 6 units above the foot, where the lip shows. Its lower corners therefore
    /// begin radius + 6 from the foot: 42 at radius 36, just inside the border of 44. A radius
    /// above 38 would reach into the stretched middle.
    /// </summary>
    static Picture Card(string name, SKColor face, SKColor lip, float radius = 24) => new(name, 100, 100, canvas =>
    {
        canvas.Fill(Shape.Round(0, 0, 100, 100, radius), lip);
        canvas.Fill(Shape.Round(0, 0, 100, 94, radius), face);
    })
    { Border = 44 };

    /// <summary>
    /// Makes the five panels of a season and ends each name with it. The ribbon arrives with a name
    /// of its own, so a renamed copy is taken. The popup passes its face colour as the lip too, so
    /// no edge shows.
    /// </summary>
    static Picture[] Frames(string season, Tone tone, Tone ribbon, SKColor face) =>
    [
        Ribbons.Of(ribbon) with { Name = "bg_title_" + season },
        Card("bg_popup_" + season, face, face, radius: 36),
        Card("bg_list_" + season, tone.Base, tone.Deep, radius: 30),
        Tab("bg_tab_sel_" + season, tone.Light, tone.Base),
        Tab("bg_tab_" + season, tone.Light.To(White, .6f), tone.Light.To(White, .25f)),
    ];

    /// <summary>
    /// The shading is spread over the top 58 of the 100 units rather than the full height.
    /// </summary>
    static Picture Tab(string name, SKColor top, SKColor foot) =>
        new(name, 150, 100, canvas => canvas.Fill(Shape.Round(0, 0, 150, 100, 22), Ink.Down(0, 58, top, foot)));

    /// <summary>
    /// Returns the closed chest under the given name and the open one with "_open" added. The open
    /// drawing is made for a width of about 460, so it is scaled by 150 / 460, about .33.
    /// </summary>
    static Picture[] Chests(string name, ChestSkin skin) =>
    [
        ChestArt.Icon(name, skin, width: ChestWidth),
        new(name + "_open", ChestWidth, ChestWidth, canvas =>
            canvas.In(() => ChestArt.Open(canvas, skin), ChestWidth / 2, ChestWidth * .5f, ChestWidth / 460)),
    ];

    /// <summary>
    /// Clipping to the rounded frame lets the drawings run past the edge: the shores in Sea go on
    /// to x = 664, though the scene is 648 wide.
    /// </summary>
    static Picture Scene(string name, Action<SKCanvas> draw) => new(name, SceneWidth, SceneHeight, canvas =>
        canvas.Clipped(Shape.Round(0, 0, SceneWidth, SceneHeight, 34), () => draw(canvas)))
    { Overhang = 0 };

    /// <summary>
    /// The three waves at 178, 222 and 266 separate the depths, so each object has to be painted
    /// just before the wave that stands in front of it.
    /// </summary>
    static void Sea(SKCanvas canvas, Icons icons)
    {
        Stage.Sky(canvas, 190, Hex(0x8EDCF0), Hex(0xFFF1C9));
        // The wide, faint disc goes under the solid one and is left visible as a glow 28 units
        // broad.
        canvas.Disc(524, 146, 84, White.Fade(.35f));
        canvas.Disc(524, 146, 56, Hex(0xFFE28A));
        Paper.Cloud(canvas, 94, 88, 34);
        Paper.Cloud(canvas, 600, 92, 26);
        Stage.Layer(canvas, Shape.Svg("M434 190 Q484 124 524 156 Q574 100 664 190Z"), Hex(0x8FCDA0));
        Stage.Hill(canvas, 178, Hex(0x6FD3DC), 4, 110, 0);
        icons.Draw(canvas, "26f5", 96, 184, 124);
        // The boat is centred at 184 and 124 tall, so it reaches down to about 246, and this wave
        // covers the bottom of it.
        Stage.Hill(canvas, 222, Hex(0x35B5C9), 5, 130, 2);
        Stage.Layer(canvas, Shape.Svg("M470 282 Q504 216 564 222 Q624 216 664 282Z"), Hex(0xFFE0A0));
        icons.Draw(canvas, "1f334", 604, 178, 112);
        canvas.In(() => ChestArt.Closed(canvas, new(Coral, SkyBlue)), 538, 226, .15f);
        // Covers the straight foot of the island, which ends at 282.
        Stage.Hill(canvas, 266, Hex(0x1E97B4), 5, 120, 4);
        Compass(canvas, 324, 184, .94f);
    }

    static void Space(SKCanvas canvas, Icons icons)
    {
        // The sky takes the full height here, as there is no ground to meet it.
        Stage.Sky(canvas, SceneHeight, Glazes.Navy.Line, Glazes.Navy.Deep, Hex(0x7A66E0));
        Stage.Stars(canvas, 10, 250, 90, seed: 9);
        Stage.Halo(canvas, 344, 180, 170, Sky.Light, .5f);
        icons.Draw(canvas, "1fa90", 564, 136, 120);
        Stage.Moon(canvas, 80, 122, 38);
        // The trail comes before the cloud bank and the rocket, so the clouds lie over its lower
        // end and the rocket over its narrow start.
        canvas.Fill(Shape.Svg("M316 204 Q224 240 94 282 L264 302 Q304 250 336 222Z"), Ink.Down(200, 300, Honey.Light, Glazes.Orange.Base));
        Stage.CloudBank(canvas, 284, Hex(0xA99BF2));
        icons.Draw(canvas, "1f680", 356, 178, 180);
    }

    static void FuelCan(SKCanvas canvas, float x, float y, float scale) => canvas.In(() =>
    {
        // The spout is painted before the body, whose cut corner then covers its lower end.
        canvas.In(() => Stage.Clay(canvas, Shape.Round(-13, -10, 26, 18, 5), Glazes.Gold, 5), -31, -35, turn: -48);
        Stage.Clay(canvas, Shape.Svg("M-36 -16 L-14 -42 H26 Q38 -42 38 -30 V38 Q38 48 28 48 H-26 Q-36 48 -36 38Z"), Coral, 5);
        canvas.Fill(Shape.Round(-4, -33, 32, 10, 5), Coral.Line);
        canvas.Fill(Shape.Svg("M1 -12 Q22 14 17 26 Q1 44 -15 26 Q-20 14 1 -12Z"), Glazes.Gold.Light);
    }, x, y, scale);

    static void Compass(SKCanvas canvas, float x, float y, float scale) => canvas.In(() =>
    {
        var gold = Glazes.Gold;
        // Two lines on the same circle, 14 and then 8 wide, leave a dark edge of 3 units on both
        // sides of the gold.
        canvas.Line(Shape.Circle(-70, -70, 17), gold.Line, 14);
        canvas.Line(Shape.Circle(-70, -70, 17), gold.Base, 8);
        Stage.Clay(canvas, Shape.Circle(0, 0, 90), gold);
        canvas.Disc(0, 0, 75, gold.Deep);
        canvas.Disc(0, 0, 71, Cream);
        // The diagonals are listed first, so that the four main points are painted over their
        // inner ends.
        foreach (var turn in (int[])[45, 135, 225, 315, 0, 90, 180, 270])
        {
            var isMain = turn % 90 == 0;
            canvas.In(() =>
            {
                // Each point is two triangles that meet on its axis, dark on the right and light
                // on the left, which makes it look folded.
                canvas.Fill(Shape.Corners(0, -56, 11, -11, 0, 0), isMain ? Glazes.Teal.Deep : Hex(0xD9AE80));
                canvas.Fill(Shape.Corners(0, -56, -11, -11, 0, 0), isMain ? Glazes.Teal.Light : Hex(0xE9C9A0));
            }, 0, 0, isMain ? 1 : .72f, turn: turn);
        }
        // The needle turns as a whole: the white tail, the coral tip and then a darker right half
        // on the tip.
        canvas.In(() =>
        {
            Stage.Layer(canvas, Shape.Corners(0, 60, 13, 0, -13, 0), White);
            Stage.Layer(canvas, Shape.Corners(0, -66, 13, 0, -13, 0), Coral.Base);
            canvas.Fill(Shape.Corners(0, -66, 13, 0, 0, 0), Coral.Deep);
        }, 0, 0, turn: 52);
        // The hub covers the place where the halves of the needle meet.
        Stage.Clay(canvas, Shape.Circle(0, 0, 10), gold, 2);
        // At radius 82 this light falls on the gold rim, between the inner disc at 75 and the
        // outer edge at 90.
        canvas.Arc(0, 0, 82, 236, 28, White.Fade(.8f), 6);
    }, x, y, scale);
}
