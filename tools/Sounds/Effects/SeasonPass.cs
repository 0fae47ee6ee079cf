using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>Locks that spring open.</summary>
static class SeasonPass
{
    internal static readonly Recipe[] Recipes =
    [
        new("sfx/00.common/common_unlocked", () => (Wood(520, 0.07f) + Phrase(hertz => Bell(hertz, 0.6f), "G5 C6 E6", 0.08f).At(0.1f)).Room()),
        new("sfx/seasonpass/premium_unlocked", () => Wood(700, 0.06f) + Phrase(hertz => Glass(hertz, 0.4f), "C6 E6 G6 C7", 0.05f).At(0.05f))
        {
            Softer = 2,
        },
    ];
}
