/*
 * Builds the table of booster, item and recycler sounds. Each Recipe pairs a name with a lambda,
 * so filling the array makes no wave; the mixing happens when a recipe's lambda is run. The
 * lambdas add layers from Instruments to the local helpers Explosion, Whizz, Charge and Refusal,
 * and take Glitter from Obstacles through the second using static. Refusal is also the voice of
 * the locked sound in Screens, so a change to it is heard in both tables.
 */
using static Orbolo.Sounds.Instruments;
using static Orbolo.Sounds.Effects.Obstacles;

namespace Orbolo.Sounds.Effects;

/// <summary>The player's helpers: bigger than a pop, and bright at the end.</summary>
static class Boosters
{
    /// <summary>
    /// Method calls bind tighter than * and +, so At, Tremolo or Room touches just the layer it is
    /// written after: in bubble_beam Glitter alone starts 0.12 late, while Hum and Puff begin at
    /// once. To shift a whole sum, wrap it in parentheses first, as Whizz does. An entry without
    /// Softer keeps the default of Recipe.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("bubble_beam", () => Hum(220, 880, 0.5f) + 0.7f * Puff(600, 3200, 0.45f, 0.4f) + 0.4f * Glitter("C6 E6 G6 C7").At(0.12f)),
        new("bubble_fire", () => Explosion(0.5f)),
        new("bubble_lightning", () => Zap(1500, 240, 0.32f) + 0.8f * Thump(85, 0.4f).At(0.03f) + 0.7f * Puff(2400, 500, 0.35f, 0.06f)),
        new("bubble_lightningarrow", () => Puff(700, 3400, 0.2f, 0.6f) + 0.8f * Zap(1900, 500, 0.2f).At(0.08f)),
        new("bubble_discoball", () => Phrase(hertz => Kalimba(hertz, 0.4f), "C5 D5 E5 G5 A5 C6 D6 E6", 0.035f)
            + 0.4f * Glitter("G6 C7 E7").At(0.2f)),
        new("bubble_firefly", () => Kalimba(Hertz("D6"), 0.35f) + 0.6f * Puff(2600, 900, 0.1f, 0.08f) + 0.5f * Bubble(740)) { Softer = 2 },
        new("bubble_spark", () => 0.5f * Zap(2200, 1200, 0.09f) + Glitter("A6 E7")) { Softer = 3 },
        new("bubble_fireballs", () => Whizz(0) + Whizz(0.09f) + Whizz(0.17f) + 0.7f * Thump(120, 0.2f)),

        new("54_common fill_small", () => Bubble(480, 0.09f) * 0.6f + Phrase(hertz => Kalimba(hertz, 0.3f), "E5 G5", 0.05f)) { Softer = 4 },
        new("16_charging Booster max", () =>
            Phrase(hertz => Kalimba(hertz, 0.6f), "C5 E5 G5 C6 E6", 0.06f).Room() + 0.35f * Hum(262, 523, 0.4f)
            + 0.3f * Glitter("G6 C7").At(0.3f)),

        new("item_fire", () => 0.7f * Puff(300, 900, 0.3f, 0.25f) + Crackle(14, 0.3f, 900, 3000)
            + Thump(130, 0.2f) + 0.7f * Phrase(hertz => Marimba(hertz, 0.3f), "G4 C5", 0.07f)),
        new("item_firecracker", () => Whizz(0) + 0.8f * Phrase(hertz => Marimba(hertz, 0.3f), "A4 E5", 0.07f)),
        new("item_rainbow", () => Phrase(hertz => Kalimba(hertz, 0.5f), "C5 E5 G5 A5 C6", 0.045f).Room()),
        new("item_lightning", () => 0.7f * Zap(900, 1900, 0.2f) + Phrase(hertz => Marimba(hertz, 0.3f), "D5 A5", 0.07f)),

        new("superbeam_active", () =>
            Hum(131, 523, 0.7f) + Phrase(hertz => Kalimba(hertz, 0.7f), "C5 G5 C6 E6 G6", 0.08f).Room(0.3f).At(0.15f)
            + 0.6f * Puff(400, 3000, 0.6f, 0.6f)),
        new("deactivate2", () => Hum(440, 165, 0.35f) + 0.6f * Phrase(hertz => Marimba(hertz, 0.3f), "G4 E4 C4", 0.08f)) { Softer = 2 },
        new("tothemoon_fall",
            () => Glide(900, 180, 0.5f, 0.7f, attack: 0.02f, overtone: 0.15f).Tremolo(13, 0.35f)
            + 0.5f * Thump(100, 0.2f).At(0.5f)) { Softer = 1 },

        // The recycler: a friendly machine
        new("BubbleRecycler/ufo_beam_on",
            () => Hum(196, 392, 0.45f, 0.8f).Tremolo(17, 0.5f) + 0.3f * Puff(800, 2000, 0.4f, 0.5f)) { Softer = 2 },
        new("BubbleRecycler/ufo_suck", () =>
            Glide(220, 1250, 0.4f, 0.4f, attack: 0.05f, overtone: 0.25f) + 0.8f * Puff(400, 2400, 0.26f, 0.7f) + Bubble(700).At(0.24f)),
        new("BubbleRecycler/ufo_charge_1", () => Charge("C5", "E5")) { Softer = 1 },
        new("BubbleRecycler/ufo_charge_2", () => Charge("E5", "G5")) { Softer = 1 },
        new("BubbleRecycler/ufo_charge_3", () => Charge("G5", "C6")) { Softer = 1 },
        new("BubbleRecycler/ufo_power_on",
            () => 0.8f * Hum(131, 262, 0.6f, 0.7f) + Phrase(hertz => Kalimba(hertz, 0.7f), "C5+G5 E5+C6 G5+E6", 0.09f).Room()),
        new("BubbleRecycler/minilightning_appear",
            () => 0.6f * Zap(700, 1700, 0.22f) + Bubble(520).At(0.12f) + 0.6f * Glitter("E6 B6").At(0.14f)) { Softer = 1 },
        new("BubbleRecycler/minilightning_burst",
            () => Zap(1700, 380, 0.22f) + 0.7f * Thump(110, 0.25f) + 0.4f * Puff(2600, 800, 0.2f, 0.05f)),
        new("BubbleRecycler/ufo_denied", () => Phrase(Refusal, "E4 C4", 0.1f)) { Softer = 2 },
    ];

    /// <summary>
    /// One length drives Thump, Puff and Crackle, so a longer blast stretches them together, while
    /// the Bubble stays at 0.15. With the 0.5 of bubble_fire, the late Crackle runs from 0.03 to
    /// about 0.53 and trails the rest.
    /// </summary>
    internal static Wave Explosion(float seconds) =>
        Thump(72, seconds) + 1.4f * Puff(900, 220, seconds, 0.04f, 0.7f) + 0.5f * Crackle(22, seconds, 700, 3000).At(0.03f)
        + 0.5f * Bubble(300, 0.15f);

    /// <summary>A firework that goes off to the side.</summary>
    static Wave Whizz(float at) =>
        (0.5f * Glide(700, 1700, 0.2f, 0.25f, attack: 0.02f) + Puff(900, 3000, 0.2f, 0.3f) + 0.5f * Crackle(8, 0.15f, 1500, 4000)).At(at);

    /// <summary>
    /// Starts on the first note and lands on the second, while the Hum slides between them an
    /// octave lower, since half the frequency is one octave down: C5 to E5 gives about 262 to 330
    /// Hz. The three ufo_charge recipes form a chain in which each starts on the note that ended
    /// the one before, so change a shared note in both.
    /// </summary>
    static Wave Charge(string first, string second) =>
        Bubble(Hertz(first), 0.12f) + 0.4f * Hum(Hertz(first) / 2, Hertz(second) / 2, 0.25f, 0.8f) + Kalimba(Hertz(second), 0.5f).At(0.08f);

    /// <summary>
    /// Phrase calls this once per pitch. The Hum sags by 6 percent, about a semitone, against the
    /// Marimba's fixed pitch: 330 Hz slides to about 310.
    /// </summary>
    internal static Wave Refusal(float hertz) => Marimba(hertz, 0.16f) + 0.4f * Hum(hertz, hertz * 0.94f, 0.1f, 0.8f);
}
