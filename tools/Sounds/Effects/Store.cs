/*
 * Builds the piggy bank and arcade sounds. Beep gives Glide the same start and end pitch, so the
 * tone holds still, and the bingo melodies pass it to Phrase as their voice. Glitter is shared
 * from Obstacles.
 */
using static Orbolo.Sounds.Instruments;
using static Orbolo.Sounds.Effects.Obstacles;

namespace Orbolo.Sounds.Effects;

/// <summary>The piggy bank and the arcade machine of Lucky Draw.</summary>
static class Store
{
    /// <summary>The plain tone of an old machine.</summary>
    static Wave Beep(float hertz) => Glide(hertz, hertz, 0.11f, 0.11f, attack: 0.004f, overtone: 0.5f);

    /// <summary>
    /// In bingo_reward the fourth Beep starts after three steps of 0.07, and the Bell on the same
    /// C6 enters at that very 0.21 to carry the note on. Shift both together, or the last note is
    /// struck twice.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("piggybankPopup_full", () => Phrase(hertz => Bell(hertz, 0.3f) + 0.3f * Metal(2600, 0.05f), "G5 C6 E6 G6 E6 C7", 0.07f).Room()
            + 0.4f * Glitter("C7 E7 G7").At(0.45f)) { Softer = 1 },
        new("luckydraw/board_light", () => Beep(Hertz("G5"))) { Softer = 5 },
        new("luckydraw/bingo_reward", () => Phrase(Beep, "C5 E5 G5 C6", 0.07f) + 0.6f * Bell(Hertz("C6"), 0.6f).At(0.21f)) { Softer = 2 },
        new("luckydraw/bingo_complete", () => Phrase(Beep, "G4 C5 E5 G5 - E5 G5+C6", 0.085f).Room()) { Softer = 1 },
        new("luckydraw/bingo_effect",
            () => Phrase(Beep, "C6 G5 C6 E6 C6 G6", 0.055f) + 0.5f * Glitter("C7 E7 G7").At(0.25f)) { Softer = 1 },
        new("luckydraw/tv_on", () => Wood(240, 0.05f) + 0.6f * Glide(160, 1400, 0.3f, 0.35f, attack: 0.02f, overtone: 0.4f)
            + 0.5f * Puff(2500, 5000, 0.3f, 0.2f)) { Softer = 4 },
        new("luckydraw/tv_off", () => Wood(240, 0.05f)
            + 0.6f * Glide(1400, 110, 0.35f, 0.4f, attack: 0.005f, overtone: 0.4f)) { Softer = 4 },
    ];
}
