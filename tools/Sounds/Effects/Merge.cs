/*
 * Builds the merge board's sounds. A note list generates the numbered merge recipes through Pop,
 * and the remaining entries are written out, with Splinters shared by the two stone sounds.
 */
using static Orbolo.Sounds.Instruments;

namespace Orbolo.Sounds.Effects;

/// <summary>Seeds, crates, and merges that climb one scale from the sprout to the pumpkin.</summary>
static class Merge
{
    /// <summary>
    /// The position in the list sets both name and tone: step counts from 0, so C5 becomes
    /// merge/merge1 and G6 merge/merge11. Pop's Kalimba gain grows from 0.15 to 0.65 over those
    /// steps. Inserting a note renames all later ones, so add new notes at the end.
    /// </summary>
    internal static readonly Recipe[] Recipes =
    [
        .. "C5 D5 E5 F5 G5 A5 B5 C6 D6 E6 G6".Split(' ')
            .Select((note, step) => new Recipe($"merge/merge{step + 1}", () => Pop(note, step)) { Softer = 1 }),
        new("merge/merge_pass_unlocked",
            () => Phrase(hertz => Kalimba(hertz, 0.6f) + 0.4f * Bell(hertz, 0.6f), "G4 C5 E5 G5 C6+E6", 0.08f).Room()),
        new("generator_item_appear", () => 0.4f * Puff(900, 2400, 0.12f) + Bubble(360, 0.12f, 2.2f).At(0.02f)) { Softer = 3 },
        new("click_sand", () => Wood(240, 0.07f) + 0.3f * Crackle(5, 0.07f, 900, 2400)) { Softer = 5 },
        new("stone_break", () => Wood(330) + 0.7f * Splinters(8, 0.2f)) { Softer = 3 },
        new("lock_stone_break", () => 0.8f * Thump(130, 0.16f) + Splinters(14, 0.3f)) { Softer = 3 },
        new("particle", () => Phrase(hertz => Glass(hertz, 0.3f), "E6 G6 C7", 0.04f)) { Softer = 4 },
        new("mission_rubberduck", () => Bubble(520, 0.1f) + 0.6f * Phrase(hertz => Kalimba(hertz, 0.35f), "G5 C6", 0.06f)) { Softer = 2 },
        new("toast_reward", () => Phrase(hertz => Bell(hertz, 0.5f), "C6 E6 G6", 0.06f).Room()) { Softer = 2 },
    ];

    /// <summary>The higher it climbs, the more it rings.</summary>
    static Wave Pop(string note, int step) =>
        0.8f * Bubble(Hertz(note) * 0.6f, 0.09f) + Marimba(Hertz(note), 0.4f)
        + (0.15f + step * 0.05f) * Kalimba(Hertz(note) * 2, 0.5f).At(0.05f);

    /// <summary>
    /// The caller picks count and span together; more pieces in the same time sound denser.
    /// </summary>
    static Wave Splinters(int count, float seconds) => Scatter(count, seconds, 420, 1300, hertz => Wood(hertz, 0.05f));
}
