/*
 * Builds two map sounds, mixed when their lambdas run.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>The map.</summary>
static class Lobby
{
    /// <summary>
    /// In league_enter the outer parentheses put Puff and Bell in one Room; six steps of 0.2 from
    /// 0.3 place the last at 1.3.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("navigator", () => Bubble(380, 0.12f) + 0.5f * Puff(600, 2000, 0.25f, 0.6f)
            + 0.7f * Phrase(hertz => Kalimba(hertz, 0.3f), "G5 C6", 0.09f).At(0.2f))
        {
            Softer = 3,
        },
        new("league_enter", () =>
            (0.6f * Puff(300, 2600, 1.2f, 0.5f) + Phrase(hertz => Bell(hertz, 0.9f), "C5 E5 G5 C6 E6 G5+C6+G6", 0.2f).At(0.3f))
                .Room(0.35f, 0.8f))
        {
            Softer = 2,
        },
    ];
}
