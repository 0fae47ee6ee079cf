/*
 * Holds the numbers that badge collection runs on and answers lookups by badge index, badge grade
 * or pack grade. Of combines a season's catalog with the defaults, and the constructor checks the
 * array lengths and counts the badges of each grade once. After that the lookups only index arrays
 * by the number behind a grade, so the order of the entries must follow the grade enums.
 */
namespace Orbolo;

/// <param name="GradeChance">By badge grade; they add up to 1.</param>
public sealed record CollectionPackDefinition(int BadgeCount, double[] GradeChance);

/// <summary>The numbers of a season: each badge's grade, what packs hold, and what duplicates pay.</summary>
[NonTryCatchable]
public sealed class CollectionTable
{
    public const int GradeCount = 7, PackGradeCount = 5;

    /// <summary>A badge that is owned so often comes in no more packs.</summary>
    public static readonly int[] DefaultCeilings = [9, 7, 5, 3, 2, 2, 1];

    public static readonly int[] DefaultStarPayouts = [1, 2, 3, 4, 8, 5, 10];
    public static readonly int[] DefaultPackBadgeCounts = [2, 3, 4, 6, 6];

    /// <summary>
    /// A row for each pack grade, a column for each badge grade. A changed row must still add up to
    /// 1, as the first does: .34 + .26 + .22 + .10 + .05 + .02 + .01.
    /// </summary>
    public static readonly double[][] DefaultPackChances =
    [
        [.34, .26, .22, .10, .05, .02, .01],
        [.30, .24, .21, .12, .07, .04, .02],
        [.28, .23, .195, .14, .08, .05, .025],
        [.24, .22, .19, .16, .10, .06, .03],
        [.20, .19, .18, .16, .12, .10, .05],
    ];

    readonly CollectionBadgeGrade[] badgeGrades;
    readonly int[] gradeBadgeCounts = new int[GradeCount], ceilings, starPayouts;
    readonly CollectionPackDefinition[] packs;

    public CollectionTable(CollectionBadgeGrade[] badgeGrades, int[] ceilings, int[] starPayouts, CollectionPackDefinition[] packs)
    {
        ArgumentNullException.ThrowIfNull(badgeGrades);
        this.badgeGrades = badgeGrades;
        // A null array fails here too, as its length is then null and not 7. The arrays are kept,
        // not copied, so tables made by Of share DefaultCeilings.
        this.ceilings = ceilings?.Length == GradeCount ? ceilings : throw new ArgumentException(nameof(ceilings));
        this.starPayouts = starPayouts?.Length == GradeCount ? starPayouts : throw new ArgumentException(nameof(starPayouts));
        this.packs = packs?.Length == PackGradeCount ? packs : throw new ArgumentException(nameof(packs));
        foreach (var grade in badgeGrades)
            gradeBadgeCounts[(int)grade]++;
    }

    public int BadgeCount => badgeGrades.Length;

    public CollectionBadgeGrade GradeOf(int badgeIndex) => badgeGrades[badgeIndex];

    public int BadgeCountOf(CollectionBadgeGrade grade) => gradeBadgeCounts[(int)grade];

    public int CeilingOf(CollectionBadgeGrade grade) => ceilings[(int)grade];

    public int StarPayoutOf(CollectionBadgeGrade grade) => starPayouts[(int)grade];

    public CollectionPackDefinition PackOf(CollectionPackGrade grade) => packs[(int)grade];

    /// <summary>The table of the current season; without one it has no badges.</summary>
    public static CollectionTable CreateDefault(bool useLiveOps) => Of(CollectionSeasonContext.Catalog, useLiveOps);

    /// <summary>
    /// Without a catalog the range is empty, so Get isn't called. Zip stops at the shorter list: a
    /// default missing from either one makes the constructor throw.
    /// </summary>
    public static CollectionTable Of(CollectionBadgeCatalogSeason? catalog, bool useLiveOps = false) => new(
        [.. Enumerable.Range(0, catalog?.Count ?? 0).Select(index => catalog!.Get(index).Grade)],
        DefaultCeilings,
        [.. DefaultStarPayouts.Select((stars, grade) => useLiveOps
            ? CollectionLiveOps.DuplicateStars((CollectionBadgeGrade)grade, stars)
            : stars)],
        [.. DefaultPackBadgeCounts.Zip(DefaultPackChances, static (count, chances) => new CollectionPackDefinition(count, chances))]);
}
