using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>A lock that springs open on the next stage.</summary>
static class BlastMine
{
    internal static readonly Recipe[] Recipes =
    [
        new("sfx/00.common/common_unlocked",
            () => 0.6f * Thump(180, 0.1f) + Phrase(hertz => Kalimba(hertz, 0.5f), "G5 C6 E6", 0.07f).At(0.08f)),
    ];
}
