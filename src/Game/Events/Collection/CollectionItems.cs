/*
 * Turns the grades of badge packs and season emblems into item ids and back. Both public classes
 * pass their own prefix to GradedItem, which appends the grade's name in lower case and reads an
 * id by the reverse way. The ids therefore depend on the names of the enum members, and renaming
 * one changes its id.
 */
namespace Orbolo;

public enum CollectionPackGrade { Standard = 0, Special = 1, Premium = 2, Deluxe = 3, Ultimate = 4 }

public enum CollectionEmblemGrade { None = 0, Gold = 1, Diamond = 2 }

/// <summary>Badge packs as rewards: "badgepack_deluxe".</summary>
[NonTryCatchable]
public static class CollectionPackItem
{
    public const string Prefix = "badgepack_";

    /// <summary>
    /// Looks at the prefix alone: "badgepack_xyz" counts as a pack here, although TryParse refuses
    /// it.
    /// </summary>
    public static bool IsPack(string? itemId) => GradedItem.Has(Prefix, itemId);

    public static string ItemIdOf(CollectionPackGrade grade) => GradedItem.IdOf(Prefix, grade);

    public static bool TryParse(string? itemId, out CollectionPackGrade grade) => GradedItem.TryParse(Prefix, itemId, out grade);

    /// <param name="fallback">Paid when the player can't take a pack.</param>
    public static RewardInfo Reward(CollectionPackGrade grade, RewardInfo? fallback = null) =>
        new RewardInfo(ItemIdOf(grade), 1).WithFallback(fallback?.ItemId, fallback?.Count ?? 0);
}

/// <summary>The emblems of a season as rewards. They are drawn like items, but never reach the wallet.</summary>
[NonTryCatchable]
public static class CollectionEmblemItem
{
    public const string Prefix = "collection_emblem_";

    public static bool IsEmblem(string? itemId) => GradedItem.Has(Prefix, itemId);

    /// <summary>
    /// None stands for no emblem: it has an empty id here and a null reward below, and TryParse
    /// turns down "collection_emblem_none" although the enum has that name.
    /// </summary>
    public static string ItemIdOf(CollectionEmblemGrade grade) => grade == CollectionEmblemGrade.None ? "" : GradedItem.IdOf(Prefix, grade);

    public static bool TryParse(string? itemId, out CollectionEmblemGrade grade) =>
        GradedItem.TryParse(Prefix, itemId, out grade) && grade != CollectionEmblemGrade.None;

    public static RewardInfo? Reward(CollectionEmblemGrade grade) => grade == CollectionEmblemGrade.None ? null : new(ItemIdOf(grade), 1);
}

/// <summary>Item ids that are a prefix and the name of a grade.</summary>
[NonTryCatchable]
file static class GradedItem
{
    public static bool Has(string prefix, string? itemId) => itemId?.StartsWith(prefix, StringComparison.Ordinal) == true;

    public static string IdOf(string prefix, Enum grade) => prefix + grade.ToString().ToLowerInvariant();

    public static bool TryParse<T>(string prefix, string? itemId, out T grade) where T : struct, Enum
    {
        // Enum.TryParse also accepts numbers, so "badgepack_3" gives Deluxe. IsDefined is needed
        // to turn down "badgepack_9", which would otherwise pass as a grade without a name.
        if (Has(prefix, itemId) && Enum.TryParse(itemId.AsSpan(prefix.Length), ignoreCase: true, out grade) && Enum.IsDefined(grade))
            return true;
        // For packs the default is Standard, a real grade, so callers must look at the returned
        // bool before they use the grade.
        grade = default;
        return false;
    }
}
