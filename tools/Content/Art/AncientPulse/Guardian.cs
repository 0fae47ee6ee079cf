/*
 * Draws one guardian from two numbers: the slot picks the ears, the eyes and nose of an owl, and
 * the rune colour, and the look picks the stone, the gilding and whether the eyes are open. Whole
 * draws from back to front, headdress, trunk, face, rim and limbs, and Head leaves out the body.
 * Ghost uses the same outlines but no look. Parts that come in pairs are described for the left
 * side and mirrored by Twice, so their coordinates are mostly negative; up is negative too.
 */
using static Orbolo.Content.Art.AncientPulse.Relics;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.AncientPulse;

/// <summary>A cat, a bear, an owl or a hare by its slot, standing on the origin. Look 0 is mossy, 1 carved, 2 gilded, 3 awake.</summary>
sealed class Guardian(SKCanvas canvas, int slot, int look)
{
    public const int Awake = 3;
    public const float RuneY = -62, RuneRadius = 37;
    /// <summary>
    /// The hare, slot 3, has no constant: it takes the default branch of EarShapes and the common
    /// eyes and snout.
    /// </summary>
    const int Cat = 0, Bear = 1, Owl = 2;

    /// <summary>
    /// Indexed by look, so there must be one stone for each look from 0 to Awake.
    /// </summary>
    static readonly Tone[] Skins = [Granite, Sandstone, Terracotta, Ivory];

    static readonly SKPath
        Trunk = Shape.Svg("M -54 -136 C -82 -104 -92 -48 -80 -16 Q -76 -4 -58 -4 H 58 Q 76 -4 80 -16 C 92 -48 82 -104 54 -136 Z"),
        Skull = Shape.Svg(
            "M 0 -244 C 60 -244 92 -212 92 -172 C 92 -132 54 -116 0 -116 C -54 -116 -92 -132 -92 -172 C -92 -212 -60 -244 0 -244 Z");

    Tone Skin => Skins[look];
    bool IsGilded => look >= 2;
    Tone Trim => IsGilded ? ChestArt.Gold : Skin;
    /// <summary>
    /// A Tone needs four colours and three are taken from the glass, so Deep serves both as shade
    /// and as outline.
    /// </summary>
    Tone Colour => new("rune", RuneGlass[slot].Light, RuneGlass[slot].Base, RuneGlass[slot].Deep, RuneGlass[slot].Deep);

    public void Whole()
    {
        Headdress();
        canvas.Carved(Trunk, Skin, 5);
        // The shadow of the head, clipped to the trunk so that it doesn't spill past the sides. It
        // has to come before Face, which draws the skull over it.
        canvas.Clipped(Trunk, () => canvas.Fill(Shape.Oval(0, -126, 86, 30), Skin.Deep.Fade(.55f)));
        Face();
        canvas.In(() => Rim(canvas, RuneRadius, Trim), down: RuneY);
        canvas.Twice(() =>
        {
            canvas.Carved(Shape.Oval(0, 0, 19, 31).Turned(-32).Moved(-64, -70), Skin, 4);
            canvas.Carved(Shape.Oval(-50, -12, 30, 15), Skin, 4);
            canvas.Line(-58, -10, -58, -1, Skin.Deep, 3);
            canvas.Line(-44, -10, -44, -1, Skin.Deep, 3);
        });
    }

    public void Head()
    {
        Headdress();
        Face();
    }

    /// <summary>The outline of the guardian that is still to be summoned.</summary>
    public void Ghost()
    {
        // United into one shape, so that the dashes follow the outer edge and don't cross where
        // head, ears and trunk overlap.
        var outline = Shape.United(Trunk, Skull, EarShapes().Outline.Mirrored());
        canvas.Fill(outline, Hex(0x0A3F48).Fade(.34f));
        using var dashes = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 4, StrokeCap = SKStrokeCap.Round };
        dashes.Color = White.Fade(.85f);
        // Round caps add half the stroke at either end, so with a width of 4 a dash of 10 shows as
        // 14 and a gap of 13 as 9.
        dashes.PathEffect = SKPathEffect.CreateDash([10, 13], 0);
        canvas.DrawPath(outline, dashes);
        canvas.Fill(Sign(slot, 46).Moved(0, -112), White.Fade(.85f));
    }

    void Face()
    {
        // The ears go first, so that the skull covers their roots. Brow is clipped to the skull
        // because its band runs to 96 on both sides, while the skull ends at 92.
        var (outline, hollow) = EarShapes();
        canvas.Twice(() =>
        {
            canvas.Carved(outline, Skin, 3);
            canvas.Fill(hollow, IsGilded ? Colour.Base : Skin.Deep);
        });
        canvas.Carved(Skull, Skin, 5);
        canvas.Clipped(Skull, Brow);
        canvas.Twice(Eye);
        Snout();
    }

    void Headdress()
    {
        if (!IsGilded)
            return;
        // Nine feathers, 23 degrees apart, fan out from -92 to 92 degrees. The even ones are long
        // and gold; the four odd ones are shorter and take the rune's colour, or jade when awake.
        for (var feather = -4; feather <= 4; feather++)
        {
            var isLong = feather % 2 == 0;
            var tone = isLong ? ChestArt.Gold : look == Awake ? Jade : Colour;
            // The roots lie on a flat arc about (0, -176), 50 wide and 34 high to either side: the
            // middle one is at (0, -210), the last near (50, -175).
            var root = Shape.At(feather * 23 - 90, 1);
            Stage.Leaf(canvas, root.X * 50, -176 + root.Y * 34, isLong ? 92 : 80, feather * 23, tone.Base, tone.Light);
        }
    }

    (SKPath Outline, SKPath Hollow) EarShapes() => slot switch
    {
        Cat => (Soft(16, -90, -186, -92, -280, -22, -232), Soft(8, -78, -210, -79, -256, -44, -232)),
        Bear => (Shape.Circle(-66, -232, 32), Shape.Circle(-68, -235, 17)),
        Owl => (Soft(10, -86, -196, -104, -266, -30, -236), Soft(4, -80, -222, -88, -248, -60, -236)),
        _ => (Ear(24, 44), Ear(11, 30)),
    };

    /// <summary>The hare's ears lean outwards: upright they would cover the card of the slot above.</summary>
    static SKPath Ear(float width, float length) => Shape.Oval(0, 0, width, length).Turned(-38).Moved(-68, -243);

    void Brow()
    {
        // The mossy look gets moss and a crack in place of the band and the forehead stone, so it
        // returns early.
        if (look == 0)
        {
            var moss = Shape.United(Shape.Circle(-62, -232, 30), Shape.Circle(-26, -240, 24), Shape.Circle(-84, -204, 18));
            canvas.Fill(moss.And(Shape.Circle(2, -246, 16)), Hex(0x74BC6A));
            canvas.Line(Shape.Svg("M 52 -238 L 42 -218 L 54 -208 L 48 -196"), Skin.Deep, 3);
            return;
        }
        var band = Shape.Svg("M -96 -200 Q 0 -236 96 -200");
        canvas.Line(band.Moved(0, 3), Trim.Deep, 15);
        canvas.Line(band, IsGilded ? Trim.Base : Trim.Light, 13);
        canvas.Carved(Soft(5, 0, -238, 15, -218, 0, -199, -15, -218), IsGilded ? Colour : Skin, 3);
    }

    void Eye()
    {
        if (slot == Owl)
            canvas.Disc(-37, -172, 30, Skin.Light.Fade(.75f));
        if (look > 0)
            canvas.Fill(Shape.Oval(-64, -148, 13, 8), (IsGilded ? Coral.Base : Skin.Deep).Fade(.45f));
        // Below Awake the eye is a closed lid, a single curve. The open eye that follows is
        // layered: dark oval, glow, then highlight.
        if (look < Awake)
        {
            canvas.Line(Shape.Svg("M -54 -174 Q -38 -158 -22 -174"), Skin.Line, 6);
            return;
        }
        canvas.Fill(Shape.Oval(-38, -171, 15, 18), Hex(0x16343C));
        canvas.Fill(Shape.Oval(-38, -164, 10, 8), Energy.Base);
        canvas.Disc(-38, -178, 6, White);
    }

    void Snout()
    {
        // The owl gets a beak instead of a muzzle. Both are symmetrical about the middle, so Snout
        // runs once and not through Twice.
        if (slot == Owl)
        {
            canvas.Carved(Soft(6, -13, -164, 13, -164, 0, -134), Trim, 3);
            return;
        }
        canvas.Fill(Shape.Oval(0, -145, 27, 19), Skin.Light.Fade(.8f));
        canvas.Fill(Soft(5, -11, -160, 11, -160, 0, -146), Skin.Line);
        canvas.Line(Shape.Svg("M -14 -142 Q -6 -133 0 -146 Q 6 -133 14 -142"), Skin.Line, 3.5f);
    }
}
