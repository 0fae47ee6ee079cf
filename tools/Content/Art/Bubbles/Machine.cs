/*
 * Draws the flying saucer as separate pictures: hull, filled slot, small lightning and beam. Part
 * gives them a common scale of 64 pixels to the unit with the origin in the middle. The hull shows
 * its slots as dark holes, and the filled slot is a picture of its own with the same radius.
 */
namespace Orbolo.Content.Art;

/// <summary>The flying saucer that takes bubbles in. One unit is a cell.</summary>
static class Machine
{
    /// <summary>Where the three slots sit in the hull.</summary>
    static readonly SKPoint[] Slots = [new(-.56f, .12f), new(0, .2f), new(.56f, .12f)];

    /// <summary>
    /// Shared by the holes and the filling so that they match. The slot picture is .44 wide, which
    /// leaves .02 round the disc.
    /// </summary>
    const float SlotRadius = .2f;

    public static IEnumerable<Picture> Pictures()
    {
        yield return Part("recycler_hull", 2.4f, 1.4f, Hull);
        yield return Part("recycler_slot", .44f, .44f, Slot);
        yield return Part("recycler_lightning", .8f, .8f, canvas => canvas.In(() => Helpers.MiniLightning(canvas), scale: .38f));
        yield return Part("recycler_beam", 1.7f, 1.63f, Beam);
    }

    /// <summary>
    /// Half of width × 64 is width × 32, hence the middle. A hull of 2.4 by 1.4 becomes 153.6 by
    /// 89.6 pixels.
    /// </summary>
    static Picture Part(string name, float width, float height, Action<SKCanvas> draw) =>
        new(name, width * 64, height * 64, canvas => canvas.In(() => draw(canvas), width * 32, height * 32, 64));

    /// <summary>
    /// The dome comes first because the hull has to cover its foot, which reaches down to .24 while
    /// the hull's top begins at -.25.
    /// </summary>
    static void Hull(SKCanvas canvas)
    {
        var (tone, line) = (Palette.Grape, Palette.Grape.Line);
        canvas.Outlined(Shape.Oval(0, -.2f, .56f, .44f), Ink.Down(-.64f, .1f, Palette.Hex(0xF2FEFF), Palette.Hex(0x8CDDEC)), Palette.Hex(0x2A7F96), .05f);
        canvas.Glint(0, -.18f, .42f, .07f, 205, 50);
        canvas.Outlined(Shape.Round(-.36f, .4f, .72f, .22f, .08f), Ink.Down(.4f, .62f, Palette.Honey.Base, Palette.Honey.Deep), line, .05f);
        canvas.Outlined(Shape.Oval(0, .17f, 1.12f, .38f), tone.Deep, line, .06f);
        canvas.Fill(Shape.Oval(0, .1f, 1.1f, .35f), Ink.Down(-.25f, .45f, tone.Light, tone.Base));
        canvas.Line(Shape.Oval(0, .1f, 1f, .28f), Palette.White.Fade(.25f), .03f);
        foreach (var slot in Slots)
        {
            canvas.Disc(slot.X, slot.Y, SlotRadius + .05f, Ink.Down(slot.Y - .25f, slot.Y + .25f, Palette.Honey.Light, Palette.Honey.Deep));
            canvas.Disc(slot.X, slot.Y, SlotRadius, Palette.Hex(0x2A1458));
        }
    }

    static void Slot(SKCanvas canvas)
    {
        canvas.Disc(0, 0, SlotRadius, Ink.Ball(-.06f, -.08f, .24f, (0, Palette.Hex(0xF4FFE0)), (.5f, Palette.Hex(0x7CF0D0)), (1, Palette.Hex(0x12A8B4))));
        canvas.Glint(0, 0, .13f, .04f, 200, 50);
    }

    /// <summary>
    /// The corners at .815 are half of the picture's height of 1.63. The beam fades to nothing at
    /// its foot, so it has no hard end there.
    /// </summary>
    static void Beam(SKCanvas canvas) => canvas.Fill(
        Shape.Corners(-.3f, -.815f, .3f, -.815f, .82f, .815f, -.82f, .815f).Softened(.1f),
        Ink.Down(-.815f, .815f, (0, Palette.Hex(0xB8FFF4).Fade(.85f)), (.7f, Palette.Hex(0x7CF0E0).Fade(.45f)), (1, Palette.Hex(0x7CF0E0).Fade(0))));
}
