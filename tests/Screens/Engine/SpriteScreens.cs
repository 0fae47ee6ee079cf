/*
 * Makes world scenes out of plain squares to show sorting and masking. World and Square are also
 * the base of other screens: a screen calls World for a camera and a background colour, then
 * places its squares and changes what they return. Disc paints the round shape that cuts the holes
 * in Masks.
 */
namespace Orbolo.Screens;

/// <summary>World pictures: what covers what, and how they are cut.</summary>
static class SpriteScreens
{
    internal static Camera World(uint background = 0x2B2140)
    {
        var camera = new GameObject("Main Camera").Add<Camera>();
        camera.Background = Tint.Hex(background);
        return camera;
    }

    /// <summary>
    /// Place and size are local, so a parent's own position and scale come on top of them. The
    /// caller gets the view back and can replace its picture, colour or depth.
    /// </summary>
    internal static SpriteView Square(float x, float y, float size, uint colour, int order = 0, Transform? parent = null)
    {
        var view = new GameObject("Square", parent).Add<SpriteView>();
        view.Sprite = Sprites.White;
        view.Color = Tint.Hex(colour);
        view.Order = order;
        view.transform.LocalPosition = new(x, y, 0);
        view.transform.LocalScale = new(size, size, 1);
        return view;
    }

    static Sprite Disc()
    {
        const int size = 128;
        var pixels = new uint[size * size];
        for (var i = 0; i < pixels.Length; i++)
        {
            // The half pixel measures from the middle of each pixel, which keeps the disc centred
            // between pixels 63 and 64.
            var distance = new Vector2(i % size - size / 2f + .5f, i / size - size / 2f + .5f).Length();
            // Alpha is 62 minus the distance, clamped: full up to 61 pixels from the middle, half
            // at 61.5, nothing from 62 on. This makes the soft edge and leaves the border of the
            // texture clear.
            pixels[i] = Vertex.Pack(Tint.White with { A = Math.Clamp(size / 2f - 2 - distance, 0, 1) });
        }
        return new("disc", Texture.OfColours("disc", size, size, pixels));
    }

    /// <summary>Order decides first, then depth, then the place in the tree.</summary>
    [Screen("sprites")]
    internal static void Order()
    {
        World();
        Square(-3, 7, 3, 0xE84C4C, order: 1);
        Square(-2, 6, 3, 0x4CA3E8);
        // Both squares of this pair have order 0, so the depth of -1 decides between them before
        // their place in the tree can.
        Square(2, 7, 3, 0xE84C4C).transform.LocalPosition = new(2, 7, -1);
        Square(3, 6, 3, 0x4CA3E8);
        var turned = Square(0, 0, 4, 0xF2C744);
        turned.transform.LocalAngle = 30;
        Square(0, 0, 2, 0xFFFFFF).Color = new Tint(1, 1, 1, .5f);
        // A group moves as one: its child of order 9 stays below the square of order 1.
        var group = new GameObject("Group").Add<SortingGroup>();
        Square(-1, -6, 3, 0x6FCF5F, 9, group.transform);
        Square(0, -7, 3, 0xE84C4C, 1);
    }

    /// <summary>A curtain with holes, and a picture seen through a shape. Both edges are soft.</summary>
    [Screen("sprite-masks")]
    internal static void Masks()
    {
        World(0x5AA9F0);
        // Six columns by ten rows. As six is even, the colour changes from column to column and
        // not within one.
        for (var i = 0; i < 60; i++)
            Square(i % 6 * 2 - 5, i / 6 * 2 - 9, 1.6f, i % 2 == 0 ? 0xF2C744u : 0xE84C4Cu);
        var curtain = Square(0, 0, 30, 0x000000, order: 5);
        curtain.Color = new Tint(0, 0, 0, .7f);
        // The curtain stays only outside the masks, so each SpriteMask below cuts a hole in it.
        curtain.Masking = Masking.VisibleOutside;
        foreach (var (x, y, size) in ((float, float, float)[])[(-2, 4, 5), (2, -3, 3)])
        {
            var hole = new GameObject("Hole").Add<SpriteMask>();
            hole.Sprite = Disc();
            hole.transform.LocalPosition = new(x, y, 0);
            hole.transform.LocalScale = new(size, size, 1);
        }
        // It shares its middle with the larger hole and has a higher order than the curtain, so
        // what is left of it shows within that hole.
        var seen = Square(-2, 4, 3, 0x6FCF5F, order: 6);
        seen.transform.LocalAngle = 45;
        seen.Masking = Masking.VisibleInside;
    }
}
