/*
 * Answers whether an item id may be granted, from a set joined out of the fixed inventory list,
 * one pack id per collection grade and the profile items found by reflection. The set is built at
 * the first question and kept, so later questions cost one lookup.
 */
using System.Reflection;

namespace Orbolo;

/// <summary>The items that the game can grant. Rewards in tables and from servers are checked against it.</summary>
[NonTryCatchable]
public static class RewardManifest
{
    public const string FramePrefix = "frame_";
    public const string AvatarPrefix = "avatar_";
    public const string NameDecoPrefix = "namedeco_";

    public static readonly IReadOnlyList<string> InventoryRewards =
    [
        "coin", "fire", "bomb", "rainbow", "lightning", "beam", "tripleswap", "magicbomb", "waterballoon",
        "inf_tripleswap", "inf_magicbomb", "inf_waterballoon", "pickaxe", "glove", "seed", "doubleTicket", "passKey", "energyball",
    ];

    public static readonly IReadOnlyList<string> CollectionPackRewards =
        [.. Enum.GetValues<CollectionPackGrade>().Select(CollectionPackItem.ItemIdOf)];

    static HashSet<string>? all;

    public static IReadOnlyCollection<string> All => all ??= Build();

    /// <summary>
    /// The comparison is exact, so "doubleTicket" passes and "doubleticket" does not.
    /// </summary>
    public static bool IsGrantable(string? itemId) => !string.IsNullOrEmpty(itemId) && (all ??= Build()).Contains(itemId);

    public static bool IsProfileItemId(string? id) =>
        id is not null && (id.StartsWith(FramePrefix, StringComparison.Ordinal)
            || id.StartsWith(AvatarPrefix, StringComparison.Ordinal)
            || id.StartsWith(NameDecoPrefix, StringComparison.Ordinal));

    /// <summary>
    /// IsLiteral keeps constants and skips static readonly fields, and OfType drops numbers and
    /// nulls. A public string constant in ModuleContextHelper that begins with a profile prefix
    /// thus becomes grantable without a change here. Ids that occur twice fall together in the set.
    /// </summary>
    static HashSet<string> Build()
    {
        var profileItems = typeof(ModuleContextHelper).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.IsLiteral)
            .Select(field => field.GetRawConstantValue())
            .OfType<string>()
            .Where(IsProfileItemId);
        return [.. InventoryRewards, .. CollectionPackRewards, .. profileItems];
    }
}
