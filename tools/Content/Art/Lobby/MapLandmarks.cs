/*
 * Draws landmarks, a pond and grass for the map out of simple layered shapes. Each building is
 * laid out in fixed units with the ground at y = 0 and up as negative y, and the scale at the end
 * of its method fits it to the height asked for. Painting goes from back to front, usually
 * starting with Ground for the shadow on the floor. RightHalf darkens the side away from the light
 * and has to follow whatever it should darken.
 */
namespace Orbolo.Content.Art;

/// <summary>What people built beside the map's road, in cut paper: the left half lies in the light. Each stands on the origin.</summary>
static class MapLandmarks
{
    static readonly SKColor Shade = Palette.Shadow.Fade(.13f);

    /// <summary>
    /// The layout is 106 units high, so a height of 132 scales it by about 1.25. Line widths and
    /// shadows inside are given in these units too.
    /// </summary>
    public static void Windmill(SKCanvas canvas, float height) => canvas.In(() =>
    {
        Ground(canvas, 34);
        var tower = Shape.Corners(-21, 0, -13, -60, 13, -60, 21, 0).Softened(3);
        Stage.Layer(canvas, tower, Palette.White, Palette.Cream);
        RightHalf(canvas, tower);
        canvas.Fill(Shape.Round(-7, -20, 14, 22, 7), Palette.Coral.Deep);
        canvas.Disc(0, -38, 4.5f, Palette.LagoonLight);
        // The box cuts the circle at -57, which leaves a dome. It reaches 3 below the tower's top
        // at -60, so no gap opens between them.
        var cap = Shape.Circle(0, -58, 17).Within(Shape.Box(new SKRect(-20, -80, 20, -57)));
        Stage.Layer(canvas, cap, Palette.Coral.Light, Palette.Coral.Base);
        RightHalf(canvas, cap);
        // Each sail is drawn pointing up from the hub and then turned, to 28, 118, 208 and 298
        // degrees. The cloth lies right of its spar, so after turning, all four trail the same way
        // round. The hub comes last to hide where the spars meet.
        for (var sail = 0; sail < 4; sail++)
            canvas.In(() =>
            {
                canvas.Line(0, 0, 0, -40, Palette.Clay, 2.4f);
                Stage.Layer(canvas, Shape.Round(1, -41, 10, 30, 2), Palette.White, Palette.Sand, shadow: .14f);
            }, 0, -64, turn: 28 + 90 * sail);
        canvas.Disc(0, -64, 4, Palette.Honey.Deep);
    }, scale: height / 106);

    public static void Lighthouse(SKCanvas canvas, float height) => canvas.In(() =>
    {
        Ground(canvas, 38);
        // All three stones reach down to 7, and the box cuts them off at 2 to give the rock a flat
        // foot.
        var rock = Shape.United(Shape.Circle(-20, -6, 13), Shape.Circle(2, -9, 16), Shape.Circle(22, -4, 11))
            .Within(Shape.Box(new SKRect(-40, -40, 40, 2)));
        Stage.Layer(canvas, rock, Palette.Clay.To(Palette.White, .3f), Palette.Clay);
        var tower = Shape.Corners(-15, -14, -9, -74, 9, -74, 15, -14).Softened(2);
        Stage.Layer(canvas, tower, Palette.White, Palette.Cream);
        // The stripes are 40 wide, more than the tower, so the clip trims them to its slanting
        // sides. They come before RightHalf, which then shades them along with the wall.
        canvas.Clipped(tower, () =>
        {
            foreach (var y in (float[])[-64, -42, -20])
                canvas.Fill(Shape.Box(new SKRect(-20, y, 20, y + 11)), Palette.Coral.Base);
        });
        RightHalf(canvas, tower);
        // The glow is laid down before the lamp, gallery and roof, so these stay crisp in front of
        // it.
        Stage.Halo(canvas, 0, -82, 26, Palette.Honey.Light, .9f);
        canvas.Fill(Shape.Round(-7, -89, 14, 14, 2), Palette.Honey.Light);
        canvas.Fill(Shape.Round(-13, -77, 26, 4.5f, 2), Palette.LagoonDeep);
        Stage.Layer(canvas, Shape.Corners(-11, -87, 0, -100, 11, -87).Softened(2), Palette.Coral.Base, Palette.Coral.Deep);
    }, scale: height / 104);

    public static void Igloo(SKCanvas canvas, float height) => canvas.In(() =>
    {
        var ice = Palette.Hex(0xA9D3EE);
        // Cutting the full circles of dome, porch and doorway at y = 0 with this one box leaves
        // half circles on the same ground line.
        var ground = Shape.Box(new SKRect(-60, -60, 60, 0));
        Ground(canvas, 50);
        var dome = Shape.Circle(-4, 0, 42).Within(ground);
        Stage.Layer(canvas, dome, Palette.White, Palette.Hex(0xD3E8F7));
        canvas.Clipped(dome, () =>
        {
            foreach (var y in (float[])[-12, -23, -33])
                canvas.Line(-50, y, 50, y, ice, 1.6f);
            // Upright joints stand 20 apart and shift from row to row: -32 and -12, then -24 and
            // -4, then -14 and 6, like laid bricks. Each starts on the line below it and rises 11.
            foreach (var (x, y) in ((float, float)[])[(-32, 0), (-12, 0), (-24, -12), (-4, -12), (-14, -23), (6, -23)])
                canvas.Line(x, y, x, y - 11, ice, 1.6f);
        });
        var porch = Shape.Circle(20, 0, 23).Within(ground);
        Stage.Layer(canvas, porch, Palette.White, Palette.Hex(0xC4DFF2));
        canvas.Fill(Shape.Circle(23, 0, 14).Within(ground), Ink.Down(-14, 0, Palette.Sky.Line, Palette.Honey.Light));
    }, scale: height / 62);

    public static void Pyramids(SKCanvas canvas, float height) => canvas.In(() =>
    {
        // The small pyramid goes first because the large one overlaps it, between x = -12 and 40.
        Pyramid(26, 38, 42);
        Pyramid(-12, 52, 66);

        void Pyramid(float x, float half, float top)
        {
            var stone = Shape.Corners(x - half, 0, x, -top, x + half, 0).Softened(3);
            Stage.Layer(canvas, stone, Palette.Hex(0xFFE2A6), Palette.Hex(0xF2B96C));
            canvas.Clipped(stone, () =>
            {
                // The dark face runs from the peak to the right foot. It overshoots by 4, and the
                // clip trims it to the softened outline.
                canvas.Fill(Shape.Corners(x, -top - 4, x + half + 4, 0, x + half * .3f, 0), Palette.Hex(0xC97F3E).Fade(.5f));
                // Courses start 16 below the peak and stop short of the ground: the large pyramid
                // gets lines at -50, -38, -26 and -14, the small one at -26 and -14.
                for (var y = -top + 16; y < -4; y += 12)
                    canvas.Line(x - half, y, x + half, y, Palette.Hex(0xB86B30).Fade(.16f), 1.4f);
            });
        }
    }, scale: height / 74);

    /// <summary>A pond with lily pads and reeds. Its middle lies a little above the origin.</summary>
    public static void Pond(SKCanvas canvas, float width) => canvas.In(() =>
    {
        var water = Shape.United(Shape.Oval(-14, -17, 42, 14), Shape.Oval(18, -14, 36, 13));
        // Drawn before the water, which covers the inner half of the line and leaves a pale rim of
        // 3.5.
        canvas.Line(water, Palette.White.Fade(.5f), 7);
        canvas.Fill(water, Ink.Down(-32, 0, Palette.Hex(0x7CCFE6), Palette.Hex(0xA9E6EE)));
        canvas.InnerShadow(water, 4, 5, .2f);
        canvas.Line(-34, -16, -16, -16, Palette.White.Fade(.75f), 2.4f);
        canvas.Line(22, -7, 34, -7, Palette.White.Fade(.75f), 2.4f);
        foreach (var (x, y) in ((float, float)[])[(-4, -10), (10, -21)])
        {
            canvas.Fill(Shape.Oval(x, y, 6.5f, 3), Palette.Leaf.Base.To(Palette.LagoonLight, .2f));
            canvas.Disc(x + 1, y - 1.6f, 1.8f, Palette.Pink.Light);
        }
        foreach (var (x, length) in ((float, float)[])[(42, 24), (47, 31), (51, 20)])
        {
            canvas.Line(x, -10, x + 2, -10 - length, Palette.Leaf.Deep, 1.6f);
            // The head of a reed overlaps the tip of its stalk. With a length of 24 the stalk ends
            // at -34 and the head runs from -29 to -35.
            canvas.Line(x + 1.5f, -5 - length, x + 2, -11 - length, Palette.Hex(0x8A5A44), 3.6f);
        }
    }, scale: width / 116);

    /// <summary>Blades of grass that darken any ground.</summary>
    public static void Tuft(SKCanvas canvas)
    {
        foreach (var (x, tip, height) in ((float, float, float)[])[(-7, -12, 10), (-2, -4, 16), (3, 6, 14), (7, 13, 9)])
        {
            // Path data needs a point as decimal mark. Plain interpolation would follow the
            // machine's culture, and a comma, as in 5,4 for 5.4, would be read as two numbers.
            var blade = FormattableString.Invariant(
                $"M{x - 2} 0Q{x - 1} {-height * .6f} {tip} {-height}Q{x + 2.4f} {-height * .5f} {x + 2} 0Z");
            canvas.Fill(Shape.Svg(blade), Palette.LagoonDark.Fade(.2f));
        }
    }

    /// <summary>
    /// The oval is flat, .16 of its half width, and sits 2 to the right, away from the light.
    /// </summary>
    static void Ground(SKCanvas canvas, float half) => canvas.Fill(Shape.Oval(2, 0, half, half * .16f), Palette.Shadow.Fade(.14f));

    /// <summary>
    /// The shade starts .12 of the width right of the middle, so it covers the outer 38 percent: on
    /// the windmill's tower, 42 wide, from about x = 5. Cutting it with the shape keeps it inside
    /// the outline.
    /// </summary>
    static void RightHalf(SKCanvas canvas, SKPath shape)
    {
        var area = shape.TightBounds;
        canvas.Fill(shape.Within(Shape.Box(new SKRect(area.MidX + area.Width * .12f, area.Top, area.Right, area.Bottom))), Shade);
    }
}
