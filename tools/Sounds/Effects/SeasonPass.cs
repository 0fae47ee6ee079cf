using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>The locks of the premium track spring open.</summary>
static class SeasonPass
{
    internal static readonly Recipe[] Recipes =
    [
        new("sfx/seasonpass/premium_unlocked", () => Wood(700, 0.06f) + Phrase(hertz => Glass(hertz, 0.4f), "C6 E6 G6 C7", 0.05f).At(0.05f))
        {
            Softer = 2,
        },
    ];
}
