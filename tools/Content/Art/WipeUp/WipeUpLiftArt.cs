/*
 * Draws the cleaner as separate parts, together with his lift, ropes and tools, for the atlas in
 * WipeUpArt. The parts of his figure share one coordinate space whose origin is the place where he
 * stands, with heights negative, so they fit together when drawn unmoved, as Whole does. Pictures
 * moves each part into its own frame; to line the frames up again, a user has to undo those moves.
 * The mood is a plain string that passes from Moods through Head to Eye.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The window cleaner, a raccoon in dungarees, and his lift. His parts are drawn around the place where he stands.</summary>
static class WipeUpLiftArt
{
    static readonly Tone Fur = Glazes.Of("fur", 0xC9CFDC, 0x9AA3B8, 0x69738E, 0x353B56);
    /// <summary>
    /// Each name goes into a picture name and is also compared in Head and Eye. A name that neither
    /// knows, such as "idle", gets open eyes and the default mouth.
    /// </summary>
    static readonly string[] Moods = ["idle", "surprised", "smile", "sad", "clean"];

    public static IEnumerable<Picture> Pictures() =>
    [
        new("img_wipeup_open", 300, 300, canvas => canvas.In(() => Whole(canvas), 132, 286, 1.06f)),
        .. Moods.Select(mood => new Picture($"wipeup_face_{mood}", 170, 140, canvas => canvas.In(() => Head(canvas, mood), 85, 246))),
        new("wipeup_body", 240, 160, canvas => canvas.In(() => Body(canvas), 120, 150)),
        new("wipeup_arm", 170, 170, canvas => canvas.In(() => Arm(canvas), -11, 243)),
        new("wipeup_hat", 140, 90, canvas => canvas.In(() => Cap(canvas), 70, 277)),
        new("wipeup_hat_winter", 140, 90, canvas => canvas.In(() => WoollenHat(canvas), 70, 277)),
        new("wipeup_squeegee", 90, 40, canvas => canvas.In(() => Blade(canvas), 45, 25)),
        new("wipeup_cradle", 324, 140, canvas => canvas.In(() => Cradle(canvas), 162, 122)),
        new("wipeup_bar", 324, 70, canvas =>
        {
            // Two rings on one radius, 13 and then 7 wide, leave a dark rim of 3 on both sides of
            // the lighter metal.
            canvas.Ring(162, 23, 16, Glazes.Silver.Line, 13);
            canvas.Ring(162, 23, 16, Glazes.Silver.Base, 7);
            Stage.Clay(canvas, Shape.Round(2, 38, 320, 20, 10), Sky, 5);
        }),
        new("wipeup_rope", 12, 244, canvas => Rope(canvas, 6, 0, 244)) { Overhang = 0 },
        new("wipeup_hoist", 12, 8, canvas => canvas.Line(6, -9, 6, 17, Glazes.Silver.Line, 7)) { Overhang = 0 },
        new("wipeup_icon", 64, 64, canvas =>
        {
            canvas.Disc(32, 32, 32, White);
            Stage.Clay(canvas, Shape.Circle(32, 31, 28), Sky, 2, 0);
        }),
        new("wipeup_icon_rope", 12, 44, canvas => Rope(canvas, 6, 6, 38)),
        new("wipeup_icon_torn", 12, 44, canvas => Rope(canvas, 6, 6, 10)),
    ];

    /// <summary>
    /// Goes from back to front: the arm passes behind the body, the head covers the top of the body
    /// from -124 to -110, and the cap covers the crown.
    /// </summary>
    static void Whole(SKCanvas canvas)
    {
        Arm(canvas);
        Body(canvas);
        Stage.Clay(canvas, Shape.Oval(-25, -3, 25, 13), Fur, 3);
        Stage.Clay(canvas, Shape.Oval(25, -3, 25, 13), Fur, 3);
        Head(canvas, "smile");
        Cap(canvas);
    }

    static void Rope(SKCanvas canvas, float x, float top, float foot)
    {
        canvas.Line(x, top, x, foot, Glazes.Wood.Line, 11);
        canvas.Line(x, top, x, foot, Glazes.Wood.Light, 7);
        // Light strands every 11 units, starting 2 below the top. The icon rope from 6 to 38 gets
        // three, at 8, 19 and 30, and the torn one to 10 gets a single strand.
        for (var y = top + 2; y < foot; y += 11)
            canvas.Line(x - 2, y + 2, x + 2, y - 1, Cream, 3);
    }

    static void Blade(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(-44, -15, 88, 10, 3), Fur.Line);
        Stage.Clay(canvas, Shape.Round(-40, -8, 80, 13, 6), Coral, 3);
    }

    /// <summary>
    /// The squeegee's handle comes first, so that the arm and the glove overlap it and the hand
    /// seems to grip it. Dark strokes lie 2 lower than the lighter ones and wider, which shades the
    /// underside of the arm.
    /// </summary>
    static void Arm(SKCanvas canvas)
    {
        canvas.Line(86, -120, 128, -206, Honey.Deep, 11);
        canvas.Line(85, -121, 127, -207, Honey.Light, 6);
        canvas.In(() => Blade(canvas), 130, -210, .9f, 26);
        canvas.Line(36, -98, 92, -134, Fur.Deep, 27);
        canvas.Line(36, -100, 92, -136, Fur.Base, 23);
        Stage.Clay(canvas, Shape.Circle(95, -139, 16), Coral, 3);
    }

    /// <summary>
    /// Holds only the left arm; the other is drawn by Arm, so that it can be a picture of its own.
    /// The tail and this arm come before the torso, which hides where they join it.
    /// </summary>
    static void Body(SKCanvas canvas)
    {
        var tail = Shape.Svg("M-30 -40 C-100 -30 -124 -90 -102 -128 C-70 -120 -64 -84 -28 -80Z");
        Stage.Clay(canvas, tail, Fur, 3);
        // The bands are straight strokes longer than the tail is wide, so they need the clip.
        canvas.Clipped(tail, () => canvas.Line(Shape.Svg("M-124 -92 L-76 -120 M-104 -48 L-58 -96"), Fur.Line, 14));
        canvas.Line(-36, -96, -62, -52, Fur.Deep, 27);
        canvas.Line(-36, -98, -62, -54, Fur.Base, 23);
        Stage.Clay(canvas, Shape.Round(-48, -124, 96, 120, 42), Fur, 3);
        Stage.Clay(canvas, Shape.Round(-48, -70, 96, 66, 20).And(Shape.Round(-29, -100, 58, 50, 10)), Glazes.Navy, 3, .15f);
        canvas.Disc(-18, -89, 5, Honey.Light);
        canvas.Disc(18, -89, 5, Honey.Light);
    }

    static void Head(SKCanvas canvas, string mood)
    {
        int[] sides = [-1, 1];
        // Multiplying x by -1 and 1 mirrors the ears. They come before the skull, which covers
        // their lower corners.
        foreach (var side in sides)
        {
            Stage.Clay(canvas, Shape.Corners(side * 68, -180, side * 70, -242, side * 16, -214).Softened(14), Fur, 2, .1f);
            canvas.Fill(Shape.Corners(side * 59, -196, side * 60, -226, side * 34, -210).Softened(7), Fur.Line);
        }
        Stage.Clay(canvas, Shape.Svg(
            "M0 -222 C44 -222 66 -196 80 -152 C58 -118 30 -110 0 -110 C-30 -110 -58 -118 -80 -152 C-66 -196 -44 -222 0 -222Z"), Fur, 4);
        foreach (var side in sides)
        {
            // The angle is multiplied by side as well; otherwise both patches would tilt the same
            // way instead of mirroring each other.
            canvas.Fill(Shape.Oval(0, -4, 33, 25).Turned(side * 18).Moved(side * 33, -163), White);
            canvas.Fill(Shape.Oval(0, 0, 30, 19).Turned(side * 18).Moved(side * 34, -160), Fur.Line);
            Eye(canvas, side * 29, mood);
        }
        canvas.Fill(Shape.Oval(0, -135, 28, 21), White);
        canvas.Fill(mood switch
        {
            "surprised" => Shape.Oval(0, -126, 7, 9),
            "sad" => Shape.Svg("M-12 -121 Q0 -138 12 -121 Q0 -127 -12 -121Z"),
            _ => Shape.Svg("M-13 -133 Q0 -129 13 -133 Q10 -118 0 -118 Q-10 -118 -13 -133Z"),
        }, Coral.Deep);
        canvas.Fill(Shape.Oval(0, -145, 10, 7), Fur.Line);
    }

    static void Eye(SKCanvas canvas, float x, string mood)
    {
        // && binds tighter than ||, so "clean" closes only the eye at x -29 and leaves the one at
        // 29 open, which makes a wink. The arcs for "sad" and the others start half a turn apart,
        // at 20 and 200, so one curve is the other upside down.
        if (mood is "smile" or "sad" || mood == "clean" && x < 0)
        {
            canvas.Arc(x, mood == "sad" ? -166 : -158, 9, mood == "sad" ? 20 : 200, 140, White, 5);
            return;
        }
        canvas.Disc(x, -163, mood == "surprised" ? 14 : 11, White);
        // The pupil moves right and the glint left for both eyes without mirroring, so they look
        // the same way. Surprise widens the white from 11 to 14 and shrinks the pupil from 7 to 4.
        canvas.Disc(x + 1, -164, mood == "surprised" ? 4 : 7, Fur.Line);
        canvas.Disc(x - 1, -167, 2.4f, White);
    }

    static void Cap(SKCanvas canvas)
    {
        Stage.Clay(canvas, Shape.Svg("M-42 -204 C-42 -256 42 -256 42 -204Z"), Coral, 2, .2f);
        Stage.Clay(canvas, Shape.Round(-44, -210, 108, 14, 7), Coral, 4);
    }

    /// <summary>
    /// Its dome stands on the same two points as that of Cap, and both pictures use the same move,
    /// so the hats can be swapped without shifting.
    /// </summary>
    static void WoollenHat(SKCanvas canvas)
    {
        Stage.Clay(canvas, Shape.Svg("M-42 -204 C-42 -268 42 -268 42 -204Z"), Leaf, 2, .2f);
        Stage.Layer(canvas, Shape.Round(-48, -214, 96, 20, 10).And(Shape.Circle(0, -258, 13)), White);
    }

    static void Cradle(SKCanvas canvas)
    {
        // The bucket reaches down to -30 and goes first, so the cradle's front from -56 hides its
        // lower part and it seems to stand inside.
        Stage.Clay(canvas, Shape.Corners(68, -92, 124, -92, 118, -30, 74, -30).Softened(6), Sky, 3);
        canvas.Fill(Shape.United(Shape.Circle(78, -94, 13), Shape.Circle(96, -101, 16), Shape.Circle(114, -94, 13)), White);
        Stage.Clay(canvas, Shape.Round(-150, -56, 300, 62, 16), Honey, 9, .4f);
        // Eight slanted stripes from -130 to 122. Their outer corners lie at -140 and 140, so they
        // stay within the front, which spans -150 to 150.
        for (var x = -130; x < 140; x += 36)
            canvas.Fill(Shape.Corners(x, -26, x + 18, -26, x + 8, -8, x - 10, -8), Fur.Line);
        Stage.Clay(canvas, Shape.Round(-160, -62, 320, 17, 8), Honey, 4);
        Stage.Clay(canvas, Shape.Oval(-80, -60, 18, 14), Coral, 3);
    }
}
