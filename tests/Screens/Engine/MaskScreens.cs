/*
 * Builds one canvas with five cut areas, each made by Frame or Shape and then given a ClipBox or a
 * Mask. What is to be cut hangs beneath the object that cuts it: Rows puts tilted stripes under
 * four of them, and the fifth holds a curtain.
 */
namespace Orbolo.Screens;

/// <summary>Ways to cut what stands on a canvas.</summary>
static class MaskScreens
{
    /// <summary>A box, a shape, a shape that isn't seen, one shape inside another, and everything but a shape.</summary>
    [Screen("masks")]
    internal static void Masks()
    {
        SpriteScreens.World(0xF6E7CF);
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();

        Rows(Frame("Box", 190, 350, canvas.transform).Add<ClipBox>().transform);

        Rows(Shape("Shape", -170, 350, canvas.transform).Add<Mask>().transform);

        var unseen = Shape("Unseen", -170, 0, canvas.transform).Add<Mask>();
        unseen.ShowsShape = false;
        Rows(unseen.transform);

        var outer = Shape("Outer", 170, 0, canvas.transform).Add<Mask>();
        // Inner is a child of Outer and set off by (60, 40), so the stripes pass through both
        // masks and stay only where the two shapes overlap.
        var inner = Shape("Inner", 60, 40, outer.transform).Add<Mask>();
        inner.Get<Image>()!.Color = Tint.Hex(0xF2C744);
        Rows(inner.transform);

        var hole = Shape("Hole", 0, -380, canvas.transform).Add<Mask>();
        hole.ShowsShape = false;
        // Inverted, the mask keeps what lies outside its shape, so the larger curtain of 680 by
        // 360 stays around a hole of 300 by 300.
        hole.IsInverted = true;
        var curtain = Frame("Curtain", 0, 0, hole.transform);
        curtain.rect.SetSize(new(680, 360));
        curtain.Add<Image>().Color = new Tint(.1f, .05f, .2f, .7f);
    }

    static GameObject Frame(string name, float x, float y, Transform parent)
    {
        var made = GameObject.Rect(name, parent);
        made.rect.AnchoredPosition = new(x, y);
        made.rect.SetSize(new(300, 300));
        return made;
    }

    static GameObject Shape(string name, float x, float y, Transform parent)
    {
        var made = Frame(name, x, y, parent);
        made.Add<Image>().Sprite = Sprites.Get("bbl_blue");
        return made;
    }

    static void Rows(Transform parent)
    {
        for (var i = 0; i < 5; i++)
        {
            // The last row is moved 4 * 20 = 80 to the side, so it sticks out of a parent as wide
            // as itself and there is something to cut.
            var row = Frame("Row", 20 * i, 120 - i * 60, parent);
            row.rect.SetSize(new(300, 40));
            row.rect.LocalAngle = 10;
            row.Add<Image>().Color = Tint.Hex(i % 2 == 0 ? 0xE84C4Cu : 0x6FCF5Fu);
        }
    }
}
