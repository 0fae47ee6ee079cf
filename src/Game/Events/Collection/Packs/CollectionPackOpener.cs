/*
 * Draws the badges of one pack from the player's counts and a stream of random numbers. Open first
 * asks TryGuaranteeNew for a badge that the player lacks, then has PickOne fill the places left,
 * weighing the grades by their chance and by how many of their badges can still come. The working
 * arrays are made once in Open and passed to PickOne for every pick. Rolls are used up in the
 * order of the code, so a NextDouble call added, dropped or moved changes what a seed gives.
 */
using static Orbolo.CollectionBadgeGrade;

namespace Orbolo;

public interface ICollectionRandom
{
    /// <summary>From 0 up to, but never, 1.</summary>
    double NextDouble();
}

public sealed class CollectionRandom(int seed) : ICollectionRandom
{
    readonly Random random = new(seed);

    public CollectionRandom() : this(Rng.NewSeed())
    {
    }

    public double NextDouble() => random.NextDouble();
}

/// <summary>Draws the badges of a pack. The order of its draws is fixed: a seed always gives the same pack.</summary>
[NonTryCatchable]
public static class CollectionPackOpener
{
    /// <summary>
    /// After so many Deluxe packs in a row without a new badge, the next one is certain to give
    /// one, as long as any is missing.
    /// </summary>
    const int SureStreak = 4;

    /// <summary>What a guarantee gives, the best first.</summary>
    public static readonly CollectionBadgeGrade[] NewBadgePriority = [Star5Gold, Star5, Star4Gold, Star4, Star3];

    /// <returns>No badge twice; fewer than the pack holds when the others are at their ceilings.</returns>
    public static (int[] Badges, int DeluxeMissStreak) Open(
        CollectionTable table, CollectionPackGrade packGrade, IReadOnlyList<int> ownedCounts, int deluxeMissStreak,
        ICollectionRandom random)
    {
        ArgumentNullException.ThrowIfNull(table);
        ArgumentNullException.ThrowIfNull(ownedCounts);
        ArgumentNullException.ThrowIfNull(random);
        var pack = table.PackOf(packGrade);
        var drawn = new bool[table.BadgeCount];
        var available = new int[CollectionTable.GradeCount];
        var weights = new double[CollectionTable.GradeCount];
        List<int> badges = [];

        var badge = TryGuaranteeNew(table, packGrade, ownedCounts, deluxeMissStreak, random);
        if (badge >= 0)
            Take();
        // PickOne returns -1 once nothing can come, which ends the loop early and leaves the pack
        // short.
        while (badges.Count < pack.BadgeCount && (badge = PickOne(table, pack, ownedCounts, drawn, available, weights, random)) >= 0)
            Take();
        // The counts are those from before the pack, so a badge just won for the first time still
        // reads 0 here. Packs of other grades hand the streak back as it came, neither reset nor
        // raised.
        if (packGrade == CollectionPackGrade.Deluxe)
            deluxeMissStreak = badges.Exists(index => ownedCounts[index] == 0) ? 0 : deluxeMissStreak + 1;
        return ([.. badges], deluxeMissStreak);

        void Take()
        {
            badges.Add(badge);
            drawn[badge] = true;
        }
    }

    /// <returns>A badge that the player lacks, or -1.</returns>
    public static int TryGuaranteeNew(
        CollectionTable table, CollectionPackGrade packGrade, IReadOnlyList<int> ownedCounts, int deluxeMissStreak,
        ICollectionRandom random)
    {
        var chance = packGrade switch
        {
            CollectionPackGrade.Ultimate => 1,
            CollectionPackGrade.Deluxe => DeluxeNewBadgeChance(deluxeMissStreak),
            _ => 0,
        };
        // A chance of 0 or 1 is settled without a roll; only a Deluxe pack at a streak of 2 or 3
        // uses one here.
        return chance >= 1 || chance > 0 && random.NextDouble() < chance ? FindNewBadgeByPriority(table, ownedCounts, random) : -1;
    }

    public static double DeluxeNewBadgeChance(int missStreak) => missStreak switch
    {
        < 2 => 0,
        2 => .33,
        < SureStreak => .66,
        _ => 1,
    };

    public static int FindNewBadgeByPriority(CollectionTable table, IReadOnlyList<int> ownedCounts, ICollectionRandom random)
    {
        // The first grade with a missing badge decides, so Star5 is given only when no Star5Gold
        // is missing. One roll picks among the missing badges of that grade; when none is missing
        // at all, no roll is used.
        foreach (var grade in NewBadgePriority)
        {
            int[] missing =
                [.. Enumerable.Range(0, table.BadgeCount).Where(index => table.GradeOf(index) == grade && ownedCounts[index] == 0)];
            if (missing.Length > 0)
                return missing[ToIndex(random.NextDouble(), missing.Length)];
        }
        return -1;
    }

    /// <summary>A grade's chance is shared among all its badges; the share of those that can't come is lost.</summary>
    /// <param name="available">Room to work in, as is <paramref name="weights"/>.</param>
    public static int PickOne(
        CollectionTable table, CollectionPackDefinition pack, IReadOnlyList<int> ownedCounts, bool[] drawn, int[] available,
        double[] weights,
        ICollectionRandom random)
    {
        Array.Clear(available);
        for (var index = 0; index < table.BadgeCount; index++)
            if (CanCome(index))
                available[(int)table.GradeOf(index)]++;
        double total = 0;
        // A grade with chance 0.2 and 10 badges, 4 of them able to come, weighs 0.2 / 10 * 4 =
        // 0.08. The roll is later scaled to the total of these weights, so what one grade loses
        // spreads over the others in proportion.
        for (var each = 0; each < weights.Length; each++)
            total += weights[each] = available[each] > 0
                ? pack.GradeChance[each] / table.BadgeCountOf((CollectionBadgeGrade)each) * available[each]
                : 0;
        if (total <= 0 || ChooseWeighted(weights, total, random.NextDouble()) is not (>= 0 and var grade))
            return -1;

        // The number of eligible badges of the grade to pass over: 2 gives the third. The
        // decrement must stay last in the condition below, so that only eligible badges are
        // counted.
        var skipped = ToIndex(random.NextDouble(), available[grade]);
        for (var index = 0; index < table.BadgeCount; index++)
            if ((int)table.GradeOf(index) == grade && CanCome(index) && skipped-- == 0)
                return index;
        return -1;

        bool CanCome(int index) => !drawn[index] && ownedCounts[index] < table.CeilingOf(table.GradeOf(index));
    }

    public static int ChooseWeighted(double[] weights, double total, double unitRoll)
    {
        // With weights 0.5, 0, 0.3 and a roll of 0.7, the target is 0.56; the first weight leaves
        // 0.06, the third takes it below 0, and index 2 is chosen. If rounding keeps the target at
        // 0 or more to the end, the last positive weight stands. Without a positive weight the
        // result is -1.
        var target = total * unitRoll;
        var chosen = -1;
        for (var grade = 0; grade < weights.Length && (chosen < 0 || target >= 0); grade++)
            if (weights[grade] > 0)
            {
                target -= weights[grade];
                chosen = grade;
            }
        return chosen;
    }

    /// <summary>
    /// Rolls are clamped into the range: of 3 items, 0.99 gives 2, and even a roll of 1 would. A
    /// count of 0 gives 0, so callers check for an empty choice first.
    /// </summary>
    public static int ToIndex(double unitRoll, int count) => Math.Max(Math.Min((int)(count * unitRoll), count - 1), 0);
}
