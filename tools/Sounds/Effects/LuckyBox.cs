/*
 * Builds a congratulation and a banner sound; the first wraps its whole sum in Room, the second
 * uses none.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

static class LuckyBox
{
    internal static readonly Recipe[] Recipes =
    [
        new("balloonpop_congrat", () => (Bubble(380) + Phrase(hertz => Kalimba(hertz, 0.5f), "G5 C6 E6+G6", 0.08f).At(0.1f)).Room()),
        new("banner_in", () => Puff(600, 2200, 0.28f, 0.6f) + 0.5f * Bubble(520).At(0.16f)) { Softer = 2 },
    ];
}
