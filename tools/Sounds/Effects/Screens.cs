/*
 * Builds the interface sounds and those that mark a level from its start to the result screen.
 * Most melodies run through Phrase with one of two voices: Mallet for fanfares and progress, Ring
 * for stars. Star and Landing wrap Ring for the stars earned during play and those shown on the
 * result. Glitter comes from Obstacles and Refusal from Boosters, so edits in those classes reach
 * this table as well. As in the other tables, a wave is mixed when a recipe's lambda runs, not
 * when the array is filled.
 */
using static Orbolo.Sounds.Instruments;
using static Orbolo.Sounds.Effects.Obstacles;

namespace Orbolo.Sounds.Effects;

/// <summary>Buttons, popups, rewards and the stations of a level, all in C major like the music.</summary>
static class Screens
{
    /// <summary>
    /// Doubling the frequency puts the quieter Kalimba an octave above the Marimba, so G5 at about
    /// 784 Hz also rings at 1568. Phrase calls it once per pitch.
    /// </summary>
    static Wave Mallet(float hertz) => Marimba(hertz, 0.5f) + 0.35f * Kalimba(hertz * 2, 0.6f);

    /// <summary>
    /// Both layers share one pitch, and the Bell at 0.9 outlasts the Marimba at 0.5, which leaves a
    /// ringing tail. Star and Landing pass it to Phrase; play_progress calls it directly.
    /// </summary>
    static Wave Ring(float hertz) => Bell(hertz, 0.9f) + 0.8f * Marimba(hertz, 0.5f);

    /// <summary>
    /// Closing Glitter offsets are worked out from the melody, counting a dash as a step. In
    /// play_clear the last of twelve steps starts at 11 * 0.105 = 1.155, so Glitter enters at 1.2;
    /// in clear_highscore the last of ten starts at 0.765 and Glitter enters at 0.8. Recalculate
    /// them when notes, dashes or spacing change. Landing gets a chord without spaces, such as
    /// C5+E5, which is a single step, so its spacing of 0.1 separates nothing. Star instead joins
    /// two notes with a space, so they sound 0.09 apart.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("common_button", () => Wood(620, 0.07f) + Bubble(520, 0.08f, 1.5f)) { Softer = 4 },
        new("sfx/00.common/common_locked", () => Phrase(Boosters.Refusal, "D4 D4", 0.09f)) { Softer = 3 },
        new("sfx/00.common/common_unlocked",
            () => 0.6f * Thump(180, 0.1f) + Phrase(hertz => Kalimba(hertz, 0.5f), "G5 C6 E6", 0.07f).At(0.08f)),
        new("popup_in", () => 0.8f * Puff(500, 1700, 0.2f, 0.5f) + Bubble(380, 0.12f).At(0.08f)
            + 0.6f * Phrase(hertz => Marimba(hertz, 0.3f), "G4 C5", 0.06f).At(0.05f)) { Softer = 4 },
        new("popup_out", () => 0.8f * Puff(1500, 450, 0.18f, 0.35f)
            + 0.7f * Phrase(hertz => Marimba(hertz, 0.25f), "C5 G4", 0.06f)) { Softer = 5 },
        new("banner_slide", () => Puff(400, 2200, 0.3f, 0.6f) + 0.5f * Marimba(Hertz("G4"), 0.3f).At(0.22f)) { Softer = 4 },
        new("progressbar_up", () => Glide(380, 980, 0.5f, 0.55f, attack: 0.03f, overtone: 0.2f) + 0.4f * Phrase(hertz =>
            Kalimba(hertz, 0.25f), "C5 D5 E5 G5 A5 C6", 0.06f)) { Softer = 3 },

        new("common_getcoin", () => Bell(Hertz("A5"), 0.16f) + Bell(Hertz("D6"), 0.5f).At(0.06f)
            + 0.3f * Metal(2600, 0.06f)) { Softer = 2 },
        new("common_getitem", () => Bubble(500, 0.1f) + Phrase(hertz => Kalimba(hertz, 0.5f), "E5 A5", 0.06f)) { Softer = 2 },
        new("mission_comp", () => Bubble(560, 0.1f) * 0.7f + Phrase(Mallet, "E5 G5", 0.07f)) { Softer = 1 },
        new("token_fly", () => Puff(600, 2600, 0.3f, 0.45f) + 0.4f * Glitter("C6 E6 G6")) { Softer = 3 },
        new("complete", () => Phrase(Mallet, "G5 C6+E6", 0.1f).Room()) { Softer = 1 },
        new("move_badge", () => Bubble(420, 0.12f) + 0.8f * Phrase(hertz => Marimba(hertz, 0.35f), "C5 E5 G5", 0.05f)) { Softer = 1 },
        new("icon_add", () => Bubble(600, 0.1f) + 0.6f * Kalimba(Hertz("C6"), 0.35f)) { Softer = 2 },
        new("bonusbubble_appear",
            () => Phrase(hertz => Kalimba(hertz, 0.5f), "G5 B5 D6 G6", 0.05f).Room() + Bubble(460).At(0.04f)) { Softer = 1 },
        new("bonusbubble_add", () => Bubble(480) + Phrase(Mallet, "C5 G5", 0.07f) + 0.3f * Glitter("C7 E7").At(0.1f)) { Softer = 1 },

        // A level from its goal to its end
        new("play_ready", () => Phrase(Mallet, "G4 C5 E5 - G5+C6", 0.09f).Room()),
        new("play_10move", () => Phrase(hertz => Marimba(hertz, 0.25f) + 0.4f * Wood(hertz * 1.5f, 0.06f), "A5 A5 - A5 E5",
            0.09f)) { Softer = 1 },
        new("play_progress", () => Ring(Hertz("G5")) + 0.5f * Bubble(620)) { Softer = 2 },
        new("play_star1", () => Star("C5", "E5")) { Softer = 1 },
        new("play_star2", () => Star("E5", "G5")) { Softer = 1 },
        new("play_star3", () => Star("G5", "C6")) { Softer = 1 },
        new("play_clear", () =>
            Phrase(Mallet, "G4+E5 G4+E5 - A4+F5 - G4+E5+G5 - - C5+G5+C6 - E6 G6", 0.105f).Room(0.35f, 0.8f)
            + 0.5f * Glitter("C7 E7 G7").At(1.2f)),
        new("play_fail", () =>
            Phrase(hertz => Marimba(hertz, 0.7f) + 0.3f * Hum(hertz / 2, hertz / 2, 0.3f), "E5 - D#5 - D5 - - A4+F4 - - G4+C4", 0.11f)
                .Room(0.3f)),
        new("popup_outofmoves", () => Phrase(hertz => Marimba(hertz, 0.45f), "G5 - E5 - C5+G4", 0.09f).Room()),

        // The result screen
        new("clear_highscore", () => Phrase(Mallet, "C5 E5 G5 C6 - G5 C6+E6 - - E6+G6", 0.085f).Room(0.35f, 0.8f)
            + 0.6f * Glitter("C7 D7 E7 G7").At(0.8f)),
        new("clear_star1", () => Landing("C5+E5")),
        new("clear_star2", () => Landing("E5+G5")),
        new("clear_star3", () => Landing("G5+C6+E6") + 0.5f * Glitter("C7 E7 G7").At(0.1f)),
        new("try_badge", () => Thump(130, 0.18f) + Wood(420, 0.1f) + Phrase(Mallet, "C5+G5 E5+C6", 0.12f).At(0.08f).Room()),
        new("clear_gift", () => Wood(300, 0.12f) + 0.6f * Puff(400, 1600, 0.25f, 0.5f)
            + Phrase(Mallet, "G4 C5 E5 G5 C6", 0.065f).At(0.12f).Room(0.3f) + 0.5f * Glitter("E6 G6 C7 E7").At(0.42f)),
        new("sfx_reward_chest_jump", () => Glide(210, 430, 0.14f, 0.2f, overtone: 0.3f) + Wood(260, 0.12f).At(0.2f)
            + 0.7f * Thump(110, 0.14f).At(0.2f) + 0.3f * Scatter(5, 0.1f, 2200, 3400, hertz => Bell(hertz, 0.1f)).At(0.2f)) { Softer = 1 },
    ];

    /// <summary>A star is earned while the level goes on.</summary>
    static Wave Star(string first, string second) => Phrase(Ring, $"{first} {second}", 0.09f) + 0.3f * Glitter("G6 C7").At(0.1f);

    /// <summary>A star drops onto the result and stays there.</summary>
    static Wave Landing(string chord) => Thump(125, 0.22f) + 0.5f * Wood(500, 0.08f) + Phrase(Ring, chord, 0.1f).Room();
}
