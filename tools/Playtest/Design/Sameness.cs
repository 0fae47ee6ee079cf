/*
 * Refreshes a shelf of levels and writes one console line for each figure. Three local functions
 * do the work: Worst measures single levels against an upper aim, Least counts within episodes
 * against a lower aim, and Share gives a percentage without an aim. The first two also list the
 * levels or episodes that miss. The small tests below them look only at a level's data, so Print
 * alone decides what is compared with what.
 */
namespace Orbolo.Playtest;

/// <summary>Prints how much the levels differ, and where they miss an aim.</summary>
static class Sameness
{
    public static void Print(Shelf shelf)
    {
        shelf.Refresh();
        var levels = shelf.Levels;
        // Max throws on an empty sequence, so each level needs another within 19 numbers of it.
        Worst("outline likeness within 20 levels", Outline.MostAlike, (number, entry) =>
            shelf.Near(number, Shelf.Episode).Max(other => entry.Outline.OuterLikeness(other.Outline)));
        Worst("inner likeness", Outline.MostAlikeInside, (number, entry) =>
            shelf.Near(number, int.MaxValue).Max(other => entry.Outline.InnerLikeness(other.Outline)));
        // The idea is the first line of the level's file. A missing level before gives null, which
        // equals no idea and counts as 0.
        Worst("the same idea as the level before", 0, (number, entry) => levels.GetValueOrDefault(number - 1)?.Idea == entry.Idea ? 1 : 0);
        // The figure is a number of levels here, not a share: one neighbour with exactly the same
        // set of kinds already misses the aim of 0.
        Worst("the same kinds again within 20 levels", 0, (number, entry) =>
            shelf.Near(number, Shelf.Episode).Count(other => KindsOf(other).SetEquals(KindsOf(entry))));
        Worst("no orange bubble, like the level before", 0, (number, _) => LacksTwice(number, HasOrange));
        Worst("no spark, like the level before", 0, (number, _) => LacksTwice(number, HasSparks));

        Least("ideas", 8, episode => episode.DistinctBy(entry => entry.Idea).Count());
        Least("lopsided boards", 5, episode => episode.Count(entry => !entry.Outline.IsSymmetric));
        Least("boards under 65 % filled", 6, episode => episode.Count(entry => entry.Outline.Fill < Outline.Airy));
        Least("boards of 12 lines or less", 1, episode => episode.Count(entry => entry.Outline.Lines <= 12));
        Least("boards of 28 lines or more", 1, episode => episode.Count(entry => entry.Outline.Lines >= 28));

        Share("half or more of the plain cells drawn at the start", level => IsMostlyRandom(level));
        Share("generated sparks", level => level.sparksPerGroup > 0);
        Share("sparks", HasSparks);
        Share("orange", HasOrange);
        Share("butterflies", level => level.butterflyCount > 0);

        // Of three such levels in a row the second and the third are reported. A gap in the
        // numbers breaks the row.
        int LacksTwice(int number, Func<Data.Level, bool> has) =>
            levels.TryGetValue(number - 1, out var before) && !has(before.Level) && !has(levels[number].Level) ? 1 : 0;

        void Worst(string what, double aim, Func<int, Shelf.Entry, double> measure)
        {
            // The list keeps the figures, so the costly comparisons run once although the figures
            // are read twice below.
            var figures = levels.Select(pair => (Number: pair.Key, Figure: measure(pair.Key, pair.Value))).ToList();
            var over = figures.Where(level => level.Figure > aim).Select(level => level.Number);
            Console.WriteLine(FormattableString.Invariant(
                $"{what}: at most {figures.Max(level => level.Figure):0.##} (aim {aim}){Missed(over)}"));
        }

        void Least(string what, int aim, Func<Shelf.Entry[], int> count)
        {
            // Levels come in the order of their numbers and are cut into twenties by count, so a
            // missing number shifts the later episodes. A short last episode must reach the same
            // aim as a full one. Each is reported by its first level.
            var figures = levels.Values.Chunk(Shelf.Episode)
                .Select(episode => (First: episode[0].Level.levelNumber, Figure: count(episode))).ToList();
            var under = figures.Where(episode => episode.Figure < aim).Select(episode => episode.First);
            Console.WriteLine($"{what} in an episode: at least {figures.Min(episode => episode.Figure)} (aim {aim}){Missed(under)}");
        }

        // Whole-number division rounds down: 2 of 3 levels print as 66 %.
        void Share(string what, Func<Data.Level, bool> has) =>
            Console.WriteLine($"levels with {what}: {100 * levels.Values.Count(entry => has(entry.Level)) / levels.Count} %");
    }

    public static string Missed(IEnumerable<int> levels) => levels.Any() ? "; missed at " + string.Join(' ', levels) : "";

    /// <summary>
    /// Splashes are a setting of the level and not a bubble on its board, so they are added by
    /// hand. Without that, levels that differ only in them would count as the same.
    /// </summary>
    static HashSet<string?> KindsOf(Shelf.Entry entry) =>
    [
        .. entry.Level.bubbles.Concat(entry.Level.covers).Select(bubble => LevelValidator.GetBlockerGroup(bubble.Kind)),
        entry.Level.colorSplashesPerGroup > 0 ? nameof(BubbleType.ColorSplash) : null,
    ];

    static bool HasOrange(Data.Level level) => level.boardCondition.color.Contains((int)BubbleColor.Orange);

    /// <summary>Balls and capsules hold some too.</summary>
    static bool HasSparks(Data.Level level) => level.sparksPerGroup > 0
        || level.bubbles.Concat(level.covers).Any(
            bubble => bubble.Kind is BubbleType.Spark or BubbleType.SparkBall or BubbleType.Capsule);

    /// <summary>
    /// The average of ones and zeros is the share of random bubbles. It throws when a level has no
    /// normal bubble.
    /// </summary>
    static bool IsMostlyRandom(Data.Level level) =>
        level.bubbles.Where(bubble => bubble.Kind == BubbleType.Normal)
            .Average(bubble => bubble.c == BubbleHandler.RandomColor ? 1 : 0) >= .5;
}
