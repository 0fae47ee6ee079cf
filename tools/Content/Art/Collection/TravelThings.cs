/*
 * Paints one named thing at a given place and size, for the badge faces of TravelBadges. Draw is
 * the way in: it sends code points to the icons and other names to Drawn, which paints round the
 * origin while canvas.In does the placing. Inside Drawn, things are built from back to front,
 * Piece giving a shape its shadow and glaze and Spokes repeating a piece round the origin. A new
 * thing needs a case whose name does not begin with a digit.
 */
using static Orbolo.Content.Art.Glazes;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>What badges show and no icon does. Each is drawn 100 wide round the origin.</summary>
static class TravelThings
{
    public static void Draw(SKCanvas canvas, Icons icons, string name, float x, float y, float size)
    {
        // The first character decides. A code point that begins with a letter would be taken for a
        // thing and throw in Drawn, and an empty name fails on this line.
        if (char.IsDigit(name[0]))
            icons.Draw(canvas, name, x, y, size);
        else
            canvas.In(() => Drawn(canvas, icons, name), x, y, size / 100);
    }

    static void Drawn(SKCanvas canvas, Icons icons, string name)
    {
        switch (name)
        {
            case "pumpkin":
                Piece(Shape.Svg("M-6 -24 Q-6 -42 6 -46 L13 -39 Q6 -36 7 -24Z"), Leaf);
                // Ribs go from the outside in, so the middle one lies over its neighbours. The
                // height falls with distance from the middle: 35 at 0, about 33 at 12, and 31 at
                // 25.
                foreach (var (x, width) in ((float, float)[])[(-25, 21), (25, 21), (-12, 20), (12, 20), (0, 14)])
                    Piece(Shape.Oval(x, 7, width, 35 - Math.Abs(x) * .16f), Glazes.Orange);
                Piece(Shape.Svg("M-4 -27 Q-20 -46 -36 -30 Q-20 -18 -4 -27Z"), Leaf);
                break;
            case "hammock":
                Piece(Shape.United(Shape.Round(-47, -36, 9, 76, 4), Shape.Round(38, -36, 9, 76, 4)), Wood);
                Piece(Shape.Svg("M-42 -24 Q0 22 42 -24 Q30 28 0 28 Q-30 28 -42 -24Z"), Coral);
                canvas.Line(Shape.Svg("M-30 -2 Q0 32 30 -2"), Cream, 4);
                break;
            case "lantern":
                canvas.Line(Shape.Circle(0, -34, 12), Coral.Deep, 4);
                Piece(Shape.Round(-22, -18, 44, 52, 18), Gold);
                Piece(Shape.United(Shape.Svg("M-25 -14 Q-22 -32 0 -32 Q22 -32 25 -14Z"), Shape.Round(-26, 30, 52, 14, 6)), Coral);
                canvas.Fill(Shape.Svg("M0 -6 Q16 16 0 22 Q-16 16 0 -6Z"), White);
                break;
            case "arch":
                Piece(Shape.Svg("M-46 38 L-40 -14 Q-34 -38 0 -38 Q38 -38 42 -8 L47 38 H22 L20 2 Q16 -14 0 -14 Q-18 -14 -20 4 L-22 38Z"),
                    Glazes.Orange);
                canvas.Line(Shape.Svg("M-38 8 H-26 M27 18 H40 M-14 -27 H12"), Glazes.Orange.Deep, 3);
                break;
            case "fins":
                foreach (var side in (float[])[-1, 1])
                    canvas.In(() =>
                    {
                        Piece(Shape.Svg("M-11 -34 Q0 -50 11 -34 L21 40 Q10 34 0 42 Q-10 34 -21 40Z"), Gold);
                        Piece(Shape.Oval(0, -22, 8, 16), Navy);
                        canvas.Line(Shape.Svg("M-5 4 L-9 30 M5 4 L9 30"), Gold.Deep, 2.5f);
                    }, side * 21, turn: side * -10);
                break;
            case "tank":
                Piece(Shape.United(Shape.Round(-5, -44, 10, 20, 3), Shape.Round(-14, -46, 28, 8, 4)), Silver);
                Piece(Shape.Round(-20, -32, 40, 78, 19), Glazes.Orange);
                Piece(Shape.United(Shape.Round(-22, -8, 44, 8, 3), Shape.Round(-22, 20, 44, 8, 3)), Navy);
                break;
            case "submarine":
                Piece(Shape.United(Shape.Svg("M-30 8 L-48 -8 V26Z"), Shape.Round(-8, -28, 28, 24, 7),
                    Shape.Round(4, -42, 6, 18, 2), Shape.Round(4, -42, 16, 7, 3)), Coral);
                Piece(Shape.Oval(4, 9, 43, 25), Gold);
                foreach (var x in (float[])[-16, 5, 26])
                    Piece(Shape.Circle(x, 8, 7.5f), Sky);
                break;
            case "porthole":
                Piece(Shape.Circle(0, 0, 44), Gold);
                Piece(Shape.Circle(0, 0, 30), Sky);
                // The water is clipped to the glass circle of 30, because its path runs out to 32
                // on both sides.
                canvas.Clipped(Shape.Circle(0, 0, 30), () => canvas.Fill(Shape.Svg("M-32 6 Q-16 -6 0 6 T32 6 V32 H-32Z"), Navy.Base));
                Spokes(8, 0, "M-2 -39 h4 v4 h-4Z", Wood);
                break;
            case "wheel":
                // The spokes go first, so that the ring and the hub cover their joins and only the
                // handles stand out beyond the ring's 35.
                Spokes(8, 0, "M-3 0 V-36 Q-8 -48 0 -49 Q8 -48 3 -36 V0Z", Wood);
                Piece(Shape.Circle(0, 0, 35).Without(Shape.Circle(0, 0, 25)), Wood);
                Piece(Shape.Circle(0, 0, 10), Gold);
                break;
            case "cairn":
                // Stones are laid from the bottom up. Each height follows from the width, 8 + 42 *
                // .16 = 14.7 for the lowest, and the sideways shift of a tenth of y runs from 2.9
                // to -3.2, so the pile leans a little.
                foreach (var (y, width) in ((float, float)[])[(29, 42), (6, 32), (-14, 23), (-32, 14)])
                    Piece(Shape.Oval(y * .1f, y, width, 8 + width * .16f), Silver with
                    {
                        Light = Silver.Base,
                        Base = Silver.Deep,
                        Deep = Silver.Line,
                    });
                break;
            case "sandcastle":
                Piece(Shape.Svg("M-1 -20 V-48 L20 -41 L2 -34 V-20Z"), Coral);
                Piece(Shape.Svg("M-44 40 V-6 h8 v7 h8 v-7 h8 V10 h4 V-24 h9 v7 h14 v-7 h9 V10 h4 V-6 h8 v7 h8 v-7 h8 V40Z"), Gold);
                canvas.Fill(Shape.Svg("M-9 40 V24 Q0 10 9 24 V40Z"), Wood.Deep);
                break;
            case "surfboard":
                canvas.In(() =>
                {
                    Piece(Shape.Svg("M0 -54 Q30 -10 12 50 H-12 Q-30 -10 0 -54Z"), Teal);
                    canvas.Line(Shape.Svg("M0 -42 V46"), Cream, 7);
                }, turn: 35);
                break;
            case "gazebo":
                Piece(Shape.United(Shape.Round(-34, -10, 8, 46, 2), Shape.Round(-4, -10, 8, 46, 2),
                    Shape.Round(26, -10, 8, 46, 2), Shape.Round(-34, 16, 68, 5, 2), Shape.Round(-42, 32, 84, 10, 4)), Silver);
                Piece(Shape.Svg("M-46 -8 Q-16 -20 0 -46 Q16 -20 46 -8 Q0 2 -46 -8Z"), Teal);
                break;
            case "scarecrow":
                Piece(Shape.United(Shape.Round(-4, 0, 8, 48, 3), Shape.Round(-47, 0, 94, 8, 3)), Wood);
                Piece(Shape.Svg("M-36 -4 H36 V12 H16 L20 34 H-20 L-16 12 H-36Z"), Coral);
                Piece(Shape.Circle(0, -16, 15), Gold);
                Piece(Shape.Svg("M-27 -22 L-12 -30 L-6 -48 H8 L12 -30 L27 -22Z"), Wood);
                canvas.Line(Shape.Svg("M-5 -16 h.1 M5 -16 h.1 M-5 -9 Q0 -5 5 -9"), Wood.Line, 3);
                break;
            case "windmill":
                Piece(Shape.Svg("M-22 48 L-12 -12 Q0 -28 12 -12 L22 48Z"), Coral);
                canvas.Fill(Shape.Svg("M-6 48 V36 Q0 28 6 36 V48Z"), Coral.Line);
                // The sails turn about (0, -10), the point where the hub is painted next; the two
                // must move together.
                canvas.In(() => Spokes(4, 35, "M-2 0 V-44 H13 V-12 H2 V0Z", Plain), down: -10);
                Piece(Shape.Circle(0, -10, 5), Wood);
                break;
            case "wreath":
                Spokes(12, 0, "M-13 -30 a13 13 0 1 1 26 0 a13 13 0 1 1 -26 0Z", Leaf);
                // Six berries step 60 degrees from 15, which puts each midway between two of the
                // twelve leaves at multiples of 30.
                Spokes(6, 15, "M-4 -32 a4 4 0 1 1 8 0 a4 4 0 1 1 -8 0Z", Coral);
                icons.Draw(canvas, "1f380", 0, 30, 42);
                break;
            case "trunk":
                canvas.In(() => ChestArt.Closed(canvas, new(Wood, Blue)), down: -6, scale: .23f);
                break;
            default:
                // Pictures are painted later than the table is read, so a misspelt name in
                // TravelBadges surfaces only when its face is drawn.
                throw new ArgumentException($"Nothing is drawn for \"{name}\".");
        }

        void Piece(SKPath path, Tone tone)
        {
            // The shadow comes with each piece, so it falls on the pieces painted before it. The
            // outline takes the Deep colour in place of the tone's own Line.
            canvas.Shadow(path, 2, 4, .35f);
            canvas.Glazed(path, tone with { Line = tone.Deep }, 3);
        }

        void Spokes(int count, float first, string shape, Tone tone)
        {
            // The turning is about the origin, so the path has to be drawn as the first spoke, at
            // its distance from that point. Eight spokes stand 360 / 8 = 45 degrees apart.
            for (var i = 0; i < count; i++)
                canvas.In(() => Piece(Shape.Svg(shape), tone), turn: first + i * 360f / count);
        }
    }
}
