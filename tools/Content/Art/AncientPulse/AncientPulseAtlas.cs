/*
 * Lists the pictures of the game in three atlases: one for the lobby, one for the guardians in
 * their looks, and one for the rest. An entry gives a name, a frame around the origin and a
 * callback that draws; About and Square turn it into a Picture whose pivot is that origin. The
 * shapes come from Guardian, Relics, SwingGauge, Temple and ChestArt, while the chest, arrow, beam
 * and burst are put together here. Slots run from 0 to 3 and pick the same animal, colour and sign
 * throughout.
 */
using static Orbolo.Content.Art.AncientPulse.Relics;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art.AncientPulse;

/// <summary>
/// The pictures of Ancient Pulse. What the lobby shows is an atlas of its own, so that the rest is loaded only when played.
/// </summary>
static class AncientPulseAtlas
{
    static readonly ChestSkin Treasure = new(Coral, Energy), StepChest = new(Grape, Energy);

    /// <summary>
    /// Four slots, to match the four entries of Relics.RuneGlass and of its signs; a fifth would
    /// run past the end of both arrays.
    /// </summary>
    static IEnumerable<int> Slots => Enumerable.Range(0, 4);

    [Found]
    public static Atlas Lobby() => new("AncientPulseLobby",
    [
        .. Slots.Select(slot => Square($"pulse_head_{slot}", 120, canvas =>
            canvas.In(new Guardian(canvas, slot, Guardian.Awake).Head, down: 96, scale: .44f), 3)),
        ChestArt.Icon("pulse_step_chest", StepChest),
    ]);

    /// <summary>
    /// Four slots by four looks make 16 pictures, from pulse_guardian_0_0 to pulse_guardian_3_3.
    /// Range takes a count, hence Awake + 1.
    /// </summary>
    [Found]
    public static Atlas Guardians() => new("AncientPulseGuardians",
    [
        .. from slot in Slots
           from look in Enumerable.Range(0, Guardian.Awake + 1)
           select About($"pulse_guardian_{slot}_{look}", 290, -306, 12, canvas => new Guardian(canvas, slot, look).Whole(), 2.2f),
    ]);

    [Found]
    public static Atlas Make() => new("AncientPulse",
    [
        Stage.Scene("pulse_scene", 1280, Temple.Draw),
        About("pulse_hero", 300, -160, 160, Hero),
        Square("pulse_ball", 260, canvas =>
        {
            // The halo comes first so that the ball covers its middle. Ball draws at radius one,
            // so the scale makes its radius 88 in a square that reaches 130 each way.
            Stage.Halo(canvas, 0, 0, 130, Energy.Glow, .8f);
            canvas.In(() => Ball(canvas), scale: 88);
        }),
        .. Slots.SelectMany(OfSlot),
        .. SwingGauge.Pictures(),
        .. Chests(),
        About("pulse_plinth", 224, -8, 70, canvas => canvas.In(() => Temple.Plinth(canvas), down: 4, scale: .86f), 3),
        About("pulse_deck", 1400, -350, 0, Temple.Deck, 1),
        About("pulse_ferns", 1040, -260, 0,
            canvas => canvas.Twice(() => Stage.Fern(canvas, -370, 30, 230, 36, Hex(0x0A4850), Hex(0x14766E))), 1.5f),
        About("pulse_altar", 340, -36, 0, canvas => canvas.Carved(Shape.Round(-164, -30, 328, 60, 18), Sandstone, 8)),
        Square("pulse_arrow_up", 80, canvas => Arrow(canvas, Leaf)),
        Square("pulse_arrow_guide", 80, canvas => Arrow(canvas, ChestArt.Gold)),
        About("pulse_beam", 64, -100, 0, canvas => Beam(canvas, 32)),
        About("pulse_beam_core", 24, -100, 0, canvas => Beam(canvas, 12)),
        About("pulse_bonus_burst", 640, -170, 170, BonusBurst, 1.5f),
    ]);

    /// <summary>
    /// Socket, gem and rune share the radius 37, which is also Guardian.RuneRadius, so they fit the
    /// rim on a guardian's chest. The rim adds a fifth, 37 * 1.2 = 44.4, hence the larger square of
    /// 100 for the rune.
    /// </summary>
    static Picture[] OfSlot(int slot) =>
    [
        About($"pulse_ghost_{slot}", 220, -306, 4, canvas => new Guardian(canvas, slot, 0).Ghost(), 1.5f),
        Square($"pulse_socket_{slot}", 75, canvas => Socket(canvas, slot, 37), 3),
        Square($"pulse_gem_{slot}", 75, canvas => Gem(canvas, slot, 37), 3),
        Square($"pulse_rune_{slot}", 100, canvas =>
        {
            Rim(canvas, 37, ChestArt.Gold);
            Gem(canvas, slot, 37);
        }, 3),
    ];

    static void Hero(SKCanvas canvas) => canvas.In(() =>
    {
        // Whole leaves the rim on the chest empty, so the gem is laid into it afterwards, at the
        // same height and radius.
        new Guardian(canvas, 0, Guardian.Awake).Whole();
        canvas.In(() => Gem(canvas, 0, Guardian.RuneRadius), down: Guardian.RuneY);
    }, down: 148);

    /// <summary>
    /// Lid and body are separate pictures about the same origin, so they meet when placed at one
    /// point. The full and the empty body differ just in the method that draws their runes, Gem or
    /// Socket.
    /// </summary>
    static IEnumerable<Picture> Chests() =>
    [
        .. ChestArt.Parts("pulse_step_open", "pulse_step_close", "pulse_step_bottom", StepChest),
        About("pulse_chest_open", 216, -104, 12, canvas => canvas.In(() => ChestArt.OpenLid(canvas, Treasure), scale: .5f), 2.5f),
        About("pulse_chest_close", 216, -78, 16, canvas => TreasureLid(canvas), 2.5f),
        About("pulse_chest_bottom", 216, -18, 104, canvas => TreasureBody(canvas, Gem), 2.5f),
        About("pulse_chest_bottom_empty", 216, -18, 104, canvas => TreasureBody(canvas, Socket), 2.5f),
        Square("pulse_chest", 216, canvas => canvas.In(() =>
        {
            TreasureBody(canvas, Gem);
            TreasureLid(canvas);
        }, down: -12)),
    ];

    // The runes stand where another chest has its lock, so the lock is cut away or covered.
    static void TreasureLid(SKCanvas canvas) => canvas.In(() =>
    {
        // The clip ends at height 0, and the gold band from -26 to 26 then hides the cut edge.
        // TreasureBody draws the same band, so lid and body match at the seam.
        canvas.Clipped(Shape.Round(-220, -160, 440, 160, 0), () => ChestArt.ClosedLid(canvas, Treasure, null));
        canvas.Glazed(Shape.Round(-202, -26, 404, 52, 16), ChestArt.Gold, 5);
    }, scale: .5f);

    static void TreasureBody(SKCanvas canvas, Action<SKCanvas, int, float> rune)
    {
        canvas.In(() =>
        {
            ChestArt.Body(canvas, Treasure, null);
            canvas.Glazed(Shape.Round(-186, 20, 372, 124, 44), Coral, 5);
            canvas.Glazed(Shape.Round(-202, -26, 404, 52, 16), ChestArt.Gold, 5);
        }, scale: .5f);
        // Drawn outside the half scale, so these numbers are in the picture's own units. The
        // centres lie at -69, -23, 23 and 69, evenly about the middle; a rim is 2 * 18 * 1.2 =
        // 43.2 wide, which leaves a small gap in the step of 46.
        foreach (var slot in Slots)
        {
            canvas.In(() =>
            {
                Rim(canvas, 18, ChestArt.Gold);
                rune(canvas, slot, 18);
            }, slot * 46 - 69, 45);
        }
    }

    static void Arrow(SKCanvas canvas, Tone tone)
    {
        // The first number is the rounding; the rest are x and y in pairs, starting at the tip.
        var arrow = Soft(5, 0, -36, 33, 2, 14, 2, 14, 30, -14, 30, -14, 2, -33, 2);
        // The copy moved by 3 matches the lip of 3 below, so the white border runs around the lip
        // as well. It has to be drawn before the arrow, which covers its inner half.
        canvas.Line(arrow.And(arrow.Moved(0, 3)), White, 10);
        canvas.Carved(arrow, tone, 3);
    }

    /// <summary>
    /// Stands on the origin and is 100 high, and fades to nothing at both sides. The picture's
    /// width must be twice half: 64 for 32, and 24 for 12.
    /// </summary>
    static void Beam(SKCanvas canvas, float half) =>
        canvas.Fill(Shape.Round(-half, -100, 2 * half, 100, 0), Ink.Across(-half, half, White.Fade(0), White, White, White.Fade(0)));

    static void BonusBurst(SKCanvas canvas)
    {
        // Flattened to half its height, so 310 becomes 155, the range of the gradient below. The
        // inner star, at .88, reaches about 136.
        var burst = Shape.Star(16, 310, 236).Scaled(1, .5f).Softened(8);
        canvas.Outlined(burst, Ink.Down(-155, 155, ChestArt.Gold.Light, ChestArt.Gold.Base), ChestArt.Gold.Line, 5);
        canvas.Fill(burst.Scaled(.88f), Ink.Down(-140, 140, Grape.Base, Grape.Deep));
    }
}
