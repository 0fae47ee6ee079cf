/*
 * Composes single pictures named "whole_" plus a key by stacking pictures that already exist. Each
 * table entry is a list of layers, painted in order, so the first lies at the bottom. Pictures is
 * lazy, and each yielded picture looks its layers up in the known pictures only when it is drawn.
 */
namespace Orbolo.Content.Art;

/// <summary>Bubbles that the board puts together from several pictures, as one picture each: for the dictionary and the lessons.</summary>
static class WholeBubbles
{
    /// <summary>Red ones match the shot of their lesson.</summary>
    static readonly Dictionary<string, Layer[]> bubbles = new()
    {
        ["wing"] = [new("bbl_sky", Size: .76f), new("wing_white", .2f, .02f, .55f), new("wing_white", -.2f, .02f, .55f, IsMirrored: true)],
        ["orb"] = ["orb_shell", "orb_core", new("orb_ring", Size: .9f)],
        ["morph"] = ["bbl_red", "bbl_morph"],
        ["morph_next"] = ["bbl_blue", "bbl_morph"],
        ["pinwheel"] = ["pinwheel", "pinwheel_hub"],
        ["shutter"] = ["bbl_red", "shutter_frame"],
        ["ghost"] = ["bbl_red", "bbl_ghost_red"],
        ["web"] = ["bbl_red", "bbl_wep"],
        ["mirror"] = ["mirror_glass", "mirror_frame"],
        ["fireball"] = ["fireball_shell", .. Three("fireball", .62f)],
        ["sparkball"] = ["sparkball_shell", .. Three("bbl_sparkball", .68f)],
        ["spark"] = ["bbl_green", new("bbl_sparkball", Size: 2)],
        ["capsule"] = [new("bbl_sparkball", 0, .05f, 1.1f), "capsule_bottom", "capsule_top"],
        ["plus"] = ["bbl_red", "bbl_plus"],
        ["duo"] = ["bbl_red", "bbl_sky_duo"],
        ["paint"] = ["bbl_red", "bbl_paint"],
        ["mud"] = ["bbl_red", "bbl_mud1"],
        ["key"] = ["clear_bubble", new("key_gold", Size: .82f), "clear_bubble_shine"],
    };

    /// <summary>
    /// Sets three copies in a triangle around the centre: one .19 cells above, two .1 below and .17
    /// to either side.
    /// </summary>
    static Layer[] Three(string load, float size) => [new(load, 0, .19f, size), new(load, -.17f, -.1f, size), new(load, .17f, -.1f, size)];

    public static IEnumerable<Picture> Pictures(IReadOnlyCollection<Picture> known)
    {
        foreach (var (name, layers) in bubbles)
            yield return Bubble.Picture("whole_" + name, canvas => Draw(canvas, known, layers));
        // Stands outside the table because strokes, not only pictures, go on top of its one layer.
        yield return Bubble.Picture("whole_bonusmove", canvas =>
        {
            Draw(canvas, known, ["bonusmove"]);
            var plusFive = Shape.Svg(
                "M -.56 0 H -.12 M -.34 -.22 V .22 M .48 -.3 H .16 L .12 -.04 C .3 -.12 .52 -.04 .5 .14 C .48 .34 .22 .36 .1 .26");
            // The wide dark stroke must come first: the white one, half as wide, then leaves a rim
            // of .07 on each side.
            canvas.Line(plusFive, Palette.Leaf.Line, .28f);
            canvas.Line(plusFive, Palette.White, .14f);
        });
    }

    static void Draw(SKCanvas canvas, IReadOnlyCollection<Picture> known, Layer[] layers)
    {
        foreach (var layer in layers)
        {
            // Throws if no known picture has the layer's name, so a misspelt name shows up only at
            // drawing.
            var picture = known.First(picture => picture.Name == layer.Name);
            canvas.Save();
            // A cell is 2 units wide here and Y points up in the table but down on the canvas: Y
            // .05 becomes -.1.
            canvas.Translate(layer.X * 2, -layer.Y * 2);
            // At size 1, 64 pixels of the picture fill one cell. A negative horizontal scale
            // mirrors it about its pivot.
            canvas.Scale((layer.IsMirrored ? -1 : 1) * layer.Size / 32, layer.Size / 32);
            // Brings the pivot to the origin, so it must stay the innermost step. The pivot's Y
            // counts from the bottom, hence 1 - Y.
            canvas.Translate(-picture.Width * picture.Pivot.X, -picture.Height * (1 - picture.Pivot.Y));
            picture.Draw(canvas);
            canvas.Restore();
        }
    }

    /// <summary>X and Y lead in cells from the bubble's centre to the picture's pivot.</summary>
    sealed record Layer(string Name, float X = 0, float Y = 0, float Size = 1, bool IsMirrored = false)
    {
        public static implicit operator Layer(string name) => new(name);
    }
}
