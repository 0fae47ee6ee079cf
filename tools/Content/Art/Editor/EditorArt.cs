/*
 * Builds the level editor's atlas in one call: cell markers, one orb for each entry of Glasses,
 * and two icons.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>What the level editor draws besides the game's own bubbles.</summary>
static class EditorArt
{
    const float Cell = 64, Middle = Cell / 2, Mascot = 160;

    /// <summary>
    /// An orb's name carries its index in Glasses, starting at editor_colour_0, so reordering
    /// Glasses changes what a name shows.
    /// </summary>
    [Found]
    public static Atlas Make(Icons icons) => new("EditorAtlas",
    [
        new("editor_cell", Cell, Cell, canvas => canvas.Ring(Middle, Middle, 27, SandDeep.Fade(.6f), 2.5f)),
        new("editor_guide", Cell, Cell, canvas =>
        {
            canvas.Disc(Middle, Middle, 30, Sky.Base.Fade(.22f));
            // Covers radii 27 to 32: over the disc's edge at 30 and exactly out to the cell's
            // edge.
            canvas.Ring(Middle, Middle, 29.5f, Sky.Base, 5);
        }),
        .. Glasses.Select((glass, colour) =>
            new Picture($"editor_colour_{colour}", Cell, Cell,
                canvas => canvas.In(() => GlassArt.Orb(canvas, glass), Middle, Middle, Middle))),
        new("editor_duck", Mascot, Mascot, canvas => icons.Draw(canvas, "1f986", Mascot / 2, Mascot / 2, Mascot)),
        new("editor_horse", Mascot, Mascot, canvas => icons.Draw(canvas, "1f434", Mascot / 2, Mascot / 2, Mascot)),
    ]);
}
