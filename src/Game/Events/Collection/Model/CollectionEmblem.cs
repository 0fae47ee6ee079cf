/*
 * Maps a completed round to an emblem, and an emblem's id to its grade and picture. The id is the
 * season, a colon and the grade's name; GradeOf and SpriteNameOf split it at the last colon.
 * GrantForRound writes the emblem into the profile but leaves saving to the caller.
 */
namespace Orbolo;

public enum CollectionEmblemSlotState { Locked = 0, WaitingSeason = 1, NotEarned = 2, Owned = 3 }

/// <summary>What the first two rounds of a season put on the player's picture. An id reads "S1:Gold".</summary>
public static class CollectionEmblem
{
    public const string DeluxeRoundName = "Deluxe";

    public static CollectionEmblemGrade ForRound(int round) => round switch
    {
        1 => CollectionEmblemGrade.Gold,
        2 => CollectionEmblemGrade.Diamond,
        _ => CollectionEmblemGrade.None,
    };

    public static string Id(string? seasonId, CollectionEmblemGrade grade) =>
        grade == CollectionEmblemGrade.None || string.IsNullOrEmpty(seasonId) ? "" : $"{seasonId}:{grade}";

    /// <summary>
    /// "S1:Gold" is cut after the colon and "Gold" is parsed. Null or unknown text gives None, and
    /// IsDefined turns away bare numbers that TryParse accepts without a matching grade.
    /// </summary>
    public static CollectionEmblemGrade GradeOf(string? emblemId) =>
        Enum.TryParse(emblemId?[(emblemId.LastIndexOf(':') + 1)..], out CollectionEmblemGrade grade) && Enum.IsDefined(grade)
            ? grade
            : CollectionEmblemGrade.None;

    /// <summary>The player owns and wears it from now on.</summary>
    /// <returns>Empty for a round without an emblem.</returns>
    public static string GrantForRound(CollectionProfileData? profile, string? seasonId, int round)
    {
        var id = Id(seasonId, ForRound(round));
        if (profile is null || id.Length == 0)
            return "";
        // Added before it's equipped, because TryEquip refuses an emblem the profile doesn't own.
        profile.AddEmblem(id);
        profile.TryEquip(id);
        return id;
    }

    /// <summary>
    /// The order matters: an owned emblem shows even while the album is locked or between seasons.
    /// </summary>
    public static CollectionEmblemSlotState SlotState(CollectionProfileData? profile, bool isUnlocked, bool isSeasonOpen) =>
        profile?.OwnedEmblemCount > 0 ? CollectionEmblemSlotState.Owned
        : !isUnlocked ? CollectionEmblemSlotState.Locked
        : isSeasonOpen ? CollectionEmblemSlotState.NotEarned
        : CollectionEmblemSlotState.WaitingSeason;

    public static string SpriteName(string? seasonId, CollectionEmblemGrade grade) =>
        grade == CollectionEmblemGrade.None ? "" : SpriteNameOfTheme(CollectionSeasonSchedule.ThemeNameOf(seasonId), grade);

    /// <summary>
    /// Without a colon LastIndexOf gives -1, which Max lifts to 0, so the season part is empty
    /// rather than an invalid range.
    /// </summary>
    public static string SpriteNameOf(string? emblemId) =>
        SpriteName(emblemId?[..Math.Max(emblemId.LastIndexOf(':'), 0)], GradeOf(emblemId));

    /// <summary>
    /// A theme "Camp Fire" with Diamond gives "obj_emblem_campfire_deluxe"; Gold has no suffix.
    /// Invariant lowering keeps the name the same in any device language.
    /// </summary>
    internal static string SpriteNameOfTheme(string? theme, CollectionEmblemGrade grade) => string.IsNullOrEmpty(theme) ? ""
        : "obj_emblem_" + theme.ToLowerInvariant().Replace(" ", "") + (grade == CollectionEmblemGrade.Diamond ? "_deluxe" : "");
}
