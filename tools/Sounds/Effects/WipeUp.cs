/*
 * Builds the window, rope and lift sounds from Instruments, the local Squeak, and Glitter from
 * Obstacles.
 */
using static Orbolo.Sounds.Instruments;
using static Orbolo.Sounds.Effects.Obstacles;

namespace Orbolo.Sounds.Effects;

/// <summary>The window cleaner's lift, ropes and squeegee.</summary>
static class WipeUp
{
    internal static readonly Recipe[] Recipes =
    [
        new("Wipeup_opening", () => Phrase(hertz => Kalimba(hertz, 0.7f), "C6 A5 G5 E5 D5 C5 E5 G5", 0.16f).Room()) { Softer = 2 },
        new("Window_cleaning", () => Squeak(0) + Squeak(0.27f) + Squeak(0.54f) + Squeak(0.8f)) { Softer = 3 },
        new("Window_shine", () => Glitter("E6 G6 C7 E7")) { Softer = 2 },
        new("Rope_break", () => Crackle(10, 0.1f, 700, 2600) + Glide(420, 140, 0.25f, 0.25f, attack: 0.005f, overtone: 0.3f)),
        new("Rope_new", () => 0.6f * Puff(500, 2200, 0.2f, 0.5f) + Phrase(hertz => Marimba(hertz, 0.3f), "C5 E5 G5", 0.07f)),
        new("Lift_fall", () => Glide(1000, 220, 0.45f, 0.6f, attack: 0.02f, overtone: 0.15f)) { Softer = 2 },
        new("Falldown", () => Thump(90, 0.35f) + 1.1f * Wood(350, 0.2f) + 0.5f * Crackle(12, 0.2f, 500, 2000)),
        new("Lift_up_loop", () => Phrase(hertz => Marimba(hertz, 0.1f), "G3 C4 G3 C4 G3 C4", 0.1f)) { Softer = 5 },
    ];

    /// <summary>
    /// Hides the Squeak of Instruments within this class, because a member is found before a using
    /// static import. The parentheses make At move both layers. Window_cleaning places four strokes
    /// about 0.27 apart, longer than one stroke's 0.22 Puff, so they stay distinct.
    /// </summary>
    static Wave Squeak(float at) => (0.5f * Glide(1300, 800, 0.2f, 0.25f, attack: 0.03f) + Puff(2400, 1200, 0.22f, 0.4f)).At(at);
}
