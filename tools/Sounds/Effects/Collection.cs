/*
 * Builds the sounds of badge packs and single badges, each mixed from Instruments when its
 * recipe's lambda runs.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>A foil pack that rustles and tears, and the badges that fly out of it.</summary>
static class Collection
{
    /// <summary>
    /// The noise comes first and the notes answer it: in collection_pack_open the Bell phrase waits
    /// until 0.16, when the Puff of 0.3 is about half over. Moving At changes that overlap, not the
    /// length of either layer.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("badgepack_wobble", () => Crackle(22, 0.4f, 1800, 5200)
            + 0.5f * Phrase(hertz => Wood(hertz), "C4 E4 C4 G4", 0.1f)) { Softer = 3 },
        new("collection_pack_open", () =>
            Crackle(30, 0.22f, 1500, 6000) + 0.6f * Puff(700, 4200, 0.3f)
            + Phrase(hertz => Bell(hertz, 0.7f), "C5 G5 C6 E6", 0.05f).At(0.16f)),
        new("badge_move", () => Puff(600, 2600, 0.2f)) { Softer = 6 },
        new("badge_flip_new", () => 0.4f * Puff(1200, 3600, 0.12f) + Phrase(hertz => Bell(hertz, 0.7f), "E5 G5 C6 G6", 0.055f).At(0.06f)),
        new("badge_flip2", () => 0.5f * Puff(1200, 3200, 0.1f) + Marimba(Hertz("G4"), 0.25f).At(0.07f)) { Softer = 3 },
        new("badge_skip", () => 0.6f * Puff(800, 4000, 0.2f)
            + Phrase(hertz => Kalimba(hertz, 0.3f), "C5 E5 G5", 0.035f).At(0.05f)) { Softer = 2 },
        new("collection_earn", () => Bubble(620) + 0.7f * Glass(Hertz("E6"), 0.3f).At(0.04f)) { Softer = 3 },
    ];
}
