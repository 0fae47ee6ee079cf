/*
 * Ties avatars and frames to the wallet items that open them, to their seasons and to their
 * pictures. The tables avatarItems and frameItems are searched in both directions, by type or by
 * item id; a type without a row has no item, and the ownership check then never takes it off.
 * Pictures are found apart from these tables, through name arrays indexed by the enum's number.
 * Several rules compare those numbers as ranges, so the place of a value in the enum is part of
 * its meaning.
 */
namespace Orbolo;

// Which item of the wallet opens an avatar or frame, and its picture.
public sealed partial class ProfileManager
{
    /// <summary>The table of the pass that has no theme.</summary>
    public const string RegularSeasonTable = "SeasonPassTable";

    /// <summary>
    /// Season is what GetSeasonTypeByAvatarType answers. Normal is also its answer for an avatar
    /// without a row.
    /// </summary>
    sealed record AvatarItem(AvatarType Type, string ItemId, SeasonType Season);

    /// <param name="SeasonTable">The pass that grants it; null when no themed pass does.</param>
    sealed record FrameItem(FrameType Type, string ItemId, string? SeasonTable = null);

    /// <summary>
    /// Searches take the first match, so a type or item id entered twice would hide the later row.
    /// </summary>
    static readonly AvatarItem[] avatarItems =
    [
        new(AvatarType.CHRISTMAS, "avatar_christmas", SeasonType.Christmas),
        new(AvatarType.NEWYEAR, "avatar_newyear", SeasonType.NewYear),
        new(AvatarType.VALENTINE1, "avatar_valentine1", SeasonType.Valentine),
        new(AvatarType.PATRICK1, "avatar_patrick1", SeasonType.SaintPatrick),
        new(AvatarType.EASTER1, "avatar_easter1", SeasonType.Easter),
        new(AvatarType.SPRING1, "avatar_spring1", SeasonType.Spring),
        new(AvatarType.WESTERN1, "avatar_western1", SeasonType.Western),
        new(AvatarType.Independence, "avatar_4thofjuly", SeasonType.Independence),
        new(AvatarType.SUMMER1, "avatar_summer1", SeasonType.Summer),
        new(AvatarType.MUSIC1, "avatar_music1", SeasonType.Music),
        new(AvatarType.FOOTBALL, "avatar_football", SeasonType.Football),
        new(AvatarType.HALLOWEEN2026_1, "avatar_halloween2026_1", SeasonType.Halloween),
        new(AvatarType.THANKSGIVING2026_1, "avatar_thanksgiving2026_1", SeasonType.ThanksGiving),
        new(AvatarType.GOOGLEPLAY, "avatar_googleplay", SeasonType.Normal),
    ];

    /// <summary>
    /// Item ids and table names can't be built from the enum's names: INDEPENDENCE has the item
    /// frame_4thofjuly. Table names are compared exactly, with case, so "ThanksGiving2" and
    /// "Thanksgiving2026_1" must keep their different spelling. A row without a table, such as
    /// GOLD, still links the frame to its item.
    /// </summary>
    static readonly FrameItem[] frameItems =
    [
        new(FrameType.GOLD, "frame_gold"),
        new(FrameType.SPRING, "frame_spring", "SeasonPassTable_Spring"),
        new(FrameType.WESTERN, "frame_western", "SeasonPassTable_Western"),
        new(FrameType.INDEPENDENCE, "frame_4thofjuly", "SeasonPassTable_Independenceday"),
        new(FrameType.SUMMER, "frame_summer", "SeasonPassTable_Summer"),
        new(FrameType.MUSIC, "frame_music", "SeasonPassTable_Music"),
        new(FrameType.ARCADE, "frame_arcade", "SeasonPassTable_Arcade"),
        new(FrameType.HALLOWEEN, "frame_halloween", "SeasonPassTable_Halloween"),
        new(FrameType.THANKSGIVING, "frame_thanksgiving", "SeasonPassTable_ThanksGiving"),
        new(FrameType.CHRISTMAS, "frame_christmas", "SeasonPassTable_Christmas"),
        new(FrameType.VALENTINE, "frame_valentine", "SeasonPassTable_Valentine"),
        new(FrameType.PATRICK, "frame_patrick", "SeasonPassTable_SaintPatrick"),
        new(FrameType.EASTER, "frame_easter", "SeasonPassTable_Easter"),
        new(FrameType.STARLIGHT, "frame_starlight", "SeasonPassTable_Starlight"),
        new(FrameType.HALLOWEEN2, "frame_halloween2", "SeasonPassTable_Halloween2"),
        new(FrameType.THANKSGIVING2, "frame_thanksgiving2", "SeasonPassTable_ThanksGiving2"),
        new(FrameType.CHRISTMAS2, "frame_christmas2", "SeasonPassTable_Christmas2"),
        new(FrameType.NEWYEAR, "frame_newyear", "SeasonPassTable_NewYear"),
        new(FrameType.CHAMPIONS, "frame_champions"),
        new(FrameType.VALENTINE1, "frame_valentine1", "SeasonPassTable_Valentine1"),
        new(FrameType.PATRICK1, "frame_patrick1", "SeasonPassTable_SaintPatrick1"),
        new(FrameType.EASTER1, "frame_easter1", "SeasonPassTable_Easter1"),
        new(FrameType.SPRING1, "frame_spring1", "SeasonPassTable_Spring1"),
        new(FrameType.MILESTONE10000, "frame_milestone10000"),
        new(FrameType.WESTERN1, "frame_western1", "SeasonPassTable_Western1"),
        new(FrameType.INDEPENDENCE1, "frame_4thofjuly1", "SeasonPassTable_Independenceday1"),
        new(FrameType.SUMMER1, "frame_summer1", "SeasonPassTable_Summer1"),
        new(FrameType.MUSIC1, "frame_music1", "SeasonPassTable_Music1"),
        new(FrameType.FOOTBALL, "frame_football", "SeasonPassTable_Football"),
        new(FrameType.HALLOWEEN2026_1, "frame_halloween2026_1", "SeasonPassTable_Halloween2026_1"),
        new(FrameType.HALLOWEEN2026_2, "frame_halloween2026_2", "SeasonPassTable_Halloween2026_2"),
        new(FrameType.ANCIENTPULSE1, "frame_ancientpulse1"),
        new(FrameType.ANCIENTPULSE2, "frame_ancientpulse2"),
        new(FrameType.THANKSGIVING2026_1, "frame_thanksgiving2026_1", "SeasonPassTable_Thanksgiving2026_1"),
        new(FrameType.THANKSGIVING2026_2, "frame_thanksgiving2026_2", "SeasonPassTable_Thanksgiving2026_2"),
        new(FrameType.GOOGLEPLAY, "frame_googleplay"),
    ];

    /// <summary>
    /// The position in the array is the enum's number, so COUNT has to stay above every real value.
    /// The name for 0 is built only to keep the positions right; Find refuses that number.
    /// </summary>
    static readonly string[] avatarSprites = [.. Enumerable.Range(0, (int)AvatarType.COUNT).Select(static idx => $"profile_avatar_{idx}")];
    static readonly string[] frameSprites = [.. Enumerable.Range(0, (int)FrameType.COUNT).Select(static idx => $"profile_frame_{idx}")];

    /// <summary>
    /// Asks for the picture itself, not for ownership: false when the sprite can't be found.
    /// </summary>
    public static bool HasGooglePlayAvatarResource => Find(avatarSprites, (int)AvatarType.GOOGLEPLAY) is not null;
    public static bool HasGooglePlayFrameResource => Find(frameSprites, (int)FrameType.GOOGLEPLAY) is not null;

    /// <summary>Null for those that everybody has.</summary>
    public static string? GetItemIdByAvatarType(AvatarType avatarType) => Array.Find(avatarItems, item => item.Type == avatarType)?.ItemId;

    /// <summary>
    /// An unknown id and null both give DEFAULT, since no row has a null id. The caller can't tell
    /// them from a real default.
    /// </summary>
    public static AvatarType GetAvatarTypeByItemId(string? itemId) =>
        Array.Find(avatarItems, item => item.ItemId == itemId)?.Type ?? AvatarType.DEFAULT;

    public static SeasonType GetSeasonTypeByAvatarType(AvatarType avatarType) =>
        Array.Find(avatarItems, item => item.Type == avatarType)?.Season ?? SeasonType.Normal;

    /// <inheritdoc cref="GetItemIdByAvatarType"/>
    public static string? GetItemIdByFrameType(FrameType frameType) => Array.Find(frameItems, item => item.Type == frameType)?.ItemId;

    /// <summary>
    /// DEFAULT stands for "no such frame" here too. GetLegacySeasonFrameTypeByItemId builds on this
    /// and then drops what lies outside the legacy range.
    /// </summary>
    public static FrameType GetFrameTypeByItemId(string? itemId) =>
        Array.Find(frameItems, item => item.ItemId == itemId)?.Type ?? FrameType.DEFAULT;

    /// <summary>Only for the frames of the first year's passes.</summary>
    public static string? GetLegacySeasonItemIdByFrameType(FrameType frameType) =>
        IsLegacySeason(frameType) ? GetItemIdByFrameType(frameType) : null;

    /// <inheritdoc cref="GetLegacySeasonItemIdByFrameType"/>
    public static FrameType GetLegacySeasonFrameTypeByItemId(string? itemId) =>
        GetFrameTypeByItemId(itemId) is var type && IsLegacySeason(type) ? type : FrameType.DEFAULT;

    /// <summary>
    /// Falls back in two cases: the frame has no row, as with DEFAULT, or its row names no table,
    /// as with GOLD. The way back isn't symmetrical: GetFrameTypeBySeasonTableName finds no row for
    /// the regular table and gives DEFAULT.
    /// </summary>
    public static string GetSeasonTableNameByFrameType(FrameType frameType) =>
        Array.Find(frameItems, item => item.Type == frameType)?.SeasonTable ?? RegularSeasonTable;

    public static FrameType GetFrameTypeBySeasonTableName(string? tableName)
    {
        foreach (var item in frameItems)
        {
            // Without the null test, a null name would equal the missing table of the first such
            // row, and the answer would be GOLD instead of DEFAULT.
            if (tableName is not null && item.SeasonTable == tableName)
                return item.Type;
        }
        return FrameType.DEFAULT;
    }

    /// <summary>Owned only for a season.</summary>
    public static bool IsLimitFrame(FrameType frameType) => frameType is FrameType.GOLD or FrameType.CHAMPIONS;

    /// <summary>It is drawn on the default frame.</summary>
    public static bool IsDecoOnlyFrame(int idx) => idx == (int)FrameType.CHAMPIONS;

    /// <summary>
    /// True above MINT, except in the range whose ring and decoration are one picture. A frame
    /// numbered after GOOGLEPLAY counts as having a separate decoration until that range is
    /// widened.
    /// </summary>
    public static bool HasFrameDeco(int idx) => idx > (int)FrameType.MINT && !UseNewProfileFrameLayout(idx);

    /// <summary>Ring and decoration are one picture.</summary>
    public static bool UseNewProfileFrameLayout(int idx) => idx is >= (int)FrameType.SUMMER1 and <= (int)FrameType.GOOGLEPLAY;

    /// <summary>The default avatar for a number that this version doesn't know.</summary>
    public Sprite? GetAvatarSprite(int idx) => Find(avatarSprites, idx) ?? Find(avatarSprites, DefaultIdx);

    /// <summary>A failure carries the default frame.</summary>
    public ZelqResult<Sprite> GetFrameSprite(int idx)
    {
        // Both cases are planned uses of the default picture, so they come back as a success:
        // CHAMPIONS because only its decoration differs, GOOGLEPLAY when its own picture is
        // missing. Any other number without a picture, such as 0 or one past the array, finds
        // nothing below and becomes a failure that still carries the default frame.
        var usesDefault = IsDecoOnlyFrame(idx) || idx == (int)FrameType.GOOGLEPLAY && !HasGooglePlayFrameResource;
        return Find(frameSprites, usesDefault ? DefaultIdx : idx) is { } sprite
            ? new(sprite)
            : new(ZelqResultType.Fail, null, Find(frameSprites, DefaultIdx)!);
    }

    /// <summary>
    /// Compares numbers, with both ends included. A value put between SPRING and CHRISTMAS2 would
    /// become legacy, and both legacy lookups would start to answer for it.
    /// </summary>
    static bool IsLegacySeason(FrameType frameType) => frameType is >= FrameType.SPRING and <= FrameType.CHRISTMAS2;

    /// <summary>The numbers come from other players, so a missing picture is no fault.</summary>
    static Sprite? Find(string[] names, int idx) => idx > 0 && idx < names.Length ? Sprites.Find(names[idx]) : null;
}
