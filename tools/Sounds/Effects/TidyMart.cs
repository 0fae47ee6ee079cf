/*
 * Builds the shop sounds, most of them summed in parentheses so that one Room covers all layers.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>Goods on wooden shelves, a till's bell and a roller shutter.</summary>
static class TidyMart
{
    /// <summary>
    /// The shutter's Metal knock at 0.58 meets the end of its Puff of 0.6.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("tidymart/drop_object", () => Wood(420) + 0.6f * Thump(170, 0.1f)) { Softer = 3 },
        new("tidymart/match_object", () => (Bubble(620) + Phrase(hertz => Kalimba(hertz, 0.4f), "G5 C6 E6", 0.05f)).Room()) { Softer = 1 },
        new("tidymart/stage_confetti", () => (Thump(150) + Crackle(30, 0.6f, 1500, 5000) + Phrase(Short, "C5 E5 G5 C6+E6", 0.09f)).Room()),
        new("tidymart/stage_shutter",
            () => Puff(300, 900, 0.6f, 0.5f).Tremolo(26, 0.85f) + 0.5f * Metal(330, 0.16f).At(0.58f)) { Softer = 3 },
        new("tidymart/stage_clear", () => (0.5f * Wood(800) + Phrase(hertz => Bell(hertz, 0.6f), "E6 A6", 0.08f)).Room()) { Softer = 1 },
    ];

    /// <summary>
    /// Passes only the pitch and leaves the length to Marimba, which gives Phrase a one-argument
    /// voice.
    /// </summary>
    static Wave Short(float hertz) => Marimba(hertz);
}
