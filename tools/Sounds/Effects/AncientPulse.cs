/*
 * Lists sound effects as recipes, each a name and a function that builds the sound from the shared
 * instruments. Nothing is computed when the list is made, only when a recipe's function is called.
 */
using static Orbolo.Sounds.Instruments;
using static Orbolo.Sounds.Effects.Obstacles;

namespace Orbolo.Sounds.Effects;

/// <summary>The gauge, the beam, and the runes of the temple.</summary>
static class AncientPulse
{
    /// <summary>
    /// Mind what a call is attached to: Room and At bind before the plus sign. In mega_bonus only
    /// the bells get the room and the thump stays without it, while the brackets in rune_complete
    /// and guardian_shine give it to the whole sum. In the same way, At concerns only the Glitter
    /// it follows.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("ancientpulse/timing_gauge", () => Wood(520) + Phrase(hertz => Kalimba(hertz, 0.3f), "A4 E5", 0.06f)),
        new("ancientpulse/minigame_cursor", () => Phrase(hertz => Wood(hertz, 0.12f), "A4 C5 E5 C5", 0.12f)) { Softer = 8 },
        new("ancientpulse/energy_charge",
            () => Glide(220, 880, 0.5f, 0.8f, attack: 0.08f, overtone: 0.3f) + 0.5f * Puff(500, 3000, 0.6f, 0.6f)),
        new("ancientpulse/energy_point", () => Phrase(hertz => Glass(hertz), "E6 A6", 0.06f).Room()) { Softer = 2 },
        new("ancientpulse/score_countup", () => Phrase(hertz => Marimba(hertz, 0.07f), "A5 C6 A5 C6 A5 C6", 0.06f)) { Softer = 6 },
        new("ancientpulse/mega_bonus", () => Thump(90) + Phrase(hertz => Bell(hertz), "A4 C5 E5 A5 C6 E6", 0.07f).Room()),
        new("ancientpulse/megabonus_change", () => 0.6f * Puff(500, 2600, 0.3f, 0.6f) + Glitter("A5 E6 A6").At(0.15f)),
        new("ancientpulse/megabonus_deactivated", () => Phrase(hertz => Kalimba(hertz, 0.4f), "A5 E5 A4", 0.08f)) { Softer = 3 },
        new("ancientpulse/guardian_shine", () => (0.5f * Hum(220, 440, 0.7f) + Glitter("E6 G6 A6 C7").At(0.3f)).Room()),
        new("ancientpulse/star_collect", () => 0.5f * Puff(900, 3200, 0.35f, 0.5f) + Glitter("A5 C6 E6 A6")) { Softer = 2 },
        new("ancientpulse/rune_complete", () => (Thump(80, 0.4f) + Phrase(hertz => Bell(hertz, 1.3f), "C5 G5 C6 E6 G6", 0.05f)).Room()),
    ];
}
