/*
 * Builds sounds shared by several events. Chime voices the notes of the cheerful phrases, Sparkle
 * adds a quiet glass tail, and Crowd scatters 170 claps for the applause.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>What several events sound like, in C major like the music.</summary>
static class EventKit
{
    /// <summary>
    /// Sparkle is placed by the phrase before it: reward_get has four steps of 0.07, so 0.28 falls
    /// one step after the last note starts. Change the note count or spacing and that offset must
    /// follow.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        new("applause", () => (Crowd(1.9f) + 0.5f * Phrase(Chime, "C5+G5 - E5+C6 G5+E6", 0.11f)).Room(0.3f, 0.7f)) { Softer = 1 },
        new("reward_get", () => (Bubble(460) + Phrase(Chime, "C5 E5 G5 C6+E6", 0.07f) + Sparkle().At(0.28f)).Room()),
        new("wrong", () => Phrase(hertz => Marimba(hertz, 0.3f) + 0.4f * Hum(hertz / 2, hertz / 2.1f, 0.16f), "E4 A#3",
            0.13f)) { Softer = 2 },
        new("box_in", () => 0.5f * Puff(1500, 500, 0.14f, 0.7f) + (Thump(150, 0.2f) + Wood(380, 0.12f)).At(0.11f)
            + 0.4f * Wood(460).At(0.24f))
        {
            Softer = 2,
        },
        new("collection_move", () => Puff(500, 2400, 0.34f, 0.55f) + 0.5f * Phrase(hertz => Kalimba(hertz, 0.3f), "G5 C6", 0.1f).At(0.14f))
        {
            Softer = 3,
        },
        new("ranking_result", () => (Phrase(Chime, "G4+E5 G4+E5 C5+G5+C6", 0.1f) + Sparkle().At(0.24f)).Room(0.3f, 0.6f)),
        new("dash_image_open", () => Bubble(540, 0.1f)
            + 0.7f * Phrase(hertz => Glass(hertz, 0.4f), "E6 G6", 0.05f).At(0.03f)) { Softer = 2 },
    ];

    /// <summary>
    /// Takes just a pitch, so Phrase can use it directly as a voice.
    /// </summary>
    static Wave Chime(float hertz) => Marimba(hertz, 0.5f) + 0.5f * Bell(hertz, 0.8f);

    /// <summary>
    /// The 0.25 is already inside, so callers add it without scaling.
    /// </summary>
    static Wave Sparkle() => 0.25f * Phrase(hertz => Glass(hertz, 0.35f), "C7 E7 G7", 0.05f);

    /// <summary>Many hands: each clap is a click of noise, rung at the pitch of its own palm.</summary>
    static Wave Crowd(float seconds) => Scatter(170, seconds, 900, 2400, hertz =>
        Noise(0.06f).Band(hertz, 1.6f).Map((sample, time) => sample * MathF.Exp(-time * 90)) * 2.2f);
}
