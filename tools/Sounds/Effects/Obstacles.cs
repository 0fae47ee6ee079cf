/*
 * Builds the sounds of blockers and special bubbles, choosing layers by material: Glass for ice
 * and mirrors, Wood for masks and planks, Metal for keys and locks. The recipes mix Instruments
 * with the helpers below when their lambdas run. Glitter is the one helper open to other classes:
 * Boosters, Screens, Store and WipeUp import it with using static, so changing its voice or
 * spacing changes their sounds too.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>What stands in the way, each heard in what it is made of.</summary>
static class Obstacles
{
    /// <summary>
    /// Several entries tell a small story through offsets: layer_lock clicks at 0, clicks lower at
    /// 0.07, then Metal and Thump answer together at 0.08. Keep those last two equal, or the single
    /// clunk splits in two. The four-argument Squeak of the rubber duck comes from Instruments.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("bubble_ice", () => Shards(12, 0.22f, 1700, 4200) + 0.7f * Wood(900, 0.06f) + 0.5f * Glass(1320, 0.2f)),
        new("mirror_crash", () => Shards(24, 0.45f, 1300, 5200) + 0.8f * Puff(3600, 1500, 0.1f, 0.05f) + 0.6f * Thump(150, 0.12f)),
        new("lightbulb", () => Glass(1900, 0.16f) + 0.7f * Bubble(800, 0.09f) + Shards(9, 0.2f, 2600, 5600).At(0.02f)),
        new("bubble_mask", () => Wood(520, 0.09f) + Shards(10, 0.24f, 700, 2100) + 0.5f * Puff(1200, 500, 0.08f, 0.05f)),
        new("leaves", () => Crackle(34, 0.3f, 1500, 4800) * 1.6f + 0.5f * Puff(1800, 3000, 0.3f, 0.3f)) { Softer = 2 },
        new("bubble_web", () =>
            Crackle(22, 0.2f, 900, 3200) * 1.4f + Puff(2600, 700, 0.2f, 0.25f).Tremolo(70, 0.8f)
            + 0.4f * Glide(520, 210, 0.12f, 0.18f)) { Softer = 1 },
        new("cloud", () => Puff(420, 900, 0.38f, 0.2f, 0.7f)
            + 0.25f * Scatter(5, 0.3f, 1500, 2600, hertz => Kalimba(hertz, 0.25f)).At(0.05f)) { Softer = 2 },
        new("wood", () => Wood(330, 0.16f) + 0.8f * Wood(610, 0.09f).At(0.025f) + Crackle(12, 0.12f, 500, 2400)),
        new("mud_jump", () =>
            Glide(150, 330, 0.09f, 0.16f, attack: 0.006f, overtone: 0.4f) + 0.8f * Puff(380, 900, 0.13f, 0.4f)
            + 0.7f * Bubble(420, 0.1f).At(0.09f)),
        new("bubble_key", () =>
            Scatter(6, 0.16f, 2100, 3700, hertz => Metal(hertz, 0.18f)) + Kalimba(Hertz("A5"), 0.5f).At(0.05f)
            + Kalimba(Hertz("E6"), 0.5f).At(0.12f)),
        new("layer_lock", () => Click(1500) + Click(980).At(0.07f) + 0.6f * Metal(620, 0.3f).At(0.08f)
            + 0.5f * Thump(140, 0.14f).At(0.08f)),
        new("layer_board", () => Metal(310, 0.3f) * 0.7f + Wood(240, 0.14f) + 0.6f * Metal(370, 0.2f).At(0.11f) + 0.6f * Thump(110, 0.2f)),
        new("luckypouch2", () => 0.8f * Puff(500, 260, 0.09f, 0.15f)
            + Scatter(9, 0.28f, 1900, 3400, hertz => Bell(hertz, 0.16f)).At(0.02f)) { Softer = 1 },
        new("bubble_colorbomb", () => Puff(700, 2000, 0.34f, 0.3f).Tremolo(26, 0.9f)
            + Phrase(hertz => Marimba(hertz, 0.22f), "C5 E5 G5 C6 E6", 0.045f)),

        new("candle_drop", () => Glide(420, 190, 0.07f, 0.16f, overtone: 0.2f) + Sizzle(0.24f).At(0.06f)) { Softer = 3 },
        new("candle_hit", () => Bubble(330, 0.14f) + Sizzle(0.2f)),
        new("candle_destroy", () => Thump(95, 0.3f) + Scatter(7, 0.24f, 170, 480, hertz => Bubble(hertz, 0.13f)) + Sizzle(0.4f).At(0.04f)),

        new("rubberduck_bubble", () => Squeak(560, 1020, 880, 0.17f)) { Softer = 2 },
        new("rubberduck_hit", () => Squeak(820, 1150, 560, 0.13f) + 0.9f * Squeak(640, 900, 430, 0.17f).At(0.14f)) { Softer = 1 },

        new("MysteryHat_hit", () => Glide(240, 680, 0.12f, 0.2f, overtone: 0.3f) + 0.6f * Puff(500, 250, 0.08f, 0.1f)
            + 0.35f * Glitter("E6 A6 C7")),
        new("MysteryHat_fly", () => Puff(450, 2600, 0.32f, 0.55f) + 0.5f * Glitter("C6 D6 E6 G6 A6 C7")) { Softer = 1 },
        new("MysteryHat_attach", () => Bubble(360, 0.11f) + 0.4f * Kalimba(Hertz("G6"), 0.3f)) { Softer = 3 },
    ];

    /// <summary>
    /// The pitch range sets the material's size: bubble_mask stays at 700 to 2100, well below the
    /// 2600 to 5600 of the lightbulb.
    /// </summary>
    static Wave Shards(int count, float seconds, float low, float high) => Scatter(count, seconds, low, high, hertz => Glass(hertz, 0.11f));

    /// <summary>
    /// Wood follows at 0.6 of the Metal pitch, so 1500 pairs with 900, and a lower click drops both
    /// layers together.
    /// </summary>
    static Wave Click(float hertz) => Metal(hertz, 0.05f) + Wood(hertz * 0.6f, 0.04f);

    /// <summary>
    /// Crackle gets 16 whatever the length, so candle_destroy at 0.4 crackles half as densely as
    /// candle_hit at 0.2.
    /// </summary>
    static Wave Sizzle(float seconds) => 0.3f * Puff(2600, 3600, seconds, 0.12f, 0.8f) + Crackle(16, seconds, 2000, 5000);

    /// <summary>
    /// Room is applied to the finished phrase, and a caller's At or factor then acts on notes and
    /// echo together. Notes are separated by spaces and lie 0.04 apart, so six of them start within
    /// 0.2.
    /// </summary>
    internal static Wave Glitter(string notes) => Phrase(hertz => Bell(hertz, 0.3f), notes, 0.04f).Room();
}
