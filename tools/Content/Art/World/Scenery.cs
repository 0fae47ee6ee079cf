namespace Orbolo.Content.Art;

/// <summary>Single pieces of the world, for scenes that move, and what stands beside the content column in a wide window.</summary>
static class Scenery
{
    public static IEnumerable<Picture> Pictures()
    {
        var chapter = Chapter.Orchard;
        var near = (chapter.Crown, chapter.CrownLight);
        yield return new Picture("cloud", 150, 90, canvas => Paper.Cloud(canvas, 82, 52, 62)) { Density = 1.5f };
        yield return new Picture("tree_fruit", 128, 190, canvas => Paper.Tree(canvas, 64, 180, 120, near, 5, 1))
        {
            Pivot = new(.5f, .06f),
            Density = 1.5f,
        };
        yield return new Picture("side_rings", 96, 166, canvas => Rings(canvas, .05f)) { Overhang = 0, Density = 1 };
        yield return new Picture("paper_rings", 96, 166, canvas => Rings(canvas, .55f)) { Overhang = 0, Density = 1 };
        yield return new Picture("side_canopy", 340, 230, Canopy) { Pivot = new(0, 1), Density = 1, Overhang = 0 };
        yield return new Picture("side_grove", GroveWidth * 2, 500, Groves) { Pivot = new(0, 0), Density = 1, Overhang = 0 };
    }

    /// <summary>
    /// A tile of the house pattern, for the lagoon ground beside the column and for wide cream pages. It repeats in both directions.
    /// </summary>
    static void Rings(SKCanvas canvas, float opacity)
    {
        foreach (var (x, y) in ((float, float)[])[(0, 0), (96, 0), (0, 166), (96, 166), (48, 83)])
            canvas.Ring(x, y, 38, Palette.White.Fade(opacity), 6);
    }

    const float GroveWidth = 340;

    static readonly SKColor Leaf = Palette.Hex(0x1F8482), LeafLight = Palette.Hex(0x2C9A92), Trunk = Palette.Hex(0x0B4650);

    /// <summary>Leaves and paper fruit that hang in from the upper outer corner; mirror it for the right side.</summary>
    static void Canopy(SKCanvas canvas)
    {
        Branch((20, 60, 150), (150, 10, 120), (248, -24, 84), Palette.Hex(0x15696F), Palette.Hex(0x1B7679));
        Branch((-14, 6, 150), (118, -40, 120), (206, -62, 92), Leaf, LeafLight);
        foreach (var (x, y, radius, color) in ((float, float, float, uint)[])
        [
            (62, 92, 17, 0xEE8268), (146, 42, 15, 0xF0B955), (40, 176, 14, 0xF0B955), (190, 96, 14, 0xEFA3B8), (112, 146, 13, 0x9AD3A6),
        ])
        {
            canvas.Shadow(Shape.Circle(x, y, radius), 3, 7, .35f);
            Paper.Fruit(canvas, new(x, y), Palette.Hex(color), radius);
        }

        void Branch((float X, float Y, float Radius) a, (float X, float Y, float Radius) b, (float X, float Y, float Radius) c,
            SKColor dark, SKColor light)
        {
            (float X, float Y, float Radius)[] tufts = [a, b, c];
            var leaves = Shape.United(tufts.Select(tuft => Shape.Circle(tuft.X, tuft.Y, tuft.Radius)));
            canvas.Shadow(leaves, 6, 20, .34f);
            canvas.Fill(leaves, dark);
            canvas.Clipped(leaves, () =>
            {
                foreach (var (x, y, radius) in tufts)
                    canvas.Disc(x - radius * .18f, y - radius * .22f, radius * .86f, light);
            });
        }
    }

    /// <summary>A tile of trees and hills for the foot. Its second half mirrors the first, so that it goes on at both ends.</summary>
    static void Groves(SKCanvas canvas)
    {
        for (var half = 0; half < 2; half++)
        {
            canvas.Clipped(Shape.Box(new(0, 0, GroveWidth, 500)), () => Grove(canvas));
            canvas.Scale(-1, 1, GroveWidth, 0);
        }
    }

    static void Grove(SKCanvas canvas)
    {
        const float width = GroveWidth, foot = 500;
        Paper.Tree(canvas, 64, foot - 196, 190, (Leaf, LeafLight), trunk: Trunk);
        Paper.Hill(canvas, width, foot, foot - 214, 22, 520, 1, Palette.Hex(0x136970), .25f, .03f);
        Paper.Tree(canvas, 204, foot - 122, 140, (Leaf, LeafLight), trunk: Trunk);
        Paper.Hill(canvas, width, foot, foot - 126, 20, 440, 3, Palette.Hex(0x0D5560), .25f, .03f);
        Paper.Bush(canvas, 84, foot - 62, 70, (Palette.Hex(0x136970), Leaf));
        Paper.Hill(canvas, width, foot, foot - 52, 14, 380, 5, Palette.Hex(0x08414C), .25f, .03f);
    }
}
