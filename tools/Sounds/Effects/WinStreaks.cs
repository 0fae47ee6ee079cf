/*
 * Builds the sounds of climbing, failing, tents and showdowns, mixing each when its lambda runs.
 * The falling counterpart of tothemoon_climb, tothemoon_fall, is in Boosters.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>Cloud Climb, Dart Fair and the races against rivals.</summary>
static class WinStreaks
{
    /// <summary>
    /// Where a sum is wrapped in parentheses, Room covers the whole of it. Phrase length follows
    /// from its notes: the fourteen of tothemoon_load, 0.1 apart, start over 1.3. In eventfail the
    /// phrase waits until 0.3, so its notes fall at 0.3, 0.5 and 0.7, after the Glide.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("tothemoon_climb", () =>
            (Glide(330, 880, 0.16f, 0.3f) + 0.4f * Puff(600, 2200, 0.3f) + 0.6f * Kalimba(Hertz("G5"), 0.4f).At(0.2f)).Room()),
        new("tothemoon_cloudpop", () => Puff(1800, 400, 0.42f, 0.12f) + 0.7f * Bubble(300, 0.18f)) { Softer = 2 },
        new("tothemoon_load", () => Phrase(hertz => Bubble(hertz, 0.1f), "C4 D4 E4 G4 A4 C5 D5 E5 G5 A5 C6 D6 E6 G6", 0.1f)
            .Room()) { Softer = 2 },
        new("tothemoon_coin", () => Phrase(hertz => Metal(hertz, 0.08f), "E6 G6 E6 A6 G6 C7 G6 A6", 0.06f)) { Softer = 4 },
        new("eventfail", () => (Thump(170) + Glide(240, 900, 0.2f, 0.3f) + Phrase(hertz => Marimba(hertz), "G4 E4 C4", 0.2f).At(0.3f))
            .Room()),
        new("tentopen", () => (Puff(400, 1900, 0.5f, 0.5f) + 0.6f * Phrase(hertz => Bell(hertz), "C5 E5 G5+C6", 0.09f).At(0.25f)).Room()),
        new("stoolexplode", () => Thump(140) + 0.7f * Wood(420) + 0.5f * Crackle(14, 0.3f, 900, 2600)) { Softer = 1 },
        new("ranking_slide", () => Wood(760, 0.07f) + 0.3f * Bubble(620, 0.06f)) { Softer = 4 },
        new("showdownlive_main_open_smoke", () => Puff(3200, 700, 0.8f, 0.15f, 0.7f)) { Softer = 4 },
        new("showdownlive_main_open_ball", () => Scatter(22, 1.1f, 500, 1100, hertz => Wood(hertz, 0.09f)).At(0.2f).Room()) { Softer = 2 },
    ];
}
