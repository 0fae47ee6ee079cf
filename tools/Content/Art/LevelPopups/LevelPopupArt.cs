/*
 * Builds the atlas for the popups around a level: stretchable plates and frames, round figures and
 * a few larger scenes. Make lists the pictures, and helpers such as Slab, Ring, Rim and Plate turn
 * a name and a tone into one. Figures made through Round are painted in a space from -1 to 1,
 * whatever their size; many painters work in units of about 100 inside it and scale themselves
 * down. Icons are fetched by name from the Icons object passed to Make and drawn over the painted
 * ground.
 */
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The plates, tags and figures of the popups before and after a level.</summary>
static class LevelPopupArt
{
    /// <summary>
    /// Slab names are put together from the tone's name, so renaming a tone renames its picture.
    /// Figures in other units need a scale inside Round: the berries' 1 / 64 turns their offset of
    /// 8 into .125.
    /// </summary>
    [Found]
    public static Atlas Make(Icons icons) => new("LevelPopups",
    [
        new("window_shape", 80, 80, canvas => canvas.Fill(Shape.Round(0, 0, 80, 80, 32), White)) { Border = 36 },
        .. ((Tone[])[Sky, Grape, Coral, Honey]).Select(tone => Slab("slab_" + tone.Name, tone)),
        Slab("slab_teal", ChestArt.Teal),
        Tag("obj_tag_red", Coral),
        Tag("obj_tag_blue", Sky),
        Round("moves_orb", 230, MovesOrb),
        Round("sad_orb", 204, SadOrb),
        Round("icon_superbeam_l", 320, canvas => SuperBeam(canvas, icons)),
        Round("double_ticket", 220, Ticket),
        Round("img_championsleague_badge", 190, canvas => LeagueBadge(canvas, icons)),
        Round("loss_orange", 170, canvas => canvas.In(() => GlassArt.Orb(canvas, Orange), scale: .84f)),
        Round("loss_spark", 170, canvas => CollectEventArt.SparkBubble(canvas, 0, 0, .84f)),
        Round("loss_lightning", 170, canvas => Charged(canvas, icons)),
        Round("loss_berries", 170, canvas => canvas.In(() => MoonlitHarvestArt.MoonBerry(canvas, 0, 8, 54, 20), scale: 1 / 64f)),
        Round("loss_lift", 170, Lift),
        new("first_try_badge", 190, 236, canvas => canvas.In(() => FirstTryBadge(canvas), 95, 94)) { Density = 1.5f },
        new("beam_banner", 520, 152, BeamBanner) { Density = 1.5f },
        new("rain_cloud", 400, 140, canvas =>
        {
            Skies.Cloud(canvas, 90, 100, 70, Hex(0x9DB6D6));
            Skies.Cloud(canvas, 320, 104, 62, Hex(0x9DB6D6));
            // Comes last, so that the bright cloud overlaps the two darker ones beside it.
            Skies.Cloud(canvas, 204, 84, 92, Hex(0xDCE8F5));
        }) { Density = 1.5f },
        Ring("btn_bg_level_n", new("white", White, White, Sand, SandDeep)),
        Ring("btn_bg_level_hard", Coral),
        Ring("btn_bg_level_superhard", Grape),
        Ring("btn_level_championsleague", Sky),
        Rim("panel_rim_hard", Coral),
        Rim("panel_rim_superhard", Grape),
        Plate("btn_green_m", Leaf),
        Plate("btn_yellow_m", Honey),
    ]);

    /// <summary>Drawn from -1 to 1.</summary>
    static Picture Round(string name, float size, Action<SKCanvas> draw) =>
        new(name, size, size, canvas => canvas.In(() => draw(canvas), size / 2, size / 2, size / 2)) { Density = 1.5f };

    /// <summary>
    /// Three layers leave two edges: the dark one shows 8 at the foot (180 - 172), the light one 3
    /// at the top. Both upper layers end at 172. Borders of 46 leave 8 by 88 to stretch.
    /// </summary>
    static Picture Slab(string name, Tone tone) => new(name, 100, 180, canvas =>
    {
        canvas.Fill(Shape.Round(0, 0, 100, 180, 36), tone.Line);
        canvas.Fill(Shape.Round(0, 0, 100, 172, 36), tone.Light);
        canvas.Fill(Shape.Round(0, 3, 100, 169, 36), Ink.Down(3, 172, tone.Base, tone.Base.To(tone.Deep, .7f)));
    }) { Border = 46 };

    /// <summary>
    /// The shape is filled right through, with no hole. Borders of 52 leave 6 across and 24 down to
    /// stretch.
    /// </summary>
    static Picture Ring(string name, Tone tone) => new(name, 110, 128, canvas =>
    {
        var ring = Shape.Round(0, 0, 110, 128, 48);
        canvas.Shadow(ring, 6, 12, .35f);
        canvas.Fill(ring, Ink.Down(0, 128, tone.Light, tone.Base, tone.Deep));
    }) { Border = 52 };

    /// <summary>A glazed frame round a panel, 10 outside of its edge and with a lip over the panel's own.</summary>
    static Picture Rim(string name, Tone tone) => new(name, 140, 140, canvas =>
    {
        var around = Shape.Round(0, 0, 140, 140, 54);
        // The opening begins 14 from the left, top and right but ends at 116, so 24 remain at the
        // foot. With the frame 10 outside the panel, it covers 4 of the panel at the sides and 14
        // at the foot.
        var within = Shape.Round(14, 14, 112, 102, 40);
        canvas.Fill(around.Without(within), tone.Deep);
        // Ends at 130, which leaves 10 of the deep colour as a lip. The colours change between 58
        // and 82, exactly the part that borders of 58 leave to stretch in 140.
        canvas.Fill(Shape.Round(0, 0, 140, 130, 54).Without(within), Ink.Down(58, 82, tone.Light.To(tone.Base, .5f), tone.Base));
        canvas.Line(Shape.Round(2, 2, 136, 126, 52), White.Fade(.4f), 2.5f);
        canvas.Line(within, tone.Deep.Fade(.45f), 2);
    }) { Border = 58 };

    static Picture Plate(string name, Tone tone) => new(name, 110, 112, canvas =>
    {
        canvas.Fill(Shape.Round(0, 0, 110, 112, 41), tone.Deep);
        // A face 101 high on a body of 112 leaves a lip of 11.
        canvas.Fill(Shape.Round(0, 0, 110, 101, 41), Ink.Down(0, 101, tone.Light, tone.Base, tone.Base));
        // The gleam stays in the upper left corner, inside the border of 48, so stretching the
        // plate does not distort it.
        canvas.Line(Shape.Svg("M 14 34 Q 18 16 36 12"), White.Fade(.8f), 5);
    }) { Border = 48 };

    /// <summary>
    /// Without a border, as scallops would be pulled out of shape by stretching. The origin is
    /// moved to the middle, 56, and the gradient counts from there.
    /// </summary>
    static Picture Tag(string name, Tone tone) => new(name, 112, 112, canvas => canvas.In(() =>
    {
        var tag = Glaze.Scalloped(40, 13, 10);
        canvas.Shadow(tag, 5, 10, .35f);
        canvas.Outlined(tag, Ink.Down(-50, 50, tone.Base, tone.Deep), White, 4);
    }, 56, 56));

    static void MovesOrb(SKCanvas canvas)
    {
        // From the largest to the smallest: the pale disc shows as a ring from .91 to 1, the white
        // one from .88 to .91, and the orb covers the rest.
        canvas.Disc(0, 0, 1, White.Fade(.45f));
        canvas.Disc(0, 0, .91f, White);
        canvas.In(() => GlassArt.Orb(canvas, Blue), scale: .88f);
    }

    static void SadOrb(SKCanvas canvas)
    {
        GlassArt.Orb(canvas, SkyBlue);
        // The orb is drawn in units of 1, the face in units of 100, hence the scale of .01: an eye
        // at 34 lands at .34.
        canvas.In(() =>
        {
            foreach (int side in (int[])[-1, 1])
            {
                canvas.Fill(Shape.Oval(side * 34, -6, 19, 23), White);
                // Palette.Ink is written in full because the bare name Ink means the type that
                // makes gradients.
                canvas.Fill(Shape.Oval(side * 32, -3, 14, 18), Palette.Ink);
                // The offset of -5 is not multiplied by side, so both eyes catch the light from
                // the left, at -37 and 27.
                canvas.Disc(side * 32 - 5, -11, 6, White);
                canvas.Disc(side * 32 + 5, 4, 3, White);
                canvas.Line(Shape.Svg($"M {side * 18} -44 Q {side * 32} -32 {side * 52} -31"), Palette.Ink, 6);
                canvas.Fill(Shape.Oval(side * 62, 22, 14, 8), ChestArt.Rose.Base.Fade(.55f));
            }
            // The ends lie at 42 and the middle of the curve at 33, which is higher up, so the
            // mouth turns down.
            canvas.Line(Shape.Svg("M -17 42 Q 0 24 17 42"), Palette.Ink, 7);
            canvas.Fill(Shape.Svg("M 50 20 Q 64 38 58 44 Q 50 52 42 44 Q 36 38 50 20 Z"), White);
        }, scale: .01f);
    }

    static void SuperBeam(SKCanvas canvas, Icons icons)
    {
        canvas.Glazed(Shape.Circle(0, 0, .94f), ChestArt.Gold, .04f);
        // Smaller than the gold disc beneath, .74 against .94, so the gold remains as a frame. The
        // rays keep to the same .74.
        canvas.Outlined(Shape.Circle(0, 0, .74f),
            Ink.Out(0, 0, .74f, (0, White), (.6f, Glaze.Sunlight), (1, Honey.Light)), Honey.Deep, .025f);
        canvas.Sunbeams(0, 0, .74f, 12, Honey.Base, .6f);
        icons.Draw(canvas, "icons/firecracker", 0, 0, 1.3f);
        canvas.Twinkle(-.6f, -.62f, .2f, White);
    }

    static void Charged(SKCanvas canvas, Icons icons)
    {
        // The same .84 as the orange orb, so the two loss pictures match in size.
        canvas.In(() => GlassArt.Orb(canvas, Blue), scale: .84f);
        icons.Draw(canvas, "icons/lightning", 0, 0, 1.25f);
    }

    static void Ticket(SKCanvas canvas) => canvas.In(() =>
    {
        // The notches are circles of 18 centred 2 outside the edges at 88, so they cut 16 into the
        // ticket.
        var ticket = Shape.Round(-88, -54, 176, 108, 14).Without(Shape.Circle(-90, 0, 18).And(Shape.Circle(90, 0, 18)));
        // The honey ticket goes first and ends up behind; its turn of -16 adds to the outer -12,
        // making -28.
        canvas.In(() => canvas.Glazed(ticket, Honey, 5), down: -6, turn: -16);
        canvas.Glazed(ticket, Coral, 5);
        canvas.Line(Shape.Round(-60, -38, 120, 76, 10), White.Fade(.65f), 4);
    }, scale: .0096f, turn: -12);

    static void LeagueBadge(SKCanvas canvas, Icons icons)
    {
        canvas.In(() =>
        {
            var shield = Shape.Svg("M 0 -88 Q 40 -66 78 -68 Q 86 50 0 92 Q -86 50 -78 -68 Q -40 -66 0 -88 Z");
            canvas.Glazed(shield, ChestArt.Gold, 5);
            canvas.Outlined(shield.Scaled(.8f), Ink.Down(-70, 70, Sky.Base, Sky.Deep), ChestArt.Gold.Line, 3);
        }, scale: .01f);
        // Drawn outside the scaled block, since its position and size are in units of 1; inside,
        // it would shrink to a hundredth.
        icons.Draw(canvas, "icons/crown", 0, -.14f, .95f);
    }

    /// <summary>A cradle on two ropes, one of which is torn.</summary>
    static void Lift(SKCanvas canvas) => canvas.In(() =>
    {
        // The first rope is whole; the other two strokes are the torn halves of the second, with
        // the gap between y -42 and -22.
        foreach (string rope in (string[])["M -58 -96 V 20", "M 58 -96 V -54 L 66 -42", "M 48 -22 L 58 -8 V 30"])
        {
            // Width 13 beneath 7 leaves a dark outline of 3 on either side.
            canvas.Line(Shape.Svg(rope), ChestArt.Wood.Line, 13);
            canvas.Line(Shape.Svg(rope), ChestArt.Wood.Light, 7);
        }
        canvas.Twinkle(84, -26, 16, Honey.Light);
        // The cradle follows the ropes, so that it hides their lower ends.
        canvas.In(() =>
        {
            canvas.Glazed(Shape.Round(-78, -20, 156, 48, 12), Honey, 5);
            canvas.Glazed(Shape.Round(-86, -28, 172, 18, 8), Coral, 4);
        }, down: 36, turn: 7);
    }, scale: .01f);

    static void FirstTryBadge(SKCanvas canvas)
    {
        // The tails go first and the rosette covers their upper ends. They reach 136 below the
        // origin, which Make puts at 94, so they end at 230 of the picture's 236.
        canvas.Glazed(Shape.Svg("M -52 40 L -74 124 L -42 110 L -20 136 L 4 52 Z"), Coral, 4);
        canvas.Glazed(Shape.Svg("M 52 40 L 74 124 L 42 110 L 20 136 L -4 52 Z"), Coral, 4);
        var rosette = Glaze.Scalloped(72, 17, 14);
        canvas.Shadow(rosette, 6, 12, .4f);
        canvas.Glazed(rosette, ChestArt.Gold, 4);
        canvas.Outlined(Shape.Circle(0, 0, 57), Ink.Down(-57, 57, Sky.Base, Sky.Deep), ChestArt.Gold.Deep, 5);
    }

    static void BeamBanner(SKCanvas canvas)
    {
        var body = Shape.Round(0, 0, 520, 152, 32);
        canvas.Fill(body, Ink.Down(0, 152, Hex(0x6A2FA8), Hex(0x3E1A66)));
        // The rays reach 260 from a centre at half height, far beyond the banner's 152, so they
        // are clipped to it.
        canvas.Clipped(body, () => canvas.Sunbeams(80, 76, 260, 12, Purple.Glow, .6f));
        canvas.InnerShadow(body, 3, 8, .4f);
    }
}
