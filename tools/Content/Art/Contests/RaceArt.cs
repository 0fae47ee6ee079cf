/*
 * Makes the pictures for two races and a derby: Make fills an atlas of single pieces and Scenes
 * one of three backdrops. Kart, Balloon and Horseshoe are painted relative to an origin, so the
 * same method serves a small sprite and a large hero picture. The lanes and metals tables give
 * sprites their numbers by position. LaneHeight ties the painted track to the height of the finish
 * line, and the scenes are layered from the sky forward.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The karts and the balloons of the two races, and the horseshoe of the derby.</summary>
static class RaceArt
{
    /// <summary>
    /// Five lanes of 131 take up 655, so the track runs from 452 to 1107. The race_finish sprite
    /// takes its height from LaneHeight, but its 30 rows of 22 are set by hand and have to cover
    /// it: 30 * 22 = 660.
    /// </summary>
    const float TrackTop = 452, LaneHeight = 131;

    /// <summary>The first lane is the player's.</summary>
    static readonly Tone[] lanes = [Leaf, Coral, Sky, Grape, Glazes.Orange];

    static readonly Tone[] metals =
        [Honey, Glazes.Of("silver", 0xF4F8FC, 0xC3D0DE, 0x8C9DB3, 0x4A5A73), Glazes.Of("bronze", 0xF2B483, 0xD17F45, 0x9E5426, 0x5E2C12)];

    [Found]
    public static Atlas Make(Icons icons) => new("Races",
        lanes.Select((tone, i) => new Picture($"race_kart_{i}", 130, 130, canvas => canvas.In(() => Kart(canvas, tone), 65, 104, 1.12f))),
        lanes.Select((tone, i) => new Picture($"race_balloon_{i}", 120, 190, canvas => canvas.In(() => Balloon(canvas, tone), 60, 56))),
        metals.Select((tone, i) =>
            new Picture($"race_trophy_{i + 1}", 180, 180, canvas => canvas.In(() => Trophy(canvas, tone), 90, 90, 1.7f))),
        metals.Select((tone, i) => ChestArt.GiftIcon($"race_box_{i + 1}", tone, Coral)),
        [
            ChestArt.GiftIcon("obj_rewardbox_free1", Honey, Coral),
            ChestArt.GiftIcon("obj_rewardbox_brown", Glazes.Wood, Honey),
            ChestArt.GiftIcon("obj_rewardbox_green1", Leaf, Honey),
            Item("bomb", "icons/bomb", icons),
            Item("book", "icons/books", icons),
            Item("heart", "icons/heart", icons),
            Item("rocket", "icons/rocket", icons),
            new("race_hero_kart", 300, 300, canvas => canvas.In(() => Kart(canvas, Coral, icons), 152, 244, 2.5f)),
            new("race_hero_balloon", 300, 300, canvas => canvas.In(() => Balloon(canvas, Honey, icons), 150, 90, 1.58f)),
            new("race_flag", 96, 96, canvas => icons.Draw(canvas, "icons/finish_flag", 48, 46, 86)),
            new("race_star", 160, 160, canvas => canvas.In(() => canvas.Glazed(Shape.Star(5, 72, 38).Softened(12), Honey, 5), 80, 86)),
            new("race_finish", 44, LaneHeight * 5, canvas => Chequer(canvas, 22, 30)),
            new("race_finish_small", 14, 126, canvas => Chequer(canvas, 7, 18)),
            new("race_dots", 12, 36, canvas => canvas.Disc(6, 18, 4.5f, White)) { Overhang = 0 },
            new("race_garland", 720, 40, canvas => Stage.Bulbs(canvas, Shape.Svg("M0 12 Q360 44 720 12"), 36, 5)),
            new("derby_horseshoe", 64, 64, canvas => canvas.In(() => Horseshoe(canvas), 32, 32, .54f)),
            new("derby_frame", 164, 160, canvas => canvas.In(() => Horseshoe(canvas), 82, 78, 1.5f)),
            new("derby_hero", 300, 300, canvas => DerbyHero(canvas, icons)),
        ]);

    [Found]
    public static Atlas Scenes() => new("RaceScenes",
        [Stage.Scene("race_scene_track", 1130, Track), Stage.Scene("race_scene_dusk", 1100, Dusk),
            Stage.Scene("derby_scene", 790, Paddock)]);

    static Picture Item(string name, string icon, Icons icons) =>
        new($"vantrel_race_item_{name}", 96, 96, canvas => icons.Draw(canvas, icon, 48, 46, 86));

    /// <summary>It stands on the origin, about 110 long.</summary>
    static void Kart(SKCanvas canvas, Tone tone, Icons? driver = null)
    {
        canvas.Fill(Shape.Oval(0, -1, 52, 4), Shadow.Fade(.25f));
        canvas.Line(-39, -30, -44, -47, tone.Line, 3.5f);
        canvas.Glazed(Shape.Round(-55, -54, 24, 6, 3), tone, 1.2f);
        canvas.Fill(Shape.Round(-31, -50, 11, 26, 5), LagoonDark);
        // The driver is painted after the seat and before the body, which hides its lower part.
        // Without icons the call is skipped and the seat stays empty.
        driver?.Draw(canvas, "faces/fox", -5, -52, 48, shadow: 0);
        canvas.Fill(Shape.Corners(14, -33, 19, -49, 30, -32).Softened(3), Sky.Light);
        canvas.Glazed(Shape.Svg("M-40 -39 L-24 -39 Q-20 -31 -10 -31 L6 -31 Q12 -31 16 -37 Q44 -35 52 -22 Q56 -12 46 -11 L-42 -11 "
            + "Q-50 -11 -50 -21 L-50 -29 Q-50 -39 -40 -39 Z"), tone, 1.5f);
        canvas.Line(Shape.Svg("M20 -33 Q36 -31 43 -26"), White.Fade(.8f), 2.2f);
        canvas.Disc(49, -20, 3.6f, Honey.Light);
        canvas.Disc(0, -21, 7, White);
        canvas.Disc(0, -21, 3.6f, tone.Deep);
        // The centre is one radius above the ground, so both wheels touch y = 0 although one is 14
        // and the other 12.
        foreach (var (x, radius) in ((float, float)[])[(-29, 14), (30, 12)])
        {
            canvas.Disc(x, -radius, radius, LagoonDark);
            canvas.Disc(x, -radius, radius * .58f, Cream);
            canvas.Disc(x, -radius, radius * .3f, Honey.Base);
        }
    }

    /// <summary>The envelope is 100 across, round the origin.</summary>
    static void Balloon(SKCanvas canvas, Tone tone, Icons? pilot = null)
    {
        var gore = Shape.Svg("M0 -50 C30 -50 50 -28 50 -2 C50 24 26 40 16 58 L-16 58 C-26 40 -50 24 -50 -2 C-50 -28 -30 -50 0 -50 Z");
        canvas.Line(-15, 58, -25, 105, Cream, 1.8f);
        canvas.Line(15, 58, 25, 105, Cream, 1.8f);
        canvas.Glazed(gore, tone, 2);
        // Narrower copies of the envelope, laid over one another, make five stripes. Only the
        // width is scaled, so they all meet at the top as seams would.
        canvas.Fill(gore.Scaled(.68f, 1), Ink.Down(-50, 60, White, Cream, SandDeep));
        canvas.Fill(gore.Scaled(.28f, 1), Ink.Down(-50, 60, tone.Light, tone.Base, tone.Deep));
        canvas.Fill(Shape.Round(-18, 54, 36, 9, 4), tone.Line);
        pilot?.Draw(canvas, "faces/panda", 0, 87, 48, shadow: 0);
        canvas.Glazed(Shape.Round(-24, 106, 48, 22, 8), Glazes.Wood, 1.5f);
        canvas.Glazed(Shape.Round(-28, 104, 56, 8, 4), Glazes.Wood, 1.5f);
    }

    static void Trophy(SKCanvas canvas, Tone metal)
    {
        // Each handle is a wide dark ring with a narrower light one on it, leaving an edge of (9 -
        // 5) / 2 = 2. The cup painted later hides the inner halves.
        foreach (var x in (float[])[-30, 30])
        {
            canvas.Ring(x, -22, 14, metal.Line, 9);
            canvas.Ring(x, -22, 14, metal.Light, 5);
        }
        canvas.Glazed(Shape.Round(-6, 6, 12, 26, 3), metal, 2);
        canvas.Glazed(Shape.Svg("M-31 -44 L31 -44 C33 -10 20 12 0 12 C-20 12 -33 -10 -31 -44 Z").Softened(4), metal, 2);
        canvas.Glazed(Shape.Round(-24, 30, 48, 15, 5), Glazes.Wood, 2);
        canvas.Fill(Shape.Star(5, 14, 7).Softened(2).Moved(0, -18), White.Fade(.85f));
        canvas.Line(-23, -36, -21, -18, White.Fade(.7f), 3.5f);
    }

    static void Horseshoe(SKCanvas canvas)
    {
        canvas.Glazed(Shape.Svg("M0 -48 C32 -48 52 -26 52 0 C52 14 47 25 43 32 L51 33 Q55 34 54 38 L53 44 Q52 47 48 47 L26 46 Q20 45 22 39 "
            + "C25 28 32 16 32 0 C32 -18 19 -28 0 -28 C-19 -28 -32 -18 -32 0 C-32 16 -25 28 -22 39 Q-20 45 -26 46 L-48 47 Q-52 47 -53 44 "
            + "L-54 38 Q-55 34 -51 33 L-43 32 C-47 25 -52 14 -52 0 C-52 -26 -32 -48 0 -48 Z"), Honey, 3);
        // Four nails a side, mirrored about 270 degrees: 160 pairs with 380 and 244 with 296. The
        // radius of 41.5 keeps them near the middle of the iron, which lies between 32 and 52 at
        // its sides.
        foreach (var nail in ((float[])[160, 188, 216, 244, 296, 324, 352, 380]).Select(angle => Shape.At(angle, 41.5f)))
            canvas.Disc(nail.X, nail.Y + 2, 2.8f, Honey.Deep);
    }

    static void DerbyHero(SKCanvas canvas, Icons icons)
    {
        canvas.In(() => Horseshoe(canvas), 150, 146, 2.5f);
        icons.Draw(canvas, "icons/rosette", 150, 158, 140);
    }

    static void Chequer(SKCanvas canvas, float square, int rows)
    {
        // Cells run two to a row, i % 2 giving the column and i / 2, in whole numbers, the row.
        // Adding the row to i flips the colours each time: cells 0 and 1 are white and dark, cells
        // 2 and 3 dark and white.
        for (var i = 0; i < rows * 2; i++)
            canvas.Fill(Shape.Round(i % 2 * square, i / 2 * square, square, square, 0), (i + i / 2) % 2 == 0 ? White : LagoonDark);
    }

    static void Track(SKCanvas canvas)
    {
        Stage.Sky(canvas, 380, Sky.Base, Sky.Light.To(White, .7f));
        Stage.BothSides(canvas, () => Paper.Cloud(canvas, 70, 250, 54));
        Stage.Hill(canvas, 320, Leaf.Light, phase: 2);
        Stage.Bunting(canvas, 170);
        Stage.Hill(canvas, 376, Leaf.Base, swing: 6, phase: 5);
        var tar = Hex(0x24508C);
        canvas.Fill(Stage.Band(TrackTop, TrackTop + LaneHeight * 5), Ink.Down(TrackTop, 1100, tar.To(White, .1f), tar));
        // The player's lane is painted over the tar in its own colour, so it has to follow the
        // full track and come before the lane marks.
        canvas.Fill(Stage.Band(TrackTop, TrackTop + LaneHeight), Ink.Down(TrackTop, TrackTop + LaneHeight, LagoonLight, Lagoon));
        foreach (var (i, x) in Stage.Across(60))
        {
            // Only the four lines between the five lanes are dashed; the outer edges get the kerb.
            for (var lane = 1; lane < 5; lane++)
                canvas.Line(x - 14, TrackTop + lane * LaneHeight, x + 14, TrackTop + lane * LaneHeight, White.Fade(.6f), 4);
            // Kerb blocks are as wide as the step of 60, so they join without gaps and change
            // colour with the index. One strip lies just above the track and the other just below
            // it.
            foreach (var y in (float[])[TrackTop - 14, TrackTop + LaneHeight * 5])
                canvas.Fill(Shape.Round(x - 30, y, 60, 14, 0), i % 2 == 0 ? White : Coral.Base);
        }
    }

    static void Dusk(SKCanvas canvas)
    {
        Stage.Sky(canvas, 1000, Glazes.Midnight, Glazes.Night, Grape.Deep, Glazes.Pink.Base.To(Grape.Base, .4f), Coral.Light);
        Stage.Rays(canvas, Stage.Middle, 300, 620, Grape.Light, .55f, 18);
        Stage.Stars(canvas, 0, 700, count: 130);
        // The glow is stronger within 180, where the two translucent discs overlap.
        foreach (var radius in (float[])[270, 180])
            canvas.Disc(Stage.Middle, 1000, radius, Honey.Light.Fade(.2f));
        foreach (var (x, y, size) in ((float, float, float)[])
        [
            (590, 470, 50), (16, 800, 70), (676, 880, 66), (-180, 520, 74), (900, 620, 78),
        ])
            Paper.Cloud(canvas, x, y, size, .28f);
        // The prizes stand on a bank of cloud.
        FinishBank(canvas, 300, Grape.Light, 35);
        // This nearer bank is 22 lower, and the one behind is shifted by 35, about half the
        // spacing of 71, so its puffs show between these.
        FinishBank(canvas, 322, White, 0);
        Stage.CloudBank(canvas, 960, Glazes.Pink.Light.To(Grape.Light, .4f), shift: 35);
        Stage.Hill(canvas, 1020, Glazes.Night, swing: 10);
    }

    static void FinishBank(SKCanvas canvas, float y, SKColor color, float shift)
    {
        // Puffs stand 71 apart with radii of 32 and 42 in turn; as 32 + 42 = 74, neighbours just
        // overlap, and the band fills the dips between them.
        var bank = Shape.United(Stage.Across(71, shift).Select(place => Shape.Circle(place.X, y, place.Index % 2 == 0 ? 32 : 42)))
            .And(Stage.Band(y - 14, y + 16));
        canvas.Shadow(bank, 5, 12, .2f);
        canvas.Fill(bank, Ink.Down(y - 30, y + 40, color, color.To(Grape.Light, .45f)));
    }

    static void Paddock(SKCanvas canvas)
    {
        Stage.Sky(canvas, 560, Sky.Base, Sky.Light.To(White, .75f));
        Stage.BothSides(canvas, () => Paper.Cloud(canvas, 40, 400, 60));
        Stage.Awning(canvas, 226, Sky.Deep.To(Sky.Base, .5f));
        Stage.Hill(canvas, 530, Leaf.Light, swing: 18, phase: 2);
        Stage.Hill(canvas, 600, Leaf.Light.To(Leaf.Base, .5f), phase: 5);
        // The fence stands between the second hill and the last, so the nearest grass is painted
        // over it.
        Stage.Fence(canvas, 630);
        Stage.Hill(canvas, 690, Leaf.Base, swing: 8);
    }
}
