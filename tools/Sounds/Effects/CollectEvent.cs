/*
 * Defines one popup sound, a Kalimba run falling from C6 to G4 before C5+E5.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

static class CollectEvent
{
    internal static readonly Recipe[] Recipes =
    [
        new("fill_popup_open", () => Phrase(hertz => Kalimba(hertz, 0.4f), "C6 A5 G5 E5 D5 C5 A4 G4 C5+E5", 0.2f).Room()) { Softer = 3 },
    ];
}
