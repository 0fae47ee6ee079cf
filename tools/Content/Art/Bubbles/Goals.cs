/*
 * Yields the pictures of the counters and booster buttons one at a time; the drawing code of a
 * picture runs only when its action is called. Square pictures made by Picture draw round a middle
 * origin with half the size as one unit, while the icon pictures and Fill work in plain pixels.
 */
namespace Orbolo.Content.Art;

/// <summary>What the top bar counts, and the pictures of the booster buttons.</summary>
static class Goals
{
    public static IEnumerable<Picture> Pictures(Icons icons)
    {
        yield return Picture("icon_bubblecount", 52, Heap);
        yield return Picture("icon_bubblecount_L", 96, Heap);
        yield return Picture("icon_butterflycount_l", 128, canvas =>
        {
            Butterflies.ClearBubble(canvas);
            canvas.In(() => Butterflies.Whole(canvas, Palette.Pink), scale: .8f);
            canvas.Glint(0, 0, .8f, .1f, 200, 34);
        });
        // Each turn of a foreach has its own name and icon, so the stored action keeps the right
        // one.
        foreach (var (name, icon) in ((string, string)[])[("icon_bomb_ingame", "bomb"), ("icon_lightning_ingame", "lightning")])
            yield return new Picture(name, 128, 128, canvas => icons.Draw(canvas, "icons/" + icon, 64, 64, 122));
        yield return Fill("btn_booster_bomb", Palette.Hex(0xFFE9A8), Palette.Hex(0xFFC64A));
        yield return Fill("btn_booster_superbeam", Palette.Hex(0xFFC9A0), Palette.Hex(0xFF7A4A));
    }

    /// <summary>
    /// A size of 52 puts the origin at 26, 26 with 26 pixels to the unit, so Heap serves 52 and 96
    /// unchanged.
    /// </summary>
    static Picture Picture(string name, float size, Action<SKCanvas> draw) =>
        new(name, size, size, canvas => canvas.In(() => draw(canvas), size / 2, size / 2, size / 2));

    static void Heap(SKCanvas canvas)
    {
        foreach (var (x, y, glass) in ((float, float, Glass)[])[(0, -.42f, Palette.Yellow), (-.47f, .38f, Palette.Red),
            (.47f, .38f, Palette.SkyBlue)])
            canvas.In(() => GlassArt.Orb(canvas, glass), x, y, .5f);
    }

    /// <summary>The rising colour inside a booster's button, in the shape of its face.</summary>
    static Picture Fill(string name, SKColor top, SKColor foot) =>
        new(name, 104, 94, canvas => canvas.Fill(Shape.Round(0, 0, 104, 94, 30), Ink.Down(0, 94, top, foot)));
}
