/*
 * Builds the sounds of race movement, race rewards and list changes, mixing each when its lambda
 * runs.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>The races and the derby.</summary>
static class Contests
{
    /// <summary>
    /// The moving sounds fit their steps inside the long layer: ten Wood notes 0.09 apart start by
    /// 0.81, within the Hum's 0.9.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("vantrelrace_move", () => Hum(330, 450, 0.9f, 0.6f)
            + 0.5f * Phrase(hertz => Wood(hertz, 0.05f), "C4 E4 C4 E4 C4 E4 C4 E4 C4 E4", 0.09f))
        {
            Softer = 5,
        },
        new("race_balloon_move", () => Puff(250, 1400, 1.4f, 0.4f) + 0.4f * Phrase(hertz => Kalimba(hertz, 0.5f), "C5 E5 G5 C6", 0.28f))
        {
            Softer = 3,
        },
        new("starrace_reward", () => Phrase(hertz => Bell(hertz, 0.8f), "G5 C6 E6 G6+C7", 0.09f).Room(0.3f, 0.6f)),
        new("list_move", () => 0.6f * Puff(1800, 500, 0.2f, 0.3f) + Marimba(Hertz("G5"), 0.3f).At(0.1f)) { Softer = 3 },
    ];
}
