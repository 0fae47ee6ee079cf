/*
 * Draws the shop's goods as small vector figures and wraps them as pictures of one common size.
 * Pictures lists them; both the hand-drawn goods and those taken from Icons pass through Good,
 * which scales a figure and sets its origin near the bottom middle of the frame. The figures are
 * layered from back to front, mostly through Body, which gives their parts the same sideways light
 * and a thin outline. Glove, Milk and Ketchup are also called by TidyMartArt at other scales, so
 * changing them alters its pictures as well.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The twenty goods of Tidy Mart, and its glove. A good stands on the origin, up to 60 wide and 110 high.</summary>
static class TidyMartGoods
{
    static readonly Tone Cherry = ToneOf(Red), Tangerine = ToneOf(Orange), Lemon = ToneOf(Yellow), Lime = ToneOf(Green),
        Marine = ToneOf(Blue);
    static readonly Tone Crust = Glazes.Of("crust", 0xF5A545, 0xD9701A, 0x8F4208, 0x63341C);
    static readonly Tone Cocoa = Glazes.Of("cocoa", 0x9A5A3A, 0x6E3620, 0x4A2014, 0x30120A);

    /// <summary>
    /// The names end in a colour, four goods to each of five colours. Good puts "obj_" before them,
    /// so "milk_blue" becomes "obj_milk_blue".
    /// </summary>
    public static IEnumerable<Picture> Pictures(Icons icons)
    {
        return
        [
            Good("ketchup_red", Ketchup),
            Icon("popcorn_red", "1f37f", 92),
            Good("cola_red", Cola),
            Icon("clock_red", "23f0", 74),
            Good("orangejuice_orange", Juice),
            Icon("carrot_orange", "1f955", 84, turn: -42, y: -52),
            Good("bread_orange", Bread),
            Good("candy_orange", Lolly),
            Good("mustard_yellow", Mustard),
            Good("icecream_yellow", IceCream),
            Icon("banana_yellow", "1f34c", 78),
            Good("chocolate_yellow", Chocolate),
            Good("can_green", canvas => Can(canvas, Lime, "M-30 -28 C-6 -18 4 -58 30 -50")),
            Icon("avocado_green", "1f951", 78, turn: -38, y: -35),
            Good("pet_green", canvas => Bottle(canvas, Lime, "M-11 -32 Q-11 -47 11 -46 Q10 -30 -11 -32 L2 -40")),
            Good("chip_green", Chips),
            Good("milk_blue", Milk),
            Good("pet_blue", canvas => Bottle(canvas, Marine, "M-14 -38 q5 -7 9 0 t9 0 t9 0")),
            Good("sprayer_blue", Sprayer),
            Good("can_blue", canvas => Can(canvas, Marine, "M-30 -36 L-12 -50 L0 -34 L12 -50 L30 -36")),
        ];

        // Without a y the icon is raised by 46% of its size, so 92 gives about -42. The turned
        // carrot and avocado pass their own y instead.
        Picture Icon(string name, string icon, float size, float turn = 0, float? y = null) =>
            Good(name, canvas => icons.Draw(canvas, icon, 0, y ?? -size * .46f, size, turn, shadow: 0));
    }

    /// <summary>
    /// The scale of size / 132 leaves a margin around a figure that runs from -62 to 52: at 260 it
    /// is about 1.97, which makes the glove some 225 high.
    /// </summary>
    public static Picture GloveIcon(string name, float size) =>
        new(name, size, size, canvas => canvas.In(() => Glove(canvas), size * .56f, size * .53f, size / 132, -14));

    /// <summary>Around its palm, about 120 high.</summary>
    public static void Glove(SKCanvas canvas)
    {
        // The fingers reach down into the palm and overlap each other by one unit, so the union is
        // a single shape and the outline runs around the whole hand, not around each finger.
        var hand = Shape.United(
            Shape.Round(-30, -22, 60, 60, 22), Shape.Round(-30, -52, 16, 60, 8), Shape.Round(-15, -62, 16, 60, 8),
            Shape.Round(0, -58, 16, 60, 8), Shape.Round(15, -46, 15, 60, 8),
                Shape.Corners(-22, 30, -58, -6, -44, -19, -18, 4).Softened(10));
        var cuff = Shape.Round(-32, 32, 64, 20, 9);
        canvas.Outlined(hand, Ink.Down(-62, 38, Honey.Light, Honey.Base), Honey.Line, 2.5f);
        // Creases at -15, 0 and 15, where neighbouring fingers meet, since the union leaves no
        // line between them there.
        for (var x = -15; x <= 15; x += 15)
            canvas.Line(x, -40, x, -16, Honey.Deep, 2.5f);
        canvas.Outlined(cuff, Ink.Down(32, 52, Glazes.Pink.Light, Glazes.Pink.Base), Glazes.Pink.Line, 2.5f);
    }

    public static void Milk(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(-20, -104, 40, 12, 3), Sky.Deep);
        Body(canvas, Shape.Corners(-20, -95, 20, -95, 27, -72, -27, -72).Softened(3), Sky);
        // Body outlines with the deep colour, so replacing only Deep gives a white carton with a
        // blue edge. Its top at -74 covers the foot of the sloping part at -72.
        Body(canvas, Shape.Round(-27, -74, 54, 73, 5), Plain with { Deep = Sky.Deep });
        // T mirrors the control point of the curve before it, from (-12, -40) to (12, -20), so the
        // milk rises on the left and dips on the right.
        canvas.Fill(Shape.Svg("M-27 -30 Q-12 -40 0 -30 T27 -30 L27 -5 Q27 -1 22 -1 L-22 -1 Q-27 -1 -27 -5Z"),
            Ink.Down(-36, 0, Sky.Base, Sky.Deep));
        canvas.Fill(Drop(-54), Sky.Base);
    }

    public static void Ketchup(SKCanvas canvas)
    {
        Body(canvas, Shape.Corners(-3, -108, 3, -108, 8, -86, -8, -86).Softened(3), Cherry);
        Body(canvas, Shape.Round(-24, -80, 48, 79, 15), Cherry);
        // Spans -90 to -78 and so bridges the gap between the spout, which ends at -86, and the
        // bottle, which starts at -80.
        Body(canvas, Shape.Round(-16, -90, 32, 12, 4), Plain);
        canvas.Fill(Shape.Oval(0, -38, 17, 21), Cream);
        canvas.Fill(Drop(-38), Cherry.Base);
        Shine(canvas, -15, -68);
    }

    public static void Juice(SKCanvas canvas)
    {
        // The same path is stroked 8 wide and then 5 wide, which leaves a dark rim of 1.5 on each
        // side. The carton follows, so it hides the straw's lower end.
        canvas.Line(Shape.Svg("M8 -76 L10 -98 L24 -102"), Tangerine.Deep, 8);
        canvas.Line(Shape.Svg("M8 -76 L10 -98 L24 -102"), White, 5);
        Body(canvas, Shape.Round(-26, -78, 52, 77, 6), Tangerine);
        canvas.Disc(0, -38, 20, Cream);
        // Six wedges of 50 degrees on a step of 60 leave gaps of 10 between the slices. The tips
        // sit 2 from the centre and the outer corners at 18, inside the disc of 20.
        for (var i = 0; i < 6; i++)
            canvas.Fill(Shape.Polygon(Shape.At(i * 60 + 30, 2), Shape.At(i * 60 + 5, 18), Shape.At(i * 60 + 55, 18))
                .Moved(0, -38), Tangerine.Base);
        Shine(canvas, -18, -70);
    }

    /// <summary>
    /// Scale and origin fit the largest good allowed: 60 wide becomes 71.4 of 72, and 110 high
    /// becomes 130.9 above the foot at 131. A larger drawing would leave the frame.
    /// </summary>
    static Picture Good(string name, Action<SKCanvas> draw) =>
        new("obj_" + name, 72, 132, canvas => canvas.In(() => draw(canvas), 36, 131, 1.19f));

    /// <summary>
    /// The deep colour is given twice, so it serves as the line colour as well.
    /// </summary>
    static Tone ToneOf(Glass glass) => new(glass.Name, glass.Light, glass.Base, glass.Deep, glass.Deep);

    static SKPath Drop(float y) => Shape.Svg("M0 -13 C4 -6 10 -1 10 4 A10 10 0 0 1 -10 4 C-10 -1 -4 -6 0 -13Z").Moved(0, y);

    /// <summary>
    /// The blend runs from x -30 to 30 whatever the width of the shape, so a narrow cap and a wide
    /// bottle take the same shade at the same x. Shapes should therefore be placed around x 0
    /// before they come here.
    /// </summary>
    static void Body(SKCanvas canvas, SKPath shape, Tone tone) =>
        canvas.Outlined(shape, Ink.Across(-30, 30, tone.Light, tone.Base, tone.Base.To(tone.Deep, .3f)), tone.Deep, 1);

    static void Shine(SKCanvas canvas, float x, float y) => canvas.Line(x, y, x, y + 8, White.Fade(.8f), 4);

    static void Cola(SKCanvas canvas)
    {
        var glass = Shape.Svg("M-7 -100 L7 -100 C7 -80 20 -76 20 -58 C20 -40 14 -32 19 -14 Q21 -1 10 -1 L-10 -1 Q-21 -1 -19 -14 "
            + "C-14 -32 -20 -40 -20 -58 C-20 -76 -7 -80 -7 -100Z");
        Body(canvas, glass, Cocoa);
        Body(canvas, Shape.Round(-10, -108, 20, 10, 3), Cherry);
        Body(canvas, Shape.Round(-21, -66, 42, 36, 4), Cherry);
        canvas.Fill(Shape.Star(5, 13, 6).Moved(0, -47), White);
    }

    static void Bread(SKCanvas canvas)
    {
        Body(canvas, Shape.Round(-19, -106, 38, 105, 19), Crust);
        // Four slashes, at -82, -62, -42 and -22, each rising 10 units to the right.
        for (var y = -82; y < -10; y += 20)
            canvas.Line(-9, y + 5, 9, y - 5, Sand, 6);
    }

    static void Lolly(SKCanvas canvas)
    {
        Body(canvas, Shape.Round(-4, -56, 8, 55, 4), Plain);
        Body(canvas, Shape.Circle(0, -74, 28), Tangerine);
        // A spiral of 22 points, 36 degrees apart, makes 2.1 turns while its radius grows from 1
        // to 23.05. With half the stroke that is 25.3, inside the sweet's radius of 28.
        canvas.Line(Shape.Through([.. Enumerable.Range(0, 22).Select(i => Shape.At(i * 36, 1 + i * 1.05f))]).Moved(0, -74), White, 4.5f);
        Body(canvas, Shape.Corners(0, -40, 17, -47, 17, -31).Softened(3).Mirrored(), Tangerine);
    }

    static void Mustard(SKCanvas canvas)
    {
        Body(canvas, Shape.Round(-28, -62, 56, 61, 18), Lemon);
        Body(canvas, Shape.Round(-23, -74, 46, 15, 5), Glazes.Wood);
        canvas.Fill(Shape.Round(-20, -46, 40, 28, 8), Cream);
        canvas.Line(Shape.Svg("M-13 -29 l6 -7 l7 8 l7 -8 l6 7"), Lemon.Deep, 4);
    }

    static void IceCream(SKCanvas canvas)
    {
        var cone = Shape.Corners(-21, -58, 21, -58, 0, 3).Softened(5);
        Body(canvas, cone, Glazes.Wood);
        // Each pass draws a pair of crossing diagonals wider than the cone, so the clip is what
        // keeps the lattice inside. It starts above the rim at -58 so that the top corners are
        // filled too.
        for (var y = -64; y < 0; y += 13)
            canvas.Clipped(cone, () => canvas.Line(Shape.Svg($"M-24 {y} l48 26 M24 {y} l-48 26"), Glazes.Wood.Deep, 1.5f));
        // The scoops come after the cone to hide its rim, and go from the bottom up so that each
        // sits over the one below.
        Body(canvas, Shape.Round(-27, -72, 54, 20, 10), Lemon);
        Body(canvas, Shape.Round(-21, -87, 42, 19, 10), Lemon);
        Body(canvas, Shape.Svg("M-14 -88 Q-14 -98 0 -100 Q5 -103 4 -108 Q17 -100 14 -88 Q0 -80 -14 -88Z"), Lemon);
    }

    static void Chocolate(SKCanvas canvas)
    {
        Body(canvas, Shape.Round(-23, -100, 46, 60, 4), Cocoa);
        // Integer arithmetic lays out two columns 21 apart and two rows 18 apart: i = 3 gives x 2
        // and y -78.
        for (var i = 0; i < 4; i++)
            canvas.Fill(Shape.Round(-19 + i % 2 * 21, -96 + i / 2 * 18, 17, 14, 2), Cocoa.Light);
        Body(canvas, Shape.Round(-26, -58, 52, 57, 4), Lemon);
        Body(canvas, Shape.Corners(-28, -68, 28, -58, 27, -48, -27, -56), Glazes.Silver);
        canvas.Fill(Shape.Oval(0, -25, 16, 10), Cocoa.Base);
    }

    /// <summary>
    /// The coloured tin is shorter than the silver one beneath it, which leaves 6 units of metal at
    /// the top and 4 at the foot. A stripe may run past the sides, as both given here do at 30
    /// against 25, because it is clipped to the tin.
    /// </summary>
    static void Can(SKCanvas canvas, Tone tone, string stripe)
    {
        var tin = Shape.Round(-25, -76, 50, 71, 9);
        Body(canvas, Shape.Round(-21, -82, 42, 81, 5), Glazes.Silver);
        Body(canvas, tin, tone);
        canvas.Clipped(tin, () => canvas.Line(Shape.Svg(stripe), White, 11));
        Shine(canvas, -16, -68);
    }

    /// <summary>
    /// Unlike the stripe of a can, the mark is not clipped, so its path has to stay within the
    /// white label, from -23 to 23 across and -52 to -25 down.
    /// </summary>
    static void Bottle(SKCanvas canvas, Tone tone, string mark)
    {
        Body(canvas, Shape.Svg(
            "M-9 -96 L9 -96 C9 -80 23 -80 23 -62 L23 -12 Q23 -1 12 -1 L-12 -1 Q-23 -1 -23 -12 L-23 -62 C-23 -80 -9 -80 -9 -96Z"), tone);
        Body(canvas, Shape.Round(-11, -107, 22, 12, 4), Plain);
        canvas.Fill(Shape.Round(-23, -52, 46, 27, 0), White);
        canvas.Line(Shape.Svg(mark), tone.Base, 3.5f);
        Shine(canvas, -13, -72);
    }

    static void Chips(SKCanvas canvas)
    {
        Body(canvas, Shape.Svg("M-29 -92 L29 -92 Q22 -78 28 -48 Q30 -22 24 -12 L29 -1 L-29 -1 L-24 -12 Q-30 -22 -28 -48 Q-22 -78 -29 -92Z"),
            Lime);
        canvas.Line(-25, -84, 25, -84, Lime.Deep, 2);
        canvas.Line(-24, -9, 24, -9, Lime.Deep, 2);
        canvas.Line(-13, -70, 13, -70, White, 7);
        // Built at the origin, turned and only then moved, so the centre of the chip lands on (-4,
        // -44) whatever its angle.
        Body(canvas, Shape.Oval(0, 0, 17, 12).Turned(-30).Moved(-4, -44), Lemon);
        Body(canvas, Shape.Oval(0, 0, 15, 10).Turned(20).Moved(5, -30), Lemon);
    }

    static void Sprayer(SKCanvas canvas)
    {
        // The trigger comes first so the bottle's neck and head overlap it; the nozzle comes after
        // the head to cover its left end.
        canvas.Line(Shape.Svg("M-12 -90 Q-12 -78 -20 -72"), Marine.Deep, 5);
        Body(canvas, Shape.Svg("M-3 -78 L15 -78 C15 -58 27 -52 27 -12 Q27 -1 16 -1 L-14 -1 Q-25 -1 -25 -14 C-25 -46 -3 -52 -3 -78Z"), Sky);
        Body(canvas, Shape.Round(-5, -90, 22, 14, 3), Marine);
        Body(canvas, Shape.Svg("M-22 -106 L12 -106 Q25 -104 27 -89 L-22 -92Z"), Plain with { Deep = Marine.Deep });
        Body(canvas, Shape.Round(-30, -106, 10, 14, 3), Marine);
        Stage.Sparkle(canvas, 2, -27, 16);
    }
}
