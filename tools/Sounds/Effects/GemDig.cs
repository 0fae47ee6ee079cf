/*
 * Builds the digging, gem and suitcase sounds; Strike and Shards supply the repeated metal and ice
 * mixes.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>Steel on ice, gems, and a leather suitcase.</summary>
static class GemDig
{
    /// <summary>
    /// In case_close the Thump and Wood wait 0.28, the length of the Puff, so the lid lands as its
    /// swoosh ends.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("hit_ice_1", () => Strike(1320)) { Softer = 2 },
        new("hit_ice_2", () => Strike(1570)) { Softer = 2 },
        new("ice_crack", () => Crackle(12, 0.14f, 1800, 5200) + 0.5f * Shards(5, 0.2f)) { Softer = 2 },
        new("ice_burst", () => (Thump(110) + Crackle(40, 0.4f, 1400, 5200) + 0.6f * Shards(22, 0.6f)).Room()),
        new("gem_shine", () => Phrase(hertz => Glass(hertz, 0.5f), "C6 E6 G6 C7", 0.06f).Room()) { Softer = 2 },
        new("gem_slot", () => Thump(190, 0.14f) + 0.6f * Bell(Hertz("G6"), 0.4f)) { Softer = 1 },
        new("case_close", () => 0.4f * Puff(900, 400, 0.28f) + (Thump(120) + Wood(300)).At(0.28f) + 0.4f * Metal(2100, 0.08f).At(0.44f)),
        new("case_slide", () => Puff(350, 1300, 0.6f, 0.4f)) { Softer = 4 },
    ];

    /// <summary>
    /// The swing comes first and the blow lands at 0.13, just before the Puff of 0.14 is over. Wood
    /// takes a third of the Metal pitch: 1320 gives 440.
    /// </summary>
    static Wave Strike(float hertz) => 0.3f * Puff(700, 2200, 0.14f, 0.8f) + (Metal(hertz, 0.16f) + Wood(hertz / 3)).At(0.13f);

    static Wave Shards(int count, float seconds) => Scatter(count, seconds, 2200, 4600, hertz => Glass(hertz, 0.14f));
}
