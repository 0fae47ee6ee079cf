/*
 * Supplies the square, stretchable backgrounds of the kit, together with the small arrows that go
 * with tips and balloons. Pictures and PopupPictures list them, and Stretched passes the picture's
 * size on to the painter, which builds its shapes from it. Painters lay flat shapes over one
 * another from back to front, so the order of their calls decides what stays visible. Card, Well
 * and Raised serve many entries that differ only in numbers and colours, so a change in one of
 * them shows in a whole family.
 */
namespace Orbolo.Content.Art;

/// <summary>What carries content: panels, cards, wells, fields. All stretch; the corners keep their shape.</summary>
static class Surfaces
{
    /// <summary>
    /// MineFace serves both card_mine and card_face_mine, which keeps the two in the same colour.
    /// </summary>
    static readonly SKColor Chosen = Palette.Hex(0xF1FBE4), MineFace = Palette.Hex(0xE9F8DC), MineLip = Palette.Hex(0xA9D98A);

    public static IEnumerable<Picture> Pictures()
    {
        // Borders of 28 leave 8 of the 64 to stretch, and the radius of 24 stays inside them.
        yield return Stretched("card", 64, 28, (canvas, size) => Card(canvas, size, 24, 5, Palette.White, Palette.SandDeep));
        yield return Stretched("card_mine", 64, 28, (canvas, size) => Card(canvas, size, 24, 5, MineFace, MineLip));
        yield return Stretched("card_gold", 64, 28,
            (canvas, size) => Card(canvas, size, 24, 5, Palette.Hex(0xFFD75A), Palette.Hex(0xD9981E)));
        yield return Stretched("card_silver", 64, 28,
            (canvas, size) => Card(canvas, size, 24, 5, Palette.Hex(0xCFD9E6), Palette.Hex(0x93A1B8)));
        yield return Stretched("card_bronze", 64, 28,
            (canvas, size) => Card(canvas, size, 24, 5, Palette.Hex(0xEDAE7A), Palette.Hex(0xB9733F)));
        // A bare face without lip or shadow; borders of 22 leave 4 of the 48 to stretch.
        yield return Stretched("card_face", 48, 22, (canvas, size) => canvas.Fill(Shape.Round(0, 0, size, size, 19), Palette.White));
        yield return Stretched("card_face_mine", 48, 22, (canvas, size) => canvas.Fill(Shape.Round(0, 0, size, size, 19), MineFace));
        yield return Stretched("card_strip", 28, 13, (canvas, size) => canvas.Fill(Shape.Round(0, 0, size, size, 12), Palette.Sand));
        yield return Stretched("card_strip_silver", 28, 13,
            (canvas, size) => canvas.Fill(Shape.Round(0, 0, size, size, 12), Palette.Hex(0xE1E8F1)));
        yield return Stretched("card_lagoon", 64, 28, (canvas, size) => Card(canvas, size, 24, 5, Palette.LagoonLight, Palette.LagoonDeep));
        // Face and lip both come from the tone's light colour, the face mixed .62 of the way to
        // white, so they change together with the tone.
        foreach (var tone in Palette.Bright)
            yield return Stretched($"card_{tone.Name}", 64, 28,
                (canvas, size) => Card(canvas, size, 24, 5, tone.Light.To(Palette.White, .62f), tone.Light));
        yield return Stretched("card_premium", 72, 32, PremiumCard);
        yield return Stretched("well", 64, 30, (canvas, size) => Well(canvas, size, 24, Palette.Sand, .2f));
        yield return Stretched("well_white", 64, 30, (canvas, size) => Well(canvas, size, 20, Palette.White, .2f));
        yield return Stretched("well_lagoon", 64, 30, (canvas, size) => Well(canvas, size, 24, Palette.LagoonDeep, .5f));
        // Radius 30 is half of 60, so the picture is a circle until its middle 2 are stretched
        // into a capsule.
        yield return Stretched("pill_well", 60, 29, (canvas, size) => Well(canvas, size, 30, Palette.LagoonDeep, .5f));

        // The three cells share size 92, border 44 and radius 32, so one can take another's place
        // without a change in layout or corners.
        yield return Stretched("cell", 92, 44, (canvas, size) => Card(canvas, size, 32, 6, Palette.White, Palette.SandDeep));
        yield return Stretched("cell_chosen", 92, 44, ChosenCell);
        yield return Stretched("cell_locked", 92, 44, (canvas, size) => Well(canvas, size, 32, Palette.Sand, .2f));

        yield return Stretched("input", 64, 26, (canvas, size) =>
        {
            Well(canvas, size, 19, Palette.White, .22f);
            // Comes after the well, so that the line lies over its inner shadow and pale edge.
            canvas.Line(Shape.Round(0, 0, size, size, 19), Palette.SandDeep, 2.5f);
        });
        yield return Stretched("input_focus", 64, 26, (canvas, size) =>
        {
            // Reaches 3 beyond the picture's size, with the radius grown from 19 to 22 to match.
            // The well then covers the middle and leaves a blue ring of 3, while the field itself
            // keeps the size it has in input.
            canvas.Fill(Shape.Round(-3, -3, size + 6, size + 6, 22), Palette.Sky.Base);
            Well(canvas, size, 19, Palette.White, .22f);
        });
        yield return Stretched("tabs", 66, 30, (canvas, size) => Well(canvas, size, 22, Palette.Sand, .2f));
        yield return Stretched("tab_chosen", 56, 26, ChosenTab);
        yield return Stretched("tip", 64, 28, (canvas, size) => Raised(canvas, Shape.Round(0, 0, size, size, 22), Palette.White, 5, 14));
        yield return Arrow("tip_arrow", Palette.White);
        // The tail names follow no common pattern and are therefore spelt out: blue gives
        // obj_balloon_tail_bottom_blue, red gives obj_balloon_tail_red.
        foreach (var (name, tail, tone) in ((string, string, Tone)[])[("blue", "tail_bottom_blue", Palette.Sky),
            ("red", "tail_red", Palette.Coral)])
        {
            // Body and arrow share this colour, so that they read as one shape where they meet.
            var face = tone.Light.To(Palette.White, .72f);
            yield return Stretched("obj_balloon_body_" + name, 64, 28,
                (canvas, size) => Raised(canvas, Shape.Round(0, 0, size, size, 22), face, 5, 14));
            yield return Arrow("obj_balloon_" + tail, face);
        }
        // Radius 32 is half the size, and borders of 31 leave 2 to stretch.
        yield return Stretched("toast", 64, 31,
            (canvas, size) => Raised(canvas, Shape.Round(0, 0, size, size, 32), Palette.LagoonDark.Fade(.94f), 6, 16));
    }

    /// <summary>The tail of a speech bubble. It hangs from the bubble's lower edge.</summary>
    static Picture Arrow(string name, SKColor color) =>
        new(name, 36, 24, canvas => canvas.Fill(Shape.Corners(2, 0, 34, 0, 18, 22), color)) { Pivot = new(.5f, 1) };

    /// <summary>
    /// The shadow goes 14 down with a blur of 36, together 50, and the overhang of 56 gives it
    /// room. Pictures does not list the panel, so it has to be asked for here.
    /// </summary>
    public static IEnumerable<Picture> PopupPictures() => [Stretched("panel", 120, 54, Panel) with { Overhang = 56 }];

    /// <summary>A square picture with equal borders.</summary>
    static Picture Stretched(string name, float size, float border, Action<SKCanvas, float> draw) =>
        new(name, size, size, canvas => draw(canvas, size)) { Border = border };

    static void Panel(SKCanvas canvas, float size)
    {
        var body = Shape.Round(0, 0, size, size, 44);
        canvas.Shadow(body, 14, 36, .42f);
        canvas.Fill(body, Palette.Clay);
        // the middle stretches
        canvas.Fill(Shape.Round(0, 0, size, size - 10, 44), Ink.Down(54, size - 54, Palette.Hex(0xFFFCF5), Palette.Hex(0xFFF3E0)));
        // Keeps 3 inside the face all round: the face ends at size - 10, this line at 3 + size -
        // 16 = size - 13, and the radius drops from 44 to 41.
        canvas.Line(Shape.Round(3, 3, size - 6, size - 16, 41), Palette.White, 4);
    }

    /// <summary>A golden frame around cream that grows warmer towards the foot.</summary>
    static void PremiumCard(SKCanvas canvas, float size)
    {
        const float radius = 24, lip = 6, frame = 6;
        var body = Shape.Round(0, 0, size, size, radius);
        canvas.Shadow(body, 4, 10, .26f);
        canvas.Fill(body, Palette.Honey.Deep);
        // Stops short of the body by the lip, so 6 of the deeper honey stay visible at the foot.
        canvas.Fill(Shape.Round(0, 0, size, size - lip, radius), Palette.Honey.Base);
        var face = Shape.Round(frame, frame, size - frame * 2, size - frame * 2 - lip, radius - frame);
        // At size 72 the colours change between 32 and 40, just the part that the borders of 32
        // leave to stretch.
        canvas.Fill(face, Ink.Down(32, size - 32, Palette.Hex(0xFFFDF2), Palette.Hex(0xFFEBB4))); // the middle stretches
    }

    /// <summary>
    /// The lip is what the face leaves uncovered of the edge colour: a cell of 92 with lip 6 has a
    /// face 86 high.
    /// </summary>
    static void Card(SKCanvas canvas, float size, float radius, float lip, SKColor face, SKColor edge)
    {
        var body = Shape.Round(0, 0, size, size, radius);
        canvas.Shadow(body, 3, 8, .16f);
        canvas.Fill(body, edge);
        canvas.Fill(Shape.Round(0, 0, size, size - lip, radius), face);
    }

    static void Well(SKCanvas canvas, float size, float radius, SKColor floor, float depth)
    {
        var hollow = Shape.Round(0, 0, size, size, radius);
        canvas.Fill(hollow, floor);
        canvas.InnerShadow(hollow, 3, 6, depth);
        // Light gathers on the lower rim, strongly (.9) on a sand floor and faintly (.25) on
        // another. The choice hangs on the exact colour, so a floor only close to Palette.Sand
        // gets the faint one.
        canvas.Line(hollow, Ink.Down(0, size, Palette.White.Fade(0), Palette.White.Fade(floor == Palette.Sand ? .9f : .25f)), 2);
    }

    static void ChosenCell(SKCanvas canvas, float size)
    {
        // The green lies 5 outside the cell, with radius 32 + 5 = 37, and the face drawn next
        // leaves it as a ring.
        Raised(canvas, Shape.Round(-5, -5, size + 10, size + 10, 37), Palette.Leaf.Base, 3, 8);
        canvas.Fill(Shape.Round(0, 0, size, size, 32), Chosen);
    }

    static void ChosenTab(SKCanvas canvas, float size)
    {
        var tab = Shape.Round(0, 0, size, size, 18);
        canvas.Shadow(tab, 3, 6, .22f);
        canvas.Fill(tab, Ink.Down(0, size, Palette.LagoonLight, Palette.Lagoon));
    }

    /// <summary>
    /// The shadow must come first, or it would darken the shape it belongs to.
    /// </summary>
    static void Raised(SKCanvas canvas, SKPath shape, SKColor color, float down, float blur)
    {
        canvas.Shadow(shape, down, blur, .3f);
        canvas.Fill(shape, color);
    }
}
