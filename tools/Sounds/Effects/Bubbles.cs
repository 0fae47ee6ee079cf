/*
 * Builds the sounds of shooting, popping and falling bubbles, with the butterfly, paint and
 * extra-move effects beside them. Recipes holds names and lambdas, and a wave is mixed when a
 * lambda runs. Burst, Flutter and Splash hold the mixes that several entries share, so a change to
 * one of them alters every recipe that calls it.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>Shots, pops and falls: round and wet, and short, because many of them sound at once.</summary>
static class Bubbles
{
    /// <summary>
    /// The six clear_bubbles notes, C D E G A C, leave out F and B, so bursts that overlap never
    /// sound a semitone apart; keep to that scale when changing one. A factor may stand on either
    /// side of a wave: Flutter(0.12f) * 0.5f scales the wing beats alone, not the Phrase added
    /// after them.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("bubble_shoot", () => Glide(260, 620, 0.1f, 0.16f, overtone: 0.2f) + 0.5f * Puff(500, 2200, 0.14f, 0.25f)) { Softer = 3 },
        new("bubble_bounce", () => Glide(720, 430, 0.05f, 0.13f, overtone: 0.15f) + 0.4f * Wood(560, 0.06f)) { Softer = 4 },
        new("bubble_join", () => Bubble(300, 0.1f, 1.35f) + 0.6f * Thump(130, 0.1f)) { Softer = 3 },
        new("bubble_switch", () => Bubble(430, 0.1f) + Bubble(640, 0.1f).At(0.07f) + 0.35f * Puff(700, 1800, 0.16f)) { Softer = 3 },
        new("bubble_pop1", () => Bubble(560, 0.13f, 1.9f) + 0.35f * Marimba(Hertz("C6"), 0.12f)
            + 0.3f * Puff(4200, 2600, 0.018f, 0.05f)) { Softer = 1 },
        new("bubble_fall", () => Glide(820, 300, 0.26f, 0.34f, attack: 0.015f, overtone: 0.1f)) { Softer = 4 },

        // The last moves burst like small fireworks, each on a note of its own.
        new("clear_bubbles1", () => Burst("C5")),
        new("clear_bubbles2", () => Burst("D5")),
        new("clear_bubbles3", () => Burst("E5")),
        new("clear_bubbles4", () => Burst("G5")),
        new("clear_bubbles5", () => Burst("A5")),
        new("clear_bubbles6", () => Burst("C6")),

        new("butterfly_collect", () => Flutter(0.12f) * 0.5f + Phrase(hertz => Kalimba(hertz, 0.5f), "G5 C6", 0.07f)) { Softer = 1 },
        new("butterfly_explosion", () => Bubble(620) + Flutter(0.25f) + 0.3f * Scatter(6, 0.2f, 1800, 3600, hertz => Kalimba(hertz, 0.2f))),
        new("butterfly_fairydust",
            () => Flutter(0.3f) * 0.6f + Phrase(hertz => 0.5f * Bell(hertz, 0.35f), "E6 G6 A6 C7 D7", 0.045f).Room()) { Softer = 3 },
        new("butterfly_create", () => Flutter(0.18f) * 0.6f + Kalimba(Hertz("E6"), 0.5f).At(0.06f) + Bubble(700).At(0.05f)) { Softer = 2 },

        new("balloonpop_pop", () =>
            Glide(900, 170, 0.03f, 0.12f, attack: 0.001f) + 1.3f * Puff(2400, 700, 0.07f, 0.04f)
            + 0.3f * Squeak(700, 900, 300, 0.09f).At(0.03f)),
        new("plusminusbubble", () => Bubble(560) + Phrase(hertz => Marimba(hertz, 0.3f), "C5 G5", 0.07f).At(0.02f)),
        new("bubble_colorsplash_fly",
            () => Puff(500, 2400, 0.28f, 0.5f) + 0.6f * Scatter(7, 0.25f, 600, 1500, hertz => Bubble(hertz, 0.09f))) { Softer = 2 },
        new("bubble_colorsplash_arrived", () => Splash(0.16f)) { Softer = 1 },
        new("paint", () => Splash(0.12f) + 0.8f * Glide(190, 120, 0.08f, 0.2f)),
        new("bubble_magic", () => Bubble(360, 0.16f) + Splash(0.3f)
            + 0.4f * Scatter(5, 0.3f, 1200, 2400, hertz => Bubble(hertz, 0.06f)).At(0.06f)),

        new("bubble_addmove_count", () => Wood(1150, 0.08f) + 0.5f * Kalimba(Hertz("G5"), 0.2f)) { Softer = 3 },
        new("bubble_addmove_hit", () => Bubble(560) + Phrase(hertz => Kalimba(hertz, 0.5f), "C5 E5 G5 C6", 0.06f)),
        new("bubble_addmove_off", () => Phrase(hertz => Marimba(hertz, 0.35f), "E5 C5 A4", 0.1f)) { Softer = 2 },
    ];

    /// <summary>
    /// Derives its pitched layers from one note: Bubble gets 0.9 of its frequency and Kalimba
    /// twice, an octave up, so C5 gives about 471 and 1047 Hz. The Puff and the Glass splinters
    /// keep fixed ranges, so they sound alike in all six bursts.
    /// </summary>
    static Wave Burst(string note) =>
        Bubble(Hertz(note) * 0.9f, 0.15f) + 0.8f * Kalimba(Hertz(note) * 2, 0.45f) + 0.5f * Puff(1800, 700, 0.12f, 0.08f)
        + 0.3f * Scatter(7, 0.3f, 2400, 5200, hertz => Glass(hertz, 0.08f)).At(0.05f);

    /// <summary>Wing beats.</summary>
    static Wave Flutter(float seconds) => 1.5f * Puff(1500, 2300, seconds, 0.3f).Tremolo(38, 1);

    /// <summary>
    /// The length stretches the Puff and the span of the drops, but there are 9 drops whatever it
    /// is. A short splash is therefore denser: paint packs them into 0.12, bubble_magic spreads
    /// them over 0.3.
    /// </summary>
    internal static Wave Splash(float seconds) =>
        Puff(1500, 500, seconds, 0.1f, 0.8f) + Scatter(9, seconds, 420, 1500, hertz => Bubble(hertz, 0.07f));
}
