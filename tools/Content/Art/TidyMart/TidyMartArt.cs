/*
 * Builds two atlases of vector pictures for the shop: one with its scene, furniture and goods, and
 * one with a single lobby picture. Make pairs a name and a size with a drawing delegate, so each
 * draw method must keep to the coordinates of the size listed there. The pieces share the Paint
 * and Shelving tones, and the goods come from TidyMartGoods, whose drawings Hero and Three also
 * place directly. Within a draw method later calls cover earlier ones, so their order is part of
 * the picture.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>Tidy Mart: a corner shop with mint walls, a pink awning and cream shelves.</summary>
static class TidyMartArt
{
    static readonly Tone Paint = Glazes.Of("paint", 0x9AF0D2, 0x43CBA6, 0x1F977E, 0x0F5E56);
    static readonly Tone Shelving = Glazes.Of("shelving", 0xFFFFFF, 0xFFF3DE, 0xD9AE80, 0x92532F);

    /// <summary>
    /// Icons are handed on to the ground and the goods, which draw some of their parts from them.
    /// The current card shifts the pink tone one step lighter, with white as its light, the pink
    /// light as its base and the pink base as its deep, and keeps the pink line.
    /// </summary>
    [Found]
    public static Atlas Make(Icons icons) => new("TidyMart",
    [
        Stage.Scene("mart_scene", 400, Wall),
        Stage.Foreground("mart_ground", 520, canvas => Ground(canvas, icons)),
        Bar("mart_back", 60, 60, canvas => canvas.Fill(Shape.Round(0, 0, 60, 60, 0), Hex(0xEBC08C))) with { Overhang = 0 },
        Bar("mart_top", 80, 46, canvas => Stage.Clay(canvas, Shape.Round(0, 0, 80, 38, 14), Paint, 8)),
        Bar("mart_floor", 80, 40, Floor) with { Overhang = 0 },
        Bar("mart_counter", 120, 76, canvas => Stage.Clay(canvas, Shape.Round(0, 0, 120, 70, 35), Shelving), edge: 40),
        Bar("mart_feet", 240, 40, Feet, edge: 100),
        new("mart_wall", 24, 160, canvas => canvas.Fill(Shape.Round(0, 0, 24, 160, 0), Shelving.Base)) { Overhang = 0 },
        new("mart_shade", 200, 160, Shade) { Overhang = 0 },
        new("mart_shutter", 712, 740, Shutter) { Density = 1.25f },
        new("mart_strip", 704, 136, Strip),
        new("mart_three", 200, 150, Three),
        Card("mart_card", Shelving),
        Card("mart_card_now", Glazes.Pink with { Light = White, Base = Glazes.Pink.Light, Deep = Glazes.Pink.Base }),
        Card("mart_card_grand", Honey),
        ChestArt.GiftIcon("mart_chest1", Paint, Honey, size: 74),
        ChestArt.GiftIcon("mart_chest_grand", Glazes.Pink, Paint, size: 78) with { Density = 4 },
        .. ChestArt.GiftParts("mart_final_cap", "mart_final_body", Glazes.Pink, Paint),
        TidyMartGoods.GloveIcon("mart_glove", 260),
        .. TidyMartGoods.Pictures(icons),
    ]);

    /// <summary>What the lobby shows too.</summary>
    [Found]
    public static Atlas MakeIcons() => new("TidyMartIcons", [new Picture("mart_hero", 280, 280, Hero)]);

    /// <summary>
    /// The edge must hold whatever may not stretch at either end, leaving a plain middle. The feet
    /// are 240 wide with an edge of 100, so their legs at 40 to 84 and 156 to 200 stay whole and 40
    /// units remain between.
    /// </summary>
    static Picture Bar(string name, float width, float height, Action<SKCanvas> draw, float edge = 26) =>
        new(name, width, height, draw) { Border = new(edge, 0, edge, 0) };

    static Picture Card(string name, Tone tone) => new(name, 116, 116, canvas => Stage.Clay(canvas, Shape.Round(0, 0, 116, 110, 20), tone));

    static void Hero(SKCanvas canvas)
    {
        canvas.In(() => TidyMartGoods.Ketchup(canvas), 62, 250, 1.7f, -14);
        canvas.In(() => TidyMartGoods.Milk(canvas), 134, 244, 2.25f, 6);
        canvas.In(() => TidyMartGoods.Glove(canvas), 196, 206, 1.25f, -38);
    }

    /// <summary>
    /// Cartons stand at x 36, 100 and 164. At scale 1.1 each is 59.4 wide, so a step of 64 leaves a
    /// gap of 4.6, and the shelf is drawn last to cover their feet.
    /// </summary>
    static void Three(SKCanvas canvas)
    {
        for (var x = 36; x < 200; x += 64)
            canvas.In(() => TidyMartGoods.Milk(canvas), x, 126, 1.1f);
        Stage.Clay(canvas, Shape.Round(0, 126, 200, 16, 8), Paint);
    }

    static void Floor(SKCanvas canvas)
    {
        canvas.Fill(Shape.Round(0, 0, 80, 28, 0), Ink.Down(0, 28, Hex(0xF6D9AC), Hex(0xFFE9C4)));
        // Starts at 27, one unit above the end of the blend, so no gap shows between them; the
        // white line then runs along the join.
        canvas.Fill(Shape.Round(0, 27, 80, 13, 0), Shelving.Base);
        canvas.Line(0, 27, 80, 27, White, 2);
    }

    /// <summary>The dark under the shelf above and beside the walls.</summary>
    static void Shade(SKCanvas canvas)
    {
        var niche = Shape.Round(0, 0, 200, 147, 0);
        canvas.Fill(niche, Ink.Down(0, 70, Shadow.Fade(.26f), Shadow.Fade(0)));
        canvas.Fill(Shape.Corners(0, 0, 14, 0, 14, 120, 0, 147), Shadow.Fade(.12f));
        canvas.Fill(Shape.Corners(200, 0, 186, 0, 186, 120, 200, 147), Shadow.Fade(.08f));
    }

    static void Feet(SKCanvas canvas)
    {
        foreach (var x in (float[])[40, 156])
            canvas.Fill(Shape.Round(x, 0, 44, 38, 10), Glazes.Wood.Deep);
        // Starts above the picture at -10 and reaches down to 12, so it hides the tops of the legs
        // drawn before it.
        Stage.Clay(canvas, Shape.Round(0, -10, 240, 22, 10), Shelving, 9, .4f);
    }

    static void Strip(SKCanvas canvas)
    {
        var well = Shape.Round(0, 0, 704, 136, 30);
        canvas.Fill(well, Paint.Deep);
        canvas.InnerShadow(well, 4, 8, .35f);
        canvas.Line(60, 68, 640, 68, Paint.Light, 10);
    }

    static void Shutter(SKCanvas canvas)
    {
        // Sixteen slats, the last at y 660. Each is 46 high on a step of 44, so the next one
        // covers its last 2 units, and the bar at 700 covers the end of the last slat at 706.
        for (var y = 0; y < 700; y += 44)
            canvas.Fill(Shape.Round(0, y, 712, 46, 4),
                Ink.Down(y, y + 44, (0, Paint.Light), (.25f, Paint.Base), (.86f, Paint.Base), (1, Paint.Deep)));
        Stage.Clay(canvas, Shape.Round(0, 700, 712, 32, 8), Shelving);
        Stage.Clay(canvas, Shape.Round(296, 706, 120, 14, 7), Honey, 4);
        Stage.Clay(canvas, Shape.Round(136, 250, 440, 160, 44), Shelving, 8);
        Stage.Clay(canvas, Shape.Round(150, 264, 412, 130, 32), Glazes.Pink, 0, 0);
    }

    static void Wall(SKCanvas canvas)
    {
        Stage.Sky(canvas, 380, Hex(0xA8EBD6), Hex(0xC4F3E0));
        foreach (var (_, x) in Stage.Across(48))
            canvas.Fill(Shape.Round(x - 12, 0, 24, 420, 0), White.Fade(.26f));
        Stage.Awning(canvas, 112, Glazes.Pink.Base, White);
    }

    /// <summary>
    /// The floor is a checkerboard in perspective, with Stage.Middle as its vanishing line. Six
    /// rows of 56 from 190 end at 526, just past the picture's height of 520.
    /// </summary>
    static void Ground(SKCanvas canvas, Icons icons)
    {
        const float floor = 190, row = 56;
        canvas.Fill(Stage.Band(20, floor), Ink.Down(20, floor, Paint.Base, Paint.Deep));
        Stage.Clay(canvas, Stage.Band(8, 22), Shelving, 4, .2f);
        canvas.Fill(Stage.Band(floor, 530), Cream);
        for (var line = 0; line < 6; line++)
        {
            // The near width of one row is the far width of the next, so tile edges meet: row 0
            // goes from 60 to 72 and row 1 from 72 to 84.
            float far = 60 + line * 12, near = far + 12, y = floor + line * row;
            // Steps by two to leave every other tile bare, and starts one later on odd rows, at
            // -10 instead of -11, so the colours alternate downwards too.
            for (var i = -11 + line % 2; i < 11; i += 2)
            {
                var tile = Shape.Corners(i * far, y, (i + 1) * far, y, (i + 1) * near, y + row, i * near, y + row);
                canvas.Fill(tile.Moved(Stage.Middle, 0), Hex(0xFFD3DC));
            }
        }
        canvas.Fill(Stage.Band(floor, floor + 70), Ink.Down(floor, floor + 70, Shadow.Fade(.25f), Shadow.Fade(0)));
        // The fern comes before its pot, whose rim at 434 hides the foot of the leaves at 446.
        Stage.Fern(canvas, 62, 446, 96, 0, Leaf.Deep, Leaf.Base);
        Stage.Clay(canvas, Shape.Corners(22, 434, 102, 434, 92, 496, 32, 496).Softened(10), Coral);
        icons.Draw(canvas, "1f6d2", 636, 440, 136);
    }
}
